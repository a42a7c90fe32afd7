#pragma once

namespace brothwick {

// A function for each thing that a variant can hold, in one object that std::visit can call.
template <class... Functions>
struct Either : Functions... {
  using Functions::operator()...;
};
template <class... Functions>
Either(Functions...) -> Either<Functions...>;

}  // namespace brothwick
