#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include "engine/core/App.h"
#include "engine/draw/Screen.h"
#include "engine/platform/Showcase.h"
#include "engine/ui/Label.h"
#include "engine/ui/RecyclingList.h"

namespace engine {
namespace {

/// A list of 10,000 rows over the whole height of the screen.
struct LongList : Entity, ListSource {
  LongList() {
    const Ref<Object> object = Showcase::Create(Color::Black()).Show("Controls/Basic/RecyclingList");
    object->SetSize({600, 720});
    list = object->Get<RecyclingList>();
    list->SetSource(this);
    App::Current().Step();
  }

  int RowCount() override { return 10'000; }
  float RowHeight(int) override { return 64; }
  Ref<ListRow> RowView(RecyclingList&, int index) override {
    const Ref<ListRow> view = list->TakeRow(row);
    for (const Ref<Label>& label : view->GetObject().GetAllBelow<Label>()) label->SetText(std::to_string(index));
    return view;
  }

  Ref<Template> row = Template::Load("Samples/EngineControlsRow");
  Ref<RecyclingList> list;
};

/// One frame of a fast glide, in which two rows come and two go.
void ListOf10000RowsScrolled(benchmark::State& state) {
  App app;
  LongList rows;
  const bool drawn = state.range(0);
  for (auto _ : state) {
    if (rows.list->VerticalPosition() <= 0) rows.list->SetScrollPosition(0);
    rows.list->SetVelocity({0, 4'200});
    app.Step();
    if (!drawn) continue;
    Screen::Draw();
    glFinish();
  }
  state.counters["views"] = rows.list->Content()->ChildCount();
}
BENCHMARK(ListOf10000RowsScrolled)->ArgName("drawn")->Arg(0)->Arg(1)->UseRealTime()->Unit(benchmark::kMicrosecond);

void ListOf10000RowsReloaded(benchmark::State& state) {
  App app;
  LongList rows;
  for (auto _ : state) rows.list->Reload(0.5f);
}
BENCHMARK(ListOf10000RowsReloaded)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace engine
