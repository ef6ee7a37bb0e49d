#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "game/Engine.h"
#include "game/ui/framework/PageState.h"

namespace vexa {

struct TournamentPrizePoolData;

/// One slide of a help document. Its texts are terms below "Help/".
struct HelpSlideDoc {
  std::string header, body;
  /// A file in the content host's folder "userguide"; empty for none.
  std::string image;
  /// A table of skills: the first such slide of a document has the first six, a later one the rest.
  bool isSpecialSlide = false;
  /// A table of what the tournament of `tournamentPage` pays; for any other page, the major.
  bool isTournamentPrizePoolSlide = false;
  PageState tournamentPage = PageState::EMPTY;
};
DESCRIBE(HelpSlideDoc, header, body, image, isSpecialSlide, isTournamentPrizePoolSlide, tournamentPage)

struct HelpDoc {
  std::vector<HelpSlideDoc> slides;
  /// From the server; null when it has sent none.
  std::shared_ptr<const TournamentPrizePoolData> tournamentPrizePoolData;
};
DESCRIBE(HelpDoc, slides)

/// All help documents, by `OnPageHelp_Modal::GetPageKeyFromState`.
class OnPageHelp_Doc : public Component {
  COMPONENT(OnPageHelp_Doc)

 public:
  std::vector<HelpDoc> listOfDocuments;
};

}  // namespace vexa
