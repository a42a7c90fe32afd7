/*
 * Answers the program's requests to a phone with what a desktop can give. Messages and links go to
 * the standard error stream, requests for text and pictures come back empty, and the facts about
 * the machine are asked from the system at each call. No call here waits for the player.
 */
#include "host/DesktopPlugin.h"

#include <cstdlib>
#include <filesystem>
#include <iostream>
#include <sys/utsname.h>
#include <unistd.h>

#include "host/HostBase.h"

namespace brothwick::host {

// Whatever the kind of dialog, the program goes on as if the player had chosen Ok.
DialogButton DesktopPlugin::ShowDialog(DialogKind, std::string_view title, std::string_view text) {
  std::cerr << title << ": " << text << std::endl;
  return DialogButton::Ok;
}

void DesktopPlugin::ShowToast(std::string_view text) { std::cerr << text << std::endl; }

void DesktopPlugin::ShowTextPanel(const TextPanel& panel) { textPanel_ = panel; }

bool DesktopPlugin::IsTextPanelOpen() { return false; }

std::optional<std::string> DesktopPlugin::TakeText() { return std::nullopt; }

std::optional<std::string> DesktopPlugin::AskText(const TextPanel&) { return std::nullopt; }

void DesktopPlugin::OpenUrl(std::string_view url) { std::cerr << url << std::endl; }

std::string DesktopPlugin::GetLanguage() { return host_.GetOptions().language.value_or("ja"); }

// Follows the language: "ja" gives "JP", and "en" or "de" gives "US".
std::string DesktopPlugin::GetCountry() { return GetLanguage() == "ja" ? "JP" : "US"; }

std::string DesktopPlugin::GetTimeZone() { return "Asia/Tokyo"; }

std::string DesktopPlugin::GetDeviceModel() {
  utsname system{};
  uname(&system);
  return std::string(system.sysname) + " " + system.machine;
}

std::string DesktopPlugin::GetReleaseText() { return "5.0"; }

int64_t DesktopPlugin::GetFreeMemory() {
  // Widened before the product: 1,000,000 pages of 4096 bytes exceed 32 bits.
  return int64_t{sysconf(_SC_AVPHYS_PAGES)} * sysconf(_SC_PAGESIZE);
}

int64_t DesktopPlugin::GetTotalMemory() {
  return int64_t{sysconf(_SC_PHYS_PAGES)} * sysconf(_SC_PAGESIZE);
}

std::optional<std::string> DesktopPlugin::SavePicture(std::string_view, std::span<const uint8_t>) {
  return std::nullopt;
}

}  // namespace brothwick::host
