/*
 * Makes changes to the player's folder fail on demand. Write and Move throw the current fault
 * before anything reaches the disk, while other access is untouched. Break sets the fault;
 * Seal(true) sets the read-only one, and Seal(false) lifts whichever is set.
 */
#pragma once

#include <system_error>

#include "tests/TestHost.h"

namespace brothwick {

// A host whose folder may at times only be read, or has another fault.
class SealableHost : public TestHost {
 public:
  host::Files& GetFiles() override { return files_; }
  void Seal(bool isSealed) { Break(isSealed ? std::errc::read_only_file_system : std::errc{}); }
  void Break(std::errc fault) { files_.fault = fault; }

 private:
  struct Files : host::DiskFiles {
    using DiskFiles::DiskFiles;
    void Write(const std::string& path, std::span<const uint8_t> bytes) override {
      CheckFault();
      DiskFiles::Write(path, bytes);
    }
    void Move(const std::string& from, const std::string& to) override {
      CheckFault();
      DiskFiles::Move(from, to);
    }
    void CheckFault() const {
      if (fault != std::errc{}) throw std::system_error(std::make_error_code(fault));
    }
    std::errc fault{};
  };
  Files files_{GetOptions().dataFolder};
};

}  // namespace brothwick
