/*
 * Feeds the name, its font and its outline to the logo view. Typing, a click on an outline button
 * and a change of font all end in `UpdatePreview`, which sends the whole text state again. The
 * font is the base's `_curIndex`, and the outline is `_curDeformation`.
 */
#include "game/identity/older/editor/FontCarousel.h"

#include "engine/core/Text.h"

namespace vexa {

DESCRIBE_COMPONENT(FontCarousel, Carousel, _inputField, _curves)

void FontCarousel::Initialize() {
  Carousel::Initialize();
  SetOffsetRangeFor(_logoView->TextHeight());
  _inputField->onValueChanged.Add(this, [this](const std::string&) { UpdatePreview(); });
  for (int index = 0; index < _curves->ChildCount(); ++index)
    _curves->Child(index)->Get<Button>()->onClick.Add(this, [this, index] { UpdateDeformation(index); });
}

void FontCarousel::DataReceived(const std::optional<LogoDataObject>& record) {
  _assetCount = _logoAssetManagement->FontsCount();
  // Without a record only the scale is given here; the other fields keep the defaults of
  // `TextObject`.
  const TextObject text = record ? record->TextData : TextObject{.Scale = 1};
  // Must come before `ShowChoice`, whose `Assign` already draws the preview with this outline.
  _curDeformation = text.DeformationIndex;
  _inputField->SetText(text.TeamName);
  ShowChoice(text.Font, text.VerticalOffset, text.Scale);
}

void FontCarousel::Assign() {
  const Ref<Font> font = _logoAssetManagement->GetFont(_curIndex);
  _inputField->TextLabel()->SetFont(font);
  _inputField->Placeholder()->SetFont(font);
  UpdatePreview();
}

void FontCarousel::UpdateDeformation(int index) {
  _curDeformation = index;
  UpdatePreview();
}

void FontCarousel::UpdatePreview() {
  // A name of nothing but blanks counts as empty, and the logo then shows the placeholder's text.
  const std::string& name =
      Trim(_inputField->Text()).empty() ? _inputField->Placeholder()->Text() : _inputField->Text();
  _logoView->SetText(name, _logoAssetManagement->GetFont(_curIndex), _curDeformation, _curIndex);
  for (int index = 0; index < _curves->ChildCount(); ++index)
    _curves->Child(index)->Find("chosenMark")->SetActive(index == _curDeformation);
}

}  // namespace vexa
