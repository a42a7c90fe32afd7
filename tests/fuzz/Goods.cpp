/*
 * Loads outside bytes into a new BillingManager, once by way of the system record and once by way
 * of a game's. The template takes the writing and the reading method as a pair, so each example
 * comes from the writer that belongs to its loader.
 */
#include "game/player/goods/BillingManager.h"
#include "tests/TestHost.h"
#include "tests/fuzz/Reader.h"

namespace brothwick {
namespace {

// What was bought, as the system record and each game keep it.
template <auto kWrite, auto kRead>
class GoodsReader : public Reader {
 private:
  std::vector<ByteArray> MakeExamples() override {
    BillingManager billing;
    billing.Purchase({.productId = u"medal_10_case0_00",
                      .text = u"{\"orderId\":\"a\",\"purchaseTime\":1700000000000}"});
    billing.RegistApplyTask(BillingManager::Notice::Yes);
    return {(billing.*kWrite)()};
  }
  void Read(const ByteArray& bytes) override {
    BillingManager billing;
    (billing.*kRead)(bytes);
  }

  TestHost host_;
};

// The names become names of tests, so they must differ and hold only letters, digits and
// underscores.
const Registered<GoodsReader<&BillingManager::Write, &BillingManager::Load>> kSystem("Goods");
const Registered<GoodsReader<&BillingManager::WriteGame, &BillingManager::LoadGame>> kGame(
    "GoodsOfGame");

}  // namespace
}  // namespace brothwick
