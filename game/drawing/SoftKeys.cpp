/*
 * Gives soft keys their texts and tells whether a key was pressed, by comparing the label that the
 * Canvas shows now.
 */
#include "game/drawing/SoftKeys.h"

#include <array>

#include "framework/app/Canvas.h"

namespace brothwick {

StringView TextOf(SoftLabel label) {
  static constexpr auto kTexts = std::to_array<StringView>({
      u"",     u"決定", u"終了", u"戻る", u"ｾｰﾌﾞ",   u"ﾒﾆｭｰ", u"自分",    u"上位",   u"ｻｲﾄ",
      u"詳細", u"外す", u"回転", u"切替", u"地図",   u"設定", u"改名",    u"閉じる", u"同意",
      u"規約", u"履歴", u"完成", u"解雇", u"ｽｷﾙ",    u"完了", u"vorazur", u"撤去",   u"購入",
      u"売却", u"LVUP", u"ｽﾞｰﾑ", u"情報", u"全て+1", u"相性", u"ｺｰﾄﾞ",    u"復元",
  });
  // This checks only the number of texts; their order must follow SoftLabel by hand.
  static_assert(kTexts.size() == SOFT_RESTORE + 1);
  return kTexts.at(label);
}

bool IsPushKey(int keys) { return Canvas::GetInstance().CheckKeyPulse(keys); }

bool IsPushSoftLabel(SoftLabel label, int keys) {
  const Canvas& canvas = Canvas::GetInstance();
  const StringView text = TextOf(label);
  // The label is compared first, because IsPushKey would use up the press of a key that says
  // something else.
  if (canvas.GetSoftLabelL() == text && IsPushKey(KEY_SOFT1)) return true;
  if (canvas.GetSoftLabelR() == text && IsPushKey(KEY_SOFT2)) return true;
  return IsPushKey(keys);
}

}  // namespace brothwick
