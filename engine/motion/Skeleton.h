#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Event.h"
#include "engine/draw/Drawable.h"
#include "engine/motion/SkeletonData.h"

// One animation that a skeleton plays.
struct SkeletonPlay {
  const SkeletonAnimation* animation = nullptr;
  bool isLoop = false;
  // Where it is, in seconds at time scale 1. May be set.
  double time = 0;

  // Came to its end; one that loops never does.
  bool IsOver() const { return !isLoop && time >= animation->Length(); }
};

// A figure of bones that moves. It stands with its root on its object's position and is mirrored by
// its object's scale.
class Skeleton : public Drawable {
 public:
  SkeletonPtr data = nullptr;
  // "default" is the one that the slots themselves describe.
  std::string skin = "default";
  // What it plays from the start.
  std::string animation;
  bool isLoop = true;
  double timeScale = 1;
  bool isRealTime = false;
  // From 0 to 1: how much it flashes.
  float glow = 0;
  FIELDS_OF(Drawable, data, skin, animation, isLoop, timeScale, isRealTime, glow)

  Event<const SkeletonEvent&> onEvent;

  // Begins anew as another figure. It plays `animation` if that has it.
  void Initialize(SkeletonPtr newData, std::string newSkin = "default");
  void SetSkin(std::string_view name);
  // Dyes one slot, whatever the skin: one body serves many creatures. For looks that last; a flash
  // is a matter of `color` or of an animation, which colour the outlines too.
  void SetSlotColor(std::string_view slot, Color tint);

  // Plays an animation on a track; what a higher track moves, the lower ones do not. It goes over
  // from the pose before in a short while. The result is good until the track is told something
  // else. Throws std::runtime_error, and changes nothing, when there is no such animation.
  SkeletonPlay& SetAnimation(int track, std::string_view name, bool isLoop);
  // After what the track plays now and what was added before; after one that loops, at the end of
  // its round.
  void AddAnimation(int track, std::string_view name, bool isLoop);
  // What the track plays; null when nothing.
  SkeletonPlay* Current(int track = 0);

  std::vector<std::string> AnimationNames() const;
  // 0 when there is no such animation.
  double LengthOf(std::string_view name) const;
  // From the bone's space to the object's.
  Affine BoneTransform(std::string_view name);

  void Draw(Painter& painter) override;
  // For the frame loop, after the late updates.
  static void Run();

 protected:
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  struct BonePose {
    Vec2 position;
    float rotation = 0;
    Vec2 scale{1, 1};
  };
  struct Picture {
    SpritePtr sprite = nullptr;
    Affine place;
    // What the sprite is dyed with, and what animations lay over it.
    Dye dye;
    Color color;
  };
  struct Channel {
    SkeletonPlay now;
    // Its first turn shows it as it begins.
    bool isFresh = true;
    std::vector<SkeletonPlay> next;
  };

  const SkeletonAnimation& Require(std::string_view name) const;
  void Begin(Channel& channel, const SkeletonPlay& play);
  // Starts over when the data is not what it was.
  void FollowData();
  void StartOver();
  void Advance();
  void Advance(Channel& channel, double seconds);
  void RaiseEvents(const SkeletonAnimation& animation, double after, double until);
  // Brings bones and pictures up to date.
  void Pose();
  // Puts what is lowest of it onto the ground.
  void Stand();
  static Picture PictureOf(const SkeletonPart& part);

  // The data that what follows was made for.
  SkeletonPtr followed = nullptr;
  std::vector<Channel> channels;
  // Counts what is begun, so that a listener may change everything.
  int64_t beginnings = 0;

  std::vector<BonePose> pose;
  std::vector<Affine> bones;
  std::vector<Picture> worn;
  std::vector<Picture> pictures;
  std::vector<Color> tints;
  // How much it stands on the ground.
  float grounded = 1;
  bool isPosed = false;
  // Whether somebody may have seen the pose as it stands.
  bool wasSeen = false;

  // The pose that it comes from, and how much of the way from it is left, from 1 to 0.
  std::vector<BonePose> before;
  float groundedBefore = 1;
  double beforeLeft = 0;
};
