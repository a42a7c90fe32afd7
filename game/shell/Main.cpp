#include "game/shell/Main.h"

#include "framework/app/Canvas.h"
#include "framework/app/Dialog.h"
#include "framework/io/Http.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/forms/Outside.h"
#include "game/forms/SubForm.h"
#include "game/main/GameBanner.h"
#include "game/main/GameForm.h"
#include "game/player/Player.h"
#include "game/records/AppData.h"
#include "game/shell/BootForm.h"
#include "game/shell/GameVerbs.h"
#include "game/surface/SurfaceManager.h"
#include "host/Clock.h"
#include "platform/services/AnalyticsTracker.h"
#include "runtime/compat/JString.h"
#include "runtime/config/Config.h"
#include "runtime/util/Exception.h"
#include "runtime/util/Log.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

// How long a part of the frame takes, for developers.
class Measure {
 public:
  explicit Measure(int64_t& milliseconds) : milliseconds_(milliseconds) {}
  ~Measure() { milliseconds_ = host::Host::Get().GetClock().Elapsed() - start_; }
  Measure(const Measure&) = delete;
  Measure& operator=(const Measure&) = delete;

 private:
  int64_t& milliseconds_;
  const int64_t start_ = host::Host::Get().GetClock().Elapsed();
};

}  // namespace

void Main::Configure() {
  Config::PID = kNumber;
  Config::OUTPUT_CSV_NAME = u"Brothwick";
  Config::DEBUG = Config::COUNT_ENABLE = host::Host::Get().GetOptions().debug;
  Config::DEBUG_CMD = Config::SHOW_DEBUG = Config::DEBUG;
  Config::TRACE_URL = Config::DEBUG;
}

void Main::OnCreate() {
  AppData::GetInstance().Init();
  Config::Init(Http::FindServer("portal_server"));
  SurfaceManager::Setup();
  GameBanner::Setup();
  Canvas::GetInstance().SetBackColor(Graphics::BLACK);
  AddGameVerbs(host::Host::Get().GetScript());
  forms_.ChangeCurrentForm(MakeRef<BootForm>());
  AnalyticsTracker::GetInstance().Setup();
}

void Main::OnResume() { AnalyticsTracker::GetInstance().DispatchPageView(); }

void Main::OnUpdate() {
  const Measure measure(Config::updateMSec_);
  try {
    forms_.Execute();
  } catch (const std::exception& error) {
    ReportFailure(error);
  }
  host::Host::Get().GetClock().SetTargetFrameRate(GetFrameRate());
}

// The player is told, and the forms close in good order. The game ends with the last of them.
void Main::ReportFailure(const std::exception& error) {
  Log::Error(u"A form has failed", error);
  if (std::exchange(isClosing_, true)) return Terminate();  // they fail to close, too
  if (const auto* refusal = dynamic_cast<const NotPermitException*>(&error)) {
    Dialog dialog(Dialog::DIALOG_WARNING, u"確認");
    const String notice = Language::TranslateText(u"起動できません。") + u"<br>" +
                          Language::TranslateText(refusal->DisplayMessage());
    dialog.SetPlainText(StringUtil::Replace(notice, u"<br>", u"\n") + u"\n" + refusal->Message());
    dialog.Show();
  } else {
    AppData& game = AppData::GetInstance();
    if (game.IsPlaying()) game.AddErrorLog(Describe(error) + u":" + ListForms());
    Dialog dialog(Dialog::DIALOG_ERROR, u"ｴﾗｰ");
    String text = Language::TranslateText(u"エラーが発生しました。");
    if (Config::DEBUG) text += u"\n" + Describe(error);
    dialog.SetPlainText(text);
    dialog.Show();
  }
  forms_.RemoveAllForms();
  Outside::OpenSupport(Describe(error));
}

// From the bottom of the stack, a line each. A window adds what it is and how far it has come.
String Main::ListForms() const {
  String forms;
  for (int i = 0; i < forms_.GetFormsNum(); i++) {
    const FormBase& form = *forms_.GetForm(i);
    forms += TypeName(typeid(form));
    if (const auto* const screen = dynamic_cast<const SubForm*>(&form)) {
      forms += u":" + JString::ValueOf(screen->GetType()) + u"," +
               JString::ValueOf(screen->processStep_);
    }
    forms += u"\n";
  }
  return forms;
}

// Developers hurry or linger while they hold a key.
int Main::GetFrameRate() const {
  const Canvas& canvas = Canvas::GetInstance();
  if (Config::DEBUG && Config::DEBUG_SLOW && canvas.CheckKeyState(KEY_ASTERISK)) return 2;
  if (Config::DEBUG && Config::DEBUG_FAST && canvas.CheckKeyState(KEY_4)) return 400;
  if (Config::FPS_UNLIMITED) return 120;
  return forms_.GetTargetFps();
}

// While the window is out of sight the forms stand still, and so does the time that was played.
void Main::OnStop() {
  if (const auto& player = AppData::GetInstance().player_) player->Pause();
}

// Only a game in play can be lost.
bool Main::MayClose() {
  return !AppData::GetInstance().IsPlaying() || forms_.DoTerminationDialog();
}

// On the map the game is kept to the minute.
void Main::OnDestroy() {
  if (!host::Host::Get().IsSessionOver()) return;
  const auto* const map = dynamic_cast<const GameForm*>(forms_.GetTopForm().get());
  if (map) map->Remember();
  AppData::GetInstance().SaveRemembered();
}

void Main::OnDraw() {
  const Measure measure(Config::drawMSec_);
  try {
    forms_.OnDraw();
  } catch (const std::exception& error) {
    Log::Info(u"Drawing", error);
  }
}

}  // namespace brothwick
