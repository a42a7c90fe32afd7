/*
 * Turns page views into finished request addresses, queues them and sends them from the front, one
 * at a time. Setup has to run first, because without server_ TrackPageView drops what it is given.
 * A thread makes the request and posts the outcome back to the main thread, where End removes the
 * view or counts the failure. The queue is stored after each of these changes, so that it outlasts
 * the program.
 */
#include "platform/services/AnalyticsTracker.h"

#include "framework/app/IApplication.h"
#include "framework/io/Http.h"
#include "host/Host.h"
#include "host/Settings.h"
#include "platform/MivraPlugin.h"
#include "runtime/compat/JLocale.h"
#include "runtime/compat/JRandom.h"
#include "runtime/compat/Numbers.h"
#include "runtime/compat/URLEncoder.h"
#include "runtime/util/ClockTime.h"
#include "runtime/util/Log.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

constexpr const char* kStored = "_AnalyticsTracker";
// Save puts it in front of the list, and Load skips that one character.
constexpr char16_t kForm = u'1';  // of what is stored

host::Settings& GetSettings() { return host::Host::Get().GetSettings(); }
String GetSetting(const char* name) { return FromUtf8(GetSettings().GetText(name).value_or("")); }

// "3f2504e0-4f89-11d3-9a0c-0305e82c3301". Each view has another one, so that nobody is followed.
String MakeClientId() {
  JRandom random;
  String id = u"xxxxxxxx-xxxx-xxxx-xxxx-xxxxxxxxxxxx";
  for (char16_t& digit : id) {
    if (digit == u'x') digit = u"0123456789abcdef"[random.NextInt(16)];
  }
  return id;
}

}  // namespace

AnalyticsTracker& AnalyticsTracker::GetInstance() {
  static AnalyticsTracker instance;
  return instance;
}

void AnalyticsTracker::Setup() {
  const bool isKnown = !GetSetting("analytics_id").empty();  // the game to the service
  server_ = isKnown ? Http::FindServer("analytics_server") : String();
  if (server_.empty()) return GetSettings().Delete(kStored);
  const String stored = GetSetting(kStored);
  // Save leaves at least the form behind, so a queue that has been emptied isn't taken for a first
  // run.
  if (stored.empty()) {
    TrackPageView(u"noreferrer/" + JLocale::GetDefault().ToString());
  } else {
    Load(stored);
  }
  DispatchPageView();
}

void AnalyticsTracker::TrackPageView(StringView path) {
  if (server_.empty()) return;
  const String package = MivraPlugin::GetPackageName();
  String url = server_ + u"/collect?&v=1&tid=" + GetSetting("analytics_id");
  url += u"&cid=" + MakeClientId() + u"&t=pageview";
  url += u"&dl=" + URLEncoder::EncodeUri(Http::FindServer("portal_server"));
  // "com.example.game" gives "game". Without a dot, rfind gives npos, and adding 1 wraps it to 0,
  // so the whole name is used.
  url += u"&an=" + package.substr(package.rfind(u'.') + 1);
  url += u"&dp=" + URLEncoder::EncodeUri(u"/" + package + u"/" + String(path));
  url += u"&z=" + JInteger::ToString(JRandom().NextInt());
  hits_.push_back({.url = url, .date = ClockTime::GetTime()});
  Save();
}

void AnalyticsTracker::DispatchPageView() {
  // The order matters: an empty queue returns before the flag is set, or nothing would ever clear
  // it. Otherwise exchange sets it and tells whether a request was already on its way.
  if (hits_.empty() || std::exchange(isSending_, true)) return;
  // The address is copied, as hits_ belongs to the main thread and may grow meanwhile.
  JThread([this, url = hits_.front().url] {
    bool isSent = true;
    try {
      Http::Connect(url, {}, Http::Check::None);
    } catch (const std::exception& error) {
      Log::Info(u"A page view was not sent", error);
      isSent = false;
    }
    IApplication::GetCurrentApp()->PostToUiThread([this, isSent] { End(isSent); });
  }).Start();
}

void AnalyticsTracker::End(bool isSent) {
  isSending_ = false;
  // The front is still the view that was sent, because new ones join at the back.
  isSent ? hits_.pop_front() : void(hits_.front().retry++);
  Save();
  // After a failure the chain ends here, and the view stays in front for the next
  // DispatchPageView.
  if (isSent) DispatchPageView();
}

// The form, then a line for each.
void AnalyticsTracker::Save() const {
  String stored(1, kForm);
  for (const Hit& hit : hits_) {
    // A size of 1 means that just the form is there, so the first view gets no line break before
    // it.
    if (stored.size() > 1) stored += u'\n';
    stored += hit.url + u'\t' + JInteger::ToString(hit.retry) + u'\t' + JLong::ToString(hit.date);
  }
  GetSettings().SetText(kStored, ToUtf8(stored));
}

// Only what waits for today's service.
void AnalyticsTracker::Load(StringView stored) {
  for (const String& line : StringUtil::Split(stored.substr(1), u"\n")) {
    const Vector<String> fields = StringUtil::Split(line, u"\t");
    // The slash ends the address, so that a longer host name which merely begins alike doesn't
    // match.
    if (fields.Size() != 3 || !fields[0].starts_with(server_ + u"/")) continue;
    try {
      // The numbers are parsed before anything is added, so a bad line leaves no half-filled view,
      // and the next lines are still read.
      hits_.push_back({fields[0], JInteger::ParseInt(fields[1]), JLong::ParseLong(fields[2])});
    } catch (const Exception& error) {
      Log::Info(u"A page view is forgotten", error);
    }
  }
}

}  // namespace brothwick
