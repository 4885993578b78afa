#pragma once

#include <memory>
#include <string>

#include "engine/draw/DrawTarget.h"

struct SDL_Renderer;
struct SDL_Window;
class SoftwareTarget;

// The game's window. Draws with the graphics card where there is one, else in memory, and gives the
// same picture either way. The player may resize it: Screen follows with the next frame.
class WindowTarget : public DrawTarget {
 public:
  // Throws, with a sentence for the player, when no window can be opened.
  WindowTarget(const std::string& title, int width, int height);
  // As high as the desktop has room for, and so much of its height wide.
  WindowTarget(const std::string& title, float shape);
  ~WindowTarget() override;

  // Says it in a small window of the desktop's own, until the player closes that. Does nothing
  // where there is no display.
  static void Tell(const std::string& title, const std::string& text);

  int Width() const override { return target->Width(); }
  int Height() const override { return target->Height(); }

  // Not while it is minimised, or on a desktop that is not shown.
  bool IsSeen() const;
  // What the desktop shows for it.
  void SetIcon(const Texture& picture);
  // The desktop has lost what it showed of the window.
  void ShowAnew() { isShown = false; }

  void Begin(Color clear) override;
  void Triangles(const TexturePtr& texture, std::span<const DrawVertex> vertices,
                 std::span<const uint16_t> indices, Blend blend) override {
    target->Triangles(texture, vertices, indices, blend);
  }
  void SetClip(int x, int y, int width, int height) override {
    target->SetClip(x, y, width, height);
  }
  void PushLayer() override { target->PushLayer(); }
  void PopLayer(float alpha) override { target->PopLayer(alpha); }
  void PopLayer(const TexturePtr& shape, std::span<const DrawVertex> vertices,
                std::span<const uint16_t> indices) override {
    target->PopLayer(shape, vertices, indices);
  }
  void End() override;
  // Its size is the screen's from now on, until another says the same.
  void TellScreen();
  TexturePtr Read() override { return target->Read(); }

 private:
  struct Close {
    void operator()(SDL_Window* window) const;
    void operator()(SDL_Renderer* renderer) const;
  };
  // Holds SDL's video for as long as there is a window.
  struct Video {
    Video();
    ~Video();
  };

  // Where it stands on the desktop, in the desktop's units.
  struct Place {
    int x, y, width, height;
  };
  // As high as there is room for with that much of a frame above and below it.
  static Place FitDesktop(float shape, int above, int below);
  // Once the desktop has put a frame around the window.
  void FitFrame();
  void Show(const std::string& title, const Place& place);
  void Open(const std::string& title, const Place& place, unsigned flags);
  // What has changed of it.
  void ShowPicture();

  // Its width as a share of its height, and how often it still looks whether it fits the desktop.
  float shape = 0;
  int fitsLeft = 0;
  Video video;
  std::unique_ptr<SDL_Window, Close> window;
  std::unique_ptr<SDL_Renderer, Close> renderer;
  std::unique_ptr<DrawTarget> target;
  // The same as the target when it draws in memory.
  SoftwareTarget* memory = nullptr;
  // Whether the desktop has all of the last picture.
  bool isShown = false;
};
