/*
 * Keeps the guests of a line sorted by their numbers and counts separately how many stand at each
 * place.
 */
#include "game/map/VisitLine.h"

#include "game/map/people/HumanCustomer.h"

namespace brothwick {

void VisitLine::Enter(HumanCustomer& guest) {
  int index = guests_.Size();
  while (index > 0 && guests_[index - 1]->id_ > guest.id_) index--;
  guests_.InsertElementAt(&guest, index);
}

void VisitLine::Leave(HumanCustomer& guest) { guests_.RemoveElement(&guest); }

void VisitLine::Move(int from, int to) {
  // Any from but -1 must be a place he was counted at before. places_ isn't cut back when it
  // empties, so GetLast skips the empty end.
  if (from != -1) places_[from]--;
  if (to == -1) return;
  if (!places_.HasIndex(to)) places_.SetSize(to + 1);
  places_[to]++;
}

int VisitLine::GetLast() const {
  int place = places_.Size() - 1;
  while (place >= 0 && places_[place] == 0) place--;
  return place;
}

}  // namespace brothwick
