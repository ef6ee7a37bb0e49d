/*
 * Turns the actions of a round's log into changes on the screen. ReadAction sets the zone and the
 * clock, then hands the action to one handler by its type. Most handlers pass the sub-actions back
 * to ReadAction, while duels and cards read their results themselves, because several results go
 * into a single feed entry. Hits go through DealDamage to the players' rows, and deaths through
 * the roster's CountKill. Since bombPlanted changes how later actions are read, actions have to
 * come in the order of the log.
 */
#include "game/viewer/playback/ViewerActionReader.h"

#include <algorithm>

#include "engine/draw/text/RichText.h"
#include "game/ui/toolkit/LogUtil.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"
#include "game/viewer/MatchUtil.h"
#include "game/viewer/ViewerMatch.h"
#include "game/viewer/feed/ViewerFeed.h"
#include "game/viewer/hud/IntermissionTransition.h"
#include "game/viewer/hud/PlayerStatusEntryHandler.h"
#include "game/viewer/hud/ViewerRoster.h"
#include "game/viewer/hud/ViewerScoreboard.h"
#include "game/viewer/playback/ViewerHighlights.h"

namespace vexa {

DESCRIBE_COMPONENT(ViewerActionReader, Component, match, util, scoreboard, roster, feed, highlights,
                   intermissionTransition)

namespace {

using Type = MatchTypes::Type;
using Outcome = MatchTypes::Action_Outcome;
using EntryForm = FeedEntryData::FeedEntryType;

/// The cards lie open for this long before the feed tells what came of them.
constexpr float kTacticDelay = 1.5f;

/// One of the two kills that an exchange of fire may hold.
struct Kill {
  // Player ids and a weapon id as the log gives them, where 0 stands for none.
  int killer, victim, weapon;
};

// In a plain kill the acting player is the killer. With playerID 4, playerID_Enemy 9 and is_kill
// set, 4 has killed 9 with weapon_id.
Kill KillOf(const RoundActions& damage) { return {damage.playerID, damage.playerID_Enemy, damage.weapon_id}; }

// The same exchange seen from the other side: with playerID 4 and playerID_Enemy 9, it is 9 who
// killed 4, with enemy_weapon_id.
Kill ReturnKillOf(const RoundActions& damage) {
  return {damage.playerID_Enemy, damage.playerID, damage.enemy_weapon_id};
}

// When both flags are set, the acting player's kill wins and the return kill is left out. Only
// ShowShot tells of both.
std::optional<Kill> FirstKillOf(const RoundActions& damage) {
  if (damage.is_kill) return KillOf(damage);
  if (damage.damage_is_return_kill) return ReturnKillOf(damage);
  return {};
}

// Damage that nobody died of, which makes no feed entry of its own.
bool IsPlainDamage(const RoundActions& action) {
  return action.action_type == Type::PLAYER_DAMAGE && !FirstKillOf(action);
}

// Actions that only hand something to a player. Inside a duel they are read for their effect on
// the cash or the rows.
bool IsGain(const RoundActions& action) {
  return action.action_type == Type::CASH || action.action_type == Type::PICKUP;
}

bool IsHeadshot(const RoundActions& damage) { return damage.hit == MatchTypes::Hit_Area::HEAD; }

// Every outcome but these two counts as success here, NOTHING included.
bool Failed(const RoundActions& action) {
  return action.action_outcome == Outcome::FAIL || action.action_outcome == Outcome::CRITICAL_FAIL;
}

// Grenades count as checks on a card, though ReadAction sends them to a handler of their own.
bool IsCheck(Type type) { return MatchTypes::IsSkillAction(type) || type == Type::GRENADE; }

// The list must not be empty, which ShowDuel sees to before it calls. With one result the second
// is never looked at. With two, a plain hit on either side leaves just one result to tell of, so a
// single line will do, while a kill together with map control needs the wider layout.
bool FitsOneLine(const std::vector<RoundActions>& results) {
  return results.size() == 1 || (results.size() == 2 && IsPlainDamage(results[0])) || IsPlainDamage(results[1]);
}

/// The last of the team's cards with the id at that place of the list, or null.
const TacticCard* CardOf(const Team& team, const std::vector<int>& ids, size_t place) {
  // A place past the end gives null, so a log with one id yields a card for team 1 only. The
  // search runs from the back: among cards with the ids 5, 8, 5, the id 5 finds the third. The
  // pointer leads into the team's own list and holds only as long as that list stays unchanged.
  if (place >= ids.size()) return nullptr;
  const auto last = std::ranges::find(team.cards.rbegin(), team.cards.rend(), ids[place], &TacticCard::id);
  return last == team.cards.rend() ? nullptr : &*last;
}

FeedEntryData EntryOf(Type type) {
  FeedEntryData entry;
  entry.msgTypeID = type;
  return entry;
}

}  // namespace

// Sub-actions that come back through here set the zone and the clock as well. The results that
// duels and cards take apart themselves skip this step, though what is nested in them may still
// pass through.
void ViewerActionReader::ReadAction(const RoundActions& action) {
  if (!action.area.empty()) intermissionTransition->SetZone(action.area);
  LogUtil::Log("Going Through An Action of type:", action.action_type);
  // A time of 0 leaves the clock as it is.
  if (action.time != 0 && !bombPlanted) scoreboard->ShowClock(action.time);

  // Skills are a whole group of types, so they are sorted out ahead of the switch.
  if (MatchTypes::IsSkillAction(action.action_type)) return SkillEvent(action);
  switch (action.action_type) {
    case Type::CASH: return CashEvent(action);
    case Type::MAP_CTRL: return MapControlEvent(action);
    case Type::CARD_PICK: return CardEvent(action);
    case Type::GRENADE: return GrenadeEvent(action);
    case Type::BOMB_PLANT: return BombEvent(action);
    case Type::PLAYER_DAMAGE: return DamageEvent(action);
    case Type::PICKUP: return PickupEvent(action);
    case Type::BOMB_DEFUSE: return DefuseEvent(action);
    case Type::HIGHLIGHT: return highlights->HighlightEvent(action, match->Map().mapType());
    case Type::TEAMBUY:
      for (const Equipment& bought : action.equipmentList) roster->UpdatePlayerEquipment(bought);
      return;
    default: return;
  }
}

void ViewerActionReader::ReadSubActions(const RoundActions& action) {
  for (const RoundActions& subAction : action.subActions) ReadAction(subAction);
}

// The cash is shown before the sub-actions are read, so a later amount nested in this one has the
// last word.
void ViewerActionReader::CashEvent(const RoundActions& cashEvent) {
  scoreboard->UpdateCash(cashEvent.cash, match->GetTCTFromPlayerID(cashEvent.playerID));
  ReadSubActions(cashEvent);
}

// Both the weapon and the player must be named for the row to change, but the sub-actions are read
// in any case.
void ViewerActionReader::PickupEvent(const RoundActions& pickupEvent) {
  if (pickupEvent.weapon_id != 0 && pickupEvent.playerID != 0)
    if (const auto row = roster->GetPlayerStatusEntryFromID(pickupEvent.playerID))
      row->PickUp(util->GetElementFromID(pickupEvent.weapon_id));
  ReadSubActions(pickupEvent);
}

// Without an area the entry still goes to the feed, only with no text in the middle.
void ViewerActionReader::MapControlEvent(const RoundActions& mapCtrlEvent) {
  FeedEntryData entry = EntryOf(Type::MAP_CTRL);
  if (!mapCtrlEvent.area.empty()) {
    // The log names a team by its number in the match, or by its id.
    const int named = mapCtrlEvent.team_id;
    // The number in the match goes before the id: 1 is team 1 and 2 is team 2, even if team 1's id
    // happened to be 2. Any other value is compared with team 1's id, and whatever doesn't match
    // falls to team 2.
    const bool isTeam1 = named == 1 || (named != 2 && named == match->team1Data.teamID());
    const Team& team = isTeam1 ? match->team1Data : match->team2Data;
    // The text is rich text, so a tag in a team's name or in an area would otherwise be read as
    // markup.
    const std::string text = EscapeTags(team.teamName()) + LocalizeHelper::Get("Matchviewer/takes control of") +
                             EscapeTags(mapCtrlEvent.area);
    entry.middle = match->TxtTCTColor(text, match->IsTerrorist(isTeam1 ? 1 : 2));
  }
  feed->AddMessage(entry);
}

// A failed plant adds no entry and leaves the clock running. After a successful one the flag is
// set before the sub-actions are read, so their times no longer reach the clock either.
void ViewerActionReader::BombEvent(const RoundActions& bombEvent) {
  if (!Failed(bombEvent)) {
    AddBombEntry(bombEvent);
    bombPlanted = true;
  }
  ReadSubActions(bombEvent);
}

void ViewerActionReader::DefuseEvent(const RoundActions& defuseEvent) {
  if (!Failed(defuseEvent)) AddBombEntry(defuseEvent);
  ReadSubActions(defuseEvent);
}

// With player id 0 the entry goes out without a name.
void ViewerActionReader::AddBombEntry(const RoundActions& action) {
  FeedEntryData entry = EntryOf(action.action_type);
  if (action.playerID != 0) entry.pName1 = match->ColoredName(action.playerID);
  feed->AddMessage(entry);
}

void ViewerActionReader::DamageEvent(const RoundActions& damageEvent) {
  damageEvent.damage_type == MatchTypes::Damage_Type::BOMB_EXPLOSION ? ShowBlast(damageEvent) : ShowShot(damageEvent);
  ReadSubActions(damageEvent);
}

// Here playerID is the victim and takes `damage` itself, unlike in a shot, where that value goes
// to the enemy. The blast has no killer, so the death is put on the row directly instead of
// through CountKill.
void ViewerActionReader::ShowBlast(const RoundActions& blast) {
  FeedEntryData entry = EntryOf(Type::BOMB);
  entry.weaponID = util->GetElementFromWeaponReference(MatchTypes::Weapon_Type::bomb).sprite;
  if (const auto row = roster->GetPlayerStatusEntryFromID(blast.playerID)) {
    row->AddDamage(blast.damage);
    row->AddDeath();
  }
  if (const Player* victim = match->GetPlayerFromID(blast.playerID))
    entry.pName1 = match->TxtTCTColor(EscapeTags(victim->nickname()) + LocalizeHelper::Get("Matchviewer/died to"),
                                      match->GetTCTFromPlayerID(blast.playerID));
  feed->EventDelayedMessage(entry);
}

void ViewerActionReader::ShowShot(const RoundActions& shot) {
  // Counts the kill in any case, but a kill without a weapon makes no entry. The member pointer
  // picks the side of the icon: pSkill1 for the acting player's kill, pSkill2 for the return kill.
  const auto show = [&](Kill kill, Ref<Sprite> FeedEntryFields::* skill) {
    roster->CountKill(kill.killer, kill.victim);
    if (kill.weapon == 0) return;
    FeedEntryData entry = EntryOf(Type::SHOT);
    entry.pName1 = match->ColoredName(kill.killer);
    entry.pName2 = match->ColoredName(kill.victim);
    entry.weaponID = entry.*skill = WeaponIcon(kill.weapon);
    entry.isHeadshot = IsHeadshot(shot);
    feed->EventDelayedMessage(entry);
  };
  // Damage is dealt once for the whole exchange, ahead of the kills. If players 4 and 9 kill each
  // other, two entries follow: 4 over 9, then 9 over 4.
  DealDamage(shot);
  if (shot.is_kill) show(KillOf(shot), &FeedEntryFields::pSkill1);
  if (shot.damage_is_return_kill) show(ReturnKillOf(shot), &FeedEntryFields::pSkill2);
}

// The history takes only skills that had both an outcome and a result. The duel gets the same
// icon, and decides for itself whether there is anything to show.
void ViewerActionReader::SkillEvent(const RoundActions& skillEvent) {
  FeedEntryData history = EntryOf(skillEvent.action_type);
  history.pSkill1 = util->GetSkillSpriteFromID(skillEvent.action_type);
  history.skill1Type = skillEvent.action_outcome;
  if (skillEvent.action_outcome != Outcome::NOTHING && !skillEvent.subActions.empty())
    roster->AddToSkillHistory(history, skillEvent.playerID);
  ShowDuel(skillEvent, history.pSkill1);
}

void ViewerActionReader::GrenadeEvent(const RoundActions& grenadeEvent) {
  // A grenade without a weapon id gets the general grenade icon, and nothing is taken from the
  // player's row.
  if (grenadeEvent.weapon_id == 0) return ShowDuel(grenadeEvent, util->GetSkillSpriteFromID(Type::GRENADE));
  if (const auto row = roster->GetPlayerStatusEntryFromID(grenadeEvent.playerID))
    row->RemoveGrenade(util->GetWeaponTypeFromID(grenadeEvent.weapon_id));
  ShowDuel(grenadeEvent, WeaponIcon(grenadeEvent.weapon_id));
}

void ViewerActionReader::ShowDuel(const RoundActions& duel, const Ref<Sprite>& icon) {
  // Someone who meets no opponent, or a duel without results, makes no entry. The check also keeps
  // FitsOneLine from getting an empty list.
  if (duel.playerID == duel.playerID_Enemy || duel.subActions.empty()) return;
  FeedEntryData entry = EntryOf(duel.action_type);

  // All results share one entry here. Plain damage is dealt but adds no line, because
  // ReadDuelDamage returns false for it. Of a plain hit followed by map control, only the control
  // is told.
  if (FitsOneLine(duel.subActions)) {
    for (const RoundActions& result : duel.subActions) {
      if (IsGain(result) && duel.action_type != Type::GRENADE) ReadAction(result);
      if (result.action_type == Type::PLAYER_DAMAGE && ReadDuelDamage(duel, result, icon, entry))
        feed->AddMessage(entry);
      // Kills and gains are done with by now, and the rest of the loop is for map control.
      if (result.action_type != Type::MAP_CTRL) continue;
      entry.pSkill1 = icon;
      entry.skill1Type = duel.action_outcome;
      entry.pName1 = match->ColoredName(duel.playerID);
      entry.pName2 = ControlText(duel, result);
      feed->AddMessage(entry);
    }
    return;
  }

  // No layout holds more than two results, and the rest of such a duel isn't read either.
  if (duel.subActions.size() > 2) return;
  // Two results that both have something to tell are gathered into one entry, which is added once
  // after the loop. Either may come first, as each fills its own fields.
  entry.feedEntryType = EntryForm::KillAndMapControl;
  for (const RoundActions& result : duel.subActions) {
    if (result.action_type == Type::MAP_CTRL) entry.controlMessage = ControlText(duel, result);
    if (result.action_type == Type::PLAYER_DAMAGE) ReadDuelDamage(duel, result, icon, entry);
  }
  feed->AddMessage(entry);
}

// Of the damage's own sub-actions only cash and pickups are read. Damage and the headshot mark are
// dealt with even when nobody died, while names, weapon and badge are filled in only for a kill.
bool ViewerActionReader::ReadDuelDamage(const RoundActions& duel, const RoundActions& damage, const Ref<Sprite>& icon,
                                        FeedEntryData& entry) {
  for (const RoundActions& gain : damage.subActions)
    if (IsGain(gain)) ReadAction(gain);
  DealDamage(damage);
  if (IsHeadshot(damage)) entry.isHeadshot = true;

  const std::optional<Kill> kill = FirstKillOf(damage);
  if (!kill) return false;
  entry.weaponID = WeaponIcon(kill->weapon);
  // The killer is always on the left, which may be either of the two in the duel. Say player 7
  // sought it, and the damage has playerID 3, playerID_Enemy 7 and a return kill: 7 stands on the
  // left. Then is_kill is false and 3 == 7 is false, the two agree, and the badge goes left,
  // beside 7.
  entry.pName1 = match->ColoredName(kill->killer);
  entry.pName2 = match->ColoredName(kill->victim);
  roster->CountKill(kill->killer, kill->victim);

  // The badge stands by the one who sought the duel. A grenade's outcome goes by who fired first instead.
  const bool iconIsLeft = damage.is_kill == (damage.playerID == duel.playerID);
  const bool outcomeIsLeft = duel.action_type == Type::GRENADE ? damage.is_kill : iconIsLeft;
  (iconIsLeft ? entry.pSkill1 : entry.pSkill2) = icon;
  (outcomeIsLeft ? entry.skill1Type : entry.skill2Type) = duel.action_outcome;
  return true;
}

std::string ViewerActionReader::ControlText(const RoundActions& duel, const RoundActions& control) const {
  // Both calls return references to the match's own teams, so equal addresses mean the same team.
  // The text then takes the colour of the side that holds the area: the duel player's, or else the
  // opponent's.
  const bool byOwnTeam = &match->GetTeamFromIndex(control.team_id) == &match->GetTeamFromPlayerID(duel.playerID);
  return match->TxtTCTColor(LocalizeHelper::Get("Matchviewer/Controls") + " " + EscapeTags(ToUpper(control.area)),
                            match->GetTCTFromPlayerID(byOwnTeam ? duel.playerID : duel.playerID_Enemy));
}

void ViewerActionReader::CardEvent(const RoundActions& cardEvent) {
  // The first id of the list belongs to team 1 and the second to team 2. A card that isn't found
  // is passed on as null.
  const TacticCard* team1Card = CardOf(match->team1Data, cardEvent.card_ids, 0);
  const TacticCard* team2Card = CardOf(match->team2Data, cardEvent.card_ids, 1);
  // The user's team goes first, whichever number it has in the match.
  match->userIsTeam2 ? feed->AddCards(team2Card, team1Card) : feed->AddCards(team1Card, team2Card);

  FeedEntryData entry = EntryOf(Type::CARD_PICK);
  entry.feedEntryType = EntryForm::TacticCard;
  // A reference into the entry, so whatever is added through it below is in place when the entry
  // goes to the feed.
  TacticEntryData& tactic = entry.tactic.emplace();
  for (const Players& player : cardEvent.players) {
    tactic.PlayerNames.push_back(match->ColoredName(player.player_id));
    tactic.PlayerSkillImgs.push_back(util->GetRoleSpriteFromID(NameOf(player.role)));
  }
  for (const RoundActions& result : cardEvent.subActions) {
    // Other kinds of sub-actions are passed over entirely, along with whatever is nested in them.
    const Type type = result.action_type;
    if (IsCheck(type) || type == Type::MAP_CTRL || type == Type::PLAYER_DAMAGE) CardTacticSubAction(result, tactic);
  }
  feed->EventDelayedMessage(entry, kTacticDelay);
}

void ViewerActionReader::CardTacticSubAction(const RoundActions& action, TacticEntryData& tactic) {
  // Nested actions are read in full first, so their effects come before this one's own.
  ReadSubActions(action);
  if (IsCheck(action.action_type)) return tactic.PlayerSkillTypes.push_back(action.action_outcome);

  if (action.action_type == Type::MAP_CTRL) {
    // Control without an area or a team leaves the objective's text as it was.
    if (action.area.empty() || action.team_id == 0) return;
    tactic.TacticObjectiveOutcomeText =
        match->TxtTCTColor(LocalizeHelper::Get("Matchviewer/Site Control") + " " + EscapeTags(action.area),
                           match->IsTerrorist(action.team_id));
    return;
  }

  // Damage counts even if nobody died. Only a kill adds to the outcome lists, and an id of 0 adds
  // nothing to the list it belongs to.
  DealDamage(action);
  const std::optional<Kill> kill = FirstKillOf(action);
  if (!kill) return;
  roster->CountKill(kill->killer, kill->victim);
  if (kill->killer != 0) tactic.TacticOutcomePlayerNames.push_back(match->ColoredName(kill->killer));
  if (kill->weapon != 0) tactic.TacticOutcomePlayerWeaponID.push_back(WeaponIcon(kill->weapon));
  if (kill->victim != 0) tactic.TacticOutcomeOtherPlayerNames.push_back(match->ColoredName(kill->victim));
}

// The values cross over: `damage` is what the acting player dealt, so it lands on the enemy, and
// `damage_return` comes back to the acting player. With 80 and 30, the enemy's row takes 80 and
// the player's own 30. A player without a row is skipped.
void ViewerActionReader::DealDamage(const RoundActions& damage) {
  if (const auto row = roster->GetPlayerStatusEntryFromID(damage.playerID)) row->AddDamage(damage.damage_return);
  if (const auto row = roster->GetPlayerStatusEntryFromID(damage.playerID_Enemy)) row->AddDamage(damage.damage);
}

Ref<Sprite> ViewerActionReader::WeaponIcon(int weaponId) const { return util->GetElementFromID(weaponId).sprite; }

}  // namespace vexa
