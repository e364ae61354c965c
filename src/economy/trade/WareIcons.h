// The picture of each ware, as a material for a plain square. One object holds them for all scenes.
#pragma once

#include "economy/trade/eWare.h"
#include "ui/common/Common.h"

namespace game {

class WareIcons : public Behaviour {
  BEHAVIOUR(WareIcons, Behaviour)

 public:
  static constexpr const char* kTemplate = "_PARAMETERS/WareIcons";

  static MaterialPtr GetIcon(eWare w);  // none for `num`

  void OnCreate() override;

  std::vector<MaterialPtr> icons;

 private:
  static inline Ref<WareIcons> instance;
};

}  // namespace game
