#include "game/youth/machine/SlotSpinnerCollumn.h"

#include "engine/draw/ParticleSystem.h"
#include "engine/motion/Animator.h"
#include "game/ui/effects/motion/AnimatorEventListener.h"
#include "game/youth/machine/SlotSpinnerRow.h"

namespace vexa {

DESCRIBE_COMPONENT(SlotSpinnerCollumn, Component, animator, listener, slotSpinnerRows, heldMark, flash, sparks,
                   rarityColors, OnLanded)

namespace {

constexpr int kVisibleRows = 3;
constexpr int kFirstRowAfterSpin = 17;
constexpr int kSparksPerRarity = 8;

}  // namespace

void SlotSpinnerCollumn::Init(SlotColumn spin) {
  ResetSpinAnimation();
  newSpin = std::move(spin);
  ShowChips(newSpin, 0);
  for (size_t row = kVisibleRows; row < slotSpinnerRows.size(); ++row)
    slotSpinnerRows[row]->Init(SlotRowData::GetRandomSlotRowData());
}

void SlotSpinnerCollumn::NewSpinSetup(SlotColumn spin, bool boughtNewSpin) {
  if (boughtNewSpin) newSpin.clear();
  ReSpinSetup(std::move(spin));
}

void SlotSpinnerCollumn::ReSpinSetup(SlotColumn spin) {
  ShowChips(newSpin, 0);
  newSpin = std::move(spin);
  ShowChips(newSpin, kFirstRowAfterSpin);
}

void SlotSpinnerCollumn::ShowChips(const SlotColumn& spin, int firstRow) {
  for (int row = 0; row < kVisibleRows; ++row) slotSpinnerRows.at(firstRow + row)->Init(VisibleChip(spin, row));
}

void SlotSpinnerCollumn::ResetSpinAnimation() {
  start.Stop();
  listener->Init({});
  animator->ResetTrigger("spin");
  animator->ResetTrigger("spinBackToDefault");
  animator->SetTrigger("reset");
}

void SlotSpinnerCollumn::StartSpinAnimation(Callback<> onDone, float delay) {
  start = StartTask(Turn("spin", std::move(onDone), delay));
}

void SlotSpinnerCollumn::StartSpinBackToDefaultAnimation(Callback<> onDone, float delay) {
  start = StartTask(Turn("spinBackToDefault", std::move(onDone), delay));
}

Task SlotSpinnerCollumn::Turn(std::string trigger, Callback<> onDone, float delay) {
  co_await Seconds(delay);
  listener->Init(std::move(onDone));
  animator->ResetTrigger("reset");
  animator->SetTrigger(trigger);
}

void SlotSpinnerCollumn::OnLanded() {
  const SlotRowData won = WonChip(newSpin);
  flash->SetColor(won.IsEmpty() ? Color(1, 1, 1, 0) : rarityColors.at(won.rarity - 1));
  if (won.IsEmpty()) return;
  sparks->SetStartColor(flash->GetColor());
  sparks->Emit(kSparksPerRarity * won.rarity);
}

}  // namespace vexa
