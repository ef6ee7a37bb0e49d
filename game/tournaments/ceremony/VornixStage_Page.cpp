#include "engine/core/Random.h"
#include "engine/motion/Tween.h"
#include "engine/ui/CanvasGroup.h"
#include "game/ladder/fixtures/CompetitionLook.h"
#include "game/tournaments/ceremony/DueCeremonies.h"
#include "game/ui/framework/GamePage.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

/// The ceremony after a first prize: the tournament's trophy on a stage.
class VornixStage_Page : public GamePage {
  COMPONENT(VornixStage_Page)

 private:
  void Enable() override;
  void Disable() override { Tween::Cancel(tweenIDs); }
  Task RevealSequence();
  void Continue();

  Needed<Object> cameraTransform;
  Vec3 cameraStartPosition{0}, cameraEndPosition{0};
  Needed<MainButton> continueBtn;
  /// Both in the order of the competitions' logos.
  std::vector<Needed<Object>> vornixModels, logos;
  std::vector<TweenId> tweenIDs;
};

DESCRIBE_COMPONENT(VornixStage_Page, GamePage, cameraTransform, cameraStartPosition, cameraEndPosition, continueBtn,
                   vornixModels, logos)

void VornixStage_Page::Enable() {
  constexpr const char* kTournaments[] = {"major", "ladder", "zavez", "vureduruv", "vuverozivar", "doz"};
  const PageOptions options = PageManager::Instance()->GetPageOptions();
  DueCeremonies::Remove(options.GetLong("reward_id"));
  std::string tournamentName = options.GetString("tournament_name");
  if (tournamentName.empty()) tournamentName = kTournaments[Random::Shared().Range(0, 6)];
  const FixtureType type = Fixture::FixtureTypeFromType(tournamentName);
  CompetitionLook::ShowLogo(vornixModels, type);
  CompetitionLook::ShowLogo(logos, type);
  continueBtn->Setup("Buttons/Continue", MainButtonColorPreset::ORANGE_IMPORTANT, {this, &VornixStage_Page::Continue});
  StartTask(RevealSequence());
}

/// It opens from home. The way back leads there, and leaves no second ceremony behind it.
void VornixStage_Page::Continue() {
  const Ref<PageManager> pages = PageManager::Instance();
  pages->HistoryExists() ? pages->HistoryGoBack() : pages->ShowPage(PageState::HOME, false);
}

Task VornixStage_Page::RevealSequence() {
  cameraTransform->SetLocalPosition(cameraStartPosition);
  co_await EndOfFrame();
  PageManager::HideLoadingOverlay();
  co_await Seconds(0.5f);
  tweenIDs = {Tween::MoveLocal(*cameraTransform, cameraEndPosition, 1).With(Ease::OutCubic),
              Tween::Alpha(continueBtn->Get<CanvasGroup>(), 1, 1).After(3)};
}

}  // namespace vexa
