/*
 * Takes a product's name apart at its underscores to learn type, value, series and number, and
 * builds the shop's items on that.
 */
#include "game/player/goods/BillingItem.h"

#include "framework/text/Language.h"
#include "runtime/compat/Numbers.h"
#include "runtime/compat/Vector.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {

// "medal_35_case0_14" gives type medal, value 35, series "medal_35_case0" and number 14. With
// fewer than four parts the series stays the whole name and the number -1.
ProductId::ProductId(StringView id) : text(id), series(id) {
  const Vector<String> parts = StringUtil::Split(id, u"_");
  if (parts.IsEmpty()) return;
  type = parts[0];
  for (int i = 1; i < parts.Size(); i++) {
    const String& part = parts[i];
    if (part.starts_with(u"base")) isTest = true;
    if (part.starts_with(u"base") || part.starts_with(u"case")) break;
    // Only the second part can be the value; what is neither "on" nor a number counts as 0.
    if (i == 1) value = part == u"on" ? 1 : JInteger::TryParseInt(part).value_or(0);
  }
  if (parts.Size() < 4) return;
  series = parts[0] + u"_" + parts[1] + u"_" + parts[2];
  number = JInteger::TryParseInt(parts[3]).value_or(-1);
}

BillingItem::BillingItem(int id, int flag, StringView productId, StringView name, Type type,
                         StringView explain)
    : id(id),
      product(productId),
      name(name),
      type(type),
      explain(explain),
      flag(static_cast<int8_t>(flag)) {}

String BillingItem::GetName() const { return Language::LT(name, product.value); }

}  // namespace brothwick
