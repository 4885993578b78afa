#include "engine/motion/SkeletonData.h"

#include <map>

#include "engine/content/Assets.h"
#include "engine/content/ContentFile.h"
#include "engine/core/Log.h"

namespace {

std::map<std::string, std::unique_ptr<SkeletonData>, std::less<>> loaded;
const bool isKind = Assets::AddKind(
    "skeletons", [](std::string_view name) { SkeletonData::Read(name); }, [] { loaded.clear(); });

template <class T>
int Find(const std::vector<T>& list, std::string_view name) {
  for (size_t i = 0; i < list.size(); ++i)
    if (list[i].name == name) return static_cast<int>(i);
  return -1;
}

// Each record with the element that it came from.
template <class T, class Visit>
void Each(pugi::xml_node owner, const char* element, std::vector<T>& records, Visit&& visit) {
  auto node = owner.child(element);
  for (T& record : records) {
    visit(node, record);
    node = node.next_sibling(element);
  }
}

}  // namespace

int SkeletonData::FindBone(std::string_view name) const { return Find(bone, name); }
int SkeletonData::FindSlot(std::string_view name) const { return Find(slot, name); }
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
  return (loaded[std::string(name)] = std::move(data)).get();
}

std::unique_ptr<SkeletonData> SkeletonData::Read(std::string_view name) {
  const ContentFile* file = ContentFile::Find("skeletons", name);
  if (!file) return nullptr;
  auto data = std::make_unique<SkeletonData>();
  data->name = name;
  const auto root = file->Root();
  file->Fill(root, FieldSlots(*data), "skeleton");

  // An unknown name is told and stands for the first of its kind, so that the rest still shows.
  const auto resolve = [&](pugi::xml_node node, int found, const char* kind,
                           const std::string& wanted) {
    if (found < 0) file->Fault(node, std::string("there is no ") + kind + " \"" + wanted + "\"");
    return std::max(0, found);
  };
  Each(root, "bone", data->bone, [&](pugi::xml_node node, SkeletonBone& bone) {
    const int own = static_cast<int>(&bone - data->bone.data());
    if (bone.parent.empty()) return;
    bone.above = data->FindBone(bone.parent);
    if (bone.above >= 0 && bone.above < own) return;
    file->Fault(node, "no bone \"" + bone.parent + "\" stands before \"" + bone.name + "\"");
    bone.above = -1;
  });
  if (data->bone.empty()) {
    file->Fault(root, "a skeleton without bones");
    data->bone.emplace_back();
  }
  Each(root, "slot", data->slot, [&](pugi::xml_node node, SkeletonSlot& slot) {
    const std::string& on = slot.bone.empty() ? slot.name : slot.bone;
    slot.on = resolve(node, data->FindBone(on), "bone", on);
  });
  Each(root, "skin", data->skin, [&](pugi::xml_node skinNode, SkeletonSkin& skin) {
    Each(skinNode, "part", skin.part, [&](pugi::xml_node node, SkeletonPart& part) {
      resolve(node, data->FindSlot(part.slot), "slot", part.slot);
    });
  });
  Each(root, "animation", data->animation, [&](pugi::xml_node node, SkeletonAnimation& one) {
    float end = 0;
    Each(node, "bone", one.bone, [&](pugi::xml_node boneNode, BoneMotion& motion) {
      motion.bone = resolve(boneNode, data->FindBone(motion.name), "bone", motion.name);
      end = std::max({end, motion.rotate.End(), motion.move.End(), motion.scale.End()});
      if (!one.isLoop) return;
      motion.rotate.Repeat();
      motion.move.Repeat();
      motion.scale.Repeat();
    });
    Each(node, "slot", one.slot, [&](pugi::xml_node slotNode, SlotMotion& motion) {
      motion.slot = resolve(slotNode, data->FindSlot(motion.name), "slot", motion.name);
      end = std::max({end, motion.sprite.End(), motion.color.End()});
    });
    for (const SkeletonEvent& event : one.event) end = std::max(end, event.time);
    if (!one.length) one.length = end;
    // A motion of a slot that is not there has nothing to stand for.
    if (data->slot.empty()) one.slot.clear();
  });
  return data;
}

bool FromText(std::string_view text, SkeletonPtr& skeleton) {
  skeleton = text.empty() ? SkeletonPtr() : SkeletonData::Load(text);
  return text.empty() || skeleton;
}
