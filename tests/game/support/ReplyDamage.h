#pragma once

#include <functional>
#include <set>

#include "game/Engine.h"

namespace vexa {

/// Reads a reply's "data" as its screen would, and asks for all derived values.
using ReplyReader = std::function<void(const Json& data)>;

/// The keys that `read` takes no notice of, such as "players[].nickame": those where no value of any kind is refused.
/// A key that is misspelt on either side shows here; so does a field that takes any JSON.
std::set<std::string> UnreadKeys(Json data, const ReplyReader& read);

/// The same reply with no list longer than `longest`, so that damage falls on every kind of field, and falls quickly.
Json Shortened(Json data, size_t longest);

struct DamagedReply {
  std::string body;
  std::string damage;  // in words: "players[].age = -1; "
};

/// A whole reply as a lying server would send it, for `Fault::Altered`. What is no JSON object stays as it is.
DamagedReply Damaged(const std::string& body, int seed);

struct DamageCount {
  int read = 0;
  int refused = 0;
};

/// Gives `read` this many damaged copies of `data`: cut, with values swapped, with a value retyped. Each must be read,
/// or refused by a `JsonError` that names a field; anything else fails the test. The same seed gives the same damage.
DamageCount ExpectDamageSurvived(Json data, const ReplyReader& read, int count, int seed = 1);

}  // namespace vexa
