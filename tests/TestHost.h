#pragma once

#include <cstdlib>
#include <filesystem>

#include "host/desktop/FreeThreads.h"
#include "host/silent/SilentHost.h"

namespace brothwick {

// The outside world of a test: a silent host with an empty folder for the player's files, which
// goes when the host does.
class TestHost : public host::SilentHost {
 public:
  TestHost() : SilentHost({.dataFolder = MakeFolder(), .silent = true}) {}
  ~TestHost() override { std::filesystem::remove_all(GetOptions().dataFolder); }

  // The program has ended, or a verb of the script has failed.
  bool HasQuit() const { return hasQuit_; }
  void Quit() override {
    hasQuit_ = true;
    SilentHost::Quit();
  }

 private:
  static std::string MakeFolder() {
    std::string folder = std::filesystem::temp_directory_path() / "brothwick-test-XXXXXX";
    if (!mkdtemp(folder.data())) throw std::runtime_error("No folder for the test's files");
    return folder;
  }

  bool hasQuit_ = false;
};

// Here the threads do not take turns, so that a data race shows.
class FreeTestHost : public TestHost {
 public:
  host::Threads& GetThreads() override { return threads_; }

 private:
  host::FreeThreads threads_;
};

}  // namespace brothwick
