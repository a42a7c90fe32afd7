#pragma once

#include <map>

#include "publisher/core/SdkCalls.h"
#include "publisher/net/GSNetManager.h"
#include "publisher/net/NetSender.h"

namespace brothwick {

// Copies of saves in the publisher's cloud: which there are, and the keys to it. The game server
// tells both; the copies themselves travel between the SDK and the cloud. The keys are held in
// memory alone.
class OssManager {
 public:
  // A copy in the cloud.
  struct ScordStru {
    int operateId = 0;
    std::string bucketName, bucketKey;
    int64_t gold = 0;
    std::string name, gameTime, md5;

    // The file that it has beside the saves; empty when the server's name for it is no such name.
    std::string GetFileName() const;
  };

  OssManager(const Globals& globals, GSNetManager& session)
      : globals_(globals), session_(session) {}

  void FixedStep();  // once a second

  // For other editions: nothing in the program calls these.
  const std::map<int, ScordStru>& GetScordList() const { return scords_; }  // by operation
  void UpLoadToOss(int operateId, const std::string& bucketName, const std::string& bucketKey,
                   const std::string& content) const;
  void DownLoadFromOss(int operateId) const;
  // The server has a place for an upload: its operation, bucket and object.
  Event<int, std::string, std::string> serverAllowPutToOss;

 private:
  void Receive(const Packet& packet);
  void ReceiveBucketKey(const sg::GS2C_OSS_Get_Bucket_Key_Res& answer);
  void ReceiveGetScord(const sg::GS2C_OSS_Get_Bucket_Res& answer);
  void ReceivePutBucket(const sg::GS2C_OSS_Put_Bucket_Res& answer);
  void ReceiveDelScordResult(const sg::GS2C_OSS_Del_Bucket_Res& answer);

  const Globals& globals_;
  GSNetManager& session_;
  std::optional<SdkCalls::CloudKey> upload_, download_;
  int keyAge_ = 0;  // seconds
  std::map<int, ScordStru> scords_;
  const Event<>::Subscription entered_ =
      session_.entered.Subscribe([this] { session_.Send(NetSender::RequestOssKey()); });
  const Event<Packet>::Subscription received_ =
      session_.received.Subscribe([this](const Packet& packet) { Receive(packet); });
};

}  // namespace brothwick
