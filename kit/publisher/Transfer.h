#pragma once

#include <curl/curl.h>
#include <functional>
#include <memory>
#include <string>

namespace brothwick {

// What all transfers have in common that the publisher makes for himself. It blocks its thread,
// until it is over or somebody interrupts that thread.
class Transfer {
 public:
  Transfer(const std::string& address, const char* protocols);

  template <class T>
  void Set(CURLoption option, T value) {
    if (curl_easy_setopt(curl_.get(), option, value) != CURLE_OK) Refuse();
  }
  void Run();  // throws when it fails

  std::function<void(float part)> received;  // from 0 to 1, where the server says how much it is

 private:
  [[noreturn]] static void Refuse();
  static int GoesOn(void* transfer, curl_off_t all, curl_off_t now, curl_off_t, curl_off_t);

  char error_[CURL_ERROR_SIZE] = "";
  const std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> curl_{curl_easy_init(),
                                                                  curl_easy_cleanup};
};

}  // namespace brothwick
