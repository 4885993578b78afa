/*
 * Reads an SVG drawing, or one part of it, and paints any range of its rows into memory. The
 * constructor settles box, pivot and border, and replaces each use element within the picture by a
 * copy of what it refers to, so that the document then stands for itself. Paint works on a copy of
 * that document, which it dyes, trims to the part and hands to SDL_image as text. Whatever goes
 * wrong is thrown by Fail with the picture's name in front.
 */
#include "engine/draw/SvgPicture.h"

#include <SDL_image.h>

#include <algorithm>
#include <filesystem>
#include <pugixml.hpp>
#include <sstream>
#include <stdexcept>
#include <string_view>

#include "engine/core/TextValue.h"
#include "engine/draw/Dye.h"

namespace {

// Gradients and styles are referred to from elsewhere in the drawing, so they are passed over in a
// search and spared when the rest is removed.
bool HoldsPaint(const pugi::xml_node& node) {
  const std::string_view name = node.name();
  return name == "defs" || name == "linearGradient" || name == "radialGradient" || name == "style";
}

// A paint may bear the same name as what is painted with it.
pugi::xml_node Find(const pugi::xml_document& document, const std::string& part) {
  if (part.empty()) return document.child("svg");
  return document.find_node([&](const pugi::xml_node& node) {
    return part == node.attribute("id").value() && !HoldsPaint(node);
  });
}

// What stands above the node stays: it may move, turn or colour it.
void RemoveAllBut(pugi::xml_node kept) {
  // Climbs from the node to the document and clears away the siblings on each level, so that one
  // chain of ancestors is left.
  for (; kept.parent(); kept = kept.parent()) {
    for (pugi::xml_node other = kept.parent().first_child(); other;) {
      // Fetched first, as a removed node no longer leads to its sibling.
      const pugi::xml_node next = other.next_sibling();
      if (other != kept && !HoldsPaint(other)) kept.parent().remove_child(other);
      other = next;
    }
  }
}

}  // namespace

SvgPicture::SvgPicture(const std::string& file, const std::string& part)
    : name(part.empty() ? file : file + "#" + part),
      part(part),
      document(std::make_unique<pugi::xml_document>()) {
  const auto result = document->load_file(file.c_str());
  if (!result) Fail(std::string("cannot be read: ") + result.description());
  pugi::xml_node root = document->child("svg"), node = Find(*document, part);
  if (!root) Fail("has no svg element");
  if (!node) Fail("there is no such id in the file");

  // Each source overrides the one before: width and height, then the viewBox, then for a part its
  // data-box. Read leaves the value alone where the attribute is missing.
  box = {0, 0, root.attribute("width").as_float(), root.attribute("height").as_float()};
  Read(root, "viewBox", box);
  if (!part.empty()) Read(node, "data-box", box);
  // Put this way round, the test also turns away a size that is not a number.
  if (!(box.width > 0 && box.height > 0)) Fail("its viewBox or data-box has no size");
  // Set before the reading, so that the middle remains where no pivot is told.
  pivot = box.Center();
  Read(node, "data-pivot", pivot);
  Read(node, "data-border", border);
  Read(node, "data-repeat", repeats);

  if (!node.find_node([](const auto& one) { return std::string_view(one.name()) == "use"; }))
    return;
  Compose(node, *document, std::filesystem::path(file).parent_path());
  // What it was made of.
  while (root.remove_child("defs")) continue;
  if (!part.empty()) RemoveAllBut(node);
}

SvgPicture::~SvgPicture() = default;

void SvgPicture::Fail(const std::string& what) const {
  throw std::runtime_error(name + ": " + what);
}

template <class T>
void SvgPicture::Read(const pugi::xml_node& node, const char* attribute, T& value) const {
  // A missing attribute keeps the value that the caller put in as default; one that is there but
  // malformed throws.
  const pugi::xml_attribute given = node.attribute(attribute);
  if (given && !FromText(given.value(), value))
    Fail(std::string(attribute) + "=\"" + given.value() + "\" cannot be understood");
}

void SvgPicture::Compose(pugi::xml_node node, const pugi::xml_document& source,
                         const std::string& folder, int depth) const {
  // Counts uses within uses, not the depth of the tree. A drawing that uses itself ends here with
  // an error instead of going on forever.
  constexpr int deepest = 8;
  if (std::string_view(node.name()) == "use") {
    const std::string wanted = node.attribute("href").value();
    // In wolf.svg#head the hash is at 8, which gives the file and the part. With #head it is 0 and
    // the same document is searched. Without any it is the length of the text, the part is empty
    // and Find gives the whole drawing.
    const auto hash = std::min(wanted.find('#'), wanted.size());
    pugi::xml_document other;
    if (hash > 0) other.load_file((folder + "/" + wanted.substr(0, hash)).c_str());
    const pugi::xml_document& from = hash > 0 ? other : source;
    const pugi::xml_node found = Find(from, wanted.substr(std::min(hash + 1, wanted.size())));
    if (!found || depth == deepest) Fail("it cannot use \"" + wanted + "\"");
    // The use becomes a group and keeps its other attributes, such as a transform, which then
    // apply to the copy inside it.
    node.set_name("g");
    node.remove_attribute("href");
    pugi::xml_node copy = node.append_copy(found);
    copy.set_name("g");
    // Otherwise the id might stand in the document twice, and Find could come upon the copy.
    copy.remove_attribute("id");
    // The other drawing's pieces are none of this one's.
    for (const auto& piece : copy.select_nodes(".//*[@data-box]"))
      piece.node().remove_attribute("data-box");
    // A reference like #head inside the copy means the drawing it came from, so that one is passed
    // on. The folder stays that of the first file, also for files named by other files.
    Compose(copy, from, folder, depth + 1);
  } else {
    for (const pugi::xml_node child : node.children()) Compose(child, source, folder, depth);
  }
  // Comes after the children, so inner pieces have their inks before the outer ones are applied to
  // them.
  Dye dye;
  Read(node, "data-inks", dye.inks);
  dye.Colour(node);
}

std::vector<std::string> SvgPicture::Parts() const {
  std::vector<std::string> parts;
  for (const auto& found : document->select_nodes("//*[@id and @data-box]"))
    parts.push_back(found.node().attribute("id").value());
  return parts;
}

std::vector<DrawnPart> SvgPicture::Joints() const {
  std::vector<DrawnPart> joints;
  // A group that has data-like alone is listed too, and its pivot then stays unset.
  for (const auto& found : document->select_nodes("//g[@id and (@data-pivot or @data-like)]")) {
    const pugi::xml_node node = found.node();
    DrawnPart& joint = joints.emplace_back();
    joint.name = node.attribute("id").value();
    joint.on = node.attribute("data-on").value();
    joint.like = node.attribute("data-like").value();
    joint.isDrawn = node.attribute("data-box");
    Read(node, "data-pivot", joint.pivot);
    Read(node, "data-flip", joint.isFlipped);
  }
  return joints;
}

void SvgPicture::Paint(int width, int height, int first, int last, const Dye& dye,
                       uint32_t* pixels) const {
  // The picture may be painted again in other colours and sizes, so the document itself must stay
  // as it is.
  pugi::xml_document shown;
  shown.reset(*document);
  // The whole drawing, for an ink may begin in another part.
  dye.Colour(shown.child("svg"));
  if (!part.empty()) RemoveAllBut(Find(shown, part));

  // The viewBox is narrowed to the wanted rows. With a box 100 high, painted 200 pixels high, rows
  // 50 to 100 start 25 units down and cover 25 units, at half a unit a row. The caller's memory
  // must hold width times that many rows.
  const int rows = last - first;
  const float rowHeight = box.height / static_cast<float>(height);
  pugi::xml_node root = shown.child("svg");
  const auto set = [&](const char* attribute, const std::string& value) {
    // Removed first, so that the attribute is not there twice.
    root.remove_attribute(attribute);
    root.append_attribute(attribute) = value.c_str();
  };
  set("width", std::to_string(width));
  set("height", std::to_string(rows));
  set("viewBox", ToText(box.x) + " " + ToText(box.y + static_cast<float>(first) * rowHeight) + " " +
                     ToText(box.width) + " " + ToText(static_cast<float>(rows) * rowHeight));
  set("preserveAspectRatio", "none");

  std::ostringstream text;
  shown.save(text, "", pugi::format_raw);
  const std::string svg = text.str();
  // SDL reads straight from this text without copying it, so svg has to outlive the reader.
  SDL_RWops* reader = SDL_RWFromConstMem(svg.data(), static_cast<int>(svg.size()));
  SDL_Surface* surface = IMG_LoadSizedSVG_RW(reader, width, rows);
  SDL_RWclose(reader);
  if (!surface) Fail(std::string("cannot be drawn: ") + SDL_GetError());
  constexpr auto format = SDL_PIXELFORMAT_ARGB8888;
  // The conversion reads exactly width by rows pixels, so a surface of another size must not get
  // there.
  const bool isWhole = surface->w == width && surface->h == rows;
  if (isWhole) {
    SDL_ConvertPixels(width, rows, surface->format->format, surface->pixels, surface->pitch, format,
                      pixels, width * 4);
    // Done in place, after the conversion has brought the pixels into the format named here.
    SDL_PremultiplyAlpha(width, rows, format, pixels, width * 4, format, pixels, width * 4);
  }
  // Freed before the check below, since Fail throws and nothing after it would run.
  SDL_FreeSurface(surface);
  if (!isWhole) Fail("cannot be drawn in that size");
}
