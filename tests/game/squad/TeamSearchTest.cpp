/*
 * Searches for teams by name and by id and checks what the page lists, what it remembers when the
 * player comes back to it, and when it offers its button. Enter only types a query, while Search
 * also sends it, so a test can look at the page between the two.
 */
#include "engine/ui/InputField.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "tests/game/squad/SquadTest.h"

namespace vexa {
namespace {

using testing::ElementsAre;

class TeamSearchTest : public SquadTest {
 protected:
  void Enter(const std::string& query) {
    driver.Tap("teamSearchInputField");
    // Selects the old query, so that typing replaces it.
    driver.Key("ctrl+a");
    driver.Type(query);
  }
  void Search(const std::string& query) {
    Enter(query);
    driver.Tap("TeamSearchBtn");
    driver.Wait(1);
  }
};

TEST_F(TeamSearchTest, FindsByNameAndByIdAndComesBackToTheSearch) {
  const server::Team rival = server.Snapshot().teams.back();
  const std::string id = std::to_string(rival.id);
  Open(PageState::TEAMSEARCH, PageOptions().Add("Query", rival.name));
  EXPECT_EQ(driver.Text("teamIDTxt"), "Team ID: " + id);

  Search("##");
  EXPECT_EQ(driver.Text("noTeamsFoundLabel"), "No teams found");
  Enter(id);
  EXPECT_FALSE(driver.Sees("noTeamsFoundLabel")) << "nobody has searched for that yet";
  driver.Key("return");
  driver.Wait(1);
  driver.Tap("clickEventButton");
  WaitForPage(PageState::GAMEROOM);
  driver.Key("escape");
  WaitForPage(PageState::TEAMSEARCH);
  EXPECT_THAT(TextsOfAll("teamNameTxt"), ElementsAre(rival.name));

  Search("##");
  Open(PageState::SHOP);
  driver.Key("escape");
  WaitForPage(PageState::TEAMSEARCH);
  EXPECT_TRUE(driver.Sees("noTeamsFoundLabel")) << "the latest search, though no team was opened";
  // Fills the list again, because the next step needs one to keep: a reply without teams must
  // leave it standing.
  Search(id);

  AnswerOnce("team/search", R"({"data": {}})");
  Search("zz");
  EXPECT_THAT(TextsOfAll("teamNameTxt"), ElementsAre(rival.name));
}

TEST_F(TeamSearchTest, OffersTheSearchOnlyForANewQueryThatIsLongEnough) {
  Open(PageState::TEAMSEARCH, PageOptions().Add("Query", "wolf"));
  // A single digit is enough, since it may be an id, but a single letter isn't. "я" takes two
  // bytes in UTF-8, so it shows that characters are counted. "wolf" is the query already searched
  // for.
  const std::pair<const char*, bool> queries[] = {
      {"7", true}, {"я", false}, {"ab", true}, {"wolf", false}, {"-", false}};
  for (const auto& [query, isOffered] : queries) {
    Enter(query);
    EXPECT_EQ(driver.Get("TeamSearchBtn")->Get<MainButton>()->IsInteractable(), isOffered) << query;
  }
}

}  // namespace
}  // namespace vexa
