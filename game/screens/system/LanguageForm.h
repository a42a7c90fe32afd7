#pragma once

#include "framework/text/Language.h"
#include "game/forms/MyFormBase.h"

namespace brothwick {

// Lets the player choose another language, or fetch one that somebody has put on the web. The game
// starts again in it.
class LanguageForm : public MyFormBase {
 public:
  LanguageForm() : MyFormBase(FORMID_LANGUAGE) {}

  // A round button in the upper right corner, where there is a choice. It stands for the key 1.
  static void DrawButton(Graphics& g);

  bool Init() override;
  bool Update() override;
  void Draw(Graphics& g) override;
  bool CheckMainWindow() override { return false; }
  int GetTouchValue(int type, int index) override;
  void SetTouchValue(int type, int value) override;

 private:
  struct Offer {
    String text;
    std::function<void()> accept;
  };

  void Choose();
  void Use(const String& file, const ByteArray* pack = nullptr);
  void AskForAddress();
  void Fetch(StringView typed);

  Vector<Language::Choice> choices_;
  std::vector<Offer> offers_;  // below them
  int select_ = 0;
  String address_;  // as it was typed last
};

}  // namespace brothwick
