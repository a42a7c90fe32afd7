/*
 * Takes one connection from connecting to open to broken and back, and turns its bytes into
 * packets and packets into bytes. Frame notices when the line has opened or failed; FixedStep
 * counts down to the next attempt, then receives, sends and calls OnStep, in that order. Errors on
 * the way end in ReconnectIn, which throws the whole line_ away with its cipher and half-read
 * frame, while queue_ stays for the next line.
 */
#include "publisher/net/NetManager.h"

#include "host/Host.h"
#include "host/WebRequest.h"
#include "runtime/util/EncodeUtil.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

// A frame is its length, with its header, then what it is about, then the message.
constexpr size_t kLengthSize = 4, kHeaderSize = 6;
constexpr size_t kLargestBody = 102400;
// The top bit is no part of the length: 0x80000010 is read as 16.
constexpr uint32_t kLengthBits = 0x7FFFFFFF;

constexpr int kReconnectInterval = 5;  // seconds
constexpr int kMostFrames = 6;         // received in a second

// What a frame may take of its server.
constexpr int kMostReads = 1024;
constexpr int kMostSeconds = 10;

}  // namespace

void NetManager::BeginConnect(const std::string& server, int port) {
  server_ = server;
  port_ = port;
  ReconnectServer();
}

void NetManager::Disconnect() {
  line_ = {};
  state_ = ConnectionState::NotConnect;
  // Hanging up through ReconnectIn keeps the queue; here it must go, or old packets would be sent
  // on a later line.
  ForgetQueue();
}

void NetManager::ReconnectServer() {
  // The members not named start afresh: no cipher, no half frame, neither deaf nor held.
  line_ = {.connection = host::Host::Get().GetWeb().Connect(server_, port_)};
  state_ = ConnectionState::Connecting;
}

void NetManager::ReconnectIn(int seconds) {
  line_ = {};
  state_ = ConnectionState::ConnectFailed;
  secondsToReconnect_ = seconds;
}

void NetManager::Frame() {
  if (state_ != ConnectionState::Connecting) return;
  using State = host::Connection::State;
  const State line = line_.connection->GetState();
  if (line == State::Connecting) return;
  // The old value is kept for one warning per outage: the first failure finds true and warns, the
  // next finds false and is silent, until a line has opened again.
  const bool wasReachable = std::exchange(isReachable_, line == State::Open);
  if (line == State::Closed) {
    if (wasReachable) Log::Warning(u"The publisher's server can't be reached");
    return ReconnectIn(kReconnectInterval);
  }
  state_ = ConnectionState::Connected;
  OnConnected();
}

void NetManager::FixedStep() {
  // After ReconnectIn(5) the fifth step gets to 0 and connects; the state is then Connecting, so
  // the next line returns.
  if (state_ == ConnectionState::ConnectFailed && --secondsToReconnect_ <= 0) ReconnectServer();
  if (state_ != ConnectionState::Connected) return;
  try {
    Receive();
    SendQueue();
    OnStep();
  } catch (const std::exception& error) {
    Log::Error(u"The publisher's server makes no sense", error);
    ReconnectIn(kReconnectInterval);
  }
}

// An earlier cipher of the same line goes on.
void NetManager::StartCrypt(const PacketCrypt& crypt) {
  if (!line_.crypt) line_.crypt = crypt;
  line_.isHeld = false;
}

void NetManager::Receive() {
  // The state is looked at again each time, because OnPacket may have hung up.
  for (int i = 0; i < kMostFrames && state_ == ConnectionState::Connected; ++i) {
    const std::optional<Packet> packet = ReadFrame();
    if (!packet) break;
    OnPacket(*packet);
    // Once this answer is handled, lengths are hidden.
    if (packet->opcode == PacketOpcode::C2GS_LOGIN_GAME_SERVER_REQ) return;
  }
  // A finished frame is reset, so bytes left here belong to a frame still on its way. It may stay
  // unfinished for ten steps; the eleventh throws.
  if (!line_.incoming.bytes.empty() && ++line_.incoming.seconds > kMostSeconds) {
    throw IOException(u"It has stopped in the middle of a frame");
  }
}

// The next frame, once all of it is there.
std::optional<Packet> NetManager::ReadFrame() {
  Incoming& frame = line_.incoming;
  if (line_.isDeaf || !Fill(kHeaderSize)) return {};
  // Zero means the length hasn't been read yet. It is deciphered in place and must be so just
  // once, even if the body takes several steps to come.
  if (frame.size == 0) {
    const std::span<uint8_t> length = std::span(frame.bytes).first(kLengthSize);
    if (line_.crypt) line_.crypt->Decrypt(length);
    frame.size = EncodeUtil::FromBytes<uint32_t>(length, std::endian::little) & kLengthBits;
  }
  // The size counts the header, so 7 to 102406 will do. After any other the start of the next
  // frame can't be found, and nothing more is read from this line.
  if (frame.size <= kHeaderSize || frame.size > kHeaderSize + kLargestBody) {
    line_.isDeaf = true;
    frame = {};
    return {};
  }
  if (!Fill(frame.size)) return {};
  const auto opcode = EncodeUtil::FromBytes<PacketOpcode>(
      std::span(frame.bytes).subspan(kLengthSize), std::endian::little);
  Packet packet(opcode, std::string(frame.bytes.begin() + kHeaderSize, frame.bytes.end()));
  frame = {};
  return packet;
}

// Receives until the frame has so many bytes, or nothing more is there for now.
bool NetManager::Fill(size_t size) {
  Incoming& frame = line_.incoming;
  while (frame.bytes.size() < size) {
    const size_t have = frame.bytes.size();
    frame.bytes.resize(size);
    const size_t count = line_.connection->Receive(std::span(frame.bytes).subspan(have));
    // Cuts off the room that wasn't filled: with 4 bytes there, 6 wanted and 1 received, 5 remain.
    frame.bytes.resize(have + count);
    if (count == 0) return false;
    if (++frame.reads > kMostReads) throw IOException(u"It sends a frame in crumbs");
  }
  return true;
}

void NetManager::SendQueue() {
  if (state_ != ConnectionState::Connected) return;
  // What is left of the last frame goes first, so frames never mix.
  while (!line_.outgoing.empty() || PackNext()) {
    const size_t count = line_.connection->Send(line_.outgoing);
    line_.outgoing.erase(line_.outgoing.begin(), line_.outgoing.begin() + static_cast<long>(count));
    if (!line_.outgoing.empty()) break;  // the line takes no more for now
  }
  const bool isClosed = line_.connection->GetState() == host::Connection::State::Closed;
  if (isClosed) ReconnectIn(kReconnectInterval);
}

// Makes a frame of the next packet. False when there is none, or when it must wait.
bool NetManager::PackNext() {
  if (queue_.empty() || line_.isHeld) return false;
  const Packet packet = std::move(queue_.front());
  queue_.pop_front();
  std::vector<uint8_t>& frame = line_.outgoing;
  frame.resize(kHeaderSize);
  const std::span header(frame);
  // The header is finished before the body is added, since insert may move the vector's memory and
  // leave the span pointing nowhere.
  EncodeUtil::ToBytes(static_cast<uint32_t>(kHeaderSize + packet.body.size()),
                      header.first<kLengthSize>(), std::endian::little);
  EncodeUtil::ToBytes(packet.opcode, header.subspan<kLengthSize, 2>(), std::endian::little);
  if (line_.crypt) line_.crypt->Encrypt(header.first(kLengthSize));
  frame.insert(frame.end(), packet.body.begin(), packet.body.end());
  line_.isHeld = packet.opcode == PacketOpcode::C2GS_RECONNECT_REQ ||
                 packet.opcode == PacketOpcode::C2GS_LOGIN_GAME_SERVER_REQ;
  OnSent(packet);
  return true;
}

}  // namespace brothwick
