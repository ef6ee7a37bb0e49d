#include "engine/assets/Template.h"
#include "engine/draw/LineRenderer.h"
#include "engine/draw/Material.h"
#include "engine/draw/MeshRenderer.h"
#include "engine/draw/Model.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/Shader.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Ornaments.h"
#include "engine/platform/AppEvents.h"
#include "engine/platform/Input.h"
#include "engine/platform/Memory.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "engine/ui/Mask.h"
#include "engine/ui/RawImage.h"
#include "engine/ui/RectMask.h"
#include "engine/ui/Stage3D.h"
#include "tests/engine/draw/Stage.h"

namespace engine {
namespace {

/// Draws as a window does: only a frame that looks different.
class StillScreenTest : public Stage {
 protected:
  StillScreenTest() { Screen::SetSize({64, 64}); }

  /// Whether the next frame is drawn.
  bool DrawsAFrame() {
    app.Step();
    app.At(Phase::Draw).Raise();
    return Screen::ShownFrame() == Clock::Frame();
  }

  /// What is drawn for the first time may have its last parts made by that.
  void ComeToRest() {
    for (int frame = 0; frame < 4; ++frame) DrawsAFrame();
    ASSERT_FALSE(DrawsAFrame());
  }
};

TEST_F(StillScreenTest, DrawsAgainWhateverChangesThePictureAndNothingElse) {
  const Ref<Image> image = AddImage(root, {0, 0, 30, 30}, kRed);
  const Ref<Image> below = AddImage(&image->GetObject(), {0, 0, 60, 20}, kBlue);
  const Ref<Label> label = AddBox(root, {0, 30, 60, 20})->Add<Label>();
  label->SetText("1:0");
  const Ref<RawImage> film = AddBox(root, {40, 0, 20, 20})->Add<RawImage>();
  const Ref<RenderTexture> pictures = Make<RenderTexture>(2, 1);
  film->SetTexture(pictures);
  const Ref<LineRenderer> line = AddBox(root, {0, 0, 10, 10})->Add<LineRenderer>();
  line->SetPointCount(2);
  line->SetPoint(1, {20, 0, 0});
  const Ref<Object> crate = Model::Load("models/crates/crate_standard_legendary")->Instantiate(root);
  crate->SetLocalScale(Vec3(20));
  const Ref<MeshRenderer> lid = crate->FindBelow("lid")->Get<MeshRenderer>();
  const Ref<CanvasGroup> group = root->Add<CanvasGroup>();

  const std::pair<const char*, std::function<void()>> changes[] = {
      {"place", [&] { image->GetObject().SetAnchoredPosition({20, -20}); }},
      {"size", [&] { image->GetObject().SetSize({35, 30}); }},
      {"colour", [&] { image->SetColor(ToColor(kGreen)); }},
      {"tint", [&] { image->SetTint(Color::White().WithAlpha(0.5f)); }},
      {"order", [&] { image->GetObject().MoveToLast(); }},
      {"rectangle mask", [&] { image->GetObject().Add<RectMask>(); }},
      {"mask", [&] { image->GetObject().Add<Mask>()->SetShowsGraphic(false); }},
      {"turned off", [&] { below->SetActive(false); }},
      {"turned on", [&] { below->SetActive(true); }},
      {"destroyed", [&] { below->GetObject().Destroy(); }},
      {"text", [&] { label->SetText("2:0"); }},
      {"one letter", [&] { label->Characters()[0].colors.fill(ToColor(kRed)); }},
      {"a texture's content", [&] { pictures->Clear(ToColor(kBlue)); }},
      {"own material", [&] { film->OwnMaterial()->SetColor("_Color", ToColor(kGreen)); }},
      {"line", [&] { line->SetPoint(1, {30, 20, 0}); }},
      {"model", [&] { lid->GetObject().Rotate({1, 0, 0}, -40); }},
      {"a model's material", [&] { lid->SetMaterial(Make<Material>(Shader::Load("unlit"))); }},
      {"group", [&] { group->SetAlpha(0.5f); }},
      {"camera",
       [&] {
         camera->SetClear(Camera::Clear::Color);
         camera->SetClearColor(ToColor(kBlue));
       }},
  };
  for (const auto& [what, change] : changes) {
    SCOPED_TRACE(what);
    ComeToRest();
    const Bitmap before = Screen::Shown();
    change();
    EXPECT_TRUE(DrawsAFrame());
    EXPECT_NE(Screen::Shown(), before);
  }

  ComeToRest();
  label->SetText("2:0");
  film->OwnMaterial()->SetColor("_Color", ToColor(kGreen));
  Object::Create("script", root)->SetAnchoredPosition({3, 3});
  image->FieldsChanged();
  DrawsAFrame();
  EXPECT_FALSE(DrawsAFrame());
}

TEST_F(StillScreenTest, DrawsAfterTouchesAndWhenThePictureMayBeGone) {
  AddImage(root, {0, 0, 4, 4}, kRed);
  const std::pair<const char*, std::function<void()>> causes[] = {
      {"touch", [] { Input::Push({.kind = InputEvent::Kind::FingerDown, .position = {60, 60}}); }},
      {"key", [] { Input::Push({.kind = InputEvent::Kind::KeyDown, .key = "a"}); }},
      {"another size", [] { Screen::SetSize({65, 64}); }},
      {"uncovered, or another GL context", Screen::DrawAnew},
      {"return",
       [] {
         AppEvents::SetPaused(true);
         AppEvents::SetPaused(false);
       }},
      {"ten seconds", [&] { app.Run(10); }},
  };
  for (const auto& [what, cause] : causes) {
    SCOPED_TRACE(what);
    ComeToRest();
    cause();
    EXPECT_TRUE(DrawsAFrame());
  }
}

TEST_F(StillScreenTest, NeverLeavesOutWhatMovesByItself) {
  const Ref<ParticleSystem> sparks = AddBox(root, {0, 0, 4, 4})->Add<ParticleSystem>();
  sparks->Emit(1);
  for (int frame = 0; frame < 10; ++frame) EXPECT_TRUE(DrawsAFrame()) << "particle";
  app.Run(2);
  ComeToRest();

  const Ref<Image> clock = AddImage(root, {0, 0, 4, 4}, kRed);
  clock->SetMaterial(Make<Material>(Make<Shader>("clock", R"(#include "canvas.glsl"
#ifdef FRAGMENT
vec4 Shade() { return vec4(fract(time), 0.0, 0.0, 1.0); }
#endif)")));
  for (int frame = 0; frame < 10; ++frame) EXPECT_TRUE(DrawsAFrame()) << "shader";
}

TEST_F(StillScreenTest, WhatIsShownStaysInMemoryAndComesBackAfterTheLowMemoryEvent) {
  MemoryBudget::Current().SetLimit(0);
  AddBox(root, {0, 0, 64, 64})->Add<RawImage>()->SetTexture(Texture::FromPng(Bitmap(800, 800, kRed).ToPng()));
  ComeToRest();
  const std::int64_t decoded = Device::Counted().picturesDecoded;
  for (int frame = 0; frame < 200; ++frame) DrawsAFrame();
  Screen::DrawAnew();
  DrawsAFrame();
  EXPECT_EQ(Device::Counted().picturesDecoded, decoded);

  Memory::ReleaseAll();
  EXPECT_FALSE(DrawsAFrame()) << "the picture stays on the screen";
  Screen::DrawAnew();
  DrawsAFrame();
  EXPECT_EQ(Screen::Shown().At(32, 32), kRed);
}

TEST_F(StillScreenTest, NothingIsDrawnBehindACoverThatIsThereAndOpaque) {
  const Ref<Object> page = AddBox(root, {0, 0, 64, 64});
  const Ref<CanvasGroup> covered = page->Add<CanvasGroup>();
  const Ref<Image> moving = AddImage(page, {0, 0, 64, 64}, kRed);
  const Ref<Object> dialog = AddBox(&AddCanvas(1)->GetObject(), {0, 0, 64, 32});
  const Ref<CanvasGroup> fade = dialog->Add<CanvasGroup>();
  AddImage(dialog, {0, 0, 64, 32}, kBlue);
  covered->SetCover(dialog);
  // A cover that doesn't cover all shows what is left out.
  const auto seenBelow = [&] { return Screen::Picture().At(32, 50); };

  EXPECT_EQ(seenBelow(), kBlack);
  ComeToRest();
  moving->SetColor(ToColor(kGreen));
  EXPECT_FALSE(DrawsAFrame());
  EXPECT_EQ(Graphic::HitAt({32, 10}), moving) << "all but the drawing finds it";

  fade->SetAlpha(0.9f);
  EXPECT_EQ(seenBelow(), kGreen);
  fade->SetAlpha(1);
  EXPECT_EQ(seenBelow(), kBlack);
  dialog->Destroy();
  EXPECT_EQ(seenBelow(), kGreen) << "in the very frame in which it goes";
}

TEST_F(StillScreenTest, OrnamentsEndTheirRoundAndGoOnWithATouchOrWhenTheDialogEnds) {
  Write("Spin.xml", R"(<clip loop="true"><track field="x" keys="0: 0; 1: 10"/></clip>)");
  const Ref<Object> ornament = Template::Parse(R"(<object>
        <Animator clip="Spin" rests="true"/>
        <object><ParticleSystem looping="true" rests="true" rate="20" lifetime="0.2"/></object>
      </object>)")
                                   ->Instantiate(root);
  const Ref<ParticleSystem> sparks = ornament->GetBelow<ParticleSystem>();
  const auto place = [&] { return ornament->AnchoredPosition().x; };
  const auto moves = [&] {
    const float before = place();
    app.Run(0.1);
    return place() != before;
  };

  app.Run(9.5);
  EXPECT_TRUE(moves());
  app.Run(1.5);
  EXPECT_FALSE(moves());
  EXPECT_FLOAT_EQ(place(), 10);
  EXPECT_EQ(sparks->ParticleCount(), 0);

  Input::Push({.kind = InputEvent::Kind::FingerMove, .position = {1, 1}});
  app.Run(0.2);
  EXPECT_TRUE(moves());
  EXPECT_LT(place(), 5) << "it goes on where it stood";
  EXPECT_GT(sparks->ParticleCount(), 0);
  EXPECT_LT(sparks->ParticleCount(), 8) << "it doesn't catch up";

  Ornaments::RestBelow(root);
  app.Run(1.1);
  EXPECT_FALSE(moves());
  Ornaments::RestBelow(nullptr);
  EXPECT_TRUE(moves());
}

}  // namespace
}  // namespace engine
