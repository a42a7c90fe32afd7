/*
 * Gives callers the client that was set, or else a plain ServerClient whose Connect throws, so
 * that nobody has to test for null.
 */
#include "framework/app/ServerClient.h"

#include <atomic>

#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

std::atomic<ServerClient*> instance = nullptr;

}  // namespace

ServerClient& ServerClient::GetInstance() {
  // Never deleted, so it stays usable while other statics are destroyed.
  static ServerClient& standIn = *new ServerClient;
  ServerClient* client = instance;
  return client ? *client : standIn;
}

ByteArray ServerClient::Connect(StringView request, const std::optional<ByteArray>&) {
  throw IOException(u"There is no server to ask for " + String(request));
}

void ServerClient::SetInstance(Ptr<ServerClient> client) { instance = client.get(); }

}  // namespace brothwick
