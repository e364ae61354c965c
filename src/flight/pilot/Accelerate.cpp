/*
 * Turns a request to boost into throttle or thrusters, and keeps the heat and the sounds that go
 * with it. On writes the ship's requests and heats up; OnFrame counts the request down, cools
 * while no boost is on, and matches the two loops to the ship. Heat, the right to start and the
 * frames left are static, so they are shared by all instances and outlast a change of ship.
 */
#include "flight/pilot/Accelerate.h"

#include "audio/AudioSource.h"
#include "combat/targeting/AimComputer.h"
#include "core/services/MUI_data.h"
#include "flight/pilot/EnergyConfig.h"
#include "flight/pilot/PlaneCamera.h"
#include "flight/pilot/PlayerSquadron.h"
#include "mission/sound/SoundManager.h"
#include "scene/Time.h"

namespace game {

using engine::Time;

namespace {

constexpr float kCooledDown = 0.67f;     // the temperature below which it starts again
constexpr float kQuickTurnStick = 0.7f;  // from this far to one side on, it turns the ship instead
constexpr float kCooling = 0.3f;         // share of the pace at which it heats up

using Loop = engine::Ref<engine::AudioSource>;

// In a loud fight its source is taken over, and plays another sound by now.
bool ForgetIfTaken(Loop& loop, eSoundFX kind) {
  if (!loop || SoundManager::Plays(kind, *loop)) return false;
  loop = nullptr;
  return true;
}

void EndLoop(Loop& loop, eSoundFX kind) {
  if (loop && SoundManager::Plays(kind, *loop)) loop->Stop();
  loop = nullptr;
}

}  // namespace

BEHAVIOUR_TABLE(Accelerate) {
  table.Order(-10);  // before the ship takes the request for its thrusters away
}

void Accelerate::On(engine::Vec2 stick) {
  PlaneBody* const ship = PlayerSquadron::GetPlaneBody();
  if (!ship) return;
  // The call that finds it cool enough only gives the permission back; the boost starts with the
  // next call.
  if (!canStart) {
    canStart = temperature < kCooledDown;
    return;
  }
  // OnFrame takes one off per frame, so with 2 IsOn stays true between calls in successive frames,
  // whichever of the two runs first.
  working = 2;
  const bool isTurn = std::abs(stick.x) > kQuickTurnStick;
  ship->sii->trottle = isTurn ? 0.5f : 2;
  if (isTurn) {
    ship->sii->trusters = true;
  } else if (!AimComputer::IsAiming()) {
    PlaneCamera::SetFOV(80);
  }
  // With an overdrive of 1 it overheats from cold in a second, or in half a second of turning;
  // with 4 that takes four seconds or two.
  temperature += (isTurn ? 2.0f : 1.0f) * Time::Delta() / float(std::max(ship->overdrive, 1));
  if (temperature > 1) canStart = false;
}

void Accelerate::Brake() {
  PlaneBody* const ship = PlayerSquadron::GetPlaneBody();
  if (ship && !IsOn()) ship->sii->trottle = 0.5f;
}

void Accelerate::OnFrame() {
  PlaneBody* const ship = PlayerSquadron::GetPlaneBody();
  if (ship) overdrive = float(std::max(ship->overdrive, 1));
  if (IsOn()) {
    --working;
  } else {
    temperature = std::max(0.0f, temperature - kCooling * EnergyConfig::GetEngineMul() * Time::Delta() / overdrive);
  }
  if (!ship) return EndLoops();
  PlayBoost(*ship);
  PlayThrusters(*ship);
}

void Accelerate::PlayBoost(PlaneBody& ship) {
  const bool goesOn = ForgetIfTaken(boostAS, eSoundFX::boost_loop);
  if (ship.trottle > 1.02f && !boostAS) {
    boostAS = SoundManager::PlayLooped(eSoundFX::boost_loop, ship.Object());
    // A loop whose source was taken goes on without the starting sound. The gap between 1.01 and
    // 1.02 keeps a throttle near the limit from switching it on and off.
    if (!goesOn && boostStartTime < Time::Now()) {
      boostStartTime = Time::Now() + 3;
      SoundManager::Play(eSoundFX::boost_start, ship.Object());
    }
  } else if (ship.trottle < 1.01f) {
    EndLoop(boostAS, eSoundFX::boost_loop);
  }
  if (boostAS) boostAS->volume = (ship.trottle - 1) * MUI_data::GetFloat(eSlider::volumeBattle);
}

void Accelerate::PlayThrusters(PlaneBody& ship) {
  if (!ship.sii->trusters) return EndLoop(thrustAS, eSoundFX::trusters_loop);
  const bool goesOn = ForgetIfTaken(thrustAS, eSoundFX::trusters_loop);
  if (thrustAS) return;
  thrustAS = SoundManager::PlayLooped(eSoundFX::trusters_loop, ship.Object());
  if (thrustAS && !goesOn) SoundManager::Play(eSoundFX::thrusters_start, ship.Object());
}

void Accelerate::EndLoops() {
  EndLoop(boostAS, eSoundFX::boost_loop);
  EndLoop(thrustAS, eSoundFX::trusters_loop);
}

}  // namespace game
