/*
 * Builds the table that tells the damaged-replies test how to make the game ask for a server path.
 * A row names the path and a screen, and may add a staged world, taps, device memory and a direct
 * call. The test changes the server's world first, then sets the device's memory, opens the
 * screen, works through the taps and makes the direct call last. The small functions before the
 * table supply those stages, taps and calls, and some of them return a lambda so that a row can
 * choose its own numbers.
 */
#include "tests/game/sturdiness/Askers.h"

#include "engine/core/Scene.h"
#include "engine/platform/Preferences.h"
#include "engine/platform/Settings.h"
#include "game/home/inbox/InboxScrollerController.h"
#include "game/net/APICallManager.h"
#include "game/youth/sponsors/NegotiationKeys.h"
#include "server/world/Scenes.h"
#include "server/world/competitions/Circuit.h"

namespace vexa {
namespace {

using server::World;

// The lambda keeps only the pointer and runs long after this call has returned, so the name must
// outlive it, as a string literal does. StageScene needs no qualifier because it is found through
// the namespace of its World argument.
auto At(const char* name) {
  return [name](World& world) { StageScene(world, name); };
}

// For the rows that spend: changing the team's name, upgrading a card and signing a free agent. It
// raises the amount of cards the team already has and adds no new kind.
void Rich(World& world) {
  world.teams.front().cash = 50'000'000;
  for (auto& card : world.teams.front().cards) card.amount = 5000;
}

// Puts the first team at a number of points, with its rewards claimed up to another. Rewards are
// counted in tens of points: OnTheLadder(815, 800) records 80 as claimed while 815 reaches the
// 81st, so one is left to claim. OnTheLadder(805, 780) leaves two, the 79th and 80th.
// OnTheLadder(805, 800) leaves none, for the rows that tap the button to play instead.
auto OnTheLadder(int points, int claimedUpTo) {
  return [=](World& world) {
    world.teams.front().ladder = {points, points};
    // A whole-number division, so a value that is no multiple of ten loses its rest: 815 would
    // count as 81.
    LadderRecordOf(world, world.teams.front()).rewardsClaimed = claimedUpTo / 10;
  };
}

/// Twelve common skins of up to this many designs, and no others.
auto SpareSkins(int designs) {
  // The designs must be at least 1, as the remainder below divides by it, and no more than there
  // are skin types.
  return [designs](World& world) {
    // Without the skins the team had before, the taps of TradeUp can meet none but these.
    world.teams.front().skins.clear();
    // Deals the designs out in turn. With 5, skins 0 to 4 take one each and skin 5 begins again,
    // so the first two designs come three times and the others twice. With 1, all twelve are
    // alike. Twelve is enough for the larger trade, which picks ten.
    for (int skin = 0; skin < 12; ++skin)
      world.teams.front().skins.push_back({world.NextId(), &server::SkinTypes()[skin % designs], 50});
  };
}

/// One of each design, and none of them worn by a player.
void AllSkins(World& world) {
  world.teams.front().skins.clear();
  // The loop must go by reference, for each skin keeps the address of its type. A copy would be
  // gone after its turn and leave the skin pointing at nothing.
  for (const server::SkinType& type : server::SkinTypes())
    world.teams.front().skins.push_back({world.NextId(), &type, 50});
}

// Two taps for each skin to be traded, then two on the trade button: TradeUp(3) gives 8 steps and
// TradeUp(10) gives 22. It needs a stage with at least that many skins, which SpareSkins provides.
std::vector<std::string> TradeUp(int skins) {
  std::vector<std::string> steps;
  for (int skin = 0; skin < skins; ++skin) steps.insert(steps.end(), {"skinHolders 9", "collumnView0"});
  // Steps are tapped one by one, so a name given twice means two taps.
  steps.insert(steps.end(), {"tradeButton", "tradeButton"});
  return steps;
}

/// With no spin open, and room for him in the squad.
auto YouthOf(int acceptedSpins) {
  return [acceptedSpins](World& world) {
    server::Team& team = world.teams.front();
    team.academy.acceptedSpins = acceptedSpins;
    // The next spin is due from the world's own beginning, so there is nothing to wait for.
    team.academy.nextSpinAt = world.madeAt;
    // An open spin would turn the same button into a respin: youth/respin taps spinBtn in the
    // unstaged world, and youth/spin taps it after this.
    team.academy.spin.clear();
    // Gives up the last player to free a place, so the team must have at least one.
    team.players.pop_back();
  };
}

// This lives in the device's preferences, which the test wipes when it restarts the game. It
// therefore belongs in prepare, which is run again after the wipe, and not in the stage, which
// reaches only the server's world.
void HasNegotiated() { Preferences::SetInt(NegotiationKeys::kPlayed, 1); }

// With hints on, the free agents' page asks for the tutorial's path. The row without this opens
// the same page for transfer/get-daily-free-agents.
void ShowsHints() { Settings::Set("hints", "on"); }

// The inbox must be open already, as the controller is used as soon as it is found. It is found
// even while inactive.
void DeleteAMessage() { Scene::FindFirst<InboxScrollerController>(Inactive::Include)->DeleteMessage(1); }

// The path under test is public/log-error, and staff/get is only a means to it. The handler throws
// whatever the reply holds, and that failure is what the game then reports.
void ReportAFailure() {
  APICallManager::Instance()->Post("staff/get", [](const Json&) { throw std::runtime_error("unreadable"); });
}

// The kRoad here must stay the marker from Asker, because the test compares a row's screen with it
// to decide whether to follow the tutorial or open a preview.
constexpr const char *kRoad = Asker::kRoad, *kHome = "Pages/Home_Page", *kLadder = "Pages/Ladder_PageV2",
                     *kInbox = "Pages/Inbox_Page", *kSettings = "Pages/SettingsV2_Page", *kYouth = "Pages/YouthV2_Page",
                     *kRoom = "Pages/GameRoom_Page", *kTactics = "Pages/MapTactics2_Page",
                     *kCards = "Pages/TacticsCardsInventory_Page", *kTrade = "Pages/SkinTrade_Page",
                     *kOverview = "Pages/Tournaments/TournamentOverview_Page";

}  // namespace

// A test compares the set of these paths with the server's own list, so a new path there needs a
// row here, and a path the server drops must go. A path may have several rows, but each pair of
// path and last part of the screen must be unique, since the test case is named after them. The
// short run keeps every ninth row, so inserting one changes which of the later rows are sampled.
std::vector<Asker> Askers() {
  // Rows fill the fields in order: path, screen, steps, stage, prepare. An empty {} is fine for
  // the stage, which the test checks before calling. For prepare it would replace the default that
  // does nothing with an empty function, and calling that throws. Rows that need only the direct
  // call therefore name their fields and leave prepare alone.
  return {
      {"aux/create-entrance", kRoad},
      {"aux/get-status", "Pages/Tournaments/SecondaryTournament_Redirect_Page", {}, At("doz-playoffs")},
      {"club/sign-sponsor", "Pages/Sponsor_Page", {"signButton"}, {}, HasNegotiated},
      {"delta-dna/request-engagement", kYouth, {"acceptSpinBtn"}},
      {"ladder/claim-daily-crate", "Pages/older/Ladder_Page", {"claimRewardMatchBtn"}},
      {"ladder/claim-reward", kLadder, {"claimRewardMatchBtn"}, OnTheLadder(815, 800)},
      {"ladder/claim-tier-rewards", kLadder, {"claimRewardMatchBtn"}, OnTheLadder(805, 780)},
      {"ladder/create-match", kLadder, {"playLadderMatchBtn"}, OnTheLadder(805, 800)},
      {"ladder/get-ladder", kLadder},
      {"ladder/get-rank", "Pages/LadderRankings_Page"},
      {"major/get-stage", "Pages/Tournaments/TournamentsRedirect_Page", {}, At("open-qualifier")},
      {"major/get-stage", "Pages/Tournaments/Major64TMinorGroups_Page"},
      {"major/get-stage", "Pages/Tournaments/Major16TeamSwiss_Page", {}, At("swiss")},
      {"major/get-stage", "Pages/Tournaments/Major8TeamPlayoffs_Page", {}, At("final")},
      {"major/get-status", kOverview, {}, At("groups")},
      {"match/get-info", kHome, {"FixturePanelV2"}, At("champion")},
      {"match/get-info", kLadder, {"playLadderMatchBtn"}, OnTheLadder(805, 800)},
      {"match/play", kLadder, {"playLadderMatchBtn", "beginMatchBtn"}, OnTheLadder(805, 800)},
      {"message/claim-message", kInbox, {"buttonCenter"}},
      {"message/get-messages", kInbox},
      {"message/read-message", kInbox},
      {"mission/claim-mission", kHome, {"do wait 2", "nextSlideBtn", "do wait 4", "claimRewardButton"}, At("missions")},
      {"mission/get-missions", kHome, {"do wait 2", "nextSlideBtn", "do wait 4", "claimRewardButton"}, At("missions")},
      {"player/get-player", "Pages/Player_Page"},
      {"player/get-player-overview", "Pages/PlayersOverview_Page"},
      {"player/get-players", kYouth},
      {"player/set-skin",
       "Pages/Player_Page",
       {"do wait 1; wheel scroll -30; wait 1", "TabSkinOwn/skinHolders 11", "collumnView0"},
       AllSkins},
      {"player/set-streaming", kRoom, {"switchUIElementBtn"}},
      {"player/swap-players-in-out", "Pages/Player_Page#academy", {"MoveBtn", "ActionButton[0]", "ActionButton[0]"}},
      {"player/unset-skin", "Pages/Player_Page#unset-skin"},
      {"public/connect", Asker::kStart},
      {"public/create-user", kRoad},
      {"public/get-random-team-info", kRoad},
      {"public/get-skin-types", "Samples/SkinsShowcase"},
      {.path = "public/log-error", .screen = kHome, .call = ReportAFailure},
      {"public/send-delta-event", kRoad},
      {"settings/get-settings", kSettings},
      {"settings/set-country", kSettings, {"CountryBtn", "countryHolders 0"}},
      {"settings/set-language", kSettings, {"LanguageBtn", "buttonRight"}},
      {"settings/set-logo-shirt", "Pages/LogoCreator_Page#change", {"shuffleLogoBtn", "useLogoBtn"}},
      {"settings/set-team-name",
       kSettings,
       {"teamNameInputField", "do key ctrl+a; type Nightowls", "ChangeNameBtn"},
       Rich},
      {"shop/get-shop", "Pages/Shop_Page"},
      {"skin/buy-skin", "Pages/SkinOffers_Page", {"freeSkinBuyBtn_NotBought"}},
      {"skin/get-skins-collected", "Pages/SkinCollections_Page"},
      {"skin/get-store", "Pages/SkinOffers_Page"},
      {"skin/upgrade-rarity", kTrade, TradeUp(10), SpareSkins(5)},
      {"skin/upgrade-wear", kTrade, TradeUp(3), SpareSkins(1)},
      {"staff/add-talent", "Pages/TalentTreeV2_Page", {"levelUpBtn", "levelUpBtn"}},
      {"staff/get", "Pages/TalentTreeV2_Page"},
      {"tactics/get-cards", kCards},
      {"tactics/get-map-priority", "Pages/BanMaps_Page"},
      {"tactics/get-tactics", kTactics},
      {"tactics/save-tactics",
       kTactics,
       {"terroristPlayerButtons 0", "terroristPlayerButtons 1", "do wait 1", "topBar/homeBtn"}},
      {"tactics/set-card-active", kTactics, {"activateCardButtons 0", "activateCardButtons 5"}},
      {"tactics/set-map-priority", "Pages/BanMaps_Page", {"do wait 1; drag 244,400 1156,400"}},
      {"tactics/upgrade-card", kCards, {"collumnView0", "upgradeBtn"}, Rich},
      {"team/add-talent", "Pages/older/TalentTreePage", {"items 1", "upgradeTalentButton"}},
      {"team/claim-key-crate", kHome, {"keyCrateArea"}, At("key-crate")},
      {"team/claim-reward", kHome, {"claimRewardButton"}, At("first-prize")},
      {"team/claim-trade-offer", "Pages/TradeOffers_Page", {"TradeBtn", "collumnView0"}},
      {"team/get-achievements", "Pages/AchievementPage"},
      {"team/get-game-room", kRoom},
      {"team/get-home", kHome, {}, At("live")},
      {"team/get-skins", "Pages/Skinventory_Page"},
      {"team/get-sponsor", "Pages/Sponsor_Page"},
      {"team/get-talent-tree", "Pages/older/TalentTreePage"},
      {"team/get-trade-offers", "Pages/TradeOffers_Page"},
      {"team/search", kSettings, {"teamSearchInputField", "do type ant", "TeamSearchBtn"}},
      {"test/error", "Pages/Test_Page", {"errorCodeField", "do type 500", "errorTestBtn"}},
      {"test/get-teams", "Samples/Logos"},
      {"test/give-chest", "Modals/Reward2_Modal"},
      {"tournament/get-prize-pools", "Modals/OnPageHelp_Modal#prizes"},
      {"training/claim-daily-chest", kHome, {"trainChestBtn"}},
      {"training/run-team-training", kRoom, {"runTeamTrainingBtn"}},
      {"transfer/buy-free-agent", "Pages/TransferFreeAgents_Page", {"signPlayerBtn", "signPlayerBtn"}, Rich},
      {"transfer/get-daily-free-agents", "Pages/TransferFreeAgents_Page"},
      {"transfer/sell-player", "Pages/Player_Page#academy", {"SellBtn", "SellBtn"}},
      {"tutorial/accept-spin", kRoad},
      {"tutorial/claim-match-reward", kRoad},
      {"tutorial/claim-mission", kRoad},
      {"tutorial/get-fake-match", kRoad},
      {"tutorial/get-star-players", kRoad},
      {"tutorial/get-tutorial-daily-free-agents", "Pages/TransferFreeAgents_Page", {}, {}, ShowsHints},
      {"tutorial/get-youth", kRoad},
      {"tutorial/respin-youth", kRoad},
      {"tutorial/select-star-player", kRoad},
      {"tutorial/spin-youth", kRoad},
      {.path = "user/delete-message", .screen = kInbox, .call = DeleteAMessage},
      {"user/get-languages", "Modals/LanguageSelect_Modal"},
      {"user/save-rating",
       "Modals/RateUs_Modal",
       {"faces 0", "pick", "feedbackTextField", "do type Maps", "sendFeedback"}},
      {"user/send-message", kInbox, {"buttonUpdateMessageLabel[2]", "inputFieldMsg", "do type Hello", "buttonReply"}},
      {"youth/accept-spin", kYouth, {"acceptSpinBtn"}},
      {"youth/delete", kYouth, {"junkBtn", "junkBtn"}},
      {"youth/get", kYouth},
      {"youth/hire", kYouth, {"hireBtn"}, YouthOf(7)},
      {"youth/respin", kYouth, {"spinBtn"}},
      {"youth/sell", kYouth, {"discardBtn", "discardBtn"}, YouthOf(7)},
      {"youth/spin", kYouth, {"spinBtn"}, YouthOf(2)},
  };
}

}  // namespace vexa
