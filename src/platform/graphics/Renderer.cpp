/*
 * Keeps the enabled renderers in one list and gives the subclasses what they share: materials,
 * bounds in the world and a draw item. Materials may be shared between renderers until one wants
 * to write and calls OwnMaterial, which copies first; the `owner` number on a material tells whose
 * it is.
 */
#include "graphics/Renderer.h"

#include "scene/SceneObject.h"

namespace engine {
namespace {

std::vector<Renderer*>& ActiveRenderers() {
  static std::vector<Renderer*> active;
  return active;
}

float* ClipValue(ClipRect& clip, Name value) {
  static const std::array<Name, 4> names = {"_ClipMinX", "_ClipMaxX", "_ClipMinY", "_ClipMaxY"};
  const std::array<float*, 4> values = {&clip.minX, &clip.maxX, &clip.minY, &clip.maxY};
  const auto found = std::ranges::find(names, value);
  return found == names.end() ? nullptr : values[size_t(found - names.begin())];
}

// Most rectangles cut nothing off, and must not keep their renderers from sharing a call.
bool Cuts(const ClipRect& clip, const Bounds& box, float margin) {
  constexpr float kOutlines = 0.1f;  // letters reach a little beyond their box
  margin += kOutlines;
  return box.min.x - margin < clip.minX || box.max.x + margin > clip.maxX || box.min.y - margin < clip.minY ||
         box.max.y + margin > clip.maxY;
}

}  // namespace

COMPONENT_TABLE(Renderer) {
  table.Fields<&Renderer::clip, &Renderer::margin>();
  table.AfterCopy<&Renderer::CopyMaterials>();
}

Renderer::Renderer() {
  static uint64_t count = 0;
  // Starts at 1, because an owner of 0 stands for a shared material.
  number_ = ++count;
}

Renderer::~Renderer() {
  Leave();
}

const std::vector<Renderer*>& Renderer::Active() {
  return ActiveRenderers();
}

void Renderer::OnEnable() {
  if (place_ != UINT32_MAX) return;
  place_ = uint32_t(ActiveRenderers().size());
  ActiveRenderers().push_back(this);
}

void Renderer::OnDisable() {
  Leave();
}

void Renderer::Leave() {
  if (place_ == UINT32_MAX) return;
  auto& active = ActiveRenderers();
  // The last one takes the free place, which is quick but changes the order: A, B, C, D without B
  // becomes A, D, C. If this is the last itself, the line below writes its old place again, so
  // `place_` is reset at the end.
  active[place_] = active.back();
  active[place_]->place_ = place_;
  active.pop_back();
  place_ = UINT32_MAX;
}

Bounds Renderer::WorldBounds() const {
  const Bounds local = LocalBounds();
  const Mat4& toWorld = Place().ToWorld();
  const Vec3 place(toWorld[3]);
  // A renderer with an empty box counts as a point at its object's place.
  return local.IsEmpty() ? Bounds{place, place} : local.Transformed(toWorld);
}

MaterialPtr Renderer::GetMaterial(size_t slot) const {
  return slot < materials_.size() ? materials_[slot] : nullptr;
}

void Renderer::SetMaterial(MaterialPtr material, size_t slot) {
  if (slot >= materials_.size()) materials_.resize(slot + 1);
  materials_[slot] = std::move(material);
}

const MaterialPtr& Renderer::OwnMaterial(size_t slot) {
  if (slot >= materials_.size()) materials_.resize(slot + 1);
  MaterialPtr& material = materials_[slot];
  if (material && material->owner == number_) return material;
  material = material ? std::make_shared<Material>(*material) : std::make_shared<Material>(ShaderPtr());
  material->owner = number_;
  return material;
}

void Renderer::SetFloat(Name value, float number, size_t slot) {
  // A clip value belongs to the renderer and not to a material, so it needs no copy and ignores
  // the slot.
  if (float* clipValue = ClipValue(clip, value)) {
    *clipValue = number;
  } else {
    OwnMaterial(slot)->SetFloat(value, number);
  }
}

// A copy looks as its source does now: materials that the source may still write to are copied as well.
void Renderer::CopyMaterials(const Renderer& source) {
  materials_ = source.materials_;
  for (MaterialPtr& material : materials_) {
    if (!material || !material->owner) continue;
    material = std::make_shared<Material>(*material);
    // Without its own number here, OwnMaterial would copy once more at the next write.
    material->owner = number_;
  }
}

DrawItem Renderer::MakeItem(const Bounds& worldBounds) const {
  // Leaves the material to the caller, as ParticleSystem::AddTo shows.
  return {.matrix = Place().ToWorld(),
          .clip = Cuts(clip, worldBounds, margin) ? clip : ClipRect(),
          .opacity = Object().OpacityInHierarchy(),
          .center = worldBounds.Center(),
          .order = Object().TreeOrder()};
}

}  // namespace engine
