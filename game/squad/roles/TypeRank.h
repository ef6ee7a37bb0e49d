#pragma once

#include <string>

#include "game/squad/RoleSkill.h"

namespace vexa {

/// One row of a ranking by role.
struct TypeRank {
  struct Names {
    std::string nickname, firstname, lastname;

    bool operator==(const Names&) const = default;
  };

  TypeRank(int id, Names name, float score, RoleSkillTypes skillType, bool isHighlighted)
      : ID(id), Name(std::move(name)), Score(score), SkillType(skillType), IsHighlighted(isHighlighted) {}

  int ID;
  Names Name;
  float Score;
  RoleSkillTypes SkillType;
  /// The row is the academy's youth.
  bool IsHighlighted;
  /// False adds the full name, for two of one nickname.
  bool UseNickname = true;
};

}  // namespace vexa
