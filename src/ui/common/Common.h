// The engine's types that every control of the user interface works with, by their short names.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "base/AnyEnum.h"
#include "base/Callback.h"
#include "base/Callbacks.h"
#include "scene/Behaviour.h"

namespace engine {
class BoxCollider;
class Camera;
class Collider;
class Material;
class Mesh;
class MeshRenderer;
class Renderer;
class Text3D;
using MaterialPtr = std::shared_ptr<Material>;
using MeshPtr = std::shared_ptr<Mesh>;
}  // namespace engine

namespace game {

using engine::AnyEnum;
using engine::Argument;
using engine::Behaviour;
using engine::Bounds;
using engine::BoxCollider;
using engine::Callback;
using engine::Callbacks;
using engine::Camera;
using engine::Collider;
using engine::Color;
using engine::Component;
using engine::MaterialPtr;
using engine::MeshPtr;
using engine::MeshRenderer;
using engine::Name;
using engine::Receiver;
using engine::Ref;
using engine::Renderer;
using engine::Routine;
using engine::SceneObject;
using engine::Text3D;
using engine::Vec2;
using engine::Vec3;
using engine::Vec4;

using TriggerAction = Callbacks<>;

// The messages by which controls talk to each other.
struct UiMessage {
  static inline const Name Down{"Down"}, Up{"Up"}, Click{"Click"};  // from the player's finger
  static inline const Name TextChanged{"TextChanged"};              // the text of this object was set
  static inline const Name Calculate{"Calculate"};                  // its size or content was
  static inline const Name BreakNow{"BreakNow"};                    // its text must be wrapped now
  static inline const Name ContentsChanged{"ContentsChanged"};      // what the scroll view shows was
};

}  // namespace game
