#pragma once

#include <deque>
#include <functional>
#include <map>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace brothwick::host {

// A script that cannot go on. The message names its file and line.
struct ScriptError : std::runtime_error {
  using std::runtime_error::runtime_error;
};

// Plays in the player's place: reads verbs, one a line or several with ";" between, and lays out
// what each does before the coming frames. "#" begins a remark, quotes hold a text together. The
// host knows the verbs of keys, pointer, panels and pictures; upper layers add their own, and the
// facts that "until", "expect" and "log" ask for.
class Script {
 public:
  using Words = std::vector<std::string>;
  using Verb = std::function<void(const Words& words)>;
  // Runs before a frame, and again before each following one until it answers true.
  using Step = std::function<bool()>;
  // All the names by which the answer goes: a form's number and its class.
  using Fact = std::function<Words()>;

  Script();

  void Load(const std::string& file);
  void Add(std::string_view text, const std::string& source = "script");

  // The usage names the words that the verb takes: "X Y".
  void AddVerb(const std::string& name, const std::string& usage, Verb verb);
  void AddFact(const std::string& name, Fact fact) { facts_[name] = std::move(fact); }

  // For verbs: queue what happens next, in this order.
  void Then(Step step) { steps_.push_back(std::move(step)); }
  void ThenFrame(std::function<void()> act);  // acts, then lets one frame pass
  // Waits until the fact has the value, and acts before each frame until then.
  void Until(const std::string& fact, const std::string& value, int patience = kPatience,
             std::function<void()> meanwhile = {});
  static constexpr int kPatience = 6000;  // frames: five minutes of the game's clock
  void Do(const Words& verb);             // lets another verb queue what it does
  static int ToNumber(const std::string& word);

  // For the host, before each frame. `dialog` describes what holds the program up, if anything: no
  // fact changes meanwhile.
  void Advance(const std::optional<std::string>& dialog);
  bool IsOver() const { return lines_.empty() && steps_.empty(); }

 private:
  struct Line {
    std::string place;  // "play.txt:7"
    Words words;
  };
  struct Entry {
    std::string usage;
    Verb verb;
  };

  Words Ask(const std::string& fact) const;

  std::map<std::string, Entry> verbs_;
  std::map<std::string, Fact> facts_;
  std::deque<Line> lines_;
  std::deque<Step> steps_;
  Line current_;
  std::optional<std::string> dialog_;
};

}  // namespace brothwick::host
