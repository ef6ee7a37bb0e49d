/*
 * Registers component classes by name and works out their described members on first request.
 * Constructing a type enters it in the registry that `Find` searches. `Fields`, `FindField` and
 * `FindMethod` go through `Collect`, which makes a sample component and runs the describe
 * functions on it, base class first; the results are kept for later calls.
 */
#include "engine/core/ComponentType.h"

#include <stdexcept>
#include <unordered_map>

#include "engine/core/Component.h"

namespace engine {
namespace {

std::unordered_map<std::string_view, const ComponentType*>& Registry() {
  // A local static exists from its first use, which matters because `DESCRIBE_COMPONENT` registers
  // classes during static initialization, in no fixed order across files.
  static std::unordered_map<std::string_view, const ComponentType*> registry;
  return registry;
}

template <class Entry>
const Entry* FindLast(const std::vector<Entry>& entries, std::string_view name) {
  // Base members come first in the list, so the search from the back meets a derived class's
  // member before the one it hides.
  for (auto entry = entries.rbegin(); entry != entries.rend(); ++entry)
    if (entry->name == name) return &*entry;
  return nullptr;
}

}  // namespace

ComponentType::ComponentType(std::string_view name, const ComponentType* base, Maker make,
                             void (*describe)(Component&, Builder&))
    : name_(name), base_(base), make_(make), describe_(describe) {
  if (!Registry().emplace(name, this).second)
    throw std::logic_error("Two component classes are named " + std::string(name));
}

const ComponentType* ComponentType::Find(std::string_view name) {
  const auto found = Registry().find(name);
  return found == Registry().end() ? nullptr : found->second;
}

std::unique_ptr<Component> ComponentType::Make() const {
  if (!make_) throw std::logic_error(std::string(name_) + " can't stand alone");
  return make_();
}

const std::vector<ComponentField>& ComponentType::Fields() const {
  Collect();
  return fields_;
}

const ComponentField* ComponentType::FindField(std::string_view name) const { return FindLast(Fields(), name); }

const Method* ComponentType::FindMethod(std::string_view name) const {
  Collect();
  return FindLast(methods_, name);
}

// Fields lie at the same offsets in every instance, so one sample tells them all.
void ComponentType::Collect() const {
  if (collected_) return;
  const std::unique_ptr<Component> sample = Make();
  Builder builder(*this, *sample);
  DescribeWithBases(*sample, builder);
  collected_ = true;
}

// The builder belongs to the class being collected, so base members land in its lists and not in
// the base's own.
void ComponentType::DescribeWithBases(Component& sample, Builder& builder) const {
  if (base_) base_->DescribeWithBases(sample, builder);
  describe_(sample, builder);
}

void ComponentType::Builder::AddField(std::string_view name, Value field) {
  type_.fields_.push_back({name, field.type, static_cast<char*>(field.address) - reinterpret_cast<char*>(&sample_)});
}

}  // namespace engine
