/*
 * Declares a value type around OpenSSL's BIGNUM. Subtraction may go below zero, while % and
 * ToPower bring their results back to zero or above.
 */
#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

struct bignum_st;

namespace brothwick {

// A whole number without limits.
class BigNumber {
 public:
  explicit BigNumber(uint32_t value);
  explicit BigNumber(std::span<const uint8_t> bytes);  // the highest first
  BigNumber(const BigNumber& other);
  BigNumber(BigNumber&&) = default;
  // Declaring the moves rules out copy assignment: to overwrite a number with another's value,
  // copy-construct first and move the copy in. A moved-from number holds null and is fit only to
  // be assigned or destroyed.
  BigNumber& operator=(BigNumber&&) = default;

  std::vector<uint8_t> ToBytes() const;  // without leading zeros

  BigNumber ToPower(const BigNumber& exponent, const BigNumber& modulus) const;  // never negative
  friend BigNumber operator+(const BigNumber& a, const BigNumber& b);
  friend BigNumber operator-(const BigNumber& a, const BigNumber& b);
  friend BigNumber operator*(const BigNumber& a, const BigNumber& b);
  friend BigNumber operator%(const BigNumber& a, const BigNumber& modulus);  // never negative
  friend bool operator==(const BigNumber& a, const BigNumber& b);
  bool IsZero() const;

 private:
  struct Free {
    void operator()(bignum_st* number) const;
  };
  std::unique_ptr<bignum_st, Free> number_;
};

}  // namespace brothwick
