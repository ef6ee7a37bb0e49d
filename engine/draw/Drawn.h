#pragma once

namespace engine {

class Look;

/// A second base for every kind of component that drawing reads: graphics and renderers, masks and groups, cameras.
class Drawn {
 public:
  /// Adds all that drawing reads of it. Only those that are enabled are asked.
  virtual void SumUp(Look& look) = 0;

 protected:
  ~Drawn() = default;
};

}  // namespace engine
