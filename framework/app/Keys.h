#pragma once

namespace brothwick {

// The keys of a phone: digits, star and hash, four directions, select, soft keys. Forms ask for
// them by bit, so that one question can name several.
enum KeyId : int {
  KEYID_0,
  KEYID_1,
  KEYID_2,
  KEYID_3,
  KEYID_4,
  KEYID_5,
  KEYID_6,
  KEYID_7,
  KEYID_8,
  KEYID_9,
  KEYID_ASTERISK,
  KEYID_POUND,
  KEYID_LEFT = 16,
  KEYID_UP,
  KEYID_RIGHT,
  KEYID_DOWN,
  KEYID_SELECT,
  KEYID_SOFT1,
  KEYID_SOFT2,
  KEYID_SOFT3,
  KEYID_SOFT4,
  KEYID_USER1,
  KEYID_USER2,
  KEYID_USER3,
  KEYID_USER4,
  KEYID_USER5,
  KEYID_USER6,
};

enum KeyBit : int {
  KEY_0 = 1 << KEYID_0,
  KEY_1 = 1 << KEYID_1,
  KEY_2 = 1 << KEYID_2,
  KEY_3 = 1 << KEYID_3,
  KEY_4 = 1 << KEYID_4,
  KEY_5 = 1 << KEYID_5,
  KEY_6 = 1 << KEYID_6,
  KEY_7 = 1 << KEYID_7,
  KEY_8 = 1 << KEYID_8,
  KEY_9 = 1 << KEYID_9,
  KEY_ASTERISK = 1 << KEYID_ASTERISK,
  KEY_POUND = 1 << KEYID_POUND,
  KEY_LEFT = 1 << KEYID_LEFT,
  KEY_UP = 1 << KEYID_UP,
  KEY_RIGHT = 1 << KEYID_RIGHT,
  KEY_DOWN = 1 << KEYID_DOWN,
  KEY_SELECT = 1 << KEYID_SELECT,
  KEY_SOFT1 = 1 << KEYID_SOFT1,
  KEY_SOFT2 = 1 << KEYID_SOFT2,
  KEY_SOFT3 = 1 << KEYID_SOFT3,
  KEY_SOFT4 = 1 << KEYID_SOFT4,
  KEY_USER1 = 1 << KEYID_USER1,
  KEY_USER2 = 1 << KEYID_USER2,
  KEY_USER3 = 1 << KEYID_USER3,
  KEY_USER4 = 1 << KEYID_USER4,
  KEY_USER5 = 1 << KEYID_USER5,
  KEY_USER6 = 1 << KEYID_USER6,
};

}  // namespace brothwick
