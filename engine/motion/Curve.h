#pragma once

#include <string_view>
#include <vector>

namespace engine {

/// A value over time, smooth through its keys and level before the first and after the last.
class Curve {
 public:
  struct Key {
    float time = 0, value = 0, slopeIn = 0, slopeOut = 0;
  };

  Curve() = default;
  explicit Curve(std::vector<Key> keys);

  const std::vector<Key>& Keys() const { return keys_; }
  bool IsEmpty() const { return keys_.empty(); }
  /// 0 without keys.
  float Evaluate(float time) const;

 private:
  std::vector<Key> keys_;
};

/// Keys parted by commas, each "time value", "time value slope" or "time value slopeIn slopeOut". A key without a slope
/// takes that of the line between its neighbours, so "0 0, 1 1" is straight.
void ParseValue(std::string_view text, Curve& curve);

}  // namespace engine
