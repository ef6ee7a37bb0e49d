/*
 * Stores the answer callback and counts the given skins by weapon type, using the same test as
 * Filter.
 */
#include "game/skins/filters/SkinFilterType_Modal.h"

#include "game/skins/filters/SkinFiltering.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinFilterType_Modal, FilterPickDialog)

void SkinFilterType_Modal::Init(Answer callback, const std::vector<Skin>& skinList) {
  OnClickCallback = std::move(callback);
  counts->Show(skinList, SkinFiltering::MatchesType);
}

}  // namespace vexa
