#pragma once

#include <functional>

#include "runtime/compat/Ref.h"
#include "runtime/compat/Text.h"

namespace brothwick {

class FormBase;
class SubForm;

// The windows and pages that lie above the game: friends, rankings, support, the site of whoever
// publishes it, the developers' menu. The program fills them in at its start. What is empty is not
// there, and nothing offers it.
struct Outside {
  static Outside& Get();

  std::function<Ref<SubForm>()> makeFriends;
  std::function<Ref<SubForm>(int category)> makeRanking;
  std::function<Ref<FormBase>(StringView failure)> makeSupport;  // which may have ended the game
  // After the message of a failure, for whoever holds a key: support has told him to.
  static void OpenSupport(StringView failure);
  static void OpenPage(StringView page);  // of the web; the player reads when that fails
  std::function<void()> openTerms;
  std::function<void()> openPaymentHelp;           // for questions about what costs real money
  std::function<Ref<FormBase>()> makeTranslation;  // brings the texts to where they are translated
  std::function<void()> openLanguageGuide;
  std::function<Ref<FormBase>()> makeDebugMenu;
  std::function<bool()> giveUpPacks;  // with which a developer tries to start; false without any
  struct Site {
    String name;
    std::function<void()> open;
  };
  Site site;

  // Whoever publishes the game may want to ask the player himself whether he leaves. False: the
  // game asks.
  std::function<bool()> askToQuit;
  static bool AskToQuit() { return Get().askToQuit && Get().askToQuit(); }
};

}  // namespace brothwick
