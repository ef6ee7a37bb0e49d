#pragma once

#include <string>

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pointer.h"
#include "game/Engine.h"

namespace vexa {

/// Shows whether the team is linked to an account of one kind. It gives way under a finger, but a click does nothing.
class ConnectButton : public Component, public PressHandler {
  COMPONENT(ConnectButton)

 public:
  MEMBER_ENUM(ConnectionTypes, Facebook, Google);

  ConnectionTypes ConnectionType = ConnectionTypes::Facebook;
  /// The account's picture and name, shown when it is linked.
  Optional<Sprite> ProfileImage;
  std::string ProfileIdentifier;

 private:
  void Start() override;
  void OnPointerDown(const PointerEvent&) override;
  void OnPointerUp(const PointerEvent&) override;
  bool IsLinked() const;

  Needed<Image> ButtonImage;
  Needed<Label> ButtonTitle, ButtonSubTitle;
  Optional<Sprite> FallbackIcon;
};

}  // namespace vexa
