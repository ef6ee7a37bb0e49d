#include "game/talents/older/TalentTreeCategory.h"

namespace vexa {

DESCRIBE_COMPONENT(TalentTreeCategory, Component, items, progressMarks, unavailableMarkers, pointsToNextTier, line)

void TalentTreeCategory::Wake() {
  for (const Ref<TalentTreeItem>& item : items) item->Connect(*line);
}

void TalentTreeCategory::Fill(const Json& tree, Staff::StaffType staffType, const Requirements& requirements) {
  const int points = Read<int>(RequiredMember(tree, "points"));
  const auto talents = Elements(RequiredMember(tree, "talents"));
  for (std::size_t place = 0; place < items.size(); ++place)
    items[place]->Show(place < talents.size() ? Talent::TalentFromToken(talents[place], staffType) : Talent{});

  if (points <= std::ssize(progressMarks))
    for (int mark = 0; mark < points; ++mark) progressMarks[mark]->SetActive(true);
  ShowGates(points, requirements);

  for (const Ref<TalentTreeItem>& item : items) {
    const bool isOpen = item->tier <= 2 || points >= requirements.at(item->tier - 2);
    item->SetSelectable(isOpen && item->OwnsWhatItNeeds() && !item->talent.type.empty());
  }
}

void TalentTreeCategory::ShowGates(int points, const Requirements& requirements) {
  for (std::size_t gate = 0; gate < requirements.size(); ++gate) {
    const bool isShut = points < requirements[gate];
    unavailableMarkers.at(gate)->SetActive(isShut);
    pointsToNextTier.at(gate)->GetObject().Parent()->SetActive(isShut);
    pointsToNextTier.at(gate)->SetText(std::to_string(std::int64_t{requirements[gate]} - points));
  }
}

Ref<TalentTreeItem> TalentTreeCategory::Item(int position) const {
  if (position < 0 || position >= std::ssize(items)) return {};
  return items[position];
}

void TalentTreeCategory::Select(const Ref<TalentTreeItem>& selected) {
  for (const Ref<TalentTreeItem>& item : items) item->SetSelected(item == selected);
}

}  // namespace vexa
