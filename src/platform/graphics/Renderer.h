// A component that is seen: its materials, its box in the world, and the rectangle that it is clipped to.
#pragma once

#include "graphics/DrawItem.h"
#include "scene/Component.h"

namespace engine {

class Renderer : public Component {
  COMPONENT(Renderer, Component)
 public:
  // Right at any time, also for what is hidden or was changed just now. Nothing to draw: a box without size at its
  // place.
  virtual Bounds WorldBounds() const;

  // The materials as they are, one for each part of a mesh; comparing them tells who shares one. None where a slot is
  // empty.
  MaterialPtr GetMaterial(size_t slot = 0) const;
  const std::vector<MaterialPtr>& Materials() const { return materials_; }
  void SetMaterial(MaterialPtr material, size_t slot = 0);
  void SetMaterials(std::vector<MaterialPtr> materials) { materials_ = std::move(materials); }

  // This renderer's own material, made from the shared one at first use: writing to it changes no other renderer.
  // It can be kept, put back later and given to others, which then show later changes too.
  const MaterialPtr& OwnMaterial(size_t slot = 0);
  void SetFloat(Name value, float number, size_t slot = 0);
  void SetVector(Name value, Vec4 vector, size_t slot = 0) { OwnMaterial(slot)->SetVector(value, vector); }
  void SetColor(Name value, Color color, size_t slot = 0) { OwnMaterial(slot)->SetColor(value, color); }
  void SetColor(Color color) { OwnMaterial()->SetColor(color); }
  void SetTexture(TexturePtr texture) { OwnMaterial()->SetTexture(std::move(texture)); }

  // Belongs to the renderer, whatever its material: "_ClipMinX" and so on in shaders.
  ClipRect clip;
  // How far its shader draws beyond the box, in units; INFINITY: never left out of a picture.
  float margin = 0;

  void OnEnable() override;
  void OnDisable() override;
  ~Renderer() override;

  // For the renderer of pictures.
  static const std::vector<Renderer*>& Active();
  virtual void AddTo(DrawList& list, const View& view, const Bounds& worldBounds) const = 0;

 protected:
  Renderer();
  virtual Bounds LocalBounds() const { return {}; }
  DrawItem MakeItem(const Bounds& worldBounds) const;

 private:
  void CopyMaterials(const Renderer& source);
  void Leave();

  std::vector<MaterialPtr> materials_;
  uint64_t number_;              // marks its own materials
  uint32_t place_ = UINT32_MAX;  // in Active(), while it is there
};

}  // namespace engine
