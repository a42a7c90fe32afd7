#pragma once

#include <functional>
#include <string>
#include <vector>

#include "framework/io/Errand.h"

namespace brothwick {

// Bytes for a server that takes files by FTP or letters by SMTP. Unless it is this machine, the
// line is enciphered before anybody says who he is.
struct Upload {
  std::string address;  // "ftp://host/folder/file" or "smtp://host"
  std::string account, password;
  std::vector<uint8_t> bytes;
  std::string sender;  // of a letter, like those who get it
  std::vector<std::string> recipients;
  // Told how many are sent, on the thread that sends. It never throws.
  std::function<void(int64_t bytes)> step;

  std::string Send() const;  // blocks, and gives the server's last word; throws when it fails
};

// What came of an upload on a thread of its own: the server's last word, or else why it failed.
struct FtpState {
  std::string StatusDescription;
  String OperationException;
};
Errand<FtpState> SendAside(std::function<Upload()> make);

// One of the player's files, into a folder: "ftp://host/folder".
Errand<FtpState> UploadFile(const std::string& file, const std::string& uri,
                            const std::string& account, const std::string& password,
                            const std::function<void(int64_t bytes)>& step = {});

}  // namespace brothwick
