#include "engine/draw/Model.h"

#include <fstream>
#include <nlohmann/json.hpp>
#include <random>

#include "engine/assets/Template.h"
#include "engine/draw/Material.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/draw/SkinnedMeshRenderer.h"
#include "engine/motion/Animator.h"
#include "tests/engine/draw/NearVectors.h"
#include "tests/engine/support/AssetTest.h"

namespace engine {
namespace {

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

/// A binary glTF file of an arm along the file's +x, with its elbow at 1. Its clip turns the elbow a quarter round z
/// and brings in a sparse blend shape that moves the tip out by 2.
class ArmFile {
 public:
  ArmFile() {
    Add<float>("VEC3", 3, {0, 1, 0, 1, 1, 0, 2, 0, 0});                          // 0: positions
    Add<float>("VEC3", 3, {1, 0, 0, 1, 0, 0, 1, 0, 0});                          // 1: normals
    Add<std::uint8_t>("VEC4", 3, {0, 0, 0, 0, 0, 1, 0, 0, 1, 0, 0, 0});          // 2: joints
    Add<std::uint8_t>("VEC4", 3, {255, 0, 0, 0, 100, 100, 0, 0, 255, 0, 0, 0});  // 3: weights
    Add<std::uint8_t>("SCALAR", 3, {0, 1, 2, 9});                                // 4: corners
    Add<float>("MAT4", 2, {1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0,  0, 0, 1,      // 5: bind poses
                           1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, -1, 0, 0, 1});
    Add<float>("SCALAR", 2, {0, 1});                                              // 6: times, shape weights
    Add<float>("VEC4", 2, {0, 0, 0, 1, 0, 0, std::sqrt(0.5f), std::sqrt(0.5f)});  // 7: rotations
    Add<std::uint8_t>("VEC2", 3, {0, 0, 255, 0, 0, 51, 0, 0});                    // 8: uv
    json["accessors"][3]["normalized"] = json["accessors"][8]["normalized"] = true;
    json["accessors"].push_back(
        Json::parse(R"({"type": "VEC3", "componentType": 5126, "count": 3, "sparse": {"count": 1,
        "indices": {"bufferView": 4, "byteOffset": 2, "componentType": 5121},
        "values": {"bufferView": 0, "byteOffset": 24}}})"));
    json["buffers"] = {{{"byteLength", data_.size()}}};
  }

  std::string Bytes() const {
    std::string text = json.dump();
    text.resize((text.size() + 3) / 4 * 4, ' ');
    const std::string chunks = Word(text.size()) + "JSON" + text + Word(data_.size()) + std::string("BIN\0", 4) + data_;
    return "glTF" + Word(2) + Word(12 + chunks.size()) + chunks;
  }

  Json json = Json::parse(R"({
    "asset": {"version": "2.0"}, "scenes": [{"nodes": [0, 2]}], "accessors": [], "bufferViews": [],
    "nodes": [{"name": "shoulder", "children": [1]}, {"name": "elbow", "translation": [1, 0, 0]},
              {"name": "skin", "mesh": 0, "skin": 0}],
    "skins": [{"joints": [0, 1], "inverseBindMatrices": 5}],
    "materials": [{"name": "sleeve"}],
    "meshes": [{"name": "arm", "extras": {"targetNames": ["long"]}, "primitives": [
      {"attributes": {"POSITION": 0, "NORMAL": 1, "JOINTS_0": 2, "WEIGHTS_0": 3}, "indices": 4, "material": 0,
       "targets": [{"POSITION": 9}]}]}],
    "animations": [{"name": "Bend", "samplers": [{"input": 6, "output": 7}, {"input": 6, "output": 6}], "channels": [
      {"sampler": 0, "target": {"node": 1, "path": "rotation"}},
      {"sampler": 1, "target": {"node": 2, "path": "weights"}}]}]})");

 private:
  static std::string Word(std::size_t value) { return {reinterpret_cast<const char*>(&value), 4}; }

  template <class T>
  void Add(const char* type, int count, const std::vector<T>& numbers) {
    json["accessors"].push_back({{"bufferView", json["bufferViews"].size()},
                                 {"type", type},
                                 {"count", count},
                                 {"componentType", sizeof(T) == 1 ? 5121 : 5126}});
    json["bufferViews"].push_back(
        {{"buffer", 0}, {"byteOffset", data_.size()}, {"byteLength", numbers.size() * sizeof(T)}});
    data_.append(reinterpret_cast<const char*>(numbers.data()), numbers.size() * sizeof(T));
  }

  std::string data_;
};

class ModelTest : public AssetTest {
 protected:
  ModelTest() { Write("toys/sleeve.material", R"(<material shader="matcap"/>)"); }

  /// Shows a page with the model of this name, which it animates and reaches into, between two other objects.
  Ref<Object> ShowPage(const std::string& name) {
    const std::string path = "toys/" + name;
    Write(path + "-states.xml", R"(<animator><state name="Bend" loop="true" clip=")" + path + R"(#Bend"/></animator>)");
    Write(path + "-figure.xml",
          R"(<model file=")" + path + R"("><Animator machine=")" + path + R"(-states"/></model>)");
    return Template::Parse(R"(<object><object name="before"/><use name="figure" template=")" + path + R"(-figure">
          <set path="elbow"><object name="held"/></set></use><object name="after"/></object>)")
        ->Instantiate();
  }
};

TEST_F(ModelTest, IsMirroredIntoTheWorldWithItsBonesShapesAndClips) {
  const Ref<Model> model = Model::Parse(ArmFile().Bytes(), "toys/arm");
  const Ref<Object> arm = model->Instantiate();
  const Ref<SkinnedMeshRenderer> skin = arm->Find("skin")->Get<SkinnedMeshRenderer>();
  EXPECT_THAT(skin->Bake()->Vertices(), AreNear({{0, 1, 0}, {-1, 1, 0}, {-2, 0, 0}}));
  EXPECT_EQ(skin->GetMesh()->Data().geometry.normals[0], Vec3(-1, 0, 0));
  EXPECT_EQ(skin->SharedMaterial(), Material::Load("toys/sleeve"));

  model->FindClip("Bend")->Sample(*arm, 1);
  EXPECT_EQ(skin->BlendShapeWeight(0), 100);
  EXPECT_THAT(skin->Bake()->Vertices(), AreNear({{0, 1, 0}, {-0.5f, 0.5f, 0}, {-1, 3, 0}}));
}

TEST_F(ModelTest, PrimitivesBecomeSlotsOfOneMeshEvenWithOtherChannels) {
  ArmFile file;
  Json& primitives = file.json["meshes"][0]["primitives"];
  primitives.push_back(primitives[0]);
  primitives[1]["attributes"]["TEXCOORD_0"] = 8;
  primitives[1].erase("indices");
  primitives[1].erase("material");
  file.json["nodes"][1] = Json::parse(R"({"name": "elbow", "matrix": [0,2,0,0, -2,0,0,0, 0,0,2,0, 1,0,5,1]})");

  const Ref<Object> arm = Model::Parse(file.Bytes(), "toys/arm")->Instantiate();
  const Ref<MeshRenderer> skin = arm->GetBelow<MeshRenderer>();
  EXPECT_THAT(skin->GetMesh()->Data().subMeshes, ElementsAre(ElementsAre(0, 2, 1), ElementsAre(3, 5, 4)));
  EXPECT_THAT(skin->GetMesh()->Data().uv[0], ElementsAre(Vec2(), Vec2(), Vec2(), Vec2(), Vec2(1, 0), Vec2(0, 0.2f)));
  EXPECT_THAT(skin->SharedMaterials(), ElementsAre(Material::Load("toys/sleeve"), Material::Load("models/plain")));
  EXPECT_THAT(std::vector{arm->FindBelow("elbow")->PointToWorld({-1, 0, 0})}, AreNear({{-1, 2, 5}}));
}

TEST_F(ModelTest, InATemplateItIsAnimatedAndHoldsThings) {
  Write("toys/arm.glb", ArmFile().Bytes());
  const Ref<Object> page = ShowPage("arm");
  page->GetBelow<Animator>()->PlayAt("Bend", 0.5f);
  page->GetBelow<Animator>()->SetSpeed(0);
  app.Step();
  EXPECT_THAT(std::vector{page->FindBelow("held")->PointToWorld({-std::sqrt(2.f), 0, 0})}, AreNear({{-2, 1, 0}}));
}

TEST_F(ModelTest, AStateAddsEventsToAClipOfTheFileAndOthersDoNotHearThem) {
  Write("toys/arm.glb", ArmFile().Bytes());
  Write("toys/sparking.xml", R"(<animator><state name="Bend" loop="true" clip="toys/arm#Bend">
      <event time="0.5" call="Emit 1"/></state></animator>)");
  const auto showArm = [](const std::string& animator) {
    return Template::Parse(R"(<model file="toys/arm"><ParticleSystem lifetime="60"/>)" + animator + "</model>")
        ->Instantiate()
        ->Get<ParticleSystem>();
  };
  const Ref<ParticleSystem> marked = showArm(R"(<Animator machine="toys/sparking"/>)");
  const Ref<ParticleSystem> plain = showArm(R"(<Animator clip="toys/arm#Bend"/>)");
  while (Clock::GameTime() < 3.2) app.Step();
  EXPECT_EQ(marked->ParticleCount(), 3);
  EXPECT_EQ(plain->ParticleCount(), 0);
}

TEST_F(ModelTest, OneThatCannotBeUsedGivesOneLineAndThePageGoesOn) {
  const auto with = [](const char* pointer, Json value) {
    ArmFile file;
    file.json[Json::json_pointer(pointer)] = std::move(value);
    return file.Bytes();
  };
  const std::string sound = ArmFile().Bytes();
  const TemporaryFolder folder;
  const std::string itsNumbers = folder.Path() + "/numbers.bin";
  std::ofstream(itsNumbers) << sound.substr(sound.size() - ArmFile().json["buffers"][0]["byteLength"].get<int>());
  const std::vector<std::pair<std::optional<std::string>, std::string>> cases = {
      {std::nullopt, "is missing"},
      {"", "no sound glTF"},
      {"not a model", "no sound glTF"},
      {sound.substr(0, sound.size() - 4), "no sound glTF"},
      {with("/skins/0", {{"joints", std::vector(129, 1)}}), "129 bones, but only 128 are allowed"},
      {with("/skins/0/joints", {0}), "no bone 1"},
      {with("/skins/0/joints/1", 7), "node 7 is not in the scene"},
      {with("/accessors/4/byteOffset", 1), "no vertex 9"},
      {with("/accessors/0/count", 4), "past the end"},
      {with("/accessors/0/byteOffset", ~std::uint64_t(3)), "past the end"},
      {with("/bufferViews/0/byteOffset", 9000), "past the end"},
      {with("/accessors/1/count", 2), "NORMAL has 2 values for 3 vertices"},
      {with("/accessors/1/type", "VEC2"), "should have 3 numbers"},
      {with("/accessors/9/count", 1ll << 40), "more than"},
      {with("/accessors/9/sparse/indices/byteOffset", 3), "no element 9"},
      {with("/meshes/0/primitives/0/attributes/POSITION", 55), "no accessor 55"},
      {with("/nodes/1/children", {0}), "in the scene twice"},
      {with("/animations/0/samplers/0/input", 4), "2 values for 3 times"},
      {with("/buffers/0/uri", itsNumbers), "no sound glTF"},
  };
  for (std::size_t i = 0; i < cases.size(); ++i) {
    const auto& [bytes, reason] = cases[i];
    const std::string name = "bad" + std::to_string(i);
    if (bytes) Write("toys/" + name + ".glb", *bytes);
    const Ref<Object> page = ShowPage(name);
    app.Run(0.2);

    EXPECT_THAT(TakeLog(), ElementsAre(AllOf(HasSubstr("toys/" + name), HasSubstr(reason), Not(HasSubstr("\n")))));
    EXPECT_TRUE(page->Find("before") && page->Find("figure")->Get<Animator>() && page->Find("after")) << reason;
    EXPECT_FALSE(page->GetBelow<Renderer>()) << reason;
  }
}

TEST_F(ModelTest, DamageAnywhereInAFileIsRefusedOrHarmless) {
  const std::string sound = ArmFile().Bytes();
  std::mt19937 random(1);
  int refused = 0;
  for (std::size_t at = 0; at < sound.size(); ++at) {
    std::string damaged = sound;
    damaged[at] =
        static_cast<char>(std::isdigit(static_cast<unsigned char>(sound[at])) ? '0' + random() % 10 : random());
    try {
      const Ref<Model> model = Model::Parse(damaged, "toys/arm");
      const Ref<Object> arm = model->Instantiate();
      for (const Ref<AnimationClip>& clip : model->Clips()) clip->Sample(*arm, 0.5f);
      if (const auto skin = arm->GetBelow<SkinnedMeshRenderer>()) skin->Bake();
    } catch (const std::exception&) {
      ++refused;
    }
  }
  TakeLog();  // of materials whose names were hit
  EXPECT_GT(refused, sound.size() / 2);
  EXPECT_LT(refused, sound.size());
}

TEST_F(ModelTest, ThePersonHasWhatCharactersAreBuiltFrom) {
  const Ref<Object> person = Model::Load("models/person/person")->Instantiate();
  const Ref<MeshRenderer> head = person->Find("man_UVs_BlShapes/head_lp_base")->Get<MeshRenderer>();
  const Ref<MeshRenderer> body = person->Find("man_UVs_BlShapes/body_base")->Get<MeshRenderer>();
  std::vector<std::string> shapes;
  for (const BlendShape& shape : head->GetMesh()->Data().blendShapes) shapes.push_back(shape.name);
  EXPECT_THAT(shapes, ElementsAre("sad", "slim", "eyebrows", "puffyCheeks", "jaw", "tightLips", "noseUp", "noseDown",
                                  "highCheeks", "bigLips", "asianEyes", "boyishness"));
  EXPECT_EQ(body->GetMesh()->BlendShapeCount(), 1);
  EXPECT_EQ(head->SharedMaterial(1)->Name(), "eyes");
  EXPECT_TRUE(body->SharedMaterial(1)->HasProperty("_ColorRamp"));
  EXPECT_EQ(body->SharedMaterial(2)->Name(), "jersey");

  EXPECT_GT(person->FindBelow("RightHand")->Position().x, 0.3f);
  EXPECT_GT(person->FindBelow("c_nose_bridge_crease_attach")->Position().z, 0.1f);
  EXPECT_GT(person->FindBelow("head_anim_end_attach")->Position().y,
            person->FindBelow("c_chin_balge_attach")->Position().y);
}

}  // namespace
}  // namespace engine
