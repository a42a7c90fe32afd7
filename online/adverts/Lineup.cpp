/*
 * Picks one advert for the maker's other games and shows it at the title. Start does the slow
 * work: it gets the lists, draws adverts by weight until one has a usable banner, and leaves both
 * in next_ and banner_. Update later takes them away, counts the showing and opens the form. Load
 * and Write carry these counts from one run to the next. Start touches the members it shares with
 * Update through RunOnUiThread only.
 */
#include "online/adverts/Lineup.h"

#include <algorithm>

#include "framework/app/FormManagerBase.h"
#include "framework/app/IApplication.h"
#include "framework/io/Http.h"
#include "framework/io/JarInflater.h"
#include "framework/io/RecordStore.h"
#include "framework/io/Storage.h"
#include "framework/io/StreamUtil.h"
#include "framework/render/Image.h"
#include "framework/render/ImageFile.h"
#include "game/drawing/ResourcePacks.h"
#include "game/player/goods/BillingManager.h"
#include "online/adverts/AppList.h"
#include "online/adverts/LineupForm.h"
#include "online/server/MivraBase.h"
#include "runtime/compat/JRandom.h"

namespace brothwick {
namespace {

constexpr StringView kFolder = u"lineup/", kList = u"lineup/list.bin",
                     kStamp = u"lineup/update.txt", kShippedList = u"list.bin";

// By chance, but first what is important and was never shown.
std::optional<int> Choose(const Vector<LineupData>& adverts, const std::map<int, int>& showCount) {
  // Added to the ratio, this outweighs ordinary adverts without ruling them out. With ratios of 30
  // and 70, the first one important and never shown, the weights are 10,000,030 and 70.
  constexpr int64_t kFirst = 10'000'000;
  const auto weigh = [&](const LineupData& advert) {
    const bool isFirst = advert.priority > 0 && !showCount.contains(advert.gameId);
    return advert.ratio + (isFirst ? kFirst : 0);
  };
  int64_t total = 0;
  for (const LineupData& advert : adverts) total += weigh(advert);
  // The list is empty or has no weight. This keeps the remainder below from dividing by zero, and
  // it ends the loop in Start.
  if (total == 0) return {};
  int64_t draw = JRandom().NextInt() % total;
  // Walks along the weights until the draw is used up. With weights of 30 and 70 a draw of 45
  // leaves 15 after the first, then falls below 0 at the second, which is chosen.
  int choice = 0;
  while ((draw -= weigh(adverts[choice])) >= 0) choice++;
  return choice;
}

Ref<Image> ReadBanner(const ByteArray& file) {
  constexpr int kLargest = 512;
  // The size is looked up first, so a picture with a side above 512 never reaches Image::Load.
  const Size size = ImageFile::GetAreaSize(file.Span());
  if (std::max(size.Width, size.Height) > kLargest) throw IOException(u"A banner is too large");
  return Image::Load(file);
}

}  // namespace

void Lineup::Load(const Block& block) {
  if (!block) return;
  ByteArrayInputStream stream(block->Span());
  const int games = StreamUtil::ReadShort(stream);
  for (int game = 0; game < games; game++) {
    // Games with a count of 0 get no entry, because Choose takes an entry as a sign that the
    // advert was shown. The bytes 0, 2, 0 give just game 1 with 2.
    if (const int count = StreamUtil::ReadUnsignedByte(stream)) showCount_[game] = count;
  }
}

// A byte for each game, in the order of their numbers.
ServerPart::Block Lineup::Write() {
  // The map is ordered, so its last key is the highest number. Counts of 2 for game 1 and 300 for
  // game 4 give a length of 5 and the bytes 0, 2, 0, 0, 255.
  const int games = showCount_.empty() ? 0 : showCount_.rbegin()->first + 1;
  ByteArrayOutputStream stream;
  StreamUtil::WriteShort(stream, games);
  for (int game = 0; game < games; game++) {
    const auto count = showCount_.find(game);
    StreamUtil::WriteByte(stream, count == showCount_.end() ? 0 : std::min(count->second, 255));
  }
  return std::move(stream).ToByteArray();
}

void Lineup::Start() {
  IApplication& app = *IApplication::GetCurrentApp();
  const AppList games = AppList::Fetch(client_);
  // There are no adverts at the very first start, nor for players who have bought ITEM_AD_OFF.
  const bool isWelcome = app.RunOnUiThread([this] {
    return client_.GetStartCount() > 1 && !BillingManager::GetInstance().IsBought(ITEM_AD_OFF);
  });
  if (!isWelcome) return;
  // A copy, so that Choose can work with it here while Update may change the original.
  const std::map<int, int> showCount = app.RunOnUiThread([this] { return showCount_; });
  const JarInflater shipped(RecordStore(RS_RESOURCE).ReadRecord(RSRES_LINEUP));
  Vector<LineupData> adverts = FetchList(games, shipped);
  // Each round takes the drawn advert out of the list, so the loop ends even when no banner can be
  // had.
  while (const std::optional<int> choice = Choose(adverts, showCount)) {
    const LineupData advert = adverts[*choice];
    adverts.RemoveElementAt(*choice);
    const Ref<Image> banner = FetchBanner(advert.banner, shipped);
    if (!banner) continue;
    // Both are set in one step on that thread, so Update can't find an advert whose banner is
    // still to come.
    return app.RunOnUiThread([&] {
      next_ = advert;
      banner_ = banner;
    });
  }
}

// The server sends its list only when it has a newer one than that of the time stamp. Until it
// sends a good one the last serves.
Vector<LineupData> Lineup::FetchList(const AppList& games, const JarInflater& shipped) {
  constexpr int kLargestList = 256 << 10, kLongestStamp = 100;
  const auto read = [&](const ByteArray& list) {
    if (list.Length() > kLargestList) throw IOException(u"A list of adverts is too long");
    return LoadLineupList(list, games, client_.GetCaller().storePage);
  };
  // Being optional, it tells a good list without adverts, which is returned, from no new list at
  // all, which leads to the stored one.
  std::optional<Vector<LineupData>> newer;
  MivraBase::TryStep(u"There are no newer adverts", [&] {
    const ByteArray stamp = Storage::Read(MEDIA_DATAFOLDER, kStamp).value_or(ByteArray());
    const Vector<ByteArray> parts = client_.ConnectParts(
        u"lineup.php?mode=list" + Http::MakeQuery(u"time", FromUtf8(stamp.Span())));
    if (parts.IsEmpty()) return;
    // The order matters. A list that can't be read throws before anything is stored, and the stamp
    // comes last: if storing the list fails, the old stamp still asks for it next time.
    newer = read(parts[0]);
    Storage::Write(MEDIA_DATAFOLDER, kList, parts[0]);
    if (parts.Size() > 1 && parts[1].Length() <= kLongestStamp) {
      Storage::Write(MEDIA_DATAFOLDER, kStamp, parts[1]);
    }
  });
  if (newer) return *newer;
  // The stored list goes before the shipped one, which serves until the server has sent its first.
  std::optional<ByteArray> last = Storage::Read(MEDIA_DATAFOLDER, kList);
  if (!last) last = shipped.GetData(kShippedList);
  return last ? read(*last) : Vector<LineupData>();
}

Ref<Image> Lineup::FetchBanner(const String& name, const JarInflater& shipped) {
  Ref<Image> banner;
  MivraBase::TryStep(u"An advert has no picture", [&] {
    const String file = String(kFolder) + name;
    // Looks in the shipped archive, then among the stored files, and asks the server last. If a
    // step throws, the banner stays null and Start tries another advert.
    std::optional<ByteArray> known = shipped.GetData(name);
    if (!known) known = Storage::Read(MEDIA_DATAFOLDER, file);
    if (known) {
      banner = ReadBanner(*known);
      return;
    }
    const ByteArray sent =
        client_.ConnectParts(u"lineup.php?mode=img" + Http::MakeQuery(u"files", name))[0];
    // Read before it is stored, so that a picture that is broken or too large isn't kept.
    banner = ReadBanner(sent);
    Storage::Write(MEDIA_DATAFOLDER, file, sent);
  });
  return banner;
}

void Lineup::Update(RestPlace place) {
  if (place != RestPlace::Title || !next_) return;
  // Taking it out of next_ makes sure that it is shown once only; later calls return above until
  // Start sets another.
  const LineupData advert = *std::exchange(next_, std::nullopt);
  // A first showing creates the entry, which ends the advert's precedence in Choose. The count is
  // raised before the save is requested, so that the save can include it.
  showCount_[advert.gameId]++;
  client_.SetReserveSave(ReservedSave::System);
  FormManagerBase::GetInstance()->Push(MakeLineupForm(advert, std::exchange(banner_, nullptr)));
}

}  // namespace brothwick
