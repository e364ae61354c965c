// The campaigns that other players have published, page by page: to download one, or to rate one that was finished.
#pragma once

#include "online/community/ServerWWW.h"
#include "ui/common/Common.h"

namespace game {

class ControllerSelectionWindow;
class MUI_ComboBox;
class MUI_InputText;
class WindowCommunityRate;

class WindowCommunity : public Behaviour {
  BEHAVIOUR(WindowCommunity, Behaviour)

 public:
  static constexpr std::array sortByOptions{eSortBy::CompletedMissions, eSortBy::Rating, eSortBy::New, eSortBy::Random};

  void OnSelectedShowFilter(int index);
  void OnSelectedSortBy(int index);
  void OnClearAuthorName();
  void OnPrevPage();
  void OnNextPage();
  Routine OnSelectedCampaign(int index);
  void OnRateCampaign(int index);
  void OnSentRate() { FillItems(); }

  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;
  void OnFrame() override;

  Ref<MUI_ComboBox> comboShowFilter, comboSortBy;
  Ref<MUI_InputText> inputAuthorName;
  Ref<SceneObject> itemTemplate, itemTemplateNext;  // where the first and the second line go
  int itemsRows = 6;
  Color finishedCampaignTextColor;
  Ref<Text3D> requestStatus, requestStatusProgress, textPageNumber;
  Ref<SceneObject> prevPageButton, nextPageButton;
  Ref<WindowCommunityRate> rateWindow;

 private:
  void FillCombos();
  void RequestCampaigns(bool reset);
  void OnList(const std::vector<ServerCustomCampaignItem>& list, int total);
  void OnListError(ServerWWWErrorCode code);
  void BackToLoadedPage();
  void SetStatus(const std::string& status);
  void WatchAuthorName();
  void ShowProgress();
  void RemoveItems();
  void FillItems();
  void ShowAsDownloaded(int64_t guid);  // its line offers no download any more
  void ShowPaging();
  void Download(int64_t guid);
  SceneObject* CallbackGetNextControlFromDir(SceneObject* selected, Vec2 direction) const;
  bool IsIndex(int index) const { return index >= 0 && index < std::ssize(campaigns); }

  eDifficulty selectDifficulty = eDifficulty::All;
  eSortBy selectSortBy = eSortBy::CompletedMissions;
  Ref<ServerWWW> requestCampaigns, requestLevelSave;
  std::vector<ServerCustomCampaignItem> campaigns;  // all pages so far
  int itemsStartIndex = 0;
  int campaignsTotalCount = -1;  // -1: the server has not told
  bool haveMoreCampaigns = false;
  std::vector<Ref<SceneObject>> currItems;
  std::string lastAuthorName;
  double lastChangeAuthorNameTime = 0;  // 0: no change waits
  double lastStatusProgressTime = 0;
  bool lastCheckTranslateTexts = false;
  bool prevButtonEnabled = false, nextButtonEnabled = false;
  Ref<ControllerSelectionWindow> controllerWnd;
};

}  // namespace game
