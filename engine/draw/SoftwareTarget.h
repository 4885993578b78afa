#pragma once

#include <cstdint>
#include <vector>

#include "engine/draw/DrawTarget.h"
#include "engine/draw/PixelArea.h"
#include "engine/draw/PixelShape.h"

// Draws into memory; needs neither a window nor a graphics card.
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
  // Some rows of the picture, and of the layers over it.
  class Band;

  void Add(const TexturePtr& texture, std::span<const DrawVertex* const> corners, Blend blend);
  // Ends the layer opened last and gives what was drawn of it.
  PixelArea CloseLayer();
  // Lays a closed layer over the one below.
  void Lay(LayerStep::Kind kind, const PixelArea& area, uint32_t strength = 0);
  // Several threads share the rows.
  void DrawWaiting();

  int width = 0;
  int height = 0;
  PixelArea clip;
  std::vector<uint32_t> pixels;
  // What waits to be drawn, and how many pixels it covers in all.
  std::vector<PixelShape> shapes;
  std::vector<LayerStep> layers;
  int64_t waitingPixels = 0;
  // Where among the steps the layers began that are open.
  std::vector<size_t> open;
};
