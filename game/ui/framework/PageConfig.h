#pragma once

#include <map>
#include <string>

#include "game/ui/framework/PageState.h"
#include "game/ui/framework/backgrounds/BackgroundType.h"

namespace engine {
class Template;
}

namespace vexa {

class GamePage;

/// What must be known of a page before it is created.
struct PageDefinition {
  PageState pageState = PageState::EMPTY;
  /// Of its template, under assets/.
  std::string loadPath;
  BackgroundType background = BackgroundType::STANDARD_DEFAULT;
  bool showTopAppBar = true;
  bool showTopMiddleBar = true;
};

/// Which template builds which page, as the templates themselves say.
class PageConfig {
 public:
  /// Reads the page component of every template below Pages/. A state that has none gets the placeholder page.
  static PageConfig FromTemplates();

  /// Null for EMPTY and for a number that names no page.
  const PageDefinition* GetPageDefinition(PageState pageState) const;
  /// None when the template is broken.
  Ref<Template> LoadPagePrefab(const PageDefinition& definition) const;
  /// Lets this template serve its page's state, in place of any other.
  void Serve(const std::string& path, const GamePage& page);

 private:
  std::map<PageState, PageDefinition> pages_;
};

}  // namespace vexa
