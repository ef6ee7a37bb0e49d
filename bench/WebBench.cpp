#include <benchmark/benchmark.h>

#include "engine/core/App.h"
#include "engine/platform/Web.h"
#include "server/SampleServer.h"

namespace engine {
namespace {

/// What a request costs a test: there and back on loopback, parsed, and handed over in the next frame.
void SteppedRequest(benchmark::State& state) {
  server::SampleServer server;
  server.Answer("ping", server::Fault::Reply(200, R"({"data":{}})"));
  App app;
  WebRequest request = WebRequest::Post(server.ApiUrl() + "ping", {{"token", "abc"}});
  request.parseJson = true;
  for (auto _ : state) {
    const WebCall call = Web::Send(request);
    app.Step();
    if (!call.Reply().json) state.SkipWithError("the request failed");
  }
}
BENCHMARK(SteppedRequest)->Unit(benchmark::kMicrosecond)->MeasureProcessCPUTime()->UseRealTime();

}  // namespace
}  // namespace engine
