/*
 * Makes one logo retriever and asks it for the logo twice, first without a record and then with
 * the JSON read from the record file. Each answer goes to its own image, which takes the texture's
 * size.
 */
#include "game/identity/tools/TestRetrieve.h"

#include "engine/platform/Files.h"
#include "game/identity/logo/LogoRetrieverController.h"

namespace vexa {

DESCRIBE_COMPONENT(TestRetrieve, Component, _fromDisk, _fromJSON, retrieverTemplate, _logoSettings)

namespace {

void ShowAtItsSize(RawImage& image, const Ref<Texture>& logo) {
  image.SetTexture(logo);
  image.GetObject().SetSize(Vec2(logo->Width(), logo->Height()));
}

}  // namespace

void TestRetrieve::Start() {
  const auto retriever = retrieverTemplate->Instantiate<LogoRetrieverController>(&GetObject());
  retriever->GetLogo([this](const Ref<Texture>& logo, const Ref<Texture>&) { ShowAtItsSize(*_fromDisk, logo); });

  const std::optional<std::string> json = Files::Read(_logoSettings.OwnFiles().RecordPath());
  // Without a record there is no second request: that image stays as it was and `CleanUp` isn't
  // called here.
  if (!json) return;
  const auto receive = [this, retriever](const Ref<Texture>& logo, const Ref<Texture>&) {
    ShowAtItsSize(*_fromJSON, logo);
    retriever->CleanUp();
  };
  retriever->GetLogo({this, receive}, json);
}

}  // namespace vexa
