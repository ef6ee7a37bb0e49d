// Texts as long as another server may send them, to see whether each screen has room: names of teams, players and
// skins, some of them in Arabic, and a letter that fills more than the inbox's page.

#include <cctype>

#include "server/world/Inbox.h"
#include "server/world/Scenes.h"
#include "server/world/World.h"

namespace server {
namespace {

// The pieces are joined into one text, so a piece that stops in mid-sentence has to end with a
// space, and a paragraph ends with two line breaks. Keep the postscript last: whoever can scroll
// to it knows that the end of the letter wasn't cut off.
constexpr std::string_view kLetter =
    "Dear managers,\n\n"
    "The new season begins on Monday, and with it come more changes than in any season before. Please take a few "
    "minutes to read this letter to its end: some of what we have planned concerns the line-up that you enter, and a "
    "team that isn't ready on Monday evening loses its place in the qualifiers.\n\n"
    "First, the calendar. Round one is played on Monday and Tuesday, round two on Thursday, and the remaining rounds "
    "follow at the weekend. A match begins at the time that your tournament page shows, in your own time zone. There "
    "is no second date for a match that was missed, whatever the reason, so choose your five players in good time and "
    "leave nobody in the line-up whom you mean to sell before the week is over.\n\n"
    "Second, the maps. All seven stay in the pool. We have however looked at some two million rounds of last season, "
    "and found that the attackers won too many of them on Train and too few on Nuke. Both maps have been changed a "
    "little: on Train the defenders reach the inner yard sooner, and on Nuke there is one more way up to the roof. If "
    "your tactics cards for either of them are old friends, have a look at how they do now before you rely on them.\n\n"
    "Third, the prizes. The winner's share has stayed as it was, but there is more for those who leave early. Every "
    "team that wins at least one match of the group stage now receives a crate, and the four teams that go out in the "
    "quarter-finals share what used to be the prize for the third place alone. The match for third place itself will "
    "be played on the eve of the final, so that both teams have an audience that deserves the name.\n\n"
    "Fourth, training. Your coaches have asked for shorter sessions with clearer goals, and they were right to ask. "
    "From Monday on each session tells you which two skills it raised, for whom, and by how much. Players who stream "
    "that evening don't take part, just as before, yet their followers now bring in a little more for the team.\n\n"
    "Fifth, manners. A rivalry makes a season worth remembering, and a few harsh words after a lost final are part of "
    "it. Threats are not. Whoever threatens another manager will be excluded for the rest of the season, together "
    "with his team, and no prize that he has won until then will be paid out.\n\n"
    "Sixth, questions. Your assistant manager knows the rules and will gladly go through them with you. If he can't "
    "help, write to us, but please tell us your team's name, the match it is about, and what you had expected to "
    "happen. An answer usually takes a day, in the first week of the season perhaps two.\n\n"
    "Finally, a word of thanks. More of you took part last season than in the two years before it together. You have "
    "found mistakes that we had overlooked, you have sent us ideas by the hundred, and you have waited patiently on "
    "the evening when nothing worked. Without you there would be no league, no final, and nobody to write such long "
    "letters to. We wish all teams good luck, good nerves, and a good connection.\n\n"
    "The organisers of the league\n\n"
    "P.S. Whoever has read this far has seen the last line of this letter.";

/// Many managers write their team's name like this.
void Shout(Team& team) {
  std::string name = team.name;
  // The cast is needed because std::toupper is undefined for negative values, and bytes beyond
  // ASCII are negative wherever a plain char is signed.
  for (char& letter : name) letter = static_cast<char>(std::toupper(static_cast<unsigned char>(letter)));
  Rename(team, name);
}

/// By the longest addition that leaves the name within what a team may be called.
void Lengthen(Team& team) {
  constexpr std::size_t kLongest = 20;
  // Longest first, as the loop takes the first that fits. Sizes are in bytes and include the
  // leading space: a name of 9 gets " Federation", since 9 + 13 and 9 + 12 exceed 20 while 9 + 11
  // is just 20. A name of more than 17 stays as it is, because even " FC" no longer fits.
  constexpr std::string_view kAdditions[] = {" Organisation", " Association", " Federation", " Athletics", " Academy",
                                             " Gaming",       " Squad",       " Team",       " FC"};
  for (const std::string_view addition : kAdditions)
    if (team.name.size() + addition.size() <= kLongest) return Rename(team, team.name + std::string(addition));
}

// Adds to the names instead of replacing them, so a second call for the same player would make
// them longer still.
void Lengthen(Player& player) {
  player.firstName.insert(0, "Maximilian ");
  player.lastName += "-Weatherington";
  player.nickname.insert(0, "TheMighty");
}

// Overwrites all three names, so it has to come after Lengthen, which would otherwise put Latin
// text around the Arabic.
void NameInArabic(Player& player) {
  player.firstName = "عبد الرحمن";
  player.lastName = "الغيامي السحابي الوادري النخلي";
  player.nickname = "صقر الصحراء الذهبي";
}

// Works on a copy, which the caller has to store. The name is built from that of the type and not
// from the skin's own, so a second call doesn't lengthen it again.
Skin Lengthened(Skin skin) {
  skin.name = std::string(skin.type->name) + " Anniversary Edition";
  return skin;
}

void StockStore(World& world, Team& team) {
  Dice dice = world.DiceFor("long texts");
  team.skinStore = {.day = world.madeAt / kDay, .offers = {}};
  for (const int rarity : {5, 4, 3, 2, 1}) {
    const Skin skin = Lengthened(MakeSkin(world, dice, rarity, world.madeAt));
    // Of the five offers, the one of rarity 1 carries 0 and the other four carry their skin's
    // value.
    team.skinStore.offers.push_back({skin, rarity == 1 ? 0 : skin.Value()});
  }
}

void LongTexts(World& world) {
  Team& home = world.teams.front();
  // Held by reference, as the new names would otherwise go into a copy and be lost.
  std::vector<FreeAgentOffer>& agents = FreeAgentsOf(world, home, world.madeAt);
  for (FreeAgentOffer& agent : agents) Lengthen(agent.thing);
  // Needs at least one free agent, since back() is undefined for an empty list.
  NameInArabic(agents.back().thing);
  for (Team& team : world.teams) {
    Lengthen(team);
    for (Player& player : team.players) Lengthen(player);
    // This is the second player, so each team must have at least two.
    NameInArabic(team.players[1]);
  }
  // Comes after the lengthening, so that the additions are in capitals too. It takes the teams at
  // 0, 3, 6 and so on, and thereby the home team, which is at 0.
  for (std::size_t team = 0; team < world.teams.size(); team += 3) Shout(world.teams[team]);
  for (Skin& skin : home.skins) skin = Lengthened(skin);
  StockStore(world, home);
  Deliver(world, home, {.kind = Message::Kind::System, .entries = {{world.madeAt, false, std::string(kLetter)}}},
          world.madeAt);
}

const Scenes scenes = {{"long-texts", LongTexts}};

}  // namespace
}  // namespace server
