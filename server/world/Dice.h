#pragma once

#include <cmath>
#include <cstdint>
#include <iterator>
#include <string_view>
#include <utility>

#include "server/save/Saved.h"

namespace server {

/// Random numbers that are the same with every compiler and library, which the standard distributions are not.
/// Two throws in the arguments of one call come in no fixed order; in a braced list they do.
class Dice {
 public:
  explicit Dice(std::uint64_t seed) : state_(seed) {}

  /// Dice of their own for one purpose: what they throw doesn't change when others are thrown more often.
  Dice For(std::string_view purpose, std::int64_t number = 0) const {
    Dice dice(state_ ^ static_cast<std::uint64_t>(number));
    for (const char letter : purpose) dice.state_ = dice.Next() + static_cast<unsigned char>(letter);
    return dice;
  }

  /// Dice for the next so many throws, which these pass over: what follows stays the same however many are used.
  Dice Reserve(int throws) {
    const Dice reserved = *this;
    while (throws-- > 0) Next();
    return reserved;
  }

  /// Both ends included.
  int Between(int low, int high) { return low + static_cast<int>(Next() % static_cast<std::uint64_t>(high - low + 1)); }
  /// With two decimals at most, so that it reads well on the wire.
  double Real(double low, double high) { return std::round((low + Fraction() * (high - low)) * 100) / 100; }
  bool Chance(double share) { return Fraction() < share; }

  const auto& Pick(const auto& list) { return list[Next() % std::size(list)]; }
  void Shuffle(auto&& list) {
    for (std::size_t left = std::size(list); left > 1; --left) std::swap(list[left - 1], list[Next() % left]);
  }

 private:
  double Fraction() { return static_cast<double>(Next() >> 11) * 0x1p-53; }

  /// SplitMix64.
  std::uint64_t Next() {
    std::uint64_t bits = state_ += 0x9E3779B97F4A7C15;
    bits = (bits ^ (bits >> 30)) * 0xBF58476D1CE4E5B9;
    bits = (bits ^ (bits >> 27)) * 0x94D049BB133111EB;
    return bits ^ (bits >> 31);
  }

  std::uint64_t state_;

  friend SAVED(Dice, state_)
};

}  // namespace server
