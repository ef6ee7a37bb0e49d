#pragma once

#include <algorithm>
#include <functional>
#include <nlohmann/json.hpp>
#include <stdexcept>
#include <string>

#include "server/save/SavedKinds.h"

namespace server {

struct LineUps;

/// Reads what `SaveWriter` wrote. A missing key keeps its field's default and an unknown one is ignored, so a save
/// outlasts the coming and going of fields. A value of the wrong kind throws.
class SaveReader {
 public:
  /// Fills line-ups from the JSON that stands in their place.
  using LineUpsFinder = std::function<void(const nlohmann::json&, LineUps&)>;

  template <typename T>
  static T ValueOf(std::string_view text, LineUpsFinder findLineUps = {}) {
    T value{};
    SaveReader(std::move(findLineUps)).Read(nlohmann::json::parse(text), value);
    return value;
  }

 private:
  using Node = nlohmann::json;

  explicit SaveReader(LineUpsFinder findLineUps) : findLineUps_(std::move(findLineUps)) {}

  /// A copy that lasts as long as the program, like the constants that a saved view points to at first.
  static std::string_view Lasting(std::string text);

  template <typename T>
  void Read(const Node& node, T& value) {
    if constexpr (std::is_same_v<T, LineUps>)
      findLineUps_(node, value);
    else if constexpr (std::is_arithmetic_v<T> || std::is_same_v<T, std::string>)
      node.get_to(value);
    else if constexpr (std::is_enum_v<T>)
      value = static_cast<T>(node.get<int>());
    else if constexpr (SavedText<T>)
      value = Lasting(node.get<std::string>());
    else if constexpr (SavedStruct<T>)
      ReadStruct(node, value);
    else if constexpr (SavedByKey<T>)
      ReadEntry(node, value);
    else if constexpr (SavedMaybe<T>)
      ReadMaybe(node, value);
    else if constexpr (SavedPair<T>)
      Read(node.at(0), value.first), Read(node.at(1), value.second);
    else if constexpr (SavedList<T>)
      ReadList(node.get_ref<const Node::array_t&>(), value);
    else
      static_assert(kHasNoSavedLine<T>, "this type needs a SAVED or SAVED_BY line: see docs/server.md");
  }

  template <typename T>
  T Make(const Node& node) {
    T value{};
    Read(node, value);
    return value;
  }

  void ReadStruct(const Node& node, auto& value) {
    const auto& members = node.get_ref<const Node::object_t&>();
    const auto visitFields = SavedFields(&value);
    visitFields(value, [&](std::string_view name, auto& field) {
      if (const auto member = members.find(name); member != members.end()) Read(member->second, field);
    });
  }

  template <typename Entry>
  void ReadEntry(const Node& node, const Entry*& entry) {
    entry = nullptr;
    if (node.is_null()) return;
    const auto key = SavedKey(entry);
    const auto catalogue = SavedAmong(entry);
    const auto found = std::ranges::find(catalogue, Make<std::remove_cvref_t<decltype(entry->*key)>>(node), key);
    if (found == catalogue.end()) throw std::runtime_error("the catalogue has no " + node.dump());
    entry = &*found;
  }

  template <typename T>
  void ReadMaybe(const Node& node, std::optional<T>& value) {
    value = node.is_null() ? std::nullopt : std::optional(Make<T>(node));
  }

  template <typename T>
  void ReadMaybe(const Node& node, std::shared_ptr<const T>& value) {
    value = node.is_null() ? nullptr : std::make_shared<const T>(Make<T>(node));
  }

  /// An array that has grown since keeps the defaults of its new places.
  template <typename T, std::size_t size>
  void ReadList(const Node::array_t& nodes, std::array<T, size>& array) {
    for (std::size_t place = 0; place < nodes.size(); ++place) Read(nodes[place], array.at(place));
  }

  template <typename List>
  void ReadList(const Node::array_t& nodes, List& list) {
    list.clear();
    for (const Node& node : nodes) {
      if constexpr (requires { typename List::mapped_type; })
        list.insert(Make<std::pair<typename List::key_type, typename List::mapped_type>>(node));
      else
        list.insert(list.end(), Make<typename List::value_type>(node));
    }
  }

  LineUpsFinder findLineUps_;
};

}  // namespace server
