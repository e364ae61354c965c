/*
 * Lists the campaigns that can be chosen and leads to the workshop and the community. The rows are
 * rebuilt at each enabling, so saves and downloads that changed meanwhile show up: the filter
 * drops some ids, ItemBuilt fills a row for each of the others, and a click on a row passes its id
 * to Choose. Where workshop and community are closed, their buttons show a teaser or are hidden
 * altogether.
 */
#include "logic/screens/CampaignList.h"

#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "core/services/GameConfig.h"
#include "core/services/InARow.h"
#include "core/services/Platform.h"
#include "core/services/SceneName.h"
#include "core/services/Trl.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "logic/campaigns/Campaign.h"
#include "logic/campaigns/CampaignLocalization.h"
#include "mission/dialogue/Dialogue.h"
#include "online/cloud/CloudSave_Controller.h"
#include "state/player/Player.h"
#include "ui/buttons/MUI_click_CallFunction_String.h"
#include "ui/elements/RadioGroup.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/windows/WindowItem.h"

namespace game {
namespace {

// The rows are 1.13 high, which leaves 0.12 between them.
constexpr float kRowStep = 1.25f;
// Ids in this list are left out of the rows by FilterCampaign, on all platforms.
constexpr std::array kInDevelopment = {"1", "3", "5", "6"};

bool IsSocialOpen() {
  return Platform::editor || CampaignList::showSocial;
}

}  // namespace

BEHAVIOUR_TABLE(CampaignList) {
  table.Operation<&CampaignList::Choose>("Choose");
}

void CampaignList::OnCreate() {
  // On iOS, and on macOS outside Steam, buttons that lead only to a teaser are removed.
  const bool mayNotTease = Platform::iOS || (Platform::macOsStandalone && !Platform::steam);
  if (IsSocialOpen() || !mayNotTease || !hideIfNoSocial) return;
  hideIfNoSocial->SetActive(false);
  if (scroll) scroll->SetSize({scroll->scrollSize.x, scrollSizeIfNoSocial});
}

void CampaignList::OnEnable() {
  if (!scroll || !scroll->container || !item) return;
  // Set back before the rows are built, or the index of an earlier list would remain when no row
  // is the current campaign.
  activeIndex = -1;
  EmptyHolder(*scroll, 0);
  campaigns = Campaign::GetActiveCampaigns(Campaign::Type::Num);
  BuildListGrid(int(campaigns.size()), 1, 0, kRowStep, GridAlignment::Side, *scroll, item->Object(), *item,
                WindowFilter([this](int idx) { return FilterCampaign(idx); }),
                WindowFilterItemBuilt([this](int idx, int listIdx, Component& c) { ItemBuilt(idx, listIdx, c); }));
  if (UI::RadioGroup* const group = scroll->container->Get<UI::RadioGroup>()) {
    // The group is initialised after the rows exist, and only then can one of them be made active.
    group->Init();
    if (activeIndex != -1) group->SetActiveItem(activeIndex);
  }
}

bool CampaignList::FilterCampaign(int idx) const {
  return std::ranges::find(kInDevelopment, campaigns[size_t(idx)]) == kInDevelopment.end();
}

// idx is the place in campaigns, while listIdx is the row's own index, by which the radio group
// finds it. The two must not be mixed up, since the filter leaves campaigns out.
void CampaignList::ItemBuilt(int idx, int listIdx, Component& c) {
  const std::string& id = campaigns[size_t(idx)];
  const auto& row = static_cast<const WindowItem&>(c);
  // The click then calls Choose with this id.
  if (auto* const click = row.Object().Get<MUI_click_CallFunction_String>()) click->SetParam(id);

  row.textMeshes[0]->text =
      InARow(CampaignLocalization::GetName(id), Campaign::IsOwnProject(id) ? Trl::Get("tSocialCampaignTestMode") : "");
  if (row.textMeshes.size() > 1) row.textMeshes[1]->text = CampaignLocalization::GetTagline(id);

  const bool isCurrent = id == Campaign::GetCurrentId();
  // The current campaign is marked even if it has no save yet.
  if (isCurrent || Player::HasSave(id)) {
    row.renderers[0]->SetMaterial(activeMat);
  } else {
    row.renderers[0]->Object().SetActive(false);
  }
  if (isCurrent) activeIndex = listIdx;
}

void CampaignList::Choose(std::string id) {
  if (details) SwitchWindow(*this, *details, id);
}

void CampaignList::OnClickLevelEditor() {
  // With the workshop closed, both buttons end in the same teaser.
  if (!IsSocialOpen()) return OnClickSocialCampaigns();
  // Its answer may replace the projects.
  if (CloudSave_Controller::IsLoggingIn()) return Dialogue::Refuse("tCloudStillLoggingIn");
  MUI_click_LoadScene_Fade::LoadScane(SceneName::editor, 0.5f, false);
}

void CampaignList::OnClickSocialCampaigns() {
  if (!IsSocialOpen()) {
    constexpr int kFirstFullVersion = 1000000;
    const int version = GameConfig::GetVersionNumber(GameConfig::GetApplicationVersion());
    // Versions numbered below 1000000 count as beta and get their own text.
    return Dialogue::Show(version < kFirstFullVersion ? "tEditorTeaserBeta" : "tEditorTeaser");
  }
  Object().SetActive(false);
  if (socialCampaignsWindow) socialCampaignsWindow->SetActive(true);
}

}  // namespace game
