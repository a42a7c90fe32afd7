#pragma once

#include <functional>
#include <memory>

#include "game/company/Price.h"
#include "game/drawing/LibFlags.h"
#include "game/forms/MyFormBase.h"
#include "game/forms/SlipList.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class ResourceManager;

enum ScreenType : int {
  TYPE_TALK = 0,
  TYPE_DIALOG = 1,
  TYPE_MAIN_MENU = 2,
  TYPE_MAIN_SUB_MENU = 3,
  TYPE_EVENT = 4,
  TYPE_CONFIG = 5,
  TYPE_MANUAL = 6,
  TYPE_SAVE = 7,
  TYPE_NEWS = 8,
  TYPE_BUILD = 10,
  TYPE_LOGIN_BONUS = 12,
  TYPE_START_GAME = 13,
  TYPE_MEDAL_BANK = 15,
  TYPE_AUTO_SAVE = 16,
  TYPE_COOK_SOUP = 22,
  TYPE_COOK_NOODLES = 23,
  TYPE_NOODLES_LIST = 24,
  TYPE_NOODLES_DETAIL = 25,
  TYPE_SOUP_LIST = 26,
  TYPE_SOUP_DETAIL = 27,
  TYPE_STORE_EDIT = 32,
  TYPE_MENU_EDIT = 33,
  TYPE_STORE_EQUIP_BUILD = 34,
  TYPE_CLERK_LIST = 35,
  TYPE_CLERK_DETAIL = 36,
  TYPE_CUSTOMER_INFO = 38,
  TYPE_INVESTMENT = 39,
  TYPE_INVEST_END = 40,
  TYPE_REGION = 41,
  TYPE_GET_EVENT = 42,
  TYPE_FOOD_SHOP = 43,
  TYPE_MOVE_MAP = 44,
  TYPE_TUTORIAL = 46,
  TYPE_SELECT_BOWL = 47,
  TYPE_CHANGE_INTERIOR = 48,
  TYPE_ITEM_LIST = 49,
  TYPE_USE_ITEM_EVENT = 50,
  TYPE_USE_ITEM_CLERK_EVENT = 51,
  TYPE_APPEAR_ENEMY_STORE = 52,
  TYPE_RIVAL_STORE_INFO = 53,
  TYPE_CUSTOM_SHOP = 54,
  TYPE_DEFEAT_RIVAL_STORE = 55,
  TYPE_RALLY_SELECT = 56,
  TYPE_RALLY = 58,
  TYPE_CONTEST_SELECT = 59,
  TYPE_CONTEST_RESULT = 60,
  TYPE_CLERK_ALL_LIST = 61,
  TYPE_STORE_ALL_LIST = 62,
  TYPE_INFO = 63,
  TYPE_TROPHY = 64,
  TYPE_RANK_UP_BONUS = 65,
  TYPE_RANK_UP = 66,
  TYPE_REMOVE_WAIT_FLOOR = 67,
  TYPE_ADD_EXP = 68,
  TYPE_COUSE_CREATE = 69,
  TYPE_TOPPING_LIST = 70,
  TYPE_RAMEN_ANALYSIS = 72,
  TYPE_RAMEN_ANALYSIS_EVENT = 73,
  TYPE_SCENE_CHANGE = 74,
  TYPE_CHIP_INFO = 75,
  TYPE_LOG_PAGE = 77,
  TYPE_FIND_MUSEUM = 78,
  TYPE_RIVAL_ESCAPE = 79,
  TYPE_INVEST_END_DIALOG = 80,
  TYPE_FIND_RALLY = 81,
  TYPE_NEWS_HISTORY = 82,
  TYPE_ARRIVAL_MATERIAL = 83,
  TYPE_RAMEN_MOVE_SKILL = 85,
  TYPE_COOK_RAMEN_2 = 86,
  TYPE_NOODLES_LIST_2 = 87,
  TYPE_SOUP_LIST_2 = 88,
  TYPE_RAMEN_LIST_2 = 89,
  TYPE_ADD_ALL_EXP = 90,
  TYPE_TASTING_PARTY = 91,
  TYPE_EDIT_TOPPING_2 = 92,
  TYPE_GRADE_REVIEW = 93,
  TYPE_USE_RAMEN_ITEM = 94,
  TYPE_RA_MEN_DETAIL_2 = 95,
  TYPE_BUILD_COMBO_LIST = 96,
  TYPE_BUILD_COMBO_PICTURE_BOOK = 97,
  TYPE_HIGH_SCORE = 98,
  TYPE_CLEAR_POINT = 99,
  TYPE_SOUP_COMBO_LIST = 100,
  TYPE_EXTRA_SHOP = 101,  // what medals and money buy, up to 120
  TYPE_GOODS_DIALOG = 102,
  TYPE_GOODS_ARRIVED = 103,
  TYPE_MEDAL_SHOP = 104,
  TYPE_PURCHASE_LOG = 105,
  TYPE_FRIENDS = 901,  // and what belongs to them, up to 920
  TYPE_ABOUT_FRIENDS = 902,
  TYPE_FRIEND_NAME = 903,
  TYPE_FRIEND_SEARCH = 904,
  TYPE_FRIEND_QUESTION = 905,
  TYPE_FRIEND_REPORT = 906,
  TYPE_FRIEND_BONUS = 907,
  TYPE_RANKING = 908,
  TYPE_SUPPORT = 951,  // and what else the servers bring
  TYPE_LINEUP = 952,
  TYPE_MATCH = 953,
  TYPE_MATCH_RANKING = 954
};

// What an event is about: each has pictures of its own, with the same sheets.
enum EventScene : int {
  EVENT_HAPPY,
  EVENT_SAD,
  EVENT_LABO,
  EVENT_MANUAL,
  EVENT_TASTING,
  EVENT_CUP,
  EVENT_GRADE,
  EVENT_RIVAL,
  EVENT_MEMORY
};

class SubForm;

// What one kind of window shows and does. An operation that is left out does nothing.
struct ScreenOps {
  ScreenType type;
  SoftLabel leftKey = SOFT_NONE, rightKey = SOFT_NONE;
  bool isMenu = false;      // leaves the windows beneath it in view, and works inside another form
  bool isStage = false;     // stays in view under any window
  bool hasScenes = false;   // each step is as new to the player as another window: see Surprise
  bool isHarmless = false;  // the select key only opens something: nothing is bought or used up
  void (*init)(SubForm& form) = nullptr;
  void (*pro)(SubForm& form) = nullptr;  // a frame: keys and touches
  void (*draw)(SubForm& form, Graphics& g) = nullptr;
  void (*finish)(SubForm& form) = nullptr;  // when it has closed

  // What a touch on an area with a value sets, where it is a field of this window alone.
  Ptr<int> (*getField)(SubForm& form, GameView::Value value) = nullptr;
  // A touch has changed a value, and more follows from it.
  void (*changed)(SubForm& form, GameView::Value value) = nullptr;
  // For touches that are more than taps. True when that was all.
  bool (*touch)(SubForm& form, const TouchEvent& event) = nullptr;
};

// The fields of one kind of window alone derive from this.
struct ScreenWork {
  virtual ~ScreenWork() = default;
};

// A window over the map, over the title or over another window. All are of this class; each kind
// has a pair of files that makes it. Whoever opens one keeps it, and reads its result when it has
// closed.
class SubForm : public MyFormBase {
 public:
  explicit SubForm(const ScreenOps& screen) : MyFormBase(FORMID_SUB), screen_(screen) {
    Surprise();
  }

  ScreenType GetType() const { return screen_.type; }
  bool IsMenu() const { return screen_.isMenu; }
  bool CoversAll() const;  // nothing can be seen of what lies beneath

  template <class Work>
  Work& GetWork() {
    if (!work_) work_ = std::make_unique<Work>();
    return dynamic_cast<Work&>(*work_);
  }

  int select_ = 0;  // the focused entry
  int page_ = 0, tab_ = 0;
  SlipList list_;

  int loopCounter_ = 0;  // frames for which the window has run, this one included
  int wait_ = 0;         // frames until it goes on; nobody sees it meanwhile

  // The player sees something new, but for a moment he still presses and taps what was there
  // before. So a window chooses nothing in its first frames, nor when it comes back from under
  // another one. Menus and talks, which only lead on, listen at once, and so do harmless windows.
  void Surprise();
  bool IsListening() const { return surprise_ == 0; }

  // Does something for its price: at once, or if the company would feel it, when the player has
  // read what it is for and said yes.
  void Buy(StringView goods, const Price& price, std::function<void()> purchase);
  // The same for goods of which he has just chosen so many: he is asked only where too little would
  // be left for tonight.
  void BuyGoods(StringView goods, const Price& price, std::function<void()> purchase);
  // Asks in any case, and says what will be left, and what is due tonight.
  void AskToPay(StringView question, const Price& price, std::function<void()> purchase);
  static String SayQuestion(StringView goods, const Price& price);
  // A talk over the window has ended. Whoever hurries through it presses once too often, so for a
  // second he is asked about everything that he buys.
  void EndTalk();

  // Some windows go through several steps, each with its own frames.
  void GoTo(int step);
  int processStep_ = 0;
  int stepFrame_ = 0;  // frames for which the step has run, this one included

  // Draws the entries of the window's list that are in view, each in its cell, and lets them be
  // tapped and pulled along; a first tap may only mark them, or some of them. Gives what is seen of
  // the chosen one, if that is half of it or more: the hand beside it would be cut off with the
  // entries.
  using DrawEntry = std::function<void(int entry, const Rect& cell)>;
  std::optional<Rect> DrawList(Graphics& g, const Rect& area, int size, TouchCommand::Hint mark,
                               const DrawEntry& draw);
  using MarkEntry = std::function<TouchCommand::Hint(int entry)>;
  std::optional<Rect> DrawList(Graphics& g, const Rect& area, int size, const MarkEntry& mark,
                               const DrawEntry& draw);
  // The bar beside the list, or under it. It fades when the list rests.
  void DrawListBar(Graphics& g, int x, int y, int length, int size);
  // The badge of a row that the player hasn't seen yet. He has when the window closes.
  void DrawNew(Graphics& g, Lib::Flag& mark, int x, int y);
  // A text that gets a little smaller where it almost fits, or else runs through its field while it
  // is focused. One runs at a time.
  void DrawScrollString(Graphics& g, StringView text, int x, int y, int width,
                        bool isFocused = true);

  // As `touch` of lists in which there is nothing to choose: a tap on a row only points at it.
  static bool IgnoreRowTaps(SubForm& form, const TouchEvent& event);

  // Gives the window the pictures of a scene.
  void SetEvent(EventScene scene);
  const ResourceManager& GetEvent() const;

  // A window can stand inside another form instead of on the stack. That form updates and draws it,
  // and hands on what is touched. One that is no menu is only looked at there. When it is pushed it
  // comes out and goes on as it was.
  void Enter(const MyFormBase& host);
  void DrawInside(Graphics& g, Point offset = {});  // from the middle of the game
  Ref<SubForm> inner_;                              // stands inside this one

  static void RemoveAllMenuForms();  // closes them, from the top one down

  bool Init() override;
  bool Update() override;
  void Draw(Graphics& g) override;
  bool Finish() override;
  bool Active() const override { return host_ ? host_->Active() : MyFormBase::Active(); }
  bool CheckMainWindow() override { return false; }
  bool ProcessBackKey() override;
  Ptr<FormBase> GetInner() const override { return inner_; }
  bool OnTouchEvent(const TouchEvent& event) override;
  int GetTouchValue(int type, int index) override;
  void SetTouchValue(int type, int value) override;

  // For other editions: nothing in the program calls these.
  static void RemoveAllSubForms();

 private:
  void Prepare();
  bool IsHidden() const;
  void IgnoreHaste();
  bool IsViewDragged() const override { return list_.IsDragged(); }
  Ptr<int> GetField(GameView::Value value);

  const ScreenOps& screen_;
  Ptr<const MyFormBase> host_;  // in which it stands and works
  bool isPrepared_ = false;
  int surprise_ = 0;                // frames until the player has seen what is new
  int talkEcho_ = 0;                // frames in which a press may still be meant for a talk
  std::function<void()> purchase_;  // that he is asked about
  std::unique_ptr<ScreenWork> work_;
  Ref<ResourceManager> resEvent_;
  Vector<Ptr<Lib::Flag>> seen_;  // marks of new rows that were in view
  int barChoice_ = 0;            // when the bar was drawn last
  int barRest_ = 0;              // frames until it has faded
  String runningText_;
  int runningPlace_ = 0;  // from the left edge of its field
};

}  // namespace brothwick
