#pragma once

#include <cstdint>
#include <vector>

#include "engine/draw/DrawTarget.h"
#include "engine/draw/PictureTiles.h"
#include "engine/draw/PixelArea.h"
#include "engine/draw/PixelShape.h"

// Draws into memory; needs neither a window nor a graphics card. What looks as it did in the last
// picture is not drawn again.
class SoftwareTarget : public DrawTarget {
 public:
  SoftwareTarget(int width, int height);
  ~SoftwareTarget() override;
  // The picture is clear afterwards.
  void Resize(int width, int height);

  int Width() const override { return width; }
  int Height() const override { return height; }
  // Rows from the top, as a texture's.
  const std::vector<uint32_t>& Pixels() {
    DrawWaiting();
    return pixels;
  }
  // What was drawn for the last picture.
  const std::vector<PictureTiles::Strip>& Changed() const { return tiles.Changed(); }

  void Begin(Color clear) override;
  void Triangles(const TexturePtr& texture, std::span<const DrawVertex> vertices,
                 std::span<const uint16_t> indices, Blend blend) override;
  void SetClip(int x, int y, int width, int height) override;
  void PushLayer() override;
  void PopLayer(float alpha) override;
  void PopLayer(const TexturePtr& shape, std::span<const DrawVertex> vertices,
                std::span<const uint16_t> indices) override;
  void End() override;
  TexturePtr Read() override;

 private:
  // A layer's beginning or end.
  struct LayerStep {
    enum class Kind { Open, LayOver, CutOut } kind;
    // How many shapes are drawn before it.
    size_t after;
    // Beyond it nothing of the layer was drawn, or is seen.
    PixelArea area;
    uint32_t strength = 0;
  };
  // Draws pieces of the picture, and of the layers over it.
  class Brush;

  void Add(const TexturePtr& texture, std::span<const DrawVertex* const> corners, Blend blend);
  // Ends the layer opened last and gives what was drawn of it.
  PixelArea CloseLayer();
  // Lays a closed layer over the one below.
  void Lay(LayerStep::Kind kind, const PixelArea& area, uint32_t strength = 0);
  // Tells the tiles what the picture consists of.
  void Count();
  // Several threads share the work.
  void DrawWaiting();

  int width = 0;
  int height = 0;
  PixelArea clip;
  std::vector<uint32_t> pixels;
  // All that the picture consists of, and whether some of it is yet to be drawn.
  uint32_t ground = 0;
  std::vector<PixelShape> shapes;
  std::vector<LayerStep> layers;
  bool isWaiting = true;
  PictureTiles tiles;
  // Where among the steps the layers began that are open.
  std::vector<size_t> open;
};
