/*
 * Plays the server's side of a login and of the first requests after it, with fixed values. Answer
 * drives it all: it takes in a new client, gathers bytes in received_, cuts frames out of them and
 * leaves the reply to answerInstead or AnswerRequest. CheckProof computes the session key that
 * StartCrypt uses, so the proof has to come before the entry or a reconnection. From then on the
 * lengths of frames travel encrypted in both directions.
 */
#include "tools/server/LoginServer.h"

#include <netinet/in.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>
#include <utility>

#include "publisher/net/SecureRemotePassword.h"
#include "runtime/compat/Text.h"
#include "runtime/util/EncodeUtil.h"
#include "runtime/util/Hex.h"
#include "runtime/util/MD5.h"

namespace brothwick {
namespace {

using enum PacketOpcode;
using Srp = SecureRemotePassword;

// Four bytes of length and two of opcode, both little-endian. The length counts the header too: a
// body of three bytes gives 9, which travels as 09000000 while nothing is encrypted.
constexpr size_t kHeaderSize = 6;

// An honest server draws both anew for each login. This one says the same every time.
const std::vector<uint8_t> kSalt =
    *Hex::Decode("00112233445566778899aabbccddeeff00112233445566778899aabbccddeeff");
const std::vector<uint8_t> kSecret =
    *Hex::Decode("2122232425262728292a2b2c2d2e2f303132333435363738393a3b3c3d3e3f40");

std::string Describe(char speaker, std::string_view frame) {
  std::string digits = Hex::Encode(AsBytes(frame));
  for (char& digit : digits) digit = static_cast<char>(std::toupper(digit));
  return std::string{speaker, ' '} + digits;
}

template <class Message>
Message Granted(Message message = {}) {
  message.errorCode = sg::kSuccess;
  return message;
}

}  // namespace

LoginServer::LoginServer(LoginSettings& settings) : settings_(settings) {
  // The client reads these settings as well and so learns where to connect.
  settings.server = "127.0.0.1";
  settings.port = listener_.port;
}

LoginServer::~LoginServer() { HangUp(); }

void LoginServer::HangUp() {
  // The number is reset as it is closed, so a second call does nothing.
  if (client_ >= 0) close(std::exchange(client_, -1));
}

void LoginServer::Answer(int patience) {
  // Without a client its number is -1, an entry that poll passes over.
  pollfd sockets[] = {{listener_.socket, POLLIN, 0}, {client_, POLLIN, 0}};
  // Waits once at most, for a new client or for more bytes. When the time is up, the code below
  // just finds nothing to do.
  poll(sockets, 2, patience);
  if (sockets[0].revents) {
    // A new client takes the place of the old one. Leftover bytes and encryption belong to the old
    // connection and go with it, but sessionKey_ stays, so that a reconnection needs no new proof.
    HangUp();
    client_ = accept(listener_.socket, nullptr, nullptr);
    const int isOn = 1;
    // Lets small frames leave at once instead of being gathered.
    setsockopt(client_, IPPROTO_TCP, TCP_NODELAY, &isOn, sizeof isOn);
    received_.clear();
    crypt_.reset();
  }
  Receive();
  while (received_.size() >= kHeaderSize) {
    // On one machine a frame comes at once.
    std::string length = received_.substr(0, 4);
    const std::span bytes(reinterpret_cast<uint8_t*>(length.data()), 4);
    // Decrypts the copy alone, so the frame noted in the talk keeps its length as it travelled.
    if (crypt_) crypt_->Decrypt(bytes);
    const size_t size = EncodeUtil::FromBytes<uint32_t>(bytes, std::endian::little);
    // A length below the header's own size, or beyond what has arrived, ends the connection. The
    // rest of a frame isn't waited for.
    if (size < kHeaderSize || size > received_.size()) return HangUp();
    const std::string frame = received_.substr(0, size);
    received_.erase(0, size);
    talk.push_back(Describe('>', frame));
    const auto opcode =
        EncodeUtil::FromBytes<PacketOpcode>(AsBytes(frame).subspan(4), std::endian::little);
    const Packet request(opcode, frame.substr(kHeaderSize));
    if (!answerInstead || !answerInstead(request)) AnswerRequest(request);
  }
}

void LoginServer::Receive() {
  char buffer[4096];
  for (ssize_t count; client_ >= 0; received_.append(buffer, static_cast<size_t>(count))) {
    count = recv(client_, buffer, sizeof buffer, MSG_DONTWAIT);
    // 0 means that the client has closed the connection. A negative count mostly means that
    // nothing more is waiting, and the connection stays.
    if (count == 0) HangUp();
    if (count <= 0) return;
  }
}

void LoginServer::Send(const Packet& packet) {
  std::string frame(kHeaderSize, '\0');
  const std::span header(reinterpret_cast<uint8_t*>(frame.data()), kHeaderSize);
  EncodeUtil::ToBytes(static_cast<uint32_t>(kHeaderSize + packet.body.size()), header.first<4>(),
                      std::endian::little);
  EncodeUtil::ToBytes(packet.opcode, header.subspan<4, 2>(), std::endian::little);
  // Just the length is encrypted, as Answer decrypts just the length. This comes before SendBytes,
  // so the talk shows the frame as it travels.
  if (crypt_) crypt_->Encrypt(header.first(4));
  SendBytes(frame + packet.body);
}

void LoginServer::SendBytes(const std::string& bytes) {
  talk.push_back(Describe('<', bytes));
  if (send(client_, bytes.data(), bytes.size(), MSG_NOSIGNAL) < 0) HangUp();
}

void LoginServer::AnswerRequest(const Packet& request) {
  switch (request.opcode) {
    case VERIFY_SESSION_REQ: {
      auto answer = Granted<sg::LS2C_Verify_Session_Res>();
      answer.cuid = "u1";
      return Send({request.opcode, answer});
    }
    case LOGIN_CHALLENGE_REQ: return SendChallenge();
    case LOGIN_PROOF_REQ: return CheckProof(request.Read<sg::C2LS_Login_Proof_Req>());
    case CONFORM_SERVER_REQ: {
      auto answer = Granted<sg::LS2C_Confirm_Server_Res>();
      answer.serverID = 1;
      answer.versionNum = "1";
      return Send({request.opcode, answer});
    }
    case C2GS_LOGIN_GAME_SERVER_REQ: {
      auto answer = Granted<sg::GS2C_Enter_Game_Res>();
      answer.isFirst = isFirstEntry;
      if (!isFirstEntry)
        answer.playerRole = {.roleId = 1001, .roleName = "A", .currTime = 1700000000};
      // On a new connection this answer still goes out with a plain length, and encryption begins
      // with the next frame, so the order matters. By the time afterEntry runs, whatever it sends
      // is encrypted.
      Send({request.opcode, answer});
      StartCrypt();
      if (afterEntry) afterEntry();
      return;
    }
    case C2GS_RECONNECT_REQ:
      // As with the entry, the answer goes first and encryption follows.
      Send({request.opcode, Granted<sg::GS2C_Reconnection_Res>()});
      return StartCrypt();
    case C2GS_OSS_GET_BUCKET_KEY_REQ: {
      auto answer = Granted<sg::GS2C_OSS_Get_Bucket_Key_Res>();
      for (const int32_t type : {1, 2}) {
        answer.userBucketKeys.push_back({type, "", "id", "secret", "token"});
      }
      return Send({request.opcode, answer});
    }
    case C2GS_OSS_GET_BUCKET_REQ: {
      auto answer = Granted<sg::GS2C_OSS_Get_Bucket_Res>();
      answer.userBuckets.push_back({.operateId = 7,
                                    .bucket = "bk",
                                    .objKey = "a/b/25_1001_slotNum3",
                                    .gold = 500,
                                    .fname = "n"});
      return Send({request.opcode, answer});
    }
    // Any other request gets a bare success under its own opcode.
    default: return Send({request.opcode, Granted<sg::Answer>()});
  }
}

// The server's half of the proof. It knows x alone, never the password.
void LoginServer::SendChallenge() {
  auto answer = Granted<sg::LS2C_Login_Challenge_Res>();
  answer.salt = kSalt;
  answer.b = GetPublicNumber().ToBytes();
  Send({LOGIN_CHALLENGE_REQ, answer});
}

void LoginServer::CheckProof(const sg::C2LS_Login_Proof_Req& proof) {
  // The scrambler is a hash of both public numbers, so it changes with the client's number
  // although the server's stays the same.
  const BigNumber a(*proof.a), scrambler = Srp::Hash({*proof.a, GetPublicNumber().ToBytes()});
  const BigNumber base = a * GetVerifier().ToPower(scrambler, Srp::kModulus);
  // Computes (a * v^u)^b mod N, with v the verifier, u the scrambler and b the secret. A client
  // with the same password reaches the same value by its own formula, so the key itself isn't
  // sent.
  sessionKey_ = base.ToPower(BigNumber(kSecret), Srp::kModulus).ToBytes();
  const auto expected = Srp::Hash({*proof.a, GetPublicNumber().ToBytes(), sessionKey_}).ToBytes();
  auto answer = Granted<sg::LS2C_Login_Proof_Res>();
  if (expected != *proof.m1) answer.errorCode = 10051;
  // Shows the client in turn that the server has reached the same key.
  answer.m2 = Srp::Hash({*proof.a, *proof.m1, sessionKey_}).ToBytes();
  answer.accountID = 1001;
  Send({LOGIN_PROOF_REQ, answer});
  // The notices follow without being asked for, after the answer to the proof.
  Send({ALL_GAME_BULLETIN_BOARD, Granted(notices)});
}

BigNumber LoginServer::GetVerifier() const {
  // With the device ID "abcdef" and the salt "s" the text is "abcdefsbcd". The client has to
  // derive its password the same way, or CheckProof finds another m1 than expected.
  const std::string text =
      settings_.deviceId + settings_.passwordSalt + settings_.deviceId.substr(1, 3);
  const std::string password = ToUtf8(MD5::GetValue(AsBytes(text)));
  // The salt hashed here is the one SendChallenge sends. The verifier is the generator raised to
  // this x.
  const BigNumber x = Srp::Hash({BigNumber(kSalt).ToBytes(), AsBytes(password)});
  return Srp::kGenerator.ToPower(x, Srp::kModulus);
}

BigNumber LoginServer::GetPublicNumber() const {
  // This is (k * v + g^b) mod N. SendChallenge and CheckProof each compute it anew, which works
  // because salt and secret are constants. A secret drawn for each login would have to be kept
  // between the two.
  return (Srp::kMultiplier * GetVerifier() +
          Srp::kGenerator.ToPower(BigNumber(kSecret), Srp::kModulus)) %
         Srp::kModulus;
}

// What the client hides by one key, the server reads by it.
void LoginServer::StartCrypt() {
  crypt_.emplace(sessionKey_, settings_.seedKeyIn, settings_.seedKeyOut);
}

}  // namespace brothwick
