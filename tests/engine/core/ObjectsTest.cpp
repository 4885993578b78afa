/*
 * Checks the life of scene objects and their components: when hooks run, what switching and
 * destroying do, and what a change of scene leaves. Witness and Actor write their hooks into one
 * shared string, the tests move time on with frames of a Driver, and TakeStory hands over what was
 * told since it was last asked. Actor can also run code of a test inside a chosen hook, so its cue
 * and act have to be set before that hook is due. The string and the cue are static and outlive a
 * test, so the fixture empties them.
 */
#include <gtest/gtest.h>

#include <functional>
#include <map>

#include "engine/content/Assets.h"
#include "engine/content/ContentType.h"
#include "engine/content/Template.h"
#include "engine/core/Log.h"
#include "engine/core/Scenes.h"
#include "engine/core/TextValue.h"
#include "engine/driver/Driver.h"

namespace {

// What the hooks of all witnesses did, in order: "a create, a enable".
std::string story;

void Tell(const std::string& what) { story += (story.empty() ? "" : ", ") + what; }
// Emptied on the way out, so that each expectation names just what was told since the one before.
std::string TakeStory() { return std::exchange(story, ""); }

class Witness : public Component {
 public:
  std::string label;
  FIELDS(label)

  std::string Call() { return label; }

 protected:
  void OnCreate() override { Tell(label + " create"); }
  void OnEnable() override { Tell(label + " enable"); }
  void OnStart() override { Tell(label + " start"); }
  void OnDisable() override { Tell(label + " disable"); }
  void OnDestroy() override { Tell(label + " destroy"); }
};
COMPONENT(Witness)

// Does something of the test's in one of its hooks: "b enable".
class Actor : public Component {
 public:
  std::string label;
  FIELDS(label)
  static inline std::string cue;
  // Shared by all actors; the cue alone picks the one that calls it, by label and hook.
  static inline std::function<void(Actor&)> act;

 protected:
  void OnCreate() override { Play("create"); }
  void OnEnable() override { Play("enable"); }
  void OnStart() override { Play("start"); }
  void OnUpdate() override { Play("update"); }
  void OnFixedUpdate() override { Play("fixed"); }
  void OnLateUpdate() override { Play("late"); }
  void OnPause(bool) override { Play("pause"); }
  void OnDisable() override { Play("disable"); }
  void OnDestroy() override { Play("destroy"); }

 private:
  void Play(const std::string& hook) {
    Tell(label + " " + hook);
    // Comes last, because act may destroy this very actor, and nothing of it is touched
    // afterwards.
    if (label + " " + hook == cue) act(*this);
  }
};
COMPONENT(Actor)

// Nobody hears anything once destroyed, and only the enabled hear more than their creation,
// enabling and end.
void ExpectSoundLives(const std::string& told) {
  struct Life {
    bool isEnabled = false;
    bool isOver = false;
  };
  std::map<std::string, Life> lives;
  for (const std::string_view part : SplitList(told, ',')) {
    // The label ends at the first blank: "b enable" gives b and enable. A part that still began
    // with the blank after its comma would give an empty label.
    const auto blank = part.find(' ');
    Life& life = lives[std::string(part.substr(0, blank))];
    const std::string_view hook = part.substr(blank + 1);
    EXPECT_FALSE(life.isOver) << part;
    // Creation and enabling must find it not enabled, and so must its end, which means that a
    // disable has to come before the destroy. Start, update, pause, disable and the others must
    // find it enabled. Two enables in a row fail here too.
    EXPECT_EQ(life.isEnabled, hook != "create" && hook != "enable" && hook != "destroy") << part;
    // Only enable and disable change this: "b create, b enable, b disable, b destroy" leaves
    // false, true, false, false.
    life.isEnabled = hook != "disable" && (life.isEnabled || hook == "enable");
    life.isOver = hook == "destroy";
  }
  // Whoever was heard at all must also have been heard to end.
  for (const auto& [label, life] : lives) EXPECT_TRUE(life.isOver) << label;
}

// Destroys its object in the middle of its own method and then still reads its members: self, to
// see that handles are empty by then, and fuse, to see that its own values can still be used. The
// results are static, so that the test can read them without the component.
class Bomb : public Component {
 public:
  int fuse = 3;
  Ref<Bomb> self;
  void GoOff() {
    self = this;
    Owner().DestroyNow();
    wasGone = !self;
    left = fuse - 1;
  }
  static inline bool wasGone = false;
  static inline int left = 0;
};

// Writes s for a start, its sign for an update and l for a late update, so that one string shows
// how the hooks of several counters follow one another.
class Counter : public Component {
 public:
  char sign = '?';
  static inline std::string order;

 protected:
  void OnStart() override { order += "s"; }
  void OnUpdate() override { order += sign; }
  void OnLateUpdate() override { order += "l"; }
};

class Objects : public testing::Test {
 protected:
  // Runs after the driver was made, so what an earlier test left behind or the driver caused is
  // dropped.
  Objects() { TakeStory(); }
  // Runs before the driver goes, so that no hook told at its end can call an act whose captured
  // locals are gone.
  ~Objects() override { Actor::cue.clear(); }

  // Makes a with the children b and d, and c under b. So b has something above, beside and below
  // it when one of its hooks destroys things.
  static SceneObject& MakeActors() {
    Assets::Define("templates", "Actors", R"(
        <Actor label="a"><Actor label="b"><Actor label="c"/></Actor><Actor label="d"/></Actor>)");
    return Template("Actors").Make();
  }

  Driver game;
};

}  // namespace

TEST_F(Objects, ATemplatesHooksRunInItsOrderAndStartComesWithTheNextFrame) {
  Assets::Define("templates", "Family",
                 R"(<Witness label="a"><Witness label="b"/><Witness label="c"/></Witness>)");
  // Each object is created and enabled before its children are even created.
  Template("Family").Make();
  EXPECT_EQ(TakeStory(), "a create, a enable, b create, b enable, c create, c enable");
  game.Frame();
  EXPECT_EQ(TakeStory(), "a start, b start, c start");
}

TEST_F(Objects, ASceneIsLoadedWhenItsStartHooksHaveRun) {
  Assets::Define("scenes", "Hut", R"(<Scene><Witness label="a"/><Witness label="b"/></Scene>)");
  const Callback<void(const std::string&)> loaded = [](const std::string& name) { Tell(name); };
  Scenes::onLoaded += loaded;
  Scenes::Load("Hut");
  // Load only asks for the scene. This frame builds it; the next one runs the start hooks and then
  // tells onLoaded.
  game.Frame();
  EXPECT_EQ(TakeStory(), "a create, a enable, b create, b enable");
  game.Frame();
  EXPECT_EQ(TakeStory(), "a start, b start, Hut");
}

TEST_F(Objects, OnlyWhatIsKeptOutlivesAScene) {
  SceneObject& kept = SceneObject::Create("kept");
  const Ref<Witness> witness = &kept.Add<Witness>();
  kept.KeepAcrossScenes();
  // A handle rather than a reference, since it turns false once its object is gone.
  const Ref<SceneObject> other = &SceneObject::Create("other");
  Assets::Define("scenes", "Empty", "<Scene/>");
  Scenes::Load("Empty");
  game.Frame();
  EXPECT_TRUE(witness);
  EXPECT_FALSE(other);
}

TEST_F(Objects, SwitchingAnObjectReachesThoseThatItSwitchesToo) {
  Assets::Define("templates", "Family", R"(
      <Witness label="a">
        <Witness label="b" active="false"><Witness label="c"/></Witness>
        <Witness label="d"/>
      </Witness>)");
  // As b is off, neither it nor c below it is enabled, though both are created.
  SceneObject& family = Template("Family").Make();
  EXPECT_EQ(TakeStory(), "a create, a enable, b create, c create, d create, d enable");
  family.SetActive(false);
  EXPECT_EQ(TakeStory(), "a disable, d disable");
  // Now b is on by itself, but a above it is still off. The change shows only when a is switched
  // on, and then c follows as well.
  family.Children()[0]->SetActive(true);
  EXPECT_EQ(TakeStory(), "");
  family.SetActive(true);
  EXPECT_EQ(TakeStory(), "a enable, b enable, c enable, d enable");
}

TEST_F(Objects, AComponentIsThereForItsOwnCreationHook) {
  class Seeker : public Component {
   public:
    bool isFound = false;

   protected:
    // Asked inside the hook and kept, as a later answer would prove nothing about this moment.
    void OnCreate() override { isFound = static_cast<bool>(Owner().Find<Seeker>()); }
  };
  EXPECT_TRUE(SceneObject::Create("seeker").Add<Seeker>().isFound);
}

TEST_F(Objects, OneThatDestroysItselfWhenCreatedNeverLives) {
  class Shy : public Witness {
   protected:
    // Replaces the hook of Witness, so no create is told; what remains is the destroy, without
    // enable, start or disable.
    void OnCreate() override {
      label = "shy";
      Owner().Destroy();
    }
  };
  SceneObject::Create("shy").Add<Shy>();
  game.Frame();
  game.Frame();
  EXPECT_EQ(TakeStory(), "shy destroy");
}

TEST_F(Objects, AnyHookMayDestroyItsOwnObjectOrAllAboveIt) {
  for (const std::string hook :
       {"create", "enable", "start", "update", "fixed", "late", "pause", "disable", "destroy"}) {
    for (const bool isAll : {false, true}) {
      SCOPED_TRACE(hook + (isAll ? ", all" : ", itself"));
      Actor::cue = "b " + hook;
      // The cue belongs to b, so the parent is a, and destroying that takes the caller, its child
      // and its sibling along.
      Actor::act = [=](Actor& actor) {
        SceneObject& object = actor.Owner();
        (isAll ? *object.Parent() : object).DestroyNow();
      };
      // A hook may have destroyed the tree while it was being made, and each later step may do so
      // too, which is why the handle is asked again before each use.
      const Ref<SceneObject> top = &MakeActors();
      game.Frame(0.05);
      Scenes::Pause(true);
      if (top) top->SetActive(false);
      if (top) top->Destroy();
      game.Frame();
      EXPECT_TRUE(Scenes::Roots().empty());
      ExpectSoundLives(TakeStory());
    }
  }
}

TEST_F(Objects, SwitchingItselfInItsCreationHookEnablesItAfterwards) {
  Actor::cue = "a create";
  Actor::act = [](Actor& actor) {
    // Neither switch is told here. The hook finishes first, then the state that it left decides,
    // which gives a single enable.
    actor.Owner().SetActive(false);
    actor.Owner().SetActive(true);
    Tell("created");
  };
  Assets::Define("templates", "Lone", "<Actor label='a'/>");
  Template("Lone").Make();
  EXPECT_EQ(TakeStory(), "a create, created, a enable");
}

TEST_F(Objects, WhatIsTakenAwayFromADyingParentLivesOn) {
  Ref<SceneObject> saved;
  Actor::cue = "a destroy";
  Actor::act = [&](Actor& actor) {
    // While a is ending, b leaves it and takes c along; the last expectation asks c, not b.
    saved = actor.Owner().Children()[0];
    saved->SetParent(nullptr);
  };
  MakeActors().DestroyNow();
  game.Frame();
  ASSERT_TRUE(saved);
  EXPECT_TRUE(saved->Children()[0]->Find<Actor>()->IsActive());
}

TEST_F(Objects, NothingIsAddedToOneThatIsGone) {
  SceneObject& gone = SceneObject::Create("gone");
  gone.DestroyNow();
  // The reference can still be called, but refuses anything new. It throws before the component's
  // creation hook, or the story would hold a line.
  EXPECT_THROW(gone.Add<Witness>(), EmptyRef);
  EXPECT_THROW(SceneObject::Create("child", &gone), EmptyRef);
  EXPECT_THROW(SceneObject::Create("other").SetParent(&gone), EmptyRef);
  EXPECT_EQ(TakeStory(), "");
}

// As a spawner does that replaces each enemy.
TEST_F(Objects, OneThatAlwaysReplacesItselfEndsWithItsScene) {
  Assets::Define("templates", "Lone", "<Actor label='a'/>");
  Assets::Define("scenes", "Empty", "<Scene/>");
  Actor::cue = "a destroy";
  // The new one has the same label and so meets the same cue: its end makes yet another. Clearing
  // the scene must come to an end all the same and leave none of them.
  Actor::act = [](Actor&) { Template("Lone").Make(); };
  Template("Lone").Make();
  Scenes::Load("Empty");
  game.Frame();
  EXPECT_TRUE(Scenes::Roots().empty());
  Template("Lone").Make();
  Scenes::Quit();
  EXPECT_TRUE(Scenes::Roots().empty());
}

TEST_F(Objects, WithoutTheNextSceneThePresentOneStays) {
  const Ref<SceneObject> here = &SceneObject::Create("here");
  Scenes::onLoaded += [](const std::string& name) { Tell(name); };
  LogCapture log;
  Scenes::Load("Nowhere");
  game.Run(0.1);
  EXPECT_TRUE(here);
  EXPECT_FALSE(Scenes::IsLoading());
  EXPECT_EQ(TakeStory(), "");
  EXPECT_TRUE(log.Has(LogLevel::Error, "Nowhere"));
}

TEST_F(Objects, ANewSceneNeverMeetsWhatWasDestroyedBefore) {
  SceneObject& old = SceneObject::Create("service");
  // Kept, so that the change of scene alone would not remove it. Only the Destroy after Load does,
  // and that has to take effect before the first hook of the new scene.
  old.KeepAcrossScenes();
  Assets::Define("scenes", "Hut", "<Scene><Actor label='a'/></Scene>");
  Actor::cue = "a create";
  Actor::act = [](Actor&) { Tell(Scenes::Find("service") ? "found" : "none"); };
  Scenes::Load("Hut");
  old.Destroy();
  game.Frame();
  EXPECT_EQ(TakeStory(), "a create, none, a enable");
}

TEST_F(Objects, ADestroyedObjectCanBeCalledUntilTheFrameEnds) {
  SceneObject& object = SceneObject::Create("a");
  const Ref<Witness> witness = &object.Add<Witness>();
  witness->label = "a";
  object.Destroy();
  object.Destroy();
  EXPECT_EQ(witness->Call(), "a");
  game.Frame();
  EXPECT_FALSE(witness);
}

TEST_F(Objects, OneDestroyedNowIsGoneAtOnceButItsOwnCodeGoesOn) {
  SceneObject::Create("bomb").Add<Bomb>().GoOff();
  EXPECT_TRUE(Bomb::wasGone);
  EXPECT_EQ(Bomb::left, 2);
}

TEST_F(Objects, ACallThroughAnEmptyHandleEndsThatCallbackAlone) {
  class Clumsy : public Component {
   public:
    Ref<Witness> nobody;
    int updates = 0;

   protected:
    void OnUpdate() override {
      ++updates;
      // Throws, as the handle was never set. The error is caught outside this hook and logged with
      // the names of hook and object, so the other component and the next frame still get their
      // turn.
      nobody->Call();
      ADD_FAILURE() << "it went on";
    }
  };
  const Ref<Clumsy> clumsy = &SceneObject::Create("clumsy").Add<Clumsy>();
  const Ref<Clumsy> other = &SceneObject::Create("other").Add<Clumsy>();
  LogCapture log;
  game.Run(2 * Driver::frameTime);
  EXPECT_EQ(clumsy->updates, 2);
  EXPECT_EQ(other->updates, 2);
  // Two components fail in each of two frames.
  EXPECT_EQ(log.Count(LogLevel::Error, "empty handle to"), 4);
  EXPECT_TRUE(log.Has(LogLevel::Error, "OnUpdate on \"clumsy\""));
}

TEST_F(Objects, UpdatesRunInTheOrderOfCreationAndStartBeforeThem) {
  Counter::order.clear();
  SceneObject& first = SceneObject::Create("first");
  SceneObject& second = SceneObject::Create("second");
  // The components are made in the opposite order of their objects, and theirs counts: the first
  // frame gives ss12ll, the second 12ll. By objects it would be 21.
  second.Add<Counter>().sign = '1';
  first.Add<Counter>().sign = '2';
  game.Frame();
  game.Frame();
  EXPECT_EQ(Counter::order, "ss12ll12ll");
}

TEST_F(Objects, QuittingIsKnownBeforeAnybodyIsTornDown) {
  class Last : public Component {
   protected:
    void OnDisable() override { Tell(Scenes::IsQuitting() ? "knows" : "does not know"); }
  };
  SceneObject::Create("last").Add<Last>();
  Scenes::Quit();
  EXPECT_EQ(TakeStory(), "knows");
}

TEST_F(Objects, APlaceIsToldInTheWorldAndKeptWhenTheParentChanges) {
  SceneObject& parent = SceneObject::Create("parent");
  parent.SetLocalPosition({10, 0, 0});
  parent.SetLocalRotation({0, 0, 90});
  parent.SetLocalScale({2, 2, 1});
  SceneObject& child = SceneObject::Create("child", &parent);
  child.SetLocalPosition({1, 0, 0});
  // The child's 1, 0 is scaled to 2, 0, turned by 90 degrees to 0, 2 and moved to 10, 2.
  EXPECT_NEAR(child.Position().x, 10, 1e-5);
  EXPECT_NEAR(child.Position().y, 2, 1e-5);
  // With true it keeps its place in the world, so its local y changes from 0 to 2.
  child.SetParent(nullptr, true);
  EXPECT_NEAR(child.LocalPosition().y, 2, 1e-5);
  EXPECT_THROW(parent.SetParent(&parent), std::invalid_argument);
}
