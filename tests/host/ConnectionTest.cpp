/*
 * Opens connections over loopback to a LocalServer in the test process, polling the impatient ones
 * until they settle and using the patient one straight away.
 */
#include <gtest/gtest.h>

#include "host/Connection.h"
#include "tools/server/LocalServer.h"

namespace brothwick::host {
namespace {

using State = Connection::State;

std::span<const uint8_t> Bytes(const std::string& text) {
  return {reinterpret_cast<const uint8_t*>(text.data()), text.size()};
}

// Has no time limit of its own: a connection that stays in Connecting hangs the test.
State Settle(Connection& line) {
  while (line.GetState() == State::Connecting) std::this_thread::yield();
  return line.GetState();
}

TEST(ConnectionTest, CarriesBytesUntilTheServerHangsUp) {
  LocalServer server([](const LocalServer::Request& request) { return "got " + request.target; });
  const auto line = OpenConnection("127.0.0.1", server.GetPort(), Patience::Moment);
  ASSERT_EQ(Settle(*line), State::Open);
  const std::string question = "GET /bowl HTTP/1.1\r\n\r\n";
  EXPECT_EQ(line->Send(Bytes(question)), question.size());
  std::string received;
  while (line->GetState() == State::Open) {
    // Eight bytes hold far less than the answer, so it has to come whole over many calls; a call
    // that returns 0 appends nothing.
    uint8_t room[8];
    received.append(room, room + line->Receive(room));
  }
  EXPECT_TRUE(received.ends_with("\r\n\r\ngot /bowl")) << received;
  EXPECT_EQ(line->Send(Bytes(question)), 0u);
}

TEST(ConnectionTest, ClosesWhereNobodyListens) {
  int port = 0;
  {
    // Destroyed at the end of this block, which leaves a port that was real a moment ago and has
    // no listener now.
    LocalServer gone([](const LocalServer::Request&) { return std::nullopt; });
    port = gone.GetPort();
  }
  EXPECT_EQ(Settle(*OpenConnection("127.0.0.1", port, Patience::Moment)), State::Closed);
}

TEST(ConnectionTest, APatientLookBringsTheAnswer) {
  LocalServer server([](const LocalServer::Request&) {
    std::this_thread::sleep_for(std::chrono::milliseconds(5));
    return "late";
  });
  const auto line = OpenConnection("127.0.0.1", server.GetPort(), Patience::UntilAnswer);
  // There is no Settle here, as the patient call may not return while still connecting.
  ASSERT_EQ(line->GetState(), State::Open);
  line->Send(Bytes("GET / HTTP/1.1\r\n\r\n"));
  uint8_t room[200];
  EXPECT_GT(line->Receive(room), 0u);
}

}  // namespace
}  // namespace brothwick::host
