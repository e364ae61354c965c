// Shows one of the player's ships in the hangar, as it is: upgraded, damaged, painted. The other screens of the hangar
// work on the ship that is shown here, and have it built anew after a change: no part of the model outlives that.
#pragma once

#include "state/player/Handles.h"
#include "ui/common/Common.h"
#include "universe/ships/eShip.h"

namespace game {

class PlaneBody;

class PlayerShipsInBase : public Behaviour {
  BEHAVIOUR(PlayerShipsInBase, Behaviour)

 public:
  static void LoadPlane(int i);
  static void LoadPlane(const PlayerShipPtr& pp);
  static void RefreshPlayerPlane();  // after the ship was changed
  static void StoreWeapons();        // the model's weapons and ammunition go into the record, and into the save
  static void PrintState();
  static void SaveGameNow();
  static void SortShips();  // the shown ship stays the one it is
  static void ShowStateIcon(const Ref<MeshRenderer>& icon, const PlayerShip& ship);

  void LoadPlayerPlane();
  void LoadShopShip(ePlayerShip shipID);  // which the player does not own
  void ShowNextPlane() { ShowOtherPlane(1); }
  void ShowPrewPlane() { ShowOtherPlane(-1); }
  void ShowNextReadyToFlyPlane(int dir);
  void ChangePlaneState();
  void PrintName();
  static void PrintName(const Ref<Text3D>& tm1, const Ref<Text3D>& tm2);  // its name and its type
  int GetCurrentShipIndex() const { return pIndex; }
  std::string GetPositionText() const;  // "2/3", among the ships that are docked here
  void ResetIndex();                    // to the first ship that is docked here

  void OnStart() override;
  void OnFrame() override;

  static inline Ref<PlayerShipsInBase> instance;
  static inline Ref<SceneObject> currentShip;
  static inline PlayerShipPtr playerPlane;
  static inline Ref<PlaneBody> planeBody;
  static inline uint32_t revision = 0;  // grows whenever something about the shown ship has changed

  Ref<SceneObject> hangarPos;  // where the ship stands
  Ref<Text3D> tm, tmDetails, tmState, shipNum;
  Ref<MeshRenderer> stateIcon;

 private:
  static constexpr int kMostTries = 102;

  Routine SetUp();
  bool BuildModel(PlayerShipPtr ship);  // false: it has no template
  void Present();
  Routine ShowDamage();
  void ShowOtherPlane(int step);  // the next one in that direction that is docked here
  static std::string StateText();

  int pIndex = 0;
  int ownedShips = 0;       // when it was last printed
  std::string loadedCargo;  // into the model

  static inline eShip framedShip = eShip::P_interceptor_A;  // that the camera's distance was chosen for
};

}  // namespace game
