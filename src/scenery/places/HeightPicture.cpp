/*
 * Turns the numbers of a place into pictures of its land, 256 pixels a side. The constructor
 * samples a Relief, built from layered noise and hand-placed spots, once for each pixel and keeps
 * the heights row by row. Heights() packs them into colours together with the forest, and
 * HillShadows() searches the same heights toward the sun, so both pictures agree on the land.
 */
#include "scenery/places/HeightPicture.h"

#include "scenery/models/Noise.h"

namespace game {
namespace {

using engine::Vec2;
using glm::smoothstep;

constexpr int kHeightPixels = 256;
constexpr float kUnitsInPixel = 62.5f;
constexpr float kPlain = 20, kFullGreen = 680;  // heights, see "scale" of the terrain
constexpr Vec2 kWhereFlightsBegin{0, -1500};

// Gives the middle of a pixel, with the map's centre between pixels 127 and 128. The map is 16000
// units wide, and pixel 0 lies at -7968.75.
Vec2 PlaceOfPixel(int x, int y) {
  return (Vec2(x, y) + 0.5f - kHeightPixels / 2.0f) * kUnitsInPixel;
}

template <class Shape>
float FourLayers(Vec2 at, float seed, Shape shape) {
  float sum = 0;
  for (float layer = 0, weight = 1; layer < 4; ++layer, weight /= 2) {
    sum += shape(ValueNoise({at, seed + layer})) * weight;
    // Turns the point and doubles its scale, so each layer is twice as fine as the last and their
    // grids don't line up.
    at = {1.6f * at.x - 1.2f * at.y + 17, 1.2f * at.x + 1.6f * at.y + 9};
  }
  // The weights 1, 0.5, 0.25 and 0.125 add up to 1.875, so the result keeps the range of `shape`.
  return sum / 1.875f;
}

float Rolling(Vec2 at, float seed) {
  return FourLayers(at, seed, [](float value) { return value; });
}

// Folds the noise so that 0.5 becomes a crest of 1 and both ends fall to 0; squaring narrows the
// crests.
float Ridged(Vec2 at, float seed) {
  return FourLayers(at, seed,
                    [](float value) { return (1 - std::abs(2 * value - 1)) * (1 - std::abs(2 * value - 1)); });
}

class Relief {
 public:
  // Values that are divided by are held at 1 or more, so missing or zero entries can't divide by
  // zero.
  explicit Relief(PlaceData data)
      : seed(data["seed"].Number()),
        size(std::max(data["size"].Number(), 1.0f)),
        base(data["base"].Number()),
        hills(data["hills"].Number()),
        ridges(data["ridges"].Number()),
        rim(data["rim"].Number()),
        step(data["step"].Number()),
        shelf(std::max(data["shelf"].Number(), 1.0f)),
        lowest(data["lowest"].Number()),
        wobble(data["wobble"].Number()),
        ridgeSize(glm::max(Vec2(data["ridgeSize"].Vector()), 1.0f)) {
    for (const PlaceData spot : data["spots"].Items()) {
      const std::vector<float> row = spot.Numbers(6);
      spots.push_back({{row[0], row[1]}, row[2], row[3], row[4], std::max(row[5], 1.0f)});
    }
  }

  float At(Vec2 at) const {
    const float r = glm::length(at), n = Rolling(at / size, seed);
    // Layers use seeds up to 3 above the one given, so steps of 10 keep the different noises of a
    // place apart.
    const float q = Ridged(Vec2(at.x + at.y / 2, at.y - at.x / 2) / ridgeSize, seed + 10);
    float h = base + hills * (2 * n - 1) + SpotsAt(at) +
              q * (ridges * smoothstep(0.4f, 0.65f, n) + rim * smoothstep(3500.0f, 6500.0f, r));
    // Flattens only what lies under water: with a shelf of 4, -100 becomes -25. `lowest` is
    // applied to the flattened height.
    if (h < 0) h /= shelf;
    // Land is held to 250 within 900 of where flights begin, and the limit rises to 680 at 2600.
    h = std::min(std::max(h, lowest), 250 + 430 * smoothstep(900.0f, 2600.0f, glm::distance(at, kWhereFlightsBegin)));
    // The bulge is at most 400, so beyond 1500 + 400 the blend would change nothing and its noise
    // is spared. Within 1150 of the centre the land is always the plain.
    if (r < 1900) {
      const float bulge = 400 * smoothstep(0.35f, 0.65f, Rolling(at / 900.0f, seed + 30));
      h = glm::mix(kPlain, h, smoothstep(1150.0f, 1500.0f, r - bulge));
    }
    if (step <= 0 || h <= kPlain) return h;
    const float steps = (h - kPlain) / step;
    // Pulls heights toward terraces by 85 percent. With a step of 100, a height of 90 is 0.7 of a
    // step, goes to 120 and ends at 115.5.
    return glm::mix(h, kPlain + step * (std::floor(steps) + smoothstep(0.4f, 0.6f, glm::fract(steps))), 0.85f);
  }

 private:
  struct Spot {
    Vec2 middle;
    float radius, lip, inside, skirt;
  };

  float SpotsAt(Vec2 at) const {
    float sum = 0;
    std::optional<float> stretch;  // most of the map is far from all spots, and needs no noise for them
    for (const Spot& spot : spots) {
      const float distance = glm::distance(at, spot.middle);
      // The stretch can't fall below 1 - wobble, so a spot that is out of reach even then would
      // add nothing.
      if (distance * (1 - wobble) > spot.radius + spot.skirt) continue;
      if (!stretch) stretch = 1 + wobble * (2 * Rolling(at / 600.0f, seed + 20) - 1);
      const float d = distance * *stretch, skirt = std::max(0.0f, 1 - (d - spot.radius) / spot.skirt);
      // Both sides give `lip` at the radius, so there is no cliff. Inside, the fourth power keeps
      // the floor flat: halfway out only a sixteenth of the way to the lip is done.
      sum +=
          d < spot.radius ? glm::mix(spot.inside, spot.lip, std::pow(d / spot.radius, 4.0f)) : spot.lip * skirt * skirt;
    }
    return sum;
  }

  float seed, size, base, hills, ridges, rim, step, shelf, lowest, wobble;
  Vec2 ridgeSize;
  std::vector<Spot> spots;
};

// Says of a point and its height whether forest grows there.
auto ForestRule(PlaceData place) {
  constexpr float kClearMiddle = 650, kClearRoundTowns = 560;
  const PlaceData forest = place["forest"];
  std::vector<Vec2> towns;
  for (const PlaceData town : place["towns"]["at"].Items()) towns.emplace_back(town.Vector());
  // Everything is captured by value, as the rule outlives this function's locals.
  return [towns, grows = bool(forest), below = forest["below"].Number(), above = forest["above"].Number(),
          size = std::max(forest["size"].Number(), 1.0f), seed = place["height"]["seed"].Number()](Vec2 at, float h) {
    return grows && h < below && glm::length(at) > kClearMiddle && Rolling(at / size, seed + 40) > above &&
           std::ranges::none_of(towns, [&](Vec2 town) { return glm::distance(at, town) < kClearRoundTowns; });
  };
}

}  // namespace

HeightPicture::HeightPicture(PlaceData place) : place(place) {
  const Relief relief(place["height"]);
  for (int y = 0; y < kHeightPixels; ++y)
    for (int x = 0; x < kHeightPixels; ++x) heights.push_back(relief.At(PlaceOfPixel(x, y)));
}

engine::TexturePtr HeightPicture::Heights() const {
  const auto isForest = ForestRule(place);
  auto picture = std::make_shared<engine::Texture>(kHeightPixels, kHeightPixels);
  for (int y = 0; y < kHeightPixels; ++y) {
    for (int x = 0; x < kHeightPixels; ++x) {
      const float h = heights[size_t(y * kHeightPixels + x)];
      // Red holds depth and green holds height, meeting at the plain with 0.2 and 0. Red reaches 0
      // at a height of -10, and green is 0.5 at 360. Alpha is 1 where forest grows.
      picture->SetPixel(x, y,
                        {0.2f + std::min(h - kPlain, 0.0f) / 150, std::max(h - kPlain, 0.0f) / kFullGreen, 0,
                         float(isForest(PlaceOfPixel(x, y), h))});
    }
  }
  return picture;
}

// A pixel is dark when some land toward the sun rises more steeply than the sun's rays. The search
// ends after 40 pixels, or 2500 units, so farther hills cast nothing here.
engine::TexturePtr HeightPicture::HillShadows() const {
  constexpr int kLongestShadow = 40;  // pixels
  const engine::Vec3 toSun = PlaceData::Direction(place["sun"]["heading"].Number() + 180, 0);
  const float sunSlope = std::tan(place["sun"]["elevation"].Number() * engine::kDegrees);
  std::array<glm::ivec2, kLongestShadow + 1> steps;
  for (size_t k = 0; k < steps.size(); ++k) steps[k] = glm::round(Vec2(toSun.x, toSun.z) * float(k));
  // Pixels past the border repeat the edge, and the sea counts as level at 0, so its floor neither
  // casts nor catches shadows.
  const auto heightAt = [&](glm::ivec2 pixel) {
    pixel = glm::clamp(pixel, 0, kHeightPixels - 1);
    return std::max(heights[size_t(pixel.y * kHeightPixels + pixel.x)], 0.0f);
  };
  auto picture = std::make_shared<engine::Texture>(kHeightPixels, kHeightPixels);
  for (int y = 0; y < kHeightPixels; ++y) {
    for (int x = 0; x < kHeightPixels; ++x) {
      const float here = heightAt({x, y});
      float steepest = -1;
      for (size_t k = 2; k < steps.size(); ++k)
        steepest = std::max(steepest, (heightAt(glm::ivec2(x, y) + steps[k]) - here) / (kUnitsInPixel * float(k)));
      // Softens the edge: light is a half where the land's slope equals the sun's, and full once
      // it is 0.05 lower.
      const float light = 1 - smoothstep(-0.05f, 0.05f, steepest - sunSlope);
      picture->SetPixel(x, y, {light, light, light});
    }
  }
  return picture;
}

}  // namespace game
