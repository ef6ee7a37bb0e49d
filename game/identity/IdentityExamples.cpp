// What `./play --show` needs for the logo and shirt templates that no menu leads to.

#include "engine/draw/MeshRenderer.h"
#include "engine/platform/Files.h"
#include "engine/ui/Image.h"
#include "game/app/DataManager.h"
#include "game/app/Preview.h"
#include "game/identity/LogoShoot.h"
#include "game/identity/TShirtShoot.h"
#include "game/identity/creation/KitRefusalNotice.h"
#include "game/identity/older/ClubLogoConfig.h"
#include "game/identity/older/LogoPhotoshootController.h"
#include "game/identity/older/editor/LogoCreatorController.h"
#include "game/identity/shirt/creator/TShirtCreatorController.h"
#include "game/net/APICallManager.h"
#include "game/squad/Team.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {
namespace {

/// Fetches the player's team, and leaves its logo on the device as creating the team does, unless one is there.
Task PrepareOwnLogo() {
  APICallManager::Instance()->Post("settings/get-settings", [](const Json& reply) {
    DataManager::Instance().SetTeam(std::make_shared<Team>(Read<TeamDTO>(Member(reply, "data"), "team")));
  });
  co_await Until([] { return bool(DataManager::Instance().GetTeam()); });

  const Ref<LogoShoot> studio = PageManager::Instance()->logoShoot;
  const std::string picture = studio->logoSettings.OwnFiles().PicturePath();
  if (Files::Exists(picture)) co_return;
  studio->PrepareData(DataManager::Instance().GetTeam()->logo());
  studio->GetLogoTexture();
  studio->SaveLogoData();
  co_await Until([&] { return Files::Exists(picture); });
}

Task ShowWithOwnLogo(Preview& preview, Preview::Fill fill) {
  co_await PrepareOwnLogo();
  preview.Show(std::move(fill));
}

template <void (*fill)(Object&)>
Task WithOwnLogo(Preview& preview) {
  return ShowWithOwnLogo(preview, fill);
}

Task WithOwnShirt(Preview& preview) {
  co_await PrepareOwnLogo();
  const auto creator = Template::Load("TShirt/Creator")->Instantiate<TShirtCreatorController>();
  co_await Until([] { return Files::Exists(TShirtSettings().OwnFiles().PicturePath()); });
  creator->CleanUp();
  preview.Show();
}

Task ShowLogoChange(Preview& preview) {
  co_await PrepareOwnLogo();
  preview.Show(PageOptions().Add("UpdatingLogo", true));
}

void ShowRefusal(Object& notice) { notice.Get<KitRefusalNotice>()->Show(*ParseJson(R"({"error": "name_taken"})")); }

void AsItIs(Object&) {}

template <class Controller>
void RandomizeOnly(Object& module) {
  module.Get<Controller>()->randomizeOnly = true;
}

void GivePosterItsSquare(Object& sample) {
  MeshData square;
  square.geometry.positions = {{-0.5f, -0.5f, 0}, {-0.5f, 0.5f, 0}, {0.5f, 0.5f, 0}, {0.5f, -0.5f, 0}};
  square.geometry.normals.assign(4, {0, 0, -1});
  square.uv[0] = {{0, 1}, {0, 0}, {1, 0}, {1, 1}};
  // It turns, so it has a back of its own, where the name reads the right way round too.
  for (std::size_t corner = 0; corner < 4; ++corner) {
    square.geometry.positions.push_back(square.geometry.positions[corner] * Vec3(-1, 1, 1));
    square.geometry.normals.emplace_back(0, 0, 1);
    square.uv[0].push_back(square.uv[0][corner]);
  }
  square.subMeshes = {{0, 1, 2, 0, 2, 3, 4, 5, 6, 4, 6, 7}};
  sample.GetBelow<MeshRenderer>()->SetMesh(Make<Mesh>(std::move(square)));
}

void ShowClubLogos(Object& sample) {
  ClubLogoConfig config;
  config.EditorUpdateList();
  for (const ClubLogoDefinition& club : config.clubLogos)
    if (const Ref<Object> image = sample.FindBelow("club " + std::to_string(club.id)))
      image->Get<Image>()->SetSprite(config.GetClubLogoSprite(club.id));

  const Team& team = *DataManager::Instance().GetTeam();
  const Ref<RawImage> target = sample.FindBelow("teamLogo")->Get<RawImage>();
  sample.Get<LogoPhotoshootController>()->SetLogoFromJSON(team.teamID(), target, team.logo(), {});
}

const Preview::Example examples[] = {
    {"Pages/LogoCreator_Page#change", ShowLogoChange},
    {"Pages/ShirtCreator_Page", WithOwnLogo<AsItIs>},
    {"Rows/identity/RefusalNotice", ShowRefusal},
    {"Logo/Editor", WithOwnLogo<AsItIs>},
    {"Logo/Editor#randomize", WithOwnLogo<RandomizeOnly<LogoCreatorController>>},
    {"TShirt/Creator", WithOwnLogo<AsItIs>},
    {"TShirt/Creator#randomize", WithOwnLogo<RandomizeOnly<TShirtCreatorController>>},
    {"Samples/Kits/ClubLogos", WithOwnLogo<ShowClubLogos>},
    {"Samples/Kits/LogoReciever3D", WithOwnLogo<GivePosterItsSquare>},
    {"Samples/Kits/TestRetrieve", WithOwnLogo<AsItIs>},
    {"Samples/Kits/TShirtTestRetrieve", WithOwnShirt},
};

}  // namespace
}  // namespace vexa
