#pragma once

#include <optional>

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/Engine.h"

namespace vexa {

struct Fixture;

/// The line that tells where the player's team stands on a tournament's page. It is hidden until it is told something.
class TournamentStatusLine : public Component {
  COMPONENT(TournamentStatusLine)

 public:
  MEMBER_ENUM(Look, Waiting, Through, Out, Winner);

  /// `text` is a term or plain text. With `seconds`, a countdown follows it.
  void Show(Look look, std::string_view text, std::optional<int> seconds = {});
  /// Counts down to a match; without one it shows no time. After one that is played, the next is still to be drawn.
  void ShowNextMatch(const Fixture* match, std::string_view text = "Game/Next Match In");
  /// No time at 0: there is no further round.
  void ShowNextStage(int seconds);
  /// A further text in the countdown's place.
  void AddNote(std::string_view term);

 private:
  Needed<Image> statusGlow;
  Needed<Label> statusLabel, statusTimer;
  std::vector<Needed<Image>> statusIcons;  ///< by look
};

}  // namespace vexa
