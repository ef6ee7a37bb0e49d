/*
 * Reads curves from text and evaluates them as cubic pieces between neighbouring keys. ParseValue
 * reads the whole list before it makes a key, because a slope left out depends on the keys on both
 * sides. The constructor sorts by time, and the binary search in Evaluate relies on that order.
 */
#include "engine/motion/Curve.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/Text.h"

namespace engine {
namespace {

std::vector<float> ParseKey(std::string_view text) {
  const auto refuse = [&] {
    return std::invalid_argument(Format("expected a key such as \"0.5 1\", found \"{0}\"", Trim(text)));
  };
  std::vector<float> numbers;
  for (std::string_view word : Words(text)) {
    const std::optional<double> number = ParseNumber(word);
    if (!number) throw refuse();
    numbers.push_back(static_cast<float>(*number));
  }
  if (numbers.size() < 2 || numbers.size() > 4) throw refuse();
  return numbers;
}

}  // namespace

// Stable, so keys of equal time keep their order and make a jump to the last of them.
Curve::Curve(std::vector<Key> keys) : keys_(std::move(keys)) { std::ranges::stable_sort(keys_, {}, &Key::time); }

float Curve::Evaluate(float time) const {
  if (keys_.empty()) return 0;
  // The first key that is strictly later. Thus before.time <= time < after.time further down, and
  // the span can't be 0.
  const auto after = std::ranges::upper_bound(keys_, time, {}, &Key::time);
  if (after == keys_.begin()) return keys_.front().value;
  if (after == keys_.end()) return keys_.back().value;

  const Key& before = after[-1];
  const float span = after->time - before.time;
  const float t = (time - before.time) / span, rest = 1 - t;
  // A Hermite cubic. For "0 0, 1 1" both slopes are 1, and at 0.25 the first part gives 0.15625
  // and the slopes add 0.09375, which makes 0.25: a straight line.
  return before.value + (after->value - before.value) * t * t * (3 - 2 * t) +
         span * t * rest * (before.slopeOut * rest - after->slopeIn * t);
}

void ParseValue(std::string_view text, Curve& curve) {
  std::vector<std::vector<float>> written;
  for (std::string_view key : Split(Trim(text), ',')) written.push_back(ParseKey(key));

  std::vector<Curve::Key> keys;
  for (size_t index = 0; index < written.size(); ++index) {
    const std::vector<float>& key = written[index];
    const std::vector<float>& before = written[index == 0 ? 0 : index - 1];
    const std::vector<float>& after = written[std::min(index + 1, written.size() - 1)];
    // At either end the key is its own neighbour. A lone key has no line to follow and gets slope
    // 0.
    const float through = after[0] == before[0] ? 0 : (after[1] - before[1]) / (after[0] - before[0]);
    // With three numbers, back() is the one slope again and serves both sides; with four it is
    // slopeOut.
    keys.push_back({key[0], key[1], key.size() > 2 ? key[2] : through, key.size() > 2 ? key.back() : through});
  }
  curve = Curve(std::move(keys));
}

}  // namespace engine
