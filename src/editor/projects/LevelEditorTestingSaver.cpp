/*
 * Adds the state that a test has reached to the project's kept ones, with its place, game time and
 * an optional name. The place is noted separately, by SaveLocationName, because it can only be
 * worked out while the test's galaxy is loaded. Show and SaveTestSession later read it back from
 * the plain store.
 */
#include "editor/projects/LevelEditorTestingSaver.h"

#include "base/Text.h"
#include "core/services/Listed.h"
#include "core/services/SaveWrapper.h"
#include "data/Store.h"
#include "editor/EditorControls.h"
#include "editor/projects/Project.h"
#include "editor/projects/TestSnapshots.h"
#include "graphics/Text3D.h"
#include "state/player/Player.h"
#include "ui/common/Show.h"
#include "ui/fields/MUI_InputText.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/galaxy/MapText.h"
#include "universe/galaxy/SpaceLocationUtility.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"

namespace game {
namespace {

std::string LastPlaceKey() {
  // For project 12345678 this is LE_TestLevelSave_12345678_loc, next to the list of snapshots,
  // whose key lacks the ending.
  return TestSnapshots::KEY + Project::Current->ID + "_loc";
}

std::string PlaceOfPlayer() {
  constexpr float kNear = 10;
  const StarSystemPtr ss = SpaceMap::GetCurrentStarSystem();
  const SpaceLocationPtr place = ss ? ss->GetLocationInRange(Player::spacePosition, kNear, true) : nullptr;
  // Stored and shown as it stands, when there is no current star system or no location within
  // kNear.
  if (!place) return "Undefined";
  const FleetPtr fleet = FleetManager::GetPlayerFleet();
  const std::string name = SpaceLocationUtility::GetFullName(ss->id, place->id);
  return fleet ? Listed({fleet->GetMyName(), name}) : name;
}

}  // namespace

BEHAVIOUR_TABLE(LevelEditorTestingSaver) {}

void LevelEditorTestingSaver::SaveLocationName() {
  if (Project::Current) engine::Store::Plain().SetText(LastPlaceKey(), PlaceOfPlayer());
}

std::string LevelEditorTestingSaver::GetLocation() {
  return engine::Store::Plain().GetText(LastPlaceKey());
}

void LevelEditorTestingSaver::Furnish(const Area& screen) {
  const Press discard{this, &LevelEditorTestingSaver::Discard};
  Area area = Build::Window(screen, {10, 6.4f}, "tUI_KeepTest", discard);
  const std::vector<Area> answers = area.Bottom(1.1f, 0.25f).Columns(2);
  Build::Button(answers[0], {"tUI_No"}, discard);
  Build::MainButton(answers[1], {.text = "tUI_Save", .icon = "window/save"},
                    {this, &LevelEditorTestingSaver::SaveTestSession});
  input = Build::Field(area.Bottom(0.92f, 0.2f), "tUI_Name");
  input->Object().SetName("Name of the test");
  input->typesAtOnce = true;
  input->onReturn = {this, &LevelEditorTestingSaver::SaveTestSession};
  // Each call cuts its row off the bottom of what is left, so the place ends up above the clock.
  const auto line = [&area](const char* icon) -> Text3D& {
    Area row = area.Bottom(0.5f, 0.05f);
    Build::Icon(row.Left(0.38f, 0.2f), icon, Tone::accent);
    return EditorControls::TypedLine(row, {Letters::row, Tone::second});
  };
  tmTime = line("window/clock");
  tmLocation = line("map/place");
  Build::Paragraph(area, "tUI_KeepTestInfo");
}

void LevelEditorTestingSaver::Show() {
  if (!Project::Current || !Player::HasSave(Project::Current->ID)) return;  // the test never began
  Object().SetActive(true);
  Write(tmTime, MapText::GetDayTimeText(Player::GetTime()));
  Write(tmLocation, GetLocation());
}

void LevelEditorTestingSaver::SaveTestSession() {
  // This only switches the window off. It closes even if there turns out to be nothing to keep,
  // and the field is still there to be read below.
  Discard();
  const std::string& id = Project::Current->ID;
  std::string save = SaveWrapper::GetString(Player::GetSaveKey(id));
  // An empty save is not kept, since the loader takes an empty text for a start from the
  // beginning.
  if (save.empty()) return;
  std::vector<TestSnapshot> snapshots = TestSnapshots::Read(id);
  // Added at the end, which keeps the oldest first. A name of nothing but blanks is trimmed to an
  // empty one, and the list then shows the time instead.
  snapshots.push_back({GetLocation(), Player::GetTime(), std::string(engine::Trim(input->GetText())), std::move(save)});
  TestSnapshots::Write(id, snapshots);
}

}  // namespace game
