// A shape that casts can hit and that triggers can meet. It follows its object's place, turn and scale at once.
#pragma once

#include "base/Math.h"
#include "physics/Convex.h"
#include "scene/Component.h"

struct btDbvtNode;

namespace engine {

struct RayHit;

class Collider : public Component {
  COMPONENT(Collider, Component)
 public:
  // A trigger stops no cast; it tells the behaviours of both objects when something enters or leaves it.
  bool IsTrigger() const { return isTrigger_; }
  void SetTrigger(bool isTrigger);

  // The box around it in the world; right as well while it or its object is off. Empty for an empty mesh.
  virtual Bounds WorldBounds() const = 0;

  void OnEnable() override;
  void OnDisable() override;

 protected:
  void ShapeChanged();  // its next cast sees the new shape

 private:
  friend class ColliderTree;
  friend class Physics;
  friend class Triggers;

  virtual void Follow() = 0;                                         // keeps what casts need of the present place
  virtual bool MeetsRay(const Ray& ray, RayHit& nearest) const = 0;  // nearer than what was found before
  virtual void AddPieces(const Bounds& near, std::vector<Convex>& pieces) const = 0;

  bool isTrigger_ = false;
  btDbvtNode* leaf_ = nullptr;  // its place in the search tree while it is on
  uint32_t changedInStep_ = 0;
};

}  // namespace engine
