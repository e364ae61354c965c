// A part of a scene object: a renderer, a collider, a sound source or a piece of behaviour.
#pragma once

#include "scene/Kind.h"
#include "scene/Ref.h"

namespace engine {

class SceneObject;
class Transform;

class Component : public Tracked {
 public:
  using Self = Component;
  static const Kind& StaticKind();
  const Kind& GetKind() const { return *kind_; }

  SceneObject& Object() const { return *object_; }
  Transform& Place() const;

  // The component's own switch, beside its object's.
  void SetEnabled(bool enabled);
  bool IsEnabled() const { return enabled_; }
  bool IsActive() const;  // enabled, and its object active in the hierarchy

  // Hooks, in the order of a component's life. OnCreate runs once, inside the call that makes the object live; OnEnable
  // and OnDisable follow every switch of the object or the component; OnDestroy only comes after OnCreate.
  virtual void OnCreate() {}
  virtual void OnEnable() {}
  virtual void OnDisable() {}
  virtual void OnDestroy() {}

  ~Component() override = default;
  static void* operator new(size_t size);
  static void operator delete(void* memory, size_t size);

 protected:
  Component() = default;

 private:
  friend class SceneObject;
  friend class Lifecycle;
  friend class StepList;
  friend class Copier;
  friend class Routines;
  friend class SceneLoop;

  SceneObject* object_ = nullptr;
  const Kind* kind_ = nullptr;
  uint64_t born_ = 0;        // running number: behaviours step in the order of their creation
  uint32_t stepFrom_ = ~0u;  // first frame in which this may take its frame step; ~0 while it is off
  bool enabled_ = true;
  bool created_ = false;
  bool switchedOn_ = false;  // between OnEnable and OnDisable
  bool started_ = false;
  bool dying_ = false;  // marked on its own for destruction at the end of the frame
  uint8_t listed_ = 0;  // the step lists that hold this
  bool hasRoutines_ = false;
};

}  // namespace engine
