/*
 * Stands in for a graphics device without drawing: it hands out texture ids, remembers the target
 * and adds up draws.
 */
#pragma once

#include "host/ScreenDevice.h"

namespace brothwick::host {

// Counts what is drawn and forgets it.
class BlindDevice : public ScreenDevice {
 public:
  // Ids start at 1, so none equals the initial target 0.
  TextureId CreateTexture(int, int, Channels, Filter, Wrap) override { return ++textures_; }
  void SetFilter(TextureId, Filter, Wrap) override {}
  void WriteTexture(TextureId, PixelRect, std::span<const uint8_t>) override {}
  std::vector<uint8_t> ReadTexture(TextureId, PixelRect area) override {
    // Gives zeros, four bytes a pixel. The cast comes first so that the product is not computed in
    // int.
    return std::vector<uint8_t>(static_cast<size_t>(area.width) * area.height * 4);
  }
  void DestroyTexture(TextureId) override {}
  int GetMaxTextureSize() override { return 4096; }
  void SetTarget(TextureId texture) override { target_ = texture; }
  void Clear(uint32_t) override {}
  // Counts the runs, not the calls: one call with three runs adds 3.
  void Draw(const Figures& figures) override { draws_ += static_cast<int>(figures.runs.size()); }
  int GetDrawCount() override { return draws_; }
  void SetScreen(TextureId) override {}
  TextureId GetTarget() override { return target_; }
  void Show(TextureId, int, int) override {}
  void Restore() override {}

 private:
  TextureId textures_ = 0;
  TextureId target_ = 0;
  int draws_ = 0;
};

}  // namespace brothwick::host
