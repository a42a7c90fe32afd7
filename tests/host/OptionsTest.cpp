/*
 * Feeds argument lists to ParseOptions and expects either the values in their fields or an
 * OptionError.
 */
#include <gtest/gtest.h>

#include "host/Options.h"

namespace brothwick::host {
namespace {

TEST(OptionsTest, ReadsTheCommandLine) {
  const char* const line[] = {"--silent", "--lang", "en",    "--seed", "-7",    "--data", "d",
                              "--script", "s.txt",  "--set", "a=b=c",  "--set", "empty="};
  const Options options = ParseOptions(line);
  EXPECT_TRUE(options.silent);
  EXPECT_EQ(options.language, "en");
  EXPECT_EQ(options.seed, -7);
  EXPECT_EQ(options.dataFolder, "d");
  EXPECT_EQ(options.script, "s.txt");
  // The first equals sign parts name from value, so "a=b=c" sets a to "b=c", and nothing after the
  // sign gives an empty value.
  EXPECT_EQ(options.settings, (std::map<std::string, std::string>{{"a", "b=c"}, {"empty", ""}}));
}

TEST(OptionsTest, RefusesWhatMakesNoSense) {
  // A number must use up its whole text, so "7x" fails, and a setting needs a name before the
  // equals sign.
  const std::vector<const char*> lines[] = {{"--slient"},     {"play.txt"},   {"--seed"},
                                            {"--seed", "7x"}, {"--seed", ""}, {"--lang", "f"},
                                            {"--set", "a"},   {"--set", "=b"}};
  for (const auto& line : lines) EXPECT_THROW(ParseOptions(line), OptionError) << line[0];
}

}  // namespace
}  // namespace brothwick::host
