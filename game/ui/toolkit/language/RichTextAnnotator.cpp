#include "game/ui/toolkit/language/RichTextAnnotator.h"

#include "engine/ui/Label.h"
#include "game/ui/toolkit/language/Localization.h"

namespace vexa {

DESCRIBE_COMPONENT(RichTextAnnotator, Component, annotateAfterSeparator, annotateOnStart, richTextAnnotations, Annotate)

void RichTextAnnotator::Start() {
  if (annotateOnStart) Annotate();
}

void RichTextAnnotator::Annotate() {
  if (!annotateAfterSeparator) return;
  const Ref<Label> label = Get<Label>();
  const std::string text = label->Text();
  const size_t separator = text.find(Localization::Instance().CurrentLanguage().decimalPoint);
  if (separator == std::string::npos || separator + 1 == text.size()) return;

  std::string opening, closing;
  for (const std::string& tag : richTextAnnotations) {
    opening += "<" + tag + ">";
    closing.insert(0, "</" + tag.substr(0, tag.find('=')) + ">");
  }
  label->SetText(text.substr(0, separator) + opening + text.substr(separator) + closing);
  label->ForceMeshUpdate();
}

}  // namespace vexa
