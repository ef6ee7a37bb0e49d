#include "engine/draw/Shader.h"

#include <sstream>
#include <stdexcept>

#include "engine/assets/Assets.h"
#include "engine/core/Log.h"
#include "engine/draw/Device.h"
#include "engine/draw/Program.h"

namespace engine {
namespace {

constexpr int kDeepestInclude = 8;
using PropertyType = Shader::Property::Type;

std::optional<PropertyType> PropertyTypeNamed(std::string_view name) {
  static constexpr std::pair<std::string_view, PropertyType> kTypes[] = {
      {"float", PropertyType::Float},  {"int", PropertyType::Int},      {"vec2", PropertyType::Vector2},
      {"vec3", PropertyType::Vector3}, {"vec4", PropertyType::Vector4}, {"sampler2D", PropertyType::Picture}};
  for (const auto& [spelling, type] : kTypes)
    if (spelling == name) return type;
  return std::nullopt;
}

/// Reads a line such as `uniform vec4 _Color;  // default 1 1 1 1`.
std::optional<Shader::Property> DeclaredProperty(const std::string& line) {
  std::istringstream words(line);
  std::string keyword, typeName, name, comment, remark;
  words >> keyword >> typeName >> name >> comment >> remark;
  const std::optional<PropertyType> type = PropertyTypeNamed(typeName);
  if (keyword != "uniform" || !type || !name.starts_with('_') || !name.ends_with(';')) return std::nullopt;

  name.pop_back();
  Shader::Property property{name, *type, Vec4(*type == PropertyType::Picture ? 1 : 0)};
  if (remark == "default")
    words >> property.standard.x >> property.standard.y >> property.standard.z >> property.standard.w;
  return property;
}

std::string Definitions(std::string_view variant) {
  std::istringstream macros{std::string(variant)};
  std::string definitions;
  for (std::string macro; macros >> macro;) definitions += "#define " + macro + '\n';
  return definitions;
}

}  // namespace

Ref<Shader> Shader::Load(std::string_view name) {
  return Assets::Cached<Shader>(name, [&]() -> Ref<Shader> {
    const std::optional<std::string> source = Assets::Read("shaders/" + std::string(name) + ".glsl");
    return source ? Make<Shader>(std::string(name), *source) : nullptr;
  });
}

Shader::Shader(std::string name, std::string_view source) : name_(std::move(name)) { Append(source, 0); }

const Shader::Property* Shader::FindProperty(std::string_view name) const {
  const auto found = std::ranges::find(properties_, name, &Property::name);
  return found == properties_.end() ? nullptr : &*found;
}

Program* Shader::Compiled(std::string_view variant) {
  if (const auto known = variants_.find(variant); known != variants_.end()) return known->second;
  Program*& program = variants_[std::string(variant)];
  Guard("the shader " + name_, [&] { program = &Device::Get().ProgramFor(Definitions(variant) + source_); });
  return program;
}

bool Shader::ReadsTime() const {
  return std::ranges::any_of(variants_,
                             [](const auto& variant) { return variant.second && variant.second->ReadsTime(); });
}

void Shader::Append(std::string_view source, int depth) {
  constexpr std::string_view kInclude = "#include \"";
  std::istringstream lines{std::string(source)};
  for (std::string line; std::getline(lines, line);) {
    if (line.starts_with(kInclude)) {
      const std::string file = line.substr(kInclude.size(), line.find('"', kInclude.size()) - kInclude.size());
      const std::optional<std::string> included = Assets::Read("shaders/" + file);
      if (!included || depth == kDeepestInclude)
        throw std::runtime_error("the shader " + name_ + " can't include " + file);
      Append(*included, depth + 1);
      continue;
    }
    // Kept out of the source, so that a shader which only adds this to another shares that one's programs.
    if (line.starts_with("#pragma no_mipmaps")) {
      readsMipmaps_ = false;
      continue;
    }
    const std::optional<Property> property = DeclaredProperty(line);
    if (property && !FindProperty(property->name)) properties_.push_back(*property);
    source_ += line + '\n';
  }
}

}  // namespace engine
