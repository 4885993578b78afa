#include "engine/core/Object.h"

#include <typeinfo>
#include <vector>

#include "engine/core/Failure.h"
#include "engine/core/Log.h"

namespace {

std::vector<Object*>& Retired() {
  static std::vector<Object*> retired;
  return retired;
}

}  // namespace

Object::~Object() {
  if (life->flows > 0)
    Log::Error("an object was deleted under a waiting flow of its own; let Make create such ones");
  life->End();
  life->Release();
}

void Object::Retire(Object* object) {
  if (!object) return;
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
      if (object->life->flows > 0)
        kept.push_back(object);
      else
        delete object;
    }
    candidates.clear();
  }
  Retired() = std::move(kept);
}
