#include "game/character/PhotoShoot.h"

#include "engine/draw/Texture.h"
#include "engine/ui/RawImage.h"
#include "game/character/CharacterAppearanceSettings.h"
#include "game/character/PhotoShootRequester.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

class PhotoShootTest : public GameTest {
 protected:
  static Ref<PhotoShootRequester> Ask() {
    const Ref<Object> picture = Object::Create("picture");
    picture->Add<RawImage>();
    const Ref<PhotoShootRequester> requester = picture->Add<PhotoShootRequester>();
    requester->Init(CharacterAppearanceSettings());
    return requester;
  }
};

TEST_F(PhotoShootTest, ServesThoseWhoStillWaitOnceEachAndThePictureFadesIn) {
  LogIn();
  const Ref<PhotoShootRequester> asksAgain = Ask(), gone = Ask(), served = Ask(), waits = Ask();
  asksAgain->Init(CharacterAppearanceSettings());
  gone->GetObject().Destroy();
  served->SetTexture(Texture::Load("UI/circle"));

  driver.Wait(0.5);
  EXPECT_NEAR(served->Get<RawImage>()->GetColor().a, 0.5, 0.05);
  EXPECT_EQ(served->Get<RawImage>()->GetTexture(), Texture::Load("UI/circle"));
  EXPECT_TRUE(waits->Get<RawImage>()->GetTexture());
  EXPECT_TRUE(asksAgain->Get<RawImage>()->GetTexture());
}

}  // namespace
}  // namespace vexa
