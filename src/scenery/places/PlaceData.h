// A look into art/places.json, which art/places.md explains. What is missing reads as empty, zero or black.
#pragma once

#include "data/JsonResource.h"
#include "graphics/Material.h"
#include "universe/galaxy/SpaceLocation.h"

namespace game {

class PlaceData {
 public:
  explicit PlaceData(const engine::Json& json) : json(&json) {}
  static PlaceData All();
  static PlaceData Of(eLocation kind) { return All()["places"][engine::NameOf(kind)]; }

  PlaceData operator[](std::string_view member) const { return PlaceData(engine::JsonMember(*json, member)); }
  explicit operator bool() const;  // it is there, and not false
  std::vector<PlaceData> Items() const;

  float Number() const { return engine::JsonAsFloat(*json); }
  int Whole() const { return engine::JsonAsInt(*json); }
  std::vector<float> Numbers(size_t fewest = 0) const;  // filled up with zeros
  engine::Vec4 Vector() const;
  std::string Text() const { return engine::JsonAsText(*json); }
  template <engine::NamedEnum E>
  E Kind(E otherwise) const {
    return engine::JsonAsEnum(*json, otherwise);
  }
  engine::Color Paint() const;  // "#RRGGBB" as it is written
  engine::Color Light() const;  // the same as linear light

  engine::Vec3 Direction() const;  // of an object with "heading" and "elevation"
  static engine::Vec3 Direction(float heading, float elevation);

  // Gives the material all members whose names begin with "u".
  void Furnish(engine::Material& material) const;
  engine::MaterialPtr MaterialOf(std::string_view shader) const;  // a new one, furnished

 private:
  const engine::Json* json;
};

}  // namespace game
