#include "engine/driving/Finder.h"

#include <algorithm>

#include "engine/core/Scene.h"
#include "engine/core/Text.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pointer.h"

namespace engine::finder {
namespace {

constexpr std::string_view kTextPrefix = "text:";

bool IsThere(const Object& object) {
  const Ref<Canvas> canvas = Canvas::Of(object);
  return object.IsActiveInTree() && (!canvas || canvas->IsShown());
}

void ForEachThere(const Object* root, FunctionRef<void(Object&)> visit) {
  const auto step = [&](Object& object) {
    if (IsThere(object)) visit(object);
    return false;
  };
  root ? root->Search(Inactive::Skip, step) : Scene::Search(Inactive::Skip, step);
}

std::string ReadableText(const Object& object) {
  const Label* label = object.GetPointer<Label>();
  const bool readable = label && label->IsEnabled() && label->GetColor().a * CanvasGroup::AlphaOf(object) > 0;
  return readable ? label->TextWithoutTags() : "";
}

bool Matches(const Object& object, std::string_view part) {
  if (part.starts_with(kTextPrefix)) return ReadableText(object) == part.substr(kTextPrefix.size());
  return object.Name() == part || ReplaceAll(object.Name(), "(Clone)", "") == part;
}

/// Takes a final "[n]" off the part.
std::optional<std::int64_t> TakeIndex(std::string_view& part) {
  const size_t open = part.rfind('[');
  if (open == part.npos || !part.ends_with(']')) return std::nullopt;
  const auto index = ParseInteger(part.substr(open + 1, part.size() - open - 2));
  if (index) part = part.substr(0, open);
  return index;
}

/// A text may hold slashes, so it is always the last part.
std::vector<std::string_view> Parts(std::string_view path) {
  std::vector<std::string_view> parts;
  for (size_t slash; !path.starts_with(kTextPrefix) && (slash = path.find('/')) != path.npos;) {
    parts.push_back(path.substr(0, slash));
    path.remove_prefix(slash + 1);
  }
  parts.push_back(path);
  return parts;
}

std::vector<Object*> Narrow(const std::vector<Object*>& holders, std::string_view part) {
  const auto index = TakeIndex(part);
  std::vector<Object*> found;
  for (const Object* holder : holders)
    ForEachThere(holder, [&](Object& object) {
      const bool below = &object != holder || part.starts_with(kTextPrefix);
      if (below && Matches(object, part) && std::ranges::find(found, &object) == found.end()) found.push_back(&object);
    });
  if (!index) return found;
  if (*index < 0 || *index >= std::ssize(found)) return {};
  return {found[*index]};
}

std::optional<View> ViewOf(const Object& object) {
  if (const Ref<Canvas> canvas = Canvas::Of(object)) return canvas->ViewOf(object);
  std::optional<View> topmost;
  for (const Camera* camera : Camera::Enabled())
    if (camera->DrawsToScreen() && camera->Layers().Has(object.Layer())) topmost = camera->GetView();
  return topmost;
}

/// The caption of a button stands for the button. Null for what no tap is meant for.
const Object* ControlOf(const Object& object) {
  for (const Object* above = &object; above; above = above->ParentPointer())
    if (above->GetPointer<ClickHandler>() || above->GetPointer<PressHandler>()) return above;
  return nullptr;
}

bool Reaches(Vec2 point, const Object& object) {
  const Ref<Object> hit = Pointer::ObjectAt(point);
  if (const Object* control = ControlOf(object)) return hit && hit->IsWithin(*control);
  return !hit || hit->IsWithin(object) || object.IsWithin(*hit);
}

}  // namespace

std::vector<Ref<Object>> FindAll(std::string_view path) {
  std::vector<Object*> found = {nullptr};
  for (std::string_view part : Parts(path)) found = Narrow(found, part);
  return {found.begin(), found.end()};
}

std::string WhyNotFound(std::string_view path) {
  std::vector<Object*> found = {nullptr};
  for (std::string_view part : Parts(path)) {
    const std::vector<Object*> holders = std::exchange(found, Narrow(found, part));
    if (!found.empty()) continue;

    const Object* holder = holders.front();
    const std::string where = holder ? " in " + holder->Path() : "";
    if (part.starts_with(kTextPrefix))
      return Format("no label{0} says \"{1}\"; they say: {2}", where, part.substr(kTextPrefix.size()),
                    Join(Texts(holder), " | "));
    const auto isNamed = [&](Object& object) { return Matches(object, part); };
    const Object* hidden =
        holder ? holder->Search(Inactive::Include, isNamed) : Scene::Search(Inactive::Include, isNamed);
    if (hidden && hidden != holder) return Format("{0} is there, but turned off", hidden->Path());
    return Format("nothing{0} is named \"{1}\"", where, part);
  }
  return {};
}

std::vector<std::string> Texts(const Object* root) {
  std::vector<std::string> texts;
  ForEachThere(root, [&](const Object& object) {
    if (std::string text = ReadableText(object); !text.empty()) texts.push_back(std::move(text));
  });
  return texts;
}

std::string Outline(const Object* root) {
  std::string lines;
  ForEachThere(root, [&](const Object& object) {
    for (const Object* above = &object; above != root && above->ParentPointer(); above = above->ParentPointer())
      lines += "  ";
    const std::string text = ReadableText(object);
    lines += object.Name() + (text.empty() ? "" : " \"" + text + '"') + '\n';
  });
  return lines;
}

std::optional<Vec2> ScreenPoint(const Object& object, Vec2 share) {
  const std::optional<View> view = ViewOf(object);
  if (!view) return std::nullopt;
  const Vec2 local = object.LocalRect().min + object.Size() * share;
  const Vec2 point = view->WorldToScreen(object.PointToWorld({local, 0}));
  return Rect{{}, Vec2(Screen::Width(), Screen::Height())}.Contains(point) ? std::optional(point) : std::nullopt;
}

std::optional<Vec2> ReachablePoint(const Object& object) {
  for (float y : {0.5f, 0.85f, 0.15f})
    for (float x : {0.5f, 0.15f, 0.85f})
      if (const auto point = ScreenPoint(object, {x, y}); point && Reaches(*point, object)) return point;
  return std::nullopt;
}

std::string WhyNotReachable(const Object& object) {
  const std::optional<Vec2> middle = ScreenPoint(object);
  if (!middle) return object.Path() + " is off the screen";
  const Ref<Object> hit = Pointer::ObjectAt(*middle);
  return Format("a finger on {0} would land on {1}", object.Path(), hit ? hit->Path() : "nothing");
}

}  // namespace engine::finder
