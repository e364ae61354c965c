/*
 * Puts a ship's three paints into the materials of its renderers. InitData looks up the plane body
 * and the player's record; a ship with a record wears its saved colours, and one without wears the
 * colours set here. The paint screen changes the saved colours and raises
 * PaintDecalList::updateNow, which the ship in the hangar takes up in its late frame.
 */
#include "economy/paint/ApplyColors.h"

#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/paint/PaintDecalList.h"
#include "economy/paint/PlaneColorSetup.h"
#include "flight/ship/PlaneBody.h"
#include "graphics/MeshRenderer.h"
#include "state/player/PlayerShip.h"

namespace game {
namespace {

Name PaintValue(size_t i) {
  static const Name cIndex[] = {Name("_Color1"), Name("_Color2"), Name("_Color3")};
  // An index outside 0..2 falls back to the first paint: 7 gives _Color1.
  return cIndex[i < std::size(cIndex) ? i : 0];
}

}  // namespace

BEHAVIOUR_TABLE(ApplyColors) {
  table.Fields<&ApplyColors::materialIndex, &ApplyColors::pb, &ApplyColors::colors>();
}

Routine ApplyColors::ApplyAtStart() {
  Apply();
  co_await engine::NextFrame();  // the ship may have got its record, or its guns, since
  Apply();
}

void ApplyColors::OnLateFrame() {
  // The flag is shared by all ships, so only the one in the hangar may clear it; otherwise another
  // ship could use up the request.
  if (!PaintDecalList::updateNow || !pp || pp != PlayerShipsInBase::playerPlane) return;
  PaintDecalList::updateNow = false;
  Apply();
}

void ApplyColors::InitData() {
  rend = Object().Get<Renderer>();
  if (!pb) pb = Object().GetUpwards<PlaneBody>();
  if (!rend || !pb) return;
  pp = pb->GetPlayerPlane();
  if (!pp) return ApplyMyColors();
  // Lets the paint screen read the material colours of a ship that has no setup yet.
  pp->applyColors = this;
  rend->SetMaterials({rend->GetMaterial()});  // the decals take the places of the nation's emblems
}

void ApplyColors::ApplyMyColors() {
  Paint(colors);
}

void ApplyColors::Apply() {
  // Looked up again on each call until a record is found; without one, InitData has already
  // painted.
  if (!pp) InitData();
  if (pp) Paint(pp->colorSetup ? pp->colorSetup->colors : colors);
}

void ApplyColors::Paint(const std::vector<Color>& paints) {
  if (!pb || paints.empty()) return;
  for (MeshRenderer* part : pb->Object().GetAllBelow<MeshRenderer>(engine::Search::all)) {
    // materialIndex counts for the hull only; guns and other parts are painted in their first
    // material.
    const auto slot = size_t(part == rend.Get() ? materialIndex : 0);
    const MaterialPtr material = part->GetMaterial(slot);
    // A material that lacks the last of the three values is not made for paint and keeps its look.
    if (!material || !material->Has(PaintValue(kColors - 1))) continue;
    for (size_t i = 0; i < std::min<size_t>(paints.size(), kColors); ++i)
      part->SetColor(PaintValue(i), paints[i], slot);
  }
}

Color ApplyColors::GetMaterialColor(int i) const {
  // Finds the renderer itself, so it also works before InitData has run.
  const Renderer* const hull = Object().Get<Renderer>();
  const MaterialPtr material = hull ? hull->GetMaterial(size_t(materialIndex)) : nullptr;
  return material ? material->GetColor(PaintValue(size_t(i))) : Color();
}

}  // namespace game
