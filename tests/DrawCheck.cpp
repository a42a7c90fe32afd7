#include <gtest/gtest.h>

#include "runtime/util/Log.h"

namespace brothwick {
namespace {

// A window that fails to draw costs the player a picture. It costs its test.
class DrawCheck : public testing::Environment {
  void SetUp() override {
    Log::SetListener([](StringView error) {
      if (error.ends_with(u"Drawing the forms")) ADD_FAILURE() << ToUtf8(error);
    });
  }
};

const auto* const check = testing::AddGlobalTestEnvironment(new DrawCheck);

}  // namespace
}  // namespace brothwick
