#include "tests/game/support/ReplyDamage.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <map>

#include "engine/core/Json.h"
#include "engine/core/Random.h"
#include "engine/core/Text.h"
#include "tests/game/support/Swapped.h"

namespace vexa {

namespace {

struct Node {
  Json* value;
  std::string shape;  // its path without positions in lists: "players[].id"
  size_t end;         // the nodes up to this one lie below it
};

/// Every value below `parent`, each before its own children.
void Collect(Json& parent, const std::string& shape, std::vector<Node>& nodes) {
  if (!parent.is_structured()) return;
  for (auto child = parent.begin(); child != parent.end(); ++child) {
    const std::string own = parent.is_array() ? shape + "[]" : shape + (shape.empty() ? "" : ".") + child.key();
    const size_t index = nodes.size();
    nodes.push_back({&*child, own});
    Collect(*child, own, nodes);
    nodes[index].end = nodes.size();
  }
}

std::vector<Node> NodesOf(Json& document) {
  std::vector<Node> nodes;
  Collect(document, "", nodes);
  return nodes;
}

bool RefusesAnyKind(const Json& data, Json& place, const ReplyReader& read) {
  return std::ranges::any_of(std::vector<Json>{"?", 0.5}, [&](Json wrong) {
    const Swapped swapped(place, wrong);
    try {
      read(data);
      return false;
    } catch (const JsonError&) {
      return true;
    }
  });
}

size_t Below(Random& random, size_t end) { return random.Range(0, static_cast<int>(end)); }

/// A text ends early, a list loses its tail, an object one member, and anything else is gone.
Json Cut(Random& random, Json value) {
  if (value.is_string()) return Substring(TextOf(value), 0, random.Range(0, Length(TextOf(value))));
  if (!value.is_structured() || value.empty()) return nullptr;
  const auto at = std::next(value.begin(), static_cast<int>(Below(random, value.size())));
  value.erase(at, value.is_array() ? value.end() : std::next(at));
  return value;
}

Json OddValue(Random& random, Json) {
  static const Json odd = Json::parse(R"([null, true, false, 0, -1, 0.5, 99, 2147483647, -2147483648, 2147483648,
      9223372036854775807, -9223372036854775808, 18446744073709551615, 3e38, -1e300, "", "7", "null", "{", "../x",
      [], [null], [[]], [{}], [1, "a"], {}, {"": null}, {"1": {"1": 1}}])");
  return odd[Below(random, odd.size())];
}

/// One that a record will take, so that it reaches the screen.
Json OddValueOfItsKind(Random& random, Json value) {
  static const Json numbers = Json::parse("[0, -1, 1, 2, 7, 99, 100000, 2147483647, -2147483648]");
  static const Json texts = {
      "", "7", "-1", "../x", "{0}{9}", "<size=9999><b>", "9999-99-99 99:99:99", std::string(2000, 'W')};
  if (value.is_boolean()) return !value.get<bool>();
  if (value.is_number()) return numbers[Below(random, numbers.size())];
  if (value.is_string()) return texts[Below(random, texts.size())];
  if (!value.is_array() || value.empty()) return nullptr;
  if (random.Range(0, 2)) return Json::array();
  // Longer than the screen has places for, and with every id twice.
  for (const Json& entry : Json(value)) value.push_back(entry);
  return value;
}

/// Every shape is as likely, or nearly all damage would fall into the longest list.
const Node& PickByShape(const std::vector<Node>& nodes, Random& random) {
  std::map<std::string_view, std::vector<const Node*>> shapes;
  for (const Node& node : nodes) shapes[node.shape].push_back(&node);
  const auto& alike = std::next(shapes.begin(), static_cast<int>(Below(random, shapes.size())))->second;
  // Of a long list a screen may show only the head.
  return *alike[random.Range(0, 2) ? 0 : Below(random, alike.size())];
}

/// Returns what it did.
std::string DamageOneValue(Json& reply, Random& random, bool keepsItsKind) {
  // The envelope is the same for every path, and so gets the smaller share.
  Json& part = reply.contains("data") && reply["data"].is_structured() && random.Range(0, 8) ? reply["data"] : reply;
  const std::vector<Node> nodes = NodesOf(part);
  if (nodes.empty()) return "";
  const Node& node = PickByShape(nodes, random);
  switch (keepsItsKind ? 0 : random.Range(0, 4)) {
    case 0: *node.value = OddValueOfItsKind(random, *node.value); break;
    case 1: *node.value = Cut(random, *node.value); break;
    case 2: *node.value = OddValue(random, *node.value); break;
    default: *node.value = Json(*PickByShape(nodes, random).value);
  }
  return Format("{0} = {1}; ", node.shape, Substring(node.value->dump(), 0, 40));
}

class Mutator {
 public:
  Mutator(Json& data, const ReplyReader& read, int seed)
      : data_(data), read_(read), nodes_(NodesOf(data)), random_(seed) {}

  void DamageOnce() {
    switch (random_.Range(0, 10)) {
      case 0: return CutText();
      case 1:
      case 2: return Replace("cut", Cut);
      case 3:
      case 4:
      case 5: return SwapTwo();
      default: return Replace("retyped", OddValue);
    }
  }

  DamageCount count;

 private:
  void Replace(std::string_view how, Json (*change)(Random&, Json)) {
    const Node& node = nodes_[Below(random_, nodes_.size())];
    Json changed = change(random_, *node.value);
    const Swapped swapped(*node.value, changed);
    Try(Format("{0} {1}", node.shape, how));
  }

  void SwapTwo() {
    const auto [first, second] = std::minmax({Below(random_, nodes_.size()), Below(random_, nodes_.size())});
    // Where the second lies within the first, a copy of it takes its ancestor's place.
    Json copy = second < nodes_[first].end ? *nodes_[second].value : Json();
    const Swapped swapped(*nodes_[first].value, second < nodes_[first].end ? copy : *nodes_[second].value);
    Try(Format("{0} swapped with {1}", nodes_[first].shape, nodes_[second].shape));
  }

  /// No field can be named here: the reply ends in the middle.
  void CutText() {
    EXPECT_THROW(ParseJson(std::string_view(text_).substr(0, Below(random_, text_.size()))), JsonError);
    ++count.refused;
  }

  void Try(const std::string& damage) {
    try {
      read_(data_);
      ++count.read;
    } catch (const JsonError& error) {
      EXPECT_NE(error.Field(), "") << damage << ": " << error.what();
      ++count.refused;
    } catch (const std::exception& error) {
      ADD_FAILURE() << damage << ": " << error.what();
    }
  }

  Json& data_;
  const ReplyReader& read_;
  const std::vector<Node> nodes_;
  const std::string text_ = data_.dump();
  Random random_;
};

}  // namespace

std::set<std::string> UnreadKeys(Json data, const ReplyReader& read) {
  read(data);
  // A key may count only in some entries of a list, so a few of each shape are tried.
  constexpr int kTriesPerShape = 12;
  const std::vector<Node> nodes = NodesOf(data);
  std::set<std::string> noticed;
  std::map<std::string, int> tries;
  for (size_t index = 0; index < nodes.size();) {
    const Node& node = nodes[index];
    if (!noticed.contains(node.shape) && ++tries[node.shape] <= kTriesPerShape &&
        RefusesAnyKind(data, *node.value, read))
      noticed.insert(node.shape);
    index = noticed.contains(node.shape) ? index + 1 : node.end;
  }
  // A damaged shirt counts as none, so a reader that spares it doesn't show that it reads it.
  const auto isShirt = [](const std::string& shape) {
    return shape.ends_with("shirt") || shape.ends_with("shirtData");
  };
  std::set<std::string> unread;
  for (const auto& [shape, count] : tries)
    if (!noticed.contains(shape) && !isShirt(shape)) unread.insert(shape);
  return unread;
}

Json Shortened(Json data, size_t longest) {
  if (!data.is_structured()) return data;
  while (data.is_array() && data.size() > longest) data.erase(data.size() - 1);
  for (Json& child : data) child = Shortened(std::move(child), longest);
  return data;
}

DamagedReply Damaged(const std::string& body, int seed) {
  Json reply = Json::parse(body, nullptr, false);
  if (!reply.is_object()) return {body};
  Random random(seed);
  if (random.Range(0, 40) == 0) return {body.substr(0, Below(random, body.size())), "cut short"};
  // One value of a wrong kind has the whole reply refused, so only the others come several at a time.
  const bool keepsKinds = random.Range(0, 3) > 0;
  std::string damage;
  for (int values = keepsKinds ? random.Range(1, 7) : 1; values > 0; --values)
    damage += DamageOneValue(reply, random, keepsKinds);
  return {reply.dump(), damage};
}

DamageCount ExpectDamageSurvived(Json data, const ReplyReader& read, int count, int seed) {
  read(data);
  Mutator mutator(data, read, seed);
  for (int round = 0; round < count && !testing::Test::HasFailure(); ++round) mutator.DamageOnce();
  return mutator.count;
}

}  // namespace vexa
