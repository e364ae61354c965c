#include "ui/scrolling/MUI_ReleseButtonOnScrolling.h"

#include "ui/common/MUI_Input.h"

namespace game {

BEHAVIOUR_TABLE(MUI_ReleseButtonOnScrolling) {}

void MUI_ReleseButtonOnScrolling::OnStart() {
  pos = Place().LocalPosition();
}

void MUI_ReleseButtonOnScrolling::OnFrame() {
  const Vec3 moved = Place().LocalPosition() - pos;
  if (glm::dot(moved, moved) <= 0.001f) return;
  pos = Place().LocalPosition();
  const Ref<SceneObject> pressed = std::exchange(MUI_Input::MUIObject, nullptr);
  if (pressed) pressed->Send(UiMessage::Up);  // it may be a panel, which does not listen
}

}  // namespace game
