/*
 * Reads materials from XML, keeps the values set on them and hands these to a shader's program
 * when something is drawn. Parse makes a material from its shader, then applies the state, then
 * the properties, and throws at the first name it doesn't know. Set values live apart from the
 * shader's defaults and are looked up by name, so Use falls back property by property. Changes of
 * values and state renew number_, which SumUp adds to the frame's sum; textures are added on their
 * own.
 */
#include "engine/draw/Material.h"

#include <pugixml.hpp>
#include <stdexcept>

#include "engine/assets/Assets.h"
#include "engine/core/Clock.h"
#include "engine/core/Reflection.h"
#include "engine/draw/FrameSum.h"
#include "engine/draw/Program.h"
#include "engine/draw/Shader.h"
#include "engine/draw/Texture.h"

namespace engine {
namespace {

template <class T>
T Parsed(pugi::xml_attribute attribute) {
  T value{};
  ParseInto(ValueOf(value), attribute.value());
  return value;
}

[[noreturn]] void Refuse(std::string_view what, std::string_view name) {
  throw std::runtime_error("there is no " + std::string(what) + " \"" + std::string(name) + '"');
}

void ReadState(pugi::xml_node root, Material& material) {
  // The blend comes first, since the others may overrule what goes with it.
  if (root.attribute("blend")) material.SetBlend(Parsed<Blend>(root.attribute("blend")));
  // Taken only now, it holds what SetBlend chose, and the attributes change just the fields they
  // name. A blend other than Opaque turns writesDepth off, but an explicit writesDepth overrules
  // that, wherever the two stand in the element.
  DrawState state = material.State();
  for (const pugi::xml_attribute attribute : root.attributes()) {
    const std::string_view name = attribute.name();
    if (name == "depthTest")
      state.depthTest = Parsed<DepthTest>(attribute);
    else if (name == "writesDepth")
      state.writesDepth = Parsed<bool>(attribute);
    else if (name == "cull")
      state.cull = Parsed<Cull>(attribute);
    else if (name == "queue")
      material.SetRenderQueue(Parsed<int>(attribute));
    else if (name != "shader" && name != "blend")
      Refuse("attribute", name);
  }
  material.SetState(state);
}

Ref<Texture> ReadTexture(pugi::xml_node node) {
  const Ref<Texture> texture = Texture::Load(node.attribute("value").value());
  if (!texture) Refuse("picture", node.attribute("value").value());
  if (node.attribute("wrap")) texture->SetWrap(Parsed<Wrap>(node.attribute("wrap")));
  if (node.attribute("separateAlpha").as_bool()) texture->KeepAlphaSeparate();
  return texture;
}

// The name is checked before the kind. The kind isn't compared with the property's type: an Int
// property is filled by a float element, and GetInt cuts off its fraction.
void ReadProperty(pugi::xml_node node, Material& material) {
  const std::string_view kind = node.name();
  const std::string_view name = node.attribute("name").value();
  const pugi::xml_attribute value = node.attribute("value");
  if (!material.HasProperty(name)) Refuse("property", name);
  if (kind == "texture") return material.SetTexture(name, ReadTexture(node));
  if (kind == "color") return material.SetColor(name, Parsed<Color>(value));
  if (kind == "vector") return material.SetVector(name, Parsed<Vec4>(value));
  if (kind == "float") return material.SetFloat(name, Parsed<float>(value));
  Refuse("element", kind);
}

// Without a texture the property's default serves as a plain colour, so that the unit doesn't keep
// what an earlier draw bound there.
void BindOrStandard(int unit, const Ref<Texture>& texture, Sampling sampling, Vec4 standard) {
  if (texture) return texture->Bind(unit, sampling);
  Device::Get().BindColor(unit, ToPixel({standard.r, standard.g, standard.b, standard.a}));
}

}  // namespace

Ref<Material> Material::Load(std::string_view path) {
  return Assets::Cached<Material>(path, [&]() -> Ref<Material> {
    const std::optional<std::string> text = Assets::Read(std::string(path) + ".material");
    if (!text) return nullptr;
    const Ref<Material> material = Parse(*text);
    // The name is what follows the last slash: "ui/Glow" gives "Glow". Without a slash rfind
    // returns npos, which wraps to 0 when 1 is added, and the whole path stays.
    material->SetName(std::string(path.substr(path.rfind('/') + 1)));
    return material;
  });
}

Ref<Material> Material::Parse(std::string_view text) {
  pugi::xml_document document;
  if (const auto result = document.load_buffer(text.data(), text.size()); !result)
    throw std::runtime_error(result.description());
  const pugi::xml_node root = document.child("material");
  const Ref<Shader> shader = Shader::Load(root.attribute("shader").value());
  if (!shader) Refuse("shader", root.attribute("shader").value());

  const Ref<Material> material = Make<Material>(shader);
  ReadState(root, *material);
  for (const pugi::xml_node node : root.children()) ReadProperty(node, *material);
  return material;
}

// name_ is declared before shader_, so it is read from the shader before the move empties the
// argument. Swapping the two members in the class would break this.
Material::Material(Ref<Shader> shader) : name_(shader->Name()), shader_(std::move(shader)) {}

// The copy takes number_ along, so both add the same number to a sum until one of them changes.
Ref<Material> Material::Copy() const { return Make<Material>(*this); }

bool Material::HasProperty(std::string_view name) const { return shader_->FindProperty(name); }

Vec4 Material::GetVector(std::string_view name) const {
  if (const auto set = values_.find(name); set != values_.end()) return set->second;
  const Shader::Property* property = shader_->FindProperty(name);
  return property ? property->standard : Vec4(0);
}

Color Material::GetColor(std::string_view name) const {
  const Vec4 value = GetVector(name);
  return {value.r, value.g, value.b, value.a};
}

Ref<Texture> Material::GetTexture(std::string_view name) const {
  const auto set = textures_.find(name);
  return set == textures_.end() ? nullptr : set->second;
}

void Material::SetVector(std::string_view name, Vec4 value) {
  // Setting the same value again keeps the number, so code may do it every frame without the sum
  // seeing a change.
  if (const auto set = values_.find(name); set != values_.end() && set->second == value) return;
  values_[std::string(name)] = value;
  number_ = NewNumber();
}

// No new number is needed, since SumUp adds each texture itself.
void Material::SetTexture(std::string_view name, Ref<Texture> texture) {
  textures_[std::string(name)] = std::move(texture);
}

void Material::SetState(const DrawState& state) {
  state_ = state;
  number_ = NewNumber();
}

void Material::SetRenderQueue(int queue) {
  renderQueue_ = queue;
  number_ = NewNumber();
}

void Material::SetBlend(Blend blend) {
  number_ = NewNumber();
  state_.blend = blend;
  state_.writesDepth = blend == Blend::Opaque;
  renderQueue_ = blend == Blend::Opaque ? kOpaqueQueue : kTransparentQueue;
}

void Material::SumUp(FrameSum& sum) const {
  sum.Add(number_);
  for (const auto& [name, texture] : textures_) sum.AddTexture(texture);
  if (shader_->ReadsTime()) sum.NeverRests();
}

Program* Material::Use(std::string_view variant) const {
  Program* program = shader_->Compiled(variant);
  if (!program) return nullptr;
  program->Use();
  program->Set("time", static_cast<float>(Clock::GameTime()));
  Device::Get().Apply(state_);

  const Sampling sampling = shader_->ReadsMipmaps() ? Sampling::Mipmapped : Sampling::Bilinear;
  // Every property is written, since the program keeps what the last material with this shader left in it.
  int unit = Device::kFirstMaterialUnit;
  for (const auto& [name, type, standard] : shader_->Properties()) {
    // A property that this variant doesn't use takes no texture unit: if the second of three
    // pictures is missing, the third gets kFirstMaterialUnit + 1.
    if (program->Location(name) < 0) continue;
    using enum Shader::Property::Type;
    switch (type) {
      case Float: program->Set(name, GetFloat(name)); break;
      case Int: program->Set(name, GetInt(name)); break;
      case Vector2: program->Set(name, Vec2(GetVector(name))); break;
      case Vector3: program->Set(name, Vec3(GetVector(name))); break;
      case Vector4: program->Set(name, GetVector(name)); break;
      case Picture:
        BindOrStandard(unit, GetTexture(name), sampling, standard);
        program->Set(name, unit++);
        break;
    }
  }
  return program;
}

}  // namespace engine
