// Shows its object only in some languages.
#pragma once

#include <string>
#include <vector>

#include "scene/Behaviour.h"

namespace game {

class ShowLanguageCondition : public engine::Behaviour {
  BEHAVIOUR(ShowLanguageCondition, Behaviour)

 public:
  void OnCreate() override;
  void OnEnable() override;
  void OnLateFrame() override;

  std::vector<std::string> showForLanguage;  // codes, in any letter case
  bool reverseShowCondition = false;         // shows it in all other languages
  bool destroyIfNotShow = false;

 private:
  bool IsVisible() const;
  void UpdateShow();
  void ResetDisabled();

  int delayedUpdate = 0;  // late steps until it looks once more: what was built meanwhile is hidden, too
  std::vector<engine::Ref<engine::Component>> disabled;
};

}  // namespace game
