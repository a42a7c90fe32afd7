#pragma once

#include "game/data/Talk.h"
#include "game/forms/SubForm.h"

namespace brothwick {

// Somebody says something, page by page. Without a speaker it is the one whom the talk names. The
// arguments, with tabs between them, fill the gaps of the text.
Ref<SubForm> MakeTalkForm(const data::Talk& talk, int speaker = data::Talk::TALK_DEFAULT,
                          int speakerIndex = 0, StringView arguments = u"", int timesBefore = 0);

// The same for words that are no talk of their own. The pages have tabs between them.
Ref<SubForm> MakeTalkForm(StringView pages, int speaker, int speakerIndex,
                          StringView arguments = u"");

const String& GetSpeakerName(SubForm& talk);

}  // namespace brothwick
