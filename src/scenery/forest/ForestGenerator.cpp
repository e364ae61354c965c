/*
 * Splits the forest into chunks and hands each offered place to the chunk that covers it. OnCreate
 * empties the shared shadow picture and collision grid and builds the chunks, after which the
 * static calls reach them through the instance. A routine then plants what was gathered and
 * uploads the shadows. Fell can thin the places at any later time, and plants anew if planting was
 * already done.
 */
#include "scenery/forest/ForestGenerator.h"

#include "base/Numbers.h"
#include "base/Random.h"
#include "scenery/forest/ForestChunk.h"
#include "scenery/forest/Lightmap.h"
#include "scenery/forest/TreeCollision.h"
#include "scenery/ground/TownGenerator.h"
#include "scenery/light/GraphicQuality.h"

namespace game {
namespace {

using engine::Random;
using engine::SceneObject;
using engine::Vec3;

constexpr float kChunkWidth = 2000;
constexpr size_t kChunksInRow = 4;

}  // namespace

BEHAVIOUR_TABLE(ForestGenerator) {
  table.Fields<&ForestGenerator::denseForest, &ForestGenerator::spriteNum, &ForestGenerator::generateOnStart>();
}

void ForestGenerator::OnCreate() {
  instance = this;
  // Both stores are static and would otherwise still hold the trees of an earlier forest.
  TreeCollision::Reset();
  Lightmap::Clear();
  const auto* const own = Object().Get<engine::Renderer>();
  for (size_t k = 0; k < chunk.size(); ++k) {
    SceneObject& object = SceneObject::Create("", &Object());
    // Chunks count along x first, as in FindChunk. Chunk 6 is column 2 of row 1, so its centre is
    // (0.5, 0, -0.5) * 2000 = (1000, 0, -1000).
    object.Place().SetPosition((Vec3(k % kChunksInRow, 0, k / kChunksInRow) - Vec3(1.5f, 0, 1.5f)) * kChunkWidth);
    object.Add<engine::MeshRenderer>().SetMaterial(own ? own->GetMaterial() : nullptr);
    chunk[k] = object.Add<ForestChunk>();
    chunk[k]->Init(spriteNum);
  }
}

void ForestGenerator::OnStart() {
  Run(PlantWhenAllIsOffered());
}

engine::Routine ForestGenerator::PlantWhenAllIsOffered() {
  co_await engine::Frames(9);
  if (generateOnStart) Generate();
  // Runs even if nothing is planted here, since places have left their shadows in the picture by
  // now.
  Lightmap::Apply();
  // TreeCollision::Check looks at this object, so that a forest switched off cannot be hit.
  GraphicQuality::forest = Object();
}

void ForestGenerator::Generate() {
  // Trees are stored as world points less the chunk's position, so a turn or scale from a parent
  // would move them. The forest leaves its parent while it plants and returns afterwards.
  SceneObject* const parent = Object().Parent();
  Object().SetParent(nullptr);
  Place().SetTurn(engine::kNoTurn);
  Place().SetLocalScale(1);
  for (const auto& part : chunk)
    if (part) part->Generate();
  Object().SetParent(parent);
  isPlanted = true;
}

void ForestGenerator::Fell(const std::function<bool(Vec3)>& isInTheWay) {
  if (!instance) return;
  // Neither store can give up a single tree, so both are emptied and each place that stays is
  // entered again.
  TreeCollision::Reset();
  Lightmap::Clear();
  for (const auto& part : instance->chunk) {
    if (!part) continue;
    // Places go back through AddTreeTown, as AddTreePos could refuse some because of the share
    // kept for towns.
    for (const Vec3 place : part->GiveUpPlaces())
      if (!isInTheWay(place)) part->AddTreeTown(place);
  }
  if (instance->isPlanted) instance->Generate();
}

size_t ForestGenerator::FindChunk(Vec3 position) {
  // The 2 moves the range -4000 to 4000 onto columns 0 to 3: -500 gives 1.75 and so column 1.
  // Places outside fall to the nearest outer column.
  const auto index = [](float along) { return size_t(std::clamp(engine::ToInt(along / kChunkWidth + 2), 0, 3)); };
  return index(position.x) + kChunksInRow * index(position.z);
}

ForestChunk* ForestGenerator::ChunkAt(Vec3 position) {
  return instance ? instance->chunk[FindChunk(position)].Get() : nullptr;
}

bool ForestGenerator::CanGrowAt(Vec3 position) {
  return instance && std::abs(position.x) <= 2 * kChunkWidth && std::abs(position.z) <= 2 * kChunkWidth;
}

void ForestGenerator::AddTreesAroundPos(Vec3 position, bool dense) {
  if (!CanGrowAt(position)) return;
  // Dense means 5 by 5 places 22 apart, otherwise 3 by 3 places 33 apart. The random shift can
  // bring two close together; AddTreePos then refuses the second.
  const auto [n, spacing] = dense && instance->denseForest ? std::pair(2, 22.0f) : std::pair(1, 33.0f);
  for (int gx = -n; gx <= n; ++gx) {
    for (int gz = -n; gz <= n; ++gz) {
      const float x = float(gx) + Random::Float(-0.6f, 0.6f), z = float(gz) + Random::Float(-0.6f, 0.6f);
      AddTree(position + Vec3(x, 0, z) * spacing);
    }
  }
}

void ForestGenerator::AddTreesOnLine(Vec3 from, Vec3 to) {
  constexpr float kStep = 30;
  const float length = glm::distance(from, to);
  // The shortest length also keeps the division by length below from meeting zero. Only the start
  // of the line is checked.
  if (!CanGrowAt(from) || length < kStep) return;
  // A line of length 100 offers places at 0, 30, 60 and 90, each shifted by up to 20 along x and
  // z.
  for (float k = 0; k < length / kStep; ++k) {
    const int x = Random::Int(-20, 20), z = Random::Int(-20, 20);
    AddTree(from + (to - from) / length * kStep * k + Vec3(x, 0, z));
  }
}

void ForestGenerator::AddTree(Vec3 position) {
  ForestChunk* const part = ChunkAt(position);
  if (part && !TownGenerator::InsideTown(position)) part->AddTreePos(position);
}

void ForestGenerator::AddTreeTown(Vec3 position) {
  if (ForestChunk* const part = ChunkAt(position)) part->AddTreeTown(position);
}

}  // namespace game
