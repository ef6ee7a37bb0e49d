#pragma once

#include <algorithm>
#include <array>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "server/world/Items.h"
#include "server/world/Player.h"
#include "server/world/looks/Looks.h"

namespace server {

/// The organisation's level and the talents of its coach, sports director and financial director.
struct Staff {
  static constexpr int kTopLevel = 51;
  static constexpr int kMembers = 3;
  static constexpr int kTalents = 5;
  static constexpr int kTopTalentLevel = 5;

  /// The experience at which a level begins.
  static int LevelXp(int level) { return 50 * level * (level - 1); }

  int xp = 0;
  std::array<std::array<int, kTalents>, kMembers> talents = {};

  int Level() const;
  /// Every level after the first brings a point, to each member in turn. `member` counts from 0.
  int Points(int member) const { return (Level() - 1 + kMembers - 1 - member) / kMembers; }
  int UnspentPoints(int member) const;
};
SAVED(Staff, xp, talents)

struct LadderStanding {
  static constexpr int kTopTier = 17;
  static constexpr int kPointsPerTier = 100;
  /// The foot of tier 1: nobody begins or falls lower.
  static constexpr int kLowestPoints = kPointsPerTier;

  static int TierOf(int points) { return points >= kTopTier * kPointsPerTier ? kTopTier : points / kPointsPerTier; }
  /// Where a team belongs, from 0, a beginner, to 1, the best in the world.
  static LadderStanding For(double standing, Dice& dice);

  int points = kLowestPoints;  // over all tiers
  int seasonHigh = kLowestPoints;
  int pastHigh = kLowestPoints;  // of all seasons that have ended

  int Tier() const { return TierOf(points); }
  int PointsInTier() const { return points - Tier() * kPointsPerTier; }
  /// What the player is shown as his points over all tiers.
  int PointsClimbed() const { return points - kLowestPoints; }
  /// Ever.
  int HighestPoints() const { return std::max({points, seasonHigh, pastHigh}); }

  /// Nobody falls below the first tier.
  void Add(int won) {
    points = std::max(kLowestPoints, points + won);
    seasonHigh = std::max(seasonHigh, points);
  }
  void BeginSeason(int newPoints) {
    pastHigh = std::max(pastHigh, seasonHigh);
    points = seasonHigh = newPoints;
  }
};
SAVED(LadderStanding, points, seasonHigh, pastHigh)

/// The young player whom the slot machine is building.
struct Academy {
  static constexpr int kSpins = 7;
  static constexpr int kColumns = 3;  // before talents
  static constexpr int kSpinTokens = 2;
  // Before talents.
  static constexpr Time kWaitForYouth = 20 * kHour, kWaitBetweenSpins = 5 * kMinute;

  struct Chip {
    int skill;  // 1 to 12
    int tenths;
    int rarity;
  };
  using Column = std::array<Chip, 5>;
  /// The row of a column whose chip is won.
  static constexpr int kMiddleRow = 2;

  /// What a chip adds to its skill, before talents.
  static int TenthsOf(int rarity) { return 10 * (2 * rarity - 1); }
  static Column RollColumn(Dice& dice);
  /// As it stands when a youth has just left it.
  static Academy WithNextYouth(World& world, const Team& team, Time now);
  /// How long a youth is awaited who follows on one that leaves now.
  static Time WaitForYouth(const Team& team);

  Player youth;
  Time youthReadyAt = 0;
  int acceptedSpins = 0;
  Time nextSpinAt = 0;
  std::vector<Column> spin;  // waiting to be accepted; empty when there is none

  bool IsComplete() const { return acceptedSpins >= kSpins; }
  /// Whether a spin can be accepted or the youth hired, neither of which costs a token or a wait.
  bool HasResult() const { return !spin.empty() || IsComplete(); }
};
SAVED(Academy::Chip, skill, tenths, rarity)
SAVED(Academy, youth, youthReadyAt, acceptedSpins, nextSpinAt, spin)

/// Who plays which position on one map.
struct MapTactics {
  bool unlocked = true;
  std::array<Id, 5> attackers = {};
  std::array<Id, 5> defenders = {};
  int mapControl = 2;  // 1 seldom, 2 balanced, 3 often
};
SAVED(MapTactics, unlocked, attackers, defenders, mapControl)

/// What a team is offered on one day.
template <typename Thing>
struct DailyOffers {
  struct Offer {
    Thing thing;
    std::int64_t price;
    bool bought = false;

    friend SAVED(Offer, thing, price, bought)
  };

  std::optional<Time> day;  // since 1970; none before they were first made
  std::vector<Offer> offers;

  bool AreOf(Time now) const { return day == now / kDay; }
};
template <typename Thing>
SAVED(DailyOffers<Thing>, day, offers)

/// A team and its manager, who share one id.
struct Team {
  static constexpr std::size_t kMostPlayers = 8;
  static constexpr int kKeysPerCrate = 10;

  /// What its keys open.
  static Reward KeyCrate() { return Reward::Crate("general", 3); }

  Id id = 0;
  std::string name;
  std::string managerName;
  std::string country;
  std::string language;
  Time created = 0;
  std::string logo;   // JSON text, kept as it was sent: clients hash it
  std::string shirt;  // JSON text

  std::vector<Player> players;
  std::vector<Skin> skins;
  std::vector<Card> cards;
  std::array<MapTactics, kMaps.size()> tactics;
  std::array<std::string_view, kMaps.size()> mapOrder = kMaps;  // it picks from the front, and bans from the back

  std::int64_t cash = 0;
  std::int64_t credits = 0;
  int keys = 0;
  Tokens trainingTokens = {.max = 6, .period = 2 * kHour};
  Tokens youthTokens = {.max = 12, .period = kHour};
  Tokens ladderTokens = {.max = 5, .period = 90 * kMinute};

  LadderStanding ladder;
  Staff staff;
  Academy academy;
  DailyOffers<Player> freeAgents;
  std::optional<Time> sawFreeAgentsOn;  // the day since 1970; a mission may have them made before
  std::optional<Time> bargainsOn;       // the day on which the tutorial made two of them cheap
  DailyOffers<Skin> skinStore;
  std::vector<Player> starCandidates;  // of the tutorial; made when they are first asked for
  Id star = 0;                         // the one of them who was hired

  std::optional<int> admin;           // the admin level
  std::string tutorial = "finished";  // the step it has reached
  bool awaitsEntrance = false;        // a new team, which no tournament takes in yet
  std::string engagementAction;       // what the engagement service decides for it, such as "app_rating"

  /// The five who play.
  std::vector<const Player*> LineUp() const;
  /// The line-up's mean strength, 0 to 100.
  double Strength() const;
  /// The skin that a player wears in a weapon slot, if any.
  const Skin* Equipped(const Player& player, std::string_view slot) const;
  int EquipmentValue(const Player& player) const;

  /// Seconds until the youth is there, and his next spin can be made and paid.
  Time NextSpinIn(Time now) const;
  /// Seconds until the academy has something to do.
  Time AcademyReadyIn(Time now) const { return academy.HasResult() ? 0 : NextSpinIn(now); }
};
SAVED(Team, id, name, managerName, country, language, created, logo, shirt, players, skins, cards, tactics, mapOrder,
      cash, credits, keys, trainingTokens, youthTokens, ladderTokens, ladder, staff, academy, freeAgents,
      sawFreeAgentsOn, bargainsOn, skinStore, starCandidates, star, admin, tutorial, awaitsEntrance, engagementAction)

/// A country has few names, and two of one name in a squad of eight look like a fault.
void NameUnlikeTeamMates(Player& player, const std::vector<Player>& mates);

/// A team that has been playing for a while. `standing` runs from 0, a beginner, to 1, the best in the world.
Team MakeTeam(World& world, Dice& dice, std::string name, Emblem emblem, std::string_view country, double standing,
              Time now);
/// One that is founded now: five beginners, the common cards, full tokens, and the tutorial ahead.
Team MakeNewTeam(World& world, Dice& dice, std::string name, std::string_view country, Time now);
/// In its logo too.
void Rename(Team& team, std::string name);

}  // namespace server
