/*
 * Fills an empty system record store from the packaged save and marks this in the settings. The
 * mark or any existing record is enough to stop it.
 */
#include "publisher/PresetSave.h"

#include "framework/io/RecordStore.h"
#include "framework/io/SaveBlob.h"
#include "framework/io/Storage.h"
#include "host/Host.h"
#include "host/Settings.h"
#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

constexpr const char* kMark = "BanHaoStorage1";
constexpr int kCopied = 5;
constexpr int kMostRecords = 64;

}  // namespace

void CopyPresetSave() {
  host::Settings& settings = host::Host::Get().GetSettings();
  RecordStore store(RS_SYSTEM);
  if (settings.GetNumber(kMark, 0) == kCopied || store.GetNumRecords() > 0) return;
  const std::optional<ByteArray> preset = Storage::Read(MEDIA_RESOURCE, SaveBlob::kFile);
  // No mark is set here, so the next start looks again.
  if (!preset) return;
  const SaveBlob blob = SaveBlob::Read(preset->Span());
  if (blob.kind != SaveBlob::kAllRecords || blob.records.Size() > kMostRecords) {
    throw IOException(u"The preset save is of another kind");
  }
  std::vector<RecordStore::Change> changes;
  // Three records are listed as 2, 1, 0. Empty ones are left out, and the others keep their index.
  for (int i = blob.records.Size() - 1; i >= 0; --i) {  // the system record is always the last one
    const std::optional<ByteArray>& record = blob.records[i];
    if (record && record->Length() > 0) changes.push_back({i, *record});
  }
  store.WriteRecords(changes);
  // Marked after the writing, so that a throw there leaves the next start free to try again.
  settings.SetNumber(kMark, kCopied);
  settings.Save();
}

}  // namespace brothwick
