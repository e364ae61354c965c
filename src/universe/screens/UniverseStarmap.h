// The lines between the stars: a quad for each wormhole, seen once the way is known.
#pragma once

#include "ui/common/Common.h"
#include "universe/galaxy/SpaceMap.h"

namespace game {

class UniverseStarmap : public Behaviour {
  BEHAVIOUR(UniverseStarmap, Behaviour)

 public:
  static void SetWormholeVisible(const Wormhole& wh, bool visible);  // seen after Repaint
  static void Repaint();
  static void SetUnit(float unit);  // of the screen, on the map: lines keep their width at every zoom
  void OnCreate() override;

 private:
  struct Connections {
    int A, B;   // numbers of the stars
    int index;  // of the first of its corners
  };

  void AddLine(const Wormhole& link, float unit);

  std::vector<Connections> connections;
  std::vector<Color> colors;
  MeshPtr mesh;
  static inline Ref<UniverseStarmap> instance;
};

}  // namespace game
