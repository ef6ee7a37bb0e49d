/*
 * Describes a collection's line and lets it switch its own radio button on. `parent` is not among
 * the described fields.
 */
#include "game/skins/older/SkinCollectionListItem.h"

#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "game/skins/selector/SkinFilter_Modal.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinCollectionListItem, Component, index, collectionName, nameTxt, radioButton, ToggleOn)

void SkinCollectionListItem::ToggleOn() { radioButton->SetOn(true); }

}  // namespace vexa
