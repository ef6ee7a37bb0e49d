/*
 * Checks rays, triggers, rigid bodies, joints and the character controller against shapes placed
 * in a scene. The ray tests share one ray that starts at z = -100 and runs along z, so a distance
 * is the z of the hit surface plus 100, and they query without letting a frame pass. Triggers and
 * bodies need time, so those tests call driver.Wait between a change and its check. LayFloor
 * supplies a floor without thickness on layer 25, which a body can pick as its obstacle.
 */
#include "engine/physics/Physics.h"

#include "engine/core/Text.h"
#include "engine/draw/Material.h"
#include "engine/draw/MeshRenderer.h"
#include "engine/draw/Shader.h"
#include "engine/physics/CharacterController.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/RigidBody.h"
#include "tests/engine/support/DrivenTest.h"

namespace engine {
namespace {

using testing::ElementsAre;

class TriggerLog : public Component, public TriggerHandler {
 public:
  void OnTriggerEnter(Collider& other) override { news.push_back("enter " + other.GetObject().Name()); }
  void OnTriggerExit(Collider& other) override { news.push_back("exit " + other.GetObject().Name()); }

  std::vector<std::string> news;
};

class PhysicsTest : public DrivenTest {
 protected:
  static constexpr Ray kAlongZ{{0, 0, -100}, {0, 0, 1}};

  /// Two triangles at height 0, as thin as a map's floor.
  static void LayFloor() {
    MeshData data;
    data.geometry.positions = {{-20, 0, -20}, {-20, 0, 20}, {20, 0, 20}, {20, 0, -20}};
    data.subMeshes = {{0, 1, 2, 0, 2, 3}};
    const Ref<Object> floor = Object::Create("floor");
    floor->SetLayer(25);
    floor->Add<MeshRenderer>()->SetMesh(Make<Mesh>(data));
    // Takes its shape from the renderer's mesh; a MeshCollider on an object without one is hit by
    // nothing.
    floor->Add<MeshCollider>();
  }

  static std::vector<std::string> NamesHit(LayerMask layers = LayerMask::All(), float reach = Physics::kUnlimited) {
    std::vector<std::string> names;
    // The names keep the order of the hits, nearest first, and the tests rely on that order.
    for (const RayHit& hit : Physics::RaycastAll(kAlongZ, layers, reach))
      names.push_back(hit.collider->GetObject().Name());
    return names;
  }
};

TEST_F(PhysicsTest, RaysHitEachShapeAsItStandsInTheWorld) {
  // A box 4 deep has its front at z = -2, hence 98; turned by 90 degrees its side of 2 faces the
  // ray, hence 99. With scale 3 and centre 1 the middle lies at 3 and the front at 1.5, hence
  // 101.5. A ray that starts inside a box misses it, and a trigger is hit like a solid box. A
  // sphere takes the largest scale: radius 0.5 times 4 puts its front at -2.
  const struct {
    std::string placement, collider;
    std::optional<float> distance;
  } cases[] = {
      {"", R"(BoxCollider size="2 2 4")", 98},
      {R"(rotation="0 90 0")", R"(BoxCollider size="2 2 4")", 99},
      {R"(scale="1 1 3")", R"(BoxCollider center="0 0 1")", 101.5},
      {R"(at="0.6 0")", "BoxCollider", std::nullopt},
      {R"(at="0 0 -100")", "BoxCollider", std::nullopt},
      {R"(at="0 0 -110")", "BoxCollider", std::nullopt},
      {R"(at="0 0 5000" scale="200")", R"(BoxCollider isTrigger="true")", 5000},
      {R"(scale="1 4 1")", "SphereCollider", 98},
      {R"(at="0 0.45")", "CapsuleCollider", 99.5},
      {R"(at="0 1.05")", "CapsuleCollider", std::nullopt},
      {R"(rotation="90 0 0")", "CapsuleCollider", 99},
      {"", "MeshCollider", std::nullopt},
  };
  for (const auto& [placement, collider, distance] : cases) {
    const Ref<Object> object = Show(Format("<object {0}><{1}/></object>", placement, collider));
    const std::optional<RayHit> hit = Physics::Raycast(kAlongZ);
    ASSERT_EQ(hit.has_value(), distance.has_value()) << placement << collider;
    if (hit) EXPECT_NEAR(hit->distance, *distance, 0.02) << placement << collider;
    // Clears the way, so that the next case's ray meets its own shape alone.
    object->Destroy();
  }
}

TEST_F(PhysicsTest, RaysPassThroughTheGlassOfAMesh) {
  MeshData data;
  data.geometry.positions = {{-1, -1, 0}, {0, 2, 0}, {1, -1, 0}, {-1, -1, 5}, {0, 2, 5}, {1, -1, 5}};
  data.subMeshes = {{0, 1, 2}, {3, 4, 5}};
  const Ref<Material> glass = Make<Material>(Shader::Load("unlit"));
  glass->SetBlend(Blend::Alpha);
  const Ref<Object> house = Object::Create("house");
  house->Add<MeshRenderer>()->SetMesh(Make<Mesh>(data));
  // Makes the first sub-mesh, at z = 0, see-through. The ray must pass it and hit the second at z
  // = 5, hence 105.
  house->Get<MeshRenderer>()->SetMaterial(glass);
  house->Add<MeshCollider>();
  EXPECT_FLOAT_EQ(Physics::Raycast(kAlongZ).value().distance, 105);
}

TEST_F(PhysicsTest, RaysSeeWhatChangedInTheSameFrame) {
  const Ref<Object> far = Show(R"(<object name="far" at="0 0 5" layer="26"><BoxCollider/></object>)");
  const Ref<Object> near = Show(R"(<object name="near" layer="25"><SphereCollider/></object>)");
  far->SetName("far");
  near->SetName("near");
  EXPECT_THAT(NamesHit(), ElementsAre("near", "far"));
  EXPECT_THAT(NamesHit(LayerMask::Of({26})), ElementsAre("far"));
  // The sphere's front is 99.5 away and the box's 104.5, so a reach of 102 finds just the sphere.
  EXPECT_THAT(NamesHit(LayerMask::All(), 102), ElementsAre("near"));

  near->SetPosition({0, 0, 9});
  EXPECT_THAT(NamesHit(), ElementsAre("far", "near"));
  far->Get<Collider>()->SetEnabled(false);
  EXPECT_THAT(NamesHit(), ElementsAre("near"));
  far->Get<Collider>()->SetEnabled(true);
  near->Destroy();
  EXPECT_THAT(NamesHit(), ElementsAre("far"));
}

TEST_F(PhysicsTest, TriggersTellBothSidesOnceAndEndWhenOneGoes) {
  const Ref<Object> zone = Show(R"(<object><BoxCollider size="100" isTrigger="true"/></object>)");
  const Ref<Object> tile = Show(R"(<object at="110 0"><BoxCollider size="100"/></object>)");
  zone->SetName("zone");
  tile->SetName("tile");
  const Ref<TriggerLog> zoneLog = zone->Add<TriggerLog>(), tileLog = tile->Add<TriggerLog>();
  // Both boxes are 100 wide and meet at a distance of 100. So 110 is apart, 90 enters, 0 stays
  // inside without news, 300 leaves and 50 enters again.
  for (const float x : {110, 90, 0, 300, 50}) {
    tile->SetPosition({x, 0, 0});
    driver.Wait(0.1);
  }
  EXPECT_THAT(tileLog->news, ElementsAre("enter zone", "exit zone", "enter zone"));
  // The exit must arrive during this call, as nothing waits before the log is read.
  tile->SetActive(false);
  EXPECT_THAT(zoneLog->news, ElementsAre("enter tile", "exit tile", "enter tile", "exit tile"));
}

TEST_F(PhysicsTest, ABodyFallsOnlyWhenLetGoAndRestsOnItsObstacles) {
  LayFloor();
  Show(R"(<object at="0 1" layer="26"><BoxCollider size="9 0.2 9"/></object>)");
  const Ref<Object> gun = Show(R"(<object at="0 12"><BoxCollider size="0.3 0.06 0.3" center="0 0.5 0"/>
                                    <RigidBody mass="4" isKinematic="true" obstacles="25"/></object>)");
  const Ref<RigidBody> body = gun->Get<RigidBody>();
  // A kinematic body drops the impulse rather than saving it: once released, the velocity comes
  // from the next impulse alone, 2 / 4 kg = 0.5.
  body->AddImpulse({50, 0, 0});
  driver.Wait(1);
  EXPECT_EQ(gun->Position(), Vec3(0, 12, 0));

  body->SetKinematic(false);
  body->AddImpulse({2, 0, 0});
  EXPECT_EQ(body->Velocity(), Vec3(0.5f, 0, 0));
  driver.Wait(6);
  // Measures the middle of the box, which is 0.06 high and so rests at 0.03. The shelf is on layer
  // 26, outside the body's obstacles, while the floor on 25 must stop it even after a fall of 12
  // metres.
  EXPECT_NEAR(gun->PointToWorld({0, 0.5f, 0}).y, 0.03, 0.02) << "through the shelf, but not through the thin floor";
  EXPECT_LT(glm::length(body->Velocity()), 0.01);

  body->SetKinematic(true);
  gun->SetPosition({0, 5, 0});
  driver.Wait(1);
  EXPECT_NEAR(gun->Position().y, 5, 1e-4);
}

TEST_F(PhysicsTest, ALimbStaysJoinedAndTurnsOnlyWithinItsLimits) {
  // The arm points along z, so its weight turns it the positive way about x.
  const Ref<Object> trunk = Show(R"(
      <object at="0 3" rotation="0 70 0"><SphereCollider radius="0.3"/><RigidBody isKinematic="true"/>
        <object name="arm" at="0 0 0.2">
          <BoxCollider size="0.1 0.1 1" center="0 0 0.5"/> <RigidBody mass="3"/>
          <Joint connectedBody=".." lowLimits="-70 0 0" highLimits="30 0 0"/>
        </object>
      </object>)");
  const Ref<Object> arm = trunk->Find("arm");
  driver.Wait(3);
  // The weight pulls the arm to its upper limit of 30 and no further. The angle is local, so the
  // trunk's own turn of 70 degrees must not count towards it, and the unchanged local position
  // shows that the joint holds.
  EXPECT_NEAR(arm->LocalEuler().x, 30, 2);
  EXPECT_NEAR(glm::distance(arm->LocalPosition(), Vec3(0, 0, 0.2f)), 0, 0.01);

  LayFloor();
  trunk->Get<RigidBody>()->SetKinematic(false);
  arm->Get<RigidBody>()->AddImpulse({10, 5, 0});
  driver.Wait(5);
  EXPECT_NEAR(trunk->Position().y, 0.3, 0.1);
  EXPECT_NEAR(glm::distance(arm->LocalPosition(), Vec3(0, 0, 0.2f)), 0, 0.02);

  // No expectation follows: the simulation has to keep stepping after a joined body loses its
  // collider and then after the trunk is destroyed.
  trunk->Get<Collider>()->SetEnabled(false);
  driver.Wait(0.1);
  trunk->Destroy();
  driver.Wait(0.1);
}

TEST_F(PhysicsTest, ACharacterSlidesAlongAWall) {
  LayFloor();
  Show(R"(<object at="3 1"><BoxCollider size="1 2 30"/></object>)");
  const auto walker = Show(R"(<object at="0 1"><CharacterController/></object>)")->Get<CharacterController>();
  // Unhindered, 50 moves would end at x = 5 and z = 5. The wall's face is at x = 2.5, so the
  // character stops at x = 2, half a metre short, while its movement along z goes on in full.
  for (int step = 0; step < 50; ++step) walker->Move({0.1f, 0, 0.1f});
  EXPECT_NEAR(glm::distance(walker->GetObject().Position(), Vec3(2, 1, 5)), 0, 0.1);
}

}  // namespace
}  // namespace engine
