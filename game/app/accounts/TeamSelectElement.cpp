/*
 * Describes the row's parts to the component system, and adds no behaviour of its own.
 */
#include "game/app/accounts/TeamSelectElement.h"

namespace vexa {

DESCRIBE_COMPONENT(TeamSelectElement, Component, logoRequester, keepBtn, createdLabel, createdDateTxt, cashAmountTxt,
                   youthTokenAmountTxt, ladderTokenAmountTxt, selectedParent, deselectedParent, keepBtnRadioOn,
                   keepBtnRadioOff)

}  // namespace vexa
