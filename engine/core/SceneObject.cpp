/*
 * Runs the tree of scene objects: their components' hooks, who is active, how they are destroyed,
 * their pooled uses and their places. Hooks may change the tree at nearly any point, so methods
 * first bring their own state up to date, then call hooks, often over a list of the tree taken
 * beforehand. Removed objects are only retired, so the pointers in such lists stay valid until the
 * sweep at the end of the frame.
 */
#include "engine/core/SceneObject.h"

#include <algorithm>

#include "engine/core/Scenes.h"
#include "engine/core/Wait.h"

SceneObject& SceneObject::Create(std::string name, SceneObject* parent) {
  if (parent && parent->IsGone()) ThrowEmptyRef(typeid(SceneObject));
  auto* object = new SceneObject(std::move(name));
  // Set directly, without hooks, since the object has no components yet.
  object->isActive = !parent || parent->isActive;
  object->Enter(parent);
  return *object;
}

SceneObject::~SceneObject() = default;

// --- Components ---

void SceneObject::Attach(Component& component, Component::Hooks hooks) {
  // The component was just made by Add and belongs to nobody yet, so it is deleted before the
  // throw.
  if (IsGone()) {
    delete &component;
    ThrowEmptyRef(typeid(SceneObject));
  }
  component.owner = this;
  component.hooks = hooks;
  // The component's own flows may still ask for the object when both are gone.
  ++WholeLife().users;
  components.push_back(&component);
  component.Run(&Component::OnAttach, "OnAttach");
  if (!isUnderConstruction) Awaken(component);
}

void SceneObject::Detach(Component& component) {
  if (component.IsGone()) return;
  component.End();
  std::erase(components, &component);
  Scenes::Delist(component);
  Retire(&component);
}

void SceneObject::Awaken(Component& component) {
  // Creation runs once per component: one that is added by a hook during AwakenAll is awakened by
  // Attach, and the walk that meets it later stops here.
  if (component.stage != Component::Stage::Attached) return;
  component.stage = Component::Stage::Creating;
  component.Run(&Component::OnCreate, "OnCreate");
  // OnCreate may have removed the component or doomed the object; then it is never enlisted or
  // enabled.
  if (component.stage != Component::Stage::Creating || component.isDoomed || IsDoomed()) return;
  component.stage = Component::Stage::Living;
  Scenes::Enlist(component);
  component.Refresh();
}

void SceneObject::AwakenAll() {
  std::vector<SceneObject*> tree;
  // The flags of the whole tree are cleared before the first hook runs, so a hook that adds a
  // component to another part, or switches one, takes effect at once.
  CollectTree(tree);
  for (SceneObject* object : tree) object->isUnderConstruction = false;
  // Hooks may add and remove what they like: nothing is freed before the frame ends.
  for (SceneObject* object : tree)
    for (size_t i = 0; i < object->components.size(); ++i) object->Awaken(*object->components[i]);
}

// --- The tree ---

std::vector<SceneObject*>& SceneObject::Siblings() const {
  return parent ? parent->children : Scenes::roots;
}

bool SceneObject::StandsUnder(const SceneObject& top) const {
  const SceneObject* object = this;
  while (object && object != &top) object = object->parent;
  // Null, and so false, when the walk went past the top of the tree without meeting it.
  return object;
}

void SceneObject::Enter(SceneObject* newParent) {
  parent = newParent;
  Siblings().push_back(this);
  // An object that brings its own placer keeps it.
  if (parent && parent->placer && !placer) parent->placer->Adopt(*this);
  TellParent();
}

void SceneObject::Leave() {
  // The parent pointer stays as it was, so TellParent still reaches the old parent; Enter replaces
  // it afterwards.
  std::erase(Siblings(), this);
  TellParent();
}

void SceneObject::SetParent(SceneObject* newParent, bool keepsPlace) {
  if (newParent && newParent->IsGone()) ThrowEmptyRef(typeid(SceneObject));
  // This also refuses the object itself as its parent. A loop would make every walk up or down the
  // tree endless.
  if (newParent && newParent->StandsUnder(*this))
    throw std::invalid_argument("an object cannot stand under itself");
  if (isDying) return;
  // Read before the move, while the old parent still counts. With plain parents at x 10 and then
  // 12, a child at local 5 stands at 15 and gets local 3.
  const Vec3 place = Position();
  Leave();
  Enter(newParent);
  if (keepsPlace) SetPosition(place);
  RefreshActive();
}

void SceneObject::SetSiblingIndex(int index) {
  auto& siblings = Siblings();
  // The index counts among the others, without this one: in A, B, C, moving A to 2 leaves B, C and
  // gives B, C, A. Values out of range go to the nearest end.
  std::erase(siblings, this);
  index = std::clamp(index, 0, static_cast<int>(siblings.size()));
  siblings.insert(siblings.begin() + index, this);
  TellParent();
}

int SceneObject::SiblingIndex() const {
  const auto& siblings = Siblings();
  return static_cast<int>(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

// Tries the path from the direct children first, then the whole path from each child in turn. The
// rest of a path is searched in the same way, so "panel/title" also finds a title deeper inside
// panel. If one child of the right name lacks the rest, the next one of that name is tried.
SceneObject* SceneObject::FindChild(std::string_view path) const {
  const auto end = path.find('/');
  const auto first = path.substr(0, end);
  for (SceneObject* child : children) {
    if (child->name != first) continue;
    if (end == std::string_view::npos) return child;
    if (SceneObject* found = child->FindChild(path.substr(end + 1))) return found;
  }
  for (const SceneObject* child : children)
    if (SceneObject* found = child->FindChild(path)) return found;
  return nullptr;
}

void SceneObject::CollectTree(std::vector<SceneObject*>& tree) {
  tree.push_back(this);
  for (SceneObject* child : children) child->CollectTree(tree);
}

void SceneObject::SetActive(bool active) {
  if (active == isActiveSelf) return;
  isActiveSelf = active;
  TellParent();
  RefreshActive();
}

// Works in two passes: all flags are set first, then the components are told, so a hook that asks
// about any other object sees the final state. The descent stops where nothing changes, for
// everything below depends only on that flag.
void SceneObject::RefreshActive() {
  std::vector<SceneObject*> changed;
  const auto refresh = [&](auto& self, SceneObject& object) -> void {
    const bool active = object.isActiveSelf && (!object.parent || object.parent->isActive);
    if (active == object.isActive) return;
    object.isActive = active;
    changed.push_back(&object);
    for (SceneObject* child : object.children) self(self, *child);
  };
  refresh(refresh, *this);
  // AwakenAll refreshes the components once the tree is whole.
  if (isUnderConstruction) return;
  for (SceneObject* object : changed)
    for (size_t i = 0; i < object->components.size(); ++i) object->components[i]->Refresh();
}

void SceneObject::KeepAcrossScenes() {
  if (parent) SetParent(nullptr, true);
  isKept = true;
}

void SceneObject::Destroy() {
  if (isDoomed || IsGone()) return;
  isDoomed = true;
  // A lasting handle, because a pool ends the use before it destroys a surplus object, and an
  // ordinary handle made during a use would by then test as gone.
  Scenes::doomed.push_back(Ref<Object>::Lasting(this));
}

// Switches the tree off first, so that disable hooks run while everything is still there, then
// ends the components, and only then takes the objects off the scene and retires them.
void SceneObject::DestroyNow() {
  if (isDying || IsGone()) return;
  isDying = true;
  isActiveSelf = false;
  RefreshActive();

  std::vector<SceneObject*> tree;
  CollectTree(tree);
  for (SceneObject* object : tree) {
    // Somebody's hook may have taken it elsewhere, where it lives on.
    if (!object->StandsUnder(*this)) continue;
    // From here on SetParent leaves this object where it is, so no later hook can move it out.
    object->isDying = true;
    for (size_t i = 0; i < object->components.size(); ++i) object->components[i]->End();
  }
  Discard();
}

void SceneObject::Discard() {
  if (IsGone()) return;
  Leave();
  // Collected anew, since hooks may have added or moved objects since DestroyNow made its list.
  std::vector<SceneObject*> tree;
  CollectTree(tree);
  for (SceneObject* object : tree) {
    for (Component* component : object->components) {
      Scenes::Delist(*component);
      Retire(component);
    }
    Retire(object);
  }
}

// --- The uses of a pooled object ---

void SceneObject::CollectUsed(std::vector<Object*>& parts) {
  parts.push_back(this);
  parts.insert(parts.end(), components.begin(), components.end());
  for (SceneObject* child : children)
    if (!child->isInUse) child->CollectUsed(parts);
}

// Gives every part a fresh life for this use. Handles made while the object lay unused hold the
// whole life and go on working.
void SceneObject::BeginUse() {
  isInUse = true;
  std::vector<Object*> parts;
  CollectUsed(parts);
  for (Object* part : parts) part->Object::BeginUse();
}

// Ends the lives that BeginUse gave out. A part added during the use has only its whole life, so
// handles to it stay filled.
void SceneObject::EndUse() {
  isInUse = false;
  std::vector<Object*> parts;
  CollectUsed(parts);
  for (Object* part : parts) part->Object::EndUse();
  Wait::EndOutlived();
}

// The first use is under way by then, but what a component ties here it ties only once: it lasts.
void SceneObject::Start(Component& component) {
  SceneObject* lent = this;
  while (lent && !lent->isInUse) lent = lent->parent;
  std::vector<Object*> parts;
  if (lent) lent->CollectUsed(parts);
  std::vector<Life*> uses;
  for (Object* part : parts) uses.push_back(std::exchange(part->life, part->whole));
  component.Run(&Component::OnStart, "OnStart");
  for (size_t i = 0; i < parts.size(); ++i) {
    Object& part = *parts[i];
    if (uses[i] == part.whole) continue;
    // The hook may have ended the use, begun another or retired the part. Then the life set aside
    // is over and is ended here, because EndUse could not see it meanwhile.
    const bool goesOn = lent->isInUse && part.life == part.whole && !part.IsGone();
    if (goesOn) {
      part.life = uses[i];
    } else {
      uses[i]->End();
      uses[i]->Release();
    }
  }
}

// --- Its place ---

Vec3 SceneObject::LocalPosition() const {
  // A placer works out the position only when asked, so it must be run before the field is read.
  if (placer) placer->Place();
  return position;
}

void SceneObject::SetLocalPosition(Vec3 value) {
  position = value;
  if (placer) placer->MoveTo(value);
}

Vec3 SceneObject::Position() const {
  if (!parent) return LocalPosition();
  const Vec3 local = LocalPosition();
  // Only x and y follow the parent's turn and scale; z is just added. Under a parent at (10, 0, 5)
  // with scale 2, local (3, 0, 1) gives (16, 0, 6).
  return {parent->Transform() * local.Flat(), parent->Position().z + local.z};
}

void SceneObject::SetPosition(Vec3 value) {
  if (!parent) return SetLocalPosition(value);
  // The reverse of Position: world (16, 0, 6) under that same parent gives back (3, 0, 1).
  SetLocalPosition({parent->Transform().Inverse() * value.Flat(), value.z - parent->Position().z});
}

Affine SceneObject::LocalTransform() const {
  const Vec3 place = LocalPosition();
  // Without rotation the matrix is just scale and place, which saves the sines and cosines.
  if (rotation == Vec3()) return {scale.x, 0, 0, scale.y, place.x, place.y};
  // A turn of 180 about y alone makes cosY -1, so the first entry becomes -scale.x while the
  // fourth stays scale.y: the picture is mirrored left to right.
  const Vec3 angles = rotation * radiansPerDegree;
  const float cosX = std::cos(angles.x), sinX = std::sin(angles.x);
  const float cosY = std::cos(angles.y), sinY = std::sin(angles.y);
  const float cosZ = std::cos(angles.z), sinZ = std::sin(angles.z);
  // Turned about z, then x, then y, and seen from the front.
  return {(cosZ * cosY + sinZ * sinX * sinY) * scale.x,
          sinZ * cosX * scale.x,
          (cosZ * sinX * sinY - sinZ * cosY) * scale.y,
          cosZ * cosX * scale.y,
          place.x,
          place.y};
}

Affine SceneObject::Transform() const {
  // The object's own transform applies first, then its parent's, up to the top. Nothing is stored,
  // so a change above shows in the next call.
  return parent ? parent->Transform() * LocalTransform() : LocalTransform();
}
