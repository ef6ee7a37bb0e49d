#include "game/squad/transfer/TransferFreeAgents_Page.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Log.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "game/net/APICallManager.h"
#include "game/squad/SquadReplies.h"
#include "game/squad/SquadStage.h"
#include "game/squad/alteration/TeamAlteration_Modal.h"
#include "game/squad/roles/RoleRanking.h"
#include "game/squad/transfer/FreeAgentHolder.h"
#include "game/tutorial/FreeTutorialManager.h"
#include "game/tutorial/pointers/FFHighlightBox.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/toolkit/Countdown.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(TransferFreeAgents_Page, GamePage, freeAgentHolders, spawnPoints, characterParent,
                   nextAgentsInAmountTxt, PlacementTwoHighlightBox, PlacementThreeHighlightBox)

namespace {

constexpr size_t kMostOffers = 4;
constexpr int kCharacterLayer = 5;
/// For offers that come as already expired.
constexpr int kSecondsBetweenReloads = 5;

/// A hint to sign the offer at one place.
struct SigningHint {
  size_t place;
  const char* entry;
  const char* staffEntry;
  const char* praise;

  bool IsOpen() const { return FreeTutorialManager::Instance()->OnPageEntryNotCompleted(entry); }
};

constexpr SigningHint kFirstHint = {1, "Transferagent1buy", "Transferagent1buyBought",
                                    "FreeFlow/Great. He can surely improve our team!"};
constexpr SigningHint kSecondHint = {2, "Transferagent2buy", "Transferagent2buyBought",
                                     "FreeFlow/Fantastic. His streamer abilities can earn us money!"};

std::shared_ptr<TShirtDataObject> GetRandomizedShirt(int playerID) {
  return std::make_shared<TShirtDataObject>(TShirtDataObject{.random = true, .playerID = playerID});
}

void OnFailSignFreeAgent(const std::string& error) { Log::Info("Error buying free agent, msg:  " + error); }

}  // namespace

// Loading.

void TransferFreeAgents_Page::Init() {
  PageManager::ShowLoadingOverlay();
  playerData.clear();
  characterParent->DestroyChildren();
  nextAgentsInAmountTxt->ResetSeconds(0);
  scrollRect->SetVerticalPosition(1);
  const bool isHinted = kFirstHint.IsOpen() || kSecondHint.IsOpen();
  APICallManager::Instance()->PostAfter(
      kSignings, {}, isHinted ? "tutorial/get-tutorial-daily-free-agents" : "transfer/get-daily-free-agents",
      {this, &TransferFreeAgents_Page::OnSuccessGetFreeAgents});
}

void TransferFreeAgents_Page::OnSuccessGetFreeAgents(const Json& results) {
  playerData = PlayersIn(results);
  playerData.resize(std::min(playerData.size(), kMostOffers));
  for (Player& offer : playerData) offer.appearance->shirtData = GetRandomizedShirt(offer.playerID());

  if (playerData.empty()) {
    PageManager::Instance()->ShowPage(PageState::HOME);
  } else {
    Populate3DCharacters();
    ShowFreeAgentData();
    ShowCountdown();
    ShowHintBoxes();
  }
  PageManager::HideLoadingOverlay();
}

void TransferFreeAgents_Page::Populate3DCharacters() {
  characterParent->DestroyChildren();
  for (size_t place = 0; place < std::min(playerData.size(), spawnPoints.size()); ++place)
    SquadStage::Stand(SquadStage::Build(playerData[place]), characterParent, *spawnPoints[place], kCharacterLayer);
}

void TransferFreeAgents_Page::ShowFreeAgentData() {
  for (int place = 0; place < std::ssize(freeAgentHolders); ++place) {
    const bool isTaken = place < std::ssize(playerData);
    freeAgentHolders[place]->SetActive(isTaken);
    if (isTaken) freeAgentHolders[place]->SetData(playerData[place], place, this);
  }
}

void TransferFreeAgents_Page::ShowCountdown() {
  const std::int64_t expiresIn = playerData.front().expiresIn();
  nextAgentsInAmountTxt->Get<Label>()->SetText(std::to_string(expiresIn));
  nextAgentsInAmountTxt->ResetSeconds(expiresIn > 0 ? expiresIn : kSecondsBetweenReloads).Play();
  nextAgentsInAmountTxt->OnCountdownEnd = {this, [this](float) { CloseDialogAndReload(); }};
}

/// The dialog would sell a player for an agent who has gone.
void TransferFreeAgents_Page::CloseDialogAndReload() {
  const Ref<ModalManager> modals = ModalManager::Instance();
  if (modals->CurrentModal().As<TeamAlteration_Modal>()) modals->HideInstantly();
  Init();
}

// The hints.

bool TransferFreeAgents_Page::IsTutorialPlayerAt(size_t place) const {
  return place < playerData.size() && IsTutorialPlayer(playerData[place]);
}

bool TransferFreeAgents_Page::IsGuided() const {
  return FreeTutorialManager::Instance()->IsActive && std::ranges::any_of(playerData, IsTutorialPlayer);
}

void TransferFreeAgents_Page::ShowHintBoxes() {
  const auto show = [this](FFHighlightBox& box, const SigningHint& hint, FreeFlowArrowDirection arrow,
                           std::string_view term) {
    if (!hint.IsOpen() || !IsTutorialPlayerAt(hint.place)) return box.Deactivate();
    const std::string message = Format(LocalizeHelper::Get(term), EscapeTags(playerData[hint.place].nickname()));
    box.Initialize(arrow, TalkingCharacter::Coach, message, true);
    box.ActivateAndOpen();
  };
  show(*PlacementTwoHighlightBox, kFirstHint, FreeFlowArrowDirection::LeftDown,
       "FreeFlow/Here you can buy new players and improve your team!");
  show(*PlacementThreeHighlightBox, kSecondHint, FreeFlowArrowDirection::RightDown,
       "FreeFlow/{0} has fine abilities as streamer.");
}

void TransferFreeAgents_Page::HighlightArrow() {
  if (!FreeTutorialManager::Instance()->IsActive) return;
  if (IsTutorialPlayerAt(kFirstHint.place))
    PlacementTwoHighlightBox->Highlight();
  else if (IsTutorialPlayerAt(kSecondHint.place))
    PlacementThreeHighlightBox->Highlight();
}

void TransferFreeAgents_Page::CompleteHintOf(const Signing& signing) {
  const Ref<FreeTutorialManager> hints = FreeTutorialManager::Instance();
  if (!hints->IsActive) return;
  for (const SigningHint& hint : {kFirstHint, kSecondHint}) {
    if (std::cmp_not_equal(hint.place, signing.place) || !signing.offer.isModified()) continue;
    // Also the second before the first, when it isn't due yet: its player can't be signed again.
    hints->CompleteOnPageEntry(hint.entry);
    if (!hints->StaffModalEntryNotCompleted(hint.staffEntry)) continue;
    hints->SetupStaffEntry(hint.staffEntry, TalkingCharacter::Coach, LocalizeHelper::Get(hint.praise),
                           LocalizeHelper::Get("FreeFlow/Awesome"));
    hints->ShowTitledEntry(hint.staffEntry);
  }
}

// Signing.

void TransferFreeAgents_Page::SignFreeAgent(int place) {
  // The old cards still stand while new offers are loading.
  if (place < std::ssize(playerData)) PostSigning({place, playerData[place]}, std::nullopt);
}

void TransferFreeAgents_Page::PostSigning(const Signing& signing, std::optional<int> playerToSellID) {
  const std::string id = std::to_string(signing.offer.playerID());
  WebFields fields = {{"free_agent_id", id}};
  if (playerToSellID) fields.emplace_back("sell_player_id", std::to_string(*playerToSellID));
  PageManager::ShowLoadingOverlay();
  APICallManager::Instance()->PostDeed(
      kSignings + id, std::move(fields), "transfer/buy-free-agent",
      {this, [this, signing](const Json& results) { OnSuccessSignFreeAgent(results, signing); }},
      playerToSellID ? APICallManager::FailCallback() : APICallManager::FailCallback(this, OnFailSignFreeAgent));
}

void TransferFreeAgents_Page::OnSuccessSignFreeAgent(const Json& results, const Signing& signing) {
  const auto success = Read<std::optional<bool>>(Member(results, "data"), "success");
  if (!success) return PageManager::HideLoadingOverlay();
  if (*success) {
    CompleteHintOf(signing);
    return Init();
  }

  const std::string error = TextOf(Member(results, "error"));
  if (error == "not_available" || error == "save_error") return Init();
  if (error == "too_many_players")
    ModalManager::Instance()->OpenWhenFree(
        {this, [this, squad = PlayersIn(results), signing] { ShowSellPlayerModal(squad, signing); }});
  PageManager::HideLoadingOverlay();
}

void TransferFreeAgents_Page::ShowSellPlayerModal(const std::vector<Player>& squad, const Signing& signing) {
  // At midnight, while the reply was on its way, the agent may have gone.
  if (!std::ranges::count(playerData, signing.offer.playerID(), &Player::playerID)) return;
  std::vector<std::int64_t> sellAmounts;
  std::vector<float> topSkills;
  for (const Player& player : squad) {
    sellAmounts.push_back(player.sellValue());
    topSkills.push_back(std::floor(RankRoles(player.GetRoleSkillSum()).front().Amount));
  }
  const Ref<ModalManager> modals = ModalManager::Instance();
  modals->SetModal<TeamAlteration_Modal>(ModalType::TEAM_ALTERATION)
      ->Init(AlterationActions::SellAndReplace, squad, signing.offer, sellAmounts, topSkills,
             {this, [this, signing](int playerToSellID) { PostSigning(signing, playerToSellID); }});
  modals->Show();
}

}  // namespace vexa
