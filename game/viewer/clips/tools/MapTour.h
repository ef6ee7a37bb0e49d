#pragma once

#include "engine/assets/Template.h"
#include "engine/ui/Label.h"
#include "game/viewer/clips/maps/Map.h"

namespace vexa {

/// Shows the maps to those who build them: from each idle camera, and at eye height along each encounter's lane.
class MapTour : public Component {
  COMPONENT(MapTour)

 public:
  void NextMap();
  void NextView();
  void ToggleControls();

 private:
  struct View {
    std::string name;
    /// One for a view that stands still.
    std::vector<Vec3> eyes;
    std::vector<Vec3> targets;
  };

  void Start() override;
  void Update() override;
  void Destroyed() override;

  void ShowView(int index);
  static View Along(const Encounter& encounter);

  std::vector<Needed<Template>> maps;
  Needed<Object> eye;
  Needed<Object> controls;
  Needed<Label> title;

  Ref<Map> map;
  int mapIndex = -1;
  std::vector<View> views;
  int viewIndex = 0;
  double viewStart = 0;
};

}  // namespace vexa
