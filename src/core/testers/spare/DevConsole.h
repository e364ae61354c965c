// Shows log lines on the screen, for whoever tries the game without a computer beside it. Lines that came before there
// was a console are shown when it starts.
#pragma once

#include "ui/common/Common.h"

namespace game {

class DevConsole : public Behaviour {
  BEHAVIOUR(DevConsole, Behaviour)

 public:
  static void Log(const std::string& log);
  static void Clear();
  static bool IsLogging() { return bool(instance); }

  void OnCreate() override;
  void OnStart() override;
  void OnDestroy() override;

  Ref<Text3D> textUI;
  bool outputToGUI = true;
  bool outputToDebugLog = true;
  std::vector<std::string> filterLogPrefixes;  // empty: all lines are shown

 private:
  static constexpr float fontSizeMM = 2.5f;

  void ShowLine(const std::string& log);
  bool PassesFilter(const std::string& log) const;
  std::string Wrap(std::string line) const;
  void DropLinesBeyondScreen();
  Vec2 SizeInPixels(const std::string& text) const;

  static inline Ref<DevConsole> instance;
  static inline std::string startText;
};

}  // namespace game
