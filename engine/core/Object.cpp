/*
 * Ends objects in two steps: Retire makes every handle test as gone at once, and Sweep later frees
 * the memory. Each object has a whole life and, while lent out, a shorter one for that use;
 * outside a use both pointers are the same.
 */
#include "engine/core/Object.h"

#include <typeinfo>
#include <vector>

#include "engine/core/Failure.h"
#include "engine/core/Log.h"
#include "engine/core/Wait.h"

namespace {

// Never destroyed, for global objects still retire while the program exits.
std::vector<Object*>& Retired() {
  static auto& retired = *new std::vector<Object*>;
  return retired;
}

}  // namespace

Object::~Object() {
  if (whole->users > 0)
    Log::Error("an object was deleted under a waiting flow of its own; let Make create such ones");
  EndUse();
  whole->End();
  whole->Release();
}

void Object::BeginUse() {
  EndUse();
  life = new Life(this);
}

void Object::EndUse() {
  // Outside a use there is nothing to end, and the whole life must not be released here.
  if (life == whole) return;
  life->End();
  std::exchange(life, whole)->Release();
}

void Object::Retire(Object* object) {
  // Ending the whole life below makes a second call stop here, so an object is queued only once.
  if (!object || object->IsGone()) return;
  if (object->life != object->whole) Wait::EndOutlivedSoon();
  object->EndUse();
  object->whole->End();
  Retired().push_back(object);
}

void Object::Sweep() {
  // Deleting may retire others.
  std::vector<Object*> candidates;
  std::vector<Object*> kept;
  while (!Retired().empty()) {
    // Swapping empties the shared list first, so destructors can add to it without disturbing the
    // loop below.
    candidates.swap(Retired());
    for (Object* object : candidates) {
      if (object->whole->users > 0)
        kept.push_back(object);
      else
        delete object;
    }
    candidates.clear();
  }
  // Objects still in use wait for the next sweep.
  Retired() = std::move(kept);
}
