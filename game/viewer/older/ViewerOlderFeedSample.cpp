/*
 * Fetches a sample match and shows one round of its first map in both older feeds. OnMatch reads
 * the record twice: into the match object, which serves names and sides, and through MapMatch,
 * which gives the round's actions. EntryOf turns an action into an entry or drops it, and Add
 * gives each entry to the row and the list alike.
 */
#include "game/viewer/older/ViewerOlderFeedSample.h"

#include "engine/assets/Template.h"
#include "engine/draw/text/RichText.h"
#include "game/app/Preview.h"
#include "game/net/APICallManager.h"
#include "game/net/ApiCalls.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"
#include "game/viewer/MatchUtil.h"
#include "game/viewer/ViewerMatch.h"
#include "game/viewer/older/FeedEntryHandler.h"
#include "game/viewer/older/Keys.h"
#include "game/viewer/older/KillFeedScrollerController.h"
#include "game/viewer/older/MapMatch.h"

namespace vexa {

DESCRIBE_COMPONENT(ViewerOlderFeedSample, Component, match, util, rowTemplate, rows, feedController, roundIndex)

namespace {

using enum MatchTypes::Type;

const Preview::Example example("Samples/OlderFeed");

}  // namespace

void ViewerOlderFeedSample::Start() {
  APICallManager::Instance()->Post(ApiCalls::TUTORIAL_GET_FAKE_MATCH, {this, &ViewerOlderFeedSample::OnMatch});
}

void ViewerOlderFeedSample::OnMatch(const Json& reply) {
  const Json& record = RequiredMember(RequiredMember(reply, "data"), "match");
  // The match and the weapon references are set before the loop below, because EntryOf asks match
  // and util for names and sprites.
  match->Read(Read<std::shared_ptr<MatchDTO>>(record));
  match->team1Data = match->MatchDataAccessObject->team1;
  match->team2Data = match->MatchDataAccessObject->team2;
  match->PlayingRound = roundIndex;
  util->weaponRef = match->MatchDataAccessObject->weaponReferences;

  const auto map = viewer::MapMatch::MapFromToken(Elements(Member(record, viewer::Keys::maps)).at(0), 0);
  // Throws if the map has no such round, as when MapFromToken couldn't read its rounds.
  const viewer::Round& round = map.Rounds.at(roundIndex);
  // Rounds are counted from 0, so round 0 is announced as 1.
  Add({.msgTypeID = ROUND_START,
       .middle =
           ReplaceAll(LocalizeHelper::Get("Matchviewer/Round x Start"), "[count]", std::to_string(round.current + 1))});
  for (const RoundActions& action : round.roundActions)
    if (const auto entry = EntryOf(action)) Add(*entry);
}

std::optional<FeedEntryFields> ViewerOlderFeedSample::EntryOf(const RoundActions& action) const {
  FeedEntryFields entry{.pName1 = match->ColoredName(action.playerID), .msgTypeID = action.action_type};
  // A plant or defusal that didn't succeed gets no row.
  if (action.action_type == BOMB_PLANT || action.action_type == BOMB_DEFUSE)
    return action.action_outcome == MatchTypes::Action_Outcome::SUCCESS ? std::optional(entry) : std::nullopt;

  if (action.action_type == CARD_PICK) {
    TacticEntryData& tactic = entry.tactic.emplace();
    for (const Players& player : action.players) {
      tactic.PlayerNames.push_back(match->ColoredName(player.player_id));
      tactic.PlayerSkillImgs.push_back(util->GetRoleSpriteFromID(NameOf(player.role)));
    }
    // Map control gives the tactic its objective text; other results add their outcome to the list
    // of skill types.
    for (const RoundActions& result : action.subActions) {
      if (result.action_type == MAP_CTRL)
        tactic.TacticObjectiveOutcomeText =
            LocalizeHelper::Get("Matchviewer/Site Control") + " " + EscapeTags(result.area);
      else
        tactic.PlayerSkillTypes.push_back(result.action_outcome);
    }
    return entry;
  }

  const bool isDuel = MatchTypes::IsSkillAction(action.action_type) || action.action_type == GRENADE;
  if (!isDuel || action.subActions.empty()) return {};
  // The first sub-action holds the duel's damage: its weapon, where it hit and whether it killed.
  // A grenade's weapon stands on the action itself.
  const RoundActions& damage = action.subActions.front();
  entry.pName2 = match->ColoredName(action.playerID_Enemy);
  entry.pSkill1 = util->GetSkillSpriteFromID(action.action_type);
  entry.skill1Type = action.action_outcome;
  entry.weaponID = util->GetElementFromID(action.action_type == GRENADE ? action.weapon_id : damage.weapon_id).sprite;
  entry.isHeadshot = damage.hit == MatchTypes::Hit_Area::HEAD;
  // A kill is shown as a shot, which brings the weapon's icon. A skill action without a kill keeps
  // its type and shows badges but no icon.
  if (damage.is_kill) entry.msgTypeID = SHOT;
  return entry;
}

void ViewerOlderFeedSample::Add(FeedEntryFields entry) {
  // Counted before the new row is added, so the first, third and fifth rows get the background.
  entry.isBackground = rows->ChildCount() % 2 == 0;
  rowTemplate->Instantiate<FeedEntryHandler>(rows)->Init({entry});
  const auto post = std::make_shared<FeedPostHandler>();
  // The row above took a copy, so the entry can be moved from only now. The list keeps the shared
  // record.
  static_cast<FeedEntryFields&>(*post) = std::move(entry);
  feedController->SetData(post);
}

}  // namespace vexa
