/*
 * Fills one row of the ship list and turns its buttons into orders. SetPlane ties the row to a
 * ship and its AI pilot, and UpdateColors draws what may change later. A press alters the pilot's
 * flags or the flown ship, then has PlanesList redraw the rows, since flying one ship changes the
 * look of another's row.
 */
#include "flight/hud/PlaneTag.h"

#include "combat/targeting/AIPilot.h"
#include "combat/weapons/Weapons.h"
#include "core/services/Trl.h"
#include "flight/hud/Gauges.h"
#include "flight/hud/PlanesList.h"
#include "flight/pilot/PlayerSquadron.h"
#include "graphics/Text3D.h"
#include "mission/dialogue/Question.h"
#include "ui/common/Show.h"
#include "ui/services/Accent.h"

namespace game {

BEHAVIOUR_TABLE(PlaneTag) {
  table.Fields<&PlaneTag::tn, &PlaneTag::ts, &PlaneTag::picture, &PlaneTag::hp, &PlaneTag::buttons, &PlaneTag::signs,
               &PlaneTag::ticks, &PlaneTag::jumpedOutInfo, &PlaneTag::selector, &PlaneTag::colorCurrent,
               &PlaneTag::colorOther>();
  table.Operation<&PlaneTag::SetPlane>("SetPlane");
  table.Operation<&PlaneTag::UpdateColors>("UpdateColors");
  table.Operation<&PlaneTag::PressButton>("PressButton");
}

void PlaneTag::SetPlane(PlaneBody* pb) {
  planeBody = pb;
  // Without a ship the row keeps its look until UpdateColors, which hides it.
  if (!pb) return;
  // Damage is read only here, so the bar shows the hull as it was when the row was filled.
  if (const Hull* hull = pb->Object().Get<Hull>()) hp->SetFloat(Gauges::kProgress, hull->GetDamage());
  picture->SetTexture(pb->GetPicture());
  aiPilot = pb->Object().Get<AIPilot>();
  Show(buttons[kFighters], true);
  Show(buttons[kCapitalShips], true);
  Show(buttons[kProjectiles], pb->weapons->HasAnyAmmoLeft());
  Show(buttons[kSpare], false);
  UpdateColors();
}

void PlaneTag::UpdateColors() {
  if (!planeBody) return Show(Object(), false);
  const bool isFlown = planeBody == PlayerSquadron::GetPlaneBody();
  const std::string type = planeBody->GetShipTypeName();
  std::string name = planeBody->GetPlaneName();
  // Type "Hawk" and name "Hawk\nRed Two" leave "Red Two"; the 1 is for the line break.
  if (name.starts_with(type + "\n")) name.erase(0, type.size() + 1);  // the type has its own line
  tn->SetColor(isFlown ? colorCurrent : colorOther);
  Write(tn, isFlown ? name + " " + Accent(Trl::Get("tActivePlane")) : name);
  Write(ts, type);
  // Only the flown ship's row moves the shared frame, so the order in which rows redraw does not
  // matter.
  if (isFlown && selector) selector->Place().SetPosition(buttons[kSelect]->Place().Position() + Vec3(0, 0, -0.2f));

  Show(jumpedOutInfo, !aiPilot);
  Show(buttons[kSendOut], aiPilot && !isFlown);
  buttons[kSelect]->SetOpacity(aiPilot ? 1 : grey);
  // This loop hides buttons but never shows them, so a projectile button that SetPlane hid for
  // lack of ammunition stays hidden.
  for (const size_t i : {kFighters, kCapitalShips, kProjectiles}) {
    const bool* const isOn = Order(int(i));
    if (!isOn) {
      Show(buttons[i], false);
      continue;
    }
    signs[i]->SetOpacity(*isOn ? 1 : grey);
    ticks[i]->SetFloat("_On", *isOn ? 1 : 0);
  }
}

// Points into the pilot itself, so that UpdateColors can read a flag and PressButton can flip it
// through the same lookup.
bool* PlaneTag::Order(int i) const {
  if (!aiPilot) return nullptr;
  if (i == kFighters) return &aiPilot->attackFighters;
  if (i == kCapitalShips) return &aiPilot->attackCapitalShips;
  return i == kProjectiles ? &aiPilot->useProjectiles : nullptr;
}

void PlaneTag::PressButton(int i) {
  if (!aiPilot) return;
  aiPilot->SetTarget(nullptr);  // it chooses again, under its new orders
  if (bool* const order = Order(i)) *order = !*order;
  if (i == kSendOut) Run(FlyAwayQuestion());
  if (i == kSelect && planeBody != PlayerSquadron::GetPlaneBody()) PlayerSquadron::SetPlane(*planeBody);
  PlanesList::RefreshAll();
}

Routine PlaneTag::FlyAwayQuestion() {
  const bool agreed = co_await Question("tD_SendOutShipQuestion");
  // PressButton has long returned when the answer comes, so the pilot is tested again, and the
  // rows are refreshed again below.
  if (!agreed || !aiPilot) co_return;
  aiPilot->FlyHome();
  aiPilot = nullptr;
  PlanesList::RefreshAll();
}

}  // namespace game
