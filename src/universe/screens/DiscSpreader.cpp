#include "universe/screens/DiscSpreader.h"

namespace game {

using engine::Vec2;

namespace {

// The shorter way out of all that lies left of and below the tip.
Vec2 OutOfCorner(Vec2 place, Vec2 tip) {
  const Vec2 depth = tip - place;
  if (depth.x <= 0 || depth.y <= 0) return place;
  return depth.x < depth.y ? Vec2(tip.x, place.y) : Vec2(place.x, tip.y);
}

}  // namespace

int DiscSpreader::Add(Disc disc) {
  if (disc.leader != kNone && !disc.isFixed) disc.home = FreeHomeNear(disc);
  disc.place = HomeOf(disc);
  discs_.push_back(disc);
  return int(discs_.size()) - 1;
}

// Followers of one leader take turns round it. One behind another, the outer one would seem to belong elsewhere.
Vec2 DiscSpreader::FreeHomeNear(const Disc& follower) const {
  constexpr int kSteps = 24;
  for (int step = 0; step <= kSteps; ++step) {
    const float angle = float((step + 1) / 2) * (step % 2 ? 2 : -2) * engine::kPi / kSteps;
    const Vec2 home = follower.home * std::cos(angle) + Vec2(-follower.home.y, follower.home.x) * std::sin(angle);
    const Vec2 place = discs_[size_t(follower.leader)].place + home;
    const auto isInTheWay = [&](const Disc& other) {
      return glm::distance(other.place, place) < 0.9f * (other.radius + follower.radius);
    };
    if (std::ranges::none_of(discs_, isInTheWay)) return home;
  }
  return follower.home;
}

Vec2 DiscSpreader::HomeOf(const Disc& disc) const {
  return disc.leader == kNone ? disc.home : discs_[size_t(disc.leader)].place + disc.home;
}

void DiscSpreader::Spread(Vec2 halfRoom, Vec2 corner) {
  constexpr int kRounds = 120, kRoundsWithPull = 80;
  constexpr float kFirstPull = 0.25f;
  for (int round = 0; round < kRounds; ++round) {
    const float pull = kFirstPull * std::max(0.0f, 1 - float(round) / kRoundsWithPull);
    for (Disc& disc : discs_) {
      if (disc.isFixed) {
        disc.place = HomeOf(disc);
        continue;
      }
      const Vec2 limit = glm::max(halfRoom - disc.radius, Vec2(0));
      disc.place = glm::clamp(glm::mix(disc.place, HomeOf(disc), pull), -limit, limit);
      disc.place = OutOfCorner(disc.place, corner - limit);
    }
    Separate();
  }
}

// A piece is a disc with those that are fixed to it, and goes by that disc's number.
size_t DiscSpreader::PieceOf(size_t disc) const {
  return discs_[disc].isFixed ? size_t(discs_[disc].leader) : disc;
}

void DiscSpreader::Move(size_t piece, Vec2 by) {
  for (size_t i = piece; i < discs_.size() && PieceOf(i) == piece; ++i) discs_[i].place += by;
}

// From left to right, so that each disc meets only those that begin before it ends. What comes to overlap by a push is
// found in the next round.
void DiscSpreader::Separate() {
  spans_.clear();
  for (size_t i = 0; i < discs_.size(); ++i) {
    const Disc& disc = discs_[i];
    spans_.push_back({disc.place.x - disc.radius, disc.place.x + disc.radius, i});
  }
  std::ranges::sort(spans_, {}, [](const Span& span) { return std::pair(span.left, span.disc); });
  for (auto span = spans_.begin(); span != spans_.end(); ++span)
    for (auto other = span + 1; other != spans_.end() && other->left < span->right; ++other)
      PushApart(std::min(span->disc, other->disc), std::max(span->disc, other->disc));
}

void DiscSpreader::PushApart(size_t i, size_t j) {
  constexpr float kGoldenAngle = 2.39996f;  // discs at one and the same place leave it in all directions
  const Disc &a = discs_[i], &b = discs_[j];
  const float x = b.place.x - a.place.x, y = b.place.y - a.place.y, reach = a.radius + b.radius;
  if (x * x + y * y >= reach * reach || PieceOf(i) == PieceOf(j)) return;
  const float distance = std::sqrt(x * x + y * y), angle = kGoldenAngle * float(j);
  const Vec2 way = distance > 1e-4f ? Vec2(x, y) / distance : Vec2(std::cos(angle), std::sin(angle));
  const Vec2 push = way * (reach - distance) / (a.lightness + b.lightness);
  Move(PieceOf(i), -push * a.lightness);
  Move(PieceOf(j), push * b.lightness);
}

}  // namespace game
