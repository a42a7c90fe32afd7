/*
 * Times the drawing of 5000 translucent sprites a frame in two ways: through the game's Graphics
 * and DesktopHost, and through SDL's own renderer. Both sides take their pixels from GetPixel and
 * their positions from GetPlace, so they have the same sprites to draw. Each draws a few frames
 * before the clock starts, then times kFrames of them and returns the share of one. A pixel is
 * read back at the end of each run, so that work still queued for the graphics card is counted
 * too.
 */
#include <SDL.h>
#include <array>
#include <cstdlib>
#include <filesystem>

#include "framework/render/Graphics.h"
#include "framework/render/Image.h"
#include "host/desktop/DesktopHost.h"
#include "tools/benchmarks/Benchmark.h"

namespace brothwick {
namespace {

// The sheet has 8 by 8 fields of 32 pixels, which makes it 256 wide and high.
constexpr int kWidth = 720, kHeight = 840;
constexpr int kSprites = 5000, kSize = 32, kSheet = 8 * kSize;
constexpr int kWarmUp = 3, kFrames = 20;

// Neither side may wait for a display.
void HideWindows() {
  // The 1 replaces a value that is already set. SDL reads these when it starts its video and
  // audio, so they must be set before that.
  setenv("SDL_VIDEODRIVER", "offscreen", 1);
  setenv("SDL_AUDIODRIVER", "dummy", 1);
}

// A round, translucent one in every field of the sheet.
uint32_t GetPixel(int x, int y) {
  // Measured from the middle of the field. The squares are compared, which saves the root: with a
  // radius of 16 the limit is 256, so the corner (0, 0) with 512 stays clear and (0, 16) with 256
  // is drawn.
  const int dx = x % kSize - kSize / 2, dy = y % kSize - kSize / 2;
  if (dx * dx + dy * dy > kSize * kSize / 4) return 0;
  // The column goes into red and the row into blue. Both stay below 256, so neither spills into
  // the next channel.
  return 0xA0000000 | static_cast<uint32_t>(x * 0x10000 + y);
}

struct Place {
  int x, y;    // on the screen
  int sx, sy;  // in the sheet
};
// Depends on nothing but its arguments, so both sides get the same dance. Sprite 100 in frame 1
// lies at 3703 % 688 = 263 and 9105 % 808 = 217, and shows the field at (128, 128). The remainders
// keep the whole sprite inside kWidth and kHeight.
Place GetPlace(int sprite, int frame) {
  return {(sprite * 37 + frame * 3) % (kWidth - kSize),
          (sprite * 91 + frame * 5) % (kHeight - kSize), sprite % 8 * kSize,
          sprite / 8 % 8 * kSize};
}

class Dancers : public host::Hooks {
  void Created() override {
    sheet_ = Image::CreateImage(kSheet, kSheet, Image::Format::ARGB32);
    Array<uint32_t> pixels(kSheet * kSheet);
    for (int i = 0; i < pixels.Length(); i++) pixels[i] = GetPixel(i % kSheet, i / kSheet);
    sheet_->SetARGBPixels(0, 0, kSheet, kSheet, pixels);
  }
  void Gui(host::GuiEvent) override {
    g_.BeginPaint();
    for (int i = 0; i < kSprites; i++) {
      const Place place = GetPlace(i, frame_);
      g_.DrawImage(sheet_, static_cast<float>(place.x), static_cast<float>(place.y), place.sx,
                   place.sy, kSize, kSize);
    }
    g_.EndPaint();
    frame_++;
  }
  void Started() override {}
  void Frame() override {}
  void Late() override {}
  void BeforeRender() override {}
  void FixedStep() override {}
  void Paused(bool) override {}
  void Focused(bool) override {}
  bool MayClose() override { return true; }
  void Quitting() override {}

  Graphics g_;
  Ref<Image> sheet_;
  int frame_ = 0;
};

// The game's own way from the drawing context to the window.
class DanceFloor {
 public:
  DanceFloor() {
    host_.GetClock().SetTargetFrameRate(0);
    host_.Start(dancers_);
  }
  // The members are destroyed after this body, so they go while their own context is current.
  ~DanceFloor() { Return(); }

  void Draw(int frames) {
    Return();
    for (int i = 0; i < frames; i++) host_.RunFrame();
    host_.GetDevice().ReadTexture(0, {0, 0, 1, 1});  // waits until all is drawn
  }

 private:
  // The other side may have been here.
  void Return() { SDL_GL_MakeCurrent(window_, context_); }

  host::DesktopHost host_{
      {.dataFolder = std::filesystem::temp_directory_path() / "brothwick-bench"}};
  // Members are initialised in the order they are declared. These two ask for what is current, so
  // they must stand after host_, whose making provides it.
  SDL_Window* const window_ = SDL_GL_GetCurrentWindow();
  const SDL_GLContext context_ = SDL_GL_GetCurrentContext();
  Dancers dancers_;
};

Seconds DrawOurs() {
  HideWindows();
  // Made after HideWindows, and kept, so that a further call goes on with the same host and only
  // draws.
  static DanceFloor floor;
  floor.Draw(kWarmUp);
  return Time([] { floor.Draw(kFrames); }) / kFrames;
}

Seconds DrawWithSdl() {
  HideWindows();
  SDL_Init(SDL_INIT_VIDEO);
  SDL_Window* const window = SDL_CreateWindow("", 0, 0, kWidth, kHeight, 0);
  // Without the flag for vertical sync, presenting isn't asked to wait for a display.
  SDL_Renderer* const renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
  SDL_Texture* const sheet = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888,
                                               SDL_TEXTUREACCESS_STATIC, kSheet, kSheet);
  std::array<uint32_t, kSheet * kSheet> pixels;
  for (int i = 0; i < kSheet * kSheet; i++) pixels[i] = GetPixel(i % kSheet, i / kSheet);
  SDL_UpdateTexture(sheet, nullptr, pixels.data(), kSheet * 4);
  SDL_SetTextureBlendMode(sheet, SDL_BLENDMODE_BLEND);
  SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);

  int frame = 0;
  // The frame number lives outside, so the dance goes on from one call to the next: the warm-up
  // draws frames 0 to 2, the timed run 3 to 22.
  const auto draw = [&](int frames) {
    const SDL_Rect corner{0, 0, 1, 1};
    uint32_t pixel;
    for (int i = 0; i < frames; i++, frame++) {
      SDL_RenderClear(renderer);
      for (int sprite = 0; sprite < kSprites; sprite++) {
        const Place place = GetPlace(sprite, frame);
        const SDL_Rect source{place.sx, place.sy, kSize, kSize};
        const SDL_Rect target{place.x, place.y, kSize, kSize};
        SDL_RenderCopy(renderer, sheet, &source, &target);
      }
      // Reading makes SDL finish the drawing. It comes before the present, after which the content
      // of the back buffer is no longer defined.
      if (i + 1 == frames) {
        SDL_RenderReadPixels(renderer, &corner, SDL_PIXELFORMAT_ARGB8888, &pixel, 4);
      }
      SDL_RenderPresent(renderer);
    }
  };
  draw(kWarmUp);
  const Seconds time = Time([&] { draw(kFrames); }) / kFrames;
  // The texture belongs to the renderer and must go first, since destroying the renderer frees its
  // textures too.
  SDL_DestroyTexture(sheet);
  SDL_DestroyRenderer(renderer);
  SDL_DestroyWindow(window);
  return time;
}

const Benchmark kSprites5000(Benchmark::Unit::FramesPerSecond,
                             {{"sprites", DrawOurs}, {"sprites_sdl", DrawWithSdl}});

}  // namespace
}  // namespace brothwick
