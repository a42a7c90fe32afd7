#pragma once

#include "framework/app/ServerClient.h"

namespace brothwick {

// Moves a save to another device: this one sends it and gets a code; the other one fetches it with
// that code, then says whether it has arrived. Each call blocks and fails as requests do.
namespace Migration {

constexpr int MIGRATION_NONE = -1, MIGRATION_START = 0, MIGRATION_COMPLETE = 1;

String Start(ServerClient& client, const ByteArray& data);  // the code
ByteArray Read(ServerClient& client, StringView code);
int Complete(ServerClient& client, StringView code);
int Cancel(ServerClient& client, StringView code);
int GetState(ServerClient& client, StringView code);

}  // namespace Migration
}  // namespace brothwick
