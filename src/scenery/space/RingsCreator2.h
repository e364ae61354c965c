// A ring whose second texture channel is a disc: shaders find there what changes around and across it, such as the
// shadow of a planet.
#pragma once

#include "scenery/space/RingsCreator.h"

namespace game {

class RingsCreator2 : public RingsCreator {
  BEHAVIOUR(RingsCreator2, RingsCreator)

 public:
  using RingsCreator::Init;
  void Init(float a);  // with that shadow angle

  void OnStart() override;

  bool buildOnStart = false;
  float shadowAngle = 0;      // degrees
  int scaleUV2ToRadius = -1;  // the radius at the disc's edge; below 1: the ring's own

 protected:
  void PlaceSegment(size_t segment, float angle) override;
};

}  // namespace game
