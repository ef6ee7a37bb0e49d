#pragma once

#include "game/economy/Reward.h"
#include "game/economy/RewardDTO.h"
#include "game/ladder/LadderReward.h"
#include "game/ladder/fixtures/Fixture.h"

namespace vexa {

struct TournamentReferenceDTO : DataTransferObject {
  int tournament_id = 0;
  std::optional<int> place;
  std::string tournament;
  std::string stage;
};
DESCRIBE(TournamentReferenceDTO, tournament_id, place, tournament, stage)

struct TournamentPrizeDTO : RewardDTO {
  std::string reward_type;
  int reward_id = 0;
  std::shared_ptr<TournamentReferenceDTO> tournament_reference;
};
DESCRIBE_FROM(TournamentPrizeDTO, RewardDTO, reward_type, reward_id, tournament_reference)

struct TournamentPrizeData {
  MEMBER_ENUM(TournamentPrizeType, AUX, Major);
};

/// Where a prize was won.
class TournamentReferenceDAO : public DataAccessObject<TournamentReferenceDTO> {
 public:
  using DataAccessObject::DataAccessObject;

  int tournamentID() const { return dto->tournament_id; }
  /// 1 is the winner; 0 when it isn't told.
  int place() const { return dto->place.value_or(0); }
  const std::string& tournament() const { return dto->tournament; }
  Fixture::FixtureType fixtureType() const { return Fixture::FixtureTypeFromType(dto->tournament); }
  /// The stage of the major that stands for the place; may be empty.
  const std::string& stage() const { return dto->stage; }
};

/// A prize that the player's team has won and not yet claimed.
class TournamentPrizeDAO : public DataAccessObject<TournamentPrizeDTO> {
 public:
  using DataAccessObject::DataAccessObject;

  // What is granted, as sent and in the words of both older reward records.
  const std::string& typeString() const { return dto->type; }
  LadderReward::LadderRewardType type() const { return LadderReward::GetRewardTypeFromString(dto->type); }
  Reward::RewardType rewardType() const { return Reward::GetRewardTypeFromString(dto->type); }

  int amount() const { return dto->amount.value_or(0); }
  const std::string& tokenString() const { return dto->token; }
  LadderReward::TokenRewardType tokenType() const { return LadderReward::GetTokenRewardTypeFromString(dto->token); }
  int rarity() const { return dto->rarity.value_or(0); }
  bool isCrate() const { return dto->is_crate.value_or(false); }

  /// What it was granted for: "major_place" or "aux_place".
  const std::string& rewardTypeString() const { return dto->reward_type; }
  TournamentPrizeData::TournamentPrizeType prizeType() const {
    using enum TournamentPrizeData::TournamentPrizeType;
    return dto->reward_type == "major_place" ? Major : AUX;
  }
  int rewardID() const { return dto->reward_id; }

  /// Empty when the notice has none.
  TournamentReferenceDAO tournamentReference{dto->tournament_reference};
};

}  // namespace vexa
