#pragma once

#include <array>
#include <vector>

#include "engine/ui/Label.h"
#include "game/talents/older/TalentTreeItem.h"

namespace vexa {

/// One of the older page's three trees, with the gates between its five tiers.
class TalentTreeCategory : public Component {
  COMPONENT(TalentTreeCategory)

 public:
  /// The points that open tiers 2 to 5.
  using Requirements = std::array<int, 4>;

  /// `tree` holds its "talents" and the "points" spent in it.
  void Fill(const Json& tree, Staff::StaffType staffType, const Requirements& requirements);
  /// None for a position that it doesn't have.
  Ref<TalentTreeItem> Item(int position) const;
  /// Frames this item alone, or none.
  void Select(const Ref<TalentTreeItem>& selected);

 private:
  void Wake() override;

  void ShowGates(int points, const Requirements& requirements);

  std::vector<Needed<TalentTreeItem>> items;
  std::vector<Needed<Object>> progressMarks, unavailableMarkers;
  /// Their parents are the holders.
  std::vector<Needed<Label>> pointsToNextTier;
  Needed<Object> line;
};

}  // namespace vexa
