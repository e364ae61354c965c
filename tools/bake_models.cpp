// Bakes the light of all models: bake_models RECIPE_FOLDER LIGHT_FILE. Models whose shape is as before are kept.
#include <atomic>
#include <cstdio>
#include <cstring>
#include <exception>
#include <thread>

#include "scenery/models/ModelBaker.h"
#include "scenery/models/ModelBuilder.h"
#include "scenery/models/ModelLight.h"

namespace {

using game::ModelLight;
using game::ModelShape;

constexpr uint64_t kBakerVersion = 1;  // raise it when the light of an unchanged shape would come out differently

// FNV-1a over 32-bit words instead of bytes. It covers reach, paint and corners in their order, so
// reordered triangles count as a new shape. The light is left out, being the result.
uint64_t ShapeHash(const ModelShape& shape, float reach) {
  uint64_t hash = 14695981039346656037u ^ kBakerVersion;
  const auto add = [&hash](float value) {
    uint32_t bits;
    std::memcpy(&bits, &value, sizeof bits);
    hash = (hash ^ bits) * 1099511628211u;
  };
  add(reach);
  for (const auto& triangle : shape) {
    add(triangle.paint);
    for (const engine::Vec3 corner : triangle.at) {
      add(corner.x);
      add(corner.y);
      add(corner.z);
    }
  }
  return hash;
}

// Takes the shape by value because BakeLight writes into it. Without an earlier entry, before is
// null and the model is baked.
ModelLight::Entry Bake(ModelShape shape, float reach, const ModelLight::Entry* before) {
  const uint64_t hash = ShapeHash(shape, reach);
  if (before && before->shapeHash == hash) return *before;
  game::BakeLight(shape, reach);
  ModelLight::Entry entry{hash, {}};
  for (const auto& triangle : shape) {
    // Light from 0 to 1 becomes a byte: 0.5 gives 128, 1 gives 255. Values beyond would wrap.
    for (const float light : triangle.light) entry.light.push_back(uint8_t(std::lround(light * 255)));
  }
  return entry;
}

void BakeAll(const std::string& recipeFolder, const std::string& lightFile) {
  const auto recipes = game::ModelRecipes::Load(recipeFolder);
  const ModelLight before = ModelLight::Read(lightFile);
  ModelLight baked;
  std::vector<std::pair<const game::ModelRecipe*, ModelLight::Entry*>> work;
  // All entries are made before the threads start, so these only write through their own pointers
  // and never alter the map.
  for (const auto& [name, recipe] : recipes.All()) work.emplace_back(&recipe, &baked.entries[name]);
  // Biggest first, so that no long model is begun last while the other threads idle.
  std::sort(work.begin(), work.end(), [](auto& a, auto& b) { return a.first->triangles > b.first->triangles; });

  std::atomic<size_t> next = 0;
  const auto bakeSome = [&] {
    const game::ModelBuilder builder(recipes);
    // Each index goes to one thread, which stops at the first past the end.
    for (size_t i = next++; i < work.size(); i = next++) {
      const auto& [recipe, entry] = work[i];
      const auto old = before.entries.find(recipe->name);
      *entry = Bake(builder.Shape(*recipe), recipe->reach, old == before.entries.end() ? nullptr : &old->second);
    }
  };
  std::vector<std::jthread> helpers;
  // Counts from 1 as this thread bakes too. If the number of cores is unknown it is 0, and this
  // thread does everything.
  for (unsigned i = 1; i < std::thread::hardware_concurrency(); ++i) helpers.emplace_back(bakeSome);
  bakeSome();
  // Joins the helpers; the entries are complete only after this.
  helpers.clear();
  if (!baked.Write(lightFile)) throw std::runtime_error(lightFile + ": cannot be written");
}

}  // namespace

int main(int count, char** words) {
  // The program's own name counts as the first word. Wrong usage returns 2, a failed bake 1.
  if (count != 3) {
    std::fputs("usage: bake_models RECIPE_FOLDER LIGHT_FILE\n", stderr);
    return 2;
  }
  try {
    BakeAll(words[1], words[2]);
  } catch (const std::exception& fault) {
    std::fprintf(stderr, "%s\n", fault.what());
    return 1;
  }
  return 0;
}
