#include "game/character/PhotoShootRequester.h"

#include "engine/draw/Texture.h"
#include "engine/ui/RawImage.h"
#include "game/character/PhotoShoot.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(PhotoShootRequester, Component)

constexpr Color kInvisible{1, 1, 1, 0};
constexpr float kFadeInSeconds = 1;

void PhotoShootRequester::Init(const CharacterAppearanceSettings& characterSetting) {
  Tween::Cancel(fadeIn);
  Get<RawImage>()->SetColor(kInvisible);
  wanted = characterSetting;
  if (PageManager::IsInstantiated()) PageManager::Instance()->photoShoot->RequestPlayerModelHeadAndShoulders(this);
}

void PhotoShootRequester::SetTexture(Ref<Texture> texture) {
  if (!texture) return;
  wanted.reset();
  const Ref<RawImage> image = Get<RawImage>();
  image->SetTexture(std::move(texture));
  image->SetColor(kInvisible);
  Tween::Cancel(fadeIn);
  fadeIn = Tween::Tint(image, Color(), kFadeInSeconds);
}

}  // namespace vexa
