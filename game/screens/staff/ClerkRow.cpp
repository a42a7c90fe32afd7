/*
 * Paints a clerk's list row from back to front: outline, gradient, ground of the picture, then the
 * clerk himself, whose animation follows the form's loop counter only in the chosen row and
 * otherwise rests at frame 0.
 */
#include "game/screens/staff/ClerkRow.h"

#include "game/data/ClerkModel.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/SebIds.h"
#include "game/forms/SubForm.h"

namespace brothwick {

void DrawClerkRow(const SubForm& form, Graphics& g, const Rect& row, const Clerk& clerk,
                  bool isChosen) {
  Lib::Outline(g, isChosen ? 0xFFA201 : 0x9A805F, row);
  Lib::FillGradationRectV(g, Lib::Inset(row, 1), isChosen ? 0xFFEE3A : 0xFFFCF3,
                          isChosen ? 0xFFFEEA : 0xFFFFFF, 1);
  // Ends at row.X + 37, so the picture stays left of kClerkPictureEnd.
  const Rect picture{row.X + 3, row.Y + 2, 34, row.Height - 4};
  Lib::Fill(g, 0xE7B97A, picture);
  clerk.GetModel().Draw(g, picture.X + picture.Width / 2, picture.Bottom() - 1, RESCLERK_SEB_PROUD,
                        isChosen ? form.loopCounter_ : 0);
}

}  // namespace brothwick
