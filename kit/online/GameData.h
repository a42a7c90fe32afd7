#pragma once

#include "kit/online/GameDataRecord.h"

namespace brothwick {

class MivraBase;

// Asks for the table that all players share. Each call blocks and fails as requests do. An empty
// name stands for the server's usual table.
namespace GameData {

// Writes and reads in one request. Gives the rows in the order in which they were asked for; one
// that the server doesn't know says so.
Vector<GameDataRecord> Connect(MivraBase& client, const Vector<GameDataRecord>& rows,
                               StringView table = {});
Vector<int> GetNumbers(MivraBase& client, StringView table = {});

// Rows that meet a condition, "v0>=5,s1=abc". Without one, those of players who can be found.
struct Search {
  String table, get = u"friendid,number,v0", where, order, column;
  std::optional<int64_t> value;  // of the column, near which to look; else between the next two
  int64_t low = 0, high = 0;
  String count;
  int logic = 0;
};
Vector<GameDataRecord> Find(MivraBase& client, const Search& search);

struct Ranking {
  String table, friendId, get = u"friendid,number,v0", where, column, top = u"0", order = u"DESC";
  bool self = false;
};
// Up to two lists. Each row tells its place as "_rank".
Vector<Vector<GameDataRecord>> Rank(MivraBase& client, const Ranking& ranking);

}  // namespace GameData
}  // namespace brothwick
