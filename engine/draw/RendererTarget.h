#pragma once

#include <memory>
#include <vector>

#include "engine/draw/CardTextures.h"
#include "engine/draw/DrawTarget.h"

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

  // How often the card was told to draw for the last picture.
  int Calls() const { return lastCalls; }

 private:
  // Whole pixels; right and bottom lie outside.
  struct Area {
    int left = 0, top = 0, right = 0, bottom = 0;
    bool IsEmpty() const { return left >= right || top >= bottom; }
    bool Holds(const Area& other) const;
    Area Cut(const Area& other) const;
    Area Around(const Area& other) const;
    bool operator==(const Area&) const = default;
  };
  struct Free {
    void operator()(SDL_Texture* texture) const;
  };
  struct Sheet {
    std::unique_ptr<SDL_Texture, Free> texture;
    // Beyond it nothing was drawn.
    Area touched;
  };
  // Triangles on their way to the card.
  struct Batch;

  Sheet TakeSheet();
  void DrawOnto(const Sheet& sheet);
  // Tells the card to draw what was gathered.
  void Flush();
  // Lays the topmost sheet over the one below.
  void LayDown(int blendMode, float alpha);
  Area Whole() const { return {0, 0, width, height}; }

  SDL_Renderer& renderer;
  int width = 0;
  int height = 0;
  Area clip;
  CardTextures textures;
  std::unique_ptr<Batch> batch;
  // The picture, and over it the layers that are open.
  std::vector<Sheet> sheets;
  std::vector<Sheet> spare;
  int calls = 0;
  int lastCalls = 0;
};
