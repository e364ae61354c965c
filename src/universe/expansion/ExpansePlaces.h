// Finds the best free place of a star system for something that a nation wants to build there.
#pragma once

#include <string_view>
#include <unordered_map>
#include <vector>

#include "state/nations/eNation.h"
#include "universe/expansion/ExpanseModule.h"
#include "universe/galaxy/SpaceLocation.h"
#include "universe/galaxy/StarSystem.h"

namespace game {

class ExpansePlaces {
 public:
  ExpansePlaces(const StarSystem& ss, eNation nation);

  SpaceLocationPtr FindBest(ExpanseModule::UnitLocation where) const;
  // Low above the same planet, so that it serves what is on the ground there.
  SpaceLocationPtr FindLowOrbitNear(const SpaceLocation& ground) const;

 private:
  bool IsFree(const SpaceLocation& place) const;
  float GetGroundScore(const SpaceLocation& place) const;
  float GetSpaceScore(const SpaceLocation& place) const;
  float GetNeighbourhoodScore(const SpaceLocation& place, float selfScore) const;

  const StarSystem& ss_;
  const eNation nation_;
  std::unordered_map<std::string_view, const Fleet*> fleets_;  // by the place where they stand
};

}  // namespace game
