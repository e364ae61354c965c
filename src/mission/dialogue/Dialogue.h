// The game's box for messages, stories with portraits, and questions. Whoever asks waits while it is visible, then
// reads `result`; routines do that with one line, see Question.
//
// Nothing else takes input meanwhile, and an author's story may go round in a ring: after many of its texts without a
// break the box offers a way out of the game.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_setup_LineBreak;

struct DialogueLine {       // a page
  std::string characterId;  // "" in a plain message, else "#..."
  std::string text;
};

class Dialogue : public Behaviour {
  BEHAVIOUR(Dialogue, Behaviour)

 public:
  static void Show(const std::string& key);     // once all that came before it is read
  static void ShowNow(const std::string& key);  // for whom the queue has given the box
  static void Refuse(const std::string& key);   // shows why something cannot be done, and sounds like it
  static void ShowYesNo(const std::string& key, bool isDestructive = false);  // at once
  static bool IsVisible();
  static void Close();
  static void CountTextOfStory();  // one that has just been read

  void Yes();
  void Next();
  void Prev();
  void OnCreate() override;

  static inline Ref<Dialogue> instance;
  static inline bool yesNo = false;
  static inline bool result = false;
  static inline int shownTexts = 0;  // how many there were: the number of the last one
  static inline int agreedText = 0;  // the number of the last question that was answered with yes

  Ref<Renderer> picture;
  Ref<SceneObject> buttonClose, buttonYes, buttonNo, buttonNext, buttonPrev;
  Ref<SceneObject> buttonDestroy;  // stands in for yes when that deletes something
  Ref<SceneObject> buttonExit;
  Ref<Text3D> textPortrait, textMessage, textName;
  int maxLines = 10;
  // The two looks of the box, each from its lower right corner, and the buttons that both share.
  Ref<SceneObject> panelPortrait, panelMessage, buttons;

 private:
  void ShowPriv(const std::string& key);
  void ChooseLook(bool isPortrait);
  void InitializePages(const std::string& data);
  void InitializeMessage(const std::string& data);
  void InitializePortraits(const std::string& data);
  void CreateDialogueLine(const std::string& text, const std::string& characterId);
  void Repaint();
  SceneObject* FirstForPad() const;
  void ShowName(const std::string& id);
  bool IsLastPage() const { return currentPageIdx + 1 >= int(dialogueLines.size()); }

  bool asksToDestroy = false;
  int currentPageIdx = 0;
  int storyTextsInARow = 0;
  double closedAt = -INFINITY;  // unscaled seconds
  Ref<Text3D> tmCurrent;
  Ref<MUI_setup_LineBreak> lineBreaker;
  std::vector<DialogueLine> dialogueLines;
};

}  // namespace game
