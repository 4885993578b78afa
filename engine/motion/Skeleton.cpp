/*
 * Plays animations on numbered tracks and draws the sprites that hang on the bones. Run moves the
 * time of the enabled skeletons and raises events; Pose works out the bones only when Draw or
 * BoneTransform asks, and keeps them until isPosed is cleared. SetSkin prepares the pictures that
 * each pose starts from. Since an event's callback may start another animation or exchange the
 * data, the count in beginnings tells the running code that what it was playing has been replaced.
 */
#include "engine/motion/Skeleton.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <stdexcept>

#include "engine/content/ContentType.h"
#include "engine/core/Failure.h"
#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"
#include "engine/draw/Painter.h"

COMPONENT(Skeleton)

namespace {

// How long it takes to go over from one animation to the next.
constexpr double blendSeconds = 0.12;

std::vector<Skeleton*> skeletons;

}  // namespace

// --- What it is ---

void Skeleton::OnCreate() { FollowData(); }

void Skeleton::Initialize(SkeletonPtr newData, std::string newSkin) {
  data = newData;
  skin = std::move(newSkin);
  StartOver();
}

void Skeleton::FollowData() {
  // Compared at each use, so data that was simply assigned is noticed as well.
  if (followed != data) StartOver();
}

void Skeleton::StartOver() {
  // Must come first: SetSkin and SetAnimation call FollowData, which would otherwise lead back
  // here without end.
  followed = data;
  ++beginnings;
  channels.clear();
  beforeLeft = 0;
  isPosed = wasSeen = false;
  pose.assign(data ? data->bone.size() : 0, {});
  bones.assign(pose.size(), {});
  // Tints from SetSlotColor are dropped, as they go by the slot numbers of the former data.
  tints.assign(data ? data->slot.size() : 0, {});
  if (!data) return;
  SetSkin(skin);
  if (data->FindAnimation(animation))
    SetAnimation(0, animation, isLoop);
  else if (!animation.empty())
    Log::Warning("skeleton " + data->Name() + " has no animation \"" + animation + "\"");
}

// The transforms work from right to left: scaled, then turned, then moved.
Skeleton::Picture Skeleton::PictureOf(const SkeletonPart& part) {
  return {part.sprite,
          Affine::Move(part.offset) * Affine::Rotate(part.rotation) * Affine::Scale(part.scale),
          part.color,
          {}};
}

void Skeleton::SetSkin(std::string_view name) {
  FollowData();
  // The name may be a view of skin itself, as from SetSlotColor; assigning it whole leaves the
  // text as it was.
  skin = name;
  isPosed = false;
  worn.clear();
  if (!data) return;
  for (const SkeletonSlot& slot : data->slot) worn.push_back(PictureOf(slot));
  const SkeletonSkin* found = data->FindSkin(name);
  // Data may do without a "default" skin. With any other unknown name the slots keep their own
  // pictures.
  if (!found && name != "default")
    Log::Error("skeleton " + data->Name() + " has no skin \"" + skin + "\"");
  if (found) {
    for (const SkeletonPart& part : found->part) {
      const int slot = data->FindSlot(part.slot);
      if (slot < 0) continue;
      // A part with a sprite replaces the slot's picture, along with any colour an earlier part
      // gave it; one without only multiplies the colour.
      if (part.sprite)
        worn[slot] = PictureOf(part);
      else
        worn[slot].dye.color = worn[slot].dye.color * part.color;
    }
  }
  for (size_t slot = 0; slot < worn.size(); ++slot) {
    Picture& picture = worn[slot];
    Color& dye = picture.dye.color;
    dye = dye * tints[slot] * (found ? found->color : Color());
    // Alpha goes into the picture's own colour, which slot motions multiply and Draw applies.
    picture.color.a = dye.a;
    if (found) picture.dye.inks = found->inks;
    // The dye stays beside the sprite, because Pose needs it for sprites that an animation puts
    // in.
    picture.sprite = Sprites::Dyed(picture.sprite, picture.dye);
  }
}

void Skeleton::SetSlotColor(std::string_view slot, Color tint) {
  FollowData();
  const int found = data ? data->FindSlot(slot) : -1;
  if (found < 0) return Log::Error("no slot \"" + std::string(slot) + "\" in a skeleton");
  tints[found] = tint;
  // Rebuilds the pictures from the data, so a new tint replaces the former one instead of
  // multiplying with it.
  SetSkin(skin);
}

std::vector<std::string> Skeleton::AnimationNames() const {
  std::vector<std::string> names;
  if (data)
    for (const SkeletonAnimation& one : data->animation) names.push_back(one.name);
  return names;
}

double Skeleton::LengthOf(std::string_view name) const {
  const SkeletonAnimation* found = data ? data->FindAnimation(name) : nullptr;
  return found ? found->Length() : 0;
}

// --- What it plays ---

const SkeletonAnimation& Skeleton::Require(std::string_view name) const {
  const SkeletonAnimation* found = data ? data->FindAnimation(name) : nullptr;
  if (!found)
    throw std::runtime_error((data ? "skeleton " + data->Name() : "a skeleton without data") +
                             " has no animation \"" + std::string(name) + "\"");
  return *found;
}

SkeletonPlay& Skeleton::SetAnimation(int track, std::string_view name, bool isLoop) {
  // Comes first so that an unknown name throws before anything has changed.
  const SkeletonAnimation& wanted = Require(name);
  FollowData();
  if (track >= static_cast<int>(channels.size())) channels.resize(track + 1);
  channels[track].next.clear();
  Begin(channels[track], {&wanted, isLoop, 0});
  // Points into channels: it does not outlast a call that adds tracks or a StartOver.
  return channels[track].now;
}

void Skeleton::AddAnimation(int track, std::string_view name, bool isLoop) {
  // One that has run out still counts as current. What is queued behind it begins in the next
  // Advance.
  if (!Current(track)) {
    SetAnimation(track, name, isLoop);
    return;
  }
  channels[track].next.push_back({&Require(name), isLoop, 0});
}

SkeletonPlay* Skeleton::Current(int track) {
  const bool isPlaying =
      track >= 0 && track < static_cast<int>(channels.size()) && channels[track].now.animation;
  return isPlaying ? &channels[track].now : nullptr;
}

void Skeleton::Begin(Channel& channel, const SkeletonPlay& play) {
  // Without a pose that was worked out there is nothing to go over from. If a blend is still under
  // way, pose holds the mixture, so the new blend starts from there without a jump.
  if (wasSeen) {
    before = pose;
    groundedBefore = grounded;
    beforeLeft = 1;
  }
  channel.now = play;
  channel.isFresh = true;
  isPosed = false;
  ++beginnings;
}

// --- Its turns ---

void Skeleton::OnEnable() {
  FollowData();
  skeletons.push_back(this);
}

void Skeleton::OnDisable() {
  // Blanked and not erased, as Run may be in the middle of the list; it erases the blanks when it
  // is done.
  std::replace(skeletons.begin(), skeletons.end(), this, static_cast<Skeleton*>(nullptr));
  // Enabled again, it starts without a blend from its old pose.
  isPosed = wasSeen = false;
  beforeLeft = 0;
}

void Skeleton::Run() {
  // Those enabled during the loop get their first turn in the next Run. Going by index stays valid
  // when the list grows.
  const size_t count = skeletons.size();
  for (size_t i = 0; i < count; ++i)
    if (Skeleton* skeleton = skeletons[i])
      Guard([&] { skeleton->Advance(); },
            [&] { return "skeleton of " + skeleton->Owner().Name(); });
  std::erase(skeletons, nullptr);
}

void Skeleton::Advance() {
  FollowData();
  const double seconds = (isRealTime ? Time::RealDelta() : Time::Delta()) * timeScale;
  const auto begins = [](const Channel& channel) {
    return channel.now.animation && channel.isFresh;
  };
  // In the turn in which an animation begins its time stands still, and so does the blend.
  if (beforeLeft > 0 && std::ranges::none_of(channels, begins)) {
    beforeLeft = std::max(0.0, beforeLeft - seconds / blendSeconds);
    isPosed = false;
  }
  for (size_t i = 0; i < channels.size(); ++i)
    if (channels[i].now.animation) Advance(channels[i], seconds);
}

void Skeleton::Advance(Channel& channel, double seconds) {
  SkeletonPlay& now = channel.now;
  const SkeletonAnimation& playing = *now.animation;
  const double length = playing.Length();
  // The first turn also raises what stands at the very start.
  const double played = channel.isFresh ? now.time - 1e-6 : now.time;
  // A fresh one stands at its start for a turn. The flag is cleared before any callback, which may
  // set it again by beginning something.
  if (std::exchange(channel.isFresh, false)) seconds = 0;
  if (now.IsOver() && channel.next.empty()) return;
  isPosed = false;
  now.time += seconds;
  const bool isEnd = now.time >= length && (now.isLoop || played < length || !channel.next.empty());
  const int64_t beginning = beginnings;
  if (!isEnd) return RaiseEvents(playing, played, now.time);

  RaiseEvents(playing, played, length);
  // A callback began something else, so now and playing may no longer be what they were.
  if (beginning != beginnings) return;
  // Length 1 and time 3.4 go on at 0.4; the whole rounds skipped between raise no events. A length
  // of 0 is kept from fmod, which would give NaN.
  const double beyond = length > 0 ? std::fmod(now.time - length, length) : 0;
  if (!channel.next.empty()) {
    SkeletonPlay next = channel.next.front();
    channel.next.erase(channel.next.begin());
    // Only time from this turn is carried over. With length 1 and turns of 0.1, an end at 1.04
    // starts the next at 0.04; one queued after that finds 1.14, and as 0.14 is not below 0.1 it
    // starts at 0.
    next.time = now.time - length < seconds ? now.time - length : 0;
    Begin(channel, next);
    // Its time is already set and its first events follow here, so it must not have a first turn
    // again.
    channel.isFresh = false;
    RaiseEvents(*next.animation, -1, next.time);
  } else if (now.isLoop) {
    now.time = beyond;
    // From -1, so that events at 0 are raised in each round.
    RaiseEvents(playing, -1, beyond);
  }
}

void Skeleton::RaiseEvents(const SkeletonAnimation& playing, double after, double until) {
  const int64_t beginning = beginnings;
  // The earlier bound is left out and the later one included, so an event at 0.2 belongs to the
  // turn from 0.1 to 0.2 and not to the one after. Stops once a callback has begun something.
  for (size_t i = 0; i < playing.event.size() && beginning == beginnings; ++i)
    if (playing.event[i].time > after && playing.event[i].time <= until) onEvent(playing.event[i]);
}

// --- How it looks ---

void Skeleton::Pose() {
  FollowData();
  if (isPosed || !data) return;
  for (size_t i = 0; i < pose.size(); ++i) {
    const SkeletonBone& bone = data->bone[i];
    pose[i] = {bone.position, bone.rotation, bone.scale};
  }
  pictures = worn;
  grounded = 1;
  for (const Channel& channel : channels) {
    if (!channel.now.animation) continue;
    const double time = channel.now.time;
    const Track<float>& stays = channel.now.animation->grounded;
    if (!stays.IsEmpty()) grounded = stays.At(time);
    // Motions count from the rest pose, not from an earlier channel: at rest 10, with one track
    // turning by 20 and a later one by 5, the bone stands at 15. Slot colours do multiply from
    // channel to channel.
    for (const BoneMotion& motion : channel.now.animation->bone) {
      const SkeletonBone& bone = data->bone[motion.bone];
      BonePose& moved = pose[motion.bone];
      if (!motion.rotate.IsEmpty()) moved.rotation = bone.rotation + motion.rotate.At(time);
      if (!motion.move.IsEmpty()) moved.position = bone.position + motion.move.At(time);
      if (!motion.scale.IsEmpty()) moved.scale = bone.scale * motion.scale.At(time);
    }
    for (const SlotMotion& motion : channel.now.animation->slot) {
      Picture& picture = pictures[motion.slot];
      if (!motion.sprite.IsEmpty())
        picture.sprite = Sprites::Dyed(motion.sprite.At(time), picture.dye);
      if (!motion.color.IsEmpty()) picture.color = picture.color * motion.color.At(time);
    }
  }
  // Only the bones and grounded go over gradually; the pictures change at once.
  if (beforeLeft > 0) {
    const float left = static_cast<float>(Apply(Ease::InOutSine, beforeLeft));
    grounded = Lerp(grounded, groundedBefore, left);
    for (size_t i = 0; i < pose.size(); ++i) {
      pose[i].position = Lerp(pose[i].position, before[i].position, left);
      pose[i].scale = Lerp(pose[i].scale, before[i].scale, left);
      // The short way round.
      const float turn = std::remainder(before[i].rotation - pose[i].rotation, 360.f);
      // From 350 to 10 turn is -20, so at left = 1 the bone stands at -10, which is 350.
      pose[i].rotation += turn * left;
    }
  }
  for (size_t i = 0; i < pose.size(); ++i) {
    bones[i] = Affine::Move(pose[i].position) * Affine::Rotate(pose[i].rotation) *
               Affine::Scale(pose[i].scale);
    // The bone above must come earlier in the data, as its transform has to be finished here.
    if (const int above = data->bone[i].above; above >= 0) bones[i] = bones[above] * bones[i];
  }
  Stand();
  isPosed = wasSeen = true;
}

void Skeleton::Stand() {
  if (data->soles.empty() || grounded <= 0) return;
  // There must be a lifted bone wherever there are soles; the first one sets the height.
  const int standing = data->lifted[0];
  const SkeletonBone& rest = data->bone[standing];
  const Affine ground = rest.above >= 0 ? bones[rest.above] : Affine();
  const Affine toGround = ground.Inverse();
  float lowest = std::numeric_limits<float>::max();
  for (const auto& sole : data->soles) {
    // Measured in the space of the bone above the standing one. The hypot is half the height of
    // the turned ellipse: unturned and unscaled, a radius of (3, 2) reaches 2 below its centre.
    const Affine place = toGround * bones[sole.bone];
    lowest = std::min(lowest, (place * sole.center).y -
                                  std::hypot(place.b * sole.radius.x, place.d * sole.radius.y));
  }
  const float height = pose[standing].position.y - rest.position.y;
  // Brings the lowest sole to the height that the standing bone has over its rest, so a jump
  // remains. At height 5 and lowest -2 the lift is 7, or 3.5 when grounded is 0.5.
  const Affine lift = ground * Affine::Move({0, (height - lowest) * grounded}) * toGround;
  // The transforms are already joined, so a child does not follow its parent here; each bone to be
  // moved must be in lifted itself.
  for (const int bone : data->lifted) bones[bone] = lift * bones[bone];
}

Affine Skeleton::BoneTransform(std::string_view name) {
  Pose();
  const int found = data ? data->FindBone(name) : -1;
  // An unknown bone gives the identity.
  return found < 0 ? Affine() : bones[found];
}

void Skeleton::Draw(Painter& painter) {
  Pose();
  if (!data) return;
  painter.PushWhole(color.a);
  painter.PushGlow(glow);
  for (size_t i = 0; i < pictures.size(); ++i) {
    const Picture& picture = pictures[i];
    // The skeleton's own alpha is left out, since PushWhole has already been given it.
    const Color shade = Color{color.r, color.g, color.b, 1} * picture.color;
    if (!picture.sprite || shade.a <= 0) continue;
    const Vec2 size = picture.sprite->Size(), pivot = picture.sprite->Pivot();
    painter.Push(bones[data->slot[i].on] * picture.place);
    // Puts the pivot at the origin: 100 wide with a pivot of 0.5 begins at -50.
    painter.DrawSprite(*picture.sprite, {-size.x * pivot.x, -size.y * pivot.y, size.x, size.y},
                       shade);
    painter.Pop();
  }
  painter.PopGlow();
  painter.PopWhole();
}
