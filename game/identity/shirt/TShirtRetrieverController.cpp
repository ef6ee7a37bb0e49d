/*
 * Serves requests for shirts one after another, because the calls to Render share one set of
 * materials. Each request becomes a task that first awaits the one before it.
 */
#include "game/identity/shirt/TShirtRetrieverController.h"

namespace vexa {

DESCRIBE_COMPONENT(TShirtRetrieverController, TShirtRenderer)

namespace {

std::optional<TShirtDataObject> ParseShirt(std::string_view json) {
  try {
    return FromJsonText<std::optional<TShirtDataObject>>(json);
  } catch (const JsonError&) {
    return std::nullopt;
  }
}

}  // namespace

void TShirtRetrieverController::GetOpponentTShirt(std::string tShirtJSON, std::string logoJSON, OnShirt callback) {
  // The old handle goes into the new task before the result replaces it: with requests A, B and C,
  // C awaits B and B awaits A.
  lastRequest = StartTask(RenderAfter(lastRequest, std::move(tShirtJSON), std::move(logoJSON), std::move(callback)));
}

Task TShirtRetrieverController::RenderAfter(TaskHandle earlier, std::string tShirtJSON, std::string logoJSON,
                                            OnShirt callback) {
  co_await earlier;
  co_await Render(ParseShirt(tShirtJSON), std::move(logoJSON), std::move(callback));
}

void TShirtRetrieverController::CleanUp() {
  GetObject().Destroy();
  Assets::ReleaseUnused();
}

}  // namespace vexa
