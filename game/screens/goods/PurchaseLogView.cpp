/*
 * Lists the purchases that BillingManager has recorded, two lines to each, and lets the player
 * erase them or have his purchases restored. The form keeps no copy: each use reads the manager's
 * log, so a change shows at once. Erasing needs a yes to a question, and restoring runs behind a
 * connection window whose callback brings the manager up to date.
 */
#include "game/screens/goods/PurchaseLogView.h"

#include "framework/app/ServerClient.h"
#include "framework/render/Graphics.h"
#include "game/drawing/LibTexts.h"
#include "game/forms/Boxes.h"
#include "game/forms/ConnectForm.h"
#include "game/forms/MessageBox.h"
#include "game/player/goods/BillingManager.h"
#include "game/screens/goods/GoodsRows.h"

namespace brothwick {
namespace {

const Vector<PurchaseRecord>& GetLog() { return BillingManager::GetInstance().GetPurchaseLog(); }

void Init(SubForm& form) { InitGoodsRows(form, 5); }

// What was bought on another device comes here, too.
void Restore(SubForm& form) {
  // Made before the window opens and copied into the task, which then needs nothing from this
  // form. The callback does refer to the form, which therefore has to outlive the request.
  const PurchaseInquiry inquiry =
      BillingManager::GetInstance().MakeInquiry(BillingManager::Details::No);
  form.Push(MakeRef<HttpForm<PurchaseNews>>(
      [inquiry] { return inquiry.Ask(); },
      [&form](const PurchaseNews& news) {
        BillingManager::GetInstance().UpdateBillingItems(news);
        BillingManager::GetInstance().RegistApplyTask(BillingManager::Notice::No);
        form.Push(u"課金情報の復元が完了しました。");
      }));
}

void Pro(SubForm& form) {
  // The question is pushed at the end of this method and its answer comes on a later pass. Erasing
  // goes first, so that the cursor already moves over the empty list.
  if (form.TakeAnswer() == kYes) {
    BillingManager::GetInstance().ClearPurchaseLog();
    ServerClient::GetInstance().SetReserveSave(ReservedSave::System);
  }
  form.list_.MoveByKeys(form.select_, GetLog().Size());
  if (IsPushSoftLabel(SOFT_RESTORE)) return Restore(form);
  if (IsPushSoftLabel(SOFT_MODORU)) return form.Pop();
  // With an empty log there is nothing to erase, and the key does nothing.
  if (!GetLog().IsEmpty() && IsPushKey(KEY_SELECT)) {
    form.Push(u"履歴をすべて消去しますか？", BUTTONSTR_HAI_IIE, kNo);
  }
}

void DrawRecord(Graphics& g, const PurchaseRecord& record, const Rect& row) {
  const int x = row.X + 8, width = row.Width - 16;
  Lib::DrawFitting(g, BillingManager::GetInstance().GetName(record), x, row.Y + 4, width,
                   Graphics::kTopLeft, COLOR_FONT_BLUE);
  Lib::DrawFitting(g, record.GetTimeStamp(PurchaseRecord::PURCHASE), x, row.Y + 18, width,
                   Graphics::kTopLeft, COLOR_FONT_BLACK);
}

void Draw(SubForm& form, Graphics& g) {
  DrawTallWindow(form, g, u"購入履歴");
  DrawGoodsRows(form, g, GetLog().Size(),
                [&](int entry, const Rect& row) { DrawRecord(g, GetLog()[entry], row); });
}

const ScreenOps kPurchaseLogView{.type = TYPE_PURCHASE_LOG,
                                 .leftKey = SOFT_RESTORE,
                                 .rightKey = SOFT_MODORU,
                                 .init = Init,
                                 .pro = Pro,
                                 .draw = Draw};

}  // namespace

Ref<SubForm> MakePurchaseLogView() { return MakeRef<SubForm>(kPurchaseLogView); }

}  // namespace brothwick
