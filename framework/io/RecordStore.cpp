/*
 * Keeps numbered records as files, each sealed with a check value and encoded, and hands out the
 * read-only packs from a source function or from their own files. ReadRecord undoes and checks
 * what WriteRecord sealed. WriteRecords first stores a whole group under "new-" names and then
 * moves the files into place; FinishChanges completes or discards a group that was interrupted
 * between the two. Damaged and replaced records live on beside the others under prefixed names,
 * which the counting of records passes over.
 */
#include "framework/io/RecordStore.h"

#include <algorithm>
#include <bit>

#include "framework/io/CRC64.h"
#include "framework/io/Encrypter.h"
#include "framework/io/Storage.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/EncodeUtil.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

constexpr int kCheckSize = 8;

// Shared by all RecordStore objects. Until the list is set it is empty, and reading a pack fails
// with any number.
std::span<const StringView> resourceFiles;
RecordStore::ResourceSource resourceSource = nullptr;

// The check value is taken from the plain data and put before it, then both are encoded together.
// Empty data therefore still makes a file of 8 bytes.
ByteArray Seal(const ByteArray& data) {
  ByteArray sealed(kCheckSize + data.Length());
  const auto check = sealed.Span().first<kCheckSize>();
  EncodeUtil::ToBytes(CRC64::GetValue(data.Span()), check, std::endian::big);
  std::copy(data.begin(), data.end(), sealed.begin() + kCheckSize);
  Encrypter::Encode(sealed.Span());
  return sealed;
}

// Decoding overwrites the bytes in place, so the parameter is taken by value: ReadRecord moves its
// bytes in, while ReadDamaged passes a copy because it returns the stored form.
std::optional<ByteArray> Unseal(ByteArray sealed) {  // none when it is damaged
  // Anything shorter than the check value can't be split below.
  if (sealed.Length() < kCheckSize) return std::nullopt;
  Encrypter::Decode(sealed.Span());
  const auto check = EncodeUtil::FromBytes<uint64_t>(sealed.Span(), std::endian::big);
  const auto data = sealed.Span().subspan(kCheckSize);
  if (CRC64::GetValue(data) != check) return std::nullopt;
  return ByteArray(data);
}

// Not a record's name, so a file that was left behind never counts as one.
constexpr StringView kFresh = u"new-";
String GetFreshName(StringView name) { return String(kFresh) + String(name); }

constexpr StringView kDamaged = u"damaged-";

}  // namespace

void RecordStore::SetResourceFiles(std::span<const StringView> files) { resourceFiles = files; }
void RecordStore::SetResourceSource(ResourceSource source) { resourceSource = source; }

// "0001": the store's digit, then at least three of the record.
String RecordStore::GetName(int record) const {
  // Record 12 of store 0 becomes "0012".
  return JInteger::ToString(id_) + StringUtil::FormatString(JInteger::ToString(record), 3, u'0');
}

ByteArray RecordStore::ReadRecord(int record) const {
  if (id_ == RS_RESOURCE) {
    // Checked before the source is asked, so the source sees only numbers that have a name in the
    // list.
    if (record < 0 || record >= std::ssize(resourceFiles))
      ThrowIndex(record, std::ssize(resourceFiles));
    if (auto pack = resourceSource ? resourceSource(record) : std::nullopt) return std::move(*pack);
    const String file = String(resourceFiles[record]) + u".dat";
    std::optional<ByteArray> pack = Storage::Read(MEDIA_RESOURCE, file);
    if (!pack) throw IOException(u"The pack " + file + u" is missing");
    return std::move(*pack);
  }
  const String name = GetName(record);
  std::optional<ByteArray> stored = Storage::Read(MEDIA_RECORDSTORE, name);
  // AddRecord leaves a file of length 0 without a check value; it has to be caught here, before
  // Unseal would call it damaged.
  if (!stored || stored->Length() == 0) return {};
  std::optional<ByteArray> data = Unseal(std::move(*stored));
  if (!data) throw IllegalFileException(u"The record " + name + u" is damaged");
  return std::move(*data);
}

void RecordStore::WriteRecord(int record, const ByteArray& data) {
  const String name = GetName(record);
  // What an earlier save could not put in place must not come after this.
  Storage::Delete(MEDIA_RECORDSTORE, GetFreshName(name));
  Storage::Write(MEDIA_RECORDSTORE, name, Seal(data));
}

// The last element of the changes must be the record that FinishChanges gets as `last`. Its "new-"
// file is written after the others and moved after them, so its presence shows that the whole
// group was stored.
void RecordStore::WriteRecords(const std::vector<Change>& changes) {
  try {
    for (const auto& [record, data] : changes) {
      Storage::Write(MEDIA_RECORDSTORE, GetFreshName(GetName(record)), Seal(data));
    }
  } catch (...) {
    // A failed write takes back the whole group. The records themselves haven't been touched yet.
    for (const Change& change : changes) {
      Storage::Delete(MEDIA_RECORDSTORE, GetFreshName(GetName(change.record)));
    }
    throw;
  }
  // From here on an interruption loses nothing: the "new-" files that remain are moved by
  // FinishChanges.
  for (const Change& change : changes) {
    const String name = GetName(change.record);
    Storage::Move(MEDIA_RECORDSTORE, GetFreshName(name), name);
  }
}

void RecordStore::FinishChanges(int last) {
  const String lastName = GetName(last), lastFresh = GetFreshName(lastName);
  Vector<String> names;
  for (const String& name : Storage::GetFiles(MEDIA_RECORDSTORE)) {
    if (name.starts_with(kFresh)) names.AddElement(name);
  }
  // Without the last file the storing was cut short. A file that can't be read counts as empty,
  // which Unseal refuses, so it spoils the group as well.
  const bool isWhole =
      names.Contains(lastFresh) && std::ranges::all_of(names, [](auto& name) {
        return Unseal(Storage::Read(MEDIA_RECORDSTORE, name).value_or(ByteArray())).has_value();
      });
  for (const String& name : names) {
    if (!isWhole) {
      Storage::Delete(MEDIA_RECORDSTORE, name);
    } else if (name != lastFresh) {
      // "new-0003" goes to "0003".
      Storage::Move(MEDIA_RECORDSTORE, name, name.substr(kFresh.size()));
    }
  }
  // Moved after the others, so that an interruption in this method, too, leaves the sign of a
  // whole group for the next start.
  if (isWhole) Storage::Move(MEDIA_RECORDSTORE, lastFresh, lastName);
}

int RecordStore::AddRecord() {
  // The count is the highest number plus one, so gaps are not filled again.
  const int record = GetNumRecords();
  Storage::Write(MEDIA_RECORDSTORE, GetName(record), {});
  return record;
}

bool RecordStore::ExistRecord(int record) const {
  return Storage::Exists(MEDIA_RECORDSTORE, GetName(record));
}

int RecordStore::GetNumRecords() const {
  int count = 0;
  for (const String& name : Storage::GetFiles(MEDIA_RECORDSTORE)) {
    // Other files may lie there, too: copies that somebody made, or what was set aside.
    const bool isRecord = name.size() == 4 && name[0] == u'0' + id_ &&
                          name.find_first_not_of(u"0123456789") == String::npos;
    // The name is four digits by now, so it parses. The remainder drops the store's digit: "0007"
    // gives 7 and a count of 8, even if lower numbers are missing.
    if (isRecord) count = std::max(count, JInteger::ParseInt(name) % 1000 + 1);
  }
  return count;
}

int RecordStore::GetRecordSize(int record) const {
  const std::optional<ByteArray> stored = Storage::Read(MEDIA_RECORDSTORE, GetName(record));
  return stored ? stored->Length() : -1;
}

void RecordStore::RemoveLastRecord() {
  // A count of 0 ends it here, before a name for record -1 could be made.
  if (const int count = GetNumRecords()) Storage::Delete(MEDIA_RECORDSTORE, GetName(count - 1));
}

void RecordStore::RemoveAllRecord() {
  // Goes by the files that are there and not by numbers, so copies set aside or replaced are
  // deleted with the records.
  for (const String& name : Storage::GetFiles(MEDIA_RECORDSTORE)) {
    Storage::Delete(MEDIA_RECORDSTORE, name);
  }
}

void RecordStore::SetAside(int record) {
  Storage::Move(MEDIA_RECORDSTORE, GetName(record), FindFreeName(kDamaged, record));
}

Vector<ByteArray> RecordStore::ReadDamaged(int record) const {
  Vector<ByteArray> damaged;
  const String name = GetName(record);
  for (const String& file : Storage::GetFiles(MEDIA_RECORDSTORE)) {
    const bool isAside =
        file.starts_with(kDamaged) && file.substr(kDamaged.size()).starts_with(name);
    if (file != name && !isAside) continue;
    std::optional<ByteArray> stored = Storage::Read(MEDIA_RECORDSTORE, file);
    if (!stored || stored->Length() == 0) continue;
    // Files set aside are taken without a check; the record itself only if it fails to unseal.
    if (file != name || !Unseal(*stored)) damaged.AddElement(std::move(*stored));
  }
  return damaged;
}

void RecordStore::KeepReplaced(int record) {
  const std::optional<ByteArray> stored = Storage::Read(MEDIA_RECORDSTORE, GetName(record));
  // The stored bytes are copied as they are, still sealed, so they must not pass through Seal
  // again.
  if (stored) Storage::Write(MEDIA_RECORDSTORE, FindFreeName(u"replaced-", record), *stored);
}

// "damaged-0001", then "damaged-0001-2".
String RecordStore::FindFreeName(StringView reason, int record) const {
  const String first = String(reason) + GetName(record);
  String name = first;
  // Counting starts at 2 because the name without a number is the first.
  for (int number = 2; Storage::Exists(MEDIA_RECORDSTORE, name); number++) {
    name = first + u'-' + JInteger::ToString(number);
  }
  return name;
}

}  // namespace brothwick
