// Finds out at launch whether the device can run the better shaders: it draws one test picture and looks at a pixel.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class TestShader : public engine::Behaviour {
  BEHAVIOUR(TestShader, Behaviour)

 public:
  static void Create();  // with its camera and its test square
  static int DetailFor(engine::Color pixel);

  void OnStart() override;

 private:
  engine::Color DrawTestPixel() const;
};

}  // namespace game
