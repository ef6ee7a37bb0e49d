#include "game/ui/toolkit/language/TextTable.h"

#include "engine/assets/Assets.h"
#include "engine/core/Text.h"
#include "game/Engine.h"

namespace vexa {

TextTable::TextTable(std::string_view languageCode) {
  for (const std::string& name : Assets::List(Format("texts/{0}", languageCode), ".txt")) AddFile(name + ".txt");
}

const std::string_view* TextTable::Find(std::string_view term) const {
  const auto found = texts.find(term);
  return found == texts.end() ? nullptr : &found->second;
}

void TextTable::AddFile(const std::string& path) {
  int number = 0;
  for (std::string_view line : Split(storage.emplace_back(Assets::Read(path).value_or("")), '\n')) {
    ++number;
    line = Trim(line);
    if (line.empty() || line.starts_with('#')) continue;
    const std::string fault = AddLine(line);
    if (!fault.empty()) faults.push_back(Format("{0}:{1}: {2}", path, number, fault));
  }
}

std::string TextTable::AddLine(std::string_view line) {
  const std::vector<std::string_view> cells = Split(line, '|');
  if (cells.size() != 2 || Trim(cells[0]).empty() || Trim(cells[1]).empty())
    return "expected a term and its text, parted by \"|\"";

  const std::string_view term = Trim(cells[0]);
  const std::string_view text = Unescape(Trim(cells[1]));
  // Two people may add the same line, and the files merge by union.
  const std::string_view held = texts.emplace(term, text).first->second;
  return held == text ? "" : Format("\"{0}\" is there twice, with different texts", term);
}

std::string_view TextTable::Unescape(std::string_view cell) {
  if (!Contains(cell, "\\")) return cell;
  std::string& text = storage.emplace_back(cell);
  for (const auto& [escape, character] : {std::pair{"\\n", "\n"}, {"\\s", " "}, {"\\~", "\u00A0"}, {"\\!", "|"}})
    text = ReplaceAll(text, escape, character);
  return text;
}

}  // namespace vexa
