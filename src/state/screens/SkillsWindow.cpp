/*
 * Fills three optional texts when the window is enabled, and in later frames only if the count of
 * all skills differs from the one that was printed last.
 */
#include "state/screens/SkillsWindow.h"

#include "graphics/Text3D.h"
#include "state/player/Skills.h"

namespace game {

BEHAVIOUR_TABLE(SkillsWindow) {
  table.Fields<&SkillsWindow::level, &SkillsWindow::experience, &SkillsWindow::points>();
}

void SkillsWindow::OnFrame() {
  if (skills != Skills::GetAllSkillsCount()) Print();
}

void SkillsWindow::Print() {
  skills = Skills::GetAllSkillsCount();
  if (level) level->text = Skills::GetLevelText();
  if (experience) experience->text = Skills::GetExperienceText();
  if (points) points->text = Skills::GetSkillPointText();
}

}  // namespace game
