/*
 * Ties a device texture to the life of an object, but puts off its destruction. The destructor
 * only queues the id under a mutex, and DestroyUnused later hands the queued ids to the device.
 * Both ways of making a texture end in the second constructor, so the running total of areas grows
 * there once and shrinks once in the destructor.
 */
#include "framework/render/Texture.h"

#include <atomic>
#include <mutex>
#include <vector>

#include "host/Host.h"

namespace brothwick {
namespace {

struct Unused {
  std::mutex mutex;
  std::vector<host::TextureId> textures;
};

std::atomic<int64_t> totalArea = 0;

// Lives for ever, because pictures may end after everything else.
Unused& GetUnused() {
  static Unused* const unused = new Unused;
  return *unused;
}

}  // namespace

Texture::Texture(int width, int height, host::Filter filter)
    : Texture(
          host::Host::Get().GetDevice().CreateTexture(width, height, host::Channels::Rgba, filter),
          width, height) {}

Texture::Texture(host::TextureId texture, int width, int height)
    : id_(texture), width_(width), height_(height) {
  totalArea += int64_t{width} * height;
}

Texture::~Texture() {
  totalArea -= int64_t{width_} * height_;
  Unused& unused = GetUnused();
  const std::lock_guard lock(unused.mutex);
  unused.textures.push_back(id_);
}

int64_t Texture::GetTotalArea() { return totalArea; }

void Texture::DestroyUnused() {
  // The list is swapped out under the lock and worked through after its release, so a destructor
  // on another thread never waits for the device.
  std::vector<host::TextureId> textures;
  {
    Unused& unused = GetUnused();
    const std::lock_guard lock(unused.mutex);
    textures.swap(unused.textures);
  }
  for (const host::TextureId texture : textures) {
    host::Host::Get().GetDevice().DestroyTexture(texture);
  }
}

}  // namespace brothwick
