#include "server/wire/RecentAnswers.h"

#include <algorithm>
#include <string_view>

namespace server {
namespace {

/// Some are as long as a whole match.
constexpr std::size_t kMostAnswers = 16;

/// What only reads is named so, as "team/get-home" is. What is public is safe to do twice.
bool IsDeed(std::string_view path) {
  return !path.starts_with("public/") && !path.substr(path.find('/') + 1).starts_with("get");
}

}  // namespace

const std::string* RecentAnswers::To(const Request& request) const {
  if (request.id.empty()) return nullptr;
  const auto answer = std::ranges::find(bodiesById_, request.id, [](const auto& each) { return each.first; });
  return answer == bodiesById_.end() ? nullptr : &answer->second;
}

void RecentAnswers::Keep(const Request& request, const Response& response) {
  if (request.id.empty() || response.status != 200 || !IsDeed(request.path)) return;
  bodiesById_.emplace_back(request.id, response.body);
  if (bodiesById_.size() > kMostAnswers) bodiesById_.pop_front();
}

}  // namespace server
