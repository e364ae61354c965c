/*
 * Joins the meshes below an object into one mesh on the object's own renderer. MergeMeshNow either
 * takes a finished result from MeshCache or builds one: AddTR gathers sources and materials,
 * CountData makes the parts, BuildMesh fills them and UpdateMesh hands the mesh over. This order
 * matters, because a material's index in the list is also the index of its part in the merged
 * mesh. The two lists live only for one merge.
 */
#include "scenery/models/MergeMesh.h"

#include "base/Log.h"
#include "scenery/models/MeshCache.h"
#include "scenery/models/NoMergeMesh.h"

namespace game {
namespace {

using engine::Mat4;
using engine::MeshRenderer;
using engine::Quat;
using engine::SceneObject;
using engine::Vec2;
using engine::Vec3;
using engine::Vec4;

// Two null materials count as the same; a null one never matches a real one.
bool HaveSameName(const engine::MaterialPtr& a, const engine::MaterialPtr& b) {
  return a == b || (a && b && a->name == b->name);
}

// What turns normals: of a scale only the signs count, and a flattened axis keeps the direction of its turn.
glm::mat3 UnscaledAxes(const Mat4& place, const Quat& turn) {
  // Scaled by (2, -1, 0) without a turn, the axes become (1, 0, 0), (0, -1, 0) and, kept from the
  // turn, (0, 0, 1).
  glm::mat3 axes = glm::mat3_cast(turn);
  for (int i = 0; i < 3; ++i)
    if (const Vec3 axis = engine::Normalized(Vec3(place[i])); axis != Vec3(0)) axes[i] = axis;
  return axes;
}

template <class T>
void AppendChannel(std::vector<T>& to, const std::vector<T>& from, size_t count, T otherwise) {
  // A channel of the wrong length is replaced as a whole, so that every channel stays in step with
  // the positions; otherwise the corners of later sources would read shifted values.
  if (from.size() == count) {
    to.insert(to.end(), from.begin(), from.end());
  } else {
    to.insert(to.end(), count, otherwise);
  }
}

}  // namespace

BEHAVIOUR_TABLE(MergeMesh) {
  table.Fields<&MergeMesh::mergeOnStart, &MergeMesh::mergeToOneMaterial, &MergeMesh::useUV2, &MergeMesh::vertexColors,
               &MergeMesh::maxObjectsToMerge, &MergeMesh::cacheID, &MergeMesh::deleteChildren>();
  table.Operation<&MergeMesh::MergeMeshNow>("MergeMeshNow");
  table.Operation<&MergeMesh::DeleteChildren>("DeleteChildren");
}

void MergeMesh::OnStart() {
  if (mergeOnStart) MergeMeshNow();
}

void MergeMesh::MergeMeshNow() {
  if (!cacheID.empty() && MeshCache::Contains(cacheID)) {
    const MeshCache::Data cached = MeshCache::Get(cacheID);
    MeshRenderer& renderer = CreateRenderer();
    renderer.mesh = cached.mesh;
    renderer.SetMaterials(cached.materials);
    renderer.margin = cached.margin;
  } else {
    // A negative limit would turn into a huge size_t, so it counts as 0.
    sources.reserve(size_t(std::max(maxObjectsToMerge, 0)));
    // Starts at the children, so the renderer that receives the merged mesh is never a source
    // itself.
    for (SceneObject* child : Object().Children()) AddTR(*child);
    auto merged = std::make_shared<engine::Mesh>();
    CountData(*merged);
    for (const MeshRenderer* source : sources) BuildMesh(*source, *merged);
    UpdateMesh(std::move(merged));
    // The pointers are dropped before DeleteChildren can destroy what they point to, and the next
    // merge starts with empty lists.
    sources = {};
    materials = {};
  }
  if (deleteChildren) DeleteChildren();
}

void MergeMesh::DeleteChildren() {
  for (SceneObject* child : Object().Children()) SceneObject::Destroy(child);
}

void MergeMesh::AddTR(SceneObject& t) {
  if (!t.IsActive() || t.GetName() == NoMergeMesh::kName) return;
  MeshRenderer* const renderer = t.Get<MeshRenderer>();
  // An object without a mesh is reported but does not end the walk: its children are still visited
  // below.
  if (renderer && !renderer->mesh) {
    engine::Log::Error("No mesh in : " + t.GetName());
  } else if (renderer) {
    sources.push_back(renderer);
    for (size_t part = 0; part < PartsOf(*renderer); ++part) AddMaterial(renderer->Materials()[part]);
    // Keeps the source from being drawn beside the merged mesh. AddTR does not ask whether a
    // renderer is already off, so another merge takes it again.
    renderer->SetEnabled(false);
  }
  for (SceneObject* child : t.Children()) AddTR(*child);
}

void MergeMesh::AddMaterial(const engine::MaterialPtr& m) {
  if (mergeToOneMaterial && !materials.empty()) return;
  if (std::ranges::none_of(materials, [&](const auto& listed) { return HaveSameName(listed, m); }))
    materials.push_back(m);
}

size_t MergeMesh::GetMaterialIndex(const engine::MaterialPtr& m) const {
  if (mergeToOneMaterial) return 0;
  const auto found = std::ranges::find_if(materials, [&](const auto& listed) { return HaveSameName(listed, m); });
  if (found != materials.end()) return size_t(found - materials.begin());
  engine::Log::Error("Material index not found");
  return 0;
}

size_t MergeMesh::PartsOf(const MeshRenderer& source) const {
  // Only parts that have both a material and a submesh count: 3 materials on 2 submeshes give 2
  // parts. With mergeToOneMaterial just the first part of a source is merged.
  const size_t parts = std::min(source.Materials().size(), source.mesh->submeshes.size());
  return mergeToOneMaterial ? std::min<size_t>(parts, 1) : parts;
}

// Makes all the room that the merged mesh needs, once.
void MergeMesh::CountData(engine::Mesh& merged) const {
  size_t corners = 0;
  std::vector<size_t> indices(materials.size());
  for (const MeshRenderer* source : sources) {
    corners += source->mesh->positions.size();
    for (size_t part = 0; part < PartsOf(*source); ++part)
      indices[GetMaterialIndex(source->Materials()[part])] += source->mesh->submeshes[part].size();
  }
  merged.positions.reserve(corners);
  merged.normals.reserve(corners);
  merged.tangents.reserve(corners);
  merged.uv.reserve(corners);
  if (useUV2) merged.uv2.reserve(corners);
  if (vertexColors) merged.colors.reserve(corners);
  // BuildMesh indexes these submeshes by material, so they must exist before it runs.
  for (const size_t count : indices) merged.submeshes.emplace_back().reserve(count);
}

void MergeMesh::BuildMesh(const MeshRenderer& source, engine::Mesh& merged) const {
  // From the source's space through the world into the space of this object.
  const Mat4 place = Place().FromWorld() * source.Place().ToWorld();
  // Taken before AddCorners appends: the source's indices count from 0 and are shifted by this
  // much.
  const auto first = uint32_t(merged.positions.size());
  AddCorners(source, place, merged);

  const size_t swap = glm::determinant(glm::mat3(place)) < 0 ? 1 : 0;  // a mirror turns triangles inside out
  for (size_t part = 0; part < PartsOf(source); ++part) {
    const std::vector<uint32_t>& from = source.mesh->submeshes[part];
    std::vector<uint32_t>& to = merged.submeshes[GetMaterialIndex(source.Materials()[part])];
    // With swap 1 the corners go in as i, i + 2, i + 1. Indices left over after the last full
    // triangle are dropped.
    for (size_t i = 0; i + 2 < from.size(); i += 3)
      for (const size_t corner : {i, i + 1 + swap, i + 2 - swap}) to.push_back(first + from[corner]);
  }
}

void MergeMesh::AddCorners(const MeshRenderer& source, const Mat4& place, engine::Mesh& merged) const {
  engine::Mesh& mesh = *source.mesh;
  const size_t first = merged.positions.size(), count = mesh.positions.size();
  // This writes to the source mesh itself, so others that share the mesh see the new tangents as
  // well.
  if (mesh.tangents.size() != count) mesh.RecalculateTangents();
  AppendChannel(merged.normals, mesh.normals, count, Vec3(0));
  AppendChannel(merged.uv, mesh.uv, count, Vec2(0));
  if (vertexColors) AppendChannel(merged.colors, mesh.colors, count, engine::Color());

  const glm::mat3 axes = UnscaledAxes(place, glm::conjugate(Place().Turn()) * source.Place().Turn());
  for (size_t i = 0; i < count; ++i) {
    merged.positions.emplace_back(place * Vec4(mesh.positions[i], 1));
    merged.normals[first + i] = engine::Normalized(axes * merged.normals[first + i]);
    merged.tangents.emplace_back(engine::Normalized(axes * Vec3(mesh.tangents[i])), mesh.tangents[i].w);
    // Without a fitting uv2 the corner gets its plain uv, taken before the tiling below is worked
    // in.
    if (useUV2) merged.uv2.push_back(mesh.uv2.size() == count ? mesh.uv2[i] : Vec4(merged.uv[first + i], 0, 0));
  }

  const engine::MaterialPtr material = source.GetMaterial();
  if (!mergeToOneMaterial || !material) return;
  const Vec2 offset = material->GetTextureOffset(), scale = material->GetTextureScale();
  // The merged mesh has one material, so each source's own tiling must move into its corners:
  // offset 0.5 and scale 2 turn 0.25 into 1.
  for (Vec2& uv : std::span(merged.uv).subspan(first)) uv = offset + scale * uv;
}

void MergeMesh::UpdateMesh(engine::MeshPtr merged) {
  MeshRenderer& renderer = CreateRenderer();
  merged->Changed();
  renderer.mesh = std::move(merged);
  renderer.SetMaterials(materials);
  for (const MeshRenderer* source : sources) renderer.margin = std::max(renderer.margin, source->margin);
  if (mergeToOneMaterial && renderer.GetMaterial()) {
    // AddCorners has already put the tiling into the uv; left in the material, it would apply
    // twice.
    renderer.OwnMaterial()->SetTextureOffset(Vec2(0));
    renderer.OwnMaterial()->SetTextureScale(Vec2(1));
  }
  // Comes last so that the cache gets the materials with their tiling reset and the final margin.
  // An id that is already there keeps its first entry.
  if (!cacheID.empty()) MeshCache::Add(cacheID, {renderer.mesh, renderer.Materials(), renderer.margin});
}

}  // namespace game
