/*
 * Checks the text tables under assets/texts against each other and against the terms that code and
 * templates use. The fixture loads the English table, and most tests hold something up to it: the
 * other languages, the literals in the sources, or terms built from enum members. The folder scans
 * also count the terms they examine, so a test can tell a good result from a search that matched
 * nothing. The last test writes a small table of its own and pins how lines are read and reported.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>
#include <regex>
#include <set>

#include "engine/assets/Assets.h"
#include "engine/core/Text.h"
#include "game/Engine.h"
#include "game/ui/framework/PageState.h"
#include "game/ui/toolkit/language/TextTable.h"
#include "tests/engine/support/AssetTest.h"

namespace vexa {
namespace {

using testing::IsEmpty;

class TextTables : public AssetTest {
 protected:
  bool HasEnglish(std::string_view term) const { return english.Find(term); }
  static bool IsAsset(const std::string& path) {
    return Assets::Locate(path + ".xml") || Assets::Locate(path + ".png") || Assets::Locate(path + ".material");
  }

  /// Each quoted text of these files that begins with a family of terms and isn't the start of one put together.
  std::vector<std::string> TermsWithoutEnglish(const std::filesystem::path& folder, std::set<std::string> endings) {
    // A family is the part of an English term before its first slash, so "Game/Pagename/HOME"
    // gives "Game". A term without a slash is its own family.
    std::set<std::string, std::less<>> families;
    for (const auto& [term, text] : english.Texts()) families.emplace(term.substr(0, term.find('/')));

    // Group 2 is the whole term, group 3 its family, and group 1 tells whether it stands in a text
    // attribute. Literals that hold a brace, end in a slash or space, or are followed by " +"
    // don't match, because their full term is known only at run time. So "Game/Pagename/" +
    // NameOf(page) is left out here and gets its own test.
    const std::regex quoted(R"re((\btext=)?"(([A-Z]\w+)/[^"{]*[^"{/ ])"(?! \+))re");
    std::vector<std::string> missing;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
      if (!endings.contains(entry.path().extension())) continue;
      std::ifstream file(entry.path());
      for (std::string line; std::getline(file, line);) {
        // Unindented lines that start with # go too, which keeps include paths from being taken
        // for terms.
        if (!Contains(line, "/") || Trim(line).starts_with("//") || line.starts_with('#')) continue;
        for (std::sregex_iterator match(line.begin(), line.end(), quoted), end; match != end; ++match) {
          // In a text attribute even an unknown family counts, so a misspelt one is reported.
          // Elsewhere an unknown family only means that the literal is some other path.
          if (!(*match)[1].matched && !families.contains(match->str(3))) continue;
          // Some folders of assets bear a family's name.
          if (!(*match)[1].matched && IsAsset(match->str(2))) continue;
          // A key is added to it.
          if (match->prefix().str().ends_with("translationSheet=")) continue;
          ++termsSeen;
          // Terms in the help documents are written without their leading "Help/", so
          // "Basics/Intro" is looked up as "Help/Basics/Intro".
          const std::string family = entry.path().filename() == "HelpDocuments.xml" ? "Help/" : "";
          // The files are read as plain lines, not parsed as XML, so the escaped ampersand has to
          // be turned back before the lookup.
          if (!HasEnglish(family + ReplaceAll(match->str(2), "&amp;", "&")))
            missing.push_back(entry.path().string() + ": " + match->str(2));
        }
      }
    }
    return missing;
  }

  const TextTable english{"en"};
  // Each test gets a fresh fixture, so this starts at 0 every time and adds up over all scans
  // within one test.
  int termsSeen = 0;
};

// A multiset ignores order but keeps number: a translation may move {0} behind {1}, yet dropping
// one of two {0} makes a difference. Tags are compared with all that stands inside their brackets,
// so a changed colour counts as well.
std::multiset<std::string> PlaceholdersOf(std::string_view text) {
  static const std::regex placeholder(R"(\{\w+\}|\[\w+\]|</?[a-z#][^>]*>)");
  std::multiset<std::string> found;
  for (std::cregex_iterator match(text.begin(), text.end(), placeholder), end; match != end; ++match)
    found.insert(match->str());
  return found;
}

/// The term of which this one is a form that only some languages need, or else itself.
std::string_view WithoutForm(std::string_view term) {
  // Only one ending is cut, so "Game/Round.few" becomes "Game/Round". An ending that isn't listed
  // here stays part of the term.
  for (const std::string_view form : {".zero", ".one", ".two", ".few", ".many", ".card"})
    if (term.ends_with(form)) return term.substr(0, term.size() - form.size());
  return term;
}

// Each entry directly under the folder counts as a language, so a new folder is tested without any
// change here. The path is relative and needs a working directory that holds assets.
std::set<std::string> Languages() {
  std::set<std::string> codes;
  for (const auto& folder : std::filesystem::directory_iterator("assets/texts")) codes.insert(folder.path().filename());
  return codes;
}

TEST_F(TextTables, HoldNoBrokenLineAndNoTermTwice) {
  for (const std::string& language : Languages()) EXPECT_THAT(TextTable(language).Faults(), IsEmpty());
}

// Without its text a term would come in English, between texts of the player's own language.
TEST_F(TextTables, HaveTheSameTermsInEveryLanguage) {
  // Terms that begin a line of names.txt, after a line break, are left out of what is expected. As
  // the sets must be equal, another language that does hold such a term fails too.
  const std::string names = Assets::Read("texts/en/names.txt").value();
  std::set<std::string_view> expected;
  for (const auto& [term, text] : english.Texts())
    if (WithoutForm(term) == term && !Contains(names, Format("\n{0} | ", term))) expected.insert(term);

  for (const std::string& language : Languages()) {
    if (language == "en") continue;
    const TextTable table(language);
    std::set<std::string_view> held;
    // Forms are folded into their base term, so a language that holds just "X.few" and "X.many"
    // still counts as holding X.
    for (const auto& [term, text] : table.Texts()) held.insert(WithoutForm(term));
    EXPECT_THAT(held, testing::ContainerEq(expected)) << language;
  }
}

TEST_F(TextTables, HaveEnglishForEveryTermInCodeAndTemplates) {
  EXPECT_THAT(TermsWithoutEnglish("game", {".cpp", ".h"}), IsEmpty());
  EXPECT_THAT(TermsWithoutEnglish("assets", {".xml"}), IsEmpty());
  EXPECT_GT(termsSeen, 100) << "the search itself is broken";
}

TEST_F(TextTables, HaveEnglishForTheTermsThatCodePutsTogether) {
  // Code appends ".abbr" to these terms, so each needs a partner. The partners themselves are
  // skipped, or "X.abbr" would in turn demand "X.abbr.abbr".
  for (const auto& [term, text] : english.Texts())
    if ((term.starts_with("Misc/Time/Months/") || term.starts_with("Game/Wear and Tear/")) && !term.ends_with(".abbr"))
      EXPECT_TRUE(HasEnglish(Format("{0}.abbr", term))) << term;
  // A new member of PageState fails here until it has an English page name.
  for (const PageState page : MembersOf<PageState>())
    EXPECT_TRUE(HasEnglish("Game/Pagename/" + NameOf(page))) << NameOf(page);
}

// Without its term a tab shows its key, which looks right in English alone.
TEST_F(TextTables, HaveEnglishForTheTabsOfPages) {
  // Sheet and key must stand in this order on one line. Sheet "Game" and key "Play" are looked up
  // as "Game/Play"; a key with a brace is filled in later and doesn't match.
  const std::regex tab(R"re(translationSheet="([^"]+)"\s+translationKey="([^"{]+)")re");
  for (const auto& entry : std::filesystem::recursive_directory_iterator("assets/Pages")) {
    std::ifstream file(entry.path());
    std::smatch match;
    for (std::string line; std::getline(file, line);) {
      if (!std::regex_search(line, match, tab)) continue;
      ++termsSeen;
      EXPECT_TRUE(HasEnglish(match.str(1) + "/" + match.str(2))) << entry.path() << ": " << match.str(2);
    }
  }
  EXPECT_GT(termsSeen, 5) << "the search itself is broken";
}

TEST_F(TextTables, AgreeWithEnglishOnPlaceholdersAndTags) {
  for (const std::string& language : Languages()) {
    const TextTable table(language);
    for (const auto& [term, text] : table.Texts()) {
      // A form is held against its English base term, so "X.one" must carry {0} whenever the
      // English X does, even where the language could do without the number.
      const std::string_view* original = english.Find(WithoutForm(term));
      ASSERT_TRUE(original) << term;
      EXPECT_EQ(PlaceholdersOf(text), PlaceholdersOf(*original)) << language << ": " << term;
    }
  }
}

TEST_F(TextTables, SkipAndReportBadLinesAndReadTheRest) {
  // The first good line covers the escapes: \s gives a space, \n a line break and \! a bar. Its
  // Windows line ending must not end up in the text, and the term may itself hold commas, spaces
  // and slashes. Of two lines with the same term the first one stays, so "again" is never
  // returned.
  Write("texts/xx/zz.txt",
        "# a comment\r\n"
        "Test/A, b / c | \\sone\\ntwo\\!\\s\r\n"
        "Test/A, b / c | again\n"
        "no text\n"
        "Test/Empty |\n"
        "Test/Wide | 1 | 2\n"
        "Test/Last | last\n"
        "Test/Last|last");
  const TextTable read("xx");
  EXPECT_EQ(*read.Find("Test/A, b / c"), " one\ntwo| ");
  EXPECT_EQ(*read.Find("Test/Last"), "last");
  EXPECT_THAT(read.Faults(), testing::ElementsAre(
                                 testing::StartsWith("texts/xx/zz.txt:3: \"Test/A, b / c\" is there twice"),
                                 testing::StartsWith("texts/xx/zz.txt:4: "), testing::StartsWith("texts/xx/zz.txt:5: "),
                                 testing::StartsWith("texts/xx/zz.txt:6: ")));
}

}  // namespace
}  // namespace vexa
