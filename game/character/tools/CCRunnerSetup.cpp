/*
 * Runs a tool screen where clicks change one set of character settings and rebuild the person from
 * it. Ids() ties each word to the address of its number, and the rows, the commands and the
 * display all go through that list. The listeners change a setting and then call UpdateSettings,
 * which shows the ids, replaces the character and picks the background. Start makes the id rows
 * before its first UpdateSettings, which writes into them. Props are kept apart, and adding or
 * deleting one rebuilds nobody.
 */
#include "game/character/tools/CCRunnerSetup.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/platform/Input.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/character/CharacterAnimationController.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

DESCRIBE_COMPONENT(CCRunnerSetup, Component, stage, characterSettings, AnimationID, background, CCFromConfig, UIHolder,
                   backgroundHolder, SpawnedItemsHolder, idRowTemplate, SpawnItemTemplate, idContent, SpawnContent,
                   spawnablePrefabs, IDListener, AnimationListener, BackgroundListener, UpdateSettings)

void CCRunnerSetup::Start() {
  CCFromConfig->Setup("Create Character From Config", {this, &CCRunnerSetup::UpdateSettings});
  MakeIdRows();
  MakeSpawnRows();
  UpdateSettings();
}

void CCRunnerSetup::LateUpdate() {
  if (Input::KeyDown("r")) UIHolder->SetActive(!UIHolder->IsActive());
}

void CCRunnerSetup::IDListener(const std::string& command) {
  // Words can hold one another: "EyeBrow+" contains both "Eye" and "EyeBrow", and the longer one
  // makes it change the eyebrow.
  NamedId meant{};
  for (const NamedId& named : Ids())
    if (Contains(command, named.word) && named.word.size() > meant.word.size()) meant = named;
  // A command without a known word changes no id, but the character is still rebuilt. The ids
  // aren't clamped: "Hair-" at 0 gives -1.
  if (meant.id) {
    if (Contains(command, "+")) ++*meant.id;
    if (Contains(command, "-")) --*meant.id;
    if (Contains(command, "Reset")) *meant.id = 0;
  }
  UpdateSettings();
}

// The number must be a value of CharacterLocationType, since the cast doesn't check it.
void CCRunnerSetup::AnimationListener(int animID) {
  AnimationID = static_cast<CharacterLocationType>(animID);
  UpdateSettings();
}

void CCRunnerSetup::BackgroundListener(int bgID) {
  background = static_cast<BackgroundScene>(bgID);
  UpdateSettings();
}

void CCRunnerSetup::UpdateSettings() {
  // Comes before the build, so that the ids on the screen are up to date even if the build throws.
  ShowIds();
  try {
    stage->ShowCharacter(stage->_characterCreator->CreateCharacter(characterSettings));
    // Reads the front of the stage's list, so the new character has to be shown first.
    stage->activeCharacters.front()->Get<CharacterAnimationController>()->SetLocationType(AnimationID);
    // Empty is 0 and has no scene, so the child at index n belongs to the value n + 1. For Office,
    // which is 3, the child at index 2 goes on and the others off; for Empty all go off.
    for (const Ref<Object>& scene : backgroundHolder->Children())
      scene->SetActive(scene->SiblingIndex() + 1 == static_cast<int>(background));
  } catch (const std::exception& failure) {
    Log::Error(Format("Missing: {0}", failure.what()));
  }
}

void CCRunnerSetup::Add(const Ref<Template>& prop) {
  Log::Info("Add Instance of " + prop->Name());
  SpawnedItems.push_back(prop->Instantiate(SpawnedItemsHolder));
}

void CCRunnerSetup::Delete(const Ref<Template>& prop) {
  Log::Info("Delete Instance of " + prop->Name());
  if (SpawnedItems.empty())
    return Log::Info("Spawned List is empty or null please add an item first before trying to delete");
  // Add appends, so the first match is the oldest. A name matches if it contains the prop's:
  // "Chair" would also find an instance named "ChairTall".
  const auto instance =
      std::ranges::find_if(SpawnedItems, [&](const Ref<Object>& item) { return Contains(item->Name(), prop->Name()); });
  if (instance == SpawnedItems.end()) return;
  (*instance)->Destroy();
  // Comes after Destroy, because erasing invalidates the iterator.
  SpawnedItems.erase(instance);
}

// The pointers lead into this object's own fields, so a write through one changes the settings
// directly. Each word also names a row, and has to be unique for ShowIds to find the right one.
std::vector<CCRunnerSetup::NamedId> CCRunnerSetup::Ids() {
  AccessoryIdSettings& worn = characterSettings.accessoryIds;
  DecalIdSettings& decals = characterSettings.decalIds;
  BodyTextureIdsSettings& body = characterSettings.bodyTextureIds;
  return {{"Hair", &worn.hairAndHatsId},
          {"EyeWear", &worn.eyeWearId},
          {"BeardAccessory", &worn.beardId},
          {"Headphones", &worn.headphonesId},
          {"Scarf", &worn.scarfId},
          {"Earing", &worn.earringsId},
          {"NosePiercing", &worn.nosePiercingId},
          {"EyePiercing", &worn.eyePiercingId},
          {"SkinRamp", &decals.skinRampId},
          {"HairRamp", &decals.hairRampId},
          {"EyeBrow", &decals.eyebrowId},
          {"BeardDecal", &decals.beardId},
          {"Zone1Eyes", &decals.zone1EyesId},
          {"Zone2Nose", &decals.zone2NoseId},
          {"Zone3Chin", &decals.zone3ChinId},
          {"Freckle", &decals.freckleId},
          {"Extra", &decals.extraId},
          {"Eye", &decals.eyeId},
          {"Tshirt", &body.tShritId},
          {"Pants", &body.pantsId},
          {"Arms", &body.armsId},
          {"Posture", &PostureID}};
}

// The row takes the word as its name because ShowIds looks it up by that. The template needs a
// child "word" for this method and a child "value" for ShowIds.
void CCRunnerSetup::MakeIdRows() {
  for (const NamedId& named : Ids()) {
    const std::string word(named.word);
    const Ref<Object> row = idRowTemplate->Instantiate(idContent);
    row->SetName(word);
    row->Find("word")->Get<Label>()->SetPlainText(word);
    // Each button is named as what it adds to the command.
    for (const Ref<Button>& button : row->GetAllBelow<Button>())
      button->onClick.Add(this, [this, command = word + button->GetObject().Name()] { IDListener(command); });
  }
}

// The order of the children in the row template matters: the first is the button that deletes, the
// second the one that adds and carries the label.
void CCRunnerSetup::MakeSpawnRows() {
  for (const Ref<Template>& prop : spawnablePrefabs) {
    const Ref<Object> row = SpawnItemTemplate->Instantiate(SpawnContent);
    row->SetName(prop->Name());
    row->Child(0)->Get<Button>()->onClick.Add(this, [this, prop] { Delete(prop); });
    row->Child(1)->Get<Button>()->onClick.Add(this, [this, prop] { Add(prop); });
    row->Child(1)->Child(0)->Get<Label>()->SetPlainText(prop->Name());
  }
}

void CCRunnerSetup::ShowIds() {
  for (const NamedId& named : Ids())
    idContent->Find(named.word)->Find("value")->Get<Label>()->SetPlainText(std::to_string(*named.id));
}

}  // namespace vexa
