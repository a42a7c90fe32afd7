/*
 * Reads lists of games, settles on the newest and answers which games suit the player. Load
 * compares the shipped list with the stored one by date; Fetch starts from the winner, sends its
 * date to the server, and takes and stores what comes back. File contents go through the
 * constructor, which throws on bad data, so a list that can't be read never replaces another.
 */
#include "online/adverts/AppList.h"

#include <algorithm>

#include "framework/io/Encrypter.h"
#include "framework/io/Http.h"
#include "framework/io/Storage.h"
#include "framework/io/StreamUtil.h"
#include "framework/text/Language.h"
#include "online/server/MivraBase.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/Log.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

constexpr StringView kShipped = u"applist.txt", kFile = u"app/list.bin";

// Serves for writing in Fetch and for reading in Load, so Encode has to undo itself when it is
// applied twice.
ByteArray Encipher(ByteArray list) {
  Encrypter::Encode(list.Span());
  return list;
}

}  // namespace

// The first line says which column holds what.
AppList::AppList(const ByteArray& file) {
  constexpr int kLargest = 256 << 10;
  if (file.Length() > kLargest) throw FormatException(u"A list of games is too long");
  // These numbers stand in the first line, in whatever order the columns have. Under "0,12,1" the
  // row "7,-1,JA" is game 7, not released, in "ja". Other numbers below 50 are accepted and their
  // values skipped; a column that is absent leaves the default of its field.
  enum Column { kGame = 0, kLanguage = 1, kDate = 12, kColumnEnd = 50 };
  ByteArrayInputStream stream(file.Span());
  // The date comes first as a binary int, then all lines as one string.
  date_ = StreamUtil::ReadInt(stream);
  const Vector<String> lines =
      StringUtil::Split(StreamUtil::ReadString(stream), u"\n", {.trim = false});
  if (lines.IsEmpty()) throw FormatException(u"A list of games without columns");
  Vector<int> columns;
  for (const String& column : StringUtil::Split(lines[0], u",")) {
    columns.AddElement(JInteger::ParseInt(column));
    if (columns.LastElement() < 0 || columns.LastElement() >= kColumnEnd) {
      throw FormatException(u"A list of games has no column " + column);
    }
  }
  for (int line = 1; line < lines.Size(); line++) {
    const Vector<String> values = StringUtil::Split(lines[line], u",");
    GameAppli game;
    for (int i = 0; i < columns.Size(); i++) {
      switch (columns[i]) {
        case kGame: game.game = JInteger::ParseInt(values[i]); break;
        case kLanguage: game.language = StringUtil::ToLowerCase(values[i]); break;
        // A date of -1 marks a game that isn't out; the date itself is not kept.
        case kDate: game.isReleased = JLong::ParseLong(values[i]) != -1; break;
      }
    }
    games_.AddElement(std::move(game));
  }
}

AppList AppList::Load() {
  AppList newest;
  const auto consider = [&newest](StringView name, const auto& read) {
    try {
      const std::optional<ByteArray> file = read();
      AppList list = file ? AppList(*file) : AppList();
      // An absent file counts as an empty list of date 0, which never wins. On equal dates the one
      // considered first stays, the shipped one.
      if (list.date_ > newest.date_) newest = std::move(list);
    } catch (const std::exception& error) {
      // A damaged source is only logged, so the other one still gets its turn.
      Log::Info(u"No games are known from " + String(name), error);
    }
  };
  consider(kShipped, [] { return Storage::Read(MEDIA_RESOURCE, kShipped); });
  consider(kFile, [] {
    const std::optional<ByteArray> stored = Storage::Read(MEDIA_DATAFOLDER, kFile);
    return stored ? std::optional(Encipher(*stored)) : std::nullopt;
  });
  return newest;
}

AppList AppList::Fetch(MivraBase& client) {
  AppList list = Load();
  MivraBase::TryStep(u"There is no newer list of games", [&] {
    const ByteArray newer =
        client.Connect(client.GetCaller().commonServer + u"/com/cgi/appli.php?mode=update" +
                       Http::MakeQuery(u"date", list.date_));
    // An empty answer means that the list at hand stays.
    if (newer.Length() == 0) return;
    // Parsed before it is stored: a bad answer throws here and leaves both the list and the file
    // as they were.
    list = AppList(newer);
    Storage::Write(MEDIA_DATAFOLDER, kFile, Encipher(newer));
  });
  return list;
}

bool AppList::IsForPlayer(int game) const {
  const StringView language = Language::Japanese() ? u"ja" : u"en";
  // One matching entry is enough, so a game may have a line for each language. Players of
  // languages other than Japanese count as English.
  return std::ranges::any_of(games_, [&](const GameAppli& known) {
    return known.game == game && known.isReleased &&
           (known.language.empty() || known.language == language);
  });
}

}  // namespace brothwick
