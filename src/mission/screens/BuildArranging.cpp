/*
 * Builds the hidden window for arranging and the layout object it edits. Each movable item first
 * gets an inactive placeholder, a bare copy of its children's looks, and is then sorted into the
 * common or the regular list; the list of the back mode stays empty. The finished layout goes to
 * the editor, whose methods the buttons and the two checks call. The order of the given items
 * decides their stored indices, so it has to stay the same from run to run.
 */
#include "mission/screens/BuildArranging.h"

#include "core/flow/PauseWhenActive.h"
#include "flight/hud/UI_Mission_Item.h"
#include "flight/pad/PadSign.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "mission/hud/IngameUICustomize.h"
#include "mission/hud/IngameUIEditor.h"
#include "physics/BoxCollider.h"
#include "ui/builders/BuildParts.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/controls/CloudSave_Checkbox.h"
#include "ui/text/MUI_setup_TextArea.h"

namespace game {
namespace {

// The buttons of weapons that rear guns are never among.
constexpr std::string_view kForwardOnly[] = {"LaunchRocket", "ShootGun", "ShootIon"};

// What is seen of an object's children, without anything that acts.
void CopyLooks(const SceneObject& source, SceneObject& target) {
  for (const SceneObject* const child : source.Children()) {
    const auto* const role = child->Get<UI_Mission_Item>();
    const bool isPassing = child->GetName() == "Badge" || child->GetName() == "Tutorial ring";
    // A skipped child takes its whole branch with it. The test for activity also keeps out the
    // placeholder, which is itself a child of the item being copied.
    if (!child->IsActive() || isPassing || (role && role->type == eUIMissionItem::mode_back)) continue;
    SceneObject& copy = SceneObject::Create("Look", &target);
    copy.Place().SetLocalPosition(child->Place().LocalPosition());
    copy.Place().SetLocalScale(child->Place().LocalScale());
    if (const MeshRenderer* const shape = child->Get<MeshRenderer>())
      parts::Show(copy, shape->mesh, shape->GetMaterial());
    if (const Text3D* const words = child->Get<Text3D>()) {
      Text3D& text = copy.Add<Text3D>();
      text.text = words->text;
      text.format = words->format;
    }
    if (const auto* const room = child->Get<MUI_setup_TextArea>()) {
      auto& fit = copy.Add<MUI_setup_TextArea>();
      fit.W = room->W;
      fit.H = room->H;
    }
    // Places are local, so the copies are nested just as their sources are.
    CopyLooks(*child, copy);
  }
}

void AddPlaceholder(SceneObject& item) {
  // The bounds come in world space and are turned into the item's own, in which the placeholder
  // lies.
  const Bounds box = IngameUICustomize::GetBounds(item).Transformed(item.Place().FromWorld());
  SceneObject& placeholder = SceneObject::CreateInactive(IngameUIEditor::kPlaceholder, &item);
  CopyLooks(item, placeholder);
  // An item without a collider could not be hit by the editor's ray, so its placeholder gets one.
  // Looks from x -1 to 3 give a width of 4 and a centre of 1, for the item's origin need not be in
  // the middle.
  if (!item.Get<Collider>()) parts::Touchable(placeholder, Vec2(box.Size())).SetCenter({Vec2(box.Center()), 0});
  placeholder.SetLayerOfAll(item.Layer());
}

IngameUICustomize& BuildLayout(const std::vector<SceneObject*>& movable) {
  // The layout copies its lists when it is created, so it stays inactive until they are full.
  auto& layout = SceneObject::CreateInactive("Layout").Add<IngameUICustomize>();
  for (SceneObject* const item : movable) {
    AddPlaceholder(*item);
    const bool isForwardOnly = std::ranges::find(kForwardOnly, item->GetName()) != std::end(kForwardOnly);
    (isForwardOnly ? layout.moveableItemsRegular : layout.moveableItemsCommon).emplace_back(item);
  }
  return parts::Finish(layout);
}

}  // namespace

SceneObject& BuildArranging(Camera& camera, const std::vector<SceneObject*>& movable) {
  const Area screen = Build::Display(camera, "Arranging");
  SceneObject& object = screen.Object();
  // It is switched off before the behaviours are added, so that neither the pause nor the editing
  // begins while the window is being built.
  object.SetActive(false);
  object.Add<PauseWhenActive>();
  auto& editor = object.Add<IngameUIEditor>();
  editor.customize = BuildLayout(movable);

  Area panel = Build::Panel(screen.Middle({6.4f, 3.3f}).Moved({-1.1f, 0.5f}), FrameLook::dense);
  // The rows are taken from the bottom up, and the label gets what is left.
  const std::vector<Area> buttons = panel.Bottom(parts::Sizes().button).Columns(2);
  Build::Button(buttons[0], {"tUI_Reset"}, {&editor, &IngameUIEditor::OnReset});
  Build::Button(buttons[1], {.text = "tUI_Done", .look = FrameLook::accent}, {&editor, &IngameUIEditor::Close});
  PadSign::Create(buttons[1].At({0, -1}, {2, 0}), eAction::UI_Action_Cancel).hidesFromFingers = true;
  const std::vector<Area> layouts = panel.Bottom(parts::Sizes().row).Columns(2);
  editor.checkboxRegular = Build::Check(layouts[0], "tUI_FrontGuns", CheckForm::choice);
  editor.checkboxBackMode = Build::Check(layouts[1], "tUI_RearGuns", CheckForm::choice);
  // The new state is ignored: whichever check reports, SetMode sets both, so one of them is always
  // chosen. The captured reference is to the component and outlives this function.
  editor.checkboxRegular->onSwitched.Add(&editor, [&editor](bool) { editor.OnSwitchRegular(); });
  editor.checkboxBackMode->onSwitched.Add(&editor, [&editor](bool) { editor.OnSwitchBackMode(); });
  Build::Label(panel, "tUI_MoveButtonsInfo");
  return object;
}

}  // namespace game
