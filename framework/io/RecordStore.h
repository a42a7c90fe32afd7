#pragma once

#include <optional>
#include <span>
#include <vector>

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

enum RecordStoreId : int {
  RS_SYSTEM = 0,    // the system record and the saves
  RS_RESOURCE = 1,  // the packs that ship with the game, read only
};

// Numbered records, each one array of bytes. Records of RS_SYSTEM are files with a check value, so
// that a damaged one is refused: reading it throws an IllegalFileException. A record that is
// missing or was never written reads as empty; a missing pack throws an IOException.
class RecordStore {
 public:
  explicit RecordStore(RecordStoreId id) : id_(id) {}

  ByteArray ReadRecord(int record) const;
  void WriteRecord(int record, const ByteArray& data);

  // Records that belong together: all are stored aside before the first replaces its predecessor,
  // so a full disk leaves every old one.
  struct Change {
    int record;
    const ByteArray& data;
  };
  void WriteRecords(const std::vector<Change>& changes);
  // At the start of the program: what WriteRecords had wholly stored aside when it was interrupted
  // is carried out, and anything less or damaged forgotten. `last` is the record that was always
  // written last.
  void FinishChanges(int last);

  bool ExistRecord(int record) const;
  int GetNumRecords() const;  // the highest number plus one

  // Keeps the file of a damaged record under a name of its own, for whoever may rescue something
  // from it. The record is missing then.
  void SetAside(int record);
  // As they are stored: the record while it is damaged, and those that were set aside.
  Vector<ByteArray> ReadDamaged(int record) const;
  // Keeps a copy, too, of a record that another device's will replace.
  void KeepReplaced(int record);

  // The names behind the records of RS_RESOURCE, without ".dat". The list must stay.
  static void SetResourceFiles(std::span<const StringView> files);
  // Asked first for each of them, on any thread. What it doesn't have comes from the files.
  using ResourceSource = std::optional<ByteArray> (*)(int record);
  static void SetResourceSource(ResourceSource source);

  // For other editions: nothing in the program calls these.
  int GetRecordSize(int record) const;  // as stored, with its check value; -1 when missing
  int AddRecord();                      // an empty one behind the last; gives its number
  void RemoveLastRecord();
  void RemoveAllRecord();

 private:
  String GetName(int record) const;
  String FindFreeName(StringView reason, int record) const;

  RecordStoreId id_;
};

}  // namespace brothwick
