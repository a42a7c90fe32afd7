/*
 * Moves reports and saves to support's server and back in a queue of small requests. Send, Fetch
 * and Forget empty the queue and fill it anew, but send nothing; repeated calls of Update work it
 * off, one request at a time, each in an errand beside the caller. A request leaves the queue
 * after its reply was accepted, so a failed one can be tried again. Fetched pieces are joined in
 * received_ in the order of the queue.
 */
#include "online/support/SupportTransfer.h"

#include <algorithm>

#include "game/records/SystemRecord.h"
#include "runtime/compat/JCalendar.h"
#include "runtime/compat/Numbers.h"
#include "runtime/compat/URLEncoder.h"
#include "runtime/config/Config.h"
#include "runtime/util/Log.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

constexpr int kPiece = 51'200, kLargest = 16 << 20;  // bytes

String MakeFileName(StringView code) {
  return (code.empty() ? u"save" : URLEncoder::Encode(code)) + u".bin";
}

}  // namespace

void SupportTransfer::Ask(Request request) {
  request.url =
      Config::URL_SP + u"&ver=" + JInteger::ToString(SystemRecord::kProgramVersion) + request.url;
  requests_.push_back(std::move(request));
  total_++;
}

void SupportTransfer::Send(StringView report, const ByteArray& data) {
  Stop();
  // Taken once, so that all uploads of one parcel carry the same date; the index gives a piece's
  // place. 120,000 bytes go as pieces 0, 1 and 2 with 51,200, 51,200 and 17,600 bytes.
  const String visit = JCalendar().Format("%Y.%m.%d_%H.%M.%S");
  const auto upload = [&](StringView file, int index, std::span<const uint8_t> piece) {
    Ask({.url = u"&file=" + String(file) + u"&index=" + JInteger::ToString(index) + u"&date=(" +
                visit + u")",
         .send = ByteArray(piece)});
  };
  upload(u"info", 0, AsBytes(ToUtf8(report)));
  for (int start = 0; start < data.Length(); start += kPiece) {
    upload(u"save", start / kPiece, data.Span(start, std::min(kPiece, data.Length() - start)));
  }
}

void SupportTransfer::Fetch(StringView code) {
  Stop();
  const String file = u"&load=" + MakeFileName(code);
  // The first request asks for the size alone; its reply queues the pieces.
  Ask({.url = file + u"&size=1",
       .take = [this, file](const ByteArray& reply) { AskForPieces(file, reply); }});
}

void SupportTransfer::AskForPieces(const String& file, const ByteArray& reply) {
  CheckRefusal(reply);
  const int size = JInteger::ParseInt(FromUtf8(reply.Span()));
  if (size < 0 || size > kLargest) throw IOException(u"Nobody sends that much");
  for (int start = 0; start < size; start += kPiece) {
    const int length = std::min(kPiece, size - start);
    Ask({.url = file + u"&pos=" + JInteger::ToString(start) + u"&len=" + JInteger::ToString(length),
         .take = [this, length](const ByteArray& piece) {
           // A piece of the right length is taken as it is, even if it begins with "NG"; a refusal
           // is looked for when the length differs.
           if (piece.Length() != length) {
             CheckRefusal(piece);
             throw IOException(u"A piece is missing");
           }
           received_.Write(piece.Span());
         }});
  }
}

// A plain answer instead of data: "NG", then a number on a line of its own.
void SupportTransfer::CheckRefusal(const ByteArray& reply) {
  constexpr int kLongest = 40;  // the rest says nothing more
  const auto begin = reply.Span().first(std::min(reply.Length(), kLongest));
  const Vector<String> lines = StringUtil::Split(FromUtf8(begin), u"\n");
  if (lines.IsEmpty() || !lines[0].starts_with(u"NG")) return;
  // Set before the throw, because Update reports just Failed, and the window reads this number to
  // recognise an unknown code.
  if (lines.Size() > 1) errorCode_ = JInteger::ParseInt(lines[1]);
  throw IOException(u"The support's server refused");
}

void SupportTransfer::Forget(StringView code) {
  // This also discards what was received, so the data has to be stored before.
  Stop();
  Ask({.url = u"&delete=" + MakeFileName(code)});
}

void SupportTransfer::Stop() {
  errand_.reset();
  requests_.clear();
  total_ = 0;
  received_.Reset();
}

SupportTransfer::State SupportTransfer::Update() {
  if (requests_.empty()) return State::Done;
  const Request& request = requests_.front();
  if (!errand_) {
    errorCode_ = 0;
    // Requests with a take function judge the reply themselves; for the others the HTTP status is
    // what counts.
    const auto check = request.take ? Http::Check::None : Http::Check::Status;
    // Address and data are copied into the errand, as Stop may clear the queue while it runs.
    errand_.emplace([url = request.url, send = request.send, check] {
      return Http::Connect(url, send, check);
    });
  }
  if (!errand_->IsOver()) return State::Running;
  const std::optional<ByteArray> reply = errand_->GetResult();
  errand_.reset();
  if (!reply) return State::Failed;
  try {
    if (request.take) request.take(*reply);
  } catch (const std::exception& error) {
    Log::Info(u"The support's server makes no sense", error);
    return State::Failed;
  }
  requests_.pop_front();
  return requests_.empty() ? State::Done : State::Running;
}

int SupportTransfer::GetPercent() const {
  // A fetch begins with one request and grows by its pieces: with three of them, the first reply
  // makes it 1 of 4, so 25 percent.
  return total_ == 0 ? 0 : (total_ - static_cast<int>(requests_.size())) * 100 / total_;
}

}  // namespace brothwick
