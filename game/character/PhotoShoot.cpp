#include "game/character/PhotoShoot.h"

#include <algorithm>
#include <tuple>

#include "engine/assets/Template.h"
#include "engine/core/Log.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/Shader.h"
#include "engine/motion/Animator.h"
#include "engine/platform/PngFile.h"
#include "game/character/CharacterCreator.h"
#include "game/character/CharacterUniformController.h"
#include "game/character/studio/PhotoShootTask.h"
#include "game/character/studio/PlayerHeadPhotoCacheManager.h"
#include "game/skins/SkinCacheManager.h"
#include "game/skins/SkinMaterialConfig.h"
#include "game/skins/models/ModelReferenceScript.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(PhotoShoot, Component, cameraWeaponSkin, cameraPlayerModel_HeadAndShoulders, playerSpawnPoint,
                   weaponStand, skinMaterialTemplate, characterCreatorTemplate)

namespace {

using RequestType = PhotoShootTask::RequestType;

/// On its stand, where the skin camera sees a little more than this.
constexpr float kWeaponWidth = 1;
constexpr const char* kPhotoPose = "man_photo";

void ReleaseShownPicture(PhotoShootRequester& requester) {
  if (requester.GetRenderTexture()) requester.ReleaseRenderTexture();
}

/// Making them would take longer than the photo, for which the pictures have the right size already.
Ref<Material> WithoutMipmaps(const Material& skinMaterial) {
  const Ref<Material> material = Make<Material>(Shader::Load("weapon-skin-photo"));
  for (const Shader::Property& property : material->GetShader()->Properties()) {
    if (property.type == Shader::Property::Type::Picture)
      material->SetTexture(property.name, skinMaterial.GetTexture(property.name));
    else
      material->SetVector(property.name, skinMaterial.GetVector(property.name));
  }
  return material;
}

/// Beside the frame loop, which would otherwise do it when the weapon is drawn.
std::vector<Job<bool>> UnpackPictures(const Ref<Material>& skinMaterial) {
  if (!skinMaterial) return {};
  std::vector<Job<bool>> jobs;
  for (const char* picture : SkinCacheManager::kPictures)
    jobs.push_back(PngFile::Prefetch(skinMaterial->GetTexture(picture)));
  return jobs;
}

/// Searches the disk for a head photo. The answer comes in a later frame.
void LookUp(const std::shared_ptr<PhotoShootTask>& task) {
  const CharacterAppearanceSettings& looks = task->characterSettings;
  const auto onLookedUp = [task](Ref<Texture> found = nullptr) {
    task->cachedTexture = std::move(found);
    task->isBeingLookedUp = false;
  };
  task->isBeingLookedUp = true;
  PlayerHeadPhotoCacheManager::Instance().GetLogo(looks.playerID, looks.shirtData.get(), looks.logoJSON.value_or(""),
                                                  onLookedUp, onLookedUp);
}

/// Whether both are a head photo of one player in one shirt.
bool ShowsTheSame(const PhotoShootTask& task, const PhotoShootTask& other) {
  const auto subject = [](const PhotoShootTask& each) {
    const CharacterAppearanceSettings& looks = each.characterSettings;
    return std::tie(each.requestType, looks.playerID, looks.shirtData, looks.logoJSON);
  };
  return subject(task) == subject(other);
}

/// Clears the stage of what was put on it for this task.
void Strike(PhotoShootTask& task) {
  const Ref<Object> model = std::exchange(task.modelWithSkin, nullptr);
  if (!model) return;
  if (task.requestType == RequestType::Player)
    model->Destroy();
  else
    model->SetActive(false);
}

}  // namespace

void PhotoShoot::Wake() { characterCreator = characterCreatorTemplate->Instantiate<CharacterCreator>(&GetObject()); }

void PhotoShoot::RequestTextureWeaponSkin(const Skin& skin, const Ref<PhotoShootRequester>& requestTarget) {
  Withdraw(requestTarget);
  const Request task = std::make_shared<PhotoShootTask>(PhotoShootTask{.requestType = RequestType::Skin,
                                                                       .target = requestTarget,
                                                                       .cam = cameraWeaponSkin,
                                                                       .renderSize = RENDERSIZE_SKIN,
                                                                       .skinData = skin});
  awaitingMaterial.push_back(task);
  SkinCacheManager::Instance().GetSkinMaterial(
      skinMaterialTemplate, skin,
      {this, [this, task](const Ref<Material>& material) { OnSkinMaterial(task, material); }});
}

void PhotoShoot::RequestPlayerModelHeadAndShoulders(const Ref<PhotoShootRequester>& requestTarget, float YRotation,
                                                    const CharacterAppearanceSettings& characterSettings) {
  Withdraw(requestTarget);
  characterSpawnYRotation = YRotation;
  AddTaskToQueue(std::make_shared<PhotoShootTask>(PhotoShootTask{.requestType = RequestType::Player,
                                                                 .target = requestTarget,
                                                                 .cam = cameraPlayerModel_HeadAndShoulders,
                                                                 .renderSize = RENDERSIZE_PLAYER_HEADANDSHOULDERS,
                                                                 .characterSettings = characterSettings}));
}

void PhotoShoot::CancelPhotoShoot(const Ref<PhotoShootRequester>& requester) {
  if (Withdraw(requester)) ReleaseShownPicture(*requester);
}

bool PhotoShoot::ClearQueue() {
  capturer.Stop();
  awaitingMaterial.clear();
  while (!photoTasksQueue.empty()) Remove(photoTasksQueue.front());
  return true;
}

void PhotoShoot::FreeRenderTexture(Ref<RenderTexture> renderTexture) {
  RenderTexture::GiveBack(std::move(renderTexture));
}

Ref<Object> PhotoShoot::ReturnSkinMesh(std::string_view weaponType) {
  if (const auto known = skinModels.find(weaponType); known != skinModels.end()) return known->second;
  const Ref<Object> made = &ModelReferenceScript::Create(weaponType, weaponStand)->GetObject();
  // A name without a model has made the first weapon, which may be here already.
  const auto [entry, isNew] = skinModels.try_emplace(made->Name(), made);
  if (!isNew) made->Destroy();
  return entry->second;
}

Ref<Object> PhotoShoot::GetWeaponModelWithSkinV2(const Ref<Object>& model, const Ref<Material>& material) {
  model->Get<ModelReferenceScript>()->SetSkinMaterial(material);
  return model;
}

Ref<Object> PhotoShoot::GetWeaponModelWithSkin(const Ref<Object>& model, std::string_view skinName) {
  return GetWeaponModelWithSkinV2(model, PageManager::Instance()->skinMaterialConfig->GetSkinMaterial(skinName));
}

float PhotoShoot::GetSkinWearLevelAsFloat(std::string_view wearLevel) {
  return ModelReferenceScript::WearLevelOf(wearLevel);
}

void PhotoShoot::SetLayersOfAllChildren(Object& characterModel, int layerNumber, const Callback<>& OnSuccess) {
  characterModel.SetLayerWithChildren(layerNumber);
  OnSuccess();
}

Task PhotoShoot::WaitForTShirtToBeReady(Ref<Object> characterModel, Callback<> OnSuccess) {
  const Ref<CharacterUniformController> uniform = characterModel->Get<CharacterUniformController>();
  while (uniform && !uniform->ready) co_await EndOfFrame();
  if (uniform) OnSuccess();
}

void PhotoShoot::OnSkinMaterial(const Request& task, const Ref<Material>& material) {
  const bool isStillWanted = std::erase(awaitingMaterial, task) > 0;
  if (!isStillWanted) return;
  task->isMakeshift = SkinCacheManager::Instance().Kept(*task->skinData) != material;
  task->skinMaterial = WithoutMipmaps(*SkinCacheManager::Reduced(*material, RENDERSIZE_SKIN));
  AddTaskToQueue(task);
}

void PhotoShoot::AddTaskToQueue(Request task) {
  photoTasksQueue.push_back(std::move(task));
  if (!photoShootIsRunning()) capturer = StartTask(PhotoCapturer());
}

/// Tells whether it had a request.
bool PhotoShoot::Withdraw(const Ref<PhotoShootRequester>& requester) {
  const auto isHis = [&](const Request& task) { return task->target == requester; };
  if (std::erase_if(awaitingMaterial, isHis) > 0) return true;
  const auto queued = std::ranges::find_if(photoTasksQueue, isHis);
  if (queued == photoTasksQueue.end()) return false;
  Remove(*queued);
  return true;
}

void PhotoShoot::Remove(const Request& task) {
  Strike(*task);
  if (const auto queued = std::ranges::find(photoTasksQueue, task); queued != photoTasksQueue.end())
    photoTasksQueue.erase(queued);
}

/// To be asked after every wait: meanwhile it may have been cancelled, or its requester destroyed.
bool PhotoShoot::IsBeingServed(const Request& task) const {
  return task->target && !photoTasksQueue.empty() && photoTasksQueue.front() == task;
}

/// The first whose requester is still there, or null.
PhotoShoot::Request PhotoShoot::NextTask() {
  while (!photoTasksQueue.empty() && !photoTasksQueue.front()->target) Remove(photoTasksQueue.front());
  return photoTasksQueue.empty() ? nullptr : photoTasksQueue.front();
}

Task PhotoShoot::PhotoCapturer() {
  Request prepared;
  std::vector<Job<bool>> unpacking;
  const auto prepare = [&](const Request& task) {
    if (std::exchange(prepared, task) == task) return;
    unpacking = UnpackPictures(task->skinMaterial);
    if (task->requestType == RequestType::Player) LookUp(task);
  };
  while (Request task = NextTask()) {
    try {
      ReleaseShownPicture(*task->target);
      prepare(task);
      co_await NextFrame();
      for (const Job<bool>& picture : unpacking) co_await picture;
      task = NextTask();
      if (!task) break;
      // What the next needs from the disk is fetched while this photo is taken.
      if (photoTasksQueue.size() > 1) prepare(*std::next(photoTasksQueue.begin()));
      if (task->requestType == RequestType::Skin)
        ServeSkin(task);
      else
        co_await ServePlayer(task);
    } catch (...) {
      Log::Exception(std::current_exception(), "taking a picture");
    }
    Remove(task);
  }
}

void PhotoShoot::ServeSkin(const Request& task) {
  task->modelWithSkin = GetWeaponModelWithSkinV2(ReturnSkinMesh(task->skinData->weaponSubtype), task->skinMaterial);
  const Ref<ModelReferenceScript> weapon = task->modelWithSkin->Get<ModelReferenceScript>();
  weapon->SetWear(task->skinData->wearQualityName());
  weapon->FitToWidth(kWeaponWidth);

  const Ref<RenderTexture> picture = TakePicture(*task);
  PngFile::Pack(picture);
  Remove(task);
  Deliver(*task, picture);
}

Task PhotoShoot::ServePlayer(Request task) {
  while (task->isBeingLookedUp) co_await EndOfFrame();
  if (!task->cachedTexture) {
    // It may have been taken for an earlier task since, and may still be on its way to the disk.
    while (PlayerHeadPhotoCacheManager::IsSaving()) co_await EndOfFrame();
    LookUp(task);
    while (task->isBeingLookedUp) co_await EndOfFrame();
  }
  if (!IsBeingServed(task)) co_return;
  if (task->cachedTexture) co_return DeliverFound(*task);

  const CharacterAppearanceSettings& looks = task->characterSettings;
  task->modelWithSkin = BuildSitter(looks);
  co_await WaitForTShirtToBeReady(task->modelWithSkin);
  if (!IsBeingServed(task)) co_return;

  const Ref<RenderTexture> film = TakePicture(*task);
  // Most heads are shown small. A canvas would draw the render texture from its mipmaps, softer than a photo from disk.
  const Ref<Texture> photo = Make<Texture>(film->ReadPixels());
  FreeRenderTexture(film);
  Remove(task);
  PlayerHeadPhotoCacheManager::Save(looks.playerID, looks.shirtData.get(), looks.logoJSON.value_or(""), photo);
  Deliver(*task, photo);
}

/// Hidden, at the spawn point.
Ref<Object> PhotoShoot::BuildSitter(const CharacterAppearanceSettings& settings) {
  const Ref<Object> sitter = characterCreator->CreateCharacter(settings);
  sitter->SetActive(false);
  sitter->SetParent(playerSpawnPoint);
  sitter->SetLocalPosition(Vec3(0));
  sitter->SetLocalEuler({0, characterSpawnYRotation, 0});
  sitter->SetLocalScale(playerSpawnPoint->LocalScale());
  SetLayersOfAllChildren(*sitter, kCharacterLayer);
  sitter->Get<Animator>()->Play(kPhotoPose);
  return sitter;
}

Ref<RenderTexture> PhotoShoot::TakePicture(const PhotoShootTask& task) {
  ReleaseShownPicture(*task.target);
  const Ref<RenderTexture> picture = RenderTexture::Borrow(task.renderSize, task.renderSize);
  task.modelWithSkin->SetActive(true);
  task.cam->RenderInto(picture);
  return picture;
}

/// To all who wait for this photo, as the tabs of a page do, so that it is unpacked and kept only once.
void PhotoShoot::DeliverFound(const PhotoShootTask& found) {
  for (const Request& task : std::deque(photoTasksQueue)) {
    if (!task->target || !ShowsTheSame(*task, found)) continue;
    Remove(task);
    ReleaseShownPicture(*task->target);
    task->target->SetTexture(found.cachedTexture);
  }
}

/// Last of all, since whoever is turned on may ask again at once.
void PhotoShoot::Deliver(const PhotoShootTask& task, const Ref<Texture>& picture) {
  task.target->SetRenderTexture(picture);
  task.target->isMakeshift = task.isMakeshift;
  task.target->SetActive(true);
}

}  // namespace vexa
