#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Template;
}  // namespace engine

namespace vexa {

class PostMatchPage;
class SubContentTab;

/// A row of tabs over one content area. A tab's content is made, and filled by the page, when it is first chosen.
class SubContent : public Component {
  COMPONENT(SubContent)

 public:
  /// Makes the tabs, and opens the page's option "tab" or else the first. Called again, it leaves all as it is.
  void LoadSubContent();
  void SelectTab(int index);

 private:
  Ref<Object> ContentAt(int index) const;
  void LeaveContentPage();
  void SpawnContentPage(int index);
  void ActivateContentPage(int index);

  int SelectedTabIndex = -1;
  std::vector<Ref<SubContentTab>> ContentTabs;
  std::vector<Ref<Object>> ContentPages;

  bool DestoryOnTabSwitch = false;
  /// The keys of the tabs' labels.
  std::vector<std::string> Tabs;
  /// Shows for a tab that has no template.
  Needed<Object> FallBackPage;
  Needed<Object> TabHolder, ContentHolder;
  Needed<PostMatchPage> DataSource;
  std::vector<Needed<Template>> contentTemplates;
  Needed<Template> tabTemplate;
};

}  // namespace vexa
