#include <gmock/gmock.h>

#include <fstream>
#include <set>

#include "engine/core/App.h"
#include "engine/platform/TemporaryFolder.h"
#include "game/identity/NameList.h"
#include "game/identity/logo/LogoAssetManagement.h"
#include "game/identity/logo/LogoCreatorPresets.h"
#include "game/identity/shirt/TShirtCreatorPresets.h"
#include "server/world/looks/Looks.h"

namespace vexa {
namespace {

using enum LogoLayer;

class SampleKitsTest : public testing::Test {
 protected:
  static constexpr int kTeams = 384;

  SampleKitsTest() { lists.Initialize({}); }

  static std::set<int> From(int first, std::size_t end) {
    std::set<int> all;
    for (int index = first; index < static_cast<int>(end); ++index) all.insert(index);
    return all;
  }

  App app;
  LogoAssetManagement lists;
  server::Dice dice{1};
};

TEST_F(SampleKitsTest, TheServersLogosUseTheWholeListsAndTheirShapesPresets) {
  const Ref<LogoCreatorPresets> presets = LogoCreatorPresets::Load("Logo/presets");
  ASSERT_EQ(presets->Presets.size() + 1, lists.Shapes().size());
  std::set<int> illustrations, shapes, patterns, ramps;
  std::set<std::pair<int, int>> looks;
  for (const server::Emblem emblem : server::EmblemsFor(std::vector<std::string>(kTeams, "Name"))) {
    const auto [text, illustration, shape, gradient] = *LogoDataObject::Parse(server::MakeLogo(dice, "Name", emblem));
    illustrations.insert(illustration.Illustration);
    shapes.insert(shape.Shape);
    patterns.insert(shape.ShapePattern);
    ramps.insert(gradient.Ramp);
    looks.emplace(illustration.Illustration, gradient.Ramp);

    const LogoPreset& preset = presets->Presets.at(shape.Shape - 1);
    ASSERT_EQ(ToJsonText(text), ToJsonText(preset.PlaceText("Name")));
    ASSERT_EQ(ToJsonText(illustration), ToJsonText(preset.PlaceIllustration(illustration.Illustration)));
    ASSERT_EQ(Vec2(shape.Scale, shape.VerticalOffset), Vec2(preset.Shape.Scale, preset.Shape.VerticalOffset));
    ASSERT_EQ(gradient.RampName, lists.Colours().at(gradient.Ramp));
  }
  EXPECT_EQ(illustrations, From(1, lists.Illustrations().size()));
  EXPECT_EQ(shapes, From(1, lists.Shapes().size()));
  EXPECT_EQ(patterns, From(0, lists.Patterns().size()));
  EXPECT_EQ(ramps, From(0, lists.Colours().size()));
  EXPECT_EQ(looks.size(), kTeams);
}

TEST_F(SampleKitsTest, TheServersShirtsUseTheWholeListsThePresetsAndThePlacements) {
  std::set<std::string> made, expected;
  std::set<int> details, shapes;
  for (int team = 0; team < kTeams; ++team) {
    auto shirt = FromJsonText<TShirtDataObject>(server::MakeShirt(dice));
    details.insert(std::exchange(shirt.DetailIndex, 0));
    shapes.insert({std::exchange(shirt.ShapeAIndex, 0), std::exchange(shirt.ShapeBIndex, 0)});
    made.insert(ToJsonText(shirt));
  }
  for (const TShirtPreset& preset : TShirtCreatorPresets::Load("TShirt/presets")->Presets)
    for (const ShirtLogoPlacement& placement : kShirtLogoPlacements)
      expected.insert(ToJsonText(preset.ToRecord(placement)));
  EXPECT_EQ(made, expected);
  EXPECT_EQ(details, From(0, LoadNameList("TShirt/Details").size()));
  EXPECT_EQ(shapes, From(0, LoadNameList("TShirt/Shapes").size()));
}

TEST_F(SampleKitsTest, EveryEntryOfAListHasItsPictures) {
  for (const LogoLayer layer : MembersOf<LogoLayer>())
    for (int index = 0; index < lists.AssetCount(layer); ++index)
      EXPECT_TRUE(lists.GetSprite(layer, index)) << NameOf(layer) << index;
  for (const std::string& shape : lists.Shapes()) EXPECT_TRUE(lists.GetMask(shape)) << shape;
  // The shaders read a ramp by the texel.
  for (int index = 0; index < lists.AssetCount(Colours); ++index)
    EXPECT_EQ(lists.GetSprite(Colours, index)->GetTexture()->Width(), 256);
  for (const std::string list : {"TShirt/Details", "TShirt/Shapes"})
    for (const std::string& name : LoadNameList(list)) EXPECT_TRUE(Texture::Load(list + "/" + name)) << name;
}

TEST_F(SampleKitsTest, AListKeepsThePlacesOfItsEmptyLines) {
  const TemporaryFolder folder;
  std::ofstream(std::filesystem::path(folder.Path()) / "list.txt") << "a\r\n\r\n b \n\n";
  Assets::AddFolder(folder.Path());
  EXPECT_THAT(LoadNameList("list"), testing::ElementsAre("a", "", "b", ""));
  EXPECT_THROW(LoadNameList("no such list"), std::runtime_error);
}

}  // namespace
}  // namespace vexa
