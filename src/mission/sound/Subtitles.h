// The line of text of the flight scene that goes with the radio.
#pragma once

#include <unordered_map>

#include "ui/common/Common.h"

namespace game {

class Subtitles : public Behaviour {
  BEHAVIOUR(Subtitles, Behaviour)

 public:
  // Time in seconds; below 0: as long as reading takes.
  static void Show(const std::string& txt, float time, const std::string& speaker = {});
  // Wraps and lays out these lines and names now, so that showing one of them allocates nothing.
  static void Prepare(const std::vector<std::string>& keys, const std::vector<std::string>& speakers = {});
  static void Clear();
  static bool AreVisible() { return instance && isVisible; }

  void OnCreate() override;
  void OnFrame() override;

  std::array<Ref<Text3D>, 2> subtitles;  // they always show the same
  Ref<Text3D> name;                      // of who speaks; may be none
  float nameHeight = 0;                  // above two lines of text
  Ref<SceneObject> bar;                  // shown with a line only; may be none

 private:
  struct Fitted {
    std::string lines;
    Vec3 scale;
  };
  void Write(const std::string& text);
  void Fit(const std::string& text);

  std::string line;                                // as it was given
  std::unordered_map<std::string, Fitted> fitted;  // by the text as it is given
  double showTime = 0;                             // when the line goes
  static inline Ref<Subtitles> instance;
  static inline bool isVisible = false;
};

}  // namespace game
