/*
 * Tests what surrounds an encounter: the provider of made-up clips, the demo runner, the maps and
 * their settings, the visibility probe, the skill mark and two readers and writers of JSON. Clips
 * are reduced to short strings of letters so that whole sets of them can be compared. The runner's
 * progress is read from outside, through its title, its picture and the encounter found in the
 * scene. Single components are built from templates or inline markup and asked directly.
 */
#include <nlohmann/json.hpp>

#include "engine/core/Scene.h"
#include "engine/draw/RenderTexture.h"
#include "engine/ui/RawImage.h"
#include "game/viewer/clips/maps/Map.h"
#include "game/viewer/clips/maps/MapPositions.h"
#include "game/viewer/clips/maps/MapProvider.h"
#include "game/viewer/clips/tools/FakeMatchClipProvider.h"
#include "game/viewer/clips/tools/MatchClipV2.h"
#include "game/viewer/clips/tools/MatchHighlightDemoRunner.h"
#include "game/viewer/clips/tools/VisibilityDetect.h"
#include "game/viewer/hud/SkillCheckInit.h"
#include "tests/game/viewer/clips/ClipTest.h"

namespace vexa {
namespace {

class ClipToolsTest : public GameTest {
 protected:
  /// A letter an action: he wins, he loses, a plant and a defuse; those two small when they fail.
  static std::string Story(const MatchClip& clip) {
    std::string story;
    // The letters keep the order of the actions, so a kill, a successful plant and a lost fight
    // read WPL. A shot by anyone but the viewpoint counts as L, and other kinds of action leave no
    // letter.
    for (const ClipAction& action : clip.actions) {
      if (const auto* shot = std::get_if<ShootingDamageAction>(&action))
        story += shot->playerId == clip.povId ? 'W' : 'L';
      if (const auto* plant = std::get_if<TryPlantBombAction>(&action)) story += plant->isSuccesful ? 'P' : 'p';
      if (const auto* defuse = std::get_if<TryDiffuseBombAction>(&action)) story += defuse->isSuccesful ? 'D' : 'd';
    }
    return story;
  }

  // Null means that no clip is being shown, which is how the runner's pause is recognised.
  static Ref<DynamicGuardEncounter> Playing() {
    for (const Ref<DynamicGuardEncounter>& encounter : Scene::FindAll<DynamicGuardEncounter>())
      if (encounter->HasActiveFirstPersonActor()) return encounter;
    return nullptr;
  }
};

TEST_F(ClipToolsTest, MadeUpClipsTellTheStoriesThatTheEncounterSupports) {
  const FakeMatchClipProvider& provider = *Template::Load("Clips/Sets/DemoClips")->Get<FakeMatchClipProvider>();
  // The sets are compared whole after a hundred clips, so a story that never turns up fails as
  // much as one that should not exist.
  const std::pair<MatchClipInfo, std::set<std::string>> cases[] = {
      {{.povTerrorist = true}, {"L", "WL", "WW"}},
      {{.bombPlacement = true, .povTerrorist = true}, {"L", "WL", "WpL", "WPL", "WPW", "WWP"}},
      {{.bombDeffusement = true, .povCounterTerrorist = true}, {"WdL"}}};
  // A fixed seed makes the hundred draws the same on each run, so a rare story cannot go missing
  // by chance.
  Random::Shared().Seed(1);
  // The pair is copied, because the weapons are changed below while the cases are const.
  for (auto [support, expected] : cases) {
    // With these three kinds switched off, the terrorist's first weapon has to be a sniper rifle.
    support.terroristWeaponsAllowed = {.shotguns = false, .smgs = false, .automaticRifles = false};
    std::set<std::string> stories;
    for (int count = 0; count < 100; ++count) {
      const MatchClip clip =
          provider.CreateRandomMatchClip(support, {.ctCount = 2, .tCount = 2, .overrideCount = true});
      stories.insert(Story(clip));
      // The override asks for two on each side, yet a terrorist viewpoint has his side to himself.
      // His id is then 3, while a counter-terrorist viewpoint has 1.
      ASSERT_EQ(clip.povId, support.povTerrorist ? 3 : 1);
      ASSERT_EQ(clip.t.size(), support.povTerrorist ? 1 : 2);
      ASSERT_FALSE(clip.t[0].hasDiffusalKit);
      ASSERT_EQ(WeaponsAllowed::GetWeaponType(clip.t[0].weapons[0].weaponId), WeaponType::SiperRifle);
    }
    EXPECT_EQ(stories, expected);
  }
}

TEST_F(ClipToolsTest, TheRunnerPlaysWhatIsAskedForAndAgainAfterAPause) {
  const auto runner = Template::Load("Clips/DemoRunner")->Instantiate<MatchHighlightDemoRunner>();
  // The choice is made before the first frame, so the first clip already follows it.
  runner->clipHighlight = {.mapType = MapType::Mirage,
                           .povTeam = clips::Team::Counter,
                           .overridePOV = true,
                           .mapArea = MapAreas::M,
                           .randomizeArea = false};
  runner->GetObject().SetSize({1280, 720});
  driver.WaitFrames();
  EXPECT_EQ(driver.Text("title"), "Mirage: M CT");
  // No frame passes between the three changes, and the title has to show them all at once.
  runner->NextArea();
  runner->OtherSide();
  runner->NextMap();
  EXPECT_EQ(driver.Text("title"), "Nuke: B T");

  // The end is the moment when nobody is playing any more, and the pause until the next clip is
  // measured from there as 7 s.
  driver.WaitUntil([] { return !Playing(); }, 40);
  const double end = Clock::GameTime();
  driver.WaitUntil([] { return bool(Playing()); });
  EXPECT_NEAR(Clock::GameTime() - end, 7, 0.1);
  // The map goes with its runner, though the destruction needs frames to take effect.
  runner->GetObject().Destroy();
  driver.WaitFrames(2);
  EXPECT_FALSE(Scene::FindFirst<Map>());
}

TEST_F(ClipToolsTest, ThePictureTakesTheShapeOfItsPanelInMidClip) {
  const auto runner = Template::Load("Clips/DemoRunner")->Instantiate<MatchHighlightDemoRunner>();
  for (const Vec2& size : {Vec2(1280, 720), Vec2(960, 720), Vec2(1600, 720)}) {
    runner->GetObject().SetSize(size);
    driver.WaitFrames();
    // The texture is fetched anew after each resize, as it may be a different one. Both cameras
    // must draw into the very texture that the panel shows.
    const Ref<Texture> shown = runner->GetObject().FindBelow("picture")->Get<RawImage>()->GetTexture();
    EXPECT_NEAR(static_cast<float>(shown->Width()) / shown->Height(), size.x / size.y, 0.01);
    for (const char* camera : {"Eye Camera", "Gun Camera"})
      EXPECT_EQ(driver.Get(camera)->Get<Camera>()->Target(), shown) << camera;
  }
}

TEST_F(ClipToolsTest, EveryListedMapIsTheOneItSaysAndItsEncountersAreValid) {
  for (const auto& [type, path] : Template::Load("Clips/Controller")->Get<MapProvider>()->_mapReferences) {
    const Ref<Map> map = Template::Load(path)->Instantiate<Map>();
    EXPECT_EQ(map->GetMapType(), type);
    for (const Ref<DynamicGuardEncounter>& encounter : map->GetObject().GetAllBelow<DynamicGuardEncounter>()) {
      // Validation may correct the settings in place. Comparing their text before and after shows
      // that there was nothing to correct.
      const std::string written = ToJsonText(encounter->support);
      encounter->Validate();
      EXPECT_EQ(ToJsonText(encounter->support), written);
    }
    map->GetObject().Destroy();
  }
}

TEST_F(ClipToolsTest, TheProbeSeesOnlyWhenNoneOfItsPointsIsBehindScenery) {
  // One blocked point is enough. The line from right to the target crosses z = 2 at x = 0.8 and y
  // = 0.8, inside the wall, which spans x 0.5 to 1.5 and y 0 to 2. The line from left passes it at
  // x = -0.8.
  const auto probe = Template::Parse(R"(<object>
      <VisibilityDetect raycastPoints="left, right"/>
      <object name="left" at="-1 1 0"/> <object name="right" at="1 1 0"/> <object name="target" at="0 0 10"/>
      <object name="wall" layer="25" at="1 1 2"><BoxCollider size="1 2 0.2"/></object>
    </object>)")
                         ->Instantiate<VisibilityDetect>();
  EXPECT_FALSE(probe->CanSeePovActor());
  probe->GetObject().Find("wall")->SetActive(false);
  EXPECT_TRUE(probe->CanSeePovActor());
}

TEST_F(ClipToolsTest, AMarkShowsTheFirstSkillWithAnIconAndWhetherItWasCritical) {
  using enum MatchTypes::Action_Outcome;
  std::map<MatchTypes::Action_Outcome, Color> colors;
  for (const auto outcome : {SUCCESS, FAIL, CRITICAL_FAIL, CRITICAL_SUCCESS, NOTHING}) {
    const Ref<Object> mark = Template::Load("Rows/viewer/SkillCheck")->Instantiate();
    FeedEntryData entry;
    // The first skill has an outcome but no icon, so it must be skipped. If it were used, each
    // mark would show as critical and have the colour of a failure.
    entry.skill1Type = CRITICAL_FAIL;
    entry.pSkill2 = Sprite::Load("Icons/brain");
    entry.skill2Type = outcome;
    mark->Get<SkillCheckInit>()->Init(entry);
    colors[outcome] = mark->Find("skillIcon")->Get<Image>()->GetColor();
    EXPECT_EQ(mark->Find("skillCrit")->IsActive(), outcome == CRITICAL_FAIL || outcome == CRITICAL_SUCCESS);
  }
  // A critical outcome shares its colour with the plain one and is told apart by skillCrit alone.
  EXPECT_TRUE(colors[SUCCESS] == colors[CRITICAL_SUCCESS] && colors[FAIL] == colors[CRITICAL_FAIL]);
  EXPECT_TRUE(colors[SUCCESS] != colors[FAIL] && colors[NOTHING] != colors[FAIL]);
}

TEST_F(ClipToolsTest, TheSecondModelWritesEachActionWithItsOwnFields) {
  using MatchClipV2::MatchClip;
  // The using declaration hides the other MatchClip of the same name for this test.
  const MatchClip clip{.actions = {MatchClip::CreateTryPlantBombAction(3, true)}};
  const Json written = Json::parse(clip.ToText());
  // The arrays are compared whole, so a field belonging to another kind of action would fail this.
  // The area was never set, so the zone below is the default.
  EXPECT_EQ(written["actions"], Json::parse(R"([{"actorId": 3, "isSuccesful": true}])"));
  EXPECT_EQ(written["area"]["zoneId"], 12);
}

TEST_F(ClipToolsTest, PositionsKeepWhatWasReadBeforeAFault) {
  // The text in t is the fault. The name and the ct list must survive it, and the logged errors
  // are taken without being checked.
  const MapPositions read =
      MapPositions::MapPositionsFromToken(Json::parse(R"({"map_name": "nuke", "ct": [4], "t": "x"})"));
  EXPECT_EQ(read.map_name, "nuke");
  EXPECT_THAT(read.ct, testing::ElementsAre(4));
  TakeErrors();
}

}  // namespace
}  // namespace vexa
