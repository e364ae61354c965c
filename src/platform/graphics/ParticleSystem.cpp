/*
 * Moves particles on the processor and draws each as one quad. Enabling puts a system into a
 * shared list that AdvanceAll walks; Advance cuts the time into short steps, ages and moves what
 * lives, drops what is past its lifetime and then lets Emit call Bear for births. AddTo changes
 * nothing in the system: it turns the present particles into quads under one draw item. Random
 * numbers come from the system's own state, so the order of the draws decides how an effect looks.
 */
#include "graphics/ParticleSystem.h"

#include "graphics/DrawList.h"
#include "scene/SceneObject.h"

namespace engine {
namespace {

std::vector<ParticleSystem*>& Running() {
  static std::vector<ParticleSystem*> systems;
  return systems;
}

constexpr float kLongestStep = 0.05f;

// What is not seen any more shrinks to a point, and costs no pixels.
void FadeNear(Quad& quad, float distance, float size) {
  constexpr float kGone = 0.6f, kWhole = 1.1f;  // distances, in its own size
  quad.color.a *= Clamp01((distance / std::max(size, 1e-4f) - kGone) / (kWhole - kGone));
  if (quad.color.a <= 0) quad.corners.fill(quad.corners[0]);
}

}  // namespace

COMPONENT_TABLE(ParticleSystem) {
  table.Fields<&ParticleSystem::rate, &ParticleSystem::bursts, &ParticleSystem::maxCount, &ParticleSystem::duration,
               &ParticleSystem::loop, &ParticleSystem::playOnEnable, &ParticleSystem::lifetime, &ParticleSystem::speed,
               &ParticleSystem::size, &ParticleSystem::rotation, &ParticleSystem::spin, &ParticleSystem::speedFactor,
               &ParticleSystem::spread, &ParticleSystem::radius, &ParticleSystem::drag, &ParticleSystem::pull,
               &ParticleSystem::endSize, &ParticleSystem::colors, &ParticleSystem::inWorld, &ParticleSystem::stretch,
               &ParticleSystem::flat, &ParticleSystem::columns, &ParticleSystem::rows, &ParticleSystem::aspect,
               &ParticleSystem::toEye, &ParticleSystem::fadesNear, &ParticleSystem::inherit, &ParticleSystem::values>();
  table.Operation<&ParticleSystem::Play>("Play");
  table.Operation<&ParticleSystem::Restart>("Restart");
  table.Operation<&ParticleSystem::Stop>("Stop");
}

void ParticleSystem::OnEnable() {
  Renderer::OnEnable();
  constexpr int kUsualCount = 64;  // room for so many at once, so that a pooled effect does not grow in battle
  particles_.reserve(size_t(std::clamp(maxCount, 0, kUsualCount)));
  static uint32_t count = 0;
  // The shifts in PickShare would turn 0 into 0 for ever, so the lowest bit is set.
  random_ = ++count * 2654435761u | 1;
  Running().push_back(this);
  if (playOnEnable) Restart();
}

void ParticleSystem::OnDisable() {
  Renderer::OnDisable();
  std::erase(Running(), this);
  particles_.clear();
  playing_ = false;
}

void ParticleSystem::Play() {
  time_ = due_ = 0;
  // Without a last place the next Advance measures no motion, so a jump of the object between
  // rounds does not fling the new particles.
  lastPlace_.reset();
  playing_ = true;
}

void ParticleSystem::Restart() {
  particles_.clear();
  Play();
}

void ParticleSystem::Stop() {
  playing_ = false;
}

void ParticleSystem::AdvanceAll(float seconds) {
  for (ParticleSystem* system : Running()) {
    if (system->IsAlive()) system->Advance(seconds);
  }
}

void ParticleSystem::Advance(float seconds) {
  if (inherit != 0 && seconds > 0) {
    const Vec3 place = Place().Position();
    ownVelocity_ = (place - std::exchange(lastPlace_, place).value_or(place)) / seconds;
  }
  while (seconds > 0) {
    const float step = std::min(seconds, kLongestStep);
    seconds -= step;
    for (Particle& particle : particles_) {
      particle.age += step;
      particle.velocity += pull * step;
      // The floor keeps strong drag from reversing the flight: drag 30 at a step of 0.05 would
      // give a factor of -0.5.
      particle.velocity *= std::max(1 - drag * step, 0.0f);
      particle.position += particle.velocity * step;
      particle.rotation += particle.spin * step;
    }
    std::erase_if(particles_, [](const Particle& particle) { return particle.age >= particle.lifetime; });
    behind_ = seconds;
    // Births come after the moving, because Bear itself moves a newborn by the part of the step
    // that it has lived.
    if (playing_) Emit(step);
  }
}

void ParticleSystem::Emit(float seconds) {
  const float end = time_ + seconds;
  for (const Burst& burst : bursts) {
    // The start counts and the end does not, so a burst on the border of two steps fires once, and
    // one at time 0 fires in the first step.
    if (burst.time < time_ || burst.time >= end) continue;
    for (int i = 0; i < burst.count; ++i) Bear(0);
  }
  due_ += std::max(rate, 0.0f) * seconds;
  // At rate 30 a step of 0.05 adds 1.5: one is born, and the 0.5 left over makes it 0.5 / 30 =
  // 0.017 seconds old and stays for the next step. The limit lies just below 1 because sums of
  // fractions may miss it by rounding.
  while (due_ > 0.999f) {
    due_ = std::max(due_ - 1, 0.0f);
    Bear(rate > 0 ? due_ / rate : 0);
  }
  time_ = end;
  if (time_ < duration) return;
  time_ = 0;
  playing_ = loop;
}

float ParticleSystem::PickShare() {
  random_ ^= random_ << 13;
  random_ ^= random_ >> 17;
  random_ ^= random_ << 5;
  // 24 bits fit a float exactly, so the share stays below 1; all 32 could round up to it.
  return float(random_ >> 8) / float(1 << 24);
}

float ParticleSystem::Pick(Range range) {
  return range.min + (range.max - range.min) * PickShare();
}

void ParticleSystem::Bear(float age) {
  if (int(particles_.size()) >= maxCount) return;
  Particle particle;
  particle.lifetime = std::max(Pick(lifetime), 0.001f);
  // Equal shares of height cover equal areas of a sphere, so directions are spread evenly and do
  // not crowd round the axis; a spread of 90 gives heights from 0 to 1, half a sphere.
  const float height = engine::Lerp(std::cos(std::min(spread, 180.0f) * kDegrees), 1, PickShare());
  const float turn = PickShare() * 2 * kPi, flat = std::sqrt(std::max(1 - height * height, 0.0f));
  const Vec3 way(flat * std::cos(turn), flat * std::sin(turn), height);
  particle.velocity = way * Pick(speed) * speedFactor;
  if (radius > 0) {
    const float z = PickShare() * 2 - 1, angle = PickShare() * 2 * kPi, ring = std::sqrt(1 - z * z);
    // The cube root spreads births evenly through the ball: half of them lie beyond 0.79 of the
    // radius, as half its volume does.
    particle.position = Vec3(ring * std::cos(angle), ring * std::sin(angle), z) * radius * std::cbrt(PickShare());
  }
  particle.size = Pick(size);
  particle.rotation = Pick(rotation);
  particle.spin = Pick(spin);
  if (inWorld) {
    particle.position = Place().PointToWorld(particle.position);
    particle.velocity = Place().DirectionToWorld(particle.velocity) + ownVelocity_ * inherit;
  }
  // The object stands where the frame ends, but was further back at the birth. At 10 units a
  // second, an age of 0.01 and 0.05 seconds still to run, the particle starts 0.6 back and then
  // flies for 0.01; later steps move it on.
  particle.position += particle.velocity * age - ownVelocity_ * (age + behind_);
  particle.age = age;
  particles_.push_back(particle);
}

Color ParticleSystem::ColorOf(const Particle& particle) const {
  if (colors.empty()) return particle.color;
  const float age = particle.age / particle.lifetime;
  size_t next = 0;
  while (next < colors.size() && colors[next].age <= age) ++next;
  // `next` is the first colour later than `age`, so the divisor below is above 0 even where two
  // colours share an age. Between colours at 0.2 and 0.6, an age of 0.3 takes 0.25 of the later
  // one.
  Color now = colors[next == 0 ? 0 : next - 1].color;
  if (next > 0 && next < colors.size()) {
    const ColorAt &from = colors[next - 1], &to = colors[next];
    now = engine::Lerp(from.color, to.color, (age - from.age) / (to.age - from.age));
  }
  return {now.r * particle.color.r, now.g * particle.color.g, now.b * particle.color.b, now.a * particle.color.a};
}

Bounds ParticleSystem::WorldBounds() const {
  if (particles_.empty()) return Renderer::WorldBounds();
  Bounds box;
  for (const Particle& particle : particles_) {
    const float half =
        particle.size * std::max(endSize, 1.0f) + (stretch > 0 ? glm::length(particle.velocity) * stretch : 0);
    box.min = glm::min(box.min, particle.position - half);
    box.max = glm::max(box.max, particle.position + half);
  }
  return inWorld ? box : box.Transformed(Place().ToWorld());
}

// Half of a picture's width and height in the world: towards the viewer, on the ground, or along its way.
ParticleSystem::Sides ParticleSystem::SidesOf(const Particle& particle, const View& view, const Sides& axes) const {
  const float scale = inWorld ? 1 : std::abs(Place().Scale().x);
  const float half = particle.size * engine::Lerp(1, endSize, particle.age / particle.lifetime) * 0.5f * scale;
  if (stretch > 0) {
    const Vec3 way = inWorld ? particle.velocity : Place().DirectionToWorld(particle.velocity);
    // What points along the view is taken off; a particle that flies straight at the viewer has no
    // direction left and is drawn by its rotation instead. Size 1, speed 10 across the view and
    // `stretch` 0.1 give a length of 1 + 1 = 2.
    const Vec3 seen = way - view.forward * glm::dot(way, view.forward);
    if (const Vec3 along = Normalized(seen); along != Vec3(0))
      return {along * (half + glm::length(seen) * stretch * 0.5f),
              Normalized(glm::cross(view.forward, along)) * half * aspect};
  }
  const float c = std::cos(particle.rotation), s = std::sin(particle.rotation);
  return {(axes.x * c + axes.y * s) * half, (axes.y * c - axes.x * s) * half * aspect};
}

Quad ParticleSystem::QuadOf(const Particle& particle, const View& view, const Sides& axes) const {
  Vec3 place = inWorld ? particle.position : Place().PointToWorld(particle.position);
  if (toEye > 0) place += Normalized(view.eye - place) * toEye;
  const Sides sides = SidesOf(particle, view, axes);
  const float age = particle.age / particle.lifetime;
  Quad quad{Quad::Around(place, sides.x, sides.y), ColorOf(particle), Vec4(age, values)};
  if (fadesNear) FadeNear(quad, glm::distance(place, view.eye) / view.Zoom(), glm::length(sides.x) * 2);
  if (columns <= 1 && rows <= 1) return quad;
  // The first picture is at the upper left.
  const int across = std::max(columns, 1), down = std::max(rows, 1), pictures = across * down;
  // With 4 columns and 2 rows, an age of 0.7 gives picture 5: column 1 of the lower row, so
  // `uvMin` is (0.25, 0).
  const int picture = std::min(int(age * float(pictures)), pictures - 1);
  const Vec2 cell(1.0f / float(across), 1.0f / float(down));
  quad.uvMin = cell * Vec2(picture % across, down - 1 - picture / across);
  quad.uvMax = quad.uvMin + cell;
  return quad;
}

void ParticleSystem::AddTo(DrawList& list, const View& view, const Bounds& worldBounds) const {
  const Material* material = Materials().empty() ? nullptr : Materials()[0].get();
  if (particles_.empty() || !material || !material->GetShader()) return;
  DrawItem item = MakeItem(worldBounds);
  item.material = material;
  const Sides axes = flat ? Sides{Place().Right(), Place().Forward()} : Sides{view.Right(), view.Up()};
  const std::span<Quad> quads = list.AddQuads(item, particles_.size());
  for (size_t i = 0; i < quads.size(); ++i) quads[i] = QuadOf(particles_[i], view, axes);
}

}  // namespace engine
