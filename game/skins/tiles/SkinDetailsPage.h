#pragma once

namespace vexa {

class Skin;

/// A second base for a page on which tapping a skin's tile does something.
class SkinDetailsPage {
 public:
  virtual void ShowSkinDetails(const Skin& skin) = 0;

 protected:
  ~SkinDetailsPage() = default;
};

}  // namespace vexa
