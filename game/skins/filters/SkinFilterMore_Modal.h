#pragma once

#include "game/economy/lists/FilterDialog.h"
#include "game/skins/Skin.h"

namespace engine {
class InputField;
}  // namespace engine

namespace vexa {

class FilterCounts;
class FilterRadioRow;

/// Asks for a part of the name, and whether to list what players wear. It answers the equipped index and the text.
class SkinFilterMore_Modal : public FilterDialog {
  COMPONENT(SkinFilterMore_Modal)

 public:
  void Init(Answer callback, const std::vector<Skin>& skinList, std::string oldName, int oldEquippedIndex);
  void ClearName();

 private:
  Choice Chosen() const override;

  Needed<InputField> inputField;
  Needed<FilterRadioRow> equippedRadioButtons;
  Needed<FilterCounts> counts;
};

}  // namespace vexa
