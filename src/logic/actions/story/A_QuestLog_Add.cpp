/*
 * Puts an objective into the quest log, and saves it in one of two forms that Save and Load must
 * choose alike.
 */
#include "logic/actions/story/A_QuestLog_Add.h"

#include "logic/campaigns/Campaign.h"
#include "logic/campaigns/StandardCampaignLocalization.h"
#include "logic/files/LogicFields.h"
#include "quests/story/QuestLog.h"

namespace game {

LOGIC_KIND(A_QuestLog_Add)

void A_QuestLog_Add::LogicAction_Execute() {
  QuestLog::Add(ID, StandardCampaignLocalization::KeyOr(ID, text));
}

std::string A_QuestLog_Add::Save() const {
  // The text is stripped of separators, as it shares one line with the ID.
  return Campaign::IsCurrentBuiltIn() ? ID : JoinFields(';', ID, WithoutSeparators(text));
}
void A_QuestLog_Add::Load(std::string_view save) {
  ReadFields(save, ';', ID, text);
  if (Campaign::IsCurrentBuiltIn()) text = Campaign::GetText(ID);
}

}  // namespace game
