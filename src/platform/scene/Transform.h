// Where a scene object is, and how it is turned and sized, in its parent and in the world. Changes count at once, for
// children, bounds and casts too.
#pragma once

#include "base/Math.h"

namespace engine {

class SceneObject;

class Transform {
 public:
  Vec3 LocalPosition() const { return localPosition_; }
  Quat LocalTurn() const { return localTurn_; }
  Vec3 LocalEuler() const { return ToEuler(localTurn_); }
  Vec3 LocalScale() const { return localScale_; }
  void SetLocalPosition(Vec3 position);
  void SetLocalTurn(const Quat& turn);
  void SetLocalEuler(Vec3 degrees) { SetLocalTurn(FromEuler(degrees)); }
  void SetLocalScale(Vec3 scale);
  void SetLocalScale(float scale) { SetLocalScale(Vec3(scale)); }

  Vec3 Position() const { return Vec3(ToWorld()[3]); }
  Quat Turn() const;
  Vec3 Euler() const { return ToEuler(Turn()); }
  Vec3 Scale() const;  // product of the local scales
  void SetPosition(Vec3 position);
  void SetTurn(const Quat& turn);
  void SetEuler(Vec3 degrees) { SetTurn(FromEuler(degrees)); }
  void SetPlace(Vec3 position, const Quat& turn);

  // The object's own axes in the world, of length 1 whatever its scale.
  Vec3 Right() const { return Turn() * kRight; }
  Vec3 Up() const { return Turn() * kUp; }
  Vec3 Forward() const { return Turn() * kForward; }

  void Move(Vec3 by) { SetPosition(Position() + by); }
  void Rotate(float degrees, Vec3 worldAxis) { SetTurn(AngleAxis(degrees, worldAxis) * Turn()); }
  void RotateLocally(Vec3 degrees) { SetLocalTurn(LocalTurn() * FromEuler(degrees)); }
  void LookAt(Vec3 point, Vec3 up = kUp);

  const Mat4& ToWorld() const {
    if (moved_) Update();
    return world_;
  }
  Mat4 FromWorld() const { return glm::inverse(ToWorld()); }
  Vec3 PointToWorld(Vec3 point) const { return Vec3(ToWorld() * Vec4(point, 1)); }
  Vec3 PointFromWorld(Vec3 point) const;
  Vec3 DirectionToWorld(Vec3 direction) const { return Turn() * direction; }  // keeps its length
  Vec3 DirectionFromWorld(Vec3 direction) const { return glm::conjugate(Turn()) * direction; }

 private:
  friend class SceneObject;
  friend class Copier;

  explicit Transform(SceneObject& object) : object_(&object) {}
  void LocalChanged();
  void MarkMoved();  // this and all below
  void Update() const;

  // In an order that lets a move and a reading touch few lines of memory.
  mutable bool moved_ = true;          // then all below are marked, too
  mutable bool localChanged_ = true;   // local_ must be made anew
  const Transform* parent_ = nullptr;  // none for top objects
  SceneObject* object_;
  Vec3 localPosition_{0};
  Vec3 localScale_{1};
  Quat localTurn_ = kNoTurn;
  mutable Mat4 world_{1};
  mutable Mat4 local_{1};
};

}  // namespace engine
