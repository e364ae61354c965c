/*
 * Moves three shared power factors between equal, favoured and starved, on the pad's buttons or
 * the registered operations. Each change goes through Favour, which sets all three at once and has
 * Print update the gauges and the message.
 */
#include "flight/pilot/EnergyConfig.h"

#include "core/services/Trl.h"
#include "flight/pad/ControllerInput.h"
#include "graphics/Renderer.h"
#include "ui/game/Message.h"

namespace game {
namespace {

constexpr float kFavoured = 3, kBesideStarved = 1.5f;

}  // namespace

BEHAVIOUR_TABLE(EnergyConfig) {
  table.Fields<&EnergyConfig::r>();
  table.Operation<&EnergyConfig::Shield>("Shield");
  table.Operation<&EnergyConfig::Engine>("Engine");
  table.Operation<&EnergyConfig::Weapon>("Weapon");
}

void EnergyConfig::OnFrame() {
  if (ControllerInput::GetPowerSetup()) NextSetting();
  if (ControllerInput::GetPowerShield()) Shield();
  if (ControllerInput::GetPowerEngine()) Engine();
  if (ControllerInput::GetPowerWeapons()) Weapon();
}

// One button leads through all seven settings.
void EnergyConfig::NextSetting() {
  // From equal, the button favours then starves the shield, then the weapons, then the engine, and
  // returns to equal. A favoured engine leaves the shield at minval too, so its test must come
  // before the one for the shield.
  if (shield == 1 || shield == kFavoured) return Shield();
  if (engine == kFavoured) return Engine();
  if (weapon == kFavoured || shield == minval) return Weapon();
  Engine();
}

void EnergyConfig::Shield() {
  Favour(shield, "tPowerToShield", "tPowerToEngineWeapon");
}

void EnergyConfig::Engine() {
  Favour(engine, "tPowerToEngine", "tPowerToShieldWeapon");
}

void EnergyConfig::Weapon() {
  Favour(weapon, "tPowerToWeapons", "tPowerToShieldEngine");
}

void EnergyConfig::Favour(float& system, const char* favoured, const char* starved) {
  if (system == minval) {
    Equal();
  } else {
    // This is read before the next line overwrites all three factors, as system refers to one of
    // them.
    const bool starve = system == kFavoured;
    shield = engine = weapon = starve ? kBesideStarved : minval;
    system = starve ? minval : kFavoured;
    msg = Trl::Get(starve ? starved : favoured);
  }
  Print();
}

void EnergyConfig::Equal() {
  shield = engine = weapon = 1;
  msg = Trl::Get("tPowerEqual");
}

Vec2 EnergyConfig::GetOffset(float f) {
  // The limits part the four values in use: 0.1, 1, 1.5 and 3.
  if (f < 0.5f) return {0, 0.5f};
  if (f < 1.2f) return {0.5f, 0.5f};
  return f < 2 ? Vec2(0, 0) : Vec2(0.5f, 0);
}

void EnergyConfig::Print() {
  const std::array factors{shield, engine, weapon};
  for (size_t i = 0; i < r.size(); ++i)
    if (r[i]) r[i]->OwnMaterial()->SetTextureOffset("_AlphaTex", GetOffset(factors[i]));
  if (!msg.empty()) Message::Show(msg, 2);
}

}  // namespace game
