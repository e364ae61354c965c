/*
 * Shows a skill's progress and, on a click, runs a routine that explains the skill and may upgrade
 * it. The busy flag is shared by the cards, so a second click on whichever card is ignored until
 * the routine clears it.
 */
#include "economy/screens/hangar/SkillTag.h"

#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/hangar/Wording.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Question.h"
#include "ui/common/MUI_Sound.h"
#include "ui/controls/Progressbar.h"

namespace game {
namespace {

std::string Percent(int value) {
  return wording::White(fmt::format("{}%", value));
}

}  // namespace

BEHAVIOUR_TABLE(SkillTag) {
  table.Operation<&SkillTag::Click>("Click");
}

void SkillTag::OnEnable() {
  // A routine cut off during its dialogue would leave the shared flag set and the cards deaf to
  // clicks.
  busy = false;
  Print();
}

void SkillTag::Print() {
  if (progress) progress->SetValue(Skills::GetProgress(skill));
}

std::string SkillTag::GetSkillDescription() const {
  // The skill's number forms the key, so skill 3 reads the text tSkill_3.
  return Trl::GetFormat(fmt::format("tSkill_{}", int(skill)), Percent(Skills::GetValue(skill)));
}

void SkillTag::Click() {
  if (!std::exchange(busy, true)) Run(Explain());
}

Routine SkillTag::Explain() {
  std::string text = "#INFO\n" + GetSkillDescription();
  const bool isFull = Skills::Get(skill) >= Skills::GetMax(skill);
  const bool isTooEarly = !isFull && Skills::GetLevel() < Skills::GetRequiredLevel(skill);
  if (isTooEarly)
    text +=
        "\n" + Trl::GetFormat("tSkillRequireLevel", wording::White(std::to_string(Skills::GetRequiredLevel(skill))));
  // A full skill, a level too low or no free point leads to plain information without an offer.
  if (isFull || isTooEarly || Skills::GetSkillPoints() < 1) {
    Dialogue::Show(text);
    while (Dialogue::IsVisible()) co_await engine::NextFrame();
    busy = false;
    co_return;
  }
  text += "\n" + Trl::GetFormat("tSkill_UpgradeQuestion", Percent(Skills::GetNextValue(skill)));
  const bool isAgreed = co_await Question(text);
  // Cleared before the answer is looked at, so a refusal frees the cards too.
  busy = false;
  if (!isAgreed) co_return;
  Skills::Upgrade(skill);
  MUI_Sound::Play(UiSound::upgrade);
  Print();
  PlayerShipsInBase::PrintState();  // prices depend on skills
  PlayerShipsInBase::SaveGameNow();
}

}  // namespace game
