#pragma once

#include <vector>

#include "engine/ui/Image.h"
#include "game/talents/older/Talent.h"

namespace vexa {

/// One talent in a tree of the older page. Its template names the items that it hangs from.
class TalentTreeItem : public Component {
  COMPONENT(TalentTreeItem)

 public:
  /// Shows a mark for each point that it takes, filled for those that it has.
  void Show(Talent shown);
  void SetSelectable(bool on);
  void SetSelected(bool on) { selectedHover->SetActive(on); }
  bool OwnsWhatItNeeds() const;
  /// Lays a copy of `line` from each item that it needs to itself, beside `line`.
  void Connect(const Object& line) const;

  Talent talent;
  bool isSelectable = false;
  /// The tier that must be open; the first two always are, as far as items go.
  int tier = 1;
  Needed<Image> icon;

 private:
  std::vector<Optional<TalentTreeItem>> needs;
  Needed<Object> selectedHover, itemIsSelectableHover;
  /// The first child of each is its fill.
  std::vector<Needed<Object>> graderSteps;
  Color lockedTint;
};

/// Shows the first `count` of these marks, and fills the first `filled`.
void ShowGraderSteps(const std::vector<Needed<Object>>& steps, int count, int filled);

}  // namespace vexa
