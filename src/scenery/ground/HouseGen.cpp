/*
 * Turns a chain of points into one mesh of walls and roofs. A routine started at creation draws
 * chance sizes and pictures if asked to, runs Init and later lays the shadows. Init stores the
 * house's cut in the turn and scale of each point, and SectionAt reads it back for the end walls
 * and stretches. So LayOutPoints must come before any face is added, and the points may get their
 * final scale only after the last one. Faces share no corners, which lets wall and roof have
 * different pictures and colours along the same eave.
 */
#include "scenery/ground/HouseGen.h"

#include "base/Log.h"
#include "base/Numbers.h"
#include "base/Random.h"
#include "graphics/MeshRenderer.h"
#include "scenery/forest/Lightmap.h"
#include "state/player/Player.h"

namespace game {
namespace {

using engine::Color;
using engine::Mesh;
using engine::Random;
using engine::Vec2;
using engine::Vec3;

// Corners 0 to 3 are the wall; 4 to 6 are the triangle above it, with the eaves listed again so
// that they can carry the roof's picture. L is R with the winding reversed, for the end that faces
// the other way.
constexpr std::array<uint32_t, 9> sideTrianglesR{0, 1, 2, 1, 3, 2, 5, 6, 4}, sideTrianglesL{0, 2, 1, 1, 2, 3, 5, 4, 6};
constexpr std::array<uint32_t, 6> sideTriangles{0, 2, 1, 1, 2, 3};

constexpr float kShopBand = 0.125f, kWallBand = 0.09375f, kRoofBand = 0.0625f;  // heights in the picture
constexpr float kEndWallsAt = 0.59375f, kRoofsAt = 0.6875f;

struct HouseCorner {
  Vec3 position;
  Vec2 uv;
  Color color = {};
};

// The indices go in first, because they count from the number of positions before this face's
// corners are added.
void AddHouseFace(Mesh& mesh, std::span<const uint32_t> triangles, std::initializer_list<HouseCorner> corners) {
  for (const uint32_t corner : triangles) mesh.submeshes[0].push_back(uint32_t(mesh.positions.size()) + corner);
  for (const HouseCorner& corner : corners) {
    mesh.positions.push_back(corner.position);
    mesh.uv.push_back(corner.uv);
    mesh.colors.push_back(corner.color);
  }
}

// The roof colour's alpha is the share of the default colour mixed in: at 0.5 the ridge is
// halfway, at 1 nothing of the roof's own colour is left.
Color RidgeColor(Color roof) {
  return engine::Lerp(roof, Color{}, roof.a);
}

// How many windows wide a wall is.
float BaysBetween(Vec3 from, Vec3 to) {
  // Whole windows only: 23 units make 4 bays, and a wall of 3 units still gets 1.
  return std::max(std::trunc(glm::distance(from, to) / 5), 1.0f);
}

float LevelDistance(Vec3 from, Vec3 to) {
  return std::hypot(to.x - from.x, to.z - from.z);
}

}  // namespace

const std::array<Color, 7> HouseGen::colorsT{{{0.8f, 1, 1, 0.8f},
                                              {1, 1, 0.5f, 0.5f},
                                              {1, 0.8f, 0.5f, 1},
                                              {0.5f, 0.8f, 0.9f, 1},
                                              {1, 0.5f, 0.3f, 1},
                                              {1, 0.6f, 0.3f, 1},
                                              {1, 0.4f, 0.3f, 1}}};

BEHAVIOUR_TABLE(HouseGen) {
  table.Fields<&HouseGen::randomizeOnStart, &HouseGen::W, &HouseGen::H, &HouseGen::roofH, &HouseGen::roofOffsetZ,
               &HouseGen::sideTex, &HouseGen::wallTex, &HouseGen::roofTex, &HouseGen::roofColor,
               &HouseGen::createTangent, &HouseGen::points>();
}

void HouseGen::OnCreate() {
  Run(BuildItself());
}

engine::Routine HouseGen::BuildItself() {
  co_await engine::NextFrame();
  // This draws everything anew, so sizes set earlier, by RandomizeLow for instance, last only if
  // randomizeOnStart is off.
  if (randomizeOnStart) Randomize();
  Init();
  // A terrain created in the same frame as the house may clear the lightmap one frame later, so
  // the shadows wait until after that.
  co_await engine::Frames(3);
  GenerateShadows();
}

void HouseGen::Randomize() {
  H = Random::Int(8, 18);
  DrawDepth();
  roofH = engine::ToInt(Random::Float(2, 4));
  roofOffsetZ = float(Random::Int(0, 2) * 3);
  sideTex = Random::Int(0, 4);
  wallTex.clear();
  roofTex.clear();
  roofColor.clear();
  for (size_t i = 0; i < points.size(); ++i) {
    wallTex.push_back(Random::Int(0, 12));
    roofTex.push_back(Random::Int(0, 5));
    roofColor.push_back(colorsT[size_t(Random::Int(0, int(colorsT.size())))]);
  }
}

void HouseGen::RandomizeLow() {
  Randomize();
  H = Random::Int(8, 10);
  // The depth depends on the height and must be drawn again: a height of 17 allows 10 to 13, but 8
  // or 9 allows 9 to 12.
  DrawDepth();
}

void HouseGen::DrawDepth() {
  W = Random::Int(0, 4) + H / 8 + 8;
}

void HouseGen::Init() {
  std::erase(points, nullptr);
  if (points.size() < 2) return;
  // Lists that are too short are filled up with zeros and default colours, so the faces can index
  // them by point without a check.
  wallTex.resize(points.size());
  roofTex.resize(points.size());
  roofColor.resize(points.size());
  LayOutPoints();
  const auto mesh = std::make_shared<Mesh>();
  mesh->submeshes.resize(1);
  AddEndWall(*mesh, 0);
  AddEndWall(*mesh, points.size() - 1);
  for (size_t s = 0; s + 1 < points.size(); ++s) AddSegment(*mesh, s);
  for (const auto& point : points) point->Place().SetLocalScale(3);
  UpdateMesh(mesh);
}

// Each point looks along the chain, at a bend halfway between both ways, and is as large as the house's cut there.
void HouseGen::LayOutPoints() {
  const auto yaw = [&](size_t from, size_t to) {
    const Vec3 way = points[to]->Place().LocalPosition() - points[from]->Place().LocalPosition();
    return std::atan2(way.x, way.z) / engine::kDegrees;
  };
  for (size_t k = 0; k < points.size(); ++k) {
    // The ends have only one neighbour, so both directions are the same there and the bend is
    // zero.
    const float onward = k + 1 < points.size() ? yaw(k, k + 1) : yaw(k - 1, k), arriving = k ? yaw(k - 1, k) : onward;
    const float halfBend = engine::DeltaAngle(arriving, onward) / 2;
    engine::Transform& place = points[k]->Place();
    place.SetLocalPosition(place.LocalPosition() * Vec3(1, 0, 1));
    place.SetLocalEuler({0, arriving + halfBend, 0});
    // A slanting cut must be longer to keep the walls W apart: at a bend of 90 degrees, half is
    // 45, and a depth of 10 becomes about 14.1.
    place.SetLocalScale({float(W) / std::cos(halfBend * engine::kDegrees), float(H), 1});
    if (!Player::IsInBase()) points[k]->SetActive(false);
  }
}

HouseGen::Section HouseGen::SectionAt(size_t point) const {
  const engine::Transform& place = points[point]->Place();
  const Vec3 front = place.LocalPosition(), back = front - place.LocalTurn() * engine::kRight * place.LocalScale().x;
  const Vec3 up = engine::kUp * place.LocalScale().y;
  // The ridge's first end moves forward along the chain and its last end backward, which tilts the
  // end triangles inward as hips. Points between them keep the ridge above the middle of the cut.
  const float drawnIn = point == 0 ? roofOffsetZ : point + 1 == points.size() ? -roofOffsetZ : 0;
  const Vec3 ridge = (front + back) / 2.0f + up + place.LocalTurn() * Vec3(0, roofH, drawnIn);
  return {front, back, front + up, back + up, ridge};
}

void HouseGen::AddEndWall(Mesh& mesh, size_t point) const {
  const Section cut = SectionAt(point);
  // Pictures and colours belong to the stretch that starts at a point. None starts at the last
  // point, so its end wall takes those of the stretch before.
  const size_t segment = point == 0 ? 0 : point - 1;
  const Vec2 foot(float(sideTex) * 0.25f, kEndWallsAt), eave = foot + Vec2(0, kWallBand), across(0.25f, 0);
  const float roof = float(roofTex[segment]) * kRoofBand + kRoofsAt;
  const Color tint = roofColor[segment];
  const bool isHipped = roofOffsetZ != 0;
  AddHouseFace(mesh, point == 0 ? sideTrianglesR : sideTrianglesL,
               {{cut.front, foot},
                {cut.back, foot + across},
                {cut.frontEave, eave},
                {cut.backEave, eave + across},
                isHipped ? HouseCorner{cut.ridge, {0.165f, roof + kRoofBand}, RidgeColor(tint)}
                         : HouseCorner{cut.ridge, eave + Vec2(0.125f, -0.015625f)},
                isHipped ? HouseCorner{cut.frontEave, {0.33f, roof}, tint} : HouseCorner{cut.frontEave, eave},
                isHipped ? HouseCorner{cut.backEave, {0, roof}, tint} : HouseCorner{cut.backEave, eave + across}});
}

void HouseGen::AddSegment(Mesh& mesh, size_t s) const {
  const Section a = SectionAt(s), b = SectionAt(s + 1);
  const float bays = BaysBetween(a.front, b.front);

  const bool isShop = wallTex[s] < 2;
  // Pictures lie two to a row. Number 7 starts at u = 0.5 and, in the third row above the shops,
  // at v = 2 * 0.09375 + 0.125 = 0.3125.
  const Vec2 foot(float(wallTex[s] % 2) * 0.5f, isShop ? 0 : float((wallTex[s] - 2) / 2) * kWallBand + kShopBand);
  const Vec2 along(bays * 0.125f, 0), up(0, isShop ? kShopBand : kWallBand);
  AddHouseFace(mesh, sideTriangles,
               {{a.front, foot}, {b.front, foot + along}, {a.frontEave, foot + up}, {b.frontEave, foot + along + up}});

  // The tiles stay square to the eaves where the ridge is shorter or longer than they are.
  const Vec3 way = b.front - a.front, middle = a.front + engine::Normalized({-way.z, way.y, way.x}) * (float(W) / 2);
  // Five units of roof are 0.25 of the picture, hence the 20: a ridge drawn in by 3 units is
  // shifted by 0.15.
  const float shiftA = LevelDistance(middle, a.ridge) / 20, shiftB = LevelDistance(middle + way, b.ridge) / 20;
  const float v = float(roofTex[s]) * kRoofBand + kRoofsAt, u = bays * 0.25f;
  const Color tint = roofColor[s];
  const HouseCorner ridgeA{a.ridge, {shiftA, v + kRoofBand}, RidgeColor(tint)};
  const HouseCorner ridgeB{b.ridge, {u - shiftB, v + kRoofBand}, RidgeColor(tint)};
  AddHouseFace(mesh, sideTriangles, {{a.frontEave, {0, v}, tint}, {b.frontEave, {u, v}, tint}, ridgeA, ridgeB});
  // Faces at the back list their upper edge first, those at the front their lower one, so the same
  // triangles look outward on both sides. At a bend the cut runs straight on from the ridge to the
  // back eave, which doubles the shift; at the house's ends both eaves start level, so there is
  // none.
  AddHouseFace(mesh, sideTriangles,
               {ridgeA,
                ridgeB,
                {a.backEave, {s == 0 ? 0 : 2 * shiftA, v}, tint},
                {b.backEave, {s + 2 == points.size() ? u : u - 2 * shiftB, v}, tint}});

  // The back wall counts its own bays, since a bend makes it longer or shorter than the front.
  const float back = BaysBetween(a.back, b.back) * 0.125f, top = kShopBand + kWallBand;
  AddHouseFace(
      mesh, sideTriangles,
      {{a.backEave, {0, top}}, {b.backEave, {back, top}}, {a.back, {0, kShopBand}}, {b.back, {back, kShopBand}}});
}

void HouseGen::UpdateMesh(const engine::MeshPtr& mesh) {
  auto* const renderer = Object().Get<engine::MeshRenderer>();
  if (!renderer) return engine::Log::Error("MeshFilter not found!");
  mesh->RecalculateNormals();
  renderer->mesh = mesh;
  if (createTangent) Object().Send("CreateTangent", mesh);
}

void HouseGen::GenerateShadows() const {
  constexpr int kSteps = 10;
  // Ten shadows per stretch, from its start up to nine tenths; the next stretch begins with the
  // shared point, so that one is not laid twice. The points are tested again because frames have
  // passed since Init.
  for (size_t i = 0; i + 1 < points.size(); ++i)
    for (int step = 0; points[i] && points[i + 1] && step < kSteps; ++step)
      Lightmap::AddShadowHouse(
          engine::Lerp(points[i]->Place().Position(), points[i + 1]->Place().Position(), float(step) / kSteps));
}

}  // namespace game
