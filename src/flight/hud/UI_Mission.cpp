/*
 * Keeps one static list of display items and passes each call to those of the wanted kind, so a
 * caller need not know which items show a value. Items join through Register when they are
 * created. A slot can be empty, so each walk tests it before use.
 */
#include "flight/hud/UI_Mission.h"

#include <ranges>

#include "flight/hud/Gauges.h"
#include "graphics/Text3D.h"

namespace game {

// The view reads `items` while it is walked, so the body of such a loop must not register an item:
// growing the vector would invalidate the walk.
auto UI_Mission::ItemsOf(eUIMissionItem type) {
  return items | std::views::filter([type](const auto& item) { return item && item->type == type; });
}

void UI_Mission::Register(UI_Mission_Item& item) {
  // Searches from the back: of four slots with the second and fourth empty, the fourth is filled.
  // The list grows only when none is free.
  const auto slot = std::find_if(items.rbegin(), items.rend(), [](const auto& other) { return !other; });
  if (slot == items.rend()) return items.push_back(item);
  *slot = item;
}

void UI_Mission::Show(eUIMissionItem type, bool visible) {
  // By index: what is shown for the first time may register more items.
  for (size_t i = 0; i < items.size(); ++i)
    if (items[i] && items[i]->type == type) items[i]->Object().SetActive(visible);
}

void UI_Mission::UpdateTemperature(eUIMissionItem type, float temp, bool hideIfTempZero) {
  // Comes before the filling, so that items which register on being shown also get the value.
  if (hideIfTempZero) Show(type, temp > 0.001f);
  for (const auto& item : ItemsOf(type))
    if (item->renderer) item->renderer->SetFloat(Gauges::kProgress, engine::Clamp01(temp));
}

void UI_Mission::UpdateText(eUIMissionItem type, int ammo, bool hideParentIfAmmoZero) {
  for (const auto& item : ItemsOf(type)) {
    if (hideParentIfAmmoZero && item->Object().Parent()) item->Object().Parent()->SetActive(ammo > 0);
    if (item->textMesh) item->textMesh->text = std::to_string(ammo);
  }
}

void UI_Mission::ChangeColor(eUIMissionItem type, Color color) {
  for (const auto& item : ItemsOf(type))
    if (item->renderer) item->renderer->SetColor(color);
}

void UI_Mission::SetTextColor(Color color) {
  for (const auto& item : items)
    if (item && item->textMesh) item->textMesh->SetColor(color);
}

}  // namespace game
