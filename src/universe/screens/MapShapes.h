// The drawn things of which both maps consist.
#pragma once

#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "ui/builders/Build.h"
#include "universe/screens/MapPath.h"

namespace game {

class MapShapes {
 public:
  // Square pictures, `size` wide. The nearer layer is drawn later.
  static MeshRenderer& Picture(SceneObject& parent, std::string_view name, Vec3 place, float size,
                               const MaterialPtr& material);
  static MeshRenderer& Icon(SceneObject& parent, const std::string& icon, Vec3 place, float size, Color color);
  static MeshRenderer& Star(SceneObject& parent, Vec3 place, float radius,
                            Color color);                                      // the disc's, without its glow
  static MeshRenderer& Spark(SceneObject& parent, float radius, Color color);  // a star with rays, in the galaxy
  static void AddDot(engine::Mesh& mesh, Vec3 place, float radius);  // four corners, for the shader "map_marks"
  static MeshRenderer& Disc(SceneObject& parent, Vec3 place, float size, Color color);
  static MeshRenderer& Brackets(SceneObject& parent, float size, Color color);  // four corners around a thing
  static Text3D& Label(SceneObject& parent, Vec3 place, const std::string& text, Color color);
  static Vec2 SizeOfLabel(const std::string& text);  // with a little room around it, in units of the screen
  static MapPath& Path(SceneObject& parent, std::string_view name, Color color, bool withArrows);
  // Stars far behind the map.
  static MeshRenderer& Sky(SceneObject& parent, Vec3 place, Vec2 size, float unit = 1);  // of the screen, there
};

}  // namespace game
