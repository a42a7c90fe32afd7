#pragma once

#include <fcntl.h>
#include <filesystem>
#include <unistd.h>
#include <utility>

namespace brothwick::host {

// An open file or folder that closes itself; below 0 when it could not be opened. Programs that
// this one starts don't inherit it. What it creates is for nobody else on this machine to read: by
// some settings and records a server knows its player.
class Descriptor {
 public:
  Descriptor(const std::filesystem::path& path, int flags)
      : number_(open(path.c_str(), flags | O_CLOEXEC, 0600)) {}
  Descriptor(const Descriptor&) = delete;
  Descriptor& operator=(const Descriptor&) = delete;
  ~Descriptor() { Close(); }

  operator int() const { return number_; }
  int Close() { return number_ < 0 ? 0 : close(std::exchange(number_, -1)); }

 private:
  int number_;
};

}  // namespace brothwick::host
