#pragma once

#include <map>

#include "kit/publisher/WwwLoaderManager.h"
#include "publisher/core/Event.h"

namespace brothwick {

// Downloads that are wanted again and again: each is made once and kept. One that has failed is
// made anew when somebody asks again.
class WwwLoaderMgr {
 public:
  using WwwLoaderDelegate = std::function<void(const WwwLoader& www)>;

  // What becomes of an address: it begins, so much of it is here, it is over, perhaps with an
  // error.
  Event<String> name;
  Event<String, float> progress;
  Event<String, String> complete;
  // For whoever brings a game up to date by downloads: the step he is at, and of how many; all
  // done.
  Event<int, int> phase;
  Event<> initOk;

  // Calls back at once if the file is there already.
  void Download(const String& url, std::optional<KeptFile> kept, WwwLoaderDelegate complete);
  void Update();  // once a frame

 private:
  struct DownloadTask {
    Ref<WwwLoader> www;
    std::vector<WwwLoaderDelegate> callbacks;
    bool hasBegun = false;
  };

  void TellOfProgress();

  WwwLoaderManager queue_{{.running = 100, .startsInAFrame = 1}};
  std::map<String, DownloadTask> tasks_;  // by address
};

}  // namespace brothwick
