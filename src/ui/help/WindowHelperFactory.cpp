/*
 * Assembles the objects that WindowHelper shows: frames with a tappable look and a question mark,
 * and texts on a plate. Each is built from child objects whose parts are wired into the
 * component's fields, and only then placed or filled, because the components skip fields that are
 * empty. The two outline materials are made on first use and shared by all frames, so a change to
 * one shows on every frame that uses it.
 */
#include "ui/help/WindowHelperFactory.h"

#include "flight/pad/ControllerSelectable.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "physics/BoxCollider.h"
#include "ui/builders/BuildParts.h"
#include "ui/buttons/MUI_click_CallFunction_Int.h"
#include "ui/layout/MUI_setup_SliceCorners.h"
#include "ui/layout/SlicedMesh.h"
#include "ui/text/MUI_TextSizedBox.h"
#include "ui/text/MUI_setup_LineBreak.h"

namespace game {

using namespace parts;

namespace {

// Only the line of a frame: the control inside stays visible.
MaterialPtr OutlineOf(Color colour) {
  // Works on a copy, as the theme's own material may be in use elsewhere.
  auto material = std::make_shared<engine::Material>(*Theme::FrameMaterial(FrameKind::button, FrameLook::hint));
  material->SetColor("_Fill", colour.WithAlpha(0.1f));
  material->SetColor("_Line", colour);
  material->SetFloat("_LineWidth", 0.05f);
  return material;
}

// Sits on the frame's upper right corner.
SceneObject& MakeQuestionMark(SceneObject& frame) {
  const Vec2 size(0.42f);
  SceneObject& mark = Child(Area(frame, size), "Mark", kControlDepth);
  Show(mark, SlicedMesh::Frame(size), Theme::FrameMaterial(FrameKind::chip, FrameLook::hint));
  Build::Icon(Area(mark, size * 0.75f), "window/help", Tone::information);
  mark.SetActive(true);
  return mark;
}

}  // namespace

const MaterialPtr& WindowHelperFactory::MaterialEnabled() {
  static const MaterialPtr material = OutlineOf(Theme::Get().colours.information);
  return material;
}

const MaterialPtr& WindowHelperFactory::MaterialDisabled() {
  static const MaterialPtr material = OutlineOf(Theme::Get().colours.canBeAdded);
  return material;
}

WindowHelperFrame& WindowHelperFactory::CreateFrame(SceneObject& parent, const Collider& on) {
  SceneObject& object = Child(Area(parent, {}), "Frame", 0);
  WindowHelperFrame& frame = object.Add<WindowHelperFrame>();
  // The look is a child of its own, so that SetSize can stretch it without stretching the question
  // mark, which hangs on the frame.
  SceneObject& look = Child(Area(object, {}), "Look", 0);
  // It starts without a mesh; the slicer makes one when PutAround calls Fit.
  frame.renderer = Show(look, nullptr, MaterialEnabled());
  frame.slicer = look.Add<MUI_setup_SliceCorners>();
  BoxCollider& box = look.Add<BoxCollider>();
  box.SetSize({1, 1, 0});  // the camera is near: a deeper box would reach behind it
  frame.collider = box;
  look.Add<ControllerSelectable>();
  frame.caller = look.Add<MUI_click_CallFunction_Int>();
  // Only the name is set here. SetIndex adds the receiver and the number, and a tap then calls
  // Select with that number.
  frame.caller->MUI_SetFunction("Select");
  look.SetActive(true);
  frame.icon = MakeQuestionMark(object);

  // Needs the renderer, slicer and icon from above, or the frame would keep its first size.
  frame.PutAround(on);
  return Finish(frame);
}

WindowHelperBox& WindowHelperFactory::CreateDescription(SceneObject& parent, const std::string& text) {
  const Area area(parent, {8, 3});
  SceneObject& object = Child(area, "Description", 0);
  WindowHelperBox& description = object.Add<WindowHelperBox>();
  SceneObject& plate = Child(Area(object, {}), "Plate", 0);
  MeshRenderer& look = Show(plate, nullptr, Theme::FrameMaterial(FrameKind::row, FrameLook::hint));
  description.slicer = plate.Add<MUI_setup_SliceCorners>();
  description.box = plate.Add<MUI_TextSizedBox>();
  plate.SetActive(true);

  // It starts empty, since SetText has to run after the parts are connected. The area is 3 high,
  // which makes the offset -1.5.
  description.text = Build::Paragraph(Area(object, area.Size(), {0, -area.Height() / 2}), "",
                                      {Letters::row, Tone::text, false, Build::kMiddle});
  description.text->format.anchor = engine::TextAnchor::middleCenter;
  description.lineBreak = description.text->Object().Get<MUI_setup_LineBreak>();
  // The box works with both the text and the plate, so it gets the two before SetText makes it
  // recalculate.
  description.box->textRend = description.text;
  description.box->thisRend = look;
  Finish(description).SetText(text);
  return description;
}

}  // namespace game
