// The boost of the ship that is flown: double speed, or a quick turn when the stick is far to one side. It heats up,
// and after overheating it has to cool by a third.
#pragma once

#include "scene/Behaviour.h"

namespace engine {
class AudioSource;
}

namespace game {

class PlaneBody;

class Accelerate : public engine::Behaviour {
  BEHAVIOUR(Accelerate, Behaviour)

 public:
  static void On(engine::Vec2 stick);  // for one frame
  static void Brake();                 // for one frame, unless it boosts
  static bool IsOn() { return working > 0; }
  static float GetTemperature() { return temperature; }  // too hot above 1
  static void Reset() { temperature = 0; }

  void OnFrame() override;
  void OnDestroy() override { EndLoops(); }  // their sources outlive the scene

 private:
  void PlayBoost(PlaneBody& ship);
  void PlayThrusters(PlaneBody& ship);
  void EndLoops();

  static inline float temperature = 0;
  static inline bool canStart = true;
  static inline int working = 0;  // frames left
  float overdrive = 4;            // of the last ship that was flown
  double boostStartTime = 0;      // its first sound is not played again before
  engine::Ref<engine::AudioSource> boostAS, thrustAS;
};

}  // namespace game
