#pragma once

#include <array>
#include <deque>
#include <functional>

#include "framework/text/TextLayout.h"

namespace brothwick {

class Graphics;

// Short notices over the map, each kind in a queue of its own, and the line that runs through the
// kitchen and explains what the player has chosen. A part of AppData.
class Popups {
 public:
  static Popups& GetInstance();

  // A guest whose budget, speed and patience have grown.
  struct LvupPopup {
    int customer;
    std::array<int, 3> before, after;
    int phase = 0, step = 0;
  };
  void AddLvupPopup(const LvupPopup& popup) { lvupPopup_.push_back(popup); }
  bool ProLvupPopup();  // false when there is none
  const std::deque<LvupPopup>& GetLvupPopups() const { return lvupPopup_; }

  // A clerk has found out what a guest likes.
  struct LikePopup {
    int clerkModel, customer;
    TextLayout report, like;
    int phase = -1, step = 0;
  };
  void AddPopupCustomerLikeFound(int clerkModel, int customer, StringView customerName);
  void ProlikePopup();  // waits for those above
  std::deque<LikePopup>& GetLikePopups() { return likePopup_; }

  // Everything else: a bar that rises from the lower edge, with a head beside it if somebody is
  // meant.
  struct Subject {
    enum Kind { Nobody, Customer, Clerk } kind = Nobody;
    std::function<void(Graphics&, int x, int y)> drawHead;
  };
  void AddPopup(StringView text) { AddPopup(text, {}); }
  void AddPopup(StringView text, Subject subject);  // once, however often it is said
  void RemoveAllPopup() { popupBuff_.clear(); }

  // On the map the bar waits for the other two kinds.
  enum class Place { Map, Elsewhere };
  bool IsPopupShown(Place place) const;
  void UpdataPopup(Place place);
  void DrawPopup(Graphics& g, int x, int y, int width, Place place);

  // The running line.
  enum class Scroll { Continue, Restart };
  void SetExplainText(StringView text, Scroll opening = Scroll::Restart);
  const String& GetExplainText() const { return explainPopupText_; }
  enum class Line { Closed, Open };
  void ChangeExplainTextMode(Line line) { isExplainOpen_ = line == Line::Open; }
  bool ProExplainText();  // true when it has run through once more
  void DrawExplainText(Graphics& g, int x, int y) const;

 private:
  struct Popup {
    TextLayout text;
    Subject subject;
    int phase = 0, step = 0;
  };

  std::deque<LvupPopup> lvupPopup_;
  std::deque<LikePopup> likePopup_;
  std::deque<Popup> popupBuff_;

  String explainPopupText_;
  int explainPopupWidth_ = 0;
  int explainPopupTextX_ = 0;  // tenths of a unit that the text has moved
  int explainOpenFrame_ = 0;
  bool isExplainOpen_ = false;
};

}  // namespace brothwick
