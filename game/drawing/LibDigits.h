#pragma once

#include <cstdint>
#include <span>

#include "game/drawing/LibSprites.h"
#include "runtime/compat/Text.h"

namespace brothwick {

// Numbers in the digits of a sprite sheet, RESCOM_SEB_NUM_...; its colour tells what happened.
namespace Lib {

int GetNumWidth(int64_t number);  // in digits, without a sign

// What follows the digits in the yellow, blue, red and green sheet.
enum DigitMark : int {
  MARK_MONEY = 10,
  MARK_COMMA = 11,
  MARK_TIMES = 13,
  MARK_PLUS = 14,
  MARK_MINUS = 15,
  MARK_GUESTS = 21,
  MARK_PIECES = 22,
  MARK_PERCENT = 24
};

// Digits jump one after another: each is as many units lower as the table says for its frame, which
// is `interval` frames behind that of the digit before.
struct Jump {
  std::span<const int> table;
  int frame = 0;
  int interval = 0;
};

struct DigitOptions {
  int padding = 0;        // between the digits
  int anchor = 1;         // Graphics::ANCHOR_LEFT
  bool isSigned = false;  // begins with a plus or a minus; else a negative number looks positive
  Jump jump = {};
};
void DrawNumImage(Graphics& g, AnySeb digits, int64_t value, int x, int y,
                  const DigitOptions& options = {});
// A ready text of digits and blanks.
void DrawNumImage(Graphics& g, AnySeb digits, StringView text, int x, int y,
                  const DigitOptions& options = {});

// An amount: yellow, blue when it is new, or red when it is negative, with a comma before every
// third digit from the end.
struct CommaNumberParts {
  bool isNew = false;
  bool plus = false;       // something new, with a sign also before what is not negative
  bool unit = false;       // the mark of money behind it
  bool isTooMuch = false;  // a price, red without a sign
};
void DrawCommaNum(Graphics& g, int64_t value, int x, int y, int anchor,
                  CommaNumberParts parts = {});
int GetCommaNumWidth(int64_t value, CommaNumberParts parts = {});  // in pixels

// Soul points or medals, which share a sheet of icons: the icon and how many, about x.
enum Token : int { TOKEN_SOUL_POINT, TOKEN_MEDAL };
void DrawTokens(Graphics& g, Token token, int amount, int x, int y);

}  // namespace Lib
}  // namespace brothwick
