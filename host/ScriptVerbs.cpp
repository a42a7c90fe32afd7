/*
 * Teaches the script the verbs that play the program. AddVerbs hands script_ a handler for each
 * verb, and those for keys and the pointer turn their words into InputEvents for Receive. Such a
 * handler reads its words at once but leaves the events to steps queued with ThenFrame, so a press
 * and its release fall into different steps. The verbs for replies and pictures act straight away.
 */
#include <fstream>
#include <map>

#include "host/HostBase.h"

namespace brothwick::host {
namespace {

// The keys of the program by the names that scripts know, with a key of the keyboard for each.
const std::map<std::string, int> kKeys = {
    {"0", '0'},
    {"1", '1'},
    {"2", '2'},
    {"3", '3'},
    {"4", '4'},
    {"5", '5'},
    {"6", '6'},
    {"7", '7'},
    {"8", '8'},
    {"9", '9'},
    {"ASTERISK", '*'},
    {"POUND", '#'},
    {"UP", Key::Up},
    {"DOWN", Key::Down},
    {"RIGHT", Key::Right},
    {"LEFT", Key::Left},
    {"SELECT", Key::Return},
    {"SOFT1", Key::LeftShift},
    {"SOFT2", Key::RightShift},
    {"BACK", Key::Escape},
    {"MENU", 'm'},
};

// The name must match exactly: "UP" is a key, "up" an error. The verbs call this before they queue
// a step, so a wrong name leaves no press behind.
int ToKey(const std::string& name) {
  const auto found = kKeys.find(name);
  if (found == kKeys.end()) throw ScriptError("there is no key " + name);
  return found->second;
}

}  // namespace

void HostBase::AddVerbs() {
  using Type = InputEvent::Type;
  // These helpers end with this call, so the handlers and their steps take copies of them.
  const auto press = [this](int key) { Receive({.type = Type::KeyDown, .key = key}); };
  const auto release = [this](int key) { Receive({.type = Type::KeyUp, .key = key}); };
  const auto point = [this](Type type, float x, float y, float steps = 0) {
    Receive({.type = type, .x = x, .y = y, .steps = steps});
  };

  script_.AddVerb("key", "NAME", [=, this](const Script::Words& words) {
    const int key = ToKey(words[0]);
    script_.ThenFrame([=] { press(key); });
    script_.ThenFrame([=] { release(key); });
  });
  script_.AddVerb("hold", "NAME N", [=, this](const Script::Words& words) {
    const int key = ToKey(words[0]);
    script_.ThenFrame([=] { press(key); });
    // Empty steps stretch the hold: with N = 3 two of them lie between press and release, with N =
    // 1 or less none, as for "key".
    for (int i = Script::ToNumber(words[1]); i > 1; --i) script_.ThenFrame([] {});
    script_.ThenFrame([=] { release(key); });
  });
  script_.AddVerb("tap", "X Y", [=, this](const Script::Words& words) {
    const auto x = static_cast<float>(Script::ToNumber(words[0]));
    const auto y = static_cast<float>(Script::ToNumber(words[1]));
    script_.ThenFrame([=] { point(Type::PointerDown, x, y); });
    script_.ThenFrame([=] { point(Type::PointerUp, x, y); });
  });
  script_.AddVerb("drag", "X1 Y1 X2 Y2 N", [=, this](const Script::Words& words) {
    const auto x = static_cast<float>(Script::ToNumber(words[0]));
    const auto y = static_cast<float>(Script::ToNumber(words[1]));
    // At least one move, so that N = 0 doesn't divide by zero below. From 10 20 to 110 20 with N =
    // 4, stepX is 25: the moves go to x = 35, 60, 85 and 110, and the release comes at 110.
    const int frames = std::max(Script::ToNumber(words[4]), 1);
    const float stepX = (static_cast<float>(Script::ToNumber(words[2])) - x) / frames;
    const float stepY = (static_cast<float>(Script::ToNumber(words[3])) - y) / frames;
    script_.ThenFrame([=] { point(Type::PointerDown, x, y); });
    for (int i = 1; i <= frames; ++i) {
      script_.ThenFrame([=] { point(Type::PointerMove, x + i * stepX, y + i * stepY); });
    }
    script_.ThenFrame([=] { point(Type::PointerUp, x + frames * stepX, y + frames * stepY); });
  });
  script_.AddVerb("answer", "N",
                  [this](const Script::Words& words) { GiveReply(Script::ToNumber(words[0])); });
  script_.AddVerb("text", "TEXT", [this](const Script::Words& words) { GiveReply(words[0]); });
  script_.AddVerb("shot", "FILE.png", [this](const Script::Words& words) {
    const std::vector<uint8_t> png = EncodePng(TakePicture());
    std::ofstream file(words[0], std::ios::binary);
    file.write(reinterpret_cast<const char*>(png.data()), static_cast<std::streamsize>(png.size()));
    // Flushing brings out a failed write while it can still be reported. A file that could not be
    // opened ends up here, too, as its stream stays failed.
    if (!file.flush()) throw ScriptError("The picture cannot be written");
  });
  // Two fingers are the wheel on a desktop.
  script_.AddVerb("pinch", "X Y STEPS", [=, this](const Script::Words& words) {
    const auto x = static_cast<float>(Script::ToNumber(words[0]));
    const auto y = static_cast<float>(Script::ToNumber(words[1]));
    const int steps = Script::ToNumber(words[2]);
    // The sign gives the direction and the size the count: -3 queues three wheel events of -1
    // each, 0 none.
    for (int i = 0; i < std::abs(steps); ++i) {
      script_.ThenFrame([=] { point(Type::Wheel, x, y, steps > 0 ? 1 : -1); });
    }
  });
}

}  // namespace brothwick::host
