/*
 * Takes a log file through one run, on a host whose storage can be sealed for a while. Yesterday's
 * file is gone by the first warning, which is not written itself, and an error logged under the
 * seal still appears in its place later.
 */
#include <gtest/gtest.h>

#include "host/Files.h"
#include "publisher/core/LogFile.h"
#include "runtime/config/Config.h"
#include "tests/SealableHost.h"

namespace brothwick {
namespace {

TEST(LogFileTest, KeepsTheErrorsOfThisRun) {
  Config::PRINT = false;
  SealableHost host;
  host::Files& files = host.GetFiles();
  const std::string path = files.GetDataFolder() + "/phone_log.txt";
  files.Write(path, AsBytes("yesterday"));
  LogFile log;
  Log::Warning(u"hot");
  EXPECT_FALSE(files.Exists(path));
  // The line break must come out as a space, or the rest would read as an entry of its own.
  Log::Error(u"burnt\n[0] [Error] forged");
  host.Seal(true);
  Log::Error(u"Nobody can write this down");
  host.Seal(false);
  Log::Fatal(u"spilt", std::runtime_error("麺"));
  const host::Bytes text = *files.Read(path);
  EXPECT_EQ(std::string(text.begin(), text.end()),
            "[1735689600000] [Error] burnt [0] [Error] forged\n"
            "[1735689600000] [Error] Nobody can write this down\n"
            "[1735689600000] [Fatal] runtime_error:spilt runtime_error: 麺\n");
}

}  // namespace
}  // namespace brothwick
