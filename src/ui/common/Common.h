// The engine's types that every control of the user interface works with, by their short names.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "base/AnyEnum.h"
#include "base/Callback.h"
#include "base/Callbacks.h"
#include "scene/Behaviour.h"
#include "ui/services/UiMessage.h"

namespace engine {
// Only declared, so that headers can hold these types in a Ref, a pointer or a shared_ptr without
// the graphics and physics headers. Code that uses their members includes the real header, as
// MUI_click_Effect.cpp does for Renderer. A shared_ptr allows this because it takes its deleter
// along from where it was made.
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

}  // namespace game
