/*
 * Builds a help window over a given background and fills it with a translated text or the current
 * node's description. Create assembles it on an inactive object, then finishes it and sets the
 * first text; UpdateDescription can change that text later.
 */
#include "ui/help/SimpleNodeHelper.h"

#include "core/services/Trl.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "ui/builders/BuildParts.h"
#include "ui/layout/MUI_setup_SliceCorners.h"
#include "ui/text/MUI_setup_LineBreak.h"
#include "ui/text/MUI_setup_TextArea.h"

namespace game {

using namespace parts;

BEHAVIOUR_TABLE(SimpleNodeHelper) {
  table.Fields<&SimpleNodeHelper::tm, &SimpleNodeHelper::lineBreak, &SimpleNodeHelper::area,
               &SimpleNodeHelper::background>();
}

SimpleNodeHelper& SimpleNodeHelper::Create(const std::string& helpText, SceneObject& bkg) {
  // The window becomes a sibling of the background, so its local place holds for both. The
  // background's scale serves as its size, less the padding.
  const Vec3 place = bkg.Place().LocalPosition(), scale = bkg.Place().LocalScale();
  const Vec2 size(scale.x - PADDING_X, scale.y - PADDING_Y);
  SceneObject& object = SceneObject::CreateInactive("Help", bkg.Parent());
  object.SetLayer(bkg.Layer());
  object.Place().SetLocalPosition({place.x, place.y - OFFSET_Y, -0.5f});
  SimpleNodeHelper& window = object.Add<SimpleNodeHelper>();

  SceneObject& background = Child(Area(object, {}), "Background", 0);
  background.Place().SetLocalScale({size, scale.z});
  parts::Show(background, nullptr, Theme::FrameMaterial(FrameKind::window, FrameLook::dense));
  background.Add<MUI_setup_SliceCorners>();
  background.SetActive(true);
  window.background = background;

  window.tm = Build::Paragraph(Area(object, size).Inside(TEXT_PADDING), "");
  window.lineBreak = window.tm->Object().Get<MUI_setup_LineBreak>();
  window.area = window.tm->Object().Get<MUI_setup_TextArea>();
  Navigable(object);  // the pad must not work what it hides
  Build::BackKey(Area(object, size), {&window, [&window] { window.Hide(); }});
  Finish(window).UpdateDescription(helpText);
  return window;
}

void SimpleNodeHelper::UpdateDescription(const std::string& helpText) {
  if (!tm) return;
  if (helpText.empty()) {
    // An empty help text asks for the node in use now; its description is shown as it is, without
    // translation.
    tm->text = GetCurrentNode ? GetCurrentNode().description : "";
  } else {
    tm->text = Trl::Get(helpText);
  }
  // The new text has to be in place first, as its lines are broken here.
  if (lineBreak) lineBreak->BreakNowText(true);
}

}  // namespace game
