#pragma once

#include "server/match/Casualties.h"

namespace server {

/// Plays one round: the buy, the attackers' card, skirmishes, the fight for a site, the bomb, and the pay.
class Round {
 public:
  Round(std::array<Squad, 2>& squads, int attackers, MatchRules rules, Dice& dice);

  /// Leaves the squads with the money and the guns that they take into the next round.
  RoundLog Play(Stakes stakes) &&;

 private:
  void BuyAll(Stakes stakes);
  void PlayCard();
  /// Now and then a side takes an area unopposed, or catches somebody off guard.
  void Probe();
  /// The early fights that the defenders seek. Who wins them has the better of the fight for the site.
  void Skirmish();
  /// Tells whether the attackers got the bomb down.
  bool TakeSite();
  void Retake();
  void Defuse();
  void Explode();
  void End(int winner, std::string_view winType);
  void PickUpGuns();
  void PayAll();

  /// A duel, perhaps after a grenade, and the further ones that its winner goes on to. `edge` favours the attackers.
  void Fight(std::string_view area, double edge);
  void Throw(Fighter& thrower, Fighter& target, std::string_view area);
  /// Gives the one who killed the other, if either did.
  Fighter* Duel(Fighter& attacker, Fighter& defender, std::string_view area, double edge);
  /// One of this side kills an enemy who gets no chance to answer.
  Action PickOff(int side);
  static Action DamageAction(const Exchange& exchange, Fighter& winner, int reward);
  void MarkHighlight(std::size_t firstFight, const Fighter& star, std::string_view area);

  /// 0 to 100: his position's two skills, and the one that the moment asks for.
  double Ability(const Fighter& fighter, std::size_t skill) const;
  /// What a duel's odds owe to how much better the attackers are in their positions.
  double SkillsLead() const;
  bool BothStand() const;
  /// A side that is clearly outnumbered may let the round go, to keep its guns for the next.
  bool GivesUp(int side, double chance);
  int Standing(int side) const { return static_cast<int>(casualties_.Alive(side).size()); }
  Fighter& AnyOf(int side) { return *dice_.Pick(casualties_.Alive(side)); }
  /// Moves the clock on, but never beyond the last second.
  int Pass(int fewest, int most);

  std::array<Squad, 2>& squads_;
  const int attackers_, defenders_;
  const MatchRules rules_;
  Dice& dice_;
  Casualties casualties_;
  RoundLog log_;
  std::string_view site_ = "A";
  double edge_ = 0;  // what the cards, the early fights and the smokes have won the attackers
  int time_ = 0;
  int deadline_;
  bool planted_ = false;
  bool hasHighlight_ = false;
};

}  // namespace server
