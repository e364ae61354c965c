// The screen on which the player binds every action anew. It is built over the present scene when it opens.
//
// A row's button waits for the next press. What another action has already is asked about, and swapped. Each change
// counts and is stored at once, unless it would leave the screens without one of their buttons.
#pragma once

#include "flight/pad/ControllerMap.h"
#include "ui/common/Common.h"
#include "ui/services/Theme.h"

namespace game {

class Area;
class PadSign;
class Progressbar;

class RemapScreen : public Behaviour {
  BEHAVIOUR(RemapScreen, Behaviour)

 public:
  bool Open();  // false: the scene has no interface
  void Close();
  bool IsOpen() const { return bool(screen); }

  void OnFrame() override;

  bool showKeyboardAndMouse = false;  // their pages, beside the pad's
  Callback<> changed, closed;

 private:
  using Slot = ControllerMap::Slot;
  struct Row {
    Slot slot;
    Ref<PadSign> sign;
  };
  struct Choice {
    std::string text;
    Callback<> chosen;  // nothing: it only closes the box
  };

  void BuildList(const Area& area);
  void BuildRow(const Area& area, Slot slot);
  void ShowBindings();
  void ShowBox(const std::string& text, const std::vector<Choice>& choices, FrameLook main = FrameLook::accent);
  void CloseBox();
  void ClearSlot(Slot slot);
  void ClearSelected();
  bool IsSelected(const Row& row) const;
  void AskForButton(Slot slot);
  Routine Listen(Slot slot);
  void Offer(Slot slot, const engine::Binding& binding);
  void Take(const ControllerMap& wanted);
  void AskToReset();

  ControllerMap map;
  engine::InputSource page = engine::InputSource::pad;
  std::vector<Row> rows;
  Ref<SceneObject> screen, box, clearButton;
  Ref<Text3D> note;
  Ref<Progressbar> timeLeft;
  Vec2 screenSize{0};
  engine::RoutineHandle listening;
  int labelsVersion = 0;
};

}  // namespace game
