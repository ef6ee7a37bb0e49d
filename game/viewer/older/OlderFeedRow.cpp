/*
 * Holds what both older rows do alike: plain messages, skill badges, tactics and the reset. A row
 * is as high as its line until a tactic gives it another height, and ResetFeed brings the line's
 * height back.
 */
#include "game/viewer/older/OlderFeedRow.h"

#include "engine/core/Log.h"
namespace vexa {

DESCRIBE_COMPONENT(OlderFeedRow, ListRow, look, line, TacticObj)

void OlderFeedRow::ShowPlainMessage(const FeedEntryFields& entry) {
  using enum MatchTypes::Type;
  switch (entry.msgTypeID) {
    case CASH:
      // Of the cash messages only the one at the round's end goes on to show its middle text.
      if (entry.msgCashTypeID != MatchTypes::Cash_Type::ROUND_END) return;
      [[fallthrough]];
    case ROUND_START:
    case MAP_CTRL:
    case EXECUTE_PLAY:
      if (!entry.middle.empty()) line->ShowMiddle(entry.middle);
      return;
    case CARD_PICK:
      if (entry.tactic) SetTacticEvent(*entry.tactic);
      return;
    case BOMB_PLANT:
    case BOMB_DEFUSE:
      if (entry.pName1.empty()) return;
      line->ShowLeftName(entry.pName1);
      return line->ShowBombIcon(entry.msgTypeID == BOMB_PLANT);
    case PICKUP: line->ShowLeftName(entry.pName1); return line->ShowIcon(entry.weaponID);
    case NOTHING: return Log::Info("Please Define a message Type ");
    default: return;
  }
}

void OlderFeedRow::SetSkill(const FeedEntryFields& entry, bool first, bool withBracket) {
  // Skill, name and outcome must all come from the same half of the entry as the badge.
  FeedSkillBadge& badge = first ? *line->skill1 : *line->skill2;
  badge.Show(first ? entry.pSkill1 : entry.pSkill2, first ? entry.pName1 : entry.pName2, withBracket);
  badge.ShowOutcome(first ? entry.skill1Type : entry.skill2Type);
}

void OlderFeedRow::SetTacticEvent(const TacticEntryData& tactic) {
  TacticObj->SetTacticEvent(tactic);
  // The block is filled first, since its height is taken over here.
  GetObject().SetHeight(TacticObj->GetObject().Height());
}

void OlderFeedRow::ResetFeed() {
  line->Reset();
  TacticObj->Reset();
  GetObject().SetHeight(line->GetObject().Height());
}

}  // namespace vexa
