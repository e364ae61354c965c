// Many small pictures that are born, fly and fade: fire, sparks, smoke, foam. Simulated headless, too.
#pragma once

#include "graphics/Renderer.h"

namespace engine {

struct Particle {
  Vec3 position{0}, velocity{0};  // in the world, or in the object's space; see ParticleSystem::inWorld
  float age = 0, lifetime = 1;    // seconds
  float size = 1;
  float rotation = 0, spin = 0;  // radians, and radians a second
  Color color;                   // at birth; the colours over life tint it
};

class ParticleSystem : public Renderer {
  COMPONENT(ParticleSystem, Renderer)
 public:
  struct Range {  // each particle takes a value between the two
    float min = 0, max = 0;
    Range() = default;
    Range(float value) : min(value), max(value) {}
    Range(float min, float max) : min(min), max(max) {}
  };
  struct Burst {
    float time = 0;  // after the start, or after each new round
    int count = 0;
  };
  struct ColorAt {
    float age = 0;  // share of the lifetime
    Color color;
  };

  float rate = 10;  // births a second; 0 lets the rest fade
  std::vector<Burst> bursts;
  int maxCount = 1000;
  float duration = 5;  // of a round, in seconds; births end after it unless `loop` is on
  bool loop = true;
  bool playOnEnable = true;

  Range lifetime = 1, speed = 1, size = 1, rotation, spin;
  float speedFactor = 1;  // times the speed at birth; below 0 they fly backwards
  float spread = 0;       // half the angle of the cone round the forward axis in which they set off; 180: all round
  float radius = 0;       // they are born within this distance of the object
  float drag = 0;         // share of the speed that is lost a second
  Vec3 pull{0};           // change of the velocity in a second: weight, wind
  float endSize = 1;      // times the size at birth
  std::vector<ColorAt> colors;  // over life, in order; none: white
  bool inWorld = true;          // those under way do not follow the object
  float stretch = 0;            // seconds of flight by which a picture is drawn out along its way
  bool flat = false;            // lies in the object's ground plane instead of facing the camera
  int columns = 1, rows = 1;    // of pictures in the texture, shown one after the other over life
  float aspect = 1;             // height of a picture, as a share of its size
  float toEye = 0;              // units by which they are drawn nearer, out of the surface on which they were born
  bool fadesNear = false;       // they vanish before they fill the picture
  float inherit = 0;            // share of the object's own velocity that they set off with, in the world
  Vec3 values{0};               // for the shader: "uv2" is the share of its life that a particle has lived, and these

  // Starts a new round; Restart also lets go of what is under way.
  void Play();
  void Restart();
  void Stop();  // births end, the rest goes on
  bool IsPlaying() const { return playing_; }
  bool IsAlive() const { return playing_ || !particles_.empty(); }
  float Time() const { return time_; }

  // All that live, to read and to change.
  std::vector<Particle>& Particles() { return particles_; }

  void OnEnable() override;
  void OnDisable() override;
  Bounds WorldBounds() const override;
  void AddTo(DrawList& list, const View& view, const Bounds& worldBounds) const override;

  // Once a frame, for all that are switched on.
  static void AdvanceAll(float seconds);
  void Advance(float seconds);

 private:
  float Pick(Range range);
  float PickShare();  // 0..1, apart from the game's own draws, so that effects never change the course of a game
  void Emit(float seconds);
  void Bear(float age);
  Color ColorOf(const Particle& particle) const;
  struct Sides {
    Vec3 x, y;
  };
  Sides SidesOf(const Particle& particle, const View& view, const Sides& axes) const;
  Quad QuadOf(const Particle& particle, const View& view, const Sides& axes) const;

  std::vector<Particle> particles_;
  float time_ = 0, due_ = 0;
  float behind_ = 0;  // seconds by which a step ends before the frame, at whose end the object stands already
  std::optional<Vec3> lastPlace_;
  Vec3 ownVelocity_{0};
  bool playing_ = false;
  uint32_t random_ = 1;
};

}  // namespace engine
