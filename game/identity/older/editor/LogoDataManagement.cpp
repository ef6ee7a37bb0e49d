/*
 * Supplies the editor with records and saves what the view shows. Once the asset lists are ready,
 * the stored record is tried and announced through `DataReady`; resets and random draws take the
 * same way. A save asks the view for both the record and the picture.
 */
#include "game/identity/older/editor/LogoDataManagement.h"

#include "game/identity/logo/RandomLogo.h"
#include "game/identity/older/TextureScaler.h"
#include "game/identity/older/editor/LogoView.h"

namespace vexa {

DESCRIBE_COMPONENT(LogoDataManagement, Component)

void LogoDataManagement::Construct(const LogoSettings& settings, Ref<LogoView> view, Ref<LogoCreatorPresets> presets,
                                   std::shared_ptr<LogoAssetManagement> assets) {
  _logoSettings = settings;
  _logoView = std::move(view);
  _logoCreatorPresets = std::move(presets);
  _logoAssetManagement = std::move(assets);
  _logoAssetManagement->AssetsReady.Add(this, &LogoDataManagement::Initialize);
}

void LogoDataManagement::Initialize() {
  const std::optional<LogoDataObject> record = _logoSettings.OwnFiles().OpenRecord<LogoDataObject>();
  // A stored record that can't be shown counts as none, so the listeners fall back to their
  // defaults.
  DataReady.Raise(record && FitsTheLists(*record) ? record : std::nullopt);
}

// Tests a record by showing it and catching what that throws. This changes the view, so
// `DataReady` has to follow and set it afresh.
bool LogoDataManagement::FitsTheLists(const LogoDataObject& record) const {
  try {
    _logoView->Show(record);
    return true;
  } catch (const std::exception&) {
    return false;
  }
}

void LogoDataManagement::ImportRandomData() {
  DataReady.Raise(RandomLogo(*_logoCreatorPresets, *_logoAssetManagement).ToRecord(_logoView->TextSetup()->GetText()));
}

void LogoDataManagement::SaveLogoData() {
  _logoSettings.OwnFiles().WriteRecord(ToJsonText(_logoView->GatherData()));
  StartTask(SavePicture());
}

Task LogoDataManagement::SavePicture() {
  // The picture is taken from the camera, so it waits until the frame has been drawn.
  co_await EndOfFrame();
  Ref<Texture> picture = Make<Texture>(_logoView->ReadShownPixels());
  const int side = _logoSettings.LogoSize();
  // The pixels come at the size the logo has on the screen, while the stored picture is a square
  // of the size in the settings.
  TextureScaler::scale(picture, side, side, TextureScaler::FilterMode::Trilinear);
  _logoSettings.OwnFiles().WritePicture(picture->ReadPixels());
}

}  // namespace vexa
