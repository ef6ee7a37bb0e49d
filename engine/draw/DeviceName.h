#pragma once

namespace engine {

/// The number by which the GL context knows something, such as a texture, and which is deleted with this. When the
/// context is lost it reads as 0 and nothing is deleted: the next context gives out the same numbers.
class DeviceName {
 public:
  enum class Kind : unsigned char { Texture, Framebuffer, Renderbuffer, Buffer, VertexArray, Program };

  /// None yet.
  explicit DeviceName(Kind kind) : kind_(kind) {}
  DeviceName(const DeviceName&) = delete;
  ~DeviceName() { Delete(); }

  operator unsigned() const { return context_ == currentContext ? name_ : 0; }
  /// Has the context make one, in place of the last.
  unsigned Make();
  /// Takes over one that the present context has made, in place of the last.
  void Take(unsigned name);
  void Delete();

  /// The context is gone, and another stands in its place.
  static void ForgetAll() { ++currentContext; }

 private:
  static inline int currentContext = 0;

  Kind kind_;
  int context_ = 0;
  unsigned name_ = 0;
};

}  // namespace engine
