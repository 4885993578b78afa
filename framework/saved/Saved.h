#pragma once

#include <type_traits>

#include "engine/core/Fields.h"

// SAVED(level, (nowExp, "exp"), (updateStartDate), identifier) names all data of a saved record,
// once, in the order in which the save has it. In brackets stands what the save calls otherwise,
// and what it does not hold. Old saves lack a new field: it keeps the value that its class gives
// it.
#define SAVED(...)                                       \
  template <class Visitor>                               \
  void VisitSaved([[maybe_unused]] Visitor&& visit) {    \
    EACH(SAVED_VISIT, __VA_ARGS__)                       \
  }                                                      \
  template <class Visitor>                               \
  void VisitOwnNames([[maybe_unused]] Visitor&& visit) { \
    EACH(SAVED_VISIT_OWN, __VA_ARGS__)                   \
  }
#define SAVED_VISIT(field) SAVED_SECOND(SAVED_AS field, visit(#field, field);, )
#define SAVED_AS(field, ...) , __VA_OPT__(visit(__VA_ARGS__, field);)
#define SAVED_VISIT_OWN(field) SAVED_SECOND(SAVED_OWN field, visit(#field, field);, )
#define SAVED_OWN(field, ...) , visit(#field, field);
#define SAVED_SECOND(...) SAVED_SECOND_OF(__VA_ARGS__)
#define SAVED_SECOND_OF(first, second, ...) second

// Fields that only other versions of the game use: (always0, "lastRewardedLevel").
constexpr struct Always0 {
} always0;
constexpr struct AlwaysNull {
} alwaysNull;

template <class T>
concept IsSaved = requires(T& record) {
  record.VisitSaved(AnyVisitor{});
};
