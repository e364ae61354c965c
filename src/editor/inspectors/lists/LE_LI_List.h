// Base of the scrolling lists from which the author picks. A tap on a row closes the list and then reports the entry; a
// row that cannot be chosen is faint, and tells why when it is tapped.
#pragma once

#include "editor/inspectors/framework/LevelEditorInspector.h"
#include "editor/inspectors/framework/PanelRows.h"

namespace game {

class Area;

enum class ListOrder { asGiven, byName };

class LE_LI_List : public LevelEditorInspector {
  BEHAVIOUR(LE_LI_List, LevelEditorInspector)

 public:
  // A list of its own for a panel, which stays open in that area.
  template <class List>
  static List& Embed(const Area& area) {
    List& list = EmbeddedObject(area).Add<List>();
    list.FurnishEmbedded(area);
    return list;
  }
  void Furnish(const Area& room);
  void ShowHelp(AnyEnum sign);  // until the next opening: it stands for the current node

  void Select(int idx);
  void ShowError(const std::string& err);
  void SetActiveItem(int idx);  // counts the rows in the order in which they were built

  // With one of these buttons a tap only marks a row, until the next opening.
  void ShowConfirmButton(const std::string& title);
  void ShowDeleteButton();
  void Confirm();
  void Delete();

  void OnLateFrame() override;

  Callback<int> itemSelected;  // a row was marked

 protected:
  using LevelEditorInspector::Show;
  void Show(const std::string& title, int count, ListOrder sort);
  void Build(int count);
  static void DisableItem(const WindowItem& row, const std::string& msg);
  Area RoomForSign(const WindowItem& row) const;  // before its name, which steps aside

  virtual void FurnishRows(Area area);
  virtual void ConfirmSelection(int idx) = 0;
  virtual void DeleteSelection(int idx) = 0;
  virtual void ItemBuilt(WindowItem& row, int idx) = 0;
  virtual bool FilterItems(int /*idx*/) const { return true; }

 private:
  struct Row {
    Ref<WindowItem> item;
    int entry;
  };

  static SceneObject& EmbeddedObject(const Area& area);
  void FurnishEmbedded(const Area& area);
  void BuildItem(int idx, WindowItem& row);
  void Sort();
  void Mark(int entry);
  void ToggleConfirm();
  void HideButton();

  PanelHead head;
  RowList list;
  std::vector<Row> rows;
  Ref<SceneObject> emptyInfo;
  Ref<SceneObject> btnConfirm, btnDelete;
  Ref<WindowItem> rowToShow;  // once the view has measured its contents
  float fullHeight = 0;
  int selectedIdx = -1;
  bool useConfirm = false;
  ListOrder sort = ListOrder::asGiven;
};

}  // namespace game
