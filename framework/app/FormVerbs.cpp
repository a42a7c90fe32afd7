/*
 * Gives host scripts words for looking at forms and operating them. Facts are answered from the
 * form manager, the canvas and the language, while verbs leave steps with the script that run as
 * frames go by. Choosing a text works through a line reader set in Graphics, which notes the lines
 * drawn until the wanted one has come to rest and is tapped.
 */
#include "framework/app/FormVerbs.h"

#include <cmath>
#include <memory>
#include <typeinfo>
#include <utility>

#include "framework/app/Canvas.h"
#include "framework/app/FormManagerBase.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "host/Script.h"
#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

// The number and the class of the top form.
host::Script::Words NameTopForm() {
  const Ref<FormBase> top = FormManagerBase::GetInstance()->GetTopForm();
  if (!top) return {"none"};
  return {std::to_string(top->GetId()), ToUtf8(TypeName(typeid(*top)))};
}

host::Script::Words ListSoftLabels() {
  host::Script::Words labels;
  for (const std::optional<String>& label : Canvas::GetInstance().GetSoftLabels()) {
    // An unset label becomes an empty word, so a label's place in the list still tells its key.
    labels.push_back(ToUtf8(label.value_or(u"")));
  }
  return labels;
}

void PressSoftKey(const std::string& text) {
  const host::Script::Words labels = ListSoftLabels();
  const auto label = std::find(labels.begin(), labels.end(), text);
  if (label == labels.end()) {
    throw host::ScriptError("the soft keys say \"" + labels[0] + "\" and \"" + labels[1] + "\"");
  }
  // The first label selects KEY_SOFT1 and the second KEY_SOFT1 << 1, so the order of the labels
  // must match that of the key bits.
  Canvas::GetInstance().KeyClick(KEY_SOFT1 << (label - labels.begin()));
}

// Touches a line of text when it has rested on the screen for as long as it takes to read. Of
// several the uppermost counts.
void Choose(host::Script& script, const std::string& text) {
  constexpr int kPatience = 200, kReading = 10;  // frames
  constexpr float kRest = 2;                     // pixels
  struct Picture {
    std::optional<Position> place;  // of the line
    std::string texts;
  };
  // Shared by the reader and the step below, which both outlive this call.
  const auto picture = std::make_shared<Picture>();
  Graphics::SetLineReader([picture, line = *Language::FindTranslation(FromUtf8(text))](
                              StringView written, Position middle) {
    if (written == line) picture->place = middle;
    const std::string quoted = " \"" + ToUtf8(written) + "\"";
    if (picture->texts.find(quoted) == std::string::npos) picture->texts += quoted;
  });
  script.Then([&script, picture, last = std::optional<Position>(), rest = 0,
               left = kPatience]() mutable {
    // Emptied at each look: a line that was not drawn since the last look breaks the rest.
    const auto [place, texts] = std::exchange(*picture, {});
    const bool rests = place && last && std::hypot(place->x - last->x, place->y - last->y) < kRest;
    rest = rests ? rest + 1 : 0;
    last = place;
    // The first sighting has nothing to compare with and counts 0, so the line must be found in
    // place at eleven looks in a row. Without that the 201st look gives up.
    if (rest < kReading && left-- > 0) return false;
    // The reader is removed before either outcome, so that a failed search does not leave it
    // behind.
    Graphics::SetLineReader({});
    if (rest < kReading) throw host::ScriptError("the screen says" + texts);
    script.Do({"tap", std::to_string(Truncate(place->x)), std::to_string(Truncate(place->y))});
    return true;
  });
}

}  // namespace

void AddFormVerbs(host::Script& script) {
  script.AddFact("form", NameTopForm);
  script.AddFact("soft", ListSoftLabels);
  script.AddFact("language",
                 [] { return host::Script::Words{ToUtf8(Language::GetLanguageCode())}; });
  script.AddVerb("choose", "TEXT",
                 [&script](const host::Script::Words& words) { Choose(script, words[0]); });
  script.AddVerb("soft", "TEXT", [&script](const host::Script::Words& words) {
    script.ThenFrame([text = words[0]] { PressSoftKey(text); });
    script.ThenFrame([] {});  // clicks in two successive frames would be one
  });
}

}  // namespace brothwick
