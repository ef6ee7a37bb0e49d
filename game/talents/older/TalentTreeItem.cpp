#include "game/talents/older/TalentTreeItem.h"

#include <algorithm>
#include <cmath>

namespace vexa {

DESCRIBE_COMPONENT(TalentTreeItem, Component, tier, needs, icon, selectedHover, itemIsSelectableHover, graderSteps,
                   lockedTint)

void ShowGraderSteps(const std::vector<Needed<Object>>& steps, int count, int filled) {
  for (int number = 1; const Ref<Object>& step : steps) {
    step->SetActive(number <= count);
    step->Children().front()->SetActive(number++ <= filled);
  }
}

void TalentTreeItem::Show(Talent shown) {
  talent = std::move(shown);
  ShowGraderSteps(graderSteps, talent.maxPoints, talent.owned);
}

void TalentTreeItem::SetSelectable(bool on) {
  isSelectable = on;
  itemIsSelectableHover->SetActive(on);
  icon->SetColor(on ? Color::White() : lockedTint);
}

bool TalentTreeItem::OwnsWhatItNeeds() const {
  return std::ranges::all_of(needs, [](const Ref<TalentTreeItem>& item) { return item->talent.owned > 0; });
}

void TalentTreeItem::Connect(const Object& line) const {
  for (const Ref<TalentTreeItem>& item : needs) {
    const Vec2 from = item->GetObject().AnchoredPosition(), way = GetObject().AnchoredPosition() - from;
    const Ref<Object> copy = line.Clone(line.Parent());
    copy->SetActive(true);
    copy->SetAnchoredPosition(from + way / 2.0f);
    copy->SetWidth(glm::length(way));
    copy->SetLocalEuler({0, 0, glm::degrees(std::atan2(way.y, way.x))});
  }
}

}  // namespace vexa
