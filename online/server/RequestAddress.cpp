/*
 * Turns a script and its query into the full address of a request, and back into something
 * readable. MakeUrl finds the folder, lets CompleteQuery add what the caller has to say of
 * himself, and packs the result into one scrambled parameter, followed by digests and a few open
 * parameters. DecodeUrl undoes the packing and leaves out some of what was added, so both must
 * agree on the parameters' names.
 */
#include "online/server/RequestAddress.h"

#include "framework/io/Http.h"
#include "framework/text/Language.h"
#include "runtime/compat/Numbers.h"
#include "runtime/compat/URLEncoder.h"
#include "runtime/config/Config.h"
#include "runtime/util/Base64.h"
#include "runtime/util/MD5.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

constexpr uint8_t kKey[] = {1, 2, 3};  // the servers know it, too
constexpr StringView kScrambled = u"_1=";

// The same way there and back.
void Scramble(std::span<uint8_t> bytes) {
  // The key repeats along the bytes, and a second XOR with the same key byte restores the first
  // value. That is why one function serves both ways.
  for (size_t i = 0; i < bytes.size(); i++) bytes[i] ^= kKey[i % std::size(kKey)];
}

String Unscramble(StringView value) {
  // Undoes the steps of MakeUrl in reverse order. What isn't Base64 gives an empty text.
  std::optional<ByteArray> bytes = Base64::Decode(URLDecoder::Decode(value));
  if (!bytes) return {};
  Scramble(bytes->Span());
  return FromUtf8(bytes->Span());
}

// What a request says of itself, then what it leaves to us.
String CompleteQuery(const Caller& caller, StringView query) {
  // The "&" in front lets the search below find the first parameter like the others. With "&" and
  // "=" around the name, "ver" isn't found in "&server=1". What the request says itself wins over
  // the caller's value.
  String complete = query.empty() ? String() : u"&" + String(query);
  const auto add = [&](StringView name, StringView value) {
    const bool isThere = complete.find(u"&" + String(name) + u"=") != String::npos;
    if (!isThere) complete += Http::MakeQuery(name, value);
  };
  add(u"pid", JInteger::ToString(Config::PID));
  add(u"ver", JInteger::ToString(caller.version));
  add(u"userid", caller.userId);
  add(u"pkg", caller.package);
  // A query that brings its own "&" has two by now: "&&mode=send" becomes "&mode=send", then
  // "mode=send".
  return StringUtil::Replace(complete, u"&&", u"&").substr(1);
}

String FindFolder(const Caller& caller, StringView script) {
  if (script == u"virtual_currency.php") {
    return caller.paymentServer.empty() ? String() : caller.paymentServer + u"/vc/cgi/";
  }
  if (caller.gameServer.empty()) return {};
  return caller.gameServer + u"/android/gm" + JInteger::ToString(Config::PID) + u"/cgi/";
}

}  // namespace

bool IsPlayerId(StringView text) {
  // With 18 digits at most, an accepted id fits into a signed 64-bit number.
  constexpr size_t kLongest = 18;
  return !text.empty() && text.size() <= kLongest &&
         text.find_first_not_of(u"0123456789") == text.npos;
}

String RequestAddress::MakeUrl(const Caller& caller, StringView request,
                               const std::optional<ByteArray>& send) {
  // For "lineup.php?mode=list" this is 10, and the query starts at 11. Without a separator the
  // whole request is the script.
  const size_t end = std::min(request.find_first_of(u"?&"), request.size());
  StringView script = request.substr(0, end);
  String folder;
  if (script.starts_with(u"http://") || script.starts_with(u"https://")) {
    // A request with an address of its own keeps its folder, up to the last slash, and needs no
    // server from the caller.
    folder = script.substr(0, script.rfind(u'/') + 1);
    script.remove_prefix(folder.size());
  } else {
    folder = FindFolder(caller, script);
  }
  if (folder.empty()) return {};

  // The limit matters for "login.php": end + 1 is 10, beyond its 9 characters, and substr would
  // throw.
  const String query = CompleteQuery(caller, request.substr(std::min(end + 1, request.size())));
  const std::string plain = ToUtf8(query);
  ByteArray bytes(AsBytes(plain));
  Scramble(bytes.Span());
  const String scrambled = Base64::Encode(bytes.Span());
  String url = folder + String(script) + u"?" + String(kScrambled) + URLEncoder::Encode(scrambled);
  // The digest is that of the Base64 text before URL encoding.
  url += u"&_2=" + MD5::GetValue(AsBytes(ToUtf8(scrambled)));
  if (send) url += u"&_3=" + MD5::GetValue(send->Span());
  url += Language::Japanese() ? u"&hl=ja" : u"&hl=en";
  url += u"&log=222";
  url += u"&pkg=" + caller.package;
  if (query.find(u"startUpSync") != String::npos) url += u"&sus=1";
  return url;
}

String RequestAddress::MakePlainUrl(const Caller& caller, StringView request) {
  const String folder = FindFolder(caller, request);
  return folder.empty() ? String() : folder + String(request);
}

String RequestAddress::DecodeUrl(StringView url) {
  const size_t sign = std::min(url.find(u'?'), url.size());
  String readable(url.substr(0, sign));
  Vector<String> known;
  const auto add = [&](StringView parameters) {
    // Split first, decode afterwards: an encoded "&" within a value must not cut it in two.
    for (const String& encoded : StringUtil::Split(parameters, u"&")) {
      const String parameter = URLDecoder::Decode(encoded);
      // The package stands both in the scrambled query and behind it, but is shown once.
      if (known.Contains(parameter)) continue;
      readable += (known.IsEmpty() ? u"?" : u"&") + parameter;
      known.AddElement(parameter);
    }
  };
  for (const String& parameter :
       StringUtil::Split(url.substr(std::min(sign + 1, url.size())), u"&")) {
    const auto begins = [&](StringView name) { return parameter.starts_with(name); };
    if (begins(kScrambled)) {
      add(Unscramble(StringView(parameter).substr(kScrambled.size())));
    } else if (!begins(u"_2=") && !begins(u"hl=") && !begins(u"log=")) {
      add(parameter);
    }
  }
  return readable;
}

}  // namespace brothwick
