#include "platform/MivraPlugin.h"

#include "framework/app/FormManagerBase.h"
#include "framework/app/IApplication.h"
#include "runtime/compat/JCalendar.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

template <class Call>
auto OnUiThread(Call call) {
  return IApplication::GetCurrentApp()->RunOnUiThread(
      [&call] { return call(host::Host::Get().GetPlugin()); });
}

// The forms do not make up for the time that the player takes to answer.
template <class Call>
auto AskPlayer(Call call) {
  return OnUiThread([&call](host::NativePlugin& plugin) {
    if (const auto forms = IApplication::GetCurrentApp()->GetFormManager()) forms->Deactivate();
    return call(plugin);
  });
}

// "20250131-094500", in the player's own time.
String MakeTimeStamp() {
  const JCalendar now;
  const auto digits = [&now](JCalendar::Field field, int length, int offset = 0) {
    return StringUtil::FormatString(JInteger::ToString(now.Get(field) + offset), length, u'0');
  };
  return digits(JCalendar::YEAR, 4) + digits(JCalendar::MONTH, 2, 1) + digits(JCalendar::DATE, 2) +
         u"-" + digits(JCalendar::HOUR_OF_DAY, 2) + digits(JCalendar::MINUTE, 2) +
         digits(JCalendar::SECOND, 2);
}

std::optional<String> FromUtf8(const std::optional<std::string>& text) {
  return text ? std::optional(brothwick::FromUtf8(*text)) : std::nullopt;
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

std::optional<String> MivraPlugin::SaveToSd(StringView file, std::span<const uint8_t> data) {
  const std::string name = ToUtf8(StringUtil::Replace(file, u"{date}", MakeTimeStamp()));
  return FromUtf8(
      OnUiThread([&](host::NativePlugin& plugin) { return plugin.SavePicture(name, data); }));
}

host::Battery MivraPlugin::GetBatteryInfo() { return host::Host::Get().GetPlugin().GetBattery(); }

String MivraPlugin::GetModel() {
  return brothwick::FromUtf8(host::Host::Get().GetPlugin().GetDeviceModel());
}

String MivraPlugin::GetPackageName() {
  return brothwick::FromUtf8(host::Host::Get().GetPlugin().GetPackageName());
}

}  // namespace brothwick
