#pragma once

#include "game/viewer/RoundActions.h"
#include "game/viewer/clips/MapType.h"
#include "game/viewer/hud/IntermissionTransition.h"

namespace vexa {

/// Where the 3D clips join the viewer's page: their place in the scene, their panel, and the two calls they get.
class ViewerHighlights : public Component {
  COMPONENT(ViewerHighlights)

 public:
  using SkipBehaviour = IntermissionTransition::SkipHighlighButtonBehaviour;

  /// Moves the clips' holder out of the page, to the top of the scene.
  void Open();
  /// Ends all that stands in the holder, and gives the sound back to the page. Harmless a second time.
  void Close();

  /// Passed over on a map that isn't among `AllowedHighlights`.
  void HighlightEvent(const RoundActions& action, MapType map);
  void SkipHighlightButtonClick(SkipBehaviour behaviour) { OnSkipClick.Raise(behaviour); }

  Event<const RoundActions&> OnHighlight;
  Event<SkipBehaviour> OnSkipClick;

  std::vector<MapType> AllowedHighlights;
  Needed<Object> HighlightClip3DHolder, highlightUI;
};

}  // namespace vexa
