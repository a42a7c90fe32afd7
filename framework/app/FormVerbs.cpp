#include "framework/app/FormVerbs.h"

#include <typeinfo>

#include "framework/app/Canvas.h"
#include "framework/app/FormManagerBase.h"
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
  Canvas::GetInstance().KeyClick(KEY_SOFT1 << (label - labels.begin()));
}

}  // namespace

void AddFormVerbs(host::Script& script) {
  script.AddFact("form", NameTopForm);
  script.AddFact("soft", ListSoftLabels);
  script.AddFact("language",
                 [] { return host::Script::Words{ToUtf8(Language::GetLanguageCode())}; });
  script.AddVerb("soft", "TEXT", [&script](const host::Script::Words& words) {
    script.ThenFrame([text = words[0]] { PressSoftKey(text); });
    script.ThenFrame([] {});  // clicks in two successive frames would be one
  });
}

}  // namespace brothwick
