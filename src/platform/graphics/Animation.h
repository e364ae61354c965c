// Plays clips on its object and the parts below it.
#pragma once

#include "graphics/AnimationClip.h"
#include "scene/Behaviour.h"

namespace engine {

class Animation : public Behaviour {
  BEHAVIOUR(Animation, Behaviour)
 public:
  std::vector<AnimationClipPtr> clips;
  float speed = 1;

  // From its start, also when it is playing. False when there is no clip of that name.
  bool Play(const std::string& name);
  void Stop() { playing_ = nullptr; }
  bool IsPlaying() const { return playing_ != nullptr; }

  void OnFrame() override;

 private:
  void Show() const;

  AnimationClipPtr playing_;
  std::vector<Ref<SceneObject>> parts_;  // one for each track
  float time_ = 0;
};

}  // namespace engine
