#include "game/character/PhotoShoot.h"

#include "engine/draw/Texture.h"
#include "engine/ui/RawImage.h"
#include "game/ui/framework/PageManager.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

class PhotoShootTest : public GameTest {
 protected:
  static Ref<PhotoShootRequester> Ask() {
    const Ref<Object> picture = Object::Create("picture");
    picture->Add<RawImage>();
    const Ref<PhotoShootRequester> requester = picture->Add<PhotoShootRequester>();
    requester->Init({});
    return requester;
  }
};

TEST_F(PhotoShootTest, ServesThoseWhoStillWaitOnceEachAndThePictureFadesIn) {
  LogIn();
  const Ref<PhotoShootRequester> asksAgain = Ask(), gone = Ask(), served = Ask(), waits = Ask();
  asksAgain->Init({});
  gone->GetObject().Destroy();
  served->SetTexture(Texture::Load("UI/circle"));

  PhotoShoot& studio = *PageManager::Instance()->photoShoot;
  EXPECT_EQ(studio.TakeNextRequester(), waits);
  EXPECT_EQ(studio.TakeNextRequester(), asksAgain);
  EXPECT_FALSE(studio.TakeNextRequester());

  driver.Wait(0.5);
  EXPECT_NEAR(served->Get<RawImage>()->GetColor().a, 0.5, 0.05);
  EXPECT_EQ(waits->Get<RawImage>()->GetColor().a, 0);
}

}  // namespace
}  // namespace vexa
