/*
 * Writes values into the widgets that the row structs refer to, and fills scrolling lists from a
 * template. Texts go through BuildPanel::Write, while icons and colours tell whether something is
 * chosen. A list is emptied and built anew on each Fill, so rows obtained earlier should not be
 * kept across it.
 */
#include "editor/inspectors/framework/PanelRows.h"

#include "core/services/Trl.h"
#include "editor/inspectors/framework/BuildPanel.h"
#include "graphics/Atlas.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "ui/builders/BuildParts.h"
#include "ui/buttons/MUI_click_CallFunction_Int.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/IconAtlas.h"
#include "ui/controls/CloudSave_Checkbox.h"
#include "ui/fields/MUI_InputText.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/windows/Window.h"
#include "ui/windows/WindowItem.h"

namespace game {
namespace {

// Null if the atlas is not found; the callers assign that as the mesh.
MeshPtr PanelIcon(const char* path) {
  const engine::Atlas* const icons = engine::Atlas::Find("icons");
  return icons ? icons->GetMesh(path) : nullptr;
}

}  // namespace

// A panel without a frame has no title, and then nothing is shown.
void PanelHead::Show(const std::string& text, AnyEnum sign) const {
  if (!title) return;
  BuildPanel::Write(*title, text);
  icon->mesh = sign.IsNone() ? PanelIcon("window/list") : IconAtlas::GetMesh(sign);
}

void ValueRow::Show(const std::string& text) const {
  BuildPanel::Write(*label, text);
  if (!icon) return;
  label->SetColor(Build::ColourOf(Tone::text));
  icon->mesh = PanelIcon("IconAtlas/LevelEditor.LogicIcons/Action/Find");
}

// Takes a key and translates it, unlike Show, which gets finished text.
void ValueRow::Ask(const std::string& key) const {
  BuildPanel::Write(*label, Trl::Get(key));
  if (!icon) return;
  label->SetColor(Build::ColourOf(Tone::information));
  icon->mesh = PanelIcon("IconAtlas/LevelEditor.LogicIcons/Action/Plus");
}

// A name that is set from code also clears the warning left by an earlier one.
void NameRow::Show(const std::string& name) const {
  nameInput->SetText(name);
  MarkInvalid(false);
}

void NameRow::MarkInvalid(bool isInvalid) const {
  nameValidation->SetActive(isInvalid);
}

void SwitchRow::Show(const std::string& text, bool isOn) const {
  BuildPanel::Write(*label, text);
  box->SetChecked(isOn);
}

void StepRows::Allow(bool down, bool up) const {
  for (const Ref<MUI_click_Effect>& button : btnSubs) button->SetEnabled(down);
  for (const Ref<MUI_click_Effect>& button : btnAdds) button->SetEnabled(up);
}

void NumberRows::Show(const std::string& text, bool down, bool up) const {
  value.Show(text);
  Allow(down, up);
}

// The sum is made in 64 bits and clamped before it is narrowed: INT_MAX with a step of 10 stays
// INT_MAX, and 5 with a step of -10 gives 0 if least is 0. least must not be above most.
int Stepped(int value, int step, int least, int most) {
  return int(std::clamp<int64_t>(int64_t(value) + step, least, most));
}

float RowList::Pitch() {
  return Theme::Get().sizes.row + Theme::Get().distances.neighbours;
}

void RowList::Fill(int count, const std::function<void(int, WindowItem&)>& fill) const {
  Window::EmptyHolder(*scroll, 0);
  const WindowItemBuilt built = [&fill](int index, Component& row) {
    // Each sender in the row gets the row's index before the caller's fill runs, so fill may still
    // change it.
    for (auto* const sender : row.Object().GetAllBelow<MUI_click_CallFunction_Int>(engine::Search::all))
      sender->param = index;
    fill(index, static_cast<WindowItem&>(row));
  };
  Window::BuildListGrid(count, 1, 0, Pitch(), GridAlignment::Side, *scroll, rowTemplate->Object(), *rowTemplate, {},
                        built);
}

Area RowList::Face() const {
  return Area(rowTemplate->Object(), {parts::ContentsOf(*scroll).Width(), parts::Sizes().row}).Inside(0.05f);
}

// Null if there is no such child or it carries no WindowItem.
const WindowItem* RowList::Row(int index) const {
  const SceneObject* const row = scroll->container->Child(index);
  return row ? row->Get<WindowItem>() : nullptr;
}

void RowList::ShowRow(int index) const {
  // View and row are parameters and not captures: the routine resumes a frame later, when this
  // lambda is gone, but parameters live on in the coroutine. The row is tested after the wait
  // because the list may have been refilled.
  const auto show = [](Ref<MUI_ClippedScroll> view, Ref<SceneObject> row) -> Routine {
    co_await engine::NextFrame();  // the view has measured its new contents by then
    if (row) view->EnsureVisible(row->Place().PointToWorld({0, -Pitch() / 2, 0}));
  };
  if (scroll->IsActive()) scroll->Run(show(scroll, scroll->container->Child(index)));
}

// The row needs at least two text meshes, the name first and the value second.
void RowList::Write(const WindowItem& row, const std::string& name, const std::string& value) {
  BuildPanel::Write(*row.textMeshes[0], name);
  BuildPanel::Write(*row.textMeshes[1], value);
}

}  // namespace game
