/*
 * Lists published campaigns page by page, narrowed by difficulty, order and author. The pages
 * loaded so far pile up in one vector, and itemsStartIndex tells which of its stretches is on
 * screen; while a further page is loading it points just past the end. A change of filter empties
 * the vector and starts at page one, whereas paging asks the server only for what is not loaded
 * yet. The lines and the rating window report back by index or by message. Closing the window
 * cancels what is pending and stores the filters.
 */
#include "online/screens/WindowCommunity.h"

#include "base/Log.h"
#include "base/Text.h"
#include "core/services/MUI_data.h"
#include "core/services/Platform.h"
#include "core/services/SaveWrapper.h"
#include "core/services/Trl.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/Text3D.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Question.h"
#include "online/screens/WindowCommunityItemLine.h"
#include "online/screens/WindowCommunityRate.h"
#include "online/services/CloudSave_Config.h"
#include "scene/Time.h"
#include "state/player/Player.h"
#include "ui/common/Show.h"
#include "ui/controls/MUI_ComboBox.h"
#include "ui/fields/MUI_InputText.h"

namespace game {

using engine::Time;

namespace {

constexpr const char *kStoredDifficulty = "CommunitySelectedDifficulty", *kStoredSortBy = "CommunitySelectedSortBy",
                     *kStoredAuthor = "CommunitySelectedAuthor";
// The first is the quiet time after the last change of the author's name before a search starts,
// the second the time between two steps of the progress dots.
constexpr double kTypingPause = Platform::mobile ? 1 : 2, kDotEvery = 0.6;  // seconds
constexpr int kRandomPages = 10;

// Serves both the stored number and the combo's index, so the entries must stand in the order of
// the enum's numbers. An unknown number means All.
eDifficulty DifficultyIdx2Val(int index) {
  return engine::EnumByNumber<eDifficulty>(index).value_or(eDifficulty::All);
}

// Reads a place in sortByOptions, while OnDisable stores and FillCombos selects the enum's number.
// The two must agree for each option.
eSortBy SortByIdx2Val(int index) {
  const auto& options = WindowCommunity::sortByOptions;
  return index >= 0 && index < std::ssize(options) ? options[size_t(index)] : eSortBy::CompletedMissions;
}

}  // namespace

BEHAVIOUR_TABLE(WindowCommunity) {
  table.Operation<&WindowCommunity::OnSelectedCampaign>("OnSelectedCampaign");
  table.Operation<&WindowCommunity::OnRateCampaign>("OnRateCampaign");
  // WindowCommunityRate sends this message by its name, so that the rated line loses its button.
  table.Operation<&WindowCommunity::OnSentRate>("OnSentRate");
}

void WindowCommunity::OnCreate() {
  selectDifficulty = DifficultyIdx2Val(SaveWrapper::GetInt(kStoredDifficulty));
  selectSortBy = SortByIdx2Val(SaveWrapper::GetInt(kStoredSortBy));
  inputAuthorName->SetText(SaveWrapper::GetString(kStoredAuthor));
  // There may be no such window above; each later use tests for it.
  controllerWnd = itemTemplate->GetUpwards<ControllerSelectionWindow>();
  if (controllerWnd)
    controllerWnd->SetCallbackNextControlFromDir(
        [this](SceneObject& selected, Vec2 direction) { return CallbackGetNextControlFromDir(&selected, direction); });
}

void WindowCommunity::OnEnable() {
  if (rateWindow) rateWindow->Object().SetActive(false);
  FillCombos();
  // Must come before the request, which writes a status of its own.
  SetStatus("");
  // Campaigns from an earlier visit are shown again without asking the server.
  campaigns.empty() ? RequestCampaigns(true) : FillItems();
}

void WindowCommunity::OnDisable() {
  Cancel(requestCampaigns);
  Cancel(requestLevelSave);
  // A cancelled page leaves the start index past the loaded campaigns; stepping back lets the next
  // OnEnable show a page that has lines.
  BackToLoadedPage();
  SaveWrapper::SetInt(kStoredDifficulty, int(selectDifficulty));
  SaveWrapper::SetInt(kStoredSortBy, int(selectSortBy));
  SaveWrapper::SetString(kStoredAuthor, lastAuthorName);
  MUI_data::Save();
  SaveWrapper::Save();
}

void WindowCommunity::FillCombos() {
  comboShowFilter->ClearItems();
  comboShowFilter->SetSelectedTextFormat(Trl::Get("tCommunitySelectDifficultyFormat"));
  for (const eDifficulty difficulty : engine::ValuesOf<eDifficulty>())
    comboShowFilter->AddItem(Trl::Get("tCommunitySelectDifficulty_" + engine::NameOf(difficulty)));
  comboShowFilter->SetSelected(int(selectDifficulty));

  comboSortBy->ClearItems();
  comboSortBy->SetSelectedTextFormat(Trl::Get("tCommunitySelectSortByFormat"));
  for (const eSortBy order : sortByOptions)
    comboSortBy->AddItem(Trl::Get("tCommunitySelectSortBy_" + engine::NameOf(order)));
  comboSortBy->SetSelected(int(selectSortBy));
}

void WindowCommunity::OnSelectedShowFilter(int index) {
  // The exchange yields the old value, so choosing the same entry again costs no request.
  if (std::exchange(selectDifficulty, DifficultyIdx2Val(index)) != DifficultyIdx2Val(index)) RequestCampaigns(true);
}

void WindowCommunity::OnSelectedSortBy(int index) {
  if (std::exchange(selectSortBy, SortByIdx2Val(index)) != SortByIdx2Val(index)) RequestCampaigns(true);
}

void WindowCommunity::OnClearAuthorName() {
  if (inputAuthorName->GetText().empty()) return;
  inputAuthorName->SetText("");
  RequestCampaigns(true);
}

void WindowCommunity::OnFrame() {
  WatchAuthorName();
  // While a list is loading the difference just stays, and the lines are filled anew once the
  // request is over.
  if (MUI_data::Get(eCheck::translateCommunityTexts) != lastCheckTranslateTexts && !requestCampaigns) {
    lastCheckTranslateTexts = !lastCheckTranslateTexts;
    FillItems();
  }
  ShowProgress();
}

void WindowCommunity::WatchAuthorName() {
  if (controllerWnd && !controllerWnd->IsFocusWindow()) return;  // a pad types on a keyboard above this window
  if (inputAuthorName->GetText() != lastAuthorName) {
    lastAuthorName = inputAuthorName->GetText();
    // Each change starts the pause again: with a pause of 2 seconds, letters typed at 0 and 1.5
    // seconds lead to a search after 3.5.
    lastChangeAuthorNameTime = Time::Now();
  }
  // RequestCampaigns sets the time back to 0; otherwise the search would start again in every
  // frame.
  if (lastChangeAuthorNameTime != 0 && Time::Now() - lastChangeAuthorNameTime > kTypingPause) RequestCampaigns(true);
}

void WindowCommunity::ShowProgress() {
  SceneObject& dots = requestStatusProgress->Object();
  if (!requestCampaigns) return dots.SetActive(false);
  if (dots.IsActive() && Time::Now() - lastStatusProgressTime < kDotEvery) return;
  const size_t before = dots.IsActive() ? requestStatusProgress->text.size() : 0;
  dots.SetActive(true);
  // Runs through 1, 2, 3 and back to 1 dots; after having been hidden it begins with 1.
  Write(requestStatusProgress, std::string(before % 3 + 1, '.'));
  lastStatusProgressTime = Time::Now();
}

void WindowCommunity::SetStatus(const std::string& status) {
  requestStatus->Object().SetActive(!status.empty());
  Write(requestStatus, status);
}

// --- The list.

void WindowCommunity::RequestCampaigns(bool reset) {
  Cancel(requestCampaigns);
  Cancel(requestLevelSave);
  // OnList finds this out anew. Until then it keeps OnNextPage from going beyond a page that has
  // not come.
  haveMoreCampaigns = false;
  RemoveItems();
  if (reset) {
    campaigns.clear();
    itemsStartIndex = 0;
    campaignsTotalCount = -1;
    // On the empty list this greys both paging buttons. It also writes page 1, which is why the
    // number is wiped afterwards.
    FillItems();
    Write(textPageNumber, "");
  }
  // The name now counts as searched for, so WatchAuthorName does not take a restored or cleared
  // text for typing.
  lastAuthorName = inputAuthorName->GetText();
  lastChangeAuthorNameTime = 0;
  SetStatus(Trl::Get("tCommunityStatusLoadingData"));
  // One more than a page tells whether another page follows.
  requestCampaigns =
      ServerWWW::GetLevelsList(-1, selectDifficulty, selectSortBy, lastAuthorName, {}, 0, itemsStartIndex,
                               itemsRows + 1, {this, &WindowCommunity::OnList}, {this, &WindowCommunity::OnListError});
}

void WindowCommunity::OnList(const std::vector<ServerCustomCampaignItem>& list, int total) {
  if (list.empty() && total < 0) return OnListError(ServerWWWErrorCode::ErrorConnectingServer);  // it was no list
  requestCampaigns = nullptr;
  SetStatus(list.empty() && itemsStartIndex == 0 ? Trl::Get("tCommunityStatusEmptyList") : "");
  // With 6 rows, 7 entries mean that there is more. The seventh is not kept; it comes again as the
  // first of the next page.
  haveMoreCampaigns = std::ssize(list) > itemsRows;
  campaigns.insert(campaigns.end(), list.begin(), list.begin() + std::min<ptrdiff_t>(std::ssize(list), itemsRows));
  // A negative total leaves the one already known in place.
  if (total >= 0) campaignsTotalCount = total;
  FillItems();
}

void WindowCommunity::OnListError(ServerWWWErrorCode code) {
  requestCampaigns = nullptr;
  if (!CloudSave_Config::HasServer()) return SetStatus(Trl::Get("tCloudNoServer"));
  const std::string why = code == ServerWWWErrorCode::ErrorAuthorNotFound
                              ? Trl::Get("tCommunityStatusErrorAuthorNotFound")
                              : fmt::format("{}\n({})", Trl::Get("tCommunityStatusErrorLoading"), engine::NameOf(code));
  // With nothing loaded the reason stays in the status line; otherwise the last loaded page
  // returns and a dialogue tells of the failure.
  if (campaigns.empty()) return SetStatus(why);
  SetStatus("");
  BackToLoadedPage();
  FillItems();
  Dialogue::Show("tCommunityStatusErrorLoading");
}

// A later page that never came can be asked for again.
void WindowCommunity::BackToLoadedPage() {
  // With 12 campaigns loaded and 6 rows, a start of 12 goes back to 6, while a start of 6 is left
  // alone. One step is enough, as paging runs only one page ahead.
  if (itemsStartIndex == 0 || itemsStartIndex < std::ssize(campaigns)) return;
  itemsStartIndex -= itemsRows;
  haveMoreCampaigns = true;
}

void WindowCommunity::RemoveItems() {
  for (const Ref<SceneObject>& line : currItems) SceneObject::Destroy(line.Get());
  currItems.clear();
}

void WindowCommunity::FillItems() {
  RemoveItems();
  const Vec3 first = itemTemplate->Place().LocalPosition();
  const float step = itemTemplateNext->Place().LocalPosition().y - first.y;
  // The last page may be short: with 14 campaigns and a start of 12, two lines are made.
  for (int row = 0; row < itemsRows && IsIndex(itemsStartIndex + row); ++row) {
    SceneObject& line = SceneObject::CopyInactive(*itemTemplate, itemTemplate->Parent());
    line.Place().SetLocalPosition(first + Vec3(0, step * float(row), 0));
    line.SetActive(true);
    const int index = itemsStartIndex + row;
    line.Get<WindowCommunityItemLine>()->Fill(campaigns[size_t(index)], index, finishedCampaignTextColor);
    currItems.push_back(line);
  }
  ShowPaging();
}

void WindowCommunity::ShowAsDownloaded(int64_t guid) {
  for (size_t row = 0; row < currItems.size(); ++row) {
    const int index = itemsStartIndex + int(row);
    // After paging on, the campaign may have no line here; then nothing is refilled.
    if (!currItems[row] || !IsIndex(index) || campaigns[size_t(index)].guid != guid) continue;
    currItems[row]->Get<WindowCommunityItemLine>()->Fill(campaigns[size_t(index)], index, finishedCampaignTextColor);
  }
}

void WindowCommunity::ShowPaging() {
  prevButtonEnabled = itemsStartIndex > 0;
  nextButtonEnabled = IsIndex(itemsStartIndex + itemsRows) || haveMoreCampaigns;
  prevPageButton->Send("SetEnabled", prevButtonEnabled);
  nextPageButton->Send("SetEnabled", nextButtonEnabled);
  std::string page = std::to_string(itemsStartIndex / itemsRows + 1);
  // Rounds up: 13 campaigns on 6 rows make (13 - 1) / 6 + 1 = 3 pages, and 12 make 2.
  if (campaignsTotalCount > 0) page += fmt::format("/{}", (campaignsTotalCount - 1) / itemsRows + 1);
  Write(textPageNumber, page);

  // A pad's selection must not stay on a button that has just been greyed. If both are in the same
  // state, there is nothing to move away from or nowhere to go.
  if (!controllerWnd || prevButtonEnabled == nextButtonEnabled) return;
  const SceneObject* const greyed = (prevButtonEnabled ? nextPageButton : prevPageButton).Get();
  if (controllerWnd->GetSelectedObject() == greyed)
    controllerWnd->SelectObject((prevButtonEnabled ? prevPageButton : nextPageButton).Get());
}

void WindowCommunity::OnPrevPage() {
  if (itemsStartIndex == 0) return;
  // The index already stands on the page being loaded, so giving that up is itself the step back;
  // subtracting again would skip a page.
  if (requestCampaigns) {
    Cancel(requestCampaigns);
    SetStatus("");
    BackToLoadedPage();
  } else {
    itemsStartIndex -= itemsRows;
  }
  FillItems();
}

void WindowCommunity::OnNextPage() {
  const bool isLoaded = IsIndex(itemsStartIndex + itemsRows);
  if (!isLoaded && (!haveMoreCampaigns || requestCampaigns)) return;
  itemsStartIndex += itemsRows;
  if (isLoaded) return FillItems();
  // A random order has no natural end, so after ten pages a new list starts: with 6 rows, at index
  // 60.
  RequestCampaigns(selectSortBy == eSortBy::Random && itemsStartIndex >= kRandomPages * itemsRows);
}

SceneObject* WindowCommunity::CallbackGetNextControlFromDir(SceneObject* selected, Vec2 direction) const {
  const auto line = std::ranges::find(currItems, selected, &Ref<SceneObject>::Get);
  // Null means no choice made here: the selection is not a line, the move is mainly sideways, or,
  // below, it goes up from the first line.
  if (line == currItems.end() || std::abs(direction.x) > std::abs(direction.y)) return nullptr;
  if (direction.y > 0) return line == currItems.begin() ? nullptr : std::prev(line)->Get();
  if (std::next(line) != currItems.end()) return std::next(line)->Get();
  // Down from the last line leads to the paging buttons, passing over a greyed one.
  if (nextButtonEnabled) return nextPageButton.Get();
  return prevButtonEnabled ? prevPageButton.Get() : nullptr;
}

// --- One campaign.

Routine WindowCommunity::OnSelectedCampaign(int index) {
  if (!IsIndex(index)) co_return;
  const ServerCustomCampaignItem& campaign = campaigns[size_t(index)];
  // Copied because the list may change while the question waits for its answer; the reference is
  // not used after that.
  const int64_t downloadCampaignGuid = campaign.guid;
  if (Player::IsDownloadedSocialCampaignAdded(downloadCampaignGuid))
    co_return Dialogue::Show("tCommunityAddCampaignToListAlreadyExist");
  const std::string question =
      Trl::GetFormat("tCommunityQuestionAddCampaignToList", campaign.title, campaign.GetAuthor());
  const bool agreed = co_await Question(engine::ReplaceAll(question, "<", "‹"));  // an author may type anything
  if (agreed) Download(downloadCampaignGuid);
}

void WindowCommunity::Download(int64_t guid) {
  const auto onCampaign = [this, guid](const std::optional<ServerCustomCampaignItem>& campaign) {
    if (!campaign) return Dialogue::Show("tCloudErrorStrangeReply");
    if (!Player::AddDownloadedSocialCampaign(guid, campaign->save)) return Dialogue::Show("tCampaignUnreadable");
    // The campaign must have been added by now, as the line asks Player whether to offer the
    // download.
    ShowAsDownloaded(guid);
    Dialogue::Show("tCommunityCampaignAdded");
  };
  const auto onError = [](ServerWWWErrorCode code) {
    engine::Log::Info("CallbackGetLevelSaveError " + engine::NameOf(code));
    Dialogue::Show("tCloudServerCantBeReached");
  };
  // A newer download replaces one that is still running; so does a new list request, which cancels
  // it.
  Cancel(requestLevelSave);
  requestLevelSave = ServerWWW::GetLevelSave(guid, {this, onCampaign}, {this, onError});
}

void WindowCommunity::OnRateCampaign(int index) {
  // The window gets the guid, not the index, and this object as the receiver of OnSentRate.
  if (rateWindow && IsIndex(index)) rateWindow->Show(campaigns[size_t(index)].guid, &Object());
}

}  // namespace game
