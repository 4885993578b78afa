#pragma once

#include <cstdint>
#include <vector>

#include "engine/draw/DrawTarget.h"

// Draws into memory; needs neither a window nor a graphics card.
class SoftwareTarget : public DrawTarget {
 public:
  SoftwareTarget(int width, int height);
  // The picture is clear afterwards.
  void Resize(int width, int height);

  int Width() const override { return width; }
  int Height() const override { return height; }
  // Rows from the top, as a texture's.
  const std::vector<uint32_t>& Pixels() const { return sheets.front().pixels; }

  void Begin(Color clear) override;
  void Triangles(const TexturePtr& texture, std::span<const DrawVertex> vertices,
                 std::span<const uint16_t> indices, Blend blend) override;
  void SetClip(int x, int y, int width, int height) override;
  void PushLayer() override;
  void PopLayer(const TexturePtr& shape, std::span<const DrawVertex> vertices,
                std::span<const uint16_t> indices) override;
  void End() override {}
  TexturePtr Read() override;

 private:
  // Whole pixels; right and bottom lie outside.
  struct Box {
    int left = 0, top = 0, right = 0, bottom = 0;
    bool IsEmpty() const { return left >= right || top >= bottom; }
    Box Cut(const Box& other) const;
    Box Around(const Box& other) const;
  };
  struct Sheet {
    std::vector<uint32_t> pixels;
    // Beyond it nothing was drawn.
    Box touched;
  };
  struct Span {
    int left, right;
  };

  // A triangle, or a parallelogram over which the texture and the colour change evenly.
  void DrawShape(const Texture& texture, std::span<const DrawVertex* const> corners, Blend blend);
  void FindSpans(std::span<const Vec2> corners, const Box& area);
  Sheet TakeSheet();
  void PutBack(Sheet sheet);

  int width = 0;
  int height = 0;
  Box clip;
  // The picture, and over it the layers that are open.
  std::vector<Sheet> sheets;
  // Clear ones for the layers to come.
  std::vector<Sheet> spare;
  // For the rows of the shape that is being drawn.
  std::vector<Span> spans;
  std::vector<uint32_t> buffer;
};
