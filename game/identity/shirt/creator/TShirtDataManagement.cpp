/*
 * Keeps the record and the picture of the player's shirt as files. SaveTShirtData writes the
 * record itself and leaves the picture to a task, so the new picture isn't there yet when the call
 * returns.
 */
#include "game/identity/shirt/creator/TShirtDataManagement.h"

#include "engine/draw/RenderTexture.h"
#include "game/identity/shirt/BakeDown.h"

namespace vexa {

DESCRIBE_COMPONENT(TShirtDataManagement, Component)

void TShirtDataManagement::Construct(const TShirtSettings& settings, Ref<BakeDown> bakeDown) {
  _settings = settings;
  _bakeDown = std::move(bakeDown);
}

void TShirtDataManagement::Initialize() { DataReady.Raise(_settings.OwnFiles().OpenRecord<TShirtDataObject>()); }

void TShirtDataManagement::SaveTShirtData(const TShirtDataObject& record, const ShirtMaterials& materials) {
  _settings.OwnFiles().WriteRecord(ToJsonText(record));
  StartTask(SavePicture(materials));
}

// Taken by value, so that the list outlives the caller's. The copy still points to the same
// materials, and the picture shows them as they are at the end of the frame.
Task TShirtDataManagement::SavePicture(ShirtMaterials materials) {
  co_await EndOfFrame();
  const Ref<RenderTexture> picture = _bakeDown->Bake(BakeDown::BakeType::CreateUser, materials.ForBake());
  _settings.OwnFiles().WritePicture(picture->ReadPixels());
}

}  // namespace vexa
