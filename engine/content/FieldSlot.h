#pragma once

#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "engine/core/Event.h"
#include "engine/core/Fields.h"
#include "engine/core/SceneObject.h"
#include "engine/core/TextValue.h"

struct FieldSlot;

using NamedMethod = Callback<void(double)>;

// What content can do with a field of some type; what it cannot do is null.
struct FieldKind {
  const std::type_info& type;
  // Takes the value that an attribute holds; false for a text that is none.
  bool (*read)(std::string_view text, void* field) = nullptr;
  // Takes the object whose id is the field's name; false when it has no such component.
  bool (*bind)(SceneObject& object, void* field) = nullptr;
  // Adds a listener.
  void (*listen)(const NamedMethod& method, void* field) = nullptr;
  // For records and lists of them: the record that the next element of the field's name fills.
  std::vector<FieldSlot> (*record)(void* field) = nullptr;
  // For a Ref, or a list of them, that content has to fill: whether it has not.
  bool (*isMissing)(const void* field) = nullptr;

  template <class T>
  static const FieldKind& Of();

 private:
  template <class T>
  static constexpr FieldKind Make();
};

// One configured field of one object.
struct FieldSlot {
  const char* name;
  void* field;
  const FieldKind* kind;
};

void AddSlot(std::vector<FieldSlot>& slots, const char* name, void* field, const FieldKind& kind);

template <class T>
std::vector<FieldSlot> FieldSlots(T& object) {
  std::vector<FieldSlot> slots;
  if constexpr (HasFields<T>)
    VisitFields(object, [&]<class F>(const char* name, F& field) {
      AddSlot(slots, name, &field, FieldKind::Of<F>());
    });
  return slots;
}

namespace field_traits {

template <class T>
struct Handle : std::false_type {};
template <class T>
struct Handle<Ref<T>> : std::true_type {
  static bool Bind(SceneObject& object, Ref<T>& field) {
    if constexpr (std::same_as<T, SceneObject>)
      field = &object;
    else
      field = object.Find<T>();
    return static_cast<bool>(field);
  }
};
template <class T>
struct Handle<Maybe<T>> : Handle<Ref<T>> {};

template <class T>
constexpr bool isNeeded = false;
template <class T>
constexpr bool isNeeded<Ref<T>> = true;
template <class T>
constexpr bool isNeeded<std::vector<Ref<T>>> = true;

template <class T>
struct List : std::false_type {};
template <class T>
struct List<std::vector<T>> : std::true_type {
  using Element = T;
};

template <class T>
struct Raised : std::false_type {};
template <class... Args>
struct Raised<Event<Args...>> : std::true_type {
  static void Listen(const NamedMethod& method, Event<Args...>& event) {
    event += typename Event<Args...>::Listener([method](Args... args) {
      if constexpr (sizeof...(Args) == 1 &&
                    (std::is_arithmetic_v<std::remove_cvref_t<Args>> && ...))
        method(static_cast<double>(args)...);
      else
        method(0);
    });
  }
};

}  // namespace field_traits

template <class T>
constexpr FieldKind FieldKind::Make() {
  using namespace field_traits;
  FieldKind kind{typeid(T)};
  if constexpr (isNeeded<T>)
    kind.isMissing = [](const void* field) { return *static_cast<const T*>(field) == T(); };
  if constexpr (TextValue<T>)
    kind.read = [](std::string_view text, void* field) {
      return FromText(text, *static_cast<T*>(field));
    };
  if constexpr (Raised<T>::value)
    kind.listen = [](const NamedMethod& method, void* field) {
      Raised<T>::Listen(method, *static_cast<T*>(field));
    };
  if constexpr (Handle<T>::value && !TextValue<T>) {
    kind.bind = [](SceneObject& object, void* field) {
      return Handle<T>::Bind(object, *static_cast<T*>(field));
    };
  } else if constexpr (List<T>::value) {
    using Element = typename List<T>::Element;
    if constexpr (Handle<Element>::value && !TextValue<Element>)
      kind.bind = [](SceneObject& object, void* field) {
        Element element;
        const bool isBound = Handle<Element>::Bind(object, element);
        if (isBound) static_cast<T*>(field)->push_back(element);
        return isBound;
      };
    else if constexpr (HasFields<Element>)
      kind.record = [](void* field) { return FieldSlots(static_cast<T*>(field)->emplace_back()); };
  } else if constexpr (HasFields<T> && !TextValue<T>) {
    kind.record = [](void* field) { return FieldSlots(*static_cast<T*>(field)); };
  }
  return kind;
}

template <class T>
const FieldKind& FieldKind::Of() {
  static constexpr FieldKind kind = Make<T>();
  return kind;
}
