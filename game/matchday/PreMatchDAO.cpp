#include "game/matchday/PreMatchDAO.h"

#include "engine/core/Log.h"

namespace vexa {

PreMatchDAO::PreMatchDAO(std::shared_ptr<PreMatchDTO> record) : FixtureAccess(std::move(record)) {
  Required(dto->team1, "team1");
  Required(dto->team2, "team2");
}

void PreMatchDAO::AddDemoVetoData(std::string_view demoString) {
  if (demoString.empty()) return;
  try {
    const auto demo = Read<Records<VetoDTO>>(Member(*ParseJson(demoString), "data"), "veto");
    for (const Veto& veto : WrapAll<Veto>(demo)) vetoes.push_back(veto);
  } catch (const JsonError& error) {
    Log::Warning(Format("The demo vetoes can't be read: {0}", error.what()));
  }
}

}  // namespace vexa
