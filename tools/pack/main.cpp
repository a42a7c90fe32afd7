/*
 * Hands three paths from the command line to PackAll and turns the mistakes it returns into lines
 * on stderr and an exit code. The code is 0 when there were none, 1 for mistakes or an exception,
 * and 2 for a wrong number of words.
 */
#include <iostream>
#include <string>
#include <vector>

#include "tools/pack/PackAll.h"

namespace {

constexpr const char* kHelp = R"(Packs the game's data: pack CONTENT DRAWN OUTPUT

  CONTENT  the sources: content/
  DRAWN    what other tools made of them, with a folder for every pack
  OUTPUT   where the game looks for its packs

The build does this by itself whenever something has changed. What the game would stumble over is
refused, with file, line and column.

To add
  a picture or sheet   write a drawing and name it in its pack       content/art/
  a sound              write its score, its number into snd.inf      content/sounds/
  a table row          write it below the others                     content/tables/
  a text               write its translation into text.po            content/texts/
  a language           write a pack of its texts                     content/languages/
content/README.md tells more about each.
)";

}  // namespace

int main(int count, char** words) {
  // The count includes the program's own name, so three paths make four. Both "pack --help" and
  // "pack a b" print the help, but the first ends with 0 and the second with 2.
  if (count != 4) {
    std::cout << kHelp;
    return count == 2 && std::string(words[1]) == "--help" ? 0 : 2;
  }
  try {
    const std::vector<std::string> mistakes =
        brothwick::pack::PackAll(words[1], words[2], words[3]);
    for (const std::string& mistake : mistakes) std::cerr << mistake << '\n';
    return mistakes.empty() ? 0 : 1;
  } catch (const std::exception& failure) {
    std::cerr << failure.what() << '\n';
    return 1;
  }
}
