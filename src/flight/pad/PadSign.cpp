/*
 * Shows which button or key does an action, either as a glyph from a special font or as a name on
 * a drawn cap. Create copies a template and fills it in; once enabled, the sign asks
 * ControllerInput for the label through Follow, and Show lays it out and sets the width. OnFrame
 * compares label versions and follows again when they differ, so a sign keeps up when the labels
 * change.
 */
#include "flight/pad/PadSign.h"

#include "flight/pad/ControllerInput.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "physics/Layers.h"
#include "scene/Templates.h"
#include "ui/builders/Area.h"
#include "ui/layout/SlicedMesh.h"
#include "ui/services/Theme.h"

namespace game {

BEHAVIOUR_TABLE(PadSign) {
  table.Fields<&PadSign::action, &PadSign::dir, &PadSign::hidesFromFingers, &PadSign::maxWidth, &PadSign::textGlyph,
               &PadSign::textNormal, &PadSign::cap>();
}

namespace {

constexpr float kCapHeight = 0.44f, kCapMargin = 0.14f;
constexpr float kSignRim = 0.05f;  // dark; it also fills the word that is cut out of the sign

SceneObject& SignPart(SceneObject& sign, std::string_view name, float depth) {
  SceneObject& part = SceneObject::Create(name, &sign);
  part.Place().SetLocalPosition({0, 0, depth});
  return part;
}

Text3D& SignText(SceneObject& sign, std::string_view name, float em) {
  Text3D& text = SignPart(sign, name, -0.01f).Add<Text3D>();
  text.format = Theme::Text(em, Theme::Get().colours.text, engine::FontStyle::bold);
  text.format.anchor = engine::TextAnchor::middleCenter;
  text.format.richText = false;
  return text;
}

void BuildSign(SceneObject& top) {
  const Theme& theme = Theme::Get();
  PadSign& sign = top.Add<PadSign>();
  sign.textGlyph = SignText(top, "Glyph", PadSign::kHeight);
  sign.textGlyph->format.outline = kSignRim;
  sign.textGlyph->format.outlineColor = theme.colours.textOnAccent;
  sign.textNormal = SignText(top, "Name", theme.texts.label);

  auto material = std::make_shared<engine::Material>("frame", "key_cap");
  material->SetColor("_Fill", theme.colours.textOnAccent);
  material->SetColor("_Line", theme.colours.text);
  material->SetFloat("_Cut", theme.frames[size_t(FrameKind::chip)].cut);
  sign.cap = SignPart(top, "Cap", 0).Add<MeshRenderer>();
  sign.cap->SetMaterial(std::move(material));
  top.SetLayerOfAll(engine::Layers::kMui);
}

// Create dereferences the template it finds, so these names have to be registered before the first
// sign is made.
[[maybe_unused]] const bool areSignsRegistered = [] {
  engine::Templates::Register(PadSign::kOnScreens, BuildSign);
  engine::Templates::Register(PadSign::kInFlight, BuildSign);
  return true;
}();

}  // namespace

PadSign& PadSign::Create(const Area& area, eAction action, int dir) {
  // Copied inactive so that action, dir and maxWidth are set before OnEnable reads them.
  SceneObject& object = SceneObject::CopyInactive(*engine::Templates::Find(kOnScreens), &area.Object());
  object.Place().SetLocalPosition({area.Center(), -0.03f});
  PadSign& sign = *object.Get<PadSign>();
  sign.action = action;
  sign.dir = dir;
  sign.maxWidth = area.Width();
  object.SetActive(true);
  return sign;
}

void PadSign::Follow(eAction newAction, int newDir) {
  action = newAction;
  dir = newDir;
  // Noted together with the text, so OnFrame looks the label up again only after a change.
  shownVersion = ControllerInput::LabelsVersion();
  Show(ControllerInput::GetActionControlText(action, dir));
}

void PadSign::OnEnable() {
  if (action != eAction::none) Follow(action, dir);
}

void PadSign::OnFrame() {
  // Hidden by opacity, not switched off, so that this method goes on running and can show it
  // again.
  if (hidesFromFingers) Object().SetOpacity(ControllerInput::AreSignsOfUse() ? 1 : 0);
  if (action != eAction::none && shownVersion != ControllerInput::LabelsVersion()) Follow(action, dir);
}

// Without a label both texts are emptied, the cap is off and the width is 0.
void PadSign::Show(const std::optional<ControlLabel>& label) {
  const bool isGlyph = label && label->glyphFont, isName = label && !isGlyph;
  textGlyph->text = isGlyph ? label->text : "";
  textNormal->text = isName ? label->text : "";
  cap->Object().SetActive(isName);
  width = 0;
  if (isGlyph) {
    textGlyph->format.font = label->glyphFont;
    // The outline is taken off both sides, and a narrow glyph still counts as wide as the sign is
    // high.
    width = std::max(engine::TextLayout::Size(textGlyph->text, textGlyph->format).x - 2 * kSignRim, kHeight);
  } else if (isName) {
    const float letters = engine::TextLayout::Size(textNormal->text, textNormal->format).x;
    // Letters 1 wide ask for 1.28. If maxWidth is 0.9, the cap gets that and the text shrinks to
    // 0.76, which leaves 0.07 on each side. kHeight is the lower limit, even against maxWidth.
    width = std::max(std::min(letters + 2 * kCapMargin, maxWidth), kHeight);
    // Text is shrunk but not enlarged, and the floor under the divisor covers an empty name.
    textNormal->Place().SetLocalScale(std::min((width - kCapMargin) / std::max(letters, kCapMargin), 1.0f));
    cap->mesh = SlicedMesh::Frame({width, kCapHeight});
  }
}

}  // namespace game
