/*
 * Teaches the script its verbs, which act through the same entrances as a player: Receive for keys
 * and pointer, GiveReply for panels, CloseWindow and EndSession for the window. A verb that takes
 * time does nothing at once but hands its steps to ThenFrame, in the order in which they are to
 * happen. Words that make no sense raise a ScriptError, which ends the run with a failure once
 * AdvanceScript catches it.
 */
#include <fstream>
#include <map>

#include "host/base/HostBase.h"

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

int ToKey(const std::string& name) {
  const auto found = kKeys.find(name);
  if (found == kKeys.end()) throw ScriptError("there is no key " + name);
  return found->second;
}

}  // namespace

void HostBase::AddVerbs() {
  // A panel closes with the frame in which it was answered.
  script_.AddVerb("answer", "N", [this](const Script::Words& words) {
    // The number is read now and not in the later step, so a bad word fails at the verb itself.
    script_.ThenFrame([this, button = Script::ToNumber(words[0])] { GiveReply(button); });
  });
  script_.AddVerb("text", "TEXT", [this](const Script::Words& words) {
    // Copies the word, because the reference to the words need not last until the step runs.
    script_.ThenFrame([this, text = words[0]] { GiveReply(text); });
  });
  script_.AddVerb("close", "", [this](const Script::Words&) { CloseWindow(); });
  script_.AddVerb("logout", "", [this](const Script::Words&) { EndSession(); });
  script_.AddVerb("shot", "FILE.png", [this](const Script::Words& words) {
    const std::vector<uint8_t> png = EncodePng(TakePicture());
    std::ofstream file(words[0], std::ios::binary);
    file.write(reinterpret_cast<const char*>(png.data()), static_cast<std::streamsize>(png.size()));
    // A stream keeps its error, so this one check also catches a file that could not be opened.
    if (!file.flush()) throw ScriptError("the picture cannot be written");
  });
  AddKeyVerbs();
  AddPointerVerbs();
}

void HostBase::AddKeyVerbs() {
  const auto hold = [this](const std::string& name, int frames) {
    // Looked up before any step is handed over, so an unknown name presses nothing.
    const int key = ToKey(name);
    script_.ThenFrame([=, this] { Receive({.type = InputEvent::Type::KeyDown, .key = key}); });
    // For 3 frames there are one press, two repeats and then the release. Even with 0 the key is
    // pressed and released.
    for (int i = 1; i < frames; ++i) {
      script_.ThenFrame([=, this] {
        Receive({.type = InputEvent::Type::KeyDown, .key = key, .isRepeat = true});
      });
    }
    script_.ThenFrame([=, this] { Receive({.type = InputEvent::Type::KeyUp, .key = key}); });
  };
  script_.AddVerb("key", "NAME", [=](const Script::Words& words) { hold(words[0], 1); });
  script_.AddVerb("hold", "NAME N",
                  [=](const Script::Words& words) { hold(words[0], Script::ToNumber(words[1])); });
}

void HostBase::AddPointerVerbs() {
  using Type = InputEvent::Type;
  // Moves on a straight line with the button held, and ends where it began when both are the same.
  const auto drag = [this](int x1, int y1, int x2, int y2, int frames) {
    const auto point = [=, this](Type type, int frame) {
      // From x 100 to 200 in 4 frames, the moves go to 125, 150, 175 and 200. A tap has 0 frames
      // and must not divide by them, so both its events stay at the start.
      const float way = frames > 0 ? static_cast<float>(frame) / static_cast<float>(frames) : 0;
      Receive({.type = type,
               .x = static_cast<float>(x1) + static_cast<float>(x2 - x1) * way,
               .y = static_cast<float>(y1) + static_cast<float>(y2 - y1) * way});
    };
    // These steps capture by value, point included, as they run after drag has returned.
    script_.ThenFrame([=] { point(Type::PointerDown, 0); });
    for (int i = 1; i <= frames; ++i) script_.ThenFrame([=] { point(Type::PointerMove, i); });
    script_.ThenFrame([=] { point(Type::PointerUp, frames); });
  };
  script_.AddVerb("tap", "X Y", [=](const Script::Words& words) {
    const int x = Script::ToNumber(words[0]), y = Script::ToNumber(words[1]);
    drag(x, y, x, y, 0);
  });
  script_.AddVerb("drag", "X1 Y1 X2 Y2 N", [=](const Script::Words& words) {
    drag(Script::ToNumber(words[0]), Script::ToNumber(words[1]), Script::ToNumber(words[2]),
         Script::ToNumber(words[3]), Script::ToNumber(words[4]));
  });
  // Two fingers are the wheel on a desktop.
  script_.AddVerb("pinch", "X Y STEPS", [this](const Script::Words& words) {
    const int steps = Script::ToNumber(words[2]);
    const InputEvent turn{.type = Type::Wheel,
                          .x = static_cast<float>(Script::ToNumber(words[0])),
                          .y = static_cast<float>(Script::ToNumber(words[1])),
                          .steps = steps > 0 ? 1.0f : -1.0f};
    // The sign is in the event and the amount in the count: -3 gives three turns of -1, each in a
    // step of its own, and 0 gives none.
    for (int i = 0; i < std::abs(steps); ++i) script_.ThenFrame([=, this] { Receive(turn); });
  });
}

}  // namespace brothwick::host
