#include "game/talents/older/OlderTalentTexts.h"

#include <algorithm>

namespace vexa {
namespace {

using enum Staff::StaffType;
using Levels = OlderTalentTexts::Levels;

constexpr Levels kRevenue = {"Revenue increased by 1%", "Revenue increased by 2%", "Revenue increased by 3%",
                             "Revenue increased by 4%", "Revenue increased by 5%"};
constexpr Levels kDropChance = {"Drop chance increased by 1%", "Drop chance increased by 2%",
                                "Drop chance increased by 3%", "Drop chance increased by 4%",
                                "Drop chance increased by 5%"};
constexpr Levels kStreamRevenue = {"Stream revenue increased by 1%", "Stream revenue increased by 2%",
                                   "Stream revenue increased by 3%", "Stream revenue increased by 4%",
                                   "Stream revenue increased by 5%"};
constexpr Levels kSponsorRevenue = {"Sponsor revenue increased by 1%", "Sponsor revenue increased by 2%",
                                    "Sponsor revenue increased by 3%", "Sponsor revenue increased by 4%",
                                    "Sponsor revenue increased by 5%"};
constexpr Levels kLoyalty = {"Loyalty increased by 5%", "Loyalty increased by 10%", "Loyalty increased by 15%"};
constexpr Levels kRewards = {"Rewards increased by 2%", "Rewards increased by 4%", "Rewards increased by 6%",
                             "Rewards increased by 8%"};
constexpr Levels kUpgradeCosts = {"Upgrade costs decreased by 10%"};
constexpr Levels kDonations = {"Donations increased by 1%", "Donations increased by 2%"};
constexpr Levels kLegendaryDropChance = {"Drop chance increased by 1%", "Drop chance increased by 2%"};
constexpr Levels kAllRevenue = {"All revenue increased by 5%"};
constexpr Levels kExtraHold = {"1x extra hold available for youth pulls"};
constexpr Levels kSkills = {"Skills increased by 0.5%", "Skills increased by 1%",   "Skills increased by 1.5%",
                            "Skills increased by 2%",   "Skills increased by 2.5%", "Skills increased by 3%"};
constexpr Levels kSkillsOnOneSide = {"Skills increased by 3%"};
constexpr Levels kSkillsAlone = {"Skills increased by 1%"};
constexpr Levels kRetirement = {"Retirement postponed by 1 year"};
constexpr Levels kSideSuccess = {"Success rate increased by 1%", "Success rate increased by 2%",
                                 "Success rate increased by 3%", "Success rate increased by 4%",
                                 "Success rate increased by 5%"};
constexpr Levels kSuccess = {"Success rate increased by 1%", "Success rate increased by 2%",
                             "Success rate increased by 3%"};
constexpr Levels kEnemySkills = {"Decrease skills by 2%", "Decrease skills by 3%", "Decrease skills by 4%"};
constexpr Levels kFullBuySuccess = {"Success rate increased by 0.5%", "Success rate increased by 1%",
                                    "Success rate increased by 1.5%"};
constexpr Levels kVetoChance = {"Chance increased by 3%", "Chance increased by 6%", "Chance increased by 9%"};
constexpr Levels kLegendarySuccess = {"Success rate increased by 5%"};

struct Entry {
  Staff::StaffType category;
  std::string_view type, name, description;
  const Levels& levels;
};

constexpr Entry kEntries[] = {
    {BusinessManager, "partnership_manager", "Partnership Manager",
     "Increase the overall revenue made from all income sources", kRevenue},
    {BusinessManager, "luck", "Luck",
     "Increase the drop chance of common or better rarities for Youth Pulls and Tactical Cards", kDropChance},
    {BusinessManager, "stream_revenue", "Stream Revenue", "Increase revenue made from streaming", kStreamRevenue},
    {BusinessManager, "sponsor_revenue", "Sponsor Revenue", "Increase revenue made from sponsor deals",
     kSponsorRevenue},
    {BusinessManager, "bootcamp_tactics", "Bootcamp Tactics",
     "Increase the drop chance of rare or better rarities for Tactic Cards", kDropChance},
    {BusinessManager, "talent_scout", "Talent Scout",
     "Increase the drop chance of rare or better rarities for Youth Pulls", kDropChance},
    {BusinessManager, "follower_loyalty", "Follower Loyalty", "Increase the subscription lifetime of your followers",
     kLoyalty},
    {BusinessManager, "merchandise", "Merchandise", "Increase the quality of match reward chests/cases/lootboxes",
     kRewards},
    {BusinessManager, "lower_upgrade_cost", "Lower Upgrade Cost",
     "Decreased cost to upgrade skin and tactic cards rarities", kUpgradeCosts},
    {BusinessManager, "exceptional_talent_scout", "Exceptional Talent Scout",
     "Increase the drop chance of exceptional or better rarities for Youth Pulls", kDropChance},
    {BusinessManager, "donations", "Donations", "Increase revenue made from follower donations", kDonations},
    {BusinessManager, "legendary_tactics", "Legendary Tactics",
     "Increase the drop chance of legendary rarity for Tactic Cards", kLegendaryDropChance},
    {BusinessManager, "legendary_talent_scout", "Legendary Talent Scout",
     "Increase the drop chance of legendary rarity for Youth Pulls", kLegendaryDropChance},
    {BusinessManager, "oil_sheik", "Oil Sheik", "Increase the overall revenue made from all income sources",
     kAllRevenue},
    {BusinessManager, "extra_hold_talent_scout", "Extra Hold Talent Scout",
     "Gain the ability to hold 2 spins instead of 1 when making Youth Pulls", kExtraHold},
    {Coach, "aim_practice", "Aim Practice", "Increase your team's Flick, Reflexes and Cross Hair Posisioning skills",
     kSkills},
    {Coach, "sports_psycologist", "Sports Psycologist", "Increase your team's Communication, Morale and Calling skills",
     kSkills},
    {Coach, "ingame_experience", "In-Game Experience", "Increase your team's Pre-fire, Spider Sense and Grenade skills",
     kSkills},
    {Coach, "flick_aim_practice", "Flick", "Increase your team's Flick skills", kSkills},
    {Coach, "reflexes_aim_practice", "Reflexes", "Increase your team's Reflex skills", kSkills},
    {Coach, "cross_hair_positioning_aim_practice", "Cross Hair Positioning",
     "Increase your team's Cross Hair Positioning skills", kSkills},
    {Coach, "communication_sports_psycologist", "Communication", "Increase your team's Communication skills", kSkills},
    {Coach, "morale_sports_psycologist", "Morale", "Increase your team's Morale skills", kSkills},
    {Coach, "calling_sports_psycologist", "Calling", "Increase your team's Calling skills", kSkills},
    {Coach, "prefire_ingame_experience", "Pre-Fire", "Increase your team's Pre-fire skills", kSkills},
    {Coach, "spider_sense__ingame_experience", "Spider Sense", "Increase your team's Spider Sense skills", kSkills},
    {Coach, "grenades__ingame_experience", "Grenades", "Increase your team's Grenade skills", kSkills},
    {Coach, "improved_aim_when_t", "Improved Aim When Terrorist",
     "Increase your team's Flick, Reflexes and Cross Hair Posistioning skills when Terrorist", kSkillsOnOneSide},
    {Coach, "clutch_king", "Clutch King", "Increase ALL your team's skills when you only have 1 player alive",
     kSkillsAlone},
    {Coach, "improved_game_sense_when_ct", "Improved Game Sense When Counter-Terrorist",
     "Increase your team's Communication, Morale and Calling skills when Counter-Terrorist", kSkillsOnOneSide},
    {Coach, "nutrition_coach", "Nutrition Coach", "Increase player lifetime by postponing their retirement",
     kRetirement},
    {Analyst, "counterterrorist_analyst", "Counter Terrorist Analyst",
     "Increase Tactic Card Successs rate when Counter-Terrorist", kSideSuccess},
    {Analyst, "terrorist_analyst", "Terrorist Analyst", "Increase Tactic Card Successs rate when Terrorist",
     kSideSuccess},
    {Analyst, "improved_forcebuy_rounds", "Improved Forcebuy Rounds",
     "Increase your chance of winning Force-buy rounds", kSuccess},
    {Analyst, "legendary_tactics_3", "Legendary Tactics III", "Legendary Tactics III", kSkills},
    {Analyst, "grenade_prediction", "Grenade Prediction", "Decrease your enemies' Grenade skills", kEnemySkills},
    {Analyst, "improved_eco_rounds", "Improved Eco Rounds", "Increase your chance of winning Eco rounds", kSuccess},
    {Analyst, "improved_fullbuy_rounds", "Improved Fullbuy Rounds", "Increase your chance of winning Full-buy rounds",
     kFullBuySuccess},
    {Analyst, "veto_fortune", "VETO Fortune",
     "Increase the chance of your highest avaiable prioritized map to be picked in the VETO", kVetoChance},
    {Analyst, "legendary_tactics_2", "Legendary Tactics II", "Legendary Tactics II", kSkills},
    {Analyst, "improved_ct_tactics_overpass", "Improved CT Tactics On Overpass",
     "Increase Tactic Card Successs rate when Counter-Terrorist on Overpass", kSuccess},
    {Analyst, "improved_ct_tactics_nuke", "Improved CT Tactics On Nuke",
     "Increase Tactic Card Successs rate when Counter-Terrorist on Nuke", kSuccess},
    {Analyst, "improved_ct_tactics_inferno", "Improved CT Tactics On Inferno",
     "Increase Tactic Card Successs rate when Counter-Terrorist on Inferno", kSuccess},
    {Analyst, "improved_ct_tactics_train", "Improved CT Tactics On Train",
     "Increase Tactic Card Successs rate when Counter-Terrorist Train", kSuccess},
    {Analyst, "improved_t_tactics_cache", "Improved Terrorist Tactics On Cache",
     "Increase Tactic Card Successs rate when Terrorist on Cache", kSuccess},
    {Analyst, "improved_t_tactics_dust2", "Improved Terrorist Tactics On Dust2",
     "Increase Tactic Card Successs rate when Terrorist on Dust2", kSuccess},
    {Analyst, "improved_t_tactics_mirage", "Improved Terrorist Tactics On Mirage",
     "Increase Tactic Card Successs rate when Terrorist on Mirage", kSuccess},
    {Analyst, "legendary_tactics_1", "Legendary Tactics I", "Increase legendary Tactic Cards Success rate",
     kLegendarySuccess},
};

}  // namespace

OlderTalentTexts OlderTalentTexts::Of(Staff::StaffType category, std::string_view type) {
  constexpr std::string_view kUnknown = "Not found";
  const Entry* entry = std::ranges::find(kEntries, type, &Entry::type);
  if (entry == std::end(kEntries)) return {kUnknown, kUnknown};
  if (entry->category != category) return {kUnknown, kUnknown, entry->levels};
  return {entry->name, entry->description, entry->levels};
}

}  // namespace vexa
