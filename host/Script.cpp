/*
 * Reads a script into a queue of verbs and plays it frame by frame. Add parses the text into
 * lines; Advance, called before each frame, runs the queued steps and takes the next verb only
 * when none are left, so one verb is finished before the next begins. Verbs act at once or queue
 * steps through Then, ThenFrame and Until. Errors travel as ScriptError and get the place in the
 * script added on the way out.
 */
#include "host/Script.h"

#include <algorithm>
#include <charconv>
#include <fstream>
#include <iostream>
#include <iterator>
#include <utility>

namespace brothwick::host {
namespace {

std::string Join(const Script::Words& words, const char* separator) {
  std::string text;
  for (const std::string& word : words) text += (text.empty() ? "" : separator) + word;
  return text;
}

// "8000+" wants a number of at least that.
bool Has(const Script::Words& words, const std::string& wanted) {
  // A plain value fits if it is any one of the names in the answer; a number with a plus is
  // compared with the first name alone.
  if (!wanted.ends_with('+')) return std::ranges::find(words, wanted) != words.end();
  const int least = Script::ToNumber(wanted.substr(0, wanted.size() - 1));
  return !words.empty() && Script::ToNumber(words[0]) >= least;
}

// Cuts the next word off the front of the line. A quoted one may hold anything.
std::string TakeWord(std::string_view& line) {
  // Parse calls this only at the start of a word, never at a separator, so at least one character
  // is taken and its loop moves on.
  if (line.front() == '"') {
    const size_t end = line.find('"', 1);
    if (end == line.npos) throw ScriptError("a quote is never closed");
    std::string word(line.substr(1, end - 1));
    line.remove_prefix(end + 1);
    return word;
  }
  const size_t length = std::min(line.find_first_of(" \t\r;#"), line.size());
  std::string word(line.substr(0, length));
  line.remove_prefix(length);
  return word;
}

// The verbs of one line.
std::vector<Script::Words> Parse(std::string_view line) {
  // One empty verb to begin with means that back() exists. "a 1; ; b # c" gives the verbs "a 1"
  // and "b", as the empty one in the middle is erased.
  std::vector<Script::Words> verbs(1);
  while (!line.empty() && line.front() != '#') {
    if (line.front() == ';') {
      verbs.emplace_back();
      line.remove_prefix(1);
    } else if (line.front() == ' ' || line.front() == '\t' || line.front() == '\r') {
      line.remove_prefix(1);
    } else {
      verbs.back().push_back(TakeWord(line));
    }
  }
  std::erase_if(verbs, [](const Script::Words& words) { return words.empty(); });
  return verbs;
}

}  // namespace

Script::Script() {
  AddVerb("frames", "N", [this](const Words& words) {
    // With 2 the step answers false twice and then true, so two frames pass; with 0 the script
    // goes on at once.
    Then([left = ToNumber(words[0])]() mutable { return left-- <= 0; });
  });
  AddVerb("until", "WHAT VALUE", [this](const Words& words) { Until(words[0], words[1]); });
  AddVerb("expect", "WHAT VALUE", [this](const Words& words) {
    // Looks once, at this moment; "until" is the verb that waits.
    const Words answer = Ask(words[0]);
    if (!Has(answer, words[1])) throw ScriptError("it is " + Join(answer, ", "));
  });
  AddVerb("log", "WHAT", [this](const Words& words) {
    std::cout << words[0] << ": " << Join(Ask(words[0]), ", ") << std::endl;
  });
}

void Script::Load(const std::string& file) {
  std::ifstream stream(file);
  const std::string text(std::istreambuf_iterator<char>(stream), {});
  // An empty file passes, since reading through buffer iterators sets no fail bit.
  if (!stream) throw ScriptError("The script " + file + " cannot be read");
  Add(text, file);
}

void Script::Add(std::string_view text, const std::string& source) {
  for (int number = 1; !text.empty(); ++number) {
    const std::string_view line = text.substr(0, text.find('\n'));
    // The last line may lack its newline, so the cut is limited to what is left. Of "a\nb" it
    // takes two characters, then one.
    text.remove_prefix(std::min(line.size() + 1, text.size()));
    const std::string place = source + ":" + std::to_string(number);
    try {
      // Verbs are not looked up yet, so they may still be added after the script; a wrong name
      // shows when its turn comes.
      for (Words& words : Parse(line)) lines_.push_back({place, std::move(words)});
    } catch (const ScriptError& error) {
      throw ScriptError(place + ": " + error.what());
    }
  }
}

void Script::AddVerb(const std::string& name, const std::string& usage, Verb verb) {
  verbs_[name] = {usage, std::move(verb)};
}

void Script::ThenFrame(std::function<void()> act) {
  Then([act = std::move(act), done = false]() mutable {
    // The first call acts and holds the queue for one frame; the second only reports that the step
    // is done.
    if (std::exchange(done, true)) return true;
    act();
    return false;
  });
}

int Script::ToNumber(const std::string& word) {
  int number = 0;
  const char* end = word.data() + word.size();
  if (std::from_chars(word.data(), end, number) == std::from_chars_result{end, std::errc()}) {
    return number;
  }
  throw ScriptError(word + " is no number");
}

void Script::Advance(const std::optional<std::string>& dialog) {
  dialog_ = dialog;
  try {
    while (true) {
      if (!steps_.empty()) {
        // The step stays in the queue while it runs. It may queue others, as adding to the back of
        // a deque leaves the reference to the front valid.
        if (!steps_.front()()) return;
        steps_.pop_front();
      } else if (!lines_.empty()) {
        // Kept beyond this call, because the verb's steps may fail many frames later and the
        // message must still name its line.
        current_ = std::move(lines_.front());
        lines_.pop_front();
        Do(current_.words);
      } else {
        return;
      }
    }
  } catch (const ScriptError& error) {
    throw ScriptError(current_.place + ": " + Join(current_.words, " ") + ": " + error.what());
  }
}

void Script::Do(const Words& verb) {
  const auto found = verbs_.find(verb[0]);
  if (found == verbs_.end()) throw ScriptError("there is no such verb");
  const Words words(verb.begin() + 1, verb.end());
  const std::string& usage = found->second.usage;
  // The words are counted by the spaces between them: "WHAT VALUE" has one, so two are wanted. A
  // usage therefore needs single spaces.
  const auto wanted = usage.empty() ? 0 : 1 + std::count(usage.begin(), usage.end(), ' ');
  if (static_cast<long>(words.size()) != wanted) throw ScriptError("it takes " + usage);
  found->second.verb(words);
}

Script::Words Script::Ask(const std::string& fact) const {
  const auto found = facts_.find(fact);
  if (found == facts_.end()) throw ScriptError("nobody knows " + fact);
  return found->second();
}

void Script::Until(const std::string& fact, const std::string& value, int patience,
                   std::function<void()> meanwhile) {
  // The order matters: a value that has been reached counts even while a dialog is open or
  // patience has run out. With a patience of 2, two misses let a frame pass and the third throws.
  Then([this, fact, value, meanwhile = std::move(meanwhile), left = patience]() mutable {
    const Words answer = Ask(fact);
    if (Has(answer, value)) return true;
    if (dialog_) throw ScriptError("nobody answers " + *dialog_);
    if (left-- == 0) throw ScriptError("it is still " + Join(answer, ", "));
    if (meanwhile) meanwhile();
    return false;
  });
}

}  // namespace brothwick::host
