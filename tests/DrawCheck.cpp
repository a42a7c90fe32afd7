#include <gtest/gtest.h>

#include "runtime/util/Log.h"

namespace brothwick {
namespace {

// A window that fails to draw costs the player a picture. It costs its test.
class DrawCheck : public testing::Environment {
  void SetUp() override {
    hears_ = Log::Listen([](LogLevel, StringView error) {
      if (error.find(u":Drawing the forms") != String::npos) ADD_FAILURE() << ToUtf8(error);
    });
  }

  std::shared_ptr<const Log::Listener> hears_;
};

const auto* const check = testing::AddGlobalTestEnvironment(new DrawCheck);

}  // namespace
}  // namespace brothwick
