#pragma once

#include <system_error>

#include "tests/TestHost.h"

namespace brothwick {

// A host whose folder may at times only be read.
class SealableHost : public TestHost {
 public:
  host::Files& GetFiles() override { return files_; }
  void Seal(bool isSealed) { files_.isSealed = isSealed; }

 private:
  struct Files : host::DiskFiles {
    using DiskFiles::DiskFiles;
    void Write(const std::string& path, std::span<const uint8_t> bytes) override {
      CheckSeal();
      DiskFiles::Write(path, bytes);
    }
    void Move(const std::string& from, const std::string& to) override {
      CheckSeal();
      DiskFiles::Move(from, to);
    }
    void CheckSeal() const {
      if (isSealed) throw std::system_error(EROFS, std::generic_category());
    }
    bool isSealed = false;
  };
  Files files_{GetOptions().dataFolder};
};

}  // namespace brothwick
