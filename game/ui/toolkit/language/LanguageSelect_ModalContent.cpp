/*
 * Lists the offered languages two to a row and reports the one picked. Set renders a given list or
 * requests one, and Render filters it into `languageList`, from which the scroller builds its rows
 * through RowCount and RowView. `_selected` is kept apart from the recycled rows, and Fill applies
 * it when a row is set up and again after a pick.
 */
#include "game/ui/toolkit/language/LanguageSelect_ModalContent.h"

#include <algorithm>

#include "game/app/Config.h"
#include "game/net/APICallManager.h"
#include "game/net/JsonUtility.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/language/LanguageButton.h"

namespace vexa {

DESCRIBE_COMPONENT(LanguageSelect_ModalContent, Modal, headerLabel, languageBtn, scroller, OnCloseClick)

void LanguageSelect_ModalContent::Set(const std::optional<Language>& language,
                                      const std::optional<std::vector<Language>>& languages) {
  headerLabel->SetText(LocalizeHelper::Get("Users/Settings/Select Preferred Language"));
  // Without a language, an earlier highlight stays.
  if (language) _selected = language->suffix;
  if (languages) return Render(*languages);

  PageManager::ShowLoadingOverlay();
  APICallManager::Instance()->Post("user/get-languages", {this, &LanguageSelect_ModalContent::OnLanguagesLoaded});
}

void LanguageSelect_ModalContent::OnCloseClick() {
  OnClosed();
  GetObject().Destroy();
}

void LanguageSelect_ModalContent::OnLanguagesLoaded(const Json& reply) {
  // Hidden before the reply is read, so that one without languages doesn't leave the overlay up.
  PageManager::HideLoadingOverlay();
  const Json& data = Member(reply, "data");
  if (JsonUtility::NotNull(data, "languages")) Render(Language::CreateList(Member(data, "languages")));
}

void LanguageSelect_ModalContent::Render(const std::vector<Language>& languages) {
  scroller->SetSource(this);
  languageList.clear();
  for (const Language& language : languages)
    if (std::ranges::count(Config::LANGUAGES, language.nameOstrel)) languageList.push_back(language);
  scroller->Reload();
}

// Five languages make (5 + 1) / 2 = 3 rows, the last with its right half empty.
int LanguageSelect_ModalContent::RowCount() { return (std::ssize(languageList) + 1) / 2; }

const LocalizeHelper::Language* LanguageSelect_ModalContent::LanguageAt(int index) const {
  return index < std::ssize(languageList) ? &languageList[index] : nullptr;
}

Ref<ListRow> LanguageSelect_ModalContent::RowView(RecyclingList& list, int index) {
  const Ref<LanguageButton> row = list.TakeRow<LanguageButton>(languageBtn);
  const auto setUp = [this](MainButton& button, const Language* language) {
    // The button keeps a copy, because a pointer into `languageList` would dangle after the next
    // Render.
    if (language) button.Setup("", {this, [this, picked = *language] { Pick(picked); }});
  };
  setUp(*row->buttonLeft, LanguageAt(2 * index));
  setUp(*row->buttonRight, LanguageAt(2 * index + 1));
  Fill(*row, index);
  return row;
}

void LanguageSelect_ModalContent::Fill(LanguageButton& row, int index) {
  row.Set(LanguageAt(2 * index), LanguageAt(2 * index + 1), _selected);
}

void LanguageSelect_ModalContent::Pick(Language language) {
  // The highlight belongs to the language, because a button shows many in its life.
  _selected = language.suffix;
  // Rows that have no view now are passed over; RowView gives them the new highlight when they
  // appear.
  for (int index = 0; index < RowCount(); ++index)
    if (const Ref<LanguageButton> row = scroller->ViewOf(index).As<LanguageButton>()) Fill(*row, index);
  OnLanguage(language);
}

}  // namespace vexa
