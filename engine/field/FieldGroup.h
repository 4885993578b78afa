#pragma once

#include "engine/draw/Drawable.h"

// Makes one piece of what stands on and below its object, as far as the field is concerned: a unit
// with its shadow, bar and effects lies before or behind another as a whole. The group's layer and
// order count outside; those of its members only among themselves.
//
//   <FieldGroup sortingLayer="Units">
//     <SpriteView sprite="shadow" sortingOrder="-1"/>
//     <Skeleton data="wolf"/>
//   </FieldGroup>
class FieldGroup final : public Drawable {
 public:
  // The renderer draws the members.
  void Draw(Painter&) override {}
};
