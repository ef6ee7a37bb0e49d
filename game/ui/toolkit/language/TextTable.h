#pragma once

#include <deque>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace vexa {

/// The texts of one language by their terms. docs/texts.md describes the files.
class TextTable {
 public:
  /// Reads every file of assets/texts/<languageCode>/; a language without any has no texts.
  explicit TextTable(std::string_view languageCode);
  TextTable(const TextTable&) = delete;

  /// None when the language lacks the term.
  const std::string_view* Find(std::string_view term) const;
  const std::unordered_map<std::string_view, std::string_view>& Texts() const { return texts; }
  /// The lines that were skipped, each with its file, its number and why.
  const std::vector<std::string>& Faults() const { return faults; }

 private:
  void AddFile(const std::string& path);
  /// Gives what is wrong with the line, or the empty text.
  std::string AddLine(std::string_view line);
  std::string_view Unescape(std::string_view text);

  /// What the texts point into: whole files, and the few texts that held an escape.
  std::deque<std::string> storage;
  std::unordered_map<std::string_view, std::string_view> texts;
  std::vector<std::string> faults;
};

}  // namespace vexa
