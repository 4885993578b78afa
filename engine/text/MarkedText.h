#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"
#include "engine/draw/Sprite.h"

// A text taken apart into its characters, each as the tags around it dress it:
//
//   <color=#FF6161>...</color>   also with an alpha, #FF616180
//   <size=40>...</size>  <b>...</b>
//   <sprite name="Gold">         a sprite, as tall as the line
//   <link="id">...</link>        what Text::LinkAt finds
//   <br>
//   <unread>...</unread>         takes its place but is not seen yet
//
// A tag that is none of these is shown as it is written.
class MarkedText {
 public:
  struct Piece {
    // '\n' where a line ends; 0 for a sprite.
    char32_t letter = 0;
    SpritePtr sprite = nullptr;
    std::optional<Color> color;
    // The text's own size where 0.
    float size = 0;
    bool isBold = false;
    bool isUnread = false;
    // Its place in `links`, from 1.
    uint16_t link = 0;
    // A line may begin here without tearing a word.
    bool beginsPhrase = true;
  };

  MarkedText() = default;
  explicit MarkedText(std::string_view text);
  // For words that somebody has typed: shows them as they are, whatever tags they hold.
  static std::string Untagged(std::string_view words);

  // What a reader sees, without tags and sprites.
  std::string Plain() const;

  std::vector<Piece> pieces;
  std::vector<std::string> links;

 private:
  // What the tags that are open at some point ask for.
  struct Dress;
  void Add(char32_t letter, SpritePtr sprite, const Dress& dress);
  void FindPhrases();
  // False for what is no tag of ours.
  bool TakeTag(std::string_view tag, Dress& dress);
};
