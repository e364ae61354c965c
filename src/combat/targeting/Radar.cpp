/*
 * Copies a shared symbol pattern onto a hull's object and sends the copy its colour and icon type,
 * unless the radar is off or the party is none or below.
 */
#include "combat/targeting/Radar.h"

#include "combat/hulls/Hull.h"
#include "flight/pilot/PlayerSquadron.h"
#include "scene/Templates.h"

namespace game {

using engine::SceneObject;

BEHAVIOUR_TABLE(Radar) {
  table.Fields<&Radar::on>();
}

Radar& Radar::Create(bool on) {
  // The object stays inactive until `on` is set, since OnCreate derives radarOff from it.
  SceneObject& object = SceneObject::CreateInactive("Radar");
  auto& radar = object.Add<Radar>();
  radar.on = on;
  object.SetActive(true);
  return radar;
}

void Radar::Add(SceneObject& t, eParty party, eRadarType type, engine::Vec3 pos) {
  static engine::Ref<SceneObject> pattern;
  if (party <= eParty::none || radarOff) return;
  if (!pattern) pattern = engine::Templates::Find("RadarSymbol");
  if (!pattern) return;
  SceneObject& symbol = SceneObject::CopyAt(*pattern, pos, engine::kNoTurn, &t);
  const size_t side = party == eParty::enemy ? 2 : PlayerSquadron::IsPlayer(t.Get<Hull>()) ? 0 : 1;
  symbol.Send("SetColor", c[side]);
  symbol.Send("SetType", type);
}

}  // namespace game
