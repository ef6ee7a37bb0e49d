#include "game/economy/ItemReplies.h"

#include "game/ui/toolkit/LogUtil.h"

namespace vexa {

std::vector<Skin> ItemReplies::Skins(const Json& data) {
  return WrapAll<Skin>(Read<Records<WeaponSkinDTO>>(RequiredMember(data, "skins")));
}

std::vector<TacticCard> ItemReplies::Cards(const Json& data) {
  return WrapAll<TacticCard>(Read<Records<TacticCardDTO>>(RequiredMember(data, "cards")));
}

bool ItemReplies::Try(std::string_view what, FunctionRef<void()> read) {
  try {
    read();
    return true;
  } catch (const JsonError& error) {
    LogUtil::LogError(what, error.what());
    return false;
  }
}

}  // namespace vexa
