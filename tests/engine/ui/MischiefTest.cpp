#include <gmock/gmock.h>

#include "engine/assets/Template.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/core/Scene.h"
#include "engine/core/Text.h"
#include "engine/draw/Screen.h"
#include "engine/driving/Showcase.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "engine/platform/Input.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Toggle.h"
#include "tests/engine/support/AssetTest.h"

// A page on which every handler may destroy, move, hide or copy anything, or fail. The life cycle's promises are
// checked throughout; whatever touches freed memory is for the sanitizers to find. A failure names its seed, and
// repeats.

namespace engine {
namespace {

constexpr const char* kPage = R"xml(<object fill="0"><Imp/><RowLayout expandWidth="true" expandHeight="true"/>
  <object><Imp/><ColumnLayout expandWidth="true" controlHeight="true"/>
    <repeat count="3"><text text="Some words that wrap" wrap="true" takesInput="true"><Imp/></text></repeat>
    <use template="Controls/Basic/Button" onClick="Imp.Act"><Imp/></use>
    <use template="Controls/Basic/Slider" onValueChanged="Imp.Act"><Imp/></use>
    <use template="Controls/Basic/Dropdown" options="a, b, c" onValueChanged="Imp.Act"><Imp/></use>
    <image size="200 64"><Imp/><InputField onValueChanged="Imp.Act" onEndEdit="Imp.Act"/>
      <text name="textLabel" fill="0"><Imp/></text></image>
    <object size="0 200"><Imp/><ToggleGroup/><GridLayout cellSize="100"/>
      <repeat count="4"><image><Toggle onValueChanged="Imp.Act"/><object name="onMark"><Imp/></object></image></repeat>
    </object>
  </object>
  <use template="Controls/Basic/RecyclingList" onValueChanged="Imp.Act"><Imp/></use>
  <use template="Controls/Basic/ScrollView" onValueChanged="Imp.Act"><Imp/><set path="content"><repeat count="6">
    <image size="0 200"><Imp/><Animator machine="Fidget" onStateEnter="Imp.Act"/><object name="part"><Imp/></object></image>
  </repeat></set></use>
</object>)xml";

constexpr const char* kRow = R"(<image><ListRow/><Button onClick="Imp.Act"/><Imp/><text fill="0" text="Row"/></image>)";

constexpr const char* kFidget = R"(<animator><trigger name="Go"/><any to="rest" when="Go" fade="0.1"/>
  <state name="move"><track path="part" field="active" keys="0: true; 0.1: false"/><track field="height" keys="0: 200; 0.2: 99"/>
    <event time="0.1" call="Act"/><transition to="rest" fade="0.1"/></state>
  <state name="rest" length="0.1"><track path="part" field="width" keys="0: 9"/><transition to="move"/></state>
</animator>)";

class Imp : public Component, public HoverHandler, public PressHandler, public ClickHandler, public ListSource {
  COMPONENT(Imp)

 public:
  /// The one source of all choices, and how many more deeds this frame may see.
  static inline Random dice{0};
  static inline int deedsLeft = 0;

  ~Imp() override { EXPECT_EQ(woken_, ended_); }

  void Act() {
    if (deedsLeft <= 0 || dice.Range(0, 12) != 0) return;
    --deedsLeft;
    Deed(Victim());
  }

  void CheckAtRest() const { EXPECT_EQ(running_, IsActiveAndEnabled()) << GetObject().Path(); }

 private:
  /// A task's local that needs its component when the task is ended.
  struct Busy {
    Imp& imp;
    ~Busy() { --imp.tasks_; }
  };

  /// Now and then its own object, which may be destroyed already.
  Object& Victim() {
    const std::vector<Ref<Imp>> imps = Scene::FindAll<Imp>(Inactive::Include);
    Object& near = imps.empty() || dice.Range(0, 3) == 0 ? GetObject() : Any(imps)->GetObject();
    return near.ChildCount() > 0 && dice.Range(0, 4) == 0 ? *Any(near.Children()) : near;
  }

  template <class T>
  static T Any(const std::vector<T>& choices) {
    return choices[dice.Range(0, int(choices.size()))];
  }

  void Deed(Object& victim) {
    switch (dice.Range(0, 24)) {
      case 0: return victim.Destroy();
      case 1: return victim.ComponentPointers().empty() ? void() : Any(victim.ComponentPointers())->Destroy();
      case 2: return victim.SetActive(!victim.IsActive());
      case 3: return victim.SetActive(false), victim.SetActive(true);
      case 4:
        for (Component* part : std::vector(victim.ComponentPointers())) part->SetEnabled(dice.Range(0, 3) > 0);
        return;
      case 5:
        if (Object& parent = Victim(); !parent.IsWithin(victim)) victim.SetParent(&parent, Keep(dice.Range(0, 2)));
        return;
      case 6: return victim.SetSiblingIndex(dice.Range(0, 5));
      case 7: return victim.SetSize({dice.Range(0, 400), dice.Range(0, 400)});
      case 8: return victim.GetAllBelow<Imp>(Inactive::Include).size() < 9 ? void(victim.Clone(&Victim())) : void();
      case 9: return void(victim.Add<Imp>());
      case 10:
      case 11: return void(victim.StartTask(Linger(dice.Range(0, 3))));
      case 12: return victim.StopAllTasks();
      case 13: return void(Tween::Resize(victim, Vec2(150), 0.3f).EachStep({this, [this](float) { Act(); }}));
      case 14: return Tween::CancelAll(victim), void(Tween::Call(victim, 0.1f, {this, &Imp::Act}));
      case 15: return Layout::UpdateNow(victim);
      case 16: return App::Current().BringUpToDate();
      case 17: return victim.DestroyAfter(0.5);
      case 18: throw std::runtime_error("a prank");
      default: return Meddle(victim);
    }
  }

  static void Meddle(Object& victim) {
    const int choice = dice.Range(0, 4);
    if (const Ref<Label> label = victim.GetBelow<Label>()) label->SetText(std::string(dice.Range(0, 30), 'm'));
    if (const Ref<Toggle> toggle = victim.GetBelow<Toggle>()) toggle->SetOn(true);
    if (const Ref<Selectable> control = victim.Get<Selectable>()) control->Focus();
    if (const Ref<InputField> field = victim.Get<InputField>()) field->SetText(std::string(choice, 'x'));
    if (const Ref<Dropdown> dropdown = victim.Get<Dropdown>()) choice ? dropdown->Open() : dropdown->SetOptions({});
    if (const Ref<Animator> animator = victim.GetInParents<Animator>()) {
      if (choice == 0) animator->SetMachine(animator->Machine());
      choice == 1 ? animator->Stop() : animator->SetTrigger("Go");
    }
    if (const Ref<RecyclingList> list = victim.GetInParents<RecyclingList>()) {
      if (choice == 0) list->Clear();
      choice < 2 ? list->Reload(dice.Fraction()) : list->JumpTo(dice.Range(0, 50), {.seconds = 0.2f * (choice - 2)});
    }
  }

  Task Linger(int depth) {
    ++tasks_;
    const Busy busy{*this};
    for (int round = 0; round < 20; ++round) {
      co_await (round % 2 ? EndOfFrame() : Until([this] { return Act(), dice.Range(0, 3) == 0; }));
      Act();
      if (depth == 1) co_await Linger(0);
      if (depth == 2) co_await Victim().StartTask(Linger(0));
    }
  }

  void Wake() override {
    EXPECT_FALSE(std::exchange(woken_, true));
    if (const Ref<RecyclingList> list = Get<RecyclingList>()) {
      list->SetSource(this);
      list->onRowVisibilityChanged.Add(this, [this](const Ref<ListRow>&) { Act(); });
    }
    Act();
  }
  void Enable() override {
    EXPECT_TRUE(woken_ && IsActiveAndEnabled() && !std::exchange(running_, true));
    Act();
  }
  void Start() override {
    EXPECT_TRUE(running_ && !std::exchange(started_, true));
    Act();
  }
  void Step() {
    EXPECT_TRUE(started_ && IsActiveAndEnabled());
    if (dice.Range(0, 10) == 0) Act();
  }
  void FixedUpdate() override { Step(); }
  void Update() override { Step(); }
  void LateUpdate() override { Step(); }
  void Disable() override {
    EXPECT_TRUE(std::exchange(running_, false));
    Act();
  }
  void Destroyed() override {
    EXPECT_TRUE(!running_ && !std::exchange(ended_, true));
    Act();
  }
  void SizeChanged() override { Act(); }
  void ChildrenChanged() override { Act(); }
  void ParentChanged() override { Act(); }
  void OnPointerEnter(const PointerEvent&) override { Act(); }
  void OnPointerExit(const PointerEvent&) override { Act(); }
  void OnPointerDown(const PointerEvent&) override { Act(); }
  void OnPointerUp(const PointerEvent&) override { Act(); }
  void OnPointerClick(const PointerEvent&) override { Act(); }
  int RowCount() override { return Act(), dice.Range(0, 50); }
  float RowHeight(int index) override { return index % 5 * 40; }
  Ref<ListRow> RowView(RecyclingList& list, int) override {
    Act();
    const Ref<ListRow> row = list.TakeRow(Template::Load("Row"));
    Act();
    return row;
  }

  bool woken_ = false, running_ = false, started_ = false, ended_ = false;
  int tasks_ = 0;
};
DESCRIBE_COMPONENT(Imp, Component, Act)

void PushSomeInput() {
  using enum InputEvent::Kind;
  constexpr InputEvent::Kind kInds[] = {FingerDown, FingerMove, FingerUp, FingerUp, Wheel, Text, KeyDown};
  constexpr const char* kEys[] = {"backspace", "left", "end", "return"};
  static Vec2 position;
  if (Clock::Frame() == 0 || Imp::dice.Range(0, 3) == 0) position = {Imp::dice.Range(0, 1280), Imp::dice.Range(0, 720)};
  Input::Push({.kind = kInds[Imp::dice.Range(0, 7)],
               .finger = Imp::dice.Range(0, 5) / 4,
               .position = position,
               .wheel = {0, -2},
               .key = kEys[Imp::dice.Range(0, 4)],
               .text = "w"});
}

void CheckAtRest(const Object& object, bool activeAbove) {
  ASSERT_FALSE(object.IsDestroyed());
  ASSERT_EQ(object.IsActiveInTree(), activeAbove && object.IsActive()) << object.Path();
  for (Component* component : object.ComponentPointers())
    if (const Imp* imp = ComponentAs<Imp>(component)) imp->CheckAtRest();
  for (const Object* child : object.ChildPointers()) {
    ASSERT_EQ(child->ParentPointer(), &object);
    CheckAtRest(*child, object.IsActiveInTree());
  }
}

class Mischief : public AssetTest, public testing::WithParamInterface<int> {};

TEST_P(Mischief, BreaksNoPromise) {
  Write("Row.xml", kRow);
  Write("Fidget.xml", kFidget);
  // Failures are expected here: pranks, and controls that have lost a part.
  Log::OnEntry().RemoveAll();
  Imp::dice.Seed(GetParam());
  const Showcase showcase = Showcase::Create(Color::Black());
  const Ref<Template> page = Template::Parse(kPage);
  for (int frame = 0; frame < 1000 && !HasFailure(); ++frame) {
    Imp::deedsLeft = 6;
    if (frame % 25 == 0) {
      showcase.canvas->DestroyChildren();
      page->Instantiate(showcase.canvas);
    }
    for (int event = 0; event < 4; ++event) PushSomeInput();
    app.Step(Imp::dice.Range(0.01f, 0.1f));
    if (frame % 100 == 20) Screen::Draw();
    for (const Object* root : Scene::Current().Roots()) CheckAtRest(*root, true);
  }
  Imp::deedsLeft = 20;  // for the app's own end
}

INSTANTIATE_TEST_SUITE_P(Seeds, Mischief, testing::Range(0, 8));

}  // namespace
}  // namespace engine
