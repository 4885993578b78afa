#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Math.h"

namespace pugi {
class xml_document;
class xml_node;
}  // namespace pugi

struct Dye;

// What a group tells of its place in a figure that is drawn as it stands.
struct DrawnPart {
  std::string name;
  // In the drawing, y down.
  std::optional<Vec2> pivot;
  // What it hangs on: data-on="head".
  std::string on;
  // It shows another part's picture instead of one of its own, and hangs on its limb as that one
  // does where no pivot is told: data-like="leg".
  std::string like;
  // Mirrored: data-flip="true".
  bool isFlipped = false;
  // Whether there is anything to be seen of it.
  bool isDrawn = false;
};

// A drawing in an SVG file, or the piece of it that stands in one group. Whatever is wrong with the
// file is thrown as a sentence that names it.
//
// A drawing may be composed of others: <use href="#hilt"/> stands for the group of that id,
// <use href="charms.svg#acorn"/> for one in a file beside it, <use href="Ruby.svg"/> for all of it.
// data-inks="metal #c9822b, gem #ef476f", there or on a group around, gives it other colours (Dye).
class SvgPicture {
 public:
  // The whole drawing where no part is named.
  explicit SvgPicture(const std::string& file, const std::string& part = {});
  ~SvgPicture();

  // What it covers of the drawing, y down.
  const Rect& Box() const { return box; }
  const Insets& Border() const { return border; }
  // In the drawing, y down.
  Vec2 Pivot() const { return pivot; }

  // The ids of the groups that say which piece of the drawing they cover.
  std::vector<std::string> Parts() const;
  // All groups that have a pivot or look like one that has, in the drawing's order.
  std::vector<DrawnPart> Joints() const;

  bool Repeats() const { return repeats; }
  // The rows from the first to before the last of it, when it covers so many pixels: as a
  // texture's.
  void Paint(int width, int height, int first, int last, const Dye& dye, uint32_t* pixels) const;

 private:
  // Puts in the place of each <use> what it names.
  void Compose(pugi::xml_node node, const pugi::xml_document& source, const std::string& folder,
               int depth = 0) const;
  [[noreturn]] void Fail(const std::string& what) const;
  // Leaves the value as it was where there is no such attribute.
  template <class T>
  void Read(const pugi::xml_node& node, const char* attribute, T& value) const;

  std::string name;
  std::string part;
  std::unique_ptr<pugi::xml_document> document;
  Rect box;
  Insets border;
  Vec2 pivot;
  bool repeats = false;
};
