#pragma once

#include <map>

#include "tests/game/week/Phone.h"

namespace vexa {

/// A new player's first days. He looks in at 8 and 20 o'clock, and closes the game every evening.
class Week {
 public:
  /// From noon to the same weekday's evening: the next major's qualifier begins on the last morning.
  static constexpr int kDays = 8;
  static constexpr int kKindsOfDeed = 26;

  enum class Manager {
    Caring,
    /// Plays as many matches and takes what they bring, but never looks after his team.
    Neglectful
  };

  /// How things stood when he closed the game.
  struct Day {
    server::Team team;
    int ladderWins = 0, ladderLosses = 0;
    std::string tournaments;
    std::map<std::string, int> deeds;
    /// Of his visits, the one with the fewest.
    int fewestDeeds = std::numeric_limits<int>::max();
    /// Those that he couldn't finish.
    int missionsLeft = 0;
  };

  /// The game must be a new device's, and not started.
  Week(RunningGame& game, Manager manager);

  /// He does a deed at most this often in a visit.
  void Play(int dayCount = kDays, int mostRepeats = 20);
  std::string Table() const;

  Phone phone;
  std::vector<Day> days;

 private:
  void OpenGame(double secondsLater);
  void Visit(bool isFirstOfTheDay);
  void LookAfterTheTeam(bool isFirstOfTheDay);
  void Once(const std::string& name, bool (*deed)(Phone&));
  void Repeat(const std::string& name, bool (*deed)(Phone&), int times = std::numeric_limits<int>::max());
  void NoteTheDay();

  Manager manager;
  int mostRepeats = 0;
  int deedsOfThisVisit = 0;
  server::Id lastLadderMatch = 0;
};

}  // namespace vexa
