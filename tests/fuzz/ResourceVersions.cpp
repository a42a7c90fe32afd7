/*
 * Parses outside bytes as a list of resource versions. The example has fields parted by $, both
 * kinds of line ending, and one line with a field more than the other.
 */
#include "kit/publisher/ResourceMgr.h"
#include "tests/fuzz/Reader.h"

namespace brothwick {
namespace {

class ResourceVersionsReader : public Reader {
  std::vector<ByteArray> MakeExamples() override {
    return {ByteArray(AsBytes("ui$a1$201201020000\nsoup$b$202701020304$more\r\n"))};
  }
  void Read(const ByteArray& bytes) override {
    WwwLoaderMgr downloads;
    ResourceMgr(downloads).ParseVersionData(bytes.Span());
  }
};

const Registered<ResourceVersionsReader> kRegistered("ResourceVersions");

}  // namespace
}  // namespace brothwick
