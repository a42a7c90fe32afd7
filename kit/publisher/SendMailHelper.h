#pragma once

#include "kit/publisher/Upload.h"
#include "runtime/compat/Text.h"

// Letters by the sender's own server. (The game opens the player's mail program instead.)
namespace brothwick::SendMailHelper {

struct Letter {
  String subject, text;  // the text is HTML
  std::string from;
  std::vector<std::string> to, cc;       // those without "@" are left out
  std::vector<std::string> attachments;  // files of the player's, 10 MB in all; else none goes
};

// The letter as it travels. Throws when nobody gets it.
std::string ComposeMailMsg(const Letter& letter);

// The server is the setting "smtp@" and the domain of the sender's address.
Errand<FtpState> SendMail(const Letter& letter, const std::string& password);

// A letter to the setting "feedback_mailbox", from "feedback_sender" with "feedback_password".
Errand<FtpState> TestCode();

}  // namespace brothwick::SendMailHelper
