#pragma once

#include <array>
#include <deque>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace vexa {

/// The texts of all terms in all translated languages. docs/texts.md describes the files.
class TextTable {
 public:
  /// The languages of the columns that follow the term, in order.
  static constexpr std::array<std::string_view, 4> kColumns = {"en", "de", "ru", "ar"};
  /// A text is empty where it isn't translated.
  using Row = std::array<std::string_view, kColumns.size()>;

  /// Reads every file of assets/texts/.
  TextTable();
  TextTable(const TextTable&) = delete;

  const Row* Find(std::string_view term) const;
  const std::unordered_map<std::string_view, Row>& Rows() const { return rows; }
  /// The lines that were skipped, each with its file, its number and why.
  const std::vector<std::string>& Faults() const { return faults; }

 private:
  void AddFile(const std::string& path);
  /// Gives what is wrong with the line, or the empty text.
  std::string AddLine(std::string_view line);
  std::string_view Unescape(std::string_view cell);

  /// What the rows point into: whole files, and the few cells that held an escape.
  std::deque<std::string> storage;
  std::unordered_map<std::string_view, Row> rows;
  std::vector<std::string> faults;
};

}  // namespace vexa
