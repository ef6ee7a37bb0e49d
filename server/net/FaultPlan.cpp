#include "server/net/FaultPlan.h"

#include <array>

namespace server {
namespace {

Fault RandomFault(Dice& dice) {
  return dice.Pick(std::array{Fault::Status(404), Fault::Status(500), Fault::Status(503), Fault::Garbage(),
                              Fault::EmptyBody(), Fault::Cut(), Fault::Drop()});
}

}  // namespace

bool Matches(std::string_view pattern, std::string_view path) {
  return pattern.ends_with('*') ? path.starts_with(pattern.substr(0, pattern.size() - 1)) : path == pattern;
}

void FaultPlan::Add(std::string pattern, Fault fault, int times) {
  orders_.push_back({std::move(pattern), std::move(fault), times});
}

void FaultPlan::AddRandom(std::string pattern, double share, std::uint32_t seed) {
  orders_.push_back({std::move(pattern), {}, SampleServer::kAlways, share, Dice(seed)});
}

void FaultPlan::Remove(std::string_view pattern) {
  std::erase_if(orders_, [&](const Order& order) { return Matches(pattern, order.pattern); });
}

Fault FaultPlan::Take(std::string_view path) {
  for (Order& order : orders_) {
    if (order.times <= 0 || !Matches(order.pattern, path)) continue;
    if (order.dice && !order.dice->Chance(order.share)) continue;
    if (order.times != SampleServer::kAlways) --order.times;
    return order.dice ? RandomFault(*order.dice) : order.fault;
  }
  return {};
}

}  // namespace server
