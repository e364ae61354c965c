// The price on a button. What the player cannot pay is red and its button grey: a tap on that only says what is
// missing.
#pragma once

#include "ui/common/Common.h"

namespace game {

class AskedPrice : public Behaviour {
  BEHAVIOUR(AskedPrice, Behaviour)

 public:
  enum Terms { kCash, kLoan };  // with a loan the button works all the same

  // `words` stand for the bare price where they are given.
  static void Show(const Ref<Text3D>& text, int credits, const std::string& words = "", Terms terms = kCash);

  // For what is paid with something else than credits.
  static void Show(const Ref<Text3D>& text, const std::string& words, bool canPay) {
    Show(text, canPay ? 0 : INT32_MAX, words);
  }

  void OnFrame() override;

 private:
  struct Part {  // of the button, as it is when the price can be paid: a text, or something else that changes
    Ref<Renderer> renderer;
    MaterialPtr look;
    Ref<Text3D> text;
    Color color;
  };

  void Print();
  void FindParts();

  int price = 0, seenCredits = 0;
  Terms terms = kCash;
  std::vector<Part> parts;
};

}  // namespace game
