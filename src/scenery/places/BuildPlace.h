// The steps in which LocationTemplates.cpp furnishes a template from the data of its place.
#pragma once

#include "graphics/MeshRenderer.h"
#include "scene/SceneObject.h"
#include "scenery/places/PlaceData.h"

namespace game::places {

using engine::MaterialPtr;
using engine::MeshPtr;
using engine::MeshRenderer;
using engine::SceneObject;
using engine::Vec2;
using engine::Vec3;

void BuildWeather(SceneObject& top, PlaceData place);
void BuildSky(SceneObject& top, PlaceData place);  // after the weather
void BuildClouds(SceneObject& top, PlaceData place);
void BuildAsteroids(SceneObject& top, PlaceData asteroids);
void BuildLand(SceneObject& top, PlaceData place, std::string_view name);  // with forest, towns and boats
void BuildGuards(SceneObject& top, PlaceData place);                       // after the land
void BuildTown(SceneObject& top, PlaceData place);                         // a template of its own

MeshRenderer& AddShown(SceneObject& parent, std::string_view name, MeshPtr mesh, MaterialPtr material);
// A model of art/models without its lamps.
SceneObject& AddModel(SceneObject& parent, const std::string& model, MaterialPtr paint, Vec3 position, float yaw = 0);
// For models; a merge tells paints apart by their names.
MaterialPtr MakePaint(std::string name, engine::Color first, engine::Color second, engine::Color accent);
// Objects below `track` at these places.
std::vector<engine::Ref<SceneObject>> AddWaypoints(SceneObject& track, std::span<const Vec3> positions);

}  // namespace game::places
