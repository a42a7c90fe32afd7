/*
 * A command-line tool with two jobs. Compose reads all the scores into one songbook, then records
 * the songs and after them the effects, and checks each encoded sound before its file is written.
 * Measure decodes finished files and prints a line of figures for each. Exceptions end either job
 * in main, which prints their text and returns 1.
 */
#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iomanip>
#include <iostream>
#include <iterator>

#include "tools/compose/Loudness.h"
#include "tools/compose/OggFile.h"
#include "tools/compose/Quality.h"
#include "tools/compose/Studio.h"
#include "tools/draw/OutputFolder.h"

namespace {

using namespace brothwick::compose;

void Compose(const std::vector<std::string>& sources, const std::string& folder) {
  Songbook book;
  for (const std::string& source : sources) {
    std::ifstream text(source);
    if (!text) throw brothwick::draw::SourceError(source + ": cannot be read");
    book.Read(source, text);
  }
  // The studio holds a reference to the book, not a copy, so the book has to outlive it.
  Studio studio(book);
  brothwick::draw::OutputFolder output(folder);
  const auto record = [&](const auto& source) {
    const Sound sound = studio.Record(source);
    const std::string ogg = MakeOgg(sound);
    // Ahead of Write: a sound for which Check throws is not written, and the sounds after it are
    // not recorded.
    Check(source, sound, ogg);
    output.Write(source.name + ".ogg", ogg);
  };
  std::ranges::for_each(book.Songs(), record);
  std::ranges::for_each(book.Effects(), record);
}

void Measure(const std::string& path) {
  std::ifstream file(path, std::ios::binary);
  const Sound heard = Listen({std::istreambuf_iterator<char>(file), {}});
  std::cout << std::fixed << std::setprecision(1) << std::setw(7)
            << static_cast<double>(heard.Length()) / kSampleRate << " s" << std::setw(7)
            << MeasureLoudness(heard) << " LUFS" << std::setw(7) << MeasureLoudestMoment(heard)
            << " at most" << std::setw(7) << MeasurePeak(heard) << " dB  "
            << std::filesystem::path(path).stem().string() << '\n';
}

constexpr const char* kHelp = R"(Plays the music and the effects of the game.

  compose SCORE... FOLDER     every sound of the scores as an Ogg Vorbis file; the build does this
  compose measure FILE...     length and loudness of such files

docs/sound.md tells how scores are written. A mistake in one is reported with its file and line, and
so is a sound that is too loud, starts late or does not loop well.
)";

}  // namespace

int main(int count, char** words) {
  std::vector<std::string> arguments(words + 1, words + count);
  // The program's own name counts as one, so both jobs need at least two arguments.
  if (count < 3) {
    std::cout << kHelp;
    return 2;
  }
  try {
    if (arguments[0] == "measure") {
      arguments.erase(arguments.begin());
      for (const std::string& file : arguments) Measure(file);
    } else {
      // Of "a b out", a and b are scores and out is the folder.
      const std::string folder = arguments.back();
      arguments.pop_back();
      Compose(arguments, folder);
    }
  } catch (const std::exception& failure) {
    std::cerr << failure.what() << '\n';
    return 1;
  }
}
