#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "engine/core/Reflection.h"

namespace engine {

/// A described field of a component.
struct ComponentField {
  std::string_view name;
  const Type* type;
  std::ptrdiff_t offset;

  Value In(Component& component) const { return {reinterpret_cast<char*>(&component) + offset, type}; }
};

/// A described method: one that templates and animation clips can call by name. It takes one argument at most.
struct Method {
  std::string_view name;
  const Type* parameter;  ///< null without one
  void (*call)(Component& target, const void* argument);
};

/// A component class as templates know it.
class ComponentType {
 public:
  /// Collects what DESCRIBE_COMPONENT lists.
  class Builder;
  using Maker = std::unique_ptr<Component> (*)();

  /// `make` is null for a class that can't stand alone.
  ComponentType(std::string_view name, const ComponentType* base, Maker make, void (*describe)(Component&, Builder&));

  /// The class of this name, or null.
  static const ComponentType* Find(std::string_view name);

  std::string_view Name() const { return name_; }
  bool IsA(const ComponentType& other) const { return this == &other || (base_ && base_->IsA(other)); }
  bool CanBeMade() const { return make_; }
  std::unique_ptr<Component> Make() const;

  /// With those of the base classes first. Only for a class that can be made.
  const std::vector<ComponentField>& Fields() const;
  /// Null when there is none; a derived class hides its base's.
  const ComponentField* FindField(std::string_view name) const;
  const Method* FindMethod(std::string_view name) const;

 private:
  void Collect() const;
  void DescribeWithBases(Component& sample, Builder& builder) const;

  std::string_view name_;
  const ComponentType* base_;
  Maker make_;
  void (*describe_)(Component&, Builder&);
  mutable bool collected_ = false;
  mutable std::vector<ComponentField> fields_;
  mutable std::vector<Method> methods_;
};

class ComponentType::Builder {
 public:
  template <auto member, class Owner>
  void Add(std::string_view name, Owner& sample) {
    if constexpr (std::is_member_function_pointer_v<decltype(member)>)
      AddMethod<member, Owner>(name, member);
    else
      AddField(FieldName(name), ValueOf(sample.*member));
  }

  template <class T>
  static constexpr Maker MakerOf() {
    if constexpr (std::is_default_constructible_v<T>)
      return []() -> std::unique_ptr<Component> { return std::make_unique<T>(); };
    else
      return nullptr;
  }

 private:
  friend class ComponentType;

  Builder(const ComponentType& type, Component& sample) : type_(type), sample_(sample) {}

  void AddField(std::string_view name, Value field);

  template <auto method, class Owner, class Class>
  void AddMethod(std::string_view name, void (Class::*)()) {
    type_.methods_.push_back(
        {name, nullptr, [](Component& target, const void*) { (static_cast<Owner&>(target).*method)(); }});
  }
  template <auto method, class Owner, class Class, class Parameter>
  void AddMethod(std::string_view name, void (Class::*)(Parameter)) {
    using Argument = std::remove_cvref_t<Parameter>;
    type_.methods_.push_back({name, &TypeOf<Argument>(), [](Component& target, const void* argument) {
                                (static_cast<Owner&>(target).*method)(*static_cast<const Argument*>(argument));
                              }});
  }

  const ComponentType& type_;
  Component& sample_;
};

}  // namespace engine

/// Opens the body of a component class that templates can name and copies can carry. What follows it is private.
#define COMPONENT(Class)                                                           \
 public:                                                                           \
  using Described = Class;                                                         \
  static const ::engine::ComponentType& StaticType();                              \
  const ::engine::ComponentType& GetType() const override { return StaticType(); } \
                                                                                   \
 private:

/// Stands in the class's .cpp file and lists the fields that templates set and copies carry, and the methods that
/// templates and clips may call: `DESCRIBE_COMPONENT(Home_Page, GamePage, news, badge, OnNewsClick)`.
#define DESCRIBE_COMPONENT(Class, Base, ...)                                                                           \
  const ::engine::ComponentType& Class::StaticType() {                                                                 \
    static const ::engine::ComponentType type(                                                                         \
        #Class, &Base::StaticType(), ::engine::ComponentType::Builder::MakerOf<Class>(),                               \
        []([[maybe_unused]] ::engine::Component& sample, [[maybe_unused]] ::engine::ComponentType::Builder& builder) { \
          ENGINE_FOR_EACH(ENGINE_ADD_MEMBER, __VA_ARGS__)                                                              \
        });                                                                                                            \
    return type;                                                                                                       \
  }                                                                                                                    \
  [[maybe_unused]] static const auto& registered##Class = Class::StaticType();

#define ENGINE_ADD_MEMBER(member) builder.Add<&Described::member>(#member, static_cast<Described&>(sample));
