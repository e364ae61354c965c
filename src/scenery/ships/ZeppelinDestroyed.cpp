/*
 * Waits for the hull to die, swaps in the wreck's material and smoke once, and fades the fire in
 * over the frames after that.
 */
#include "scenery/ships/ZeppelinDestroyed.h"

#include "scene/Time.h"

namespace game {

using engine::Time;

BEHAVIOUR_TABLE(ZeppelinDestroyed) {
  table.Fields<&ZeppelinDestroyed::mat, &ZeppelinDestroyed::rend, &ZeppelinDestroyed::smoke>();
}

void ZeppelinDestroyed::OnFrame() {
  if (work) return Burn();
  // Without a hull it is a wreck from the first frame.
  if (hull && hull->IsAlive()) return;
  work = true;
  if (rend) rend->SetMaterial(mat);
  if (smoke) smoke->SetActive(true);
}

void ZeppelinDestroyed::Burn() {
  constexpr float kMost = 0.9f, kEachSecond = 0.1f;
  static const engine::Name burn("_Color1");
  if (fire >= kMost || !rend || !rend->GetMaterial()) return;
  fire += Time::Delta() * kEachSecond;
  rend->SetColor(burn, rend->GetMaterial()->GetColor(burn).WithAlpha(fire));
}

}  // namespace game
