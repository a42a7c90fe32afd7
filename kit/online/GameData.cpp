#include "kit/online/GameData.h"

#include <algorithm>

#include "framework/io/Http.h"
#include "framework/io/StreamUtil.h"
#include "online/server/MivraBase.h"
#include "runtime/compat/Numbers.h"
#include "runtime/config/Config.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

using Part = GameDataRecord::Part;

int64_t GetKey(const GameDataRecord& row) {
  return int64_t{row.GetFriendId()} * 1000 + row.GetNumber();
}

String Join(const Vector<String>& pieces) {
  String text;
  for (const String& piece : pieces) StringUtil::Join(text, u",", piece);
  return text;
}

// Texts are compared as the database writes them: s1=abc becomes s1='abc'.
String QuoteTexts(String term) {
  for (const StringView sign : {u"<=>", u"<>", u"!=", u"="}) {
    const size_t at = term.find(sign);
    const bool isThere = at != String::npos && at > 0 && at + 1 < term.size();
    if (!isThere || GameColumn::GetType(u"t_gamedata", term.substr(0, at)) != GameColumn::Text) {
      continue;
    }
    const std::string value = ToUtf8(StringView(term).substr(at + sign.size()));
    const auto quoted = GameColumn::ToDBValue(term.substr(0, at), ByteArray(AsBytes(value)));
    return term.substr(0, at) + String(sign) + FromUtf8(quoted->Span());
  }
  return term;
}

String MakeCondition(StringView where, StringView more) {
  if (where.empty()) {
    return u"pid=" + JInteger::ToString(Config::PID) + u",ban=0,is_alive=1" + String(more);
  }
  Vector<String> terms = StringUtil::Split(where, u",");
  for (String& term : terms) term = QuoteTexts(term);
  return Join(terms);
}

void ReadColumns(InputStream& stream, const Vector<String>& names, GameDataRecord& row) {
  for (const String& name : names) row.Add(name, StreamUtil::ReadBlock(stream));
}

GameDataRecord ReadRow(InputStream& stream) {
  const int friendId = StreamUtil::ReadInt(stream);
  const int number = StreamUtil::ReadInt(stream);
  return {friendId, number};
}

// One row that the server knows, for whoever has asked.
void TakeRow(const ByteArray& part, Vector<GameDataRecord>& rows) {
  ByteArrayInputStream stream(part.Span());
  StreamUtil::ReadInt(stream);  // the owner's other id
  const GameDataRecord found = ReadRow(stream);
  const auto row = std::ranges::find_if(rows, [&](const GameDataRecord& asked) {
    return asked.GetFriendId() == found.GetFriendId() && asked.GetNumber() == found.GetNumber();
  });
  if (row == rows.end()) throw IOException(u"Nobody has asked for this row");
  (*row).SetExist(true);
  for (int left = StreamUtil::ReadInt(stream); left > 0; left--) {
    const String name = StreamUtil::ReadString(stream);
    (*row).Acquire(name, GameColumn::FromDBValue(name, StreamUtil::ReadBlock(stream)));
  }
}

}  // namespace

Vector<GameDataRecord> GameData::Connect(MivraBase& client, const Vector<GameDataRecord>& rows,
                                         StringView table) {
  Vector<GameDataRecord> sorted = rows;
  std::ranges::stable_sort(sorted, {}, GetKey);
  struct Group {
    String mode;
    Vector<GameDataRecord> rows;
  };
  Group groups[] = {{u"set", {}}, {u"upd", {}}, {u"get", {}}};
  for (const GameDataRecord& row : sorted) {
    const GameDataRecord set = row.Copy(Part::Set), asked = row.Copy(Part::Asked);
    if (!set.IsEmpty()) groups[row.IsInsert() ? 0 : 1].rows.AddElement(set);
    if (!asked.IsEmpty()) groups[2].rows.AddElement(asked);
  }

  ByteArrayOutputStream body;
  Vector<String> modes;
  for (const Group& group : groups) {
    if (group.rows.IsEmpty()) continue;
    modes.AddElement(group.mode);
    StreamUtil::WriteInt(body, group.rows.Size());
    for (const GameDataRecord& row : group.rows) row.Pack(body);
  }
  if (modes.IsEmpty()) return rows;
  const Vector<ByteArray> parts = client.ConnectParts(
      u"gamedata.php?" + Http::MakeQuery(u"mode", Join(modes)) + Http::MakeQuery(u"tbname", table),
      body.ToByteArray());
  Vector<GameDataRecord> answers = rows;
  for (GameDataRecord& answer : answers) answer.SetExist(false);
  for (const ByteArray& part : parts) {
    if (part.Length() > 0) TakeRow(part, answers);
  }
  return answers;
}

Vector<int> GameData::GetNumbers(MivraBase& client, StringView table) {
  const ByteArray reply =
      client.Connect(u"gamedata.php?mode=num" + Http::MakeQuery(u"tbname", table));
  return StringUtil::SplitIntegers(FromUtf8(reply.Span()), u",");
}

Vector<GameDataRecord> GameData::Find(MivraBase& client, const Search& search) {
  const Vector<String> names = StringUtil::Split(search.get, u",");
  std::optional<int64_t> value = search.value;
  const bool isHalving = search.logic == 1 || search.logic == 2;
  if (!value && isHalving && search.high > search.low) {
    value = search.low + (search.high - search.low) / 2;
  }
  String query = Http::MakeQuery(u"tbname", search.table) + Http::MakeQuery(u"mode", u"search") +
                 Http::MakeQuery(u"get", Join(names)) +
                 Http::MakeQuery(u"where", MakeCondition(search.where, u",reg_friend=1")) +
                 Http::MakeQuery(u"order", search.order);
  if (!search.column.empty()) {
    query += Http::MakeQuery(u"value",
                             search.column + (value ? u"," + JLong::ToString(*value) : String()));
    query += Http::MakeQuery(u"low", search.low) + Http::MakeQuery(u"high", search.high);
  }
  query += Http::MakeQuery(u"count", search.count) +
           Http::MakeQuery(u"logic", std::max(search.logic, 0));
  Vector<GameDataRecord> rows;
  for (const ByteArray& part : client.ConnectParts(u"gamedata.php?" + query)) {
    ByteArrayInputStream stream(part.Span());
    rows.AddElement(ReadRow(stream));
    ReadColumns(stream, names, rows.LastElement());
  }
  return rows;
}

Vector<Vector<GameDataRecord>> GameData::Rank(MivraBase& client, const Ranking& ranking) {
  const Vector<String> names = StringUtil::Split(ranking.get, u",");
  const Vector<ByteArray> parts = client.ConnectParts(
      u"gamedata.php?" + Http::MakeQuery(u"tbname", ranking.table) +
      Http::MakeQuery(u"mode", u"rank") + Http::MakeQuery(u"friendid", ranking.friendId) +
      Http::MakeQuery(u"get", Join(names)) +
      Http::MakeQuery(u"where", MakeCondition(ranking.where, u"")) +
      Http::MakeQuery(u"column", ranking.column) + Http::MakeQuery(u"top", ranking.top) +
      Http::MakeQuery(u"self", ranking.self ? 1 : 0) + Http::MakeQuery(u"order", ranking.order));
  if (parts.Size() > 2) throw IOException(u"A ranking has two lists at most");
  Vector<Vector<GameDataRecord>> lists;
  for (const ByteArray& part : parts) {
    ByteArrayInputStream stream(part.Span());
    Vector<GameDataRecord> rows;
    for (int left = StreamUtil::ReadInt(stream); left > 0; left--) {
      GameDataRecord row = ReadRow(stream);
      row.Add(u"_rank", int64_t{StreamUtil::ReadInt(stream)});
      ReadColumns(stream, names, row);
      rows.AddElement(std::move(row));
    }
    lists.AddElement(std::move(rows));
  }
  return lists;
}

}  // namespace brothwick
