/*
 * Checks objects, their components and the resources they refer to inside a running App, then the
 * rotation helpers and the random generator without one. Linked holds one reference of each kind
 * used here, so cloning it shows which are redirected into the copy and which stay shared. The
 * placement tests set anchors or a parent and compare world positions worked out by hand.
 * Destruction and log entries from other threads take full effect only when the App steps, so
 * those tests look both before and after a step.
 */
#include "engine/core/Object.h"

#include <gmock/gmock.h>

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/core/Scene.h"

namespace engine {
namespace {

struct Swatch : Resource {};

// Puts a reference inside a struct inside a list, so a copy has to redirect it two levels down.
struct Slot {
  Optional<Object> holder;
};
DESCRIBE(Slot, holder)

class Linked : public Component {
  COMPONENT(Linked)
 public:
  // Described below along with the fields, which is what lets FindMethod find it by name for a
  // binding.
  void Count(int amount) { total += amount; }

  Needed<Object> inside;
  Ref<Object> outside;
  std::vector<Needed<Linked>> peers;
  std::vector<Slot> slots;
  Optional<Swatch> swatch;
  Event<int> onPick;
  int total = 0;
  int resizes = 0;

 private:
  void SizeChanged() override { ++resizes; }
};
DESCRIBE_COMPONENT(Linked, Component, inside, outside, peers, slots, swatch, onPick, total, Count)

MATCHER_P(IsNear, expected, "") {
  *result_listener << "is " << testing::PrintToString(std::vector(&arg.x, &arg.x + arg.length()));
  // An absolute tolerance, since rotated float positions rarely come out exact. It serves Vec2 and
  // Vec3 alike.
  return glm::distance(arg, expected) < 1e-3f;
}

class ObjectTest : public testing::Test {
  App app_;
};

TEST_F(ObjectTest, ACopyPointsInsideItselfAndSharesWhatLiesOutside) {
  const Ref<Object> source = Object::Create("row"), other = Object::Create("other");
  const Ref<Linked> root = source->Add<Linked>(), child = Object::Create("child", source)->Add<Linked>();
  child->SetActive(false);
  root->inside = &child->GetObject();
  root->outside = other;
  root->peers = {child, root};
  root->slots = {{source}};
  root->swatch = Make<Swatch>();
  root->total = 5;
  // In the copy this binding must aim at the copied root: raising 3 there makes its total 5 + 3 =
  // 8 and leaves the source at 5. The listener added next must not be carried over.
  child->onPick.Bindings().push_back({root, Linked::StaticType().FindMethod("Count")});
  child->onPick.Add([](int) { FAIL() << "listeners added by code stay with the original"; });

  // The copy is hung below other, yet its reference to other still counts as outside and stays as
  // it is.
  const Ref<Object> copy = source->Clone(other);
  const Ref<Linked> copied = copy->Get<Linked>(), copiedChild = copy->Find("child")->Get<Linked>();
  copiedChild->onPick.Raise(3);

  EXPECT_EQ(copy->Path(), "other/row(Clone)");
  EXPECT_FALSE(copiedChild->IsActive());
  EXPECT_EQ(copied->inside, copy->Child(0));
  EXPECT_EQ(copied->outside, other);
  EXPECT_THAT(copied->peers, testing::ElementsAre(copiedChild, copied));
  EXPECT_EQ(copied->slots[0].holder, copy);
  EXPECT_EQ(copied->swatch, root->swatch);
  EXPECT_EQ(copied->total, 8);
  EXPECT_EQ(root->total, 5);
}

TEST_F(ObjectTest, SearchesJudgeByOwnFlagsBelowWhereTheyBegin) {
  const Ref<Object> actor = Object::Create("actor");
  const Ref<Object> hidden = Object::Create("hidden", actor), shown = Object::Create("shown", actor);
  const Ref<Linked> first = Object::Create("hand", hidden)->Add<Linked>(), second = shown->Add<Linked>();
  hidden->SetActive(false);
  EXPECT_EQ(Scene::FindFirst<Linked>(), second);
  // With actor off, a search of the scene finds nothing, but one that begins at actor ignores the
  // flag of actor itself and looks only at those below. It still skips hidden.
  actor->SetActive(false);

  EXPECT_FALSE(Scene::FindFirst<Linked>());
  EXPECT_EQ(actor->GetBelow<Component>(), second);
  EXPECT_THAT(actor->GetAllBelow<Linked>(Inactive::Include), testing::ElementsAre(first, second));
  EXPECT_EQ(shown->Find("../hidden/hand"), actor->FindBelow("hand"));
  EXPECT_FALSE(shown->Find("../../nothing"));
  EXPECT_THROW(actor->Child(2), std::out_of_range);
  // shown lies below actor, so this would close a circle.
  EXPECT_THROW(actor->SetParent(shown), std::logic_error);
}

TEST_F(ObjectTest, RectanglesFollowTheirParent) {
  const Ref<Object> page = Object::Create("page");
  const Ref<Object> bar = Object::Create("bar", page), corner = Object::Create("corner", bar);
  bar->SetAnchors({0, 1}, {1, 1});
  bar->SetPivot({0.5f, 1});
  bar->SetSizeDelta({-40, 80});
  corner->SetAnchors({1, 0}, {1, 0});
  corner->SetAnchoredPosition({-10, 5});
  const Ref<Linked> watcher = bar->Add<Linked>();
  // The bar becomes 1280 - 40 = 1240 wide and hangs from the top edge at 360, so its lower right
  // corner is (620, 280). Adding (-10, 5) gives (610, 285).
  page->SetSize({1280, 720});
  EXPECT_THAT(corner->Position(), IsNear(Vec3(610, 285, 0)));

  page->SetWidth(1600);
  page->SetHeight(800);
  EXPECT_THAT(bar->Size(), IsNear(Vec2(1560, 80)));
  EXPECT_THAT(corner->Position(), IsNear(Vec3(770, 325, 0)));
  // SetSize and SetWidth change the bar's width. SetHeight only moves it, as both its anchors lie
  // at the top and its height stays 80.
  EXPECT_EQ(watcher->resizes, 2);

  // The bar's lower right corner is now (780, 320), so the offset from it is (-780, 80).
  corner->SetPosition({0, 400, 7});
  EXPECT_THAT(corner->AnchoredPosition3D(), IsNear(Vec3(-780, 80, 7)));
}

TEST_F(ObjectTest, ReparentingKeepsTheWorldOrTheLocalPlacement) {
  const Ref<Object> turned = Object::Create("turned");
  turned->SetLocalPosition({10, 0, 0});
  turned->SetLocalEuler({0, 90, 0});
  turned->SetLocalScale(2);
  const Ref<Object> stays = Object::Create("stays"), follows = Object::Create("follows");
  stays->SetLocalPosition({0, 0, 1});
  follows->SetLocalPosition({0, 0, 1});

  stays->SetParent(turned, Keep::World);
  follows->SetParent(turned, Keep::Local);

  EXPECT_THAT(stays->Position(), IsNear(Vec3(0, 0, 1)));
  EXPECT_THAT(stays->Forward(), IsNear(Vec3(0, 0, 1)));
  EXPECT_THAT(stays->WorldScale(), IsNear(Vec3(1)));
  // The local (0, 0, 1) is doubled to (0, 0, 2), turned a quarter about Y to (2, 0, 0) and moved
  // by 10.
  EXPECT_THAT(follows->Position(), IsNear(Vec3(12, 0, 0)));
}

TEST_F(ObjectTest, AResourceLivesWithItsReferencesUnlessDestroyed) {
  struct Watched : Resource {
    explicit Watched(bool& freed) : freed(freed) {}
    ~Watched() override { freed = true; }
    bool& freed;
  };
  bool freed = false;
  Ref<Watched> held = Make<Watched>(freed);
  Ref<Resource> other = held;
  held = nullptr;
  EXPECT_FALSE(freed);
  other = nullptr;
  EXPECT_TRUE(freed);

  // The assignment resets the flag and yields the variable itself, so the new object is bound to
  // the same flag.
  held = Make<Watched>(freed = false);
  held->Destroy();
  EXPECT_FALSE(held);
  // Destroyed but not yet freed, so its member can still be read. The next step frees it although
  // held still refers to it.
  EXPECT_FALSE(held->freed);
  App::Current().Step();
  EXPECT_TRUE(freed);
  EXPECT_THROW(held->Destroy(), std::logic_error);
}

TEST_F(ObjectTest, LogEntriesOfOtherThreadsArriveOnTheFrameLoopWithoutEcho) {
  std::vector<std::string> seen;
  Log::OnEntry().Add([&](const LogEntry& entry) {
    seen.push_back(entry.text);
    // Logging from inside the listener must not call it again, or seen would hold "echo" too.
    Log::Info("echo");
  });
  std::thread([] { Log::Error("from afar"); }).join();
  EXPECT_THAT(seen, testing::IsEmpty());
  App::Current().Step();
  EXPECT_THAT(seen, testing::ElementsAre("from afar"));
}

TEST(MathTest, EulerAnglesTurnAboutZThenXThenYAndReadBack) {
  // X takes (0, 1, 0) to (0, 0, 1), then Y takes that to (1, 0, 0); the other order would leave
  // (0, 0, 1).
  EXPECT_THAT(FromEuler({90, 90, 0}) * Vec3(0, 1, 0), IsNear(Vec3(1, 0, 0)));
  EXPECT_THAT(FromEuler({90, 0, 90}) * Vec3(1, 0, 0), IsNear(Vec3(0, 0, 1)));
  // Angles read back within a full turn, so 315 does not return as -45. At 90 about X the other
  // two turn about one axis, and the reading puts it all into Y.
  for (Vec3 euler : {Vec3(0), Vec3(10, 200, 350), Vec3(315, 90, 0), Vec3(0, 180, 0), Vec3(90, 30, 0)})
    EXPECT_THAT(ToEuler(FromEuler(euler)), IsNear(euler));
  for (Vec3 forward : {Vec3(1, 0, 0), Vec3(0, 1, 0), Vec3(0, 0.6f, -0.8f)})
    EXPECT_THAT(LookRotation(forward) * Vec3(0, 0, 1), IsNear(forward));
}

TEST(RandomTest, RepeatsFromASavedStateAndKeepsItsBounds) {
  Random random(42);
  const Random saved = random;
  // The span of 2^32 - 1 does not fit a 32-bit int, so the bounds cannot simply be subtracted as
  // such.
  const int wide = random.Range(INT32_MIN, INT32_MAX);
  random = saved;
  EXPECT_EQ(random.Range(INT32_MIN, INT32_MAX), wide);
  EXPECT_NE(Random(43).Range(INT32_MIN, INT32_MAX), wide);
  EXPECT_EQ(random.Range(5, 5), 5);

  std::set<int> drawn;
  // The upper bound is left out, so 3 is not drawn, though equal bounds give that value. With a
  // fixed seed the 200 draws are the same in each run.
  for (int draw = 0; draw < 200; ++draw) drawn.insert(random.Range(-1, 3));
  EXPECT_THAT(drawn, testing::ElementsAre(-1, 0, 1, 2));
}

}  // namespace
}  // namespace engine
