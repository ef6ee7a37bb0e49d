#pragma once

#include <optional>
#include <vector>

#include "game/squad/Player.h"
#include "game/ui/framework/GamePage.h"

namespace vexa {

class Countdown;
class FFHighlightBox;
class FreeAgentHolder;

/// The day's free agents side by side, each in 3D at his card. While the hints run, two prepared ones come first.
class TransferFreeAgents_Page : public GamePage {
  COMPONENT(TransferFreeAgents_Page)

 public:
  /// Prepared for the hints, and not signed yet.
  static bool IsTutorialPlayer(const Player& offer) { return offer.isModified() && !offer.isBought(); }

  /// Whether only the prepared players may be signed now.
  bool IsGuided() const;
  void SignFreeAgent(int place);
  void HighlightArrow();

 private:
  /// Travels with its request, since a second may be sent, and the offers reloaded, before it is answered.
  struct Signing {
    int place;
    Player offer;
  };

  void Enable() override { Init(); }

  void Init();
  void OnSuccessGetFreeAgents(const Json& results);
  void Populate3DCharacters();
  void ShowFreeAgentData();
  void ShowCountdown();
  void CloseDialogAndReload();
  void ShowHintBoxes();
  bool IsTutorialPlayerAt(size_t place) const;

  void PostSigning(const Signing& signing, std::optional<int> playerToSellID);
  void OnSuccessSignFreeAgent(const Json& results, const Signing& signing);
  void ShowSellPlayerModal(const std::vector<Player>& squad, const Signing& signing);
  static void CompleteHintOf(const Signing& signing);

  std::vector<Needed<FreeAgentHolder>> freeAgentHolders;
  std::vector<Needed<Object>> spawnPoints;
  Needed<Object> characterParent;
  Needed<Countdown> nextAgentsInAmountTxt;
  Needed<FFHighlightBox> PlacementTwoHighlightBox, PlacementThreeHighlightBox;

  std::vector<Player> playerData;
};

}  // namespace vexa
