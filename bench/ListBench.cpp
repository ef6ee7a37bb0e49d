#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include "engine/core/App.h"
#include "engine/draw/Screen.h"
#include "engine/driving/Showcase.h"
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

  /// Labels are shaped and laid out only when their mesh is asked for, as drawing does.
  void BuildMeshes() const {
    for (const Ref<Graphic>& graphic : list->GetObject().GetAllBelow<Graphic>())
      benchmark::DoNotOptimize(graphic->CurrentMesh());
  }

  Ref<Template> row = Template::Load("Samples/EngineControlsRow");
  Ref<RecyclingList> list;
};

/// One frame of a fast glide, in which two rows come, with their texts laid out, and two go.
void ListOf10000RowsScrolled(benchmark::State& state) {
  App app;
  LongList rows;
  const bool drawn = state.range(0);
  for (auto _ : state) {
    if (rows.list->VerticalPosition() <= 0) rows.list->SetScrollPosition(0);
    rows.list->SetVelocity({0, 4'200});
    app.Step();
    rows.BuildMeshes();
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
  // To another place each time, so that every row on screen gets new texts.
  for (int reloads = 0; auto _ : state) {
    rows.list->Reload(++reloads % 500 / 500.f);
    rows.BuildMeshes();
  }
}
BENCHMARK(ListOf10000RowsReloaded)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace engine
