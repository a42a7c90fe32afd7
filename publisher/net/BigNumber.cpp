/*
 * Does whole-number arithmetic with OpenSSL's BIGNUM. The operations put their result into a new
 * number and leave their operands alone; a failure ends in an ArithmeticException through Check.
 * Multiplying, dividing and raising to a power need a BN_CTX as working space, which Scratch owns
 * for the length of one call.
 */
#include "publisher/net/BigNumber.h"

#include <openssl/bn.h>

#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

void Check(bool isDone) {
  if (!isDone) throw ArithmeticException(u"A large number can't be calculated");
}

struct Scratch {
  // The context is set by its own initializer before this body runs. If it is null, the throw
  // skips the destructor, and there is nothing to free.
  Scratch() { Check(context); }
  ~Scratch() { BN_CTX_free(context); }
  Scratch(const Scratch&) = delete;
  Scratch& operator=(const Scratch&) = delete;

  BN_CTX* const context = BN_CTX_new();
};

}  // namespace

// BN_clear_free wipes the digits before it gives the memory back; BN_free doesn't promise that.
void BigNumber::Free::operator()(bignum_st* number) const { BN_clear_free(number); }

BigNumber::BigNumber(uint32_t value) : number_(BN_new()) {
  Check(number_ && BN_set_word(number_.get(), value));
}

BigNumber::BigNumber(std::span<const uint8_t> bytes)
    : number_(BN_bin2bn(bytes.data(), static_cast<int>(bytes.size()), nullptr)) {
  Check(number_ != nullptr);
}

BigNumber::BigNumber(const BigNumber& other) : number_(BN_dup(other.number_.get())) {
  Check(number_ != nullptr);
}

std::vector<uint8_t> BigNumber::ToBytes() const {
  // Zero gives an empty vector, and the sign is lost: -5 and 5 both give the single byte 5.
  std::vector<uint8_t> bytes(static_cast<size_t>(BN_num_bytes(number_.get())));
  BN_bn2bin(number_.get(), bytes.data());
  return bytes;
}

BigNumber BigNumber::ToPower(const BigNumber& exponent, const BigNumber& modulus) const {
  const Scratch scratch;
  // Reducing first brings a negative base into range. For 7 to the power 3 modulo 5, 7 becomes 2,
  // and 2 * 2 * 2 = 8 leaves 3.
  BigNumber power = *this % modulus;
  Check(BN_mod_exp(power.number_.get(), power.number_.get(), exponent.number_.get(),
                   modulus.number_.get(), scratch.context));
  return power;
}

BigNumber operator+(const BigNumber& a, const BigNumber& b) {
  BigNumber sum(0);
  Check(BN_add(sum.number_.get(), a.number_.get(), b.number_.get()));
  return sum;
}

BigNumber operator-(const BigNumber& a, const BigNumber& b) {
  BigNumber difference(0);
  Check(BN_sub(difference.number_.get(), a.number_.get(), b.number_.get()));
  return difference;
}

BigNumber operator*(const BigNumber& a, const BigNumber& b) {
  const Scratch scratch;
  BigNumber product(0);
  Check(BN_mul(product.number_.get(), a.number_.get(), b.number_.get(), scratch.context));
  return product;
}

BigNumber operator%(const BigNumber& a, const BigNumber& modulus) {
  const Scratch scratch;
  BigNumber rest(0);
  // BN_nnmod keeps the rest at 0 or above: -3 modulo 5 is 2. A modulus of zero fails and throws.
  Check(BN_nnmod(rest.number_.get(), a.number_.get(), modulus.number_.get(), scratch.context));
  return rest;
}

bool operator==(const BigNumber& a, const BigNumber& b) {
  return BN_cmp(a.number_.get(), b.number_.get()) == 0;
}

bool BigNumber::IsZero() const { return BN_is_zero(number_.get()); }

}  // namespace brothwick
