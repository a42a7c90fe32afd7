/*
 * Sends bytes from memory by FTP or SMTP. Upload::Send builds an UploadTransfer for one run, in
 * which curl fetches the bytes through Read and passes the server's replies to Hear. SendAside
 * does this within an errand and turns exceptions into an FtpState, and UploadFile adds the
 * reading of a file to it.
 */
#include "kit/publisher/Upload.h"

#include <algorithm>

#include "host/Files.h"
#include "host/Host.h"
#include "kit/publisher/PathKit.h"
#include "kit/publisher/Transfer.h"
#include "runtime/compat/URLEncoder.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

constexpr size_t kStep = 2048;
constexpr long kLongestSilence = 60;  // in seconds

class UploadTransfer : Transfer {
 public:
  explicit UploadTransfer(const Upload& upload)
      : Transfer(upload.address, "ftp,smtp"), progress_{upload} {
    // CURLUSESSL_ALL makes the transfer fail if the server offers no encryption, rather than go on
    // in the clear.
    Set(CURLOPT_USE_SSL, IsHere() ? CURLUSESSL_NONE : CURLUSESSL_ALL);
    Set(CURLOPT_USERNAME, upload.account.c_str());
    Set(CURLOPT_PASSWORD, upload.password.c_str());
    Set(CURLOPT_UPLOAD, 1L);
    Set(CURLOPT_INFILESIZE_LARGE, static_cast<curl_off_t>(upload.bytes.size()));
    Set(CURLOPT_READFUNCTION, Read);
    Set(CURLOPT_READDATA, this);
    Set(CURLOPT_HEADERFUNCTION, Hear);
    Set(CURLOPT_HEADERDATA, this);
    Set(CURLOPT_SERVER_RESPONSE_TIMEOUT, kLongestSilence);
    // Without a sender it is a file for FTP, which needs no mail options.
    if (upload.sender.empty()) return;
    for (const std::string& recipient : upload.recipients) {
      // Appending returns the head of the same list, so the pointer is released first; otherwise
      // reset would free the list it had just been given.
      recipients_.reset(curl_slist_append(recipients_.release(), recipient.c_str()));
    }
    Set(CURLOPT_MAIL_FROM, upload.sender.c_str());
    // Curl doesn't copy this list, so it is a member and lasts until the transfer is over.
    Set(CURLOPT_MAIL_RCPT, recipients_.get());
  }

  std::string Run() {
    Transfer::Run();
    return lastWord_;
  }

 private:
  // An "@" would put another machine behind this one's name.
  bool IsHere() const {
    const std::string& address = progress_.upload.address;
    const std::string host = address.substr(address.find("//") + 2);
    // An "@" in a folder or file name makes this false too, and then encryption is required.
    return host.starts_with("127.0.0.1:") && host.find('@') == host.npos;
  }

  static size_t Read(char* room, size_t, size_t size, void* transfer) {
    auto& [upload, sent] = static_cast<UploadTransfer*>(transfer)->progress_;
    // The small step makes the reports frequent: 5000 bytes go as 2048, 2048 and 904. After that
    // the count is 0, which tells curl that the data has ended.
    const size_t count = std::min({size, kStep, upload.bytes.size() - sent});
    std::copy_n(upload.bytes.begin() + static_cast<long>(sent), count, room);
    sent += count;
    if (upload.step) upload.step(static_cast<int64_t>(sent));
    return count;
  }
  static size_t Hear(const char* text, size_t, size_t size, void* transfer) {
    // Each reply line replaces the one before, so the last remains for Run. The text has a length
    // but no closing zero.
    static_cast<UploadTransfer*>(transfer)->lastWord_.assign(text, size);
    return size;
  }

  struct Progress {
    // Only a reference, so the Upload must outlive the transfer; Send blocks, which ensures it.
    const Upload& upload;
    size_t sent = 0;
  } progress_;
  std::string lastWord_;
  std::unique_ptr<curl_slist, decltype(&curl_slist_free_all)> recipients_{nullptr,
                                                                          curl_slist_free_all};
};

}  // namespace

std::string Upload::Send() const { return UploadTransfer(*this).Run(); }

Errand<FtpState> SendAside(std::function<Upload()> make) {
  return Errand<FtpState>([make = std::move(make)]() -> FtpState {
    try {
      // The upload is also made inside the try, so a file that can't be read is reported like a
      // failed transfer.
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
  // Captures copies, because the errand may run after the caller's arguments are gone.
  return SendAside([=] {
    const auto bytes = host::Host::Get().GetFiles().Read(file);
    if (!bytes) throw IOException(u"There is no file " + FromUtf8(file));
    const String name = FromUtf8(PathKit::GetFileName(file));
    // Only the file's name is encoded, as a space or "#" in it would spoil the address. The folder
    // must come encoded already.
    return Upload{.address = uri + "/" + ToUtf8(URLEncoder::EncodeUri(name)),
                  .account = account,
                  .password = password,
                  .bytes = *bytes,
                  .step = step};
  });
}

}  // namespace brothwick
