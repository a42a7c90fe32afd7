/*
 * Runs the same random series of texture operations on a drawing device and on a DeferredDevice
 * and expects equal pictures, byte for byte. A Scribbler takes its steps and their contents from
 * one seeded generator, so both runs must use up the same numbers in the same order or they part
 * ways. Pictures are read in three rounds, so reading has to bring pending work up to date and
 * leave the device fit for more.
 */
#include <array>
#include <gtest/gtest.h>
#include <random>

#include "host/silent/DeferredDevice.h"

namespace brothwick::host {
namespace {

constexpr int kSize = 8;
constexpr PixelRect kAll{0, 0, kSize, kSize};

// Makes, paints and drops textures at random, on every device in the same way.
class Scribbler {
 public:
  explicit Scribbler(std::unique_ptr<ScreenDevice> device) : device_(std::move(device)) {}

  void Scribble() {
    // Of the 16 values, 0 makes a texture, 1 drops one, 2 and 3 write, 4 and 5 clear, and the
    // other ten draw.
    const uint32_t choice = random_() % 16;
    // Below three textures one is made whatever the number says, so the branches that call Pick
    // have at least three to choose from.
    if (textures_.size() < 3 || choice == 0) {
      textures_.push_back(device_->CreateTexture(kSize, kSize, Channels::Rgba, Filter::Point));
    } else if (choice == 1) {
      const TextureId texture = Pick();
      std::erase(textures_, texture);
      device_->DestroyTexture(texture);
    } else if (choice < 4) {
      Write(Pick());
    } else {
      device_->SetTarget(Pick());
      choice < 6 ? device_->Clear(static_cast<uint32_t>(random_())) : Draw(Pick());
    }
  }

  std::vector<std::vector<uint8_t>> ReadAll() {
    std::vector<std::vector<uint8_t>> pictures;
    for (const TextureId texture : textures_) {
      pictures.push_back(device_->ReadTexture(texture, kAll));
    }
    return pictures;
  }

 private:
  TextureId Pick() { return textures_[random_() % textures_.size()]; }

  void Write(TextureId texture) {
    const int size = random_() % 2 ? kSize : kSize / 2;
    std::vector<uint8_t> pixels(size * size * 4);
    for (uint8_t& value : pixels) value = static_cast<uint8_t>(random_());
    device_->WriteTexture(texture, {0, 0, size, size}, pixels);
  }

  void Draw(TextureId image) {
    // A texture can't be read while it is drawn into. Leaving here also skips a random number, so
    // GetTarget has to answer alike on both devices.
    if (image == device_->GetTarget()) return;
    // From 5 on, the triangle of width 4 sticks out of the 8 pixels and is cut.
    const auto left = static_cast<float>(random_() % kSize);
    // An alpha of 0xC0 lets what lies below show through, so drawing in another order would change
    // the picture.
    const std::array vertices{Vertex{left, 0, 0, 0, 0xC0FFFFFF, Fill::Image},
                              Vertex{left + 4, 0, 1, 0, 0xC0FFFFFF, Fill::Image},
                              Vertex{left, 4, 0, 1, 0xC0FFFFFF, Fill::Image}};
    const std::array<uint32_t, 3> indices{0, 1, 2};
    const std::array runs{Run{.image = image, .scissor = kAll, .indexCount = 3}};
    device_->Draw({.vertices = vertices, .indices = indices, .runs = runs});
  }

  std::unique_ptr<ScreenDevice> device_;
  std::mt19937 random_{1};
  std::vector<TextureId> textures_;
};

TEST(DeferredDeviceTest, ShowsWhatWouldHaveBeenDrawnAtOnce) {
  const auto scribble = [](std::unique_ptr<ScreenDevice> device) {
    Scribbler scribbler(std::move(device));
    std::vector<std::vector<std::vector<uint8_t>>> pictures;
    for (const int strokes : {100, 1500, 10}) {
      for (int i = 0; i < strokes; ++i) scribbler.Scribble();
      pictures.push_back(scribbler.ReadAll());
    }
    return pictures;
  };
  const auto expected = scribble(MakeOffscreenDevice());
  EXPECT_EQ(scribble(std::make_unique<DeferredDevice>()), expected);
}

}  // namespace
}  // namespace brothwick::host
