#include "server/save/SaveWriter.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace server {

void SaveWriter::WriteText(std::string_view text) {
  if (!std::ranges::all_of(text, [](char letter) { return letter >= ' ' && letter <= '~'; })) {
    // What a client sent needn't be UTF-8.
    text_ += nlohmann::json(text).dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
    return;
  }
  text_ += '"';
  for (const char letter : text) {
    if (letter == '"' || letter == '\\') text_ += '\\';
    text_ += letter;
  }
  text_ += '"';
}

}  // namespace server
