#pragma once

#include <vector>

#include "game/matchday/bans/BanMapsData.h"
#include "game/ui/framework/GamePage.h"

namespace engine {
class Camera;
class Label;
}  // namespace engine

namespace vexa {

class BanMapsMapStrengthAndFormElement;
class DragObject;
class FFHand;
class MainButton;

/// Puts the maps in the order in which the team picks them; those from the fifth on it bans. Each change is sent at
/// once.
class BanMaps_Page : public GamePage {
  COMPONENT(BanMaps_Page)

 public:
  /// `ReorderList` of the page that was enabled last, for the tiles.
  static Callback<void(bool)>& reorderedList();

  void TranslateLabels();
  void GetMapPriorityData();
  void OnSuccessGetMapPriority(const Json& results);
  /// Saves the tiles' order as it stands, or with `AutoSort` the strongest map first.
  void ReorderList(bool AutoSort);
  Task animateCam(Vec3 start, Vec3 end);

  /// For `DragableObject`, which this page doesn't use: their world positions are the places of its list.
  std::vector<Optional<Object>> SwapList;

 private:
  void Enable() override;

  /// Brings list and tiles into the order of `data`.
  void ShowPriorities();
  std::vector<std::string> OrderOfTiles() const;
  std::vector<std::string> OrderByStrength() const;
  void OnOrderSaved(const std::vector<std::string>& order, const Json& reply);

  /// As the server last told or confirmed it.
  BanMapsData data;
  /// While a change is under way the board keeps it, though an older order may still come.
  bool awaitsAnswer = false;

  // All are optional only because a list of `DragableObject`s holds this component, disabled, for its `SwapList`.
  std::vector<Optional<DragObject>> clipboardNames;
  Optional<Object> clipboardNamesObj;
  std::vector<Vec3> clipboardPositions;
  std::vector<Optional<BanMapsMapStrengthAndFormElement>> listElements;
  Optional<MainButton> autoSetBtn;
  Optional<Label> headerStrengthLabel, headerFormLabel, mapPickOrderLabel;
  std::vector<Optional<Label>> banLabels;
  Optional<FFHand> freeFlowHand;
  Ref<Camera> mainCam;
  Optional<Object> actionCam, camWayPoint;
};

}  // namespace vexa
