#include "mission/dialogue/DialogueQueue.h"

#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Fade.h"

namespace game {

BEHAVIOUR_TABLE(DialogueQueue) {}

void DialogueQueue::Add(const std::string& key) {
  if (!instance) CreateInstance();
  queue.push_back(key);
}

void DialogueQueue::CreateInstance() {
  SceneObject& object = SceneObject::Create("DialogueQueue");
  object.KeepAcrossScenes();
  object.Add<DialogueQueue>();
}

void DialogueQueue::OnCreate() {
  instance = this;
}

// A message is handed on only when it will be shown.
void DialogueQueue::OnFrame() {
  if (queue.empty() || !Dialogue::instance || Dialogue::IsVisible() || Fade::IsFadingOut()) return;
  const std::string key = std::move(queue.front());
  queue.pop_front();
  Dialogue::Show(key);
}

}  // namespace game
