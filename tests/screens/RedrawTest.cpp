#include <gtest/gtest.h>

#include <algorithm>
#include <string>

#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SoftwareTarget.h"
#include "engine/input/Input.h"
#include "game/fronts/PopupConnector.h"
#include "tests/Trials.h"
#include "tests/game/NewPlayer.h"
#include "tests/game/SavedGame.h"
#include "tests/play/Everything.h"

namespace {

// Draws each frame twice: over the last one, where only what has changed is drawn, and anew.
class BothWays : public DrawTarget {
 public:
  int Width() const override { return kept.Width(); }
  int Height() const override { return kept.Height(); }

  void Begin(Color clear) override {
    const auto width = static_cast<int>(Screen::Size().x);
    const auto height = static_cast<int>(Screen::Size().y);
    if (width != Width() || height != Height()) kept.Resize(width, height);
    kept.Begin(clear);
    anew.Resize(width, height);
    anew.Begin(clear);
    // On a layer nothing is left out because something will cover it.
    anew.PushLayer();
    const auto right = static_cast<float>(Width()), bottom = static_cast<float>(Height());
    const std::array<DrawVertex, 4> corners{{{{0, 0}, {0, 0}, clear},
                                             {{right, 0}, {1, 0}, clear},
                                             {{right, bottom}, {1, 1}, clear},
                                             {{0, bottom}, {0, 1}, clear}}};
    constexpr std::array<uint16_t, 6> triangles{0, 1, 2, 0, 2, 3};
    anew.Triangles(Texture::White(), corners, triangles, Blend::Normal);
  }
  void Triangles(const TexturePtr& texture, std::span<const DrawVertex> vertices,
                 std::span<const uint16_t> indices, Blend blend) override {
    kept.Triangles(texture, vertices, indices, blend);
    anew.Triangles(texture, vertices, indices, blend);
  }
  void SetClip(int x, int y, int width, int height) override {
    kept.SetClip(x, y, width, height);
    anew.SetClip(x, y, width, height);
  }
  void PushLayer() override {
    kept.PushLayer();
    anew.PushLayer();
  }
  void PopLayer(float alpha) override {
    kept.PopLayer(alpha);
    anew.PopLayer(alpha);
  }
  void PopLayer(const TexturePtr& shape, std::span<const DrawVertex> vertices,
                std::span<const uint16_t> indices) override {
    kept.PopLayer(shape, vertices, indices);
    anew.PopLayer(shape, vertices, indices);
  }
  void End() override {
    anew.SetClip(0, 0, Width(), Height());
    kept.End();
    anew.End();
  }
  TexturePtr Read() override { return kept.Read(); }

  // Empty, or where the two differ.
  std::string Difference() {
    const auto [one, other] = std::ranges::mismatch(kept.Pixels(), anew.Pixels());
    if (one == kept.Pixels().end()) return {};
    const auto place = static_cast<int>(one - kept.Pixels().begin());
    kept.Read()->SavePng(testing::TempDir() + "kept.png");
    anew.Read()->SavePng(testing::TempDir() + "anew.png");
    return "at " + std::to_string(place % Width()) + ", " + std::to_string(place / Width()) +
           ": see kept.png and anew.png in " + testing::TempDir();
  }

 private:
  SoftwareTarget kept{1, 1}, anew{1, 1};
};

// What moves, fades, scrolls and covers in every way that the game knows.
TEST(Redraw, OfWhatHasChangedGivesThePictureThatDrawingAllWouldGive) {
  constexpr int frames = 12;
  constexpr const char* visits[] = {
      "run 0.5",
      "page 0 1",
      "page 4 1; run 0.3",
      "screen 300 400",
      "page 2 0",
      "menu GachaTen GachaEquipment",
      "screen 243 432",
      "jump StageGate",
      "hud OfflinePopupOpen",
      "load NormalStage; run 1",
      "run 5",
      "hud BattleMenu",
      "win; run 1",
      "load FieldTest",
  };
  SavedGame game("FieldTest");
  Driver& screen = game.Screen();
  Everything::Give();
  NewPlayer::SkipNews(screen);
  screen.Resize({243, 432});
  BothWays target;
  for (const char* visit : visits) {
    PopupConnector::HideAll();
    screen.Play(visit);
    for (int frame = 0; frame < Trials(frames); ++frame) {
      // A finger draws what it finds there.
      const float y = Screen::Size().y * (0.7f - 0.03f * static_cast<float>(frame % 12));
      Input::Push({frame % 12 == 0    ? InputKind::Press
                   : frame % 12 == 11 ? InputKind::Release
                                      : InputKind::Move,
                   0,
                   {120, y}});
      screen.Frame();
      Renderer::Draw(target);
      ASSERT_EQ(target.Difference(), "") << "in frame " << frame << " after \"" << visit << "\"";
    }
  }
}

}  // namespace
