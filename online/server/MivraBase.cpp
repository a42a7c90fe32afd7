#include "online/server/MivraBase.h"

#include "framework/app/IApplication.h"
#include "framework/io/Http.h"
#include "framework/io/SaveVersion.h"
#include "framework/io/StreamUtil.h"
#include "runtime/compat/JLocale.h"
#include "runtime/compat/JThread.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/ClockTime.h"
#include "runtime/util/Log.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

constexpr int kInstallationBits = 0xFFFF;
constexpr int8_t kManyRecords = 1;  // a single one begins with 0

// Lets one thread through at a time. It waits without a lock: on the silent host only a thread that
// sleeps or waits hands on its turn.
class Gate {
 public:
  explicit Gate(std::atomic<bool>& isBusy) : isBusy_(isBusy) {
    while (isBusy_.exchange(true)) {
      JThread::WaitUntil([&isBusy] { return !isBusy; });
    }
  }
  ~Gate() { isBusy_ = false; }
  Gate(const Gate&) = delete;
  Gate& operator=(const Gate&) = delete;

 private:
  std::atomic<bool>& isBusy_;
};

// In milliseconds since 1970. The player's games note it, and no calendar could read some times
// back: such a game would never open again.
int64_t ReadTime(StringView text) {
  constexpr int64_t kDay = 24 * 60 * 60 * 1000, kEnd = 365'000 * kDay;
  const int64_t time = JLong::ParseLong(text);
  if (time < 0 || time > kEnd) throw FormatException(u"No time of ours: " + String(text));
  return time;
}

// A server is still the same behind another port, but not when it is there for developers.
String FindName(const Caller& caller) {
  StringView address = caller.gameServer;
  const size_t scheme = address.find(u"://");
  if (scheme != address.npos) address.remove_prefix(scheme + 3);
  const size_t folder = std::min(address.find(u'/'), address.size());
  return String(address.substr(0, std::min(address.find(u':'), folder))) +
         String(address.substr(folder)) + (caller.isDeveloper ? u" for developers" : u"");
}

// What a login tells, read whole before any of it counts.
struct LoginReply {
  explicit LoginReply(const ByteArray& reply) {
    constexpr int kLongest = 4096;
    if (reply.Length() > kLongest) throw FormatException(u"No login tells that much");
    const Vector<String> lines = StringUtil::Split(FromUtf8(reply.Span()), u"\n");
    latestVersion = JInteger::ParseInt(lines[0]);
    time = ReadTime(lines[1]);
    userId = lines[2];
    friendId = lines[3];
    if (!IsPlayerId(userId) || !IsPlayerId(friendId))
      throw FormatException(u"No player has such an id");
    JInteger::ParseInt(lines[4]);  // the package's number, which nobody needs
    constexpr int kArguments = 6;
    if (lines.Size() > kArguments) {
      arguments = StringUtil::Split(lines[kArguments], u",", {.trim = false});
    }
  }

  int latestVersion;
  int64_t time;
  String userId, friendId;
  std::optional<Vector<String>> arguments;
};

}  // namespace

void MivraBase::TryStep(StringView failure, const std::function<void()>& step) {
  try {
    step();
  } catch (const ThreadInterruptedException&) {
    throw;
  } catch (const std::exception& error) {
    Log::Info(failure, error);
  }
}

MivraBase::MivraBase(Caller caller) : caller_(std::move(caller)), server_(FindName(caller_)) {}

String MivraBase::GetUserId() const {
  const std::lock_guard lock(mutex_);
  return record_.identity.userId;
}

String MivraBase::GetFriendId() const {
  const std::lock_guard lock(mutex_);
  return record_.identity.friendId;
}

int MivraBase::GetStartCount() const {
  const std::lock_guard lock(mutex_);
  return record_.startCount;
}

String MivraBase::GetArgument(int index) const {
  const std::lock_guard lock(mutex_);
  return arguments_.HasIndex(index) ? arguments_[index] : String();
}

int MivraBase::GetArgumentInt(int index) const {
  constexpr StringView kHex = u"0x";
  const String argument = GetArgument(index);
  if (const auto number = JInteger::TryParseInt(argument)) return *number;
  if (!argument.starts_with(kHex)) return 0;
  return JInteger::TryParseInt(StringUtil::Trim(argument.substr(kHex.size())), 16).value_or(0);
}

String MivraBase::MakeUrl(StringView request, const std::optional<ByteArray>& send) const {
  Caller caller = caller_;
  caller.userId = GetUserId();
  return RequestAddress::MakeUrl(caller, request, send);
}

ByteArray MivraBase::Connect(StringView request, const std::optional<ByteArray>& send) {
  ConnectLogin();
  ByteArray reply = HttpConnect(request, send);
  Connected();
  return reply;
}

Vector<ByteArray> MivraBase::ConnectParts(StringView request,
                                          const std::optional<ByteArray>& send) {
  ByteArrayInputStream content(Connect(request, send));
  return Http::SplitParts(content);
}

ByteArray MivraBase::ConnectPHP(StringView request) {
  return Http::Connect(RequestAddress::MakePlainUrl(caller_, request), {}, Http::Check::None);
}

Vector<ByteArray> MivraBase::ConnectLangPackLib() {
  return ConnectParts(caller_.commonServer + u"/com/cgi/langpack.php?mode=lib" +
                      Http::MakeQuery(u"lang", JLocale::GetDefault().ToString()));
}

ByteArray MivraBase::HttpConnect(StringView request, const std::optional<ByteArray>& send) {
  const String url = MakeUrl(request, send);
  // A refusal in the batch is worth another question.
  constexpr std::array<uint8_t, 3> kGood = {'O', 'K', '\n'};
  const std::optional<ByteArray> reply = batch_.TakeReply(url, send);
  if (reply && reply->Length() >= std::ssize(kGood) &&
      std::ranges::equal(reply->Span().first(kGood.size()), kGood)) {
    return ByteArray(reply->Span().subspan(kGood.size()));
  }
  return Http::Connect(url, send);
}

// What another server was asked, or this one before it knew the player, is nothing to it.
void MivraBase::StartConnectBatching() {
  const String asker = u"userid=" + GetUserId() + u"&";
  const auto isOurs = [&](StringView url) {
    const bool isHere =
        url.starts_with(caller_.gameServer + u"/") || url.starts_with(caller_.commonServer + u"/");
    return isHere && url.find(asker) != url.npos;
  };
  batch_.Start(isOurs, [this](const ByteArray& batch) {
    return Http::ConnectParts(MakeUrl(u"batch.php", batch), batch);
  });
}

// The first login of an installation gives it an identity: two at once would give two.
void MivraBase::ConnectLogin() {
  if (login_) return;
  const Gate gate(isLoggingIn_);
  if (login_) return;
  const LoginReply reply(HttpConnect(u"login.php?" + Http::MakeQuery(u"userid", GetUserId()) +
                                     Http::MakeQuery(u"c", JLocale::GetDefault().country) +
                                     Http::MakeQuery(u"pkg", caller_.package)));
  {
    const std::lock_guard lock(mutex_);
    record_.identity.userId = reply.userId;
    record_.identity.friendId = reply.friendId;
    record_.identity.accountType = caller_.isDeveloper ? Identity::Development : Identity::Public;
    if (reply.arguments) arguments_ = *reply.arguments;
  }
  latestVersion_ = reply.latestVersion;
  ClockTime::SetTime(reply.time);
  login_ = true;
  SetReserveSave(ReservedSave::System);
}

void MivraBase::ConnectTime() {
  ClockTime::SetTime(ReadTime(FromUtf8(HttpConnect(u"time.php").Span())));
}

void MivraBase::ConnectVersion() {
  latestVersion_ = JInteger::ParseInt(FromUtf8(HttpConnect(u"version.php").Span()));
}

void MivraBase::Connected() {
  TryStep(u"The counters were not sent", [this] { ConnectAccessCounter(); });
  TryStep(u"What waits was not sent", [this] { ExecuteConnectTask(); });
}

void MivraBase::AccessCounter(CounterType type, StringView name, int64_t times) {
  const std::lock_guard lock(mutex_);
  record_.accessCounters[type].Add(name, times);
}

void MivraBase::ConnectAccessCounter() {
  Report(ACCESSCOUNT_COMMON, u"counter.php");
  Report(ACCESSCOUNT_USER, u"user_counter.php");
}

// What is counted while the report is on its way comes with the next one; what a failed report
// said comes with it.
void MivraBase::Report(CounterType type, const String& script) {
  AccessCounters counters;
  {
    const std::lock_guard lock(mutex_);
    counters = std::exchange(record_.accessCounters[type], {});
  }
  if (counters.IsEmpty()) return;
  try {
    HttpConnect(script + u"?" + Http::MakeQuery(u"values", counters.ToString()));
  } catch (...) {
    const std::lock_guard lock(mutex_);
    counters.Add(record_.accessCounters[type]);
    record_.accessCounters[type] = counters;
    throw;
  }
  SetReserveSave(ReservedSave::System);  // or the next start reports them once more
}

void MivraBase::ConnectLater(StringView request, const ByteArray& send, int attempts) {
  ConnectTask task{.url = MakeUrl(request, send),
                   .send = send,
                   .time = ClockTime::GetTime(),
                   .countMax = static_cast<int8_t>(std::min(attempts, ConnectTask::kMostLimit))};
  const std::lock_guard lock(mutex_);
  record_.connectTasks.Add(std::move(task));
}

void MivraBase::SetReserveSave(ReservedSave save) {
  const std::lock_guard lock(mutex_);
  reservedSave_ = std::max(reservedSave_, save);
}

ReservedSave MivraBase::TakeReservedSave() {
  const std::lock_guard lock(mutex_);
  return std::exchange(reservedSave_, ReservedSave::None);
}

bool MivraBase::HasAsyncConnects() {
  const std::lock_guard lock(mutex_);
  return login_ && record_.connectTasks.Size() > 0;
}

void MivraBase::ExecuteAsyncConnects() { ExecuteConnectTask(); }

// Until the first failure: then the server had better have some peace.
void MivraBase::ExecuteConnectTask() {
  if (!login_) return;
  const Gate gate(isSending_);
  while (true) {
    std::optional<ConnectTask> task;
    {
      const std::lock_guard lock(mutex_);
      task = record_.connectTasks.TryFirst();
    }
    if (!task) return;
    String url = task->url;
    // It may have begun to wait before anybody knew the player.
    if (url.find(u"&userid=") == String::npos) url += u"&userid=" + GetUserId();
    try {
      Http::Connect(url, task->send);
    } catch (const std::exception&) {
      const std::lock_guard lock(mutex_);
      record_.connectTasks.RemoveFirst();
      if (task->MayTryAgain(ClockTime::GetTime())) record_.connectTasks.Add(*task);
      throw;
    }
    const std::lock_guard lock(mutex_);
    record_.connectTasks.RemoveFirst();
  }
}

bool MivraBase::Check(int bit) const {
  const std::lock_guard lock(mutex_);
  return ((record_.flag | gameFlag_) & bit) != 0;
}

void MivraBase::On(int bit) {
  const std::lock_guard lock(mutex_);
  record_.flag |= bit & kInstallationBits;
  gameFlag_ |= bit & ~kInstallationBits;
}

void MivraBase::Off(int bit) {
  const std::lock_guard lock(mutex_);
  record_.flag &= ~bit;
  gameFlag_ &= ~bit;
}

// No server hears of what another one knows: each has a record of its own. What was kept without a
// server, by earlier versions or for a store alone, belongs to the one that is set.
std::optional<ByteArray> MivraBase::ChooseRecord(const ByteArray& block) {
  if (block.Length() == 0 || block[0] != kManyRecords) return block;
  ByteArrayInputStream stream(block.Span());
  LoadArchive ar(stream, kSaveVersion);
  ar.Read<int8_t>();
  ar.List(otherRecords_);
  for (const StringView server : {StringView(server_), StringView()}) {
    const auto found = std::ranges::find(otherRecords_, server, &OtherRecord::server);
    if (found == otherRecords_.end()) continue;
    OtherRecord chosen = std::move(*found);
    otherRecords_.RemoveElementAt(static_cast<int>(found - otherRecords_.begin()));
    return std::move(chosen.record);
  }
  return {};
}

MivraBase::Record MivraBase::ReadRecord(const ByteArray& block) {
  try {
    Record record;
    const ByteArray own = ChooseRecord(block).value_or(ByteArray());
    if (own.Length() == 0) return record;
    ByteArrayInputStream stream(own.Span());
    LoadArchive(stream, kSaveVersion)(record);
    record.flag &= kInstallationBits;
    if (!IsPlayerId(record.identity.userId)) record.identity = {};
    OnLoad(stream);
    return record;
  } catch (const IOException& error) {
    Log::Error(u"The server will take this for another installation", error);
    return {};
  }
}

// The system record is read again whenever the language changes. By then the client knows better.
void MivraBase::LoadSystem(const ByteArray& block) {
  if (std::exchange(isLoaded_, true)) return;
  Record record = ReadRecord(block);
  AccessCounters& counters = record.accessCounters[ACCESSCOUNT_COMMON];
  if (record.startCount == 0) counters.Add(u"first_boot", 1);
  counters.Add(u"boot", 1);
  if (record.startCount < JInteger::MAX_VALUE) record.startCount++;
  const std::lock_guard lock(mutex_);
  record_ = std::move(record);
}

ByteArray MivraBase::WriteSystem() {
  ByteArrayOutputStream own;
  {
    const std::lock_guard lock(mutex_);
    SaveArchive{own}(record_);
  }
  OnWrite(own);
  Vector<OtherRecord> records = otherRecords_;
  records.AddElement({.server = server_, .record = std::move(own).ToByteArray()});
  ByteArrayOutputStream stream;
  SaveArchive ar(stream);
  ar(kManyRecords);
  ar.List(records);
  return std::move(stream).ToByteArray();
}

void MivraBase::NewGame() {
  isPlaying_ = true;
  Off(~kInstallationBits);
  OnNewGame();
}

// In a game that was played without a server there is nothing.
void MivraBase::LoadGame(const ByteArray& block) {
  isPlaying_ = true;
  Off(~kInstallationBits);
  ByteArrayInputStream nothing{ByteArray()};
  if (block.Length() == 0) return OnLoadGame(nothing);
  try {
    ByteArrayInputStream stream(block.Span());
    On(StreamUtil::ReadInt(stream) & ~kInstallationBits);
    OnLoadGame(stream);
  } catch (const IOException& error) {  // it costs no game
    Log::Error(u"What the servers kept in this game can't be read", error);
    OnLoadGame(nothing);
  }
}

ByteArray MivraBase::WriteGame() {
  ByteArrayOutputStream stream;
  {
    const std::lock_guard lock(mutex_);
    StreamUtil::WriteInt(stream, gameFlag_);
  }
  OnWriteGame(stream);
  return std::move(stream).ToByteArray();
}

}  // namespace brothwick
