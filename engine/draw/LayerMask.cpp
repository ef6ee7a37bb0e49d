#include "engine/draw/LayerMask.h"

#include <sstream>
#include <stdexcept>

namespace engine {

void ParseValue(std::string_view text, LayerMask& mask) {
  mask = text == "all" ? LayerMask::All() : LayerMask{};
  if (text == "all" || text == "none") return;
  std::istringstream numbers{std::string(text)};
  do {
    int layer = 0;
    if (!(numbers >> layer) || layer < 0 || layer > 31)
      throw std::runtime_error("expected \"all\", \"none\" or layers from 0 to 31");
    mask.bits |= LayerMask::Of({layer}).bits;
  } while (!numbers.eof());
}

}  // namespace engine
