/*
 * Finds a campaign's texts by the kind of its id: a built-in one is looked up in the translations,
 * another among the loaded campaigns. A missing tagline, page or social campaign gives an empty
 * string. LoadLogicTranslations takes no id but works on the current campaign.
 */
#include "logic/campaigns/CampaignLocalization.h"

#include "base/Log.h"
#include "core/services/Trl.h"
#include "logic/campaigns/Campaign.h"
#include "logic/campaigns/StandardCampaignLocalization.h"
#include "logic/runtime/LogicInterfaces.h"
#include "scene/SceneObject.h"

namespace game {
namespace {

bool IsBuiltIn(const std::string& id) {
  return Campaign::GetType(id) == Campaign::Type::Standard;
}

}  // namespace

std::string CampaignLocalization::GetName(const std::string& id) {
  if (IsBuiltIn(id)) return StandardCampaignLocalization::GetTitleTrl(id);
  const CampaignDataPtr data = Campaign::Find(id);
  return data ? data->name : "";
}

std::string CampaignLocalization::GetTagline(const std::string& id) {
  if (IsBuiltIn(id)) return StandardCampaignLocalization::GetTaglineTrl(id).value_or("");
  const CampaignDataPtr data = Campaign::Find(id);
  return data ? data->tagline : "";
}

std::string CampaignLocalization::GetIntro(const std::string& id, int idx) {
  if (IsBuiltIn(id)) return StandardCampaignLocalization::GetIntroTrl(id, idx).value_or("");
  const CampaignDataPtr data = Campaign::Find(id);
  // The index counts from 0; one before the first page or past the last gives an empty text.
  return data && idx >= 0 && idx < int(data->intro.size()) ? data->intro[size_t(idx)] : "";
}

void CampaignLocalization::LoadLogicTranslations(const engine::SceneObject& root) {
  if (!Campaign::IsCurrentBuiltIn()) return engine::Log::Warning("Social lLogic localization is not implemented");
  for (ILogicIdentifiable* const entity : root.GetAllBelow<ILogicIdentifiable>(engine::Search::all)) {
    const std::string key = StandardCampaignLocalization::FormatKey(Campaign::GetCurrentId(), entity->GetID());
    // Without a translation the entity keeps the name it has.
    if (Trl::Has(key)) entity->SetName(Trl::Get(key));
  }
}

}  // namespace game
