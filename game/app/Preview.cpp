/*
 * Keeps a table of examples by name and opens a template in the running game, through its example
 * or with defaults. `Open` checks the name at once; a task then waits for the login and for the
 * load screen to go before anything is shown. `Show` chooses by the path's first folder: a dialog
 * goes through the modal manager, a page through the page manager, and the rest is copied into the
 * emptied page holder. For dialogs and pages the template is first served to the manager's
 * configuration, so that the usual way of opening finds it.
 */
#include "game/app/Preview.h"

#include <map>
#include <set>

#include "engine/assets/Assets.h"
#include "engine/assets/Template.h"
#include "engine/ui/Image.h"
#include "game/app/login/LoginManager.h"
#include "game/ui/framework/GamePage.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"
#include "game/ui/framework/menu/TopBarV3.h"

namespace vexa {

DESCRIBE_COMPONENT(Preview, Component)

namespace {

constexpr std::string_view kGameFolders[] = {"Pages", "Modals", "Controls", "Rows"};

/// Filled before the program begins.
std::map<std::string, std::function<Task(Preview&)>, std::less<>>& Examples() {
  // Made at the first call, so an `Example` constant in another source file can register itself
  // whatever the order in which the files' statics are initialized.
  static std::map<std::string, std::function<Task(Preview&)>, std::less<>> examples;
  return examples;
}

// Without a slash the whole text counts as the folder: "Pages/Youth_Page#demo" gives "Pages",
// "Badge" gives "Badge".
std::string_view FolderOf(std::string_view path) { return path.substr(0, path.find('/')); }

bool HasArrived() {
  return LoginManager::Instance().IsConnected && !PageManager::Instance()->loadingSpinner->IsLoadScreenShown();
}

const GamePage* PageAt(const std::string& path) {
  // `Load` isn't checked here, because `Open` has already refused a path whose template doesn't
  // load.
  return FolderOf(path) == "Pages" ? Template::Load(path)->Get<GamePage>() : nullptr;
}

const Modal* DialogAt(const std::string& path) {
  return FolderOf(path) == "Modals" ? Template::Load(path)->Get<Modal>() : nullptr;
}

void ShowDialog(const std::string& path, const Preview::Fill& fill) {
  const Ref<ModalManager> modals = ModalManager::Instance();
  const ModalType type = DialogAt(path)->modalType;
  // The type must lead to this path before `SetModal` asks for it, and the copy is filled before
  // `Show`, so the player never sees it unfilled.
  modals->GetModalConfig().Serve(type, path);
  fill(modals->SetModal(type)->GetObject());
  modals->Show();
}

void ShowControl(const std::string& path, const Preview::Fill& fill) {
  const Ref<PageManager> pages = PageManager::Instance();
  pages->ClearPageHolder();
  pages->topBar->ToggleVisibility(false, false);
  pages->pageBackground->SetEnabled(false);
  const Ref<Object> copy = Template::Load(path)->Instantiate(pages->pageHolder);
  copy->SetActive(true);
  fill(*copy);
}

}  // namespace

Preview::Example::Example(const char* name) : Example(name, [](Object&) {}) {}

Preview::Example::Example(const char* name, PageOptions (*options)()) {
  // The options are made when the example is opened, not when it is registered, since registration
  // comes before there is a game to ask.
  Examples()[name] = [options](Preview& preview) {
    preview.Show(options());
    return Task();
  };
}

Preview::Example::Example(const char* name, void (*fill)(Object&)) {
  Examples()[name] = [fill](Preview& preview) {
    preview.Show(fill);
    return Task();
  };
}

// As in the other constructors, a second example of the same name replaces the first.
Preview::Example::Example(const char* name, Task (*open)(Preview&)) { Examples()[name] = open; }

bool Preview::NeedsGame(std::string_view name) {
  return Examples().contains(name) || std::ranges::count(kGameFolders, FolderOf(name)) > 0;
}

std::vector<std::string> Preview::Names() {
  std::set<std::string> names;
  for (const std::string_view folder : kGameFolders)
    for (std::string& path : Assets::List(folder, ".xml", true)) names.insert(std::move(path));
  for (const auto& [name, open] : Examples()) names.insert(name);
  return {names.begin(), names.end()};
}

Ref<Preview> Preview::Open(std::string name) {
  // "Pages/Youth_Page#demo" gives the path "Pages/Youth_Page". A name without "#" equals its path
  // and may do without an example.
  const std::string path = name.substr(0, name.find('#'));
  if (!Template::Load(path)) throw std::runtime_error(Format("assets/{0}.xml is missing or broken", path));
  if (name != path && !Examples().contains(name)) throw std::runtime_error("there is no example " + name);
  const Ref<Preview> preview = Object::Create("Preview")->Add<Preview>();
  // Set before the task starts, because each `Show` reads it.
  preview->path = path;
  preview->opening = preview->StartTask(preview->OpenAfterLogin(std::move(name)));
  return preview;
}

void Preview::Show(Fill fill) {
  // A dialog or control is filled as soon as it is copied. A page is opened with default options,
  // and filled only once the page manager has made it current.
  if (DialogAt(path)) return ShowDialog(path, fill);
  if (!PageAt(path)) return ShowControl(path, fill);
  Show(PageOptions());
  StartTask(FillPage(std::move(fill)));
}

void Preview::Show(PageOptions options) {
  const GamePage* page = PageAt(path);
  if (!page) throw std::logic_error(path + " is no page, and takes no options");
  PageManager::Instance()->GetPageConfig().Serve(path, *page);
  PageManager::Instance()->ShowPage(page->pageState, options);
}

Task Preview::OpenAfterLogin(std::string name) {
  co_await Until(HasArrived);
  ModalManager::Instance()->HideInstantly();
  // The name is looked up with its "#" part, so each example of one template is found separately.
  if (!Examples().contains(name)) co_return Show();
  co_await Examples().at(name)(*this);
}

Task Preview::FillPage(Fill fill) {
  // `current` follows the manager's live record, while `earlier` keeps the page that stood there
  // when the task began. The null check keeps the wait going while there is no page at all.
  const PageInfo& current = PageManager::Instance()->CurrentPageInfo();
  const Ref<GamePage> earlier = current.page;
  co_await Until([&] { return current.page && current.page != earlier; });
  fill(current.page->GetObject());
}

}  // namespace vexa
