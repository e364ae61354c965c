// One place for a decal on a player's ship: shows the picture that was chosen for it, or nothing.
#pragma once

#include "base/EnumNames.h"
#include "state/player/Handles.h"
#include "ui/common/Common.h"

namespace game {

class PlaneBody;

NAMED_ENUM(eDecal, decal1, decal2, decal3, decal4)

class ApplyDecal : public Behaviour {
  BEHAVIOUR(ApplyDecal, Behaviour)

 public:
  // An empty place wherever the hull's model has an emblem.
  static void CreatePlaces(MeshRenderer& hull);

  void InitData();
  void Apply();

  void OnStart() override { Apply(); }
  void OnLateFrame() override;

  eDecal decalID = eDecal::decal1;

 private:
  Ref<PlaneBody> pb;
  PlayerShipPtr pp;
  Ref<Renderer> rend;
};

}  // namespace game
