#pragma once

#include <memory>
#include <vector>

#include "engine/draw/CardTextures.h"
#include "engine/draw/DrawTarget.h"
#include "engine/draw/PixelArea.h"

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
  int Calls() const { return calls; }

 private:
  struct Free {
    void operator()(SDL_Texture* texture) const;
  };
  using Handle = std::unique_ptr<SDL_Texture, Free>;
  // Triangles that the card draws in one call.
  struct Batch;
  // What was drawn of a layer, or of the picture itself.
  struct Layer {
    std::vector<Batch> batches;
    PixelArea drawn;
  };
  // Where layers of one depth lie side by side, in rows from the top, until they are laid over what
  // is below. So the card goes from sheet to sheet a few times, however many things fade.
  struct Sheet;

  Handle CreateSheet();
  template <class Indices>
  void Add(const TexturePtr& texture, std::span<const DrawVertex> vertices, const Indices& indices,
           Blend blend);
  // Room for triangles that fit into such a batch.
  Batch& BatchFor(SDL_Texture* texture, int blendMode, const PixelArea& clip);
  // Puts the topmost layer's piece of the picture on a sheet; its place there replaces the area.
  SDL_Texture* PutOnSheet(PixelArea& area);
  // Draws that piece of a sheet where the area says.
  void DrawSheet(SDL_Texture* sheet, const PixelArea& from, const PixelArea& area, int blendMode,
                 float alpha);
  void Draw(SDL_Texture* onto, Color clear, const std::vector<Batch>& batches);
  PixelArea Whole() const { return {0, 0, width, height}; }

  SDL_Renderer& renderer;
  int width = 0;
  int height = 0;
  Color background;
  PixelArea clip;
  CardTextures textures;
  Handle picture;
  // The picture's own, then those that are open over it.
  std::vector<Layer> layers;
  std::vector<Sheet> sheets;
  int calls = 0;
};
