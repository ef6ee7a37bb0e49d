#include "game/youth/machine/SlotMachineController.h"

#include <algorithm>

#include "game/youth/machine/SlotSpinnerCollumn.h"

namespace vexa {

DESCRIBE_COMPONENT(SlotMachineController, Component, slotMachineControllerRect, newStatsBorder, slotSpinnerCollumns)

namespace {

constexpr float slotMachineWidth3 = 367.6645f, slotMachineWidth4 = 490.0877f, slotMachineWidth5 = 611.83f;
constexpr float kSecondsBetweenStarts = 0.3f;
constexpr float kSecondsBetweenStartsBack = 0.225f;

SlotColumn ColumnOf(const SlotSpin& spin, size_t index) { return index < spin.size() ? spin[index] : SlotColumn(); }

}  // namespace

void SlotMachineController::Init(const SlotSpin& currentSpins, Callback<> onSpinningDone, int columns) {
  collumnAmount = columns == 3 || columns == 4 ? columns : 5;
  spinningDoneCallback = std::move(onSpinningDone);
  SetupVisualsBasedOnCollumnAmount();
  Show(currentSpins);
}

void SlotMachineController::SetupVisualsBasedOnCollumnAmount() {
  for (int index = 0; index < std::ssize(slotSpinnerCollumns); ++index)
    slotSpinnerCollumns[index]->SetActive(index < collumnAmount);
  slotMachineControllerRect->SetWidth(collumnAmount == 3   ? slotMachineWidth3
                                      : collumnAmount == 4 ? slotMachineWidth4
                                                           : slotMachineWidth5);
}

void SlotMachineController::Show(const SlotSpin& spin) {
  for (int index = 0; index < collumnAmount; ++index) slotSpinnerCollumns.at(index)->Init(ColumnOf(spin, index));
  newStatsBorder->SetActive(!spin.empty());
}

void SlotMachineController::ShowHolds(const std::vector<int>& holdList) {
  for (int index = 0; index < std::ssize(slotSpinnerCollumns); ++index)
    slotSpinnerCollumns[index]->ShowHeld(std::ranges::count(holdList, index) > 0);
}

void SlotMachineController::NewSpin(const SlotSpin& newSpins, bool boughtNewSpin) {
  BeginRun();
  for (int index = 0; index < std::min<int>(collumnAmount, newSpins.size()); ++index) {
    slotSpinnerCollumns.at(index)->NewSpinSetup(newSpins[index], boughtNewSpin);
    StartColumn(*slotSpinnerCollumns[index]);
  }
  EndRunIfDone();
}

void SlotMachineController::ReSpin(const SlotSpin& newSpins, const std::vector<int>& holdList) {
  BeginRun();
  for (int index = 0; index < collumnAmount; ++index) {
    if (std::ranges::count(holdList, index) > 0) continue;
    slotSpinnerCollumns.at(index)->ReSpinSetup(ColumnOf(newSpins, index));
    StartColumn(*slotSpinnerCollumns[index]);
  }
  EndRunIfDone();
}

void SlotMachineController::SpinBackToDefault() {
  BeginRun();
  for (int index = 0; index < collumnAmount; ++index) {
    SlotSpinnerCollumn& column = *slotSpinnerCollumns.at(index);
    column.SpinBackToDefaultSetup();
    column.ResetSpinAnimation();
    column.StartSpinBackToDefaultAnimation({}, index * kSecondsBetweenStartsBack);
  }
}

void SlotMachineController::BeginRun() {
  newStatsBorder->SetActive(false);
  collumnsSpinningAmount = collumnsDoneSpinningAmount = 0;
}

void SlotMachineController::StartColumn(SlotSpinnerCollumn& column) {
  column.ResetSpinAnimation();
  column.StartSpinAnimation({this, &SlotMachineController::SpinAnimationDone},
                            collumnsSpinningAmount++ * kSecondsBetweenStarts);
}

void SlotMachineController::SpinAnimationDone() {
  ++collumnsDoneSpinningAmount;
  EndRunIfDone();
}

void SlotMachineController::EndRunIfDone() {
  if (collumnsDoneSpinningAmount != collumnsSpinningAmount) return;
  newStatsBorder->SetActive(true);
  spinningDoneCallback();
}

}  // namespace vexa
