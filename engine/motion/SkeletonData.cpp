/*
 * Reads skeleton content files into SkeletonData and keeps the results by name. Load answers from
 * the cache and otherwise calls Read, which fills the fields, merges in the body (read by the same
 * function, so through all its generations), adds what the drawing shows, and only then turns
 * names into list positions. That order matters, for merging and drawing both shift the lists. A
 * wrong name is told to the content file and replaced by something usable, so that reading goes
 * on.
 */
#include "engine/motion/SkeletonData.h"

#include <algorithm>
#include <iterator>
#include <map>

#include "engine/content/Assets.h"
#include "engine/content/ContentFile.h"
#include "engine/core/Log.h"
#include "engine/draw/SvgPicture.h"

namespace {

// Owns what Load hands out. A name without a file stays here as null.
std::map<std::string, std::unique_ptr<SkeletonData>, std::less<>> loaded;
// The reader drops what Read returns, so it puts nothing into the cache.
const bool isKind = Assets::AddKind(
    "skeletons", [](std::string_view name) { SkeletonData::Read(name); }, [] { loaded.clear(); });

// Gives the first match, so of two entries with one name the later is not found by it.
template <class T>
int Find(const std::vector<T>& list, std::string_view name) {
  for (size_t i = 0; i < list.size(); ++i)
    if (list[i].name == name) return static_cast<int>(i);
  return -1;
}

// Where the file tells of it; nothing for what comes from the body.
pugi::xml_node Told(pugi::xml_node owner, const char* element, const std::string& name,
                    const char* attribute = "name") {
  return owner.find_child_by_attribute(element, attribute, name.c_str());
}

// Null both when no body is named and when the named one has no file.
const ContentFile* BodyOf(const ContentFile& figure) {
  const std::string_view body = figure.Root().attribute("body").value();
  return body.empty() ? nullptr : ContentFile::Find("skeletons", body);
}

// Also by way of others. No family has ten generations.
bool IsItsOwnBody(const ContentFile& figure) {
  // Takes up to eleven steps upwards. A body still there after them counts as a circle, as with A
  // on B on A, which Read would otherwise follow without end.
  const ContentFile* body = BodyOf(figure);
  for (int i = 0; body && i < 10; ++i) body = BodyOf(*body);
  return body;
}

// What the body has and the figure has not itself, then the figure's own.
template <class T>
void PutBefore(std::vector<T>& own, const std::vector<T>& taken) {
  // From own {b, d} and taken {a, b, c} comes {a, c, b, d}. For slots this is also the order of
  // drawing: the figure's own lie in front.
  std::vector<T> all;
  for (const T& one : taken)
    if (Find(own, one.name) < 0) all.push_back(one);
  std::ranges::move(own, std::back_inserter(all));
  own = std::move(all);
}

}  // namespace

int SkeletonData::FindBone(std::string_view name) const { return Find(bone, name); }
int SkeletonData::FindSlot(std::string_view name) const { return Find(slot, name); }
// The pointer leads into the list and holds only until the list changes.
const SkeletonAnimation* SkeletonData::FindAnimation(std::string_view name) const {
  const int found = Find(animation, name);
  return found < 0 ? nullptr : &animation[found];
}
const SkeletonSkin* SkeletonData::FindSkin(std::string_view name) const {
  const int found = Find(skin, name);
  return found < 0 ? nullptr : &skin[found];
}

SkeletonPtr SkeletonData::Load(std::string_view name) {
  const auto known = loaded.find(name);
  if (known != loaded.end()) return known->second.get();
  auto data = Read(name);
  if (!data) Log::Error("there is no skeleton \"" + std::string(name) + "\"");
  // Stored even when null, so that a missing skeleton is logged once and not at each call.
  return (loaded[std::string(name)] = std::move(data)).get();
}

std::unique_ptr<SkeletonData> SkeletonData::Read(std::string_view name) {
  const ContentFile* file = ContentFile::Find("skeletons", name);
  if (!file) return nullptr;
  auto data = std::make_unique<SkeletonData>();
  data->name = name;
  const auto root = file->Root();
  file->Fill(root, FieldSlots(*data), "skeleton");

  // The body is read anew and not through Load; Take copies from it, and it goes when this
  // function ends.
  const auto body = IsItsOwnBody(*file) ? nullptr : Read(data->body);
  if (!data->body.empty() && !body) file->Fault(root, "there is no body \"" + data->body + "\"");
  // Checked before Take, while the list holds nothing but the figure's own animations.
  for (const SkeletonAnimation& one : data->animation)
    if (!one.like.empty() && !(body && body->FindAnimation(one.like)))
      file->Fault(Told(root, "animation", one.name),
                  "the body has no animation \"" + one.like + "\"");
  if (body) data->Take(*body);
  if (!data->drawing.empty()) {
    const std::vector<DrawnPart> joints = Sprites::Joints(data->drawing);
    if (joints.empty()) file->Fault(root, "there is no drawing \"" + data->drawing + "\"");
    data->Follow(joints);
  }

  // An unknown name is told and stands for the first of its kind, so that the rest still shows.
  const auto resolve = [&](pugi::xml_node node, int found, const char* kind,
                           const std::string& wanted) {
    if (found < 0) file->Fault(node, std::string("there is no ") + kind + " \"" + wanted + "\"");
    return std::max(0, found);
  };
  // Parents must come first: FindSoles gathers all that hangs on a bone in a single pass. A bone
  // whose parent is unknown, later or itself becomes a root.
  for (size_t i = 0; i < data->bone.size(); ++i) {
    SkeletonBone& bone = data->bone[i];
    bone.above = bone.parent.empty() ? -1 : data->FindBone(bone.parent);
    if (bone.parent.empty() || (bone.above >= 0 && bone.above < static_cast<int>(i))) continue;
    file->Fault(Told(root, "bone", bone.name),
                "no bone \"" + bone.parent + "\" stands before \"" + bone.name + "\"");
    bone.above = -1;
  }
  // Number 0 must exist, since an unknown bone name falls back to it.
  if (data->bone.empty()) {
    file->Fault(root, "a skeleton without bones");
    data->bone.emplace_back();
  }
  const auto boneNumber = [&](pugi::xml_node node, const std::string& wanted) {
    return resolve(node, data->FindBone(wanted), "bone", wanted);
  };

  for (SkeletonSlot& slot : data->slot)
    slot.on = boneNumber(Told(root, "slot", slot.name), slot.bone.empty() ? slot.name : slot.bone);
  // Needs `above` and `on` from the loops before, as FindSoles reads both.
  if (!data->standing.empty()) {
    data->lifted = {boneNumber(root, data->standing)};
    data->FindSoles();
  }
  // Called for the fault alone; parts keep the slot's name and no number.
  for (const SkeletonSkin& skin : data->skin)
    for (const SkeletonPart& part : skin.part)
      resolve(Told(Told(root, "skin", skin.name), "part", part.slot, "slot"),
              data->FindSlot(part.slot), "slot", part.slot);
  for (SkeletonAnimation& one : data->animation) {
    const auto node = Told(root, "animation", one.name);
    float end = 0;
    for (BoneMotion& motion : one.bone) {
      motion.bone = boneNumber(Told(node, "bone", motion.name), motion.name);
      end = std::max({end, motion.rotate.End(), motion.move.End(), motion.scale.End()});
      // Motions taken from a body come through here a second time, which gives the same slopes
      // again.
      if (!one.isLoop) continue;
      motion.rotate.Repeat();
      motion.move.Repeat();
      motion.scale.Repeat();
    }
    for (SlotMotion& motion : one.slot) {
      motion.slot = resolve(Told(node, "slot", motion.name), data->FindSlot(motion.name), "slot",
                            motion.name);
      end = std::max({end, motion.sprite.End(), motion.color.End()});
    }
    for (const SkeletonEvent& event : one.event) end = std::max(end, event.time);
    // Asks whether a length was given, not whether it is zero. A given one stands even if keys lie
    // behind it.
    if (!one.length) one.length = end;
    // A motion of a slot that is not there has nothing to stand for.
    if (data->slot.empty()) one.slot.clear();
  }
  return data;
}

// Works on names alone, since the numbers are found later. `standing`, `feet` and `rests` are
// taken whole or not at all.
void SkeletonData::Take(const SkeletonData& from) {
  if (standing.empty()) standing = from.standing;
  if (feet.empty()) feet = from.feet;
  if (rests.empty()) rests = from.rests;
  // In the body's order, for bones stand behind those they hang on.
  std::vector<SkeletonBone> bones = from.bone;
  // A figure's bone replaces the body's in its place, with all its fields, even those left at
  // their defaults. Only an empty parent is filled from the body, so a figure cannot turn such a
  // bone into a root.
  for (SkeletonBone& own : bone) {
    const int same = Find(bones, own.name);
    if (same >= 0 && own.parent.empty()) own.parent = bones[same].parent;
    (same < 0 ? bones.emplace_back() : bones[same]) = std::move(own);
  }
  bone = std::move(bones);

  // Motions merge by name, but events are taken only as a whole. A loop of the body's cannot be
  // switched off here.
  for (SkeletonAnimation& own : animation) {
    const SkeletonAnimation* like = from.FindAnimation(own.like);
    if (!like) continue;
    if (own.grounded.IsEmpty()) own.grounded = like->grounded;
    PutBefore(own.bone, like->bone);
    PutBefore(own.slot, like->slot);
    if (own.event.empty()) own.event = like->event;
    if (!own.length) own.length = like->length;
    own.isLoop |= like->isLoop;
  }
  PutBefore(slot, from.slot);
  PutBefore(skin, from.skin);
  PutBefore(animation, from.animation);
}

void SkeletonData::Follow(const std::vector<DrawnPart>& joints) {
  const auto at = [&](const std::string& bone) -> const DrawnPart* {
    const auto found = std::ranges::find(joints, bone, &DrawnPart::name);
    return found == joints.end() ? nullptr : &*found;
  };
  // What is new comes behind what it hangs on, however the drawing has them.
  for (size_t known = bone.size() + 1; known != bone.size();) {
    known = bone.size();
    for (const DrawnPart& joint : joints)
      if (FindBone(joint.name) < 0 && FindBone(joint.on) >= 0) {
        SkeletonBone& added = bone.emplace_back();
        added.name = joint.name;
        added.parent = joint.on;
      }
  }
  std::vector<Vec2> places;
  // A far limb is put together like the near one.
  const auto likeThat = [&](const DrawnPart& joint) {
    // Copies the position the near bone has by now, which is the drawing's only if that bone
    // stands earlier in the list.
    const int same = FindBone(joint.like);
    return same < 0 ? Vec2() : bone[same].position;
  };
  // Pivots are places in the whole drawing, bones want them relative to the parent: a pivot at (5,
  // 158) on a parent at (0, 84) gives (5, 74). `places` sums up positions alone, without rotation
  // or scale.
  for (SkeletonBone& one : bone) {
    const int above = one.parent.empty() ? -1 : FindBone(one.parent);
    const bool isPlaced = above >= 0 && above < static_cast<int>(places.size());
    const Vec2 from = isPlaced ? places[above] : Vec2();
    if (const DrawnPart* joint = at(one.name)) {
      one.position = joint->pivot ? *joint->pivot - from : likeThat(*joint);
      one.scale = {};
    }
    places.push_back(from + one.position);
  }

  constexpr Color shadow = Color::Hex(0xa9a5c6);
  std::vector<SkeletonSlot> drawn;
  // One slot for each joint, in the drawing's order. A joint that is like another shows that one's
  // sprite, even if it is drawn itself.
  for (const DrawnPart& joint : joints) {
    SkeletonSlot& added = drawn.emplace_back();
    added.name = joint.name;
    if (joint.isDrawn) added.sprite = Sprites::Get(drawing + "#" + joint.name);
    if (joint.like.empty()) continue;
    added.sprite = Sprites::Get(drawing + "#" + joint.like);
    if (joint.name.ends_with("_far")) added.color = shadow;
    if (joint.isFlipped) added.scale = Vec2{-1, 1};
  }
  // Slots from the files, the body's among them, replace the drawn one whole, its sprite too, but
  // keep its place in the order. The rest go in front of the drawing.
  for (SkeletonSlot& own : slot) {
    const int same = Find(drawn, own.name);
    (same < 0 ? drawn.emplace_back() : drawn[same]) = std::move(own);
  }
  slot = std::move(drawn);
}

void SkeletonData::FindSoles() {
  // `lifted` grows while it is searched, so grandchildren are found too.
  for (size_t i = 0; i < bone.size(); ++i)
    if (std::ranges::find(lifted, bone[i].above) != lifted.end())
      lifted.push_back(static_cast<int>(i));
  // `place` and `radius` are fractions of the sprite, the result is measured from its pivot. For a
  // foot of 20 by 10 with its pivot at (0.5, 0.8), the corners are (-10, -8) and (10, -8).
  const auto add = [&](const std::string& name, Vec2 place, Vec2 radius) {
    const int found = FindSlot(name);
    if (found < 0 || !slot[found].sprite) return;
    const Vec2 size = slot[found].sprite->Size(), center = place - slot[found].sprite->Pivot();
    soles.push_back({slot[found].on,
                     {center.x * size.x, center.y * size.y},
                     {radius.x * size.x, radius.y * size.y}});
  };
  for (const std::string& foot : feet)
    for (const float side : {0.f, 1.f}) add(foot, {side, 0}, {});
  // An ellipse that fills the sprite: middle and half the size.
  for (const std::string& round : rests) add(round, {0.5f, 0.5f}, {0.5f, 0.5f});
}

bool FromText(std::string_view text, SkeletonPtr& skeleton) {
  // Empty text means no skeleton and succeeds; an unknown name fails.
  skeleton = text.empty() ? SkeletonPtr() : SkeletonData::Load(text);
  return text.empty() || skeleton;
}
