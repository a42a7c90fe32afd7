/*
 * Describes the messages about cloud saves as plain structs, whose Fields template hands pairs of
 * number and member to whatever passes as Wire. The wire gets the number and not the name, so a
 * member can be renamed freely, but a new number changes the message. The answers derive from
 * Answer, whose error code holds number 1, so their own fields start at 2.
 */
#pragma once

#include "publisher/net/Answer.h"

namespace brothwick::sg {

// What the client and the publisher's game server say to each other about copies of saves in the
// cloud, which lie in buckets.

struct C2GS_OSS_Put_Bucket_Req {
  std::string objKey;
  int64_t gold = 0;
  std::string saveTime, fname;

  template <class Wire>
  void Fields(Wire& wire) {
    wire(1, objKey)(2, gold)(3, saveTime)(4, fname);
  }
};

struct GS2C_OSS_Put_Bucket_Res : Answer {
  int32_t operateId = 0;
  std::string bucket, objKey;

  template <class Wire>
  void Fields(Wire& wire) {
    // This Fields hides the one in Answer, which must therefore be called by name, or the error
    // code would be left out.
    Answer::Fields(wire);
    wire(2, operateId)(3, bucket)(4, objKey);
  }
};

// It inherits the empty Fields, so it can go through a wire like the others.
struct C2GS_OSS_Get_Bucket_Req : Nothing {};

struct GS2C_OSS_Get_Bucket_Res : Answer {
  struct UserBucket {
    int32_t operateId = 0, gameId = 0;
    std::string bucket, objKey;
    int64_t gold = 0;
    std::string saveTime, md5, fname;

    template <class Wire>
    void Fields(Wire& wire) {
      // A UserBucket isn't an answer itself, so its numbers begin at 1. Only operateId goes
      // through Always; the fields chained after it use the plain call.
      wire.Always(1, operateId)(2, gameId)(3, bucket)(4, objKey);
      wire(5, gold)(6, saveTime)(7, md5)(8, fname);
    }
  };

  std::vector<UserBucket> userBuckets;

  template <class Wire>
  void Fields(Wire& wire) {
    Answer::Fields(wire);
    wire(2, userBuckets);
  }
};

struct C2GS_OSS_Del_Bucket_Req {
  int32_t operateId = 0;

  template <class Wire>
  void Fields(Wire& wire) {
    wire.Always(1, operateId);
  }
};

struct GS2C_OSS_Del_Bucket_Res : Answer {
  int32_t operateId = 0;

  template <class Wire>
  void Fields(Wire& wire) {
    Answer::Fields(wire);
    wire(2, operateId);
  }
};

struct C2GS_OSS_Get_Bucket_Key_Req {
  int32_t keyType = 0;

  template <class Wire>
  void Fields(Wire& wire) {
    wire(1, keyType);
  }
};

struct GS2C_OSS_Get_Bucket_Key_Res : Answer {
  struct UserBucketKey {
    int32_t keyType = 0;
    std::string endpoint, accessKeyId, accessKeySecret, securityToken, expiration;

    template <class Wire>
    void Fields(Wire& wire) {
      wire(1, keyType)(2, endpoint)(3, accessKeyId);
      wire(4, accessKeySecret)(5, securityToken)(6, expiration);
    }
  };

  std::vector<UserBucketKey> userBucketKeys;

  template <class Wire>
  void Fields(Wire& wire) {
    Answer::Fields(wire);
    wire(2, userBucketKeys);
  }
};

struct C2GS_OSS_Notify_End_Req {
  int32_t operateId = 0, result = 0;
  std::string md5;

  template <class Wire>
  void Fields(Wire& wire) {
    wire.Always(1, operateId)(2, result)(3, md5);
  }
};

struct GS2C_OSS_Notify_End_Res : Answer {
  int32_t operateId = 0;

  template <class Wire>
  void Fields(Wire& wire) {
    Answer::Fields(wire);
    wire.Always(2, operateId);
  }
};

}  // namespace brothwick::sg
