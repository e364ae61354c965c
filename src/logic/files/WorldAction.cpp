/*
 * Builds the galaxy from described actions: Create picks a class by name, Read fills its members
 * from named fields, and executing it adds systems, places or wormholes to SpaceMap. The actions
 * share no state but that map, so their order counts. Systems must come before what is built in
 * them or links them, and a planet before its ring and the locations on it, which look it up by
 * id. Problems are logged and not thrown, and an action that lacks its system or parent adds
 * nothing.
 */
#include "logic/files/WorldAction.h"

#include "base/Log.h"
#include "logic/files/LogicFields.h"
#include "logic/files/WorldFields.h"
#include "logic/runtime/LogicKind.h"
#include "universe/galaxy/SpaceLocation.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"

// The actions are made by their names in the universe's description and nowhere else, so they stand here together.
// All but the systems themselves and the wormholes build in the default star system.
namespace game {
namespace {

using engine::kPi;
constexpr float kNearest = 1000, kFarthest = 10000;  // distances from a star

// Pulls a distance into the allowed range: 500 becomes 1000 and 20000 becomes 10000.
float InSystem(float distance) {
  return std::clamp(distance, kNearest, kFarthest);
}

// Without a system this does nothing and logs nothing; a caller that wants a message must test
// first. The angle goes in as degrees, while the angle member of a finished place is read as
// radians further down.
void AddPlace(const StarSystemPtr& system, const std::string& id, float distance, float angle, eSpaceLocationIcon icon,
              float scale, eLocation kind, bool orbits = false) {
  if (system) system->AddSpaceLocation(std::make_shared<SpaceLocation>(id, distance, angle, icon, scale, kind, orbits));
}

// Only logs: the id is neither changed nor refused. Separators in ids would break up the joined
// fields of saves.
void CheckID(const std::string& id) {
  if (HasSeparator(id)) engine::Log::Error("Wrong character in space location ID: " + id);
}

class A_AddStarSystem : public WorldAction {
 public:
  void Read(WorldFields& fields) override {
    fields("id", id)("systemName", systemName)("starColor", starColor)("scale", scale);
    fields("position", position)("farOrbit", farOrbit);
  }
  void LogicAction_Execute() override {
    SpaceMap::AddStarSystem(std::make_shared<StarSystem>(id, systemName, scale, starColor, position, farOrbit));
  }
  void LogicAction_CheckData() const override {
    if (id.empty()) engine::Log::Error("  Star system id not assigned");
    if (systemName.empty()) engine::Log::Error("  Star system name not assigned");
    if (HasSeparator(id)) engine::Log::Error(" Wrong character in starsystemID: " + id);
    if (HasSeparator(systemName)) engine::Log::Error(" Wrong character in starsystem name: " + systemName);
  }

 private:
  std::string id, systemName;
  engine::Color starColor;
  float scale = 1;
  engine::Vec3 position{0};  // in the galaxy
  float farOrbit = kNearest;
};

// Changes state that outlasts the action: the places described after it go into this system until
// another such action names a different one.
class A_SetDefaultStarSystem : public WorldAction {
 public:
  void Read(WorldFields& fields) override { fields("id", id); }
  void LogicAction_Execute() override { SpaceMap::SetDefaultStarSystem(id); }

 private:
  std::string id;
};

// One planet makes four places: P1 also brings P1_lo, P1_o and P1_ho, whose ids other actions can
// refer to.
class A_AddPlanet : public WorldAction {
 public:
  void Read(WorldFields& fields) override {
    fields("id", id)("distance", distance)("angle", angle)("icon", icon)("scale", scale)("showOrbit", showOrbit);
  }
  void LogicAction_CheckData() const override { CheckID(id); }
  void LogicAction_Execute() override;

 private:
  std::string id;
  float distance = 1000;
  float angle = 30;
  eSpaceLocationIcon icon = eSpaceLocationIcon::mercury;
  float scale = 1;
  bool showOrbit = false;
};

void A_AddPlanet::LogicAction_Execute() {
  const StarSystemPtr system = SpaceMap::GetDefaultStarSystem();
  if (!system)
    return engine::Log::Error(fmt::format("not found star system {} planet: {}", SpaceMap::defaultStarSystemID, id));
  // At least 1000 after clamping, so the divisions by it below are sound.
  const float far = InSystem(distance);
  AddPlace(system, id, far, angle, icon, scale, eLocation::planet, showOrbit);
  // The low orbit lies towards the star, the others outside the planet's path: one ahead of it, one behind.
  const float size = std::max(scale, 1.0f);
  // Dividing the turn by the distance keeps the gap along the path about equally long near the
  // star and far from it. With distance 1000 and scale 2, "_lo" lies at 700, "_o" at 1150 and 15
  // degrees ahead, "_ho" at 1150 and 18 degrees behind. These distances are not clamped again, so
  // a low orbit may lie nearer than kNearest.
  const auto addOrbit = [&](const char* suffix, eLocation kind, float away, float turn) {
    AddPlace(system, id + suffix, far + away * size, angle + turn * size / far, eSpaceLocationIcon::none, 1, kind);
  };
  addOrbit("_lo", eLocation::lo_orbit, -150, 0);
  addOrbit("_o", eLocation::orbit, 75, 7500);
  addOrbit("_ho", eLocation::hi_orbit, 75, -9000);
}

class A_AddPlanetRing : public WorldAction {
 public:
  void Read(WorldFields& fields) override { fields("planetID", planetID)("type", type); }
  void LogicAction_Execute() override {
    const StarSystemPtr system = SpaceMap::GetDefaultStarSystem();
    // The planet must have been added already; if it or the system is not found, the ring is
    // dropped without a message.
    if (const SpaceLocationPtr planet = system ? system->GetLocation(planetID) : nullptr) planet->AddRing(type);
  }

 private:
  std::string planetID;
  eRing type = eRing::saturn;
};

class A_AddSpaceLocation : public WorldAction {
 public:
  void Read(WorldFields& fields) override {
    fields("id", id)("distance", distance)("angle", angle)("locationType", locationType);
  }
  void LogicAction_CheckData() const override { CheckID(id); }
  void LogicAction_Execute() override {
    if (id.empty())
      return engine::Log::Error(fmt::format("[MEMLEAK] Empty location id of type {} distance {} angle {}",
                                            engine::NameOf(locationType), distance, angle));
    // This reserves the first letter: any id that begins with a small "w" is skipped without a
    // message, whatever its location type.
    if (id.starts_with('w')) return;  // wormholes bring their own ends
    AddPlace(SpaceMap::GetDefaultStarSystem(), id, InSystem(distance), angle, eSpaceLocationIcon::none, 1,
             locationType);
  }

 private:
  std::string id;
  float distance = 1000;
  float angle = 30;
  eLocation locationType = eLocation::space;
};

class A_AddAsteroidBelt : public WorldAction {
 public:
  void Read(WorldFields& fields) override { fields("distance", distance); }
  void LogicAction_Execute() override {
    const StarSystemPtr system = SpaceMap::GetDefaultStarSystem();
    if (!system)
      return engine::Log::Error(
          fmt::format("not found star system {} add asteroid belt", SpaceMap::defaultStarSystemID));
    // A line sets nothing but the distance; angle and scale are fixed.
    AddPlace(system, "", InSystem(distance), 0, eSpaceLocationIcon::none, 1, eLocation::asteroidsBelt);
  }

 private:
  float distance = 1000;
};

class A_AddAsteroidsField : public WorldAction {
 public:
  void Read(WorldFields& fields) override { fields("id", id)("distance", distance)("angle", angle)("scale", scale); }
  void LogicAction_CheckData() const override { CheckID(id); }
  void LogicAction_Execute() override {
    // The scale is passed on as written; only the distance is clamped.
    AddPlace(SpaceMap::GetDefaultStarSystem(), id, InSystem(distance), angle, eSpaceLocationIcon::asteroids, scale,
             eLocation::asteroidsField);
  }

 private:
  std::string id;
  float distance = 1000;
  float angle = 30;
  float scale = 1;
};

// A place on a planet or moon, or beside it.
class A_AddLocation : public WorldAction {
 public:
  void Read(WorldFields& fields) override {
    fields("id", id)("parentLocationID", parentLocationID)("location", location);
  }
  void LogicAction_CheckData() const override { CheckID(id); }
  void LogicAction_Execute() override;

 private:
  // By the last digit of the place's kind, so that several places of one body lie apart.
  static constexpr std::array<float, 10> offsetDist{-0.5f, 0, 0, 1};
  // Entries not written out are zero in both arrays. Digit 0 therefore moves a place towards the
  // star, 1 ahead, 2 behind and 3 outward, while 4 to 9 leave it exactly where its parent is.
  static constexpr std::array<float, 10> offsetAngle{0, 1, -1};

  std::string id;
  std::string parentLocationID;
  eLocationOn location = eLocationOn::surface_mars;
};

void A_AddLocation::LogicAction_Execute() {
  const StarSystemPtr system = SpaceMap::GetDefaultStarSystem();
  const SpaceLocationPtr parent = system ? system->GetLocation(parentLocationID) : nullptr;
  if (!parent) return engine::Log::Info(id + " not fopund location " + parentLocationID);
  // Takes the last decimal digit, so a kind numbered 12 uses entry 2.
  const size_t place = size_t(location) % 10;
  // Small parents count as 1 and large ones as 2, which keeps the offsets within bounds: at most
  // 150 outward and 75 inward.
  const float size = std::clamp(parent->scale, 1.0f, 2.0f);
  const float distance = parent->distance + size * offsetDist[place] * 75;
  // The parent's angle is in radians and AddPlace wants degrees. The offset shrinks with distance,
  // as for a planet's orbits: size 1 at distance 1000 turns by 5 degrees.
  const float angle = parent->angle * 180 / 3.1415927f + size * offsetAngle[place] * 5000 / parent->distance;
  // The kind is cast by number, so values of eLocationOn must agree with those of eLocation.
  AddPlace(system, id, distance, angle, eSpaceLocationIcon::none, 1, eLocation(location));
}

class A_AddWormhole : public WorldAction {
 public:
  void Read(WorldFields& fields) override {
    fields("system_A_ID", system_A_ID)("system_B_ID", system_B_ID);
    fields("location_A_ID", location_A_ID)("location_B_ID", location_B_ID);
  }
  void LogicAction_Execute() override;

 private:
  static constexpr float kBeyondFarOrbit = 500;
  // The straight distance between two ends of one system below which the new one is moved.
  static constexpr float kApart = 2000;
  static void FixWormholeCollisions(const StarSystem& ss, float& angle);

  std::string system_A_ID, system_B_ID, location_A_ID, location_B_ID;
};

void A_AddWormhole::LogicAction_Execute() {
  const StarSystemPtr a = SpaceMap::GetStarSystem(system_A_ID), b = SpaceMap::GetStarSystem(system_B_ID);
  // Both systems must exist before anything is added, so a wormhole is never registered with one
  // end. If both are absent, the message names the first.
  if (!a || !b) return engine::Log::Error("AddWormhole - StarSystem not found: " + (a ? system_B_ID : system_A_ID));
  SpaceMap::AddWormhole(std::make_shared<Wormhole>(Wormhole{system_A_ID, system_B_ID, location_A_ID, location_B_ID}));
  // Each end lies on the side of its star that faces the other system.
  const engine::Vec3 way = a->GetPosition() - b->GetPosition();
  // The vector points from b to a, so its angle is the side of b that faces a, and a's end lies
  // opposite. With a at x 1000 and b at the origin, angleB is 0 and angleA is 180.
  float angleB = std::atan2(way.z, way.x) / engine::kDegrees;
  float angleA = angleB + 180;
  // Must run before the ends are added, or a new end would be compared with itself.
  FixWormholeCollisions(*a, angleA);
  FixWormholeCollisions(*b, angleB);
  const auto addEnd = [](const StarSystemPtr& system, const std::string& id, float angle) {
    AddPlace(system, id, system->GetFarObitDistance() + kBeyondFarOrbit, angle, eSpaceLocationIcon::wormhole, 2,
             eLocation::space);
  };
  addEnd(a, location_A_ID, angleA);
  addEnd(b, location_B_ID, angleB);
}

// Moves the angle away from the ends that are there already.
void A_AddWormhole::FixWormholeCollisions(const StarSystem& ss, float& angle) {
  // The same circle on which addEnd puts the ends; the two formulas must change together.
  const float radius = ss.GetFarObitDistance() + kBeyondFarOrbit;
  for (const SpaceLocationPtr& end : ss.loc) {
    if (!end->IsWormhole()) continue;
    // The new angle is in degrees and the stored one in radians, so only the first is converted.
    const float between = angle * engine::kDegrees - end->angle;
    // Length of the straight line between two points on the circle. With radius 1500, ends 90
    // degrees apart are about 2121 from each other and stay, while 80 degrees gives about 1928 and
    // leads to a move.
    const float chord = 2 * radius * std::abs(std::sin(between / 2));
    if (chord > kApart) continue;
    const float cosine = std::cos(between);
    const float side = cosine > 0 ? 1.0f : cosine < 0 ? -1.0f : 0.0f;
    angle += 2 * std::atan2((kApart - chord) * 0.5f, radius) / engine::kDegrees * side;
  }
}

struct WorldKind {
  LogicKind kind;  // campaign files know the names, but nothing is made for them
  std::shared_ptr<WorldAction> (*make)();
};

// Gives each class a function of the same signature, so that the table can hold plain pointers.
template <class Action>
std::shared_ptr<WorldAction> Make() {
  return std::make_shared<Action>();
}

// A new action needs its class, a row here and a larger array size. Rows are found by name, so
// their order is free.
const std::array<WorldKind, 9> kKinds{{
    {{"A_AddStarSystem", nullptr, nullptr}, &Make<A_AddStarSystem>},
    {{"A_SetDefaultStarSystem", nullptr, nullptr}, &Make<A_SetDefaultStarSystem>},
    {{"A_AddPlanet", nullptr, nullptr}, &Make<A_AddPlanet>},
    {{"A_AddPlanetRing", nullptr, nullptr}, &Make<A_AddPlanetRing>},
    {{"A_AddSpaceLocation", nullptr, nullptr}, &Make<A_AddSpaceLocation>},
    {{"A_AddAsteroidBelt", nullptr, nullptr}, &Make<A_AddAsteroidBelt>},
    {{"A_AddAsteroidsField", nullptr, nullptr}, &Make<A_AddAsteroidsField>},
    {{"A_AddLocation", nullptr, nullptr}, &Make<A_AddLocation>},
    {{"A_AddWormhole", nullptr, nullptr}, &Make<A_AddWormhole>},
}};

}  // namespace

// The name must match exactly, including case. Each call makes a fresh object, so two lines of one
// kind never share fields; an unknown name gives null.
std::shared_ptr<WorldAction> WorldAction::Create(std::string_view name) {
  const auto found = std::ranges::find(kKinds, name, [](const WorldKind& world) { return world.kind.name; });
  return found == kKinds.end() ? nullptr : found->make();
}

}  // namespace game
