/*
 * Holds what roles and placeholders stand for while a recipe is drawn. Bind works a value out
 * before storing it, so later changes to the role it came from don't reach it, and Resolve looks
 * up just once.
 */
#include "tools/draw/Scope.h"

namespace brothwick::draw {
namespace {

struct Binding {
  Binding(const std::string& text, const Line& line) {
    const size_t sign = text.find('=');
    if (sign == 0 || sign == std::string::npos) {
      line.Fail("'" + text + "' is no binding such as hair=wood-1");
    }
    key = text.substr(0, sign);
    value = text.substr(sign + 1);
  }

  std::string key, value;
};

}  // namespace

void Scope::Bind(const std::string& binding, const Line& line) {
  const Binding told(binding, line);
  // With cloth=red-1, the binding hair=cloth-1 is stored as red-2. A role may also build on
  // itself, as in hair=hair-1, since its old value is read first. A word that is no bound role is
  // stored as it stands.
  values_[told.key] = Resolve(Tone(Fill(told.value, line))).Text();
}

void Scope::BindDefaults(const std::vector<std::string>& bindings, const Line& line) {
  for (const std::string& binding : bindings) {
    if (!values_.contains(Binding(binding, line).key)) Bind(binding, line);
  }
}

Colour Scope::ColourOf(const std::string& name, const Line& line) const {
  return palette_->At(Resolve(Tone(name)), line);
}

std::string Scope::Fill(const std::string& name, const Line& line) const {
  const size_t open = name.find('{'), close = name.find('}');
  if (open == std::string::npos) return name;
  if (close == std::string::npos || close < open) line.Fail("'" + name + "' has an odd bracket");
  const auto found = values_.find(name.substr(open + 1, close - open - 1));
  if (found == values_.end()) line.Fail("nobody says what '" + name + "' is");
  // Each round replaces one pair of brackets, so a name with two placeholders takes two.
  return Fill(name.substr(0, open) + found->second + name.substr(close + 1), line);
}

bool Scope::Is(const std::string& key, std::string_view value) const {
  const auto found = values_.find(key);
  return found != values_.end() && found->second == value;
}

// A role bound to a ramp keeps the step that is asked for; one bound to a single colour is that.
Tone Scope::Resolve(const Tone& tone) const {
  const auto found = values_.find(tone.ramp);
  if (found == values_.end()) return tone;
  Tone bound(found->second);
  // With hair=wood3, both hair5 and hair-1 give wood3. With hair=wood-1, hair3 becomes wood3-1.
  if (bound.step != 0) return bound;
  bound.step = tone.step;
  bound.shift += tone.shift;
  return bound;
}

}  // namespace brothwick::draw
