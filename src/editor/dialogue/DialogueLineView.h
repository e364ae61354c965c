// One speaker's turn in the dialogue panel: the portrait with its buttons, and as many pages as the text needs.
#pragma once

#include "ui/builders/Build.h"

namespace game {

class MultilineInputColliderSink;
class MultilineInputColliderSinkSender;

class DialogueLineView : public Behaviour {
  BEHAVIOUR(DialogueLineView, Behaviour)

 public:
  static constexpr float kPageStep = 3.72f;  // from one page to the next

  // Its object stands at the middle of the first page's top.
  static DialogueLineView& Create(const Area& rows);

  void SetCharacterId(const std::string& id);
  const std::string& GetCharacterId() const { return characterId; }
  void SetText(const std::string& text);
  const std::string& GetText() const;
  void SetTypesAtOnce(bool typesAtOnce);  // as soon as it is seen

  int CountPages() const;
  void RemovePage(int idx);
  void RemoveEmptyPages();

  Callback<> onTextChanged;
  Callback<const std::string&, const std::string&> onSignsDropped;  // what was typed, and what is left of it
  Callback<> onPagesChanged;                                        // it may have none left
  Callback<> onBrowse, onEdit;

 private:
  void BuildPortrait(Area column);
  void BuildField();
  Area TextAreaOf(SceneObject& box) const;
  MultilineInputColliderSinkSender& CreatePage();
  void DropSeparators(const std::string& text);

  std::string characterId;
  Vec2 pageSize{0}, firstPage{0};
  Ref<MeshRenderer> renderer;  // the portrait
  Ref<MUI_click_Effect> btnEditCharacter;
  Ref<MultilineInputColliderSink> inputSink;
};

}  // namespace game
