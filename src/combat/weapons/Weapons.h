// All weapons of a ship: the fixed ones, then those mounted on its hard points. Saves count on this order. They fire in
// groups, at the pilot's request: a group is all weapons of one type that point forward, or all that point back.
#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "combat/weapons/HardPoint.h"

namespace game {

class ShipInputInterface;

class Weapons : public engine::Behaviour {
  BEHAVIOUR(Weapons, Behaviour)

 public:
  bool CanShoot(eCannonType cType, bool backCannon) const;
  bool CanShoot(eFireButtonType button, bool backCannon) const;
  void Shoot(eCannonType cType, engine::Vec3 pos, const Hull* h, bool backCannon);  // `h`: for guided missiles
  void Shoot(eCannonType cType);  // front and back, each straight ahead

  // "2@1@-1@": two hard points, candidate 1 on the first, the second empty. What cannot be read mounts nothing.
  std::string GetHardPointsSaveString() const;
  void LoadHardPointsFromString(std::string_view s);
  void ActivateHardPointCannon(int hardPointIndex, int cannonIndex);
  const std::vector<engine::Ref<HardPoint>>& GetHardPointsList() const { return hardPoints; }
  HardPoint* GetFirstHardPoint() const { return hardPoints.empty() ? nullptr : hardPoints.front().Get(); }
  HardPoint* GetHardPointForCannon(const Cannon* c) const;
  void AddCannon(Cannon& c) { cannons.push_back(c); }
  void RemoveCannon(const Cannon& c);

  const std::vector<engine::Ref<Cannon>>& GetCannonsList() const { return cannons; }
  int GetCannonsCount() const { return int(cannons.size()); }
  Cannon* GetCannon(int index) const;
  Cannon* GetFirstCannon(eCannonType cType, bool backCannon) const;
  Cannon* GetFirstCannon(eFireButtonType button, bool backCannon) const;
  Cannon* GetFirstBackCannon() const;
  bool Has(eCannonType cType) const { return Has(cType, false) || Has(cType, true); }
  bool Has(eCannonType cType, bool backCannon) const { return GetFirstCannon(cType, backCannon); }
  bool HasEnergetic() const;
  bool HasBackCannons() const { return GetFirstBackCannon(); }
  bool HasHomingRockets() const;
  bool Contains(const Cannon* c) const;
  eMissile GetMissileType(eCannonType cType, bool backCannon) const;
  int GetBarrelsNum(eCannonType cType) const;

  int GetAmmoCount(bool rocket, bool backCannon) const;  // of the launchers, or else of the guns
  bool HasAmmo(eCannonType cType, bool backCannon) const;
  bool HasAnyAmmoLeft() const;
  bool NeedReload(eCannonType cType, bool backCannon) const { return GetMissingAmmo(cType, backCannon) > 0; }
  bool NeedReload() const;
  int GetMissingAmmo(eCannonType cType, bool backCannon) const;
  void ExtendShootTime(eCannonType cType, int t);  // by so many shots
  void ReloadAll();
  void Reload(eCannonType cType, bool backCannon);

  void OnCreate() override;
  void OnFrame() override;

 private:
  template <class Test>
  Cannon* First(Test test) const;
  template <class Count>
  int Sum(Count count) const;
  void ListCannons();
  void Serve(bool& request, eFireButtonType button);

  std::vector<engine::Ref<Cannon>> cannons;
  std::vector<engine::Ref<HardPoint>> hardPoints;
  engine::Ref<ShipInputInterface> sii;
  std::array<double, 2 * size_t(eCannonType::num)> nextShootTime{};  // of the front groups, then of the back ones
};

}  // namespace game
