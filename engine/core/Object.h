#pragma once

#include <atomic>
#include <memory>
#include <utility>

class Object;

// What stays of an object for those that ask about it once it is gone.
class Life {
 public:
  explicit Life(Object* object) : object(object) {}

  Object* Get() const { return object.load(std::memory_order_relaxed); }
  bool IsGone() const { return !Get(); }
  void End() { object = nullptr; }

  void Hold() { holders.fetch_add(1, std::memory_order_relaxed); }
  void Release() {
    if (holders.fetch_sub(1, std::memory_order_acq_rel) == 1) delete this;
  }

  // How many still use the object's memory: flows of its own, and the components that sit on it.
  int users = 0;

 private:
  std::atomic<Object*> object;
  // Handles are copied on other threads too, with the callbacks that services bring.
  std::atomic<int> holders{1};
};

// Base of everything that handles, callbacks and flows may outlive: scene objects, components and
// data assets, which the engine owns, and plain classes that hand out callbacks of their own.
class Object {
 public:
  Object() : whole(new Life(this)), life(whole) {}
  virtual ~Object();
  Object(const Object&) = delete;
  Object& operator=(const Object&) = delete;

  // What handles, callbacks and flows hold on to. It ends with the object or, while a pool lends
  // the object out, with that use of it.
  Life& GetLife() const { return *life; }
  // From its making to its end.
  Life& WholeLife() const { return *whole; }
  bool IsGone() const { return whole->IsGone(); }

  // Ends the object for every handle now and gives its memory back when neither this frame nor a
  // flow of its own can still touch it.
  static void Retire(Object* object);
  // Gives back what can be by now. The frame does this last.
  static void Sweep();

 private:
  friend class SceneObject;
  void BeginUse();
  void EndUse();

  Life* whole;
  Life* life;
};

// A plain object with flows: they keep its memory, whoever lets go of it meanwhile.
template <class T, class... Args>
std::shared_ptr<T> Make(Args&&... args) {
  return {new T(std::forward<Args>(args)...), [](T* object) { Object::Retire(object); }};
}
