/*
 * Applies the placement attributes of an element to its object and takes them off the element, so
 * that whoever reads it next finds only the others. The order of the table matters, not that of
 * the file: `fill` computes its rectangle from the pivot, position and scale that the object has
 * by then. Before that, parts of an earlier placement which would distort the new one are reset.
 * The setters throw on bad text, which is reported at the attribute while the remaining settings
 * still apply.
 */
#include "engine/assets/loader/Placement.h"

#include <algorithm>

#include "engine/assets/XmlFile.h"
#include "engine/core/Object.h"

namespace engine {
namespace {

// Where `min` and `max` are equal on an axis, the object hangs on a point there; where they
// differ, it stretches with its parent. Y grows upwards, so the top is 1.
struct NamedAnchor {
  std::string_view name;
  Vec2 min, max;

  // Serves as the pivot: "top-stretch" gives (0.5, 1).
  Vec2 Middle() const { return (min + max) * 0.5f; }
};

const NamedAnchor kNamedAnchors[] = {
    {"top-left", {0, 1}, {0, 1}},
    {"top", {0.5f, 1}, {0.5f, 1}},
    {"top-right", {1, 1}, {1, 1}},
    {"left", {0, 0.5f}, {0, 0.5f}},
    {"center", {0.5f, 0.5f}, {0.5f, 0.5f}},
    {"right", {1, 0.5f}, {1, 0.5f}},
    {"bottom-left", {0, 0}, {0, 0}},
    {"bottom", {0.5f, 0}, {0.5f, 0}},
    {"bottom-right", {1, 0}, {1, 0}},
    {"top-stretch", {0, 1}, {1, 1}},
    {"middle-stretch", {0, 0.5f}, {1, 0.5f}},
    {"bottom-stretch", {0, 0}, {1, 0}},
    {"left-stretch", {0, 0}, {0, 1}},
    {"center-stretch", {0.5f, 0}, {0.5f, 1}},
    {"right-stretch", {1, 0}, {1, 1}},
    {"stretch", {0, 0}, {1, 1}},
};

const NamedAnchor* FindAnchor(std::string_view name) {
  const auto found = std::ranges::find(kNamedAnchors, name, &NamedAnchor::name);
  return found == std::end(kNamedAnchors) ? nullptr : found;
}

/// Along an axis that now stretches, a size that came from a used template would be added to the parent's.
void Stretch(Object& object, Vec2 min, Vec2 max) {
  object.SetAnchors(min, max);
  // The comparison yields 1 for an axis with equal anchors and 0 for a stretched one. With
  // "top-stretch" a size of (200, 50) becomes (0, 50).
  object.SetSizeDelta(object.SizeDelta() * Vec2(glm::equal(min, max)));
}

void SetAnchor(Object& object, std::string_view text) {
  if (const NamedAnchor* anchor = FindAnchor(text)) {
    Stretch(object, anchor->min, anchor->max);
    return object.SetPivot(anchor->Middle());
  }
  const std::vector<float> numbers =
      ParseNumbers(text, {2, 4}, "a name such as top-left or top-stretch, or 2 or 4 numbers");
  // With two numbers both corners read the same pair, so "0.5 1" is a point; with four, the second
  // pair is the upper corner. Unlike a name, numbers leave the pivot as it is.
  Stretch(object, {numbers[0], numbers[1]}, {numbers[numbers.size() - 2], numbers.back()});
}

void SetPivot(Object& object, std::string_view text) {
  if (const NamedAnchor* anchor = FindAnchor(text)) return object.SetPivot(anchor->Middle());
  const std::vector<float> numbers = ParseNumbers(text, {2}, "a name such as top-left, or 2 numbers");
  object.SetPivot({numbers[0], numbers[1]});
}

void SetSize(Object& object, std::string_view text) {
  const std::vector<float> numbers = ParseNumbers(text, {1, 2}, "a width and a height");
  // A single number is both first and last, so "32" makes a square of 32 by 32.
  object.SetSizeDelta({numbers.front(), numbers.back()});
}

void SetAt(Object& object, std::string_view text) {
  const std::vector<float> numbers = ParseNumbers(text, {2, 3}, "\"x y\" or \"x y z\"");
  object.SetAnchoredPosition3D({numbers[0], numbers[1], numbers.size() == 3 ? numbers[2] : 0});
}

void SetFill(Object& object, std::string_view text) {
  const std::vector<float> sides = ParseNumbers(text, {1, 2, 4}, "1, 2 or 4 margins");
  // The sides repeat in the order left, top, right, bottom: "10 20" gives 10 at the left and
  // right, 20 at the top and bottom.
  const auto margin = [&](size_t side) { return sides[side % sides.size()]; };
  const float left = margin(0), top = margin(1), right = margin(2), bottom = margin(3);
  // What `at` set just before moves the filling rectangle.
  const Vec2 shift = object.AnchoredPosition();
  // An enlarged object is so much smaller by itself, around its pivot. One that is hidden by a scale of 0 isn't.
  const Vec2 scale = glm::abs(Vec2(object.LocalScale()));
  const Vec2 share = Vec2(scale.x == 0 ? 1 : 1 / scale.x, scale.y == 0 ? 1 : 1 / scale.y);
  const Vec2 start = object.Pivot() * (Vec2(1) - share), margins = Vec2(left + right, bottom + top);
  // At scale 2, pivot 0.5 and margins of 10, the share is 0.5 and the start 0.25, so the anchors
  // are 0.25 and 0.75 and the offsets 10 - 20 * 0.25 = 5 and 5 - 20 * 0.5 = -5. Doubled around its
  // middle, the rectangle ends 10 inside the parent on both sides.
  const Vec2 offset = shift + Vec2(left, bottom) - margins * start;
  object.SetAnchors(start, start + share);
  object.SetOffsets(offset, offset - margins * share);
}

void SetLayer(Object& object, std::string_view text) {
  // Text that isn't an integer becomes -1 and fails the same range check.
  const std::int64_t layer = ParseInteger(text).value_or(-1);
  if (layer < 0 || layer > 31) throw Fault("expected a layer from 0 to 31, found \"{0}\"", text);
  MoveToLayer(object, static_cast<int>(layer));
}

void SetActive(Object& object, std::string_view text) {
  bool active = true;
  ParseInto(ValueOf(active), text);
  object.SetActive(active);
}

struct Setting {
  std::string_view name;
  void (*apply)(Object& object, std::string_view text);
};

// In the order in which they are applied, whatever the file's.
constexpr Setting kSettings[] = {
    {"name", [](Object& object, std::string_view text) { object.SetName(std::string(text)); }},
    {"tag", [](Object& object, std::string_view text) { object.SetTag(std::string(text)); }},
    {"active", SetActive},
    {"layer", SetLayer},
    {"anchor", SetAnchor},
    {"pivot", SetPivot},
    {"size", SetSize},
    {"at", SetAt},
    {"scale", [](Object& object, std::string_view text) { object.SetLocalScale(ParseScale(text)); }},
    {"fill", SetFill},
    {"rotation", [](Object& object, std::string_view text) { object.SetLocalEuler(ParseRotation(text)); }},
};

/// Takes back what of a used template's placement would spoil the one that the element gives.
void DropConflictingPlacement(Object& object, const XmlElement& element) {
  const bool fillsParent = object.AnchorMin() == Vec2(0) && object.AnchorMax() == Vec2(1);
  // On stretched anchors the size would be added to the parent's. An `anchor` on the same element
  // is applied later and replaces this one.
  if (fillsParent && element.Find("size")) object.SetAnchors(Vec2(0.5f), Vec2(0.5f));
  // SetFill shifts the rectangle by the current position, which must come only from this element's
  // own `at`.
  if (element.Find("fill")) object.SetAnchoredPosition({0, 0});
}

}  // namespace

void ApplyPlacement(Object& object, XmlElement& element, XmlFile& file) {
  if (const XmlAttribute* fill = element.Find("fill"); fill && (element.Find("size") || element.Find("anchor")))
    file.Report(*fill, "it sets the anchors and the size, so neither can stand beside it");
  DropConflictingPlacement(object, element);

  for (const Setting& setting : kSettings) {
    const auto attribute = std::ranges::find(element.attributes, setting.name, &XmlAttribute::name);
    if (attribute == element.attributes.end()) continue;
    file.Try(*attribute, [&] { setting.apply(object, attribute->value); });
    // Removed even when its value was bad, so that it isn't taken for something else afterwards.
    element.attributes.erase(attribute);
  }
}

void MoveToLayer(Object& object, int layer) {
  // Children come first, as they are compared with the layer that the object still has. Moving an
  // object from 0 to 3 takes along a child on 0, but leaves one on 5 as it is, with all below it.
  for (Object* child : object.ChildPointers())
    if (child->Layer() == object.Layer()) MoveToLayer(*child, layer);
  object.SetLayer(layer);
}

Vec3 ParseScale(std::string_view text) {
  const std::vector<float> numbers = ParseNumbers(text, {1, 2, 3}, "1, 2 or 3 numbers");
  if (numbers.size() == 1) return Vec3(numbers[0]);
  // Two numbers leave the depth unscaled, while a single one scales all three axes.
  return {numbers[0], numbers[1], numbers.size() == 3 ? numbers[2] : 1};
}

Vec3 ParseRotation(std::string_view text) {
  const std::vector<float> numbers = ParseNumbers(text, {1, 3}, "degrees about z, or about \"x y z\"");
  // One number turns the object in the plane: "90" becomes (0, 0, 90).
  return numbers.size() == 1 ? Vec3(0, 0, numbers[0]) : Vec3(numbers[0], numbers[1], numbers[2]);
}

}  // namespace engine
