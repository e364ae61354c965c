#include "editor/EditorStage.h"
#include "logic/campaigns/Campaign.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

TEST(Project, ANewOneIsStoredListedAndTheCurrentCampaign) {
  EditorStage editor;
  const std::string id = Project::Current->ID;
  EXPECT_THAT(Project::GetList(), ElementsAre(id));
  EXPECT_EQ(ProjectUtility::GetProjectName(id), "First Watch");
  EXPECT_EQ(Campaign::GetCurrent(), Project::Current->campaignData);
  EXPECT_THAT(editor.Errors(), IsEmpty());
}

}  // namespace
}  // namespace game
