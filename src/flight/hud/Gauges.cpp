/*
 * Builds the gauges of the display, each a framed mesh drawn by a named shader. Bars, rings and
 * the power gauge all start in Shape, which makes mesh, material and colour; the callers add only
 * the numbers and textures of their own shader.
 */
#include "flight/hud/Gauges.h"

#include "graphics/MeshRenderer.h"
#include "ui/builders/BuildParts.h"
#include "ui/layout/SlicedMesh.h"

namespace game {

MeshRenderer& Gauges::Shape(const Area& area, std::string_view shader, Color colour) {
  MeshRenderer& shape = parts::Show(parts::Child(area, shader, parts::kIconDepth), SlicedMesh::Frame(area.Size()),
                                    std::make_shared<engine::Material>(shader, std::string(shader)));
  shape.SetColor(colour);
  return parts::Finish(shape);
}

MeshRenderer& Gauges::Bar(const Area& area, Tone tone, int steps) {
  MeshRenderer& bar = Shape(area, "gauge_bar", Build::ColourOf(tone));
  bar.SetFloat("_Cut", 0.07f);
  bar.SetFloat("_Steps", float(steps));
  return bar;
}

// Because `_Drains` turns the filling round, a caller can pass a loss as it is, without taking it
// from 1 first.
MeshRenderer& Gauges::LossBar(const Area& area, Tone tone, int steps) {
  MeshRenderer& bar = Bar(area, tone, steps);
  bar.SetFloat("_Drains", 1);
  return bar;
}

MeshRenderer& Gauges::Ring(const Area& area, Tone tone, float track) {
  MeshRenderer& ring = Shape(area, "gauge_ring", Build::ColourOf(tone));
  ring.SetFloat("_Track", track);
  return ring;
}

MeshRenderer& Gauges::HeatRing(const Area& area) {
  MeshRenderer& ring = Ring(area, Tone::accent);
  // The theme is read once, as the ring is built.
  ring.SetFloat("_HotFrom", Theme::Get().flight.hotFrom);
  ring.SetColor("_Color2", Theme::Get().colours.hot);
  return ring;
}

MeshRenderer& Gauges::Power(const Area& area, Tone tone) {
  MeshRenderer& gauge = Shape(area, "gauge_power", Build::ColourOf(tone));
  gauge.OwnMaterial()->SetTexture("_AlphaTex", engine::Texture::Find("sheets/power"));
  return gauge;
}

}  // namespace game
