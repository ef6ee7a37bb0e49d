#include "engine/assets/Template.h"
#include "engine/platform/Preferences.h"
#include "game/app/preferences/PlayerPrefHelper.h"
#include "game/tournaments/secondary/SecondaryTournamentPage.h"
#include "game/tournaments/secondary/VuverOzivarTournamentData.h"
#include "game/tutorial/views/TutorialStaff_Modal.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

/// A knockout of four teams, which is also a new team's first tournament.
class VuverOzivar_Tournament_Page : public SecondaryTournamentPage {
  COMPONENT(VuverOzivar_Tournament_Page)

 private:
  void Init(const Json& payload) override;
  void PopulateBottomPanel(const VuverOzivarTournamentData& data);
  void IntroduceEntrance();
  void CloseIntroduction() { StaffModal->GetObject().Destroy(); }

  Needed<Template> TutorialStaffModal;
  Ref<TutorialStaff_Modal> StaffModal;
};

DESCRIBE_COMPONENT(VuverOzivar_Tournament_Page, SecondaryTournamentPage, TutorialStaffModal)

void VuverOzivar_Tournament_Page::Init(const Json& payload) {
  const VuverOzivarTournamentData data(payload);
  cityNameTxt->SetPlainText(data.cityName);
  bracket->Show({}, data.semiMatches, EntryOf(data.finaleMatch), EntryOf(data.bronzeMatch),
                data.finalMatchTeamsAreFlipped);
  bracket->ShowOwnResult(EntryOf(data.finaleMatch));
  PopulateBottomPanel(data);
  if (data.entranceTournament && data.IsAtSemiFinals()) IntroduceEntrance();
}

void VuverOzivar_Tournament_Page::PopulateBottomPanel(const VuverOzivarTournamentData& data) {
  if (!data.playerIsInTournament) return;
  if (data.status != "active" && !HasUnwatched(EntryOf(data.finaleMatch), EntryOf(data.bronzeMatch), data.semiMatches))
    return ShowOutcome(data.status, EntryOf(data.finaleMatch), EntryOf(data.bronzeMatch));
  const Fixture* next = data.NextMatch();
  if (!data.finaleMatch || !IsScored(*data.finaleMatch) || !IsScored(*next)) statusLine->ShowNextMatch(next);
}

/// Once for each team, even if the app ends before the player has tapped.
void VuverOzivar_Tournament_Page::IntroduceEntrance() {
  const std::string seen = PlayerPrefHelper::GetKey(PlayerPrefHelper::OwnTeamId(), "SeenEntranceTournamentTempFlow");
  if (Preferences::Has(seen)) return;
  StaffModal = TutorialStaffModal->Instantiate<TutorialStaff_Modal>(&GetObject());
  StaffModal->Init(
      LocalizeHelper::Get(
          "Tutorial/Our first tournament challenge is ready. It's time to shine and show them who we are!"),
      TalkingCharacter::Coach, {this, &VuverOzivar_Tournament_Page::CloseIntroduction});
  Preferences::SetInt(seen, 1);
}

}  // namespace vexa
