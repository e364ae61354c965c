// A long text, one page of lines at a time.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_multipage_text : public Behaviour {
  BEHAVIOUR(MUI_multipage_text, Behaviour)

 public:
  void PrepareText(std::string t);
  void SetTextInternal(std::string t);
  void ShowLines();
  void Next();
  void Prev();
  void CloseNow();
  static bool IsEmpty(std::string_view line);

  void OnCreate() override;
  void OnEnable() override;
  void OnStart() override;

  // Anything below 1 counts as 1, so that paging always moves on.
  int maxLines = 12;
  bool activateOnStart = false;
  // Goes back to the first page at each enabling.
  bool resetOnOpen = false;
  bool closeOnEnd = false;
  // Passes the text through Trl::Get before it is wrapped.
  bool translate = false;
  Ref<SceneObject> buttonClose, buttonNext, buttonPrev;
  // If unset, the text on the object itself is used.
  Ref<Text3D> text;

 private:
  std::vector<std::string> lines;
  int lineToShow = 0;
};

}  // namespace game
