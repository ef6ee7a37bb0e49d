/*
 * Unrolls repeat elements into copies of their children and works out braced formulas in attribute
 * values on the way. AppendExpanded walks a list of elements and AppendRows runs it once per row,
 * so the two call each other as deep as repeats nest. Each level gets its own copy of the indexes:
 * an index is known only inside its repeat, and an inner one of the same name hides the outer.
 * Attributes are worked out before the element's kind is looked at, so an inner count may depend
 * on an outer index.
 */
#include "engine/assets/loader/Repeat.h"

#include <cctype>
#include <cmath>
#include <map>

#include "engine/assets/XmlFile.h"

namespace engine {
namespace {

constexpr int kMostRows = 10'000;

using Indexes = std::map<std::string, int, std::less<>>;

struct RepeatAttributes {
  int count = 0;
  int from = 0;
  std::string index = "i";
};
DESCRIBE(RepeatAttributes, count, from, index)

/// Numbers and indexes joined by + - * / % and brackets. Division drops the remainder.
class Formula {
 public:
  Formula(std::string_view text, const Indexes& indexes) : rest_(text), indexes_(indexes) {}

  /// None for what is no formula or names no index, such as the "{0}" of a text.
  std::optional<double> Evaluate() {
    // Sum must run first: it uses up rest_ and sets namesIndex_, which the next line tests.
    // Leftover text, as in "i 2", or a result that isn't finite, as of "i / 0", gives none.
    const double value = Sum();
    return namesIndex_ && Trim(rest_).empty() && std::isfinite(value) ? std::optional(value) : std::nullopt;
  }

 private:
  bool Take(char sign) {
    rest_ = Trim(rest_);
    if (!rest_.starts_with(sign)) return false;
    rest_.remove_prefix(1);
    return true;
  }

  double Sum() {
    for (double value = Product();;) {
      if (Take('+'))
        value += Product();
      else if (Take('-'))
        value -= Product();
      else
        return value;
    }
  }

  // Works from left to right and truncates at each division: with i = 3, "7 / 2 * i" is 3 * 3 = 9,
  // not 10.
  double Product() {
    for (double value = Factor();;) {
      if (Take('*'))
        value *= Factor();
      else if (Take('/'))
        value = std::trunc(value / Factor());
      else if (Take('%'))
        value = std::fmod(value, Factor());
      else
        return value;
    }
  }

  // A fault becomes NAN, which spreads through the sums around it until Evaluate turns it down.
  double Factor() {
    if (Take('-')) return -Factor();
    if (Take('(')) {
      const double value = Sum();
      return Take(')') ? value : NAN;
    }
    size_t length = 0;
    while (length < rest_.size() && (std::isalnum(static_cast<unsigned char>(rest_[length])) || rest_[length] == '.'))
      ++length;
    const std::string_view word = rest_.substr(0, length);
    rest_.remove_prefix(length);
    const auto index = indexes_.find(word);
    if (index == indexes_.end()) return ParseNumber(word).value_or(NAN);
    namesIndex_ = true;
    return index->second;
  }

  std::string_view rest_;
  const Indexes& indexes_;
  bool namesIndex_ = false;
};

// With i = 2, "0 {-80 * i}" becomes "0 -160". Braces that hold no formula stay, and the search
// goes on just behind them.
void Substitute(std::string& text, const Indexes& indexes) {
  for (size_t open = text.find('{'); open != std::string::npos; open = text.find('{', open + 1)) {
    const size_t close = text.find('}', open);
    if (close == std::string::npos) return;
    const std::string_view formula = std::string_view(text).substr(open + 1, close - open - 1);
    // Adding 0 turns the -0 of "{-80 * i}" into 0.
    if (const std::optional<double> value = Formula(formula, indexes).Evaluate())
      text.replace(open, close - open + 1, FormatGeneral(static_cast<float>(*value + 0)));
  }
}

void AppendExpanded(std::vector<XmlElement> elements, const Indexes& indexes, XmlFile& file,
                    std::vector<XmlElement>& expanded);

void AppendRows(const XmlElement& element, Indexes indexes, XmlFile& file, std::vector<XmlElement>& expanded) {
  const auto repeat = file.Attributes<RepeatAttributes>(element, {"count"});
  if (repeat.count < 0 || repeat.count > kMostRows)
    return file.Report(*element.Find("count"), Format("expected 0 to {0}", kMostRows));
  for (int row = 0; row < repeat.count; ++row) {
    // From 3 with a count of 2, the index is 3 and then 4.
    indexes[repeat.index] = repeat.from + row;
    // The children are copied for each row, since AppendExpanded moves elements out of the list it
    // gets.
    AppendExpanded(element.children, indexes, file, expanded);
  }
}

void AppendExpanded(std::vector<XmlElement> elements, const Indexes& indexes, XmlFile& file,
                    std::vector<XmlElement>& expanded) {
  for (XmlElement& element : elements) {
    if (!indexes.empty())
      for (XmlAttribute& attribute : element.attributes) Substitute(attribute.value, indexes);
    if (element.name == "repeat") {
      AppendRows(element, indexes, file, expanded);
    } else {
      // The children are taken out first, because the expanded ones go back into the same list.
      AppendExpanded(std::exchange(element.children, {}), indexes, file, element.children);
      expanded.push_back(std::move(element));
    }
  }
}

}  // namespace

// The root itself is left as it is: its attributes are not worked out, as no index exists there.
void ExpandRepeats(XmlFile& file) {
  XmlElement& root = file.Root();
  AppendExpanded(std::exchange(root.children, {}), {}, file, root.children);
}

}  // namespace engine
