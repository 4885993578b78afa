/*
 * Checks texts from their markup to the triangles that are drawn. Marked text is split into
 * pieces, the layout arranges these in lines, and the painter sends the letters to a target that
 * merely records them. Some tests ask the layout directly, others build a Text from a template and
 * look at its size, links or recorded corners. Line breaks and widths are expected to suit several
 * languages, and letters should share one texture where they can.
 */
#include <set>

#include "engine/content/Template.h"
#include "engine/draw/DrawTarget.h"
#include "engine/draw/Painter.h"
#include "engine/text/GlyphAtlas.h"
#include "engine/text/MarkedText.h"
#include "engine/text/Text.h"
#include "engine/text/TextLayout.h"
#include "engine/ui/Canvas.h"
#include "tests/FrameTest.h"

namespace {

// Notes what is drawn and where.
class Notes : public DrawTarget {
 public:
  // Holds a copy of the corners, as the span handed to Triangles belongs to its caller.
  struct Batch {
    uint64_t texture;
    std::vector<DrawVertex> vertices;
  };
  std::vector<Batch> drawn;

  int Width() const override { return 540; }
  int Height() const override { return 960; }
  // Batches pile up until this is called or a test clears them itself.
  void Begin(Color) override { drawn.clear(); }
  void Triangles(const TexturePtr& texture, std::span<const DrawVertex> vertices,
                 std::span<const uint16_t>, Blend) override {
    drawn.push_back({texture->Id(), {vertices.begin(), vertices.end()}});
  }
  void SetClip(int, int, int, int) override {}
  void PushLayer() override {}
  void PopLayer(float) override {}
  void PopLayer(const TexturePtr&, std::span<const DrawVertex>,
                std::span<const uint16_t>) override {}
  void End() override {}
  TexturePtr Read() override { return Texture::White(); }
};

// Keys mean nothing, until the last text of the test is gone.
class WithoutTranslator {
 protected:
  // Puts back the translator that was replaced when this object was made.
  ~WithoutTranslator() { Text::SetTranslator(usual); }

 private:
  // The game's own.
  const Text::Translator usual = Text::SetTranslator({});
};

// The order of the bases matters. They are destroyed in reverse, so the scene with its texts goes
// first and the usual translator returns after that.
class Texts : private WithoutTranslator, public FrameTest {
 protected:
  // Builds a Text the way the game does, from a template. Attributes are written with single
  // quotes by the callers. The assets are reset afterwards, so that the next call can define Label
  // anew.
  static Text& Make(std::string_view attributes, SceneObject* parent = nullptr) {
    Assets::Define("templates", "Label", "<Text " + std::string(attributes) + "/>");
    Text& text = Template("Label").Make<Text>(parent);
    Assets::Reset();
    return text;
  }

  // As it stands at a place on the screen, half a pixel to the unit.
  void Draw(Text& text, Vec2 at = {500, 1000}, float scale = 0.5f) {
    Painter painter(target);
    // The place is scaled as well: {500, 1000} at 0.5 ends up at pixel {250, 500}.
    painter.Push(Affine::Scale({scale, scale}) * Affine::Move(at));
    text.Draw(painter);
    painter.Pop();
  }

  Notes target;
};

// Wraps a text at size 10 and joins its lines with "|". The blank at which a line breaks stays at
// its end, as in "the hero |wins".
std::string Lines(const std::string& text, float width) {
  const MarkedText words(text);
  TextStyle style;
  style.size = 10;
  style.wrap = true;
  std::string lines;
  for (const TextLayout::Line& line : TextLayout(words, style, width).lines) {
    MarkedText part;
    // A line refers to its pieces by index, with last being one past the end.
    part.pieces.assign(words.pieces.begin() + line.first, words.pieces.begin() + line.last);
    lines += (lines.empty() ? "" : "|") + part.Plain();
  }
  return lines;
}

}  // namespace

TEST_F(Texts, ShowWhatStandsAroundAndBetweenTheirTags) {
  // Known tags vanish, even if unclosed or closed twice, while unknown or faulty ones are shown as
  // written. Each byte of a broken letter becomes one U+FFFD.
  const std::pair<const char*, const char*> cases[] = {
      {"Power <color=#50f767>+12</color>!", "Power +12!"},
      {"<color=#50f76780>never closed", "never closed"},
      {"closed twice</color></b></link>", "closed twice"},
      {"one<br>two", "one\ntwo"},
      {"<b>bold</b> <size=20>small</size>", "bold small"},
      {"1 < 2 <3> <color=blueish>", "1 < 2 <3> <color=blueish>"},
      {"<link=\"terms\">terms</link>", "terms"},
      {"골드 획득 <", "골드 획득 <"},
      {"cut \xEA\xB3", "cut \xEF\xBF\xBD\xEF\xBF\xBD"},
  };
  Text& text = Make("");
  // One Text is used for all cases, so nothing of an earlier markup may linger.
  for (const auto& [written, shown] : cases) {
    text.SetText(written);
    EXPECT_EQ(text.PlainText(), shown) << written;
    EXPECT_EQ(text.GetText(), written);
  }
}

TEST_F(Texts, InTheMiddleHaveLinesOfAboutOneLength) {
  TextStyle style;
  style.size = 10;
  style.wrap = true;
  // Gives the width of each line when the text is laid out in a box of the given width.
  const auto lines = [&](const std::string& text, float width) {
    const MarkedText words(text);
    std::vector<float> lengths;
    for (const auto& line : TextLayout::In({0, 0, width, 100}, words, style).lines)
      lengths.push_back(line.width);
    return lengths;
  };
  const std::string story = "Skip the story and start your own adventure now";
  const float whole = lines(story, 1000).at(0);
  // Slightly too narrow for one line. Plain filling would leave a last word alone; balancing makes
  // two halves of similar width.
  const auto balanced = lines(story, whole * 0.95f);
  ASSERT_EQ(balanced.size(), 2u);
  EXPECT_NEAR(balanced[0], balanced[1], whole * 0.15f);
  style.align = TextAlign::left;
  EXPECT_GT(lines(story, whole * 0.95f)[0], whole * 0.8f) << "others fill their lines";
  style.align = TextAlign::center;
  // The box is just wide enough for the long word. The lines stay uneven, because evening them out
  // would mean tearing it.
  const float longWord = lines("Unverwechselbarkeit", 1000).at(0);
  EXPECT_EQ(lines("Unverwechselbarkeit a", longWord + 1),
            (std::vector{longWord, lines("a", 1000)[0]}))
      << "no word is torn for it";
}

TEST_F(Texts, BreakWhereReadersOfTheirLanguageExpectIt) {
  struct Case {
    const char* text;
    float width;
    const char* lines;
  };
  // A width of 0 sets no limit. A word longer than its line is torn where the line is full, and a
  // tag inside a word is no place to break. In 42 units four Chinese letters fit; a full stop as
  // the fifth may not start a line, so 開始 moves down together with it.
  const Case cases[] = {
      {"the hero wins", 45, "the hero |wins"},
      {"the hero wins", 0, "the hero wins"},
      {"Donaudampfschiff", 40, "Donaud|ampfsc|hiff"},
      {"a <color=#ffffff>hero</color>ine", 40, "a |heroine"},
      // Korean keeps its words whole where it can.
      {"영웅이 이겼다", 50, "영웅이 |이겼다"},
      {"영웅이이겼다", 40, "영웅이이|겼다"},
      // Chinese and Japanese break between words, and no line starts with a full stop or a small kana.
      {"最大3体まで攻撃します", 65, "最大3体まで|攻撃します"},
      {"戰鬥開始獲得金幣", 42, "戰鬥開始|獲得金幣"},
      {"戰鬥開始。獲得", 42, "戰鬥|開始。|獲得"},
      {"金「銀」銅", 32, "金|「銀」|銅"},
      // Foreign words stay whole; longer ones may break where another begins.
      {"装備のダメージ", 62, "装備の|ダメージ"},
      {"アクセサリーチケット", 82, "アクセサリー|チケット"},
      {"新しいリクエスト", 72, "新しい|リクエスト"},
      {"one\ntwo", 100, "one\n|two"},
  };
  for (const Case& one : cases) EXPECT_EQ(Lines(one.text, one.width), one.lines) << one.text;
}

TEST_F(Texts, FollowTheirKeyThroughChangesOfLanguage) {
  std::string language = "en";
  // Captures the language by reference, so the change further down reaches the translator without
  // setting it again.
  Text::SetTranslator([&](const std::string& key) -> std::optional<std::string> {
    if (key == "title") return language == "en" ? "Battle" : "전투";
    // An empty translation is still a translation and replaces the text; nullopt leaves the text
    // as it was.
    if (key == "blank") return "";
    return std::nullopt;
  });
  Text& title = Make("key='title' active='false'");
  Text& blank = Make("key='blank' text='before'");
  Text& unknown = Make("key='unknown' text='before'");
  Text& counted = Make("key='title'");
  EXPECT_EQ(title.GetText(), "Battle");
  EXPECT_EQ(blank.GetText(), "");
  EXPECT_EQ(unknown.GetText(), "before");

  // Setting a text by hand cuts it loose from its key, so the new language must not overwrite the
  // 12.
  counted.SetText("12");
  language = "ko";
  Text::RetranslateAll();
  EXPECT_EQ(title.GetText(), "전투");
  EXPECT_EQ(counted.GetText(), "12");
}

TEST_F(Texts, AreMeasuredInTheSameCallEvenWhileInactive) {
  Text& text = Make("size='40' wrap='true' active='false'");
  text.SetText("12345");
  const Vec2 number = text.WantedSize(0);
  // A digit is 0.555 of the size wide, so five at size 40 take 111 units.
  EXPECT_NEAR(number.x, 5 * 0.555f * 40, 0.1f);
  text.SetText("98888");
  EXPECT_EQ(text.WantedSize(0), number) << "a counting number must not jitter";
  text.SetText("12345 12345");
  // The width of one number leaves no room for two, so the second wraps and the height doubles.
  EXPECT_EQ(text.WantedSize(number.x), (Vec2{number.x, number.y * 2}));
}

TEST_F(Texts, GiveTheirBoxItsSizeWheneverTheyChange) {
  SceneObject& screen = SceneObject::Create("Screen");
  screen.Add<Canvas>();
  Text& text = Make("text='1'", &screen);
  const Ref<Box> box = text.Owner().Find<Box>();
  ASSERT_TRUE(box);
  for (const char* words : {"12", "three", "four<br>five", ""}) {
    text.SetText(words);
    // Read right after the change, with no frame in between: the box has to be resized within
    // SetText or on being asked.
    const Vec2 size = box->Size();
    EXPECT_EQ(size, text.WantedSize(0)) << words;
  }
}

TEST_F(Texts, ShrinkToTheirBoxButNotBelowTheirSmallestSize) {
  const MarkedText words("A rather long title for such a small button");
  const Rect box{0, 0, 300, 50};
  TextStyle style;
  // The smallest size the text may shrink to, not an amount to shrink by.
  style.shrink = 10;
  const TextLayout fitting = TextLayout::In(box, words, style);
  EXPECT_LE(fitting.size.x, 300.5f);
  // Shrinking should stop as soon as the text fits, so it nearly fills the 300 units.
  EXPECT_GT(fitting.size.x, 290);
  style.shrink = 30;
  // The title does not fit at 30, but must stay at that size and stick out.
  EXPECT_FLOAT_EQ(TextLayout::In(box, words, style).spots[0].size, 30);
  style.shrink = 10;
  style.wrap = true;
  const TextLayout broken = TextLayout::In(box, words, style);
  EXPECT_EQ(broken.lines.size(), 2u);
  EXPECT_LE(broken.size.y, 60);
  style.size = -5;
  TextLayout::In(box, words, style);  // comes to an end
}

TEST_F(Texts, TellWhichLinkLiesAtAPoint) {
  Text& text = Make("align='left' size='40'");
  text.SetText("see <link=\"terms\">terms</link> or <link='help'>help</link>");
  // Roughly the width of "see ", four letters of about half the size each. 20 units further lies
  // well inside "terms".
  const float see = 40 * 2;
  EXPECT_EQ(text.LinkAt({10, 0}), "");
  EXPECT_EQ(text.LinkAt({see + 20, 0}), "terms");
  EXPECT_EQ(text.LinkAt({text.WantedSize(0).x - 10, 0}), "help");
  // The same place across, but below the single line.
  EXPECT_EQ(text.LinkAt({see + 20, 60}), "");
}

TEST_F(Texts, ReadNormallyOnWhatIsMirrored) {
  Text& text = Make("text='AV' bold='true'");
  // Draws at the given scale and returns where the corners lie across the screen. Older batches
  // are cleared first, so that front() belongs to this drawing.
  const auto draw = [&](Vec2 scale) {
    target.drawn.clear();
    Painter painter(target);
    painter.Push(Affine::Move({100, 100}) * Affine::Scale(scale));
    text.Draw(painter);
    painter.Pop();
    std::vector<float> places;
    for (const DrawVertex& vertex : target.drawn.front().vertices)
      places.push_back(vertex.position.x);
    return places;
  };
  // Mirrored letters would have their corners in another order, and a mirrored word would have its
  // letters swapped.
  EXPECT_EQ(draw({-1, 1}), draw({1, 1}));
}

TEST_F(Texts, LieOnWholePixelsWithTheirRimsBelowAllLetters) {
  Text& text = Make("outlineWidth='4' outlineColor='#000000' color='#ff0000'");
  text.SetText("AB");
  // A place between pixels, so that the corners are whole only if the drawing rounds them.
  Draw(text, {501.3f, 1000.7f});
  ASSERT_EQ(target.drawn.size(), 1u);
  const std::vector<DrawVertex>& corners = target.drawn[0].vertices;
  // Two letters with four corners each, once for the rim and once for the face.
  ASSERT_EQ(corners.size(), 16u);
  float left = 540, right = 0;
  for (size_t index = 0; index < corners.size(); ++index) {
    const DrawVertex& corner = corners[index];
    EXPECT_NEAR(corner.position.x, std::round(corner.position.x), 0.001f);
    EXPECT_NEAR(corner.position.y, std::round(corner.position.y), 0.001f);
    // Later triangles cover earlier ones. With both rims first, the rim of B cannot lie on top of
    // A.
    EXPECT_EQ(corner.color, index < 8 ? Color::Hex(0) : Color::Hex(0xff0000));
    left = std::min(left, corner.position.x);
    right = std::max(right, corner.position.x);
  }
  // The text is centred on its place, 501.3 * 0.5 = 250.65, give or take the rounding.
  EXPECT_NEAR((left + right) / 2, 250, 1.5f);
}

TEST_F(Texts, ShareOneTextureThatNewNumbersDoNotTouch) {
  // Letters left by earlier tests could already fill part of a texture and change the count.
  GlyphAtlas::Forget();
  std::vector<Text*> texts;
  for (const char* words : {"0123456789", "Stage", "전투", "戰鬥"}) {
    texts.push_back(&Make("size='31'"));
    texts.back()->SetText(words);
  }
  std::set<uint64_t> textures;
  const auto drawAll = [&] {
    for (Text* text : texts) Draw(*text);
    for (const Notes::Batch& drawn : target.drawn) textures.insert(drawn.texture);
  };
  drawAll();
  EXPECT_EQ(textures.size(), 1u) << "letters that appear together go to the screen's memory once";
  for (int number = 0; number < 50; ++number) {
    // New numbers, but made of the ten digits that are already in the texture.
    texts[0]->SetText(std::to_string(number * 1234567));
    drawAll();
  }
  EXPECT_EQ(textures.size(), 1u);

  // In a larger window all of them want finer letters.
  for (int frame = 0; frame < 3; ++frame) {
    // At 0.7 instead of 0.5, size 31 covers about 22 pixels instead of 16, so the stored letters
    // would look blurred.
    for (Text* text : texts) Draw(*text, {500, 1000}, 0.7f);
    for (const Notes::Batch& drawn : target.drawn) textures.insert(drawn.texture);
  }
  // The set still holds the first texture, so the finer letters may add just one more, even over
  // several frames.
  EXPECT_EQ(textures.size(), 2u);
}
