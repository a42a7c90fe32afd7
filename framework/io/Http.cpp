/*
 * Sends requests to servers and turns what happens into content, or into an exception plus a
 * remembered HttpError. Connect adds the time to the address, Request repeats the exchange while
 * the player agrees, Exchange waits for the answer, and CheckStatus takes off the status line
 * before the content is read. The outcome is noted for the calling thread and, under a mutex, as
 * the latest of all, which GetError falls back on in threads without an outcome of their own.
 */
#include "framework/io/Http.h"

#include <algorithm>
#include <mutex>

#include "framework/app/Dialog.h"
#include "framework/io/StreamUtil.h"
#include "framework/text/Language.h"
#include "framework/text/Markup.h"
#include "host/Clock.h"
#include "host/Host.h"
#include "host/Settings.h"
#include "host/WebRequest.h"
#include "runtime/compat/JCalendar.h"
#include "runtime/compat/JThread.h"
#include "runtime/compat/Numbers.h"
#include "runtime/compat/URLEncoder.h"
#include "runtime/config/Config.h"
#include "runtime/util/ClockTime.h"
#include "runtime/util/Log.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

constexpr int64_t kTimeout = 60'000;
constexpr int32_t kPostMark = 1'234'567'890;

// No answer came, so the same request may work a moment later.
struct NoAnswerException : IOException {
  using IOException::IOException;
};

// The server answered, with an error.
struct RefusedException : IOException {
  RefusedException(int code, StringView text) : IOException(text), code(code) {}
  const int code;
};

// Empty until a request of this thread has ended, which is how GetError knows whether to use
// latestError instead.
thread_local std::optional<HttpError> ownError;
std::mutex latestErrorMutex;
HttpError latestError;

// Called for successes too, with an empty error, so that an old failure doesn't outlive a later
// request that worked.
void Remember(const HttpError& error) {
  ownError = error;
  const std::lock_guard lock(latestErrorMutex);
  latestError = error;
}

std::vector<uint8_t> MakeBody(const ByteArray& send) {
  ByteArrayOutputStream body;
  body.Write(send.Span());
  if (Config::POST_MARK) StreamUtil::WriteInt(body, kPostMark);
  const ByteArray bytes = body.ToByteArray();
  return {bytes.begin(), bytes.end()};
}

ByteArray Exchange(const String& url, const std::optional<ByteArray>& send) {
  host::Host& host = host::Host::Get();
  std::optional<std::vector<uint8_t>> body;
  // Only an absent `send` leaves the body unset; an empty one still makes a body.
  if (send) body = MakeBody(*send);
  const auto request = host.GetWeb().Start(ToUtf8(url), std::move(body));
  const int64_t end = host.GetClock().Elapsed() + kTimeout;
  std::optional<host::WebAnswer> answer;
  while (!(answer = request->Poll())) {
    if (host.GetClock().Elapsed() > end) throw NoAnswerException(u"timeout");
    JThread::Yield();
  }
  if (!answer->error.empty()) throw NoAnswerException(FromUtf8(answer->error));
  // Error statuses count as no answer, so Request may offer another try for them as well.
  if (answer->status == 404) throw NoAnswerException(u"404 Not Found");
  if (answer->status >= 400) {
    throw NoAnswerException(u"HTTP status " + JInteger::ToString(answer->status));
  }
  return ByteArray(std::move(answer->bytes));
}

// What follows the status of a refusal: a number, then perhaps a text for the player. A message
// shows no more of it.
RefusedException ReadRefusal(StringView reply) {
  constexpr size_t kLongestText = 200;
  reply = reply.substr(0, 2 * kLongestText);
  const Vector<String> lines = StringUtil::Split(reply, u"\n");
  try {
    const int code = JInteger::ParseInt(lines.IsEmpty() ? u"" : lines[0]);
    const String text = lines.Size() < 2 ? String() : CleanText(lines[1], kLongestText);
    // The breaks go in after CleanText, which therefore never sees the tags. A reply of "12", then
    // "Full|Wait" on the next line, gives code 12 and "Full<br>Wait".
    return {code, StringUtil::Replace(text, u"|", u"<br>")};
  } catch (const FormatException&) {
    return {HttpError::kNoAnswer, CleanText(reply, kLongestText)};  // somebody else's page
  }
}

// Leaves the stream just behind the status line, so the reader gets content alone. Too short an
// answer throws a plain IOException, which Request doesn't retry and Connect reports as kNoAnswer.
void CheckStatus(InputStream& answer) {
  if (answer.Available() < 2) {
    throw IOException(u"response " + JInteger::ToString(answer.Available()) + u" bytes");
  }
  const ByteArray status = answer.ReadBytes(2);
  answer.Skip(1);  // the end of the line
  if (status == ByteArray{'O', 'K'}) return;
  throw ReadRefusal(FromUtf8(answer.ReadToEnd()));
}

bool AskForRetry(int timesAsked) {
  constexpr int kPause = 500;  // or the question would seem never to have gone
  if (timesAsked > 0) JThread::Sleep(kPause);
  Dialog dialog(Dialog::DIALOG_YESNO, u"接続確認");
  dialog.SetText(
      u"ネットワーク接続に失敗しました。\n"
      u"電波が無いか、通信が許可されていない可能性があります。\n再接続しますか？");
  return dialog.Show() == Dialog::BUTTON_YES;
}

// The answer's content.
ByteArrayInputStream Request(const String& url, const std::optional<ByteArray>& send,
                             Http::Check check, Http::Retry retry) {
  // Each round sends the same address and body again. Refusals and answers that are too short pass
  // through at once, for only NoAnswerException is caught.
  for (int timesAsked = 0;; timesAsked++) {
    try {
      ByteArrayInputStream answer(Exchange(url, send));
      if (check == Http::Check::Status) CheckStatus(answer);
      return answer;
    } catch (const NoAnswerException&) {
      if (retry == Http::Retry::Never || !AskForRetry(timesAsked)) throw;
    }
  }
}

// Runs a request and remembers how it went.
template <class Read>
auto Connect(StringView address, const std::optional<ByteArray>& send, Http::Check check,
             Http::Retry retry, Read read) {
  // An address that has a query already gets the time as one more parameter: "a?id=3" goes on with
  // "&_ts=", a plain "a" with "?_ts=".
  const StringView separator = address.find(u'?') == StringView::npos ? u"?" : u"&";
  const String url =
      String(address).append(separator) + u"_ts=" +
      JCalendar(ClockTime::GetTime(), JTimeZone::GetDefault()).Format("%Y%m%d%H%M%S");
  // Without its query, which may hold somebody's codes.
  if (Config::TRACE_URL) Log::Info(u"[URL] " + url.substr(0, url.find(u'?')));
  try {
    ByteArrayInputStream answer = Request(url, send, check, retry);
    // Reading happens inside the try, so content that can't be read counts as a failed request,
    // and success is remembered only after it.
    auto content = read(answer);
    Remember({});
    return content;
  } catch (const RefusedException& error) {
    Log::Info(u"The server refused a request", error);
    const bool saysWhy = !error.Message().empty();
    Remember(
        {error.code,
         saysWhy ? error.Message() : Language::TranslateText(u"サーバーエラーが発生しました。"),
         url});
    throw;
  } catch (const std::exception&) {
    Remember({HttpError::kNoAnswer,
              Language::TranslateText(u"通信を許可し電波状況<br>を確認して下さい"), url});
    throw;
  }
}

}  // namespace

// The fixed score reply returns before anything is remembered, so GetError still tells of an
// earlier request.
ByteArray Http::Connect(StringView url, const std::optional<ByteArray>& send, Check check,
                        Retry retry) {
  // Nobody keeps these scores any more: every player reads the same.
  if (url.find(u"get_score.php") != StringView::npos) return {'1', '\n', '1', '0', '0'};
  // The namespace is needed: a bare Connect would find this class's own method.
  return brothwick::Connect(url, send, check, retry,
                            [](InputStream& answer) { return answer.ReadToEnd(); });
}

Vector<ByteArray> Http::ConnectParts(StringView url, const std::optional<ByteArray>& send,
                                     Check check, Retry retry) {
  return brothwick::Connect(url, send, check, retry, SplitParts);
}

Vector<ByteArray> Http::SplitParts(InputStream& content) {
  Vector<ByteArray> parts;
  while (content.Available() > 0) {
    // A block that is read as none becomes an empty part, so the parts after it keep their places.
    parts.AddElement(StreamUtil::ReadBlock(content).value_or(ByteArray()));
  }
  return parts;
}

String Http::MakeAddress(StringView server) {
  if (server.ends_with(u'/')) server.remove_suffix(1);
  if (server.empty()) return {};
  // The name ends at the port or folder and is compared whole, so "localhost:80/a" is this
  // machine, while a longer name that merely begins with localhost gets https.
  const StringView name = server.substr(0, server.find_first_of(u":/"));
  const bool isHere = name == u"localhost" || name == u"127.0.0.1";
  return (isHere ? u"http://" : u"https://") + String(server);
}

String Http::FindServer(const std::string& setting) {
  // There is no way back to the plain setting: if the "_dev" one is missing, the address is empty.
  const std::string name = setting + (HasDevelopersServer() ? "_dev" : "");
  return MakeAddress(FromUtf8(host::Host::Get().GetSettings().GetText(name).value_or("")));
}

// The game server's setting alone decides this for every setting that FindServer is asked about.
bool Http::HasDevelopersServer() {
  host::Host& host = host::Host::Get();
  return host.GetOptions().debug &&
         !host.GetSettings().GetText("game_server_dev").value_or("").empty();
}

// Names of players may end in a mark of their own, which no server is told.
String Http::MakeQuery(StringView name, StringView value) {
  // Marks go before the test for emptiness, so a value of nothing else yields no parameter. The
  // leading "&" expects an address whose query has begun.
  const String text = StringUtil::Replace(value, u"\b", u"");
  return text.empty() ? String() : u"&" + String(name) + u"=" + URLEncoder::Encode(text);
}

// A number is never left out: 0 is sent as "0".
String Http::MakeQuery(StringView name, int64_t value) {
  return MakeQuery(name, JLong::ToString(value));
}

HttpError Http::GetError() {
  if (ownError) return *ownError;
  const std::lock_guard lock(latestErrorMutex);
  return latestError;
}

HttpError Http::PopError() {
  const HttpError error = GetError();
  // Emptied but not unset, so this thread goes on being told of its own requests only.
  if (ownError) ownError = HttpError();
  // Taken only after GetError has returned, since that may lock the same mutex, which can't be
  // locked twice by one thread.
  const std::lock_guard lock(latestErrorMutex);
  latestError = {};
  return error;
}

}  // namespace brothwick
