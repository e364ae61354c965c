// Where on a ship its weapons stand. A recipe names the muzzles of its guns and its turrets; rails and hard points are
// found on the skin of the model.
#pragma once

#include <optional>
#include <vector>

#include "scenery/models/ModelShape.h"

namespace game {

class WeaponPlaces {
 public:
  struct Turret {
    std::string model;
    engine::Mat4 place;
    int index = -1;  // among the turrets of the ship's model; -1: the model has none
  };

  explicit WeaponPlaces(const ModelRecipe& ship);

  // For the next gun: pairs of the model's muzzles, which begin anew when they run out, and the nose for an odd barrel.
  std::vector<engine::Vec3> NextMuzzles(int count);
  std::vector<engine::Vec3> Rails(int count) const;    // under the wings, in pairs
  engine::Vec3 HardPoint(int index, int count) const;  // left and right, and an odd one under the belly
  Turret RearTurret() const;

 private:
  struct Span {
    float from, to;
  };
  std::optional<Span> Thickness(float x, float z) const;
  Span Chord(float& x) const;                      // moves x inward until it meets the ship
  engine::Vec3 Below(float x, float share) const;  // `share` of the chord behind the leading edge

  engine::Vec3 size_;
  ModelShape shape_;
  std::vector<ModelAnchors::Turret> turrets_;
  std::vector<engine::Vec3> muzzles_;  // of the right side, without those of turrets
  size_t nextMuzzle_ = 0;
};

}  // namespace game
