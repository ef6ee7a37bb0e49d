#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"
#include "engine/core/Ref.h"

namespace engine {

class Program;

/// A file `assets/shaders/<name>.glsl` with both stages, between `#ifdef VERTEX` and `#ifdef FRAGMENT`. It may
/// `#include "other.glsl"`. Uniforms whose names begin with an underscore, one a line, are the properties of its
/// materials; a comment `// default 1 0.5 0 1` behind one gives its value, or a texture's colour, while none is set.
/// With a line `#pragma no_mipmaps` those textures are read at their full size only, and no mipmaps are made for them.
class Shader : public Resource {
 public:
  struct Property {
    enum class Type { Float, Int, Vector2, Vector3, Vector4, Picture };

    std::string name;
    Type type = Type::Float;
    Vec4 standard{0};
  };

  /// By the file's name, without folder and ending; none when there is no such file. Nothing is compiled yet.
  static Ref<Shader> Load(std::string_view name);

  /// Throws when something that `source` includes is missing.
  Shader(std::string name, std::string_view source);

  const std::string& Name() const { return name_; }
  const std::vector<Property>& Properties() const { return properties_; }
  const Property* FindProperty(std::string_view name) const;
  bool ReadsMipmaps() const { return readsMipmaps_; }
  /// Whether a variant that has been compiled uses the uniform `time`.
  bool ReadsTime() const;

  /// The shader compiled with the macros named in `variant`, apart by spaces, such as "MASKED". Null when it doesn't
  /// compile, which is logged once.
  Program* Compiled(std::string_view variant = {});

 private:
  void Append(std::string_view source, int depth);

  std::string name_;
  std::string source_;
  std::vector<Property> properties_;
  bool readsMipmaps_ = true;
  std::map<std::string, Program*, std::less<>> variants_;
};

}  // namespace engine
