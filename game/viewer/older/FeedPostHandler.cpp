/*
 * Shows an entry in a list cell and writes the height it needs back into the entry, where the
 * list's source reads it.
 */
#include "game/viewer/older/FeedPostHandler.h"

namespace vexa {

DESCRIBE_COMPONENT(FeedPostHandler, OlderFeedRow, parentOffset)

void FeedPostHandler::Init(FeedPostHandler& feedEntry) {
  // The list hands out used cells, so the last entry's content and height must go first.
  ResetFeed();
  look->Appear(feedEntry.isBackground, Ease::OutCubic);
  ShowMessage(feedEntry);
  // Measured last, because a tactic changes the row's height.
  feedEntry.cellSize = GetObject().Height() + parentOffset.top + parentOffset.bottom;
}

void FeedPostHandler::ShowMessage(const FeedEntryFields& entry) {
  using enum MatchTypes::Type;
  const MatchTypes::Type type = entry.msgTypeID;
  const bool isKill = type == SHOT || type == GRENADE;
  if (!isKill && !MatchTypes::IsSkillAction(type)) return ShowPlainMessage(entry);
  // Of the skill actions only CONTROL needs both names.
  if ((isKill || type == CONTROL) && (entry.pName1.empty() || entry.pName2.empty())) return;

  const bool isAssisted = type == SHOT && !entry.pAssist.empty();
  line->ShowLeftName(isAssisted ? entry.pName1 + "+" + entry.pAssist : entry.pName1);
  line->ShowRightName(entry.pName2);
  ShowBadge(entry, true);
  if (!isKill) return;
  line->ShowKillIcon(entry.weaponID);
  ShowBadge(entry, false);
}

void FeedPostHandler::ShowBadge(const FeedEntryFields& entry, bool first) {
  if ((first ? entry.skill1Type : entry.skill2Type) != MatchTypes::Action_Outcome::NOTHING) SetSkill(entry, first);
}

}  // namespace vexa
