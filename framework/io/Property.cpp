/*
 * Stores a record as a number of sections, each with a kind, a count and its values, and merges
 * such data back into a record. Both Load methods end in Merge, which works through the sections
 * and calls itself for nested records. Write mirrors this, and a nested record passes through
 * ToByteArray into a block of its own.
 */
#include "framework/io/Property.h"

#include "framework/io/StreamUtil.h"
#include "runtime/compat/Numbers.h"

namespace brothwick {
namespace {

// The numbers that files know the five lists by.
enum Kind : int32_t { TYPE_PRO, TYPE_INT, TYPE_LNG, TYPE_STR, TYPE_BIN, TYPE_END };

constexpr int kDeepest = 16;  // levels of records in records; damaged data could claim any number

// Reads `count` stored values into the places of `list` and drops what it has no place for.
template <class T, class Read>
void Merge(Vector<T>& list, int count, Read read) {
  // Asked before the loop, since the first added element would make an empty list look like one
  // with a length to keep.
  const bool takesAll = list.IsEmpty();
  for (int i = 0; i < count; ++i) {
    if (takesAll) list.AddElement(T());
    // Surplus values are still read, so that the stream moves on to the next one: with 2 places
    // and 3 stored values, the third lands here.
    T surplus{};
    read(i < list.Size() ? list[i] : surplus);
  }
}

void Merge(Property& record, InputStream& in, int depth) {
  // The outermost record has depth 0, so sixteen levels beneath it pass and the seventeenth
  // throws.
  if (depth > kDeepest) throw IOException(u"A stored record nests too deeply");
  const int sections = StreamUtil::ReadInt(in);
  for (int i = 0; i < sections; ++i) {
    const int kind = StreamUtil::ReadInt(in);
    const int count = StreamUtil::ReadInt(in);
    switch (kind) {
      case TYPE_PRO:
        Merge(record.pros, count, [&](Property& nested) {
          ByteArrayInputStream bytes(StreamUtil::ReadBlock(in).value_or(ByteArray()));
          Merge(nested, bytes, depth + 1);
        });
        break;
      case TYPE_INT:
        Merge(record.ints, count, [&](int32_t& value) { value = StreamUtil::ReadInt(in); });
        break;
      case TYPE_LNG:
        Merge(record.lngs, count, [&](int64_t& value) { value = StreamUtil::ReadLong(in); });
        break;
      case TYPE_STR:
        Merge(record.strs, count, [&](String& text) { text = StreamUtil::ReadString(in); });
        break;
      case TYPE_BIN:
        Merge(record.bins, count, [&](auto& block) { block = StreamUtil::ReadBlock(in); });
        break;
      default:
        // The width of an unknown kind's values isn't known, so its section can't be skipped.
        throw IOException(u"A stored record holds the unknown kind " + JInteger::ToString(kind));
    }
  }
}

template <class T, class Write>
void WriteList(OutputStream& out, Kind kind, const Vector<T>& list, Write write) {
  StreamUtil::WriteInt(out, kind);
  StreamUtil::WriteInt(out, list.Size());
  for (const T& value : list) write(out, value);
}

}  // namespace

void Property::Load(const ByteArray& data) {
  ByteArrayInputStream stream(data.Span());
  Load(stream);
}

void Property::Load(InputStream& stream) {
  // The copy takes the data, so an exception halfway leaves this record untouched.
  Property loaded = *this;
  Merge(loaded, stream, 0);
  *this = std::move(loaded);
}

ByteArray Property::ToByteArray() const {
  int expected = 4096;  // for everything but the blocks
  for (const std::optional<ByteArray>& block : bins) expected += block ? block->Length() : 0;
  ByteArrayOutputStream stream(expected);
  Write(stream);
  return std::move(stream).ToByteArray();
}

void Property::Write(OutputStream& stream) const {
  // TYPE_END is 5, the number of sections that follow; Merge reads it first.
  StreamUtil::WriteInt(stream, TYPE_END);
  WriteList(stream, TYPE_PRO, pros, [](OutputStream& out, const Property& nested) {
    StreamUtil::WriteBlock(out, nested.ToByteArray());
  });
  WriteList(stream, TYPE_INT, ints, StreamUtil::WriteInt);
  WriteList(stream, TYPE_LNG, lngs, StreamUtil::WriteLong);
  WriteList(stream, TYPE_STR, strs, StreamUtil::WriteString);
  WriteList(stream, TYPE_BIN, bins, StreamUtil::WriteBlock);
}

void Property::DisposeBin() {
  // The places stay and the list keeps its length; an absent block becomes an empty one.
  for (std::optional<ByteArray>& block : bins) block = ByteArray();
}

}  // namespace brothwick
