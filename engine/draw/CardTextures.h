#pragma once

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/core/Math.h"
#include "engine/draw/Texture.h"

struct SDL_Renderer;
struct SDL_Texture;

// The graphics card's copies of textures. Small ones lie side by side on shared pages, so that a
// crowd with all its limbs, bars and numbers can be drawn at once.
class CardTextures {
 public:
  explicit CardTextures(SDL_Renderer& renderer);
  ~CardTextures();

  // Where on the card a texture lies: its upper left corner and its size, as shares of the page.
  struct Place {
    // None when it does not fit on the card.
    SDL_Texture* page = nullptr;
    Vec2 start;
    Vec2 size;
  };
  Place Find(const TexturePtr& texture);
  // Lets go of what was long unseen, and packs anew what is seen together but lies scattered.
  void NextFrame();

 private:
  struct Free {
    void operator()(SDL_Texture* texture) const;
  };
  using Handle = std::unique_ptr<SDL_Texture, Free>;
  struct Copy {
    std::weak_ptr<const Texture> original;
    int width = 0, height = 0;
    int lastUse = 0;
    Place place;
    // Of one that shares no page.
    Handle own;
  };
  // Filled in rows, from the top.
  struct Page {
    Handle texture;
    int x = 0, y = 0, rowHeight = 0;
  };

  Handle Create(int width, int height);
  void Upload(const Texture& texture, Copy& copy);
  // Room on a shared page, also where a copy lay whose texture is gone.
  Place Reserve(int width, int height);
  // Whether what the last frame showed lies on several pages though one would do.
  bool IsScattered() const;

  SDL_Renderer& renderer;
  int pageSize;
  int frame = 0;
  int packedAt;
  std::unordered_map<uint64_t, Copy> copies;
  std::vector<Page> pages;
  // How often the frame went from one shared page to another.
  int changes = 0;
  SDL_Texture* last = nullptr;
};
