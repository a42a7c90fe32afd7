#pragma once

#include <functional>
#include <string>

#include "publisher/core/LoginSettings.h"
#include "publisher/net/BigNumber.h"
#include "publisher/net/Packet.h"
#include "publisher/net/PacketCrypt.h"
#include "tools/server/Listener.h"

namespace brothwick {

// Stands in for the publisher's login and game server, for one player at a time. It has no thread
// of its own: somebody lets it answer now and then.
class LoginServer {
 public:
  // Listens on a free port of this machine. What it shares with the client stands in the settings,
  // where that port is entered.
  explicit LoginServer(LoginSettings& settings);
  ~LoginServer();
  LoginServer(const LoginServer&) = delete;
  LoginServer& operator=(const LoginServer&) = delete;

  // Answers all that has come, or comes within so many milliseconds.
  void Answer(int patience = 0);

  // Sees a request first, and returns true when that was the answer.
  std::function<bool(const Packet& request)> answerInstead;
  std::function<void()> afterEntry;  // the player has just been let in
  void Send(const Packet& packet);
  void SendBytes(const std::string& bytes);
  void HangUp();

  bool isFirstEntry = false;               // then the player has no role yet
  sg::LS2C_Login_Game_Notify_Res notices;  // for every player who logs in

  // Both sides of the talk as they travel, a frame a line: "> 09000000…" is the client's.
  std::vector<std::string> talk;

 private:
  void Receive();
  void AnswerRequest(const Packet& request);
  void SendChallenge();
  void CheckProof(const sg::C2LS_Login_Proof_Req& proof);
  BigNumber GetVerifier() const;
  BigNumber GetPublicNumber() const;
  void StartCrypt();

  const LoginSettings& settings_;
  const Listener listener_;
  int client_ = -1;
  std::string received_;
  std::optional<PacketCrypt> crypt_;
  std::vector<uint8_t> sessionKey_;
};

}  // namespace brothwick
