// Writes the name of the campaign that is played into its object's text.
#pragma once

#include "graphics/Text3D.h"
#include "scene/Behaviour.h"

namespace game {

class CampaignName : public engine::Behaviour {
  BEHAVIOUR(CampaignName, Behaviour)

 public:
  void OnCreate() override { tm = Object().Get<engine::Text3D>(); }
  void OnEnable() override { Run(WriteName()); }

 private:
  engine::Routine WriteName();

  engine::Ref<engine::Text3D> tm;
};

}  // namespace game
