/*
 * Keeps messages and places of routines in one static line and gives the box to one at a time.
 * OnFrame shows a message that has come to the front, while a place there holds up all behind it
 * until its owner takes the turn through IsTurnOf or lets go of it.
 */
#include "mission/dialogue/DialogueQueue.h"

#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Fade.h"

namespace game {

BEHAVIOUR_TABLE(DialogueQueue) {}

void DialogueQueue::Add(const std::string& key) {
  // Only messages need OnFrame; places are asked about by their owners.
  if (!instance) CreateInstance();
  queue.push_back({.key = key});
}

DialogueQueue::Place DialogueQueue::Join() {
  auto place = std::make_shared<const char>();
  queue.push_back({.place = place, .isPlace = true});
  return place;
}

bool DialogueQueue::IsTurnOf(const Place& place) {
  // IsEmpty also clears abandoned places off the front, so it must run before front() is read.
  if (!IsBoxFree() || IsEmpty() || queue.front().place.lock() != place) return false;
  queue.pop_front();
  return true;
}

bool DialogueQueue::IsEmpty() {
  while (!queue.empty() && queue.front().isPlace && queue.front().place.expired()) queue.pop_front();
  return queue.empty();
}

void DialogueQueue::DropMessages() {
  std::erase_if(queue, [](const Waiting& message) { return !message.isPlace; });
}

// Nothing is handed on before it can be shown.
bool DialogueQueue::IsBoxFree() {
  return Dialogue::instance && !Dialogue::IsVisible() && !Fade::IsFadingOut();
}

void DialogueQueue::CreateInstance() {
  SceneObject& object = SceneObject::Create("DialogueQueue");
  object.KeepAcrossScenes();
  object.Add<DialogueQueue>();
}

void DialogueQueue::OnCreate() {
  instance = this;
}

void DialogueQueue::OnFrame() {
  if (!IsBoxFree() || IsEmpty() || queue.front().isPlace) return;
  const std::string key = std::move(queue.front().key);
  queue.pop_front();
  Dialogue::ShowNow(key);
}

}  // namespace game
