#pragma once

#include <string_view>
#include <vector>

#include "engine/assets/XmlFile.h"

namespace engine {

class Component;
class Wiring;

/// Fills one component from the elements that speak of it, once the template's whole tree stands.
class FieldReader {
 public:
  FieldReader(Component& component, const Wiring& wiring, XmlFile& file);

  /// Attributes are fields; child elements are records, lists and maps.
  void Read(const XmlElement& element);
  /// Binds by name the references that no element gave. With `checkNeeded`, reports the needed ones that stay empty.
  void BindTheRest(int line, bool checkNeeded);

 private:
  struct Field {
    std::string_view name;
    Value value;
  };
  using Fields = std::vector<Field>;

  static Fields FieldsOf(Value record);

  void ReadFields(const Fields& fields, const XmlElement& element, std::string_view ownerName);
  void ReadText(Value value, std::string_view text);
  void ReadElement(Value value, const XmlElement& element);
  void ReadItems(Value container, const XmlElement& element);
  void ReadItem(Value container, XmlElement item);
  void Bind(const Field& field, int line, bool checkNeeded);
  void CheckNeeded(Value record, const XmlElement& element);

  Component& component_;
  const Wiring& wiring_;
  XmlFile& file_;
  Fields fields_;
  std::vector<const void*> given_;
};

}  // namespace engine
