#include "game/matchday/bans/BanMaps_Page.h"

#include <algorithm>

#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"
#include "game/matchday/bans/BanMapsMapStrengthAndFormElement.h"
#include "game/matchday/bans/DragObject.h"
#include "game/net/APICallManager.h"
#include "game/net/ApiCalls.h"
#include "game/tutorial/FreeTutorialManager.h"
#include "game/tutorial/pointers/FFHand.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {
namespace {

using MapData = BanMapsMapStrengthAndFormElementData;

constexpr int kPicks = 4;
constexpr float kCameraSeconds = 0.5f;
constexpr const char* kHint = "rearrangeMapBanList";
constexpr const char* kMapOrder = "map order";

struct BanBoardHook {
  Callback<void(bool)> reorderedList;
};

}  // namespace

DESCRIBE_COMPONENT(BanMaps_Page, GamePage, SwapList, clipboardNames, clipboardNamesObj, listElements, autoSetBtn,
                   headerStrengthLabel, headerFormLabel, mapPickOrderLabel, banLabels, freeFlowHand, actionCam,
                   camWayPoint)

Callback<void(bool)>& BanMaps_Page::reorderedList() { return PerApp<BanBoardHook>().reorderedList; }

void BanMaps_Page::Enable() {
  reorderedList() = {this, &BanMaps_Page::ReorderList};
  PageManager::ShowLoadingOverlay();
  if (FreeTutorialManager::Instance()->OnPageEntryNotCompleted(kHint)) freeFlowHand->Activate();
  clipboardPositions.clear();
  for (const auto& tile : clipboardNames) clipboardPositions.push_back(tile->GetObject().Position());
  mainCam = PageManager::Instance()->mainCanvas->GetCamera();
  autoSetBtn->Setup("Buttons/Auto Set", {this, [this] { ReorderList(true); }});
  TranslateLabels();
  ShowPriorities();
  GetMapPriorityData();
}

void BanMaps_Page::TranslateLabels() {
  headerStrengthLabel->SetText(LocalizeHelper::Get("Game/Strength"));
  headerFormLabel->SetText(LocalizeHelper::Get("Game/Form"));
  mapPickOrderLabel->SetText(LocalizeHelper::Get("Game/Map Pick Order"));
  for (const auto& label : banLabels) label->SetText(LocalizeHelper::Get("Game/BAN"));
}

void BanMaps_Page::GetMapPriorityData() {
  APICallManager::Instance()->PostAfter(kMapOrder, {}, ApiCalls::GET_MAP_PRIORITY,
                                        {this, &BanMaps_Page::OnSuccessGetMapPriority});
}

void BanMaps_Page::OnSuccessGetMapPriority(const Json& results) {
  data = BanMapsData::BanMapsDataFromToken(Member(results, "data"));
  ShowPriorities();
  PageManager::HideLoadingOverlay();
}

void BanMaps_Page::ShowPriorities() {
  if (awaitsAnswer) return;
  const std::vector<MapData>& maps = data.elementsData;
  for (size_t place = 0; place < listElements.size(); ++place) {
    listElements[place]->GetObject().SetActive(place < maps.size());
    if (place < maps.size()) listElements[place]->Init(maps[place], place >= kPicks);
  }
  const auto placeOf = [&](const auto& tile) {
    return std::ranges::find(maps, tile->mapName, &MapData::mapName) - maps.begin();
  };
  auto tiles = clipboardNames;
  std::ranges::stable_sort(tiles, {}, placeOf);
  for (const auto& tile : tiles) {
    tile->GetObject().MoveToLast();
    tile->GetObject().SetActive(placeOf(tile) < std::ssize(maps));
    tile->ShowCrossedOut(placeOf(tile) >= kPicks);
  }
}

std::vector<std::string> BanMaps_Page::OrderOfTiles() const {
  std::vector<std::string> order;
  for (const Object* tile : clipboardNamesObj->ChildPointers())
    if (tile->IsActive()) order.push_back(tile->Name());
  return order;
}

std::vector<std::string> BanMaps_Page::OrderByStrength() const {
  std::vector<MapData> maps = data.elementsData;
  std::ranges::stable_sort(maps, std::greater(), &MapData::mapStrength);
  std::vector<std::string> order;
  for (const MapData& map : maps) order.push_back(map.mapName);
  return order;
}

void BanMaps_Page::ReorderList(bool AutoSort) {
  const std::vector<std::string> order = AutoSort ? OrderByStrength() : OrderOfTiles();
  if (order.empty()) return;
  for (const auto& tile : clipboardNames) tile->ShowCrossedOut(tile->GetObject().SiblingIndex() >= kPicks);
  std::string priority = order.front();
  for (size_t place = 1; place < order.size(); ++place) priority += "," + order[place];
  awaitsAnswer = true;
  const auto onReply = [this, order](const Json& reply) {
    awaitsAnswer = false;
    OnOrderSaved(order, reply);
  };
  const auto onFail = [this](const std::string&) {
    awaitsAnswer = false;
    ShowPriorities();
  };
  APICallManager::Instance()->PostSetting(kMapOrder, {{"priority", priority}}, ApiCalls::SET_MAP_PRIORITY,
                                          {this, onReply}, {this, onFail});
}

void BanMaps_Page::OnOrderSaved(const std::vector<std::string>& order, const Json& reply) {
  if (!IsNull(Member(reply, "error"))) return ShowPriorities();
  // The order holds from now on, also when the reload fails.
  std::ranges::stable_sort(data.elementsData, {},
                           [&](const MapData& map) { return std::ranges::find(order, map.mapName); });
  ShowPriorities();
  GetMapPriorityData();
  freeFlowHand->Deactivate();
  FreeTutorialManager::Instance()->CompleteOnPageEntry(kHint);
}

Task BanMaps_Page::animateCam(Vec3 start, Vec3 end) {
  for (float elapsed = 0; elapsed < kCameraSeconds; elapsed += Clock::DeltaTime()) {
    const float share = elapsed / kCameraSeconds;
    actionCam->SetPosition({glm::mix(Vec2(start), Vec2(end), share), 0});
    actionCam->SetRotation(glm::slerp(actionCam->Rotation(), camWayPoint->Rotation(), share));
    co_await NextFrame();
  }
  actionCam->SetPosition(end);
  actionCam->SetRotation(camWayPoint->Rotation());
}

}  // namespace vexa
