#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Canvas;
class Image;
class RenderTexture;
}  // namespace engine

namespace vexa {

class FirstPersonRigController;
class UIDefuseBomb;

/// What lies over the viewpoint's picture. Scope and crosshair belong to the page and are shared by all actors, so only
/// the viewpoint's overlay touches them; it works without them too.
class FirstPersonUIController : public Component {
  COMPONENT(FirstPersonUIController)

 public:
  void SetImages(Ref<Image> scope, Ref<Image> crosshair);
  void SetRenderTexture(const Ref<RenderTexture>& renderTexture);

  /// A closed scope shows the crosshair, if the weapon has one.
  void SetScopeActive(bool isActive);
  void ActivateScope() { SetScopeActive(true); }
  void DeactivateScope() { SetScopeActive(false); }

  void RunDefuseBomb(float defuseTimeInSeconds) { StartTask(CoDefuseBomb(defuseTimeInSeconds)); }
  /// Breaks off a defuse, and gives back the crosshair that one has taken.
  void StartFresh();

 private:
  void Start() override;

  Task CoDefuseBomb(float defuseTimeInSeconds);
  void ShowDefuse(bool shown);

  /// With a camera of its own, which costs nothing while it is off.
  Needed<Canvas> _canvas;
  Needed<UIDefuseBomb> _defuseBomb;
  Needed<FirstPersonRigController> _firstPersonRigController;
  Ref<Image> _crosshair, _scope;
};

}  // namespace vexa
