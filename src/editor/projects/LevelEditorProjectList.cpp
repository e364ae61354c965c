/*
 * Fills a scroll list with one row for each project each time the page is shown, and loads the
 * tapped one after the menu has dealt with unsaved work.
 */
#include "editor/projects/LevelEditorProjectList.h"

#include "editor/EditorControls.h"
#include "editor/projects/LevelEditorMenu.h"
#include "editor/projects/Project.h"
#include "graphics/Text3D.h"
#include "mission/dialogue/Dialogue.h"
#include "ui/common/Show.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/windows/WindowItem.h"

namespace game {

BEHAVIOUR_TABLE(LevelEditorProjectList) {}

void LevelEditorProjectList::Furnish(const Area& page) {
  const Area area = EditorControls::Page(page, "tUI_Projects");
  emptyInfo = game::Build::Paragraph(area, "tUI_NoProjects", {Letters::row, Tone::second}).Object();
  scroll = game::Build::ScrollList(area).view;
}

void LevelEditorProjectList::Show() {
  Window::Show();
  Build(std::nullopt);
}

void LevelEditorProjectList::Build(std::optional<std::vector<std::string>> ids) {
  projects = ids ? std::move(*ids) : Project::GetList();
  game::Show(emptyInfo, projects.empty());
  Area rows = EditorControls::Refill(*scroll);
  // Each row carries only its index into projects, so the list and the rows have to be replaced
  // together, as is done here.
  for (size_t i = 0; i < projects.size(); ++i) {
    // A project whose name cannot be read still gets a row: it shows the id in place of the name,
    // with a warning icon.
    const std::string name = ProjectUtility::GetProjectName(projects[i]).value_or("");
    const Area place = rows.Top(Theme::Get().sizes.row);
    Area inside =
        Area(game::Build::Row(place, {}, {this, &LevelEditorProjectList::Select, int(i)}).Object(), place.Size())
            .Inside({0.3f, 0});
    game::Build::Icon(inside.Right(0.42f), name.empty() ? "window/warning" : "window/next",
                      name.empty() ? Tone::danger : Tone::accent);
    Write(EditorControls::TypedLine(inside), name.empty() ? projects[i] : name);
  }
}

void LevelEditorProjectList::Select(int idx) {
  if (idx < 0 || idx >= int(projects.size())) return;
  // The id is copied, since this may run only after the question about saving, when the list may
  // have been built again. A failed load is reported in a dialogue.
  LevelEditorMenu::LeaveProject([id = projects[size_t(idx)]] {
    if (!Project::Load(id)) Dialogue::Show("tProjectUnreadable");
  });
}

}  // namespace game
