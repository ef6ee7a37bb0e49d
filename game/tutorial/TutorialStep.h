#pragma once

namespace vexa {

/// What a step of the forced tutorial asks of the rest of the app.
struct TutorialTypeData {
  bool AllowTopBarHighlighting = false;
  /// The home page opens its help.
  bool ShowHelpOnPage = false;
};

struct TutorialStep {
  int Part = 0;
  int Step = 0;
  int Substep = 0;
  /// Whether completing it is reported to analytics.
  bool LogOnComplete = true;
  TutorialTypeData typeData;
};

}  // namespace vexa
