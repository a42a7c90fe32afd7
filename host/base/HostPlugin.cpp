/*
 * Answers the program's requests to its phone with what the desktop host has. Dialogs and text
 * panels become Panel objects, whose button numbers are DialogButton values, so an answer can be
 * compared or cast straight back. ShowDialog and AskText wait in the host's Ask, whereas
 * ShowTextPanel returns at once and leaves its panel in textPanel_ for IsTextPanelOpen and
 * TakeText to look at later.
 */
#include "host/base/HostPlugin.h"

#include <algorithm>
#include <array>
#include <iostream>
#include <stdexcept>
#include <system_error>
#include <unistd.h>
#include <utility>

#include "host/base/HostBase.h"

namespace brothwick::host {
namespace {

// The order counts: when the host quits, the last button is the answer. So a question ends in No
// or Cancel, never in Yes.
std::vector<Panel::Button> MakeButtons(DialogKind kind, bool japanese) {
  const auto button = [](DialogButton answer, const char* label) {
    return Panel::Button{static_cast<int>(answer), label};
  };
  const Panel::Button yes = button(DialogButton::Yes, japanese ? "はい" : "Yes");
  const Panel::Button no = button(DialogButton::No, japanese ? "いいえ" : "No");
  switch (kind) {
    case DialogKind::YesNo: return {yes, no};
    case DialogKind::YesNoCancel:
      return {yes, no, button(DialogButton::Cancel, japanese ? "やめる" : "Cancel")};
    default: return {button(DialogButton::Ok, "OK")};
  }
}

}  // namespace

HostPlugin::HostPlugin(HostBase& host, DeviceFacts facts) : host_(host), facts_(std::move(facts)) {
  const std::optional<std::string>& wanted = host.GetOptions().language;
  if (wanted) {
    // Without a hyphen, find gives npos and min turns it into the length. "en-GB" gives "en" and
    // "GB", "ja" gives "ja" and "JP", and "fr" gives "fr" and "US".
    const size_t gap = std::min(wanted->find('-'), wanted->size());
    facts_.language = wanted->substr(0, gap);
    facts_.country = gap < wanted->size() ? wanted->substr(gap + 1) : *wanted == "ja" ? "JP" : "US";
  }
}

DialogButton HostPlugin::ShowDialog(DialogKind kind, std::string_view title,
                                    std::string_view text) {
  const auto panel = std::make_shared<Panel>(
      *host_.GetTypefaces().Load("default"),
      Panel::Content{.title = std::string(title),
                     .text = std::string(text),
                     .buttons = MakeButtons(kind, buttonLanguage_ == "ja"),
                     .chosen = kind == DialogKind::YesNo ? 1 : 0});  // a hasty Return does no harm
  return static_cast<DialogButton>(host_.Ask(panel));
}

void HostPlugin::ShowToast(std::string_view text) { host_.ShowNotice(std::string(text)); }

void HostPlugin::ShowTextPanel(const TextPanel& panel) {
  textPanel_ = MakeTextPanel(panel);
  host_.Open(textPanel_);
}

bool HostPlugin::IsTextPanelOpen() { return textPanel_ && !textPanel_->GetAnswer(); }

std::optional<std::string> HostPlugin::TakeText() {
  // Lets go of the panel whatever its state, so a text can be taken once. A panel that is
  // cancelled or still open gives nothing, as an empty answer is not equal to Ok.
  const std::shared_ptr<Panel> panel = std::exchange(textPanel_, nullptr);
  if (!panel || panel->GetAnswer() != static_cast<int>(DialogButton::Ok)) return std::nullopt;
  return panel->GetField()->GetText();
}

std::optional<std::string> HostPlugin::AskText(const TextPanel& panel) {
  // Kept in textPanel_ because TakeText finds it there once Ask has returned.
  textPanel_ = MakeTextPanel(panel);
  host_.Ask(textPanel_);
  return TakeText();
}

std::shared_ptr<Panel> HostPlugin::MakeTextPanel(const TextPanel& panel) {
  return std::make_shared<Panel>(
      *host_.GetTypefaces().Load("default"),
      Panel::Content{.title = panel.label,
                     .buttons = {{static_cast<int>(DialogButton::Ok), panel.confirm},
                                 {static_cast<int>(DialogButton::Cancel), panel.back}},
                     .field = TextField(panel.text, panel.maxLength)});
}

void HostPlugin::OpenUrl(std::string_view url) {
  const bool isKnown = std::ranges::any_of(std::array{"https://", "http://", "mailto:"},
                                           [&](auto start) { return url.starts_with(start); });
  if (!isKnown) throw std::runtime_error("This is neither a page of the web nor a letter");
  host_.OpenPage(std::string(url));
}

bool HostPlugin::Notify(std::string_view text) { return host_.Notify(std::string(text)); }

int64_t HostPlugin::GetTotalMemory() {
  // Widened before the product, which could overflow where long has 32 bits.
  return int64_t{sysconf(_SC_PHYS_PAGES)} * sysconf(_SC_PAGESIZE);
}

std::optional<std::string> HostPlugin::SavePicture(std::string_view name,
                                                   std::span<const uint8_t> png) {
  std::string path = host_.GetFiles().GetPictureFolder() + "/" + std::string(name);
  try {
    host_.GetFiles().Write(path, png);
    return path;
  } catch (const std::system_error& error) {
    std::cerr << error.what() << std::endl;
    return std::nullopt;
  }
}

}  // namespace brothwick::host
