#include "engine/draw/WindowTarget.h"

#include <SDL.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <exception>
#include <stdexcept>
#include <string_view>

#include "engine/core/Log.h"
#include "engine/draw/RendererTarget.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SoftwareTarget.h"

namespace {

// Nobody knows how high the title bar is before the window stands.
constexpr int likelyTitleBar = 40;
// Some desktops place a new window once more in its first frames.
constexpr int mostFits = 5;
// In the desktop's units, of which a small and dense screen has few.
constexpr int leastHeight = 320;

// Some drivers only pretend to be a graphics card. They are slower than drawing in memory.
bool IsPretended() {
  using GetString = const unsigned char* (*)(unsigned);
  constexpr unsigned rendererName = 0x1F01;
  const auto getString = reinterpret_cast<GetString>(SDL_GL_GetProcAddress("glGetString"));
  if (!SDL_GL_GetCurrentContext() || !getString) return false;
  const auto* text = reinterpret_cast<const char*>(getString(rendererName));
  const std::string_view name = text ? text : "";
  const std::array software{"llvmpipe", "softpipe", "SwiftShader", "Software Rasterizer"};
  return std::any_of(software.begin(), software.end(),
                     [&](const char* one) { return name.find(one) != std::string_view::npos; });
}

}  // namespace

void WindowTarget::Close::operator()(SDL_Window* window) const { SDL_DestroyWindow(window); }
void WindowTarget::Close::operator()(SDL_Renderer* renderer) const {
  SDL_DestroyRenderer(renderer);
}

WindowTarget::Video::Video() {
  // Input methods show what they offer to choose from, and tell of long compositions whole.
  SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
  SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
  std::string fault;
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) == 0) {
    // Where nothing else can be had, SDL plays to an empty room unless somebody asked for that.
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    if ((driver != "offscreen" && driver != "dummy") || SDL_getenv("SDL_VIDEODRIVER")) return;
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    fault = "no screen was found";
  } else {
    fault = SDL_GetError();
  }
  Log::Info("no video: " + fault);
  throw std::runtime_error("There is no display to open a window on.");
}

WindowTarget::Video::~Video() { SDL_QuitSubSystem(SDL_INIT_VIDEO); }

WindowTarget::WindowTarget(const std::string& title, int width, int height) {
  Show(title, {SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height});
}

WindowTarget::WindowTarget(const std::string& title, float shape)
    : shape(shape), fitsLeft(mostFits) {
  Show(title, FitDesktop(shape, likelyTitleBar, 0));
  SDL_SetWindowMinimumSize(window.get(), static_cast<int>(leastHeight * shape), leastHeight);
}

WindowTarget::~WindowTarget() = default;

void WindowTarget::Tell(const std::string& title, const std::string& text) {
  // The box would not hear of the signal that ends the program.
  SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
  try {
    const Video video;
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, title.c_str(), text.c_str(), nullptr);
  } catch (const std::runtime_error&) {
    // Nobody would see it.
  }
}

WindowTarget::Place WindowTarget::FitDesktop(float shape, int above, int below) {
  SDL_Rect room;
  if (SDL_GetDisplayUsableBounds(0, &room) != 0) room = {0, 0, 1280, 720};
  const int height = room.h - above - below;
  const int width = static_cast<int>(std::lround(static_cast<float>(height) * shape));
  return {room.x + (room.w - width) / 2, room.y + above, width, height};
}

void WindowTarget::Show(const std::string& title, const Place& place) {
  Open(title, place, SDL_WINDOW_ALLOW_HIGHDPI);
  renderer.reset(SDL_CreateRenderer(
      window.get(), -1,
      SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC | SDL_RENDERER_TARGETTEXTURE));
  if (renderer && !IsPretended()) {
    try {
      target = std::make_unique<RendererTarget>(*renderer);
    } catch (const std::exception& error) {
      Log::Warning(error.what());
    }
  }
  if (!target) {
    // A window that a card has drawn on cannot be written to, and one with several pixels in each
    // of its units would show a part of the picture.
    renderer.reset();
    Open(title, place, 0);
    Log::Info("the game is drawn without a graphics card");
    // SDL would have a pretended one bring each picture to the window. Only these desktops take it
    // without.
    const std::string_view desktop = SDL_GetCurrentVideoDriver();
    if (desktop == "x11" || desktop == "windows")
      SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    auto drawn = std::make_unique<SoftwareTarget>(place.width, place.height);
    memory = drawn.get();
    target = std::move(drawn);
  }
  SDL_ShowWindow(window.get());
  TellScreen();
}

void WindowTarget::Open(const std::string& title, const Place& place, unsigned flags) {
  window.reset();
  window.reset(SDL_CreateWindow(title.c_str(), place.x, place.y, place.width, place.height,
                                SDL_WINDOW_RESIZABLE | SDL_WINDOW_HIDDEN | flags));
  if (!window)
    throw std::runtime_error(std::string("The game's window cannot be opened: ") + SDL_GetError());
}

bool WindowTarget::IsSeen() const {
  return (SDL_GetWindowFlags(window.get()) & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN)) == 0;
}

void WindowTarget::SetIcon(const Texture& picture) {
  std::vector<uint32_t> pixels = picture.PlainPixels();
  SDL_Surface* icon =
      SDL_CreateRGBSurfaceWithFormatFrom(pixels.data(), picture.Width(), picture.Height(), 32,
                                         picture.Width() * 4, SDL_PIXELFORMAT_ARGB8888);
  // The window does without one.
  if (!icon) return;
  SDL_SetWindowIcon(window.get(), icon);
  SDL_FreeSurface(icon);
}

void WindowTarget::Begin(Color clear) {
  if (memory) {
    int width, height;
    SDL_GetWindowSizeInPixels(window.get(), &width, &height);
    if (width != memory->Width() || height != memory->Height()) memory->Resize(width, height);
  }
  target->Begin(clear);
}

void WindowTarget::FitFrame() {
  SDL_Window* own = window.get();
  int above = 0, below = 0, x = 0, y = 0;
  if (SDL_GetWindowBordersSize(own, &above, nullptr, &below, nullptr) != 0 || above == 0) return;
  const Place place = FitDesktop(shape, above, below);
  SDL_GetWindowPosition(own, &x, &y);
  --fitsLeft;
  if (x == place.x && y == place.y) return;
  SDL_SetWindowPosition(own, place.x, place.y);
  SDL_SetWindowSize(own, place.width, place.height);
}

void WindowTarget::End() {
  if (fitsLeft > 0) FitFrame();
  target->End();
  if (memory) ShowPicture();
  TellScreen();
}

void WindowTarget::ShowPicture() {
  SDL_Surface* surface = SDL_GetWindowSurface(window.get());
  // There is none while the window changes; the next frame will be seen.
  if (!surface) return ShowAnew();
  // A new one is empty.
  if (!surface->userdata) ShowAnew();
  surface->userdata = this;
  const PixelArea whole{0, 0, std::min(surface->w, Width()), std::min(surface->h, Height())};
  std::vector<SDL_Rect> changed;
  const auto show = [&](const PixelArea& area) {
    if (area.IsEmpty()) return;
    changed.push_back({area.left, area.top, area.Width(), area.Height()});
    SDL_ConvertPixels(area.Width(), area.Height(), SDL_PIXELFORMAT_ARGB8888,
                      memory->Pixels().data() + static_cast<size_t>(area.top) * Width() + area.left,
                      Width() * 4, surface->format->format,
                      static_cast<uint8_t*>(surface->pixels) +
                          static_cast<ptrdiff_t>(area.top) * surface->pitch +
                          static_cast<ptrdiff_t>(area.left) * surface->format->BytesPerPixel,
                      surface->pitch);
  };
  if (isShown)
    for (const PictureTiles::Strip& strip : memory->Changed()) show(strip.area.Cut(whole));
  else
    show(whole);
  isShown = changed.empty() || SDL_UpdateWindowSurfaceRects(window.get(), changed.data(),
                                                            static_cast<int>(changed.size())) == 0;
}

void WindowTarget::TellScreen() {
  int width, height;
  SDL_GetWindowSizeInPixels(window.get(), &width, &height);
  const Vec2 size{static_cast<float>(width), static_cast<float>(height)};
  if (!(size == Screen::Size())) Screen::Resize(size);
}
