#include "game/youth/ranking/YouthRanking.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Json.h"
#include "game/app/DataManager.h"
#include "game/youth/YouthData.h"
#include "game/youth/ranking/ClassPanel.h"

namespace vexa {

DESCRIBE_COMPONENT(YouthRanking, Component, heading, ClassPanels)

namespace {

using enum RoleSkillTypes;

/// With their keys on the wire, in the order of the panels.
constexpr std::pair<RoleSkillTypes, const char*> kRoles[] = {
    {Rifle, "rif"}, {Sniper, "sni"}, {Leader, "igl"}, {Support, "sup"}, {Stream, "str"}};

}  // namespace

void YouthRanking::AddRankingData(const Json& player) {
  const int id = Read<int>(player, "id");
  const TypeRank::Names name = {Read<std::string>(player, "nickname"), Read<std::string>(player, "firstname"),
                                Read<std::string>(player, "lastname")};
  const YouthData& youth = DataManager::Instance().GetYouthData();
  const bool isYouth = id == youth.id && name == TypeRank::Names{youth.nickname, youth.firstname, youth.lastname};
  for (const auto& [role, key] : kRoles)
    if (const auto score = Read<std::optional<float>>(Member(player, "roles"), key))
      AddToRankingList({id, name, std::trunc(*score), role, isYouth});
}

void YouthRanking::AddToRankingList(TypeRank rank) {
  for (TypeRank& other : RankingTeam)
    if (other.Name.nickname == rank.Name.nickname && other.ID != rank.ID) other.UseNickname = rank.UseNickname = false;

  const auto listed = std::ranges::find_if(RankingTeam, [&](const TypeRank& other) {
    return other.ID == rank.ID && other.Name == rank.Name && other.SkillType == rank.SkillType;
  });
  if (listed == RankingTeam.end()) return RankingTeam.push_back(std::move(rank));
  listed->Score = rank.Score;
  listed->IsHighlighted = rank.IsHighlighted;
}

void YouthRanking::DisplayCurrentRankingData() {
  heading->SetActive(true);
  for (size_t position = 0; position < std::size(kRoles); ++position) {
    const RoleSkillTypes role = kRoles[position].first;
    std::vector<TypeRank> rows = RankingTeam;
    std::erase_if(rows, [&](const TypeRank& row) { return row.SkillType != role; });
    std::ranges::stable_sort(rows, std::greater(), &TypeRank::Score);
    ClassPanels.at(position)->Activate();
    ClassPanels[position]->SetData(role, std::move(rows));
    ClassPanels[position]->ReloadPanel();
  }
}

void YouthRanking::HideClassPanels() {
  heading->SetActive(false);
  for (const Ref<ClassPanel>& panel : ClassPanels) panel->Deactivate();
}

void YouthRanking::ClearListData() {
  RankingTeam.clear();
  HideClassPanels();
}

}  // namespace vexa
