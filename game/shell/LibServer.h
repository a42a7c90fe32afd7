#pragma once

#include "runtime/compat/Ref.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class FormBase;

// The game's own server and the pages of its maker's portal. A host is a name, perhaps with a port
// and a folder, and comes from the settings in the player's data folder. Where there is none,
// whoever asks is told at once that there was no answer.
namespace Lib {

void SetHost(StringView host);    // setting "game_server"
void SetPortal(StringView host);  // setting "portal_server"

// The answer of one of the game's scripts, given with its query. Blocks and fails as Http does.
ByteArray ConnectPHP(StringView cgi);

// The score server behind the portal: it keeps the player's best scores, by numbers with commas
// between them, and ranks those of all players.
ByteArray CgiGetScore(StringView categories);
String CgiRegistScoreURL(int category, int64_t score);
String CgiRankingURL(int category, int type, int page);  // page -1 is the player's own

String GetNotesUrl();                      // the terms of use, in the player's language
void OpenNotesPage(Ptr<FormBase> opener);  // which says so if that fails

}  // namespace Lib
}  // namespace brothwick
