/*
 * Follows logo requests through memory, files and the drawing queue, and checks what arrives in
 * the requester and in the folder. A logo that neither cache holds is drawn and saved, the next
 * request for it reads the file, and later ones get the texture kept in memory. This takes several
 * frames, so tests wait before they look. The same texture object means that memory has answered,
 * while equal pixels only mean that the right logo is shown.
 */
#include <set>

#include "engine/ui/RecyclingList.h"
#include "game/app/DataManager.h"
#include "game/net/MD5Helper.h"
#include "tests/game/identity/KitTest.h"

namespace vexa {
namespace {

using testing::Contains;
using testing::EndsWith;
using testing::HasSubstr;
using testing::Not;

class LogoQueueTest : public KitTest {
 protected:
  static Names LogoFiles() { return Files::List("cache/logos"); }
  static Bitmap MissingLogo() { return Drawn("no logo"); }
};

TEST_F(LogoQueueTest, EveryTeamIsDrawnOnceUntilItsLogoChangesOrItsFileExpires) {
  server.Change([](server::World& world) { world.teams.resize(5); });
  const auto showAll = [&] {
    Show("Samples/Logos");
    driver.Wait(1);
    // A set drops repeated pictures, so 5 entries mean that the five teams show five different
    // logos.
    std::set<std::string> pictures;
    for (const Ref<Object>& logo : driver.FindAll("logos 0"))
      pictures.insert(logo->Get<RawImage>()->GetTexture()->ReadPixels().ToPng());
    EXPECT_EQ(pictures.size(), 5);
    return LogoFiles();
  };
  // Counts the file names that are there both before and after. A logo that is drawn again gets a
  // new name.
  const auto kept = [](const Names& before, const Names& after) {
    return std::ranges::count_if(after, [&](const std::string& name) { return std::ranges::count(before, name); });
  };
  const Names first = showAll();
  ASSERT_EQ(first.size(), 5);

  RestartAndLogIn();
  EXPECT_EQ(showAll(), first);

  // One team of five changes. Four names stay and the total is still 5, so the team's former file
  // must be gone.
  server.Change([](server::World& world) { world.teams[2].logo = LogoText(3); });
  RestartAndLogIn();
  const Names changed = showAll();
  EXPECT_EQ(changed.size(), 5);
  EXPECT_EQ(kept(first, changed), 4);
  EXPECT_THAT(changed, Contains(EndsWith(MD5Helper::MD5Hash(LogoText(3)) + ".png")));

  // After a day and a half no name is left from before, and there are still 5 files: expired ones
  // are replaced, not added to.
  RestartAndLogIn(36 * 3600);
  const Names expired = showAll();
  EXPECT_EQ(expired.size(), 5);
  EXPECT_EQ(kept(changed, expired), 0);
}

TEST_F(LogoQueueTest, APictureReachesMemoryFromItsFileAndStaysUntilItIsRemoved) {
  const Ref<Texture> fresh = Await(Ask(TeamWith(5, LogoText(0))));
  const Ref<Texture> fromDisk = Await(Ask(TeamWith(5, LogoText(0))));
  // Drawing alone doesn't put the picture into memory. The second request reads the file and gets
  // another object with the same pixels, which is the one kept from then on.
  EXPECT_NE(fromDisk, fresh);
  EXPECT_TRUE(fromDisk->ReadPixels() == fresh->ReadPixels());

  const Ref<LogoShootRequester> first = Ask(TeamWith(5, LogoText(0))), second = Ask(TeamWith(5, LogoText(0)));
  // Even answers from memory are given one a frame, so after one frame the second requester is
  // still empty.
  driver.WaitFrames();
  EXPECT_EQ(first->GetTexture(), fromDisk);
  EXPECT_FALSE(second->GetTexture()) << "one a frame";
  EXPECT_EQ(Await(second), fromDisk);

  // Another text for the same team must not get the remembered picture, and must not push it out
  // of memory either.
  EXPECT_TRUE(Await(Ask(TeamWith(5, LogoText(1))))->ReadPixels() == Drawn(LogoText(1))) << "as it was in an old match";
  EXPECT_EQ(Await(Ask(TeamWith(5, LogoText(0)))), fromDisk);
  LogoCacheManager::Instance().RemoveLogoFromMemory(5);
  EXPECT_NE(Await(Ask(TeamWith(5, LogoText(0)))), fromDisk);
}

TEST_F(LogoQueueTest, TheLastRequestWinsWhicheverCacheAnswersFirst) {
  const TeamBase inMemory = TeamWith(1, LogoText(1));
  Await(Ask(inMemory));
  // The second request is needed: the first draws and saves, and this one brings the picture from
  // its file into memory.
  const Ref<Texture> known = Await(Ask(inMemory));

  // The earlier request is looked up on disk, waits in the queue, or is being drawn.
  for (int frames = 0; frames < 3; ++frames) {
    // A new team number in each round keeps the caches from answering the earlier request.
    const Ref<LogoShootRequester> row = Ask(TeamWith(10 + frames, LogoText(2)));
    driver.WaitFrames(frames);
    row->SetTexture(inMemory.logo(), inMemory);
    driver.Wait(0.3);
    EXPECT_EQ(row->rawImage->GetTexture(), known) << frames;
  }
  // Team 10 was overtaken before a frame had passed, so its logo must never have got a file.
  EXPECT_THAT(LogoFiles(), Not(Contains(HasSubstr("-10-")))) << "what nobody wants any more isn't drawn";
}

TEST_F(LogoQueueTest, FadesInOverASecondAndANewRequestEndsTheFade) {
  const TeamBase team = TeamWith(1, LogoText(1));
  const Ref<LogoShootRequester> requester = Ask(team, true);
  const auto alpha = [&] { return requester->rawImage->GetColor().a; };
  // Switched off here, so that its becoming active marks the arrival of the picture and the start
  // of the fade. Half a second later the alpha has to be about 0.5.
  requester->SetActive(false);
  EXPECT_EQ(alpha(), 0);
  driver.WaitUntil([&] { return requester->IsActive(); });
  driver.Wait(0.5);
  EXPECT_NEAR(alpha(), 0.5, 0.05);

  requester->Init(LogoText(2), TeamWith(2, LogoText(2)), false);
  driver.WaitFrames();
  // The new request hides the image until its picture is there, then shows it at once. If the old
  // fade went on, the alpha would not be exactly 0 now and 1 three frames later.
  EXPECT_EQ(alpha(), 0);
  driver.WaitFrames(3);
  EXPECT_EQ(alpha(), 1);
}

TEST_F(LogoQueueTest, ServingLeavesTheWorkingRecordAndItsSavedPictureAlone) {
  // Makes design 4 the working record. Serving design 9 to another team uses the same studio, and
  // the save afterwards must still write design 4.
  const Bitmap own = Drawn(LogoText(4));
  Await(Ask(TeamWith(7, LogoText(9))));
  Studio().SaveLogoData();
  driver.WaitFrames(3);
  EXPECT_EQ(Files::Read("Logo/logo.json"), LogoText(4));
  EXPECT_TRUE(Studio().GetPlayerLogo()->ReadPixels() == own);
  EXPECT_EQ(Studio().GetPlayerRamp()->Name(), "logo_gradient_005");

  // Of the teams without a text, only the player's gets it.
  EXPECT_TRUE(Await(Ask(TeamWith(DataManager::Instance().GetUser().id, "")))->ReadPixels() == own);
  EXPECT_EQ(Await(Ask(TeamWith(8, ""))), Studio().fallbackLogo);
}

TEST_F(LogoQueueTest, WhatCantBeDrawnIsMissingLogoAndIsCachedLikeAnyOther) {
  // Some are no records at all, others have an index out of range. Ramp 16, illustration 25 and
  // outline 5 are each one past the last valid index.
  const std::string texts[] = {"garbage",
                               "null",
                               "[1]",
                               R"({"GradientData":{"Ramp":16}})",
                               R"({"GradientData":{"Ramp":-1}})",
                               R"({"IllustrationData":{"Illustration":25}})",
                               R"({"ShapeData":{"Shape":2147483647}})",
                               R"({"ShapeData":{"ShapePattern":7}})",
                               R"({"TextData":{"DeformationIndex":5}})",
                               R"({"TextData":{"DeformationIndex":-1}})"};
  const Bitmap missing = MissingLogo();
  // If the picture for a missing logo were blank, the comparisons below would also pass when
  // nothing is drawn.
  ASSERT_FALSE(missing == Bitmap(512, 512));
  int id = 0;
  for (const std::string& text : texts) EXPECT_TRUE(Await(Ask(TeamWith(++id, text)))->ReadPixels() == missing) << text;
  EXPECT_EQ(LogoFiles().size(), std::size(texts));
}

TEST_F(LogoQueueTest, AnOddRecordIsDrawnAndLeavesNothingBehindForTheNext) {
  LogoDataObject huge = Design(1), inverted = Design(1);
  // 3e38 is close to the largest float, about 3.4e38, so even doubling it overflows to infinity.
  // The other record has scales that are negative and almost 0.
  huge.ShapeData = {3, 3e38f, -3e38f, 1, 3e38f};
  huge.TextData.Scale = huge.IllustrationData.Scale = 1e20f;
  inverted.ShapeData.Scale = inverted.TextData.Scale = -1e-20f;
  inverted.TextData.Font = -7;
  const Bitmap expected = Drawn(LogoText(2)), missing = MissingLogo();
  int id = 0;
  for (const LogoDataObject& odd :
       {huge, inverted, Design(1, std::string(500, 'W')), Design(1, "a\nb\nc\n\n"), Design(1, "")}) {
    // A common logo is asked for right behind the odd one. It has to match the picture drawn
    // before any odd record, so nothing of the odd one may stay in the studio.
    const Ref<LogoShootRequester> first = Ask(TeamWith(++id, ToJsonText(odd))), next = Ask(TeamWith(++id, LogoText(2)));
    EXPECT_FALSE(Await(first)->ReadPixels() == missing) << id;
    EXPECT_TRUE(Await(next)->ReadPixels() == expected) << id;
  }
}

TEST_F(LogoQueueTest, ACutOffFileIsDrawnAnew) {
  const Bitmap whole = Await(Ask(TeamWith(5, LogoText(0))))->ReadPixels();
  const std::string file = "cache/logos/" + LogoFiles().at(0);
  // Keeps the beginning of the PNG, so the file is there under the right name but can't be read to
  // its end. One error is reported, and the new drawing takes the file's place.
  Files::Write(file, Files::Read(file)->substr(0, 2000));

  EXPECT_TRUE(Await(Ask(TeamWith(5, LogoText(0))))->ReadPixels() == whole);
  ASSERT_EQ(LogoFiles().size(), 1);
  EXPECT_TRUE(Bitmap::FromPng(*Files::Read("cache/logos/" + LogoFiles()[0])) == whole);
  EXPECT_EQ(TakeErrors().size(), 1);
}

TEST_F(LogoQueueTest, ADiskThatRefusesStopsNobody) {
  // With a file where the folder should be, no picture can be saved below it.
  Files::Write("cache/logos", "a file in the folder's place");
  const Ref<LogoShootRequester> first = Ask(TeamWith(1, LogoText(1))), second = Ask(TeamWith(2, LogoText(2)));
  // Waits for the second request, to show that the failed save of the first doesn't hold up the
  // queue. Once the obstacle is deleted, saving works again without a restart.
  EXPECT_TRUE(Await(second)->ReadPixels() == Drawn(LogoText(2)));
  EXPECT_TRUE(first->GetTexture());

  Files::Delete("cache/logos");
  Await(Ask(TeamWith(3, LogoText(3))));
  EXPECT_EQ(LogoFiles().size(), 1);
}

TEST_F(LogoQueueTest, AFullFolderLosesTheTeamsOwnFileOrElseItsOldest) {
  // Fills the folder with 98 files whose names begin with a rising time and then a team number
  // from 420 to 517. Team 42 is chosen because its digits also begin 420 to 429: a careless match
  // would remove the wrong file.
  for (int file = 0; file < 98; ++file)
    Files::Write(Format("cache/logos/{0}-{1}-x.png", 1'000'000'000 + file, 420 + file), "");
  Await(Ask(TeamWith(42, LogoText(1))));
  EXPECT_EQ(LogoFiles().size(), 99);
  // The team's former file makes room for the new one, so the count stays at 99 and the oldest
  // file survives.
  Await(Ask(TeamWith(42, LogoText(2))));
  EXPECT_EQ(LogoFiles().size(), 99);
  EXPECT_EQ(LogoFiles().front(), "1000000000-420-x.png");

  // Teams 1 and 2 have no file to give up, so the two oldest go, 420 and 421, and 422 is now the
  // first.
  Ask(TeamWith(1, LogoText(1)));
  Await(Ask(TeamWith(2, LogoText(1))));
  EXPECT_EQ(LogoFiles().size(), 99);
  EXPECT_EQ(LogoFiles().front(), "1000000002-422-x.png");
}

// Feeds a recycling list with one team a row. Views are used again for other rows, so a requester
// may be given a new team while it still waits for the logo of an earlier one.
class LogoRows : public Resource, public ListSource {
 public:
  explicit LogoRows(std::vector<TeamBase> teams) : teams(std::move(teams)) {}

  int RowCount() override { return static_cast<int>(teams.size()); }
  float RowHeight(int) override { return 100; }
  Ref<ListRow> RowView(RecyclingList& list, int index) override {
    const Ref<ListRow> view = list.TakeRow(row);
    view->Get<LogoShootRequester>()->Init(teams[index].logo(), teams[index]);
    return view;
  }

  const std::vector<TeamBase> teams;
  const Ref<Template> row = Template::Parse("<object><ListRow/><RawImage/><LogoShootRequester/></object>");
};

TEST_F(LogoQueueTest, RowsThatAreReusedInAFlingEndWithTheirOwnLogos) {
  std::vector<TeamBase> teams;
  // The 32 teams share 16 ramps, but each has its number as its name, so no two logos are alike
  // and a row with the wrong one is noticed.
  for (int id = 0; id < 32; ++id) teams.push_back(TeamWith(100 + id, ToJsonText(Design(id % 16, std::to_string(id)))));
  // Every other team answers from memory, ahead of those that were asked for before it.
  for (int id = 0; id < 32; id += 2)
    for (int time = 0; time < 2; ++time) Await(Ask(teams[id]));
  const Ref<LogoRows> rows = Make<LogoRows>(teams);
  PageManager::Instance()->ClearPageHolder();
  const auto list =
      Template::Load("Controls/Basic/RecyclingList")->Instantiate<RecyclingList>(PageManager::Instance()->pageHolder);
  list->SetSource(rows.Get());
  driver.WaitFrames();

  driver.Swipe(Vec2(640, 200), {0, 330}, 0.1);
  driver.Wait(3);
  // The list must have moved past row 6, so that views were really used again before the rows are
  // compared.
  ASSERT_GT(list->FirstVisibleRow(), 6);
  for (int index = list->FirstVisibleRow(); index <= list->LastVisibleRow(); ++index) {
    const Ref<RawImage> image = list->ViewOf(index)->Get<RawImage>();
    EXPECT_TRUE(image->GetTexture()->ReadPixels() == Drawn(teams[index].logo())) << index;
    EXPECT_EQ(image->GetColor().a, 1);
  }

  // Asks for the logos anew and destroys the list soon after. The queue has to cope with
  // requesters that are gone and still answer the next one.
  list->Reload();
  driver.WaitFrames(2);
  list->GetObject().Destroy();
  EXPECT_TRUE(Await(Ask(TeamWith(1, LogoText(1)))));
}

}  // namespace
}  // namespace vexa
