#include "game/identity/TShirtDataObject.h"

#include "engine/core/Json.h"

namespace vexa {

void VisitSparingShirts::operator()(std::string_view name, engine::Value field) const {
  if (field.type != &engine::TypeOf<std::shared_ptr<TShirtDataObject>>()) return visit_(name, field);
  try {
    visit_(name, field);
  } catch (const JsonError&) {
    field.type->clear(field.address);
  }
}

}  // namespace vexa
