#include "game/tutorial/help/OnPageHelp_Doc.h"

namespace vexa {

DESCRIBE_COMPONENT(OnPageHelp_Doc, Component, listOfDocuments)

}  // namespace vexa
