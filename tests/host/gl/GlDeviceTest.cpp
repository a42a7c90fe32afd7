/*
 * Draws small squares into 4 by 4 textures on an offscreen device and reads single pixels back.
 * The fixture makes a new device for each test, and a texture has to be made the target before
 * anything is drawn into it. Colours are packed with red in the lowest byte and alpha in the
 * highest.
 */
#include <array>
#include <gtest/gtest.h>

#include "host/gl/GlWindow.h"
#include "host/gl/ScreenDevice.h"

namespace brothwick::host {
namespace {

using Pixel = std::array<int, 4>;

struct GlDeviceTest : testing::Test {
  TextureId MakeTexture(Channels channels = Channels::Rgba) {
    return device->CreateTexture(4, 4, channels, Filter::Point);
  }
  Pixel Read(TextureId texture, int x = 0, int y = 0) {
    const auto rgba = device->ReadTexture(texture, {x, y, 1, 1});
    return {rgba[0], rgba[1], rgba[2], rgba[3]};
  }
  // Two units of the target's four in each direction, from (x, y).
  void DrawSquare(float x, float y, uint32_t rgba, host::Run run, Fill fill = Fill::Plain) {
    const std::array vertices{Vertex{x, y, 0, 0, rgba, fill}, Vertex{x + 2, y, 1, 0, rgba, fill},
                              Vertex{x + 2, y + 2, 1, 1, rgba, fill},
                              Vertex{x, y + 2, 0, 1, rgba, fill}};
    const std::array<uint32_t, 6> indices{0, 1, 2, 0, 2, 3};
    // The run is a copy, so its count can be set here; the device gets views of these locals,
    // which last until Draw returns.
    run.indexCount = 6;
    device->Draw({.vertices = vertices, .indices = indices, .runs = std::span(&run, 1)});
  }

  static constexpr PixelRect kAll{0, 0, 4, 4};
  std::unique_ptr<ScreenDevice> device = MakeOffscreenDevice();
};

TEST_F(GlDeviceTest, MixesFiguresWithTheTarget) {
  struct Case {
    const char* name;
    Blend blend;
    // For Alpha, red is 200 * 2/5 + 100 * 3/5 = 140 and alpha 102 + 200 * 3/5 = 222. Subtract
    // takes 200 * 2/5 = 80 from red and 102 * 2/5 = 41 from alpha, which leaves 20 and 159.
    // SubtractAlpha treats the colours alike but leaves an alpha of 200 * 3/5 - 102 = 18.
    Pixel expected;
  };
  // A target of (100, 100, 100) at alpha 200 meets (200, 50, 0) at alpha 102, two fifths.
  const Case cases[] = {
      {"translucent", Blend::Alpha, {140, 80, 60, 222}},
      {"light", Blend::Add, {180, 120, 100, 241}},
      {"shade", Blend::Subtract, {20, 80, 100, 159}},
      {"darker", Blend::Darken, {60, 60, 60, 222}},
      {"shade of a translucent figure", Blend::SubtractAlpha, {20, 80, 100, 18}},
  };
  const TextureId target = MakeTexture();
  device->SetTarget(target);
  for (const Case& c : cases) {
    SCOPED_TRACE(c.name);
    device->Clear(0xC8646464);
    DrawSquare(0, 0, 0x660032C8, {.blend = c.blend, .scissor = kAll});
    const Pixel actual = Read(target);
    for (int channel = 0; channel < 4; ++channel) {
      EXPECT_NEAR(actual[channel], c.expected[channel], 1) << "channel " << channel;
    }
  }
}

TEST_F(GlDeviceTest, CutsFiguresAtTheScissorCountedFromTheTop) {
  const TextureId target = MakeTexture();
  device->SetTarget(target);
  // The square covers rows 0 and 1 and the scissor rows 1 to 3, so row 1 alone is painted. Counted
  // from the bottom, as OpenGL does, the same scissor would let row 0 through. Nothing is cleared
  // first, so a new texture has to start out transparent.
  DrawSquare(0, 0, 0xFFFFFFFF, {.scissor = {0, 1, 4, 3}});
  EXPECT_EQ(Read(target, 0, 0), (Pixel{0, 0, 0, 0}));
  EXPECT_EQ(Read(target, 0, 1), (Pixel{255, 255, 255, 255}));
  EXPECT_EQ(Read(target, 0, 2), (Pixel{0, 0, 0, 0}));
}

TEST_F(GlDeviceTest, TargetsWithoutAlphaStayOpaque) {
  const TextureId target = MakeTexture(Channels::Rgb);
  device->SetTarget(target);
  // Asks for alpha 0, and Subtract would lower alpha as well; neither may show in a texture
  // without alpha.
  device->Clear(0);
  DrawSquare(0, 0, 0x80FFFFFF, {.blend = Blend::Subtract, .scissor = kAll});
  EXPECT_EQ(Read(target), (Pixel{0, 0, 0, 255}));
}

TEST_F(GlDeviceTest, KeepsTexturesWhenTheContextIsLost) {
  const auto window = std::make_shared<GlWindow>("", 1, 1, 0);
  device = MakeGlDevice(window);
  const TextureId image = device->CreateTexture(1, 1, Channels::Rgba, Filter::Point);
  device->WriteTexture(image, {0, 0, 1, 1}, std::array<uint8_t, 4>{10, 20, 30, 255});
  const TextureId target = MakeTexture();
  device->SetTarget(target);

  window->RenewContext();
  // Has to come before the next drawing, as the new context holds none of the old textures. The
  // target set earlier must still be in force, since it is not set again.
  device->Restore();
  DrawSquare(0, 0, 0xFFFFFFFF, {.image = image, .scissor = kAll}, Fill::Image);
  EXPECT_EQ(Read(target), (Pixel{10, 20, 30, 255}));
}

TEST_F(GlDeviceTest, RefusesAbsurdSizesAndAreas) {
  // An id of 0 means that no texture was made.
  EXPECT_EQ(device->CreateTexture(0, 4, Channels::Rgba, Filter::Point), 0u);
  EXPECT_EQ(device->CreateTexture(1 << 30, 4, Channels::Rgba, Filter::Point), 0u);
  const TextureId texture = MakeTexture();
  // Column 1 plus a width of 4 ends at 5, beyond the 4 there are. The write below would need 4 * 4
  // * 4 = 64 bytes and gets none.
  EXPECT_THROW(device->ReadTexture(texture, {1, 0, 4, 4}), std::out_of_range);
  EXPECT_THROW(device->WriteTexture(texture, kAll, {}), std::invalid_argument);
}

}  // namespace
}  // namespace brothwick::host
