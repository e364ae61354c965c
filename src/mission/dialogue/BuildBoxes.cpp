/*
 * Builds the dialogue box, the fade and the hint bubble out of common parts and hands the pieces
 * to the components that drive them. The dialogue has two panels, one with a portrait and one for
 * plain messages, and a single set of buttons for both. Areas do the layout: Left, Right, Top and
 * Bottom cut a strip off the area they are called on, so the order of the cuts decides what lies
 * where.
 */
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
#include "ui/layout/KeepOnScreen.h"
#include "ui/layout/MUI_setup_SliceCorners.h"
#include "ui/layout/SlicedMesh.h"
#include "ui/windows/FadeInWindow.h"

namespace game {

using namespace parts;

namespace {

constexpr float kDialogueDepth = -4;  // over all windows of the scene
constexpr float kFadeDepth = 0.15f;   // right before the camera

constexpr float kDialogueWidth = 15.75f, kAnswerWidth = 2, kExitWidth = 4;

struct DialogueShape {
  float height, portraitHeight;
  int lines;
  bool answersBeside;  // the text, one above the other
};
// The low shapes save height by putting the answers beside the text. The narrow one also shrinks
// the portrait from 3.1 to 2.5, which makes it about 2.1 wide instead of 2.6, and allows a fifth
// line for the narrower text.
constexpr DialogueShape kHigh{5.75f, 5.7f, 6, false}, kLow{3.65f, 3.1f, 4, true}, kLowAndNarrow{4.15f, 2.5f, 5, true};

const DialogueShape& ShapeOf(DialogueForm form, float room) {
  if (form == DialogueForm::high) return kHigh;
  // The limit is 14.175. A screen 15 wide still gets kLow, with the box narrowed to 15; one 14
  // wide gets kLowAndNarrow.
  return room < kDialogueWidth * 0.9f ? kLowAndNarrow : kLow;
}

// Named after its place in the box; the area is seen from there.
Area MakePanel(const Area& area, std::string_view name, Ref<SceneObject>& panel) {
  // The panel's origin is its lower right corner, so the middle of a panel 4 wide and 2 high lies
  // at (-2, 1).
  SceneObject& corner = Child(area.At({1, -1}, {0, 0}), name, 0);
  panel = corner;
  const Area inside(corner, area.Size(), Vec2(-area.Width(), area.Height()) * 0.5f);
  Build::Frame(inside, FrameKind::window, FrameLook::dense);
  return inside.Inside(Distances().window);
}

// Fills the panel up to its text, which stands left of the portrait.
Area FillPortraitPanel(Area panel, const DialogueShape& shape, Dialogue& box) {
  const Vec2 size(shape.portraitHeight * 5 / 6, shape.portraitHeight);
  const Area portrait = panel.Left(size.x, 0.5f).At({0, -1}, size);
  // Cut off and left empty, so that the title and the text end before the answers. This must
  // precede the cuts from the top, which take the full width that remains.
  if (shape.answersBeside) panel.Right(kAnswerWidth, 0.3f);
  SceneObject& picture = Child(portrait, "Portrait", 2 * kControlDepth);
  box.picture = Show(picture, SlicedMesh::Frame(portrait.Size()), DialogCharacterMaterial::Create());
  const Area title = panel.Top(0.5f, 0.1f);
  box.textName = Build::Label(title, "", {Letters::title, Tone::accent, true});
  Build::Rule(panel.Top(0.02f, 0.2f));
  return panel;
}

struct AnswerPlaces {
  Area last, no, previous;
};

// The answers stand at the lower right. The way back is at the left below the text, or above them.
AnswerPlaces PlaceAnswers(Area panel, const DialogueShape& shape) {
  const float height = Sizes().button;
  if (!shape.answersBeside) {
    Area row = panel.Bottom(height);
    // Cut from the right, so `last` is the outermost and `no` stands to its left.
    const Area last = row.Right(kAnswerWidth), no = row.Right(kAnswerWidth);
    return {last, no, row.Left(height)};
  }
  Area column = panel.Right(kAnswerWidth);
  const Area last = column.Bottom(height), no = column.Bottom(height);
  // What is left of the column starts above `no`, so the way back is a square at its lower right.
  return {last, no, column.At({1, -1}, Vec2(height))};
}

void MakeButtons(const AnswerPlaces& places, Dialogue& box) {
  // Marks the button as the one that goes back; used for OK and No, which both close the dialogue.
  const auto back = [](MUI_click_Effect& button) -> SceneObject* {
    button.Object().Add<MUI_backButton>();
    return &button.Object();
  };
  const Area& last = places.last;
  // Four buttons share the last place, so no two of them may be shown together. Yes and Destroy do
  // the same and differ in their look alone.
  box.buttonYes = Build::Button(last, {.text = "tUI_Yes", .look = FrameLook::accent}, {&box, &Dialogue::Yes}).Object();
  box.buttonDestroy =
      Build::Button(last, {.text = "tUI_Yes", .look = FrameLook::danger}, {&box, &Dialogue::Yes}).Object();
  box.buttonClose = back(
      Build::Button(last, {.text = "tUI_OK", .look = FrameLook::accent, .isWayOn = true}, {&box, Dialogue::Close}));
  box.buttonNext = Build::Button(last, {.text = "tUI_Next", .isWayOn = true}, {&box, &Dialogue::Next}).Object();
  box.buttonNo = back(Build::Button(places.no, {.text = "tUI_No"}, {&box, Dialogue::Close}));
  box.buttonPrev = Build::IconButton(places.previous, "window/previous", {&box, &Dialogue::Prev}).Object();
}

}  // namespace

Dialogue& BuildDialogue(Camera& camera, DialogueForm form) {
  const Area screen = Build::Screen(camera, "Dialogues");
  const DialogueShape& shape = ShapeOf(form, screen.Width());
  SceneObject& object = Child(screen, "Dialogue", kDialogueDepth);
  Dialogue& box = object.Add<Dialogue>();
  // The same count sets the height of the high form's message panel below; change both through the
  // shape.
  box.maxLines = shape.lines;
  Navigable(object);

  SceneObject& veil = Child(Area(object, kWholeScreen), "Veil", 0);
  Show(veil, SlicedMesh::Frame(kWholeScreen), Theme::PlainMaterial(Theme::Get().colours.dialogueVeil));
  // Touchable over the whole screen, so that a touch beside the box ends at the veil and not at a
  // window behind it.
  Finish(Touchable(veil, kWholeScreen));
  Build::BackKey(screen.On(object), {&box, &Dialogue::Prev});  // on the last page a button is nearer

  SceneObject& boxes = Child(screen.On(object), "Boxes", kControlDepth);
  boxes.Add<FadeInWindow>();
  const Area all = screen.On(boxes);
  const Vec2 size(std::min(kDialogueWidth, all.Width()), shape.height);
  const Area text = FillPortraitPanel(MakePanel(all.At({0, -1}, size), "PortraitPanel", box.panelPortrait), shape, box);

  // Both texts are equally wide, so that the same buttons suit both panels.
  const float margins = 2 * Distances().window;
  const float textHeight = Theme::Text(Theme::Get().texts.row, {}).LineHeight() * float(shape.lines);
  // Adds back what was taken from the text: the inner margin on both sides and, with answers
  // beside, their strip and its gap of 0.3. In the high form the height is made of the text, the
  // gap, the button row and the margins.
  const Vec2 messageSize = shape.answersBeside
                               ? Vec2(text.Width() + 0.3f + kAnswerWidth + margins, shape.height)
                               : Vec2(text.Width() + margins, textHeight + 0.3f + Sizes().button + margins);
  const Area message =
      MakePanel(all.At({0, shape.answersBeside ? -1 : 0}, messageSize), "MessagePanel", box.panelMessage);
  box.textPortrait = Build::Paragraph(text, "");
  // Plain messages are short: they stand in the middle.
  Area words = message;
  if (shape.answersBeside) words.Right(kAnswerWidth, 0.3f);
  box.textMessage = Build::Paragraph(words, "", {Letters::row, Tone::text, false, Build::kMiddle});
  // How far it is from the top of the words to their middle. In the high form `words` still holds
  // the button row, so only the text and its gap are halved.
  const float lower = shape.answersBeside ? words.Height() / 2 : (textHeight + 0.3f) / 2;
  box.textMessage->format.anchor = engine::TextAnchor::middleCenter;
  // A paragraph is placed at the top of its area. With the anchor in the middle of the text it
  // would stand half outside, hence the move down.
  box.textMessage->Place().SetLocalPosition(box.textMessage->Place().LocalPosition() - Vec3(0, lower, 0));

  SceneObject& buttons = Child(Area(*box.panelMessage, {}), "Buttons", 0);
  box.buttons = buttons;
  // Buttons has the same origin as the message panel, so the size and centre of `message` are
  // valid in it unchanged.
  MakeButtons(PlaceAnswers(Area(buttons, message.Size(), message.Center()), shape), box);
  const Area corner = all.At({1, 1}, {kExitWidth, Sizes().button});
  box.buttonExit =
      Build::Button(corner, {ClickGameExit::Caption(), "window/exit"}, {&box, ClickGameExit::Leave}).Object();
  // Switched on from the inside out: the buttons before their panel, and Boxes, which fades in,
  // after both panels.
  for (const Ref<SceneObject>& part : {box.buttons, box.panelMessage, box.panelPortrait, Ref<SceneObject>(boxes)})
    part->SetActive(true);

  const Area messages = Build::Screen(camera, "Message box");
  Build::QuestionBox(messages);
  // The question box has a screen of its own, so the curtain on the dialogue's screen must be told
  // of it.
  screen.Object().Add<ScreenCurtain>().above = messages.Object();
  return Finish(box);
}

Fade& BuildFade(Camera& camera) {
  SceneObject& object = Child(Area(camera.Object(), {}), "Fade", kFadeDepth);
  Fade& fade = object.Add<Fade>();
  // Starts opaque, whatever alpha the theme gives its veil; the material below takes the same
  // colour.
  fade.color = Theme::Get().colours.veil.WithAlpha(1);

  SceneObject& surface = Child(Area(object, kWholeScreen), "Screen", 0);
  fade.screen = Show(surface, SlicedMesh::Frame(kWholeScreen), Theme::PlainMaterial(fade.color));
  KeepOnScreen& layer = Finish(Child(Area(surface, {}), "Hint", 0).Add<KeepOnScreen>());
  // The camera gives half its height, so twice that is the full height of the view.
  layer.Begin(2 * camera.halfHeight);
  const Area hint = Area(layer.Object(), {10, 2}, {0, -2.5f});
  fade.textM = Build::Paragraph(hint, "", {Letters::row, Tone::text, false, Build::kMiddle});
  surface.SetActive(true);
  return Finish(fade);
}

Message& BuildHintBubble(const Area& place) {
  SceneObject& object = Child(place, "Hint", kControlDepth);
  Message& hint = object.Add<Message>();
  // At most 7 wide, and narrower where the place is: a place 5 wide gives a bubble of 5.
  const Area all(object, {std::min(place.Width(), 7.0f), 0});
  SceneObject& plate = Child(all, "Plate", 0);
  Show(plate, nullptr, Theme::FrameMaterial(FrameKind::row, FrameLook::hint));
  plate.Add<MUI_setup_SliceCorners>();
  plate.SetActive(true);
  hint.bkg = plate;
  // The area reaches from 0 down to -2, so its top is level with the middle of the plate. Anchored
  // by its middle, the text is then centred on the plate, however many lines it has.
  hint.text =
      Build::Paragraph(Area(object, {all.Width(), 2}, {0, -1}), "", {Letters::row, Tone::text, false, Build::kMiddle});
  hint.text->format.anchor = engine::TextAnchor::middleCenter;
  return Finish(hint);
}

}  // namespace game
