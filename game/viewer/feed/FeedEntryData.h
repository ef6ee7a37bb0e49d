#pragma once

#include "engine/draw/Sprite.h"
#include "game/viewer/MatchTypes.h"

namespace vexa {

/// What came of a card pick. Names are coloured by side, and lists go together by position.
struct TacticEntryData {
  std::vector<std::string> PlayerNames;
  std::vector<Ref<Sprite>> PlayerSkillImgs;
  std::vector<std::string> PlayerSkillBrackets;  ///< no row shows them
  std::vector<MatchTypes::Action_Outcome> PlayerSkillTypes;
  // Who killed whom on the way, and with what.
  std::vector<std::string> TacticOutcomePlayerNames;
  std::vector<Ref<Sprite>> TacticOutcomePlayerWeaponID;
  std::vector<std::string> TacticOutcomeOtherPlayerNames;
  std::string TacticObjectiveOutcomeText;
};

/// What every generation of feed rows is told. Texts have tags, and an empty one isn't set.
struct FeedEntryFields {
  std::string pName1;
  std::string pName2;  ///< of a round's result, the score
  std::string pAssist;
  Ref<Sprite> weaponID;
  MatchTypes::Type msgTypeID = MatchTypes::Type::NOTHING;
  MatchTypes::Cash_Type msgCashTypeID = MatchTypes::Cash_Type::NOTHING;
  std::string middle;
  /// The badges beside the names; of a round's result, the first tells how it was won.
  Ref<Sprite> pSkill1, pSkill2;
  MatchTypes::Action_Outcome skill1Type = MatchTypes::Action_Outcome::NOTHING;
  MatchTypes::Action_Outcome skill2Type = MatchTypes::Action_Outcome::NOTHING;
  bool isBackground = false;
  bool isHeadshot = false;
  std::optional<TacticEntryData> tactic;
};

/// One row of the feed.
struct FeedEntryData : FeedEntryFields {
  /// `TripleLine` has no layout, and stays empty.
  MEMBER_ENUM(FeedEntryType, SingleLine, DoubleLine, KillAndMapControl, TripleLine, TacticCard);

  FeedEntryType feedEntryType = FeedEntryType::SingleLine;
  std::string controlMessage;

  // The second kill of a double line.
  std::string pName3;
  Ref<Sprite> weaponID2, pSkill3;
  bool isHeadshot2 = false;
  MatchTypes::Action_Outcome skill3Type = MatchTypes::Action_Outcome::NOTHING;
};

}  // namespace vexa
