#pragma once

#include "server/world/Team.h"

namespace server {

struct Mission {
  /// Numbered as on the wire.
  enum class Type {
    SpinYouth = 2,
    Train,
    TrainWithAStreamer,
    SignFreeAgent,
    PlayLadder,
    HireYouth,
    TakeTradeOffer,
    UpgradeCard,
    SwapCard,
    BuySkin,
    OrderMaps,
    SaveTactics,
    TradeSkins,
    EquipSkin,
    AddTalent
  };

  Id id = 0;
  Type type = Type::PlayLadder;
  int goal = 1;
  Reward reward;
  int progress = 0;
  bool claimed = false;

  bool IsClaimable() const { return progress >= goal && !claimed; }
};
SAVED(Mission, id, type, goal, reward, progress, claimed)

/// Any skin, or one copy of any card, of a rarity for keys, with or without a crate.
struct TradeOffer {
  Id id = 0;
  Reward give;
  std::optional<Reward> crate;
  int keys = 0;
  bool claimed = false;
};
SAVED(TradeOffer, id, give, crate, keys, claimed)

/// What a team can earn on one day, until midnight UTC. A mission that is finished by then waits for its claim.
struct Agenda {
  Time day = -1;  // since 1970
  std::vector<Mission> missions = {};
  std::vector<TradeOffer> tradeOffers = {};
  bool trainingChestClaimed = false;
  bool ladderCrateClaimed = false;
  /// Which three of the fifteen missions it has. It moves on with each day on which the team is played.
  int missionTurn = 0;
};
SAVED(Agenda, day, missions, tradeOffers, trainingChestClaimed, ladderCrateClaimed, missionTurn)

/// Today's; made when it is first asked for.
Agenda& AgendaOf(World& world, const Team& team, Time now);
/// Counts one step for today's mission of this type.
void AdvanceMission(World& world, const Team& team, Mission::Type type, Time now);

}  // namespace server
