/*
 * Exercises Log's short names for exceptions, its output to stderr, its listeners and its tally of
 * draw calls. Log and Config::PRINT are static and outlive a test, so the tests that depend on
 * PRINT set it first. A listener stays registered as long as the handle that Listen returned.
 */
#include <gtest/gtest.h>
#include <stdexcept>

#include "runtime/config/Config.h"
#include "runtime/util/Exception.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

class FooErrorException : public Exception {
  using Exception::Exception;
};

TEST(Log, NamesErrorsShortly) {
  EXPECT_EQ(Log::GetThrowableName(IOException(u"")), u"IO");
  EXPECT_EQ(Log::GetThrowableName(FooErrorException(u"")), u"Foo");
  EXPECT_EQ(Log::GetThrowableName(Exception(u"")), u"");
  EXPECT_EQ(Log::GetThrowableName(std::runtime_error("")), u"runtime_error");
}

TEST(Log, WritesOnlyWhilePrintingIsOn) {
  Config::PRINT = false;
  testing::internal::CaptureStderr();
  EXPECT_EQ(Log::Info(u"The soup is hot", IOException(u"No spoon")), u"IO:The soup is hot");
  Log::Print(u"quiet");
  Log::DebugLog(u"always");
  Config::PRINT = true;
  Log::Info(u"麺", IOException(u"No spoon"));
  EXPECT_EQ(testing::internal::GetCapturedStderr(), "always\nIO:麺\nIOException: No spoon\n");
}

TEST(Log, TellsListenersWhateverIsPrinted) {
  Config::PRINT = false;
  String heard;
  auto first = Log::Listen([&](LogLevel level, StringView text) {
    heard += (level == LogLevel::Error ? u"! " : u"") + String(text) + u"\n";
    // What a listener logs itself must not reach the listeners again; it would recurse here and
    // show up in count.
    Log::Error(u"a listener's own trouble");
  });
  int count = 0;
  const auto second = Log::Listen([&](LogLevel, StringView) { ++count; });
  Log::Info(u"fine");
  Log::Error(u"burnt", IOException(u"No spoon"));
  Log::EnableLogLevel(LogLevel::Warning, false);
  Log::Warning(u"hot");
  first.reset();
  Log::Error(u"late");
  EXPECT_EQ(heard, u"fine\n! IO:burnt\nIOException: No spoon\n");
  // The three are fine, burnt and late; the warning is missing because its level was switched off.
  EXPECT_EQ(count, 3);
}

TEST(Log, CountsDrawsByNameWhileItIsAskedTo) {
  // Outside of Start and End a draw call is not counted, and Start begins from an empty tally.
  Log::AddLogDrawCall(u"early");
  Log::StartLogDrawCall();
  Log::AddLogDrawCall(u"bowl.png", 2);
  Log::AddLogDrawCall(u"bowl.png", 3);
  EXPECT_EQ(Log::EndLogDrawCall(), (std::map<String, int>{{u"bowl.png", 5}}));
  Log::AddLogDrawCall(u"late");
  Log::StartLogDrawCall();
  EXPECT_TRUE(Log::EndLogDrawCall().empty());
}

}  // namespace
}  // namespace brothwick
