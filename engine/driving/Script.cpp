#include "engine/driving/Script.h"

#include <algorithm>
#include <ostream>

#include "engine/core/Text.h"
#include "engine/driving/Driver.h"
#include "engine/driving/Misfits.h"

namespace engine {
namespace {

using WordList = std::vector<std::string>;

std::optional<Vec2> ParsePair(std::string_view word) {
  const std::vector<std::string_view> parts = Split(word, ',');
  if (parts.size() != 2) return std::nullopt;
  const auto x = ParseNumber(parts[0]), y = ParseNumber(parts[1]);
  return x && y ? std::optional(Vec2(*x, *y)) : std::nullopt;
}

using Call = Script::Call;
using Command = Script::Command;

void PrintTexts(const Call& call) {
  for (const std::string& text : call.driver.Texts(call.PathOr(""))) call.out << text << '\n';
}

void PrintTree(const Call& call) { call.out << call.driver.Outline(call.PathOr("")); }

void PrintMisfits(const Call& call) {
  for (const std::string& misfit : FindMisfits()) call.out << misfit << '\n';
}

void ExpectText(const Call& call) {
  const std::string text = call.driver.Text(call.words[0]);
  if (text != call.words[1]) throw DriverError(Format("it says \"{0}\"", text));
}

void ExpectNone(const Call& call) {
  if (const Ref<Object> found = call.driver.Find(call.words[0])) throw DriverError(found->Path() + " is there");
}

/// A list of its own, since the engine's users add theirs.
std::vector<Command>& Commands() {
  static std::vector<Command> commands = {
      {"tap PLACE", [](const Call& c) { c.driver.Tap(c.Place(0)); }},
      {"press PLACE", [](const Call& c) { c.driver.Press(c.Place(0)); }},
      {"move PLACE", [](const Call& c) { c.driver.Move(c.Place(0)); }},
      {"release", [](const Call& c) { c.driver.Release(); }},
      {"drag PLACE PLACE", [](const Call& c) { c.driver.Drag(c.Place(0), c.Place(1)); }},
      {"swipe PLACE DX,DY", [](const Call& c) { c.driver.Swipe(c.Place(0), *ParsePair(c.words[1])); }},
      {"wheel PLACE NOTCHES", [](const Call& c) { c.driver.TurnWheel(c.Place(0), c.Number(1)); }},
      {"type TEXT", [](const Call& c) { c.driver.Type(c.words[0]); }},
      {"key NAME", [](const Call& c) { c.driver.Key(c.words[0]); }},
      {"wait SECONDS", [](const Call& c) { c.driver.Wait(c.Number(0)); }},
      {"wait COUNT frames", [](const Call& c) { c.driver.WaitFrames(c.Count(0)); }},
      {"wait for PATH", [](const Call& c) { c.driver.WaitFor(c.words[0]); }},
      {"wait for no PATH", [](const Call& c) { c.driver.WaitUntilGone(c.words[0]); }},
      {"pause SECONDS", [](const Call& c) { c.driver.PauseFor(c.Number(0)); }},
      {"fps COUNT", [](const Call& c) { c.driver.SetFrameRate(c.Count(0)); }},
      {"size WIDTH HEIGHT", [](const Call& c) { c.driver.SetScreenSize(c.Count(0), c.Count(1)); }},
      {"expect PATH", [](const Call& c) { c.driver.Get(c.words[0]); }},
      {"expect PATH says TEXT", ExpectText},
      {"expect no PATH", ExpectNone},
      {"texts [PATH]", PrintTexts},
      {"tree [PATH]", PrintTree},
      {"misfits", PrintMisfits},
      {"hide PATH", [](const Call& c) { c.driver.Get(c.words[0])->SetActive(false); }},
      {"picture FILE", [](const Call& c) { c.driver.SavePicture(c.words[0]); }},
  };
  return commands;
}

bool IsPlaceholder(std::string_view slot) { return slot.front() >= 'A' && slot.front() <= 'Z'; }

bool Fits(std::string_view word, std::string_view slot) {
  constexpr std::int64_t kLargestCount = 1'000'000;
  if (slot == "SECONDS") return ParseNumber(word).value_or(-1) >= 0;
  if (slot == "NOTCHES") return ParseNumber(word).has_value();
  if (slot == "DX,DY") return ParsePair(word).has_value();
  if (slot == "COUNT" || slot == "NUMBER" || slot == "WIDTH" || slot == "HEIGHT") {
    const std::int64_t count = ParseInteger(word).value_or(0);
    return count >= 1 && count <= kLargestCount;
  }
  return IsPlaceholder(slot) || word == slot;
}

std::optional<WordList> ArgumentsFor(std::string_view form, const WordList& words) {
  const size_t bracket = form.find('[');
  std::vector<std::string_view> slots = Words(form.substr(0, bracket));
  if (bracket != form.npos && words.size() > slots.size())
    std::ranges::copy(Words(form.substr(bracket + 1, form.size() - bracket - 2)), std::back_inserter(slots));
  if (!std::ranges::equal(words, slots, Fits)) return std::nullopt;
  WordList arguments;
  for (size_t i = 0; i < slots.size(); ++i)
    if (IsPlaceholder(slots[i])) arguments.push_back(words[i]);
  return arguments;
}

std::function<void(Driver&, std::ostream&)> Compile(const WordList& words) {
  WordList forms;
  for (const Command& command : Commands()) {
    if (const auto arguments = ArgumentsFor(command.form, words))
      return [run = command.run, arguments](Driver& driver, std::ostream& out) { run({driver, out, *arguments}); };
    if (Words(command.form).front() == words.front()) forms.emplace_back(command.form);
  }
  throw DriverError(forms.empty() ? "there is no such command" : "expected " + Join(forms, ", or "));
}

/// Parts a line into commands and those into words. Quotes of either kind keep spaces, ";" and "#" in a word.
std::vector<WordList> CommandsIn(std::string_view line) {
  std::vector<WordList> commands(1);
  std::optional<std::string> word;
  const auto endWord = [&] {
    if (word) commands.back().push_back(*std::exchange(word, std::nullopt));
  };
  for (size_t i = 0; i < line.size() && (word || line[i] != '#'); ++i) {
    const char c = line[i];
    if (c == '"' || c == '\'') {
      const size_t closing = line.find(c, i + 1);
      if (closing == line.npos) throw DriverError("a quote isn't closed");
      word = word.value_or("").append(line.substr(i + 1, closing - i - 1));
      i = closing;
    } else if (c == ';' || c == ' ' || c == '\t' || c == '\r') {
      endWord();
      if (c == ';') commands.emplace_back();
    } else {
      word = word.value_or("") + c;
    }
  }
  endWord();
  std::erase(commands, WordList());
  return commands;
}

template <class Work>
auto At(const std::string& place, Work work) {
  try {
    return work();
  } catch (const std::exception& failure) {
    throw DriverError(place + ": " + failure.what());
  }
}

}  // namespace

double Script::Call::Number(int index) const { return ParseNumber(words[index]).value(); }

int Script::Call::Count(int index) const { return static_cast<int>(Number(index)); }

FingerTarget Script::Call::Place(int index) const {
  const std::optional<Vec2> point = ParsePair(words[index]);
  return point ? FingerTarget(*point) : FingerTarget(words[index]);
}

void Script::Add(Command command) { Commands().push_back(std::move(command)); }

std::string Script::Help() {
  std::string help;
  for (const Command& command : Commands()) help += Format("  {0}\n", command.form);
  return help;
}

Script::Script(std::string_view text, std::string_view name) {
  int number = 0;
  for (std::string_view line : Split(text, '\n')) {
    const std::string linePlace = Format("{0}:{1}", name, ++number);
    for (const WordList& words : At(linePlace, [&] { return CommandsIn(line); })) {
      const std::string place = linePlace + ": " + Join(words, " ");
      steps_.push_back({place, At(place, [&] { return Compile(words); })});
    }
  }
}

void Script::Run(Driver& driver, std::ostream& out) const {
  for (const Step& step : steps_) At(step.place, [&] { step.run(driver, out); });
}

}  // namespace engine
