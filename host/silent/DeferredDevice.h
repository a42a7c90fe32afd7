#pragma once

#include <map>
#include <set>
#include <variant>

#include "host/gl/ScreenDevice.h"

namespace brothwick::host {

// Draws only when somebody looks. Until then it keeps what is to be drawn and forgets all that has
// been painted over since, so a frame that nobody sees costs next to nothing.
class DeferredDevice : public ScreenDevice {
 public:
  TextureId CreateTexture(int width, int height, Channels channels, Filter filter) override;
  void WriteTexture(TextureId texture, PixelRect area, std::span<const uint8_t> pixels) override;
  std::vector<uint8_t> ReadTexture(TextureId texture, PixelRect area) override;
  void DestroyTexture(TextureId texture) override { living_.erase(texture); }
  int GetMaxTextureSize() override { return 4096; }
  std::string GetCard() override { return "Silent"; }

  void SetTarget(TextureId texture) override { target_ = texture; }
  TextureId GetTarget() override { return target_; }
  void SetScreen(TextureId picture) override { screen_ = picture; }
  void Clear(uint32_t rgba) override;
  void Draw(const Figures& figures) override;
  int GetDrawCount() override { return draws_; }

  void Show(TextureId) override {}
  void Restore() override {}

 private:
  struct Texture {
    int width, height;
    Channels channels;
    Filter filter;
    TextureId real = 0;  // in the device that draws; 0: not made yet
  };
  struct Writing {
    PixelRect area;
    std::vector<uint8_t> pixels;
  };
  struct Clearing {
    uint32_t rgba;
  };
  struct Drawing {
    std::vector<Vertex> vertices;
    std::vector<uint32_t> indices;
    std::vector<Run> runs;
    Placement placement;
  };
  struct Order {
    TextureId target;
    int frame;
    std::variant<Writing, Clearing, Drawing> what;
  };

  void Add(TextureId target, decltype(Order::what) what);
  void ForgetWhatIsCovered();
  bool Covers(const Order& order) const;

  void CarryOut();  // draws everything that is still waiting
  void CarryOut(Order& order);
  TextureId MakeReal(TextureId texture);

  std::map<TextureId, Texture> textures_;
  std::set<TextureId> living_;  // the others only wait for drawings that use them
  std::vector<Order> orders_;
  size_t manyOrders_ = 256;  // time to forget some
  TextureId lastTexture_ = 0;
  TextureId target_ = 0, screen_ = 0;
  int frame_ = 0;
  int draws_ = 0;
  std::unique_ptr<ScreenDevice> real_;  // none until somebody looks
};

}  // namespace brothwick::host
