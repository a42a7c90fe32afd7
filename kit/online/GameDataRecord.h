#pragma once

#include <optional>

#include "runtime/compat/InputStream.h"
#include "runtime/compat/OutputStream.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

// A row of the table that all players share on the game's server, known by its owner's friend id
// and a number. It says which columns are to be written and which are asked for; what the server
// answers comes into the latter. Values are bytes: texts in UTF-8, numbers as decimal texts.
class GameDataRecord {
 public:
  enum class Write { Insert, Update };

  GameDataRecord() = default;
  GameDataRecord(int friendId, int number, Write write = Write::Insert)
      : friendId_(friendId), number_(number), write_(write) {}

  // A row of the player's own. Before the first login he has none, and this throws.
  static GameDataRecord OfPlayer(int number, Write write = Write::Insert);

  void Add(StringView name);                                  // asks for it
  void Add(StringView name, std::optional<ByteArray> value);  // sets it
  void Add(StringView name, StringView value);
  void Add(StringView name, int64_t value);
  void AddList(StringView list);  // "v0,s1=abc"
  void Acquire(StringView name, std::optional<ByteArray> value);

  // What the server has said, else what is set. None when there is neither.
  std::optional<ByteArray> GetData(StringView name) const;
  std::optional<String> GetString(StringView name) const;
  std::optional<int64_t> GetValue(StringView name) const;
  // The same for what need not be there: then these are false, and give the value that was meant
  // for that.
  bool TryGetData(StringView name, std::optional<ByteArray>& to,
                  const std::optional<ByteArray>& otherwise) const;
  bool TryGetString(StringView name, String& to, StringView otherwise) const;
  bool TryGetInteger(StringView name, int32_t& to, int32_t otherwise) const;
  bool TryGetValue(StringView name, int64_t& to, int64_t otherwise) const;
  Vector<String> GetNames() const;
  String ToString() const;  // all of it, for people

  int GetFriendId() const { return friendId_; }
  int GetNumber() const { return number_; }
  bool IsInsert() const { return write_ == Write::Insert; }
  bool Exist() const { return exist_; }
  void SetExist(bool exist) { exist_ = exist; }

  enum class Part { Set, Asked };
  GameDataRecord Copy(Part part) const;
  bool IsEmpty() const { return dataSet_.IsEmpty(); }

  void Pack(OutputStream& stream) const;  // as requests carry it
  void Serialize(OutputStream& stream) const;
  void Deserialize(InputStream& stream);

 private:
  struct Data {
    String name;
    std::optional<ByteArray> value;
    bool toset = false;
    bool acquired = false;
  };
  Ptr<Data> Find(StringView name, bool toset);
  Ptr<const Data> Find(StringView name) const;

  int userId_ = -1, friendId_ = -1, number_ = 0;
  Write write_ = Write::Insert;
  bool exist_ = true;
  Vector<Data> dataSet_;
};

// How a column travels to the server's database and back.
namespace GameColumn {

enum Type { None = -1, Number, Text, Binary };
Type GetType(StringView table, StringView column);

std::optional<ByteArray> ToDBValue(StringView column, const std::optional<ByteArray>& value);
std::optional<ByteArray> FromDBValue(StringView column, const std::optional<ByteArray>& value);

}  // namespace GameColumn
}  // namespace brothwick
