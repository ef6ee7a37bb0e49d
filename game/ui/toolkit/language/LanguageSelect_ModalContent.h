#pragma once

#include <optional>
#include <vector>

#include "engine/ui/RecyclingList.h"
#include "game/ui/framework/dialogs/Modal.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace engine {
class Label;
}

namespace vexa {

class LanguageButton;

/// The language picker. It changes nothing itself: its opener switches the language and hides it.
class LanguageSelect_ModalContent : public Modal, public ListSource {
  COMPONENT(LanguageSelect_ModalContent)

 public:
  using Language = LocalizeHelper::Language;

  /// Between `SetModal` and `Show`. `language` is highlighted. Without `languages` it asks the server for them.
  void Set(const std::optional<Language>& language, const std::optional<std::vector<Language>>& languages = {});
  /// Closes it at once, without a fade.
  void OnCloseClick();

  Callback<void(const Language&)> OnLanguage;
  /// Called by the close button only.
  Callback<> OnClosed;

 private:
  static constexpr float kRowHeight = 75;

  int RowCount() override;
  float RowHeight(int) override { return kRowHeight; }
  Ref<ListRow> RowView(RecyclingList& list, int index) override;

  void OnLanguagesLoaded(const Json& reply);
  void Render(const std::vector<Language>& languages);
  /// Null past the end.
  const Language* LanguageAt(int index) const;
  void Fill(LanguageButton& row, int index);
  void Pick(Language language);

  Needed<Label> headerLabel;
  Needed<Template> languageBtn;
  Needed<RecyclingList> scroller;

  std::vector<Language> languageList;
  /// The suffix of the highlighted language.
  std::optional<std::string> _selected;
};

}  // namespace vexa
