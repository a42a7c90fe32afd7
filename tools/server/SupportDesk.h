#pragma once

#include <filesystem>

#include "tools/server/Servers.h"

namespace brothwick {

// The support's part of the servers. What players send stays in a folder, where another run finds
// it: the first parcel as 1.bin, with its report beside it. Nobody mends anything, so whoever
// enters the code 1 gets back what was sent.
class SupportDesk {
 public:
  explicit SupportDesk(std::filesystem::path folder) : folder_(std::move(folder)) {}

  std::string Answer(const Servers::Call& call);

 private:
  std::string Receive(const Servers::Call& call);
  std::string Give(const Servers::Call& call) const;
  std::filesystem::path Find(const String& file) const;

  const std::filesystem::path folder_;
  int parcel_ = 0;  // that came last
};

}  // namespace brothwick
