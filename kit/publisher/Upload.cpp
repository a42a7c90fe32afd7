#include "kit/publisher/Upload.h"

#include <algorithm>
#include <curl/curl.h>

#include "host/Files.h"
#include "host/Host.h"
#include "kit/publisher/PathKit.h"
#include "runtime/compat/URLEncoder.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

constexpr size_t kStep = 2048;
constexpr long kLongestSilence = 60;  // in seconds

class Transfer {
 public:
  explicit Transfer(const Upload& upload) : progress_{upload} {
    if (!curl_) throw IOException(u"Nothing can be sent");
    Set(CURLOPT_URL, upload.address.c_str());
    Set(CURLOPT_PROTOCOLS_STR, "ftp,smtp");
    Set(CURLOPT_USE_SSL, IsHere() ? CURLUSESSL_NONE : CURLUSESSL_ALL);
    Set(CURLOPT_USERNAME, upload.account.c_str());
    Set(CURLOPT_PASSWORD, upload.password.c_str());
    Set(CURLOPT_UPLOAD, 1L);
    Set(CURLOPT_INFILESIZE_LARGE, static_cast<curl_off_t>(upload.bytes.size()));
    Set(CURLOPT_READFUNCTION, Read);
    Set(CURLOPT_READDATA, this);
    Set(CURLOPT_HEADERFUNCTION, Hear);
    Set(CURLOPT_HEADERDATA, this);
    Set(CURLOPT_NOPROGRESS, 0L);
    Set(CURLOPT_XFERINFOFUNCTION, GoesOn);
    Set(CURLOPT_ERRORBUFFER, error_);
    Set(CURLOPT_NOSIGNAL, 1L);
    Set(CURLOPT_SERVER_RESPONSE_TIMEOUT, kLongestSilence);
    if (upload.sender.empty()) return;
    for (const std::string& recipient : upload.recipients) {
      recipients_.reset(curl_slist_append(recipients_.release(), recipient.c_str()));
    }
    Set(CURLOPT_MAIL_FROM, upload.sender.c_str());
    Set(CURLOPT_MAIL_RCPT, recipients_.get());
  }

  std::string Run() {
    const CURLcode result = curl_easy_perform(curl_.get());
    if (result == CURLE_OK) return lastWord_;
    throw IOException(FromUtf8(*error_ ? error_ : curl_easy_strerror(result)));
  }

 private:
  template <class T>
  void Set(CURLoption option, T value) {
    if (curl_easy_setopt(curl_.get(), option, value) != CURLE_OK) {
      throw IOException(u"Nothing can be sent like this");
    }
  }

  // An "@" would put another machine behind this one's name.
  bool IsHere() const {
    const std::string& address = progress_.upload.address;
    const std::string host = address.substr(address.find("//") + 2);
    return host.starts_with("127.0.0.1:") && host.find('@') == host.npos;
  }

  static size_t Read(char* room, size_t, size_t size, void* transfer) {
    auto& [upload, sent] = static_cast<Transfer*>(transfer)->progress_;
    const size_t count = std::min({size, kStep, upload.bytes.size() - sent});
    std::copy_n(upload.bytes.begin() + static_cast<long>(sent), count, room);
    sent += count;
    if (upload.step) upload.step(static_cast<int64_t>(sent));
    return count;
  }
  static size_t Hear(const char* text, size_t, size_t size, void* transfer) {
    static_cast<Transfer*>(transfer)->lastWord_.assign(text, size);
    return size;
  }
  // Until somebody interrupts this thread.
  static int GoesOn(void*, curl_off_t, curl_off_t, curl_off_t, curl_off_t) {
    try {
      JThread::Yield();
      return 0;
    } catch (const ThreadInterruptedException&) {
      return 1;
    }
  }

  struct Progress {
    const Upload& upload;
    size_t sent = 0;
  } progress_;
  std::string lastWord_;
  char error_[CURL_ERROR_SIZE] = "";
  std::unique_ptr<curl_slist, decltype(&curl_slist_free_all)> recipients_{nullptr,
                                                                          curl_slist_free_all};
  const std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> curl_{curl_easy_init(),
                                                                  curl_easy_cleanup};
};

}  // namespace

std::string Upload::Send() const { return Transfer(*this).Run(); }

Errand<FtpState> SendAside(std::function<Upload()> make) {
  return Errand<FtpState>([make = std::move(make)]() -> FtpState {
    try {
      return {.StatusDescription = make().Send()};
    } catch (const std::exception& error) {
      Log::Error(u"An upload", error);
      return {.OperationException = MessageOf(error)};
    }
  });
}

Errand<FtpState> UploadFile(const std::string& file, const std::string& uri,
                            const std::string& account, const std::string& password,
                            const std::function<void(int64_t bytes)>& step) {
  return SendAside([=] {
    const auto bytes = host::Host::Get().GetFiles().Read(file);
    if (!bytes) throw IOException(u"There is no file " + FromUtf8(file));
    const String name = FromUtf8(PathKit::GetFileName(file));
    return Upload{.address = uri + "/" + ToUtf8(URLEncoder::EncodeUri(name)),
                  .account = account,
                  .password = password,
                  .bytes = *bytes,
                  .step = step};
  });
}

}  // namespace brothwick
