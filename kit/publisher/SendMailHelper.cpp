/*
 * Writes a letter as MIME text and sends it by SMTP through the upload code. ComposeMailMsg checks
 * the addresses, encodes the subject and the body, and appends the attachments. SendMail composes
 * on the caller's thread, so a bad address or a lost file throws there, while trouble with the
 * server ends up in the FtpState. Server, test sender and password come from the host's settings,
 * and a setting that is absent throws.
 */
#include "kit/publisher/SendMailHelper.h"

#include <algorithm>

#include "host/Settings.h"
#include "kit/publisher/PathKit.h"
#include "runtime/compat/JCalendar.h"
#include "runtime/util/Base64.h"
#include "runtime/util/Log.h"
#include "runtime/util/StringUtil.h"

namespace brothwick::SendMailHelper {
namespace {

constexpr size_t kEnclosureMBLimit = 10;
constexpr size_t kMegabyte = 1 << 20;

struct File {
  std::string name;
  std::vector<uint8_t> content;
};

// In lines of 76 characters, the longest that a letter may have.
std::string Encode(std::span<const uint8_t> bytes) {
  const std::string text = ToUtf8(Base64::Encode(bytes));
  std::string lines;
  // 100 bytes make 136 characters of Base64, thus one line of 76 and one of 60. No bytes make no
  // line.
  for (size_t at = 0; at < text.size(); at += 76) lines += text.substr(at, 76) + "\r\n";
  return lines;
}

// Any text for the head of a letter, where only ASCII may stand and no word is longer than 75.
std::string EncodeWords(StringView text) {
  std::string words, word;
  // Closes the current word. Each word after the first starts on a new line with a space, which
  // marks it as a continuation of the same header.
  const auto end = [&] {
    words += (words.empty() ? "=?UTF-8?B?" : "\r\n =?UTF-8?B?") +
             ToUtf8(Base64::Encode(AsBytes(word))) + "?=";
    word.clear();
  };
  while (!text.empty()) {
    const StringView before = text;
    TakeCodePoint(text);
    // Checked before a code point of up to 4 bytes is added, so a word holds at most 44 bytes.
    // These make 60 characters of Base64, and 72 with the 12 around them. Taking whole code points
    // keeps a character from being split between two words.
    if (word.size() > 40) end();
    word += ToUtf8(before.substr(0, before.size() - text.size()));
  }
  // Also runs for an empty text, which becomes one word with nothing in it.
  end();
  return words;
}

bool IsAddress(const std::string& address) {
  // Blanks and control characters are refused because a line break would start a new header, and a
  // comma or an angle bracket would change how the list of addresses is read.
  const auto isLetter = [](char c) { return c > ' ' && c != '<' && c != '>' && c != ','; };
  return address.find('@') != address.npos && std::ranges::all_of(address, isLetter);
}

std::vector<std::string> GetAddresses(std::vector<std::string> list) {
  std::erase_if(list, [](const std::string& address) {
    if (!IsAddress(address)) Log::Warning(u"Have a wrong mailbox address! " + FromUtf8(address));
    return !IsAddress(address);
  });
  return list;
}

std::string Join(const std::vector<std::string>& addresses) {
  std::string line;
  // Each further address gets a folded line of its own, so a long list doesn't make a long line.
  for (const std::string& address : addresses) line += (line.empty() ? "" : ",\r\n ") + address;
  return line;
}

std::vector<File> ReadAttachments(const std::vector<std::string>& paths) {
  std::vector<File> files;
  size_t size = 0;
  for (const std::string& listed : paths) {
    const std::string path = ToUtf8(StringUtil::Trim(FromUtf8(listed)));
    auto content = host::Host::Get().GetFiles().Read(path);
    if (!content) throw IOException(u"There is no file " + FromUtf8(path));
    size += content->size();
    files.push_back({PathKit::GetFileName(path), std::move(*content)});
  }
  // The division drops the fraction, so whole megabytes are compared: 10.9 still passes and 11
  // doesn't. The files go together or not at all.
  if (size / kMegabyte <= kEnclosureMBLimit) return files;
  Log::Warning(u"A letter goes without its files, which are too large");
  return {};
}

std::string GetSetting(const std::string& key) {
  const auto value = host::Host::Get().GetSettings().GetText(key);
  if (!value) throw InvalidOperationException(u"A letter needs the setting " + FromUtf8(key));
  return *value;
}

}  // namespace

std::string ComposeMailMsg(const Letter& letter) {
  const auto to = GetAddresses(letter.to), cc = GetAddresses(letter.cc);
  // Copies alone are not enough: without one good address in "to" the letter is refused.
  if (to.empty() || !IsAddress(letter.from)) throw ArgumentException(u"A letter to or from nobody");
  // Nothing in Base64 looks like the line between the parts.
  std::string text =
      "From: " + letter.from + "\r\nTo: " + Join(to) + (cc.empty() ? "" : "\r\nCc: " + Join(cc)) +
      "\r\nSubject: " + EncodeWords(letter.subject) +
      "\r\nDate: " + ToUtf8(JCalendar(JTimeZone(u"UTC")).Format("%a, %d %b %Y %H:%M:%S +0000")) +
      "\r\nMIME-Version: 1.0\r\nContent-Type: multipart/mixed; boundary=\"--part\"\r\n\r\n"
      "----part\r\nContent-Type: text/html; charset=utf-8\r\n"
      "Content-Transfer-Encoding: base64\r\n\r\n" +
      Encode(AsBytes(ToUtf8(letter.text)));
  for (const File& file : ReadAttachments(letter.attachments)) {
    text +=
        "----part\r\nContent-Type: application/octet-stream\r\n"
        "Content-Transfer-Encoding: base64\r\nContent-Disposition: attachment;\r\n filename=\"" +
        EncodeWords(FromUtf8(file.name)) + "\"\r\n\r\n" + Encode(file.content);
  }
  // The two extra hyphens at the end close the last part and the whole letter.
  return text + "----part--\r\n";
}

Errand<FtpState> SendMail(const Letter& letter, const std::string& password) {
  const std::string text = ComposeMailMsg(letter);
  // ComposeMailMsg has already refused a sender without "@", so the search succeeds here. The "@"
  // stays in front of the domain as part of the key.
  const std::string domain = letter.from.substr(letter.from.find('@'));
  Upload upload{.address = "smtp://" + GetSetting("smtp" + domain),
                .account = letter.from,
                .password = password,
                .bytes = {text.begin(), text.end()},
                .sender = letter.from,
                .recipients = GetAddresses(letter.to)};
  // The server delivers by this list and not by the "Cc" line in the text, so the copies must be
  // added here too.
  std::ranges::copy(GetAddresses(letter.cc), std::back_inserter(upload.recipients));
  // The errand owns the finished upload, so the letter and password of the caller needn't outlive
  // this call.
  return SendAside([upload = std::move(upload)] { return upload; });
}

Errand<FtpState> TestCode() {
  return SendMail({.subject = u"TestMailSubject",
                   .text = u"TestMailContent",
                   .from = GetSetting("feedback_sender"),
                   .to = {GetSetting("feedback_mailbox")}},
                  GetSetting("feedback_password"));
}

}  // namespace brothwick::SendMailHelper
