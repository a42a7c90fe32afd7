#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

namespace data {
class News;
class Topics;
}  // namespace data

// A new issue of the newsletter arrives and is read page by page. The arguments, with tabs between
// them, fill the gaps of the article.
Ref<SubForm> MakeNews(const data::News& article, StringView arguments = u"");
// An old one is opened at once, and reads as it did when it arrived.
Ref<SubForm> MakeOldNews(const data::News& article);
Ref<SubForm> MakeTip(const data::Topics& tip);

}  // namespace brothwick
