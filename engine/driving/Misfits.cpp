#include "engine/driving/Misfits.h"

#include <algorithm>
#include <regex>

#include "engine/core/App.h"
#include "engine/core/Scene.h"
#include "engine/core/Text.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/draw/text/TextLayout.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "engine/ui/Mask.h"
#include "engine/ui/RectMask.h"

namespace engine {
namespace {

constexpr float kSmallestLetters = 14;
constexpr float kSlack = 2;
/// How far letters reach above their baseline, as a share of the font size.
constexpr float kCapitalHeight = 0.7f;
constexpr int kNamesInPath = 3;

struct ShownLabel {
  Label* label;
  Ref<Canvas> canvas;
  Rect letters;  ///< On the screen, as far as masks let them show.
};

Vec2 OnScreen(const Canvas& canvas, const Object& object, Vec2 local) {
  return canvas.ViewOf(object).WorldToScreen(object.PointToWorld({local, 0}));
}

Rect OnScreen(const Canvas& canvas, const Object& object, const Rect& local) {
  const Vec2 first = OnScreen(canvas, object, local.min), second = OnScreen(canvas, object, local.max);
  return {glm::min(first, second), glm::max(first, second)};
}

Rect LettersOf(Label& label) {
  Rect letters{Vec2(INFINITY), Vec2(-INFINITY)};
  for (const TextLayout::Character& character : label.GetLayout().characters) {
    if (character.code <= ' ') continue;
    letters.min = glm::min(letters.min, {character.left, character.baseline});
    letters.max = glm::max(letters.max, {character.right, character.baseline + character.size * kCapitalHeight});
  }
  const Vec2 corner = label.GetObject().LocalRect().min;
  return {letters.min + corner, letters.max + corner};
}

/// The font size of the smallest letters as they stand on the screen, in units of the canvas: with the scale of all
/// objects above the label, and as far away as they are.
float SmallestLetters(const ShownLabel& shown) {
  float size = shown.label->RenderedFontSize();
  for (const TextLayout::Character& character : shown.label->GetLayout().characters)
    if (character.code > ' ') size = std::min(size, character.size);
  const Object& object = shown.label->GetObject();
  const Vec2 middle = object.LocalRect().Center();
  const Vec2 foot = OnScreen(*shown.canvas, object, middle),
             top = OnScreen(*shown.canvas, object, middle + Vec2(0, size));
  return glm::distance(foot, top) / shown.canvas->ScaleFactor();
}

Rect ScreenRect() { return {{}, Vec2(Screen::Width(), Screen::Height())}; }

std::optional<ShownLabel> AsShown(Object& object) {
  Label* label = object.GetPointer<Label>();
  if (!label || !label->IsEnabled() || label->GetColor().a * CanvasGroup::AlphaOf(object) <= 0) return std::nullopt;
  const Ref<Canvas> canvas = Canvas::Of(object);
  if (!canvas || !canvas->IsShown() || LettersOf(*label).IsEmpty()) return std::nullopt;
  if (canvas->GetCamera() && !canvas->GetCamera()->DrawsToScreen()) return std::nullopt;

  Rect letters = OnScreen(*canvas, object, LettersOf(*label));
  for (const Object* above = &object; above; above = above->ParentPointer())
    if (above->GetPointer<RectMask>() || above->GetPointer<Mask>())
      letters = letters.Intersection(OnScreen(*canvas, *above, above->LocalRect()));
  if (letters.IsEmpty() || !letters.Overlaps(ScreenRect())) return std::nullopt;
  return ShownLabel{label, canvas, letters};
}

std::string Describe(const Label& label) {
  std::string path;
  const Object* object = &label.GetObject();
  for (int names = 0; object && names < kNamesInPath; ++names, object = object->ParentPointer())
    path = ReplaceAll(object->Name(), "(Clone)", "") + (path.empty() ? "" : "/") + path;
  return Format("{0} \"{1}\"", path, ReplaceAll(label.TextWithoutTags(), "\n", " "));
}

bool SticksOut(Label& label) {
  const Vec2 box = label.GetObject().Size(), letters = LettersOf(label).Size();
  return (box.x > 0 && letters.x > box.x + kSlack) || (box.y > 0 && letters.y > box.y + kSlack);
}

bool IsCut(Label& label) {
  return std::ranges::count(label.GetLayout().characters, U'…', &TextLayout::Character::code) > 0 &&
         !Contains(label.TextWithoutTags(), "…");
}

const char* FaultOf(const ShownLabel& shown) {
  static const std::regex term(R"(^[A-Z][A-Za-z]{2,}/[A-Za-z_]{2}|\{\d\}|\[[a-zA-Z_]+\])");
  Label& label = *shown.label;
  if (std::regex_search(label.TextWithoutTags(), term)) return "raw";
  if (SticksOut(label)) return "sticks out";
  if (shown.letters.Intersection(ScreenRect()) != shown.letters) return "off the screen";
  if (IsCut(label)) return "cut";
  if (SmallestLetters(shown) < kSmallestLetters - 0.05f) return "tiny";
  return nullptr;
}

bool Collide(const ShownLabel& first, const ShownLabel& second) {
  const Vec2 shared = first.letters.Intersection(second.letters).Size();
  return first.canvas == second.canvas && shared.x > kSlack && shared.y > kSlack;
}

}  // namespace

std::vector<std::string> FindMisfits() {
  App::Current().BringUpToDate();
  std::vector<ShownLabel> labels;
  Scene::Search(Inactive::Skip, [&](Object& object) {
    if (const std::optional<ShownLabel> shown = AsShown(object)) labels.push_back(*shown);
    return false;
  });

  std::vector<std::string> misfits;
  for (auto shown = labels.begin(); shown != labels.end(); ++shown) {
    if (const char* fault = FaultOf(*shown)) misfits.push_back(Format("{0}: {1}", fault, Describe(*shown->label)));
    for (auto earlier = labels.begin(); earlier != shown; ++earlier)
      if (Collide(*earlier, *shown))
        misfits.push_back(Format("overlaps: {0} and {1}", Describe(*earlier->label), Describe(*shown->label)));
  }
  return misfits;
}

}  // namespace engine
