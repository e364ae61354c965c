// Runs the nodes of the current campaign when something has happened in the game. It lives on an object of its own that
// survives scene loads and on which the campaign's dialogues run.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "scene/Behaviour.h"
#include "state/player/Handles.h"

namespace game {

class LogicManager : public engine::Behaviour {
  BEHAVIOUR(LogicManager, Behaviour)

 public:
  static void Init();  // makes sure that the current campaign's nodes are there
  static void Reset();
  static void StepLogic();
  static bool IsStepping();
  static void PrepareNextChapter();
  static void BuildWorld();
  static const std::vector<LogicNodePtr>& GetNodes() { return nodes; }
  static LogicNodePtr GetNode(int id);
  static std::string GetSaveString();
  static void LoadFromString(std::string_view str);
  // Saves name nodes by their places in the story's file, which move when its author deletes some. So a save also holds
  // this mark of what the file has up to the last node that is named. 0 if there is none, and in every campaign that is
  // no project of the player's own.
  static int GetStoryMark();
  static bool IsOtherStory(int savedMark);  // asked right after the save was read
  static std::string GetActiveNodes();      // for testers
  static void RunCoroutine(engine::Routine routine);

  // Texts of the story that are open or wait for their turn. They are saved, and told again at a loaded game's first
  // step.
  static void AddUnreadText(const std::string& textID) { unreadTexts.push_back(textID); }
  static void RemoveUnreadText(const std::string& textID);
  static bool HasUnreadTexts() { return !unreadTexts.empty(); }

  // The campaign is finished, and "The end" has not been seen yet. This is saved, too.
  static bool IsEndDue() { return isEndDue; }
  static void SetEndIsDue(bool isDue) { isEndDue = isDue; }

  void OnCreate() override;

  std::vector<LogicNodePtr> compiledNodes;  // set before it is switched on

 private:
  static void Discard();
  static void StepOnce();

  static inline std::vector<LogicNodePtr> nodes;  // in the order in which they fire
  static inline std::vector<std::string> unreadTexts;
  static inline bool isEndDue = false;
  static inline bool mustRetell = false;
  static inline engine::Ref<LogicManager> instance;
  static inline std::string campaignId;
  static inline bool nextChapterFound = true;

  bool firstStep = false;
};

}  // namespace game
