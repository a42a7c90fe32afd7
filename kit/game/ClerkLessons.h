#pragma once

namespace brothwick {

class Clerk;

namespace data {
class ItemData;
}

// Items that teach a clerk: experience, whole levels under his master, or more of a skill of his
// own. Uses so many pieces, as far as there are any, and gives the levels gained. Pieces that can't
// teach him any more are gone all the same; other items stay.
int UseLessons(data::ItemData& item, int pieces, Clerk& clerk);

}  // namespace brothwick
