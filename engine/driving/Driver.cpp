#include "engine/driving/Driver.h"

#include <algorithm>
#include <cmath>
#include <filesystem>

#include "engine/core/App.h"
#include "engine/core/Text.h"
#include "engine/draw/Screen.h"
#include "engine/driving/Finder.h"
#include "engine/platform/AppEvents.h"
#include "engine/platform/Input.h"
#include "engine/ui/Pointer.h"

namespace engine {
namespace {

bool TakePrefix(std::string_view& text, std::string_view prefix) {
  if (!text.starts_with(prefix)) return false;
  text.remove_prefix(prefix.size());
  return true;
}

int FramesIn(double seconds) { return static_cast<int>(std::lround(seconds * App::Current().TargetFrameRate())); }

}  // namespace

Ref<Object> Driver::Find(std::string_view path) const {
  const std::vector<Ref<Object>> found = FindAll(path);
  return found.empty() ? nullptr : found.front();
}

std::vector<Ref<Object>> Driver::FindAll(std::string_view path) const { return finder::FindAll(path); }

Ref<Object> Driver::Get(std::string_view path) const {
  if (Ref<Object> found = Find(path)) return found;
  throw DriverError(finder::WhyNotFound(path));
}

std::vector<std::string> Driver::Texts(std::string_view path) const {
  return finder::Texts(path.empty() ? nullptr : Get(path).Get());
}

std::string Driver::Text(std::string_view path) const { return Join(Texts(path), " "); }

std::string Driver::Outline(std::string_view path) const {
  return finder::Outline(path.empty() ? nullptr : Get(path).Get());
}

void Driver::SavePicture(const std::string& file) const {
  std::filesystem::create_directories(std::filesystem::absolute(file).parent_path());
  Screen::Picture().SavePng(file);
}

std::vector<Ref<Object>> Driver::Candidates(const FingerTarget& target) const {
  App::Current().BringUpToDate();
  if (const auto* path = std::get_if<std::string>(&target.where)) {
    std::vector<Ref<Object>> found = FindAll(*path);
    if (found.empty()) throw DriverError(finder::WhyNotFound(*path));
    return found;
  }
  const Ref<Object>& object = std::get<Ref<Object>>(target.where);
  if (!object) throw DriverError("the object isn't there");
  if (!object->IsActiveInTree()) throw DriverError(object->Path() + " is there, but turned off");
  return {object};
}

Vec2 Driver::PointOf(const FingerTarget& target) const {
  if (const Vec2* point = std::get_if<Vec2>(&target.where)) return *point;
  const Ref<Object> object = Candidates(target).front();
  if (const std::optional<Vec2> point = finder::ScreenPoint(*object)) return *point;
  throw DriverError(finder::WhyNotReachable(*object));
}

Vec2 Driver::ReachablePoint(const FingerTarget& target) const {
  if (const Vec2* point = std::get_if<Vec2>(&target.where)) return *point;
  const std::vector<Ref<Object>> candidates = Candidates(target);
  for (const Ref<Object>& object : candidates)
    if (const std::optional<Vec2> point = finder::ReachablePoint(*object)) return *point;
  throw DriverError(finder::WhyNotReachable(*candidates.front()));
}

void Driver::Tap(const FingerTarget& target) {
  Press(target);
  Release();
}

void Driver::Press(const FingerTarget& target) {
  if (pressed_) throw DriverError("the finger is down already");
  const bool looksFirst = !std::holds_alternative<Vec2>(target.where);
  WaitUntil([&] {
    finger_ = ReachablePoint(target);
    return !looksFirst || Pointer::TakesPressAt(finger_);
  });
  pressed_ = true;
  Input::Push({.kind = InputEvent::Kind::FingerDown, .position = finger_, .touch = true});
  WaitFrames();
}

void Driver::Move(const FingerTarget& target, double seconds) {
  const Vec2 from = finger_, to = PointOf(target);
  const int frames = std::max(1, FramesIn(seconds));
  for (int frame = 1; frame <= frames; ++frame) {
    finger_ = Lerp(from, to, static_cast<float>(frame) / frames);
    Input::Push({.kind = InputEvent::Kind::FingerMove, .position = finger_, .touch = pressed_});
    WaitFrames();
  }
}

void Driver::Release() {
  if (!std::exchange(pressed_, false)) throw DriverError("no finger is down");
  Input::Push({.kind = InputEvent::Kind::FingerUp, .position = finger_, .touch = true});
  WaitFrames();
}

void Driver::Drag(const FingerTarget& from, const FingerTarget& to, double seconds) {
  constexpr double kRest = 0.4;
  const Vec2 end = PointOf(to);
  Press(from);
  Move(end, seconds);
  Wait(kRest);
  Release();
}

void Driver::Swipe(const FingerTarget& from, Vec2 by, double seconds) {
  Press(from);
  Move(finger_ + by, seconds);
  Release();
}

void Driver::TurnWheel(const FingerTarget& over, float notches) {
  Input::Push({.kind = InputEvent::Kind::Wheel, .position = ReachablePoint(over), .wheel = {0, notches}});
  WaitFrames();
}

void Driver::Type(const std::string& text) {
  for (char32_t character : Decode(text)) {
    Input::Push({.kind = InputEvent::Kind::Text, .text = Encode({&character, 1})});
    WaitFrames();
  }
}

void Driver::Key(std::string_view name) {
  InputEvent event;
  event.shift = TakePrefix(name, "shift+");
  event.control = TakePrefix(name, "ctrl+");
  event.shift |= TakePrefix(name, "shift+");
  event.key = ToLower(name);
  for (InputEvent::Kind kind : {InputEvent::Kind::KeyDown, InputEvent::Kind::KeyUp}) {
    event.kind = kind;
    Input::Push(event);
    WaitFrames();
  }
}

void Driver::Wait(double seconds) { App::Current().Run(seconds); }

void Driver::WaitFrames(int frames) {
  for (int frame = 0; frame < frames; ++frame) App::Current().Step();
}

bool Driver::ComesTrue(const std::function<bool()>& condition, double longest) {
  for (const double limit = Clock::RealTime() + longest; !condition(); WaitFrames())
    if (Clock::RealTime() >= limit) return false;
  return true;
}

void Driver::WaitUntil(const std::function<bool()>& condition, double longest) {
  if (!ComesTrue(condition, longest))
    throw DriverError(Format("waited {0} s in vain; the labels say: {1}", longest, Join(Texts(), " | ")));
}

Ref<Object> Driver::WaitFor(std::string_view path, double longest) {
  if (!ComesTrue([&] { return Sees(path); }, longest))
    throw DriverError(Format("after {0} s, {1}", longest, finder::WhyNotFound(path)));
  return Find(path);
}

void Driver::WaitUntilGone(std::string_view path, double longest) {
  if (!ComesTrue([&] { return !Sees(path); }, longest))
    throw DriverError(Format("after {0} s, {1} is still there", longest, Find(path)->Path()));
}

void Driver::PauseFor(double seconds) {
  AppEvents::SetPaused(true);
  App::Current().Step(seconds);
  AppEvents::SetPaused(false);
}

void Driver::SetFrameRate(int framesPerSecond) { App::Current().SetTargetFrameRate(framesPerSecond); }

void Driver::SetScreenSize(int width, int height) { Screen::SetSize({width, height}); }

}  // namespace engine
