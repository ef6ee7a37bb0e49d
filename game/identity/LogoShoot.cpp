#include "game/identity/LogoShoot.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/draw/RenderTexture.h"
#include "game/app/DataManager.h"
#include "game/character/random/SeededRandom.h"
#include "game/identity/LogoShootRequester.h"
#include "game/identity/logo/LogoCacheManager.h"
#include "game/identity/logo/LogoOffscreenView.h"
#include "game/identity/logo/OwnLogo.h"
#include "game/identity/logo/RandomLogo.h"
#include "game/squad/TeamBase.h"

namespace vexa {

DESCRIBE_COMPONENT(LogoShoot, Component, logoSettings, presets, fallbackLogo, textTemplate, offscreenViewTemplate)

namespace {

std::optional<LogoDataObject> ParseNormalized(std::string_view json) {
  std::optional<LogoDataObject> record = LogoDataObject::Parse(json);
  if (record) record->Normalize();
  return record;
}

}  // namespace

Ref<Texture> LogoShoot::RenderTextureToTexture2D(RenderTexture& rTex, int sizeX, int sizeY) {
  Bitmap drawn = rTex.ReadPixels();
  if (drawn.Size() == PixelSize{sizeX, sizeY}) return Make<Texture>(std::move(drawn));

  Bitmap copy(sizeX, sizeY);
  for (int up = 1; up <= std::min(sizeY, drawn.Height()); ++up)
    for (int x = 0; x < std::min(sizeX, drawn.Width()); ++x) copy.At(x, sizeY - up) = drawn.At(x, drawn.Height() - up);
  return Make<Texture>(std::move(copy));
}

void LogoShoot::Wake() {
  logoSettings.OwnFiles().MakeFolder();
  logoAssetManagement = std::make_shared<LogoAssetManagement>();
  logoAssetManagement->Initialize(logoSettings);
  for (Ref<LogoOffscreenView>* view : {&logoOffscreenView, &queueView})
    *view = LogoOffscreenView::Create(*offscreenViewTemplate, *textTemplate, GetObject(), logoAssetManagement,
                                      logoSettings);
}

// The queue.

void LogoShoot::RequestTextureLogo(std::string logoAsJSON, const TeamBase& team,
                                   Ref<LogoShootRequester> requestTarget) {
  const LogoShootTask task{requestTarget, ++requestTarget->lastRequest, std::move(logoAsJSON), team.teamID()};
  const auto found = [this, task = task](const Ref<Texture>& picture) mutable {
    task.cachedTexture = picture;
    AddTaskToQueue(task);
  };
  LogoCacheManager::Instance().GetLogo(team, {this, found}, {this, [this, task] { AddTaskToQueue(task); }});
}

void LogoShoot::AddTaskToQueue(LogoShootTask task) {
  logoTasksQueue.push_back(std::move(task));
  if (!queuePass.IsRunning()) queuePass = StartTask(ServeQueue());
}

bool LogoShoot::ClearQueue() {
  queuePass.Stop();
  logoTasksQueue.clear();
  return true;
}

Task LogoShoot::ServeQueue() {
  for (;;) {
    co_await NextFrame();
    std::erase_if(logoTasksQueue, [](const LogoShootTask& task) { return !IsWanted(task); });
    if (logoTasksQueue.empty()) co_return;

    const LogoShootTask task = std::move(logoTasksQueue.front());
    logoTasksQueue.pop_front();
    task.target->ReleaseRenderTexture();
    if (task.cachedTexture) {
      Deliver(task, task.cachedTexture);
    } else if (task.json.empty()) {
      Deliver(task, LogoWithoutText(task.teamID));
    } else {
      co_await EndOfFrame();
      if (!Guard("drawing a logo", [&] { DrawAndDeliver(task); })) Deliver(task, fallbackLogo);
    }
  }
}

bool LogoShoot::IsWanted(const LogoShootTask& task) { return task.target && task.target->lastRequest == task.number; }

void LogoShoot::Deliver(const LogoShootTask& task, Ref<Texture> picture) {
  if (!IsWanted(task)) return;
  task.target->SetTexture(std::move(picture));
  task.target->SetActive(true);
}

Ref<Texture> LogoShoot::LogoWithoutText(int teamID) const {
  const bool isOwnTeam = teamID == static_cast<int>(DataManager::Instance().GetUser().id);
  return isOwnTeam ? GetPlayerLogo() : Ref<Texture>(fallbackLogo);
}

void LogoShoot::DrawAndDeliver(const LogoShootTask& task) {
  queueView->ShowOrPlaceholder(ParseNormalized(task.json));
  const Ref<Texture> picture = queueView->TakePicture();
  if (!picture) return Deliver(task, fallbackLogo);
  Deliver(task, picture);
  LogoCacheManager::Instance().SaveLogo(task.teamID, task.json, picture);
}

// The working record.

std::string LogoShoot::RetrieveJson() const { return ToJsonText(ldo); }

void LogoShoot::SetText(const std::string& teamName, const LogoPreset& preset) {
  logoOffscreenView->TextSetup()->SetTextOnly(teamName);
  ldo.TextData = preset.PlaceText(teamName);
}

void LogoShoot::SetIllustration(int index, const LogoPreset& preset) {
  ldo.IllustrationData = preset.PlaceIllustration(index);
}

void LogoShoot::SetShape(int index, const LogoPreset& preset) {
  ldo.ShapeData = preset.PlaceShape(index);
  ldo.IllustrationData = preset.PlaceIllustration(ldo.IllustrationData.Illustration);
  ldo.TextData = preset.PlaceText(ldo.TextData.TeamName, ldo.TextData.Font);
}

void LogoShoot::SetColorGradient(int rampIndex, int rampNameIndex) {
  ldo.GradientData = {rampIndex, GradientObject::RampNameOf(rampNameIndex)};
}

void LogoShoot::SetTextOnly(const std::string& teamName) {
  SetText(teamName, presets->Presets.at(0));
  ldo.GradientData = {0, logoAssetManagement->Colours().at(0)};
}

void LogoShoot::SetIllustrationOnly(int index) {
  const LogoPreset& first = presets->Presets.at(0);
  SetIllustration(index, first);
  ldo.ShapeData = first.PlaceShape(0);
}

std::string LogoShoot::GetRandomLogoAsJSON(int playerID) {
  const RandomLogo logo = [&] {
    const SeededRandom seeded(playerID);
    return RandomLogo(*presets, *logoAssetManagement);
  }();
  ldo = logo.ToRecord("");
  ldo.GradientData.RampName = logoAssetManagement->Colours().at(logo.colour);
  return RetrieveJson();
}

Task LogoShoot::ImportRandomData(Ref<RawImage> target) {
  const RandomLogo logo(*presets, *logoAssetManagement);
  ldo = logo.ToRecord(logoOffscreenView->TextSetup()->GetText());
  ldo.GradientData.RampName = logoAssetManagement->Colours().at(logo.colour);
  PrepareRandomData();
  co_await EndOfFrame();
  const Ref<Texture> picture = GetLogoTexture();
  if (target) target->SetTexture(picture);
  SaveLogoData();
}

void LogoShoot::PrepareData(std::string_view json) {
  const std::optional<LogoDataObject> record = ParseNormalized(json);
  ldo = record.value_or(LogoDataObject());
  logoOffscreenView->ShowOrPlaceholder(record);
}

void LogoShoot::PrepareData() {
  ldo.Normalize();
  logoOffscreenView->Show(ldo);
}

void LogoShoot::PrepareRandomData() {
  ldo.Normalize();
  logoOffscreenView->ShowOrPlaceholder(ldo);
}

void LogoShoot::GetSpriteIlluIndex(int index) { logoOffscreenView->SetSprite(GetSpriteOnly(index), index); }

Ref<Sprite> LogoShoot::GetSpriteOnly(int index) const { return logoAssetManagement->GetSpriteOnly(index); }

Ref<Texture> LogoShoot::GetLogoTexture() {
  if (Ref<Texture> picture = logoOffscreenView->TakePicture()) return picture;
  return Make<Texture>(Bitmap(logoSettings.LogoSize(), logoSettings.LogoSize()));
}

// The player's own logo.

Task LogoShoot::Save() {
  co_await EndOfFrame();
  const OwnDesignFiles files = logoSettings.OwnFiles();
  files.WriteRecord(RetrieveJson());
  files.WritePicture(logoOffscreenView->GetRenderTexture()->ReadPixels());
}

Ref<Texture> LogoShoot::GetPlayerLogo() const { return ReadOwnLogo(logoSettings); }

Ref<Texture> LogoShoot::GetPlayerRamp() const {
  const std::optional<LogoDataObject> record = logoSettings.OwnFiles().ReadRecord<LogoDataObject>();
  return record ? RampNamed(record->GradientData.RampName) : MissingOwnRamp();
}

Ref<Texture> LogoShoot::GetRamp(std::string_view json) const {
  const std::optional<LogoDataObject> record = LogoDataObject::Parse(json);
  return record ? RampNamed(record->GradientData.RampName) : nullptr;
}

Ref<Texture> LogoShoot::RampNamed(std::string_view name) const {
  const std::vector<std::string>& colours = logoAssetManagement->Colours();
  const auto entry = std::ranges::find(colours, name);
  if (entry == colours.end()) return nullptr;
  return logoAssetManagement->GetSprite(LogoLayer::Colours, static_cast<int>(entry - colours.begin()))->GetTexture();
}

}  // namespace vexa
