/*
 * Lets the author choose where a test begins, then puts the matching save in place. StartTest
 * closes the inspectors, insists on a start place and either starts afresh or opens the list of
 * kept states. Both ways end in PlayFrom, which has LogicEditorManager start the test before it
 * touches the campaign's save. StartTest reaches the window through the static instance, so it
 * does nothing until Furnish has run.
 */
#include "editor/projects/LevelEditorTestingLoader.h"

#include "core/services/SaveWrapper.h"
#include "editor/EditorControls.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/inspectors/framework/LevelEditorInspector.h"
#include "editor/projects/Project.h"
#include "graphics/Text3D.h"
#include "logic/actions/story/A_SetPlayerPosition.h"
#include "mission/dialogue/Dialogue.h"
#include "state/player/Player.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/Show.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "universe/galaxy/MapText.h"

namespace game {

BEHAVIOUR_TABLE(LevelEditorTestingLoader) {}

void LevelEditorTestingLoader::Furnish(const Area& screen) {
  instance = this;
  Area area = Build::Window(screen, {11, 8}, "tUI_Test", {this, &LevelEditorTestingLoader::Hide});
  Build::MainButton(area.Top(1.28f, 0.2f), {.text = "tUI_TestFromStart", .icon = "editor/test"},
                    {this, &LevelEditorTestingLoader::TestEmpty});
  Build::Heading(area.Top(0.42f), "tUI_KeptTests");
  scroll = Build::ScrollList(area).view;
}

void LevelEditorTestingLoader::StartTest() {
  LevelEditorInspector::HideAll();  // they hand over their changes as they close
  if (!instance || !Project::Current) return;
  HasStartPlace() ? instance->BeginTest() : Dialogue::Show("tUI_StartWithoutPlace");
}

// Any node may put the player somewhere. Whether it does so at the start only the test can tell.
bool LevelEditorTestingLoader::HasStartPlace() {
  // An action that saves as empty does not count.
  return std::ranges::any_of(EntityRegistry::GetActions<A_SetPlayerPosition>(),
                             [](const auto& start) { return !start->Save().empty(); });
}

void LevelEditorTestingLoader::BeginTest() {
  TestSnapshots::Read(Project::Current->ID).empty() ? TestEmpty() : BuildList();
}

void LevelEditorTestingLoader::BuildList() {
  snapshots = TestSnapshots::Read(Project::Current->ID);
  Show();
  Area rows = EditorControls::Refill(*scroll);
  // Stored oldest first and shown newest first: three states give the rows 2, 1, 0. The index is
  // signed because an unsigned one would wrap below 0 and the loop would not end.
  for (int idx = int(snapshots.size()) - 1; idx >= 0; --idx) BuildRow(rows.Top(1.13f), idx);
}

void LevelEditorTestingLoader::BuildRow(Area row, int idx) {
  const TestSnapshot& kept = snapshots[size_t(idx)];
  const Area bin = row.Right(row.Height());
  SceneObject& button =
      Build::Button(row, {}, {this, &LevelEditorTestingLoader::Select, idx}).Object();  // first, for a pad from above
  Build::IconButton(bin, "window/delete", {this, &LevelEditorTestingLoader::RemoveSave, idx});
  Area inside = Area(button, row.Size()).Inside({0.28f, 0.1f});
  Build::Icon(inside.Left(0.42f, 0.24f), "editor/test", Tone::accent);
  Area below = inside.Bottom(0.42f, 0);
  Write(EditorControls::TypedLine(below, {Letters::label, Tone::second}), kept.loc);
  const std::string time = MapText::GetDayTimeText(kept.time);
  // A named state has its name in bold and the time at the right. Without a name the time moves
  // into the bold line, so the right side stays empty.
  if (!kept.name.empty()) Build::Label(inside.Right(2.6f), time, {Letters::label, Tone::second, false, Build::kRight});
  Write(EditorControls::TypedLine(inside, {.bold = true}), kept.name.empty() ? time : kept.name);
}

void LevelEditorTestingLoader::Play() {
  if (LogicEditorManager::instance) LogicEditorManager::instance->Play();
  snapshots.clear();
}

// First the project is stored. Deleting a save resets the game in memory, and with it the nations that belong to the
// graph.
void LevelEditorTestingLoader::PlayFrom(std::string save) {
  // Play clears the snapshots, and Select passes a text out of them. That is why save is taken by
  // value.
  Play();
  if (!Project::IsTesting) return;
  const std::string& id = Project::Current->ID;
  Player::DeleteSave(id);
  // After the deletion, which would otherwise take the new save with it.
  if (!save.empty()) SaveWrapper::SetString(Player::GetSaveKey(id), std::move(save));
}

void LevelEditorTestingLoader::TestEmpty() {
  PlayFrom("");
}

void LevelEditorTestingLoader::Select(int idx) {
  // The index was fixed when the row was built, and the list may have become shorter since.
  if (idx < 0 || idx >= int(snapshots.size())) return;
  PlayFrom(snapshots[size_t(idx)].save);
}

void LevelEditorTestingLoader::RemoveSave(int idx) {
  if (idx < 0 || idx >= int(snapshots.size())) return;
  snapshots.erase(snapshots.begin() + idx);
  TestSnapshots::Write(Project::Current->ID, snapshots);
  // The other rows still carry their old indices: without 1 of 0, 1, 2, the former 2 is now 1.
  BuildList();
}

}  // namespace game
