/*
 * Checks on a short C++ source that comments, log calls and exceptions give no literals.
 */
#include <gtest/gtest.h>

#include "tools/texts/Literals.h"

namespace brothwick::texts {
namespace {

TEST(LiteralsTest, FindsWhatThePlayerReads) {
  const auto literals = FindLiterals(
      "Show(u\"一\", u\"二\");  // u\"comment\"\n"
      "Log::Error(u\"三\" +\n  name);\n"
      "throw IOException(u\"三\");\n"
      "Show(u\"四\\n\"\n"
      "     u\"\\\"五\\\"\");\n");
  ASSERT_EQ(literals.size(), 3);
  EXPECT_EQ(literals[0].text, u"一");
  EXPECT_EQ(literals[1].text, u"二");
  // Neighbouring pieces join into one literal with its escapes resolved, and its line is that of
  // the first piece.
  EXPECT_EQ(literals[2].text, u"四\n\"五\"");
  EXPECT_EQ(literals[2].line, 5);
}

}  // namespace
}  // namespace brothwick::texts
