/*
 * Downloads files on errands and limits how many run at once. CreateLoader only queues a loader; a
 * later Update starts it, and its errand then runs Fetch, or FetchVersion if a copy is to stay on
 * disk. The queue holds weak references, so a loader that its callers let go before its turn never
 * starts.
 */
#include "kit/publisher/WwwLoaderManager.h"

#include "kit/publisher/PathKit.h"
#include "kit/publisher/Transfer.h"
#include "runtime/util/MD5.h"

namespace brothwick {
namespace {

constexpr size_t kLargestFile = 64 << 20;

size_t Receive(const char* bytes, size_t, size_t count, void* file) {
  auto& received = *static_cast<std::vector<uint8_t>*>(file);
  // The size never passes the limit, so this subtraction cannot wrap below 0.
  if (count > kLargestFile - received.size()) return 0;  // ends the transfer with an error
  received.insert(received.end(), bytes, bytes + count);
  return count;
}

using Received = std::function<void(float part)>;

ByteArray Fetch(const String& url, const Received& received) {
  std::vector<uint8_t> file;
  Transfer transfer(ToUtf8(url), "http,https");
  transfer.Set(CURLOPT_FAILONERROR, 1L);
  transfer.Set(CURLOPT_WRITEFUNCTION, Receive);
  transfer.Set(CURLOPT_WRITEDATA, &file);
  transfer.received = received;
  transfer.Run();
  return ByteArray(std::move(file));
}

ByteArray FetchVersion(const String& url, const KeptFile& kept, const Received& received) {
  host::Files& files = host::Host::Get().GetFiles();
  const std::string folder =
      PathKit::GetOSDataPath(ToUtf8(MD5::GetValue(AsBytes(ToUtf8(kept.name)))));
  const std::string path = folder + "/" + std::to_string(kept.version);
  if (auto present = files.Read(path)) return ByteArray(std::move(*present));
  ByteArray content = Fetch(url, received);
  // The older version goes only once the new one is here, so a download that throws leaves it in
  // place.
  files.Remove(folder);
  files.Write(path, content.Span());
  return content;
}

}  // namespace

void WwwLoader::Start() {
  // The errand gets copies and a share of the progress value, so it never reaches back into the
  // loader.
  errand_.emplace([url = url_, kept = kept_, progress = received_] {
    const Received received = [&](float part) { *progress = part; };
    return kept ? FetchVersion(url, *kept, received) : Fetch(url, received);
  });
}

float WwwLoader::GetProgress() const {
  // A file read from disk reports no progress, so being done has to count as 1 by itself.
  if (!IsDone()) return *received_;
  return HasFailed() ? 0 : 1;
}

Ref<WwwLoader> WwwLoaderManager::CreateLoader(const String& url, std::optional<KeptFile> kept) {
  for (const auto& loader : loaders_) {
    Ref<WwwLoader> present = loader.lock();
    if (present && present->GetUrl() == url && !present->HasFailed()) return present;
  }
  auto loader = MakeRef<WwwLoader>(url, std::move(kept));
  loaders_.push_back(loader);
  return loader;
}

void WwwLoaderManager::Update() {
  std::vector<Ref<WwwLoader>> waiting;
  int running = 0;
  for (const auto& loader : loaders_) {
    const Ref<WwwLoader> present = loader.lock();
    if (present && !present->IsStarted()) waiting.push_back(present);
    if (present && present->IsStarted() && !present->IsDone()) ++running;
  }
  std::erase_if(loaders_, [](const auto& loader) { return loader.expired(); });
  if (paused) return;
  // With limits of 10 and 10, 7 running and 5 waiting, the 3 that were asked for first start now.
  int starts = std::min(limits_.running - running, limits_.startsInAFrame);
  for (const Ref<WwwLoader>& loader : waiting) {
    if (starts-- <= 0) return;
    loader->Start();
  }
}

}  // namespace brothwick
