#pragma once

#include "game/screens/SubForm.h"

namespace brothwick {

namespace data {
class News;
}

// A new issue of the newsletter arrives and is read page by page. The arguments, with tabs between
// them, fill the gaps of the article.
Ref<SubForm> MakeNews(const data::News& article, StringView arguments = u"");

}  // namespace brothwick
