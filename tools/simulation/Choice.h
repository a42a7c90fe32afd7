#pragma once

#include <algorithm>
#include <cstdint>

namespace brothwick::simulation {

// How a player chooses among all that he can pay: by what it is good for, by its price, or as
// cheaply as he can.
enum class Choice { Best, Dearest, Cheapest };

// What an offer is to him, who knows its worth and its price.
inline int64_t Appraise(Choice choice, int64_t worth, int64_t price) {
  switch (choice) {
    case Choice::Dearest: return price;
    case Choice::Cheapest: return -price;
    default: return worth;
  }
}

template <class Offers, class Worth, class Price>
auto Choose(const Offers& offers, Choice choice, Worth worth, Price price) {
  return *std::ranges::max_element(offers, {}, [&](const auto& offer) {
    return Appraise(choice, worth(*offer), price(*offer));
  });
}

}  // namespace brothwick::simulation
