/*
 * Plays the home page and the inbox: the daily chest, the key crate, missions, prizes and
 * messages. Each deed first asks a snapshot of the server's world whether there is anything to do,
 * and returns false before it touches the screen if not. Otherwise it taps its way there and reads
 * a fresh snapshot to see the effect. The crate, mission and prize deeds end in ExpectHome, which
 * holds the whole home page against the server.
 */
#include "engine/ui/Image.h"
#include "game/home/news/NewsFeedMission_Slide.h"
#include "game/home/news/NewsFeedPaginationController.h"
#include "server/world/competitions/Circuit.h"
#include "tests/game/week/Deeds.h"

namespace vexa::deeds {
namespace {

using enum PageState;

// Takes a new snapshot at each call, so asking again after a tap shows what the tap has booked.
// The manager's team is the last in the world.
server::Agenda Today(const Phone& phone) {
  server::World world = phone.World();
  return AgendaOf(world, world.teams.back(), phone.Now());
}

Ref<NewsFeedPaginationController> News(const Phone& phone) {
  return phone.driver.Get("newsFeedController")->Get<NewsFeedPaginationController>();
}

/// Turns the news until a card has this part and something to claim, and claims it.
void ClaimInNews(Phone& phone, std::string_view part) {
  phone.GoTo(HOME);
  const auto feed = News(phone);
  const auto onCard = [&](std::string_view name) { return Format("SlideContainer/{0}/{1}", feed->SlideIndex(), name); };
  // With 3 slides it looks up to 4 times, which is one whole round and the first card again.
  for (std::size_t turns = 0; turns <= feed->slides.size(); ++turns) {
    // The card's path is built from the current slide index, so it is asked for only after the
    // sliding has stopped.
    phone.driver.WaitUntil([&] { return !feed->GetBlockSliding(); });
    if (phone.driver.Sees(onCard(part)) && phone.driver.Sees(onCard("claimRewardButton"))) break;
    phone.Tap("nextSlideBtn");
  }
  phone.Settle();
  phone.Tap(onCard("claimRewardButton"), 2);
  phone.Settle(2);
}

}  // namespace

bool IsAsked(Phone& phone, server::Mission::Type type) {
  return std::ranges::any_of(Today(phone).missions, [&](const server::Mission& mission) {
    // A mission that has reached its goal but waits to be claimed is no longer asked for.
    return mission.type == type && mission.progress < mission.goal;
  });
}

void ExpectHome(Phone& phone) {
  phone.GoTo(HOME);
  const server::Team team = phone.Team();
  // A count above the maximum is shown as the maximum: 7 tokens where 5 is the most must read
  // "5/5". A button without a visible counter is passed over.
  for (const auto& [button, tokens] : {std::pair{"trainBtn", team.trainingTokens},
                                       {"youthRollBtn", team.youthTokens},
                                       {"ladderBtn", team.ladderTokens}})
    if (const std::string count = Format("{0}/tokenCountTxt", button); phone.driver.Sees(count))
      phone.ExpectText(count, Format("{0}/{1}", std::min(tokens.Count(phone.Now()), tokens.max), tokens.max));
  // The bar is filled by a share of one crate, so it is turned back into keys and rounded. Keys
  // beyond a full crate can't be seen on it.
  const float keysShown = phone.driver.Get("LootBoxProgress")->Get<Image>()->FillAmount() * server::Team::kKeysPerCrate;
  phone.Expect(std::lround(keysShown) == std::min(team.keys, server::Team::kKeysPerCrate), "home shows other keys");
  // Each unclaimed mission must have its slide. News of other kinds is left out of the count.
  const auto open = std::ranges::count(Today(phone).missions, false, &server::Mission::claimed);
  const auto cards = std::ranges::count_if(
      News(phone)->slides, [](const Ref<NewsFeed_Slide>& card) { return bool(card.As<NewsFeedMission_Slide>()); });
  phone.Expect(cards == open, "the news has other missions than the day");
  phone.ExpectTopBar();
}

bool OpenDailyChest(Phone& phone) {
  if (Today(phone).trainingChestClaimed) return false;
  phone.GoTo(HOME);
  phone.Tap("trainChestBtn", 1.5);
  phone.Expect(Today(phone).trainingChestClaimed, "the daily chest wasn't booked");
  return true;
}

bool OpenKeyCrate(Phone& phone) {
  if (phone.Team().keys < server::Team::kKeysPerCrate) return false;
  phone.GoTo(HOME);
  phone.Tap("keyCrateArea", 1.5);
  ExpectHome(phone);
  return true;
}

bool ClaimMission(Phone& phone) {
  if (std::ranges::none_of(Today(phone).missions, &server::Mission::IsClaimable)) return false;
  ClaimInNews(phone, "questNameTxt");
  ExpectHome(phone);
  return true;
}

bool ClaimPrize(Phone& phone) {
  server::World world = phone.World();
  if (OpenPrizes(world, world.teams.back(), phone.Now()).empty()) return false;
  ClaimInNews(phone, "placementTxt");
  // A claimed prize may lead to this page first. Escape leaves it, and HOME must be back before
  // ExpectHome looks.
  if (phone.game.CurrentPage() == VORNIXSTAGE) {
    phone.Settle(5);
    phone.onSight("VORNIXSTAGE");
    phone.driver.Key("escape");
    phone.game.WaitForPage(HOME);
    phone.Settle();
  }
  ExpectHome(phone);
  return true;
}

bool ReadInbox(Phone& phone) {
  const auto unread = [&] {
    server::World world = phone.World();
    return std::ranges::count(InboxOf(world, world.teams.back(), phone.Now()).messages, false,
                              &server::Message::isRead);
  };
  if (unread() == 0) return false;
  phone.GoTo(INBOX);
  // Claim is tried before the count, so the last unread message gets its tap too. After 20
  // messages the loop gives up, and what is still unread is noted below.
  for (int messages = 0; messages < 20; ++messages) {
    if (phone.TryToTap("buttonWindow/text:Claim")) phone.Settle(2);
    if (unread() == 0) break;
    phone.Tap("buttonNextMessage");
  }
  phone.Expect(unread() == 0, "a message stayed unread");
  return true;
}

}  // namespace vexa::deeds
