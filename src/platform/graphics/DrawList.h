// What a camera shows in one picture, put in drawing order and drawn in as few calls as that order allows.
//
// Neighbours whose materials look alike share a call in one of two ways. Quads, and small meshes with a "#batch"
// shader, are copied into one stream of corners. Copies of one mesh with an "#instanced" shader are drawn from a list
// of their matrices and values. Sorting makes neighbours of them wherever the order cannot be seen.
#pragma once

#include "graphics/DrawItem.h"
#include "graphics/FlatOrder.h"

namespace engine {

class PictureShare;
class RenderTexture;

class DrawList {
 public:
  static constexpr int kLastOpaqueQueue = 2500;

  void Clear();
  void SetShare(const PictureShare* share);  // of the picture; none: all of it
  void Add(const DrawItem& item) { items_.push_back(item); }
  // An item of quads, for the caller to fill before anything else is added.
  std::span<Quad> AddQuads(const DrawItem& item, size_t count);
  size_t Size() const { return items_.size(); }

  // By queue number; then what hides things by shader, look and mesh, and what is transparent from far to near. Light
  // adds up the same in any order, so a run of additive items is grouped like what hides things; for flat pictures see
  // FlatOrder.
  void Sort(const View& view);
  // The place-th item in drawing order, after Sort.
  const DrawItem& operator[](size_t place) const { return items_[keys_[place].item]; }
  std::span<const Quad> QuadsOf(const DrawItem& item) const { return {quads_.data() + item.firstQuad, item.quadCount}; }

  // Draws to the present target. The copy, if any, gets the picture as it is when all that hides things is drawn,
  // provided that a shader in the list asks for it as "_OpaqueTexture".
  void Draw(const View& view, RenderTexture* opaqueCopy = nullptr);
  // All of drawing that needs no graphics card: plans the calls, fills the streams and adds to the DrawCounts.
  void Plan();

 private:
  struct Key {
    uint64_t first, second;  // compared in this order
    uint32_t item;
    bool additive;
    bool operator<(const Key& other) const {
      return first != other.first     ? first < other.first
             : second != other.second ? second < other.second
                                      : item < other.item;
    }
  };
  enum class Way { single, corners, instances };
  struct Call {
    Way way;
    uint32_t key;       // of its first item
    size_t from, size;  // indices in the stream of corners; or the place in the stream of instances, and their number
  };
  void GroupAdditiveRuns();
  void GroupFlatPicture(const View& view);
  size_t EndOfRun(size_t first) const;
  Call PlanCall(size_t first, size_t end) const;
  void Count() const;
  bool ReadsOpaqueCopy() const;
  void Issue(const Call& call) const;

  Vec2 depths_{0, 1};
  int firstQueue_ = 0, lastQueue_ = INT32_MAX;
  std::vector<DrawItem> items_;
  std::vector<Quad> quads_;
  std::vector<Key> keys_;
  std::vector<Call> calls_;
  FlatOrder flat_;
  std::vector<const ShaderProgram*> viewed_;  // those that know the view of this picture
};

}  // namespace engine
