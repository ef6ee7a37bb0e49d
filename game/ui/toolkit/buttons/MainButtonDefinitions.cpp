#include "game/ui/toolkit/buttons/MainButtonDefinitions.h"

#include "engine/core/App.h"
#include "game/ui/toolkit/colors/ColorUtility.h"

namespace vexa {
namespace {

Color Registered(std::string_view key) { return ColorUtility::Instance().GetColor(key); }

struct ButtonColors {
  Color colorWhite = Registered("FullWhite");
  Color colorOrange = Registered("ButtonOrange");
  Color colorBlue = Registered("ButtonBlue");
  Color colorPurple = Registered("ButtonPurple");
  Color colorGreen = Registered("ButtonGreen");
  Color colorRed = Registered("ButtonRed");
  Color colorGreyUndecided = Registered("ButtonGreyUndecided");
  Color colorGreyDisabled = Registered("ButtonGreyDisabled");
};

}  // namespace

Color MainButtonDefinitions::GetColorPreset(MainButtonColorPreset preset) {
  using enum MainButtonColorPreset;
  const ButtonColors& colors = PerApp<ButtonColors>();
  switch (preset) {
    case ORANGE_IMPORTANT: return colors.colorOrange;
    case BLUE_ALTERNATIVE: return colors.colorBlue;
    case PURPLE_CREDITS: return colors.colorPurple;
    case GREEN_WIN: return colors.colorGreen;
    case RED_LOSE: return colors.colorRed;
    case GREY_UNDECIDED: return colors.colorGreyUndecided;
    case GREY_DISABLED: return colors.colorGreyDisabled;
    case WHITE_STANDARD: break;
  }
  return colors.colorWhite;
}

}  // namespace vexa
