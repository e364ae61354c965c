/*
 * Checks the HTTP client against a local server and, in the last test, against answers made by the
 * test itself. MapHost leads the made-up https host to the server, which picks its reply by the
 * path. Requests finish inside Http::Update, so a test has to call it, directly or through
 * WaitFor, before it reads a result.
 */
#include <gmock/gmock.h>
#include <unistd.h>

#include "LocalServer.h"
#include "base/Log.h"
#include "net/Http.h"

namespace engine {
namespace {

using testing::HasSubstr;
using testing::Not;

// Answers with the request itself, or what its path says.
class EchoServer : public LocalServer {
 public:
  EchoServer() : LocalServer(Answer) {}

 private:
  // Returning no value leaves the request without a reply, so the client keeps waiting.
  static std::optional<std::string> Answer(const std::string& request) {
    const auto asksFor = [&request](const char* path) { return request.find(path) != std::string::npos; };
    if (asksFor(" /silent")) return std::nullopt;
    if (asksFor(" /missing")) return Reply("404 Not Found", request);
    // 70 << 20 is 73,400,320 bytes, more than the client accepts.
    if (asksFor(" /long")) return Reply("200 OK", std::string(70 << 20, 'x'));
    if (asksFor(" /moved")) return Reply("302 Found", request, "Location: http://127.0.0.1/\r\n");
    // The byte FF never occurs in UTF-8, so it shows that Text puts U+FFFD (EF BF BD) in its place
    // while Bytes keeps it.
    return Reply("200 OK", request + "\xFF");
  }
};

// Gives up after 5000 rounds of about a millisecond without failing, so the expectations that
// follow have to notice a request that isn't done.
void WaitFor(const HttpRequest& request) {
  for (int i = 0; i < 5000 && !request.IsDone(); ++i) {
    Http::Update();
    usleep(1000);
  }
}

TEST(Http, SendsFormsInOrderAndReadsTheReply) {
  const EchoServer server;
  ASSERT_TRUE(Http::MapHost("game.example", server.Address()));
  const auto post =
      Http::Post("https://Game.Example/Server.php?x=1", {{"Z", "ö & b"}, {"SID", ""}, {"A", "1"}}, {{"X-Test", "yes"}});
  EXPECT_FALSE(post->IsDone());
  WaitFor(*post);
  EXPECT_EQ("", post->Error());
  EXPECT_THAT(post->Text(), HasSubstr("POST /Server.php?x=1 "));
  EXPECT_THAT(post->Text(), HasSubstr("X-Test: yes\r\n"));
  EXPECT_THAT(post->Text(), HasSubstr("Content-Type: application/x-www-form-urlencoded\r\n"));
  // The fields keep their given order, an empty value keeps its "=", and a space becomes %20
  // rather than "+".
  EXPECT_THAT(post->Text(), HasSubstr("\r\n\r\nZ=%C3%B6%20%26%20b&SID=&A=1\xEF\xBF\xBD"));
  EXPECT_EQ('\xFF', post->Bytes().back());
}

TEST(Http, ReportsErrors) {
  const EchoServer server;
  ASSERT_TRUE(Http::MapHost("game.example", server.Address()));
  const auto missing = Http::Get("https://game.example/missing.txt");
  const auto moved = Http::Get("https://game.example/moved");
  const auto tooLong = Http::Get("https://game.example/long");
  const auto file = Http::Get("file:///etc/hostname");
  // Sent as it is, this value would end its line and add a header C.
  const auto split = Http::Get("https://game.example/", {{"A", "b\r\nC: d"}});
  for (const auto& request : {missing, moved, tooLong, file, split}) WaitFor(*request);
  EXPECT_THAT(missing->Error(), HasSubstr("404"));
  EXPECT_NE("", moved->Error());  // from https to http
  EXPECT_NE("", tooLong->Error());
  EXPECT_NE("", file->Error());
  EXPECT_EQ("", file->Bytes());
  EXPECT_NE("", split->Error());
}

TEST(Http, ADroppedRequestIsAborted) {
  const EchoServer server;
  ASSERT_TRUE(Http::MapHost("game.example", server.Address()));
  auto request = Http::Get("https://game.example/silent");
  for (int i = 0; i < 50; ++i) {
    Http::Update();
    usleep(1000);
  }
  EXPECT_FALSE(request->IsDone());
  // The handle was the last owner, and letting it go has to close the connection.
  request.reset();
  const auto next = Http::Get("https://game.example/");  // the server answers one after the other
  WaitFor(*next);
  EXPECT_TRUE(server.SawAbort());
}

TEST(Http, OnlyThisMachineStandsInForAHost) {
  Log::SetPrinting(false);
  EXPECT_TRUE(Http::MapHost("game.example", "localhost:80"));
  // The second address begins like a loopback number but is a host name.
  for (const char* address : {"192.168.0.1:80", "127.evil.example", "example.org", ""})
    EXPECT_FALSE(Http::MapHost("game.example", address)) << address;
}

TEST(Http, TestsCanAnswer) {
  bool isOnline = false;
  Http::AnswerWith([&](const HttpRequest& request) -> std::optional<HttpReply> {
    // No value leaves the request open, and the next Update asks again.
    if (!isOnline) return std::nullopt;
    if (request.IsPost()) return HttpReply{request.Form()[0].second};
    return HttpReply{.bytes = "", .status = 503};
  });
  const auto post = Http::Post("https://game.example", {{"Action", "LoginV2"}});
  const auto get = Http::Get("https://game.example");
  Http::Update();
  EXPECT_FALSE(post->IsDone());
  isOnline = true;
  Http::Update();
  EXPECT_EQ("LoginV2", post->Text());
  EXPECT_THAT(get->Error(), HasSubstr("503"));
}

}  // namespace
}  // namespace engine
