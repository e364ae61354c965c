// Which way up the device is held, and which way up the picture is shown on it.
#pragma once

namespace engine {

class Orientation {
 public:
  enum class Way { unknown, portrait, portraitUpsideDown, landscapeLeft, landscapeRight, faceUp, faceDown };

  static Way OfDevice();             // unknown on a desk
  static void SetOfDevice(Way way);  // in place of the system's answer
  static Way OfScreen();
  static void SetOfScreen(Way way);  // a wish to the system, which desks ignore
};

}  // namespace engine
