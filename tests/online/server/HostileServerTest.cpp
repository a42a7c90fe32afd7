/*
 * Gives senseless replies to a client that has logged in and holds it to its rules: its record
 * stays as it was, and what the player reads is short and free of tabs and line feeds. One table
 * holds the replies and another the requests. Every pair is tried on the same client, so damage
 * done by one reply would still show in later rounds.
 */
#include "framework/io/Http.h"
#include "framework/text/LanguageTemplate.h"
#include "kit/online/GameData.h"
#include "kit/online/Migration.h"
#include "runtime/util/Exception.h"
#include "tests/online/server/ServerTest.h"

namespace brothwick {
namespace {

using namespace std::string_literals;

// Whatever a server answers, the game refuses it or makes sense of it, and remains what it was.
class HostileServerTest : public ServerTest {
 protected:
  // What the player would read of it; nothing when the answer made sense.
  String Ask(const std::function<void()>& request) {
    try {
      request();
      return {};
    } catch (const Exception&) {
      // Popping takes the error away, so it can't be mistaken for that of the next request.
      // Exceptions of another kind get through and fail the test.
      return Http::PopError().text;
    }
  }
};

TEST_F(HostileServerTest, ChangesNothing) {
  // Lengths are four bytes, high byte first: 7F FF FF FF is 2147483647, and 80 00 00 00 is below
  // zero. Literals with zeros in them need the s suffix, or they would end at the first one.
  const struct {
    const char* name;
    std::string reply;
  } kReplies[] = {{"nothing", ""},
                  {"half a status", "O"},
                  {"somebody else's page", "<html><body>404</body></html>"},
                  {"a refusal without a number", "NG\n"},
                  {"a refusal with a huge one", "NG\n99999999999999\n<co=1>\t"},
                  {"a refusal without end", "NG\n1\n" + std::string(100'000, '<')},
                  {"a page without end", std::string(100'000, 'a')},
                  {"a player's id without end",
                   "OK\n100\n1700000000000\n" + std::string(5000, '1') + "\n2001\n1"},
                  {"a length without end", "OK\n\x7F\xFF\xFF\xFF"s},
                  {"a negative length", "OK\n\x80\0\0\0"s},
                  {"half a part", "OK\n\0\0\0\x09ZIP"s},
                  {"packed without end", "OK\nZIP\x7F\xFF\xFF\xFF\x01\x01\x01"s},
                  {"a row that nobody asked for",
                   "OK\n\0\0\0\x10\0\0\0\x01\0\0\0\x01\0\0\0\x01\x7F\xFF\xFF\xFF"s}};
  MivraBase client = MakeClient();
  client.ConnectLogin();
  // Taken after the login, so the comparison covers the ids as well.
  const ByteArray before = client.WriteSystem();
  GameDataRecord row(7, 0);
  row.AddList(u"v0");
  const std::pair<const char*, std::function<void()>> kRequests[] = {
      {"batch", [&] { client.StartConnectBatching(); }},
      {"rows", [&] { GameData::Connect(client, {row}); }},
      {"numbers", [&] { GameData::GetNumbers(client); }},
      {"search", [&] { GameData::Find(client, {}); }},
      {"ranking", [&] { GameData::Rank(client, {}); }},
      {"save", [&] { Migration::Read(client, u"code"); }},
      {"texts", [&] { client.ConnectLangPackLib(); }}};
  for (const auto& [name, reply] : kReplies) {
    for (const char* script :
         {"login.php", "batch.php", "gamedata.php", "migration.php", "langpack.php"}) {
      // login.php is among them for the sake of the fresh client below, which has to log in.
      replies_[script] = reply;
    }
    for (const auto& [request, ask] : kRequests) {
      const String text = Ask(ask);
      EXPECT_EQ(text.find_first_of(u"\t\n"), String::npos) << name << ", " << request;
      // The refusal with 100,000 characters has to be cut to pass this.
      EXPECT_LE(text.size(), 200) << name << ", " << request;
    }
    EXPECT_EQ(client.WriteSystem(), before) << name;
    EXPECT_ANY_THROW(MakeClient().ConnectLogin()) << name;
  }
}

}  // namespace
}  // namespace brothwick
