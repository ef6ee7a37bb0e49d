/*
 * Works the character tools through their on-screen controls and checks the character that comes
 * out. Opening a tool stores its stage, from which the character on show and its head are read, so
 * each test opens a tool before anything else. Heads are compared by their vertices, which tells
 * two faces apart without a look at pixels. Other results are read back from text fields, scene
 * objects or the runner's settings.
 */
#include "engine/core/Json.h"
#include "engine/core/Text.h"
#include "engine/draw/Material.h"
#include "engine/draw/SkinnedMeshRenderer.h"
#include "engine/motion/Animator.h"
#include "engine/platform/Input.h"
#include "engine/ui/InputField.h"
#include "game/app/Preview.h"
#include "game/character/tools/CCRunnerSetup.h"
#include "tests/game/character/CharacterTest.h"

namespace vexa {
namespace {

class CharacterToolsTest : public CharacterTest {
 protected:
  // Sets `stage` on the way. The tool counts as open once an object of its name appears, and it
  // gets half a second more before a test touches it.
  Ref<Object> OpenTool(const std::string& name) {
    Preview::Open("Characters/Tools/" + name);
    const Ref<Object> tool = driver.WaitFor(name);
    stage = tool->Get<CharacterToolStage>();
    driver.Wait(0.5);
    return tool;
  }

  void Tap(const std::string& path) {
    driver.Tap(path);
    driver.WaitFrames(2);
  }

  // The first tap opens the list. The second finds the entry by its text, so the entry has to be
  // on show two frames later.
  void Choose(const std::string& dropdown, const std::string& option) {
    Tap(dropdown);
    Tap("text:" + option);
  }

  Ref<Object> OnShow() const { return stage->activeCharacters.at(0); }
  // Returns a copy, so a head kept from before a change can be held against the one after it.
  std::vector<Vec3> HeadOnShow() const {
    return OnShow()->FindBelow("head_lp_base")->Get<MeshRenderer>()->GetMesh()->Vertices();
  }

  Ref<CharacterToolStage> stage;
};

TEST_F(CharacterToolsTest, TheDesignerPastesBackWhomItCopiedFromAnyGroup) {
  OpenTool("Designer");
  const Ref<InputField> field = driver.Get("_jsonInputField")->Get<InputField>();
  for (const char* group : {"Veterans", "Streamers"}) {
    Choose("_itemPresetsDropdown", group);
    Tap("randomizeAll");
    const std::string copied = field->Text();
    const std::vector<Vec3> head = HeadOnShow();
    Tap("copy");
    Tap("randomizeAll");
    // Makes sure the dice really changed the record; otherwise the paste below would prove
    // nothing.
    EXPECT_NE(field->Text(), copied);
    Tap("paste");
    EXPECT_EQ(field->Text(), copied);
    EXPECT_TRUE(HeadOnShow() == head);
    // A paste replaces the character on stage and doesn't add a second one.
    EXPECT_EQ(stage->activeCharacters.size(), 1);
  }

  const Ref<Object> before = OnShow();
  // Text that can't be read as a record must leave the very same object on stage, not an equal one
  // built again.
  Input::SetClipboard("no record");
  Tap("paste");
  EXPECT_EQ(OnShow(), before);

  // Ids of 99 must still end in a rig, here Rig_9. The record gives two head weights and no body
  // weights, yet the field must afterwards hold 70 as the first body weight, so that value is
  // worked out and not pasted.
  Input::SetClipboard(R"({"characterCustomizationItemsListId": 99, "latticeDeformId": 99,
                          "blendShapeSettings": {"headBlendShapeWeights": [0, 30]}})");
  Tap("paste");
  EXPECT_EQ(OnShow()->Name(), "Rig_9");
  EXPECT_EQ(CharacterAppearanceSettings::Parse(field->Text())->blendShapeSettings.bodyBlendShapeWeights[0], 70);
}

TEST_F(CharacterToolsTest, APanelsDieDrawsItsOwnRowsAlsoWhileItIsFolded) {
  OpenTool("Designer");
  const Ref<InputField> field = driver.Get("_jsonInputField")->Get<InputField>();
  const auto before = CharacterAppearanceSettings::Parse(field->Text());
  Tap("base/heading");
  // Proves that the panel is folded before its die is tapped. The height must then change, while
  // the head weights, which this die doesn't own, stay equal.
  EXPECT_FALSE(driver.Sees("latticeDeformId"));
  Tap("base/randomizePanel");
  const auto after = CharacterAppearanceSettings::Parse(field->Text());
  EXPECT_NE(after->heightModifier, before->heightModifier);
  EXPECT_EQ(after->blendShapeSettings.headBlendShapeWeights, before->blendShapeSettings.headBlendShapeWeights);
}

TEST_F(CharacterToolsTest, TheConfigurationRunnerFollowsItsControls) {
  const Ref<CCRunnerSetup> runner = OpenTool("ConfigurationRunner")->Get<CCRunnerSetup>();
  Tap("Hair/+");
  EXPECT_TRUE(OnShow()->FindBelow("quiff"));
  // These commands go straight to the listener, on top of the one hair step tapped above. Whole id
  // records are compared as text, so a command that also moved some other id would fail here.
  for (const char* command : {"HairRamp+", "Zone1Eyes+", "Scarf-", "Eye+Reset"}) runner->IDListener(command);
  const CharacterAppearanceSettings& looks = runner->characterSettings;
  EXPECT_EQ(ToJsonText(looks.accessoryIds), ToJsonText(AccessoryIdSettings{.hairAndHatsId = 1, .scarfId = -1}));
  EXPECT_EQ(ToJsonText(looks.decalIds), ToJsonText(DecalIdSettings{.hairRampId = 1, .zone1EyesId = 1}));

  Choose("pose", "Relaxed");
  Choose("scene", "Office");
  EXPECT_EQ(OnShow()->Get<Animator>()->StateName(), "man_seated_relaxed");
  EXPECT_TRUE(driver.Sees("Office") && !driver.Sees("Basement"));

  // The first delete finds no rifle and must do no harm. The count in the holder then goes 0, 1,
  // 2, 3 and, with the last delete, back to 2.
  for (const char* button : {"Rifle/delete", "Rifle/add", "Rifle/add", "Pistol/add", "Rifle/delete"}) Tap(button);
  EXPECT_EQ(driver.Get("SpawnedItemsHolder")->ChildCount(), 2);
  driver.Key("r");
  EXPECT_FALSE(driver.Sees("UIHolder"));
}

TEST_F(CharacterToolsTest, TheQuickRunnerBuildsTimesAndDressesAndTakesItsSetAlong) {
  const Ref<Object> tool = OpenTool("QuickRunner");
  EXPECT_EQ(driver.Text("creationTime"), "0");
  Tap("create");
  EXPECT_GT(ParseNumber(driver.Text("creationTime")), 0);
  Tap("createMany");
  // An assertion that ends the test, because back() on an empty list below would be undefined. The
  // last of the 25 has index 24 and stands at x 24.
  ASSERT_EQ(stage->activeCharacters.size(), 25);
  const Ref<Object> last = stage->activeCharacters.back();
  EXPECT_EQ(last->Position().x, 24);
  // It takes the second tap to arrive at the opponent's shirt in material slot 2.
  Tap("uniforms");
  Tap("uniforms");
  EXPECT_EQ(last->FindBelow("body_base")->Get<Renderer>()->SharedMaterial(2),
            Material::Load("models/person/shirt-opponent"));

  // Characters belong to their tool: `last` must turn false once the tool's object is gone and two
  // frames have passed.
  tool->Destroy();
  driver.WaitFrames(2);
  EXPECT_FALSE(last);
}

TEST_F(CharacterToolsTest, TheSeedInspectorKeepsAndDropsSeeds) {
  OpenTool("SeedInspector");
  const std::string seed = driver.Text("_seedText");
  const std::int64_t count = *ParseInteger(driver.Text("_seedCountText"));
  const std::vector<Vec3> head = HeadOnShow();
  // Saving the same seed twice adds one entry, not two.
  Tap("save");
  Tap("save");
  EXPECT_EQ(ParseInteger(driver.Text("_seedCountText")), count + 1);
  Tap("newSeed");
  EXPECT_TRUE(HeadOnShow() != head);

  Tap("inspector");
  // The list is wheeled along and left to settle for a second, since the seed is then tapped by
  // its text inside the list.
  driver.TurnWheel("seeds", -30);
  driver.Wait(1);
  Tap("seeds/text:" + seed);
  EXPECT_TRUE(HeadOnShow() == head);
  // Removes the entry saved above, so the count ends where it began.
  Tap("delete");
  EXPECT_EQ(ParseInteger(driver.Text("_seedCountText")), count);
}

}  // namespace
}  // namespace vexa
