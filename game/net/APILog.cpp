/*
 * Builds the API client's log lines. LogFinalFailure reduces a body that contains "<html" to its
 * words, dropping first the head, then the tags, then blank lines and indentation. Write removes
 * the API token from the line before it passes it on.
 */
#include "game/net/APILog.h"

#include <algorithm>
#include <cctype>

#include "game/app/DataManager.h"
#include "game/net/APIRequest.h"

namespace vexa {
namespace {

std::string WithoutHead(std::string page) {
  std::string lower = page;
  // The search uses a lower-case copy of equal length, so positions found in it also fit the
  // original page.
  std::ranges::transform(lower, lower.begin(), [](unsigned char letter) { return std::tolower(letter); });
  constexpr std::string_view kClosing = "/head>";
  const size_t begin = lower.find("<head"), end = lower.rfind(kClosing);
  if (begin < end && end != std::string::npos) page.replace(begin, end + kClosing.size() - begin, "[HEAD REMOVED]");
  return page;
}

std::string WithoutTags(std::string_view line) {
  std::string words;
  // Looking for ">" from open + 2 demands at least one character inside a tag: "a<b>c" becomes
  // "ac", while a lone "<>" stays.
  for (size_t open, close; (open = line.find('<')) != line.npos && (close = line.find('>', open + 2)) != line.npos;) {
    words += line.substr(0, open);
    line.remove_prefix(close + 1);
  }
  return words += line;
}

std::string WordsOfPage(const std::string& html) {
  const std::string page = WithoutHead(html);
  std::vector<std::string> lines;
  for (const std::string_view line : Split(page, '\n')) {
    const std::string words = WithoutTags(line);
    if (const size_t first = words.find_first_not_of(" \t\r"); first != words.npos)
      lines.push_back(words.substr(first));
  }
  return Join(lines, "\n");
}

}  // namespace

void APILog::LogFinalFailure(const APIRequest& request) {
  if (!Config::DEBUGAPI()) return;
  const std::string& body = request.reply.body;
  LogError("WWW Error: ", request.error, "\nUrl:", request.url,
           "text:", Contains(body, "<html") ? WordsOfPage(body) : body);
}

std::string APILog::WithoutToken(std::string_view text) {
  const std::string& token = DataManager::Instance().ApiToken();
  return token.empty() ? std::string(text) : ReplaceAll(text, token, "");
}

void APILog::Write(LogLevel level, std::string_view line) { engine::Log::Write({level, "[API]" + WithoutToken(line)}); }

}  // namespace vexa
