/*
 * Loads outside bytes as a language pack and converts a small table with it. The constructor sets
 * the language, the game's number and the English template first, and the example names the same
 * number, 25.
 */
#include "framework/text/LanguagePack.h"

#include "runtime/config/Config.h"
#include "tests/AssetHost.h"
#include "tests/fuzz/Reader.h"

namespace brothwick {
namespace {

class LanguagePackReader : public Reader {
 public:
  LanguagePackReader() {
    Config::LANGUAGE = 1;
    Config::PID = 25;
    host_.assets.files = {
        {"language_pack_template_en.txt", "1,menu,0-1,Ramen\n2,menu,1-1&2-0,Big bowl\n"}};
  }

 private:
  std::vector<ByteArray> MakeExamples() override {
    return {
        ByteArray(AsBytes("@title,Français\n@language,fr-ca\n@appli,25\n"
                          "#1,Nouilles\n#2,=#1\n#3,\"=MID(#1,2,-1)&'s'\"\n#4,=#5\n#5,=#4"))};
  }
  void Read(const ByteArray& bytes) override {
    LanguagePack::Load(bytes)->Convert(u"menu.txt", ByteArray{'a', '\t', 'b', '\n', 'c'});
  }

  AssetHost host_;
};

const Registered<LanguagePackReader> kRegistered("LanguagePack");

}  // namespace
}  // namespace brothwick
