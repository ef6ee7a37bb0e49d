#pragma once

#include <map>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "server/world/Items.h"

namespace server {

/// The numbers are the wire's "staff_type".
enum class Writer {
  President = 1,
  SportingDirector,
  Finance,
  Assistant,
  Physio,
  ArenaManager,
  AcademyCoach,
  Secretary
};

/// The numbers are the wire's "message_type": the game has the texts.
enum class StaffText {
  Welcome = 1,
  PlayerInForm,
  CashBonus,
  Rival,
  PlayerRested,
  NewInTheShop,
  YoungTalent,
  Achievement,
  Budget,
  KnockedOut,
  PrizeWon,
  TokenGift,
  LadderCalls,
  Entered,
  FreeAgents,
  TitleWon,
  SponsorPaid,
  SeasonEnded,
  CardCopies,
  Positions,
};

struct MessageButton {
  std::string type;       // as on the wire
  std::string page = {};  // of a "page" button
  Id target = 0;          // the player or the club
};
SAVED(MessageButton, type, page, target)

struct ChatEntry {
  Time time = 0;
  bool isOwn = false;
  std::string text;
};
SAVED(ChatEntry, time, isOwn, text)

struct Message {
  enum class Kind { Staff, System, Chat };

  Kind kind = Kind::Staff;
  Id id = 0;
  Time time = 0;
  bool isRead = false;

  Writer writer = Writer::President;
  StaffText text = StaffText::Welcome;
  std::map<std::string, std::string> values = {};  // by placeholder
  std::vector<MessageButton> buttons = {};
  std::optional<Reward> offer = {};
  bool isClaimed = false;

  std::vector<ChatEntry> entries = {};  // oldest first; a system message has one
  Id sender = 0;
  std::optional<Time> answerAt = {};
};
SAVED(Message, kind, id, time, isRead, writer, text, values, buttons, offer, isClaimed, entries, sender, answerAt)

struct Inbox {
  /// As many as the game lists: nobody could read what lies below, nor claim its gift.
  static constexpr std::size_t kMostMessages = 100;
  static constexpr std::size_t kLongestThread = 30;
  static constexpr Time kAnswerDelay = kMinute;

  std::vector<Message> messages;           // newest first
  std::set<Id> knockOutsTold, prizesTold;  // by tournament
  std::size_t lettersSent = 0;             // of a new team's first week
  std::map<std::string, int> levelsTold;   // by achievement
};
SAVED(Inbox, messages, knockOutsTold, prizesTold, lettersSent, levelsTold)

/// With all that has arrived by now. The home team begins with ten days of messages, any other with a welcome.
Inbox& InboxOf(World& world, const Team& team, Time now);

/// Whatever else is due comes when the inbox is next asked for.
void Deliver(World& world, const Team& team, Message message, Time time);

/// Adds to the thread with that team, which answers a minute later. The same words as the last, unanswered ones are a
/// repeat.
void WriteTo(World& world, const Team& team, const Team& recipient, const std::string& text, Time now);

}  // namespace server
