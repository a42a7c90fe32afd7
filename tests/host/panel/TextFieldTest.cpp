/*
 * Replays key, text and composition events on a field that starts with "ラーメン" and compares the
 * text it ends up with. The old text starts out selected as a whole, so typing or Backspace
 * replaces it, while a click, End or Left gives up the selection first. Key presses alone bring no
 * letters; those come with Text events.
 */
#include <gtest/gtest.h>

#include "host/panel/TextField.h"

namespace brothwick::host {
namespace {

InputEvent Press(int key) { return {.type = InputEvent::Type::KeyDown, .key = key}; }
InputEvent Type(const char* text) { return {.type = InputEvent::Type::Text, .text = text}; }
InputEvent Compose(const char* text) {
  return {.type = InputEvent::Type::Composition, .text = text};
}

TEST(TextFieldTest, EditsWholeCharacters) {
  struct Case {
    const char* name;
    std::vector<InputEvent> events;
    const char* expected;
  };
  const InputEvent click{.type = InputEvent::Type::PointerDown};
  // Two Lefts count back from the end, so "🍜x" lands after "ラー". Composed text stays out of
  // GetText until a Text event delivers it, and Backspace meanwhile leaves the real text alone.
  const Case cases[] = {
      {"left as it was", {}, "ラーメン"},
      {"typed instead", {Press('s'), Type("そば"), Type("屋")}, "そば屋"},
      {"composed instead", {Compose(""), Compose("そ"), Type("そば")}, "そば"},
      {"removed as a whole", {Press(Key::Backspace)}, ""},
      {"typed at the end", {Press(Key::End), Type("ん")}, "ラーメンん"},
      {"typed in the middle", {Press(Key::Left), Press(Key::Left), Type("🍜x")}, "ラー🍜xメン"},
      {"removed", {click, Press(Key::Backspace), Press(Key::Home), Press(Key::Delete)}, "ーメ"},
      {"removed at the ends",
       {click, Press(Key::Delete), Press(Key::Home), Press(Key::Backspace)},
       "ラーメン"},
      {"only composed", {click, Compose("や"), Press(Key::Backspace)}, "ラーメン"},
      {"composed and taken", {click, Compose("や"), Type("屋")}, "ラーメン屋"},
      {"too long", {click, Type("一二三四五")}, "ラーメン一二三"},
      {"pasted lines", {click, Type("a\nb\tc")}, "ラーメンabc"},
  };
  for (const Case& test : cases) {
    // The limit of seven counts characters, not bytes: four are there, so three of the five typed
    // in "too long" still fit.
    TextField field("ラーメン", 7);
    for (const InputEvent& event : test.events) field.Receive(event);
    EXPECT_EQ(field.GetText(), test.expected) << test.name;
  }
}

}  // namespace
}  // namespace brothwick::host
