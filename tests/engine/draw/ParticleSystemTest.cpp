#include "engine/draw/ParticleSystem.h"

#include "engine/assets/Template.h"
#include "engine/core/Scene.h"
#include "engine/core/Text.h"
#include "engine/draw/LineRenderer.h"
#include "engine/draw/Screen.h"
#include "tests/engine/support/DrivenTest.h"

namespace engine {
namespace {

class Particles : public DrivenTest {
 protected:
  Ref<ParticleSystem> ShowSystem(const std::string& attributes) {
    return Show(Format("<object><ParticleSystem {0}/></object>", attributes))->Get<ParticleSystem>();
  }

  /// At a point in canvas units from the middle of the screen.
  static Pixel ColorAt(int x, int y) { return Screen::Picture().At(640 + x, 360 - y); }

  static constexpr Pixel kRed{255, 0, 0, 255}, kBlue{0, 0, 255, 255};
};

TEST_F(Particles, EmissionIsTheSameAtAnyFrameRate) {
  struct Case {
    const char* attributes;
    int outAfterTwoSeconds;
    bool stillEmitting;
  };
  const Case cases[] = {
      {R"(bursts="12" lifetime="5")", 12, false},
      {R"(bursts="12" lifetime="1.9")", 0, false},
      {R"(bursts="0.5 3, 1, 2.5 100" lifetime="5")", 4, true},
      {R"(bursts="0.1 2" looping="true" duration="0.5" lifetime="5")", 8, true},
      {R"(rate="50" duration="1" lifetime="5")", 50, false},
      {R"(rate="50" looping="true" lifetime="0.51")", 26, true},
      {R"(rate="10" delay="1.05" duration="5" lifetime="5")", 10, true},
      {R"(rate="1000" looping="true" lifetime="5" maxParticles="30")", 30, true},
      {R"(bursts="12" lifetime="5" playOnShow="false")", 0, false},
  };
  for (const int rate : {5, 60})
    for (const auto& [attributes, out, stillEmitting] : cases) {
      driver.SetFrameRate(rate);
      const Ref<ParticleSystem> system = ShowSystem(attributes);
      driver.Wait(2);
      EXPECT_EQ(system->ParticleCount(), out) << attributes << " at " << rate;
      EXPECT_EQ(system->IsEmitting(), stillEmitting) << attributes << " at " << rate;
    }
}

TEST_F(Particles, PlayStopAndClearReachChildrenAndLeaveTheSharedGeneratorAlone) {
  Random untouched = Random::Shared();
  const Ref<Object> effect = Show(R"(<object><ParticleSystem playOnShow="false"/>
      <object name="smoke"><ParticleSystem playOnShow="false" rate="10" looping="true" lifetime="9"/></object></object>)");
  const Ref<ParticleSystem> parent = effect->Get<ParticleSystem>(),
                            child = effect->Find("smoke")->Get<ParticleSystem>();

  parent->Play();
  driver.Wait(0.93);
  parent->Stop();
  driver.Wait(1);
  EXPECT_EQ(child->ParticleCount(), 10);
  child->Emit(5);
  EXPECT_EQ(child->ParticleCount(), 15);
  parent->Clear();
  EXPECT_EQ(child->ParticleCount(), 0);
  EXPECT_EQ(Random::Shared().Fraction(), untouched.Fraction());
}

TEST_F(Particles, APooledTrailStartsAfreshWhereItIsPut) {
  const Ref<ParticleSystem> trail =
      ShowSystem(R"(space="world" spacing="10" looping="true" speed="0" lifetime="9" color="#FF0000")");
  driver.WaitFrames();
  trail->GetObject().SetAnchoredPosition({205, 0});
  driver.WaitFrames();
  EXPECT_EQ(trail->ParticleCount(), 20);
  EXPECT_EQ(ColorAt(100, 0), kRed);

  trail->SetActive(false);
  trail->SetActive(true);
  trail->GetObject().SetAnchoredPosition({-300, 0});
  driver.WaitFrames();
  EXPECT_EQ(trail->ParticleCount(), 0);
}

TEST_F(Particles, AParticleFliesFallsGrowsAndChangesColour) {
  ShowSystem(R"(bursts="1" direction="1 0" spread="0" speed="200" gravity="0 -300" lifetime="2" size="20"
                sizeOverLife="0 1, 1 5" colorOverLife="#FF0000, #0000FF, #00FF00")");
  driver.Wait(1);
  const Pixel ground = ColorAt(-300, 300);
  EXPECT_EQ(ColorAt(200 - 27, -150 + 27), kBlue);
  EXPECT_EQ(ColorAt(200 + 27, -150 - 27), kBlue);
  EXPECT_EQ(ColorAt(200 + 33, -150), ground);
}

TEST_F(Particles, OnACanvasTheyAreDrawnAtTheirPlaceInTheTree) {
  Show(R"(<object><image color="#00FF00" size="300"/>
            <object><ParticleSystem bursts="1" speed="0" size="100" color="#FF0000"/></object>
            <image color="#0000FF" size="20"/></object>)");
  driver.WaitFrames();
  EXPECT_EQ(ColorAt(30, 0), kRed);
  EXPECT_EQ(ColorAt(0, 0), kBlue);
}

TEST_F(Particles, InASceneTheyFaceTheCameraShrinkWithDistanceAndHideBehindSolids) {
  // The camera looks along +x, and sees 2 units from top to bottom at a distance of 1.
  Template::Parse(R"(<object>
      <object rotation="0 90 0"><Camera depth="900" layers="9" fieldOfView="90" clearColor="#000000"/></object>
      <object layer="9" at="4 2 0"><ParticleSystem bursts="1" speed="0" size="1" color="#FF0000"/></object>
      <object layer="9" at="8 -4 0"><ParticleSystem bursts="1" speed="0" size="1" color="#0000FF"/></object>
      <object layer="9" at="8 0.3 0"><ParticleSystem bursts="1" speed="0" size="0.3" color="#FF0000"/></object>
      <model file="models/crates/crate_standard_legendary" at="4 0 0"><set path="body/core" layer="9"/></model>
    </object>)")
      ->Instantiate();
  driver.WaitFrames();
  const Pixel ground{0, 0, 0, 255};
  EXPECT_EQ(ColorAt(42, 180 + 42), kRed);
  EXPECT_EQ(ColorAt(48, 180), ground);
  EXPECT_EQ(ColorAt(-20, -180 - 20), kBlue);
  EXPECT_EQ(ColorAt(-25, -180), ground);
  EXPECT_NE(ColorAt(0, 13), kRed);
  Scene::Find("body")->SetActive(false);
  EXPECT_EQ(ColorAt(0, 13), kRed);
}

TEST_F(Particles, ALineKeepsItsWidthAroundACorner) {
  const Ref<LineRenderer> line =
      Show(R"(<object at="500 0"><LineRenderer width="20" color="#FF0000" points="0 0, 100 0"/></object>)")
          ->Get<LineRenderer>();
  line->SetPointCount(3);
  line->SetPoint(2, {100, 100, 0});
  const Pixel ground = ColorAt(-300, 300);
  for (const auto& [x, y] : {std::pair{50, 8}, {50, -8}, {108, -8}, {92, 50}})
    EXPECT_EQ(ColorAt(x, y), kRed) << x << " " << y;
  for (const auto& [x, y] : {std::pair{50, 12}, {112, 50}, {-3, 0}}) EXPECT_EQ(ColorAt(x, y), ground) << x << " " << y;
}

}  // namespace
}  // namespace engine
