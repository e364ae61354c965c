// Text that stands in the scene, in the interface and beside ships. Write its fields at any time: its box is right at
// once, and the letters are placed anew when it is next drawn.
#pragma once

#include "graphics/Mesh.h"
#include "graphics/Renderer.h"
#include "graphics/letters/TextLayout.h"

namespace engine {

class Text3D : public Renderer {
  COMPONENT(Text3D, Renderer)
 public:
  std::string text;
  TextFormat format;

  void SetColor(Color color) { format.color = color; }
  Color GetColor() const { return format.color; }

  // What texts are drawn with unless they get another material.
  static const MaterialPtr& DefaultMaterial();

  void AddTo(DrawList& list, const View& view, const Bounds& worldBounds) const override;

 protected:
  Bounds LocalBounds() const override;

 private:
  void PlaceLetters() const;

  // What the box and the letters belong to.
  mutable std::string measuredText_;
  mutable TextFormat measuredFormat_;
  mutable Bounds box_{Vec3(0), Vec3(0)};
  mutable Mesh letters_;
  mutable uint32_t placedVersion_ = 0;  // of the font; 0 while the letters are those of an earlier text
};

}  // namespace engine
