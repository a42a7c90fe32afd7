#include "game/screens/system/LanguageForm.h"

#include "framework/app/Canvas.h"
#include "framework/app/FormManagerBase.h"
#include "framework/app/IApplication.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/drawing/LibSprites.h"
#include "game/forms/Buttons.h"
#include "game/forms/FormsAbove.h"
#include "game/surface/GameView.h"

namespace brothwick {

void LanguageForm::DrawButton(Graphics& g) {
  const Ptr<ResourceManager> pack = IApplication::GetCurrentApp()->GetResource();
  if (!pack || !Language::IsLanguageSwitch()) return;
  constexpr int kButton = 0, kSize = 34, kEdge = 20;
  constexpr float kScale = 0.5f;  // it is drawn finely
  const int x = GameView::GetInstance().GetGameWidth() - kEdge, y = kEdge;
  Lib::DrawScaleSeb(g, *pack, x, y, kButton, 0, kScale, kScale);
  GameView::AddTouch(g, GameView::ID_KEYCLICK, Rect{x - kSize / 2, y - kSize / 2, kSize, kSize},
                     KEYID_1);
}

bool LanguageForm::Init() {
  const Vector<Language::Choice>& choices = Language::GetSystemLanguagePackFiles();
  for (int i = 0; i < choices.Size(); i++) {
    if (choices[i].file == Language::GetLanguagePackFile()) select_ = i;
  }
  SetSoftLabel(SOFT_NONE, SOFT_MODORU);
  return MyFormBase::Init();
}

bool LanguageForm::Update() {
  GetFormManager()->DrawAllForms();
  const int count = Language::GetSystemLanguagePackFiles().Size();
  if (MoveByKeys(select_, count, KEY_UP, KEY_DOWN)) return true;
  if (Canvas::GetInstance().CheckKeyPulse(KEY_SELECT)) {
    Choose();
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    Pop(-1);
  }
  return true;
}

void LanguageForm::Choose() {
  const String file = Language::GetSystemLanguagePackFiles()[select_].file;
  const bool isOther = file != Language::GetLanguagePackFile();
  if (isOther && Language::SetLanguagePack(file, Language::Save::Yes)) {
    GetFormManager()->ChangeCurrentForm(MakeBootForm());
  } else {
    Pop(0);
  }
}

void LanguageForm::Draw(Graphics& g) {
  MyFormBase::Draw(g);
  std::vector<Choice> languages;
  for (const Language::Choice& choice : Language::GetSystemLanguagePackFiles()) {
    languages.push_back({.text = choice.title});
  }
  DrawSubCommandBox(*this, g, u"Language", languages, select_, GameView::VALUE_SELECT);
}

int LanguageForm::GetTouchValue(int type, int /*index*/) {
  return type == GameView::VALUE_SELECT ? select_ : 0;
}

void LanguageForm::SetTouchValue(int type, int value) {
  if (type == GameView::VALUE_SELECT) select_ = value;
}

}  // namespace brothwick
