/*
 * Loads outside bytes as a resource pack. The example is an archive of three lists, for images,
 * animations and sounds; the files that they name are not in it.
 */
#include "framework/io/ResourceManager.h"
#include "tests/TestHost.h"
#include "tests/fuzz/Reader.h"
#include "tools/pack/Archive.h"

namespace brothwick {
namespace {

// The lists of a pack, and what they lead to.
class PackReader : public Reader {
  std::vector<ByteArray> MakeExamples() override {
    return {pack::MakeArchive({{u"img.inf", ToBytes("1\tdot.png,bi\n")},
                               {u"seb.inf", ToBytes("0\twalk.seb\n\n2\twalk.seb,u\n")},
                               {u"snd.inf", ToBytes("3\ttone.ogg\n")}})};
  }
  // The manager is new for each call, so it carries no entries over from earlier bytes.
  void Read(const ByteArray& bytes) override { ResourceManager().Load(bytes); }

  static ByteArray ToBytes(std::string_view text) { return ByteArray(AsBytes(text)); }

  TestHost host_;
};

const Registered<PackReader> kRegistered("Pack");

}  // namespace
}  // namespace brothwick
