/*
 * Makes web requests with libcurl. The client hands its patience to each request, which owns a
 * multi handle with a single transfer in it, so requests advance independently of each other. The
 * constructor only prepares the transfer; Poll then waits for news and calls Advance, during which
 * libcurl passes the incoming bytes to Receive. These gather in answer_, which Poll gives away
 * once the transfer is over.
 */
#include "host/WebRequest.h"

#include <chrono>
#include <curl/curl.h>
#include <stdexcept>

namespace brothwick::host {
namespace {

constexpr size_t kLargestAnswer = 16 << 20;
constexpr long kMostRedirects = 5;

// The longest look at a request, in milliseconds.
constexpr int GetLongestLook(Patience patience) {
  return patience == Patience::Moment ? 10 : kLongestWait;
}

class CurlRequest : public WebRequest {
 public:
  CurlRequest(std::string_view url, std::optional<std::vector<uint8_t>> body, Patience patience)
      : body_(std::move(body)), patience_(patience) {
    // Both handles are null when libcurl could not make them.
    if (!transfer_ || !transfers_) throw std::runtime_error("No request could be made");
    Set(CURLOPT_URL, std::string(url).c_str());
    Set(CURLOPT_PROTOCOLS_STR, "http,https");
    // The first address may be plain http, but a redirect is followed only to https.
    Set(CURLOPT_REDIR_PROTOCOLS_STR, "https");
    Set(CURLOPT_FOLLOWLOCATION, 1L);
    Set(CURLOPT_MAXREDIRS, kMostRedirects);
    Set(CURLOPT_NOSIGNAL, 1L);
    Set(CURLOPT_QUICK_EXIT, 1L);  // dropping a request doesn't wait for a silent name server
    Set(CURLOPT_ERRORBUFFER, error_);
    Set(CURLOPT_WRITEFUNCTION, Receive);
    Set(CURLOPT_WRITEDATA, this);
    if (body_) {
      Set(CURLOPT_POST, 1L);
      Set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(body_->size()));
      // libcurl copies the URL but not these bytes, so body_ must stay unchanged while the
      // transfer lives. It is declared before transfer_ and so destroyed after it, as are headers_
      // and error_.
      Set(CURLOPT_POSTFIELDS, body_->data());
      Set(CURLOPT_HTTPHEADER, headers_.get());
    }
    curl_multi_add_handle(transfers_.get(), transfer_.get());
  }
  ~CurlRequest() override { curl_multi_remove_handle(transfers_.get(), transfer_.get()); }

  std::optional<WebAnswer> Poll() override {
    using namespace std::chrono;
    // The answer has been moved out by now, so later calls return nothing.
    if (isOver_) return {};
    const auto end = steady_clock::now() + milliseconds(GetLongestLook(patience_));
    do {
      // Rounded up, as a rest of 0.4 ms cut to 0 would make the loop spin without waiting.
      const auto left = ceil<milliseconds>(end - steady_clock::now()).count();
      curl_multi_poll(transfers_.get(), nullptr, 0, static_cast<int>(left), nullptr);
      Advance();
    } while (!isOver_ && patience_ == Patience::UntilAnswer && steady_clock::now() < end);
    // With Moment an unfinished transfer stays alive for the next call. With UntilAnswer the time
    // is up for good, and the error replaces whatever had arrived, leaving status 0.
    if (!isOver_ && patience_ == Patience::Moment) return {};
    if (!isOver_) answer_ = {.error = "The server is silent"};
    isOver_ = true;
    return std::move(answer_);
  }

 private:
  // A transfer that breaks off midway can have a status such as 200 and some bytes as well as an
  // error, so the status alone doesn't prove a whole answer.
  void Advance() {
    int running = 0;
    curl_multi_perform(transfers_.get(), &running);
    int waiting = 0;
    const CURLMsg* message = curl_multi_info_read(transfers_.get(), &waiting);
    if (!message || message->msg != CURLMSG_DONE) return;
    if (const CURLcode result = message->data.result; result != CURLE_OK) {
      answer_.error = *error_ ? error_ : curl_easy_strerror(result);
    }
    long status = 0;
    curl_easy_getinfo(transfer_.get(), CURLINFO_RESPONSE_CODE, &status);
    answer_.status = static_cast<int>(status);
    isOver_ = true;
  }

  // curl_easy_setopt takes its value through variable arguments, unconverted, so callers must pass
  // the exact type: 1L and not 1, curl_off_t for a large size.
  template <class T>
  void Set(CURLoption option, T value) {
    const CURLcode result = curl_easy_setopt(transfer_.get(), option, value);
    if (result != CURLE_OK) throw std::runtime_error(curl_easy_strerror(result));
  }

  static size_t Receive(const char* bytes, size_t, size_t count, void* request) {
    std::vector<uint8_t>& received = static_cast<CurlRequest*>(request)->answer_.bytes;
    // The received size never passes the limit, so this difference can't wrap, while a sum might.
    // With 100 bytes of room left, a piece of 100 is kept and one of 101 refused whole.
    if (count > kLargestAnswer - received.size()) return 0;  // ends the transfer with an error
    received.insert(received.end(), bytes, bytes + count);
    return count;
  }

  std::optional<std::vector<uint8_t>> body_;
  // Bytes, not the fields of a form, which servers take apart and keep short.
  const std::unique_ptr<curl_slist, decltype(&curl_slist_free_all)> headers_{
      curl_slist_append(nullptr, "Content-Type: application/octet-stream"), curl_slist_free_all};
  const Patience patience_;
  bool isOver_ = false;
  char error_[CURL_ERROR_SIZE] = "";
  WebAnswer answer_;
  std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> transfer_{curl_easy_init(),
                                                                curl_easy_cleanup};
  std::unique_ptr<CURLM, decltype(&curl_multi_cleanup)> transfers_{curl_multi_init(),
                                                                   curl_multi_cleanup};
};

class CurlClient : public WebClient {
 public:
  explicit CurlClient(Patience patience) : patience_(patience) {
    // Pairs with the cleanup in the destructor, before which libcurl wants all handles closed:
    // requests must go before their client.
    curl_global_init(CURL_GLOBAL_DEFAULT);
  }
  ~CurlClient() override { curl_global_cleanup(); }
  std::unique_ptr<WebRequest> Start(std::string_view url,
                                    std::optional<std::vector<uint8_t>> body) override {
    return std::make_unique<CurlRequest>(url, std::move(body), patience_);
  }
  std::unique_ptr<Connection> Connect(const std::string& server, int port) override {
    return OpenConnection(server, port, patience_);
  }

 private:
  const Patience patience_;
};

}  // namespace

std::unique_ptr<WebClient> OpenWebClient(Patience patience) {
  return std::make_unique<CurlClient>(patience);
}

}  // namespace brothwick::host
