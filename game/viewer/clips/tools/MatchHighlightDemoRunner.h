#pragma once

#include "game/viewer/clips/MatchHighlightController.h"
#include "game/viewer/clips/maps/ClipHighlight.h"

namespace engine {
class Label;
}

namespace vexa {

class ClipVideo;

/// Plays made-up clips without end. Its controls choose the map, the area, the side and the seed.
class MatchHighlightDemoRunner : public Component {
  COMPONENT(MatchHighlightDemoRunner)

 public:
  /// The one that has started last.
  static Ref<MatchHighlightDemoRunner> Instance() { return instance; }

  // Each breaks off the clip that runs, and begins one with the new choice.
  void NextMap();
  void NextArea();
  void OtherSide();
  void SetSeed(const std::string& digits);

  ClipHighlight clipHighlight;

 private:
  void Start() override;
  void Destroyed() override;

  void Run();
  void OnEncounterComplete(Ref<Encounter> encounter);
  Task RestartDelayed();

  static inline Ref<MatchHighlightDemoRunner> instance;

  Needed<Object> mapHolder;
  Needed<Template> controllerTemplate;
  Needed<ClipVideo> video;
  Needed<Label> title;

  Ref<MatchHighlightController> _matchHighlightController;
  Ref<Encounter> running;
};

}  // namespace vexa
