// Draws a screen's layout smaller on large devices, so that buttons stay as large as a finger needs.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_setup_Scaler : public Behaviour {
  BEHAVIOUR(MUI_setup_Scaler, Behaviour)

 public:
  struct TestResolutionConfig {
    int width, height, dpi;
    bool PC;
    std::string screenshotName;
  };

  static constexpr float maxScreenHeightInMM = 90;
  static const std::vector<TestResolutionConfig> testResolutions;
  static inline int currTestResolutionsIndex = -1;
  static inline int testResolutionDownscale = 1;
  static inline std::vector<std::string> testScreenshotLanguages{"EN"};

  void UpdateScale();
  void OnCreate() override;
  void OnStart() override;

  bool updateOnAwake = true;

 private:
  Vec3 myScale{0};
};

}  // namespace game
