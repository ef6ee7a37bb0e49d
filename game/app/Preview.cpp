#include "game/app/Preview.h"

#include <map>

#include "engine/assets/Template.h"
#include "engine/ui/Image.h"
#include "game/app/LoginManager.h"
#include "game/ui/framework/GamePage.h"
#include "game/ui/framework/LoadSpinner.h"
#include "game/ui/framework/ModalManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/TopBarV3.h"

namespace vexa {

DESCRIBE_COMPONENT(Preview, Component)

namespace {

struct Needs {
  PageOptions (*options)() = PageOptions::GetInstance;
  void (*fill)(Object&) = [](Object&) {};
};

/// Filled before the program begins.
std::map<std::string, Needs>& Examples() {
  static std::map<std::string, Needs> examples;
  return examples;
}

Needs NeedsOf(const std::string& path) { return Examples().contains(path) ? Examples().at(path) : Needs(); }

bool HasArrived() {
  return LoginManager::Instance().IsConnected && !PageManager::Instance()->loadingSpinner->IsLoadScreenShown();
}

void ShowDialog(ModalType type, const Needs& needs) {
  needs.fill(ModalManager::Instance()->SetModal(type)->GetObject());
  ModalManager::Instance()->Show();
}

void ShowControl(const Template& control, const Needs& needs) {
  const Ref<PageManager> pages = PageManager::Instance();
  pages->ClearPageHolder();
  pages->topBar->ToggleVisibility(false, false);
  pages->pageBackground->SetEnabled(false);
  const Ref<Object> copy = control.Instantiate(pages->pageHolder);
  copy->SetActive(true);
  needs.fill(*copy);
}

}  // namespace

Preview::Example::Example(std::string path, PageOptions (*options)()) { Examples()[path].options = options; }

Preview::Example::Example(std::string path, void (*fill)(Object&)) { Examples()[path].fill = fill; }

bool Preview::NeedsGame(std::string_view path) {
  return path.starts_with("Pages/") || path.starts_with("Modals/") || path.starts_with("Controls/");
}

Ref<Preview> Preview::Open(std::string path) {
  if (!Template::Load(path)) throw std::runtime_error(Format("assets/{0}.xml is missing or broken", path));
  const Ref<Preview> preview = Object::Create("Preview")->Add<Preview>();
  preview->opening = preview->StartTask(preview->OpenAfterLogin(std::move(path)));
  return preview;
}

Task Preview::OpenAfterLogin(std::string path) {
  co_await Until(HasArrived);
  ModalManager::Instance()->HideInstantly();
  const Ref<Template> shown = Template::Load(path);
  const Needs needs = NeedsOf(path);
  if (const GamePage* page = shown->Get<GamePage>(); page && path.starts_with("Pages/"))
    PageManager::Instance()->ShowPage(page->pageState, needs.options());
  else if (const Modal* dialog = shown->Get<Modal>(); dialog && path.starts_with("Modals/"))
    ShowDialog(dialog->modalType, needs);
  else
    ShowControl(*shown, needs);
}

}  // namespace vexa
