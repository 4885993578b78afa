#include "engine/core/Object.h"

#include <typeinfo>
#include <vector>

#include "engine/core/Failure.h"
#include "engine/core/Log.h"

namespace {

// Never destroyed, for global objects still retire while the program exits.
std::vector<Object*>& Retired() {
  static auto& retired = *new std::vector<Object*>;
  return retired;
}

}  // namespace

Object::~Object() {
  if (life->users > 0)
    Log::Error("an object was deleted under a waiting flow of its own; let Make create such ones");
  life->End();
  life->Release();
}

void Object::Retire(Object* object) {
  if (!object || object->IsGone()) return;
  object->life->End();
  Retired().push_back(object);
}

void Object::Sweep() {
  // Deleting may retire others.
  std::vector<Object*> candidates;
  std::vector<Object*> kept;
  while (!Retired().empty()) {
    candidates.swap(Retired());
    for (Object* object : candidates) {
      if (object->life->users > 0)
        kept.push_back(object);
      else
        delete object;
    }
    candidates.clear();
  }
  Retired() = std::move(kept);
}
