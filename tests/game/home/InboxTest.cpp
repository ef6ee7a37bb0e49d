#include <nlohmann/json.hpp>
#include <set>

#include "engine/ui/InputField.h"
#include "game/app/DataManager.h"
#include "game/home/inbox/InboxScrollerController.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/loading/ErrorMessageManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "server/world/Scenes.h"
#include "server/world/World.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

using server::Fault;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using Kind = InboxScrollerData::Kind;

constexpr const char* kList = "message/get-messages";
constexpr const char* kClaim = "message/claim-message";
constexpr std::int64_t kNow = RunningGame::kStartUtc, kDay = 86'400;

class InboxTest : public GameTest {
 protected:
  InboxTest() { LogInWithoutMatches(); }

  void OpenInbox() {
    Open(PageState::INBOX);
    Settle();
  }
  void Settle() { driver.Wait(0.7); }
  void Press(const FingerTarget& button) {
    driver.Tap(button);
    Settle();
  }
  void ComeBack() {
    driver.Key("escape");
    WaitForPage(PageState::INBOX);
    Settle();
  }
  /// Scrolls to a row, and taps it.
  void TapRow(int index) {
    const Ref<RecyclingList> list = driver.Get("inboxScroller")->Get<RecyclingList>();
    list->JumpTo(index, {.viewOffset = 0.4f});
    driver.WaitFrames();
    Press(list->ViewOf(index));
  }
  void TapMessage(int place) { TapRow(List().Find(Stored().at(place).id)); }
  void AnswerWith(Json messages, int total) {
    server.Answer(kList, Fault::Reply(200, Json{{"data", {{"messages", messages}, {"total_count", total}}}}.dump()), 1);
  }
  static Json Notice(int id, Json time) {
    return {{"id", id}, {"time", time}, {"type", "system"}, {"is_read", true}, {"subject", std::to_string(id)}};
  }

  InboxScrollerController& List() { return *driver.Get("inboxScroller")->Get<InboxScrollerController>(); }
  std::int64_t OpenID() { return List().Rows()[List().Selection()].messageID; }
  std::vector<std::string> RowNames() {
    std::vector<std::string> names;
    for (const InboxScrollerData& row : List().Rows())
      names.push_back(row.kind == Kind::ShowMore ? "more" : row.dateInfo + row.messageSubjectLine);
    return names;
  }
  std::vector<server::Message> Stored() { return server.Snapshot().inboxes.begin()->second.messages; }
  bool IsUsable(const std::string& button) { return driver.Get(button)->Get<MainButton>()->IsInteractable(); }
  std::vector<std::string> Sent(const char* path, const char* field) {
    std::vector<std::string> values;
    for (const auto& request : server.Requests(path)) values.push_back(request.Field(field));
    return values;
  }
};

TEST_F(InboxTest, NextLeadsThroughTheUnreadAndOnToTheLast) {
  OpenInbox();
  // As a newer server may send it.
  server.Change([](server::World& world) {
    world.inboxes.begin()->second.messages.back().text = static_cast<server::StaffText>(99);
  });
  const std::vector<server::Message> stored = Stored();
  std::vector<int> places;
  for (int step = 0; step < 40; ++step) {
    places.push_back(std::ranges::find(stored, OpenID(), &server::Message::id) - stored.begin());
    EXPECT_THAT(driver.Text("messageWindow"), Not(testing::ContainsRegex("\\[|MSG_|MISSING|/[A-Z]")));
    if (driver.Sees("buttonNextMessage") && !IsUsable("buttonNextMessage")) break;
    const int following = List().Selection() + 1;
    if (driver.Sees("buttonNextMessage"))
      Press("buttonNextMessage");
    else
      TapRow(List().IsMessage(following) ? following : following + 1);
  }
  // Each page of ten begins at its first message, and then goes to its unread ones.
  EXPECT_THAT(places, ElementsAre(0, 1, 3, 6, 7, 8, 9, 10, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21, 22, 23, 24, 25, 26,
                                  27, 28, 29, 30, 31, 32, 33, 34));
  EXPECT_THAT(Sent(kList, "offset"), ElementsAre("0", "10", "20", "30"));
  EXPECT_THAT(Sent("message/read-message", "type"), ElementsAre("staff", "staff", "staff", "", "staff", "staff"));
  EXPECT_TRUE(std::ranges::all_of(Stored(), &server::Message::isRead));
}

TEST_F(InboxTest, EachButtonLeadsToItsPageAndBackToItsMessage) {
  const struct {
    int message;
    const char* button;
    PageState page;
  } ways[] = {{1, "buttonCenter", PageState::PLAYER},
              {2, "buttonChatOtherClub", PageState::GAMEROOM},
              {3, "text:Achievements", PageState::TEAM_ACHIEVEMENTS},
              {4, "buttonLeft", PageState::GAMEROOM},
              {8, "buttonCenter", PageState::SHOP},
              {10, "text:Get cash", PageState::SHOP},
              {11, "text:Ladder", PageState::TOURNAMENTS_LADDER},
              {12, "buttonRight/text:Ladder", PageState::TOURNAMENTS_LADDER}};
  OpenInbox();
  // None of the sample server's own letters has this button.
  server.Change(
      [](server::World& world) { world.inboxes.begin()->second.messages.at(10).buttons = {{"pop_cash_injection"}}; });
  for (const auto& [place, button, page] : ways) {
    SCOPED_TRACE(button);
    const server::Message message = Stored().at(place);
    if (List().Find(message.id) < 0) TapRow(List().Rows().size() - 1);
    TapMessage(place);
    EXPECT_THAT(driver.Text("messageWindow"), Not(HasSubstr("[")));
    driver.Tap(button);
    WaitForPage(page);
    const PageOptions options = PageManager::Instance()->GetPageOptions();
    EXPECT_EQ(options.GetLong("teamID") + options.GetLong("player_id"),
              message.buttons.empty() ? message.sender : message.buttons[0].target);
    ComeBack();
    EXPECT_EQ(OpenID(), message.id);
  }
}

TEST_F(InboxTest, OnlyTheWayBackLeadsToTheMessageThatWasLeft) {
  const auto firstUnread = [this] {
    const std::vector<server::Message> messages = Stored();
    return std::ranges::find(messages, false, &server::Message::isRead)->id;
  };
  OpenInbox();
  TapMessage(3);
  driver.Tap("text:Achievements");
  WaitForPage(PageState::TEAM_ACHIEVEMENTS);
  const std::int64_t unread = firstUnread();
  OpenInbox();
  EXPECT_EQ(OpenID(), unread);

  driver.Key("escape");
  WaitForPage(PageState::TEAM_ACHIEVEMENTS);
  ComeBack();
  EXPECT_EQ(OpenID(), Stored().at(3).id);
  Open(PageState::HOME);
  const std::int64_t nextUnread = firstUnread();
  ComeBack();
  EXPECT_EQ(OpenID(), nextUnread) << "it was come back to already";
}

TEST_F(InboxTest, AnOfferGreysOnlyOnceItIsPaidAndPaysOnce) {
  OpenInbox();
  const std::int64_t before = DataManager::Instance().CASH();
  EXPECT_THAT(driver.Text("message"), HasSubstr("2,500"));
  for (const Fault& fault :
       {Fault::Reply(200, R"({"error": "no", "data": {}})"), Fault::Reply(200, "{}"), Fault::Garbage()}) {
    server.Answer(kClaim, fault, 1);
    Press("buttonCenter");
    PageManager::Instance()->errorMessageManager->CloseError();
    EXPECT_TRUE(IsUsable("buttonCenter"));
  }
  TakeErrors();

  server.Answer(kClaim, Fault::Cut(), 1);
  Press("buttonCenter");
  EXPECT_FALSE(IsUsable("buttonCenter"));
  EXPECT_EQ(DataManager::Instance().CASH(), before + 2'500);
  TapMessage(1);
  EXPECT_TRUE(IsUsable("buttonCenter"));
  TapMessage(0);
  EXPECT_FALSE(IsUsable("buttonCenter"));
}

TEST_F(InboxTest, AnOfferThatIsBeingPaidIsNotMadeOnThePageThatIsOpenedAnew) {
  OpenInbox();
  server.Answer(kClaim, Fault::Late(4), 1);
  Press("buttonCenter");
  OpenInbox();
  TapMessage(0);
  EXPECT_FALSE(driver.Sees("buttonCenter"));
}

TEST_F(InboxTest, ALettersRowShowsAGiftUntilItIsClaimed) {
  OpenInbox();
  EXPECT_TRUE(driver.Sees("iconGift"));
  Press("buttonCenter");
  EXPECT_FALSE(driver.Sees("iconGift"));
}

TEST_F(InboxTest, AGiftThatWasLeftOpensOnceAllIsRead) {
  OpenInbox();
  server.Change([](server::World& world) {
    std::vector<server::Message>& messages = world.inboxes.begin()->second.messages;
    for (server::Message& message : messages) message.isRead = message.isClaimed = true;
    messages.at(7).isClaimed = false;
    messages.at(7).buttons = messages.at(0).buttons;
    messages.at(7).offer = messages.at(0).offer;
    messages.at(9).isRead = false;
  });
  OpenInbox();
  EXPECT_EQ(OpenID(), Stored().at(9).id);
  Press("buttonNextMessage");
  EXPECT_EQ(OpenID(), Stored().at(7).id);
  EXPECT_TRUE(driver.Sees("iconGift"));
  Press("buttonNextMessage");
  EXPECT_EQ(OpenID(), Stored().at(8).id) << "it comes once a visit";
}

TEST_F(InboxTest, AHalfWrittenReplyWaitsInItsThread) {
  const auto reply = [this] { return driver.Get("inputFieldMsg")->Get<InputField>()->Text(); };
  OpenInbox();
  TapRow(List().Rows().size() - 1);
  TapMessage(2);
  driver.Tap("inputFieldMsg");
  driver.Type("gg, see");
  TapMessage(0);
  TapMessage(13);
  EXPECT_EQ(reply(), "");
  TapMessage(2);
  EXPECT_EQ(reply(), "gg, see");
  Open(PageState::HOME);
  OpenInbox();
  TapMessage(2);
  EXPECT_EQ(reply(), "gg, see");
}

TEST_F(InboxTest, AfterANightAwayTheListIsOfTodayAndTheSameMessageIsOpen) {
  OpenInbox();
  TapMessage(2);
  const std::int64_t open = OpenID();
  ASSERT_EQ(List().Rows()[0].dateInfo, "Today");
  driver.Tap("inputFieldMsg");
  driver.Type("gg");
  driver.PauseFor(kDay);
  Settle();
  EXPECT_NE(List().Rows()[0].dateInfo, "Today");
  EXPECT_EQ(OpenID(), open);
  EXPECT_EQ(driver.Get("inputFieldMsg")->Get<InputField>()->Text(), "gg");
  EXPECT_EQ(driver.Get("inboxScroller")->Get<RecyclingList>()->FirstVisibleRow(), 0) << "where new ones stand";
}

TEST_F(InboxTest, AReplyReachesTheOpenMessagesTeamAfterScrollingAndIsAnswered) {
  OpenInbox();
  const server::Message thread = Stored().at(2);
  TapMessage(2);
  driver.Swipe("inboxScroller", {0, 400});
  driver.Wait(1);
  driver.Tap("inputFieldMsg");
  driver.Type("  ");
  Press("buttonReply");
  EXPECT_THAT(server.Requests("user/send-message"), IsEmpty());

  AnswerOnce("user/send-message", R"({"error": "no"})");
  driver.Tap("inputFieldMsg");
  driver.Type("<b>gg</b> ");
  Press("buttonReply");
  server.Answer("user/send-message", Fault::Cut(), 1);
  Press("buttonReply");
  driver.Wait(1);
  EXPECT_THAT(Sent("user/send-message", "to_user_id"), testing::Each(std::to_string(thread.sender)));
  EXPECT_EQ(OpenID(), thread.id);
  EXPECT_THAT(driver.Texts("inboxChatScroller"), Contains("  <b>gg</b>").Times(1));
  EXPECT_EQ(driver.Get("inputFieldMsg")->Get<InputField>()->Text(), "");

  driver.PauseFor(60);
  OpenInbox();
  const server::ChatEntry answer = Stored().front().entries.back();
  EXPECT_EQ(Stored().front().entries.size(), thread.entries.size() + 2);
  EXPECT_FALSE(answer.isOwn);
  EXPECT_THAT(driver.Texts("inboxChatScroller"), Contains(answer.text));
}

TEST_F(InboxTest, ASecondTapWhileTheServerIsSlowSendsNoSecondReply) {
  OpenInbox();
  TapMessage(2);
  driver.Tap("inputFieldMsg");
  driver.Type("gg");
  server.Answer("user/send-message", Fault::Late(2), 1);
  const Vec2 reply = driver.PointOf("buttonReply");
  driver.Key("return");
  for (int tap = 0; tap < 2; ++tap, driver.Wait(0.8)) driver.Tap(reply);
  driver.Wait(2);
  EXPECT_EQ(server.Requests("user/send-message").size(), 1);
}

TEST_F(InboxTest, ALongThreadOpensAtItsNewestEntryAndNoBubblesOverlap) {
  OpenInbox();
  TapRow(List().Rows().size() - 1);
  TapMessage(13);
  const Ref<RecyclingList> chat = driver.Get("inboxChatScroller")->Get<RecyclingList>();
  EXPECT_EQ(chat->LastVisibleRow(), 29);
  chat->JumpTo(19);
  EXPECT_GT(chat->ViewOf(19)->GetObject().Height(), chat->ViewOf(19)->GetObject().Find("otherMessageHolder")->Height());
  EXPECT_GT(chat->ViewOf(19)->GetObject().Height(), 263);
  EXPECT_EQ(chat->ViewOf(20)->GetObject().Height(), 200);
}

TEST_F(InboxTest, ALongLetterScrollsAndEachBeginsAtItsTop) {
  std::string longText;
  for (int line = 0; line < 60; ++line) longText += "Line " + std::to_string(line) + " of a long letter.\n";
  Json letters;
  for (const int id : {4, 3, 2, 1}) {
    letters.push_back(Notice(id, kNow + id));
    letters.back()["messages"] = {{{"message", id == 2 ? "Short." : longText}}};
  }
  AnswerWith(letters, 4);
  OpenInbox();

  // How far its first and its last line lie within the view.
  const auto margins = [&] {
    const Object &text = *driver.Get("message"), &view = *text.Parent();
    const Rect letter = text.LocalRect(), room = view.LocalRect();
    const Vec2 at = view.PointToLocal(text.PointToWorld({}));
    return std::pair(room.max.y - at.y - letter.max.y, at.y + letter.min.y - room.min.y);
  };
  for (const std::int64_t id : {4, 3, 2, 1}) {
    EXPECT_EQ(OpenID(), id);
    const auto [above, below] = margins();
    EXPECT_NEAR(above, id == 2 ? below : 0, 0.1) << id;
    EXPECT_EQ(below > 0, id == 2);
    driver.Swipe("messageScroll", {0, 150});
    EXPECT_EQ(margins().first < -100, id != 2);
    if (id > 1) Press("buttonNextMessage");
  }
}

TEST_F(InboxTest, MarkingAllReadWorksAfterAPressThatFailedHalfway) {
  OpenInbox();
  server.ForgetRequests();
  server.Answer("message/read-message", Fault::Status(500), 1);
  Press("buttonReadAll");
  EXPECT_EQ(TakeErrors().size(), 1);
  PageManager::Instance()->errorMessageManager->CloseError();
  EXPECT_THAT(server.Requests(kList), IsEmpty());

  Press("buttonReadAll");
  driver.Wait(1);
  EXPECT_EQ(server.Requests(kList).size(), 1);
  EXPECT_FALSE(driver.Sees("unreadMark"));
  Press("buttonReadAll");
  EXPECT_EQ(server.Requests("message/read-message").size(), 20);
}

TEST_F(InboxTest, PagesCountWhatWasReceivedAndDaysAreWholeDates) {
  AnswerWith({Notice(1, kNow), Notice(2, nullptr), Notice(3, kNow - kDay)}, 7);
  OpenInbox();
  EXPECT_THAT(RowNames(), ElementsAre("Today", "1", "Yesterday", "3", "more"));

  AnswerWith({Notice(5, kNow - 365 * kDay), Notice(3, kNow - kDay), Notice(4, kNow - kDay)}, 7);
  Press("showMore");
  EXPECT_THAT(RowNames(), ElementsAre("Today", "1", "Yesterday", "3", "4", "15. June", "5", "more"));
  EXPECT_EQ(OpenID(), 1);

  AnswerWith(Json::array(), 7);
  Press("showMore");
  EXPECT_EQ(RowNames().back(), "5");
  EXPECT_THAT(Sent(kList, "offset"), ElementsAre("0", "3", "6"));
}

TEST_F(InboxTest, ListsAHundredAtMost) {
  Json messages = Json::array();
  for (int id = 1; id <= 95; ++id) messages.push_back(Notice(id, kNow - id));
  AnswerWith(messages, 500);
  OpenInbox();
  AnswerWith({Notice(96, 9), Notice(97, 8), Notice(98, 7), Notice(99, 6), Notice(100, 5)}, 500);
  TapRow(List().Rows().size() - 1);
  EXPECT_EQ(Sent(kList, "limit").back(), "5");
  EXPECT_EQ(RowNames().back(), "100");
}

TEST_F(InboxTest, NextMovesOnFromAMessageThatCannotBeMarkedRead) {
  server.Answer("message/read-message", Fault::Reply(200, R"({"error": "no"})"));
  OpenInbox();
  Press("buttonNextMessage");
  EXPECT_EQ(OpenID(), Stored().at(1).id);
}

TEST_F(InboxTest, APageThatCannotBeReadLeavesTheListAsItWas) {
  OpenInbox();
  const std::vector<std::string> before = RowNames();
  AnswerWith({Notice(1, kNow), Notice(2, "noon")}, 35);
  TapRow(List().Rows().size() - 1);
  EXPECT_THAT(TakeErrors(), Not(IsEmpty()));
  PageManager::Instance()->errorMessageManager->CloseError();
  EXPECT_EQ(RowNames(), before);
  Press("showMore");
  EXPECT_THAT(Sent(kList, "offset"), ElementsAre("0", "10", "10"));
}

TEST_F(InboxTest, ADeletedMessageIsGoneAtTheNextVisit) {
  OpenInbox();
  const std::int64_t id = OpenID();
  List().DeleteMessage(id);
  Settle();
  OpenInbox();
  EXPECT_EQ(List().Find(id), InboxScrollerController::kNone);
  EXPECT_EQ(Stored().size(), 34);
}

TEST_F(InboxTest, AnEmptyInboxSaysSoUntilATournamentBringsNews) {
  server.Change([](server::World& world) { server::StageScene(world, "empty-inbox"); });
  OpenInbox();
  EXPECT_TRUE(driver.Sees("emptyNotice"));
  EXPECT_FALSE(IsUsable("buttonNextMessage"));

  driver.PauseFor(9 * kDay);
  OpenInbox();
  std::set<server::StaffText> texts;
  for (const server::Message& message : Stored()) texts.insert(message.text);
  EXPECT_THAT(texts, testing::IsSupersetOf({server::StaffText::KnockedOut, server::StaffText::PrizeWon}));
  EXPECT_THAT(driver.Text("message"), Not(testing::ContainsRegex("\\[|/")));
  const size_t count = Stored().size();
  OpenInbox();
  EXPECT_EQ(Stored().size(), count);
}

}  // namespace
}  // namespace vexa
