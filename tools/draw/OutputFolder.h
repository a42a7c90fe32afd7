#pragma once

#include <filesystem>
#include <set>
#include <string>

#include "tools/draw/Picture.h"

namespace brothwick::draw {

// A folder of results. A file that would stay the same is not touched, so that whatever is built
// from it stays as well; `RemoveOthers` clears away what is no longer made.
class OutputFolder {
 public:
  explicit OutputFolder(std::filesystem::path folder) : folder_(std::move(folder)) {}

  void Write(const std::string& name, const std::string& bytes);
  void WritePng(const std::string& name, const Picture& picture);
  void RemoveOthers() const;

 private:
  const std::filesystem::path folder_;
  std::set<std::filesystem::path> written_;
};

}  // namespace brothwick::draw
