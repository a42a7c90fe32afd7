/*
 * Wraps a curl handle for one blocking transfer: the constructor sets the common options, users
 * add theirs with Set, and Run performs it and turns a failure into an exception.
 */
#include "kit/publisher/Transfer.h"

#include "runtime/compat/JThread.h"
#include "runtime/util/Exception.h"

namespace brothwick {

Transfer::Transfer(const std::string& address, const char* protocols) {
  if (!curl_) Refuse();
  Set(CURLOPT_URL, address.c_str());
  Set(CURLOPT_PROTOCOLS_STR, protocols);
  // Without this, curl would never call GoesOn, and an interruption would go unnoticed.
  Set(CURLOPT_NOPROGRESS, 0L);
  Set(CURLOPT_XFERINFOFUNCTION, GoesOn);
  Set(CURLOPT_XFERINFODATA, this);
  Set(CURLOPT_ERRORBUFFER, error_);
  // Keeps curl from using signals for its timeouts, which don't suit a program with several
  // threads.
  Set(CURLOPT_NOSIGNAL, 1L);
}

void Transfer::Run() {
  const CURLcode result = curl_easy_perform(curl_.get());
  if (result == CURLE_OK) return;
  throw IOException(FromUtf8(*error_ ? error_ : curl_easy_strerror(result)));
}

void Transfer::Refuse() { throw IOException(u"Nothing can be sent or fetched like this"); }

int Transfer::GoesOn(void* transfer, curl_off_t all, curl_off_t now, curl_off_t, curl_off_t) {
  const auto& received = static_cast<Transfer*>(transfer)->received;
  // The total is 0 while the size is unknown, and then no part is reported.
  if (received && all > 0) received(static_cast<float>(now) / static_cast<float>(all));
  try {
    JThread::Yield();
    return 0;
  } catch (const ThreadInterruptedException&) {
    // Any value but 0 makes curl abort, so Run throws. The exception itself mustn't pass through
    // curl's C code.
    return 1;
  }
}

}  // namespace brothwick
