#pragma once

#include <type_traits>
#include <utility>

#include "engine/core/Macros.h"

// FIELDS(title, rows, button) names a class's configured or saved fields, once. Templates, data
// assets, scenes, and saved records all read and write through that list.
//
// Content has to fill each Ref in it, or the check tells; one that it may leave out is a Maybe
// (engine/core/Maybe.h): Maybe<Text> hint.
//
// A class whose base has fields of its own says FIELDS_OF(Base, title, rows).
#define FIELDS(...)                                    \
  template <class Visitor>                             \
  void VisitFields([[maybe_unused]] Visitor&& visit) { \
    EACH(FIELDS_VISIT, __VA_ARGS__)                    \
  }
#define FIELDS_OF(Base, ...)          \
  template <class Visitor>            \
  void VisitFields(Visitor&& visit) { \
    Base::VisitFields(visit);         \
    EACH(FIELDS_VISIT, __VA_ARGS__)   \
  }
#define FIELDS_VISIT(field) visit(#field, this->field);

// METHODS(OnClickClose, OnStamp) lets templates name methods of a class: as listeners
// (onClick="OnClickClose") and as what an animation clip calls. They take nothing, or one number or
// flag. METHODS_OF(Base, ...) adds to those of the base.
#define METHODS(...)                                    \
  template <class Visitor>                              \
  void VisitMethods([[maybe_unused]] Visitor&& visit) { \
    EACH(METHODS_VISIT, __VA_ARGS__)                    \
  }
#define METHODS_OF(Base, ...)          \
  template <class Visitor>             \
  void VisitMethods(Visitor&& visit) { \
    Base::VisitMethods(visit);         \
    EACH(METHODS_VISIT, __VA_ARGS__)   \
  }
#define METHODS_VISIT(method) \
  visit(#method, this, &std::remove_reference_t<decltype(*this)>::method);

struct AnyVisitor {
  void operator()(const char*, auto&) const {}
};

template <class T>
concept HasFields = requires(T& object) {
  object.VisitFields(AnyVisitor{});
};

// Calls visit(name, field) for each of the object's fields.
template <class T, class Visitor>
void VisitFields(T& object, Visitor&& visit) {
  const_cast<std::remove_const_t<T>&>(object).VisitFields([&](const char* name, auto& field) {
    if constexpr (std::is_const_v<T>)
      visit(name, std::as_const(field));
    else
      visit(name, field);
  });
}
