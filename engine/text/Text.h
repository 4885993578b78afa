#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "engine/draw/Drawable.h"
#include "engine/text/TextStyle.h"
#include "engine/ui/Box.h"

class MarkedText;
struct NamedTextStyle;
class Text;
class TextPicture;

// The name of one of the TextStyles. The text that holds it takes on that look at once.
struct StyleName {
  std::string name;
  Text* text = nullptr;
};
bool FromText(std::string_view name, StyleName& style);

// Words on a screen or on the field. MarkedText tells which tags they may hold.
//
//   <Text style="title" key="mail_title"/>          TextStyles tells which styles there are
//   <Text style="number" size="60" id="amount"/>    what is said beside it changes the style
class Text : public Drawable, public TextStyle, public Measured {
 public:
  StyleName style{{}, this};
  FIELDS_OF(Drawable, style, text, key, size, bold, outlineColor, outlineWidth, shadow, shadowColor,
            gradient, align, valign, shrink, wrap, lineSpacing)

  Text();
  ~Text() override;

  const std::string& GetText() const { return text; }
  // From here on it shows this, and no longer its key.
  void SetText(std::string value);
  // Shows what the key means in the player's language, also when that changes.
  void SetKey(std::string value);
  // Takes on the look of that name, whatever it had before.
  void SetStyle(std::string_view name);

  // What a reader sees, without tags.
  std::string PlainText() const;
  // What its letters cover, in the object's own space.
  Rect Covered();
  // The id of the link at a point in the object's own space; empty where there is none.
  std::string LinkAt(Vec2 point);

  Vec2 WantedSize(float width) override;
  void Draw(Painter& painter) override;

  // What a text key means in the player's language. None leaves the text that a label has.
  using Translator = std::function<std::optional<std::string>(const std::string& key)>;
  // Returns the one before.
  static Translator SetTranslator(Translator translator);
  // False for a key that means nothing to the player.
  static bool IsKey(const std::string& key);
  // Looks up the keys of all texts anew: the language has changed.
  static void RetranslateAll();
  // Draws the letters of all texts that changed since a text was last drawn: as fine as the screen
  // shows its canvases, and with so many pixels a unit on the field.
  static void MakeChanged(float onField);
  // Whose forms letters take that several languages share: "ko", "ja", "zh-Hans", "zh-Hant".
  static void SetLanguage(std::string_view code);

 protected:
  void OnCreate() override;
  void OnEnable() override;
  void OnDestroy() override;

 private:
  // What its box was told last, to say so when that no longer holds.
  struct Answer {
    float width;
    Vec2 size;
  };

  friend bool FromText(std::string_view name, StyleName& style);

  void Show(std::string value);
  void Wear(const NamedTextStyle& look);
  void Translate();
  const MarkedText& Words() const;
  Ref<Box> FindBox();
  // Its box's area; without a box, the point on which it stands.
  Rect Place();
  // How many pixels a unit takes in the given space when nothing animates the text.
  float UsualResolution(const Affine& space);
  // For how many its letters are drawn there.
  float Resolution(const Affine& space);
  void MakePicture(float resolution);
  void DrawUpright(Painter& painter);

  std::string text;
  std::string key;
  mutable std::unique_ptr<MarkedText> words;
  std::unique_ptr<TextPicture> picture;
  Ref<Box> box;
  std::optional<Answer> answer;
  // Where it was drawn last, and for how many frames at the same scale.
  std::optional<Affine> lastSpace;
  float lastScale = 0;
  int steadyFrames = 0;
  // For how many pixels a unit its letters are drawn in the next frame; 0 where they stay.
  float wanted = 0;
};
