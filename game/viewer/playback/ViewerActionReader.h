#pragma once

#include "engine/core/Component.h"
#include "game/viewer/RoundActions.h"
#include "game/viewer/feed/FeedEntryData.h"

namespace vexa {

class IntermissionTransition;
class MatchUtil;
class ViewerFeed;
class ViewerHighlights;
class ViewerMatch;
class ViewerRoster;
class ViewerScoreboard;

/// Shows the actions of a round's log: on the clock, in the players' rows, in the cash and in the feed. What an action
/// says of a player whom neither team has is left out.
class ViewerActionReader : public Component {
  COMPONENT(ViewerActionReader)

 public:
  /// Also reads those of its sub-actions that count.
  void ReadAction(const RoundActions& action);

  /// Stops the clock for the rest of the round.
  bool bombPlanted = false;

 private:
  void ReadSubActions(const RoundActions& action);
  void CashEvent(const RoundActions& cashEvent);
  void PickupEvent(const RoundActions& pickupEvent);
  void MapControlEvent(const RoundActions& mapCtrlEvent);
  void BombEvent(const RoundActions& bombEvent);
  void DefuseEvent(const RoundActions& defuseEvent);
  void AddBombEntry(const RoundActions& action);
  void DamageEvent(const RoundActions& damageEvent);
  void ShowBlast(const RoundActions& blast);
  void ShowShot(const RoundActions& shot);

  void SkillEvent(const RoundActions& skillEvent);
  void GrenadeEvent(const RoundActions& grenadeEvent);
  /// What skills and grenades share.
  void ShowDuel(const RoundActions& duel, const Ref<Sprite>& icon);
  /// Tells whether somebody died, and `entry` now says so.
  bool ReadDuelDamage(const RoundActions& duel, const RoundActions& damage, const Ref<Sprite>& icon,
                      FeedEntryData& entry);
  std::string ControlText(const RoundActions& duel, const RoundActions& control) const;

  void CardEvent(const RoundActions& cardEvent);
  void CardTacticSubAction(const RoundActions& action, TacticEntryData& tactic);

  void DealDamage(const RoundActions& damage);
  Ref<Sprite> WeaponIcon(int weaponId) const;

  Needed<ViewerMatch> match;
  Needed<MatchUtil> util;
  Needed<ViewerScoreboard> scoreboard;
  Needed<ViewerRoster> roster;
  Needed<ViewerFeed> feed;
  Needed<ViewerHighlights> highlights;
  Needed<IntermissionTransition> intermissionTransition;
};

}  // namespace vexa
