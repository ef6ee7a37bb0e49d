#pragma once

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>
#include <string>
#include <string_view>

namespace engine {

// The world is left-handed: x right, y up, z away from the viewer. Angles are degrees.
using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Vec4 = glm::vec4;
using Quat = glm::quat;
using Mat4 = glm::mat4;

/// Red, green, blue and straight (not premultiplied) alpha, each 0 to 1.
struct Color {
  float r = 1, g = 1, b = 1, a = 1;

  static constexpr Color White() { return {1, 1, 1, 1}; }
  static constexpr Color Black() { return {0, 0, 0, 1}; }
  static constexpr Color Clear() { return {0, 0, 0, 0}; }
  static constexpr Color FromBytes(int r, int g, int b, int a = 255) {
    return {r / 255.f, g / 255.f, b / 255.f, a / 255.f};
  }

  constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
  /// "RRGGBB", or "RRGGBBAA".
  std::string Hex(bool withAlpha = false) const;

  constexpr Color operator*(const Color& other) const { return {r * other.r, g * other.g, b * other.b, a * other.a}; }
  bool operator==(const Color&) const = default;
};

/// An upright rectangle from its lower left to its upper right corner.
struct Rect {
  Vec2 min, max;

  Vec2 Size() const { return max - min; }
  Vec2 Center() const { return (min + max) * 0.5f; }
  bool IsEmpty() const { return max.x <= min.x || max.y <= min.y; }
  bool Contains(Vec2 point) const { return point.x >= min.x && point.x < max.x && point.y >= min.y && point.y < max.y; }
  Rect Intersection(const Rect& other) const { return {glm::max(min, other.min), glm::min(max, other.max)}; }
  bool Overlaps(const Rect& other) const { return !Intersection(other).IsEmpty(); }

  bool operator==(const Rect&) const = default;
};

constexpr float Clamp01(float value) { return value > 0 ? (value < 1 ? value : 1) : 0; }

/// Goes on beyond the ends for shares outside 0 to 1, and gives `to` exactly at 1.
template <class T>
T LerpUnclamped(const T& from, const T& to, float share) {
  return share == 1 ? to : from + (to - from) * share;
}
Color LerpUnclamped(const Color& from, const Color& to, float share);

template <class T>
T Lerp(const T& from, const T& to, float share) {
  return LerpUnclamped(from, to, Clamp01(share));
}

/// Where `value` lies between the two, 0 to 1; 0 when they are equal.
float InverseLerp(float from, float to, float value);
float MoveTowards(float value, float target, float longestStep);
/// The shortest turn from one angle to another, -180 to 180.
float DeltaAngle(float from, float to);
/// Follows `target` like a critically damped spring that arrives in about `smoothTime`.
float SmoothDamp(float value, float target, float& velocity, float smoothTime, float deltaTime);

/// Turns about z, then x, then y.
Quat FromEuler(Vec3 degrees);
/// Each angle from 0 up to 360.
Vec3 ToEuler(Quat rotation);
Quat AngleAxis(float degrees, Vec3 axis);
/// Turns +z towards `forward`; no turn for a zero direction.
Quat LookRotation(Vec3 forward, Vec3 up = {0, 1, 0});

// How these are written in asset files; each throws on anything else.
/// "x y", or one number for both.
void ParseValue(std::string_view text, Vec2& value);
/// "x y z", "x y" with z 0, or one number for all.
void ParseValue(std::string_view text, Vec3& value);
/// Four numbers, or one for all.
void ParseValue(std::string_view text, Vec4& value);
/// "#RRGGBB" or "#RRGGBBAA".
void ParseValue(std::string_view text, Color& value);

}  // namespace engine
