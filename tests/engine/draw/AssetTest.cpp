#include "engine/draw/Material.h"
#include "engine/draw/Shader.h"
#include "engine/draw/SpriteAtlas.h"
#include "tests/engine/draw/Stage.h"

namespace engine {

class DrawAsset : public Stage {
 protected:
  DrawAsset() {
    Write("Things/frame.png", Bitmap(8, 4, kRed).ToPng());
    Write("Things/dot.png", BitmapOf("g").ToPng());
    Write("Things/sprites.xml", R"(<sprites density="2"><sprite name="frame" border="1 0.5 2 1"/></sprites>)");
  }
};

TEST_F(DrawAsset, AtlasGivesSpritesByExactNameWithTheirFoldersSettings) {
  const Ref<SpriteAtlas> atlas = SpriteAtlas::Load("Things");
  EXPECT_THAT(atlas->Names(), testing::ElementsAre("dot", "frame"));
  const Ref<Sprite> frame = atlas->GetSprite("frame");
  EXPECT_EQ(frame->Name(), "frame");
  EXPECT_EQ(frame->Size(), Vec2(4, 2));
  EXPECT_EQ(frame->GetBorder(), (Sprite::Border{1, 0.5f, 2, 1}));
  EXPECT_EQ(atlas->GetSprite("dot")->Size(), Vec2(0.5f));

  for (const char* name : {"Frame", "", "../UI/panel"}) EXPECT_FALSE(atlas->GetSprite(name)) << name;
  EXPECT_FALSE(Sprite::Load("Things/missing"));
  EXPECT_FALSE(SpriteAtlas::Load("Nothing"));
}

TEST_F(DrawAsset, SteppedAppDecodesAndUploadsNothingUntilItIsDrawn) {
  const Device::Counts before = Device::Counted();
  AddImage(root, kWhole, Sprite::Load("Things/frame"))->OwnMaterial()->SetFloat("_Alpha", 1);
  app.Run(0.2);
  EXPECT_TRUE(Graphic::HitAt({1, 1}));
  EXPECT_EQ(Device::Counted().picturesDecoded, before.picturesDecoded);
  EXPECT_EQ(Device::Counted().texturesMade, before.texturesMade);

  EXPECT_EQ(Seen(), "rrrr rrrr rrrr rrrr");
  EXPECT_EQ(Device::Counted().picturesDecoded, before.picturesDecoded + 1);
}

TEST_F(DrawAsset, PicturesThatAreDecodedTogetherAreAllInTheirPlacesInTheFirstFrame) {
  const std::pair<int, Pixel> rows[] = {{4, kRed}, {200, kGreen}, {40, kBlue}, {4, kWhite}};
  for (int row = 0; row < 4; ++row) {
    const auto [side, color] = rows[row];
    const std::string path = "Things/row" + std::to_string(row);
    Write(path + ".png", Bitmap(side * 4, side, color).ToPng());
    AddImage(root, {0, row, 4, 1}, Sprite::Load(path));
  }
  EXPECT_EQ(Seen(), "rrrr gggg bbbb wwww");
}

TEST_F(DrawAsset, DamagedPictureAndBrokenShaderAreLoggedOnceAndLeftOut) {
  Write("Things/cut.png", Bitmap(4, 4, kRed).ToPng().substr(0, 45));
  AddImage(root, kWhole, kBlue);
  AddImage(root, kWhole, Sprite::Load("Things/cut"));
  AddImage(root, kWhole, kRed)->SetMaterial(Make<Material>(Make<Shader>("broken", "no shader")));
  Screen::Draw();
  EXPECT_EQ(Seen(), "bbbb bbbb bbbb bbbb");
  app.Step();
  EXPECT_EQ(TakeLog().size(), 2u);
}

TEST_F(DrawAsset, MaterialFileGivesStateAndProperties) {
  Write("Things/glow.material", R"(
    <material shader="tinted" blend="Additive" cull="None">
      <texture name="_MainTex" value="Things/dot"/>
      <color name="_Color" value="#00FF00"/>
    </material>)");
  const Ref<Material> material = Material::Load("Things/glow");
  EXPECT_EQ(material->Name(), "glow");
  EXPECT_EQ(material->State().cull, Cull::None);
  EXPECT_TRUE(material->IsTransparent());
  EXPECT_EQ(material->GetTexture("_MainTex")->Name(), "dot");
  EXPECT_EQ(material->GetFloat("_Alpha"), 1);
  EXPECT_FALSE(material->HasProperty("_WearLevel"));

  AddImage(root, kWhole, kRed);
  AddImage(root, kWhole, kWhite)->SetMaterial(material);
  EXPECT_THAT(Screen::Picture().At(0, 0), Near(Pixel{255, 255, 0, 255}));
}

TEST_F(DrawAsset, ShaderWithoutMipmapsReadsTheFullPicture) {
  const std::string readsSecondLevel = R"(#include "canvas.glsl"
    uniform sampler2D _Map;
    #ifdef FRAGMENT
    vec4 Shade() { return textureLod(_Map, vec2(0.25, 0.5), 1.0); }
    #endif)";
  const Ref<Image> image = AddImage(root, kWhole, kWhite);
  const auto drawnBy = [&](const std::string& source) {
    const Ref<Material> material = Make<Material>(Make<Shader>("levels", source));
    material->SetTexture("_Map", Make<Texture>(BitmapOf("rb")));
    image->SetMaterial(material);
    return Screen::Picture().At(0, 0);
  };
  EXPECT_THAT(drawnBy(readsSecondLevel), Near(Pixel{128, 0, 128, 255}));
  EXPECT_THAT(drawnBy("#pragma no_mipmaps\n" + readsSecondLevel), Near(kRed));
}

TEST_F(DrawAsset, FaultyMaterialSaysWhatIsWrong) {
  const std::pair<const char*, const char*> cases[] = {
      {R"(<material shader="none"/>)", "none"},
      {R"(<material shader="tinted" shiny="true"/>)", "shiny"},
      {R"(<material shader="tinted"><float name="_Alfa" value="1"/></material>)", "_Alfa"},
      {R"(<material shader="tinted"><number name="_Alpha" value="1"/></material>)", "number"},
      {R"(<material shader="tinted"><texture name="_MainTex" value="Things/gone"/></material>)", "Things/gone"},
  };
  for (const auto& [text, culprit] : cases)
    EXPECT_THAT([&] { Material::Parse(text); },
                testing::ThrowsMessage<std::runtime_error>(testing::HasSubstr(culprit)));
}

}  // namespace engine
