/*
 * Times a frame of a page with a hundred cards: once as a step with a hit test, and twice with
 * drawing, where the second drawn run puts every icon under a mask. The page is built from the
 * root down, each helper adding to the parent it is given, and is finished before timing starts.
 * The drawn runs also report canvas batches per frame, which shows what the masks do to batching.
 */
#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include "engine/core/App.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/SpriteAtlas.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Mask.h"
#include "engine/ui/RectMask.h"

namespace engine {
namespace {

constexpr int kColumns = 10;
constexpr int kCards = 100;
constexpr Color kAccent = Color::FromBytes(255, 122, 26);

Ref<Object> AddBox(const Ref<Object>& parent, Vec2 at, Vec2 size) {
  const Ref<Object> object = Object::Create("box", parent);
  object->SetAnchoredPosition(at);
  object->SetSize(size);
  return object;
}

Ref<Image> AddImage(const Ref<Object>& parent, Vec2 at, Vec2 size, Ref<Sprite> sprite) {
  const Ref<Image> image = AddBox(parent, at, size)->Add<Image>();
  image->SetSprite(std::move(sprite));
  return image;
}

void AddLabel(const Ref<Object>& parent, Vec2 at, std::string text, float size) {
  const Ref<Label> label = AddBox(parent, at, {76, 20})->Add<Label>();
  label->SetText(std::move(text));
  label->SetFontSize(size);
}

/// Six objects: the card, its own icon, a bar with its track, and two labels.
void AddCard(const Ref<Object>& parent, int number, bool masksIcon) {
  // The integer division must come before the multiplication, as it finds the row. Card 37 is in
  // column 7 of row 3, at (305, 99). The centres run from (-549, 297) to (549, -297), so with
  // cards of 116 by 60 the outer edges stay within the panel of 1240 by 680.
  const Vec2 at(number % kColumns * 122 - 549, 297 - number / kColumns * 66);
  const Ref<Object> card = &AddImage(parent, at, {116, 60}, Sprite::Load("UI/card"))->GetObject();
  const Ref<SpriteAtlas> icons = SpriteAtlas::Load("Icons");
  const Ref<Sprite> icon = icons->GetSprite(icons->Names()[number % icons->Names().size()]);
  // The masked form adds a seventh object, the disc, and makes the icon its child. The icon is
  // larger than the disc, 36 against 30, so the mask has something to cut off.
  if (masksIcon) {
    Object& disc = AddImage(card, {-38, 6}, {30, 30}, Sprite::Load("UI/circle"))->GetObject();
    disc.Add<Mask>();
    AddImage(&disc, {0, 0}, {36, 36}, icon)->SetColor(kAccent);
  } else {
    AddImage(card, {-38, 6}, {28, 28}, icon);
  }
  AddImage(card, {0, -20}, {100, 6}, Sprite::Load("UI/bar"))->SetAlpha(0.15f);
  const Ref<Image> bar = AddImage(card, {0, -20}, {100, 6}, Sprite::Load("UI/bar"));
  bar->SetColor(kAccent);
  // Card 0 is filled to 0.01 and card 99 to 1. Without the cast the integer division would give 0
  // for all cards but the last.
  bar->SetFillAmount(static_cast<float>(number + 1) / kCards);
  AddLabel(card, {18, 16}, "Player " + std::to_string(number), 15);
  AddLabel(card, {18, -3}, std::to_string(1000 + number * 37), 13);
}

/// A background and a panel with 600 objects on it, all in view.
void BuildPage(bool masksIcons = false) {
  const Ref<Object> root = Object::Create("page");
  root->Add<Camera>();
  root->Add<Canvas>();
  AddImage(root, {0, 0}, {1280, 720}, Sprite::Load("Backgrounds/dark_blue"));
  Object& panel = AddImage(root, {0, 0}, {1240, 680}, Sprite::Load("UI/well"))->GetObject();
  panel.Add<RectMask>();
  for (int number = 0; number < kCards; ++number) AddCard(&panel, number, masksIcons);
}

void PageFrameWithoutDrawing(benchmark::State& state) {
  App app;
  BuildPage();
  for (auto _ : state) {
    app.Step();
    benchmark::DoNotOptimize(Graphic::HitAt({5, 5}));
  }
}

void PageFrameDrawn(benchmark::State& state, bool masksIcons) {
  App app;
  BuildPage(masksIcons);
  // One frame is drawn and finished before the batches are read, so what only the first drawing
  // costs is neither timed nor counted.
  Screen::Draw();
  glFinish();
  const std::int64_t batchesBefore = Device::Counted().canvasBatches;
  for (auto _ : state) {
    app.Step();
    Screen::Draw();
    // Waits until the renderer has finished, or the loop would time little more than the issuing
    // of commands.
    glFinish();
  }
  const auto batches = static_cast<double>(Device::Counted().canvasBatches - batchesBefore);
  state.counters["batches"] = benchmark::Counter(batches, benchmark::Counter::kAvgIterations);
}

BENCHMARK(PageFrameWithoutDrawing)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(PageFrameDrawn, plain, false)->Unit(benchmark::kMillisecond)->UseRealTime()->MeasureProcessCPUTime();
BENCHMARK_CAPTURE(PageFrameDrawn, with100Masks, true)
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime()
    ->MeasureProcessCPUTime();

}  // namespace
}  // namespace engine
