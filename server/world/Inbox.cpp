#include "server/world/Inbox.h"

#include <algorithm>
#include <cctype>

#include "server/world/SampleMessages.h"
#include "server/world/World.h"
#include "server/world/competitions/Circuit.h"
#include "server/world/competitions/Knowledge.h"

namespace server {
namespace {

/// The game's letters have no names for the others.
constexpr std::string_view kAchievementsToTell[] = {"powerhouse", "ladder", "up_rising", "youth_bias", "entrepreneur"};

void Deliver(World& world, Inbox& inbox, Message message, Time time) {
  message.id = world.NextId();
  message.time = time;
  inbox.messages.insert(inbox.messages.begin(), std::move(message));
}

/// Made when it is first needed.
Inbox& OwnInbox(World& world, const Team& team) {
  const auto [place, isNew] = world.inboxes.try_emplace(team.id);
  if (isNew)
    for (const Message& message : FirstMessages(world, team)) Deliver(world, place->second, message, message.time);
  return place->second;
}

void Append(Message& thread, ChatEntry entry) {
  thread.time = entry.time;
  thread.entries.push_back(std::move(entry));
  if (thread.entries.size() > Inbox::kLongestThread) thread.entries.erase(thread.entries.begin());
}

void DeliverAnswers(World& world, const Team& team, Inbox& inbox, Time now) {
  for (Message& thread : inbox.messages) {
    if (!thread.answerAt || *thread.answerAt > now) continue;
    Append(thread, {*thread.answerAt, false, SampleAnswer(world.NextDice("answers", team.id))});
    thread.answerAt.reset();
    thread.isRead = false;
  }
}

/// Each comes at midnight, with the day's missions and offers.
void DeliverLetters(World& world, const Team& team, Inbox& inbox, Time now) {
  if (team.created < world.madeAt) return;
  const std::vector<Message> letters = FirstWeeksLetters();
  for (; inbox.lettersSent < letters.size(); ++inbox.lettersSent) {
    const Time due = (team.created / kDay + 1 + static_cast<Time>(inbox.lettersSent)) * kDay;
    if (due > now) return;
    Deliver(world, inbox, letters[inbox.lettersSent], due);
  }
}

/// A term of the game's.
std::string NameTerm(const Tournament& tournament) {
  if (tournament.format == &MajorFormat()) return std::string(kMajorTerm);
  std::string brand(tournament.format->type);
  for (char& letter : brand) letter = static_cast<char>(std::toupper(letter));
  return "Game/Pagename/SECONDARYTOURNAMENTS_" + brand;
}

Message KnockOutNews(const Tournament& tournament) {
  return {.writer = Writer::Assistant,
          .text = StaffText::KnockedOut,
          .values = {{"[tournament]", NameTerm(tournament)}},
          .buttons = {{"page", "TOURNAMENTS_OVERVIEW"}}};
}

Message PrizeNews(const Tournament& tournament, int place) {
  const int cash = tournament.format->PrizeFor(place).cash;
  return {.writer = place == 1 ? Writer::President : Writer::Finance,
          .text = place == 1 ? StaffText::TitleWon : StaffText::PrizeWon,
          .values = {{"[tournament]", NameTerm(tournament)}, {"[amount]", "[cash=" + std::to_string(cash) + "]"}},
          .buttons = {{"page", "HOME"}}};
}

/// A lost final, or a won match for third place: there the prize is all the news.
bool EndedOnThePodium(const Tournament& tournament, const Match& last, Id team) {
  const StageFormat& format = tournament.format->stages.back();
  if (last.stage != format.key) return false;
  return format.IsBronzeMatch(last) ? last.Winner() == team : last.round == format.rounds.back();
}

/// What ended before the world was made is no news. The rest is told once the team's last match is no secret any more.
void DeliverTournamentNews(World& world, const Team& team, Inbox& inbox, Time now) {
  std::set<Id> known;
  for (const Tournament* tournament : TournamentsOf(world, team, now)) {
    known.insert(tournament->id);
    const std::vector<const Match*> matches = MatchesOf(world, *tournament, team.id);
    if (matches.empty() || IsSecretTo(world, *matches.back(), team.id, now)) continue;
    const Match& last = *matches.back();

    const auto tell = [&](std::set<Id>& told, Message news, Time lastStart) {
      const bool isNews = lastStart + Tournament::kLiveFor > world.madeAt;
      if (isNews && told.insert(tournament->id).second)
        Deliver(world, inbox, std::move(news), std::min(last.start + kSecretFor, now));
    };
    const Placing placing = PlacingOf(world, *tournament, team.id, now);
    if (placing.status == "eliminated" && !EndedOnThePodium(*tournament, last, team.id))
      tell(inbox.knockOutsTold, KnockOutNews(*tournament), last.start);
    const std::optional<int> place = PlaceOf(world, *tournament, team.id);
    if (!place) continue;
    const std::size_t stage = *tournament->StageOf(team.id);
    tell(inbox.prizesTold, PrizeNews(*tournament, *place),
         tournament->RoundTime(stage, tournament->stages[stage].rounds.size() - 1));
  }
  const auto isForgotten = [&](Id tournament) { return !known.contains(tournament); };
  std::erase_if(inbox.knockOutsTold, isForgotten);
  std::erase_if(inbox.prizesTold, isForgotten);
}

/// What was reached before the first look is no news.
void DeliverAchievements(World& world, const Team& team, Inbox& inbox, Time now) {
  for (const Achievement& achievement : AchievementsOf(world, team, now)) {
    if (!std::ranges::count(kAchievementsToTell, achievement.key)) continue;
    const int level = achievement.Level();
    int& told = inbox.levelsTold.try_emplace(std::string(achievement.key), level).first->second;
    if (std::exchange(told, level) < level) Deliver(world, inbox, Progress(achievement.key), now);
  }
}

}  // namespace

void Deliver(World& world, const Team& team, Message message, Time time) {
  Deliver(world, OwnInbox(world, team), std::move(message), time);
}

Inbox& InboxOf(World& world, const Team& team, Time now) {
  Inbox& inbox = OwnInbox(world, team);
  DeliverAnswers(world, team, inbox, now);
  DeliverLetters(world, team, inbox, now);
  DeliverTournamentNews(world, team, inbox, now);
  DeliverAchievements(world, team, inbox, now);
  std::ranges::stable_sort(inbox.messages, std::greater(), &Message::time);
  if (inbox.messages.size() > Inbox::kMostMessages) inbox.messages.resize(Inbox::kMostMessages);
  return inbox;
}

void WriteTo(World& world, const Team& team, const Team& recipient, const std::string& text, Time now) {
  Inbox& inbox = InboxOf(world, team, now);
  if (!std::ranges::count(inbox.messages, recipient.id, &Message::sender))
    Deliver(world, inbox, {.kind = Message::Kind::Chat, .isRead = true, .sender = recipient.id}, now);
  Message& thread = *std::ranges::find(inbox.messages, recipient.id, &Message::sender);
  if (thread.answerAt && thread.entries.back().text == text) return;
  Append(thread, {now, true, text});
  thread.answerAt = now + Inbox::kAnswerDelay;
}

}  // namespace server
