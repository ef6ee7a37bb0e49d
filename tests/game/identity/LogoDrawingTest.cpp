
/*
 * Draws logos and checks their pixels, then follows them to the places that show them. Expected
 * pictures are blank bitmaps or come from the same studio during the test, so a drawing is judged
 * by how it differs from another and not by a stored image. Drawn changes the studio's working
 * record, which matters wherever a test reads that record afterwards.
 */
#include "engine/draw/Material.h"
#include "engine/draw/Renderer.h"
#include "game/app/DataManager.h"
#include "game/identity/logo/LogoAssetManagement.h"
#include "game/identity/logo/LogoRetrieverController.h"
#include "game/identity/logo/LogoTextSetup.h"
#include "game/identity/older/ClubLogoConfig.h"
#include "game/squad/Team.h"
#include "tests/game/identity/KitTest.h"

namespace vexa {
namespace {

class LogoDrawingTest : public KitTest {
 protected:
  /// A logo of nothing but its name, in the middle.
  static Bitmap NameAlone(std::string name, int outline = 0) {
    // The shape is moved by 5000, far out of a picture of 512 rows, so that the name is left alone
    // in it.
    return Drawn(ToJsonText(LogoDataObject{{std::move(name), 0, 1, 0, outline}, {}, {1, 1, 5000}, {}}));
  }
  /// The first and the last row of a column in which something is drawn.
  static std::pair<int, int> Extent(const Bitmap& picture, int x) {
    // A pixel counts as drawn from an alpha of 128. In an empty column both searches end in the
    // last row, so 512 rows give 511 and 511.
    int top = 0, bottom = picture.Height() - 1;
    while (top < bottom && picture.At(x, top).a < 128) ++top;
    while (bottom > top && picture.At(x, bottom).a < 128) --bottom;
    return {top, bottom};
  }
};

TEST_F(LogoDrawingTest, EachOutlineBendsTheNameItsWay) {
  struct Case {
    const char* name;
    /// Whether, from the left to the middle, the upper and the lower edge go up (-1), stay or go down.
    int top, bottom;
  };
  // The place in this list is the outline's index in the record, so the order matters.
  const Case cases[] = {
      {"straight", 0, 0}, {"arched", -1, -1}, {"sagging", 1, 1}, {"bulging", -1, 1}, {"tapering", 1, -1}};
  // Rows count downwards, and up to 3 rows of difference count as level: from 200, row 204 gives
  // 1, row 203 gives 0 and row 196 gives -1.
  const auto direction = [](int from, int to) { return (to > from + 3) - (to < from - 3); };
  for (int outline = 0; outline < std::ssize(cases); ++outline) {
    const Bitmap picture = NameAlone("Meridian Wardens", outline);
    // Column 256 is the middle of the picture, and column 70 lies near the left end of the name.
    const auto left = Extent(picture, 70), middle = Extent(picture, 256);
    EXPECT_EQ(direction(left.first, middle.first), cases[outline].top) << cases[outline].name;
    EXPECT_EQ(direction(left.second, middle.second), cases[outline].bottom) << cases[outline].name;
  }
}

TEST_F(LogoDrawingTest, TwentyCharactersOfAnyScriptFitAndTagsAreNotRead) {
  for (const std::string letter : {"W", "Щ", "ش"}) {
    std::string nineteen;
    for (int count = 0; count < 19; ++count) nineteen += letter;
    const Bitmap picture = NameAlone(nineteen + letter);
    // The two names differ in their twentieth character alone, so equal pictures would mean that
    // it isn't drawn.
    EXPECT_FALSE(picture == NameAlone(nineteen + "M")) << "the last " << letter << " is cut";
    // Columns 8 and 503 are equally far from the two edges. A sum of 0 in all rows means that the
    // name crosses neither.
    for (int y = 0; y < 512; ++y) ASSERT_EQ(picture.At(8, y).a + picture.At(503, y).a, 0) << letter;
  }
  // If the tag were read as markup, both names would give the same picture.
  EXPECT_FALSE(NameAlone("<nobr>Ace") == NameAlone("Ace"));
}

TEST_F(LogoDrawingTest, MarksAboveAndBelowANameAreNotCut) {
  const auto name = Template::Load("Logo/Text RT")->Instantiate<LogoTextSetup>();
  for (const std::string text : {"ಲಕ್ಷ್ಮಿ", "ကြွက်", "น้ำญี่ปุ่น"}) {
    name->SetTextOnly(text);
    driver.WaitFrames(2);
    const Bitmap picture = name->TextImage()->ReadPixels();
    // Rules out an empty picture first, which would pass the two checks of the border rows without
    // showing anything.
    EXPECT_FALSE(picture == Bitmap(720, 180));
    EXPECT_TRUE(picture.Cropped(0, 0, 720, 1) == Bitmap(720, 1)) << text;
    EXPECT_TRUE(picture.Cropped(0, 179, 720, 1) == Bitmap(720, 1)) << text;
  }
}

TEST_F(LogoDrawingTest, APatternStaysInsideItsShapeAndCoversItAtHalfItsScale) {
  LogoDataObject design{{}, {}, {.Shape = 2}, {}};
  const Bitmap plain = Drawn(ToJsonText(design));
  design.ShapeData.ShapePattern = 1;
  design.ShapeData.PatternTiling = 0.2f;
  const Bitmap patterned = Drawn(ToJsonText(design));
  design.ShapeData.PatternTiling = 0.5f;
  // A tiling of 0.2 has to look like one of 0.5: below that limit the pattern gets no smaller and
  // still covers the shape.
  EXPECT_TRUE(Drawn(ToJsonText(design)) == patterned);

  // The corner lies outside the shape and must stay empty. The patch at 80, 226 lies on the shape
  // and must show the pattern.
  EXPECT_TRUE(patterned.Cropped(0, 0, 60, 60) == Bitmap(60, 60));
  EXPECT_FALSE(patterned.Cropped(80, 226, 40, 60) == plain.Cropped(80, 226, 40, 60));
}

TEST_F(LogoDrawingTest, AShapeBringsItsPresetAndKeepsNameAndMascot) {
  const LogoPreset &first = Studio().presets->Presets.at(0), &other = Studio().presets->Presets.at(4);
  Studio().SetText("Name", first);
  Studio().SetIllustration(9, first);
  // The shape comes last with another preset, so scales, offsets and the name's outline have to
  // change to that preset, while the name and illustration 9 stay.
  Studio().SetShape(5, other);
  Studio().SetColorGradient(6, 7);

  LogoDataObject expected{{"Name", 0, other.Text.Scale, other.Text.VerticalOffset, other.Text.DeformationIndex},
                          {9, other.Illustration.Scale, other.Illustration.VerticalOffset},
                          {5, 1, 0, 0, Studio().GetLogoData().ShapeData.PatternTiling},
                          {6, "logo_gradient_007"}};
  EXPECT_EQ(Studio().RetrieveJson(), ToJsonText(expected));
}

TEST_F(LogoDrawingTest, APlayersRandomLogoRepeatsAndLeavesTheSharedGeneratorItsRun) {
  const auto withoutTiling = [](int player) {
    // The tiling comes from the shared generator and the rest from the player's number, so the
    // tiling is cleared before two records are compared.
    LogoDataObject record = *LogoDataObject::Parse(Studio().GetRandomLogoAsJSON(player));
    record.ShapeData.PatternTiling = 0;
    return ToJsonText(record);
  };
  // A copy of the generator in its present state. One draw for the tiling has to be all that the
  // logo takes from the shared one, so the next fraction is again the same in both. The checks
  // must come before the next random logo, which draws once more.
  Random twin = Random::Shared();
  const std::string seventh = withoutTiling(7);
  EXPECT_EQ(Studio().GetLogoData().ShapeData.PatternTiling, twin.Range(0.f, 2.f));
  EXPECT_EQ(Random::Shared().Fraction(), twin.Fraction());
  EXPECT_EQ(withoutTiling(7), seventh);
  EXPECT_NE(withoutTiling(8), seventh);
}

TEST_F(LogoDrawingTest, ARandomImportShowsAndSavesWhatItDrew) {
  const Ref<RawImage> image = Object::Create("target")->Add<RawImage>();
  Studio().SetTextOnly("Kept");
  Studio().StartTask(Studio().ImportRandomData(image));
  driver.WaitFrames(4);
  const std::string saved = Files::Read("Logo/logo.json").value();
  EXPECT_EQ(LogoDataObject::Parse(saved)->TextData.TeamName, "Kept");
  EXPECT_TRUE(image->GetTexture()->ReadPixels() == Drawn(saved));
  EXPECT_TRUE(Studio().GetPlayerLogo()->ReadPixels() == Drawn(saved));
}

TEST_F(LogoDrawingTest, OnlyARampOfTheListIsLoadedByName) {
  LogoDataObject design = Design(2);
  EXPECT_EQ(Studio().GetRamp(ToJsonText(design))->Name(), "logo_gradient_003");
  // A name that isn't in the list, here a path to another place, gives no ramp.
  design.GradientData.RampName = "../fallbackLogo";
  EXPECT_FALSE(Studio().GetRamp(ToJsonText(design)));
}

TEST_F(LogoDrawingTest, TheRetrieverAnswersEachRequestWithItsPictureAndRamp) {
  const auto retriever = Template::Load("Logo/LogoRetriever")->Instantiate<LogoRetrieverController>();
  std::vector<Ref<Texture>> logos, ramps;
  const auto keep = [&](const Ref<Texture>& logo, const Ref<Texture>& ramp) {
    logos.push_back(logo);
    ramps.push_back(ramp);
  };
  // With a damaged file the own logo and its ramp come out blank, and still within the call.
  // Requests with a text are answered a frame later, in the order they were made.
  Files::Write("Logo/logo.json", "{cut off");
  retriever->GetLogo(keep);
  ASSERT_EQ(logos.size(), 1) << "the own logo comes at once";
  EXPECT_TRUE(logos[0]->ReadPixels() == Bitmap(512, 512));
  EXPECT_TRUE(ramps[0]->ReadPixels() == Bitmap(256, 16));

  retriever->GetLogo(keep, LogoText(5));
  retriever->GetLogo(keep, LogoText(99));
  driver.WaitFrames();
  ASSERT_EQ(logos.size(), 3);
  EXPECT_TRUE(logos[1]->ReadPixels() == Drawn(LogoText(5)));
  EXPECT_EQ(ramps[1]->Name(), "logo_gradient_006");
  // A ramp outside the list makes the record undrawable: the picture is the one for a missing
  // logo, with the first ramp.
  EXPECT_TRUE(logos[2]->ReadPixels() == Drawn("no logo"));
  EXPECT_EQ(ramps[2]->Name(), "logo_gradient_001");
}

TEST_F(LogoDrawingTest, TheOlderReceiversGetTheOwnTeamsLogo) {
  Show("Samples/Kits/LogoReciever3D");
  const Team team = *DataManager::Instance().GetTeam();
  const Bitmap expected = Drawn(team.logo());
  const Ref<Renderer> poster = driver.WaitFor("poster")->Get<Renderer>();
  driver.WaitFrames();
  EXPECT_TRUE(poster->SharedMaterial()->GetTexture("_TextureAlpha")->ReadPixels() == expected);
  // The loaded material still has no picture, so the poster has put its own on a copy and other
  // users of the material aren't changed.
  EXPECT_FALSE(Material::Load("Logo/poster")->GetTexture("_TextureAlpha"));

  // The photo shoot draws once, and from then on shows whatever its file holds.
  const auto shoot = [&] {
    Show("Samples/Kits/ClubLogos");
    driver.Wait(0.2);
    return driver.Get("teamLogo")->Get<RawImage>()->GetTexture()->ReadPixels();
  };
  const std::string file = Format("cache/logo/TeamIcon_{0}.png", team.teamID());
  EXPECT_TRUE(shoot() == expected);
  EXPECT_TRUE(Bitmap::FromPng(Files::Read(file).value()) == expected);
  // A picture that no drawing could give. If it is shown, the second shoot has read the file and
  // not drawn again.
  const Bitmap other(4, 4, {1, 2, 3, 255});
  Files::Write(file, other.ToPng());
  EXPECT_TRUE(shoot() == other);
}

TEST_F(LogoDrawingTest, ClubLogosGoByTheNumberInTheirName) {
  ClubLogoConfig config;
  config.EditorUpdateList();
  // The number is 4294967298, whose lower 32 bits are 2, and has to find logo_2. There is no
  // picture for 17.
  EXPECT_EQ(config.GetClubLogoSprite((std::int64_t(1) << 32) + 2)->Name(), "logo_2");
  EXPECT_FALSE(config.GetClubLogoSprite(17));
}

}  // namespace
}  // namespace vexa
