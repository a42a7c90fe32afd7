/*
 * Moves copies of saves between the game, the publisher's cloud and local storage. SaveData parks
 * a copy in waiting_ and asks the game server for a place; when the server's permission arrives as
 * an event, UpLoad takes the copy out and hands it to the cloud. The file name without its path
 * ties the steps together, so CheckName guards names before they serve as keys or local files. The
 * remaining functions export saves and tables for developers and keep one text in the settings.
 */
#include "kit/publisher/CloudSaves.h"

#include "framework/io/Http.h"
#include "framework/io/JarInflater.h"
#include "framework/io/RecordStore.h"
#include "framework/io/SaveBlob.h"
#include "framework/io/Storage.h"
#include "host/Host.h"
#include "host/Settings.h"
#include "kit/publisher/DataHelper.h"
#include "kit/publisher/PathKit.h"
#include "publisher/net/NetSender.h"
#include "runtime/compat/JCalendar.h"
#include "runtime/compat/JSystem.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

constexpr const char* kSetting = "BrambyStoreData";

std::string GetName(const std::string& object) {
  return OssManager::ScordStru{.bucketKey = object}.GetFileName();
}

// Accepts a name only if GetName leaves it unchanged. Since UpLoad searches by GetName's result, a
// name that it alters could not be relied on to match.
String CheckName(const std::string& name) {
  if (name.empty() || GetName(name) != name) throw IOException(u"No copy has such a name");
  return FromUtf8(name);
}

}  // namespace

ByteArray CloudSaves::GetPlayerNetData() {
  const RecordStore store(RS_SYSTEM);
  SaveBlob blob;
  for (int i = 0; i < store.GetNumRecords(); ++i) blob.records.AddElement(store.ReadRecord(i));
  return blob.ToByteArray();
}

// In pieces that its upload service can take, all under one name.
void CloudSaves::SaveBinByteToLocalServer(StringView server) {
  // 20 MiB: saves of 45 MiB go out as pieces of 20, 20 and 5 with the indexes 0, 1 and 2.
  constexpr size_t kLargestPiece = 20 << 20;
  const ByteArray saves = GetPlayerNetData();
  const String date =
      JCalendar(JSystem::CurrentTimeMillis(), JTimeZone::GetDefault()).Format("%Y.%m.%d_%H");
  const std::string folder = host::Host::Get().GetFiles().GetDataFolder();
  // Dots in the folder's name and in the date both become underscores here; the date parameter
  // below keeps its dots.
  const String name =
      StringUtil::Replace(FromUtf8(PathKit::GetFileName(folder)) + u"_" + date, u".", u"_");
  int index = 0;
  for (auto left = saves.Span(); !left.empty(); ++index) {
    const auto piece = left.first(std::min(left.size(), kLargestPiece));
    left = left.subspan(piece.size());
    Http::Connect(Http::MakeAddress(server) + u"/api/upload.php?" + Http::MakeQuery(u"file", name) +
                      Http::MakeQuery(u"index", index) +
                      Http::MakeQuery(u"date", u"(" + date + u")"),
                  ByteArray(piece), Http::Check::None);
  }
}

void CloudSaves::SaveListedTableTexts(const JarInflater& pack) {
  for (const String& table : pack.ReadLines(u"scr.inf")) {
    const auto text = pack.GetData(table);
    // Tables listed before the missing one have been written by now and stay.
    if (!text) throw IOException(u"The pack lacks the table " + table);
    Storage::Write(MEDIA_DATAFOLDER, table, *text);
  }
}

void CloudSaves::SaveData(const ByteArray& content, int slot, int64_t gold,
                          const std::string& gameDate, std::string fileName) {
  // Slots count from 0 here and from 1 in the name: game 25, player 1001 and slot 0 give
  // "25_1001_slotNum1".
  const std::string name = std::to_string(globals_.gameId) + "_" +
                           std::to_string(globals_.player.playerId) + "_slotNum" +
                           std::to_string(slot + 1);
  CheckName(name);
  std::erase(fileName, '\b');
  // Stored before the request goes out, so that the permission finds it. Saving the same slot
  // again before then replaces the waiting copy.
  waiting_[name] = content;
  session_.Send(NetSender::RequestSaveScord(fileName, name, gold, gameDate));
}

void CloudSaves::UpLoad(int operateId, const std::string& bucket, const std::string& object) {
  // Taking the copy out of the map means that a repeated permission uploads nothing; one for an
  // unknown name is ignored, too. The node keeps the bytes alive until the call below is done.
  const auto content = waiting_.extract(GetName(object));
  if (content.empty()) return;
  const ByteArray& bytes = content.mapped();
  cloud_.UpLoadToOss(operateId, bucket, object, {bytes.begin(), bytes.end()});
}

int CloudSaves::CheckMD5(const std::string& name, const ByteArray& data) const {
  // The digest is Base64, and the cloud's md5 must have the same form to match. The first listed
  // copy with this name decides.
  const String digest = DataHelper::GetMD5HashFromByteArry(data.Span());
  for (const auto& [operateId, copy] : cloud_.GetScordList()) {
    if (copy.GetFileName() != name) continue;
    return copy.md5 == ToUtf8(digest) ? 0 : operateId;
  }
  return -1;
}

void CloudSaves::SaveDataToLocal(const std::string& name, const ByteArray& content) {
  Storage::Write(MEDIA_DATAFOLDER, CheckName(name), content);
}

std::optional<ByteArray> CloudSaves::LoadDataFromLocal(const std::string& name) {
  return Storage::Read(MEDIA_DATAFOLDER, CheckName(name));
}

void CloudSaves::SaveData(const std::string& text) {
  host::Settings& settings = host::Host::Get().GetSettings();
  settings.SetText(kSetting, text);
  settings.Save();
}

std::string CloudSaves::ReadData() {
  // No text and an empty text look the same to the caller.
  return host::Host::Get().GetSettings().GetText(kSetting).value_or("");
}

}  // namespace brothwick
