/*
 * Has the plugin post a delayed reminder and open a letter, with a host that keeps the last text
 * or address it was given. The host's hasMail switch stands for a desktop on which no program
 * takes the address.
 */
#include <gtest/gtest.h>

#include "platform/MivraPlugin.h"
#include "runtime/compat/JThread.h"
#include "tests/TestHost.h"
#include "tests/framework/app/TestApplication.h"

namespace brothwick {
namespace {

// What the player's desktop is asked for.
class DesktopHost : public TestHost {
 public:
  void OpenPage(const std::string& url) override {
    if (!hasMail) throw std::runtime_error("No program opens that");
    asked = url;
  }
  bool Notify(const std::string& text) override {
    asked = text;
    return true;
  }
  bool hasMail = true;
  std::string asked;
};

class MivraPluginTest : public testing::Test {
 protected:
  DesktopHost host_;
  TestApplication app_;
};

TEST_F(MivraPluginTest, AReminderComesWhenItIsDue) {
  // Due after 1000 ms: nothing may be there at 900, and it must have come by 1100.
  MivraPlugin::SendNotification(1000, u"The soup is done");
  JThread::Sleep(900);
  EXPECT_EQ(host_.asked, "");
  JThread::Sleep(200);
  EXPECT_EQ(host_.asked, "The soup is done");
}

TEST_F(MivraPluginTest, ALetterIsBegunWhereThereIsMail) {
  EXPECT_TRUE(MivraPlugin::LaunchMailer(u"Noodles & soup", u"a+b\n7%"));
  // Spaces become %20, and the & and + of the texts are escaped so that they can't be taken for
  // separators.
  EXPECT_EQ(host_.asked, "mailto:?subject=Noodles%20%26%20soup&body=a%2Bb%0A7%25");
  host_.hasMail = false;
  EXPECT_FALSE(MivraPlugin::LaunchMailer(u"Noodles", u""));
}

}  // namespace
}  // namespace brothwick
