/*
 * Checks the studio that photographs players and skins: who gets a picture, whether it is the
 * right one and which files stay behind in the cache folder. A request starts with a tile's Init.
 * Once the studio is idle, a player's tile that holds a render texture was photographed just now,
 * while one with only a plain texture was served from disk. The test server supplies the teams,
 * shirts and skins, and tests change its world or delay its answers to force the rarer paths.
 */
#include "engine/core/Json.h"
#include "engine/core/Random.h"
#include "engine/core/Text.h"
#include "engine/draw/Camera.h"
#include "engine/driving/Showcase.h"
#include "engine/platform/Files.h"
#include "engine/ui/CanvasGroup.h"
#include "game/character/CharacterUniformController.h"
#include "game/skins/Skin.h"
#include "server/world/World.h"
#include "server/world/looks/Faces.h"
#include "tests/engine/support/PictureDifference.h"
#include "tests/game/character/CharacterTest.h"

namespace vexa {
namespace {

using testing::Each;
using testing::IsEmpty;
using testing::Not;
using testing::SizeIs;

constexpr const char* kFolder = "cache/headshots";
/// What a picture loses on its way through a file.
constexpr int kAlike = 3;

class PhotoShootTest : public CharacterTest {
 protected:
  // The seed is the player's id as well, so the same seed asks for the same player with the same
  // looks.
  static CharacterAppearanceSettings Looks(std::uint32_t seed) {
    CharacterAppearanceSettings looks = *CharacterAppearanceSettings::Parse(server::MakeAppearance(seed));
    looks.playerID = seed;
    return looks;
  }

  CharacterAppearanceSettings InShirtOfTeam(CharacterAppearanceSettings looks, int place) {
    // The team is read inside Change, where the world is at hand. An absent place makes at()
    // throw.
    server.Change([&](server::World& world) {
      const server::Team& team = world.teams.at(place);
      looks.teamID = team.id;
      looks.shirtData = FromJsonText<std::shared_ptr<TShirtDataObject>>(team.shirt);
      looks.logoJSON = team.logo;
    });
    return looks;
  }

  /// The design of one of a team's skins, by its place among them.
  Skin Design(int place, const char* wear) {
    server.AddTeam("collector");
    const SharedJson reply = ParseJson(server.Ask("team/get-skins", {{"token", "collector"}}));
    const auto record = Read<Records<WeaponSkinDTO>>(Member(*reply, "data"), "skins").at(place);
    // Changes only the record parsed for this call, so one design can be had in several wears side
    // by side.
    record->wear_quality = wear;
    return Skin(record);
  }

  // Counts inactive characters too, so that one left behind but hidden is still found.
  static std::size_t CharactersInStudio() {
    return Studio().GetObject().GetAllBelow<CharacterUniformController>(Inactive::Include).size();
  }

  /// The photos of eight players in the first team's shirt.
  std::vector<Ref<PhotoShootRequester>> PhotographSquad() {
    std::vector<Ref<PhotoShootRequester>> tiles;
    // All eight ask before the wait, so their requests stand in the studio's queue together.
    for (std::uint32_t player = 1; player <= 8; ++player)
      tiles.emplace_back(MakeTile())->Init(InShirtOfTeam(Looks(player), 0));
    WaitForStudio();
    return tiles;
  }
};

TEST_F(PhotoShootTest, APlayerIsPhotographedOnceUntilHisShirtChanges) {
  const auto isFresh = [](const Ref<PhotoShootRequester>& tile) { return bool(tile->GetRenderTexture()); };
  std::vector<Ref<PhotoShootRequester>> tiles = PhotographSquad();
  EXPECT_EQ(std::ranges::count_if(tiles, isFresh), 8);
  const Bitmap first = PictureOf(tiles.at(0))->ReadPixels();
  const std::vector<std::string> files = Files::List(kFolder);
  EXPECT_THAT(files, SizeIs(8));

  tiles.clear();
  // The tiles are let go before the restart and made anew after it, so only the files can carry
  // the photos over.
  Restart(60);
  tiles = PhotographSquad();
  EXPECT_EQ(std::ranges::count_if(tiles, isFresh), 0);
  EXPECT_LE(Difference(PictureOf(tiles.at(0))->ReadPixels(), first), kAlike);
  EXPECT_EQ(Files::List(kFolder), files);

  tiles.clear();
  // The players keep their ids and looks, but team 0 now wears the shirt of team 1. All eight must
  // be taken again under new names, and with eight files in the folder the old ones must be gone.
  server.Change([](server::World& world) { world.teams.at(0).shirt = world.teams.at(1).shirt; });
  Restart(60);
  tiles = PhotographSquad();
  EXPECT_EQ(std::ranges::count_if(tiles, isFresh), 8);
  EXPECT_GT(Difference(PictureOf(tiles.at(0))->ReadPixels(), first), 30);
  EXPECT_THAT(Files::List(kFolder), SizeIs(8));
  EXPECT_THAT(Files::List(kFolder), Each(Not(testing::AnyOfArray(files))));
}

TEST_F(PhotoShootTest, PhotosFromDiskComeOneAFrameAndLostOnesAreTakenAnew) {
  constexpr int kFramesAround = 6, kDamaged = 2, kDeleted = 5;
  PhotographSquad();
  const std::int64_t start = Clock::Frame();
  // The first squad filled the folder, so this one comes from disk. At one photo a frame that
  // takes 8 frames, with fewer than 6 more allowed for the waiting around them.
  PhotographSquad();
  EXPECT_LT(Clock::Frame() - start, 8 + kFramesAround);

  const std::vector<std::string> files = Files::List(kFolder);
  // Relies on the files being listed in the order of the players: file 2 belongs to tile 2, which
  // shows player 3.
  Files::Write(Format("{0}/{1}", kFolder, files.at(kDamaged)), "no picture");
  Files::Delete(Format("{0}/{1}", kFolder, files.at(kDeleted)));
  const std::vector<Ref<PhotoShootRequester>> tiles = PhotographSquad();
  for (int player = 0; player < 8; ++player)
    EXPECT_EQ(bool(tiles[player]->GetRenderTexture()), player == kDamaged || player == kDeleted) << player;
  // Two photos are taken anew, but only one error may be logged for them.
  EXPECT_THAT(TakeErrors(), SizeIs(1));
  EXPECT_THAT(Files::List(kFolder), SizeIs(8));
}

TEST_F(PhotoShootTest, TheSecondWhoAsksGetsTheFileOfTheFirstAndStaysHidden) {
  const Ref<PhotoShootRequester> first = MakeTile(), second = MakeTile();
  // Both tiles are inactive and want the same player. The first gets the fresh photo and is
  // switched on; the second gets the file and must stay off.
  for (const Ref<PhotoShootRequester>& tile : {first, second}) {
    tile->SetActive(false);
    tile->Init(Looks(1));
  }
  WaitForStudio();
  EXPECT_TRUE(first->GetRenderTexture() && first->IsActive());
  EXPECT_TRUE(second->GetTexture() && !second->IsActive());
  EXPECT_EQ(PictureOf(second)->Size(), (PixelSize{512, 512}));
}

TEST_F(PhotoShootTest, APhotoFromDiskServesAllWhoWaitForItButNobodyInAnotherShirt) {
  const CharacterAppearanceSettings looks = InShirtOfTeam(Looks(1), 0);
  // Puts the photo on disk, so that the requests below can be served from there.
  Photograph(looks);
  const Ref<PhotoShootRequester> first = MakeTile(), transferred = MakeTile(), last = MakeTile();
  first->Init(looks);
  // The same player id in another shirt, asked between two equal requests. It must get a photo of
  // its own, while its neighbours share one texture.
  transferred->Init(InShirtOfTeam(looks, 1));
  last->Init(looks);
  WaitForStudio();
  EXPECT_TRUE(first->GetTexture());
  EXPECT_EQ(last->GetTexture(), first->GetTexture());
  EXPECT_TRUE(transferred->GetRenderTexture());
}

TEST_F(PhotoShootTest, AFreshPhotoLooksAsSharpInASmallTileAsItDoesFromDisk) {
  const Showcase showcase = Showcase::Create(Color::Black());
  // Called twice with the same looks: the first call takes the photo, the second finds its file.
  // The screen is captured rather than the texture, because what counts is how the 512 pixel
  // picture looks when shrunk to 150.
  const auto lookAtSmallTile = [&] {
    const Ref<PhotoShootRequester> tile = MakeTile();
    tile->GetObject().SetParent(showcase.canvas);
    tile->GetObject().SetSize({150, 150});
    tile->Init(Looks(1));
    WaitForStudio();
    // Leaves time for the picture to fade in; after half a second it is only half visible.
    driver.Wait(1);
    const Bitmap seen = showcase.camera->Capture(1280, 720);
    tile->GetObject().Destroy();
    return seen;
  };
  const Bitmap fresh = lookAtSmallTile();
  EXPECT_LE(LargestDifference(fresh, lookAtSmallTile()), kAlike);
}

TEST_F(PhotoShootTest, AFullFolderLosesItsOldestAndADamagedFileIsTakenAnew) {
  const std::string cutOffByAKill = Format("{0}/1000-500-a_b.png.unfinished~", kFolder);
  Files::Write(cutOffByAKill, "half a pict");
  // Makes 38 files, from 1001-499 to 1038-462. With the new photo that is the 39 expected below,
  // so the unfinished file must go, while 1001-499 must stay.
  for (int age = 1; age < 39; ++age) Files::Write(Format("{0}/{1}-{2}-a_b.png", kFolder, 1000 + age, 500 - age), "old");
  const Bitmap taken = Photograph(Looks(1));
  EXPECT_FALSE(Files::Exists(cutOffByAKill));
  ASSERT_THAT(Files::List(kFolder), SizeIs(39));
  EXPECT_EQ(Files::List(kFolder).front(), "1001-499-a_b.png");

  // Spoils the last file in the list, then asks for the same looks again. The picture must match
  // the first one, and the count must stay at 39.
  Files::Write(Format("{0}/{1}", kFolder, Files::List(kFolder).back()), "no picture");
  EXPECT_LE(Difference(Photograph(Looks(1)), taken), kAlike);
  EXPECT_THAT(Files::List(kFolder), SizeIs(39));
  TakeErrors();
}

TEST_F(PhotoShootTest, AnyRecordGivesAPhoto) {
  using Record = CharacterAppearanceSettings;
  // Makes a function that writes one stray value into each item id. `stray` is captured by copy,
  // since the function outlives this call.
  const auto allIds = [](int stray) {
    return [stray](Record& looks) { ForEachItemId(looks, [&](std::string_view, int& id) { id = stray; }); };
  };
  // `looksPlain` says whether the spoiled record must still give the picture of a default one. The
  // counts are exact: a stray value in all ids may warn only once, and a wrong number of weights
  // logs one error.
  const struct {
    const char* name;
    std::function<void(Record&)> spoil;
    bool looksPlain;
    std::size_t warnings = 0, errors = 0;
  } cases[] = {
      {"ids of -1", allIds(-1), true, 1},
      {"ids of 9999", allIds(9999), true, 1},
      {"ids that nothing reads", [](Record& l) { l.decalIds.extraId = l.bodyTextureIds.tShritId = 77; }, true},
      {"3 weights", [](Record& l) { l.blendShapeSettings.headBlendShapeWeights = {0, 0, 0}; }, true, 0, 1},
      {"40 weights", [](Record& l) { l.blendShapeSettings.headBlendShapeWeights.assign(40, 500); }, false, 0, 1},
      {"height 0", [](Record& l) { l.heightModifier = 0; }, true},
      {"a shirt without a logo", [this](Record& l) { l = InShirtOfTeam(l, 0), l.logoJSON = ""; }, true},
      {"a random shirt", [](Record& l) { l.shirtData = std::make_shared<TShirtDataObject>(true, 7); }, false},
      {"a broken logo", [this](Record& l) { l = InShirtOfTeam(l, 1), l.logoJSON = "{broken"; }, false},
  };
  const Bitmap plain = PhotographAnew({});
  for (const auto& each : cases) {
    SCOPED_TRACE(each.name);
    // Starts each case with an empty log; warnings of the case before would otherwise be counted
    // again.
    ForgetLog();
    Record looks;
    each.spoil(looks);
    const Bitmap photo = PhotographAnew(looks);
    // The middle must be covered and the corner see-through, so an empty picture and a filled
    // background both fail.
    EXPECT_EQ(photo.At(256, 256).a, 255);
    EXPECT_EQ(photo.At(10, 10).a, 0);
    // Compares two truths, so it fails when a bad value shows in the picture and also when a valid
    // change does not.
    EXPECT_EQ(Difference(photo, plain) <= kAlike, each.looksPlain);
    EXPECT_THAT(Warnings(), SizeIs(each.warnings));
    EXPECT_THAT(TakeErrors(), SizeIs(each.errors));
  }
}

TEST_F(PhotoShootTest, SkinsOfOneDesignThatWaitTogetherKeepTheirWear) {
  const Ref<PhotoShootRequester> fresh = MakeTile(), scarred = MakeTile();
  // A third wear of the design has already been photographed, so a picture kept by design alone
  // would turn up in the tiles below.
  Photograph(Design(0, "ft"));
  fresh->Init(Design(0, "fn"));
  scarred->Init(Design(0, "bs"));
  WaitForStudio();
  EXPECT_EQ(PictureOf(fresh)->Size(), (PixelSize{256, 256}));
  // No allowance for file loss here: asked alone, the skin must give exactly the same pixels.
  EXPECT_EQ(Difference(PictureOf(fresh)->ReadPixels(), Photograph(Design(0, "fn"))), 0);
  EXPECT_GT(Difference(PictureOf(fresh)->ReadPixels(), PictureOf(scarred)->ReadPixels()), 20);
}

TEST_F(PhotoShootTest, ATaskThatFailsEndsAlone) {
  const Ref<PhotoShootRequester> tiles[] = {MakeTile(), MakeTile(), MakeTile(), MakeTile()};
  for (int index = 0; index < 4; ++index) tiles[index]->Init(Looks(index));
  // The images are taken away after Init, with the requests already made. Tiles 1 and 3 each come
  // right after a failing one and must still get their pictures.
  for (const int broken : {0, 2}) tiles[broken]->Get<RawImage>()->Destroy();
  WaitForStudio();
  EXPECT_THAT(TakeErrors(), SizeIs(2));
  for (const int next : {1, 3}) EXPECT_TRUE(PictureOf(tiles[next]));
  EXPECT_EQ(CharactersInStudio(), 0);
}

// Throws 200 random requests at six tiles and notes each picture seen, together with the subject
// its tile asked for last. At the end each is compared with a photo of that subject taken alone,
// so a late answer to an earlier request shows up as the wrong picture.
TEST_F(PhotoShootTest, ReusedTilesOnlyEverShowWhatTheyAskedForLast) {
  constexpr int kSkins = 6, kSubjects = 12, kNothing = -1;
  std::vector<Skin> skins;
  std::vector<CharacterAppearanceSettings> players;
  // i / 2 * 6 gives the places 0, 0, 6, 6, 12, 12: three designs, each as "fn" and "bs", so that a
  // mix-up of wears is caught too.
  for (int i = 0; i < kSkins; ++i) skins.push_back(Design(i / 2 * 6, i % 2 ? "bs" : "fn"));
  for (int i = kSkins; i < kSubjects; ++i) players.push_back(InShirtOfTeam(Looks(i), i));
  // Late content keeps requests open long enough for tiles to be asked again, cancelled or
  // destroyed meanwhile.
  server.Answer("content/*", server::Fault::Late(1.5));

  struct Tile {
    Ref<PhotoShootRequester> requester = MakeTile();
    int subject = kNothing;
  } tiles[6];
  std::vector<std::pair<int, Ref<Texture>>> shown;
  const auto lookAt = [&](Tile& tile) {
    // A picture at alpha 0 can't be seen, so an old one may still sit there while the tile waits.
    if (!PictureOf(tile.requester) || tile.requester->Get<RawImage>()->GetColor().a == 0) return;
    // A failure here leaves only this lambda, and the run goes on.
    ASSERT_NE(tile.subject, kNothing) << "a withdrawn request was answered";
    if (std::ranges::count(shown, std::pair(tile.subject, PictureOf(tile.requester))) == 0)
      shown.emplace_back(tile.subject, PictureOf(tile.requester));
  };

  Random random(12);
  for (int request = 0; request < 200; ++request) {
    Tile& asking = tiles[random.Range(0, 6)];
    asking.subject = random.Range(0, kSubjects);
    if (asking.subject < kSkins) {
      asking.requester->Init(skins[asking.subject]);
    } else {
      CharacterAppearanceSettings looks = players[asking.subject - kSkins];
      // Adds 0 to 400 to the id, so one subject comes under five ids: some requests find a file
      // and others need a new photo, but the expected picture stays the same.
      looks.playerID += 100 * random.Range(0, 5);
      asking.requester->Init(looks);
    }
    driver.WaitFrames(random.Range(0, 4));
    std::ranges::for_each(tiles, lookAt);

    Tile& disturbed = tiles[random.Range(0, 6)];
    // Of 0 to 24, the values 0 to 3 cancel a waiting tile, but destroy one that isn't waiting,
    // since they fall through to the next branch. 4 to 6 destroy, 7 clears the queue, and the rest
    // do nothing.
    const int mischief = random.Range(0, 25);
    if (mischief < 4 && disturbed.requester->IsWaiting()) {
      disturbed.requester->CancelPhotoShoot();
      disturbed.subject = kNothing;
    } else if (mischief < 7) {
      disturbed.requester->GetObject().Destroy();
      // Puts a new tile with a new requester in its place, with nothing asked yet.
      disturbed = {};
    } else if (mischief == 7 && request < 190) {
      Studio().ClearQueue();
      // Requests still waiting were dropped with the queue, so a picture that turns up in these
      // tiles before they ask again counts as a mistake.
      for (Tile& tile : tiles)
        if (tile.requester->IsWaiting()) tile.subject = kNothing;
    }
  }
  WaitForStudio();
  for (Tile& tile : tiles) {
    EXPECT_TRUE(tile.subject == kNothing || !tile.requester->IsWaiting());
    lookAt(tile);
    // The tiles must go before the check on holders below, or they would still hold their
    // pictures.
    tile.requester->GetObject().Destroy();
  }
  EXPECT_EQ(CharactersInStudio(), 0);

  // Skins first, then players, so that the index here equals the subject number used above.
  std::vector<Bitmap> alone;
  for (const Skin& skin : skins) alone.push_back(Photograph(skin));
  for (const CharacterAppearanceSettings& looks : players) alone.push_back(PhotographAnew(looks));
  // Guards against a run that saw too little for the loop below to mean anything.
  EXPECT_GT(shown.size(), 40);
  for (const auto& [subject, picture] : shown) {
    EXPECT_LE(Difference(picture->ReadPixels(), alone[subject]), kAlike) << subject;
    // By now `shown` must hold the last reference; another holder would keep the picture's memory
    // in use.
    EXPECT_TRUE(picture.IsOnlyHolder()) << "a picture outlives all that showed it";
  }
}

TEST_F(PhotoShootTest, ServesThoseWhoStillWaitAndThePictureFadesIn) {
  // Neither request needs a photo in the end: one tile is destroyed and the other is given a
  // texture by hand. The folder must therefore stay empty.
  const Ref<PhotoShootRequester> gone = MakeTile(), served = MakeTile();
  served->spinner = served->GetObject().Add<CanvasGroup>();
  gone->Init(Looks(1));
  served->Init(Looks(2));
  gone->GetObject().Destroy();
  served->SetTexture(Texture::Load("UI/circle"));

  driver.Wait(0.5);
  // Half visible after half a second, while the spinner has already faded out.
  EXPECT_NEAR(served->Get<RawImage>()->GetColor().a, 0.5, 0.05);
  EXPECT_NEAR(served->spinner->Alpha(), 0, 0.03);
  EXPECT_EQ(PictureOf(served), Texture::Load("UI/circle"));
  EXPECT_THAT(Files::List(kFolder), IsEmpty());
}

TEST_F(PhotoShootTest, SubscribersMirrorAPictureUntilItIsReleased) {
  const Ref<PhotoShootRequester> source = MakeTile(), mirror = MakeTile();
  const Ref<RenderTexture> first = Make<RenderTexture>(4, 4);
  source->AddRenderTextureSubscriber(mirror);
  source->SetRenderTexture(first);
  // Setting null is no release: the source goes on showing the first picture.
  source->SetRenderTexture(nullptr);
  EXPECT_EQ(PictureOf(source), first);

  source->ReleaseRenderTexture();
  EXPECT_FALSE(PictureOf(source));
  // The release also ended the subscription, so the mirror keeps the first picture and never gets
  // this one.
  source->SetRenderTexture(Make<RenderTexture>(4, 4));
  EXPECT_EQ(PictureOf(mirror), first);
}

/// With PICTURES naming a folder, the photos are saved there.
TEST_F(PhotoShootTest, EveryHairStyleFitsThePictureOnTheLongestAndTheBroadestHead) {
  constexpr int kLong = 1, kBroad = 7;
  const AccessorySettings& lists = Master().accessorySettings;
  for (const int lattice : {kLong, kBroad}) {
    for (int hair = 0; hair < std::ssize(lists.hairAndHats); ++hair) {
      CharacterAppearanceSettings looks{.latticeDeformId = lattice};
      // The broad head has all twelve weights at 100 except weight 1, which is 0; the long head is
      // the exact reverse.
      looks.blendShapeSettings.headBlendShapeWeights.assign(12, lattice == kBroad ? 100 : 0);
      looks.blendShapeSettings.headBlendShapeWeights[1] = lattice == kBroad ? 0 : 100;
      looks.blendShapeSettings.FitBodyToHead();
      looks.decalIds = {.skinRampId = 3, .hairRampId = 2};
      // Walks through each list as the hair changes, so that hair styles meet varied extras: hair
      // 5 on lattice 7 with a list of 4 gives 12 % 4 = 0. A list must not be empty, as the
      // remainder by zero is undefined.
      const auto turn = [&](const auto& list) { return (hair + lattice) % static_cast<int>(list.size()); };
      looks.accessoryIds = {hair,          turn(lists.eyeWear),  turn(lists.beards),        turn(lists.headphones),
                            hair % 7 == 3, turn(lists.earrings), turn(lists.nosePiercings), turn(lists.eyePiercings)};

      const Bitmap photo = PhotographAnew(looks);
      // Sums the alpha along three edges and leaves out the one at y 511. Alpha is never negative,
      // so a sum of 0 means that nothing touches these edges.
      int rim = 0;
      for (int along = 0; along < 512; ++along)
        rim += photo.At(along, 0).a + photo.At(0, along).a + photo.At(511, along).a;
      EXPECT_EQ(rim, 0) << "lattice " << lattice << ", hair " << hair;
      if (const char* folder = std::getenv("PICTURES"))
        photo.SavePng(Format("{0}/head-{1}-{2}.png", folder, lattice, FormatPadded(hair, 2)));
    }
  }
}

}  // namespace
}  // namespace vexa
