/*
 * Opens outside bytes as an archive and fetches each file that it lists. The example holds a file
 * with text, an empty one in a folder, and a longer one.
 */
#include "framework/io/JarInflater.h"

#include "tests/TestHost.h"
#include "tests/fuzz/Reader.h"
#include "tools/pack/Archive.h"

namespace brothwick {
namespace {

class ArchiveReader : public Reader {
  std::vector<ByteArray> MakeExamples() override {
    return {pack::MakeArchive({{u"a.txt", {'h', 'i'}}, {u"b/c.txt", {}}, {u"d", ByteArray(40)}})};
  }
  void Read(const ByteArray& bytes) override {
    const JarInflater archive(bytes);
    // The names come from the archive itself, so damaged ones are looked up too.
    for (const String& name : archive.GetFiles()) archive.GetData(name);
  }

  TestHost host_;  // knows the player's language
};

const Registered<ArchiveReader> kRegistered("JarInflater");

}  // namespace
}  // namespace brothwick
