// The recipes of all models, as written in assets/art/models: plain numbers that ModelBuilder turns into triangles.
// assets/art/README.md explains every field.
#pragma once

#include <map>
#include <optional>
#include <string>
#include <variant>
#include <vector>

#include "base/Math.h"

namespace game {

// The letters of recipes, in the order of the paint slots that the shaders know.
inline constexpr std::string_view kPaintLetters = "abcmlgewrnkhio";
inline constexpr char kNoFace = '-';
int PaintSlot(char letter);  // -1 for an unknown letter

struct LoftRecipe {
  struct Section {
    float z, halfWidth, halfHeight, y;
  };
  std::vector<engine::Vec2> ring;
  std::vector<Section> sections;
};

struct WingRecipe {
  struct Section {
    engine::Vec2 at;
    float leading, trailing, thickness;
  };
  engine::Vec2 profile;
  std::vector<Section> sections;
};

struct BoxRecipe {
  engine::Vec3 size;
  float bevel;
  engine::Vec2 front, back, shift;
};

struct TurnRecipe {
  int sides;
  std::vector<engine::Vec2> points;  // radius and z
  std::optional<engine::Vec2> arc;
  bool closed;
};

struct PlateRecipe {
  std::vector<engine::Vec2> points;
  engine::Vec2 y;
  float inset;
};

struct SweepRecipe {
  struct Point {
    engine::Vec3 at;
    engine::Vec2 half;
    float roll;
  };
  std::vector<engine::Vec2> ring;
  engine::Vec3 up;
  std::vector<Point> path;
};

struct BallRecipe {
  engine::Vec3 radii;
  int splits;
};

struct UseRecipe {
  std::string model;
  std::map<char, char> repaint;
};

struct PartRecipe {
  std::variant<LoftRecipe, WingRecipe, BoxRecipe, TurnRecipe, PlateRecipe, SweepRecipe, BallRecipe, UseRecipe> shape;
  std::vector<std::string> paint;
  std::string cap;
  float crease = 0;
  std::optional<float> windows;
  engine::Vec3 scale{1}, turn{0}, at{0};
  int copies = 1;  // in steps along a line
  engine::Vec3 copyStep{0};
  int turns = 1;  // round the model's own axis
  float firstTurn = 0, turnStep = 0;
  bool turnsAroundY = false;
  bool mirror = false;
  bool barrel = false;  // of a turret: rises and sinks by itself
};

// A place on a model where something is put: turn as the engine's Euler angles, mirrored = with x negated.
struct ModelPlace {
  engine::Vec3 at{0}, turn{0};
  bool mirrored = false;

  ModelPlace Twin() const;  // on the other side of the model
};

// What the game hangs on a model. Both sides are listed.
struct ModelAnchors {
  struct Engine {
    engine::Vec3 at;
    float radius;
  };
  struct Decal {
    engine::Vec3 at;
    float roll, size;
  };
  struct Lamp {
    engine::Vec3 at;
    char paint;
  };
  struct Decoration {
    std::string size;
    ModelPlace place;
  };
  struct Turret {
    std::string model;
    engine::Mat4 place;
  };
  std::vector<Engine> engines;
  std::vector<engine::Vec3> guns;
  std::vector<Decal> decals;
  std::vector<Turret> turrets;
  std::vector<Lamp> lamps;
  std::map<std::string, std::vector<ModelPlace>> slots;
  std::vector<Decoration> decorations;
};

struct ModelRecipe {
  std::string name, title, place;  // place: file and line, for messages
  int triangles = 0;
  engine::Vec3 size{0};
  float tile = 0;   // units covered by one repeat of the plate picture
  float edge = 0;   // width of the light worn edges
  float reach = 0;  // length of the rays for the baked occlusion
  float lampSize = 1;
  float length = 0;  // of a section, along z
  bool alien = false;
  std::vector<PartRecipe> parts;
  std::vector<std::string> sections;          // an assembly has these instead of parts, back first
  std::map<std::string, std::string> addons;  // kind of slot -> model
  ModelAnchors anchors;

  // A model with barrels is a turret: ships list where they carry it, and can be had without it.
  const PartRecipe* Barrel() const;
  bool IsTurret() const { return Barrel(); }
};

class ModelRecipes {
 public:
  // Reads every file of the folder. Throws std::runtime_error that names file, line, model and fault.
  static ModelRecipes Load(const std::string& folder);
  // The same for one text; `file` is only for messages.
  void Add(const std::string& text, const std::string& file);
  // Call after the last Add: checks that every model which is used exists.
  void Finish();

  const ModelRecipe* Find(const std::string& name) const;
  const std::map<std::string, ModelRecipe>& All() const { return recipes_; }

 private:
  void CheckUses(const ModelRecipe& recipe, std::vector<std::string>& chain) const;
  void InheritLook(ModelRecipe& piece, const ModelRecipe& user);

  std::map<std::string, ModelRecipe> recipes_;
  std::vector<std::string> order_;
};

}  // namespace game
