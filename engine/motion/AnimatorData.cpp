/*
 * Looks up states and triggers by name and, once the data is loaded, checks the state names in it
 * and fills in the lengths that were not given. OnLoad reports a wrong name through Fault and
 * carries on with the entry left in place, so whoever follows a name must still expect -1 from
 * Find.
 */
#include "engine/motion/AnimatorData.h"

#include "engine/content/ContentFile.h"
#include "engine/content/ContentType.h"
#include "engine/core/Log.h"

DATA_ASSET(AnimatorData)

int AnimatorData::Find(std::string_view name) const {
  // Of two states with one name the first is found.
  for (size_t i = 0; i < state.size(); ++i)
    if (state[i].name == name) return static_cast<int>(i);
  return -1;
}

bool AnimatorData::HasTrigger(std::string_view name) const {
  return std::ranges::any_of(change, [&](const auto& one) { return one.on == name; });
}

void AnimatorData::Fault(int inState, const char* element, int number,
                         const std::string& what) const {
  // Counts from 0, and only among siblings of that name. Past the last one pugixml gives a null
  // node.
  const auto child = [](pugi::xml_node node, const char* name, int index) {
    node = node.child(name);
    while (index-- > 0) node = node.next_sibling(name);
    return node;
  };
  const ContentFile* file = Name().empty() ? nullptr : ContentFile::Find("data", Name());
  if (!file) return Log::Error("animator data " + Name() + ": " + what);
  const auto owner = inState < 0 ? file->Root() : child(file->Root(), "state", inState);
  file->Fault(element ? child(owner, element, number) : owner, what);
}

void AnimatorData::OnLoad() {
  const auto check = [&](const std::string& name, int inState, const char* element, int number) {
    // An empty name passes here, as next and from may be left out.
    if (!name.empty() && Find(name) < 0)
      Fault(inState, element, number, "there is no state \"" + name + "\"");
  };
  for (size_t i = 0; i < state.size(); ++i) {
    check(state[i].next, i, nullptr, 0);
    // A given length stands, even 0 or one shorter than the keys.
    if (state[i].length) continue;
    float end = 0;
    // With the last key at 0.3 and a call at 0.5 the state lasts 0.5.
    for (const AnimatorTrack& one : state[i].track)
      end = std::max({end, one.offset.End(), one.size.End(), one.position.End(), one.rotation.End(),
                      one.scale.End(), one.color.End(), one.alpha.End(), one.active.End(),
                      one.sprite.End()});
    for (const AnimatorCall& call : state[i].call) end = std::max(end, call.time);
    state[i].length = end;
  }
  for (size_t i = 0; i < change.size(); ++i) {
    check(change[i].from, -1, "change", i);
    if (change[i].to.empty() || Find(change[i].to) < 0)
      Fault(-1, "change", i, "it leads to no state");
  }
  if (state.empty()) Fault(-1, nullptr, 0, "an animator without states");
}
