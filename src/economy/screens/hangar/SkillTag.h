// The card of a skill: explains it, and offers its next level for a free point.
#pragma once

#include "state/player/Skills.h"
#include "ui/common/Common.h"

namespace game {

class Progressbar;

class SkillTag : public Behaviour {
  BEHAVIOUR(SkillTag, Behaviour)

 public:
  void Print();
  std::string GetSkillDescription() const;
  void Click();

  void OnEnable() override;

  eSkill skill = eSkill::criticalStrike;
  Ref<Progressbar> progress;

 private:
  Routine Explain();

  static inline bool busy = false;  // a card is talking
};

}  // namespace game
