/*
 * Turns one feed entry into a visible row. Init stores the entry, lets the row appear and picks a
 * layout by feedEntryType; the layout sets the height and fills its lines from the stored entry.
 * ShowNames and SetSkill read that entry as well, so they work only once Init has stored it. An
 * entry that lacks the names or the type its layout needs leaves the row at its height with the
 * lines unfilled.
 */
#include "game/viewer/feed/FeedEntryHandlerV2.h"

#include "engine/core/Log.h"
#include "engine/ui/Label.h"

namespace vexa {

DESCRIBE_COMPONENT(FeedEntryHandlerV2, Component, look, singleLineParent, killAndControlParent, doubleLineParent,
                   killLine, firstLine, secondLine, controlMessageTxt, tacticParent)

namespace {

using Type = MatchTypes::Type;

constexpr float kLineHeight = 35, kTacticHeight = 90;

// The two-line layouts fill their lines for these types only.
bool IsDuel(Type type) { return MatchTypes::IsSkillAction(type) || type == Type::GRENADE; }

}  // namespace

void FeedEntryHandlerV2::Init(FeedEntryData entry) {
  feedEntry = std::move(entry);
  // Comes before the type is checked, so an entry of type NOTHING still fades in, though without a
  // layout or a height of its own.
  look->Appear(feedEntry.isBackground, Ease::InBack);
  if (feedEntry.msgTypeID == Type::NOTHING) return Log::Info("Please Define a message Type ");

  using enum FeedEntryData::FeedEntryType;
  switch (feedEntry.feedEntryType) {
    case SingleLine: return FillSingleLineEntry();
    case DoubleLine: return FillDoubleLineEntry();
    case KillAndMapControl: return FillKillAndMapControlEntry();
    case TacticCard: return FillTacticCardEntry();
    case TripleLine: return;
  }
}

void FeedEntryHandlerV2::FillSingleLineEntry() {
  GetObject().SetHeight(kLineHeight);
  FeedLine& line = *singleLineParent;
  line.SetActive(true);
  const bool hasBothNames = !feedEntry.pName1.empty() && !feedEntry.pName2.empty();

  // Tested ahead of the switch because it covers a group of types. ShowIcon takes a missing weapon
  // sprite in silence, where ShowKillIcon would log it.
  if (MatchTypes::IsSkillAction(feedEntry.msgTypeID)) {
    ShowNames(line);
    SetSkill(line);
    return line.ShowIcon(feedEntry.weaponID, feedEntry.isHeadshot);
  }
  switch (feedEntry.msgTypeID) {
    case Type::MAP_CTRL:
    case Type::EXECUTE_PLAY:
    case Type::ROUND_START:
      if (!feedEntry.middle.empty()) line.ShowMiddle(feedEntry.middle);
      return;
    case Type::SHOT:
      // A kill with one name missing would read wrongly, so the line stays blank instead.
      if (!hasBothNames) return;
      ShowNames(line);
      return line.ShowKillIcon(feedEntry.weaponID, feedEntry.isHeadshot);
    case Type::GRENADE:
      if (!hasBothNames) return;
      ShowNames(line);
      SetSkill(line);
      return line.ShowKillIcon(feedEntry.weaponID);
    case Type::BOMB_PLANT:
    case Type::BOMB_DEFUSE:
      if (feedEntry.pName1.empty()) return;
      line.ShowLeftName(feedEntry.pName1);
      return line.ShowBombIcon(feedEntry.msgTypeID == Type::BOMB_PLANT);
    case Type::BOMB: line.ShowLeftName(feedEntry.pName1); return line.ShowKillIcon(feedEntry.weaponID);
    // Here the second name is the score and the first badge is the icon of how the round was won.
    // It therefore goes in the middle, and SetSkill is not called.
    case Type::ROUND_WIN: ShowNames(line); return line.ShowIcon(feedEntry.pSkill1);
    default: return;
  }
}

void FeedEntryHandlerV2::FillKillAndMapControlEntry() {
  // Two lines of 35 make 70.
  GetObject().SetHeight(2 * kLineHeight);
  killAndControlParent->SetActive(true);
  if (!IsDuel(feedEntry.msgTypeID)) return;
  ShowNames(*killLine);
  controlMessageTxt->SetText(feedEntry.controlMessage);
  SetSkill(*killLine);
  killLine->ShowIcon(feedEntry.weaponID, feedEntry.isHeadshot);
}

void FeedEntryHandlerV2::FillDoubleLineEntry() {
  GetObject().SetHeight(2 * kLineHeight);
  doubleLineParent->SetActive(true);
  // All three names are needed; with one missing, neither kill is shown, rather than half of the
  // pair.
  if (!IsDuel(feedEntry.msgTypeID) || feedEntry.pName1.empty() || feedEntry.pName2.empty() || feedEntry.pName3.empty())
    return;

  // Stands in for SetSkill, which works on both badges of one line. Here the three badges are
  // spread over two lines, and no neutral colour is passed.
  const auto showBadge = [](FeedSkillBadge& badge, const Ref<Sprite>& icon, std::string_view name, auto outcome) {
    badge.Show(icon, name);
    badge.ShowOutcome(outcome);
  };
  ShowNames(*firstLine);
  // The second line gets only its victim, since the player on the left of the first line stands
  // for both kills.
  secondLine->ShowRightName(feedEntry.pName3);
  showBadge(*firstLine->skill1, feedEntry.pSkill1, feedEntry.pName1, feedEntry.skill1Type);
  showBadge(*firstLine->skill2, feedEntry.pSkill2, feedEntry.pName2, feedEntry.skill2Type);
  showBadge(*secondLine->skill2, feedEntry.pSkill3, feedEntry.pName3, feedEntry.skill3Type);
  firstLine->ShowKillIcon(feedEntry.weaponID);
  secondLine->ShowKillIcon(feedEntry.weaponID2);
}

void FeedEntryHandlerV2::FillTacticCardEntry() {
  GetObject().SetHeight(kTacticHeight);
  // The tactic is optional, so it is tested before it is dereferenced. Without one, or with
  // another type, the row keeps its height of 90 and the block is left alone.
  if (feedEntry.msgTypeID == Type::CARD_PICK && feedEntry.tactic)
    tacticParent->SetTacticEvent(*feedEntry.tactic, look->NeutralColor);
}

void FeedEntryHandlerV2::ShowNames(FeedLine& line) {
  line.ShowLeftName(feedEntry.pName1);
  line.ShowRightName(feedEntry.pName2);
}

// The left badge belongs to the first name and the right one to the second, so icon, name and
// outcome must be passed on with the same number.
void FeedEntryHandlerV2::SetSkill(FeedLine& line) {
  line.skill1->Show(feedEntry.pSkill1, feedEntry.pName1);
  line.skill1->ShowOutcome(feedEntry.skill1Type, look->NeutralColor);
  line.skill2->Show(feedEntry.pSkill2, feedEntry.pName2);
  line.skill2->ShowOutcome(feedEntry.skill2Type, look->NeutralColor);
}

void FeedEntryHandlerV2::ResetFeed() {
  singleLineParent->Reset();
  tacticParent->Reset();
}

}  // namespace vexa
