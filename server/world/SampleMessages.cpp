#include "server/world/SampleMessages.h"

#include <array>

#include "server/world/World.h"

namespace server {
namespace {

using enum StaffText;
using enum Writer;

/// The other manager begins, and the two take turns.
constexpr std::array<std::string_view, 15> kConversation = {
    "Hi! Are you up for a practice match this week?",
    "Sure. Which maps do you want to play?",
    "Anything but Nuke. We have lost there five times in a row.",
    "Then Nuke it is.",
    "Very funny. Honestly, though: how do you hold the second site? We rotate too late, the smokes are gone by the "
    "time "
    "we arrive, and then my sniper has to win the round alone. I have tried three set-ups, and each was worse than the "
    "one before.",
    "Put your best communicator there, and fight early less often.",
    "That simple? I will try it tonight.",
    "Let me know how it goes.",
    "We won! 16 to 9.",
    "Well played. Now I regret telling you.",
    "Is your sniper for sale, by the way?",
    "Not for all the crates in the world.",
    "It was worth a try. Did you see the final yesterday?",
    "Only the last map. What a comeback!",
    "One day that will be us. Good luck in the next round!",
};

constexpr std::array<std::string_view, 6> kAnswers = {
    "Thanks for writing! We are in the middle of training, more later.",
    "Ha, I will pass that on to my players.",
    "Good to hear from you. See you on the ladder!",
    "Let me think about that. Good luck in your next match!",
    "My coach says I shouldn't talk to the competition. So: hello!",
    "Noted. May the better team win.",
};

constexpr Time kBetweenEntries = 7 * kMinute;

Message FromStaff(Writer writer, StaffText text, std::map<std::string, std::string> values,
                  std::vector<MessageButton> buttons = {}) {
  return {.writer = writer, .text = text, .values = std::move(values), .buttons = std::move(buttons)};
}

MessageButton Page(std::string page) { return {"page", std::move(page)}; }

Message Welcoming(const Team& team) { return FromStaff(President, Welcome, {{"[team]", team.name}}); }

Message Bonus(int cash) {
  Message message =
      FromStaff(Finance, CashBonus, {{"[amount]", "[cash=" + std::to_string(cash) + "]"}}, {{"claim_offer"}});
  message.offer = Reward::Cash(cash);
  return message;
}

Message Gift(int tokens) {
  Message message = FromStaff(President, TokenGift, {{"[count]", std::to_string(tokens)}},
                              {{"claim_offer"}, Page("TOURNAMENTS_LADDER")});
  message.offer = Reward::Token("ladder", tokens);
  return message;
}

/// A present with another text, and with another way to go on.
Message Retold(Message present, StaffText text, std::string page) {
  present.text = text;
  present.buttons = {{"claim_offer"}, Page(std::move(page))};
  return present;
}

Message Notice(std::string text) { return {.kind = Message::Kind::System, .entries = {{.text = std::move(text)}}}; }

Message Thread(const Team& sender, std::size_t length) {
  Message thread{.kind = Message::Kind::Chat, .sender = sender.id};
  for (std::size_t index = 0; index < length; ++index) {
    const std::size_t line = index % kConversation.size();
    thread.entries.push_back({.isOwn = line % 2 == 1, .text = std::string(kConversation[line])});
  }
  return thread;
}

Message Boast(const Team& sender) {
  Message thread = Thread(sender, 0);
  thread.entries.push_back(
      {.text = "<size=200><color=red>WE ARE COMING FOR YOU</color></size> (did the big letters work?)"});
  return thread;
}

/// Newest first.
std::vector<Message> TenDaysOfMessages(const World& world, const Team& team) {
  const auto& others = world.teams;
  const auto inForm = [&](std::size_t index) {
    const Player& player = team.players[index % team.players.size()];
    return FromStaff(SportingDirector, PlayerInForm, {{"[player]", player.nickname}}, {{"player", "", player.id}});
  };
  const auto rested = [&](std::size_t index) {
    const Player& player = team.players[index % team.players.size()];
    return FromStaff(Physio, PlayerRested, {{"[player]", player.nickname}},
                     {{"player", "", player.id}, Page("GAMEROOM")});
  };
  const auto rival = [&](const Team& club) {
    return FromStaff(Assistant, Rival, {{"[club]", club.name}}, {{"club", "", club.id}, Page("MAPTACTICS")});
  };
  const Message shop = FromStaff(ArenaManager, NewInTheShop, {}, {{"pop_shop"}});
  const Message youth = FromStaff(AcademyCoach, YoungTalent, {}, {Page("YOUTH")});
  const Message ladder = FromStaff(Assistant, LadderCalls, {}, {Page("TOURNAMENTS_LADDER")});
  const Message agents =
      FromStaff(SportingDirector, FreeAgents, {}, {Page("TRANSFER_FREEAGENTS"), Page("PLAYERSOVERVIEW")});
  return {
      Bonus(2'500),
      inForm(0),
      Thread(others[1], 7),
      Progress("powerhouse"),
      rival(others[2]),
      Notice("The servers have moved to faster machines. Matches now load in half the time."),
      Boast(others[3]),
      rested(1),
      shop,
      youth,
      FromStaff(Secretary, Entered, {{"[tournament]", std::string(kMajorTerm)}}, {Page("TOURNAMENTS_OVERVIEW")}),
      FromStaff(Finance, Budget, {}, {Page("TOURNAMENTS_LADDER")}),
      Gift(2),
      Thread(others[4], Inbox::kLongestThread),
      agents,
      ladder,
      Notice("A reminder: nobody from the game's team will ever ask for your account. Keep it to yourself."),
      inForm(2),
      Thread(others[5], 2),
      rival(others[6]),
      Progress("ladder"),
      Bonus(10'000),
      rested(3),
      Thread(others[7], 12),
      youth,
      Notice("Last night's maintenance is over. Thank you for your patience."),
      shop,
      inForm(4),
      Thread(others[8], 4),
      ladder,
      Progress("youth_bias"),
      agents,
      Thread(others[9], 1),
      Notice("Welcome to VEXA! Your staff and other managers will write to you here."),
      Welcoming(team),
  };
}

}  // namespace

std::vector<Message> FirstMessages(const World& world, const Team& team) {
  if (team.id != world.teams.front().id) {
    Message welcome = Welcoming(team);
    welcome.time = team.created;
    return {welcome};
  }

  std::vector<Message> messages = TenDaysOfMessages(world, team);
  Dice dice = world.DiceFor("first messages");
  Time time = world.madeAt - 25 * kMinute;
  for (Message& message : messages) {
    message.time = time;
    message.isRead = true;
    for (std::size_t index = 0; index < message.entries.size(); ++index)
      message.entries[index].time = time - static_cast<Time>(message.entries.size() - 1 - index) * kBetweenEntries;
    time -= 6 * kHour + dice.Between(0, 40) * kMinute;
  }
  for (const int unread : {0, 1, 3, 6, 12, 21}) messages[unread].isRead = false;
  return messages;
}

std::vector<Message> FirstWeeksLetters() {
  return {Bonus(2'500),
          FromStaff(SportingDirector, FreeAgents, {}, {Page("TRANSFER_FREEAGENTS"), Page("PLAYERSOVERVIEW")}),
          Gift(2),
          FromStaff(AcademyCoach, YoungTalent, {}, {Page("YOUTH")}),
          Retold(Bonus(10'000), CardCopies, "TACTICSCARDINVENTORY"),
          Retold(Gift(3), Positions, "MAPTACTICS")};
}

Message SponsorsThanks(int cash) { return Retold(Bonus(cash), SponsorPaid, "SPONSOR"); }

Message SeasonsEnd() { return FromStaff(Assistant, SeasonEnded, {}, {Page("TOURNAMENTS_LADDER")}); }

Message Progress(std::string_view achievement) {
  return FromStaff(Secretary, StaffText::Achievement, {{"[achievement]", std::string(achievement)}},
                   {Page("TEAM_ACHIEVEMENTS")});
}

std::string SampleAnswer(Dice dice) { return std::string(dice.Pick(kAnswers)); }

}  // namespace server
