#pragma once

#include <atomic>

#include "framework/io/Seb.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class Graphics;
class Image;
class JarInflater;
class SoundOGG;

// One pack of pictures, sprite sheets and sounds, each known by its number in the pack's lists. Any
// thread may load one; the drawing is done on the main thread. What is missing or broken is logged
// and leaves its place empty.
class ResourceManager {
 public:
  struct ListNames {
    String images = u"img.inf";
    String sheets = u"seb.inf";
    String sounds = u"snd.inf";
  };
  ResourceManager() : ResourceManager(ListNames{}) {}
  explicit ResourceManager(ListNames names) : names_(std::move(names)) {}

  // Replaces what was loaded before. Throws when the archive or a list is damaged.
  void Load(const ByteArray& archive);
  void Load(const JarInflater& archive);

  // Draws a sheet of this pack at a point: its current frame, or any frame, taken round the sheet's
  // length. An empty place draws nothing.
  void DrawSeb(Graphics& g, float x, float y, int seb) const;
  void DrawSeb(Graphics& g, float x, float y, int seb, int frame,
               int layer = Seb::kAllLayers) const;

  // The sheet; for an empty place one of a single frame that shows nothing.
  Seb& GetSeb(int seb) const;

  Vector<Ref<Image>> img;
  Vector<Ref<Seb>> seb;
  Vector<Ref<SoundOGG>> sound;

  // For other editions: nothing in the program calls these.
  void Dispose();  // frees all pictures, whoever still holds them
  // How far another thread has loaded.
  int GetProgTotal() const { return total_; }
  int GetProgNow() const { return done_; }
  int GetProgLevel() const { return total_ == 0 ? 0 : done_ * 100 / total_; }  // per cent

 private:
  ListNames names_;
  std::atomic<int> total_ = 0, done_ = 0;
};

}  // namespace brothwick
