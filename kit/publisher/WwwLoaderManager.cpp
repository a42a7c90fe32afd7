#include "kit/publisher/WwwLoaderManager.h"

#include "kit/publisher/PathKit.h"
#include "runtime/util/MD5.h"

namespace brothwick {
namespace {

ByteArray Fetch(const String& url) { return Http::Connect(url, {}, Http::Check::None); }

ByteArray FetchVersion(const String& url, const KeptFile& kept) {
  host::Files& files = host::Host::Get().GetFiles();
  const std::string folder =
      PathKit::GetOSDataPath(ToUtf8(MD5::GetValue(AsBytes(ToUtf8(kept.name)))));
  const std::string path = folder + "/" + std::to_string(kept.version);
  if (auto present = files.Read(path)) return ByteArray(std::move(*present));
  ByteArray content = Fetch(url);
  files.Remove(folder);
  files.Write(path, content.Span());
  return content;
}

}  // namespace

void WwwLoader::Start() {
  errand_.emplace(
      [url = url_, kept = kept_] { return kept ? FetchVersion(url, *kept) : Fetch(url); });
}

Ref<WwwLoader> WwwLoaderManager::CreateLoader(const String& url, std::optional<KeptFile> kept) {
  for (const auto& loader : loaders_) {
    const Ref<WwwLoader> present = loader.lock();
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
  int starts = std::min(limits_.running - running, limits_.startsInAFrame);
  for (const Ref<WwwLoader>& loader : waiting) {
    if (starts-- <= 0) return;
    loader->Start();
  }
}

}  // namespace brothwick
