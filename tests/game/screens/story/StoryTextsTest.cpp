/*
 * Measures every page of every talk, in Japanese and in English, against the size of the talk
 * window. The real tables are loaded from the resources, and each page is translated and filled in
 * as the player would see it before it is laid out.
 */
#include <gtest/gtest.h>

#include "framework/io/JarInflater.h"
#include "framework/io/RecordStore.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "game/data/Talk.h"
#include "game/drawing/LibTexts.h"
#include "game/player/Player.h"
#include "game/screens/story/EventDriver.h"
#include "runtime/util/StringUtil.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {
namespace {

// Talks are written line by line: each page is three lines, in both languages.
TEST(StoryTextsTest, PagesOfTalksFitTheirWindow) {
  constexpr Size kWindow{172, 50};
  TestHost host;
  TestGame application;
  host.Start(application);
  AppData& game = AppData::GetInstance();
  // The texts may name the player's company, so there has to be a player.
  game.player_ = std::make_unique<Player>();
  game.LoadTables(JarInflater(RecordStore(RS_RESOURCE).ReadRecord(RSRES_XLS)));
  for (const StringView language : {Language::kJapanese, Language::kEnglish}) {
    ASSERT_TRUE(Language::SetLanguagePack(language, Language::Save::No));
    Language::LoadTranslateTable();
    for (const auto& talk : game.talkList_) {
      Vector<String> pages = StringUtil::Split(talk->txt_, u"\t");
      // What is said on later occasions is kept apart from the first text and has to fit as well.
      for (const String& page : talk->again_) pages.AddElement(page);
      for (const String& page : pages) {
        TextLayout text = Lib::CreateTextLayout(kWindow, 0, 4);
        // Shrinking would make a page that is too long fit after all, and hide it from the checks
        // below.
        text.SetShrink(TextLayout::Shrink::Never);
        text.SetText(EventDriver::Replace(page));
        EXPECT_LE(text.GetHeight(), kWindow.Height) << ToUtf8(text.GetText());
        EXPECT_LE(text.GetTextWidth(), kWindow.Width) << ToUtf8(text.GetText());
      }
    }
  }
}

}  // namespace
}  // namespace brothwick
