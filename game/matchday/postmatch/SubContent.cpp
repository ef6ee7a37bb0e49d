#include "game/matchday/postmatch/SubContent.h"

#include <algorithm>

#include "engine/assets/Template.h"
#include "game/matchday/postmatch/PostMatchPage.h"
#include "game/matchday/postmatch/SubContentTab.h"
#include "game/ui/effects/FadeContent.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(SubContent, Component, DestoryOnTabSwitch, Tabs, FallBackPage, TabHolder, ContentHolder, DataSource,
                   contentTemplates, tabTemplate)

void SubContent::LoadSubContent() {
  if (!ContentTabs.empty() || Tabs.empty()) return;
  ContentPages.resize(Tabs.size());
  for (int index = 0; index < std::ssize(Tabs); ++index) {
    ContentTabs.push_back(tabTemplate->Instantiate<SubContentTab>(TabHolder));
    ContentTabs.back()->SetupTab(index, this, Tabs[index], {}, false);
  }
  ContentTabs.at(PageManager::Instance()->GetPageOptions().GetInt("tab"))->OnToggleValueChanged(true);
}

void SubContent::SelectTab(int index) {
  // A tab that switches itself on reports twice.
  if (index == SelectedTabIndex) return;
  PageManager::Instance()->GetPageOptions().Add("tab", index);
  LeaveContentPage();
  if (!ContentAt(index)) SpawnContentPage(index);
  ActivateContentPage(ContentAt(index) ? index : -1);
}

Ref<Object> SubContent::ContentAt(int index) const {
  return index >= 0 && index < std::ssize(ContentPages) ? ContentPages[index] : Ref<Object>();
}

void SubContent::LeaveContentPage() {
  const Ref<Object> content = ContentAt(SelectedTabIndex);
  if (content && DestoryOnTabSwitch) return content->Destroy();
  const Ref<Object> shown = content ? content : Ref<Object>(FallBackPage);
  if (const auto fade = shown->Get<FadeContent>()) return fade->Deactivate();
  shown->SetActive(false);
}

void SubContent::SpawnContentPage(int index) {
  if (index < 0 || index >= std::min(std::ssize(contentTemplates), std::ssize(ContentPages))) return;
  ContentPages[index] = contentTemplates[index]->Instantiate(ContentHolder);
  DataSource->LoadContent(index, *ContentPages[index]);
}

void SubContent::ActivateContentPage(int index) {
  SelectedTabIndex = index;
  const Ref<Object> shown = index < 0 ? Ref<Object>(FallBackPage) : ContentPages[index];
  shown->SetActive(true);
  if (const auto fade = shown->Get<FadeContent>()) fade->Activate();
}

}  // namespace vexa
