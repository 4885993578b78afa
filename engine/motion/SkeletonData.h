#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Fields.h"
#include "engine/core/LastingPtr.h"
#include "engine/draw/Sprite.h"
#include "engine/motion/Track.h"

// A joint and what hangs on it. The position is that in its parent, in canvas units.
struct SkeletonBone {
  std::string name;
  std::string parent;
  Vec2 position;
  float rotation = 0;
  Stretch scale;
  FIELDS(name, parent, position, rotation, scale)

  // Its parent's number, which is smaller than its own; -1 for a root.
  int above = -1;
};

// A picture on a bone; the sprite's pivot stands on the offset.
struct SkeletonPart {
  // The slot it fills.
  std::string slot;
  SpritePtr sprite = nullptr;
  Vec2 offset;
  float rotation = 0;
  Stretch scale;
  Color color;
  FIELDS(slot, sprite, offset, rotation, scale, color)
};

// A place for a picture. Later slots lie in front of earlier ones.
struct SkeletonSlot : SkeletonPart {
  std::string name;
  // The one of the slot's name when not given.
  std::string bone;
  FIELDS(name, bone, sprite, offset, rotation, scale, color)

  int on = 0;
};

// Another look of the same body. A part without a sprite keeps the slot's and colours it.
struct SkeletonSkin {
  std::string name;
  // Multiplies every slot's.
  Color color;
  std::vector<Ink> inks;
  std::vector<SkeletonPart> part;
  FIELDS(name, color, inks, part)
};

// What an animation does to a bone, on top of how the bone stands at rest.
struct BoneMotion {
  std::string name;
  Track<float> rotate;
  Track<Vec2> move;
  Track<Stretch> scale;
  FIELDS(name, rotate, move, scale)

  int bone = 0;
};

struct SlotMotion {
  std::string name;
  Steps<SpritePtr> sprite;
  Track<Color> color;
  FIELDS(name, sprite, color)

  int slot = 0;
};

struct SkeletonEvent {
  float time = 0;
  std::string name;
  int number = 0;
  FIELDS(time, name, number)
};

struct SkeletonAnimation {
  std::string name;
  // The one of the body that it goes on from: what it says itself takes that one's place, bone by
  // bone.
  std::string like;
  // To the last key when not given.
  std::optional<float> length;
  // Runs smoothly from its end into its start.
  bool isLoop = false;
  // From 1, on the ground, to 0, free of it: in the air a figure neither sinks nor rises with its
  // feet.
  Track<float> grounded;
  std::vector<BoneMotion> bone;
  std::vector<SlotMotion> slot;
  std::vector<SkeletonEvent> event;
  FIELDS(name, like, length, isLoop, grounded, bone, slot, event)

  double Length() const { return length.value_or(0); }
};

class SkeletonData;
using SkeletonPtr = LastingPtr<SkeletonData>;

// A figure of bones and what it can do: assets/skeletons/<name>.xml.
//
//   <skeleton>
//     <bone name="torso" position="0 84"/>
//     <bone name="head" parent="torso" position="0 74"/>
//     <slot name="torso" sprite="veldan#torso"/>
//     <slot name="head" sprite="veldan#head"/>
//     <skin name="frost" color="#9fd4ff"><part slot="head" sprite="fox#head"/></skin>
//     <animation name="Idle" isLoop="true">
//       <bone name="torso" move="0 0 0, 0.6 0 -2, 1.2 0 0"/>
//     </animation>
//   </skeleton>
//
// Figures of one build share a body, a skeleton without pictures, and take its bones, its skins and
// all that it can do; what a figure has itself takes the place of what the body calls the same. Its
// drawing shows the figure as it stands, each part a group named after its bone, whose pivot is the
// joint. So a new one is a drawing and its colours:
//
//   <skeleton body="beast" drawing="boar">
//     <skin name="fire" inks="coat #ff7a4d, tusk #ffe9c9"/>
//   </skeleton>
class SkeletonData {
 public:
  std::string body;
  // An SVG. A group that is no bone of the body's becomes one, and tells what it hangs on
  // (data-on); one may look like another (data-like), in the shadow where its name ends in "_far";
  // one without a picture is a place for what skins put there.
  std::string drawing;
  // The bone that is lifted or lowered until the figure touches the ground; what animations move it
  // up comes on top. So legs of any length stand, walk and crouch.
  std::string standing;
  // The slots it stands on, and the round ones it may fall on.
  std::vector<std::string> feet;
  std::vector<std::string> rests;
  std::vector<SkeletonBone> bone;
  std::vector<SkeletonSlot> slot;
  std::vector<SkeletonSkin> skin;
  std::vector<SkeletonAnimation> animation;
  FIELDS(body, drawing, standing, feet, rests, bone, slot, skin, animation)

  const std::string& Name() const { return name; }
  // None, and an error in the log, when there is no such skeleton.
  static SkeletonPtr Load(std::string_view name);
  // Tells the faults of the file as it reads it; null when there is none.
  static std::unique_ptr<SkeletonData> Read(std::string_view name);

  // -1 when there is none.
  int FindBone(std::string_view name) const;
  int FindSlot(std::string_view name) const;
  // Null when there is none.
  const SkeletonAnimation* FindAnimation(std::string_view name) const;
  const SkeletonSkin* FindSkin(std::string_view name) const;

  // An ellipse that may touch the ground; of a foot, one of its lower corners.
  struct Sole {
    int bone;
    Vec2 center;
    Vec2 radius;
  };
  std::vector<Sole> soles;
  // The bone that stands, and all that hang on it.
  std::vector<int> lifted;

 private:
  // Puts the body's bones and animations before its own.
  void Take(const SkeletonData& from);
  // Gives every part of the drawing its slot, and its bone the place of its joint.
  void Follow(const std::vector<DrawnPart>& joints);
  void FindSoles();

  std::string name;
};

// In templates and data assets a skeleton is its name.
bool FromText(std::string_view text, SkeletonPtr& skeleton);
