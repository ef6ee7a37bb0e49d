#include "game/gameroom/older/GamerRoom.h"

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/draw/MeshRenderer.h"
#include "engine/physics/BoxCollider.h"
#include "game/gameroom/older/GamerRoomUtils.h"

namespace vexa {

DESCRIBE_COMPONENT(GamerRoom, Component, _logo, _computerScreen, _vornixMatcapTexture)

void GamerRoom::Validate() {
  _locators = GamerRoomUtils::FindLocators(GetObject());
  _vornixContainer = GamerRoomUtils::FindFirstDescendantByName(GetObject(), "Vornix_Container");
  _animation = GetObject().GetBelow<Animator>(Inactive::Include);
  _upgradesClip = _animation ? _animation->DefaultClip() : nullptr;
}

int GamerRoom::GetNumberOfUpgradeStepsAvailable() const {
  // A clip's length is written with few digits, and may fall just short of its last frame.
  constexpr float kRounding = 0.01f;
  return _upgradesClip ? static_cast<int>(_upgradesClip->Length() * _upgradesClip->FrameRate() + 1 + kRounding) : 0;
}

void GamerRoom::SetUpgradeLevel(int upgradeLevel) {
  if (!_upgradesClip) Log::Error("upgrade clip is null");
  if (!_animation) Log::Error("animation object is null");
  if (!_upgradesClip || !_animation) return;
  if (!_animation->FindClip(_upgradesClip->Name()))
    return Log::Error("no animation sstate for upgrades clip with name " + _upgradesClip->Name());

  _animation->Stop();
  _upgradesClip->Sample(_animation->GetObject(), upgradeLevel / _upgradesClip->FrameRate());
}

void GamerRoom::PlaceCharacters(const std::vector<Ref<Object>>& characters) {
  for (size_t seat = 0; seat < std::min(_locators.size(), characters.size()); ++seat)
    _locators[seat]->Place(characters[seat]);
}

void GamerRoom::PlaceVornixes(const std::vector<Ref<Object>>& vornixes) {
  const float count = vornixes.size();
  const float spacing = _vornixContainer->Get<BoxCollider>()->Size().x / count;
  for (int place = 0; const Ref<Object>& vornix : vornixes) {
    vornix->SetParent(_vornixContainer);
    vornix->SetLocalPosition({spacing * place++ - spacing * (count - 1) * 0.5f, 0, 0});
    vornix->SetLocalEuler({0, Random::Shared().Range(-15.f, 15.f), 0});

    const Ref<Material> material = vornix->GetBelow<MeshRenderer>()->SharedMaterial();
    if (material->HasProperty("_MatcapTexture")) material->SetTexture("_MatcapTexture", _vornixMatcapTexture);
  }
}

}  // namespace vexa
