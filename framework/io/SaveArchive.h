#pragma once

#include <array>
#include <list>
#include <memory>
#include <optional>

#include "framework/io/StreamUtil.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

// Saving and loading of whole objects. A class lists its fields once, in the order of the save
// format, and both archives walk the list:
//
//   template <class Archive>
//   void Fields(Archive& ar) { ar(level_, salary_, name_, recipes_); }
//
// Numbers take the width of their type, enums that of the type beneath them. An array is a byte
// that is 0 when there is one, its length and its items. A std::array keeps its length whatever was
// stored: it drops what is too much, and places that were not stored keep their values. An object
// that may be absent stands behind a byte that is 0 when there is one; a Ref always has one. A
// block of bytes that may be absent has the length -1 then. What shows no fields saves and loads
// itself.
//
// A field that came later says with which version. In older games it keeps its default:
//
//   ar.Since(NEXT, mood_);
//
// NEXT is the number after kSaveVersion in SaveVersion.h, which rises to it.
class SaveArchive {
 public:
  explicit SaveArchive(OutputStream& out) : out_(out) {}

  template <class... T>
  void operator()(T&&... fields) {
    (Put(fields), ...);
  }
  template <class... T>
  void Since(int version, T&... fields) {
    CheckVersion(version);
    (*this)(fields...);
  }

  // A list without that first byte: how many there are, and each of them.
  template <class T>
  void List(Vector<T>& list) {
    StreamUtil::WriteInt(out_, list.Size());
    for (T& item : list) Put(item);
  }
  template <class T>
  void List(std::list<T>& list) {
    StreamUtil::WriteInt(out_, static_cast<int>(list.size()));
    for (T& item : list) Put(item);
  }

 private:
  template <class T>
  void Put(T& field) {
    if constexpr (std::is_same_v<T, bool>) {
      StreamUtil::WriteBoolean(out_, field);
    } else if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T>) {
      out_.WriteNumber(field);
    } else if constexpr (requires { field.Fields(*this); }) {
      field.Fields(*this);
    } else {
      field.Save(*this);
    }
  }
  void Put(String& text) { StreamUtil::WriteString(out_, text); }
  void Put(std::optional<String>& text) { StreamUtil::WriteString(out_, text); }
  void Put(std::optional<ByteArray>& block) {
    StreamUtil::WriteBlock(out_, block ? std::optional(block->Span()) : std::nullopt);
  }
  template <class T>
  void Put(Vector<T>& list) {
    PutItems(list.Span());
  }
  template <class T>
  void Put(Array<T>& array) {
    PutItems(array.Span());
  }
  template <class T, size_t N>
  void Put(std::array<T, N>& array) {
    PutItems(std::span<T>(array));
  }
  template <class T>
  void Put(std::optional<Vector<T>>& list) {
    if (list) return Put(*list);
    StreamUtil::WriteByte(out_, 1);
  }
  template <class T>
  void Put(std::unique_ptr<T>& object) {
    StreamUtil::WriteByte(out_, object ? 0 : 1);
    if (object) Put(*object);
  }
  template <class T>
  void Put(std::optional<T>& object) {
    StreamUtil::WriteByte(out_, object ? 0 : 1);
    if (object) Put(*object);
  }
  template <class T>
  void Put(Ref<T>& object) {
    Put(*object);
  }
  template <class T>
  void PutItems(std::span<T> items) {
    StreamUtil::WriteByte(out_, 0);
    StreamUtil::WriteInt(out_, static_cast<int>(items.size()));
    for (T& item : items) Put(item);
  }

  // Throws where the games of today would be taken for older ones, without that field.
  static void CheckVersion(int since);

  OutputStream& out_;
};

// Reads what a SaveArchive of this version or an earlier one wrote.
class LoadArchive {
 public:
  LoadArchive(InputStream& in, int version) : in_(in), version_(version) {}

  template <class... T>
  void operator()(T&... fields) {
    (Take(fields), ...);
  }
  template <class... T>
  void Since(int version, T&... fields) {
    if (version_ >= version) (*this)(fields...);
  }
  // A value that is no field.
  template <class T>
  T Read() {
    T value{};
    Take(value);
    return value;
  }

  template <class T>
  void List(Vector<T>& list) {
    const int count = StreamUtil::ReadInt(in_);
    if (count < 0) throw IOException(u"A saved list claims a negative length");
    list.RemoveAllElements();
    for (int i = 0; i < count; ++i) {
      list.AddElement(T());
      Take(list[i]);
    }
  }
  template <class T>
  void List(std::list<T>& list) {
    Vector<T> items;
    List(items);
    list.assign(items.begin(), items.end());
  }

 private:
  template <class T>
  void Take(T& field) {
    if constexpr (std::is_same_v<T, bool>) {
      field = StreamUtil::ReadBoolean(in_);
    } else if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T>) {
      field = in_.ReadNumber<T>();
    } else if constexpr (requires { field.Fields(*this); }) {
      field.Fields(*this);
    } else {
      field.Load(*this);
    }
  }
  void Take(String& text) { text = StreamUtil::ReadString(in_); }
  void Take(std::optional<String>& text) { text = StreamUtil::ReadOptionalString(in_); }
  void Take(std::optional<ByteArray>& block) { block = StreamUtil::ReadBlock(in_); }
  template <class T>
  void Take(Vector<T>& list) {
    list.RemoveAllElements();
    if (StreamUtil::ReadByte(in_) == 0) List(list);
  }
  template <class T>
  void Take(Array<T>& array) {
    Vector<T> items;
    Take(items);
    array = Array<T>(std::span<const T>(items.Span()));
  }
  template <class T>
  void Take(std::optional<Vector<T>>& list) {
    list.reset();
    if (StreamUtil::ReadByte(in_) == 0) List(list.emplace());
  }
  template <class T>
  void Take(std::unique_ptr<T>& object) {
    object = StreamUtil::ReadByte(in_) == 0 ? std::make_unique<T>() : nullptr;
    if (object) Take(*object);
  }
  template <class T>
  void Take(std::optional<T>& object) {
    object.reset();
    // clang believes that classes inside others can't be made from nothing.
    if (StreamUtil::ReadByte(in_) == 0) Take(object.emplace(T{}));
  }
  template <class T>
  void Take(Ref<T>& object) {
    object = MakeRef<T>();
    Take(*object);
  }
  template <class T, size_t N>
  void Take(std::array<T, N>& array) {
    Vector<T> stored;
    Take(stored);
    const int count = std::min(stored.Size(), static_cast<int>(N));
    std::move(stored.Span().begin(), stored.Span().begin() + count, array.begin());
  }

  InputStream& in_;
  const int version_;
};

// What an object saves of itself, and such an object again.
template <class T>
ByteArray SaveBytes(T& object) {
  ByteArrayOutputStream out;
  SaveArchive archive(out);
  object.Save(archive);
  return std::move(out).ToByteArray();
}
template <class T>
void LoadBytes(const ByteArray& bytes, int version, T& object) {
  ByteArrayInputStream in(bytes.Span());
  LoadArchive archive(in, version);
  object.Load(archive);
}

}  // namespace brothwick
