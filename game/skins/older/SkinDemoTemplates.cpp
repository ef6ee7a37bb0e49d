/*
 * Describes the scene's templates; those in the four lists are optional, the single ones needed.
 */
#include "game/skins/older/SkinDemoTemplates.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinDemoTemplates, Component, pages, subPages, modals, warnings, skinViewerModal, skinFilterModal,
                   sniperRifleModel, rifleModel, pistolModel, playerModel)

}  // namespace vexa
