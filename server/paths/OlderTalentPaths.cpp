// The older talent tree, which has a pool of points of its own and changes nothing else in the world.

#include <span>

#include "server/wire/Records.h"

namespace server {
namespace {

struct TreeTalent {
  std::string_view type;
  int tier;
  int points;
  std::vector<int> needs = {};  // places in its tree
};

const std::vector<TreeTalent> kTrees[] = {
    {
        {"partnership_manager", 1, 5},
        {"luck", 1, 5},
        {"stream_revenue", 2, 5, {0}},
        {"sponsor_revenue", 2, 5, {0}},
        {"bootcamp_tactics", 2, 5, {1}},
        {"talent_scout", 2, 5, {1}},
        {"follower_loyalty", 3, 3, {2}},
        {"merchandise", 3, 4, {3}},
        {"lower_upgrade_cost", 3, 1, {3, 4}},
        {"exceptional_talent_scout", 3, 5, {5}},
        {"donations", 4, 2, {6}},
        {"legendary_tactics", 4, 2, {4}},
        {"legendary_talent_scout", 4, 2, {9}},
        {"oil_sheik", 5, 1, {10, 7}},
        {"extra_hold_talent_scout", 5, 1, {12}},
    },
    {
        {"aim_practice", 1, 6},
        {"sports_psycologist", 1, 6},
        {"ingame_experience", 1, 6},
        {"flick_aim_practice", 2, 6, {0}},
        {"reflexes_aim_practice", 2, 6, {0}},
        {"cross_hair_positioning_aim_practice", 2, 6, {0}},
        {"communication_sports_psycologist", 2, 6, {1}},
        {"morale_sports_psycologist", 2, 6, {1}},
        {"calling_sports_psycologist", 2, 6, {1}},
        {"prefire_ingame_experience", 2, 6, {2}},
        {"spider_sense__ingame_experience", 2, 6, {2}},
        {"grenades__ingame_experience", 2, 6, {2}},
        {"improved_aim_when_t", 3, 1, {3, 4, 5}},
        {"clutch_king", 3, 1, {6, 7, 8}},
        {"improved_game_sense_when_ct", 3, 1, {9, 10, 11}},
        {"nutrition_coach", 5, 1, {12, 13, 14}},
    },
    {
        {"counterterrorist_analyst", 1, 5},
        {"terrorist_analyst", 1, 5},
        {"improved_forcebuy_rounds", 2, 3, {0}},
        {"legendary_tactics_3", 2, 6, {2}},
        {"grenade_prediction", 2, 3, {5}},
        {"improved_eco_rounds", 2, 3, {1}},
        {"improved_fullbuy_rounds", 3, 3, {2}},
        {"veto_fortune", 3, 3, {8}},
        {"legendary_tactics_2", 3, 6, {5}},
        {"improved_ct_tactics_overpass", 4, 3, {6}},
        {"improved_ct_tactics_nuke", 4, 3, {6}},
        {"improved_ct_tactics_inferno", 4, 3, {6}},
        {"improved_ct_tactics_train", 4, 3, {6}},
        {"improved_t_tactics_cache", 4, 3, {8}},
        {"improved_t_tactics_dust2", 4, 3, {8}},
        {"improved_t_tactics_mirage", 4, 3, {8}},
        {"legendary_tactics_1", 5, 1, {9, 10, 11, 12, 13, 14, 15}},
    },
};

int PointsToOpen(int tier) { return 5 * (tier - 1); }

/// One team's points in the three trees.
class Trees {
 public:
  explicit Trees(const Call& call) : total(call.Caller().staff.Level()), id(call.Caller().id), world(call.world) {}

  int Owned(const TreeTalent& talent) const {
    const auto found = world.treePoints.find({std::string(talent.type), id});
    return found == world.treePoints.end() ? 0 : found->second;
  }

  int SpentIn(std::span<const TreeTalent> tree) const {
    int spent = 0;
    for (const TreeTalent& talent : tree) spent += Owned(talent);
    return spent;
  }

  int Spent() const { return SpentIn(kTrees[0]) + SpentIn(kTrees[1]) + SpentIn(kTrees[2]); }

  /// The page offers the second tier at any number of points.
  bool CanUpgrade(std::span<const TreeTalent> tree, const TreeTalent& talent) const {
    const bool isOpen = talent.tier <= 2 || SpentIn(tree) >= PointsToOpen(talent.tier);
    return isOpen && Spent() < total && Owned(talent) < talent.points &&
           std::ranges::all_of(talent.needs, [&](int place) { return Owned(tree[place]) > 0; });
  }

  void Upgrade(const TreeTalent& talent) { ++world.treePoints[{std::string(talent.type), id}]; }

  const int total;

 private:
  Id id;
  World& world;
};

Json GetTalentTree(const Call& call) {
  const Trees trees(call);
  Json json = {{"points_total", trees.total}, {"points_spent", trees.Spent()}};
  for (int number = 1; const std::vector<TreeTalent>& tree : kTrees) {
    const auto write = [&](const TreeTalent& talent) -> Json {
      return {{"type", talent.type},
              {"tier", talent.tier},
              {"owned", trees.Owned(talent)},
              {"max_points", talent.points},
              {"can_upgrade", trees.CanUpgrade(tree, talent)}};
    };
    json["tree"][std::to_string(number++)] = {{"talents", ArrayOf(tree, write)}, {"points", trees.SpentIn(tree)}};
  }
  for (int tier = 2; tier <= 5; ++tier) json["tier_requirements"][std::to_string(tier)] = PointsToOpen(tier);
  return json;
}

Json AddTalent(const Call& call) {
  Trees trees(call);
  for (const std::vector<TreeTalent>& tree : kTrees)
    for (const TreeTalent& talent : tree) {
      if (talent.type != call.request.Field("talent") || !trees.CanUpgrade(tree, talent)) continue;
      trees.Upgrade(talent);
      return {{"success", true}};
    }
  return {{"success", false}};
}

const Paths paths = {{"team/get-talent-tree", GetTalentTree}, {"team/add-talent", AddTalent}};

}  // namespace
}  // namespace server
