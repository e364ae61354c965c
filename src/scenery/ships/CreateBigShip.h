// Gives a big ship its hull when it is created. Ships of one model number look alike, in every battle.
#pragma once

#include <string>

#include "scene/Behaviour.h"

namespace game {

class CreateBigShip : public engine::Behaviour {
  BEHAVIOUR(CreateBigShip, Behaviour)

 public:
  // Makes the library ready, which takes longer than a frame has to spare: call it on the template before the battle.
  void Prepare();

  void OnCreate() override;

  int length = 2;                                              // middle sections
  int lengthMax = 0;                                           // above `length`: their number is drawn between the two
  engine::Ref<engine::SceneObject> creator;                    // the library
  std::string creatorPath;                                     // of its template, which is built only when a ship is
  std::string front = "_Front", mid = "_Mid", back = "_Back";  // its groups
};

}  // namespace game
