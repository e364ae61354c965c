// A town of five blocks, each 300 wide: a middle round a tower within a ring road, and four sides with a street that
// leads out. Houses stand on a grid of 56, and trees between its lines, where no turn of the block puts a house.
#include "mission/effects/L_O_D.h"
#include "physics/BoxCollider.h"
#include "physics/Layers.h"
#include "scenery/behaviours/adapting/DeleteWhenCheck.h"
#include "scenery/behaviours/moving/ApplyRandomMaterial.h"
#include "scenery/ground/HouseGen.h"
#include "scenery/ground/TownGenerator.h"
#include "scenery/ground/TownTree.h"
#include "scenery/ground/TrackVehicle.h"
#include "scenery/ground/Windsock.h"
#include "scenery/models/MergeMesh.h"
#include "scenery/models/NoMergeMesh.h"
#include "scenery/places/BuildPlace.h"
#include "scenery/places/SolidTown.h"

namespace game::places {
namespace {

constexpr float kHalfBlock = 150, kHalfStreet = 8, kHouseGrid = 56;
constexpr float kHouseScale = 1.25f;
constexpr Vec3 kOnThePlain{0, -0.3f, 0};  // the town's streets lie just above it

// Middle and Side make blocks for TownGenerator to place, while AddTraffic and AddAirfield put
// their objects straight into the town. They share the materials and one running count of houses,
// so the order of the calls decides how each house looks.
class TownBuilder {
 public:
  TownBuilder(SceneObject& town, PlaceData place) : town(town) {
    const auto walls = place["towns"]["walls"].Items(), roofs = place["towns"]["roofs"].Items();
    // One paint for each wall colour, with the roofs repeating: with two roofs, wall 2 takes roof
    // 0 again. The number in the name keeps them apart in a merge. An empty list of roofs skips
    // the loop, as the remainder would divide by zero.
    for (size_t i = 0; i < walls.size() && !roofs.empty(); ++i)
      paints.push_back(
          MakePaint(fmt::format("houses {}", i), walls[i].Paint(), roofs[i % roofs.size()].Paint(), kSignal));
    // AddHouse takes a remainder by the number of paints, so the list must never stay empty.
    if (paints.empty()) paints.push_back(signalPaint);
    const std::string weather = place["weather"]["type"].Text();
    // Both materials get the same share of night: 1 at night, 0.4 for types that begin with
    // "sunSet", otherwise 0.
    for (const MaterialPtr& material : {rows, streets})
      material->SetFloat("uNight", weather == "night" ? 1 : weather.starts_with("sunSet") ? 0.4f : 0);
  }

  SceneObject& Middle() {
    SceneObject& block = NewBlock("Middle");
    for (int x = -2; x <= 2; ++x) {
      for (int z = -2; z <= 2; ++z) {
        const int steps = std::abs(x) + std::abs(z);
        // The tower stands at 0, 0 and blocks on its four neighbours. The product is 1 only at (1,
        // 1) and (-1, -1), which adds two more blocks on one diagonal; the other 18 places get
        // small houses.
        AddHouse(block, steps == 0 ? "tower" : steps == 1 || (x * z == 1) ? "block" : "", x, z);
      }
    }
    for (const float yaw : {0.0f, 90.0f, 180.0f, 270.0f}) {
      const engine::Quat turn = engine::AngleAxis(yaw, engine::kUp);
      // Each street is centred on the block's edge and shifted along it by half its width. It
      // starts where the one before it ends, so the four close the ring without overlapping at the
      // corners: the first runs from z = -142 to 158.
      AddStreet(block, turn * Vec3(kHalfBlock, 0, kHalfStreet - kHalfBlock),
                turn * Vec3(kHalfBlock, 0, kHalfStreet + kHalfBlock));
    }
    return block;
  }

  // The town's middle lies toward -x. Its houses reach out to that line of the grid.
  SceneObject& Side(int outermost) {
    SceneObject& block = NewBlock("Side");
    // The ring road reaches 8 into this block, so the street begins at -142, right at its edge.
    AddStreet(block, {kHalfStreet - kHalfBlock, 0, 0}, {kHalfBlock, 0, 0});
    // The six points of a row go down in z by 24: from 135 to 15, and from -15 to -135. That
    // mirrors the rows and leaves the street between them free.
    AddRow(block, 135);
    AddRow(block, -15);
    // z = 0 is left out for the street. From x = 1 outward only the lines beside the street get
    // houses, so `outermost` of -1, 0 and 2 gives 4, 8 and 12 of them.
    for (int x = -1; x <= outermost; ++x)
      for (const int z : {-2, -1, 1, 2})
        if (x < 1 || std::abs(z) == 1) AddHouse(block, "", x, z);
    return block;
  }

  // Two lanes round the middle, in opposite directions.
  void AddTraffic() {
    constexpr float kLane = 3.5f, kSeenWithin = 1600;
    std::vector<MaterialPtr> carPaints = {signalPaint};
    for (const engine::Color paint : {engine::Color::Hex(0x2C7BD2), engine::Color::Hex(0xF0F0EA)})
      carPaints.push_back(MakePaint("car", paint, paint, paint));
    SceneObject& holder = Unmerged();
    holder.Add<DeleteWhenCheck>().check = eCheck::optimizedMode;
    SceneObject& traffic = SceneObject::Create("Traffic", &holder);
    // The switch sits on the holder and the cars hang below its child, so hiding the cars doesn't
    // hide the object that must show them again.
    auto& detail = holder.Add<L_O_D>();
    detail.hiRes = traffic;
    detail.distLOD = kSeenWithin;
    detail.warningOnMissingLOD = false;  // from afar there are no cars
    // The sign mirrors x, which reverses the direction, and also picks the side of the road: lane
    // 1 turns at 146.5 and lane -1 at 153.5, both 3.5 from the road's centre line.
    for (const float way : {1.0f, -1.0f}) {
      std::vector<Vec3> corners;
      for (const Vec2 corner : {Vec2(-1, -1), Vec2(-1, 1), Vec2(1, 1), Vec2(1, -1)})
        corners.push_back(Vec3(corner.x * way, 0, corner.y) * (kHalfBlock - kLane * way));
      auto& track = SceneObject::Create("Lane", &traffic).Add<Track>();
      track.point = AddWaypoints(track.Object(), corners);
      for (size_t i = 0; i < corners.size(); ++i) {
        // One car starts at each corner, already turned along its next stretch: from corner 0 the
        // way leads toward +z, at yaw 0.
        auto& car = AddModel(traffic, "town_car", signalPaint, corners[i], 90 * float(i) * way).Add<TrackVehicle>();
        car.Object().Add<ApplyRandomMaterial>().materials = carPaints;
        car.track = track;
        car.speed = 16 + 3 * way;
        car.turnSpeed = 220;
      }
    }
  }

  // In one of the empty corners.
  void AddAirfield() {
    constexpr Vec3 kPad{235, -1, -235}, kMast{275, 0, -190};
    constexpr float kMastHeight = 16.5f, kLink = 3.5f;
    AddModel(town, "pad", signalPaint, kPad);
    AddModel(town, "windsock_mast", signalPaint, kMast + kOnThePlain);
    SceneObject& sock = Unmerged();
    sock.Place().SetLocalPosition(kMast + engine::kUp * kMastHeight);
    sock.Place().SetLocalEuler({12, 60, 0});
    auto& wind = sock.Add<Windsock>();
    wind.strength = 3;
    wind.phase = -0.9f;
    wind.speed = 4;
    // Each ring is the child of the one before it, so scales multiply: the third is about 0.61 of
    // full size. The links shrink likewise, as 3.5 is measured in the scaled space of the parent.
    for (SceneObject* last = &sock; wind.bones.size() < 3;) {
      last = &AddModel(*last, "windsock_ring", signalPaint, {0, 0, wind.bones.empty() ? 0 : kLink});
      last->Place().SetLocalScale(0.85f);
      wind.bones.emplace_back(last);
    }
  }

 private:
  static constexpr engine::Color kSignal = engine::Color::Hex(0xE8641E);

  // Blocks are made inactive, since they are patterns for TownGenerator. The 16 trees stand at 28
  // and 84 on either side of the middle, halfway between the lines of houses.
  SceneObject& NewBlock(std::string_view name) {
    SceneObject& block = SceneObject::CreateInactive(name, &town);
    for (const float x : {-1.5f, -0.5f, 0.5f, 1.5f})
      for (const float z : {-1.5f, -0.5f, 0.5f, 1.5f})
        SceneObject::Create("Tree", &block).Add<TownTree>().Place().SetLocalPosition(Vec3(x, 0, z) * kHouseGrid);
    return block;
  }

  // BuildTown merges the town's meshes, and whatever moves must be kept out of that.
  SceneObject& Unmerged() { return SceneObject::Create("Moving", &town).Add<NoMergeMesh>().Object(); }

  // Without a model it is one of the small houses; shapes, paints and turns take turns out of step.
  void AddHouse(SceneObject& block, const std::string& model, int x, int z) {
    // Counts every house, tower and blocks included, and all choices below follow from it in whole
    // numbers. House 3 is a "house_b" with paint 5 (before the remainder) and turn 0; house 4 is a
    // "house_b" with paint 7 and turn 180.
    ++houses;
    const std::string small = houses % 5 < 3 ? "house_a" : "house_b";
    AddModel(block, model.empty() ? small : model, paints[houses * 7 / 4 % paints.size()],
             Vec3(x, 0, z) * kHouseGrid + kOnThePlain, float(houses * 3 / 2 % 4) * 90)
        .Place()
        .SetLocalScale(kHouseScale);
  }

  // Along the ring road, which its front faces.
  void AddRow(SceneObject& block, float fromZ) {
    constexpr float kFrontX = -138, kHouseWidth = 24;  // wider ones would run out of their picture
    SceneObject& row = AddShown(block, "Row of houses", nullptr, rows).Object();
    row.Place().SetLocalPosition(kOnThePlain);
    std::vector<Vec3> points;
    // x steps through 0, 1 and 2 in turn, so the fronts don't form one straight line.
    for (int i = 0; i < 6; ++i) points.emplace_back(kFrontX + float(i % 3), 0, fromZ - kHouseWidth * float(i));
    row.Add<HouseGen>().points = AddWaypoints(row, points);
  }

  // The strip is built from 0 along its own z and then placed at `from` and turned toward `to`, so
  // the two must differ. The second uv coordinate is the length in units, which keeps the
  // picture's scale equal on long and short streets.
  void AddStreet(SceneObject& block, Vec3 from, Vec3 to) {
    const float length = glm::distance(from, to);
    const auto strip = std::make_shared<engine::Mesh>();
    for (const Vec2 corner : {Vec2(-1, 0), Vec2(-1, length), Vec2(1, length), Vec2(1, 0)}) {
      strip->positions.emplace_back(corner.x * kHalfStreet, 0, corner.y);
      strip->uv.push_back(corner);
    }
    strip->submeshes = {{0, 1, 2, 0, 2, 3}};
    // The normals follow from the order of the indices, which makes them point up; reversing it
    // would turn the street's face down.
    strip->RecalculateNormals();
    SceneObject& street = AddShown(block, "Street", strip, streets).Object();
    street.Place().SetLocalPosition(from);
    street.Place().SetLocalTurn(engine::LookAlong(to - from));
    street.SetLayer(engine::Layers::kGround);
    street.SetTag("Road");
    auto& surface = street.Add<engine::BoxCollider>();
    surface.SetCenter(strip->GetBounds().Center());
    surface.SetSize(strip->GetBounds().Size());
  }

  SceneObject& town;
  std::vector<MaterialPtr> paints;
  const MaterialPtr signalPaint =
      MakePaint("signals", engine::Color::Hex(0xF0F0EA), engine::Color::Hex(0x596069), kSignal);
  const MaterialPtr rows = std::make_shared<engine::Material>("house", "rows of houses");
  const MaterialPtr streets = std::make_shared<engine::Material>("road", "streets");
  size_t houses = 0;
};

}  // namespace

// Blocks come first because their houses share one count; braces evaluate from left to right, so
// the three sides always get the same houses. One middle block serves near and far alike.
void BuildTown(SceneObject& top, PlaceData place) {
  TownBuilder build(top, place);
  auto& town = top.Add<TownGenerator>();
  town.prefabHi = town.prefabLo = {build.Middle()};
  town.prefabSide = {build.Side(-1), build.Side(0), build.Side(2)};
  build.AddTraffic();
  build.AddAirfield();
  top.Add<MergeMesh>().useUV2 = true;
  top.Add<SolidTown>();
}

}  // namespace game::places
