#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Json.h"
#include "game/home/inbox/chat/InboxChatScrollerData.h"
#include "game/squad/ClubKit.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

class Player;

/// One of a staff message's buttons. Its type tells which of the other fields it has.
struct InboxButton {
  std::string type, page, slide;
  /// Of the player or the club.
  std::int64_t id = 0;
  std::string name;
};

/// A row of the inbox: a day's header, a message, or the show-more row.
struct InboxScrollerData {
  enum class Kind { DateHeader, ShowMore, Staff, System, Player };

  /// Throws when a value is of the wrong kind. A message of an unknown type counts as the system's.
  static InboxScrollerData FromToken(const Json& message);

  bool IsMessage() const { return kind != Kind::DateHeader && kind != Kind::ShowMore; }
  /// Whether an offer of it can still be claimed.
  bool HasGift() const;
  /// "14:05 - 3. Mar 2021"
  std::string messageTime() const;

  Kind kind = Kind::System;
  /// A header's text.
  std::string dateInfo;

  std::int64_t messageID = 0;
  std::int64_t messageTimeSeconds = 0;
  bool isRead = true;
  std::string messageSubjectLine, messageContent;

  // Of a staff message.
  int staffType = 0, messageType = 0;
  std::optional<LocalizeHelper::TextReplace> replaceTextToken;
  std::vector<InboxButton> buttonsList;
  /// Null without a player button.
  std::shared_ptr<const Player> playerKit;
  bool claimRecieved = false;

  // Of a player's message.
  std::int64_t messageFromID = 0, messageFromClubID = 0;
  std::optional<ClubKit> clubKit;
  std::vector<InboxChatScrollerData> chatMessages;
};

}  // namespace vexa
