// The part of the settings window that belongs to the player's cloud account: the name that others see, and the
// newsletter. It sits beside WindowSettings on the same object.
#pragma once

#include "online/community/ServerWWW.h"
#include "ui/common/Common.h"

namespace game {

class CloudSave_Checkbox;
class MUI_InputText;

class PlayerNameSettings : public Behaviour {
  BEHAVIOUR(PlayerNameSettings, Behaviour)

 public:
  static std::string CheckValidNameLetters(std::string_view name);  // the refused ones, in their order
  static bool FilterBadWordPlayerName(std::string_view name);       // whether the name may be used

  void OnChangePlayerName();
  void OnChangedSignToNewsletterCheckbox(bool signedUp);
  void ShowPlayerNameMessage(const std::string& msg, bool error);
  void CancelRequestPlayerName();

  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override { CancelRequestPlayerName(); }

  Ref<MUI_InputText> inputPlayerName;
  Ref<Text3D> playerNameChangeStatus;
  Color playerNameChangeErrorColor;
  Ref<SceneObject> playerNameInfoDisabledSocial, playerNameInfoEnabledSocial;
  Ref<CloudSave_Checkbox> newsletterCheckbox;
  Ref<SceneObject> newsletterInfo, newsletterDisabled;

 private:
  static constexpr int kLeastLength = 4, kMostLength = 15;

  static std::string WhyRefused(const std::string& name);  // "" for a good one
  void OnNameAnswer(bool isChanged);
  void OnNameError(ServerWWWErrorCode code);

  Color playerNameChangeNormalColor;
  Ref<ServerWWW> requestPlayerName;
};

}  // namespace game
