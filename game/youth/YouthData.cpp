#include "game/youth/YouthData.h"

#include "engine/core/Json.h"

namespace vexa {

namespace {

/// The members of the object under `key`, numbers as their decimal text.
std::map<std::string, std::string> TextsOf(const Json& object, std::string_view key) {
  std::map<std::string, std::string> texts;
  WithMember(object, key, [&](const Json& members) {
    for (const auto& [name, value] : Members(members)) texts[name] = TextOf(value);
  });
  return texts;
}

}  // namespace

YouthData YouthData::YouthFromToken(const Json& youthData) {
  YouthData youth;
  ReadInto(youth.id, youthData, "id");
  ReadInto(youth.firstname, youthData, "firstname");
  ReadInto(youth.lastname, youthData, "lastname");
  ReadInto(youth.nickname, youthData, "nickname");
  ReadInto(youth.skills, youthData, "skills");
  ReadInto(youth.country, youthData, "country");
  youth.age = TextsOf(youthData, "age");
  ReadInto(youth.on_team, youthData, "on_team");
  ReadInto(youth.signed_, youthData, "signed");
  ReadInto(youth.status, youthData, "status");
  ReadInto(youth.appearance, youthData, "appearance");
  youth.current_spin = TextsOf(youthData, "current_spin");
  ReadInto(youth.youth_complete, youthData, "youth_complete");
  ReadInto(youth.spin_ready, youthData, "spin_ready");
  ReadInto(youth.respin_cost, youthData, "respin_cost");
  ReadInto(youth.respin_ready, youthData, "respin_ready");
  ReadInto(youth.free_respins, youthData, "free_respins");
  ReadInto(youth.free_respin_in, youthData, "free_respin_in");
  ReadInto(youth.next_spin_in, youthData, "next_spin_in");
  return youth;
}

}  // namespace vexa
