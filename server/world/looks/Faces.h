#pragma once

#include <cstdint>
#include <string>

// How players look. All of it follows from one seed, which a player keeps for life.

namespace server {

/// As the JSON text of its record.
std::string MakeAppearance(std::uint32_t seed);
/// Whether it could be a youth's: without beard, tattoos, grey hair or a bald head.
bool LooksYoung(std::uint32_t seed);
/// The "hairAndHatsId" of that record.
int HairStyleOf(std::uint32_t seed);

}  // namespace server
