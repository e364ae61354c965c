// Where the player has put the items of the flight's display. Only moved items are stored, and only for the screen on
// which they were moved: another size or density brings the default layout back.
#pragma once

#include "graphics/letters/TextLayout.h"
#include "ui/common/Common.h"

namespace game {

class IngameUICustomize : public Behaviour {
  BEHAVIOUR(IngameUICustomize, Behaviour)

 public:
  void Load();
  void Save();
  void Reset();
  std::string GetChecksum() const;

  void SetPosition(SceneObject& go, Vec3 pos);  // in the world
  void StopDrag(SceneObject& go);               // it snaps into line with items of its shape
  int FindItemIdx(const SceneObject& go) const;

  // Texts lean to the third of the screen that their item is in.
  void UpdateTextStyle(const SceneObject& go) const;
  static void GetTextStyle(Vec3 pos, engine::TextAnchor& anchor, engine::TextAlignment& alignment);
  bool IsAlignTextMesh(const Text3D& tm) const;
  static Bounds GetBounds(const SceneObject& go, Bounds b = {});
  static std::string GetFullPath(const SceneObject& go);

  void OnCreate() override;
  void OnFrame() override;
  void OnPutAway() override { Save(); }
  void OnDestroy() override { Save(); }

  // Their order is stored data.
  std::vector<Ref<SceneObject>> moveableItemsCommon, moveableItemsRegular, moveableItemsBackMode;
  std::vector<Ref<Text3D>> alignTextMeshes;

 private:
  struct Item {
    Ref<SceneObject> object;
    // From its default place, which itself follows the side of a window that is resized.
    Vec3 offset{0};
    bool changedPos = false;
  };
  struct Signature {
    int width = 0, height = 0;
    float density = 0;
    bool operator==(const Signature&) const = default;
  };

  static constexpr int ver = 1;

  static Signature PresentScreen();
  void MoveItem(Item& item, Vec3 localPosition);

  std::vector<Item> allItems;
  bool anyChanged = false;
  Signature saveChecksum;  // of the screen that the places belong to
};

}  // namespace game
