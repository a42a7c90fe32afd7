#pragma once

#include "publisher/net/OssManager.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class JarInflater;

// Puts copies of saves into the publisher's cloud, and beside the saves. A copy waits here until
// the game server has a place for it; then the SDK carries it there.
class CloudSaves {
 public:
  CloudSaves(const Globals& globals, GSNetManager& session, OssManager& cloud)
      : globals_(globals), session_(session), cloud_(cloud) {}

  static ByteArray GetPlayerNetData();  // all saves, on their way

  // Sends all saves to a server, for developers who look into them. Throws when it doesn't get
  // them.
  static void SaveBinByteToLocalServer(StringView server);
  // Writes all tables of the game's pack beside the saves, for the same readers.
  static void SaveListedTableTexts(const JarInflater& pack);

  // The server lists the copy by its file name, with the company's gold and date.
  void SaveData(const ByteArray& content, int slot, int64_t gold, const std::string& gameDate,
                std::string fileName);

  // 0 when the cloud's copy is the same, -1 without one; else its operation, to download it by.
  int CheckMD5(const std::string& name, const ByteArray& data) const;

  // A copy beside the saves, by its name in the cloud: "25_1001_slotNum1".
  static void SaveDataToLocal(const std::string& name, const ByteArray& content);
  static std::optional<ByteArray> LoadDataFromLocal(const std::string& name);

  // A text that the settings keep for the publisher; empty without one.
  static void SaveData(const std::string& text);
  static std::string ReadData();

 private:
  void UpLoad(int operateId, const std::string& bucket, const std::string& object);

  const Globals& globals_;
  GSNetManager& session_;
  OssManager& cloud_;
  std::map<std::string, ByteArray> waiting_;  // by their names in the cloud
  const Event<int, std::string, std::string>::Subscription allowed_ =
      cloud_.serverAllowPutToOss.Subscribe(
          [this](int operateId, const std::string& bucket, const std::string& object) {
            UpLoad(operateId, bucket, object);
          });
};

}  // namespace brothwick
