#include "game/tournaments/widgets/TournamentStatusLine.h"

#include "game/ladder/fixtures/FixtureDisplay.h"
#include "game/tournaments/TournamentPayload.h"
#include "game/ui/toolkit/Countdown.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(TournamentStatusLine, Component, statusGlow, statusLabel, statusTimer, statusIcons)

void TournamentStatusLine::Show(Look look, std::string_view text, std::optional<int> seconds) {
  SetActive(true);
  const Ref<Image> icon = statusIcons.at(static_cast<int>(look));
  for (const auto& other : statusIcons) other->SetActive(other == icon);
  Color glow = icon->GetColor();
  glow.a = statusGlow->GetColor().a;
  statusGlow->SetColor(glow);
  statusLabel->SetPlainText(LocalizeHelper::Get(text));
  statusTimer->SetActive(seconds.has_value());
  if (seconds) FixtureDisplay::StartCountdown(*statusTimer, *seconds);
}

void TournamentStatusLine::ShowNextMatch(const Fixture* match, std::string_view text) {
  if (match && match->status == Fixture::Status::Live) return Show(Look::Waiting, "Misc/Live");
  if (match && IsScored(*match)) return Show(Look::Waiting, "Game/Next Draw In");
  if (match && match->status == Fixture::Status::Played) return Show(Look::Waiting, "Misc/Ready");
  Show(Look::Waiting, text, match ? std::optional(match->startsIn) : std::nullopt);
  if (match)
    statusTimer->Get<Countdown>()->OnCountdownEnd = {this, [this](float) { Show(Look::Waiting, "Misc/Ready"); }};
}

void TournamentStatusLine::ShowNextStage(int seconds) {
  Show(Look::Waiting, "Game/Next Stage In", seconds > 0 ? std::optional(seconds) : std::nullopt);
}

void TournamentStatusLine::AddNote(std::string_view term) {
  statusTimer->SetActive(true);
  statusTimer->SetText(LocalizeHelper::Get(term));
}

}  // namespace vexa
