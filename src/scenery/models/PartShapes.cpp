/*
 * Turns the recipe of one part into a finished surface of triangles. BuildPartShape picks the
 * Build overload for the kind of recipe; most of these lay out loops of points and let Skin join
 * neighbouring loops with quads and close the ends, while a ball is split from a solid of 20
 * faces. The steps after that light engine glow, scale, turn the faces outward and work out
 * normals and hard edges. Place, turn and copies of the part are not applied here.
 */
#include "scenery/models/PartShapes.h"

#include <cstring>
#include <unordered_map>

namespace game {
namespace {

using engine::kDegrees;
using engine::Vec2;
using engine::Vec3;
using Loop = std::vector<Vec3>;

// In degrees. Edges that bend more than this can show wear, unless the part's crease is larger.
constexpr float kHardAngle = 22;

class Skin {
 public:
  void Triangle(Vec3 a, Vec3 b, Vec3 c, char letter) {
    const float longest = std::max({glm::dot(b - a, b - a), glm::dot(c - b, c - b), glm::dot(a - c, a - c)});
    const float doubleArea = glm::length(glm::cross(b - a, c - a));
    // Double area is longest side times height, and `longest` is that side squared, so this drops
    // triangles whose height is at most 1e-5 of their longest side, whatever the scale. Builders
    // rely on it: where a loop shrinks to a point, a quad loses one of its triangles here. The
    // letter '-' leaves a hole.
    if (letter == kNoFace || doubleArea <= longest * 1e-5f) return;
    ModelTriangle triangle{{a, b, c}};
    triangle.paint = uint8_t(PaintSlot(letter));
    shape.push_back(triangle);
  }

  // Cut along the shorter diagonal.
  void Quad(Vec3 a, Vec3 b, Vec3 c, Vec3 d, char letter) {
    // The corners need not lie in one plane. Both cuts keep the direction a, b, c, d, so the
    // winding does not depend on the choice.
    if (glm::distance(a, c) <= glm::distance(b, d)) {
      Triangle(a, b, c, letter);
      Triangle(a, c, d, letter);
    } else {
      Triangle(a, b, d, letter);
      Triangle(b, c, d, letter);
    }
  }

  // A fan from the first corner, n - 2 triangles for n corners, so the loop must be convex or at
  // least wholly visible from that corner. The first loop is wound the other way, because its cap
  // looks away from the rest of the body.
  void Cap(const Loop& loop, char letter, bool first) {
    for (size_t i = 1; i + 1 < loop.size(); ++i) {
      first ? Triangle(loop[0], loop[i + 1], loop[i], letter) : Triangle(loop[0], loop[i], loop[i + 1], letter);
    }
  }

  // Joins each loop with the next; `letter(span, segment)` paints. An open loop has no face from its end to its start.
  template <typename Letter>
  void Join(const std::vector<Loop>& loops, bool open, const Letter& letter) {
    // Loops must have equal numbers of points, since point i is joined to point i of the next.
    // Eight points give eight quads per span, or seven when open.
    for (size_t span = 0; span + 1 < loops.size(); ++span) {
      const Loop &from = loops[span], &to = loops[span + 1];
      for (size_t i = 0; i + (open ? 1 : 0) < from.size(); ++i) {
        const size_t next = (i + 1) % from.size();
        Quad(from[i], from[next], to[next], to[i], letter(span, i));
      }
    }
  }

  // Two letters are needed: the first for the first loop, the second for the last.
  void Caps(const std::vector<Loop>& loops, const std::string& letters) {
    Cap(loops.front(), letters[0], true);
    Cap(loops.back(), letters[1], false);
  }

  ModelShape shape;
};

// Paint that is too short goes on with its last letter: index 3 of "ab" is 'b'. The text must not
// be empty, or size() - 1 wraps round.
char LetterAt(const std::string& letters, size_t index) {
  return letters[std::min(index, letters.size() - 1)];
}

// The same rule for spans: those beyond the list take the last paint.
const std::string& SpanPaint(const PartRecipe& part, size_t span) {
  return part.paint[std::min(span, part.paint.size() - 1)];
}

// The whole cross-section from its right half: down the right side, up the left one.
std::vector<Vec2> WholeRing(const std::vector<Vec2>& half) {
  std::vector<Vec2> ring = half;
  for (size_t i = half.size(); i-- > 0;) {
    // An end point on the middle line is its own mirror image; doubling it would make an empty
    // segment. So (0, 1), (1, 0), (0, -1) becomes four points, while a half that starts and ends
    // at x = 0.5 has each point mirrored and gets a flat top and bottom.
    if ((i == 0 || i + 1 == half.size()) && half[i].x == 0) continue;
    ring.emplace_back(-half[i].x, half[i].y);
  }
  return ring;
}

// Which letter of a span's paint a segment of the whole ring has: the letters run from the top down.
size_t RingLetter(const std::vector<Vec2>& half, size_t segment) {
  // A flat top, the segment that closes the ring, takes letter 0 and pushes the others on by one.
  // For three points with x above 0 at both ends, segments 0 to 5 get letters 1, 2, 3, 2, 1, 0:
  // down the right, across the bottom, up the left, across the top. This must match the order of
  // WholeRing.
  const size_t top = half.front().x > 0 ? 1 : 0, sides = half.size() - 1;
  if (segment < sides) return top + segment;
  const size_t bottom = half.back().x > 0 ? 1 : 0;
  if (bottom == 1 && segment == sides) return top + sides;
  const size_t fromBottom = segment - sides - bottom;
  return fromBottom < sides ? top + sides - 1 - fromBottom : 0;
}

void JoinRings(Skin& skin, const PartRecipe& part, const std::vector<Vec2>& half, const std::vector<Loop>& loops) {
  skin.Join(loops, false, [&](size_t span, size_t i) { return LetterAt(SpanPaint(part, span), RingLetter(half, i)); });
  skin.Caps(loops, part.cap.empty() ? "mm" : part.cap);
}

// Each section is the ring stretched by its half sizes and set upright at its z. Half sizes of 0
// shrink it to a point, as for a nose, and its cap vanishes in Triangle.
void Build(Skin& skin, const PartRecipe& part, const LoftRecipe& loft) {
  std::vector<Loop> loops;
  for (const auto& section : loft.sections) {
    Loop& loop = loops.emplace_back();
    for (const Vec2 point : WholeRing(loft.ring)) {
      loop.emplace_back(point.x * section.halfWidth, section.y + point.y * section.halfHeight, section.z);
    }
  }
  JoinRings(skin, part, loft.ring, loops);
}

void Build(Skin& skin, const PartRecipe& part, const SweepRecipe& sweep) {
  std::vector<Loop> loops;
  for (size_t i = 0; i < sweep.path.size(); ++i) {
    const auto& point = sweep.path[i];
    // The direction at a point runs from its predecessor to its successor, which halves the bend
    // at a corner; the ends use themselves in place of the missing neighbour.
    const Vec3 before = sweep.path[i > 0 ? i - 1 : 0].at, after = sweep.path[std::min(i + 1, sweep.path.size() - 1)].at;
    const Vec3 along = engine::Normalized(after - before);
    // For a path along z with up = y this gives side = x, the same frame as a loft. The path must
    // not run parallel to `up`, where the cross product is 0 and has no direction.
    const Vec3 side = engine::Normalized(glm::cross(sweep.up, along)), up = glm::cross(along, side);
    const float sine = std::sin(point.roll * kDegrees), cosine = std::cos(point.roll * kDegrees);
    Loop& loop = loops.emplace_back();
    for (const Vec2 corner : WholeRing(sweep.ring)) {
      const float x = corner.x * point.half.x, y = corner.y * point.half.y;
      loop.push_back(point.at + side * (x * cosine - y * sine) + up * (x * sine + y * cosine));
    }
  }
  JoinRings(skin, part, sweep.ring, loops);
}

void Build(Skin& skin, const PartRecipe& part, const WingRecipe& wing) {
  std::vector<Loop> loops;
  for (const auto& section : wing.sections) {
    const float chord = section.leading - section.trailing, half = section.thickness / 2;
    // The profile gives the shares of the chord that slope at the front and back. Leading 4,
    // trailing 0 and profile (0.25, 0.5) put the flat middle between z = 3 and z = 2.
    const float front = section.leading - wing.profile.x * chord, back = section.trailing + wing.profile.y * chord;
    const float x = section.at.x, y = section.at.y;
    loops.push_back({{x, y, section.leading},
                     {x, y + half, front},
                     {x, y + half, back},
                     {x, y, section.trailing},
                     {x, y - half, back},
                     {x, y - half, front}});
  }
  // Segments 0 to 5 take letters 0, 1, 2, 2, 1, 0, so upper and lower side are painted alike.
  skin.Join(loops, false, [&](size_t span, size_t i) { return LetterAt(SpanPaint(part, span), i < 3 ? i : 5 - i); });
  // By default the first section stays open and the last is closed. The braces matter: they list
  // two characters, where parentheses would mean a count and a character.
  skin.Caps(loops, part.cap.empty() ? std::string{kNoFace, part.paint[0][0]} : part.cap);
}

void Build(Skin& skin, const PartRecipe& part, const BoxRecipe& box) {
  const float x = box.size.x / 2, y = box.size.y / 2, cut = box.bevel;
  std::vector<Vec2> ring;
  std::vector<size_t> letters;  // top, sides, bottom, bevels
  if (cut > 0) {
    ring = {{-x + cut, y}, {x - cut, y},   {x, y - cut},   {x, -y + cut},
            {x - cut, -y}, {-x + cut, -y}, {-x, -y + cut}, {-x, y - cut}};
    // Entry i is the letter of the segment from ring point i to the next. Only the four edges
    // along z are bevelled.
    letters = {0, 3, 1, 3, 2, 3, 1, 3};
  } else {
    ring = {{-x, y}, {x, y}, {x, -y}, {-x, -y}};
    letters = {0, 1, 2, 1};
  }
  std::vector<Loop> loops(2);
  for (const Vec2 point : ring) {
    // Front and back scale the whole ring, bevels included; a scale of 0 gives a pyramid. Only the
    // front end is shifted.
    loops[0].emplace_back(point * box.back, -box.size.z / 2);
    loops[1].emplace_back(point * box.front + box.shift, box.size.z / 2);
  }
  const std::string& paint = part.paint[0];
  skin.Join(loops, false, [&](size_t, size_t i) { return LetterAt(paint, letters[i]); });
  skin.Caps(loops, part.cap.empty() ? std::string(2, paint[0]) : part.cap);
}

void Build(Skin& skin, const PartRecipe& part, const TurnRecipe& turn) {
  std::vector<Loop> loops;
  // Angles start at the top, +y, and run toward +x. A whole turn begins half a step later, so a
  // flat side lies on top: four sides have their corners at 45, 135, 225 and 315 degrees. An arc
  // from 0 to 90 with three sides has loops at 0, 30, 60 and 90.
  const float step = turn.arc ? (turn.arc->y - turn.arc->x) / float(turn.sides) : 360.0f / float(turn.sides);
  for (int i = 0; i <= turn.sides; ++i) {
    // A whole turn ends exactly where it began.
    const float angle = turn.arc ? turn.arc->x + step * float(i) : step * (float(i % turn.sides) + 0.5f);
    const float sine = std::sin(angle * kDegrees), cosine = std::cos(angle * kDegrees);
    Loop& loop = loops.emplace_back();
    for (const Vec2 point : turn.points) loop.emplace_back(point.x * sine, point.x * cosine, point.y);
  }
  skin.Join(loops, !turn.closed, [&](size_t, size_t i) { return LetterAt(part.paint[0], i); });
  // Only an arc has ends, and only a closed outline bounds a face there.
  if (turn.arc && turn.closed) skin.Caps(loops, part.cap.empty() ? "mm" : part.cap);
}

void Build(Skin& skin, const PartRecipe& part, const PlateRecipe& plate) {
  std::vector<Loop> loops(2);
  for (const Vec2 point : plate.points) {
    // The upper outline shrinks toward the origin, not toward its own middle: an inset of 0.1
    // leaves 90% of each coordinate. Letters 0, 1 and 2 are top, rim and bottom.
    const Vec2 top = point * (1 - plate.inset);
    loops[0].emplace_back(point.x, plate.y.x, point.y);
    loops[1].emplace_back(top.x, plate.y.y, top.y);
  }
  const std::string& paint = part.paint[0];
  skin.Join(loops, false, [&](size_t, size_t) { return LetterAt(paint, 1); });
  skin.Caps(loops, {LetterAt(paint, 2), LetterAt(paint, 0)});
}

void Build(Skin& skin, const PartRecipe& part, const BallRecipe& ball) {
  const float g = (1 + std::sqrt(5.0f)) / 2;
  const Vec3 corners[] = {{-1, g, 0},  {1, g, 0},  {-1, -g, 0}, {1, -g, 0}, {0, -1, g},  {0, 1, g},
                          {0, -1, -g}, {0, 1, -g}, {g, 0, -1},  {g, 0, 1},  {-g, 0, -1}, {-g, 0, 1}};
  constexpr int kFaces[20][3] = {{0, 11, 5},  {0, 5, 1},  {0, 1, 7},  {0, 7, 10}, {0, 10, 11}, {1, 5, 9}, {5, 11, 4},
                                 {11, 10, 2}, {10, 7, 6}, {7, 1, 8},  {3, 9, 4},  {3, 4, 2},   {3, 2, 6}, {3, 6, 8},
                                 {3, 8, 9},   {4, 9, 5},  {2, 4, 11}, {6, 2, 10}, {8, 6, 7},   {9, 8, 1}};
  std::vector<std::array<Vec3, 3>> faces;
  for (const auto& face : kFaces) {
    faces.push_back(
        {glm::normalize(corners[face[0]]), glm::normalize(corners[face[1]]), glm::normalize(corners[face[2]])});
  }
  for (int split = 0; split < ball.splits; ++split) {
    std::vector<std::array<Vec3, 3>> finer;
    for (const auto& [a, b, c] : faces) {
      // Pushes the middle of each edge out onto the unit sphere. Both faces at an edge compute the
      // same sum, so their new corners are exactly equal, as FinishSurface needs. Each split makes
      // four faces of one: two splits give 320.
      const Vec3 ab = glm::normalize(a + b), bc = glm::normalize(b + c), ca = glm::normalize(c + a);
      finer.insert(finer.end(), {{a, ab, ca}, {ab, b, bc}, {ca, bc, c}, {ab, bc, ca}});
    }
    faces = std::move(finer);
  }
  for (const auto& [a, b, c] : faces) skin.Triangle(a * ball.radii, b * ball.radii, c * ball.radii, part.paint[0][0]);
}

// Adds no triangles; it is here because std::visit needs an overload for each kind of recipe.
void Build(Skin&, const PartRecipe&, const UseRecipe&) {}

// Engines shine on their axis and fade toward the rim; the shader takes that from the baked light.
void LightEngineGlow(ModelShape& shape) {
  for (ModelTriangle& triangle : shape) {
    if (triangle.paint != PaintSlot('e')) continue;
    // The exact comparison needs the part still on its own axis, before anything moves it. A
    // turned outline point of radius 0 meets it.
    for (int i = 0; i < 3; ++i) triangle.light[i] = triangle.at[i].x == 0 && triangle.at[i].y == 0 ? 1.0f : 0.0f;
  }
}

void FaceOutward(ModelShape& shape) {
  engine::Bounds bounds;
  for (const ModelTriangle& triangle : shape) {
    for (const Vec3 corner : triangle.at) bounds.Add(corner);
  }
  const Vec3 center = bounds.Center();
  float volume = 0;
  // Adds up six times the signed volume between the faces and the centre. A negative sum means
  // that the surface is inside out. The shape is flipped as a whole, so the builders must wind
  // their faces consistently; a mirroring scale is put right here as well.
  for (const ModelTriangle& triangle : shape) volume += glm::dot(triangle.at[0] - center, triangle.Facing());
  if (volume >= 0) return;
  for (ModelTriangle& triangle : shape) triangle.Flip();
}

// Hashes the bits of the point, so corners meet only where their coordinates are exactly equal.
struct PointHash {
  size_t operator()(const Vec3& point) const {
    uint32_t bits[3];
    std::memcpy(bits, &point, sizeof bits);
    return bits[0] * 798694733u ^ bits[1] * 1821285621u ^ bits[2] * 458671337u;
  }
};

// Finds which corners and edges triangles share, then gives corners their normals and edges their hardness.
void FinishSurface(ModelShape& shape, float crease) {
  struct Corner {
    size_t triangle;
    int corner;
  };
  std::unordered_map<Vec3, std::vector<Corner>, PointHash> corners;
  std::vector<Vec3> facing(shape.size());
  for (size_t i = 0; i < shape.size(); ++i) {
    facing[i] = shape[i].Facing();
    for (int k = 0; k < 3; ++k) {
      shape[i].at[k] += 0.0f;  // -0 becomes 0, which the hash tells apart
      corners[shape[i].at[k]].push_back({i, k});
    }
  }
  // At least the crease, so an edge that is smoothed over is not marked as hard.
  const float hard = std::max(kHardAngle, crease);
  for (size_t i = 0; i < shape.size(); ++i) {
    ModelTriangle& triangle = shape[i];
    for (int k = 0; k < 3; ++k) {
      const Vec3 here = triangle.at[k], next = triangle.at[(k + 1) % 3];
      // Facing is as long as twice the area, so large neighbours weigh more. With crease 0 no
      // neighbour is added and the faces stay flat.
      Vec3 normal = facing[i];
      for (const auto& [other, corner] : corners[here]) {
        if (other == i) continue;
        const float angle = engine::AngleBetween(facing[i], facing[other]);
        if (angle < crease) normal += facing[other];
        // The neighbour runs along the shared edge the other way round.
        const ModelTriangle& neighbour = shape[other];
        if (neighbour.at[(corner + 2) % 3] != next || angle <= hard) continue;
        // True when the neighbour's third corner lies behind this face, so the edge sticks out;
        // inner edges stay soft. A box's edges bend by 90 degrees and become hard, the diagonal of
        // a flat side bends by 0 and does not.
        const bool outward = glm::dot(facing[i], neighbour.at[(corner + 1) % 3] - here) < 0;
        // The edge from corner k to the next is opposite corner k + 2. The neighbour marks its own
        // side on its turn.
        if (outward) triangle.hardEdges |= uint8_t(1 << (k + 2) % 3);
      }
      triangle.normal[k] = engine::Normalized(normal);
    }
  }
}

}  // namespace

// The order counts: scaling changes angles and may mirror, so it comes before FaceOutward, and
// normals and edges are worked out last, from the final winding.
ModelShape BuildPartShape(const PartRecipe& part) {
  Skin skin;
  std::visit([&](const auto& recipe) { Build(skin, part, recipe); }, part.shape);
  ModelShape& shape = skin.shape;
  LightEngineGlow(shape);
  for (ModelTriangle& triangle : shape) {
    triangle.windows = part.windows.value_or(0);
    for (Vec3& corner : triangle.at) corner *= part.scale;
  }
  FaceOutward(shape);
  FinishSurface(shape, part.crease);
  return std::move(skin.shape);
}

}  // namespace game
