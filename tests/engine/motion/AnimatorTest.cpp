/*
 * These tests run animation state machines, written as XML, on a small puppet and check its pose,
 * its notes and its states after chosen spans of time. Build makes a fresh puppet with a machine,
 * and Start also takes the first step, which shows the pose at time 0; later steps then move time
 * on. Tracks write to the object, its arm and the Puppet's fields, while events call the Puppet's
 * methods by name. The last tests use clips without a machine, then unknown names and broken
 * files.
 */
#include "engine/motion/Animator.h"

#include <gmock/gmock.h>

#include "engine/assets/Template.h"
#include "engine/assets/XmlFile.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "tests/engine/support/AssetTest.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// The fields are reached by tracks as "Puppet.alpha" and the like, the smile through NamedValues
// as "#smile". Here index 0 is the smile and -1 means that there is no such value.
class Puppet : public Component, public NamedValues {
  COMPONENT(Puppet)

 public:
  void Note(const std::string& text) {
    notes.push_back(text);
    // The callback comes last because a test may destroy the puppet in it; nothing of the puppet
    // is touched afterwards.
    afterNote();
  }
  void Fail() { throw std::runtime_error("tripped"); }
  // The count shows how often the animator reports changed fields.
  void FieldsChanged() override { ++changes; }
  int FindValue(std::string_view name) const override { return name == "smile" ? 0 : -1; }
  float ValueAt(int) const override { return smile; }
  void SetValueAt(int, float value) override { smile = value; }

  float alpha = 1, smile = 0;
  Color color;
  std::string caption = "rest";
  int changes = 0;
  std::vector<std::string> notes;
  Callback<> afterNote;
};
DESCRIBE_COMPONENT(Puppet, Component, alpha, color, caption, Note, Fail)

struct StartHalfway {
  // Entering a state calls this before its offset is read, so the value set here already decides
  // where the state begins.
  static void OnStateEnter(Animator& animator) { animator.SetFloat("offset", 0.5f); }
};
STATE_BEHAVIOUR(StartHalfway);

class AnimatorTest : public AssetTest {
 protected:
  /// A fresh puppet with an arm, run by these parameters and states.
  void Build(const std::string& machine) {
    // Tests that build several machines in a row must not leave the earlier puppet running beside
    // the new one.
    if (object) object->Destroy();
    object = Template::Parse(
                 "<object><Animator/><Puppet/><object name='body'><object name='arm' at='7 0'/></object></object>")
                 ->Instantiate();
    animator = object->Get<Animator>();
    puppet = object->Get<Puppet>();
    arm = object->FindBelow("arm");
    animator->SetMachine(StateMachine::Parse("<animator>" + machine + "</animator>"));
  }

  /// The same, with its first pose taken.
  void Start(const std::string& machine) {
    Build(machine);
    // This step takes up no time of the animation, whatever its length, so the times in the tests
    // count from here.
    app.Step();
  }

  float X() const { return object->AnchoredPosition().x; }

  Ref<Object> object, arm;
  Ref<Animator> animator;
  Ref<Puppet> puppet;
};

TEST_F(AnimatorTest, TracksMovePlacementFlagsAndFields) {
  // An ease written in a key shapes the stretch that leads to this key, and one on the track
  // shapes all its stretches. The arm is found both by its path and by its name alone.
  Start(R"(<state name="move">
    <track field="at" keys="0: 0 0; 1: 100 -40"/>
    <track path="body/arm" field="rotation" keys="0: 0; 1: 720"/>
    <track path="arm" field="width" ease="InQuad" keys="0: 0; 1: 160"/>
    <track path="arm" field="scale" stepped="true" keys="0: 2; 1: 3"/>
    <track path="body" field="active" keys="0: true; 0.5: false"/>
    <track field="Puppet.alpha" keys="0: 0; 0.5 OutQuad: 1"/>
    <track field="Puppet.color" keys="0: #000000; 1: #FF0000 0"/>
    <track field="Puppet.caption" keys="0: one; 0.3: two"/>
    <track field="Puppet.enabled" keys="0: true; 1: false"/>
    <track field="#smile" keys="0.5: 20; 1: 100"/>
  </state>)");
  app.Step(0.25);
  EXPECT_EQ(object->AnchoredPosition(), Vec2(25, -10));
  // A quarter of 720 degrees is half a turn, so the arm's right points to the left. Turning by the
  // shortest way between the keys would not move it at all.
  EXPECT_NEAR(arm->Right().x, -1, 1e-4);
  // InQuad squares the progress: 0.25 * 0.25 * 160 = 10.
  EXPECT_FLOAT_EQ(arm->Width(), 10);
  EXPECT_EQ(arm->LocalScale(), Vec3(2));
  EXPECT_TRUE(arm->IsActiveInTree());
  // The key at 0.5 is half reached, and OutQuad gives 1 - 0.5 * 0.5 = 0.75.
  EXPECT_FLOAT_EQ(puppet->alpha, 0.75f);
  EXPECT_EQ(puppet->color, Color(0.25f, 0, 0, 0.75f));
  EXPECT_EQ(puppet->caption, "one");
  // Before its first key, at 0.5, a track holds that key's value.
  EXPECT_EQ(puppet->smile, 20);

  // Past the end the state keeps its last pose. The body was turned off at 0.5, which takes the
  // arm with it.
  app.Step(5);
  EXPECT_EQ(object->AnchoredPosition(), Vec2(100, -40));
  EXPECT_FALSE(arm->IsActiveInTree());
  EXPECT_FALSE(puppet->IsEnabled());
  EXPECT_EQ(puppet->caption, "two");
  EXPECT_EQ(puppet->smile, 100);
}

TEST_F(AnimatorTest, AComponentIsToldOnlyOfFieldsThatChange) {
  Start(R"(<state name="idle" loop="true" length="2">
    <track field="Puppet.alpha" keys="1: 1; 2: 0"/> <track field="Puppet.caption" keys="0: same"/> </state>)");
  // The first pose has already changed the caption from "rest", so the count begins anew after it.
  puppet->changes = 0;
  app.Run(0.9);
  // Until second 1 the alpha stays at 1 and the caption at "same": writing an equal value must not
  // count as a change.
  EXPECT_EQ(puppet->changes, 0);
  app.Step(0.5);
  EXPECT_EQ(puppet->changes, 1);
}

TEST_F(AnimatorTest, EventsComeOncePerPassAtAnyFrameRate) {
  for (const int frames : {1, 2, 7, 75, 600}) {
    // "open" lasts 0.3 s, up to its last event, and then moves on. The remaining 1.2 s at double
    // speed make 2.4 passes of "spin": two whole ones and 40% of a third, hence x = 40. Events go
    // by their time, not by their order in the file, and even a single frame of 1.5 s must call
    // them all.
    Start(R"(
      <state name="open"> <event time="0" call="Note open"/> <event time="0.3" call="Note opened"/> <transition to="spin"/> </state>
      <state name="spin" loop="true" length="1" speed="2">
        <track field="x" keys="0: 0; 1: 100"/>
        <event time="1" call="Note end"/> <event time="0" call="Note start"/>
      </state>)");
    for (int frame = 0; frame < frames; ++frame) app.Step(1.5 / frames);
    EXPECT_THAT(puppet->notes, ElementsAre("open", "opened", "start", "end", "start", "end", "start")) << frames;
    EXPECT_NEAR(X(), 40, 1e-2) << frames;
  }
}

TEST_F(AnimatorTest, AnEventSeesTheLastPoseAndMayBreakOffOrDestroy) {
  const std::string machine = R"(<state name="spin" loop="true">
    <track field="x" keys="0: 0; 1: 100"/> <event time="1" call="Fail"/> <event time="1" call="Note end"/> </state>)";
  Start(machine);
  float seen = 0;
  // The callback reads x while the event runs: it has to be 100, the end of the pass, not the pose
  // of a later one. Stopping here drops the other two passes of this long step.
  puppet->afterNote = [&] { seen = X(), animator->Stop(); };
  app.Step(3);
  EXPECT_THAT(puppet->notes, ElementsAre("end"));
  EXPECT_EQ(seen, 100);
  // The event that throws is logged, and the next one at the same time is still called.
  EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("tripped")));

  Start(machine);
  int calls = 0;
  // Destroying the object from its own event must end the passes left in this step, so a single
  // call is counted.
  puppet->afterNote = [&] { ++calls, object->Destroy(); };
  app.Step(3);
  app.Step();
  EXPECT_EQ(calls, 1);
  // This clears away the message that "Fail" logged in the second run.
  TakeLog();
}

TEST_F(AnimatorTest, AClipThatHidesItsObjectStillReportsItsEnd) {
  // The track turns the object off at the very moment of the event, which must still be called
  // although the animator's object is now inactive.
  Start(
      R"(<state name="hide"> <track field="active" keys="0: true; 1: false"/> <event time="1" call="Note hidden"/> </state>)");
  app.Run(2);
  EXPECT_FALSE(object->IsActive());
  EXPECT_THAT(puppet->notes, ElementsAre("hidden"));
}

TEST_F(AnimatorTest, TransitionsFollowTheirConditions) {
  // Transitions from any state come before the state's own, and those of a state are tried in the
  // order written. That is why "rare" with its extra condition stands before "common". A trigger
  // is used up by the transition that takes it, while a bool stays set.
  const std::string machine = R"(
    <trigger name="go"/> <trigger name="reset"/> <bool name="dead"/> <bool name="armed" value="true"/>
    <int name="rarity"/> <float name="pace"/>
    <any to="dead" when="dead"/> <any to="idle" when="reset"/>
    <state name="idle" length="1" loop="true">
      <transition to="rare" when="go, rarity == 3"/> <transition to="common" when="go"/>
      <transition to="run" when="pace > 0.1, !armed"/> <transition to="bored" when="rarity &lt; 0" exit="0.5"/>
    </state>
    <state name="common" length="1"> <transition to="idle"/> </state>
    <state name="rare"> <transition to="idle" when="go"/> </state>
    <state name="run"/> <state name="bored"/> <state name="dead" length="1"/>)";
  struct Case {
    std::function<void()> set;
    double seconds;
    std::vector<std::string> entered;
  };
  // In the seventh case "dead" stays true, yet the state isn't entered again. In the eighth,
  // "reset" leads from "idle" back into "idle". In the ninth, the trigger waits through "common",
  // which has no use for it, until "idle" takes it. The last two begin at 0.6, past the exit at
  // 0.5, so they wait for the next pass: 1.5 - 0.6 = 0.9 s, which lies between 0.8 and 1.
  const Case cases[] = {
      {[&] { animator->SetTrigger("go"); }, 0.9, {"common"}},
      {[&] { animator->SetTrigger("go"); }, 3, {"common", "idle"}},
      {[&] { animator->SetTrigger("go"), animator->SetInteger("rarity", 3); }, 3, {"rare"}},
      {[&] { animator->SetTrigger("go"), animator->ResetTrigger("go"); }, 1, {}},
      {[&] { animator->SetFloat("pace", 1); }, 1, {}},
      {[&] { animator->SetFloat("pace", 1), animator->SetBool("armed", false); }, 0.1, {"run"}},
      {[&] { animator->SetTrigger("go"), animator->SetBool("dead", true); }, 3, {"dead"}},
      {[&] { animator->SetTrigger("reset"); }, 1, {"idle"}},
      {[&] { animator->Play("common"), animator->SetTrigger("go"); }, 1.5, {"common", "idle", "common"}},
      {[&] { animator->PlayAt("idle", 0.6f), animator->SetInteger("rarity", -1); }, 0.8, {"idle"}},
      {[&] { animator->PlayAt("idle", 0.6f), animator->SetInteger("rarity", -1); }, 1, {"idle", "bored"}},
  };
  for (const Case& test : cases) {
    Start(machine);
    std::vector<std::string> entered;
    // Listening starts after the first pose, so the entry into "idle" at the start isn't recorded.
    animator->onStateEnter.Add([&](const std::string& name) { entered.push_back(name); });
    test.set();
    app.Run(test.seconds);
    EXPECT_EQ(entered, test.entered) << "case " << &test - cases;
  }
}

TEST_F(AnimatorTest, ACircleOfTransitionsEndsItsFrame) {
  // Both states have no length and leave without a condition, so following them to the end would
  // never finish. The test passes if the frame returns with some state in force.
  Start(R"(<state name="a"><transition to="b"/></state> <state name="b"><transition to="a"/></state>)");
  app.Run(0.2);
  EXPECT_NE(animator->StateName(), "");
}

TEST_F(AnimatorTest, CrossFadesBlendAndGiveBackWhatIsNoLongerMoved) {
  Start(R"(<trigger name="go"/>
    <state name="a"> <track field="x" keys="0: 0; 4: 40"/> <track path="arm" field="x" keys="0: 107"/>
      <transition to="b" when="go" fade="2"/> </state>
    <state name="b"> <track field="x" keys="0: 100"/> </state>
    <state name="c"> <track field="x" keys="0: -55"/> </state>)");
  animator->SetTrigger("go");
  // A step of no length takes the transition without moving the fade, so the next second is
  // exactly half of it.
  app.Step(0);
  app.Step(1);
  // State "a" plays on while it fades: after one second it is at 10, and halfway to 100 that makes
  // 55.
  EXPECT_FLOAT_EQ(X(), 55);
  // State "b" doesn't move the arm, so the arm fades from 107 towards its own place at 7.
  EXPECT_FLOAT_EQ(arm->AnchoredPosition().x, 57);

  // This breaks off the first fade. The pose reached, x = 55, is held as the new starting point,
  // so halfway to -55 it is 0.
  animator->CrossFade("c", 1);
  app.Step(0.5);
  EXPECT_FLOAT_EQ(X(), 0);
  app.Step(1);
  EXPECT_FLOAT_EQ(X(), -55);
  EXPECT_FLOAT_EQ(arm->AnchoredPosition().x, 7);

  // Once the arm is given back, the animator must leave it alone: a place set by hand outlasts the
  // change to the next state.
  arm->SetAnchoredPosition({1, 0});
  animator->Play("b");
  app.Step();
  EXPECT_FLOAT_EQ(arm->AnchoredPosition().x, 1);
}

TEST_F(AnimatorTest, TheFirstPoseComesWithTheFrameOrWithACaptureThatShowsIt) {
  const std::string machine =
      R"(<state name="a"><track field="x" keys="0: 5; 1: 105"/><event time="0" call="Note a"/></state>)";
  Build(machine);
  EXPECT_EQ(X(), 0);
  // The first step shows time 0 even though it is half a second long.
  app.Step(0.5);
  EXPECT_EQ(X(), 5);

  Build(machine);
  arm->Add<Image>();
  // The object is placed under the second camera's canvas, so only that camera shows it, and only
  // its capture may bring on the first pose.
  const Ref<Camera> other = Object::Create("other")->Add<Camera>(), own = Object::Create("own")->Add<Camera>();
  own->GetObject().Add<Canvas>();
  object->SetParent(&own->GetObject());
  other->Capture(8, 8);
  EXPECT_EQ(X(), 0);
  own->Capture(8, 8);
  EXPECT_EQ(X(), 5);
  // A capture sets the pose but calls no events; they wait for the next step.
  EXPECT_THAT(puppet->notes, IsEmpty());
  app.Step();
  EXPECT_THAT(puppet->notes, ElementsAre("a"));
}

TEST_F(AnimatorTest, DisablingFreezesAndHidingResetsUnlessTheStateIsKept) {
  struct Case {
    bool hides, keeps;
    std::string state;
    float x;
  };
  // Disabling the animator keeps its place in any case. Hiding the object keeps it only if asked
  // to, and otherwise the animator begins again in "idle", with x back at 0.
  for (const Case& test : {Case{false, false, "walk", 50}, {true, true, "walk", 50}, {true, false, "idle", 0}}) {
    Start(R"(<bool name="walks"/> <int name="id"/>
      <state name="idle"> <transition to="walk" when="walks"/> </state>
      <state name="walk"> <track field="x" keys="0: 0; 1: 100"/> </state>)");
    const auto turn = [&](bool on) { test.hides ? object->SetActive(on) : animator->SetEnabled(on); };
    animator->SetKeepsState(test.keeps);
    animator->SetBool("walks", true);
    app.Step();
    app.Step(0.5);
    turn(false);
    // A parameter set while the animator is off must still be there afterwards, even when the
    // state is reset.
    animator->SetInteger("id", 4);
    app.Run(1);
    EXPECT_NEAR(X(), 50, 1e-3);
    turn(true);
    app.Step();
    EXPECT_EQ(animator->StateName(), test.state);
    EXPECT_NEAR(X(), test.x, 1e-3);
    EXPECT_EQ(animator->GetInteger("id"), 4);
  }
}

TEST_F(AnimatorTest, BehavioursAndParametersSetWhereAndHowFastAStatePlays) {
  Start(R"(<float name="offset"/> <float name="pace" value="0.25"/>
    <state name="a" behaviours="StartHalfway" offsetBy="offset" speedBy="pace">
      <track field="x" keys="0: 0; 1: 100"/> <event time="0.2" call="Note skipped"/> </state>)");
  // The behaviour sets the offset to 0.5, and one second at speed 0.25 adds 0.25, hence x = 75.
  // The event at 0.2 lies before the starting point and isn't called.
  app.Step(1);
  EXPECT_NEAR(X(), 75, 1e-3);
  EXPECT_THAT(puppet->notes, IsEmpty());
}

TEST_F(AnimatorTest, PlaysAndSamplesClipsWithoutAMachine) {
  Write("Clips/Sway.xml", R"(<clip loop="true"><track field="x" keys="0: 0; 1: 10"/></clip>)");
  Write("Clips/Drop.xml", R"(<clip><track field="y" keys="0: 0; 2: -20"/></clip>)");
  object =
      Template::Parse(R"(<object><Animator clip="Clips/Sway" clips="Clips/Drop" speed="2"/></object>)")->Instantiate();
  app.Step();
  // Double speed makes 1.5 s of a looping clip of one second, so the second pass is half done.
  app.Step(0.75);
  EXPECT_NEAR(X(), 5, 1e-3);
  // Clips are played by their name without the folder. Half a second at double speed is half of
  // the clip's two seconds.
  object->Get<Animator>()->Play("Drop");
  app.Step(0.5);
  EXPECT_NEAR(object->AnchoredPosition().y, -10, 1e-3);

  const Ref<Object> still = Object::Create("still");
  // Sampling needs no animator on the object and sets the pose for the given time at once: 1.5 of
  // 2 seconds is -15.
  AnimationClip::Load("Clips/Drop")->Sample(*still, 1.5f);
  EXPECT_EQ(still->AnchoredPosition().y, -15);
}

TEST_F(AnimatorTest, BonesTurnTheShorterWay) {
  // A quaternion and its negative are the same rotation, but blending straight towards the
  // negative goes the long way round. The blend has to change the sign first, so that halfway is
  // 45 degrees.
  const Quat end = -AngleAxis(90, {0, 1, 0});
  const AnimationTrack turn{
      "arm", AnimationTrack::Property::Rotation, {{0, {0, 0, 0, 1}}, {1, {end.x, end.y, end.z, end.w}}}};
  Build("<state name='idle'/>");
  Make<AnimationClip>(AnimationClip::Contents{"turn", {turn}})->Sample(*object, 0.5f);
  EXPECT_NEAR(arm->LocalEuler().y, 45, 1e-2);
}

TEST_F(AnimatorTest, UnknownNamesWarnAndTheRestGoesOn) {
  Start(R"(<int name="id"/> <state name="a">
    <track path="leg" field="x" keys="0: 1"/> <track path="arm" field="x" keys="0: 0; 1: 1"/>
    <track field="x" keys="0: 0; 1: 100"/> <event time="0" call="Wave"/> </state>)");
  // The parameter exists but is an int, so setting it as a trigger is refused with a message, as
  // is playing a state that isn't there.
  animator->SetTrigger("id");
  animator->Play("b");
  // The arm goes away while a track still moves it. This adds no message, and the other track runs
  // on to 100.
  arm->Destroy();
  app.Run(1);
  EXPECT_EQ(X(), 100);
  EXPECT_THAT(TakeLog(),
              ElementsAre(HasSubstr("\"leg\""), HasSubstr("Wave"), HasSubstr("no trigger \"id\""), HasSubstr("\"b\"")));
}

TEST_F(AnimatorTest, BrokenMachinesNameTheLine) {
  // Some cases close the first state and open another, which the closing tags added below then
  // end.
  const std::pair<std::string, std::string> cases[] = {
      {"<transition to='b'/>", "<transition>: there is no state \"b\" to go to"},
      {"<transition to='a' when='run'/>", "<transition>: there is no parameter \"run\""},
      {"<transition to='a' when='go > 1'/>", "<transition>: the trigger \"go\" can't be used like this"},
      {"<track field='Puppet.size' keys='0: 1'/>", "field: Puppet has no field size"},
      {"<track field='x' keys='1: 1; 0: 1'/>", "keys: times must rise from 0"},
      {"<track field='x' keys='0 Fast: 1'/>", "keys: expected a member of Ease, found \"Fast\""},
      {"<track field='x' keys=''/>", "keys: a track needs a key"},
      {"<event call='Note'/>", "time: <event> needs it"},
      {"</state><state name='b' clip='Gone'>", "<state>: the clip \"Gone\" is missing or broken"},
      {"</state><state name='b' behaviours='Gone'>", "<state>: there is no behaviour Gone"},
      {"</state><state name='a'>", "<state>: \"a\" is there twice"},
  };
  for (const auto& [xml, fault] : cases)
    EXPECT_THAT(
        [&] { StateMachine::Parse("<animator><trigger name='go'/><state name='a'>\n" + xml + "</state></animator>"); },
        testing::ThrowsMessage<BrokenAsset>("Text.xml:2: " + fault));
}

}  // namespace
}  // namespace engine
