/*
 * Joins three lists of scene objects into one flat list at creation and keeps the player's changes
 * to their local places there. An item is known by its index in that list, in memory and in the
 * store alike. Load and SetPosition, and through it StopDrag, change places by way of MoveItem,
 * which keeps the offset, the flags and the signature of the screen in step. OnFrame and Save
 * compare that signature with the present screen before they trust the places. The list has to be
 * filled before Load runs.
 */
#include "mission/hud/IngameUICustomize.h"

#include "base/Numbers.h"
#include "base/Text.h"
#include "core/services/GameExtensions.h"
#include "core/services/MUI_data.h"
#include "data/Store.h"
#include "graphics/Camera.h"
#include "graphics/Screen.h"
#include "graphics/Text3D.h"
#include "ui/common/MUI_Input.h"

namespace game {

using engine::Store;

BEHAVIOUR_TABLE(IngameUICustomize) {
  table.Fields<&IngameUICustomize::moveableItemsCommon, &IngameUICustomize::moveableItemsRegular,
               &IngameUICustomize::moveableItemsBackMode, &IngameUICustomize::alignTextMeshes>();
}

namespace {

// The layout is read only if the text under this key equals GetChecksum(), so both keys are
// written and deleted together.
constexpr const char* kLayoutSignatureKey = "UICustomizeChecksum";
constexpr const char* kLayoutKey = "UICustomizeSave";  // "index;x;y" for each moved item, joined by ";"
constexpr float kSnapDistance = 0.2f;
// Shapes of 2 by 1 and 1.8 by 1 differ by 0.2 and may line up; 2 by 1 and 1 by 1 differ by 1 and
// do not.
constexpr float kSimilarShape = 0.3f;  // most difference of width by height

void FlushLayout() {
  if (!Store::Flush()) engine::Log::Error("The layout of the flight's controls could not be stored");
}

}  // namespace

void IngameUICustomize::OnCreate() {
  // With 5 common and 2 regular items, the first of the back mode gets index 7. Null entries are
  // kept, so that later indices do not shift.
  for (const auto* const list : {&moveableItemsCommon, &moveableItemsRegular, &moveableItemsBackMode})
    for (const Ref<SceneObject>& object : *list) allItems.push_back({object});
  Load();
}

void IngameUICustomize::OnFrame() {
  if (anyChanged && saveChecksum != PresentScreen()) Reset();
}

IngameUICustomize::Signature IngameUICustomize::PresentScreen() {
  return {engine::Screen::Width(), engine::Screen::Height(), engine::Screen::Density()};
}

std::string IngameUICustomize::GetChecksum() const {
  const Signature screen = PresentScreen();
  // Of the lists only the lengths enter here. A new order at the same length needs a higher ver,
  // or stored places would go to the wrong items.
  return fmt::format("{};{};{};{};{};{};{}", ver, moveableItemsCommon.size(), moveableItemsRegular.size(),
                     moveableItemsBackMode.size(), screen.width, screen.height, engine::ToText(screen.density));
}

void IngameUICustomize::Load() {
  if (Store::Plain().GetText(kLayoutSignatureKey) != GetChecksum()) return;
  const std::string data = Store::Plain().GetText(kLayoutKey);
  const std::vector<std::string_view> fields = engine::Split(data, ';');
  if (fields.size() % 3 != 0) return;
  for (size_t i = 0; i < fields.size(); i += 3) {
    const int index = engine::IntOr(fields[i], -1);
    // A field that is no number becomes -1 and is skipped with its item; the other items are still
    // placed.
    if (index < 0 || size_t(index) >= allItems.size() || !allItems[size_t(index)].object) continue;
    Item& item = allItems[size_t(index)];
    const float z = item.object->Place().LocalPosition().z;
    // This also marks the item as changed, so the next Save writes it again and does not drop what
    // was loaded.
    MoveItem(item, {engine::FloatOr(fields[i + 1], 0), engine::FloatOr(fields[i + 2], 0), z});
  }
}

void IngameUICustomize::Save() {
  if (!anyChanged || saveChecksum != PresentScreen()) return;
  std::vector<std::string> moved;
  for (size_t i = 0; i < allItems.size(); ++i) {
    if (!allItems[i].changedPos) continue;
    if (!allItems[i].object) return;  // the scene is being taken down: what is stored is complete
    const Vec3 place = allItems[i].object->Place().LocalPosition();
    // Item 3 at (1.5, -2) becomes "3;1.5000;-2.0000". The depth is left out, and Load keeps the
    // item's own.
    moved.push_back(fmt::format("{};{};{}", i, engine::ToFixedText(place.x, 4), engine::ToFixedText(place.y, 4)));
  }
  Store::Plain().SetText(kLayoutSignatureKey, GetChecksum());
  Store::Plain().SetText(kLayoutKey, engine::Join(moved, ";"));
  FlushLayout();
}

void IngameUICustomize::Reset() {
  for (Item& item : allItems) {
    // Taking off the offset keeps shifts made by others. A default of 5 moved to 7 has the offset
    // 2; if the window's side then shifts it to 8, it returns to 6.
    if (item.object && item.changedPos) MoveItem(item, item.object->Place().LocalPosition() - item.offset);
    // MoveItem has just set changedPos and anyChanged, so both are cleared after it.
    item = {item.object};
  }
  anyChanged = false;
  Store::Plain().Delete(kLayoutSignatureKey);
  Store::Plain().Delete(kLayoutKey);
  FlushLayout();
}

void IngameUICustomize::MoveItem(Item& item, Vec3 localPosition) {
  // The offset is summed before the new place is set, since it needs the old one. The object must
  // not be null.
  item.offset += localPosition - item.object->Place().LocalPosition();
  item.object->Place().SetLocalPosition(localPosition);
  UpdateTextStyle(*item.object);
  item.changedPos = anyChanged = true;
  saveChecksum = PresentScreen();
}

int IngameUICustomize::FindItemIdx(const SceneObject& go) const {
  const auto item = std::ranges::find_if(allItems, [&go](const Item& other) { return other.object == &go; });
  return item == allItems.end() ? -1 : int(item - allItems.begin());
}

void IngameUICustomize::SetPosition(SceneObject& go, Vec3 pos) {
  const int index = FindItemIdx(go);
  if (index < 0 || pos == go.Place().Position()) return;
  MoveItem(allItems[size_t(index)], go.Parent() ? go.Parent()->Place().PointFromWorld(pos) : pos);
}

void IngameUICustomize::StopDrag(SceneObject& go) {
  const Bounds own = GetBounds(go);
  if (own.Size().y == 0) return;
  // The snap distance is the first limit, and each closer item lowers it. The axes are
  // independent: x may come from one item and y from another.
  Vec2 nearest(kSnapDistance * MUI_data::scale), way(0);
  for (const Item& item : allItems) {
    if (!item.object || item.object == &go || !item.object->IsActiveInHierarchy()) continue;
    const Bounds other = GetBounds(*item.object);
    if (other.Size().y == 0) continue;
    if (std::abs(other.Size().x / other.Size().y - own.Size().x / own.Size().y) > kSimilarShape) continue;
    for (const int axis : {0, 1}) {
      const float apart = other.Center()[axis] - own.Center()[axis];
      if (std::abs(apart) >= nearest[axis]) continue;
      nearest[axis] = std::abs(apart);
      way[axis] = apart;
    }
  }
  SetPosition(go, go.Place().Position() + Vec3(way, 0));
}

void IngameUICustomize::UpdateTextStyle(const SceneObject& go) const {
  for (Text3D* const text : go.GetAllBelow<Text3D>(engine::Search::all))
    if (IsAlignTextMesh(*text)) GetTextStyle(go.Place().Position(), text->format.anchor, text->format.alignment);
}

void IngameUICustomize::GetTextStyle(Vec3 pos, engine::TextAnchor& anchor, engine::TextAlignment& alignment) {
  const Camera* const camera = MUI_Input::GetCamera();
  if (!camera) return;
  // A sixth of the view is half of its middle third. In a view 12 wide the middle reaches from -2
  // to 2, so -3 gives 0, 1 gives 1 and 5 gives 2.
  const Vec2 sixth = GameExtensions::GetCameraFrustrumSizeAt(*camera, pos.z) / 6.0f;
  const Vec2 place(pos - camera->Place().Position());
  const auto third = [&](int axis) { return place[axis] < -sixth[axis] ? 0 : place[axis] < sixth[axis] ? 1 : 2; };
  alignment = engine::TextAlignment(third(0));
  // The casts rely on the order of the enum values. Rows count from the top: top right is 3 * 0 +
  // 2 = 2, bottom left is 3 * 2 + 0 = 6.
  anchor = engine::TextAnchor(3 * (2 - third(1)) + third(0));
}

bool IngameUICustomize::IsAlignTextMesh(const Text3D& tm) const {
  return std::ranges::any_of(alignTextMeshes, [&tm](const Ref<Text3D>& text) { return text == &tm; });
}

Bounds IngameUICustomize::GetBounds(const SceneObject& go, Bounds b) {
  if (const Renderer* const renderer = go.Get<Renderer>()) {
    const Bounds box = renderer->WorldBounds();
    if (box.Size().x > 0 || box.Size().y > 0) b.Add(box);
  }
  for (const SceneObject* const child : go.Children())
    if (child->IsActive()) b = GetBounds(*child, b);
  return b;
}

std::string IngameUICustomize::GetFullPath(const SceneObject& go) {
  return (go.Parent() ? GetFullPath(*go.Parent()) : "") + "/" + go.GetName();
}

}  // namespace game
