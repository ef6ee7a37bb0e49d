// The inbox.

#include <cstdio>
#include <utility>

#include "server/wire/Records.h"
#include "server/wire/TypedFields.h"

namespace server {
namespace {

constexpr int kLongestText = 500;

Json KitJson(Dice dice) {
  Json kit;
  for (const std::string part : {"shirt", "shorts", "socks"}) {
    for (const char* number : {"1", "2", "3"}) {
      char color[8];
      std::snprintf(color, sizeof color, "%06X", dice.Between(0, 0xFFFFFF));
      kit[part + "_color_" + number] = color;
    }
    kit[part + "_pattern"] = "FPlayer_Color_PT" + std::to_string(dice.Between(10, 86));
  }
  kit["polo_collar"] = dice.Chance(0.5);
  return kit;
}

const char* OfferType(const Reward& offer) { return offer.kind == Reward::Kind::Cash ? "cash" : "token"; }

/// Null for one that no longer leads anywhere.
Json ButtonJson(const Call& call, const Message& message, const MessageButton& button) {
  Json json = {{"type", button.type}};
  if (button.type == "page") json["page"] = button.page;
  if (button.type == "pop_shop") json["label"] = "Shop";
  if (button.type == "claim_offer") {
    if (message.isClaimed) return nullptr;
    json["offer_type"] = OfferType(*message.offer);
  }
  if (button.type == "player") {
    const Team& team = call.Caller();
    const auto player = std::ranges::find(team.players, button.target, &Player::id);
    if (player == team.players.end()) return nullptr;
    json["player"] = PlayerJson(call.world, &team, *player, call.now);
    json["player"]["names"] = {{"name", player->nickname}};
  }
  if (button.type == "club") {
    const Team& club = *call.world.FindTeam(button.target);
    json["club"] = {{"name", club.name},       {"country", club.country},          {"id", club.id},
                    {"franchise_id", club.id}, {"manager_name", club.managerName}, {"user_id", club.id}};
  }
  return json;
}

Json EntryJson(const ChatEntry& entry) {
  return {{"time", entry.time}, {"from_self", entry.isOwn}, {"message", entry.text}};
}

Json MessageJson(const Call& call, const Message& message) {
  Json json = {{"id", message.id}, {"time", message.time}, {"is_read", message.isRead}};
  if (message.kind == Message::Kind::Staff) {
    json.update({{"type", "staff"},
                 {"content", ""},
                 {"staff_type", static_cast<int>(message.writer)},
                 {"message_type", static_cast<int>(message.text)},
                 {"replace", message.values},
                 {"buttons", Json::array()}});
    for (const MessageButton& button : message.buttons)
      if (Json written = ButtonJson(call, message, button); !written.is_null()) json["buttons"].push_back(written);
    return json;
  }

  json.update({{"type", message.kind == Message::Kind::System ? "system" : "user"},
               {"content", message.entries.back().text},
               {"messages", ArrayOf(message.entries, EntryJson)}});
  if (const Team* sender = call.world.FindTeam(message.sender))
    json.update({{"subject", sender->name},
                 {"from", sender->id},
                 {"from_id", sender->id},
                 {"from_club", {{"name", sender->name}, {"id", sender->id}}},
                 {"shirt", KitJson(call.world.DiceFor("kit", sender->id))}});
  return json;
}

std::vector<Message>& OwnMessages(const Call& call) { return InboxOf(call.world, call.Caller(), call.now).messages; }

Message& AskedMessage(const Call& call) {
  return Available(OwnMessages(call), call.Number("message_id"), &Message::id);
}

Json GetMessages(const Call& call) {
  const std::int64_t offset = call.Number("offset"), limit = call.Number("limit");
  if (offset < 0 || limit < 0) throw HttpError{400};
  const std::vector<Message>& messages = OwnMessages(call);
  Json page = Json::array();
  for (std::int64_t index = offset; index < std::ssize(messages) && index - offset < limit; ++index)
    page.push_back(MessageJson(call, messages[index]));
  return {{"messages", page}, {"total_count", messages.size()}};
}

Json ReadMessage(const Call& call) {
  AskedMessage(call).isRead = true;
  return {{"success", true}};
}

/// Sent again, it succeeds without paying.
Json ClaimMessage(const Call& call) {
  Message& message = AskedMessage(call);
  if (!message.offer) throw Refusal{"no_offer", {{"success", false}}};
  if (!std::exchange(message.isClaimed, true)) Grant(call.Caller(), {{*message.offer}}, call.now);
  return {{"success", true}, {"type", OfferType(*message.offer)}};
}

Json SendMessage(const Call& call) {
  const std::string text = call.request.Field("message");
  const Team* recipient = call.world.FindTeam(call.Number("to_user_id"));
  if (!recipient || recipient == &call.Caller()) throw Refusal{"unknown_recipient", {{"success", false}}};
  if (text.empty() || !IsUtf8(text) || CharacterCount(text) > kLongestText)
    throw Refusal{"unreadable_message", {{"success", false}}};
  WriteTo(call.world, call.Caller(), *recipient, text, call.now);
  return {{"success", true}};
}

Json DeleteMessage(const Call& call) {
  const std::int64_t id = call.Number("message_id");
  std::erase_if(OwnMessages(call), [&](const Message& message) { return message.id == id; });
  return {{"success", true}};
}

const Paths paths = {
    {"message/get-messages", GetMessages},   {"message/read-message", ReadMessage},
    {"message/claim-message", ClaimMessage}, {"user/send-message", SendMessage},
    {"user/delete-message", DeleteMessage},
};

}  // namespace
}  // namespace server
