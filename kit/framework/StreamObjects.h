#pragma once

#include "framework/io/StreamUtil.h"
#include "kit/runtime/Vector3D.h"

// Whole objects and lists in the byte form of StreamUtil, told apart by their types alone: numbers,
// texts, places in space, whatever writes and reads itself, and lists of all these and of lists. An
// absent one is a std::optional without a value; where no such is asked for, it reads as a new one.
namespace brothwick::StreamUtil {

// Numbers that the program itself never stores: fractions, and whole ones with the least
// significant byte first.
inline float ReadFloat(InputStream& in) { return in.ReadNumber<float>(); }
inline double ReadDouble(InputStream& in) { return in.ReadNumber<double>(); }
inline void WriteFloat(OutputStream& out, float v) { out.WriteNumber(v); }
inline void WriteDouble(OutputStream& out, double v) { out.WriteNumber(v); }
inline int16_t ReadShortLE(InputStream& in) { return in.ReadNumber<int16_t>(std::endian::little); }
inline int32_t ReadIntLE(InputStream& in) { return in.ReadNumber<int32_t>(std::endian::little); }
inline int64_t ReadLongLE(InputStream& in) { return in.ReadNumber<int64_t>(std::endian::little); }

template <class T>
requires requires(const T& object, OutputStream& out) { object.Serialize(out); }
void Serialize(const T& object, OutputStream& out) { object.Serialize(out); }
template <class T>
requires requires(T& object, InputStream& in) { object.Deserialize(in); }
void Deserialize(T& object, InputStream& in) { object.Deserialize(in); }
void Serialize(const Vector3D& place, OutputStream& out);
void Deserialize(Vector3D& place, InputStream& in);

template <class T>
concept Serializable = requires(const T& stored, T& object, OutputStream& out, InputStream& in) {
  Serialize(stored, out);
  Deserialize(object, in);
};

// The length of a list takes 1, 2, 4 or 8 bytes, and is -1 where there is none. A list that is too
// long for it throws an ArgumentException.
void WriteLength(OutputStream& out, int length, int lengthBytes);
int64_t ReadLength(InputStream& in, int lengthBytes);

// What is in a list. Lists in it have lengths of the same width.
template <class T>
void WriteItem(OutputStream& out, const std::optional<T>& item, int lengthBytes);
template <class T>
void WriteItem(OutputStream& out, const T& item, int lengthBytes) {
  if constexpr (std::is_same_v<T, bool>) {
    WriteBoolean(out, item);
  } else if constexpr (std::is_arithmetic_v<T>) {
    out.WriteNumber(item);
  } else if constexpr (std::is_same_v<T, String>) {
    WriteString(out, item);
  } else if constexpr (Serializable<T>) {
    WriteBoolean(out, true);
    Serialize(item, out);
  } else {
    WriteLength(out, item.Size(), lengthBytes);
    for (const auto& inner : item) WriteItem(out, inner, lengthBytes);
  }
}
template <class T>
void WriteItem(OutputStream& out, const std::optional<T>& item, int lengthBytes) {
  if (item) return WriteItem(out, *item, lengthBytes);
  if constexpr (std::is_same_v<T, String>) {
    WriteString(out, std::nullopt);
  } else if constexpr (Serializable<T>) {
    WriteBoolean(out, false);
  } else {
    WriteLength(out, -1, lengthBytes);
  }
}

template <class T>
struct ItemReader {
  static std::optional<T> ReadOptional(InputStream& in, int lengthBytes) {
    if constexpr (std::is_same_v<T, bool>) {
      return ReadBoolean(in);
    } else if constexpr (std::is_arithmetic_v<T>) {
      return in.ReadNumber<T>();
    } else if constexpr (std::is_same_v<T, String>) {
      return ReadOptionalString(in);
    } else if constexpr (Serializable<T>) {
      if (!ReadBoolean(in)) return std::nullopt;
      T object;
      Deserialize(object, in);
      return object;
    } else {
      const int64_t length = ReadLength(in, lengthBytes);
      if (length == -1) return std::nullopt;
      T list;  // it grows only as its items really arrive
      for (int64_t i = 0; i < length; i++) {
        list.AddElement(ItemReader<typename T::value_type>::Read(in, lengthBytes));
      }
      return list;
    }
  }
  static T Read(InputStream& in, int lengthBytes) {
    return ReadOptional(in, lengthBytes).value_or(T());
  }
};
template <class T>
struct ItemReader<std::optional<T>> {
  static std::optional<T> Read(InputStream& in, int lengthBytes) {
    return ItemReader<T>::ReadOptional(in, lengthBytes);
  }
};

template <class List>  // a Vector, or a std::optional of one
void WriteArray(OutputStream& out, const List& list, int lengthBytes) {
  WriteItem(out, list, lengthBytes);
}
// A stream that is at its end, as an older one may be, has no list.
template <class T>
std::optional<Vector<T>> ReadArray(InputStream& in, int lengthBytes) {
  if (in.Available() == 0) return std::nullopt;
  return ItemReader<Vector<T>>::ReadOptional(in, lengthBytes);
}
// Into an array that keeps its length: places that were not stored keep their values.
template <class T>
void ReadArray(InputStream& in, Array<T>& array, int lengthBytes) {
  const Vector<T> stored = ReadArray<T>(in, lengthBytes).value_or(Vector<T>());
  const int count = std::min(stored.Size(), array.Length());
  std::copy_n(stored.begin(), count, array.begin());
}

// Rows of numbers in a form of their own: first 1 where there are none, or else 0.
void WriteDoubleIntArray(OutputStream& out, const std::optional<Vector<Vector<int32_t>>>& rows);

template <class T>
concept List = !Serializable<T> && requires(const T& list) {
  list.Size();
};

// Anything by itself. A list, too, then begins with whether it is there.
template <class T>
void WriteObject(OutputStream& out, const T& object) {
  if constexpr (List<T>) WriteBoolean(out, true);
  WriteItem(out, object, 4);
}
template <List T>
void WriteObject(OutputStream& out, const std::optional<T>& list) {
  if (list) return WriteObject(out, *list);
  WriteBoolean(out, false);
}
template <class T>
std::optional<T> ReadObject(InputStream& in) {
  if constexpr (List<T>) {
    if (!ReadBoolean(in)) return std::nullopt;
  }
  return ItemReader<T>::ReadOptional(in, 4);
}

}  // namespace brothwick::StreamUtil
