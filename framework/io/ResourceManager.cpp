#include "framework/io/ResourceManager.h"

#include <map>

#include "framework/io/JarInflater.h"
#include "framework/io/ResourceLine.h"
#include "framework/io/SoundPlayer.h"
#include "framework/render/Image.h"
#include "framework/render/ImageFile.h"
#include "framework/render/ImagePieces.h"
#include "runtime/util/Log.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

// A pack without the list has nothing of its kind.
Vector<ResourceLine> ReadList(const JarInflater& archive, StringView list) {
  Vector<ResourceLine> lines;
  for (const String& line : archive.GetLines(list).value_or(Vector<String>())) {
    if (!StringUtil::Trim(line).empty()) lines.AddElement(ResourceLine(line));
  }
  return lines;
}

ByteArray ReadFile(const JarInflater& archive, const ResourceLine& line) {
  std::optional<ByteArray> file = archive.GetData(line.file);
  if (!file) throw IOException(u"It is not in the pack");
  return std::move(*file);
}

Ref<Image> LoadImage(const JarInflater& archive, const ResourceLine& line) {
  const Image::Filter filter = line.Has(u"bi") ? Image::Filter::Linear : Image::Filter::Point;
  const Ref<Image> image = Image::Load(ReadFile(archive, line), filter);
  image->SetStandardResolution(line.standardSize.Width, line.standardSize.Height);
  return image;
}

// Makes every resource of a list and puts it in its place. `what` names the kind in the log.
template <class Resource, class Make>
Vector<Ref<Resource>> LoadAll(const Vector<ResourceLine>& lines, StringView what,
                              std::atomic<int>& done, Make make) {
  Vector<Ref<Resource>> resources;
  for (const ResourceLine& line : lines) {
    // Numbers may come in any order and with gaps: 2 followed by 0 makes three places at once and
    // leaves place 1 empty. Of two lines with one number, the later resource that loads stays.
    if (line.number >= resources.Size()) resources.SetSize(line.number + 1);
    try {
      const Ref<Resource> resource = make(line);
      resource->SetName(line.file);
      resources[line.number] = resource;
    } catch (const std::exception& error) {
      Log::Error(String(what) + u"に失敗:" + line.file, error);
    }
    // Failures count as well, so the progress still reaches the total.
    done++;
  }
  return resources;
}

// Pictures that the pack holds in pieces become whole.
void PutTogether(const JarInflater& archive, Vector<Ref<Image>>& images) {
  // The loop replaces pictures in `images`, but the pieces are to be looked up among the pictures
  // as they were loaded, whatever the order.
  const Vector<Ref<Image>> stored = images;
  for (Ref<Image>& image : images) {
    if (!image) continue;
    const String optionFile = ImageFile::GetOptionFile(image->GetName());
    const std::optional<ByteArray> pieces = archive.GetData(optionFile);
    // Without such a file the picture is left as it was loaded.
    if (!pieces) continue;
    try {
      const Ref<Image> whole = ImagePieces(*pieces).PutTogether(*image, stored);
      whole->SetName(image->GetName());
      image = whole;
    } catch (const std::exception& error) {
      // After a failure the stored picture keeps its place.
      Log::Error(u"loadOptimizeに失敗:" + optionFile, error);
    }
  }
}

}  // namespace

void ResourceManager::Load(const ByteArray& archive) { Load(JarInflater(archive)); }

void ResourceManager::Load(const JarInflater& archive) {
  // All three lists are parsed before anything is replaced, so a damaged line throws while the
  // earlier resources still stand.
  const Vector<ResourceLine> images = ReadList(archive, names_.images);
  const Vector<ResourceLine> sheets = ReadList(archive, names_.sheets);
  const Vector<ResourceLine> sounds = ReadList(archive, names_.sounds);
  // Reset before the total is set: with 50 done from an earlier pack and a new total of 10,
  // another thread would read 500 per cent.
  done_ = 0;
  total_ = images.Size() + sheets.Size() + sounds.Size();

  img = LoadAll<Image>(images, u"loadImage", done_,
                       [&](const ResourceLine& line) { return LoadImage(archive, line); });
  PutTogether(archive, img);

  std::map<String, Ref<Seb>> films;  // sheets of the same file share it
  seb = LoadAll<Seb>(sheets, u"loadSeb", done_, [&](const ResourceLine& line) {
    Ref<Seb>& film = films[line.file];
    // Each file is read once. If that throws, the entry stays empty and the next line with this
    // file tries again.
    if (!film) film = MakeRef<Seb>(ReadFile(archive, line));
    // Every line gets a Seb of its own, made from the shared one, because Reverse depends on that
    // line's options.
    const Ref<Seb> sheet = MakeRef<Seb>(*film);
    sheet->Reverse(line.Has(u"u"), line.Has(u"v"));
    return sheet;
  });

  // A sound that nobody has made yet is silence.
  sound = LoadAll<SoundOGG>(sounds, u"loadSound", done_, [&](const ResourceLine& line) {
    // A missing file doesn't throw here, unlike in ReadFile, so nothing is logged and the place is
    // still filled.
    const std::optional<ByteArray> file = archive.GetData(line.file);
    return file ? MakeRef<SoundOGG>(*file) : MakeRef<SoundOGG>();
  });
}

void ResourceManager::Dispose() {
  for (const Ref<Image>& image : img) {
    if (image) image->Dispose();
  }
  img = {};
  seb = {};
  sound = {};
  total_ = done_ = 0;
}

void ResourceManager::DrawSeb(Graphics& g, float x, float y, int seb) const {
  DrawSeb(g, x, y, seb, GetSeb(seb).GetCurFrame());
}

void ResourceManager::DrawSeb(Graphics& g, float x, float y, int seb, int frame, int layer) const {
  const Seb& sheet = GetSeb(seb);
  // Frame 7 of a sheet with 3 frames draws frame 1.
  sheet.DrawFrame(g, x, y, img, frame % sheet.GetMaxFrame(), layer);
}

Seb& ResourceManager::GetSeb(int number) const {
  // One object serves the empty places of all packs, so what a caller changes on it stays for the
  // others.
  static Seb empty;
  return seb.HasIndex(number) && seb[number] ? *seb[number] : empty;
}

}  // namespace brothwick
