/*
 * Turns the emblems in a hull's model into places for decals and shows the chosen picture on each.
 * CreatePlaces cuts the emblem part of the mesh into squares and gives each its own child object,
 * hidden at first. Each place then finds the player's record through the plane body and takes its
 * entry from the decals saved there. After a change on the paint screen, the places of the ship in
 * the hangar apply themselves again while the shared counter lasts.
 */
#include "economy/paint/ApplyDecal.h"

#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/paint/DecalsManager.h"
#include "economy/paint/PaintDecalList.h"
#include "economy/paint/PlaneColorSetup.h"
#include "flight/ship/PlaneBody.h"
#include "graphics/MeshRenderer.h"
#include "state/player/PlayerShip.h"

namespace game {
namespace {

// An emblem is a square of two triangles, thus six corners; four places match the four values of
// eDecal.
constexpr size_t kEmblemPart = 1, kCornersOfSquare = 6, kMostPlaces = 4;
constexpr Color kInAccentPaint{2 / 255.0f, 0, 1, 1};  // the paint slot, as models name it

MeshPtr CutSquare(const engine::Mesh& model, std::span<const uint32_t> corners) {
  auto square = std::make_shared<engine::Mesh>();
  std::vector<uint32_t>& triangles = square->submeshes.emplace_back();
  for (const uint32_t corner : corners) {
    // Each corner becomes a vertex of its own, so the indices simply run 0 to 5 and the square
    // needs nothing from the model afterwards.
    triangles.push_back(uint32_t(square->positions.size()));
    square->positions.push_back(model.positions[corner]);
    square->normals.push_back(model.normals[corner]);
    square->uv.push_back(model.uv[corner]);
    square->colors.push_back(kInAccentPaint);
  }
  return square;
}

// The meshes of models live as long as the game does.
const std::vector<MeshPtr>& EmblemSquares(const MeshPtr& model) {
  static std::map<MeshPtr, std::vector<MeshPtr>> known;
  // Ships of the same model share one set of squares; a model without an emblem part is remembered
  // too, with an empty list.
  const auto [entry, isNew] = known.try_emplace(model);
  if (!isNew || model->submeshes.size() <= kEmblemPart) return entry->second;
  const std::span corners(model->submeshes[kEmblemPart]);
  // Leftover corners are dropped and further squares ignored: 14 corners give 14 / 6 = 2 places,
  // 30 would give 5 but are held to 4.
  for (size_t i = 0; i < std::min(corners.size() / kCornersOfSquare, kMostPlaces); ++i)
    entry->second.push_back(CutSquare(*model, corners.subspan(i * kCornersOfSquare, kCornersOfSquare)));
  return entry->second;
}

}  // namespace

BEHAVIOUR_TABLE(ApplyDecal) {
  table.Fields<&ApplyDecal::decalID>();
}

void ApplyDecal::CreatePlaces(MeshRenderer& hull) {
  int number = 0;
  for (const MeshPtr& square : EmblemSquares(hull.mesh)) {
    SceneObject& place = SceneObject::Create("Decal", &hull.Object());
    MeshRenderer& picture = place.Add<MeshRenderer>();
    picture.mesh = square;
    // Takes the hull's second material, so this has to run before ApplyColors::InitData cuts the
    // hull's materials down to the first.
    picture.SetMaterial(hull.GetMaterial(kEmblemPart));
    picture.SetEnabled(false);
    place.Add<ApplyDecal>().decalID = eDecal(number++);
  }
}

void ApplyDecal::InitData() {
  rend = Object().Get<Renderer>();
  if (!pb) pb = Object().GetUpwards<PlaneBody>();
  // The record is set only when a renderer was found, which is why Apply checks pp alone before it
  // uses rend.
  if (rend && pb) pp = pb->GetPlayerPlane();
}

void ApplyDecal::Apply() {
  if (!pp) InitData();
  if (!pp || !pp->colorSetup) return;
  const std::vector<int>& decals = pp->colorSetup->decals;
  // A place that the saved list does not reach counts as 0, no decal, and is hidden.
  const int decal = size_t(decalID) < decals.size() ? decals[size_t(decalID)] : 0;
  rend->SetEnabled(decal > 0);
  if (decal > 0) rend->SetTexture(DecalsManager::GetTexture(decal));
}

void ApplyDecal::OnLateFrame() {
  if (PaintDecalList::updateDecalNow <= 0 || !pp || pp != PlayerShipsInBase::playerPlane) return;
  // Each place takes one from the counter per frame, so it must start at no less than the number
  // of places.
  --PaintDecalList::updateDecalNow;
  Apply();
}

}  // namespace game
