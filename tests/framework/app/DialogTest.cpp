/*
 * Checks when a dialog opens the link behind its text, and what address the browser gets. Scripted
 * answers press the buttons, and BrowserHost notes each page instead of opening it, so the tests
 * can count and compare.
 */
#include <gtest/gtest.h>

#include "framework/app/Canvas.h"
#include "framework/app/Dialog.h"
#include "tests/TestHost.h"
#include "tests/framework/app/TestApplication.h"

namespace brothwick {
namespace {

class DialogTest : public testing::Test {
 protected:
  class BrowserHost : public TestHost {
   public:
    std::vector<std::string> pages;

   private:
    void OpenPage(const std::string& url) override { pages.push_back(url); }
  };

  BrowserHost host_;
  TestApplication app_;
};

TEST_F(DialogTest, OpensItsLinkWhenThePlayerAgrees) {
  Dialog dialog(Dialog::DIALOG_YESNO, u"お知らせ");
  // The link follows the tab and is not part of the question.
  dialog.SetText(u"ページを<br>開きますか\thttps://a.example/");
  // The answers are used in order: 8 declines in the first Show, 4 agrees in the second.
  host_.GetScript().Add("answer 8; answer 4");
  EXPECT_EQ(dialog.Show(), Dialog::BUTTON_NO);
  EXPECT_TRUE(host_.pages.empty());
  EXPECT_EQ(dialog.Show(), Dialog::BUTTON_YES);
  EXPECT_EQ(host_.pages.size(), 1U);
  dialog.SetPlainText(u"A file says\thttps://b.example/");
  host_.GetScript().Add("answer 4");
  dialog.Show();
  EXPECT_EQ(host_.pages.size(), 1U) << "that is no link of the game's own";
}

TEST_F(DialogTest, TellsPagesThePlayersLanguage) {
  // The language joins with "?" or "&", depending on whether a query is there, and goes before a
  // "#".
  const std::pair<StringView, std::string> cases[] = {
      {u"https://a.example/", "https://a.example/?_lh=ja-JP"},
      {u"https://a.example/?id=1", "https://a.example/?id=1&_lh=ja-JP"},
      {u"https://a.example/?id=1#top", "https://a.example/?id=1&_lh=ja-JP#top"},
  };
  for (const auto& [url, opened] : cases) {
    EXPECT_TRUE(Canvas::OpenBrowser(url));
    EXPECT_EQ(host_.pages.back(), opened);
  }
}

}  // namespace
}  // namespace brothwick
