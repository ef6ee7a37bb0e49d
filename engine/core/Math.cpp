/*
 * Implements the colour, interpolation, rotation and parsing helpers declared in the header. They
 * are free of shared state: SmoothDamp's velocity lives with the caller, who hands it back on each
 * call. Rotations are built from AngleAxis or from three perpendicular axes, and ToEuler undoes
 * the turn order of FromEuler. The vector parsers share ParseNumbers and differ in the counts they
 * accept.
 */
#include "engine/core/Math.h"

#include <charconv>
#include <cmath>
#include <stdexcept>

#include "engine/core/Text.h"

namespace engine {
namespace {

/// The numbers of a text that has one for all, or at least `fewest` and at most `most`; the rest are 0.
Vec4 ParseNumbers(std::string_view text, int fewest, int most) {
  const auto refuse = [&] { return std::invalid_argument(Format("expected {0} numbers, found \"{1}\"", most, text)); };
  const std::vector<std::string_view> words = Words(text);
  const int count = static_cast<int>(words.size());
  // A single number passes whatever the limits are, since it is spread over all components at the
  // end.
  if (count != 1 && (count < fewest || count > most)) throw refuse();

  Vec4 numbers;
  for (int index = 0; index < count; ++index) {
    const std::optional<double> number = ParseNumber(words[index]);
    if (!number) throw refuse();
    numbers[index] = static_cast<float>(*number);
  }
  return count == 1 ? Vec4(numbers.x) : numbers;
}

// Moves the -180 to 180 of atan2 into 0 to 360: -90 becomes 270, while -0.0005 counts as noise and
// becomes 0.
float PositiveDegrees(double radians) {
  // Rounding noise just below 0 must not read as a whole turn.
  constexpr double kNoise = 1e-3;
  const double degrees = glm::degrees(radians);
  return static_cast<float>(degrees < -kNoise ? degrees + 360 : std::max(degrees, 0.0));
}

}  // namespace

std::string Color::Hex(bool withAlpha) const {
  const float channels[] = {r, g, b, a};
  std::string hex;
  for (float channel : std::span(channels, withAlpha ? 4 : 3)) {
    // Clamping keeps both digit lookups within the table. A channel of 0.5 gives 127.5, rounded to
    // 128, and so "80".
    const long byte = std::lround(Clamp01(channel) * 255);
    hex += "0123456789ABCDEF"[byte / 16];
    hex += "0123456789ABCDEF"[byte % 16];
  }
  return hex;
}

// Color has no addition or subtraction for the template to use, so this overload goes channel by
// channel; Lerp picks it for colours too.
Color LerpUnclamped(const Color& from, const Color& to, float share) {
  return {LerpUnclamped(from.r, to.r, share), LerpUnclamped(from.g, to.g, share), LerpUnclamped(from.b, to.b, share),
          LerpUnclamped(from.a, to.a, share)};
}

float InverseLerp(float from, float to, float value) { return from == to ? 0 : Clamp01((value - from) / (to - from)); }

float MoveTowards(float value, float target, float longestStep) {
  // Landing on the target once it is within reach prevents overshooting: from 10 to 4 in steps of
  // 2.5 gives 7.5, 5, 4.
  return std::abs(target - value) <= longestStep ? target : value + std::copysign(longestStep, target - value);
}

// Takes off the nearest whole number of turns: from 350 to 10 the difference is -340, which
// becomes 20.
float DeltaAngle(float from, float to) { return std::remainder(to - from, 360.f); }

// Solves the spring's motion exactly instead of adding up small steps, so long frames stay stable.
// With value 10, target 0, velocity 0, smoothTime 0.5 and deltaTime 0.25, stiffness is 4 and push
// is 10, which returns about 7.36 and leaves a velocity of about -14.7.
float SmoothDamp(float value, float target, float& velocity, float smoothTime, float deltaTime) {
  const float stiffness = 2 / std::max(smoothTime, 1e-4f);
  const float decay = std::exp(-stiffness * deltaTime);
  const float offset = value - target;
  const float push = (velocity + stiffness * offset) * deltaTime;
  velocity = (velocity - stiffness * push) * decay;
  return target + (offset + push) * decay;
}

Quat AngleAxis(float degrees, Vec3 axis) {
  if (axis == Vec3(0)) return Quat();
  return glm::angleAxis(glm::radians(degrees), glm::normalize(axis));
}

Quat FromEuler(Vec3 degrees) {
  // In a quaternion product the rightmost turn applies first, so swapping factors changes the
  // result and breaks the match with ToEuler.
  return AngleAxis(degrees.y, {0, 1, 0}) * AngleAxis(degrees.x, {1, 0, 0}) * AngleAxis(degrees.z, {0, 0, 1});
}

Vec3 ToEuler(Quat rotation) {
  const glm::dmat3 axes = glm::mat3_cast(glm::normalize(glm::dquat(rotation)));
  const double level = std::hypot(axes[2].x, axes[2].z);
  // The level length is never negative, so x stays within 90 degrees of the horizon. Euler angles
  // of (100, 0, 0) therefore come back as (80, 180, 180), which is the same rotation.
  const float x = PositiveDegrees(std::atan2(-axes[2].y, level));
  // Looking straight up or down, y and z turn about the same line: y takes it all.
  if (level < 1e-5) return {x, PositiveDegrees(std::atan2(-axes[0].z, axes[0].x)), 0};
  return {x, PositiveDegrees(std::atan2(axes[2].x, axes[2].z)), PositiveDegrees(std::atan2(axes[0].y, axes[1].y))};
}

Quat LookRotation(Vec3 forward, Vec3 up) {
  if (glm::length(forward) < 1e-9f) return Quat();
  forward = glm::normalize(forward);
  Vec3 right = glm::cross(up, forward);
  // An up direction parallel to forward leaves no sideways axis, so one that is clearly not
  // parallel to forward stands in.
  if (glm::length(right) < 1e-6f) right = std::abs(forward.x) < 0.9f ? Vec3(1, 0, 0) : Vec3(0, 0, 1);
  const Vec3 top = glm::normalize(glm::cross(forward, right));
  return glm::quat_cast(glm::mat3(glm::cross(top, forward), top, forward));
}

void ParseValue(std::string_view text, Vec2& value) { value = ParseNumbers(text, 2, 2); }
void ParseValue(std::string_view text, Vec3& value) { value = ParseNumbers(text, 2, 3); }
void ParseValue(std::string_view text, Vec4& value) { value = ParseNumbers(text, 4, 4); }

void ParseValue(std::string_view text, Color& value) {
  const char* end = text.data() + text.size();
  std::uint32_t bytes = 0;
  const bool shaped = (text.size() == 7 || text.size() == 9) && text[0] == '#';
  // Parsing has to reach the end, so a stray letter as in "#12G456" is refused.
  if (!shaped || std::from_chars(text.data() + 1, end, bytes, 16).ptr != end)
    throw std::invalid_argument(Format("expected a colour such as #FF7A1A, found \"{0}\"", text));
  // Six digits get an opaque alpha appended: FF7A1A becomes FF7A1AFF, so both lengths unpack
  // alike.
  if (text.size() == 7) bytes = bytes << 8 | 0xFF;
  value = Color::FromBytes(bytes >> 24, bytes >> 16 & 0xFF, bytes >> 8 & 0xFF, bytes & 0xFF);
}

}  // namespace engine
