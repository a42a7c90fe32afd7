/*
 * Passes the program's wishes to the host's plugin and turns texts from String into UTF-8 and
 * back. What shows something at once, or stores a picture for the player, goes through OnUiThread;
 * questions go through AskPlayer, which halts the forms first. The battery, the names and the
 * delayed notice are handled on the thread that asks for them, and so is the writing of a
 * temporary picture.
 */
#include "platform/MivraPlugin.h"

#include "framework/app/FormManagerBase.h"
#include "framework/app/IApplication.h"
#include "host/Files.h"
#include "runtime/compat/JCalendar.h"
#include "runtime/compat/URLEncoder.h"
#include "runtime/util/Log.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

template <class Call>
auto OnUiThread(Call call) {
  // The closure holds call by reference, which works because the caller gets the answer from this
  // same statement and stays here until then.
  return IApplication::GetCurrentApp()->RunOnUiThread(
      [&call] { return call(host::Host::Get().GetPlugin()); });
}

// The forms do not make up for the time that the player takes to answer.
template <class Call>
auto AskPlayer(Call call) {
  return OnUiThread([&call](host::NativePlugin& plugin) {
    // This has to come before the call, which returns only with the player's answer. Without a
    // form manager the question is asked all the same.
    if (const auto forms = IApplication::GetCurrentApp()->GetFormManager()) forms->Deactivate();
    return call(plugin);
  });
}

std::optional<String> FromUtf8(const std::optional<std::string>& text) {
  return text ? std::optional(brothwick::FromUtf8(*text)) : std::nullopt;
}

// On 5 March 2024 at 14:07:09, "shot_{date}.png" becomes "shot_20240305-140709.png".
std::string PutDate(StringView file) {
  const String now = JCalendar().Format("%Y%m%d-%H%M%S");
  return ToUtf8(StringUtil::Replace(file, u"{date}", now));
}

}  // namespace

host::DialogButton MivraPlugin::ShowDialog(host::DialogKind kind, StringView title,
                                           StringView text) {
  return AskPlayer([&](host::NativePlugin& plugin) {
    return plugin.ShowDialog(kind, ToUtf8(title), ToUtf8(text));
  });
}

std::optional<String> MivraPlugin::ShowFepPanel(const host::TextPanel& panel) {
  return FromUtf8(AskPlayer([&](host::NativePlugin& plugin) { return plugin.AskText(panel); }));
}

void MivraPlugin::ShowToast(StringView text) {
  OnUiThread([&](host::NativePlugin& plugin) { plugin.ShowToast(ToUtf8(text)); });
}

void MivraPlugin::Vibrator(std::span<const int64_t> pattern) {
  OnUiThread([&](host::NativePlugin& plugin) { plugin.Vibrate(pattern); });
}

JThread MivraPlugin::SendNotification(int64_t delay, StringView text) {
  // The thread outlives this call, so it takes its own UTF-8 copy; the view's text may be gone by
  // the time the delay is over.
  JThread notice([delay, text = ToUtf8(text)] {
    JThread::Sleep(delay);
    host::Host::Get().GetPlugin().Notify(text);
  });
  notice.Start();
  return notice;
}

bool MivraPlugin::LaunchMailer(StringView subject, StringView text) {
  // Both parts are encoded, since a bare "&" in the subject would begin another field of the
  // address.
  const String letter = u"mailto:?subject=" + URLEncoder::EncodeUri(subject) + u"&body=" +
                        URLEncoder::EncodeUri(text);
  try {
    OnUiThread([&](host::NativePlugin& plugin) { plugin.OpenUrl(ToUtf8(letter)); });
    return true;
  } catch (const std::exception& error) {
    Log::Info(u"No letter can be written", error);
    return false;
  }
}

std::optional<String> MivraPlugin::SaveToSd(StringView file, std::span<const uint8_t> data) {
  // Named before the change of thread, so the time is that of the call.
  const std::string name = PutDate(file);
  return FromUtf8(
      OnUiThread([&](host::NativePlugin& plugin) { return plugin.SavePicture(name, data); }));
}

std::optional<String> MivraPlugin::SaveToTmpCaptureDirectory(StringView file,
                                                             std::span<const uint8_t> data) {
  host::Files& files = host::Host::Get().GetFiles();
  const std::string path = files.GetDataFolder() + "/tmp/capture/" + PutDate(file);
  try {
    files.Write(path, data);
    return brothwick::FromUtf8(path);
  } catch (const std::system_error& error) {
    Log::Error(u"A picture was not kept", error);
    return std::nullopt;
  }
}

host::Battery MivraPlugin::GetBatteryInfo() { return host::Host::Get().GetPlugin().GetBattery(); }

String MivraPlugin::GetModel() {
  return brothwick::FromUtf8(host::Host::Get().GetPlugin().GetDeviceModel());
}

String MivraPlugin::GetPackageName() {
  return brothwick::FromUtf8(host::Host::Get().GetPlugin().GetPackageName());
}

}  // namespace brothwick
