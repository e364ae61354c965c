#include "mission/dialogue/BuildBoxes.h"

#include "graphics/Camera.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Fade.h"
#include "mission/dialogue/ScreenCurtain.h"
#include "physics/BoxCollider.h"
#include "quests/characters/DialogCharacterMaterial.h"
#include "ui/builders/BuildParts.h"
#include "ui/buttons/MUI_backButton.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/game/ClickGameExit.h"
#include "ui/game/Message.h"
#include "ui/layout/MUI_setup_SliceCorners.h"
#include "ui/layout/SlicedMesh.h"
#include "ui/windows/FadeInWindow.h"

namespace game {

using namespace parts;

namespace {

constexpr float kDialogueDepth = -4;  // over all windows of the scene
constexpr float kFadeDepth = 0.15f;   // right before the camera

constexpr float kDialogueWidth = 15.75f, kDialogueHeight = 5.75f;
constexpr float kPortraitHeight = 5.7f, kPortraitWidth = kPortraitHeight * 5 / 6;
constexpr float kExitWidth = 4;
constexpr int kDialogueLines = 6;

// Named after its place in the box; the area is seen from there.
Area MakePanel(const Area& area, std::string_view name, Ref<SceneObject>& panel) {
  SceneObject& corner = Child(area.At({1, -1}, {0, 0}), name, 0);
  panel = corner;
  const Area inside(corner, area.Size(), Vec2(-area.Width(), area.Height()) * 0.5f);
  Build::Frame(inside, FrameKind::window, FrameLook::dense);
  return inside.Inside(Distances().window);
}

// Fills the panel up to its text, which stands left of the portrait.
Area FillPortraitPanel(Area panel, Dialogue& box) {
  const Area portrait = panel.Left(kPortraitWidth, 0.5f).At({0, -1}, {kPortraitWidth, kPortraitHeight});
  SceneObject& picture = Child(portrait, "Portrait", 2 * kControlDepth);
  box.picture = Show(picture, SlicedMesh::Frame(portrait.Size()), DialogCharacterMaterial::Create());
  const Area title = panel.Top(0.5f, 0.1f);
  box.textName = Build::Label(title, "", {Letters::title, Tone::accent, true});
  Build::Rule(panel.Top(0.02f, 0.2f));
  return panel;
}

// The answers stand at the lower right, the way back at the left below the text.
void MakeButtons(Area row, Dialogue& box) {
  const auto back = [](MUI_click_Effect& button) -> SceneObject* {
    button.Object().Add<MUI_backButton>();
    return &button.Object();
  };
  const Area last = row.Right(2);
  box.buttonYes = Build::Button(last, {.text = "tUI_Yes", .look = FrameLook::accent}, {box, "Yes"}).Object();
  box.buttonDestroy = Build::Button(last, {.text = "tUI_Yes", .look = FrameLook::danger}, {box, "Yes"}).Object();
  box.buttonClose = back(Build::Button(last, {.text = "tUI_OK", .look = FrameLook::accent}, {box, "Close"}));
  box.buttonNext = Build::Button(last, {.text = "tUI_Next"}, {box, "Next"}).Object();
  box.buttonNo = back(Build::Button(row.Right(2), {.text = "tUI_No"}, {box, "Close"}));
  box.buttonPrev = Build::IconButton(row.Left(row.Height()), "window/previous", {box, "Prev"}).Object();
}

}  // namespace

Dialogue& BuildDialogue(Camera& camera) {
  const Area screen = Build::Screen(camera, "Dialogues");
  SceneObject& object = Child(screen, "Dialogue", kDialogueDepth);
  Dialogue& box = object.Add<Dialogue>();
  box.maxLines = kDialogueLines;
  Navigable(object);

  SceneObject& veil = Child(Area(object, kWholeScreen), "Veil", 0);
  Show(veil, SlicedMesh::Frame(kWholeScreen), Theme::PlainMaterial(Theme::Get().colours.dialogueVeil));
  Finish(Touchable(veil, kWholeScreen));
  Build::BackKey(screen.On(object), {box, "Prev"});  // on the last page a button is nearer

  SceneObject& boxes = Child(screen.On(object), "Boxes", kControlDepth);
  boxes.Add<FadeInWindow>();
  const Area all = screen.On(boxes);
  const Vec2 size(std::min(kDialogueWidth, all.Width()), kDialogueHeight);
  const Area text = FillPortraitPanel(MakePanel(all.At({0, -1}, size), "PortraitPanel", box.panelPortrait), box);

  // Both texts are equally wide, so that the same buttons suit both panels.
  const float margins = 2 * Distances().window;
  const float textHeight = Theme::Text(Theme::Get().texts.row, {}).LineHeight() * kDialogueLines;
  const Vec2 messageSize(text.Width() + margins, textHeight + 0.3f + Sizes().button + margins);
  Area message = MakePanel(all.Middle(messageSize), "MessagePanel", box.panelMessage);
  box.textPortrait = Build::Paragraph(text, "");
  // Plain messages are short: they stand in the middle.
  box.textMessage = Build::Paragraph(message, "", {Letters::row, Tone::text, false, Build::kMiddle});
  const float lower = (textHeight + 0.3f) / 2;
  box.textMessage->format.anchor = engine::TextAnchor::middleCenter;
  box.textMessage->Place().SetLocalPosition(box.textMessage->Place().LocalPosition() - Vec3(0, lower, 0));

  SceneObject& buttons = Child(Area(*box.panelMessage, {}), "Buttons", 0);
  box.buttons = buttons;
  MakeButtons(Area(buttons, message.Size(), message.Center()).Bottom(Sizes().button), box);
  const Area corner = all.At({1, 1}, {kExitWidth, Sizes().button});
  box.buttonExit =
      Build::Button(corner, {ClickGameExit::Caption(), "window/exit"}, {&box, ClickGameExit::Leave}).Object();
  for (const Ref<SceneObject>& part : {box.buttons, box.panelMessage, box.panelPortrait, Ref<SceneObject>(boxes)})
    part->SetActive(true);

  const Area messages = Build::Screen(camera, "Message box");
  Build::QuestionBox(messages);
  screen.Object().Add<ScreenCurtain>().above = messages.Object();
  return Finish(box);
}

Fade& BuildFade(Camera& camera) {
  SceneObject& object = Child(Area(camera.Object(), {}), "Fade", kFadeDepth);
  Fade& fade = object.Add<Fade>();
  fade.color = Theme::Get().colours.veil.WithAlpha(1);

  SceneObject& surface = Child(Area(object, kWholeScreen), "Screen", 0);
  fade.screen = Show(surface, SlicedMesh::Frame(kWholeScreen), Theme::PlainMaterial(fade.color));
  const Area hint = Area(surface, {10, 2}, {0, -2.5f});
  fade.textM = Build::Paragraph(hint, "", {Letters::row, Tone::text, false, Build::kMiddle});
  surface.SetActive(true);
  return Finish(fade);
}

Message& BuildHintBubble(const Area& place) {
  SceneObject& object = Child(place, "Hint", kControlDepth);
  Message& hint = object.Add<Message>();
  const Area all(object, {std::min(place.Width(), 7.0f), 0});
  SceneObject& plate = Child(all, "Plate", 0);
  Show(plate, nullptr, Theme::FrameMaterial(FrameKind::row, FrameLook::hint));
  plate.Add<MUI_setup_SliceCorners>();
  plate.SetActive(true);
  hint.bkg = plate;
  hint.text =
      Build::Paragraph(Area(object, {all.Width(), 2}, {0, -1}), "", {Letters::row, Tone::text, false, Build::kMiddle});
  hint.text->format.anchor = engine::TextAnchor::middleCenter;
  return Finish(hint);
}

}  // namespace game
