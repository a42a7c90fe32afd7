#pragma once

namespace brothwick {

class ResourceManager;

enum SebBowl : int;
enum SebCommon : int;
enum SebEffect : int;
enum SebFriend : int;
enum SebGame : int;
enum SebRally : int;
enum SebWindow : int;

// Any sprite sheet: one whose name in SebIds.h says its pack, or a number in a pack.
struct AnySeb {
  AnySeb(SebBowl seb);
  AnySeb(SebCommon seb);
  AnySeb(SebEffect seb);
  AnySeb(SebFriend seb);
  AnySeb(SebGame seb);
  AnySeb(SebRally seb);
  AnySeb(SebWindow seb);
  AnySeb(const ResourceManager& pack, int number) : pack(pack), number(number) {}

  const ResourceManager& pack;
  const int number;
};

}  // namespace brothwick
