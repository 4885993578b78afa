#include "engine/content/FieldSlot.h"

void AddSlot(std::vector<FieldSlot>& slots, const char* name, void* field, const FieldKind& kind) {
  // More than most classes have.
  if (slots.empty()) slots.reserve(16);
  slots.push_back({name, field, &kind});
}
