/*
 * Finds the button's parts where none are assigned, and switches them between enabled and disabled
 * looks. Title, SetIcon and Toggle call Init first, so they can be used in any order, and the
 * search runs only once. Click just calls clickButton; derived buttons can extend it.
 */
#include "ui/elements/Button.h"

#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "physics/Collider.h"
#include "ui/common/IconAtlas.h"
#include "ui/elements/InteractionUtility.h"

namespace game::UI {

BEHAVIOUR_TABLE(Button) {
  table.Fields<&Button::materialEnabled, &Button::materialDisabled, &Button::bkg, &Button::texts, &Button::icon,
               &Button::collider>();
  table.Operation<&Button::Click>("Click");
  table.Operation<&Button::Toggle>("Toggle");
}

namespace {

// The first child whose mesh has as many corners as asked for.
template <class Fits>
MeshRenderer* FindChild(const SceneObject& object, Fits fits) {
  for (const SceneObject* child : object.Children()) {
    MeshRenderer* const renderer = child->Get<MeshRenderer>();
    if (renderer && renderer->mesh && fits(renderer->mesh->positions.size())) return renderer;
  }
  return nullptr;
}

}  // namespace

void Button::Init() {
  if (inited) return;
  inited = true;
  if (!bkg) bkg = Object().Get<MeshRenderer>();
  // The corner count tells the parts apart: a mesh with 4 is taken for the icon, one with more for
  // the background.
  if (!bkg) bkg = FindChild(Object(), [](size_t corners) { return corners > 4; });
  if (!collider) collider = Object().Get<Collider>();
  // Needs bkg settled by the lines above, since the collider may sit on the background's object.
  if (!collider && bkg) collider = bkg->Object().Get<Collider>();
  if (!icon) icon = FindChild(Object(), [](size_t corners) { return corners == 4; });
  if (texts.empty())
    for (Text3D* text : Object().GetAllBelow<Text3D>(engine::Search::all)) texts.push_back(text);
}

void Button::Title(const std::string& text) {
  Init();
  if (!texts.empty() && texts.front()) texts.front()->text = text;
}

void Button::SetIcon(AnyEnum type) {
  Init();
  if (icon) icon->mesh = IconAtlas::GetMesh(type);
}

void Button::Toggle(bool enable) {
  Init();
  const InteractionState state = enable ? InteractionState::Normal : InteractionState::Disabled;
  const MaterialPtr& look = enable ? materialEnabled : materialDisabled;
  // A material assigned for the state wins; without one, InteractionUtility looks for a match in
  // the group of the present material.
  if (bkg && look) {
    bkg->SetMaterial(look);
  } else if (bkg) {
    InteractionUtility::Set(*bkg, state);
  }
  if (icon) InteractionUtility::Set(*icon, state);
  // Only alpha changes, so the texts keep their colour.
  for (const Ref<Text3D>& text : texts)
    if (text) text->SetColor(text->GetColor().WithAlpha(enable ? 1.0f : 0.5f));
  if (collider) collider->SetEnabled(enable);
}

void Button::Click() {
  clickButton();
}

}  // namespace game::UI
