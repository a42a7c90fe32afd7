/*
 * Checks the order in which FormManagerBase starts, updates, draws and finishes the forms on its
 * stack. Each Form appends its steps to one shared log, and the fixture's RunFrame clears that
 * log, runs one frame and returns it, so an expected string is the exact course of a frame.
 * Program passes the application's calls to the manager, and View passes it the drawing of the
 * window. The last test works with real parallel threads and checks only the final state.
 */
#include <gtest/gtest.h>

#include "framework/app/Canvas.h"
#include "framework/app/FormManagerBase.h"
#include "framework/app/IApplication.h"
#include "framework/app/touch/SurfaceManagerBase.h"
#include "host/base/HostPlugin.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

// Notes its steps under its name. A test hangs what a form does into them.
class Form : public FormBase {
 public:
  enum class Kind { Main, PopUp };
  using Step = std::function<bool()>;

  Form(std::string& log, std::string name, Kind kind = Kind::Main)
      : FormBase(0), log_(log), name_(std::move(name)), kind_(kind) {}

  bool Init() override { return Do("init", init); }
  bool Update() override { return Do("update", update); }
  bool Resume() override { return Do("resume", nullptr); }
  bool Finish() override { return Do("finish", finish); }
  void Draw(Graphics&) override { Do("draw", nullptr); }
  bool CheckMainWindow() override { return kind_ == Kind::Main; }
  bool ProcessEvent(const AppEvent& event) override {
    // Only the exit is noted; the answer is false for every event.
    return event.Type == AppEventType::Exit && Do("exit", [] { return false; });
  }

  // An empty step counts as done at once; one that returns false is asked again.
  Step init, update, finish;

 private:
  bool Do(const char* step, const Step& act) {
    // The note comes before the action, so whatever the action itself causes stands behind it in
    // the log.
    log_ += (log_.empty() ? "" : ", ") + name_ + " " + step;
    return !act || act();
  }

  std::string& log_;
  const std::string name_;
  const Kind kind_;
};

// The whole window, filled by the forms.
class View : public SurfaceBase {
 public:
  bool IsGameSurface() const override { return true; }
  void Draw(Graphics& g) override { FormManagerBase::GetInstance()->Draw(g); }
  void OnTouchEvent(const TouchEvent&) override {}
};

class Surfaces : public SurfaceManagerBase {
 public:
  Surfaces() { GetSurfaceList().AddElement(&view); }
  void AdjustSurfaceLayout() override {}
  void DrawComponents(Graphics&) override {}

  View view;
};

class Program : public IApplication {
 public:
  FormManagerBase forms;
  Ref<FormBase> first;

 private:
  void OnCreate() override { forms.ChangeCurrentForm(first); }
  void OnUpdate() override { forms.Execute(); }
  void OnDraw() override { forms.OnDraw(); }
};

// Counts how often it shakes.
class Phone : public TestHost {
 public:
  host::NativePlugin& GetPlugin() override { return plugin_; }
  int GetShakes() const { return plugin_.shakes; }

 private:
  struct Plugin : host::HostPlugin {
    using HostPlugin::HostPlugin;
    void Vibrate(std::span<const int64_t>) override { shakes++; }
    int shakes = 0;
  } plugin_{*this, {}};
};

class FormManagerBaseTest : public testing::Test {
 protected:
  FormManagerBaseTest() {
    Canvas::GetInstance().SetSurfaceManager(&surfaces);
    // Program reads this in OnCreate, so it must be set before the start.
    program.first = a;
    host.Start(program);
  }
  // The canvas is reached through a singleton, so it must let go of the surfaces before they are
  // destroyed.
  ~FormManagerBaseTest() override { Canvas::GetInstance().SetSurfaceManager(nullptr); }

  Ref<Form> MakeForm(const char* name, Form::Kind kind = Form::Kind::Main) {
    return MakeRef<Form>(log, name, kind);
  }
  std::string RunFrame() {
    log.clear();
    host.RunFrame();
    return log;
  }

  // Stands first because the forms keep a reference to it: it must exist before they are made and
  // outlast the program, which may still hold them.
  std::string log;
  Phone host;
  Surfaces surfaces;
  Program program;
  FormManagerBase& forms = program.forms;
  const Ref<Form> a = MakeForm("a"), b = MakeForm("b"), c = MakeForm("c");
};

TEST_F(FormManagerBaseTest, StartsAFormAndUpdatesItOnceAPicture) {
  EXPECT_EQ(RunFrame(), "a init, a update, a draw");
  EXPECT_EQ(RunFrame(), "a update, a draw");
  // The skip holds for one picture: the next frame only updates, and the one after it draws again.
  forms.DrawSkip();
  EXPECT_TRUE(forms.IsDrawSkip());
  EXPECT_EQ(RunFrame(), "a update");
  EXPECT_EQ(RunFrame(), "a update, a draw");
}

TEST_F(FormManagerBaseTest, AsksAgainUntilAStepIsReady) {
  int notReady = 3;
  a->init = [&] { return notReady-- == 0; };
  // Each pass over the stack asks twice.
  EXPECT_EQ(RunFrame(), "a init, a init");
  // Both steps count down to their success. The init fails at 3, 2 and 1 and succeeds at the
  // fourth call, the second in this frame; the update then fails twice and succeeds the third
  // time.
  a->update = [left = 2]() mutable { return left-- == 0; };
  EXPECT_EQ(RunFrame(), "a init, a init, a update, a update, a update, a draw");
}

TEST_F(FormManagerBaseTest, CountsTheFramesOfASecond) {
  forms.SetTargetFps(20);
  // 45 frames at 20 a second are more than two seconds, so at least one full second has been
  // counted.
  for (int i = 0; i < 45; i++) RunFrame();
  EXPECT_EQ(forms.GetFps(), 20);
}

TEST_F(FormManagerBaseTest, UpdatesAFormAsOftenAsItWants) {
  int updates = 0, further = 0;
  a->update = [&] {
    updates++;
    further += forms.IsFrameSkipped();
    return true;
  };
  // 20 pictures and 30 updates a second: over 20 frames that makes 30 updates, 10 of them beyond
  // the first of their frame.
  a->SetFrameRate(20, 30, false);
  for (int i = 0; i < 20; i++) RunFrame();
  EXPECT_EQ(updates, 30);
  EXPECT_EQ(further, 10);
}

TEST_F(FormManagerBaseTest, CatchesUpOnALateFrame) {
  forms.SetTargetFps(20);
  a->SetFrameRate(-1, -1, true);
  RunFrame();
  EXPECT_EQ(RunFrame(), "a update, a draw");
  // A frame at 20 a second lasts 50 ms, so this delay costs one frame and brings one extra update.
  JThread::Sleep(50);
  EXPECT_EQ(RunFrame(), "a update, a update, a draw");
}

TEST_F(FormManagerBaseTest, UpdatesAPushedFormInTheSameFrame) {
  RunFrame();
  a->update = [&] { return a->Push(b), true; };
  EXPECT_EQ(RunFrame(), "a update, b init, b update, a draw, b draw");
  // From now on only the top form is updated, though both are drawn.
  EXPECT_EQ(RunFrame(), "b update, a draw, b draw");
}

TEST_F(FormManagerBaseTest, MeetsTheFirstOfSeveralPushedFormsFirst) {
  RunFrame();
  // Of forms pushed in one step, the first ends on top: b runs before c, and c has its turn once b
  // has popped itself.
  a->update = [&] { return a->Push(b), a->Push(c), true; };
  b->update = [&] { return b->Pop(), true; };
  EXPECT_EQ(RunFrame(), "a update, c init, b init, b update, b finish, c update, a draw, c draw");
}

TEST_F(FormManagerBaseTest, GoesOnWithTheFormBelowOneThatPopsItself) {
  RunFrame();
  forms.Push(b);
  RunFrame();
  b->update = [&] { return b->Pop(), true; };
  EXPECT_EQ(RunFrame(), "b update, b finish, a update, a draw");
  EXPECT_EQ(b->IsAlive(), false);
}

TEST_F(FormManagerBaseTest, KeepsAFormUntilItHasFinished) {
  RunFrame();
  forms.Push(b);
  RunFrame();
  // Succeeds at the fourth call. With two calls a frame, that is the end of the second frame, and
  // until then a gets no update, though b is no longer drawn.
  b->finish = [left = 3]() mutable { return left-- == 0; };
  forms.Pop(b);
  EXPECT_EQ(RunFrame(), "b finish, b finish, a draw");
  EXPECT_EQ(RunFrame(), "b finish, b finish, a update, a draw");
}

TEST_F(FormManagerBaseTest, ChangesTheCurrentForm) {
  RunFrame();
  forms.Push(b);
  RunFrame();
  forms.ChangeCurrentForm(b);  // goes on, alone
  EXPECT_EQ(RunFrame(), "a finish, b update, b draw");
  b->update = [&] {
    b->update = nullptr;
    forms.ChangeCurrentForm(b);  // out of its own step: from the beginning
    return true;
  };
  EXPECT_EQ(RunFrame(), "b update, b init, b update, b draw");
}

TEST_F(FormManagerBaseTest, LetsAnotherThreadChangeTheFormBetweenTwoUpdates) {
  RunFrame();
  JThread([&] {
    forms.ChangeCurrentForm(b);
    log += ", changed";
  }).Start();
  EXPECT_EQ(RunFrame(), "a update, a draw");  // the thread has its turn when the frame ends
  // The frame in which the change is asked for isn't drawn; finishing a and starting b follow in
  // the next one.
  EXPECT_EQ(RunFrame(), "a update, changed");
  EXPECT_EQ(RunFrame(), "a finish, b init, b update, b draw");
}

TEST_F(FormManagerBaseTest, StartsAFormBesideTheLoadingDisplay) {
  RunFrame();
  std::vector<int64_t> loading;
  forms.SetAsyncMethod([&](Graphics&, int64_t elapsed) { loading.push_back(elapsed); });
  b->init = [] {
    JThread::Sleep(100);
    return true;
  };
  forms.ChangeCurrentForm(b, FormManagerBase::Change::Async);
  // Calls the host directly, since the fixture's RunFrame would clear the log and this start takes
  // several frames.
  log.clear();
  while (log.find("b draw") == std::string::npos) host.RunFrame();
  EXPECT_EQ(log, "a finish, b init, b update, b draw");
  ASSERT_GT(loading.size(), 2);
  EXPECT_EQ(loading[0], 0);
  EXPECT_EQ(loading[2], 100);
}

TEST_F(FormManagerBaseTest, HoldsTheFrameWhileAThreadLocksIt) {
  RunFrame();
  int64_t held = 0;
  JThread([&] {
    // Locks nest: the inner unlock returns 0, and only the outer one lets the frame go on and
    // tells how long it was held, here 70 - 50 = 20 ms.
    forms.LockUpdate();
    forms.LockUpdate();
    JThread::Sleep(70);
    log += "packed";
    EXPECT_EQ(forms.UnlockUpdate(), 0);
    held = forms.UnlockUpdate();
  }).Start();
  RunFrame();
  EXPECT_EQ(RunFrame(), "packed, a update, a draw");
  EXPECT_EQ(held, 20);  // the frame before has taken 50 already
}

TEST_F(FormManagerBaseTest, DrawsACoveredPopUpOnlyWhenEverythingIsDrawn) {
  RunFrame();
  forms.Push(MakeForm("p", Form::Kind::PopUp));
  forms.Push(MakeForm("q", Form::Kind::PopUp));
  // New pop-ups are all drawn once. After that the covered p is left out, until DrawAllForms asks
  // for one complete picture.
  EXPECT_EQ(RunFrame(), "p init, q init, q update, a draw, p draw, q draw");
  EXPECT_EQ(RunFrame(), "q update, a draw, q draw");
  forms.DrawAllForms();
  EXPECT_EQ(RunFrame(), "q update, a draw, p draw, q draw");
}

TEST_F(FormManagerBaseTest, MovesAFormWithoutStartingItAgain) {
  RunFrame();
  forms.Push(b);
  RunFrame();
  // The form is on the stack already, so pushing it only moves it to the top, with no second init.
  forms.Push(a);
  EXPECT_EQ(RunFrame(), "a update, b draw, a draw");
  forms.MoveToDown(a);
  EXPECT_EQ(RunFrame(), "b update, a draw, b draw");
  forms.MoveToTop(a);
  EXPECT_EQ(RunFrame(), "a update, b draw, a draw");
}

TEST_F(FormManagerBaseTest, KeepsWhatIsAskedForUntilTheNextUpdate) {
  RunFrame();
  const int64_t start = forms.GetUpdateStartTime();
  forms.Resume();
  forms.StartVibrator();
  forms.ShowTerminationDialog();
  EXPECT_TRUE(forms.CheckShowTerminationDialog());
  // Declines the question about ending, so the form goes on in the same frame.
  host.GetScript().Add("answer 8");
  EXPECT_EQ(RunFrame(), "a resume, a update, a draw");
  EXPECT_FALSE(forms.CheckShowTerminationDialog());
  EXPECT_GT(forms.GetUpdateStartTime(), start);
  forms.StartVibrator();
  // Takes back the request before a frame has acted on it, so the count stays at the one shake
  // from before.
  forms.StopVibrator();
  RunFrame();
  EXPECT_EQ(host.GetShakes(), 1);
}

TEST_F(FormManagerBaseTest, TellsEveryFormOfTheEndOnce) {
  RunFrame();
  forms.Push(b);
  RunFrame();
  log.clear();
  // This and Terminate both end the forms, yet each hears of it just once, the top one first.
  forms.RemoveAllForms();
  program.Terminate();
  EXPECT_EQ(log, "b exit, a exit");
}

// The player closes the game with Escape, and thinks better of it the first time.
TEST_F(FormManagerBaseTest, AsksBeforeTheBackKeyEndsTheProgram) {
  // Form 0 is still there after the first answer, as all forms of this fixture have the id 0; the
  // second answer empties the stack.
  host.GetScript().Add("key BACK; answer 8; expect form 0; key BACK; answer 4; until form none");
  for (int i = 0; i < 12; i++) RunFrame();
  EXPECT_EQ(host.Stop(), 0);
}

// Threads that open, close, change and hold up forms while the frames go on.
TEST(FormManagerBaseRaceTest, LetsThreadsWorkOnTheStack) {
  constexpr int kRounds = 20;
  // Here the threads really run side by side, unlike with the fixture's host.
  FreeTestHost host;
  Program program;
  program.first = MakeRef<FormBase>(0);
  host.Start(program);
  // One for each thread below; the last to finish brings it to 0 and ends the frames.
  std::atomic<int> busy = 3;
  const auto repeat = [&busy](std::function<void()> work) {
    JThread([&busy, work = std::move(work)] {
      for (int round = 0; round < kRounds; round++) work();
      busy--;
    }).Start();
  };
  FormManagerBase& forms = program.forms;
  repeat([&forms] { forms.ChangeCurrentForm(MakeRef<FormBase>(1)); });
  repeat([&forms] {
    const auto form = MakeRef<FormBase>(2);
    forms.Push(form);
    forms.Pop(form);
  });
  repeat([&forms] {
    forms.WaitLateUpdate();
    forms.LockUpdate();
    forms.UnlockUpdate();
  });
  while (busy > 0) host.RunFrame();
  // One more frame, for what was asked after the last one.
  host.RunFrame();
  ASSERT_GT(forms.GetFormsNum(), 0);
  // Each form 2 has been popped by its own thread, so the last change to a form 1 decides what
  // lies at the bottom.
  EXPECT_EQ(forms.GetDownForm()->GetId(), 1);
}

}  // namespace
}  // namespace brothwick
