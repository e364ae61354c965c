/*
 * Tests rounded point sets against each other and against a ball, still or on its way. Overlap
 * leaves the unrounded hulls to Bullet and allows for the radii afterwards. The ball tests choose
 * by the number of corners: three are a triangle, eight a box taken apart into twelve triangles,
 * one or two a capsule between the first and last corner. A moving ball against an edge becomes a
 * ray against a capsule of the ball's radius. The moving tests only ever shorten the distance
 * passed in, so a search can go through many shapes and keep the nearest hit.
 */
#include "physics/Convex.h"

#include <BulletCollision/CollisionShapes/btConvexPointCloudShape.h>
#include <BulletCollision/NarrowPhaseCollision/btGjkEpa2.h>

namespace engine {
namespace {

struct Triangle {
  Vec3 a, b, c;
  Vec3 normal;  // of length 1 towards the drawn side, or zero for one without area

  Triangle(Vec3 a, Vec3 b, Vec3 c) : a(a), b(b), c(c), normal(Normalized(glm::cross(b - a, c - a))) {}

  // A foot on an edge counts as inside. With a zero normal every point would pass, so callers test
  // the normal first.
  bool HasAbove(Vec3 point) const {  // is the point's foot inside?
    return glm::dot(glm::cross(b - a, point - a), normal) >= 0 && glm::dot(glm::cross(c - b, point - b), normal) >= 0 &&
           glm::dot(glm::cross(a - c, point - c), normal) >= 0;
  }
};

Vec3 ClosestOnSegment(Vec3 point, Vec3 from, Vec3 to) {
  const Vec3 along = to - from;
  const float length2 = glm::dot(along, along);
  // A segment without length is a point, and dividing by its length must be avoided.
  return length2 == 0 ? from : from + along * Clamp01(glm::dot(point - from, along) / length2);
}

// The foot on the plane is closest if it lies inside the triangle; otherwise the closest point is
// on one of the edges.
Vec3 ClosestOnTriangle(Vec3 point, const Triangle& triangle) {
  if (triangle.normal != Vec3(0) && triangle.HasAbove(point))
    return point - triangle.normal * glm::dot(point - triangle.a, triangle.normal);
  Vec3 closest = ClosestOnSegment(point, triangle.a, triangle.b);
  for (const Vec3 other :
       {ClosestOnSegment(point, triangle.b, triangle.c), ClosestOnSegment(point, triangle.c, triangle.a)})
    if (glm::distance(point, other) < glm::distance(point, closest)) closest = other;
  return closest;
}

void KeepHigher(Vec3& highest, Vec3 point) {
  if (point.y > highest.y) highest = point;
}

// The parts of an edge that lie in the ball.
void KeepHigherOfEdge(Vec3& highest, Vec3 center, float radius, Vec3 from, Vec3 to) {
  const Vec3 along = to - from, start = from - center;
  // These solve a*t*t + 2*b*t + c = 0 for the places t on the edge where it crosses the ball's
  // surface; with 2*b the usual factors 4 and 2 cancel out.
  const float a = glm::dot(along, along), b = glm::dot(start, along), c = glm::dot(start, start) - radius * radius;
  const float root = b * b - a * c;
  if (a == 0 || root < 0) return;
  // Cut to the edge itself, 0 to 1. An edge from x = -2 to 2 through the middle of a ball of
  // radius 1 has a = 16, b = -8, c = 3, so it is inside from 0.25 to 0.75.
  const float enter = std::max((-b - std::sqrt(root)) / a, 0.0f), leave = std::min((-b + std::sqrt(root)) / a, 1.0f);
  if (enter > leave) return;
  KeepHigher(highest, from + along * enter);
  KeepHigher(highest, from + along * leave);
}

// Sets highest to the top of what triangle and ball share, and leaves it alone when they do not
// touch.
bool TriangleTouchesBall(const Triangle& triangle, Vec3 center, float radius, Vec3& highest) {
  const Vec3 closest = ClosestOnTriangle(center, triangle);
  if (glm::distance(closest, center) > radius) return false;
  highest = closest;
  // The plane cuts the ball in a disc; its top counts when it lies on the triangle, else the top is on an edge.
  const Vec3 uphill = Normalized(kUp - triangle.normal * triangle.normal.y);
  const float height = glm::dot(center - triangle.a, triangle.normal);
  // A ball of radius 5 whose centre is 3 from the plane cuts a disc of radius 4.
  const float discRadius = std::sqrt(std::max(radius * radius - height * height, 0.0f));
  const Vec3 top = center - triangle.normal * height + uphill * discRadius;
  if (triangle.normal != Vec3(0) && uphill != Vec3(0) && triangle.HasAbove(top)) {
    KeepHigher(highest, top);
    return true;
  }
  KeepHigherOfEdge(highest, center, radius, triangle.a, triangle.b);
  KeepHigherOfEdge(highest, center, radius, triangle.b, triangle.c);
  KeepHigherOfEdge(highest, center, radius, triangle.c, triangle.a);
  return true;
}

// The top of what two balls share.
Vec3 TopOfBoth(Vec3 a, float radiusA, Vec3 b, float radiusB) {
  // If the top of one ball lies in the other, nothing shared can be higher. Otherwise the top is
  // on the ring where the two surfaces cross.
  const Vec3 topA = a + kUp * radiusA, topB = b + kUp * radiusB;
  if (glm::distance(topA, b) <= radiusB) return topA;
  if (glm::distance(topB, a) <= radiusA) return topB;
  const Vec3 between = b - a;
  const float distance = glm::length(between);
  if (distance == 0) return topA;
  // The distance from a to the plane of that ring: radii of 5 and centres 6 apart give 3, and so a
  // ring of radius 4.
  const float along = (distance * distance + radiusA * radiusA - radiusB * radiusB) / (2 * distance);
  const Vec3 axis = between / distance;
  const float ring = std::sqrt(std::max(radiusA * radiusA - along * along, 0.0f));
  return a + axis * along + Normalized(kUp - axis * axis.y) * ring;
}

bool CapsuleTouchesBall(Vec3 from, Vec3 to, float capsuleRadius, Vec3 center, float radius, Vec3& highest) {
  const float reach = radius + capsuleRadius;
  if (glm::distance(ClosestOnSegment(center, from, to), center) > reach) return false;
  // Along the part of the axis that is near enough, the shared top rises and then falls: close in on its summit.
  const Vec3 along = to - from, start = from - center;
  // Finds the part of the axis within reach of the centre, where a ball of the capsule's radius
  // still touches the other ball. A capsule without length keeps low and high at 0, and its one
  // ball decides.
  const float a = glm::dot(along, along), b = glm::dot(start, along), c = glm::dot(start, start) - reach * reach;
  float low = 0, high = 0;
  if (a > 0) {
    const float root = std::sqrt(std::max(b * b - a * c, 0.0f));
    low = Clamp01((-b - root) / a);
    high = Clamp01((-b + root) / a);
  }
  const auto top = [&](float at) { return TopOfBoth(center, radius, from + along * at, capsuleRadius); };
  // Each round drops the third of the range that cannot hold the summit, so 24 rounds leave about
  // 0.00006 of it.
  for (int i = 0; i < 24 && low < high; ++i) {
    const float third = (high - low) / 3;
    const bool rises = top(low + third).y < top(high - third).y;
    (rises ? low : high) += rises ? third : -third;
  }
  highest = top((low + high) / 2);
  return true;
}

// Finds where a moving ball first meets the front of a triangle. Only a hit nearer than distance
// counts; distance, point and normal stay as they were without one.
bool TriangleMeetsBall(const Triangle& triangle, const Ray& way, float radius, float& distance, Vec3& point,
                       Vec3& normal) {
  const float height = glm::dot(way.origin - triangle.a, triangle.normal);
  // A centre behind the plane meets nothing, which makes triangles one-sided and lets a ball leave
  // a box from within.
  if (triangle.normal == Vec3(0) || height < 0) return false;
  const float sinking = -glm::dot(way.direction, triangle.normal);
  if (sinking > 0 && height >= radius) {
    // The way until the ball touches the plane: height 5, radius 1 and sinking 0.5 give 8.
    const float flat = (height - radius) / sinking;
    if (flat >= distance) return false;  // it cannot meet an edge before it is near the plane
    const Vec3 foot = way.At(flat) - triangle.normal * radius;
    if (triangle.HasAbove(foot)) {
      distance = flat;
      point = foot;
      normal = triangle.normal;
      return true;
    }
  }
  bool met = false;
  const Vec3 corners[] = {triangle.a, triangle.b, triangle.c, triangle.a};
  // The foot missed the face, or the ball is already near the plane or not sinking, so only edges
  // and corners are left. Each hit shortens distance, so the nearest of the three wins.
  for (int i = 0; i < 3; ++i) met |= RayMeetsCapsule(way, corners[i], corners[i + 1], radius, distance, normal);
  if (met) point = way.At(distance) - normal * radius;
  return met;
}

// Two triangles for each side of the box, clockwise from outside.
std::array<Triangle, 12> SidesOf(const std::array<Vec3, 16>& corners) {
  // The numbers follow the corner order of BoxCollider::AddPieces, where each bit is one axis; the
  // first row is the side with x at -1. Corners 0 and 7 are opposite, so their middle is the box's
  // centre.
  constexpr int kSides[6][4] = {{0, 4, 6, 2}, {1, 3, 7, 5}, {0, 1, 5, 4}, {2, 6, 7, 3}, {0, 2, 3, 1}, {4, 5, 7, 6}};
  const Vec3 center = (corners[0] + corners[7]) * 0.5f;
  const auto half = [&](int index) {
    const int* side = kSides[index / 2];
    // Even indices take corners 0, 1, 2 of a row and odd ones 0, 2, 3, which splits the side along
    // one diagonal.
    const Vec3 a = corners[size_t(side[0])], b = corners[size_t(side[index % 2 + 1])],
               c = corners[size_t(side[index % 2 + 2])];
    // A mirrored box turns the winding round. Swapping two corners keeps the normals outwards, as
    // the one-sided test and the inside test need.
    const bool isOutwards = glm::dot(glm::cross(b - a, c - a), a - center) > 0;
    return isOutwards ? Triangle(a, b, c) : Triangle(a, c, b);
  };
  return {half(0), half(1), half(2), half(3), half(4), half(5), half(6), half(7), half(8), half(9), half(10), half(11)};
}

}  // namespace

// Takes at most 16 points, the room in corners.
Convex::Convex(std::initializer_list<Vec3> points, float rounding, int number)
    : count(int(points.size())), radius(rounding), triangle(number) {
  std::copy(points.begin(), points.end(), corners.begin());
}

Bounds Convex::GetBounds() const {
  Bounds bounds;
  for (int i = 0; i < count; ++i) bounds.Add(corners[size_t(i)]);
  return {bounds.min - radius, bounds.max + radius};
}

// Joins the corners of both until the room is used up. The larger rounding then holds for all of
// them.
void Convex::Add(const Convex& other) {
  for (int i = 0; i < other.count && count < int(corners.size()); ++i)
    corners[size_t(count++)] = other.corners[size_t(i)];
  radius = std::max(radius, other.radius);
}

bool Convex::Overlap(const Convex& a, const Convex& b) {
  btVector3 points[2][16];
  // Both sets are moved by the same amount, which changes neither their distance nor their
  // overlap.
  const Vec3 middle = a.corners[0];  // small numbers are exact numbers
  const Convex* both[] = {&a, &b};
  for (int side = 0; side < 2; ++side) {
    for (int i = 0; i < both[side]->count; ++i) {
      const Vec3 corner = both[side]->corners[size_t(i)] - middle;
      points[side][i] = {corner.x, corner.y, corner.z};
    }
  }
  const btConvexPointCloudShape first(points[0], a.count, {1, 1, 1}, false),
      second(points[1], b.count, {1, 1, 1}, false);
  btGjkEpaSolver2::sResults results;
  // The solver needs a direction to start from, and a zero vector is none, so the x axis takes its
  // place.
  const btVector3 guess = points[0][0] - points[1][0];
  const bool apart = btGjkEpaSolver2::Distance(&first, btTransform::getIdentity(), &second, btTransform::getIdentity(),
                                               guess.isZero() ? btVector3(1, 0, 0) : guess, results);
  // No distance means that the hulls themselves overlap, or that the solver gave up; only the
  // first counts as a meeting.
  if (!apart) return results.status == btGjkEpaSolver2::sResults::Penetrating;
  // Hulls 0.8 apart with a rounding of 0.5 each do overlap.
  return results.distance <= a.radius + b.radius;
}

bool Convex::MeetsBall(const Ray& way, float ballRadius, float& distance, Vec3& point, Vec3& normal) const {
  if (count == 3) {
    return TriangleMeetsBall(Triangle(corners[0], corners[1], corners[2]), way, ballRadius, distance, point, normal);
  }
  if (count == 8) {
    bool met = false;
    // The sides share distance, so a later one replaces the hit only if it is nearer.
    for (const Triangle& side : SidesOf(corners))
      met |= TriangleMeetsBall(side, way, ballRadius, distance, point, normal);
    return met;
  }
  if (!RayMeetsCapsule(way, corners[0], corners[size_t(count - 1)], radius + ballRadius, distance, normal))
    return false;
  // The ball's centre is radius + ballRadius from the axis here; going back by ballRadius alone
  // ends on the capsule's surface.
  point = way.At(distance) - normal * ballRadius;
  return true;
}

bool Convex::TouchesBall(Vec3 center, float ballRadius, Vec3& highest) const {
  if (count == 3) return TriangleTouchesBall(Triangle(corners[0], corners[1], corners[2]), center, ballRadius, highest);
  if (count < 3) return CapsuleTouchesBall(corners[0], corners[size_t(count - 1)], radius, center, ballRadius, highest);

  const auto sides = SidesOf(corners);
  const auto isInside = [&](Vec3 point) {
    return std::ranges::all_of(sides, [&](const Triangle& side) { return glm::dot(point - side.a, side.normal) <= 0; });
  };
  // Starts at the ball's lowest point so that any top found on a side can replace it.
  highest = center - kUp * ballRadius;
  // A ball wholly within the box touches no side, so its centre has to be tested too.
  bool touches = isInside(center);
  for (const Triangle& side : sides) {
    Vec3 top;
    if (!TriangleTouchesBall(side, center, ballRadius, top)) continue;
    touches = true;
    KeepHigher(highest, top);
  }
  const Vec3 top = center + kUp * ballRadius;
  // With the ball's own top inside the box, no shared point can be higher.
  if (isInside(top)) highest = top;
  return touches;
}

// The ray's direction must have length 1, as distances are read straight from dot products. A ray
// that starts in the capsule or on its surface does not meet it, and a miss leaves distance and
// normal unchanged.
bool RayMeetsCapsule(const Ray& ray, Vec3 from, Vec3 to, float radius, float& distance, Vec3& normal) {
  const Vec3 closest = ClosestOnSegment(ray.origin, from, to) - ray.origin;
  if (glm::dot(closest, closest) <= radius * radius) return false;
  float nearest = distance;
  for (const Vec3 end : {from, to}) {
    const float along = glm::dot(end - ray.origin, ray.direction);
    const Vec3 aside = ray.At(along) - end;
    // The ray passes the end's centre at the length of aside: with radius 5 and 3 aside it enters
    // 4 before the closest point.
    const float root = radius * radius - glm::dot(aside, aside);
    if (root < 0) continue;
    const float enter = along - std::sqrt(root);
    if (enter >= 0) nearest = std::min(nearest, enter);
  }
  const Vec3 axis = to - from;
  const float length2 = glm::dot(axis, axis);
  if (length2 > 0) {
    const Vec3 start = ray.origin - from;
    // Without their parts along the axis, ray and start lie in a plane in which the cylinder is a
    // circle.
    const Vec3 across = ray.direction - axis * (glm::dot(ray.direction, axis) / length2);
    const Vec3 aside = start - axis * (glm::dot(start, axis) / length2);
    const float a = glm::dot(across, across), b = glm::dot(aside, across);
    const float root = b * b - a * (glm::dot(aside, aside) - radius * radius);
    // A ray along the axis cannot enter through the round wall, only through an end, and a near 0
    // would spoil the division.
    if (a > 1e-12f && root >= 0) {
      const float enter = (-b - std::sqrt(root)) / a;
      // The wall counts only between the two centres, 0 to 1 along the axis; beyond them the balls
      // at the ends decide.
      const float place = glm::dot(start + ray.direction * enter, axis) / length2;
      if (enter >= 0 && place >= 0 && place <= 1) nearest = std::min(nearest, enter);
    }
  }
  // A hit at an equal distance does not count, so the one found first stays.
  if (nearest >= distance) return false;
  distance = nearest;
  const Vec3 point = ray.At(nearest);
  normal = Normalized(point - ClosestOnSegment(point, from, to));
  return true;
}

}  // namespace engine
