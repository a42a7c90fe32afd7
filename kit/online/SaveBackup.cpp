/*
 * Sends backups from a step that runs once a frame. Update first finishes an upload that is over,
 * then waits out any pause, marks a backup as due when its interval has passed, and begins one if
 * the mark is set. The mark, the interval and the times lie in the settings and so outlive the
 * program, while the pause and the count of failures don't. Begin makes and packs the data itself
 * and leaves only the sending to an Errand, whose result End turns into new times or another try.
 */
#include "kit/online/SaveBackup.h"

#include <algorithm>

#include "framework/io/Compressor.h"
#include "framework/io/Http.h"
#include "host/Clock.h"
#include "host/Host.h"
#include "host/Settings.h"
#include "online/server/MivraBase.h"
#include "runtime/compat/JRandom.h"
#include "runtime/util/ClockTime.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

constexpr const char* kAuto = "BACKUP_AUTO";          // 1 unless the player is against it
constexpr const char* kInterval = "BACKUP_INTERVAL";  // seconds, like all times here
constexpr const char* kReserve = "BACKUP_RESERVE";    // 1: a backup is due
constexpr const char* kLastTime = "BACKUP_LASTTIME";  // when the interval began
constexpr const char* kLastDate = "BACKUP_LASTDATE";  // of the last backup
constexpr std::array<uint8_t, 3> kPacked = {'Z', 'I', 'P'};

host::Settings& GetSettings() { return host::Host::Get().GetSettings(); }
int64_t GetSeconds() { return ClockTime::GetTime() / 1000; }

// The backup server says which of its like keeps this player's data. Only a plain name may come.
String FindServer(MivraBase& client) {
  // This server is asked for the name and is also the one used when the reply is empty.
  const String server = client.GetCaller().backupServer;
  const ByteArray reply = client.Connect(server + u"/cgi/server.php?userid=" + client.GetUserId());
  const String name = FromUtf8(reply.Span());
  // A slash, a capital or a line break in the reply is enough to refuse it, and the upload then
  // fails.
  const bool isPlain =
      name.find_first_not_of(u"abcdefghijklmnopqrstuvwxyz0123456789-.:") == name.npos;
  if (!isPlain) throw IOException(u"No name of a server: " + name);
  return name.empty() ? server : Http::MakeAddress(name);
}

// A failure leaves as an exception, so true only tells that the request came to its end.
bool Send(MivraBase& client, const ByteArray& data) {
  client.Connect(FindServer(client) + u"/cgi/savedata.php?mode=set", data);
  return true;
}

}  // namespace

void SaveBackup::SetMethod(Method method) {
  constexpr int64_t kDay = 24 * 60 * 60 * 1000;
  SetMethod(std::move(method), 3 * kDay + JRandom().NextInt() % (4 * kDay));
}

// An interval that has begun goes on, however often the program starts meanwhile.
void SaveBackup::SetMethod(Method method, int64_t interval) {
  method_ = std::move(method);
  interval_ = interval;
  // Without a stored interval none is running: either this is the first start or ReserveInTime has
  // deleted the last one.
  const bool isFresh = !GetSettings().GetText(kInterval);
  if (interval > 0 && isFresh) GetSettings().SetNumber(kInterval, interval / 1000);
}

void SaveBackup::Reserve() { GetSettings().SetNumber(kReserve, 1); }

int64_t SaveBackup::GetLastTime() const { return GetSettings().GetNumber(kLastDate, 0) * 1000; }

void SaveBackup::Update() {
  // Comes first, so that the pause set by End already holds back the rest of this call.
  if (upload_ && upload_->IsOver()) End();
  const bool isReady = method_ && client_.IsLogin() && !upload_;
  if (!isReady || host::Host::Get().GetClock().Elapsed() < pauseEnd_) return;
  ReserveInTime();
  if (GetSettings().GetNumber(kReserve, 0) == 1) Begin();
}

void SaveBackup::ReserveInTime() {
  host::Settings& settings = GetSettings();
  if (interval_ <= 0 || settings.GetNumber(kAuto, 1) != 1) return;
  const int64_t now = GetSeconds();
  // Without a stored time the default makes this -1, so a first run takes the same way as a clock
  // set back: the interval begins now.
  const int64_t elapsed = now - settings.GetNumber(kLastTime, now + 1);
  if (elapsed < 0) return settings.SetNumber(kLastTime, now);  // a first time, or a clock set back
  if (elapsed <= settings.GetNumber(kInterval, interval_ / 1000)) return;
  settings.SetNumber(kLastTime, now);
  // The next start of the program may then store a new interval; until then interval_ serves in
  // its place.
  settings.Delete(kInterval);
  Reserve();
}

void SaveBackup::Begin() {
  std::optional<ByteArray> data;
  try {
    data = method_();
  } catch (const std::exception& error) {
    Log::Info(u"There is nothing to back up", error);
  }
  // Nothing to keep and a method that throws are treated alike: the mark stays, and the method is
  // asked again after 30 seconds.
  if (!data) return Pause(30);
  // Deleted before the upload starts, so a Reserve during it sets the mark anew and leads to
  // another backup afterwards.
  GetSettings().Delete(kReserve);
  upload_.emplace([&client = client_, data = Compress(*data)] { return Send(client, data); });
}

void SaveBackup::End() {
  const bool isGood = upload_->GetResult().has_value();
  upload_.reset();
  if (isGood) {
    failures_ = 0;
    GetSettings().SetNumber(kLastDate, GetSeconds());
    // The interval starts over from any backup that succeeded, also from one the player asked for.
    GetSettings().SetNumber(kLastTime, GetSeconds());
    return Pause(3 * 60);
  }
  Reserve();
  constexpr int kMinutes[] = {5, 10, 30, 60};
  // Failures in a row wait 5, 10, 30 and then 60 minutes for each further one; only a success
  // starts again at 5.
  Pause(60 * kMinutes[std::min<size_t>(failures_++, std::size(kMinutes) - 1)]);
}

void SaveBackup::Pause(int64_t seconds) {
  pauseEnd_ = host::Host::Get().GetClock().Elapsed() + seconds * 1000;
}

ByteArray SaveBackup::Compress(const ByteArray& data) {
  const ByteArray packed = Compressor::Compress(data.Span());
  // Data that packing doesn't shorten go without a mark: 100 bytes that pack to 100 stay as they
  // are.
  if (packed.Length() >= data.Length()) return data;
  ByteArrayOutputStream marked;
  marked.Write(kPacked);
  marked.Write(packed.Span());
  return std::move(marked).ToByteArray();
}

ByteArray SaveBackup::Expand(const ByteArray& data) {
  // The length is tested first, since first() needs at least three bytes to be there.
  const bool isPacked = data.Length() > std::ssize(kPacked) &&
                        std::ranges::equal(data.Span().first(kPacked.size()), kPacked);
  return isPacked ? Compressor::Expand(data.Span().subspan(kPacked.size())) : data;
}

}  // namespace brothwick
