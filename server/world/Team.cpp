#include "server/world/Team.h"

#include <algorithm>
#include <numeric>

#include "server/world/Talents.h"
#include "server/world/World.h"
#include "server/world/looks/Faces.h"
#include "server/world/looks/Names.h"

namespace server {
namespace {

constexpr Role kLineUpRoles[] = {Role::Rifler, Role::Sniper, Role::Leader, Role::Support, Role::Rifler};
constexpr Role kAcademyRoles[] = {Role::Streamer, Role::Rifler, Role::Sniper};
constexpr int kActiveAttacksPerMap = 3;

int Scaled(double standing, int lowest, int highest) {
  return static_cast<int>(std::lround(std::lerp(lowest, highest, standing)));
}

Stats MakeCareer(Dice& dice, int rounds, double form) {
  const auto share = [&](int whole, double low, double high) { return static_cast<int>(whole * dice.Real(low, high)); };
  Stats career;
  career.rounds = rounds;
  career.kills = share(rounds, 0.58 + form, 0.72 + form);
  career.deaths = share(rounds, 0.62, 0.72);
  career.survived = rounds - career.deaths;
  career.assists = share(rounds, 0.10, 0.20);
  career.damage = career.kills * dice.Between(102, 114);
  career.headshots = share(career.kills, 0.30, 0.60);
  career.kast = share(rounds, 0.66, 0.75);
  career.traded = share(career.deaths, 0.15, 0.25);
  career.multiKills = share(career.kills, 0.18, 0.26);
  career.openingKills = share(career.kills, 0.10, 0.20);
  career.clutchesWon = share(rounds, 0.01, 0.03);
  return career;
}

void MakeUnlikeTeamMates(Player& player, std::string Player::* name, const std::vector<Player>& mates,
                         const auto& choices) {
  for (const std::string_view choice : choices)
    if (std::ranges::count(mates, player.*name, name) > 0) player.*name = choice;
}

void GiveHairUnlikeTeamMates(Player& player, const Team& team) {
  const auto wearsTheSame = [&](const Player& mate) {
    return HairStyleOf(mate.looksSeed) == HairStyleOf(player.looksSeed);
  };
  while (std::ranges::any_of(team.players, wearsTheSame)) ++player.looksSeed;
}

Player& Sign(World& world, Dice& dice, Team& team, Role role, double level, Time now) {
  const std::string_view country = dice.Chance(0.7) ? team.country : dice.Pick(Nations()).country;
  Player player = MakePlayer(world, dice, country, role, level, now);
  NameUnlikeTeamMates(player, team.players);
  GiveHairUnlikeTeamMates(player, team);
  player.signedAt = std::midpoint(team.created, now) - kDay * dice.Between(0, 9);
  player.isStreaming = role == Role::Streamer;
  player.subscriptions = static_cast<int>(RoleValue(player.skills, Role::Streamer) * dice.Between(4, 30));
  player.views = player.subscriptions * dice.Between(15, 40);
  return team.players.emplace_back(std::move(player));
}

void SignSquad(World& world, Dice& dice, Team& team, double standing, Time now) {
  const int level = Scaled(standing, 28, 84);
  for (const Role role : kLineUpRoles) {
    Player& player = Sign(world, dice, team, role, level, now);
    player.onTeam = true;
    player.career = MakeCareer(dice, Scaled(standing, 400, 6000), (player.Strength() - level) / 100);
  }
  for (const Role role : kAcademyRoles) Sign(world, dice, team, role, level * 0.7, now);
}

void CollectSkins(World& world, Dice& dice, Team& team, double standing, Time now) {
  for (int left = Scaled(standing, 16, 70); left > 0; --left) {
    // Every team has at least one of each rarity, so that every screen has all five colours to show.
    const int rarity = left <= kTopRarity ? left : RollRarity(dice);
    Skin skin = MakeSkin(world, dice, rarity, now - kHour * dice.Between(1, 20 * 24));
    const Player& player = team.players[dice.Between(0, std::size(kLineUpRoles) - 1)];
    if (dice.Chance(0.6) && !team.Equipped(player, skin.type->weapon->slot)) skin.playerId = player.id;
    team.skins.push_back(skin);
  }
}

void ActivateAttacks(Team& team) {
  for (const std::string_view map : kMaps) {
    int wanted = kActiveAttacksPerMap;
    for (auto card = team.cards.rbegin(); card != team.cards.rend(); ++card)  // the rarest first
      if (card->type->map == map && card->type->side == "T") card->active = wanted-- > 0;
  }
}

void CollectCards(Dice& dice, Team& team, double standing, Time now) {
  for (const CardType& type : CardTypes()) {
    if (type.rarity > 1 && !dice.Chance(0.8 + standing / 2 - 0.15 * type.rarity)) continue;
    Card card{.type = &type};
    card.level = std::clamp(Scaled(standing, 1, 9) + dice.Between(0, 2) - (type.rarity - 1), 1, Card::kTopLevel);
    card.amount = dice.Between(0, card.NextLevelCopies() * 5 / 4);
    card.active = type.side == "CT";
    if (card.level > 1) card.lastUpgraded = now - kHour * dice.Between(1, 20 * 24);
    team.cards.push_back(card);
  }
  ActivateAttacks(team);
}

void SetTactics(Dice& dice, Team& team) {
  dice.For("map order").Shuffle(team.mapOrder);
  for (MapTactics& tactics : team.tactics) {
    std::ranges::transform(team.LineUp(), tactics.attackers.begin(), &Player::id);
    tactics.defenders = tactics.attackers;
    dice.Shuffle(tactics.attackers);
    dice.Shuffle(tactics.defenders);
    dice.Reserve(1);  // map control was thrown here: the rest of each world stays as it was
  }
}

/// Leaves the coach one point to spend.
Staff MakeStaff(Dice& dice, int level) {
  Staff staff;
  staff.xp = dice.Between(Staff::LevelXp(level), Staff::LevelXp(level + 1) - 1);
  for (int member = 0; member < Staff::kMembers; ++member) {
    while (staff.UnspentPoints(member) > (member == 0 ? 1 : 0)) {
      int& talent = staff.talents[member][dice.Between(0, Staff::kTalents - 1)];
      if (talent < Staff::kTopTalentLevel) ++talent;
    }
  }
  return staff;
}

Player MakeYouth(World& world, Dice& dice, const Team& team, double level, Time now) {
  const auto role = static_cast<Role>(dice.Between(0, kRoleKeys.size() - 1));
  Player youth = MakePlayer(world, dice, team.country, role, level, now);
  youth.born = now - kDay * dice.Between(16 * 366, 18 * 365);
  while (!LooksYoung(youth.looksSeed)) ++youth.looksSeed;
  NameUnlikeTeamMates(youth, team.players);
  return youth;
}

/// A youth half-way through his spins, with one waiting to be accepted.
Academy MakeAcademy(World& world, Dice& dice, const Team& team, double standing, Time now) {
  Academy academy;
  academy.youth = MakeYouth(world, dice, team, Scaled(standing, 18, 45), now);
  academy.acceptedSpins = dice.Between(2, 4);
  academy.spin.resize(Academy::kColumns);
  for (Academy::Column& column : academy.spin) column = Academy::RollColumn(dice);
  return academy;
}

void FillPurse(Dice& dice, Team& team, double standing, Time now) {
  team.cash = 50 * (Scaled(standing, 400, 12'000) + dice.Between(0, 400));
  team.credits = dice.Between(40, 400);
  team.keys = dice.Between(0, 9);
  for (Tokens* tokens : {&team.trainingTokens, &team.youthTokens, &team.ladderTokens}) {
    tokens->counted = dice.Between(tokens->max / 2, tokens->max - 1);
    tokens->countedAt = now - dice.Between(0, static_cast<int>(tokens->period / 2));
  }
}

/// Who it is, and nothing that it owns.
Team Register(World& world, Dice& dice, std::string name, std::string_view country) {
  const Nation& nation = NationOf(country);
  Team team;
  team.id = world.NextId();
  team.name = std::move(name);
  team.managerName = dice.Pick(nation.firstNames);
  team.managerName.append(" ").append(dice.Pick(nation.lastNames));
  team.country = country;
  team.language = nation.language;
  return team;
}

void GiveKit(Dice& dice, Team& team, Emblem emblem) {
  Dice looks = dice.Reserve(24);
  team.logo = MakeLogo(looks, team.name, emblem);
  team.shirt = MakeShirt(looks);
}

}  // namespace

int Staff::Level() const {
  int level = 1;
  while (level < kTopLevel && xp >= LevelXp(level + 1)) ++level;
  return level;
}

int Staff::UnspentPoints(int member) const {
  return Points(member) - std::reduce(talents[member].begin(), talents[member].end());
}

void NameUnlikeTeamMates(Player& player, const std::vector<Player>& mates) {
  const Nation& nation = NationOf(player.country);
  MakeUnlikeTeamMates(player, &Player::firstName, mates, nation.firstNames);
  MakeUnlikeTeamMates(player, &Player::lastName, mates, nation.lastNames);
}

LadderStanding LadderStanding::For(double standing, Dice& dice) {
  LadderStanding ladder;
  ladder.points = Scaled(standing, 110, 1730) + dice.Between(0, 60);
  ladder.seasonHigh = ladder.points + dice.Between(0, 40);
  return ladder;
}

Academy Academy::WithNextYouth(World& world, const Team& team, Time now) {
  // Seven well-held spins then make him a rival for the weakest of the five.
  constexpr double kShareOfTheTeamsStrength = 0.8;
  Dice dice = world.NextDice("youths", team.id);
  Academy academy;
  academy.youth = MakeYouth(world, dice, team, team.Strength() * kShareOfTheTeamsStrength, now);
  academy.youthReadyAt = now + WaitForYouth(team);
  return academy;
}

Time Academy::WaitForYouth(const Team& team) { return Lowered(kWaitForYouth, team, Perk::SpinWait); }

Academy::Column Academy::RollColumn(Dice& dice) {
  Column column;
  for (Chip& chip : column) {
    const int rarity = RollRarity(dice);
    chip = {.skill = dice.Between(1, kSkillKeys.size()), .tenths = TenthsOf(rarity), .rarity = rarity};
  }
  return column;
}

std::vector<const Player*> Team::LineUp() const {
  std::vector<const Player*> lineUp;
  for (const Player& player : players)
    if (player.onTeam) lineUp.push_back(&player);
  return lineUp;
}

double Team::Strength() const {
  const std::vector<const Player*> lineUp = LineUp();
  double mean = 0;
  for (const Player* player : lineUp) mean += player->Strength() / static_cast<double>(lineUp.size());
  return mean;
}

const Skin* Team::Equipped(const Player& player, std::string_view slot) const {
  for (const Skin& skin : skins)
    if (skin.playerId == player.id && skin.type->weapon->slot == slot) return &skin;
  return nullptr;
}

int Team::EquipmentValue(const Player& player) const {
  int value = 0;
  for (const Skin& skin : skins)
    if (skin.playerId == player.id) value += skin.Value();
  return value;
}

Time Team::NextSpinIn(Time now) const {
  return std::max({academy.youthReadyAt - now, academy.nextSpinAt - now, youthTokens.Until(Academy::kSpinTokens, now)});
}

Team MakeTeam(World& world, Dice& dice, std::string name, Emblem emblem, std::string_view country, double standing,
              Time now) {
  Team team = Register(world, dice, std::move(name), country);
  team.created = now - kDay * (Scaled(standing, 30, 700) + dice.Between(0, 30));
  GiveKit(dice, team, emblem);
  SignSquad(world, dice, team, standing, now);
  CollectSkins(world, dice, team, standing, now);
  CollectCards(dice, team, standing, now);
  SetTactics(dice, team);
  FillPurse(dice, team, standing, now);
  team.ladder = LadderStanding::For(standing, dice);
  team.staff = MakeStaff(dice, Scaled(standing * standing, 4, 48));
  FitTokensToTalents(team, now);
  team.academy = MakeAcademy(world, dice, team, standing, now);
  return team;
}

Team MakeNewTeam(World& world, Dice& dice, std::string name, std::string_view country, Time now) {
  constexpr int kBeginnerLevel = 30;            // a match for those at the foot of the ladder
  constexpr double kFirstYouthsStanding = 0.6;  // he is worth hiring when his spins are done
  Team team = Register(world, dice, std::move(name), country);
  team.created = now;
  GiveKit(dice, team, EmblemsFor({&team.name, 1}).front());
  for (const Role role : kLineUpRoles) {
    Player& player = Sign(world, dice, team, role, kBeginnerLevel, now);
    player.onTeam = true;
    player.signedAt = now;
    player.subscriptions = player.views = 0;
  }
  for (const CardType& type : CardTypes())
    if (type.rarity == 1) team.cards.push_back({.type = &type, .level = 1, .amount = 0, .active = type.side == "CT"});
  ActivateAttacks(team);
  SetTactics(dice, team);

  team.cash = 5'000;
  for (Tokens* tokens : {&team.trainingTokens, &team.youthTokens, &team.ladderTokens}) {
    tokens->counted = tokens->max;
    tokens->countedAt = now;
  }
  team.academy = MakeAcademy(world, dice, team, kFirstYouthsStanding, now);
  team.academy.acceptedSpins = 0;
  team.academy.spin.clear();
  team.tutorial = "create";
  team.awaitsEntrance = true;
  return team;
}

void Rename(Team& team, std::string name) {
  team.name = std::move(name);
  team.logo = WithName(team.logo, team.name);
}

}  // namespace server
