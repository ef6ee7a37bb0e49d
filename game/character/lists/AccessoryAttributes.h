#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

ENUM(AccessoryType, None, Hair, Hat, Beard, EyeWear, Headphones);

/// Stands on the root of an accessory's template.
class AccessoryAttributes : public Component {
  COMPONENT(AccessoryAttributes)

 public:
  AccessoryType GetAccessoryType() const { return _accessoryType; }
  void SetType(AccessoryType type) { _accessoryType = type; }
  /// Whether it is made of hair, and so takes the hair's colour.
  bool IsHair() const { return _accessoryType == AccessoryType::Hair || _accessoryType == AccessoryType::Beard; }
  bool IsHat() const { return _accessoryType == AccessoryType::Hat; }
  /// How much wider to each side and how much higher a headset's band must be to go over it, in metres.
  Vec2 HeadbandRoom() const { return _headbandRoom; }
  /// A crest or a wide brim leaves no way for the band at all.
  bool TakesHeadset() const { return _takesHeadset; }

 private:
  AccessoryType _accessoryType = AccessoryType::None;
  Vec2 _headbandRoom{0};
  bool _takesHeadset = true;
};

}  // namespace vexa
