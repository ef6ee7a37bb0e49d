/*
 * Acts as the source of a long recycling list: each row's texts and flag are computed from its
 * index, so no table of rows is stored.
 */
#include "game/samples/SampleLadder.h"

#include "engine/core/Text.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

namespace vexa {

DESCRIBE_COMPONENT(SampleLadder, Component, ladder, row)

void SampleLadder::Start() {
  ladder->SetSource(this);
  ladder->Reload(0.5f);
}

Ref<ListRow> SampleLadder::RowView(RecyclingList& list, int index) {
  static constexpr const char* kTeams[] = {"Night Owls", "Iron Tide", "Red Comets", "Polar Five", "Sandstorm"};
  static constexpr const char* kFlags[] = {"dk", "br", "se", "fr", "kr", "ca", "pl"};
  // The row may have shown another index before, so each part is set anew. Index 12 gets rank 13,
  // flag 12 % 7 = 5 ("ca"), team 12 % 5 = 2 ("Red Comets") and 3000 - 3 = 2997 points.
  const Ref<ListRow> view = list.TakeRow(row);
  const Object& object = view->GetObject();
  object.Find("rank")->Get<Label>()->SetText(std::to_string(index + 1));
  object.Find("flag")->Get<Image>()->SetSprite(Sprite::Load(Format("Flags/{0}", kFlags[index % std::size(kFlags)])));
  object.Find("team")->Get<Label>()->SetText(kTeams[index % std::size(kTeams)]);
  object.Find("points")->Get<Label>()->SetText(std::to_string(3'000 - index / 4));
  return view;
}

}  // namespace vexa
