#include "game/ui/toolkit/language/TextTable.h"

#include "engine/assets/Assets.h"
#include "engine/core/Text.h"
#include "game/Engine.h"

namespace vexa {

TextTable::TextTable() {
  for (const std::string& name : Assets::List("texts", ".txt")) AddFile(name + ".txt");
}

const TextTable::Row* TextTable::Find(std::string_view term) const {
  const auto found = rows.find(term);
  return found == rows.end() ? nullptr : &found->second;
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
  const std::string_view term = Trim(cells[0]);
  if (term.empty() || cells.size() < 2 || cells.size() > 1 + kColumns.size())
    return Format("expected a term and 1 to {0} texts, parted by \"|\"", kColumns.size());

  Row row;
  for (size_t cell = 1; cell < cells.size(); ++cell) row[cell - 1] = Unescape(Trim(cells[cell]));
  // Two people may add the same line, and the files merge by union.
  const Row& held = rows.emplace(term, row).first->second;
  return held == row ? "" : Format("\"{0}\" is there twice, with different texts", term);
}

std::string_view TextTable::Unescape(std::string_view cell) {
  if (!Contains(cell, "\\")) return cell;
  std::string& text = storage.emplace_back(cell);
  for (const auto& [escape, character] : {std::pair{"\\n", "\n"}, {"\\s", " "}, {"\\~", "\u00A0"}, {"\\!", "|"}})
    text = ReplaceAll(text, escape, character);
  return text;
}

}  // namespace vexa
