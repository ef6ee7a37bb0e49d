#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/core/Math.h"
#include "engine/core/NewNumber.h"
#include "engine/core/Ref.h"
#include "engine/draw/DrawState.h"

namespace engine {

class FrameSum;
class Program;
class Shader;
class Texture;

/// A shader with values for its properties and the state it draws in. A loaded material is shared by all who load
/// it: change a Copy(), or the own material of a renderer or an image.
class Material : public Resource {
 public:
  /// Renderers draw by rising queue. From kFirstTransparentQueue on they draw after everything opaque: from far to
  /// near, or at their place in a canvas.
  static constexpr int kOpaqueQueue = 2000;
  static constexpr int kFirstTransparentQueue = 2501;
  static constexpr int kTransparentQueue = 3000;

  /// The file `assets/<path>.material`; none when it is missing, or faulty, which is logged.
  static Ref<Material> Load(std::string_view path);
  /// From the text of such a file. Throws when it is faulty.
  static Ref<Material> Parse(std::string_view text);

  /// An opaque material with the shader's default values. Throws without a shader.
  explicit Material(Ref<Shader> shader);

  Ref<Material> Copy() const;

  const std::string& Name() const { return name_; }
  void SetName(std::string name) { name_ = std::move(name); }
  const Ref<Shader>& GetShader() const { return shader_; }

  /// Whether the shader has such a property. Setting one that it hasn't is harmless.
  bool HasProperty(std::string_view name) const;

  /// What isn't set reads as the shader's default, or else as zero or none.
  float GetFloat(std::string_view name) const { return GetVector(name).x; }
  int GetInt(std::string_view name) const { return static_cast<int>(GetFloat(name)); }
  Vec4 GetVector(std::string_view name) const;
  Color GetColor(std::string_view name) const;
  Ref<Texture> GetTexture(std::string_view name) const;

  void SetFloat(std::string_view name, float value) { SetVector(name, {value, 0, 0, 0}); }
  void SetInt(std::string_view name, int value) { SetFloat(name, static_cast<float>(value)); }
  void SetVector(std::string_view name, Vec4 value);
  /// The shader gets it with straight alpha.
  void SetColor(std::string_view name, Color color) { SetVector(name, {color.r, color.g, color.b, color.a}); }
  void SetTexture(std::string_view name, Ref<Texture> texture);

  /// A canvas takes only the blend from it, and reads Opaque as Alpha.
  const DrawState& State() const { return state_; }
  void SetState(const DrawState& state);
  /// Also sets what usually goes with it: only Opaque writes depth and stands in the opaque queue.
  void SetBlend(Blend blend);

  int RenderQueue() const { return renderQueue_; }
  void SetRenderQueue(int queue);
  bool IsTransparent() const { return renderQueue_ >= kFirstTransparentQueue; }

  /// Never rests while its shader reads the time.
  void SumUp(FrameSum& sum) const;

  /// Readies the device to draw with it: program, state, properties, and the uniform `time`. Returns the program for
  /// the caller's own uniforms, or null when the shader doesn't compile.
  Program* Use(std::string_view variant = {}) const;

 private:
  std::string name_;
  Ref<Shader> shader_;
  DrawState state_;
  int renderQueue_ = kOpaqueQueue;
  std::map<std::string, Vec4, std::less<>> values_;
  std::map<std::string, Ref<Texture>, std::less<>> textures_;
  /// A new one with every change.
  std::int64_t number_ = NewNumber();
};

}  // namespace engine
