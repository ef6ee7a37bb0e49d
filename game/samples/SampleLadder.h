#pragma once

#include "engine/assets/Template.h"
#include "engine/ui/RecyclingList.h"
#include "game/Engine.h"

namespace vexa {

/// Fills the list of the page "Samples/EngineControls" with made-up teams, and opens it at its middle.
class SampleLadder : public Component, public ListSource {
  COMPONENT(SampleLadder)

 public:
  int RowCount() override { return 10'000; }
  float RowHeight(int) override { return 64; }
  Ref<ListRow> RowView(RecyclingList& list, int index) override;

 private:
  void Start() override;

  Needed<RecyclingList> ladder;
  Needed<Template> row;
};

}  // namespace vexa
