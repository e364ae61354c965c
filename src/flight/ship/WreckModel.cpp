/*
 * Builds a wreck's model from its ship. OnCreate picks the ship's most detailed solid mesh,
 * PiecesOf cuts it into four or finds the pieces already cut, and the body goes on the wreck
 * itself while the others become children. That split matters because PlaneDestroyed throws off
 * children, so the body always stays.
 */
#include "flight/ship/WreckModel.h"

#include "graphics/MeshRenderer.h"
#include "scene/Scenes.h"

namespace game {

using engine::Mesh;
using engine::MeshRenderer;
using engine::SceneObject;
using engine::Vec3;

namespace {

struct WreckPiece {
  engine::MeshPtr mesh;  // around its own middle
  Vec3 at{0};
};
using WreckPieces = std::array<WreckPiece, 4>;  // the body first

size_t PieceAt(Vec3 point, const engine::Bounds& ship) {
  // Measured against the ship's own size, so one rule fits all ships: at a width of 20, what lies
  // more than 4.4 from the middle is wing. The lower bound avoids dividing by zero for a flat
  // mesh.
  const Vec3 share = (point - ship.Center()) / glm::max(ship.Size(), Vec3(0.01f));  // -0.5..0.5
  // The sides are tested first, so the front of a wing goes with the wing and not with the nose.
  if (std::abs(share.x) > 0.22f) return share.x < 0 ? 1 : 2;
  return share.z > 0.2f ? 3 : 0;
}

// Goes by whole triangles: each belongs to the piece in which its middle lies, so none is lost or
// doubled and the cut follows the edges of the mesh. All vertices are copied, and just the lists
// of corners differ.
WreckPiece CutPiece(const Mesh& whole, size_t piece) {
  auto mesh = std::make_shared<Mesh>(whole);
  engine::Bounds box;
  for (size_t part = 0; part < whole.submeshes.size(); ++part) {
    const std::vector<uint32_t>& corners = whole.submeshes[part];
    // A submesh may end up empty but is kept, so the ship's list of materials still matches by
    // index.
    mesh->submeshes[part].clear();
    for (size_t i = 0; i + 2 < corners.size(); i += 3) {
      const auto triangle = std::span(corners).subspan(i, 3);
      const Vec3 middle =
          (whole.positions[triangle[0]] + whole.positions[triangle[1]] + whole.positions[triangle[2]]) / 3.0f;
      if (PieceAt(middle, whole.GetBounds()) != piece) continue;
      mesh->submeshes[part].insert(mesh->submeshes[part].end(), triangle.begin(), triangle.end());
      box.Add(middle);
    }
  }
  // The body keeps the ship's origin. Another piece is shifted to its own middle, so that it
  // tumbles about itself, and OnCreate puts its object at that place to make up for the shift.
  const Vec3 at = piece == 0 ? Vec3(0) : box.Center();
  for (Vec3& position : mesh->positions) position -= at;
  mesh->Changed();
  return {mesh, at};
}

// Kept for one scene: the pieces of all ships together are a tenth of the game's memory.
const WreckPieces& PiecesOf(const engine::MeshPtr& whole) {
  static std::map<engine::MeshPtr, WreckPieces> cut;
  [[maybe_unused]] static const int forgets = engine::Scenes::OnLoaded([] { cut.clear(); });
  // Ships with the same mesh share one set of pieces; cutting happens just for the first.
  const auto [entry, isNew] = cut.try_emplace(whole);
  for (size_t piece = 0; isNew && piece < entry->second.size(); ++piece) entry->second[piece] = CutPiece(*whole, piece);
  return entry->second;
}

}  // namespace

BEHAVIOUR_TABLE(WreckModel) {
  table.Fields<&WreckModel::ship>();
}

void WreckModel::OnCreate() {
  if (!ship) return;
  const auto renderers = ship->GetAllBelow<MeshRenderer>(engine::Search::all);
  // Transparent or missing meshes count as 0 triangles, so glass or flames don't win against the
  // hull. If nothing is solid, the first renderer is taken, hence the test of its mesh below.
  const auto finest = std::ranges::max_element(renderers, {}, [](const MeshRenderer* renderer) {
    const bool isSolid =
        renderer->mesh && renderer->GetMaterial() && renderer->GetMaterial()->State().blend == engine::Blend::none;
    return isSolid ? renderer->mesh->TriangleCount() : 0;
  });
  if (finest == renderers.end() || !(*finest)->mesh) return;
  const WreckPieces& pieces = PiecesOf((*finest)->mesh);
  for (const WreckPiece& piece : pieces) {
    const bool isBody = &piece == &pieces.front();
    SceneObject& object = isBody ? Object() : SceneObject::Create("Part", &Object());
    if (!isBody) object.Place().SetLocalPosition(piece.at);
    auto& renderer = object.Add<MeshRenderer>();
    renderer.mesh = piece.mesh;
    renderer.SetMaterials((*finest)->Materials());
  }
}

}  // namespace game
