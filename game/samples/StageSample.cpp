#include "game/samples/StageSample.h"

#include "engine/assets/Template.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Texture.h"
#include "engine/ui/Image.h"
#include "engine/ui/RawImage.h"
#include "game/app/Preview.h"
#include "game/ui/framework/ModalManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/TopBarV3.h"

namespace vexa {

DESCRIBE_COMPONENT(StageSample, Component, dialog, studio, photo, OpenDialog, TakePhoto)

namespace {

constexpr int kPhotoSide = 160;

const Preview::Example likeAPage("Samples/Stage", [](Object&) {
  PageManager::Instance()->pageBackground->SetEnabled(true);
  PageManager::Instance()->topBar->ToggleVisibility(true, false);
});

}  // namespace

void StageSample::OpenDialog() {
  // The sample's dialog has no type of its own, and takes the one that none of the game's has.
  ModalManager::Instance()->GetModalConfig().Serve(ModalType::EMPTY, dialog->Path());
  ModalManager::Instance()->SetModalAndShow(ModalType::EMPTY);
}

void StageSample::TakePhoto() {
  const Ref<Object> sitting = studio->Instantiate();
  photo->SetTexture(Make<Texture>(sitting->GetBelow<Camera>()->Capture(kPhotoSide, kPhotoSide)));
  sitting->Destroy();
}

}  // namespace vexa
