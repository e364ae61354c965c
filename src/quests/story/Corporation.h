// How far the story of one corporation is. It runs from stage -1 to 15, five stages to a boss: two are told with an
// offer, two after a won job, and one hands over to the next boss. Each stage asks for 5 more reputation.
#pragma once

#include <array>
#include <string>

#include "state/nations/eNation.h"

namespace game {

class Corporation {
 public:
  static constexpr int kFirstStage = -1, kLastStage = 15;

  int GetCharacterIndex() const;  // of the present boss: 0 to 3
  char GetCharacterLetter() const { return char('A' + GetCharacterIndex()); }
  std::string GetCharacterName() const;
  int GetBossNum() const { return (lastBoss + 1) % kStagesOfABoss; }
  std::string Key(const std::string& suffix) const;  // of one of the present boss's texts

  // Whether the next stage is due: at all, as a boss's first words, with an offer, after a won job.
  bool ShowBoss() const;
  bool ShowBossIntro_m1_4_9_14() const { return lastBoss < 0 || (ShowBoss() && lastBoss % kStagesOfABoss == 4); }
  bool ShowBossOpen_m1_0_1_5_6_10_11() const { return ShowBoss() && lastBoss % kStagesOfABoss < 2; }
  bool ShowBossClose_2_3_7_8_12_13() const { return ShowBoss() && (GetBossNum() == 3 || GetBossNum() == 4); }

  std::string id;  // the middle of its texts' keys
  eNation nation = eNation::syndicate;
  int lastBoss = kFirstStage;  // the stage

  // Four each of syndicate, security and transport. Without the blank they are the ids of dialogue characters.
  static constexpr std::array characterName{"Odile Brask",  "Ferro Lund",  "Juno Brask", "Petrus Vale",
                                            "Ines Harrow",  "Dov Kessler", "Mara Quint", "Ruben Stahl",
                                            "Gus Tolliver", "Wen Akande",  "Rosa Lind",  "Abel Moss"};

 private:
  static constexpr int kStagesOfABoss = 5;
};

}  // namespace game
