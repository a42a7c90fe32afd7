#pragma once

#include <optional>

#include "runtime/compat/InputStream.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

// What went wrong with a request. Without an error the code is 0.
struct HttpError {
  static constexpr int kNoAnswer = -98;  // the server was not reached, or made no sense

  int code = 0;  // else the server's own
  String text;   // for the player, with "<br>" between lines
  String url;
};

// Talks to the game's servers. A request blocks its thread, so the main thread makes none; any
// number of threads may have one under way. A failure throws an IOException, and what screens say
// about it can be asked afterwards. Interrupting the thread ends its request.
class Http {
 public:
  enum class Check { None, Status };  // Status: the answer begins with "OK", or tells an error
  enum class Retry { Never, Ask };    // lets the player try again when no answer came

  // With something to send the request is a POST.
  static ByteArray Connect(StringView url, const std::optional<ByteArray>& send = {},
                           Check check = Check::Status, Retry retry = Retry::Never);
  // For an answer of several blocks, each behind its length.
  static Vector<ByteArray> ConnectParts(StringView url, const std::optional<ByteArray>& send = {},
                                        Check check = Check::Status, Retry retry = Retry::Never);

  // The blocks of such an answer's content.
  static Vector<ByteArray> SplitParts(InputStream& content);

  // The address of a server that a setting names, perhaps with a port and a folder. Only to this
  // very machine does anything go in the clear. No name, no address.
  static String MakeAddress(StringView server);
  // The same for what a setting says. Developers with a game server of their own ask only servers
  // that are theirs as well: no other knows who they are there.
  static String FindServer(const std::string& setting);
  static bool HasDevelopersServer();
  // A parameter of a query: "&mode=set". Nothing for an empty value.
  static String MakeQuery(StringView name, StringView value);
  static String MakeQuery(StringView name, int64_t value);

  // The last request's of this thread. A thread that makes no requests is told of the latest error
  // of all. Pop also forgets it.
  static HttpError GetError();
  static HttpError PopError();
};

}  // namespace brothwick
