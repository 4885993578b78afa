#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Math.h"
#include "engine/core/Ref.h"

// Decides where an object stands instead of the object itself: a layout on the screen canvas.
class Placer {
 public:
  virtual ~Placer() = default;
  // Brings the object's local position up to date.
  virtual void Place() = 0;
  // The object was moved to this local position by somebody else.
  virtual void MoveTo(Vec3 position) = 0;
  // Whoever comes under a placed object is placed as well.
  virtual void Adopt(SceneObject& child) = 0;
  // A child came, went, was switched on or off or changed its turn among the others.
  virtual void ChildrenChanged() = 0;
};

// A thing in a scene: a name, a place, what stands under it, and components that make it something.
class SceneObject final : public Object {
 public:
  // A new, active object at the top of the scene or under a parent.
  static SceneObject& Create(std::string name, SceneObject* parent = nullptr);
  ~SceneObject() override;

  const std::string& Name() const { return name; }
  void SetName(std::string value) { name = std::move(value); }

  // --- Components ---

  // The creation and enable hooks have run when this returns.
  template <class T>
  T& Add() {
    auto* component = new T;
    Attach(*component, Component::HooksOf<T>());
    return *component;
  }

  // The first of that class (or interface); empty when there is none.
  template <class T>
  Ref<T> Find() const {
    for (Component* component : components)
      if (T* found = dynamic_cast<T*>(component)) return Ref<T>::Lasting(found);
    return nullptr;
  }
  // On the object itself or the nearest above it.
  template <class T>
  Ref<T> FindAbove() const {
    for (const SceneObject* object = this; object; object = object->parent)
      if (Ref<T> found = object->Find<T>()) return found;
    return nullptr;
  }
  // On the object itself or the first below it, in tree order, active or not.
  template <class T>
  Ref<T> FindBelow() const {
    if (Ref<T> found = Find<T>()) return found;
    for (const SceneObject* child : children)
      if (Ref<T> found = child->FindBelow<T>()) return found;
    return nullptr;
  }
  template <class T>
  std::vector<Ref<T>> FindAllBelow() const {
    std::vector<Ref<T>> found;
    CollectBelow(found);
    return found;
  }
  const std::vector<Component*>& Components() const { return components; }

  // --- The tree ---

  SceneObject* Parent() const { return parent; }
  const std::vector<SceneObject*>& Children() const { return children; }
  // The object goes last among the new parent's children, or to the scene's top.
  void SetParent(SceneObject* newParent, bool keepsPlace = false);
  // 0 is first, which is drawn first and so lies at the back.
  void SetSiblingIndex(int index);
  int SiblingIndex() const;
  // Whether it is that object or stands somewhere below it.
  bool StandsUnder(const SceneObject& top) const;
  // Below this one by a path of names ("panel/title"), or at any depth by a single name.
  SceneObject* FindChild(std::string_view path) const;

  // Switches the object and, with it, everything below that is not switched off itself. The hooks
  // of all that thereby become active or inactive have run when this returns.
  void SetActive(bool active);
  bool IsActiveSelf() const { return isActiveSelf; }
  // Active with all that it stands under.
  bool IsActive() const { return isActive; }

  // For pools (engine/core/Pool.h): what is tied from now on to the object, or to anything below
  // it, ends with this use of it. Flows of its own end where they wait.
  void BeginUse();
  void EndUse();
  bool IsInUse() const { return isInUse; }

  // Scene changes leave it alone from now on.
  void KeepAcrossScenes();

  // At the end of the frame. Until then the object can be called as before.
  void Destroy();
  // Now: every handle to it and to what stands below tests as gone when this returns, though the
  // flow or callback that asked for it may go on using its own fields.
  void DestroyNow();
  // Whether it, or something above it, goes at the end of the frame.
  bool IsDoomed() const { return isDoomed || (parent && parent->IsDoomed()); }

  // --- Its place ---

  Vec3 LocalPosition() const;
  void SetLocalPosition(Vec3 position);
  // In degrees about each axis; turning about x or y by 180 mirrors.
  Vec3 LocalRotation() const { return rotation; }
  void SetLocalRotation(Vec3 degrees) { rotation = degrees; }
  Vec3 LocalScale() const { return scale; }
  void SetLocalScale(Vec3 factors) { scale = factors; }

  Vec3 Position() const;
  void SetPosition(Vec3 position);
  // From the object's own space to its parent's, and to the world's.
  Affine LocalTransform() const;
  Affine Transform() const;

  // How solid the object is drawn, with everything below it.
  float Alpha() const { return alpha; }
  void SetAlpha(float value) { alpha = value; }

  Placer* GetPlacer() const { return placer; }
  void SetPlacer(Placer* value) { placer = value; }

 private:
  friend class Component;
  friend class Scenes;
  friend class TemplateBuilder;

  explicit SceneObject(std::string name) : name(std::move(name)) {}

  template <class T>
  void CollectBelow(std::vector<Ref<T>>& found) const {
    for (Component* component : components)
      if (T* one = dynamic_cast<T*>(component)) found.push_back(Ref<T>::Lasting(one));
    for (const SceneObject* child : children) child->CollectBelow(found);
  }
  void Attach(Component& component, Component::Hooks hooks);
  void Detach(Component& component);
  // Runs the creation and enable hooks of a component, or of all below in tree order.
  void Awaken(Component& component);
  void AwakenAll();
  void Enter(SceneObject* newParent);
  void Leave();
  // Takes it off the scene with all below it; no hook runs any more.
  void Discard();
  void TellParent() const {
    if (parent && parent->placer) parent->placer->ChildrenChanged();
  }
  // Works out anew who is active from here down, then tells them.
  void RefreshActive();
  void CollectTree(std::vector<SceneObject*>& tree);
  // All objects and components that share its use: what is lent out by itself does not.
  void CollectUsed(std::vector<Object*>& parts);
  // The start hook of a component on it.
  void Start(Component& component);
  std::vector<SceneObject*>& Siblings() const;

  std::string name;
  SceneObject* parent = nullptr;
  std::vector<SceneObject*> children;
  std::vector<Component*> components;
  Placer* placer = nullptr;
  Vec3 position;
  Vec3 rotation;
  Vec3 scale{1, 1, 1};
  float alpha = 1;
  bool isActiveSelf = true;
  bool isActive = true;
  bool isKept = false;
  bool isInUse = false;
  bool isDoomed = false;
  bool isDying = false;
  // Still being built from its template: hooks wait until it is whole.
  bool isUnderConstruction = false;
};
