#include "engine/ui/RecyclingList.h"

#include "tests/engine/support/DrivenTest.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

/// Names each view after its row. Rows 25 high come from a template of their own.
struct Rows : Entity, ListSource {
  int RowCount() override { return heights.size(); }
  float RowHeight(int index) override { return heights.at(index); }
  Ref<ListRow> RowView(RecyclingList& list, int index) override {
    const Ref<ListRow> view = list.TakeRow(heights.at(index) == 25 ? header : row);
    view->GetObject().SetName(std::to_string(index));
    if (whileFilling) whileFilling(index);
    return view;
  }

  std::vector<float> heights;
  std::function<void(int)> whileFilling;
  Ref<Template> row = Template::Parse(R"(<image tag="row"><ListRow/></image>)");
  Ref<Template> header = Template::Parse(R"(<image tag="header"><ListRow/></image>)");
};

class RecyclingLists : public DrivenTest {
 protected:
  RecyclingLists() {
    list = Show(R"(<use template="Controls/Basic/RecyclingList" size="400 300" spacing="0"/>)")->Get<RecyclingList>();
    list->SetSource(&rows);
  }

  /// The names of the views that are on, in tree order.
  std::vector<std::string> Shown() const {
    std::vector<std::string> names;
    for (const Ref<Object>& view : list->Content()->Children())
      if (view->IsActive()) names.push_back(view->Name());
    return names;
  }

  Rows rows;
  Ref<RecyclingList> list;
};

TEST_F(RecyclingLists, AListInAPanelThatIsNotLaidOutYetReloadsToItsTrueEnd) {
  list = Show(R"(<object size="400 300"><ColumnLayout expandWidth="true" expandHeight="true"/>
      <object name="panel"><use template="Controls/Basic/RecyclingList" fill="0" spacing="0"/></object></object>)")
             ->GetBelow<RecyclingList>();
  rows.heights.assign(10, 100);
  list->SetSource(&rows);
  list->Reload(1);
  EXPECT_EQ(list->ScrollPosition(), 700);
  EXPECT_THAT(Shown(), ElementsAre("7", "8", "9"));
}

TEST_F(RecyclingLists, TenThousandRowsNeverHoldMoreViewsThanThoseOnScreenAndTwo) {
  for (int index = 0; index < 10'000; ++index) rows.heights.push_back(index % 7 == 0 ? 25 : 75);
  const auto check = [&] {
    std::vector<std::string> expected;
    double top = 0;
    for (int index = 0; top < list->ScrollPosition() + 300 && index < 10'000; top += rows.heights[index++]) {
      if (top + rows.heights[index] <= list->ScrollPosition()) continue;
      expected.push_back(std::to_string(index));
      const Object& view = list->ViewOf(index)->GetObject();
      ASSERT_EQ(view.Tag(), index % 7 == 0 ? "header" : "row");
      ASSERT_EQ(view.LocalPosition().y + view.LocalRect().max.y, -top);
      ASSERT_EQ(view.Height(), rows.heights[index]);
    }
    ASSERT_EQ(Shown(), expected);
    ASSERT_LE(list->Content()->ChildCount(), std::ssize(expected) + 2);
  };

  for (const auto& [position, swipe] : {std::pair{0.f, 400}, {0.5f, -400}, {0.999f, 400}}) {
    list->Reload(position);
    driver.Swipe(Vec2(640, 260), {0, swipe}, 0.1);
    for (int frame = 0; frame < 90 && !HasFailure(); ++frame, driver.WaitFrames()) check();
  }
  EXPECT_EQ(list->LastVisibleRow(), 9'999);
}

TEST_F(RecyclingLists, RowsAreToldWhenTheyComeAndGo) {
  rows.heights.assign(10, 150);
  std::vector<std::string> told;
  list->onRowVisibilityChanged.Add(
      [&](const Ref<ListRow>& row) { told.push_back((row->IsOnScreen() ? "+" : "-") + std::to_string(row->Index())); });
  driver.WaitFrames();
  list->SetScrollPosition(160);
  EXPECT_THAT(told, ElementsAre("+0", "+1", "-0", "+2", "+3"));

  rows.heights.resize(3);
  list->ReloadInPlace();
  EXPECT_THAT(Shown(), ElementsAre("1", "2"));
  list->Clear();
  driver.WaitFrames();
  EXPECT_EQ(list->Content()->ChildCount(), 0);
}

TEST_F(RecyclingLists, RowsOfNoHeightAllGetAViewToBeMeasuredBy) {
  rows.heights.assign(40, 0);
  rows.whileFilling = [&](int index) { rows.heights[index] = 100; };
  list->GetObject().SetActive(false);
  list->Reload();
  list->Reload(1);
  EXPECT_THAT(Shown(), ElementsAre("37", "38", "39"));
  EXPECT_LE(list->Content()->ChildCount(), 5);
}

TEST_F(RecyclingLists, AJumpPutsItsRowInPlaceAndReportsItsEnd) {
  rows.heights.assign(100, 100);
  int done = 0;
  const Callback<> count = [&] { ++done; };
  list->JumpTo(500, {.done = count});
  EXPECT_EQ(list->ScrollPosition(), 9'700);

  list->JumpTo(50, {.viewOffset = 0.75f, .rowOffset = 0.5f, .seconds = 0.5f, .ease = Ease::OutExpo, .done = count});
  driver.Wait(0.2);
  EXPECT_TRUE(list->IsJumping());
  driver.Wait(0.4);
  EXPECT_EQ(list->ScrollPosition(), 5'050 - 225);
  EXPECT_EQ(done, 2);

  list->JumpTo(0, {.seconds = 10, .done = count});
  driver.Drag(Vec2(640, 300), Vec2(640, 400));
  EXPECT_FALSE(list->IsJumping()) << "a finger takes over";
  list->JumpTo(0, {.seconds = 0.1f, .done = count});
  list->Reload();
  driver.Wait(1);
  EXPECT_EQ(done, 3);
}

TEST_F(RecyclingLists, ASourceMayFailReloadOrDestroyTheListWhileFilling) {
  rows.heights.assign(100, 100);
  rows.whileFilling = [](int index) {
    if (index == 1) throw std::runtime_error("no such team");
  };
  driver.Wait(0.2);
  EXPECT_THAT(Shown(), ElementsAre("0", "2"));
  EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("no such team")));

  rows.whileFilling = [&](int index) {
    if (index < 50) return;
    rows.heights.resize(2);
    list->Reload();
  };
  list->JumpTo(50);
  driver.WaitFrames();
  EXPECT_THAT(Shown(), ElementsAre("0", "1"));

  rows.whileFilling = [&](int) { list->GetObject().Destroy(); };
  list->Reload();
  driver.WaitFrames();
  EXPECT_FALSE(list);
}

}  // namespace
}  // namespace engine
