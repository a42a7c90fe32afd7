/*
 * Remembers in the settings which requests a start has made, so that the next one can fetch the
 * replies together. Start sends the stored list and opens the exchange; TakeReply hands out the
 * replies and notes what is asked now; End closes it and stores the new list. The mutex guards the
 * lists and the open state, but isn't held while the batch is on its way or the settings are
 * written.
 */
#include "online/server/RequestBatch.h"

#include <algorithm>

#include "framework/app/IApplication.h"
#include "framework/io/SaveArchive.h"
#include "framework/io/SaveVersion.h"
#include "host/Settings.h"
#include "online/server/RequestAddress.h"
#include "runtime/util/Base64.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

constexpr const char* kSetting = "BATCH_CONNECTION";

// Requests that are the same at every start. Counters are not: last time's would count twice.
constexpr struct {
  StringView begin;
  bool isKept = false;  // also after a start that didn't ask
} kRequests[] = {
    {u"login.php?userid="},       {u"appli.php?mode=update"},      {u"regist_friend.php"},
    {u"friend_get.php"},          {u"friend_random.php"},          {u"gamedata.php?mode=get"},
    {u"arena_log.php?mode=list"}, {u"lineup.php?mode=list", true},
};

auto FindRequest(StringView readableUrl) {
  // The query is cut off first, so that a slash within it isn't taken for the end of the folder.
  // An unknown request gives std::end(kRequests).
  const StringView script = readableUrl.substr(0, readableUrl.find(u'?'));
  const StringView request = readableUrl.substr(script.rfind(u'/') + 1);
  return std::ranges::find_if(kRequests,
                              [&](const auto& known) { return request.starts_with(known.begin); });
}

host::Settings& GetSettings() { return host::Host::Get().GetSettings(); }

}  // namespace

void RequestBatch::Start(const IsOurs& isOurs, const Send& send) {
  Vector<Command> commands;
  for (const Command& command : IApplication::GetCurrentApp()->RunOnUiThread(LoadLastStart)) {
    if (isOurs(command.readable)) commands.AddElement(command);
  }
  // Without a stored list nothing is sent, but the exchange still opens, so that this start is
  // noted for the next.
  if (!commands.IsEmpty()) {
    ByteArrayOutputStream batch;
    SaveArchive ar(batch);
    ar(commands.Size());
    for (Command& command : commands) ar(command.url, command.body);
    const Vector<ByteArray> replies = send(batch.ToByteArray());
    // Replies belong to the commands by position. When fewer come back, the remaining commands
    // have none, and TakeReply finds nothing for them.
    const int count = std::min(replies.Size(), commands.Size());
    for (int i = 0; i < count; i++) commands[i].reply = replies[i];
  }
  // Not reached when the batch fails with an exception. A first Start then leaves the exchange
  // closed, and End keeps the stored list as it was.
  const std::lock_guard lock(mutex_);
  last_ = std::move(commands);
  now_.RemoveAllElements();
  isOpen_ = true;
}

std::optional<ByteArray> RequestBatch::TakeReply(StringView url,
                                                 const std::optional<ByteArray>& body) {
  const std::lock_guard lock(mutex_);
  if (!isOpen_) return {};
  const auto isThis = [&](const Command& command) { return command.Is(url, body); };
  const String readable = RequestAddress::DecodeUrl(url);
  const bool isRepeated = FindRequest(readable) != std::end(kRequests);
  // Noted whether or not a reply is at hand, as the next start will want it again. The same
  // address with the same body is noted once.
  if (isRepeated && std::ranges::none_of(now_, isThis)) {
    now_.AddElement({.url = String(url), .readable = readable, .body = body});
  }
  const auto known = std::ranges::find_if(last_, isThis);
  // Takes the reply out of the list: asking the same again finds none.
  return known == last_.end() ? std::nullopt : std::exchange((*known).reply, std::nullopt);
}

void RequestBatch::End() {
  Vector<Command> commands;
  {
    const std::lock_guard lock(mutex_);
    // A second End, or one without a successful Start, must not replace the stored list.
    if (!std::exchange(isOpen_, false)) return;
    commands = now_;
    for (const Command& command : last_) {
      const auto request = FindRequest(command.readable);
      // Compares the kind of request, not the address: if "lineup.php?mode=list" was asked with
      // other parameters this time, the old one is dropped. If it wasn't asked at all, the old one
      // is kept for another start.
      const bool isAsked = std::ranges::any_of(
          now_, [&](const Command& other) { return FindRequest(other.readable) == request; });
      if (request != std::end(kRequests) && request->isKept && !isAsked) {
        commands.AddElement(command);
      }
    }
  }
  IApplication::GetCurrentApp()->RunOnUiThread([&] { Store(commands); });
}

// A stored list that makes no sense is none.
Vector<RequestBatch::Command> RequestBatch::LoadLastStart() {
  const std::optional<std::string> stored = GetSettings().GetText(kSetting);
  const std::optional<ByteArray> bytes = Base64::Decode(FromUtf8(stored.value_or("")));
  Vector<Command> commands;
  if (!bytes || bytes->Length() == 0) return commands;
  try {
    ByteArrayInputStream stream(bytes->Span());
    LoadArchive(stream, kSaveVersion).List(commands);
    return commands;
  } catch (const std::exception& error) {
    Log::Info(u"The requests of the last start are lost", error);
    // A new list, as the one above may be half filled when reading fails.
    return {};
  }
}

void RequestBatch::Store(Vector<Command>& commands) {
  ByteArrayOutputStream stream;
  SaveArchive(stream).List(commands);
  GetSettings().SetText(kSetting, ToUtf8(Base64::Encode(stream.ToByteArray().Span())));
}

}  // namespace brothwick
