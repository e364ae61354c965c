/*
 * Builds the message box with a veil as large as the room behind it, and keeps it in a static
 * reference so that callers need no panel of their own. A message opens the box first and is then
 * written into its paragraph.
 */
#include "editor/inspectors/framework/LevelEditorAlert.h"

#include "editor/inspectors/framework/BuildPanel.h"
#include "graphics/Text3D.h"
#include "ui/buttons/MUI_backButton.h"
#include "ui/buttons/MUI_click_Effect.h"

namespace game {

BEHAVIOUR_TABLE(LevelEditorAlert) {}

// Until Furnish has set the instance, a message is dropped silently.
void LevelEditorAlert::ShowMessage(const std::string& msg) {
  if (instance) instance->Show(msg);
}

void LevelEditorAlert::Furnish(const Area& room) {
  instance = this;
  SceneObject& box = Build::Spot(room.Middle(Vec2(0)), "Alert");
  box.Place().SetLocalPosition(box.Place().LocalPosition() + Vec3(0, 0, -1.5f));  // over the panels
  Build::Veil(Area(box, room.Size()));
  Area area = Build::Panel(Area(box, {7.5f, 4}), FrameLook::dense).Inside(0.12f);
  Build::MainButton(area.Bottom(1.1f, 0.2f).Right(3), {.text = "tUI_OK", .isWayOn = true}, {this, &Self::Hide})
      .Object()
      .Add<MUI_backButton>();
  Build::Icon(area.Left(0.7f, 0.3f).Top(0.7f), "window/warning", Tone::accent);
  tm = Build::Paragraph(area, "");
}

void LevelEditorAlert::Show(Passed msg) {
  LevelEditorInspector::Show();
  BuildPanel::Write(*tm, msg.As<std::string>());
}

}  // namespace game
