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

// One pack of pictures, sprite sheets and sounds, each known by its number in the pack's lists. The
// start and some screens load packs on a thread of their own; the drawing is done on the main one.
// What is missing or broken is logged and leaves its place empty.
class ResourceManager {
 public:
  struct ListNames {
    String images = u"img.inf";
    String sheets = u"seb.inf";
    String sounds = u"snd.inf";
  };
  ResourceManager() : ResourceManager(ListNames{}) {}
  explicit ResourceManager(ListNames names);
  ~ResourceManager();

  void Load(ByteArray archive);
  void Load(const JarInflater& archive);
  void LoadFolder(StringView folder);  // of the packaged resources, like "sound"
  void Dispose();

  // May be asked while another thread loads.
  int GetProgTotal() const { return total_; }
  int GetProgNow() const { return loaded_; }
  int GetProgLevel() const;  // per cent

  // Draws a sheet of this pack at a point; an empty place draws nothing.
  void DrawSeb(Graphics& g, float x, float y, int seb) const;  // its current frame
  void DrawSeb(Graphics& g, float x, float y, int seb, int frame,
               int layer = Seb::kAllLayers) const;  // any frame, taken round the sheet's length
  // The same with a corner, an edge or the middle of the frame at the point: Graphics' anchors.
  void DrawSebAnchor(Graphics& g, float x, float y, int seb, int frame, int anchor) const;
  Point GetSebAnchorPosition(float x, float y, int seb, int frame, int anchor) const;

  // The sheet, or for an empty place one of a single frame that shows nothing.
  Seb& GetSeb(int seb) const;

  Vector<Ref<Image>> img;
  Vector<Ref<Seb>> seb;
  Vector<Ref<SoundOGG>> sound;

 private:
  ListNames names_;
  std::atomic<int> total_ = 0, loaded_ = 0;
};

}  // namespace brothwick
