// The layers of scene objects by number and name, and sets of them: what a camera draws, what a cast can hit.
#pragma once

#include <cstdint>
#include <initializer_list>
#include <string_view>

namespace engine {

using LayerMask = uint32_t;  // one bit for each layer

class Layers {
 public:
  static constexpr int kDefault = 0;
  static constexpr int kUi = 5;
  static constexpr int kHull = 8;    // ships, and asteroids and wrecks that can be hit
  static constexpr int kDebris = 9;  // small things that fly about
  static constexpr int kGround = 10;
  static constexpr int kMui = 11;
  static constexpr int kUiEditor = 12;
  static constexpr int kHangar = 13;
  static constexpr int kSky = 14;
  static constexpr int kStars = 15;
  static constexpr int kCubemap = 16;
  static constexpr int kEnergyShield = 17;

  static constexpr LayerMask kAll = ~LayerMask(0);

  static int Number(std::string_view name);   // -1 when there is none of that name
  static std::string_view NameOf(int layer);  // empty when the layer has none
  static constexpr LayerMask Mask(int layer) { return layer >= 0 && layer < 32 ? LayerMask(1) << layer : 0; }
  static LayerMask Mask(std::string_view name) { return Mask(Number(name)); }  // an unknown name is an empty mask
  static LayerMask Mask(std::initializer_list<std::string_view> names);
};

}  // namespace engine
