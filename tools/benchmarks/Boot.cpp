/*
 * Compares loading the start's resource packs with merely reading their files, which shows how
 * much of the time is left for the work on them.
 */
#include "framework/io/Encrypter.h"
#include "framework/io/RecordStore.h"
#include "framework/io/ResourceManager.h"
#include "game/drawing/ResourcePacks.h"
#include "game/records/RecordKey.h"
#include "host/Files.h"
#include "tests/TestHost.h"
#include "tools/benchmarks/Benchmark.h"

namespace brothwick {
namespace {

TestHost& GetHost() {
  static TestHost host;
  return host;
}

// All packs that the start loads, pictures decoded.
Seconds BootLoad() {
  // Makes the host before the clock starts. The key and the list of files must be set before the
  // first record is read.
  GetHost();
  Encrypter::SetEncryptionKey(kRecordKey);
  RecordStore::SetResourceFiles(kResourcePacks);
  return Time([] {
    for (int pack = 0; pack < RSRES_END; pack++) {
      ResourceManager().Load(RecordStore(RS_RESOURCE).ReadRecord(pack));
    }
  });
}

Seconds BootRead() {
  host::Files& files = GetHost().GetFiles();
  // The same files as raw bytes, neither decrypted nor decoded.
  return Time([&] {
    for (const StringView pack : kResourcePacks) {
      Use(files.ReadAsset(ToUtf8(pack) + ".dat"));
    }
  });
}

const Benchmark kBoot(Benchmark::Unit::Milliseconds,
                      {{"boot_load", BootLoad}, {"boot_read", BootRead}});

}  // namespace
}  // namespace brothwick
