// Every reply behind the records of squad, economy, skins, game room, youth and talents: none of its keys is left
// unread by mistake, and no damage to it gets past its reader unnamed.

#include <cmath>

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "game/economy/Reward.h"
#include "game/economy/RewardModalData.h"
#include "game/economy/ShopProduct.h"
#include "game/economy/trade/TradeOffersPageData.h"
#include "game/gameroom/GameRoomDAO.h"
#include "game/gameroom/TeamTrainingDAO.h"
#include "game/home/missions/MissionDAO.h"
#include "game/identity/LogoDataObject.h"
#include "game/skins/SkinCollectionsData.h"
#include "game/talents/LevelProgress.h"
#include "game/talents/TalentTree.h"
#include "game/youth/YouthData.h"
#include "game/youth/YouthPageV2Data.h"
#include "tests/game/support/ReplyDamage.h"
#include "tests/game/support/ReplyTest.h"

namespace vexa {

namespace {

// Each `Use` asks for the values that are worked out, not merely passed on.

void Use(const Skin& skin) {
  // The results are dropped on purpose. Working them out is the check, as it must not fail on
  // values from a damaged reply.
  skin.wearAndTear();
  skin.categoryName();
  skin.textureNameDiffuse();
  SkinUtility::GetWearQualityNameAsString(skin.wearQualityInt());
}

void Use(const TacticCard& card) { card.map(); }

void Use(const RewardDAO& reward) {
  reward.rarity();
  reward.tokenType();
  if (reward.skin) Use(*reward.skin);
}

// The expectations in here hold for damaged replies too, because the damage test runs the same
// readers. A damaged player has to be refused before it gets this far, or still give a finite sum
// and an appearance that carries the player's own id.
void Use(const Player& player) {
  EXPECT_TRUE(std::isfinite(player.GetSkinValueSum()));
  EXPECT_EQ(player.appearance->playerID, player.playerID());
  player.GetRoleSkillSum();
  player.lastTrainedSkillUps.enthusiasm();
  for (const Skin& skin : player.playerEquipment.skins) Use(skin);
  // A player may come without a team, and then there is no logo to parse.
  if (player.team) LogoDataObject::Parse(player.team->logo());
}

void Use(const Team& team) {
  LadderRating::GetTierName(team.ladderRating.nextTier());
  LogoDataObject::Parse(team.logo());
}

// Makes a reader for a reply that holds a list of records under the given key. The record type is
// taken from what GetDataTransferObject of the access class returns; the call sits inside decltype
// and never runs. The access class also picks the overload of Use, so a new class here needs a Use
// of its own.
template <class Access>
ReplyReader ListOf(std::string key) {
  using Record = std::remove_reference_t<decltype(Access().GetDataTransferObject())>;
  // The key is captured by copy, because the reader goes into the table of endpoints and outlives
  // this call.
  return [key](const Json& data) {
    for (const Access& entry : WrapAll<Access>(Read<Records<Record>>(data, key))) Use(entry);
  };
}

void ReadPlayer(const Json& data) { Use(Player(Read<PlayerDTO>(data, "player"))); }

void ReadOverview(const Json& data) {
  ListOf<Player>("players")(data);
  ListOf<Skin>("skins")(data);
}

void ReadCollections(const Json& data) { SkinCollectionsData::SkinCollectionsDataFromToken(data); }

// Serves both the given chest and the crate bought with keys. The rewards of the group are parsed
// in two ways, as a whole by RewardModalSubData and one by one by Reward.
void ReadChest(const Json& data) {
  WithMember(data, "reward", [](const Json& group) {
    for (const RewardDAO& reward : RewardModalSubData::RewardModalSubDataFromToken(group).rewards) Use(reward);
    WithElements(group, "rewards", [](const Json& reward) { Reward::RewardFromToken(reward); });
  });
}

/// The shop drops a product that it can't read; here that counts as a refusal.
void ReadShop(const Json& data) {
  WithElements(data, "sections", [](const Json& section) {
    ShopSection::GetShopSectionType(Read<std::string>(section, "section"), ShopSection::SectionType::NONE);
    WithElements(section, "products", [](const Json& json) {
      const std::optional<ShopProduct> product = ShopProduct::ProductFromJToken(json);
      // A dropped product comes back as an empty optional and not as an exception. Throwing here
      // lets the damage test count it among the refusals.
      if (!product) throw JsonError("", "dropped");
      product->getName();
    });
  });
}

// The room has its own forms of team and player. They are converted to the common Team and Player
// so that the same Use functions can check them.
void ReadGameRoom(const Json& data) {
  const GameRoomDAO room(Read<GameRoomDTO>(data));
  Use(room.team.GetAsTeam());
  room.GetAcademyTeamAppearanceSettings();
  for (const GameRoomPlayerDAO& player : room.GetMainTeam()) Use(player.GetAsPlayer());
}

void ReadTraining(const Json& data) {
  const TeamTrainingDAO training(Read<TeamTrainingDTO>(data));
  const StaffLevelDAO& level = training.staffLevel;
  const float fill = LevelProgress(level.currentXP(), level.levelXP(), level.nextLevelXP()).Fill();
  // The three XP values come from the reply, so the bar has to stay between 0 and 1 whatever
  // numbers the damage leaves in them.
  EXPECT_TRUE(fill >= 0 && fill <= 1);
  for (const TrainingAndStreamingData& result : training.mainTeamResults()) {
    // The index is the reply's own, so this lookup is also tried with damaged indices.
    result.playerData.skills.GetSkillFromIndex(result.skillUp1Index());
    for (const RewardDAO& reward : result.rewards) Use(reward);
  }
}

void ReadYouth(const Json& data) {
  // The page is declared inside the if, so it lives on while Use works with the youth that it
  // holds. Without a youth there is nothing to use.
  if (const auto page = YouthPageV2Data::YouthPageDataFromToken(data); page.youth) Use(*page.youth);
  WithMember(data, "player", [](const Json& player) { YouthData::YouthFromToken(player); });
}

void ReadStaff(const Json& data) {
  LevelProgress(Read<int>(data, "xp"), Read<int>(data, "level_xp"), Read<int>(data, "next_level_xp")).Fill();
  WithMember(data, "staff", [](const Json& members) {
    // The staff come as an object with one member per number, not as a list, hence Members in
    // place of WithElements.
    for (const auto& [number, member] : Members(members))
      for (const auto& talent : TalentTree::Staff::TalentTreeStaffFromToken(member).talents) talent.sortOrder();
  });
}

// The spin's reply updates a page that exists already, so the reader starts from an empty one.
void ReadSpin(const Json& data) {
  YouthPageV2Data page;
  YouthPageV2Data::UpdateYouthPageDataFromToken(data, page);
}

void ReadTalent(const Json& data) {
  WithMember(data, "talent", [](const Json& talent) { TalentTree::Talent::TalentFromToken(talent, 1).sortOrder(); });
}

void ReadCard(const Json& data) { Use(TacticCard(Read<TacticCardDTO>(data, "card"))); }

void ReadSkin(const Json& data) { Use(Skin(Read<WeaponSkinDTO>(data, "skin"))); }

// The reply carries the skin and two players, the new wearer and the one before. Reply() sees to
// it that there is a previous wearer.
void ReadEquipped(const Json& data) {
  ReadSkin(data);
  for (const char* key : {"player", "prev_player"}) Use(Player(Read<PlayerDTO>(data, key)));
}

void ReadMissions(const Json& data) { WrapAll<MissionDAO>(Read<Records<MissionDTO>>(data, "missions")); }

void ReadTradeOffers(const Json& data) { TradeOffersPageData::TradeOffersPageDataFromToken(data); }

void ReadSkinsAndWearers(const Json& data) {
  ListOf<Skin>("skins")(data);
  ListOf<Player>("players")(data);
}

struct Endpoint {
  // Also gives the test its name, so no path may appear twice in the table.
  std::string path;
  ReplyReader read;
  /// Keys that belong to no record, but to the page that asks.
  std::set<std::string> keysOfThePage;
};

void PrintTo(const Endpoint& endpoint, std::ostream* stream) { *stream << endpoint.path; }

// An endpoint without a third entry has an empty set there, which means that its reader must touch
// each key of the reply, apart from those that TakesAnything excuses.
const Endpoint kEndpoints[] = {{"player/get-players", ListOf<Player>("players")},
                               {"player/get-player", ReadPlayer},
                               {"player/get-player-overview", ReadOverview},
                               {"transfer/get-daily-free-agents", ListOf<Player>("players")},
                               {"team/search", ListOf<Team>("teams")},
                               {"test/get-teams", ListOf<Team>("teams")},
                               {"team/get-skins", ReadSkinsAndWearers},
                               {"skin/get-store", ListOf<Skin>("skins")},
                               {"skin/get-skins-collected", ReadCollections},
                               {"tactics/get-cards", ListOf<TacticCard>("cards")},
                               {"test/give-chest", ReadChest},
                               {"shop/get-shop", ReadShop, {"tabs"}},
                               {"team/get-game-room", ReadGameRoom},
                               {"training/run-team-training", ReadTraining},
                               {"youth/get", ReadYouth},
                               {"staff/get", ReadStaff, {"level"}},
                               {"staff/add-talent", ReadTalent, {"success", "points_available"}},
                               {"tutorial/spin-youth", ReadSpin, {"spinner_columns"}},
                               {"tutorial/get-tutorial-daily-free-agents", ListOf<Player>("players")},
                               {"tutorial/get-star-players", ListOf<Player>("players"), {"success"}},
                               {"tactics/upgrade-card", ReadCard},
                               {"skin/upgrade-wear", ReadSkin},
                               {"player/set-skin", ReadEquipped},
                               {"team/claim-key-crate", ReadChest},
                               {"mission/get-missions", ReadMissions},
                               {"team/get-trade-offers", ReadTradeOffers}};

/// These take any JSON, so nothing that is put there is refused.
bool TakesAnything(const std::string& key) {
  // Compared with the end of the key, so "players[].skills" fits the skills of a player in a list
  // at any depth, but not a key below the skills.
  for (const char* ending :
       {"players[].skills", "player.skills", ".training.skill_up", ".textures", ".[amount]", ".[rarity]"})
    if (key.ends_with(ending)) return true;
  return false;
}

class Endpoints : public ReplyTest, public testing::WithParamInterface<Endpoint> {
 protected:
  Endpoints() { Log::SetPrinted(false); }
  ~Endpoints() override { Log::SetPrinted(true); }

  Json Reply() {
    // Puts the home team into a state in which the endpoints that spend or change something have
    // what they need. It must run before the fetch below.
    server.Change([](server::World& world) {
      server::Team& team = world.teams[0];
      team.academy.spin.assign(3, {});
      // Exactly the keys that one crate costs, for team/claim-key-crate.
      team.keys = server::Team::kKeysPerCrate;
      // As many copies as the next level takes, for tactics/upgrade-card.
      team.cards[0].amount = team.cards[0].NextLevelCopies();
      team.staff.talents = {};
      // Three skins of one design and wear, with the fixed ids that the parameters "ids" and
      // "skin_id" name below.
      for (const server::Id id : {1, 2, 3}) team.skins.push_back({id, &server::SkinTypes()[0], 50});
      // Skin 3 is worn by the last player, while the request gives skin 3 to the first one. That
      // is what gives player/set-skin a previous wearer to report.
      team.skins.back().playerId = team.players.back().id;
    });
    const std::string playerID = std::to_string(HomeTeam().players[0].id);
    // One set of parameters goes to all the endpoints, whichever of them an endpoint uses.
    return Fetch(GetParam().path, {{"team_id", std::to_string(homeTeamID)},
                                   {"player_id", playerID},
                                   {"q", "e"},
                                   {"rarity", "5"},
                                   {"staff", "1"},
                                   {"talent", "1"},
                                   {"card_id", "1"},
                                   {"skin_id", "3"},
                                   {"ids", "1,2,3"}});
  }

  // The shop logs an error for a product that it drops; elsewhere an error in the log is a
  // failure.
  void ExpectOnlyDroppedProductsLogged() {
    const std::vector<std::string> errors = TakeErrors();
    EXPECT_TRUE(errors.empty() || GetParam().path == "shop/get-shop");
  }
};

TEST_P(Endpoints, LeaveNoKeyUnread) {
  std::set<std::string> unread = UnreadKeys(Shortened(Reply(), 5), GetParam().read);
  std::erase_if(unread, TakesAnything);
  // Equal, not merely contained: a key listed for the page fails the test once the reader does
  // read it, or once the reply no longer has it.
  EXPECT_EQ(unread, GetParam().keysOfThePage);
  ExpectOnlyDroppedProductsLogged();
}

TEST_P(Endpoints, DamagedAreReadOrRefusedByName) {
  // Shares about 10,000 damaged replies among the endpoints: with 26 of them, 10,000 / 26 + 1 =
  // 385 each. More than 38 of these must be read and more than 96 refused.
  constexpr int kDamagedReplies = 10'000 / std::size(kEndpoints) + 1;
  const DamageCount count = ExpectDamageSurvived(Shortened(Reply(), 2), GetParam().read, kDamagedReplies);
  EXPECT_GT(count.read, kDamagedReplies / 10);
  EXPECT_GT(count.refused, kDamagedReplies / 4);
  ExpectOnlyDroppedProductsLogged();
}

// A test's name may hold only letters, digits and underscores, so "player/get-players" becomes
// "player_get_players".
INSTANTIATE_TEST_SUITE_P(Records, Endpoints, testing::ValuesIn(kEndpoints),
                         [](const auto& test) { return ReplaceAll(ReplaceAll(test.param.path, "/", "_"), "-", "_"); });

}  // namespace

}  // namespace vexa
