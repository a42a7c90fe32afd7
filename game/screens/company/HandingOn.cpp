/*
 * Pushes a yes-or-no question onto the form only if there is data to take over, and tells the
 * caller whether it asked.
 */
#include "game/screens/company/HandingOn.h"

#include "game/forms/MessageBox.h"
#include "game/records/AppData.h"

namespace brothwick {

bool AskToHandOn(SubForm& form) {
  if (!AppData::GetInstance().IsTakeData()) return false;
  form.Push(u"この店のものを次のゲームに<br>引き継ぎますか<br>前の引継データは消えます",
            BUTTONSTR_HAI_IIE, kNo);
  return true;
}

}  // namespace brothwick
