/*
 * Holds typed values in a map and mirrors them to one text file, through a single
 * `PreferenceStore` per app. Setters only change the map and raise flags. After the frame,
 * `EndFrame` hands a copy of all entries to another thread, and a later frame or `Sync` collects
 * the outcome. Nothing is written until the file has been read or found missing.
 */
#include "engine/platform/Preferences.h"

#include <charconv>
#include <future>
#include <map>

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/platform/Files.h"
#include "engine/platform/Url.h"

namespace engine {
namespace {

constexpr std::string_view kFile = "preferences.txt";

/// On disk each value is a line "kind key value" with the latter two escaped, so damage costs only the lines it hit.
/// The disk takes milliseconds, so what a frame changes is written together, beside the frame loop.
class PreferenceStore : public Entity {
 public:
  PreferenceStore() {
    Load();
    App::Current().At(Phase::AfterFrame).Add(this, &PreferenceStore::EndFrame);
  }
  ~PreferenceStore() override { Sync(); }

  bool Sync() {
    // The order matters. Loading comes first because `BeginWriting` does nothing without it. A
    // write under way is finished next, since its failure sets `unsaved_` again, and only then is
    // the rest written and waited for.
    if (!loaded_) Load();
    FinishWriting();
    if (unsaved_) BeginWriting();
    FinishWriting();
    return loaded_ && !unsaved_;
  }

  bool Has(std::string_view key) const { return entries_.contains(key); }

  // Null also when the key holds another kind. The pointer leads into the map, so it holds only
  // until that entry is changed or erased.
  const std::string* Find(std::string_view key, std::string_view kind) const {
    const auto found = entries_.find(key);
    return found != entries_.end() && found->second.kind == kind ? &found->second.value : nullptr;
  }

  void Set(std::string_view key, std::string_view kind, std::string_view value) {
    const std::string* old = Find(key, kind);
    // Setting the same value again costs no write. The same text under another kind does count as
    // a change, and replaces the entry.
    if (old && *old == value) return;
    entries_[std::string(key)] = {std::string(kind), std::string(value)};
    NoteChange();
  }

  void Delete(std::string_view key) {
    if (entries_.erase(std::string(key))) NoteChange();
  }

  void DeleteAll() {
    if (entries_.empty()) return;
    entries_.clear();
    NoteChange();
  }

 private:
  struct Entry {
    std::string kind;
    std::string value;
  };

  void Load() {
    const std::optional<std::string> content = Files::Read(kFile);
    // A missing file counts as loaded, as there is nothing in it to lose. One that exists but
    // can't be read leaves this false, which blocks writing.
    loaded_ = content || Files::IsMissing(kFile);
    if (!loaded_) Log::Error(Format("can't read {0}/{1}", Files::DataFolder(), kFile));
    if (content) ReadLines(*content);
  }

  void ReadLines(std::string_view content) {
    std::vector<std::string_view> lines = Split(content, '\n');
    int damaged = 0;
    if (!lines.empty()) {
      // Each whole line ends with a line break, so the last piece should be empty. In "int a
      // 1\nint b 2" the second entry has no line break after it and is dropped, as its value may
      // go on.
      damaged += !lines.back().empty();  // cut off: half a value is worse than none
      lines.pop_back();
    }
    for (std::string_view line : lines) damaged += !ReadLine(line);
    if (damaged) SetDamageAside(damaged);
  }

  void SetDamageAside(int lines) {
    Guard("setting the damaged preferences aside", [&] {
      Log::Warning(
          Format("{0}: {1} damaged lines were left out, and are kept in {2}", kFile, lines, Files::CopyAside(kFile)));
      // Has the file written anew without the damaged lines. This is reached only if the copy was
      // made without an exception.
      NoteChange();
    });
  }

  bool ReadLine(std::string_view line) {
    const std::vector<std::string_view> parts = Split(line, ' ');
    // Escaping leaves no spaces within a key or value, so a whole line has exactly three parts:
    // "high score" is stored as "int high%20score 12".
    if (parts.size() != 3 || (parts[0] != "int" && parts[0] != "float" && parts[0] != "text")) return false;
    const auto key = UnescapeUrl(parts[1]);
    const auto value = UnescapeUrl(parts[2]);
    if (!key || !value) return false;
    entries_.try_emplace(*key, Entry{std::string(parts[0]), *value});  // what this run has set is newer
    return true;
  }

  void NoteChange() { unsaved_ = changedLately_ = true; }

  void EndFrame() {
    // Only one write runs at a time. Changes made meanwhile keep `changedLately_` set, so a later
    // frame writes them together.
    if (writing_.valid() && writing_.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return;
    FinishWriting();
    // What the disk has refused waits for the next change, or it would be refused each frame.
    if (!changedLately_) return;
    BeginWriting();
    if (App::Current().IsStepped()) FinishWriting();
  }

  void BeginWriting() {
    // Cleared even if nothing can be written, so that `EndFrame` doesn't try each frame.
    // `unsaved_` stays set for `Sync`.
    changedLately_ = false;
    if (!loaded_) return;  // it would replace all that the file holds
    std::string content;
    for (const auto& [key, entry] : entries_)
      content += entry.kind + ' ' + EscapeUrl(key) + ' ' + EscapeUrl(entry.value) + '\n';
    // The thread gets its own finished text, so the map may change while it writes.
    writing_ = std::async(std::launch::async, Files::WritingAndFlushing(kFile, std::move(content)));
    // Assumes success for now; `FinishWriting` takes it back if the write fails.
    unsaved_ = false;
  }

  void FinishWriting() {
    // `get` waits, rethrows what the writing thread threw, and leaves the future invalid, so a
    // second call does nothing.
    if (writing_.valid() && !Guard("saving the preferences", [&] { writing_.get(); })) unsaved_ = true;
  }

  std::map<std::string, Entry, std::less<>> entries_;
  bool loaded_ = false;
  // Whether the map holds something that no write has taken over successfully; `Sync` goes by
  // this.
  bool unsaved_ = false;
  // Whether something changed since the last attempt to write; `EndFrame` goes by this.
  bool changedLately_ = false;
  std::future<void> writing_;
};

PreferenceStore& Store() { return PerApp<PreferenceStore>(); }

template <class Number>
void WriteNumber(std::string_view key, std::string_view kind, Number value) {
  char digits[32];
  // `to_chars` adds no terminating zero, so the text is bounded by the end pointer it returns.
  Store().Set(key, kind, {digits, std::to_chars(digits, std::end(digits), value).ptr});
}

}  // namespace

int Preferences::Int(std::string_view key, int fallback) {
  // `from_chars` leaves `fallback` untouched if the text is no number or doesn't fit an int.
  if (const std::string* text = Store().Find(key, "int"))
    std::from_chars(text->data(), text->data() + text->size(), fallback);
  return fallback;
}

float Preferences::Float(std::string_view key, float fallback) {
  const std::string* text = Store().Find(key, "float");
  return text ? static_cast<float>(ParseNumber(*text).value_or(fallback)) : fallback;
}

std::string Preferences::Text(std::string_view key, std::string_view fallback) {
  const std::string* text = Store().Find(key, "text");
  return text ? *text : std::string(fallback);
}

void Preferences::SetInt(std::string_view key, int value) { WriteNumber(key, "int", value); }

void Preferences::SetFloat(std::string_view key, float value) { WriteNumber(key, "float", value); }

void Preferences::SetText(std::string_view key, std::string_view value) { Store().Set(key, "text", value); }

bool Preferences::Has(std::string_view key) { return Store().Has(key); }

void Preferences::Delete(std::string_view key) { Store().Delete(key); }

void Preferences::DeleteAll() { Store().DeleteAll(); }

bool Preferences::Sync() { return Store().Sync(); }

}  // namespace engine
