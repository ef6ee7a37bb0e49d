#include "game/economy/TacticCard.h"

#include "engine/core/Json.h"
#include "engine/core/Text.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"
#include "tests/game/support/RecordTable.h"
#include "tests/game/support/ReplyTest.h"

namespace vexa {

namespace {

using testing::FieldsAre;

TacticCard CardOf(std::string_view text) { return TacticCard(FromJsonText<TacticCardDTO>(text)); }

TEST(TacticCardRecord, IsSound) { ExpectSoundRecord<TacticCardDTO>(); }

TEST(TacticCardRecord, HasDefaultsAndComparesKeysExactly) {
  const TacticCard card = CardOf(R"({"map": "Dust2", "side": "ct", "level": null, "next_level_cost": 4})");
  EXPECT_THAT(std::tuple(card.rarity(), card.risk(), card.level(), card.amount(), card.active()),
              FieldsAre(1, 1, 1, 0, false));
  EXPECT_THAT(std::tuple(card.map(), card.side()), FieldsAre("", TacticCard::TacticSide::Terrorist));
  EXPECT_FALSE(card.CanBeUpgraded());
  EXPECT_TRUE(CardOf(R"({"next_level_cost": 0, "next_level_cost_cash": 0})").CanBeUpgraded());
}

using TacticCardReplies = ReplyTest;

TEST_F(TacticCardReplies, CardsAreAsTheServerKnowsThemAndHaveNames) {
  server.Change([](server::World& world) { world.teams[0].cards[0].level = server::Card::kTopLevel; });
  const auto cards = WrapAll<TacticCard>(Read<Records<TacticCardDTO>>(Fetch("tactics/get-cards"), "cards"));
  const server::Team team = HomeTeam();
  ASSERT_EQ(cards.size(), team.cards.size());
  for (size_t index = 0; index < cards.size(); ++index) {
    const TacticCard& card = cards[index];
    const server::Card& known = team.cards[index];
    EXPECT_THAT(
        std::tuple(card.id(), card.rarity(), card.risk(), card.level(), card.amount(), card.active()),
        FieldsAre(known.type->id, known.type->rarity, known.type->risk, known.level, known.amount, known.active));
    EXPECT_EQ(card.side() == TacticCard::TacticSide::CounterTerrorist, known.type->side == "CT");
    EXPECT_EQ(card.CanBeUpgraded(), known.level < server::Card::kTopLevel);
    if (!card.CanBeUpgraded()) continue;
    EXPECT_THAT(std::tuple(card.nextLevelCost(), card.nextLevelCostCash()),
                FieldsAre(known.NextLevelCopies(), known.NextLevelCash()));
  }
  for (const server::CardType& type : server::CardTypes()) {
    EXPECT_NE(LocalizeHelper::Get("Game/" + TacticCard::GetMapName(type.map), ""), "") << type.map;
    EXPECT_NE(LocalizeHelper::Get(Format("TacticCards/{0}", type.name), ""), "") << type.name;
  }
}

}  // namespace

}  // namespace vexa
