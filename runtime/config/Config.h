#pragma once

#include <cstdint>

#include "runtime/compat/Text.h"

namespace brothwick {

// The build's switches and the identity of the application, read as static fields everywhere. The
// values here are the framework's own; the game lays its values over them before anything else runs
// (IApplication::Configure).
class Config {
 public:
  static inline bool DEBUG = true;
  static inline bool PRINT = true;         // log output
  static inline bool COUNT_ENABLE = true;  // counts what is drawn, frame by frame

  static inline int LANGUAGE = -1;  // -1 asks the device, 0 Japanese, 1 English
  static inline bool LOCALIZE_FONT_SCALE = false;

  static inline bool REVIEW = false;  // a publisher's build for review has its own banned words

  static inline bool POST_MARK = true;  // ends the body of each request with a fixed number
  static inline bool TRACE_URL = true;

  // Aids for developers. The rate keys stay on in the game's own settings, so whoever obeys them
  // also asks for DEBUG.
  static inline bool SHOW_DEBUG = true;  // counters over the game, and frames round what is touched
  static inline bool DEBUG_CMD = true;   // key 6, held, reads and confirms
  static inline bool DEBUG_SLOW = true;
  static inline bool DEBUG_FAST = true;
  static inline bool FPS_UNLIMITED = false;
  static inline bool NON_CONSUME_MATERIAL = false;  // the kitchen uses nothing up
  static inline bool COMMAND_WAIT = false;          // a rally's time stands while commands fly

  static inline int BANNER_HEIGHT = 0;  // of a strip for adverts below the game, in pixels

  // Friends bring a medal for so many minutes that they have played; 0: for none.
  static inline int FRIEND_BONUS_MINUTES = 0;

  static inline int PID = 25;  // product number
  static inline StringView APPLI_NAME = u"pd_android_ja";
  static inline StringView OUTPUT_CSV_NAME = u"output";

  // Addresses of the maker's portal server, made by Init. Without a server they have no host, and
  // every request fails.
  static inline String URL_PACKAGE;
  static inline String URL_RANKING;
  static inline String URL_REGIST_SCORE;
  static inline String URL_GET_SCORE;
  static inline String URL_DATA;
  static inline String URL_SP;
  static inline String URL_FRIEND;  // a page where friends get the game; empty without a server

  // What was drawn in this frame. Main thread only.
  static inline int drawImageCount_ = 0;
  static inline int drawStringCount_ = 0;
  static inline int drawShapeCount_ = 0;
  static inline int drawImageArea_ = 0;

  // How long the last frame took, in milliseconds, and the updates that caught up on late ones.
  static inline int64_t updateMSec_ = 0, drawMSec_ = 0;
  static inline int64_t skipCount_ = 0;

  // Makes the addresses from PID and APPLI_NAME.
  static void Init(StringView portalServer);

  // The name under which a resource file is stored: pictures are ".png", sounds ".ogg".
  static String ConvertExtension(StringView file);
};

}  // namespace brothwick
