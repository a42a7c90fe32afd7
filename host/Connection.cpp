/*
 * Makes a raw line to a server with libcurl, which does the connecting and the TLS but sends no
 * request of its own. The line starts as Connecting; GetState drives it on until it is Open or
 * Closed, and Send and Receive go through GetState first. With Patience::UntilAnswer, GetState
 * blocks until the connecting ends, and the first Receive after a Send may wait for data.
 */
#include "host/Connection.h"

#include <curl/curl.h>
#include <poll.h>
#include <stdexcept>
#include <utility>

namespace brothwick::host {
namespace {

constexpr long kLongestAttempt = 10;  // seconds

class CurlConnection : public Connection {
 public:
  CurlConnection(const std::string& url, Patience patience) : patience_(patience) {
    if (!line_ || !lines_) throw std::runtime_error("No line could be made");
    CURL* const line = line_.get();
    curl_easy_setopt(line, CURLOPT_URL, url.c_str());
    curl_easy_setopt(line, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(line, CURLOPT_CONNECT_ONLY, 1L);
    curl_easy_setopt(line, CURLOPT_SSL_ENABLE_ALPN, 0L);  // or the server may speak HTTP/2
    // Also ends the patient loop in GetState, since curl then reports the attempt as done.
    curl_easy_setopt(line, CURLOPT_CONNECTTIMEOUT, kLongestAttempt);
    curl_easy_setopt(line, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(line, CURLOPT_QUICK_EXIT, 1L);
    curl_easy_setopt(line, CURLOPT_TCP_NODELAY, 1L);
    curl_easy_setopt(line, CURLOPT_IPRESOLVE, CURL_IPRESOLVE_V4);
    curl_easy_setopt(line, CURLOPT_PROXY, "");
    curl_multi_add_handle(lines_.get(), line);
  }
  // Curl wants the easy handle taken out before either handle is freed. The members then go in
  // reverse order, `line_` before `lines_`.
  ~CurlConnection() override { curl_multi_remove_handle(lines_.get(), line_.get()); }

  State GetState() override {
    if (state_ == State::Connecting) Advance();
    while (state_ == State::Connecting && patience_ == Patience::UntilAnswer) {
      curl_multi_poll(lines_.get(), nullptr, 0, kLongestWait, nullptr);
      Advance();
    }
    return state_;
  }

  size_t Send(std::span<const uint8_t> bytes) override {
    if (GetState() != State::Open || bytes.empty()) return 0;
    size_t count = 0;
    // Curl may take only part of the bytes, or none when the socket is full; the caller has to
    // send the rest again.
    Note(curl_easy_send(line_.get(), bytes.data(), bytes.size(), &count));
    hasAsked_ = patience_ == Patience::UntilAnswer;
    return count;
  }

  size_t Receive(std::span<uint8_t> room) override {
    if (GetState() != State::Open || room.empty()) return 0;
    size_t count = 0;
    CURLcode result = curl_easy_recv(line_.get(), room.data(), room.size(), &count);
    // The flag is cleared even when data is already there, so one Send earns at most one wait. The
    // second try can still find nothing, for instance when only part of a TLS record has come, so
    // 0 with the state Open means "not yet".
    if (std::exchange(hasAsked_, false) && result == CURLE_AGAIN) {
      WaitForAnswer();
      result = curl_easy_recv(line_.get(), room.data(), room.size(), &count);
    }
    // Must look at the result too, because CURLE_AGAIN also leaves the count at 0.
    if (result == CURLE_OK && count == 0) state_ = State::Closed;  // the server hung up
    Note(result);
    return count;
  }

 private:
  // Takes one step without blocking. As `lines_` holds a single transfer, a finished message can
  // only be about this line.
  void Advance() {
    int running = 0, waiting = 0;
    curl_multi_perform(lines_.get(), &running);
    const CURLMsg* message = curl_multi_info_read(lines_.get(), &waiting);
    if (!message || message->msg != CURLMSG_DONE) return;
    state_ = message->data.result == CURLE_OK ? State::Open : State::Closed;
  }
  // Called only after curl had nothing to give, so no data sits decrypted in curl while the socket
  // stays silent. A hang-up ends the wait as well.
  void WaitForAnswer() {
    curl_socket_t socket = CURL_SOCKET_BAD;
    curl_easy_getinfo(line_.get(), CURLINFO_ACTIVESOCKET, &socket);
    pollfd news{socket, POLLIN, 0};
    poll(&news, 1, kLongestWait);
  }
  void Note(CURLcode result) {
    if (result != CURLE_OK && result != CURLE_AGAIN) state_ = State::Closed;
  }

  const Patience patience_;
  State state_ = State::Connecting;
  bool hasAsked_ = false;  // and the server is worth waiting for
  // The line lies in the second of these, which must outlive it.
  const std::unique_ptr<CURLM, decltype(&curl_multi_cleanup)> lines_{curl_multi_init(),
                                                                     curl_multi_cleanup};
  const std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> line_{curl_easy_init(),
                                                                  curl_easy_cleanup};
};

}  // namespace

// Only the exact names of this machine get plain HTTP; every other server gets TLS.
std::unique_ptr<Connection> OpenConnection(const std::string& server, int port, Patience patience) {
  const bool isThisMachine = server == "127.0.0.1" || server == "localhost";
  return std::make_unique<CurlConnection>(
      (isThisMachine ? "http://" : "https://") + server + ":" + std::to_string(port), patience);
}

}  // namespace brothwick::host
