#pragma once

namespace engine {

class FrameSum;

/// A second base for every kind of component that drawing reads: graphics and renderers, masks and groups, cameras.
class Drawn {
 public:
  /// Adds all that drawing reads of it. Only those that are enabled are asked.
  virtual void SumUp(FrameSum& sum) = 0;

 protected:
  ~Drawn() = default;
};

}  // namespace engine
