/*
 * Answers questions about a Linux desktop from the system, SDL, the settings and the data folder.
 * What tests can set or count lives in one DeviceState per app, and the random id in one
 * InstallationId, which takes it from its file or makes and stores a new one.
 */
#include "engine/platform/DeviceInfo.h"

#include <SDL.h>
#include <sys/random.h>

#include <array>
#include <ctime>
#include <fstream>
#include <memory>
#include <system_error>

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/platform/Files.h"
#include "engine/platform/Settings.h"
#include "engine/platform/Window.h"

namespace engine {
namespace {

constexpr size_t kGuidLength = 36;

struct DeviceState {
  int memoryMegabytes = SDL_GetSystemRAM();
  int vibrations = 0;
  bool keptAwake = false;
};

struct InstallationId {
  InstallationId() {
    // `text` has been read from the file by now, since members are set up before this body runs. A
    // missing file or a text of another length leads to a new id.
    if (text.size() == kGuidLength) return;
    text = DeviceInfo::NewGuid();
    Guard("keeping the device's id", [&] { Files::Write("device-id.txt", text); });
  }

  std::string text = Files::Read("device-id.txt").value_or("");
};

}  // namespace

std::string DeviceInfo::Platform() { return "Linux"; }

std::string DeviceInfo::DeviceType() { return "Desktop"; }

std::string DeviceInfo::Model() {
  std::string model;
  std::getline(std::ifstream("/sys/class/dmi/id/product_name"), model);
  return Trim(model).empty() ? "PC" : std::string(Trim(model));
}

int DeviceInfo::MemoryMegabytes() { return PerApp<DeviceState>().memoryMegabytes; }

void DeviceInfo::SetMemoryMegabytes(int megabytes) { PerApp<DeviceState>().memoryMegabytes = megabytes; }

std::string DeviceInfo::UniqueId() { return PerApp<InstallationId>().text; }

std::string DeviceInfo::TimeZoneName() {
  tzset();
  return tzname[0];
}

std::vector<std::string> DeviceInfo::PreferredLanguages() {
  // SDL hands over one block, ended by an entry without a language, that must be freed with
  // SDL_free. A null one gives an empty list.
  const std::unique_ptr<SDL_Locale[], decltype(&SDL_free)> locales(SDL_GetPreferredLocales(), SDL_free);
  std::vector<std::string> codes;
  for (const SDL_Locale* locale = locales.get(); locale && locale->language; ++locale)
    codes.push_back(locale->country ? Format("{0}-{1}", locale->language, locale->country) : locale->language);
  return codes;
}

std::string DeviceInfo::PackageId() { return Settings::Text("package-id"); }

std::string DeviceInfo::NewGuid() {
  std::array<unsigned char, 16> bytes;
  if (getentropy(bytes.data(), bytes.size()) != 0)
    throw std::system_error(errno, std::generic_category(), "no entropy");
  // Keeps the low four bits: 0xB7 becomes 0x47, so the 13th digit is a 4.
  bytes[6] = (bytes[6] & 0x0F) | 0x40;  // version 4: random
  // Sets the top two bits to 10: 0xFF becomes 0xBF, so the 17th digit is 8, 9, a or b.
  bytes[8] = (bytes[8] & 0x3F) | 0x80;

  constexpr std::string_view kDigits = "0123456789abcdef";
  std::string guid;
  for (unsigned char byte : bytes) guid += {kDigits[byte >> 4], kDigits[byte & 15]};
  // The places count the hyphens already put in, so they must go up. The 32 digits become groups
  // of 8, 4, 4, 4 and 12.
  for (size_t place : {8, 13, 18, 23}) guid.insert(place, "-");
  return guid;
}

void DeviceInfo::Vibrate() { ++PerApp<DeviceState>().vibrations; }

int DeviceInfo::VibrationCount() { return PerApp<DeviceState>().vibrations; }

void DeviceInfo::SetKeptAwake(bool keptAwake) {
  PerApp<DeviceState>().keptAwake = keptAwake;
  // Without a window only the wish is noted.
  if (!Window::IsOpen()) return;
  if (keptAwake)
    SDL_DisableScreenSaver();
  else
    SDL_EnableScreenSaver();
}

bool DeviceInfo::IsKeptAwake() { return PerApp<DeviceState>().keptAwake; }

}  // namespace engine
