/*
 * Checks the parts of a room's upgrade show one by one, on small object trees written as markup:
 * upgrade lists, a spark's arc, highlights, idling props, pooled trails and a search by name.
 * Those that move run on the test driver's clock, so the values and counts expected from them
 * follow from the waits just before.
 */
#include <gmock/gmock.h>

#include "engine/core/Text.h"
#include "engine/draw/Material.h"
#include "engine/draw/Shader.h"
#include "engine/motion/Animator.h"
#include "game/gameroom/older/GamerRoomUtils.h"
#include "game/gameroom/particles/ParticleSpawner.h"
#include "game/gameroom/room/RevealFlight.h"
#include "game/gameroom/room/RoomUpgradeHighlighter.h"
#include "game/gameroom/room/UpgradesList.h"
#include "tests/engine/support/DrivenTest.h"

namespace vexa {
namespace {

using testing::AllOf;
using testing::Each;
using testing::ElementsAre;
using testing::Ge;
using testing::IsEmpty;
using testing::Le;
using enum GameRoomVisualsManager::AvailableUpgrades;
using enum ParticlePool::ParticleColor;

class RoomPiecesTest : public DrivenTest {};

// Returns names in the order of the children, and the cases below compare that order too.
std::vector<std::string> ActiveChildrenOf(const Object& parent) {
  std::vector<std::string> names;
  for (const Ref<Object>& child : parent.Children())
    if (child->IsActive()) names.push_back(child->Name());
  return names;
}

TEST_F(RoomPiecesTest, AnUpgradeReplacesTheOtherVersionsOfItsKind) {
  // Monitors_02 takes away Monitors_01 and also FloatingMonitors_01, whose name contains the same
  // word. Plant_A and Plant_B are separate kinds: bringing Plant_B_03 removes Plant_B_01 and
  // leaves Plant_A_01 alone.
  const struct {
    UpgradesList list;
    std::vector<std::string> standing;
  } cases[] = {
      {{{Monitors_02}}, {"Monitors_02", "Plant_A_01", "Plant_B_01"}},
      {{{Plant_B_03}}, {"Monitors_01", "FloatingMonitors_01", "Plant_A_01", "Plant_B_03"}},
      // All are hidden before any is shown, or the second would take the first away again.
      {{{FloatingMonitors_01, Monitors_02}}, {"Monitors_02", "FloatingMonitors_01", "Plant_A_01", "Plant_B_01"}},
  };
  for (const auto& [list, standing] : cases) {
    // Built anew for each case, because ApplyTo leaves its changes in the objects.
    const Ref<Object> holder = Show(R"(<object>
      <object name="Monitors_01"/> <object name="Monitors_02" active="false"/> <object name="FloatingMonitors_01"/>
      <object name="Plant_A_01"/> <object name="Plant_A_03" active="false"/>
      <object name="Plant_B_01"/> <object name="Plant_B_03" active="false"/>
    </object>)");
    list.ApplyTo(*holder);
    EXPECT_EQ(ActiveChildrenOf(*holder), standing);
  }
}

TEST_F(RoomPiecesTest, SparksLandOnMarkersOrElseOnTheThingItself) {
  // For Desks_02 the children a_02 and b_02 serve as markers while top does not. Couch_01 has no
  // children and Mascot_01 only a head, so a spark for either lands on the thing's own position.
  const Ref<Object> holder = Show(R"(<object>
    <object name="Desks_02" at="1 0"><object name="a_02" at="0 1"/><object name="top"/><object name="b_02" at="0 2"/></object>
    <object name="Couch_01" at="2 0"/>
    <object name="Mascot_01" at="3 0"><object name="head"/></object>
  </object>)");
  const auto landingsOf = [&](UpgradesList list) { return list.LandingPoints(*holder); };
  // Landing points are world positions, so the expected ones start from wherever the holder was
  // put.
  const Vec3 origin = holder->Position();
  // Marker a_02 sits at (0, 1) inside Desks_02 at (1, 0), which makes (1, 1) from the holder.
  // Points follow the order of the list, then that of the markers.
  EXPECT_THAT(landingsOf({{Desks_02, Couch_01}}),
              ElementsAre(origin + Vec3(1, 1, 0), origin + Vec3(1, 2, 0), origin + Vec3(2, 0, 0)));
  EXPECT_THAT(landingsOf({{Mascot_01}}), ElementsAre(origin + Vec3(3, 0, 0)));
  // An upgrade that is not in the room gives an empty list and no failure.
  EXPECT_THAT(landingsOf({{Desks_03}}), IsEmpty());
}

TEST_F(RoomPiecesTest, ASparkArcsOverToItsEnd) {
  const RevealFlight flight({0, 0, 0}, {2, 1, 0});
  // Halfway along in x, but at 0.75 in y where a straight line would be at 0.5; this lift makes
  // the arc.
  EXPECT_NEAR(glm::distance(flight.mid, Vec3(1, 0.75f, 0)), 0, 1e-5);
  EXPECT_NEAR(glm::distance(flight.startControl, Vec3(0.5f, 0.175f, 0)), 0, 1e-5);
  // Lies above the end's own height of 1, so the spark comes down onto its target.
  EXPECT_NEAR(glm::distance(flight.endControl, Vec3(1.5f, 1.65f, 0)), 0, 1e-5);
}

TEST_F(RoomPiecesTest, AHighlightHoldsAndThenFadesOnItsOwnMaterials) {
  // One custom size is given for two flat meshes: wide takes the 5 by its place in the list and
  // usual falls back to 3.
  const Ref<Object> upgrade = Show(R"(<object>
    <RoomUpgradeHighlighter TwoDimensionMeshes="wide, usual" CustomOutlineSize="5" ThreeDimensionMeshes="solid" FadeSpeed="1000"/>
    <object name="wide"><MeshRenderer/></object> <object name="usual"><MeshRenderer/></object>
    <object name="solid"><MeshRenderer/></object>
  </object>)");
  // All three meshes begin on one material. A highlighter that wrote to it directly, and not to
  // copies, would be caught by the check on shared below.
  const auto shared =
      Make<Material>(Make<Shader>("both", "uniform float _Fade;  // default 1\nuniform float _OutlineWidth;\n"));
  for (const Ref<MeshRenderer>& mesh : upgrade->GetAllBelow<MeshRenderer>()) mesh->SetMaterial(shared);
  const auto values = [&] {
    const auto of = [&](const char* mesh, const char* name) {
      return upgrade->Find(mesh)->Get<MeshRenderer>()->SharedMaterial()->GetFloat(name);
    };
    return std::vector{of("wide", "_OutlineWidth"), of("usual", "_OutlineWidth"), of("solid", "_Fade")};
  };
  // The tolerance is for the middle of the fade, where the value depends on which frame the wait
  // ends on; the two ends are compared exactly.
  const auto near = [](std::vector<float> expected) { return testing::Pointwise(testing::FloatNear(0.2f), expected); };

  upgrade->Get<RoomUpgradeHighlighter>()->ActivateHighlighting();
  // The highlight holds for 2 seconds and fades over one more: full at 1.9, about half gone at 2.5
  // and finished by 3.5.
  driver.Wait(1.9);
  EXPECT_THAT(values(), ElementsAre(5, 3, 0));
  EXPECT_EQ(shared->GetFloat("_Fade"), 1);
  driver.Wait(0.6);
  EXPECT_THAT(values(), near({2.5f, 1.5f, 0.5f}));
  driver.Wait(1);
  EXPECT_THAT(values(), ElementsAre(0, 0, 1));
}

TEST_F(RoomPiecesTest, APropActsOnceAtATimeAlsoAfterItWasHidden) {
  // Equal bounds take the chance out of the pause between two acts.
  const Ref<Object> prop =
      Show(R"(<object><Animator/><GameRoomAnimHandler minInterval="1" maxInterval="1"/></object>)");
  const Ref<Animator> animator = prop->Get<Animator>();
  // Both triggers lead to the same state, so the count does not depend on which of them the
  // handler pulls.
  animator->SetMachine(StateMachine::Parse(R"(<animator>
    <trigger name="Idle2"/> <trigger name="Action1"/>
    <any to="act" when="Idle2"/> <any to="act" when="Action1"/>
    <state name="rest"><track field="x" keys="0: 0; 1: 0"/></state>
    <state name="act"><track field="x" keys="0: 0; 1: 1"/><transition to="rest"/></state>
  </animator>)"));
  int acts = 0;
  animator->onStateEnter.Add(animator.Get(), [&](const std::string& state) { acts += state == "act"; });

  // One second of pause and one of acting make a round of two, so acts begin at about 1, 3, 5 and
  // 7 seconds; the next would come at 9.
  driver.Wait(8.5);
  EXPECT_EQ(acts, 4);
  prop->SetActive(false);
  driver.Wait(3);
  prop->SetActive(true);
  // The pause starts over when the prop is shown again, giving acts after about 1 and 3 seconds.
  // The time spent hidden adds none.
  driver.Wait(4.5);
  EXPECT_EQ(acts, 6);
}

TEST_F(RoomPiecesTest, TrailsTellTheirNumberOnArrivalAndAreUsedAgain) {
  std::string templates;
  // Fills in the trail and burst attributes for each colour. White is the odd one, with Standard
  // in the attribute's name and White in the file's.
  for (const auto& [field, file] : {std::pair("Standard", "White"), {"Green", "Green"}, {"Purple", "Purple"}})
    templates += Format(R"( trainingRewardTrail{0}="{2}Trail{1}" trainingRewardExplosion{0}="{2}Burst{1}")", field,
                        file, "GameRoom/Training/Particles/");
  const Ref<Object> root = Show(Format(R"(<object>
    <ParticleSpawner fromTransform="." minTime="0.5" maxTime="1" controlPointPositionMultiplier="100"/>
    <object name="pool"><ParticlePool trailDisableTime="2"{0}><numberOfReadyTrails totalReady="3"/></ParticlePool></object>
  </object>)",
                                       templates));
  const Ref<Object> pool = root->Find("pool");
  std::vector<int> arrivals;
  const auto fire = [&](ParticlePool::ParticleColor color, int fewest, int most) {
    root->Get<ParticleSpawner>()->SpawnTrailParticles(
        color, {300, 200, 0}, {}, [&](int count) { arrivals.push_back(count); }, fewest, most);
  };

  fire(White, 3, 3);
  EXPECT_EQ(pool->ChildCount(), 3);
  fire(Green, 1, 1);
  EXPECT_EQ(pool->ChildCount(), 4);
  // Just longer than maxTime, so even the slowest trail has arrived.
  driver.Wait(1.1);
  // Every trail reports the size of its whole volley: 3 three times for the white ones and 1 for
  // the green. The order is open because flight times vary.
  EXPECT_THAT(arrivals, testing::UnorderedElementsAre(3, 3, 3, 1));
  for (const Ref<Object>& trail : pool->Children())
    EXPECT_NEAR(glm::distance(trail->Position(), Vec3(300, 200, 0)), 0, 0.1);

  arrivals.clear();
  for (int round = 0; round < 20; ++round) {
    // Outlasts trailDisableTime, so the trails of one volley are free again for the next.
    driver.Wait(2.1);
    fire(White, 2, 4);
  }
  // The upper bound is left out when it is above the lower: 2 to 4 gives 2 or 3, whereas 3 to 3
  // above gave 3.
  EXPECT_THAT(arrivals, Each(AllOf(Ge(2), Le(3))));
  // Three white trails are enough for the largest volley, so twenty rounds add no object to them
  // and the green one.
  EXPECT_EQ(pool->ChildCount(), 4);
}

TEST_F(RoomPiecesTest, AChildIsFoundBeforeADeeperOneOfTheSameName) {
  const Ref<Object> room =
      Show(R"(<object><object name="a"><object name="x"/><object name="y"/></object><object name="x"/></object>)");
  // A search that went down into a first would return the x inside it. The direct children have to
  // be tried before anything deeper.
  EXPECT_EQ(GamerRoomUtils::FindFirstDescendantByName(*room, "x"), room->Child(1));
  EXPECT_EQ(GamerRoomUtils::FindFirstDescendantByName(*room, "y"), room->Find("a/y"));
  EXPECT_FALSE(GamerRoomUtils::FindFirstDescendantByName(*room, "z"));
}

}  // namespace
}  // namespace vexa
