/*
 * Measures what a frame costs when the program itself has nothing to do, using a silent host and
 * an empty form. Idler passes each update and drawing on to its form manager, as a real program
 * would.
 */
#include <filesystem>

#include "framework/app/FormManagerBase.h"
#include "framework/app/IApplication.h"
#include "game/surface/SurfaceManager.h"
#include "host/silent/SilentHost.h"
#include "runtime/config/Config.h"
#include "tools/benchmarks/Benchmark.h"

namespace brothwick {
namespace {

constexpr int kFrames = 1000;

// Updates and draws a form that does nothing.
class Idler : public IApplication {
 private:
  void OnCreate() override {
    SurfaceManager::Setup();
    forms_.ChangeCurrentForm(MakeRef<FormBase>(0));
  }
  void OnUpdate() override { forms_.Execute(); }
  void OnDraw() override { forms_.OnDraw(); }

  FormManagerBase forms_;
};

Seconds Idle() {
  Config::PRINT = false;  // there are no packs to read
  host::SilentHost host(
      {.dataFolder = std::filesystem::temp_directory_path() / "brothwick-bench", .silent = true});
  Idler program;
  host.Start(program);
  // The first frame runs before the clock starts, so its one-time work stays out of the average.
  host.RunFrame();
  const Seconds time = Time([&host] {
    for (int i = 0; i < kFrames; i++) host.RunFrame();
  });
  // 2 ms for the 1000 frames are 2 us for each.
  return time / kFrames;
}

const Benchmark kIdleFrame(Benchmark::Unit::Microseconds, {{"idle_frame", Idle}});

}  // namespace
}  // namespace brothwick
