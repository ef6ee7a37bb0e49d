/*
 * Pins the JSON text of the logo and shirt records and checks what becomes of damaged or partial
 * logo texts. Records are compared as text, so the order of the fields, their spelling and the way
 * numbers are written count as much as the values.
 */
#include <gtest/gtest.h>

#include "engine/core/Json.h"
#include "game/identity/LogoDataObject.h"
#include "game/identity/TShirtDataObject.h"
#include "tests/game/support/RecordTable.h"

namespace vexa {

namespace {

TEST(DesignRecords, AreSound) {
  ExpectSoundRecord<LogoDataObject>();
  ExpectSoundRecord<TShirtDataObject>();
}

// Pictures on players' devices are named by hashes of these two texts. If one changes, all of them are drawn anew.

TEST(DesignRecords, ALogosTextNeverChanges) {
  // Covers an escaped quote, letters outside ASCII that stay as they are, whole floats written as
  // -120.0 and a float that needs all its digits. RampName isn't given here and is still written,
  // as an empty string.
  const LogoDataObject logo{{"Ночные \"Owls\"", 1, 0.9f, -120, 2}, {3, 1.15f, 40.5f}, {4, 1, 0, 5, 0.33333334f}, {6}};
  EXPECT_EQ(ToJsonText(logo),
            R"({"TextData":{"TeamName":"Ночные \"Owls\"","Font":1,"Scale":0.9,"VerticalOffset":-120.0,)"
            R"("DeformationIndex":2},"IllustrationData":{"Illustration":3,"Scale":1.15,"VerticalOffset":40.5},)"
            R"("ShapeData":{"Shape":4,"Scale":1.0,"VerticalOffset":0.0,"ShapePattern":5,"PatternTiling":0.33333334},)"
            R"("GradientData":{"Ramp":6,"RampName":""}})");
}

TEST(DesignRecords, AShirtsTextNeverChanges) {
  // The values are given by position, and neighbours differ, so two swapped fields would show in
  // the text.
  const TShirtDataObject shirt{false, 0, 1,    2,    3, 6.1f, 1.18f, 0.72f, 4,   -0.1f,
                               0.2f,  5, 0.3f, 0.4f, 6, 0.5f, 0.6f,  0,     128, 255};
  EXPECT_EQ(ToJsonText(shirt),
            R"({"random":false,"playerID":0,"DetailIndex":1,"ShapeAIndex":2,"ShapeBIndex":3,"LogoScale":6.1,)"
            R"("LogoPositionX":1.18,"LogoPositionY":0.72,"DetailScale":4.0,"DetailOffsetX":-0.1,"DetailOffsetY":0.2,)"
            R"("ShapeAScale":5.0,"ShapeAOffsetX":0.3,"ShapeAOffsetY":0.4,"ShapeBScale":6.0,"ShapeBOffsetX":0.5,)"
            R"("ShapeBOffsetY":0.6,"DetailColor":0,"ShapeColor":128,"CanvasColor":255})");
}

TEST(DesignRecords, TextThatHoldsNoLogoGivesNone) {
  // The last text is well-formed JSON with a word where a number belongs: one field of the wrong
  // type refuses the whole record.
  for (const char* text : {"", "null", "{", "[]", R"({"ShapeData": {"Shape": "round"}})"})
    EXPECT_FALSE(LogoDataObject::Parse(text)) << text;
}

TEST(DesignRecords, AHalfFilledLogoIsMadeDrawable) {
  LogoDataObject logo = LogoDataObject::Parse(R"({"TextData": {"Scale": 0.5}})").value();
  // Scales and a shape that the text leaves out become 1, while the given scale of 0.5 is kept.
  logo.Normalize();
  EXPECT_EQ(ToJsonText(logo), ToJsonText(LogoDataObject{{.Scale = 0.5f}, {.Scale = 1}, {.Shape = 1, .Scale = 1}}));
}

TEST(DesignRecords, RampsAreNamedWithThreeDigits) {
  EXPECT_EQ(GradientObject::RampNameOf(7), "logo_gradient_007");
  EXPECT_EQ(GradientObject::RampNameOf(12), "logo_gradient_012");
}

}  // namespace

}  // namespace vexa
