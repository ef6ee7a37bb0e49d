#include "game/home/inbox/InboxScrollerData.h"

#include <algorithm>

#include "game/net/JsonUtility.h"
#include "game/squad/Player.h"
#include "game/ui/toolkit/DateAndTimeHelper.h"

namespace vexa {
namespace {

void ReadButton(InboxScrollerData& row, const Json& record) {
  InboxButton button{.type = Read<std::string>(record, "type"),
                     .page = TextOf(Member(record, "page")),
                     .slide = TextOf(Member(record, "slide"))};
  WithMember(record, "player", [&](const Json& player) {
    row.playerKit = std::make_shared<const Player>(Read<PlayerDTO>(player));
    button.id = row.playerKit->playerID();
    button.name = row.playerKit->nickname();
    ReadInto(button.name, Member(player, "names"), "name");
  });
  WithMember(record, "club", [&](const Json& club) {
    ReadInto(button.id, club, "id");
    ReadInto(button.name, club, "name");
  });
  row.buttonsList.push_back(std::move(button));
}

void ReadStaffMessage(InboxScrollerData& row, const Json& message) {
  row.kind = InboxScrollerData::Kind::Staff;
  ReadInto(row.staffType, message, "staff_type");
  ReadInto(row.messageType, message, "message_type");
  // A server may send an empty list when there are no values.
  if (const Json& values = Member(message, "replace"); IsObject(values)) {
    row.replaceTextToken.emplace();
    for (const auto& [key, value] : Members(values))
      row.replaceTextToken->keyValuePairs.emplace_back(key, TextOf(value));
  }
  WithElements(message, "buttons", [&](const Json& button) { ReadButton(row, button); });
}

void ReadSystemMessage(InboxScrollerData& row, const Json& message) {
  row.messageSubjectLine = "System Message";
  if (const auto entries = Elements(Member(message, "messages")); !entries.empty())
    ReadInto(row.messageContent, entries.front(), "message");
}

void ReadPlayerMessage(InboxScrollerData& row, const Json& message) {
  row.kind = InboxScrollerData::Kind::Player;
  ReadInto(row.messageSubjectLine, Member(message, "from_club"), "name");
  ReadInto(row.messageFromClubID, Member(message, "from_club"), "id");
  ReadInto(row.messageFromID, message, "from_id");
  WithMember(message, "shirt", [&](const Json& shirt) { row.clubKit = ClubKit::FromJToken(shirt); });
  WithElements(message, "messages", [&](const Json& entry) {
    row.chatMessages.push_back({.message = Read<std::string>(entry, "message"),
                                .timestamp = Read<std::int64_t>(entry, "time"),
                                .ownMessage = Read<bool>(entry, "from_self")});
  });
}

}  // namespace

InboxScrollerData InboxScrollerData::FromToken(const Json& message) {
  InboxScrollerData row{.messageID = Read<std::int64_t>(message, "id"),
                        .messageTimeSeconds = Read<std::int64_t>(message, "time"),
                        .isRead = Read<bool>(message, "is_read"),
                        .messageContent = Read<std::string>(message, "content")};
  const auto type = Read<std::string>(message, "type");
  if (type == "system") ReadSystemMessage(row, message);
  ReadInto(row.messageSubjectLine, message, "subject");
  if (type == "team" || type == "user") ReadPlayerMessage(row, message);
  if (type == "staff") ReadStaffMessage(row, message);
  return row;
}

bool InboxScrollerData::HasGift() const {
  return !claimRecieved && std::ranges::count(buttonsList, "claim_offer", &InboxButton::type) > 0;
}

std::string InboxScrollerData::messageTime() const {
  return DateAndTimeHelper::TimeConverter(messageTimeSeconds,
                                          DateAndTimeHelper::TimeConvertOptionsEnum::HourMinuteDateMonthYear);
}

}  // namespace vexa
