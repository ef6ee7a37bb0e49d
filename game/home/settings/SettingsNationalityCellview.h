#pragma once

#include <string>
#include <vector>

#include "engine/ui/ListRow.h"
#include "game/Engine.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vexa {

class CustomButton;

/// A row of the country picker: a continent's heading, or some of its flags.
struct SettingsNationalityData {
  static constexpr std::size_t kSlots = 6;

  bool isCountryDivider = false;
  std::string countryContinent;
  std::vector<std::string> flagIds;
};

class SettingsNationalityCellview : public ListRow {
  COMPONENT(SettingsNationalityCellview)

 public:
  void SetData(const SettingsNationalityData& row);

 private:
  void Choose(const std::string& countryID);

  Needed<Object> isDivider, isCountries;
  Needed<Image> continentIcon;
  Needed<Label> continentTxt;
  std::vector<Needed<CustomButton>> countryHolders;
  std::vector<Needed<Image>> flagImages;
  std::vector<Needed<Label>> countryNames;
};

}  // namespace vexa
