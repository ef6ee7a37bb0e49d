#pragma once

#include <optional>

#include "engine/ui/LayoutController.h"

namespace engine {

/// Says what room its object asks for, in place of what its label, image or group would say; or keeps it out of its
/// parent's layout.
class LayoutItem : public Component {
  COMPONENT(LayoutItem)

 public:
  bool IsIgnored() const { return ignored_; }
  void SetIgnored(bool ignored);

  float Minimum(Dimension dimension) const { return dimension == Horizontal ? minWidth_ : minHeight_; }
  void SetMinimum(Dimension dimension, float size);
  std::optional<float> Preferred(Dimension dimension) const { return dimension == Horizontal ? width_ : height_; }
  void SetPreferred(Dimension dimension, std::optional<float> size);
  /// Its weight when the group shares out spare room.
  float Flexible(Dimension dimension) const { return dimension == Horizontal ? flexibleWidth_ : flexibleHeight_; }
  void SetFlexible(Dimension dimension, float weight);

  void FieldsChanged() override;

 private:
  void Enable() override { FieldsChanged(); }
  void Disable() override { FieldsChanged(); }

  bool ignored_ = false;
  float minWidth_ = 0, minHeight_ = 0;
  std::optional<float> width_, height_;
  float flexibleWidth_ = 0, flexibleHeight_ = 0;
};

}  // namespace engine
