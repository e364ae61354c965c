// One kind of module in detail: what it makes and uses in a cycle and, where it has a price, the button that builds it
// from the ship parts in the station's warehouse.
#pragma once

#include <array>

#include "economy/stations/FactoryManager.h"
#include "ui/common/Common.h"

namespace game {

class StationOverviewWindow;

class StationModuleWindow : public Behaviour {
  BEHAVIOUR(StationModuleWindow, Behaviour)

 public:
  struct WareLine {
    Ref<SceneObject> line;
    Ref<Renderer> icon;
    Ref<Text3D> text;
  };

  void Setup(eShip module);
  void Build();

  void OnDisable() override;

  Ref<Text3D> mName, descr, priceText;
  Ref<Text3D> stockText;  // the ship parts at hand
  WareLine output;
  Ref<SceneObject> creditsIcon;  // in the place of an output that is no ware
  Ref<SceneObject> usage;        // the heading of the inputs
  std::array<WareLine, 2> inputs;
  std::array<Vec3, 3> descrPlaces{};  // below so many inputs
  Ref<StationOverviewWindow> list;

 private:
  void PrintStock() const;
  void PrintChain(int count) const;
  static Routine ShowNewModule();

  eFactory factory = eFactory::num;
  eShip ship = eShip::num;
  int price = 0;         // in ship parts
  bool isBuilt = false;  // the scene is about to be loaded anew
};

}  // namespace game
