/*
 * Reads named colours and styles from styles.xml into one sheet per App, made at the first use,
 * and answers lookups from it. Entries are added in file order, and each is resolved while it is
 * added, so a colour or style can build only on those above it. Expanding an element copies the
 * attributes of its styles into it, without replacing those it has.
 */
#include "engine/assets/Styles.h"

#include <map>
#include <ranges>

#include "engine/assets/XmlFile.h"
#include "engine/core/App.h"

namespace engine {
namespace {

struct ColorEntry {
  std::string name, value;
};
DESCRIBE(ColorEntry, name, value)

class StyleSheet {
 public:
  StyleSheet() {
    XmlFile::Read("styles.xml", [&](XmlFile& file) {
      for (XmlElement& entry : file.Root("styles").children) Add(entry, file);
    });
  }

  const std::map<std::string, Color, std::less<>>& Colors() const { return colors_; }

  std::optional<Color> FindColor(std::string_view name) const {
    const auto found = colors_.find(name);
    return found == colors_.end() ? std::nullopt : std::optional(found->second);
  }

  // Takes one or two words, a colour and an alpha: "#FF0000 0.5" is red at half alpha. A second
  // word replaces the alpha that the colour itself has.
  Color ParseColor(std::string_view text) const {
    const std::vector<std::string_view> words = Words(text);
    if (words.empty() || words.size() > 2) throw Fault("expected a colour, found \"{0}\"", text);
    const Color color = PlainColor(words[0]);
    return words.size() == 1 ? color : color.WithAlpha(ParseNumbers(words[1], {1}, "an alpha from 0 to 1")[0]);
  }

  /// Replaces the attribute that lists styles by theirs.
  void Expand(XmlElement& element, std::string_view listName, XmlFile& file) const {
    if (!element.Find(listName)) return;
    // A copy, because the erase below removes the attribute that Find points to, while its value
    // and line are still needed.
    const XmlAttribute list = *element.Find(listName);
    std::erase_if(element.attributes, [&](const XmlAttribute& attribute) { return attribute.name == listName; });

    const std::vector<std::string_view> names = Words(list.value);
    // From last to first, because an attribute that is already there is kept: with "a b", where
    // both set a size, b's wins, and the element's own size beats both. Added attributes take the
    // line of the list.
    for (const std::string_view name : std::views::reverse(names)) {
      const auto style = styles_.find(name);
      if (style == styles_.end()) {
        file.Report(list, Format("there is no style \"{0}\"", name));
        continue;
      }
      for (const XmlAttribute& attribute : style->second)
        if (!element.Find(attribute.name)) element.attributes.push_back({attribute.name, attribute.value, list.line});
    }
  }

 private:
  // Names go first; only a word that isn't a known name has to start with '#'.
  Color PlainColor(std::string_view word) const {
    if (const std::optional<Color> named = FindColor(word)) return *named;
    if (!word.starts_with('#')) throw Fault("there is no colour \"{0}\"", word);
    Color color;
    ParseValue(word, color);
    return color;
  }

  void Add(XmlElement& entry, XmlFile& file) {
    file.Try(entry, [&] {
      if (entry.name == "color") return AddColor(file.Attributes<ColorEntry>(entry, {"name", "value"}));
      if (entry.name == "style") return AddStyle(entry, file);
      throw Fault("unknown element");
    });
  }

  void AddColor(const ColorEntry& entry) {
    if (!colors_.emplace(entry.name, ParseColor(entry.value)).second) throw Fault("\"{0}\" is there twice", entry.name);
  }

  void AddStyle(XmlElement& entry, XmlFile& file) {
    if (!entry.Find("name")) throw Fault("a style needs a name");
    const std::string name = entry.Find("name")->value;
    // Taken out so that elements using the style don't receive its name as their own.
    std::erase_if(entry.attributes, [](const XmlAttribute& attribute) { return attribute.name == "name"; });
    // Bases are merged in before storing, so a stored style is already flat and using it needs no
    // further lookup of its bases.
    Expand(entry, "based", file);
    if (!styles_.emplace(name, entry.attributes).second) throw Fault("\"{0}\" is there twice", name);
  }

  std::map<std::string, Color, std::less<>> colors_;
  std::map<std::string, std::vector<XmlAttribute>, std::less<>> styles_;
};

}  // namespace

Color Styles::Color(std::string_view text) { return PerApp<StyleSheet>().ParseColor(text); }

std::optional<Color> Styles::FindColor(std::string_view name) { return PerApp<StyleSheet>().FindColor(name); }

const std::map<std::string, Color, std::less<>>& Styles::AllColors() { return PerApp<StyleSheet>().Colors(); }

void Styles::Expand(XmlElement& element, XmlFile& file) { PerApp<StyleSheet>().Expand(element, "style", file); }

}  // namespace engine
