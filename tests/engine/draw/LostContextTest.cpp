#include "tests/engine/support/LostContext.h"

#include "engine/draw/LineRenderer.h"
#include "engine/draw/Model.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/SkinnedMeshRenderer.h"
#include "engine/platform/PngFile.h"
#include "engine/ui/Label.h"
#include "engine/ui/Mask.h"
#include "engine/ui/RawImage.h"
#include "engine/ui/Stage3D.h"
#include "tests/engine/draw/Stage.h"

namespace engine {
namespace {

class LostContextTest : public Stage {
 protected:
  LostContextTest() { Screen::SetSize({320, 180}); }

  Ref<Object> AddModel(std::string_view path, const Ref<Object>& parent, float x, float scale) {
    const Ref<Object> model = Model::Load(path)->Instantiate(parent);
    model->SetLocalScale(Vec3(scale));
    model->SetAnchoredPosition({x, -60});
    return model;
  }
};

TEST_F(LostContextTest, AllThatWasShownIsShownAgain) {
  AddImage(root, {0, 0, 160, 90}, Sprite::Load("UI/panel"));
  AddBox(root, {10, 10, 200, 40})->Add<Label>()->SetText("Vega 1:0");
  AddImage(root, {220, 10, 64, 64}, Sprite::Load("UI/circle"))->GetObject().Add<Mask>();
  AddImage(&root->ChildPointers().back()->GetBelow<Mask>()->GetObject(), {0, 0, 40, 64}, kRed);
  const Ref<LineRenderer> line = AddBox(root, {0, 100, 40, 40})->Add<LineRenderer>();
  line->SetPointCount(2);
  line->SetPoint(1, {50, 20, 0});
  line->SetWidth(5);
  AddModel("models/crates/crate_standard_legendary", root, 100, 60);
  const Ref<Object> stage = AddBox(root, {0, 0, 320, 180});
  stage->Add<Stage3D>();
  AddModel("models/person/person", stage, -100, 60);
  const Ref<RawImage> own = AddBox(root, {250, 100, 60, 60})->Add<RawImage>();
  own->SetTexture(Make<Texture>(Bitmap(30, 30, kBlue)));
  camera->SetSmoothing(Camera::Smoothing::Multisampling);

  const Bitmap before = Screen::Picture();
  for (const char* when : {"the first time", "once more"}) {
    SCOPED_TRACE(when);
    LoseContext();
    EXPECT_EQ(Screen::Picture(), before);
  }
}

TEST_F(LostContextTest, APictureThatWasDrawnOnceComesBackIfItWasPacked) {
  const Ref<RenderTexture> picture = Make<RenderTexture>(2, 1), gone = Make<RenderTexture>(2, 1);
  for (const Ref<RenderTexture>& each : {picture, gone}) each->CopyFrom(*Make<Texture>(BitmapOf("rg")));
  PngFile::Pack(picture);
  app.Step();

  LoseContext();
  EXPECT_EQ(LettersOf(picture->ReadPixels()), "rg");
  AddBox(root, {0, 0, 320, 180})->Add<RawImage>()->SetTexture(picture);
  EXPECT_EQ(Screen::Picture().At(300, 90), kGreen);
  EXPECT_EQ(LettersOf(gone->ReadPixels()), "__");

  LoseContext();
  picture->BeginDepth(true);
  picture->EndDepth();
  EXPECT_EQ(LettersOf(picture->ReadPixels()), "rg") << "models are drawn over it, not in its place";

  // What is drawn later counts, not what was packed.
  picture->Clear(Color::Black());
  LoseContext();
  EXPECT_EQ(LettersOf(picture->ReadPixels()), "__");
}

}  // namespace
}  // namespace engine
