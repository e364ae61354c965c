// One stock of the trade screen: whose it is, its free space, and its wares in pages of six, the dearest first.
#pragma once

#include "economy/trade/WarehouseWindow.h"

namespace game {

class MUI_click_Effect;
class WareTag;

class WarehouseList : public Behaviour {
  BEHAVIOUR(WarehouseList, Behaviour)

 public:
  static constexpr int kTags = 6;

  void Setup(ShopDataPtr stock);
  void SetupNull();  // no ship here has a hold
  void Next();
  void Prev();
  void Mark(eWare ware, const ShopData* from);  // its tag, if the deal takes it from this stock

  Ref<Text3D> shopNameText, shopSpace;
  Ref<SceneObject> pager;  // holds the next three
  Ref<MUI_click_Effect> nextButton, prevButton;
  Ref<Text3D> pageText;
  Ref<SceneObject> tagPrefab;
  float tagDistance = 1.8f;
  float headingWidth = 5;        // for the name and, behind it, the free space
  bool selectFirstItem = false;  // with the pad

 private:
  void PrintHeading(const std::string& name, const std::string& second) const;
  void CreateTags();
  void Refresh(int direction);
  void RefreshPager();
  void GuidePad(int direction) const;

  int wareIndex = 0;  // of the first one shown
  std::vector<Ref<WareTag>> tags;
  ShopDataPtr shop;
  std::vector<eWare> wares;
  eWare marked = eWare::num;
};

}  // namespace game
