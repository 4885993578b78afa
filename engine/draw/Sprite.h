#pragma once

#include <array>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/LastingPtr.h"
#include "engine/core/Math.h"
#include "engine/draw/Dye.h"
#include "engine/draw/Texture.h"

class Painting;
struct DrawnPart;

// A named picture of the game's: assets/sprites/**/button_green.svg is the sprite "button_green",
// a PNG likewise, and the group with the id "head" in wolf.svg is "wolf#head".
//
// An SVG tells the rest about itself on its root element (on the group, for a part):
//   data-border="24"             the edges that keep their size when it is stretched; also four
//                                numbers, left top right bottom
//   data-box="x y width height"  which piece of the drawing a part covers; all of it where not told
//   data-pivot="x y"             the point, in the drawing, that stands on its object's position;
//                                its middle where not told
//   data-repeat="true"           it goes on beyond its edges
class Sprite {
 public:
  // In canvas units, which are the drawing's own.
  Vec2 Size() const { return size; }
  // From the lower left corner, as a fraction of the size.
  Vec2 Pivot() const { return pivot; }
  // The edges that keep their size when it is stretched.
  const Insets& Border() const { return border; }
  bool IsSliced() const { return border != Insets(); }
  bool Repeats() const { return repeats; }
  const std::string& Name() const { return name; }
  // Painted from its vectors, as fine as the screen shows the sprite when it is enlarged so many
  // times. Good for this frame: what is long unseen is let go.
  const TexturePtr& Pixels(float enlargement = 1) const;

 private:
  friend class Sprites;
  // Its picture in one fineness.
  struct Level {
    TexturePtr texture;
    std::shared_ptr<Painting> painting;
    // The frame that showed it last.
    int lastUse = 0;
  };

  // Begins to paint a level that is not there.
  Level& Order(size_t level) const;
  size_t LevelFor(float enlargement) const;

  std::string name;
  std::string file;
  std::string part;
  Dye dye;
  Vec2 size;
  Vec2 pivot{0.5f, 0.5f};
  Insets border;
  bool repeats = false;
  // Each finer than the one before. Of a PNG only the first.
  mutable std::array<Level, 5> levels;
  // Of the first.
  mutable float pixelsPerUnit = 0;
};

using SpritePtr = LastingPtr<Sprite>;

class Sprites {
 public:
  // None, and an error in the log, for a name that no file has. An empty name is no sprite.
  static SpritePtr Get(const std::string& name);
  static bool Has(const std::string& name);
  // The same picture in other colours. For looks that last, as each is a picture of its own.
  static SpritePtr Dyed(SpritePtr sprite, Dye dye);
  // How the parts of a drawing stand, from its own pivot, y up. None for a name that no SVG has.
  static std::vector<DrawnPart> Joints(const std::string& drawing);
  // All of them, parts too, in the order of the alphabet. Reads every file: for checks.
  static std::vector<std::string> Names();
  // Reads every file, to log which are damaged.
  static void Check();

  // How many pixels a canvas unit takes on this screen. Sprites painted before are painted anew
  // after a change.
  static void SetResolution(float pixelsPerUnit);
  static float Resolution();

  // Threads of their own paint sprites as soon as somebody has named them; from here on, as fine as
  // the screen is by now.
  static void PaintAhead();
  // Waits for all that is being painted.
  static void Finish();
  // Between these, nobody waits for a single picture: a coarser one stands in for one that is
  // missing, or nothing does. Then this gives false, after all were painted together, and the frame
  // wants to be drawn again.
  static void BeginFrame();
  static bool EndFrame();

  // Another folder than the game's own, for tests and tools.
  static void UseFolder(const std::string& folder);

 private:
  static SpritePtr Keep(std::unique_ptr<Sprite> made);
  // Somebody is going to show it.
  static void Name(const Sprite& sprite);
};

// In templates and data assets a sprite is its name.
bool FromText(std::string_view text, SpritePtr& sprite);
