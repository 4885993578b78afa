#pragma once

#include <cstdint>
#include <vector>

#include "engine/draw/DrawTarget.h"
#include "engine/text/TextLayout.h"

class Painter;

// The triangles of a text, kept until something about it changes.
class TextPicture {
 public:
  // All that its look depends on, besides the words.
  struct Look {
    TextStyle style;
    Color color;
    Rect place;
    // How many pixels a canvas unit takes.
    float resolution = 0;
    bool operator==(const Look&) const = default;
  };

  bool Shows(const Look& look) const;
  const Look& Shown() const { return look; }
  void Make(const MarkedText& words, const Look& look);
  void Forget() { edition = 0; }

  // At rest the letters lie on whole pixels, just as they were drawn; in motion they glide.
  void Draw(Painter& painter, bool isAtRest) const;

 private:
  // Four corners each.
  struct Batch {
    int page;
    size_t first;
    size_t quads;
  };
  struct Inset {
    SpritePtr sprite;
    Rect area;
  };

  Look look;
  int edition = 0;
  // In pixels from the object's position, y up.
  std::vector<DrawVertex> vertices;
  std::vector<Batch> batches;
  // In canvas units.
  std::vector<Inset> insets;
};
