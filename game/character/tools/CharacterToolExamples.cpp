// The developers' tools for people, to which no menu leads: `./play --show Characters/Tools/Designer`.

#include "game/app/Preview.h"

namespace vexa {
namespace {

const Preview::Example examples[] = {{"Characters/Tools/Designer"},
                                     {"Characters/Tools/ConfigurationRunner"},
                                     {"Characters/Tools/QuickRunner"},
                                     {"Characters/Tools/SeedInspector"}};

}  // namespace
}  // namespace vexa
