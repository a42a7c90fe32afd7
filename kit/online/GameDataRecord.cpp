#include "kit/online/GameDataRecord.h"

#include <algorithm>

#include "framework/app/ServerClient.h"
#include "framework/io/Compressor.h"
#include "framework/io/StreamUtil.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/Exception.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

constexpr StringView kTable = u"t_gamedata";

ByteArray ToBytes(StringView text) { return ByteArray(AsBytes(ToUtf8(text))); }

std::optional<std::span<const uint8_t>> AsSpan(const std::optional<ByteArray>& bytes) {
  return bytes ? std::optional(bytes->Span()) : std::nullopt;
}

}  // namespace

GameDataRecord GameDataRecord::OfPlayer(int number, Write write) {
  return {JInteger::ParseInt(ServerClient::GetInstance().GetFriendId()), number, write};
}

Ptr<GameDataRecord::Data> GameDataRecord::Find(StringView name, bool toset) {
  for (Data& data : dataSet_) {
    if (data.name == name && data.toset == toset) return &data;
  }
  return {};
}

Ptr<const GameDataRecord::Data> GameDataRecord::Find(StringView name) const {
  Ptr<const Data> found;
  for (const Data& data : dataSet_) {
    if (data.name != name) continue;
    if (data.acquired) return &data;
    if (data.toset) found = &data;
  }
  return found;
}

void GameDataRecord::Add(StringView name) {
  if (!Find(name, false)) dataSet_.AddElement({.name = String(name)});
}

void GameDataRecord::Add(StringView name, std::optional<ByteArray> value) {
  if (const Ptr<Data> data = Find(name, true)) {
    data->value = std::move(value);
  } else {
    dataSet_.AddElement({.name = String(name), .value = std::move(value), .toset = true});
  }
}

void GameDataRecord::Add(StringView name, StringView value) { Add(name, ToBytes(value)); }
void GameDataRecord::Add(StringView name, int64_t value) { Add(name, JLong::ToString(value)); }

void GameDataRecord::AddList(StringView list) {
  for (const String& piece : StringUtil::Split(list, u",")) {
    const size_t sign = piece.find(u'=');
    if (sign == String::npos) {
      Add(piece);
    } else {
      Add(StringUtil::Trim(piece.substr(0, sign)), StringView(piece).substr(sign + 1));
    }
  }
}

void GameDataRecord::Acquire(StringView name, std::optional<ByteArray> value) {
  const Ptr<Data> data = Find(name, false);
  if (!data) return;
  data->value = std::move(value);
  data->acquired = true;
}

std::optional<ByteArray> GameDataRecord::GetData(StringView name) const {
  const Ptr<const Data> data = Find(name);
  return data ? data->value : std::nullopt;
}

std::optional<String> GameDataRecord::GetString(StringView name) const {
  const std::optional<ByteArray> value = GetData(name);
  return value ? std::optional(FromUtf8(value->Span())) : std::nullopt;
}

std::optional<int64_t> GameDataRecord::GetValue(StringView name) const {
  const std::optional<String> text = GetString(name);
  return text ? std::optional(JLong::ParseLong(*text)) : std::nullopt;
}

bool GameDataRecord::TryGetData(StringView name, std::optional<ByteArray>& to,
                                const std::optional<ByteArray>& otherwise) const {
  const Ptr<const Data> data = Find(name);
  to = data ? data->value : otherwise;
  return !!data;
}

bool GameDataRecord::TryGetString(StringView name, String& to, StringView otherwise) const {
  to = GetString(name).value_or(String(otherwise));
  return !!Find(name);
}

bool GameDataRecord::TryGetInteger(StringView name, int32_t& to, int32_t otherwise) const {
  const std::optional<String> text = GetString(name);
  to = text ? JInteger::ParseInt(*text) : otherwise;
  return !!Find(name);
}

bool GameDataRecord::TryGetValue(StringView name, int64_t& to, int64_t otherwise) const {
  to = GetValue(name).value_or(otherwise);
  return !!Find(name);
}

String GameDataRecord::ToString() const {
  String text = u"userId [" + JInteger::ToString(userId_) + u"] friendId [" +
                JInteger::ToString(friendId_) + u"] number [" + JInteger::ToString(number_) + u"]";
  for (const Data& data : dataSet_) {
    text += (data.toset ? u"\nset:" : u"\nget:") + data.name + u":" +
            (data.value ? FromUtf8(data.value->Span()) : String(u"null"));
  }
  return text;
}

Vector<String> GameDataRecord::GetNames() const {
  Vector<String> names;
  for (const Data& data : dataSet_) {
    if (!names.Contains(data.name)) names.AddElement(data.name);
  }
  return names;
}

// A name with a dot is for the game alone.
GameDataRecord GameDataRecord::Copy(Part part) const {
  GameDataRecord copy(friendId_, number_, write_);
  for (const Data& data : dataSet_) {
    const bool isOurs = data.toset && data.name.find(u'.') != String::npos;
    if (data.toset == (part == Part::Set) && !isOurs) copy.dataSet_.AddElement(data);
  }
  return copy;
}

void GameDataRecord::Pack(OutputStream& stream) const {
  StreamUtil::WriteInt(stream, userId_);
  StreamUtil::WriteInt(stream, friendId_);
  StreamUtil::WriteInt(stream, number_);
  StreamUtil::WriteInt(stream, dataSet_.Size());
  for (const Data& data : dataSet_) {
    StreamUtil::WriteString(stream, data.name);
    const std::optional<ByteArray> value = GameColumn::ToDBValue(data.name, data.value);
    StreamUtil::WriteBlock(stream, AsSpan(value));
  }
}

void GameDataRecord::Serialize(OutputStream& stream) const {
  StreamUtil::WriteInt(stream, userId_);
  StreamUtil::WriteInt(stream, friendId_);
  StreamUtil::WriteInt(stream, number_);
  StreamUtil::WriteBoolean(stream, exist_);
  StreamUtil::WriteInt(stream, dataSet_.Size());
  for (const Data& data : dataSet_) {
    StreamUtil::WriteString(stream, data.name);
    StreamUtil::WriteBlock(stream, AsSpan(data.value));
    StreamUtil::WriteBoolean(stream, data.toset);
    StreamUtil::WriteBoolean(stream, data.acquired);
  }
}

void GameDataRecord::Deserialize(InputStream& stream) {
  GameDataRecord fresh;
  fresh.write_ = write_;
  fresh.userId_ = StreamUtil::ReadInt(stream);
  fresh.friendId_ = StreamUtil::ReadInt(stream);
  fresh.number_ = StreamUtil::ReadInt(stream);
  fresh.exist_ = StreamUtil::ReadBoolean(stream);
  for (int left = StreamUtil::ReadInt(stream); left > 0; left--) {
    Data data;
    data.name = StreamUtil::ReadString(stream);
    data.value = StreamUtil::ReadBlock(stream);
    data.toset = StreamUtil::ReadBoolean(stream);
    data.acquired = StreamUtil::ReadBoolean(stream);
    fresh.dataSet_.AddElement(std::move(data));
  }
  *this = std::move(fresh);
}

// A column's name begins with its type: "s1_title" is a text, "d_photo" binary.
GameColumn::Type GameColumn::GetType(StringView table, StringView column) {
  const String name = StringUtil::Trim(column);
  if (table == u"t_user") return name == u"name" ? Text : None;
  if (table != kTable) return None;
  constexpr StringView kTexts[] = {u"country", u"ins_date", u"login", u"upload"};
  if (std::ranges::find(kTexts, name) != std::end(kTexts)) return Text;
  const String prefix = StringUtil::Trim(name.substr(0, name.find(u'_')));
  const auto is = [&](StringView letter, StringView word) {
    return prefix == letter || prefix == word ||
           (prefix.starts_with(letter) && JInteger::TryParseInt(prefix.substr(1)));
  };
  return is(u"s", u"str") ? Text : is(u"d", u"dat") ? Binary : Number;
}

std::optional<ByteArray> GameColumn::ToDBValue(StringView column,
                                               const std::optional<ByteArray>& value) {
  const Type type = GetType(kTable, column);
  if (!value || type == Number || type == None) return value;
  if (type == Text) {
    const String text = FromUtf8(value->Span());
    const String trimmed = StringUtil::Trim(text);
    if (trimmed == u"CURRENT_TIMESTAMP()") return ToBytes(text);
    return ToBytes(u"'" + StringUtil::Replace(trimmed, u"'", u"''") + u"'");
  }
  const ByteArray packed = Compressor::Compress(value->Span());
  const bool isShorter = packed.Length() < value->Length();
  ByteArrayOutputStream stream;
  stream.Write(isShorter ? 1 : 0);
  stream.Write((isShorter ? packed : *value).Span());
  return std::move(stream).ToByteArray();
}

std::optional<ByteArray> GameColumn::FromDBValue(StringView column,
                                                 const std::optional<ByteArray>& value) {
  if (!value || value->Length() == 0 || GetType(kTable, column) != Binary) return value;
  const std::span<const uint8_t> content = value->Span().subspan(1);
  return (*value)[0] == 1 ? Compressor::Expand(content) : ByteArray(content);
}

}  // namespace brothwick
