/*
 * Places the children in a grid on x and z when asked through a flag, which it then clears.
 */
#include "ui/layout/spare/OrganizeChildrens.h"

namespace game {

BEHAVIOUR_TABLE(OrganizeChildrens) {
  table.Fields<&OrganizeChildrens::organizeNow, &OrganizeChildrens::rowLength, &OrganizeChildrens::offsetX,
               &OrganizeChildrens::offsetZ>();
}

void OrganizeChildrens::OnFrame() {
  // A row length below 1 would divide by zero; the request then stays pending.
  if (!organizeNow || rowLength < 1) return;
  organizeNow = false;
  // With rows of 5, child 7 gets column 2 in row 1.
  for (int k = 0; k < Object().ChildCount(); ++k)
    Object().Child(k)->Place().SetLocalPosition({float(k % rowLength) * offsetX, 0, float(k / rowLength) * offsetZ});
}

}  // namespace game
