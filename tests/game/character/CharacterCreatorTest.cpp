/*
 * Builds characters from appearance settings and examines what comes out: meshes, materials,
 * scale, pose and, in one test, the rendered picture. Parts are looked up by object name below the
 * character. Several tests build two or more people from the same or nearly the same settings,
 * because a change to one must not show on another that uses the same assets. Shirts and lighting
 * arrive some frames after the character, so the test for them has to wait.
 */
#include <set>

#include "engine/core/Text.h"
#include "engine/draw/Material.h"
#include "engine/draw/SkinnedMeshRenderer.h"
#include "engine/motion/Animator.h"
#include "game/character/CharacterAnimationController.h"
#include "game/character/CharacterLocation.h"
#include "game/character/CharacterUniformController.h"
#include "game/character/TransferAgentShirtConfig.h"
#include "game/character/rig/MeshProvider.h"
#include "tests/game/character/CharacterTest.h"

namespace vexa {
namespace {

class CharacterCreatorTest : public CharacterTest {
 protected:
  static Ref<Renderer> Part(const Ref<Object>& character, std::string_view name) {
    return character->FindBelow(name)->Get<Renderer>();
  }
  static Ref<Texture> ShirtOf(const Ref<Object>& character) {
    // The body mesh has several materials: the shirt is in slot 2, the skin in slot 1.
    return Part(character, "body_base")->SharedMaterial(2)->GetTexture("_Diffuse");
  }
  static Bounds BoundsOf(const Ref<Object>& character, std::string_view part) {
    return Bounds::Around(Part(character, part).As<MeshRenderer>()->GetMesh()->Vertices());
  }
  /// Of head and accessories.
  static std::vector<Vec3> VerticesOf(const Ref<Object>& character) {
    // Copies the vertices, so the result can still be compared after the meshes have changed. The
    // order is fixed, accessories first and then the head.
    std::vector<Vec3> all;
    for (const Ref<MeshProvider>& part : character->FindBelow("Head")->GetAllBelow<MeshProvider>())
      all.insert(all.end(), part->GetMesh()->Vertices().begin(), part->GetMesh()->Vertices().end());
    const std::vector<Vec3>& head = Part(character, "head_lp_base").As<MeshRenderer>()->GetMesh()->Vertices();
    all.insert(all.end(), head.begin(), head.end());
    return all;
  }
};

TEST_F(CharacterCreatorTest, EachPersonHasHisOwnShapeAndColours) {
  CharacterAppearanceSettings looks{.latticeDeformId = 3, .heightModifier = 1.1f};
  looks.accessoryIds = {.hairAndHatsId = 17, .beardId = 2, .headphonesId = 1};
  looks.decalIds = {.skinRampId = 6, .hairRampId = 4, .eyeId = 2};
  const Ref<Object> first = Creator().CreateCharacter(looks);
  // Taken before the second person exists. Comparing it later shows whether building him bent a
  // mesh that the first one wears.
  const std::vector<Vec3> shape = VerticesOf(first);

  CharacterAppearanceSettings other = looks;
  // The accessories stay the same, so a difference in shape comes from the lattice alone.
  other.latticeDeformId = 1;
  other.decalIds = {};
  // A negative height is no usable scale; this person is expected at scale 1.
  other.heightModifier = -2;
  const Ref<Object> second = Creator().CreateCharacter(other);

  EXPECT_EQ(first->Name(), "Rig_3");
  EXPECT_FALSE(first->Parent());
  EXPECT_EQ(first->LocalScale(), Vec3(1.1f));
  EXPECT_EQ(second->LocalScale(), Vec3(1));
  EXPECT_TRUE(VerticesOf(first) == shape && VerticesOf(second) != shape);
  const FaceDecalSettings& decals = Master().faceDecalSettings;
  // Cap and beard both take their colour from the one hair ramp id, 4.
  EXPECT_EQ(Part(first, "cap")->SharedMaterial()->GetTexture("_ColorRamp"), decals.hairRamps[4]);
  EXPECT_EQ(Part(first, "full")->SharedMaterial()->GetTexture("_ColorRamp"), decals.hairRamps[4]);
  EXPECT_EQ(Part(first, "body_base")->SharedMaterial(1)->GetTexture("_ColorRamp"), decals.skinRamps[6]);
  EXPECT_EQ(Part(first, "head_lp_base")->SharedMaterial(1)->GetTexture("_Diffuse"), decals.eyes[2]);
}

TEST_F(CharacterCreatorTest, AHeadbandGoesOverTallHairAndItsCupsStayOnTheEars) {
  const auto wearing = [](int hair, int headset = 2) {
    return Creator().CreateCharacter({.accessoryIds = {.hairAndHatsId = hair, .headphonesId = headset}});
  };
  // The bald head is the reference for the cups: over tall hair the top of the headset must rise
  // above the hair, while its lowest point stays within 1e-4 of this one.
  const Bounds onBaldHead = BoundsOf(wearing(0), "studio");
  const std::pair<int, const char*> styles[] = {{7, "curly"}, {8, "afro"}, {9, "flattop"}};
  for (const auto& [hair, name] : styles) {
    const Ref<Object> character = wearing(hair);
    EXPECT_GT(BoundsOf(character, "studio").max.y, BoundsOf(character, name).max.y) << name;
    EXPECT_NEAR(BoundsOf(character, "studio").min.y, onBaldHead.min.y, 1e-4) << name;
  }
  // Headset 2 is switched off under this hat, but headset 3 stays visible with the same one.
  EXPECT_FALSE(Part(wearing(20), "studio")->GetObject().IsActiveInTree()) << "through the brim of the bucket hat";
  EXPECT_TRUE(Part(wearing(20, 3), "neckband")->GetObject().IsActiveInTree()) << "its band goes behind the neck";
}

TEST_F(CharacterCreatorTest, ABeardFollowsTheCheeks) {
  // Gives the mean distance of the beard's vertices from the middle plane x = 0, which grows as
  // the beard gets wider. Weights 1 and 3 of the head are the two shapes that narrow and widen the
  // cheeks.
  const auto halfWidth = [](float slim, float puffyCheeks) {
    CharacterAppearanceSettings looks{.accessoryIds = {.beardId = 1}};
    looks.blendShapeSettings.headBlendShapeWeights[1] = slim;
    looks.blendShapeSettings.headBlendShapeWeights[3] = puffyCheeks;
    const Ref<Mesh> beard = Part(Creator().CreateCharacter(looks), "short").As<MeshRenderer>()->GetMesh();
    float sum = 0;
    for (const Vec3& vertex : beard->Vertices()) sum += std::abs(vertex.x);
    return sum / beard->VertexCount();
  };
  const float lean = halfWidth(100, 0), plain = halfWidth(0, 0), full = halfWidth(0, 100);
  // The margin keeps mere rounding from passing as a beard that moved.
  EXPECT_LT(lean, plain - 0.001f);
  EXPECT_LT(plain, full - 0.001f);
}

TEST_F(CharacterCreatorTest, SeedsAndStockShirtsRepeatAndLeaveTheSharedGeneratorAlone) {
  // The 7 is the seed of the shirt; the same number goes to GetRandomShirt below, and both must
  // lead to the same shirt.
  CharacterAppearanceSettings freeAgent{.shirtData = std::make_shared<TShirtDataObject>(true, 7)};
  // A copy of the generator in its present state. If building the character or choosing the shirt
  // drew from the shared one, the next numbers of the two would differ.
  Random untouched = Random::Shared();
  const std::vector<Vec3> shape = VerticesOf(Creator().CreateCharacterFromSeed(42));
  const std::string shirt = PageManager::Instance()->transferAgentShirtConfig->GetRandomShirt(7)->Name();
  EXPECT_EQ(Random::Shared().Fraction(), untouched.Fraction());

  // A new run keeps nothing in memory, so equal results must come from the seed alone.
  Restart(60);
  EXPECT_TRUE(VerticesOf(Creator().CreateCharacterFromSeed(42)) == shape);
  EXPECT_TRUE(VerticesOf(Creator().CreateCharacterFromSeed(43)) != shape);
  EXPECT_EQ(ShirtOf(Creator().CreateCharacter(freeAgent))->Name(), shirt);
}

TEST_F(CharacterCreatorTest, TheBakedFaceIsTheLayeredOne) {
  CharacterAppearanceSettings looks;
  looks.decalIds = {.skinRampId = 4, .hairRampId = 4, .eyebrowId = 2, .beardId = 4, .zone1EyesId = 3, .freckleId = 2};
  const Bitmap layered = PhotographAnew(looks);
  // From here on the creator uses the baked face; the picture above was taken with the layered
  // one.
  Creator()._useSimpleMaterial = true;
  EXPECT_LE(Difference(PhotographAnew(looks), layered), 10);
  // Shows that the measure can tell faces apart: a plain face must be much further from the
  // layered picture than the baked one is.
  EXPECT_GT(Difference(PhotographAnew({}), layered), 40);
  const Ref<Material> face = Part(Creator().CreateCharacter(looks), "head_lp_base")->SharedMaterial();
  // Proves that the baked material was in use. Otherwise the layered face would have been compared
  // with itself.
  EXPECT_FALSE(face->HasProperty("_Eyebrow"));
}

TEST_F(CharacterCreatorTest, ALocationPlacesPosesAndThenLightsHim) {
  // Two offsets are given for the same location type. The first match counts, so the entry with 9
  // 9 9 at the end must have no effect.
  const auto location = Template::Parse(R"(<use template="Characters/Location" at="2 0 5" rotation="0 90 0"
      _locationType="SittingTyping" _quadMatcapTexture="models/lights/arena">
    <CharacterLocationOffsets><offsets>
      <item characterLocation="Standing" offset="9 9 9"/>
      <item characterLocation="SittingTyping" offset="0 -0.4 0.1"/>
      <item characterLocation="SittingTyping" offset="9 9 9"/>
    </offsets></CharacterLocationOffsets></use>)")
                            ->Instantiate<CharacterLocation>();
  CharacterAppearanceSettings looks{.accessoryIds = {.eyeWearId = 1},
                                    .shirtData = std::make_shared<TShirtDataObject>(),
                                    .logoJSON = "{}",
                                    .teamID = 5};
  const Ref<Object> placed = Creator().CreateCharacter(looks), gone = Creator().CreateCharacter(looks);
  const Ref<Object> elsewhere = Creator().CreateCharacter(looks);
  location->Place(placed);
  // This one is placed and destroyed at once, while its shirt and lighting are still to come; the
  // work left over must cope with that.
  location->Place(gone);
  gone->Destroy();
  // The offset is added without being turned with the location: (2, 0, 5) + (0, -0.4, 0.1) gives
  // (2, -0.4, 5.1). The person himself does turn by 90 degrees and looks along x.
  EXPECT_LT(glm::distance(placed->Position(), Vec3(2, -0.4f, 5.1f)), 1e-5f);
  EXPECT_LT(glm::distance(placed->Forward(), Vec3(1, 0, 0)), 1e-5f);
  EXPECT_FALSE(placed->Get<CharacterUniformController>()->ready);

  // The lighting follows the shirt, so the materials are looked at only when the uniform is ready
  // and two more frames have passed.
  driver.WaitUntil([&] { return placed->Get<CharacterUniformController>()->ready; });
  driver.WaitFrames(2);
  EXPECT_EQ(placed->Get<Animator>()->StateName(), "man_seated_typing");
  EXPECT_TRUE(ShirtOf(placed));
  // The person who was not placed has the same looks. His materials must keep their own matcap, so
  // the location may not write into a material that both share.
  for (const char* part : {"head_lp_base", "body_base", "square"}) {
    EXPECT_EQ(Part(placed, part)->SharedMaterial()->GetTexture("_MatcapTexture")->Name(), "arena") << part;
    EXPECT_NE(Part(elsewhere, part)->SharedMaterial()->GetTexture("_MatcapTexture")->Name(), "arena") << part;
  }
}

TEST_F(CharacterCreatorTest, PeopleMoveOutOfStepAndFidgetNowAndThen) {
  // The fixed seed makes the phases and fidgets the same in each run of the test.
  Random::Shared().Seed(1);
  const std::vector<Ref<Object>> people = Creator().CreateCharacters(6);
  driver.WaitFrames();
  std::set<float> phases;
  for (const Ref<Object>& person : people) phases.insert(person->Get<Animator>()->Progress());
  // The set drops duplicates, so equal sizes mean that no two people are at the same point of
  // their animation.
  EXPECT_EQ(phases.size(), people.size());
  driver.WaitUntil([&] { return Contains(people[0]->Get<Animator>()->StateName(), "fidget"); }, 120);
  driver.WaitUntil([&] { return !Contains(people[0]->Get<Animator>()->StateName(), "fidget"); });
}

}  // namespace
}  // namespace vexa
