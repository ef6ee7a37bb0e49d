#include "game/economy/Reward.h"

#include "engine/core/Text.h"
#include "game/economy/CrateName.h"
#include "game/economy/Loot.h"
#include "game/economy/RewardModalData.h"
#include "game/economy/TokenStatsDAO.h"
#include "tests/game/support/RecordTable.h"
#include "tests/game/support/ReplyTest.h"

namespace vexa {

namespace {

using testing::FieldsAre;
using Type = RewardUtility::RewardType;
using TokenType = TokenUtility::TokenType;

RewardDAO RewardOf(std::string_view text) { return RewardDAO(FromJsonText<RewardDTO>(text)); }
Reward OlderRewardOf(std::string_view text) { return Reward::RewardFromToken(*ParseJson(text)); }

TEST(RewardRecord, IsSound) {
  ExpectSoundRecord<RewardDTO>([](auto record) { RewardDAO(record).rarity(); });
  ExpectSoundRecord<RewardCapsuleDTO>();
}

TEST(RewardRecord, BothReadersKnowTheirOwnWords) {
  using Older = Reward::RewardType;
  const std::tuple<const char*, Type, Older> cases[] = {
      {R"({"type": "general", "is_crate": true})", Type::Chest, Older::Chest},
      {R"({"type": "skin", "is_crate": true})", Type::Chest, Older::Chest},
      {R"({"type": "general"})", Type::Crate, Older::Credits},
      {R"({"type": "cash", "is_crate": false})", Type::Cash, Older::Cash},
      {R"({"type": "credits"})", Type::Credits, Older::Credits},
      {R"({"type": "key"})", Type::Key, Older::Key},
      {R"({"type": "token"})", Type::Token, Older::Token},
      {R"({"type": "skin"})", Type::Skin, Older::Skin},
      {R"({"type": "tacticscard"})", Type::TacticCard, Older::TacticCard},
      {R"({"type": "tacticcard"})", Type::TacticCard, Older::Credits},
      {R"({"type": "Cash"})", Type::Token, Older::Credits},
      {"{}", Type::Token, Older::Credits}};
  for (const auto& [text, type, older] : cases) {
    EXPECT_EQ(RewardOf(text).type(), type) << text;
    EXPECT_EQ(OlderRewardOf(text).rewardType, older) << text;
  }
  EXPECT_EQ(RewardOf(R"({"type": "general", "is_crate": true})").chestType(), RewardUtility::ChestType::General);
  EXPECT_EQ(RewardOf(R"({"type": "general"})").chestType(), RewardUtility::ChestType::None);
  EXPECT_EQ(RewardOf(R"({"token": "credit"})").tokenType(), TokenType::Credit);
}

TEST(RewardRecord, RarityFallsBackToWhatIsGranted) {
  const std::pair<const char*, int> cases[] = {
      {R"({"type": "tacticscard", "rarity": 0, "card": {"rarity": 4}})", 0},
      {R"({"type": "tacticscard", "card": {"rarity": 4}})", 4},
      {R"({"type": "tacticscard", "card": {"rarity": 0}})", 1},
      {R"({"type": "skin", "skins": [{"rarity": 3}, {"rarity": 5}]})", 3},
      {R"({"type": "skin", "skins": []})", 1},
      {R"({"type": "cash", "card": {"rarity": 4}, "skins": [{"rarity": 3}]})", 1}};
  for (const auto& [text, rarity] : cases) EXPECT_EQ(RewardOf(text).rarity(), rarity) << text;
}

TEST(RewardRecord, WhatIsSetReadsBack) {
  RewardDAO reward;
  for (const Type type : MembersOf<Type>()) {
    reward.SetType(type);
    EXPECT_EQ(reward.typeString(), ToLower(NameOf(type)));
    EXPECT_EQ(reward.type(), type);
  }
  for (const TokenType type : MembersOf<TokenType>()) {
    const RewardDAO token = RewardUtility::GetTokenReward(type, 3, 2);
    EXPECT_THAT(std::tuple(token.type(), token.tokenType(), token.rarity(), token.amount()),
                FieldsAre(Type::Token, type, 3, 2));
  }
  const Skin skin(WeaponSkinDTO{.rarity = 5});
  EXPECT_EQ(RewardUtility::GetSkinReward(skin).rarity(), 5);
  EXPECT_EQ(Loot(skin).lootRarity, Loot::LootRarity::Legendary);
  EXPECT_EQ(Loot(TokenType::Credit, 2, 3).tokenTypeString(), "credits");
}

TEST(RewardRecord, TheOlderReaderTakesOnlyWhatBelongsToTheType) {
  const auto values = [](std::string_view text) {
    const Reward reward = OlderRewardOf(text);
    return std::tuple(reward.amount, reward.rarity, reward.type);
  };
  EXPECT_THAT(values(R"({"type": "cash", "value": 500, "rarity": 2})"), FieldsAre(500, 0, ""));
  EXPECT_THAT(values(R"({"type": "cash", "value": 500, "amount": 20})"), FieldsAre(20, 0, ""));
  EXPECT_THAT(values(R"({"type": "token", "amount": 3, "rarity": 2})"), FieldsAre(3, 2, ""));
  EXPECT_THAT(values(R"({"type": "ladder", "is_crate": true, "amount": 3, "rarity": 2})"), FieldsAre(0, 2, "ladder"));
  EXPECT_EQ(OlderRewardOf(R"({"type": "token", "token": "tacticcard"})").tokenType, Reward::TokenType::TacticCard);
  EXPECT_EQ(OlderRewardOf(R"({"type": "skin", "skins": [{"id": 4}, {"id": 5}]})").skinData->id(), 4);
  EXPECT_EQ(OlderRewardOf(R"({"type": "tacticscard", "card": {"id": 6}})").tacticData->id(), 6);
}

TEST(RewardGroups, CratesAreNamedByTypeAndRarity) {
  const std::tuple<const char*, int, const char*> cases[] = {{"general", 1, "crate_standard_common"},
                                                             {"skin", 4, "crate_skin_exceptional"},
                                                             {"tactics", 5, "crate_tactics_legendary"},
                                                             {"ladder", 3, "crate_ladder_rare"},
                                                             {"ladder", 4, "unknown"},
                                                             {"general", 0, "unknown"},
                                                             {"general", 6, "unknown"},
                                                             {"skin_false_flag", 9, "crate_collection_false_flag"},
                                                             {"trade_offer", 5, "crate_trade_offer"},
                                                             {"fake", 3, "crate_standard_common"},
                                                             {"mystery", 1, "unknown"}};
  for (const auto& [type, rarity, name] : cases) {
    EXPECT_EQ(CrateName::GetCrateName(true, rarity, type), name) << type;
    EXPECT_EQ(CrateName::GetCrateName(false, rarity, type), "NA");
  }
}

TEST(RewardGroups, ShowMoneyFirstAndTheRarestLast) {
  const auto group = RewardModalSubData::RewardModalSubDataFromToken(*ParseJson(R"({"is_crate": true, "type": "skin",
      "rarity": 2, "rewards": [{"amount": 7, "type": "skin", "skins": [{"rarity": 2}]}, {"amount": 2, "type": "cash"},
      {"amount": 4, "type": "token", "rarity": 3}, {"amount": 8, "type": "tacticscard", "rarity": 2},
      {"amount": 6, "type": "tacticscard"}, {"amount": 5, "type": "key"}, {"amount": 1, "type": "credits"},
      {"amount": 3, "type": "token"}]})"));
  std::vector<int> order;
  for (const RewardDAO& reward : group.rewards) order.push_back(reward.amount());
  EXPECT_THAT(order, testing::ElementsAre(1, 2, 3, 4, 5, 6, 7, 8));

  RewardModalSubData copy;
  RewardModalSubData::CopyCrateParameters(group, copy);
  EXPECT_THAT(copy, FieldsAre(testing::IsEmpty(), true, "skin", 2, "crate_skin_uncommon"));
}

TEST(TokenStatsRecord, TellsWhatIsAvailable) {
  ExpectSoundRecord<TokenStatsDTO>();
  const auto available = [](std::string_view text) {
    const TokenStatsDAO stats(FromJsonText<TokenStatsDTO>(text));
    return std::tuple(stats.isTokensAvailable(), stats.isNextTokenAvailable(), stats.nextRollAvailable());
  };
  EXPECT_THAT(available(R"({"tokens": 0, "next_token_in": 3600})"), FieldsAre(false, false, false));
  EXPECT_THAT(available(R"({"tokens": 3, "next_roll_in": 0})"), FieldsAre(true, true, false));
  EXPECT_THAT(available(R"({"next_roll_in": 1})"), FieldsAre(false, true, true));
}

using RewardReplies = ReplyTest;

TEST_F(RewardReplies, AChestShowsWhatTheServerBooked) {
  const auto holdings = [&] {
    const server::Team team = HomeTeam();
    std::map<Type, std::int64_t> held = {
        {Type::Cash, team.cash}, {Type::Credits, team.credits}, {Type::Skin, std::ssize(team.skins)}};
    for (const server::Card& card : team.cards) held[Type::TacticCard] += card.amount;
    return held;
  };
  for (int rarity = 1; rarity <= 5; ++rarity) {
    auto expected = holdings();
    const Json data = Fetch("test/give-chest", {{"rarity", std::to_string(rarity)}});
    const auto group = RewardModalSubData::RewardModalSubDataFromToken(data.at("reward"));
    EXPECT_EQ(group.crateName, CrateName::GetCrateName(true, rarity, "general"));
    for (const RewardDAO& reward : group.rewards) {
      if (expected.contains(reward.type())) expected[reward.type()] += reward.amount();
      EXPECT_EQ(reward.skin.has_value(), reward.type() == Type::Skin);
      EXPECT_EQ(reward.tacticCard.has_value(), reward.type() == Type::TacticCard);
    }
    EXPECT_EQ(holdings(), expected);
  }
}

}  // namespace

}  // namespace vexa
