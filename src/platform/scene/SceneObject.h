// An object of a scene: a name, a place in the tree and in space, and the components that make it do something.
#pragma once

#include <array>
#include <span>
#include <string>
#include <vector>

#include "base/Name.h"
#include "scene/Argument.h"
#include "scene/Component.h"
#include "scene/Ref.h"
#include "scene/Transform.h"

namespace engine {

enum class Search { active, all };           // all: inactive objects and components, too
enum class Receiver { optional, required };  // required: a message that nobody takes is an error line
enum class KeepPlace { inWorld, local };

class alignas(64) SceneObject final : public Tracked {
 public:
  // A new object is live at once where its parent is; one made inactive gets its hooks when it is switched on, so
  // that it can be put together first. Without a parent it stands at the top of the present scene.
  static SceneObject& Create(std::string_view name, SceneObject* parent = nullptr);
  static SceneObject& CreateInactive(std::string_view name, SceneObject* parent = nullptr);

  // A copy takes the whole tree with its authored fields as they are now; run-time state starts afresh, and references
  // inside the tree point into the copy. It keeps the local place below its new parent.
  static SceneObject& Copy(const SceneObject& source, SceneObject* parent = nullptr);
  static SceneObject& CopyAt(const SceneObject& source, Vec3 position, const Quat& turn, SceneObject* parent = nullptr);
  static SceneObject& CopyInactive(const SceneObject& source, SceneObject* parent = nullptr);

  // At the end of the frame; until then the object can be found and read, but takes no more steps.
  static void Destroy(SceneObject* object);
  static void Destroy(Component* component);
  static void Destroy(SceneObject* object, float seconds);  // after so much game time, whether it is active or not
  // Inside the call: gone from its parent, from searches, casts and messages.
  static void DestroyNow(SceneObject* object);
  static void DestroyNow(Component* component);

  ~SceneObject() override;

  const std::string& GetName() const { return name_; }
  void SetName(std::string_view name) { name_ = name; }
  int Layer() const { return layer_; }
  void SetLayer(int layer) { layer_ = layer; }
  void SetLayerOfAll(int layer);  // of the object and all below it
  // How opaque this is drawn, with all below it: windows fade in, and what cannot be used is faint. Pictures and texts
  // of the interface heed it.
  void SetOpacity(float opacity) { opacity_ = opacity; }
  float Opacity() const { return opacity_; }
  float OpacityInHierarchy() const;
  Name Tag() const { return tag_; }
  void SetTag(Name tag) { tag_ = tag; }

  Transform& Place() { return place_; }
  const Transform& Place() const { return place_; }

  void SetActive(bool active);
  bool IsActive() const { return active_; }                        // its own flag
  bool IsActiveInHierarchy() const { return activeInHierarchy_; }  // and all above it are on, too
  bool IsDying() const;                                            // it goes at the end of the frame

  SceneObject* Parent() const { return parent_ && !parent_->isHolder_ ? parent_ : nullptr; }
  void SetParent(SceneObject* parent, KeepPlace keep = KeepPlace::inWorld);
  bool IsWithin(const SceneObject& other) const;  // is it, or is below it
  std::span<SceneObject* const> Children() const { return children_; }
  int ChildCount() const { return int(children_.size()); }
  SceneObject* Child(int index) const;
  int ChildIndex() const;
  void SetChildIndex(int index);
  SceneObject* Child(std::string_view name) const;       // inactive ones, too
  SceneObject* Descendant(std::string_view path) const;  // "A/B"
  SceneObject* FindBelow(std::string_view name) const;   // depth first, inactive ones, too

  // Grows along the tree, parents before children: what lies above what when all else is equal.
  uint32_t TreeOrder() const;

  // Keeps this top object, with all below it, when another scene is loaded.
  void KeepAcrossScenes();
  bool IsKept() const;

  template <class T>
  T& Add() {
    static_assert(std::is_same_v<typename T::Self, T>, "the class lacks its BEHAVIOUR or COMPONENT line");
    T* component = new T();
    Attach(*component, T::StaticKind());
    return *component;
  }
  Component* Add(const Kind& kind);

  // Components by class, base class or interface; none when there is no such one.
  template <class T>
  T* Get() const {
    for (Component* component : components_)
      if (T* found = As<T>(component)) return found;
    return nullptr;
  }
  template <class T>
  std::vector<T*> GetAll() const {
    std::vector<T*> found;
    for (Component* component : components_)
      if (T* match = As<T>(component)) found.push_back(match);
    return found;
  }
  template <class T>
  T& GetOrAdd() {
    T* component = Get<T>();
    return component ? *component : Add<T>();
  }
  template <class T>  // on this object or its nearest ancestor
  T* GetUpwards() const {
    for (const SceneObject* object = this; object; object = object->Parent())
      if (T* found = object->Get<T>()) return found;
    return nullptr;
  }
  template <class T>  // on this object, then below it, depth first
  T* GetBelow(Search search = Search::active) const {
    if (search == Search::active && !activeInHierarchy_) return nullptr;
    if (T* found = Get<T>()) return found;
    for (const SceneObject* child : children_)
      if (T* found = child->GetBelow<T>(search)) return found;
    return nullptr;
  }
  template <class T>
  std::vector<T*> GetAllBelow(Search search = Search::active) const {
    std::vector<T*> found;
    CollectBelow(search, found);
    return found;
  }
  template <class T>
  void CollectBelow(Search search, std::vector<T*>& found) const {
    if (search == Search::active && !activeInHierarchy_) return;
    for (Component* component : components_)
      if (T* match = As<T>(component)) found.push_back(match);
    for (const SceneObject* child : children_) child->CollectBelow(search, found);
  }
  std::span<Component* const> Components() const { return components_; }  // some may be gone already

  // Everywhere in the loaded scene and among the kept objects.
  static SceneObject* Find(std::string_view name);  // active ones only
  static std::vector<SceneObject*> TopObjects();
  template <class T>
  static T* FindFirst(Search search = Search::active) {
    for (const SceneObject* holder : Holders())
      for (const SceneObject* top : holder->children_)
        if (T* found = top->GetBelow<T>(search)) return found;
    return nullptr;
  }
  template <class T>
  static std::vector<T*> FindAll(Search search = Search::active) {
    std::vector<T*> found;
    for (const SceneObject* holder : Holders())
      for (const SceneObject* top : holder->children_) top->CollectBelow(search, found);
    return found;
  }

  // Calls the operation of that name on every component of this one object that has it, at once, in order, whether
  // the object is active or not. An argument that a component does not take is dropped for it.
  bool Send(Name message, const Argument& argument = {}, Receiver receiver = Receiver::optional);
  // The same for the object and all below it.
  void Broadcast(Name message, const Argument& argument = {});

  // For the colliders, which must know who moved: from now on the object is listed when its place in the world has
  // changed, once until the list is taken.
  void TrackMoves();
  static bool HasMoved() { return !moved_.empty(); }
  static void TakeMoved(std::vector<SceneObject*>& moved);  // replaces what the vector held

  static void* operator new(size_t size);
  static void operator delete(void* memory, size_t size);

 private:
  friend class Transform;
  friend class Lifecycle;
  friend class Copier;
  friend class Scenes;
  friend class Templates;
  friend class SceneLoop;

  explicit SceneObject(std::string_view name) : place_(*this), name_(name) {}
  template <class T>
  static T* As(Component* component) {
    if (component->IsGone()) return nullptr;
    if constexpr (std::is_same_v<T, Component>) {
      return component;
    } else if constexpr (std::is_base_of_v<Component, T>) {
      return component->GetKind().Is(T::StaticKind()) ? static_cast<T*>(component) : nullptr;
    } else {
      return dynamic_cast<T*>(component);
    }
  }
  void Enter(SceneObject* parent);
  void HangBelow(SceneObject& parent);
  void ListMoved();
  void NumberTree(uint32_t& next);
  void Join(Component& component, const Kind& kind);
  void Attach(Component& component, const Kind& kind);
  static inline bool treeChanged_ = true;        // the tree orders must be counted anew
  static std::array<SceneObject*, 2> Holders();  // of the kept objects and of the present scene's

  // What is read most stands together at the beginning.
  std::vector<SceneObject*> children_;
  bool active_ = true;
  bool activeInHierarchy_ = false;
  bool dying_ = false;  // marked, itself, for the end of the frame
  bool going_ = false;  // its last hooks run
  bool isHolder_ = false;
  bool tracksMoves_ = false;
  bool isListedMoved_ = false;
  Transform place_;
  std::string name_;
  SceneObject* parent_ = nullptr;  // top objects stand below a hidden holder
  std::vector<Component*> components_;
  int layer_ = 0;
  float opacity_ = 1;
  uint32_t treeOrder_ = 0;
  Name tag_;
  static inline std::vector<SceneObject*> moved_;
};

}  // namespace engine
