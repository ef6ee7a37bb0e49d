#include "game/identity/creation/ShirtCreator_Page.h"

#include "game/app/DataManager.h"
#include "game/identity/creation/KitRefusalNotice.h"
#include "game/identity/creation/ShirtCreationController.h"
#include "game/identity/creation/SignUp.h"
#include "game/identity/logo/LogoRetrieverController.h"
#include "game/identity/shirt/TShirtAssetManagement.h"
#include "game/net/APICallManager.h"
#include "game/net/JsonUtility.h"
#include "game/squad/Team.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(ShirtCreator_Page, GamePage, shirtCreationController, notice, tShirtSettings, presets,
                   logoRetrieverTemplate)

void ShirtCreator_Page::Enable() {
  const std::shared_ptr<Team>& teamData = DataManager::Instance().GetTeam();
  assetManagement = std::make_shared<TShirtAssetManagement>();
  assetManagement->Construct(logoRetrieverTemplate->Instantiate<LogoRetrieverController>(&GetObject()), tShirtSettings);
  shirtCreationController->Construct(assetManagement, presets, teamData.get(), {this, &ShirtCreator_Page::UpdateShirt});
  StartTask(AskForLogo(teamData ? teamData->logo() : ""));
}

Task ShirtCreator_Page::AskForLogo(std::string logo) {
  co_await EndOfFrame();
  assetManagement->Initialize(logo);
  PageManager::HideLoadingOverlay();
}

void ShirtCreator_Page::UpdateShirt(const std::string& shirtJson) {
  PageManager::ShowLoadingOverlay();
  SignUp::ChangeKit(SignUp::kChangeKitPath, {{"shirt", shirtJson}}, {this, &ShirtCreator_Page::OnSuccessUpdateShirt});
}

void ShirtCreator_Page::OnSuccessUpdateShirt(const Json& reply) {
  if (JsonUtility::NotNull(reply, "error")) return notice->Show(reply);
  PageManager::Instance()->ReplacePage(PageState::SETTINGS);
}

}  // namespace vexa
