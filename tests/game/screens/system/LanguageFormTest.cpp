/*
 * Adds language packs through the language screen, as a player would by typing an address, and
 * checks the language, the list, the stored page views and the messages on failure. A small server
 * on this machine hands out whatever pack_ holds at the time, and nothing while it is empty. Add
 * opens the screen and types; Play runs script lines for a fixed number of frames, so a test can
 * go on from there.
 */
#include <gmock/gmock.h>

#include "game/forms/MessageBox.h"
#include "game/screens/system/LanguageForm.h"
#include "host/Settings.h"
#include "platform/services/AnalyticsTracker.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"
#include "tools/server/LocalServer.h"

namespace brothwick {
namespace {

// A player types the address of a pack that a translator offers on this machine.
class LanguageFormTest : public testing::Test {
 protected:
  LanguageFormTest() {
    host_.Start(game_);
    LoadGameData();
  }
  ~LanguageFormTest() override {
    // The language outlives the test, so the next one would start in the wrong one.
    Language::SetLanguagePack(Language::kJapanese, Language::Save::No);
  }

  void Add(const std::string& address) {
    game_.forms.ChangeCurrentForm(MakeRef<LanguageForm>());
    Play("key UP; key SELECT; text " + address);
  }
  void Play(const std::string& lines) {
    host_.GetScript().Add("frames 3; " + lines + "; frames 5");
    // Eight of these frames go to the waits around the lines, so the lines have to be short.
    for (int frame = 0; frame < 20; frame++) host_.RunFrame();
  }

  TestHost host_;
  TestGame game_;
  std::optional<std::string> pack_;
  // Answers from pack_ at the moment of the request, so a test may fill it after taking the
  // address. Being declared later, the server also goes before the pack it reads.
  host::LocalServer server_{[this](const auto&) { return pack_; }};
};

TEST_F(LanguageFormTest, AddsALanguageByItsAddress) {
  pack_ = "@title,Français\n@language,fr-FR\n@author,Mio\n@appli,25\n";
  const std::string address = server_.Url("/fr.csv");
  // Typed without its scheme, yet stored with it.
  Add(address.substr(std::string("http://").size()));
  EXPECT_EQ(Language::GetLanguageCode(), u"fr-FR");
  const std::optional<Language::Choice> choice = Language::GetCustomLanguagePack();
  ASSERT_TRUE(choice) << "it stays in the list";
  // The title and the author, joined.
  EXPECT_EQ(choice->title, u"Français@Mio");
  EXPECT_EQ(choice->file, FromUtf8(address));
}

// An address may lead to whoever has made the pack.
TEST_F(LanguageFormTest, TellsTheServiceOfPageViewsNoAddress) {
  host_.GetSettings().SetText("analytics_server", "127.0.0.1:1");  // nobody is there: views wait
  host_.GetSettings().SetText("analytics_id", "ab-1");
  AnalyticsTracker::GetInstance().Setup();
  // No author is named here, so "mio" could come only from the address.
  pack_ = "@title,Français\n@language,fr-FR\n@appli,25\n";
  Add(server_.Url("/mio.csv"));
  // Views that could not be sent wait in this setting, where they can be read. They are encoded:
  // %2F is a slash.
  const std::string views = *host_.GetSettings().GetText("_AnalyticsTracker");
  EXPECT_THAT(views, testing::HasSubstr("%2Ffr-FR&"));
  EXPECT_THAT(views, testing::Not(testing::HasSubstr("mio")));
  game_.forms.ChangeCurrentForm(MakeRef<LanguageForm>());
  Play("key UP; key UP; key SELECT");
  EXPECT_THAT(*host_.GetSettings().GetText("_AnalyticsTracker"),
              testing::HasSubstr("%2AJapanese&"));
}

TEST_F(LanguageFormTest, OffersAMistypedAddressAgain) {
  Add(server_.Url("/fr.csv"));
  pack_ = "@title,Français\n@language,fr-FR\n@appli,25\n";
  // The first key closes the message and the second asks for the address again. No text is typed,
  // so what is accepted is the address from before.
  Play("key SELECT; frames 3; key SELECT; answer 1");
  EXPECT_EQ(Language::GetLanguageCode(), u"fr-FR");
}

TEST_F(LanguageFormTest, AFailureIsToldAndChangesNothing) {
  // Nothing is served at the first address, and the second is a path, not an address on the net.
  for (const std::string& address : {server_.Url("/fr.csv"), std::string("/home/mio/fr.csv")}) {
    Add(address);
    const auto* const message = dynamic_cast<const SubForm*>(game_.forms.GetTopForm().get());
    ASSERT_TRUE(message) << address;
    EXPECT_EQ(message->GetType(), TYPE_DIALOG);
    EXPECT_EQ(Language::GetLanguageCode(), u"ja-JP");
  }
}

}  // namespace
}  // namespace brothwick
