// Darkens and brightens the screen around scene changes, with a hint to read meanwhile.
#pragma once

#include "ui/common/Common.h"

namespace game {

class Fade : public Behaviour {
  BEHAVIOUR(Fade, Behaviour)

 public:
  static void Out(float time);
  static void In(float time);
  static bool IsFadingOut();
  static bool IsFadingIn();
  static float GetVal();          // 0: clear, 1: dark
  static float RoomBesideHint();  // how opaque other texts may be: 0 while the hint is read
  static void ChangeHint();
  // For the next change, which waits in the dark until it is read or anything is pressed. Empty: any will do.
  static void Suggest(const std::string& hint);
  static bool IsHintRead();
  static void SetText(const std::string& t);
  static void InitHints();

  void OnCreate() override;
  void OnFrame() override;

  static inline Ref<Fade> instance;
  static inline std::string text;  // the present hint

  Ref<Renderer> screen;
  Ref<Text3D> textM, textS;  // the hint and its shadow
  bool fadeInOnAwake = true;
  Color color{0.5f, 0.5f, 0.5f, 1};

 private:
  void Begin(bool in, float time);
  void UpdateScreen();
  double Now() const;

  bool fade = false, fadeIn = false;
  double StartTime = -2;
  float duration = 1;
  int black = 0;
  double readUntil = 0;  // unscaled seconds
  Color textColor, textShadowColor;
  static inline std::vector<int> hintsNums;
  static inline std::string suggested;
};

}  // namespace game
