// The symbol of one hull: an icon in its side's colour that keeps its size on the screen, with bars for hit points and
// shield while the hull is near. All symbols share one square, and are drawn in one call.
#pragma once

#include "combat/targeting/eRadarType.h"
#include "graphics/MeshRenderer.h"
#include "scene/Behaviour.h"

namespace game {

class EnergyShieldGenerator;
class Hull;

class RadarSymbol : public engine::Behaviour {
  BEHAVIOUR(RadarSymbol, Behaviour)

 public:
  void SetColor(engine::Color c);
  void SetType(eRadarType typei);
  static void CreateMesh();
  void UpdateMesh();

  void OnCreate() override;
  void OnStart() override;
  void OnLateFrame() override;

  engine::Vec2 limit{50, 5000};  // the distances from the camera between which it is seen
  float iconScale = 0.13f;       // its size, as a share of that distance
  engine::Ref<Hull> hull;

 private:
  bool IsWanted() const;
  bool Track(const engine::Transform& camera);  // whether it is shown
  void Fit(float distance);
  void ShowIcon();
  void RefreshBars(float distance);

  static inline engine::MeshPtr mesh;
  int close = 0;  // frames until the bars are due
  engine::Ref<EnergyShieldGenerator> esg;
  int type = 0;  // column of the icons
  bool far = false;
  engine::Ref<engine::MeshRenderer> r;
};

}  // namespace game
