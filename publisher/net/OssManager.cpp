/*
 * Keeps the list of the player's saves in the cloud and the two keys for reaching them. FixedStep
 * asks for keys, their arrival stores them and asks for the list, and the list fills scords_ under
 * each operateId. Uploads and downloads then go out through SdkCalls with the key that fits, and
 * do nothing while it isn't there. Leave to upload is only passed on through serverAllowPutToOss.
 */
#include "publisher/net/OssManager.h"

#include <algorithm>

#include "host/Files.h"
#include "host/Host.h"

namespace brothwick {
namespace {

constexpr int kKeyFreshTime = 1200;  // seconds
constexpr int kRetryTime = 60;

enum KeyType { kDownload = 1, kUpload };

bool IsNumber(std::string_view text) {
  // The empty text is ruled out by itself, as all_of is true for it.
  return !text.empty() && std::ranges::all_of(text, [](char c) { return c >= '0' && c <= '9'; });
}

std::string GetFolder() { return host::Host::Get().GetFiles().GetDataFolder() + "/"; }

}  // namespace

// "25_1001_slotNum3": the game, the player, and the slot from 1 to 9. What a server names is
// written and deleted here, so no other name will do.
std::string OssManager::ScordStru::GetFileName() const {
  constexpr std::string_view kSlot = "_slotNum";
  // Without a slash rfind gives npos, and adding 1 makes it 0, so the whole key is the name.
  const std::string name = bucketKey.substr(bucketKey.rfind('/') + 1);
  const size_t slot = name.rfind(kSlot), gap = name.find('_');
  // In "25_1001_slotNum3" gap is 2 and slot is 7; 7 + 8 + 1 is 16, the full length, so just one
  // character follows the slot's mark. In "25_slotNum3" both are 2, and the missing player is
  // refused.
  const bool isName = slot != name.npos && gap < slot && slot + kSlot.size() + 1 == name.size() &&
                      name.back() >= '1' && name.back() <= '9' && IsNumber(name.substr(0, gap)) &&
                      IsNumber(name.substr(gap + 1, slot - gap - 1));
  return isName ? name : "";
}

void OssManager::FixedStep() {
  // The age is counted last, so it stands still while the player is out of the game or has no
  // role.
  if (!session_.IsInGame() || !session_.HasRole() || ++keyAge_ < kKeyFreshTime) return;
  // From 1200 it falls to 1140, so an unanswered request is repeated after 60 more steps.
  keyAge_ -= kRetryTime;  // until there is an answer
  session_.Send(NetSender::RequestOssKey());
}

void OssManager::Receive(const Packet& packet) {
  switch (packet.opcode) {
    case PacketOpcode::C2GS_OSS_GET_BUCKET_KEY_REQ:
      return ReceiveBucketKey(packet.Read<sg::GS2C_OSS_Get_Bucket_Key_Res>());
    case PacketOpcode::C2GS_OSS_GET_BUCKET_REQ:
      return ReceiveGetScord(packet.Read<sg::GS2C_OSS_Get_Bucket_Res>());
    case PacketOpcode::C2GS_OSS_PUT_BUCKET_REQ:
      return ReceivePutBucket(packet.Read<sg::GS2C_OSS_Put_Bucket_Res>());
    case PacketOpcode::C2GS_OSS_DEL_BUCKET_REQ:
      return ReceiveDelScordResult(packet.Read<sg::GS2C_OSS_Del_Bucket_Res>());
    default: return;
  }
}

void OssManager::ReceiveBucketKey(const sg::GS2C_OSS_Get_Bucket_Key_Res& answer) {
  if (answer.errorCode != sg::kSuccess) return;
  // Set only on success: a refusal leaves the shorter wait running.
  keyAge_ = 0;
  for (const auto& key : answer.userBucketKeys) {
    const SdkCalls::CloudKey cloudKey{key.accessKeyId, key.accessKeySecret, key.securityToken};
    if (key.keyType == kDownload) download_ = cloudKey;
    if (key.keyType == kUpload) upload_ = cloudKey;
  }
  session_.Send(NetSender::RequestGetScordList());
}

void OssManager::ReceiveGetScord(const sg::GS2C_OSS_Get_Bucket_Res& answer) {
  if (answer.errorCode != sg::kSuccess) return;
  for (const auto& scord : answer.userBuckets) {
    SdkCalls::QV_Event(globals_, "ossgetbucket_" + scord.fname + "_" + std::to_string(scord.gold));
    // A save already known is overwritten, and one the answer doesn't name stays in the list.
    scords_[scord.operateId] = {scord.operateId, scord.bucket,   scord.objKey, scord.gold,
                                scord.fname,     scord.saveTime, scord.md5};
  }
}

void OssManager::ReceivePutBucket(const sg::GS2C_OSS_Put_Bucket_Res& answer) {
  if (answer.errorCode != sg::kSuccess) return;
  serverAllowPutToOss.Notify(answer.operateId, answer.bucket, answer.objKey);
}

// The file beside the saves goes with the copy.
void OssManager::ReceiveDelScordResult(const sg::GS2C_OSS_Del_Bucket_Res& answer) {
  const auto scord = scords_.find(answer.operateId);
  if (answer.errorCode != sg::kSuccess || scord == scords_.end()) return;
  // The name is taken before erase makes the iterator invalid. If it is no proper name, no file is
  // touched, but the entry still goes.
  const std::string file = scord->second.GetFileName();
  if (!file.empty()) host::Host::Get().GetFiles().Remove(GetFolder() + file);
  scords_.erase(scord);
}

void OssManager::UpLoadToOss(int operateId, const std::string& bucketName,
                             const std::string& bucketKey, const std::string& content) const {
  if (!upload_) return;
  SdkCalls::UpLoadScord(globals_, *upload_, bucketName, bucketKey, operateId, content);
}

void OssManager::DownLoadFromOss(int operateId) const {
  const auto scord = scords_.find(operateId);
  // The name is checked before anything is fetched, because the download is written into the data
  // folder.
  if (!download_ || scord == scords_.end() || scord->second.GetFileName().empty()) return;
  SdkCalls::DownLoadScord(globals_, *download_, scord->second.bucketName, scord->second.bucketKey,
                          GetFolder());
}

}  // namespace brothwick
