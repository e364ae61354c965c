// The only way to keep a scene object or component beyond a call: a Ref reads as none once its target is gone.
#pragma once

#include <cstdint>
#include <stdexcept>
#include <type_traits>
#include <vector>

namespace engine {

// What a Ref can point at. Its slot in the table below says whether it still exists.
class Tracked {
 public:
  Tracked(const Tracked&) = delete;
  Tracked& operator=(const Tracked&) = delete;
  virtual ~Tracked();

  // True once the object was taken out of the game; code of it that is still running may finish.
  bool IsGone() const { return isGone_; }

 protected:
  Tracked();
  void MarkGone();

 private:
  friend class Copier;
  template <class T>
  friend class Ref;

  struct Slot {
    uint32_t generation = 1;
    uint32_t copyNumber = 0;    // the copy in which `twin` was made
    Tracked* object = nullptr;  // none while the slot is free or its object is gone
    Tracked* twin = nullptr;
  };
  static std::vector<Slot>& Slots();
  static inline Slot* slots_ = nullptr;  // Slots().data(), for quick reading

  uint32_t slot_;
  bool isGone_ = false;
};

class MissingReference : public std::runtime_error {
 public:
  MissingReference() : std::runtime_error("a missing reference was used") {}
};

template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T& target) : Ref(&target) {}
  Ref(T* target) : target_(target) {
    if (!target) return;
    const Tracked* tracked;
    if constexpr (std::is_convertible_v<T*, const Tracked*>) {
      tracked = target;
    } else {
      tracked = dynamic_cast<const Tracked*>(target);  // an interface of a component
    }
    slot_ = tracked->slot_;
    generation_ = tracked->IsGone() ? 0 : Tracked::slots_[slot_].generation;
  }
  template <class U>
  requires(std::is_convertible_v<U*, T*> && !std::is_same_v<U, T>) Ref(const Ref<U>& other)
      : Ref(static_cast<T*>(other.Get())) {}

  T* Get() const { return generation_ && Tracked::slots_[slot_].generation == generation_ ? target_ : nullptr; }
  explicit operator bool() const { return Get() != nullptr; }
  T& operator*() const { return *Checked(); }
  T* operator->() const { return Checked(); }
  bool operator==(const Ref& other) const { return Get() == other.Get(); }
  bool operator==(const T* other) const { return Get() == other; }
  bool operator==(std::nullptr_t) const { return Get() == nullptr; }

  // Called on the fields of a fresh copy: a reference inside the copied tree then points into the copy.
  void FollowCopy(uint32_t copyNumber) {
    if (!Get()) return;
    const Tracked::Slot& slot = Tracked::slots_[slot_];
    if (slot.copyNumber != copyNumber) return;
    const auto offset = reinterpret_cast<const char*>(target_) - reinterpret_cast<const char*>(slot.object);
    target_ = reinterpret_cast<T*>(reinterpret_cast<char*>(slot.twin) + offset);
    slot_ = slot.twin->slot_;
    generation_ = Tracked::slots_[slot_].generation;
  }

 private:
  T* Checked() const {
    T* target = Get();
    if (!target) throw MissingReference();
    return target;
  }

  T* target_ = nullptr;
  uint32_t slot_ = 0;
  uint32_t generation_ = 0;
};

}  // namespace engine
