#include "online/server/LanguagePacks.h"

#include "framework/io/CRC64.h"
#include "framework/io/Http.h"
#include "framework/text/LanguageTemplate.h"
#include "game/forms/ConnectForm.h"
#include "game/forms/Outside.h"
#include "online/server/MivraBase.h"
#include "online/server/Terms.h"

namespace brothwick {
namespace {

constexpr int kVersion = 100;  // of the texts, in hundredths

String GetScript(const MivraBase& client) {
  return client.GetCaller().commonServer + u"/com/cgi/langpack.php?";
}

// The server says whether it wants a text, or has it already.
void Upload(MivraBase& client, StringView file, StringView text) {
  const ByteArray bytes(AsBytes(ToUtf8(text)));
  const auto connect = [&](StringView mode, const std::optional<ByteArray>& send) {
    return client.Connect(
        GetScript(client) + u"mode=" + String(mode) + Http::MakeQuery(u"file", file) +
            Http::MakeQuery(u"ver", kVersion) +
            Http::MakeQuery(u"hash", static_cast<int>(CRC64::GetValue(bytes.Span()))),
        send);
  };
  if (FromUtf8(connect(u"check", {}).Span()) == u"1") connect(u"set", bytes);
}

// Begins with the texts of the player's language, and gives the page to translate them on. Texts
// that another pack has translated already come apart.
String MakeTranslation(MivraBase& client) {
  const LanguageTemplate texts =
      LanguageTemplate::Make(Language::Get(), kVersion, LanguageTemplate::TakenOver::Apart);
  if (texts.copy.empty()) {
    Upload(client, texts.fileName, texts.text);
    return GetScript(client) + Http::MakeQuery(u"file", texts.fileName).substr(1);
  }
  const String name = texts.fileName.substr(0, texts.fileName.rfind(u'.'));
  const String original = name + u"(org).csv", copy = name + u"(cpy).csv";
  Upload(client, original, texts.text);
  Upload(client, copy, texts.copy);
  return GetScript(client) + Http::MakeQuery(u"file", original).substr(1) +
         Http::MakeQuery(u"file2", copy);
}

}  // namespace

void AddTranslation(Ptr<MivraBase> client) {
  Outside& outside = Outside::Get();
  if (client && !client->GetCaller().commonServer.empty()) {
    outside.makeTranslation = [client] {
      return MakeRef<HttpForm<String>>([client] { return MakeTranslation(*client); },
                                       Outside::OpenPage);
    };
  }
  outside.openLanguageGuide = FindPage("language_guide");
}

}  // namespace brothwick
