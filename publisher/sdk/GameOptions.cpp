/*
 * Asks for the options with an errand and turns the JSON reply into an Answer. Ask starts the
 * request, and TakeAnswer is polled until the errand is over.
 */
#include "publisher/sdk/GameOptions.h"

#include "framework/text/Markup.h"
#include "publisher/sdk/SdkTexts.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

constexpr size_t kLongestName = 8;

GameOptions::Answer Read(const ByteArray& reply) {
  const auto texts = SdkTexts::ReadJson(std::string(reply.begin(), reply.end()));
  // A missing field ends the reading with an exception, even /gid and /chid, whose values aren't
  // used.
  for (const char* needed : {"/name", "/gid", "/chid", "/success", "/weburl"}) texts.at(needed);
  GameOptions::Answer answer;
  const String page = FromUtf8(texts.at("/weburl"));
  const bool isPage = page.starts_with(u"https://") || page.starts_with(u"http://");
  // Name and page are set together or not at all. A reply without them is still an answer, and its
  // adChannel counts.
  if (texts.at("/success") == "1" && isPage) {
    answer.siteName = CleanText(StringUtil::Trim(FromUtf8(texts.at("/name"))), kLongestName);
    answer.sitePage = page;
  }
  const auto adChannel = texts.find("/gdchannel");
  if (adChannel != texts.end()) answer.adChannel = adChannel->second;
  return answer;
}

}  // namespace

void GameOptions::Ask(const std::string& channelId, int gameId) {
  const String address = Http::FindServer("options_server");
  if (address.empty()) return;
  const String url = address + u"/game/getOption?chid=" + FromUtf8(channelId) + u"&gid=" +
                     JInteger::ToString(gameId);
  // The errand has its own copy of the address. A further call to Ask replaces the errand before
  // it.
  errand_.emplace([url] { return Read(Http::Connect(url, {}, Http::Check::None)); });
}

std::optional<GameOptions::Answer> GameOptions::TakeAnswer() {
  if (!errand_ || !errand_->IsOver()) return {};
  std::optional<Answer> answer = errand_->GetResult();
  // Without this the next call would give the same answer again.
  errand_.reset();
  return answer;
}

}  // namespace brothwick
