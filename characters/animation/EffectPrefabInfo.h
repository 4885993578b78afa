#pragma once

#include <string>

#include "engine/content/Template.h"
#include "engine/core/Fields.h"
#include "engine/core/Math.h"

// An effect that comes with an action of a character.
struct EffectPrefabInfo {
  // An ordinary effect is made once per name and unit; its template's name when empty.
  std::string name;
  // The action it belongs to.
  std::string actionOrderName;
  Template effectPrefab;
  // From the unit's effect point; else in the world.
  bool isLocalPosition = false;
  Vec3 position;
  Vec3 eulerAngle;
  Vec3 localScale{1, 1, 1};
  FIELDS(name, actionOrderName, effectPrefab, isLocalPosition, position, eulerAngle, localScale)
};

// Shown while the action lasts.
struct SpineAnimationPlusEffect : EffectPrefabInfo {
  // In seconds of game time.
  float delay = 0;
  float duration = 0;
  // Comes when the action hits, whatever its own delay.
  bool isActiveWithHit = false;
  // Stands free on the field, which it may scroll with.
  bool isGlobalEffect = false;
  bool isAttachedInField = false;
  // Stays for its time when the action ends before.
  bool isIgnoreActionEnd = false;
  FIELDS_OF(EffectPrefabInfo, delay, duration, isActiveWithHit, isGlobalEffect, isAttachedInField,
            isIgnoreActionEnd)
};

// Shown when the unit comes onto the field.
struct ModeEnterEffect : EffectPrefabInfo {
  float delay = 0;
  float duration = 0;
  FIELDS_OF(EffectPrefabInfo, delay, duration)
};

// What an attack from afar shoots; of every attack when it names no action.
struct EffectProjectileInfo : EffectPrefabInfo {
  float speed = 0;
  float height = 0;
  FIELDS_OF(EffectPrefabInfo, speed, height)
};
