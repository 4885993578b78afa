/*
 * Dresses the Skeleton on its own object as the hero, then loops the Idle animation; the object
 * has to have a Skeleton.
 */
#include "shelf/characters/HeroFigure.h"

#include "characters/animation/Wardrobe.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/motion/Skeleton.h"

COMPONENT(HeroFigure)

void HeroFigure::OnStart() {
  const auto figure = Owner().Find<Skeleton>();
  Wardrobe::DressAsHero(*figure);
  figure->SetAnimation(0, "Idle", true);
}
