// The one argument that a message may carry, held by reference: a holder passed this way can bring an answer back.
#pragma once

#include <string>
#include <string_view>
#include <type_traits>

#include "scene/Ref.h"

namespace engine {

template <class T>
inline constexpr char kTypeTag = 0;  // its address tells types apart

// Marks a wanted object type. No argument is ever stored under such a tag, so comparing it with
// Type() fails for objects and leaves the decision to Fits().
template <class T>
struct Wanted {};

// Tells a Ref<T> from other types and names the T it refers to.
template <class T>
struct IsRef : std::false_type {};
template <class T>
struct IsRef<Ref<T>> : std::true_type {
  using Target = T;
};

// A type tag and an address, with nothing copied or owned: the value passed in must outlive the
// argument. Objects all share the tag of Tracked and are told apart by dynamic_cast; other values
// are known by their exact type. The receiver asks Fits<P>() and then takes the value with
// As<P>().
class Argument {
 public:
  Argument() = default;
  // Here value_ is the text itself, not the address of a pointer to it. String literals come here
  // too, as the template below refuses arrays.
  Argument(const char* text) : type_(&kTypeTag<const char*>), value_(text) {}
  template <class T>
  requires(!std::is_same_v<std::remove_cvref_t<T>, Argument> && !std::is_array_v<std::remove_reference_t<T>>)
      Argument(T&& value) {
    using Value = std::remove_cvref_t<T>;
    // A null pointer or empty Ref still counts as an object argument, so IsNone() is false for it.
    if constexpr (std::is_pointer_v<Value> && std::is_convertible_v<Value, const Tracked*>) {
      SetObject(value);
    } else if constexpr (IsRef<Value>::value) {
      SetObject(dynamic_cast<Tracked*>(value.Get()));
    } else if constexpr (std::is_base_of_v<Tracked, Value>) {
      SetObject(&value);
    } else {
      type_ = &kTypeTag<Value>;
      value_ = &value;
    }
  }

  bool IsNone() const { return !type_; }

  // Tells by Type() alone what an operation that wants a P surely takes; never so for objects, which have classes.
  template <class P>
  static const void* ExactType() {
    using Value = std::remove_cvref_t<P>;
    constexpr bool isObject = IsRef<Value>::value || std::is_pointer_v<Value> || std::is_base_of_v<Tracked, Value>;
    // Equal tags are a sure yes, but different ones are no refusal: an int given for a float
    // differs here and still passes Fits().
    return isObject ? &kTypeTag<Wanted<Value>> : &kTypeTag<Value>;
  }
  const void* Type() const { return type_; }

  // Whether an operation that wants a P can be called with this. A whole number also fits a float.
  template <class P>
  bool Fits() const {
    using Value = std::remove_cvref_t<P>;
    if constexpr (IsRef<Value>::value) {
      // Refs and pointers may be null; an operation that wants a reference to an object, two
      // branches on, refuses null.
      return type_ == &kTypeTag<Tracked> && (!value_ || dynamic_cast<typename IsRef<Value>::Target*>(Object()));
    } else if constexpr (std::is_pointer_v<Value>) {
      return type_ == &kTypeTag<Tracked> && (!value_ || dynamic_cast<Value>(Object()));
    } else if constexpr (std::is_base_of_v<Tracked, Value>) {
      return type_ == &kTypeTag<Tracked> && value_ && dynamic_cast<Value*>(Object());
    } else if constexpr (std::is_same_v<Value, float>) {
      // It does not work the other way round: a float does not fit an int.
      return type_ == &kTypeTag<float> || type_ == &kTypeTag<int>;
    } else if constexpr (std::is_same_v<Value, std::string>) {
      return type_ == &kTypeTag<std::string> || type_ == &kTypeTag<const char*> || type_ == &kTypeTag<std::string_view>;
    } else if constexpr (std::is_same_v<Value, std::string_view>) {
      return Fits<std::string>();
    } else {
      return type_ == &kTypeTag<Value>;
    }
  }

  // Only after Fits<P>() said yes.
  template <class P>
  decltype(auto) As() const {
    using Value = std::remove_cvref_t<P>;
    if constexpr (IsRef<Value>::value) {
      return Value(dynamic_cast<typename IsRef<Value>::Target*>(Object()));
    } else if constexpr (std::is_pointer_v<Value>) {
      return dynamic_cast<Value>(Object());
    } else if constexpr (std::is_base_of_v<Tracked, Value>) {
      return static_cast<Value&>(*dynamic_cast<Value*>(Object()));
    } else if constexpr (std::is_same_v<Value, float>) {
      // Read by the type that was stored: the int 3 comes out as 3.0f. Reading its bytes as a
      // float would give another number.
      return type_ == &kTypeTag<int> ? float(*static_cast<const int*>(value_)) : *static_cast<const float*>(value_);
    } else if constexpr (std::is_same_v<Value, std::string>) {
      if (type_ == &kTypeTag<const char*>) return std::string(static_cast<const char*>(value_));
      if (type_ == &kTypeTag<std::string_view>) return std::string(*static_cast<const std::string_view*>(value_));
      return std::string(*static_cast<const std::string*>(value_));
    } else if constexpr (std::is_same_v<Value, std::string_view>) {
      if (type_ == &kTypeTag<const char*>) return std::string_view(static_cast<const char*>(value_));
      // The view points into the caller's string and is good only as long as that lives.
      if (type_ == &kTypeTag<std::string>) return std::string_view(*static_cast<const std::string*>(value_));
      return std::string_view(*static_cast<const std::string_view*>(value_));
    } else {
      // Returns a reference to the caller's own value, which is how an answer written into a
      // holder gets back.
      return *static_cast<Value*>(const_cast<void*>(value_));
    }
  }

 private:
  // The parameter turns the pointer into a Tracked* before its type is lost. Object() casts back
  // to just that type; with several base classes the address of the derived object could be
  // another.
  void SetObject(const Tracked* object) {
    type_ = &kTypeTag<Tracked>;
    value_ = object;
  }
  Tracked* Object() const { return static_cast<Tracked*>(const_cast<void*>(value_)); }

  const void* type_ = nullptr;
  const void* value_ = nullptr;
};

}  // namespace engine
