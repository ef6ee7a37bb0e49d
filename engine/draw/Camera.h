#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/draw/Drawn.h"
#include "engine/draw/LayerMask.h"
#include "engine/draw/View.h"

namespace engine {

class Canvas;
class RenderTexture;
class Stage3D;

/// Draws the renderers of its layers, and then its canvases, into the screen or a texture: in every drawn frame while
/// it is enabled, and whenever it is told to. It looks along its object's +z; one that has a canvas faces that
/// instead, wherever its object stands, and of its lens only kind, angle and shift count. One on a canvas's
/// `Stage3D` draws only as that stage's camera, or into a texture.
class Camera : public Component, public Drawn {
  COMPONENT(Camera)

 public:
  /// What is wiped before it draws: colour and depth, only depth, or nothing.
  MEMBER_ENUM(Clear, Color, Depth, Nothing);
  /// How the edges of opaque 3D are smoothed. `Automatic` takes the `EdgeFilter` where the software renderer draws the
  /// screen, and else multisampling. The filter works on the screen only.
  MEMBER_ENUM(Smoothing, Automatic, Multisampling, Filter, Off);

  /// The enabled cameras of active objects, by rising depth, without those that only a stage draws through.
  static std::vector<Camera*> Enabled();

  /// Cameras of one target draw by rising depth.
  float Depth() const { return depth_; }
  void SetDepth(float depth) { depth_ = depth; }
  Clear GetClear() const { return clear_; }
  void SetClear(Clear clear) { clear_ = clear; }
  /// Its alpha counts in a texture; the screen is always opaque.
  Color ClearColor() const { return clearColor_; }
  void SetClearColor(Color color) { clearColor_ = color; }
  /// The layers of the renderers it sees. Its canvases are drawn whatever their layers are.
  LayerMask Layers() const { return layers_; }
  void SetLayers(LayerMask layers) { layers_ = layers; }
  Smoothing GetSmoothing() const { return smoothing_; }
  void SetSmoothing(Smoothing smoothing) { smoothing_ = smoothing; }

  void SetOrthographic(bool orthographic) { orthographic_ = orthographic; }
  /// Vertical, in degrees.
  float FieldOfView() const { return fieldOfView_; }
  void SetFieldOfView(float degrees) { fieldOfView_ = degrees; }
  Vec2 LensShift() const { return lensShift_; }
  void SetLensShift(Vec2 shift) { lensShift_ = shift; }
  Lens GetLens() const;
  /// Its object's place and turn, without the scale.
  Mat4 Placement() const;

  /// None: the screen.
  const Ref<RenderTexture>& Target() const { return target_; }
  void SetTarget(Ref<RenderTexture> target);
  /// A camera whose texture was destroyed draws nowhere.
  bool DrawsToScreen() const { return !target_.WasSet(); }
  PixelSize TargetSize() const;

  /// Converts between the world and points on its target.
  View GetView() const;

  /// Draws once, now, enabled or not, after bringing layout and text up to date.
  void Render();
  /// The same into another texture, to which its canvases are fitted meanwhile.
  void RenderInto(const Ref<RenderTexture>& texture);
  /// Its picture alone at this size, on a transparent ground unless it clears to a colour.
  Bitmap Capture(int width, int height);

  void SumUp(FrameSum& sum) override;

 private:
  friend class RenderTexture;
  friend class Screen;

  /// In a stepped app, lets the enabled cameras of this texture draw unless they have in this frame.
  static void CatchUp(const RenderTexture& texture);

  void Enable() override;
  void Disable() override;
  /// The stage on a canvas in whose rectangle it draws, or null.
  const Stage3D* ServedStage() const;
  /// `leavesDepth` keeps the target's depth for whoever draws next.
  void Draw(bool leavesDepth);
  void ApplyEffects(RenderTexture& target);

  float depth_ = 0;
  Clear clear_ = Clear::Color;
  Color clearColor_ = Color::Clear();
  LayerMask layers_ = LayerMask::All();
  Smoothing smoothing_ = Smoothing::Automatic;
  bool orthographic_ = false;
  /// Half the height of what it sees when orthographic.
  float orthographicSize_ = 5;
  float fieldOfView_ = 60;
  float nearPlane_ = 0.1f;
  float farPlane_ = 1000;
  Vec2 lensShift_;
  Ref<RenderTexture> target_;
  std::int64_t drawnFrame_ = -1;
};

}  // namespace engine
