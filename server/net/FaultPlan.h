#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "server/SampleServer.h"
#include "server/world/Dice.h"

namespace server {

/// Whether `path` is `pattern`, or begins as a pattern that ends in "*" does.
bool Matches(std::string_view pattern, std::string_view path);

/// The faults that a test has ordered. Of those that match a request the oldest one that isn't used up holds.
class FaultPlan {
 public:
  void Add(std::string pattern, Fault fault, int times);
  void AddRandom(std::string pattern, double share, std::uint32_t seed);
  void Remove(std::string_view pattern);

  /// How to answer this request. Uses up one turn.
  Fault Take(std::string_view path);

 private:
  struct Order {
    std::string pattern;
    Fault fault;
    int times;
    double share = 1;
    std::optional<Dice> dice = {};
  };
  std::vector<Order> orders_;
};

}  // namespace server
