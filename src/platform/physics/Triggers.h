// Which colliders are inside which triggers, and the events when that changes. Only this folder uses it.
#pragma once

#include <vector>

#include "physics/Collider.h"

namespace engine {

class Triggers {
 public:
  static void Add(Collider& trigger);
  static void Remove(Collider& trigger);
  static void Raise();

 private:
  struct Watch;
  struct Event;
  static std::vector<Watch>& Watches();
  static std::vector<Event>& Events();
  static void Look(Watch& watch);
  static void Tell(const Event& event);
};

}  // namespace engine
