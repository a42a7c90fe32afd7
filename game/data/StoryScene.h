#pragma once

#include <variant>

#include "game/data/Get.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick::data {

class EvMessage;
class News;
class RallyData;
class Region;
class Review;
class Talk;

// What the rules want the player to see. They only say it: screens/story/ opens the window.

// Arguments, with tabs between them, fill the gaps of a text.
struct TalkScene {
  Ptr<const Talk> talk;
  int speaker, speakerIndex;  // see Speaker
  String arguments;
  int timesBefore = 0;
};
struct NewsScene {
  Ptr<const News> article;
  String arguments;
};
struct MessageScene {
  Ptr<const EvMessage> message;
  String arguments;
};
// Materials of one kind come into the food shop.
struct ArrivalScene {
  Get::Type kind;
  Vector<int> rows;
};

enum class LessonScene { FromPackets, HomeMade };  // a ramen; noodles and soup, too
struct LaneScene {};                               // the lane with the first branch is discovered

// A reward, or something that has come within the player's reach, stands for itself.
using StoryScene =
    std::variant<TalkScene, NewsScene, MessageScene, ArrivalScene, LessonScene, LaneScene, Get,
                 Ptr<const RallyData>, Ptr<const Review>, Ptr<const Region>>;

}  // namespace brothwick::data
