// Where the player chooses the game's language: a button for each one that the configuration offers.
#pragma once

#include "core/services/LocalizationInfo.h"
#include "ui/common/Common.h"

namespace game {

class LanguageSelButton;

class LanguageSelWindow : public Behaviour {
  BEHAVIOUR(LanguageSelWindow, Behaviour)

 public:
  void FillButtons();
  void SetLanguage(std::string lan);
  void OnStart() override { FillButtons(); }

  Ref<SceneObject> langButtonPrefab;    // stands where the first button goes
  Ref<SceneObject> langButtonPrefabDx;  // where the second one of a row goes
  Ref<SceneObject> langButtonPrefabDy;  // where the first one of the second row goes
  Color colorSelected;

 private:
  static constexpr int kColumns = 3;

  LanguageSelButton& AddButton(const LocalizationInfo& language, Vec3 place);
  void Highlight();
  const LocalizationInfo* FindLanguage(const std::string& code) const;

  Color textDefColor;
  std::vector<LocalizationInfo> localizations;
  std::vector<Ref<LanguageSelButton>> langButtons;  // each bears its language's code as its name
};

}  // namespace game
