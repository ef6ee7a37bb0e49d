/*
 * Fills the button once, at its start, from the link state of that moment; a link made later
 * doesn't change it. Presses only run the shared button tween, forward on touch and back on
 * release.
 */
#include "game/app/accounts/ConnectButton.h"

#include "engine/draw/Sprite.h"
#include "game/app/DataManager.h"
#include "game/app/accounts/GooglePlayGames.h"
#include "game/ui/toolkit/glides/GlideHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(ConnectButton, Component, ConnectionType, ProfileImage, ProfileIdentifier, ButtonImage, ButtonTitle,
                   ButtonSubTitle, FallbackIcon)

void ConnectButton::Start() {
  const bool linked = IsLinked();
  ButtonTitle->SetText(NameOf(ConnectionType));
  ButtonSubTitle->SetPlainText(linked ? "Club is connected to " + ProfileIdentifier
                                      : "Connect to never lose your club");
  // Both sprites are optional, so the image may be given none.
  ButtonImage->SetSprite(linked ? ProfileImage : FallbackIcon);
}

void ConnectButton::OnPointerDown(const PointerEvent&) { GlideHelper::ButtonInteractTween(&GetObject(), true); }

void ConnectButton::OnPointerUp(const PointerEvent&) { GlideHelper::ButtonInteractTween(&GetObject(), false); }

// Google counts as linked once the game service names a user. Another kind added to the enum would
// fall into this branch too, unless it gets its own.
bool ConnectButton::IsLinked() const {
  if (ConnectionType == ConnectionTypes::Facebook) return DataManager::Instance().FacebookIsConnected();
  return !VornixGames::GooglePlayGames::Instance().GetUserId().empty();
}

}  // namespace vexa
