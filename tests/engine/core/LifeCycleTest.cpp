/*
 * Plays short scenes against a fresh App and compares the order of what happens, written as one
 * line of words. Witness components, tasks, tweens and listeners append to a shared trace, Frames
 * marks where a frame begins, and a log listener adds a mark for each entry. The parameterized
 * test builds the App, empties the trace, plays one scene and compares while the App is still
 * alive, so steps caused by the App's own end stay out of the rules and have a separate test.
 */
#include <gmock/gmock.h>

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/core/Scene.h"
#include "engine/core/Text.h"
#include "engine/motion/Tween.h"

namespace engine {
namespace {

// Global because the scenes are plain function pointers and can capture nothing. It has to be
// emptied for each case, as the end of the previous App may have added to it.
std::vector<std::string> trace;

void Note(std::string what) { trace.push_back(std::move(what)); }

/// Notes the steps of its life under its object's name, and lets a case act in any of them.
class Witness : public Component {
  COMPONENT(Witness)
 public:
  // StartTask runs a task at once up to its first wait, so the name is noted before any frame. It
  // is taken by value, since a reference could dangle while the task is suspended.
  Task Tick(std::string name) {
    for (;;) {
      Note(name);
      co_await NextFrame();
    }
  }
  Task Then(Wait wait, std::function<void()> action) {
    co_await wait;
    action();
  }
  Task Await(TaskHandle other) {
    co_await other;
    Note("joined");
  }
  Task Rescue(Task inner) {
    try {
      co_await inner;
    } catch (const std::exception& failure) {
      Note(std::string("caught ") + failure.what());
    }
  }
  Task TurnOffAndGoOn() {
    // Ends this very task, but a running coroutine goes on to its next co_await and is not resumed
    // from there.
    SetActive(false);
    Note("still running");
    co_await Until([] { return true; });
    Note("never");
  }
  Task Hold() {
    // A shared_ptr calls its deleter even for a null pointer, so this acts as a scope guard. It
    // reads the component through this and must run while that still exists.
    const std::shared_ptr<void> guard(nullptr, [this](void*) { Note("released " + GetObject().Name()); });
    co_await Seconds(9);
  }
  Task TwoFrameEnds() {
    for (int pass = 0; pass < 2; ++pass) {
      co_await EndOfFrame();
      Note(Format("end of frame {0}", Clock::Frame()));
    }
  }
  using Component::KeepFixedUpdates;

  std::string noted = "Wake Enable Start Disable Destroyed";
  std::string failsIn;
  std::map<std::string, std::function<void()>> actions;

 private:
  // Note first, then action, then failure, so a step that throws still leaves its trace. One
  // letter of the name is enough, and makes "a(Clone)" read "a".
  void Step(const std::string& step) {
    if (std::ranges::count(Words(noted), step)) Note(GetObject().Name().substr(0, 1) + "." + step);
    if (actions.contains(step)) actions[step]();
    if (failsIn == step) throw std::runtime_error(step);
  }
  void Wake() override { Step("Wake"); }
  void Enable() override { Step("Enable"); }
  void Start() override { Step("Start"); }
  void FixedUpdate() override { Step("Fixed"); }
  void Update() override { Step("Update"); }
  void LateUpdate() override { Step("Late"); }
  void Disable() override { Step("Disable"); }
  void Destroyed() override { Step("Destroyed"); }
};
// A copy takes over failsIn, which lets a template make the Wake of its copy fail.
DESCRIBE_COMPONENT(Witness, Component, noted, failsIn)

void Frames(int count = 1) {
  for (int frame = 0; frame < count; ++frame) {
    Note("|");
    App::Current().Step();
  }
}

Ref<Witness> Spawn(std::string name, std::string noted = "", const Ref<Object>& parent = {}) {
  auto witness = std::make_unique<Witness>();
  // Must precede Add, which wakes and enables the component at once and would otherwise note by
  // the default list.
  witness->noted = std::move(noted);
  return static_cast<Witness*>(&Object::Create(std::move(name), parent)->Add(std::move(witness)));
}

/// A template of "a" with a child "b".
std::unique_ptr<Object> Pair() {
  std::unique_ptr<Object> root = Object::CreatePrototype("a");
  root->Add<Witness>();
  Object::Create("b", root.get())->Add<Witness>();
  return root;
}

std::function<void()> Noting(std::string what) {
  return [what] { Note(what); };
}

void Fail() { throw std::runtime_error("broken"); }

struct Rule {
  const char* name;
  void (*play)();
  /// "|" is the beginning of a frame, "!" a logged failure.
  const char* expected;
};

const Rule kRules[] = {
    {"ACopyWakesWhollyThenEnablesAndStartsLater",
     [] {
       // The template is freed at the end of this statement with no step noted; the copy lives on
       // in the App.
       Pair()->Clone();
       Note("returned");
       Frames(2);
     },
     "a.Wake b.Wake a.Enable b.Enable returned | a.Start b.Start |"},
    {"AnInactiveChildWakesAtItsFirstShowing",
     [] {
       const auto source = Pair();
       source->Find("b")->SetActive(false);
       const Ref<Object> child = source->Clone()->Find("b");
       Frames();
       // Wake and Enable come at once, Start in the next frame. Turning the child off and on later
       // repeats neither Wake nor Start.
       child->SetActive(true);
       Frames();
       child->SetActive(false);
       child->SetActive(true);
       Frames();
     },
     "a.Wake a.Enable | a.Start b.Wake b.Enable | b.Start b.Disable b.Enable |"},
    {"ADisableStepThatTurnsItsTreeOnAgainLetsNobodySkipAStep",
     [] {
       const Ref<Witness> a = Spawn("a", "Enable Disable");
       Spawn("b", "Enable Disable", &a->GetObject());
       // This request, made inside Disable, takes effect only after b has had its Disable too, so
       // the steps stay paired.
       a->actions["Disable"] = [a] { a->SetActive(true); };
       a->SetActive(false);
     },
     "a.Enable b.Enable a.Disable b.Disable a.Enable b.Enable"},
    {"AnInactiveTemplateNeverWakesNorEnds",
     [] {
       const auto source = Pair();
       source->SetActive(false);
       const Ref<Object> copy = source->Clone();
       Frames();
       copy->Destroy();
       Frames();
     },
     "| |"},
    {"ADisabledComponentWakesButWaitsWithItsStart",
     [] {
       const auto source = Pair();
       source->Get<Witness>()->SetEnabled(false);
       const Ref<Object> copy = source->Clone();
       Frames();
       copy->Get<Witness>()->SetEnabled(true);
       Frames();
     },
     "a.Wake b.Wake b.Enable | b.Start a.Enable | a.Start"},
    {"AFailingWakeLeavesTheCopyWhole",
     [] {
       const auto source = Pair();
       // The throw is logged and goes no further: b still wakes, and a is enabled all the same.
       source->Get<Witness>()->failsIn = "Wake";
       source->Clone();
     },
     "a.Wake ! b.Wake a.Enable b.Enable"},
    {"AFrameRunsInItsOrder",
     [] {
       const Ref<Witness> a = Spawn("a", "Start Fixed Update Late");
       // These are registered in another order than they run, so the expected line shows the
       // phases of the frame. The step of 0.05 holds two fixed updates.
       a->StartTask(a->Then(EndOfFrame(), Noting("end")));
       a->StartTask(a->Then(NextFrame(), Noting("task")));
       Tween::Call(a, 0, Noting("tween"));
       App::Current().GetMailbox()->Post(Noting("posted"));
       App::Current().At(Phase::Input).Add(Noting("input"));
       App::Current().At(Phase::Layout).Add(Noting("layout"));
       App::Current().Step(0.05);
     },
     "posted a.Start a.Fixed a.Fixed input a.Update task tween a.Late layout end"},
    {"WhatAFrameCreatesStartsBeforeItEnds",
     [] {
       const Ref<Witness> a = Spawn("a");
       // b is made during the frame and starts in it, as does c, made by that Start; b's Update
       // has to wait a frame. d is made at the very end, so it is enabled now and starts in the
       // next frame.
       a->StartTask(
           a->Then(NextFrame(), [] { Spawn("b", "Start Update")->actions["Start"] = [] { Spawn("c", "Start"); }; }));
       a->StartTask(a->Then(EndOfFrame(), [] { Spawn("d", "Enable Start"); }));
       Frames(2);
     },
     "| b.Start c.Start d.Enable | d.Start b.Update"},
    {"AWaitBegunAtTheFramesEndLastsUntilTheNext",
     [] {
       const Ref<Witness> a = Spawn("a");
       a->StartTask(a->TwoFrameEnds());
       Frames(2);
     },
     "| end of frame 1 | end of frame 2"},
    {"AHandlerMayDestroyItsOwnObject",
     [] {
       const Ref<Witness> a = Spawn("a", "Late Disable Destroyed");
       Spawn("b", "Update Disable Destroyed", &a->GetObject());
       a->actions["Update"] = [a] {
         // From here on a tests as null but can still be read until the frame has freed it,
         // children included. The Late of a and the Update of b are skipped.
         a->GetObject().Destroy();
         Note(a ? "alive" : "none");
         Note(a->GetObject().Child(0)->Name());
       };
       Frames();
       EXPECT_THROW(a->IsActive(), std::logic_error);
     },
     "| none b a.Disable b.Disable a.Destroyed b.Destroyed"},
    {"AHandlerCannotRunAFrameThatWouldFreeIt",
     [] {
       const Ref<Witness> a = Spawn("a", "Update Destroyed");
       a->actions["Update"] = [a] {
         a->GetObject().Destroy();
         // Throws, since a nested frame would free the object whose handler is still on the stack.
         // The outer frame logs that and then ends a.
         App::Current().Step();
       };
       Frames(2);
     },
     "| a.Update ! a.Destroyed |"},
    {"AListIsClearedAndRefilledInOneCall",
     [] {
       const Ref<Object> list = Object::Create("list");
       Spawn("a", "Start Destroyed", list);
       // The children leave the list at once, so b is child 0, though a gets its last step only in
       // the next frame. Destroyed before any frame, a never starts.
       list->DestroyChildren();
       Spawn("b", "Start Destroyed", list);
       Note(Format("{0} {1}", list->ChildCount(), list->Child(0)->Name()));
       Frames();
     },
     "1 b | b.Start a.Destroyed"},
    {"ALastStepMayDestroyOthersAndReadThem",
     [] {
       const Ref<Witness> a = Spawn("a", "Destroyed"), b = Spawn("b", "Destroyed");
       // b is destroyed while a is being ended, and still goes in the same frame. Its last step
       // reads a, which therefore has to be kept until then.
       a->actions["Disable"] = [b] { b->GetObject().Destroy(); };
       b->actions["Destroyed"] = [a] { Note(a->GetObject().Name()); };
       a->GetObject().Destroy();
       Frames();
     },
     "| a.Destroyed b.Destroyed a"},
    {"WhatIsMadeBelowTheDestroyedGoesWithIt",
     [] {
       const Ref<Object> holder = Object::Create("holder");
       holder->Destroy();
       Note(Pair()->Clone(holder) ? "alive" : "none");
       Frames();
     },
     "none |"},
    {"ATaskEndsForGoodWithItsObjectButNotWithItsComponent",
     [] {
       const Ref<Object> holder = Object::Create("holder");
       const Ref<Witness> a = Spawn("a", "", holder);
       a->StartTask(a->Tick("tick"));
       // Disabling the component leaves the task running, while turning off the holder ends it. A
       // task started meanwhile is not run at all, and turning the holder on again revives
       // neither.
       a->SetEnabled(false);
       Frames();
       holder->SetActive(false);
       Note(a->StartTask(a->Tick("refused")).IsRunning() ? "running" : "idle");
       holder->SetActive(true);
       Frames();
     },
     "tick | tick idle |"},
    {"ATaskThatEndsItselfRunsOnToItsNextWait",
     [] {
       const Ref<Witness> a = Spawn("a");
       a->StartTask(a->TurnOffAndGoOn());
       Frames();
     },
     "still running |"},
    {"ATaskOnAnotherObjectEndsWithItsOwnComponent",
     [] {
       const Ref<Witness> a = Spawn("a"), b = Spawn("b");
       // b runs the task, but its body belongs to a. When a goes, no exception reaches Rescue, so
       // no "caught" is noted.
       b->StartTask(b->Rescue(a->Tick("tick")));
       a->Destroy();
       Frames(2);
     },
     "tick | |"},
    {"ATasksLocalsEndBeforeTheMemoryOfItsComponentGoes",
     [] {
       const Ref<Witness> a = Spawn("a"), b = Spawn("b");
       // b keeps the suspended coroutine, whose guard points into a, so it has to be torn down
       // with a and not with b.
       b->StartTask(a->Hold());
       a->StartTask(a->Then(EndOfFrame(), [a] { a->GetObject().Destroy(); }));
       Frames(2);
     },
     "| released a |"},
    {"AFailingTaskEndsAloneAndAnAwaitedOneTellsItsCaller",
     [] {
       const Ref<Witness> a = Spawn("a");
       a->StartTask(a->Then(NextFrame(), Fail));
       // Fails in the same frame as the task before it, which has no caller and is logged; this
       // one hands its exception to Rescue. The ticking task goes on beside both.
       a->StartTask(a->Rescue(a->Then(NextFrame(), Fail)));
       a->StartTask(a->Tick("tick"));
       Frames(2);
     },
     "tick | ! caught broken tick | tick"},
    {"AStoppedTaskStopsTheOneItAwaits",
     [] {
       const Ref<Witness> a = Spawn("a"), b = Spawn("b");
       const TaskHandle waiter = a->StartTask(a->Await(b->StartTask(b->Tick("tick"))));
       a->StartTask(a->Await(b->StartTask(b->Then(NextFrame(), Noting("done")))));
       Frames();
       // Ends the awaited tick as well; the second Stop changes nothing.
       waiter.Stop();
       waiter.Stop();
       Frames();
     },
     "tick | tick done joined |"},
    {"APausedTaskKeepsWhatWasLeftOfItsWait",
     [] {
       const Ref<Witness> a = Spawn("a");
       const TaskHandle task = a->StartTask(a->Then(Seconds(0.1f), Noting("due")));
       Frames();
       task.Pause();
       // A wait of 0.1 takes three ordinary frames. One passes before the pause and two after it,
       // so nothing of this run may count.
       App::Current().Run(5);
       task.Resume();
       Frames(2);
     },
     "| | | due"},
    {"OnlyRealTimeGoesOnWhileTheAppIsPaused",
     [] {
       const Ref<Witness> a = Spawn("a");
       a->StartTask(a->Then(Seconds(1), Noting("game")));
       a->StartTask(a->Then(RealSeconds(1), Noting("real")));
       App::Current().SetPaused(true);
       // Called directly, so it adds no "|". The real wait runs out here, but its task resumes
       // only in the next frame, once the pause is over.
       App::Current().Step(60);
       App::Current().SetPaused(false);
       Frames();
     },
     "| real"},
    {"FixedStepsCanBeKeptOnAnObjectThatNeverWoke",
     [] {
       const Ref<Object> holder = Object::Create("holder");
       holder->SetActive(false);
       // Neither Wake nor Update is noted, only the fixed steps. They come as 1, 2 and 2 because
       // the time left over in one frame carries into the next.
       Spawn("a", "Wake Fixed Update", holder)->KeepFixedUpdates();
       Frames(3);
     },
     "| a.Fixed | a.Fixed a.Fixed | a.Fixed a.Fixed"},
    {"ATweenGoesOnWhileOffAndEndsSilentlyWhenDestroyed",
     [] {
       const Ref<Witness> a = Spawn("a"), b = Spawn("b");
       Tween::Call(a, 0.05f, Noting("a done"));
       Tween::Call(b, 0.05f, Noting("b done"));
       a->SetActive(false);
       b->GetObject().Destroy();
       Frames(2);
     },
     "| | a done"},
    {"AnEventCallsThoseWhoListenedWhenItBeganAndStillDo",
     [] {
       const Ref<Witness> a = Spawn("a"), b = Spawn("b"), off = Spawn("c");
       Event<> event;
       event.Add([&] {
         // Removing a and destroying b silences both within this very call, while the listener
         // added here waits for the next one. That leaves 4 - 2 + 1 = 3, the one on the inactive
         // object among them.
         event.Remove(a.Get());
         b->GetObject().Destroy();
         event.Add(Noting("added"));
       });
       event.Add(a.Get(), Noting("removed"));
       event.Add(b.Get(), Noting("destroyed"));
       event.Add(off.Get(), Noting("inactive"));
       off->SetActive(false);
       event.Raise();
       Note(Format("{0} left", event.Count()));
     },
     "inactive 3 left"},
    {"AnEventTellsAllAndThenPassesTheFirstFailure",
     [] {
       Event<int> event;
       event.Add([](int) { Fail(); });
       event.Add([](int value) { Note(std::to_string(value)); });
       event.Add([](int) { throw std::runtime_error("later"); });
       EXPECT_THAT([&] { event.Raise(7); }, testing::ThrowsMessage<std::runtime_error>("broken"));
     },
     "7"},
    {"AListenerKeepsItsOwnStateBetweenCalls",
     [] {
       Event<> event;
       // Reaches 2 only if the event calls the stored function itself and not a fresh copy each
       // time.
       event.Add([calls = 0]() mutable { Note(std::to_string(++calls)); });
       event.Raise();
       event.Raise();
     },
     "1 2"},
    {"AnEventMayBeFreedByItsListener",
     [] {
       auto event = std::make_unique<Event<>>();
       // Frees the event in the middle of Raise, which must not touch it afterwards; the second
       // listener is not called.
       event->Add([&] { event.reset(); });
       event->Add(Noting("too late"));
       event->Raise();
     },
     ""},
    {"ADelayedDestroyComesAlsoWhileOff",
     [] {
       const Ref<Witness> a = Spawn("a", "Destroyed");
       a->GetObject().DestroyAfter(0.1);
       a->SetActive(false);
       Frames(3);
     },
     "| | | a.Destroyed"},
};

class LifeCycle : public testing::TestWithParam<Rule> {};

TEST_P(LifeCycle, Holds) {
  App app;
  trace.clear();
  Log::OnEntry().Add([](const LogEntry&) { Note("!"); });
  GetParam().play();
  EXPECT_EQ(Join(trace, " "), GetParam().expected);
}

// The rule's name becomes part of the test's name, so it must be unique and made of letters and
// digits.
INSTANTIATE_TEST_SUITE_P(Rules, LifeCycle, testing::ValuesIn(kRules), [](const auto& rule) { return rule.param.name; });

TEST(LifeCycleOfTheApp, EndsAllThatItKeptSoTheNextBeginsFresh) {
  struct Counter {
    int value = 0;
  };
  for (int run = 0; run < 2; ++run) {
    trace.clear();
    {
      App app;
      // A counter kept from the first run would read 1 here in the second.
      EXPECT_EQ(PerApp<Counter>().value++, 0);
      EXPECT_EQ(Clock::Frame(), 0);
      EXPECT_FALSE(Scene::Find("a"));
      Spawn("a", "Disable Destroyed");
      app.Step();
    }
    EXPECT_EQ(Join(trace, " "), "a.Disable a.Destroyed");
  }
}

}  // namespace
}  // namespace engine
