#include "framework/app/ServerClient.h"

#include <atomic>

namespace brothwick {
namespace {

std::atomic<ServerClient*> instance = nullptr;

}  // namespace

ServerClient& ServerClient::GetInstance() {
  static ServerClient& standIn = *new ServerClient;
  ServerClient* client = instance;
  return client ? *client : standIn;
}

void ServerClient::SetInstance(Ptr<ServerClient> client) { instance = client.get(); }

}  // namespace brothwick
