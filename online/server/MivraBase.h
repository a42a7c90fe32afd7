#pragma once

#include <array>
#include <atomic>
#include <mutex>

#include "framework/app/ServerClient.h"
#include "online/server/AccessCounters.h"
#include "online/server/RequestAddress.h"
#include "online/server/RequestBatch.h"
#include "online/server/RequestQueue.h"

namespace brothwick {

// The client of the game's own servers. It logs in before the first request, so that the servers
// know who asks, and after each one it sends what has been waiting: counters, then reports.
// Requests block their thread, and any thread but the main one may make them. What threads share is
// held under a lock for a moment at a time, never while somebody waits for a server.
class MivraBase : public ServerClient {
 public:
  enum CounterType { ACCESSCOUNT_COMMON, ACCESSCOUNT_USER, ACCESSCOUNT_END };

  explicit MivraBase(Caller caller);

  const Caller& GetCaller() const { return caller_; }
  bool IsLogin() const { return login_; }
  bool HasUser() const override { return !GetUserId().empty(); }
  String GetUserId() const;
  String GetFriendId() const override;
  int GetLatestVersion() const { return latestVersion_; }  // of the program; 0 before a login
  bool IsLoaded() const { return isLoaded_; }  // the record of an earlier run, if there was any
  int GetStartCount() const;

  ByteArray Connect(StringView request, const std::optional<ByteArray>& send = {}) override;
  Vector<ByteArray> ConnectParts(StringView request, const std::optional<ByteArray>& send = {});
  void ConnectLater(StringView request, const ByteArray& send, int attempts) override;
  // The request alone: nothing goes before it, and nothing after.
  ByteArray HttpConnect(StringView request, const std::optional<ByteArray>& send = {});

  Vector<ByteArray> ConnectLangPackLib() override;

  // Between these two, requests that every start makes are answered together.
  void StartConnectBatching();
  void EndConnectBatching() { batch_.End(); }

  void ConnectLogin();
  void CountVisit(StringView name) override { AccessCounter(ACCESSCOUNT_COMMON, name); }
  void AccessCounter(CounterType type, StringView name, int64_t times = 1);

  void SetReserveSave(ReservedSave save) override;
  ReservedSave TakeReservedSave() override;

  bool HasAsyncConnects() override;
  void ExecuteAsyncConnects() override;

  bool IsGamePlaying() override { return isPlaying_; }
  void SetGameState(bool playing) override { isPlaying_ = playing; }

  void LoadSystem(const ByteArray& block) override;
  ByteArray WriteSystem() override;
  void NewGame() override;
  void LoadGame(const ByteArray& block) override;
  ByteArray WriteGame() override;

  // Bits 0 to 15 belong to the installation, the others to the game in play.
  bool Check(int bit) const;
  void On(int bit);
  void Off(int bit);

  // A step whose failure costs nothing but itself.
  static void TryStep(StringView failure, const std::function<void()>& step);

  // For other editions: nothing in the program calls these.
  String GetArgument(int index) const;  // what the server wants to tell this program; perhaps empty
  int GetArgumentInt(int index) const;  // "31" and "0x1F"; 0 for anything else
  void ConnectTime();                   // what a login tells of the time, asked for alone
  void ConnectVersion();                // the same for the newest version
  // Asks a script that takes a plain query, and whose whole reply is its answer.
  ByteArray ConnectPHP(StringView request);

 protected:
  // What the game keeps beside the client's own state.
  virtual void OnLoad(InputStream&) {}
  virtual void OnWrite(OutputStream&) {}
  virtual void OnNewGame() {}
  virtual void OnLoadGame(InputStream&) {}  // perhaps without anything in it
  virtual void OnWriteGame(OutputStream&) {}
  virtual void Connected();  // a request has been answered, on its thread

 private:
  // By which the server knows the player.
  struct Identity {
    String userId, friendId;
    enum AccountType : int8_t { None = -1, Development, Public } accountType = None;
  };

  // What the system record keeps of the client, before the parts of the service.
  struct Record {
    Identity identity;
    int startCount = 0;
    int flag = 0;
    std::array<AccessCounters, ACCESSCOUNT_END> accessCounters;
    RequestQueue connectTasks;

    template <class Archive>
    void Fields(Archive& ar) {
      int8_t form = 0;  // of a single record
      int64_t unused = 0;
      ar(form, identity.userId, identity.friendId, identity.accountType, startCount, unused, flag);
      for (AccessCounters& counters : accessCounters) ar(counters);
      ar(connectTasks);
    }
  };

  // The same for a server that isn't asked in this run.
  struct OtherRecord {
    String server;
    std::optional<ByteArray> record;

    template <class Archive>
    void Fields(Archive& ar) {
      ar(server, record);
    }
  };

  std::optional<ByteArray> ChooseRecord(const ByteArray& block);
  Record ReadRecord(const ByteArray& block);
  String MakeUrl(StringView request, const std::optional<ByteArray>& send) const;
  void ConnectAccessCounter();
  void Report(CounterType type, const String& script);
  void ExecuteConnectTask();

  const Caller caller_;
  const String server_;  // by which its record is found
  std::atomic<bool> login_ = false;
  std::atomic<int> latestVersion_ = 0;
  RequestBatch batch_;
  std::atomic<bool> isLoggingIn_ = false, isSending_ = false;

  bool isLoaded_ = false, isPlaying_ = false;
  Vector<OtherRecord> otherRecords_;

  mutable std::mutex mutex_;  // guards what follows
  Record record_;
  int gameFlag_ = 0;
  Vector<String> arguments_;
  ReservedSave reservedSave_ = ReservedSave::None;
};

}  // namespace brothwick
