#include "game/viewer/hud/ViewerRoster.h"

#include "game/ui/toolkit/LogUtil.h"
#include "game/viewer/MatchUtil.h"
#include "game/viewer/ViewerMatch.h"
#include "game/viewer/hud/MatchGroupElementsHolder.h"
#include "game/viewer/hud/PlayerStatusEntryHandler.h"

namespace vexa {

DESCRIBE_COMPONENT(ViewerRoster, Component, leftInMatchGroupElementsHolder, rightInMatchGroupElementsHolder, match,
                   util)

namespace {

struct KillsAndDeaths {
  int kills = 0, deaths = 0;
};

using Tally = std::map<int, KillsAndDeaths>;  // by player

void CountKills(const std::vector<RoundActions>& actions, Tally& tally) {
  const auto count = [&](int killer, int victim) {
    ++tally[killer].kills;
    ++tally[victim].deaths;
  };
  for (const RoundActions& action : actions) {
    CountKills(action.subActions, tally);
    if (action.action_type != MatchTypes::Type::PLAYER_DAMAGE) continue;
    if (action.damage_type == MatchTypes::Damage_Type::BOMB_EXPLOSION) {
      ++tally[action.playerID].deaths;
      continue;
    }
    if (action.is_kill) count(action.playerID, action.playerID_Enemy);
    if (action.damage_is_return_kill) count(action.playerID_Enemy, action.playerID);
  }
}

Tally CountUntilNow(const ViewerMatch& match) {
  Tally tally;
  const MapRoundDAO* current = match.HasRound() ? &match.Round() : nullptr;
  for (const MatchMapDAO& map : match.MatchDataAccessObject->maps) {
    for (const MapRoundDAO& round : map.rounds) {
      if (&round == current) return tally;
      CountKills(round.roundActions, tally);
    }
  }
  return tally;
}

}  // namespace

void ViewerRoster::InitializePlayerStatusEntries() {
  rows = leftInMatchGroupElementsHolder->InitializePlayerStatusEntries(match->GetLeftTeam());
  for (const auto& row : rightInMatchGroupElementsHolder->InitializePlayerStatusEntries(match->GetRightTeam()))
    rows.push_back(row);
  SwitchSides();
  DisableAllEffects();
}

Ref<PlayerStatusEntryHandler> ViewerRoster::GetPlayerStatusEntryFromID(int player_id) const {
  for (const auto& row : rows)
    if (row->player_id == player_id) return row;
  LogUtil::Log("PlayerStatus Entry with that player id:", player_id,
               "could not be found check if you're missing a player.");
  return {};
}

void ViewerRoster::ReadRoundInfo(const MapRoundInfoDAO& info) {
  for (const int player : info.playerIDs) {
    const auto carried = info.playerWeapons.find(player);
    if (carried == info.playerWeapons.end()) continue;
    // A row shows what it was given last, so the pistol goes first.
    for (const auto isOfKind : {MatchUtil::CheckIfWeaponIsSecondary, MatchUtil::CheckIfWeaponIsPrimary})
      for (const int weapon : carried->second)
        if (isOfKind(util->GetWeaponTypeFromID(weapon))) UpdatePlayerEquipment({.player_id = player, .id = weapon});
  }
}

void ViewerRoster::UpdatePlayerEquipment(const Equipment& equipmentElement) {
  if (const auto row = GetPlayerStatusEntryFromID(equipmentElement.player_id))
    row->UpdatePSEquipment(util->GetElementFromID(equipmentElement.id));
}

void ViewerRoster::CountKill(int killerId, int victimId) {
  if (const auto killer = GetPlayerStatusEntryFromID(killerId)) killer->AddKill();
  if (const auto victim = GetPlayerStatusEntryFromID(victimId)) victim->AddDeath();
}

void ViewerRoster::CountEarlierRounds() {
  Tally tally = CountUntilNow(*match);
  for (const auto& row : rows) row->ShowCounts(tally[row->player_id].kills, tally[row->player_id].deaths);
}

void ViewerRoster::AddToSkillHistory(const FeedEntryFields& feedEntry, int player_id) {
  for (const auto& row : rows)
    if (const Ref<Object> mark = row->AddSkillCheck(feedEntry, player_id)) currentSkillCheckHistoryList.push_back(mark);
}

void ViewerRoster::ClearSkillHistory() {
  for (const Ref<Object>& mark : std::exchange(currentSkillCheckHistoryList, {})) mark->Destroy();
}

void ViewerRoster::DisableAllEffects() {
  for (const auto& row : rows) row->DisableAllEffects();
}

void ViewerRoster::ResetHP() {
  for (const auto& row : rows) row->ResetHP();
}

void ViewerRoster::SwitchSides() {
  for (const auto& row : rows) row->SwitchSideEffect(match->GetTCTFromPlayerID(row->player_id));
}

}  // namespace vexa
