/*
 * Answers two scripts from fixed content: appli.php with a list of games, lineup.php with a
 * compressed list of adverts or, in mode img, with the banner's bytes. Both lists carry a stamp,
 * and a client that sends the same stamp gets an empty text instead of the list.
 */
#include "tools/server/Adverts.h"

#include <fstream>

#include "framework/io/Compressor.h"
#include "framework/io/StreamUtil.h"

namespace brothwick {
namespace {

std::string ReadFile(const std::filesystem::path& path) {
  // A file that can't be opened gives an empty string, not an error.
  std::ifstream file(path, std::ios::binary);
  return {std::istreambuf_iterator<char>(file), {}};
}

std::string ToText(const ByteArray& bytes) { return {bytes.begin(), bytes.end()}; }

std::string MakeParts(std::initializer_list<std::string_view> parts) {
  ByteArrayOutputStream reply;
  for (const std::string_view part : parts) StreamUtil::WriteBlock(reply, AsBytes(part));
  return ToText(reply.ToByteArray());
}

std::string MakeGames() {
  ByteArrayOutputStream list;
  // The same 1 that appli.php compares with the client's date, so the two must change together.
  StreamUtil::WriteInt(list, 1);  // its date
  StreamUtil::WriteString(list, u"0,1,12\n7,,1");
  return ToText(list.ToByteArray());
}

}  // namespace

void AddAdverts(Servers& servers, const std::filesystem::path& banner) {
  servers.Add("appli.php", [](const Servers::Call& call) {
    return call.Get(u"date") == u"1" ? std::string() : MakeGames();
  });
  servers.Add("lineup.php", [banner](const Servers::Call& call) {
    constexpr std::string_view kStamp = "1";
    // Asked before the stamp, and the file is read anew for each request, so a changed picture
    // shows without a restart.
    if (call.Get(u"mode") == u"img") return MakeParts({ReadFile(banner)});
    if (call.Get(u"time") == FromUtf8(kStamp)) return std::string();
    const ByteArray list = Compressor::Compress(
        AsBytes("7\t横丁をまるごと、ラーメン屋に！@http://127.0.0.1/@@1@0,1"
                "\tA whole alley of ramen shops, and all of it yours.@http://127.0.0.1/@@1@0,1"));
    return MakeParts({ToText(list), kStamp});
  });
}

}  // namespace brothwick
