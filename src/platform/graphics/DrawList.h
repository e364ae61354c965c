// What a camera shows in one picture: meshes with their materials, put in drawing order and drawn.
#pragma once

#include "graphics/Material.h"
#include "graphics/Mesh.h"

namespace engine {

class RenderTexture;

struct ClipRect {
  static constexpr float kOpen = 1e30f;
  float minX = -kOpen, maxX = kOpen, minY = -kOpen, maxY = kOpen;
  bool operator==(const ClipRect&) const = default;
};

// Where a picture is taken from.
struct View {
  Mat4 view{1}, projection{1};
  Vec3 eye{0}, forward{0, 0, 1};
  int width = 1, height = 1;
  bool mirrored = false;  // faces of a cube map are drawn upside down
};

// The mesh and the material must live until the picture is drawn.
struct DrawItem {
  const Mesh* mesh = nullptr;
  const Material* material = nullptr;
  Mat4 matrix{1};
  ClipRect clip;
  float opacity = 1;
  Vec3 center{0};  // in the world; its depth sorts what is transparent
  uint32_t submesh = 0;
  uint32_t order = 0;  // place in the hierarchy, for equal depths
};

class DrawList {
 public:
  static constexpr int kLastOpaqueQueue = 2500;

  void Clear() { items_.clear(); }
  void Add(const DrawItem& item) { items_.push_back(item); }
  size_t Size() const { return items_.size(); }

  // By queue number; then what hides things by shader and material, what is transparent from far to near.
  void Sort(const View& view);
  // The place-th item in drawing order, after Sort.
  const DrawItem& operator[](size_t place) const { return items_[keys_[place].item]; }

  // Draws to the present target. The copy, if any, gets the picture as it is when all that hides things is drawn.
  void Draw(const View& view, RenderTexture* opaqueCopy = nullptr);

 private:
  struct Key {
    int32_t queue;
    bool transparent;
    float depth;
    uint32_t order;
    const Shader* shader;
    const Material* material;
    uint32_t item;
  };
  // One draw call: an item by itself, or a run of small alike ones that were put together.
  struct Step {
    uint32_t key;
    size_t firstIndex, endIndex;
  };
  void PlanSteps();

  std::vector<DrawItem> items_;
  std::vector<Key> keys_;
  std::vector<Step> steps_;
  std::vector<const ShaderProgram*> viewed_;  // those that know the view of this picture
};

}  // namespace engine
