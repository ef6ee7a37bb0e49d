#include <benchmark/benchmark.h>

#include "engine/assets/Template.h"
#include "engine/core/App.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"

namespace engine {
namespace {

/// A table of 600 objects: 10 around it, and 59 rows of 10 that can be tapped.
constexpr std::string_view kPage = R"(<object fill="0">
  <CanvasGroup/>
  <text name="title" style="title" text="League table" anchor="top-left" at="32 -24" size="600 48"/>
  <image name="panel" style="panel" fill="24 96 24 24">
    <repeat count="5"><text style="overline" text="Column {i}" anchor="top" at="{i * 120} -8" size="100 24"/></repeat>
    <object name="list" fill="8 40 8 8">
      <ScrollView/> <RectMask/>
      <object name="content" anchor="top-stretch">
        <ColumnLayout spacing="4"/> <FitToContent height="true"/>
        <repeat count="59">
          <image name="row {i}" style="row" size="1200 64">
            <Button onClick="Component.SetActive false"/>
            <text name="place" style="figure" text="{i + 1}" anchor="left" at="16 0" size="48 40"/>
            <image name="logo" sprite="UI/hexagon" color="accent" anchor="left" at="72 0" size="48"/>
            <text name="team" style="strong left" text="Northern Lights Academy {i}" anchor="left" at="136 0" size="360 40"/>
            <image name="form" style="bar-track" size="160 12"><image style="bar-fill" fill="0" fillAmount="0.6"/></image>
            <repeat count="3" index="column">
              <text style="figure-small" text="{i * column}" at="{200 + column * 120} 0" size="100 40"/>
            </repeat>
            <image style="divider" anchor="bottom-stretch" size="0 1"/>
          </image>
        </repeat>
      </object>
    </object>
  </image>
</object>)";

/// The call alone, or `ready` to be drawn: started, laid out, and with the meshes of all rows, on screen or not.
void MakeAPageOf600Objects(benchmark::State& state) {
  App app;
  const Ref<Object> canvas = Object::Create("canvas");
  canvas->Add<Canvas>();
  const Ref<Template> made = Template::Parse(kPage);
  for (auto _ : state) {
    const Ref<Object> copy = made->Instantiate(canvas);
    if (state.range(0)) {
      app.Step();
      for (const Ref<Graphic>& graphic : copy->GetAllBelow<Graphic>()) benchmark::DoNotOptimize(graphic->CurrentMesh());
    }
    state.PauseTiming();
    copy->Destroy();
    app.Step();
    state.ResumeTiming();
  }
}
BENCHMARK(MakeAPageOf600Objects)->ArgName("ready")->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond);

/// Paid once for each template; its sprites and fonts are cached here.
void ReadATemplateOf600Objects(benchmark::State& state) {
  App app;
  for (auto _ : state) benchmark::DoNotOptimize(Template::Parse(kPage));
}
BENCHMARK(ReadATemplateOf600Objects)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace engine
