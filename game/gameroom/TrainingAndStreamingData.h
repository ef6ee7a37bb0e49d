#pragma once

#include "game/economy/RewardDAO.h"
#include "game/gameroom/GameRoomPlayerDAO.h"

namespace vexa {

/// One skill that a training raised.
struct TrainingSkills : DataTransferObject {
  int skill = 0;    ///< the skill index; 0 for none
  float score = 0;  ///< the rise
  float value = 0;
};
DESCRIBE(TrainingSkills, skill, score, value)

struct TrainingAndStreamingResultDTO : DataTransferObject {
  std::string type;
  int views = 0;
  int views_added = 0;
  int subscriptions = 0;
  int subscriptions_added = 0;
  std::optional<RewardCapsuleDTO> reward;
  std::vector<TrainingSkills> skills;
  std::shared_ptr<PlayerDTO> player;
};
DESCRIBE(TrainingAndStreamingResultDTO, type, views, views_added, subscriptions, subscriptions_added, reward, skills,
         player)

/// What one team training brought one player.
class TrainingAndStreamingData : public DataAccessObject<TrainingAndStreamingResultDTO> {
 public:
  using DataAccessObject::DataAccessObject;

  /// "training"; anything else means that the player streamed.
  const std::string& type() const { return dto->type; }
  int viewsUp() const { return dto->views_added; }
  int subsUp() const { return dto->subscriptions_added; }

  // The first two skills that rose; 0 where there are fewer.
  int skillUp0Index() const { return SkillUp(0).skill; }
  float skillUp0Amount() const { return SkillUp(0).score; }
  int skillUp1Index() const { return SkillUp(1).skill; }
  float skillUp1Amount() const { return SkillUp(1).score; }

  /// The player after the training.
  GameRoomPlayerDAO playerData{dto->player};
  std::vector<RewardDAO> rewards = WrapAll<RewardDAO>(OrEmpty(dto->reward).rewards);

 private:
  TrainingSkills SkillUp(size_t place) const {
    return place < dto->skills.size() ? dto->skills[place] : TrainingSkills();
  }
};

}  // namespace vexa
