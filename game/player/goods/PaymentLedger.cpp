/*
 * Writes ledger records as lines of text, sends them to the server and reads its short binary
 * answer. Ask does the waiting and the repeated tries for both GetPaymentMoney and Report;
 * ReportLater leaves the same body to the client's queue instead. Without a user nothing is sent
 * at all.
 */
#include "game/player/goods/PaymentLedger.h"

#include "framework/app/ServerClient.h"
#include "platform/MivraPlugin.h"
#include "runtime/compat/JThread.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/EncodeUtil.h"
#include "runtime/util/Log.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

// One line for each record, its fields parted by commas and the lines by tabs; a purchase gets one
// more field at its end.
ByteArray MakeBody(PaymentLedger::Mode mode, const Vector<PaymentDataRecord>& records) {
  String body;
  for (const PaymentDataRecord& record : records) {
    String line = JInteger::ToString(mode) + u"," + record.orderId + u"," + record.productId +
                  u"," + MivraPlugin::GetPackageName() + u"," + JInteger::ToString(record.amount) +
                  u"," + JInteger::ToString(record.action) + u"," +
                  JLong::ToString(record.timestamp) + u"," + record.purchaseToken;
    if (mode == PaymentLedger::PAY_MODE_ADD) line += u",1";
    StringUtil::Join(body, u"\t", line);
  }
  return ByteArray(AsBytes(ToUtf8(body)));
}

// An amount, or 1 when the server has something else to say.
int ReadReply(const ByteArray& reply) {
  constexpr int kNumber = sizeof(int32_t);
  // The length decides: the four bytes 00 00 01 2C are 300, nothing at all is 0, and a longer text
  // becomes 1.
  if (reply.Length() > kNumber) return 1;
  return reply.Length() == 0 ? 0 : EncodeUtil::FromBytes<int32_t>(reply.Span(), std::endian::big);
}

std::optional<int> Ask(PaymentLedger::Mode mode, const Vector<PaymentDataRecord>& records) {
  // Indexed by the mode: two tries for a query, three for a purchase, one for spending. The last
  // has just one because Report queues what fails.
  constexpr int kTries[] = {0, 2, 3, 1}, kPause = 100;
  ServerClient& client = ServerClient::GetInstance();
  if (!client.HasUser()) return {};
  const ByteArray body = MakeBody(mode, records);
  for (int tries = kTries[mode]; tries > 0; tries--) {
    try {
      // What was bought has to be there before it is spent.
      if (mode == PaymentLedger::PAY_MODE_USE && client.HasAsyncConnects()) {
        // Inside the try block, so a queue that can't be sent uses up a try like a failed request,
        // and the spending isn't sent ahead of it.
        client.ExecuteAsyncConnects();
      }
      return ReadReply(client.Connect(u"virtual_currency.php", body));
    } catch (const ThreadInterruptedException&) {
      // An interrupt ends the waiting at once and doesn't count as one more failed try.
      throw;
    } catch (const Exception& error) {
      Log::Info(u"The ledger doesn't answer", error);
      JThread::Sleep(kPause);
    }
  }
  return {};
}

}  // namespace

bool PaymentLedger::IsPaymentProduct(StringView productId) {
  // Compares whole parts between underscores: a_payment_1 is one, prepayment_1 is not.
  return StringUtil::Split(productId, u"_").Contains(u"payment");
}

std::optional<int> PaymentLedger::GetPaymentMoney() {
  // A query has no purchase to name, so fixed words fill the two text fields and the rest keeps
  // its defaults, such as amount 0 and time -1.
  return Ask(PAY_MODE_GET, {{.productId = u"get_order", .orderId = u"get_product"}});
}

bool PaymentLedger::Report(Mode mode, const Vector<PaymentDataRecord>& records) {
  // Only the answer 1 settles it. Any other number, like no answer, puts the records in the queue.
  return Ask(mode, records) == 1 || ReportLater(mode, records);
}

bool PaymentLedger::ReportLater(Mode mode, const Vector<PaymentDataRecord>& records) {
  constexpr int kAttempts = 15;
  ServerClient& client = ServerClient::GetInstance();
  if (!client.HasUser()) return false;
  client.ConnectLater(u"virtual_currency.php?startUpSync=1", MakeBody(mode, records), kAttempts);
  return true;
}

}  // namespace brothwick
