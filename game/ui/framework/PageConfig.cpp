#include "game/ui/framework/PageConfig.h"

#include "engine/assets/Template.h"
#include "engine/core/Log.h"
#include "game/ui/framework/GamePage.h"
#include "game/ui/framework/OlderGeneration.h"

namespace vexa {

PageConfig PageConfig::FromTemplates() {
  PageConfig config;
  Template::Survey<GamePage>("Pages", [&](const std::string& path, const GamePage& page) {
    if (page.pageState == PageState::EMPTY) return Log::Error(path + " is missing a PageState!");
    const PageDefinition* other = config.GetPageDefinition(page.pageState);
    if (other && IsOlderGeneration(path)) return;
    if (other && !IsOlderGeneration(other->loadPath))
      return Log::Error(path + " has the PageState of " + other->loadPath);
    config.Serve(path, page);
  });

  const PageDefinition* placeholder = config.GetPageDefinition(PageState::NOTIMPLEMENTED);
  for (const PageState state : MembersOf<PageState>())
    if (placeholder && state != PageState::EMPTY)
      config.pages_.emplace(state, *placeholder).first->second.pageState = state;
  return config;
}

const PageDefinition* PageConfig::GetPageDefinition(PageState pageState) const {
  const auto found = pages_.find(pageState);
  return found == pages_.end() ? nullptr : &found->second;
}

Ref<Template> PageConfig::LoadPagePrefab(const PageDefinition& definition) const {
  return Template::Load(definition.loadPath);
}

void PageConfig::Serve(const std::string& path, const GamePage& page) {
  pages_[page.pageState] = {page.pageState, path, page.background, page.showTopAppBar, page.showTopMiddleBar};
}

}  // namespace vexa
