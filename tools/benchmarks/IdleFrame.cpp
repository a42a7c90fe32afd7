#include <filesystem>

#include "framework/app/Canvas.h"
#include "framework/app/FormManagerBase.h"
#include "framework/app/IApplication.h"
#include "framework/app/touch/SurfaceManagerBase.h"
#include "host/SilentHost.h"
#include "runtime/config/Config.h"
#include "tools/benchmarks/Benchmark.h"

namespace brothwick {
namespace {

constexpr int kFrames = 1000;

class View : public SurfaceBase {
 public:
  bool IsGameSurface() const override { return true; }
  void Draw(Graphics& g) override { FormManagerBase::GetInstance()->Draw(g); }
  void OnTouchEvent(const TouchEvent&) override {}
};

class Surfaces : public SurfaceManagerBase {
 public:
  Surfaces() { GetSurfaceList().AddElement(&view_); }
  void AdjustSurfaceLayout() override {}
  void DrawComponents(Graphics&) override {}

 private:
  View view_;
};

// Updates and draws a form that does nothing.
class Idler : public IApplication {
 private:
  void OnCreate() override {
    Canvas::GetInstance().SetSurfaceManager(&surfaces_);
    forms_.ChangeCurrentForm(MakeRef<FormBase>(0));
  }
  void OnUpdate() override { forms_.Execute(); }
  void OnDraw() override { forms_.OnDraw(); }

  FormManagerBase forms_;
  Surfaces surfaces_;
};

Seconds Idle() {
  Config::PRINT = false;  // there are no packs to read
  host::SilentHost host(
      {.dataFolder = std::filesystem::temp_directory_path() / "brothwick-bench", .silent = true});
  Idler program;
  host.Start(program);
  host.RunFrame();
  const Seconds time = Time([&host] {
    for (int i = 0; i < kFrames; i++) host.RunFrame();
  });
  Canvas::GetInstance().SetSurfaceManager(nullptr);
  return time / kFrames;
}

const Benchmark kIdleFrame(Benchmark::Unit::Microseconds, {{"idle_frame", Idle}});

}  // namespace
}  // namespace brothwick
