/*
 * World matrices are made only when read. A setter stores the local value and marks this transform
 * and everything below it; ToWorld then calls Update, which brings the parent up to date first.
 * World setters convert into the parent's frame and end in the local setters, so the marking can't
 * be skipped.
 */
#include "scene/Transform.h"

#include "scene/SceneObject.h"

namespace engine {
namespace {

// Both keep (0, 0, 0, 1) as their last row, which saves a quarter of the work.
void MultiplyPlaced(const Mat4& a, const Mat4& b, Mat4& result) {
  const Vec4 x = a[0], y = a[1], z = a[2];
  result[0] = x * b[0].x + y * b[0].y + z * b[0].z;
  result[1] = x * b[1].x + y * b[1].y + z * b[1].z;
  result[2] = x * b[2].x + y * b[2].y + z * b[2].z;
  // Only this column is a point, with 1 as its last number, so only it picks up the offset a[3];
  // the other three are directions.
  result[3] = x * b[3].x + y * b[3].y + z * b[3].z + a[3];
}

float SafeDivide(float value, float by) {
  // An axis scaled to 0 can't be undone. A 0 keeps infinities out of the positions that
  // SetPosition stores.
  return by == 0 ? 0 : value / by;
}

}  // namespace

void Transform::SetLocalPosition(Vec3 position) {
  localPosition_ = position;
  LocalChanged();
}

void Transform::SetLocalTurn(const Quat& turn) {
  localTurn_ = turn;
  LocalChanged();
}

void Transform::SetLocalScale(Vec3 scale) {
  localScale_ = scale;
  LocalChanged();
}

void Transform::LocalChanged() {
  localChanged_ = true;
  MarkMoved();
}

void Transform::MarkMoved() {
  // A marked transform has all below it marked already, so repeated moves between two readings
  // cost one walk. Update keeps this rule by clearing its own mark only after ToWorld has cleared
  // the parent's.
  if (moved_) return;
  moved_ = true;
  if (object_->tracksMoves_) object_->ListMoved();
  for (SceneObject* child : object_->children_) {
    // Most objects have nothing below them, and need no call.
    if (child->children_.empty() && !child->tracksMoves_) {
      child->place_.moved_ = true;
    } else {
      child->place_.MarkMoved();
    }
  }
}

void Transform::Update() const {
  if (localChanged_) {
    const glm::mat3 turn = glm::mat3_cast(localTurn_);
    local_[0] = Vec4(turn[0] * localScale_.x, 0);
    local_[1] = Vec4(turn[1] * localScale_.y, 0);
    local_[2] = Vec4(turn[2] * localScale_.z, 0);
    local_[3] = Vec4(localPosition_, 1);
    localChanged_ = false;
  }
  if (parent_) {
    MultiplyPlaced(parent_->ToWorld(), local_, world_);
  } else {
    world_ = local_;
  }
  moved_ = false;
}

Quat Transform::Turn() const {
  Quat turn = localTurn_;
  // Each parent goes on the left, because its turn applies after those below it; the other order
  // would give a different turn.
  for (const Transform* parent = parent_; parent; parent = parent->parent_) turn = parent->localTurn_ * turn;
  return turn;
}

Vec3 Transform::Scale() const {
  Vec3 scale = localScale_;
  for (const Transform* parent = parent_; parent; parent = parent->parent_) scale *= parent->localScale_;
  return scale;
}

Vec3 Transform::PointFromWorld(Vec3 point) const {
  // Undoes Update's steps from the topmost parent down: position, then turn, then scale. For a top
  // object at x 10 with scale 2 and no turn, a world x of 14 becomes (14 - 10) / 2 = 2.
  const Vec3 inParent = (parent_ ? parent_->PointFromWorld(point) : point) - localPosition_;
  const Vec3 turned = glm::conjugate(localTurn_) * inParent;
  return {SafeDivide(turned.x, localScale_.x), SafeDivide(turned.y, localScale_.y),
          SafeDivide(turned.z, localScale_.z)};
}

void Transform::SetPosition(Vec3 position) {
  SetLocalPosition(parent_ ? parent_->PointFromWorld(position) : position);
}

void Transform::SetTurn(const Quat& turn) {
  // The world turn is the parent's times the local one, so the parent's is taken off on the left.
  // Normalizing keeps rounding from piling up over many calls, as from Rotate.
  SetLocalTurn(parent_ ? glm::normalize(glm::conjugate(parent_->Turn()) * turn) : turn);
}

void Transform::SetPlace(Vec3 position, const Quat& turn) {
  SetPosition(position);
  SetTurn(turn);
}

void Transform::LookAt(Vec3 point, Vec3 up) {
  const Vec3 direction = point - Position();
  // A point at the object's own position gives no direction, and the turn stays as it is.
  if (Normalized(direction) != Vec3(0)) SetTurn(LookAlong(direction, up));
}

}  // namespace engine
