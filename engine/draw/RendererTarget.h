#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/draw/DrawTarget.h"

struct SDL_Renderer;
struct SDL_Texture;

// Draws with the graphics card. The renderer must outlive it.
class RendererTarget : public DrawTarget {
 public:
  // Throws when the renderer cannot do what is needed.
  explicit RendererTarget(SDL_Renderer& renderer);
  ~RendererTarget() override;

  int Width() const override { return width; }
  int Height() const override { return height; }

  // Takes on the window's size.
  void Begin(Color clear) override;
  void Triangles(const TexturePtr& texture, std::span<const DrawVertex> vertices,
                 std::span<const uint16_t> indices, Blend blend) override;
  void SetClip(int x, int y, int width, int height) override;
  void PushLayer() override;
  void PopLayer(float alpha) override;
  void PopLayer(const TexturePtr& shape, std::span<const DrawVertex> vertices,
                std::span<const uint16_t> indices) override;
  // Shows the picture.
  void End() override;
  TexturePtr Read() override;

 private:
  struct Free {
    void operator()(SDL_Texture* texture) const;
  };
  using Handle = std::unique_ptr<SDL_Texture, Free>;
  // A texture's copy on the card.
  struct Copy {
    Handle handle;
    std::weak_ptr<const Texture> original;
    int lastUse;
  };

  SDL_Texture* Upload(const TexturePtr& texture);
  void ForgetUnused();
  Handle TakeSheet();
  void DrawOnto(SDL_Texture* sheet);
  void ApplyClip();

  SDL_Renderer& renderer;
  int width = 0;
  int height = 0;
  // Left, top, width and height.
  std::array<int, 4> clip{};
  int frame = 0;
  std::unordered_map<uint64_t, Copy> copies;
  // The picture, and over it the layers that are open.
  std::vector<Handle> sheets;
  std::vector<Handle> spare;
};
