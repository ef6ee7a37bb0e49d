/*
 * Fills one feed row from an entry, choosing names, badges and icon by its message type, and
 * leaves the remaining types to the plain messages of the base class.
 */
#include "game/viewer/older/FeedEntryHandler.h"

namespace vexa {

DESCRIBE_COMPONENT(FeedEntryHandler, OlderFeedRow)

void FeedEntryHandler::Init(FeedEntryClass entry) {
  feedEntry = std::move(entry);
  look->Appear(feedEntry.isBackground, Ease::InBack);

  using enum MatchTypes::Type;
  const MatchTypes::Type type = feedEntry.msgTypeID;
  if (MatchTypes::IsSkillAction(type) || type == ROUND_WIN) {
    ShowNames();
    return ShowBadges(type != ROUND_WIN);
  }
  if (type == BOMB) {
    line->ShowLeftName(feedEntry.pName1);
    return line->ShowKillIcon(feedEntry.weaponID);
  }
  if (type != SHOT && type != GRENADE) return ShowPlainMessage(feedEntry);

  // Only shots and grenades get this far, and with either name missing their row stays without
  // content.
  if (feedEntry.pName1.empty() || feedEntry.pName2.empty()) return;
  ShowNames();
  if (type == GRENADE) ShowBadges();
  // A grenade passes false here even if its entry is marked as a headshot.
  line->ShowKillIcon(feedEntry.weaponID, type == SHOT && feedEntry.isHeadshot);
}

void FeedEntryHandler::ShowNames() {
  line->ShowLeftName(feedEntry.pName1);
  line->ShowRightName(feedEntry.pName2);
}

void FeedEntryHandler::ShowBadges(bool withFirstBracket) {
  SetSkill(feedEntry, true, withFirstBracket);
  SetSkill(feedEntry, false);
}

}  // namespace vexa
