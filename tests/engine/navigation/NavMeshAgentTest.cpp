/*
 * Bakes a small yard into a ground file, loads it through a template with a walker in it, and
 * steps frames while the agent walks. The constructor builds the corners, writes both files and
 * only then instantiates, since the template refers to the ground by name. Tests give destinations
 * in world space and read Feet, which is relative to the yard.
 */
#include "engine/navigation/NavMeshAgent.h"

#include "engine/assets/Template.h"
#include "engine/navigation/GroundBaker.h"
#include "engine/navigation/NavMesh.h"
#include "tests/engine/support/AssetTest.h"

namespace engine {
namespace {

/// A yard of 20 by 20 metres. A wall runs along z from its near edge to z = 5; behind it a ramp leads up to a deck.
class NavMeshAgentTest : public AssetTest {
 protected:
  // The yard stands away from the origin, so a mix-up of the ground's own coordinates with world
  // coordinates shows up as a wrong position.
  static constexpr Vec3 kYard{100, 0, 0};

  NavMeshAgentTest() {
    AddQuad({-10, 0, -10}, {-10, 0, 10}, {10, 0, 10}, {10, 0, -10});
    AddQuad({0, 0, -10}, {0, 3, -10}, {0, 3, 5}, {0, 0, 5});
    AddQuad({4, 2, -4}, {4, 0, 2}, {10, 0, 2}, {10, 2, -4});
    AddQuad({4, 2, -10}, {4, 2, -4}, {10, 2, -4}, {10, 2, -10});
    Write("yard.ground", BakeGround(corners));
    Write("Yard.xml", R"(<object at="100 0"><NavMeshSurface ground="yard"/>
                           <object name="walker" at="-5 0.5 -5"><NavMeshAgent speed="4" baseOffset="0.5"/></object>
                         </object>)");
    walker = Template::Load("Yard")->Instantiate({})->Find("walker");
    agent = walker->Get<NavMeshAgent>();
  }

  void AddQuad(Vec3 a, Vec3 b, Vec3 c, Vec3 d) { corners.insert(corners.end(), {a, b, c, a, c, d}); }
  Vec3 Feet() const { return walker->Position() - kYard - Vec3(0, 0.5f, 0); }

  std::vector<Vec3> corners;
  Ref<Object> walker;
  Ref<NavMeshAgent> agent;
};

TEST_F(NavMeshAgentTest, WalksRoundTheWallAndUpTheRampAtItsSpeed) {
  agent->SetDestination(kYard + Vec3(7, 2, -7));
  int frames = 0;
  // The frame limit ends the loop if the agent never arrives. At 4 metres a second a frame covers
  // about 0.13 metres, so a step of 0.25 would be a jump, and 27 metres take nearly 7 seconds.
  for (; agent->HasDestination() && frames < 600; ++frames) {
    const Vec3 before = Feet();
    app.Step();
    ASSERT_LT(glm::distance(before, Feet()), 0.25) << frames;
    if (std::abs(Feet().x) < 0.2) ASSERT_GT(Feet().z, 5.2);
    if (frames == 30) {
      EXPECT_NEAR(glm::length(agent->Velocity()), 4, 0.05);
      EXPECT_GT(glm::dot(walker->Forward(), agent->Velocity()), 3.9);
    }
  }
  EXPECT_NEAR(glm::distance(Feet(), Vec3(7, 2, -7)), 0, 0.15);
  EXPECT_NEAR(frames / 30.0, 7, 0.7) << "some 27 metres";
  app.Step();
  EXPECT_EQ(agent->Velocity(), Vec3());
}

TEST_F(NavMeshAgentTest, TakesADestinationWhileOffAndResumesFromTheNearestGround) {
  agent->SetEnabled(false);
  agent->SetDestination(kYard + Vec3(-5, 0, 8));
  // Two metres beyond the yard's edge and 1 above its height. While the agent is off, it must stay
  // exactly there; once on, it has 2 seconds for some 7 metres.
  walker->SetPosition(kYard + Vec3(-12, 1.5f, 8));
  app.Run(1);
  EXPECT_EQ(Feet(), Vec3(-12, 1, 8));

  agent->SetEnabled(true);
  app.Run(2);
  EXPECT_NEAR(glm::distance(Feet(), Vec3(-5, 0, 8)), 0, 0.1);
}

TEST_F(NavMeshAgentTest, GetsAsNearAsItCanAndStaysWhereThereIsNoGround) {
  agent->SetDestination(kYard + Vec3(-13, 0, -5));
  app.Run(3);
  EXPECT_NEAR(Feet().x, -9.5, 0.2);
  EXPECT_FALSE(agent->HasDestination());

  // Far above the yard there is no ground to start from, so a destination must not move the
  // walker.
  walker->SetPosition({0, 5000, 0});
  agent->SetDestination(kYard);
  app.Run(1);
  EXPECT_EQ(walker->Position(), Vec3(0, 5000, 0));
}

TEST(NavMeshTest, RefusesWhatIsNoGround) {
  // The normal of this triangle is horizontal, (9, 0, -9), so nothing of it can be walked on.
  const Vec3 wall[] = {{0, 0, 0}, {0, 3, 0}, {3, 3, 3}};
  EXPECT_THROW(BakeGround(wall), std::runtime_error);
  EXPECT_THROW(NavMesh(std::string(200, 'x')), std::runtime_error);
}

}  // namespace
}  // namespace engine
