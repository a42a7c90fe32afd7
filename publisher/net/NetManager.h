#pragma once

#include <deque>
#include <memory>
#include <optional>

#include "host/Connection.h"
#include "publisher/net/Packet.h"
#include "publisher/net/PacketCrypt.h"

namespace brothwick {

// The client's end of the one line to the publisher's servers. Packets go out and come in once a
// second, and no call ever waits. A line that breaks is made again after five seconds, for as long
// as it takes.
class NetManager {
 public:
  enum class ConnectionState { NotConnect, Connecting, Connected, ConnectFailed };

  virtual ~NetManager() = default;

  void BeginConnect(const std::string& server, int port);
  void Disconnect();  // for good, and what was still to be sent is forgotten
  ConnectionState GetState() const { return state_; }

  void Send(Packet packet) { queue_.push_back(std::move(packet)); }  // as soon as there is a line

  void Frame();              // once a frame
  virtual void FixedStep();  // once a second

 protected:
  virtual void OnConnected() = 0;
  virtual void OnPacket(const Packet& packet) = 0;
  virtual void OnSent(const Packet&) {}
  virtual void OnStep() {}  // all has been received and sent

  void SendFirst(Packet packet) { queue_.push_front(std::move(packet)); }
  void ForgetQueue() { queue_.clear(); }
  void ReconnectServer();         // at once
  void ReconnectIn(int seconds);  // hangs up until then
  void StartCrypt(const PacketCrypt& crypt);

 private:
  void Receive();
  std::optional<Packet> ReadFrame();
  bool Fill(size_t size);
  void SendQueue();
  bool PackNext();

  std::string server_;
  int port_ = 0;
  ConnectionState state_ = ConnectionState::NotConnect;
  int secondsToReconnect_ = 0;
  bool isReachable_ = true;  // as far as the last attempt has shown

  std::deque<Packet> queue_;

  // A frame on its way to us.
  struct Incoming {
    std::vector<uint8_t> bytes;  // as many as have come
    size_t size = 0;             // of the whole, known with its header
    int reads = 0, seconds = 0;  // spent on it
  };

  // All that belongs to one line, and goes with it.
  struct Line {
    std::unique_ptr<host::Connection> connection;
    std::optional<PacketCrypt> crypt;  // hides how long frames are
    Incoming incoming;
    bool isDeaf = false;  // what comes are no frames
    std::vector<uint8_t> outgoing;
    bool isHeld = false;  // nothing more goes out until the server has let the player in
  } line_;
};

}  // namespace brothwick
