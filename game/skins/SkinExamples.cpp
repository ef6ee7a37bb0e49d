// What the skins' dialogs are filled with when they are shown alone.

#include "game/economy/ExampleData.h"
#include "game/economy/ItemReplies.h"
#include "game/net/ApiCalls.h"
#include "game/skins/filters/SkinFilterMore_Modal.h"
#include "game/skins/filters/SkinFilterRarity_Modal.h"
#include "game/skins/filters/SkinFilterSorting_Modal.h"
#include "game/skins/filters/SkinFilterType_Modal.h"
#include "game/skins/filters/SkinFilterWearAndTear_Modal.h"
#include "game/skins/older/SkinFilterName_Modal.h"

namespace vexa {

namespace {

// Serves the dialogs whose Init takes a closing answer, the skins and then any old values. Those
// values are template arguments: FillCounts<SkinFilterRarity_Modal, 0, 4> passes 0 and 4 at the
// end, while FillCounts<SkinFilterType_Modal> passes nothing more.
template <class Dialog, auto... oldValues>
void FillCounts(Object& dialog, const Json& data) {
  dialog.Get<Dialog>()->Init(ClosingAnswer(dialog), ItemReplies::Skins(data), oldValues...);
}

// Can't be a FillCounts, because a string literal such as "" is not allowed as a template
// argument.
void FillMore(Object& dialog, const Json& data) {
  dialog.Get<SkinFilterMore_Modal>()->Init(ClosingAnswer(dialog), ItemReplies::Skins(data), "", 1);
}

// This filler and the next need no skins, so they stand in the table directly, without ExampleFrom
// and an API call.
void FillSorting(Object& dialog) { dialog.Get<SkinFilterSorting_Modal>()->Init(ClosingAnswer(dialog), true, 2); }
void FillName(Object& dialog) { dialog.Get<SkinFilterName_Modal>()->Init(ClosingAnswer(dialog), "Storm"); }

const Preview::Example examples[] = {
    {"Modals/filters/SkinFilterRarity_Modal",
     ExampleFrom<ApiCalls::GET_SKINS, FillCounts<SkinFilterRarity_Modal, 0, 4>>},
    {"Modals/filters/SkinFilterWearAndTear_Modal",
     ExampleFrom<ApiCalls::GET_SKINS, FillCounts<SkinFilterWearAndTear_Modal, 0, 4>>},
    {"Modals/filters/SkinFilterType_Modal", ExampleFrom<ApiCalls::GET_SKINS, FillCounts<SkinFilterType_Modal>>},
    {"Modals/filters/SkinFilterMore_Modal", ExampleFrom<ApiCalls::GET_SKINS, FillMore>},
    {"Modals/filters/SkinFilterSorting_Modal", FillSorting},
    {"Modals/older/SkinFilterName_Modal", FillName},
};

}  // namespace

}  // namespace vexa
