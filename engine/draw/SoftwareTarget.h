#pragma once

#include <cstdint>
#include <vector>

#include "engine/draw/DrawTarget.h"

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
    return sheets.front().pixels;
  }

  void Begin(Color clear) override;
  void Triangles(const TexturePtr& texture, std::span<const DrawVertex> vertices,
                 std::span<const uint16_t> indices, Blend blend) override;
  void SetClip(int x, int y, int width, int height) override;
  void PushLayer() override;
  void PopLayer(const TexturePtr& shape, std::span<const DrawVertex> vertices,
                std::span<const uint16_t> indices) override;
  void End() override { DrawWaiting(); }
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
  // A triangle, or a parallelogram over which the texture and the colour change evenly.
  class Shape;

  void Add(const TexturePtr& texture, std::span<const DrawVertex* const> corners, Blend blend);
  // Several threads share the rows.
  void DrawWaiting();
  Sheet TakeSheet();
  void PutBack(Sheet sheet);

  int width = 0;
  int height = 0;
  Box clip;
  // The picture, and over it the layers that are open.
  std::vector<Sheet> sheets;
  // Clear ones for the layers to come.
  std::vector<Sheet> spare;
  // To be drawn on the last sheet, and how many pixels they cover in all.
  std::vector<Shape> waiting;
  int64_t waitingPixels = 0;
};
