/*
 * Looks up a country's translated name and its continent by its code. The name comes from
 * LocalizeHelper, while the continent is found in a constant table and isn't translated.
 */
#include "game/ui/toolkit/language/CountryHelper.h"

#include "engine/core/Text.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {
namespace {

struct Continent {
  std::string_view name;
  std::string_view codes;
};

// The codes in a row are separated by spaces. A code belongs in one row: the search stops at the
// first match, so a second entry further down has no effect.
constexpr Continent kContinents[] = {
    {"Africa",
     "ao bf bi bj bw cd cf cg ci cm cv dj dz eg eh er et ga gh gm gn gq gw ke km lr ls ly ma mg ml mr mu mw mz "
     "na ne ng re rw sc sd sh sl sn so ss st sz td tf tg tn tz ug yt za zm zw"},
    {"Antarctic", "aq bv gs hm"},
    {"Asia",
     "ae af am bd bh bn bt cc cn cx hk id il in io iq ir jo jp kg kh kp kr kw la lb lk mm mn mo mv my np om ph "
     "pk ps qa sa sg sy th tj tl tm tw uz vn ye"},
    {"Europe",
     "ad al at ax az ba be bg by ch ct cy cz de dk ee en es fi fo fr ge gg gi gr hr hu ie im is it je kz li lt "
     "lu lv mc md me mk mt nl no pl pt ro rs ru se si sj sk sm sx tr ua va"},
    {"North America",
     "ag ai bb bl bm bs bz ca cr cu dm do gd gl gp gt hn ht jm kn ky lc mf mq ms mx ni pa pm pr sv tc um us vc "
     "vg vi"},
    {"Oceania", "as au ck fj fm gu ki mh mp nc nf nr nu nz pf pg pn pw sb tk to tv vu wf ws"},
    {"South America", "ar aw bo bq br cl co cw ec fk gf gy pe py sr tt uy ve"},
};

}  // namespace

CountryHelper::Country CountryHelper::GetCountry(std::string_view code) {
  return {std::string(code), LocalizeHelper::CountryName(code), getContinent(code)};
}

// Compares whole words with their case: "de" gives "Europe", but "DE" gives "Unknown".
std::string CountryHelper::getContinent(std::string_view code) {
  for (const Continent& continent : kContinents)
    for (const std::string_view member : Words(continent.codes))
      if (member == code) return std::string(continent.name);
  return "Unknown";
}

}  // namespace vexa
