/*
 * Counts kills and shows how long the player has for the next one. Kill gives experience in every
 * campaign, but passes on to Score only once Prepare has set `instance`. Score keeps the chain in
 * static fields, and OnFrame turns the time since the last kill into the length of the bar.
 */
#include "flight/hud/ComboKill.h"

#include "audio/AudioSource.h"
#include "base/Log.h"
#include "combat/hulls/Bystander.h"
#include "combat/hulls/Hull.h"
#include "core/services/Trl.h"
#include "flight/hud/Gauges.h"
#include "graphics/Text3D.h"
#include "logic/campaigns/Campaign.h"
#include "mission/control/Mission.h"
#include "scene/Time.h"
#include "state/player/Player.h"
#include "state/player/Skills.h"
#include "ui/common/Show.h"
#include "ui/services/Accent.h"

namespace game {

using engine::Time;

BEHAVIOUR_TABLE(ComboKill) {}

Routine ComboKill::Prepare() {
  co_await engine::Frames(2);
  text->Object().SetActive(false);
  ShowBars(false);
  // Both bars share one material, so OnFrame needs to set the progress only once.
  if (progress2) progress2->SetMaterial(progress->OwnMaterial());
  if (Campaign::HasLeaderboard()) instance = this;
}

void ComboKill::ShowBars(bool shown) {
  progress->SetEnabled(shown);
  if (progress2) progress2->SetEnabled(shown);
}

void ComboKill::Kill(Hull* hull, bool doesCriticalStrike) {
  if (!hull || hull->Object().Get<Bystander>()) return;
  if (doesCriticalStrike && Skills::DoesCriticalStrike() && hull->GetDamage() > 0.5f) {
    hull->Kill();
    engine::Log::Warning("ComboKill Critical Strike!!!!");
  }
  // Further hits on the wreck that was counted last earn nothing.
  if (hull->IsAlive() || lastHull == hull) return;
  lastHull = hull;
  Skills::AddExperience(1);
  if (instance) instance->Score();
}

void ComboKill::Score() {
  const double now = Time::Now();
  if (lastComboTime < now && audioSource) {
    audioSource->volume = MUI_data::GetFloat(eSlider::volumeBattle);
    audioSource->Play();
    lastComboTime = now + 0.4;
  }
  // A late kill starts a new chain: it scores 1 and leaves 12 seconds. A kill within them scores 2
  // and leaves 11, the next scores 3 and leaves 10.
  if (now > time + double(timeSpan)) {
    timeSpan = initialTimeSpan;
    combo = 2;
    Player::AddScore(1);
  } else {
    text->Object().SetActive(true);
    Write(text, Trl::GetFormat("tComboKillFormat", Accent(combo)));
    Player::AddScore(combo++);
    timeSpan -= 1;
  }
  time = now;
  ShowBars(true);
  Mission::UpdateQuestLog();
}

void ComboKill::OnFrame() {
  if (!instance) return;
  if (Time::Now() > time + 1) text->Object().SetActive(false);
  if (progress->IsEnabled()) {
    // With a span of 12, the bar stands at 0.75 after 3 seconds. A long chain can bring the span
    // down to 0, which must not become a divisor.
    const float fill = timeSpan > 0 ? 1 - float(Time::Now() - time) / timeSpan : 0;
    progress->SetFloat(Gauges::kProgress, fill);
    if (fill <= 0) progress->SetEnabled(false);
  }
  // The name gives way to the combo text, which stands in the same place for a second after a
  // kill.
  Show(name, progress->IsEnabled() && !text->Object().IsActive());
}

}  // namespace game
