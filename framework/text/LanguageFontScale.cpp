/*
 * Works out one percentage for drawing a pack's letters, either from the number that the pack
 * gives or by comparing the widths of English sentences with those of their translations. The
 * result is then limited, and reduced once more for Thai.
 */
#include "framework/text/LanguageFontScale.h"

#include <algorithm>

#include "framework/text/Font.h"
#include "framework/text/LanguagePack.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

bool IsSentence(const LangPackRecord& record) {
  return record.file == u"text" && record.from.Size() == 1 && record.to.Size() == 1 &&
         record.from[0].size() >= 50 && record.from[0].size() < 200;
}

// How much longer than English the language is, going by some of its sentences.
int MeasureFontScale(const LangPackRecords& records) {
  constexpr int kSamples = 20;
  Vector<Ptr<const LangPackRecord>> sentences;
  for (const auto& [number, record] : records) {
    if (IsSentence(record)) sentences.AddElement(&record);
  }
  const Font font;
  int sum = 0, count = 0;
  // Spreads the samples over the whole list: 65 sentences give a step of 3 and 22 samples, while
  // up to 39 are all measured.
  for (int i = 0; i < sentences.Size(); i += std::max(sentences.Size() / kSamples, 1)) {
    const int width = font.StringWidth(sentences[i]->to[0]);
    if (width == 0) continue;
    // 200 for English against 250 for the translation gives 80.
    sum += font.StringWidth(sentences[i]->from[0]) * 100 / width;
    count++;
  }
  const int scale = count > 0 ? sum / count : 100;
  // Letters are never enlarged here, and a small difference is ignored.
  return scale >= 96 ? 100 : scale;
}

}  // namespace

int GetFontScale(const LanguagePack& pack) {
  constexpr int kSmallest = 50, kLargest = 150;  // the player still finds the way to another one
  StringView wanted = pack.GetInfo().scale;
  if (wanted.ends_with(u'%')) wanted.remove_suffix(1);
  const bool isAutomatic = wanted.empty() || StringUtil::ToLowerCase(wanted) == u"auto";
  int scale = isAutomatic ? MeasureFontScale(pack.GetRecords())
                          : JInteger::TryParseInt(wanted).value_or(100);
  // Done before the clamp, so that "0" means full size and not the smallest.
  if (scale < 1) scale = 100;
  scale = std::clamp(scale, kSmallest, kLargest);
  // Thai letters are taller than others.
  return pack.GetCode().starts_with(u"th") ? scale * 85 / 100 : scale;
}

}  // namespace brothwick
