/*
 * Checks the Shift-JIS table, the decoder built for it, and the choice between Shift-JIS and UTF-8
 * for bytes of unknown encoding. A code without a character gives 0, as does code 0 itself.
 */
#include <gtest/gtest.h>

#include "runtime/compat/JString.h"
#include "runtime/util/Exception.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

TEST(JString, ReadsShiftJisAsWindowsDoes) {
  const struct {
    uint16_t code;
    char16_t unit;
  } cases[] = {
      {0x5C, u'\\'},   {0x7E, u'~'},    {0xB1, u'ｱ'},    {0x829F, u'ぁ'}, {0x8160, u'～'},
      {0x8740, u'①'},  {0xFA40, u'ⅰ'},  {0xED40, u'纊'}, {0x81FC, u'◯'},  {0xFC4B, u'黑'},
      {0x00, u'\0'},   {0x80, u'\0'},   {0xA0, u'\0'},   {0xFF, u'\0'},   {0x817F, u'\0'},
      {0xF040, u'\0'}, {0xFC4C, u'\0'},
  };
  for (const auto& [code, unit] : cases) EXPECT_EQ(JString::GetUnicode(code), unit) << code;

  int known = 0;
  // The counter is an int because a 16-bit one would wrap at 0xFFFF and never end.
  for (int code = 0; code <= 0xFFFF; ++code) known += JString::GetUnicode(code) != 0;
  EXPECT_EQ(known, 7914);
}

TEST(JString, ATextThatEndsInsideACharacterThrows) {
  // 0x82 opens a two-byte character whose second byte is missing.
  EXPECT_THROW(JString::GetSJIS(ByteArray{0x41, 0x82}), IndexOutOfRangeException);
}

TEST(StringUtil, TellsShiftJisFromUtf8) {
  const struct {
    ByteArray bytes;
    StringView text;
  } cases[] = {
      {{}, u""},
      {{0xE9, 0xBA, 0xBA}, u"麺"},
      {{0xEF, 0xBB, 0xBF, 0x61}, u"a"},
      {{0x96, 0xCB}, u"麺"},
      {{0xEF, 0xBF, 0xBD}, u"\uFFFD"},        // a real one
      {{0x96, 0xCB, 0x96}, u"\uFFFD\u02D6"},  // neither of them
  };
  for (const auto& [bytes, text] : cases) EXPECT_EQ(StringUtil::GetString(bytes), text);
}

}  // namespace
}  // namespace brothwick
