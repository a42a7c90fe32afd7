/*
 * Plays many games for the kinds of player named on the command line, then prints each kind's
 * average diary and draws the curves. Play starts the games and collects them in the same order.
 * Each Game forks a child that writes its diary as text into a pipe, and Finish reads it back in
 * the parent. Wrong words end the program with 2, a failed game with 1.
 */
#include <algorithm>
#include <deque>
#include <iostream>
#include <sstream>
#include <stdexcept>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

#include "tools/draw/OutputFolder.h"
#include "tools/simulation/Curves.h"
#include "tools/simulation/PlayedGame.h"
#include "tools/simulation/SimulatedPlayer.h"

namespace {

using namespace brothwick::simulation;

struct Options {
  int years = 1;
  int firstSeed = 1, games = 5;  // each with the next seed
  std::string saves;             // a folder to keep each month in
  brothwick::GameMode mode = brothwick::GameMode::Normal;
  std::vector<PlayerKind> players = GetPlayerKinds();
};

Options ReadOptions(const std::vector<std::string>& words) {
  Options options;
  std::vector<PlayerKind> chosen;
  for (size_t i = 0; i < words.size(); i++) {
    const std::string& word = words[i];
    const auto isNamed = [&](const PlayerKind& kind) { return kind.name == word; };
    const auto kind = std::ranges::find_if(GetPlayerKinds(), isNamed);
    if (kind != GetPlayerKinds().end()) {
      chosen.push_back(*kind);
      continue;
    }
    if (word == "--hard") {
      options.mode = brothwick::GameMode::Hard;
      continue;
    }
    // As the last word, without a folder after it, this falls through to the throw below.
    if (word == "--keep" && i + 1 < words.size()) {
      options.saves = words[++i];
      continue;
    }
    int* const number = word == "--years"   ? &options.years
                        : word == "--games" ? &options.games
                        : word == "--seed"  ? &options.firstSeed
                                            : nullptr;
    // Moves on to the value, so an unknown word and a missing value both end here. What stoi
    // throws is a logic_error as well, and main catches them all alike.
    if (!number || ++i == words.size()) throw std::invalid_argument(word);
    *number = std::stoi(words[i]);
    if (*number < 1) throw std::invalid_argument(words[i]);
  }
  if (!chosen.empty()) options.players = chosen;
  return options;
}

// A game in a process of its own, because a program has only one host.
class Game {
 public:
  Game(const PlayerKind& kind, const Options& options, int seed) {
    int ends[2];
    if (pipe(ends) != 0) throw std::runtime_error("no pipe to a new process");
    process_ = fork();
    if (process_ == 0) {
      close(ends[0]);
      std::ostringstream text;
      std::filesystem::path saves = options.saves;
      if (!saves.empty()) saves = saves / kind.name / std::to_string(seed);
      text << PlayGame(*kind.make(), options.mode, options.years, seed, saves);
      const std::string diary = text.str();
      const bool isWritten = write(ends[1], diary.data(), diary.size()) == ssize_t(diary.size());
      // Leaves without running the exit handlers and flushing the streams that the child has
      // copied from its parent.
      _exit(isWritten ? 0 : 1);
    }
    // While the parent held this end open, read in Finish would never come to the end of the text.
    close(ends[1]);
    result_ = ends[0];
  }
  // A copy would close the same pipe and wait for the same process a second time.
  Game(const Game&) = delete;

  Diary Finish() {
    std::string text;
    char part[4096];
    // Reads before it waits: a child whose diary is longer than the pipe holds is stuck in write
    // until somebody reads, and would never end.
    for (ssize_t size; (size = read(result_, part, sizeof part)) > 0;) text.append(part, size);
    close(result_);
    int status = 0;
    // A fork that failed shows up here, as process_ is then -1. The status is also other than 0 if
    // a signal has ended the child.
    if (process_ < 0 || waitpid(process_, &status, 0) != process_ || status != 0) {
      throw std::runtime_error("a game has failed");
    }
    std::istringstream in(text);
    Diary diary;
    in >> diary;
    return diary;
  }

 private:
  pid_t process_ = -1;
  int result_ = -1;
};

// As many games at once as there are processors.
std::vector<std::pair<std::string, Diary>> Play(const Options& options) {
  const size_t kinds = options.players.size(), count = kinds * options.games;
  // The number of processors may be unknown, which is 0; one game at a time still gets done.
  const size_t atOnce = std::max(1u, std::thread::hardware_concurrency());
  std::vector<std::vector<Diary>> diaries(kinds);
  std::deque<std::unique_ptr<Game>> running;
  for (size_t next = 0, done = 0; done < count; done++) {
    for (; next < count && running.size() < atOnce; next++) {
      // Every kind plays the same seeds. With 3 kinds and a first seed of 1, games 0 to 2 have
      // seed 1 and games 3 to 5 have seed 2.
      const int seed = options.firstSeed + static_cast<int>(next / kinds);
      running.push_back(std::make_unique<Game>(options.players[next % kinds], options, seed));
    }
    // The oldest game is always collected first, even if a later one is done sooner, so the count
    // alone tells whose diary it is.
    diaries[done % kinds].push_back(running.front()->Finish());
    running.pop_front();
  }
  std::vector<std::pair<std::string, Diary>> players;
  for (size_t i = 0; i < diaries.size(); i++) {
    players.emplace_back(options.players[i].name, GetAverage(diaries[i]));
  }
  return players;
}

}  // namespace

int main(int count, char** words) {
  Options options;
  try {
    options = ReadOptions({words + 1, words + count});
  } catch (const std::logic_error&) {
    std::cerr << "tools/simulate --help says what it takes\n";
    return 2;
  }
  try {
    const auto players = Play(options);
    for (const auto& [name, diary] : players) Print(name, diary);
    brothwick::draw::OutputFolder(CURVES_FOLDER).WritePng("curves.png", DrawCurves(players));
    std::cout << "\nTheir curves: " CURVES_FOLDER "/curves.png\n";
  } catch (const std::exception& failure) {
    std::cerr << failure.what() << '\n';
    return 1;
  }
}
