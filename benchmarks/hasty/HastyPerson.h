// Goes through the game without looking. Each deed has an aim, a plain tap or click, and a slip: a second click,
// Returns, typing, a palm on the screen. Each is tried out in a copy of the game, beside one in which only the aim was
// done: what then differs in the player's belongings, nobody has asked for.
//
// Wanted are only
// - a second tap that reaches the very control it was meant for, unless it deletes another thing;
// - what a second or third key does to a game, where the selection was in sight by then, unless something is lost;
// - that such keys confirm what a window of the workshop shows, place a copy, or lead out of the workshop;
// - that a key ends the line that is typed, that R jumps to the place that is shown on the star map, and that the back
//   key leads back, as long as nothing is gone;
// - a new game.
#pragma once

#include "hasty/Belongings.h"
#include "hasty/Timeline.h"
#include "soak/Hands.h"

namespace hasty {

class HastyPerson {
 public:
  HastyPerson(engine::GameDriver& game, uint32_t seed, double frame, bool hasTwoThumbs, soak::Logbook& logbook)
      : game_(game),
        seed_(seed),
        dice_(seed),
        frame_(frame),
        hasTwoThumbs_(hasTwoThumbs),
        logbook_(logbook),
        hands_(game, dice_, logbook) {}

  // Returns each kind of fault that was met, with what led there.
  std::map<std::string, std::string> Live(int deeds);

 private:
  struct Aim {
    engine::Vec2 pixel;
    bool isClick = false;  // with the mouse
    std::string name;
  };
  struct Slip {
    std::string name;
    std::function<void(Timeline&)> add;
    std::string target = {};  // of a tap: the path of what it is meant for
    int keys = 0;             // how many are pressed
    bool goesBack = false;    // it is the back key
    std::string typed = {};
    bool isPalm = false;
  };
  struct Outcome {
    Belongings belongings;
    std::string panels;        // that are open
    std::string taker;         // the path of what the last press has reached, by finger or by key
    bool isConfirmed = false;  // by a key, which has reached "Done"
    bool isMeant = false;      // a key has ended a line, or jumped
  };

  std::optional<soak::Control> ChooseControl();
  double InterestIn(const soak::Control& control);
  std::optional<Aim> ChooseAim();
  engine::Vec2 AnyPixel();
  void Do(Timeline& timeline, const Aim& aim) const;
  Outcome TryOut(const Aim* aim, const Slip* slip) const;
  Slip SecondTap(const Aim& aim);
  Slip TapElsewhere();
  Slip Keys();
  Slip Typing();
  Slip Palm();
  void Judge(const Aim& aim);
  void Judge(const Aim& aim, const Slip& slip, const Outcome& meant, const Outcome& idle);
  static bool IsWanted(const Slip& slip, const std::string& what, const std::string& had, const std::string& has);
  void GoOn(const Aim& aim);

  engine::GameDriver& game_;
  const uint32_t seed_;
  soak::Dice dice_;
  const double frame_;               // seconds
  const bool hasTwoThumbs_;          // the other one taps elsewhere within a quarter of a second
  std::map<std::string, int> uses_;  // of controls, by their place
  soak::Logbook& logbook_;
  soak::Hands hands_;
  std::map<std::string, std::string> faults_;
};

}  // namespace hasty
