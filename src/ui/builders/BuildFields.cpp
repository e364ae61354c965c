// What the player types into or chooses from, and the boxes that ask.
#include "flight/pad/ControllerSelectable.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/Atlas.h"
#include "graphics/Camera.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "physics/BoxCollider.h"
#include "ui/builders/BuildParts.h"
#include "ui/buttons/MUI_backButton.h"
#include "ui/buttons/MUI_click_CallFunction_Int.h"
#include "ui/buttons/MUI_click_CallFunction_SelfName.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/buttons/MUI_click_ShowHideObjects.h"
#include "ui/common/MUI_Sound.h"
#include "ui/controls/MUI_ComboBox.h"
#include "ui/controls/MUI_ComboBoxItem.h"
#include "ui/elements/UIDropdown.h"
#include "ui/fields/FieldLook.h"
#include "ui/fields/MUI_InputText.h"
#include "ui/fields/MUI_MultilineInputText.h"
#include "ui/fields/MUI_ScreenKeyboard.h"
#include "ui/layout/MUI_setup_SliceCorners.h"
#include "ui/layout/SlicedMesh.h"
#include "ui/windows/MessageBox.h"

namespace game {

using namespace parts;

namespace {

// The frame with what stands in it, or the tip while nothing does.
template <class Field>
Field& MakeField(const Area& area, Area inside, const std::string& tip) {
  // Built inactive and returned so: Field and TextBox finish it, and TextBox first moves its
  // texts.
  SceneObject& object = Child(area, tip.empty() ? "Field" : tip, kControlDepth);
  Show(object, SlicedMesh::Frame(area.Size()), Theme::FrameMaterial(FrameKind::row, FrameLook::field));
  Touchable(object, area.Size());
  MUI_click_Effect& effect = object.Add<MUI_click_Effect>();
  effect.scaleMul = Vec3(1);
  effect.SoundNumDown = int(UiSound::select);

  // `inside` was measured from the parent of the field. The new object stands at the centre of
  // `area`, so that centre is taken off: 2.1 within an area centred at 2 becomes 0.1.
  inside = Area(object, inside.Size(), inside.Center() - area.Center());
  Field& field = object.Add<Field>();
  field.textMesh = Build::Label(inside, "");
  // Typed tags have to show as the letters they are, not change the look of the text.
  field.textMesh->format.richText = false;
  // Without a tip emptyTextTip stays unset, so whoever uses it has to check it first.
  if (!tip.empty()) field.emptyTextTip = Build::Label(inside, tip, {Letters::row, Tone::second});
  object.Add<FieldLook>();
  return field;
}

// A lit row with a tick: one mesh, since it is shown and hidden as one.
MeshPtr ChosenRow(Vec2 size) {
  // Works on a copy, so that the mesh which Frame returns keeps its shape.
  auto mesh = std::make_shared<engine::Mesh>(*SlicedMesh::Frame(size));
  const engine::Atlas* const icons = engine::Atlas::Find("icons");
  const MeshPtr tick = icons ? icons->GetMesh("window/check") : nullptr;
  // Without the atlas or the tick the lit row is still returned, just without the second submesh.
  if (!tick) return mesh;
  // The tick's corners are numbered from 0, but its vertices come after those of the frame. If the
  // frame has 16 vertices, corners 0, 1, 2 become 16, 17, 18.
  const uint32_t first = uint32_t(mesh->positions.size());
  for (size_t i = 0; i < tick->positions.size(); ++i) {
    // The tick is scaled to the size of a row icon and centred 0.45 from the right edge: at x 1.55
    // in a row 4 wide. The four vertex lists have to grow together, so each pass adds one entry to
    // every one of them.
    mesh->positions.push_back(tick->positions[i] * Sizes().rowIcon + Vec3(size.x / 2 - 0.45f, 0, 0));
    mesh->uv.push_back(tick->uv[i]);
    mesh->uv2.push_back({});
    mesh->normals.push_back({0, 0, -1});
  }
  // A submesh of its own lets the tick have another material than the row: ComboBox sets it in
  // slot 1.
  std::vector<uint32_t>& triangles = mesh->submeshes.emplace_back();
  for (const uint32_t corner : tick->submeshes.front()) triangles.push_back(first + corner);
  return mesh;
}

// Tells whether a list of this height, hung below the area, ends above the lower edge of the
// camera's view. An area 0.8 high and a list of 3 need 0.4 + 3 + 0.2 = 3.6 below the centre. At a
// scale of 1, an area level with a camera of halfHeight 5 has that room.
bool HasRoomBelow(const Area& area, float height) {
  const Camera* const camera = area.Object().GetUpwards<Camera>();
  // With no camera above it there is no edge to measure against, so the list goes below as usual.
  if (!camera) return true;
  const Vec2 end = area.Center() - Vec2(0, area.Height() / 2 + height + 0.2f);
  return area.Object().Place().PointToWorld(Vec3(end, 0)).y > camera->Place().Position().y - camera->halfHeight;
}

SceneObject& Key(Area& row, float width, const std::string& name, MUI_ScreenKeyboard& keyboard,
                 FrameLook look = FrameLook::normal) {
  // Cuts the key off the left of the caller's row, so the order of the calls is the order of the
  // keys on the screen.
  const Area area = row.Left(width);
  SceneObject& key = Child(area, name, kControlDepth);
  Show(key, SlicedMesh::Frame(area.Size()), Theme::FrameMaterial(FrameKind::button, look));
  Touchable(key, area.Size());
  MUI_click_Effect& effect = key.Add<MUI_click_Effect>();
  if (look == FrameLook::normal) effect.material = Theme::FrameMaterial(FrameKind::button, FrameLook::pressed);
  // All keys call the same operation of the same keyboard. Only the name of the key's object tells
  // one from another, so it has to be the letter or the word the keyboard expects.
  auto& sender = key.Add<MUI_click_CallFunction_SelfName>();
  sender.objectToCall = keyboard.Object();
  sender.functionToCall = "OnKeyPressed";
  key.SetActive(true);
  return key;
}

// A drop-down takes the height of its rows from the scale of their plates.
WindowItem& DropdownRow(const Area& area, std::string_view name, float depth, FrameLook look, const Press& press) {
  // The row itself keeps a scale of 1 and only the plate is stretched to size. The words are
  // therefore a sibling of the plate: inside it they would be stretched as well.
  SceneObject& row = Child(area, name, 0);
  WindowItem& item = row.Add<WindowItem>();
  SceneObject& plate = Child(Area(row, area.Size()), "Plate", depth);
  plate.Place().SetLocalScale({area.Size(), 1});
  Show(plate, nullptr, Theme::FrameMaterial(FrameKind::row, look));
  plate.Add<MUI_setup_SliceCorners>();
  plate.Add<BoxCollider>().SetSize({1, 1, 0});
  MUI_click_Effect& effect = plate.Add<MUI_click_Effect>();
  effect.scaleMul = Vec3(1);
  effect.SoundNumDown = int(UiSound::select);
  press.AddTo(plate);
  plate.SetActive(true);
  item.objects = {plate};

  constexpr float kTextLeft = 0.5f, kTextRight = 0.95f;
  // The origin of the words lies 0.5 in from the left edge. The icon sits just left of it, and the
  // label begins at it. In a row 5 wide the label gets 5 - 0.5 - 0.95 = 3.55 and is centred 1.775
  // to the right of that origin.
  SceneObject& words = Child(Area(row, area.Size()).At({-1, 0}, {2 * kTextLeft, 0}), "Words", depth + kTextDepth);
  const float width = area.Width() - kTextLeft - kTextRight;
  item.meshFilters = {Build::Icon(Area(words, Vec2(Sizes().rowIcon), {-0.12f, 0}), "window/down")};
  // The icon's object is switched off after Icon has made it, so a row starts without its mark.
  item.meshFilters.front()->Object().SetActive(false);
  item.textMeshes = {Build::Label(Area(words, {width, area.Height()}, {width / 2, 0}), "")};
  words.SetActive(true);
  return Finish(item);
}

}  // namespace

MUI_InputText& Build::Field(const Area& area, const std::string& tip) {
  return Finish(MakeField<MUI_InputText>(area, area.Inside({0.3f, 0.04f}), tip));
}

MUI_MultilineInputText& Build::TextBox(const Area& area, const std::string& tip) {
  auto& field = MakeField<MUI_MultilineInputText>(area, area.Inside({0.3f, 0.2f}), tip);
  // Both texts were placed around the middle of the box, so they are moved up to 0.2 below its top
  // edge: by 1.3 in a box 3 high.
  for (const Ref<Text3D>& text : {field.textMesh, field.emptyTextTip}) {
    if (!text) continue;
    text->format.anchor = engine::TextAnchor::upperLeft;
    text->Place().SetLocalPosition(text->Place().LocalPosition() + Vec3(0, area.Height() / 2 - 0.2f, 0));
  }
  return Finish(field);
}

MUI_ComboBox& Build::ComboBox(const Area& area, const std::vector<std::string>& items, const Callback<int>& chosen) {
  const float rowHeight = Sizes().row;
  SceneObject& object = Child(area, "ComboBox", kControlDepth);
  Show(object, SlicedMesh::Frame(area.Size()), Theme::FrameMaterial(FrameKind::button));
  Touchable(object, area.Size());
  MUI_click_Effect& effect = object.Add<MUI_click_Effect>();
  effect.scaleMul = Vec3(1);
  effect.SoundNumDown = int(UiSound::select);
  Area face = Area(object, area.Size()).Inside({0.3f, 0.04f});
  // The icon is cut off first; the label then gets the rest of the face.
  Icon(face.Right(Sizes().rowIcon), "window/down", Tone::accent);

  MUI_ComboBox& box = object.Add<MUI_ComboBox>();
  box.onChosen.Add(chosen);
  box.materialOff = Theme::FrameMaterial(FrameKind::button, FrameLook::selected);
  box.selectedText = Label(face, "", {Letters::row, Tone::text, true});

  // The list lies over everything else, below the box or, where the screen ends, above it.
  const float side = HasRoomBelow(area, rowHeight * float(items.size())) ? -1 : 1;
  // `side` is -1 below and 1 above, and mirrors the offsets from here on. The list's origin lies
  // 0.1 beyond the edge of the box: at -0.5 for a box 0.8 high that opens downwards.
  SceneObject& list = Child(Area(object, {}, {0, side * (area.Height() / 2 + 0.1f)}), "Items", -0.5f);
  box.itemsList = list;
  Navigable(list);
  BackKey(Area(list, {}), {box, "Click"});
  const Vec2 rowSize(area.Width() - 0.1f, rowHeight);
  // The first row starts 0.05 past the list's origin. With rows of 0.7 its centre is 0.4 away, and
  // the background, 0.8 high around the same centre, begins exactly at the origin.
  const Area first(list, rowSize, {0, side * (rowHeight / 2 + 0.05f)});
  SceneObject& background = Child(first, "Background", 0);
  background.Place().SetLocalScale({area.Width(), rowHeight + 0.1f, 1});
  Show(background, nullptr, Theme::FrameMaterial(FrameKind::button, FrameLook::list));
  background.Add<MUI_setup_SliceCorners>();
  background.Add<BoxCollider>().SetSize({1, 1, 0});
  background.SetActive(true);
  box.listBkg = background;

  // The pattern for the rows of the list. It is complete, active children included, before the box
  // gets it.
  SceneObject& row = Child(first, "Item", kControlDepth);
  MUI_ComboBoxItem& item = row.Add<MUI_ComboBoxItem>();
  SceneObject& choice = Child(Area(row, rowSize), "Choice", 0);
  MeshRenderer& look = Show(choice, ChosenRow(rowSize), Theme::PlainMaterial(Theme::Get().colours.selectedRow));
  // Slot 1 belongs to the tick, the second submesh of ChosenRow; slot 0 holds the colour of the
  // lit row.
  look.SetMaterial(Theme::IconMaterial(ColourOf(Tone::accent)), 1);
  Touchable(choice, rowSize);
  choice.Add<ControllerSelectable>();
  auto& sender = choice.Add<MUI_click_CallFunction_Int>();
  sender.objectToCall = object;
  sender.functionToCall = "OnClickItem";
  choice.SetActive(true);
  item.checkIcon = choice;
  const Area words = Area(row, rowSize).Inside({0.25f, 0});
  item.text = Label(words, "");
  item.textLabel = Label(words, "", {Letters::label, Tone::second, true});
  box.listItemPrefab = row;
  row.SetActive(true);
  SceneObject& next = Child(first.Moved({0, -rowHeight}), "Next", kControlDepth);
  next.SetActive(true);
  box.listItemPrefabNext = next;
  list.SetActive(true);
  Finish(box);
  // Items come last, once the pattern, the background and the place of the next row are set and
  // the box is finished.
  for (const std::string& text : items) box.AddItem(text);
  return box;
}

UI::UIDropdown& Build::Dropdown(const Area& area) {
  SceneObject& object = Child(area, "Dropdown", kControlDepth);
  UI::UIDropdown& choice = object.Add<UI::UIDropdown>();
  const Area field(object, area.Size());
  // The field exists once, so it can call a function directly. The item row below is a pattern, so
  // it names its operation and takes a text as parameter, which gives it a sender whose text can
  // be set for each copy.
  choice.field = DropdownRow(field, "Field", 0, FrameLook::normal, {&choice, [&choice] { choice.Toggle(); }});
  Icon(field.Inside({0.3f, 0}).At({1, 0}, Vec2(Sizes().rowIcon)), "window/down", Tone::accent);
  // With a field 0.8 high and rows of 0.7 the centre is at -0.85, so the row's top edge is 0.1
  // below the field.
  const Area first(object, {area.Width(), Sizes().row}, {0, -(area.Height() + Sizes().row) / 2 - 0.1f});
  choice.itemPrefab = DropdownRow(first, "Item", -0.5f, FrameLook::list, {choice, "SelectItem", ""});
  choice.itemPrefab->Object().SetActive(false);
  return Finish(choice);
}

MUI_ScreenKeyboard& Build::Keyboard(const Area& screen) {
  SceneObject& object = Child(screen, "Keyboard", -2);
  MUI_ScreenKeyboard& keyboard = object.Add<MUI_ScreenKeyboard>();
  // The object stands at the centre of `screen`; taking that centre off again puts the veil around
  // the origin of the parent.
  Veil(Area(object, screen.Size(), -screen.Center()));
  const float margin = Distances().window;
  // Widths: ten keys of 0.9 and nine gaps of 0.12 make 10.08. Heights: 0.7 + 0.12 for the title,
  // 0.92 + 0.2 for the field, then four rows of 0.9 with three gaps of 0.12, 5.9 in all. Whoever
  // changes a key or a row has to change these sums too.
  const Vec2 size(10.08f + 2 * margin, 5.9f + 2 * margin);  // ten keys, four rows and what stands above them
  Show(object, SlicedMesh::Frame(size), Theme::FrameMaterial(FrameKind::window, FrameLook::dense));
  Touchable(object, size);
  Area area = Area(object, size).Inside(margin);
  Area top = area.Top(0.7f);
  CloseButton(top.Right(1.1f), {&keyboard, &MUI_ScreenKeyboard::CancelKeyboard});
  keyboard.inputLabel = Label(top, "", {Letters::title, Tone::text, true});
  keyboard.inputText = Field(area.Top(0.92f, 0.2f));
  keyboard.inputText->Object().Add<ControllerSelectable>().disableSelection = true;
  Navigable(object).showActionIconOnSelection = false;  // it would hide letters

  const auto letters = [&keyboard](Area& row, std::string_view keys) {
    for (const char letter : keys) {
      // The letter goes into the name of the key; its label is made empty.
      SceneObject& key = Key(row, 0.9f, std::string(1, letter), keyboard);
      Label(Area(key, {0.8f, 0.9f}), "", {Letters::title, Tone::text, false, kMiddle});
    }
  };
  Area row = area.Top(0.9f);
  letters(row, "qwertyuiop");
  row = area.Top(0.9f);
  // Left blank: with the gap of 0.12 this is 0.51, half the step of 1.02 from key to key, so the
  // second row stands half a key further in.
  row.Left(0.39f);
  letters(row, "asdfghjkl");
  row = area.Top(0.9f);
  // Shift and backspace fill the row up to its full width: 2 * 1.41 + 7 * 0.9 + 8 * 0.12 = 10.08.
  // Backspace has to be made after the letters, as keys are cut from the left.
  SceneObject& shift = Key(row, 1.41f, "SHIFT", keyboard);
  Label(Area(shift, {1.2f, 0.9f}), "", {Letters::row, Tone::text, false, kMiddle});
  Icon(Area(shift, Vec2(Sizes().buttonIcon)), "window/shift");
  letters(row, "zxcvbnm");
  SceneObject& backspace = Key(row, 1.41f, "BACKSPACE", keyboard);
  Icon(Area(backspace, Vec2(Sizes().buttonIcon)), "window/backspace");
  row = area.Top(0.9f);
  Label(Area(Key(row, 1.41f, "SYMBOLS", keyboard), {1.2f, 0.9f}), "", {Letters::row, Tone::text, false, kMiddle});
  letters(row, "@");
  Label(Area(Key(row, 4.4f, " ", keyboard), {4, 0.9f}), "", {Letters::row, Tone::second, false, kMiddle});
  letters(row, ".");
  // Takes whatever the row has left, 1.99 with the widths above, so the row ends flush with the
  // others.
  SceneObject& enter = Key(row, row.Width(), "ENTER", keyboard, FrameLook::accent);
  Icon(Area(enter, Vec2(Sizes().buttonIcon)), "window/enter", Tone::onAccent);
  backspace.Add<ControllerSelectable>().action = eAction::UI_Action_Context1;
  enter.Add<ControllerSelectable>().action = eAction::UI_Action_Context2;
  shift.Add<ControllerSelectable>().action = eAction::UI_Action_Prev;
  return keyboard;  // hidden until a field opens it
}

MessageBox& Build::QuestionBox(const Area& screen) {
  SceneObject& object = Child(screen, "MessageBox", -3);
  MessageBox& box = object.Add<MessageBox>();
  Veil(Area(object, screen.Size(), -screen.Center()));
  const Vec2 size(7.5f, 4.2f);
  Show(object, SlicedMesh::Frame(size), Theme::FrameMaterial(FrameKind::window, FrameLook::dense));
  Touchable(object, size);
  Area area = Area(object, size).Inside(Distances().window);
  const Area buttons = area.Bottom(Sizes().button, 0.3f);
  const std::vector<Area> sides = buttons.Columns(2);
  const auto answer = [&object](const Area& place, const Face& face, const Press& press) -> SceneObject* {
    SceneObject& button = Button(place, face, press).Object();
    // Every answer closes the box, whatever else it does. OK and No have an empty Press, so
    // closing is all they do here.
    button.Add<MUI_click_ShowHideObjects>().objectToHide = {object};
    return &button;
  };
  // Holds index 1, so that Yes and No come to stand at 2 and 3. OK, at 0, lies across both columns
  // and would cover parts of Yes and No if shown with them.
  SceneObject& spare = Spot(buttons, "Spare");
  box.buttons = {answer(buttons.Middle({3, buttons.Height()}), {.text = "tUI_OK", .look = FrameLook::accent}, {}),
                 &spare, answer(sides[1], {.text = "tUI_Yes", .look = FrameLook::accent}, {&box, &MessageBox::Yes}),
                 answer(sides[0], {.text = "tUI_No"}, {})};
  // Index 0 is OK and 3 is No. Yes gets no back button, so going back does not agree to anything.
  for (const size_t refusal : {0, 3}) box.buttons[refusal]->Add<MUI_backButton>();
  // The text gets what remains after the buttons were cut off the bottom.
  box.tm = Paragraph(area, "");
  return Finish(box);
}

}  // namespace game
