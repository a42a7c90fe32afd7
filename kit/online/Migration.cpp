/*
 * Moves a save through migration.php: Ask sends a mode with the code, and the functions below turn
 * the reply into the code, the save or a number.
 */
#include "kit/online/Migration.h"

#include "framework/io/Http.h"
#include "kit/online/SaveBackup.h"
#include "runtime/compat/Numbers.h"

namespace brothwick {
namespace {

ByteArray Ask(ServerClient& client, StringView mode, StringView code,
              const std::optional<ByteArray>& send = {}) {
  return client.Connect(
      u"migration.php?" + Http::MakeQuery(u"mode", mode) + Http::MakeQuery(u"pw", code), send);
}

// The reply has to be the bare number, as its whole text is parsed.
int AskNumber(ServerClient& client, StringView mode, StringView code) {
  return JInteger::ParseInt(FromUtf8(Ask(client, mode, code).Span()));
}

}  // namespace

String Migration::Start(ServerClient& client, const ByteArray& data) {
  return FromUtf8(Ask(client, u"start", {}, data).Span());
}

// Expand unpacks only what bears the mark of SaveBackup::Compress. Start sends its data as it gets
// them, so a save sent without packing comes back unchanged.
ByteArray Migration::Read(ServerClient& client, StringView code) {
  return SaveBackup::Expand(Ask(client, u"read", code));
}

int Migration::Complete(ServerClient& client, StringView code) {
  return AskNumber(client, u"complete", code);
}
int Migration::Cancel(ServerClient& client, StringView code) {
  return AskNumber(client, u"cancel", code);
}
int Migration::GetState(ServerClient& client, StringView code) {
  return AskNumber(client, u"state", code);
}

}  // namespace brothwick
