#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "game/youth/SlotRowData.h"

namespace vexa {

class SlotSpinnerCollumn;

/// The academy's reels. They decide nothing: each stops on the chips that it is given, or on empty ones. Whatever is
/// asked of the machine takes over from a run that is still under way, whose end is then never reported.
class SlotMachineController : public Component {
  COMPONENT(SlotMachineController)

 public:
  /// Lays it out for 3 or 4 columns, or else for 5, and shows the spin, which may be empty.
  void Init(const SlotSpin& currentSpins, Callback<> onSpinningDone, int columns);
  void NewSpin(const SlotSpin& newSpins, bool boughtNewSpin);
  void ReSpin(const SlotSpin& newSpins, const std::vector<int>& holdList);
  /// Turns to empty chips, and tells nobody.
  void SpinBackToDefault();
  /// Shows empty chips at once.
  void ResetMachine() { Show({}); }

  int ColumnsInUse() const { return collumnAmount; }
  void ShowHolds(const std::vector<int>& holdList);

 private:
  void SetupVisualsBasedOnCollumnAmount();
  void Show(const SlotSpin& spin);
  void BeginRun();
  void StartColumn(SlotSpinnerCollumn& column);
  void SpinAnimationDone();
  void EndRunIfDone();

  Needed<Object> slotMachineControllerRect;
  Needed<Object> newStatsBorder;
  std::vector<Needed<SlotSpinnerCollumn>> slotSpinnerCollumns;

  int collumnAmount = 5;
  int collumnsSpinningAmount = 0, collumnsDoneSpinningAmount = 0;
  Callback<> spinningDoneCallback;
};

}  // namespace vexa
