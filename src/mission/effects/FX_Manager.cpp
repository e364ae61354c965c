/*
 * Hands out copies of effect templates and uses them again once they are hidden. Init makes the
 * single instance and loads the templates; GetEffect shows a free copy of the wanted kind, or has
 * Make add one. Stock fills the pool ahead of need, and ShrinkToStock trims it when a scene is
 * loaded. An entry becomes null when its effect is destroyed along with a ship, so the loops test
 * each one before use.
 */
#include "mission/effects/FX_Manager.h"

#include "base/Log.h"
#include "mission/effects/EffectData.h"
#include "scene/Scenes.h"
#include "scene/Templates.h"

namespace game {

using engine::SceneObject;

namespace {

int StockOf(eFX kind) {
  return int(engine::JsonFloat(EffectData("stock"), engine::NameOf(kind)));
}

}  // namespace

BEHAVIOUR_TABLE(FX_Manager) {}

void FX_Manager::Init() {
  constexpr size_t kFirstRoom = 64;
  if (instance) return;
  SceneObject& object = SceneObject::Create("FX Manager");
  instance = object.Add<FX_Manager>();
  instance->pool.reserve(kFirstRoom);
  instance->LoadTemplates();
  object.KeepAcrossScenes();
}

void FX_Manager::Stock() {
  Init();
  for (const eFX kind : engine::ValuesOf<eFX>()) {
    const auto isOfKind = [kind](const engine::Ref<FX_Effect>& effect) { return effect && effect->type == kind; };
    const int wanted = StockOf(kind);
    // Counts effects in use as well as hidden ones: with 12 wanted and 9 in the pool, three are
    // made. The count rises even when Make fails, so a kind without a template cannot keep the
    // loop going.
    for (auto count = std::ranges::count_if(instance->pool, isOfKind); count < wanted; ++count) instance->Make(kind);
  }
}

void FX_Manager::OnCreate() {
  sceneListener = engine::Scenes::OnLoaded([this] { ShrinkToStock(); });
}

// What still burns when its scene ends would go on in the next, and what one battle needed beyond the stock would stay
// for good.
void FX_Manager::ShrinkToStock() {
  std::array<int, size_t(eFX::num)> counts{};
  for (const auto& effect : pool) {
    if (!effect) continue;
    effect->Hide();
    // With a stock of 5, the sixth of a kind is the first to go. It is destroyed at once, because
    // the erase below finds these entries by their being null.
    if (++counts[size_t(effect->type)] > StockOf(effect->type)) SceneObject::DestroyNow(&effect->Object());
  }
  std::erase(pool, nullptr);
}

void FX_Manager::OnDestroy() {
  engine::Scenes::RemoveListener(sceneListener);
}

void FX_Manager::LoadTemplates() {
  // The number in the name is the value of the kind: FX/FX_3 fills slot 3. Slot 0 stays empty, and
  // so does one whose template is not found.
  for (size_t number = 1; number < templates.size(); ++number) {
    const SceneObject* found = engine::Templates::Find(fmt::format("FX/FX_{}", number));
    if (!found) continue;
    templates[number] = found->Get<FX_Effect>();
    if (!templates[number]) engine::Log::Error(fmt::format("FX/FX_{} is no effect", number));
  }
}

FX_Effect* FX_Manager::GetEffect(eFX type, engine::Vec3 position) {
  if (type <= eFX::none) return nullptr;
  Init();
  return instance->GetPrivate(type, position);
}

FX_Effect* FX_Manager::GetPrivate(eFX type, engine::Vec3 position) {
  const auto hidden = std::ranges::find_if(pool, [&](const engine::Ref<FX_Effect>& effect) {
    // An active effect is still in use, and a dying one would vanish under its new user.
    return effect && effect->type == type && !effect->Object().IsActive() && !effect->Object().IsDying();
  });
  FX_Effect* effect = hidden != pool.end() ? hidden->Get() : Make(type);
  if (!effect) return nullptr;
  if (effect->Object().Parent() != &Object()) effect->Detach();  // its last user left it hanging on a ship
  // Clears what Rotate left from the last use. It follows Detach because a local turn counts from
  // the parent, which has to be the manager by then.
  effect->Place().SetLocalTurn(engine::kNoTurn);
  effect->Show(position);
  return effect;
}

FX_Effect* FX_Manager::Make(eFX type) {
  const FX_Effect* pattern = type < eFX::num ? templates[size_t(type)].Get() : nullptr;
  if (!pattern) {
    engine::Log::Error("FX prefab not found FX/FX_" + engine::NameOf(type));
    return nullptr;
  }
  // This and the append below invalidate iterators into the pool, so Make must not be called from
  // inside a loop over it.
  std::erase(pool, nullptr);  // those that went with the ships that they hung on
  SceneObject& object = SceneObject::Copy(pattern->Object(), &Object());
  object.SetName(engine::NameOf(type));
  FX_Effect* effect = object.Get<FX_Effect>();
  effect->type = type;
  pool.emplace_back(effect);
  ++effectsNum;
  return effect;
}

}  // namespace game
