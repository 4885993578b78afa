#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "engine/content/FieldSlot.h"

class DataAsset;

// What templates, scenes and data assets know of a class: its name and how to make and fill one.
// A component's .cpp says COMPONENT(BattleGate) once, a data asset's DATA_ASSET(GameConfig).
class ContentType {
 public:
  std::string name;
  const std::type_info* type = nullptr;
  // Null for a class that content cannot make by itself.
  Component* (*addTo)(SceneObject& object) = nullptr;
  DataAsset* (*make)() = nullptr;
  std::vector<FieldSlot> (*fields)(Object& object) = nullptr;
  // Of the object's own methods that content may name; empty for an unknown one.
  NamedMethod (*method)(Object& object, std::string_view name) = nullptr;

  // That of an object of this class; none where it has none of that name.
  std::optional<FieldSlot> FindField(Object& object, std::string_view name) const;

  // By the class's name: "GameConfig". Where two namespaces have a class of that name content says
  // which it means, "Tandrel::StatusInfo". Null when there is none, or more than one.
  static const ContentType* Find(std::string_view name);
  // Of an object made somewhere; null when its class is not known to content.
  static const ContentType* Of(const Object& object);
  // The method of the nearest component that has it, on the object or above it; none when nobody
  // has.
  static NamedMethod FindMethod(const SceneObject& object, std::string_view name);

  template <class T>
  static bool Register(std::string_view name) {
    ContentType type;
    if constexpr (std::derived_from<T, Component>) {
      if constexpr (!std::is_abstract_v<T>)
        type.addTo = [](SceneObject& object) -> Component* { return &object.Add<T>(); };
    } else if constexpr (!std::is_abstract_v<T>) {
      type.make = [] { return static_cast<DataAsset*>(new T); };
    }
    type.fields = [](Object& object) { return FieldSlots(static_cast<T&>(object)); };
    type.method = [](Object& object, std::string_view wanted) {
      NamedMethod found;
      if constexpr (requires(T & target) { target.VisitMethods([](auto&&...) {}); })
        static_cast<T&>(object).VisitMethods([&](const char* name, auto* self, auto method) {
          if (wanted == name) found = NamedMethod(self, method);
        });
      return found;
    };
    Add(name, typeid(T), std::move(type));
    return true;
  }

 private:
  // Where a field lies in every object of the class.
  struct FieldPlace {
    const char* name;
    ptrdiff_t offset;
    const FieldKind* kind;
  };

  static void Add(std::string_view name, const std::type_info& type, ContentType content);

  // Known once somebody has asked for one.
  mutable std::vector<FieldPlace> places;
};

#define CONTENT_TYPE(Class, number) \
  static const bool isContentType##number = ContentType::Register<Class>(#Class);
#define CONTENT_TYPE_NUMBERED(Class, number) CONTENT_TYPE(Class, number)
#define COMPONENT(Class) CONTENT_TYPE_NUMBERED(Class, __COUNTER__)
#define DATA_ASSET(Class) CONTENT_TYPE_NUMBERED(Class, __COUNTER__)
