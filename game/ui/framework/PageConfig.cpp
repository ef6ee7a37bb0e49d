#include "game/ui/framework/PageConfig.h"

#include "engine/assets/Template.h"
#include "engine/core/Log.h"
#include "game/ui/framework/GamePage.h"

namespace vexa {

PageConfig PageConfig::FromTemplates() {
  PageConfig config;
  Template::Survey<GamePage>("Pages", [&](const std::string& path, const GamePage& page) {
    if (page.pageState == PageState::EMPTY) return Log::Error(path + " is missing a PageState!");
    const PageDefinition definition{page.pageState, path, page.background, page.showTopAppBar, page.showTopMiddleBar};
    const auto [first, isNew] = config.pages_.emplace(page.pageState, definition);
    if (!isNew) Log::Error(path + " has the PageState of " + first->second.loadPath);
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

}  // namespace vexa
