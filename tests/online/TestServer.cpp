/*
 * Runs a Python script as a child process and lets tests steer and question it. The constructor
 * has to read the port from the script's first line before there is an address to post to. After
 * that everything goes through Post, which drives Http until the answer is there: "/test" takes
 * orders to the server itself, while Ask uses the path of the game's own requests. The pipe to the
 * child's input stays open for the object's whole life, and closing it is the signal to end.
 */
#include "online/TestServer.h"

#include <fcntl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <nlohmann/json.hpp>

#include "base/ProjectFolder.h"
#include "data/Crypto.h"
#include "net/Http.h"
#include "online/services/CloudSave_Config.h"

namespace game {

using engine::Http;
using engine::HttpFields;

namespace {

std::string Repeated(std::string_view text, int times) {
  std::string all;
  while (times-- > 0) all += text;
  return all;
}

}  // namespace

TestServer::TestServer() {
  const std::string script = engine::ProjectFolder() + "/tests/online/server.py";
  int toServer[2], fromServer[2];
  // Close-on-exec keeps the child from inheriting the writing end of its own input, which would
  // hide the end of that input from it. The copies made by dup2 lack the flag and stay open.
  if (pipe2(toServer, O_CLOEXEC) != 0 || pipe2(fromServer, O_CLOEXEC) != 0) throw std::runtime_error("no pipes");
  process_ = fork();
  if (process_ == 0) {
    dup2(toServer[0], STDIN_FILENO);
    dup2(fromServer[1], STDOUT_FILENO);
    execlp("python3", "python3", script.c_str(), nullptr);
    // Reached only if python3 could not be run; _exit skips the exit handlers and buffers copied
    // from the parent.
    _exit(1);
  }
  close(toServer[0]);
  // With this end closed here, read reports the end if the child dies, instead of waiting forever.
  close(fromServer[1]);
  input_ = toServer[1];
  std::string greeting;
  for (char letter; std::ranges::count(greeting, '\n') < 2 && read(fromServer[0], &letter, 1) == 1;) greeting += letter;
  close(fromServer[0]);
  if (greeting.empty()) throw std::runtime_error("the server did not start");
  address_ = "127.0.0.1:" + greeting.substr(0, greeting.find('\n'));
}

TestServer::~TestServer() {
  // This has to come before waitpid, which would otherwise wait for a server that is still waiting
  // for input.
  close(input_);
  waitpid(process_, nullptr, 0);
}

void TestServer::PointGameHere() const {
  CloudSave_Config::SetServer(fmt::format("{},{},{}", kHost, Repeated("TestHash", 7), Repeated("TestSalt", 4)));
  Http::MapHost(kHost, address_);
}

std::string TestServer::Post(const std::string& path, HttpFields form) const {
  const auto request = Http::Post("http://" + address_ + path, std::move(form));
  for (; !request->IsDone(); usleep(500)) Http::Update();
  return request->Text();
}

void TestServer::Misbehave(HttpFields how) const {
  how.emplace_back("do", "misbehave");
  Post("/test", std::move(how));
}

void TestServer::Behave() const {
  Post("/test", {{"do", "behave"}});
}

void TestServer::Serve(const std::string& path, const std::string& bytes) const {
  Post("/test", {{"do", "file"}, {"path", path}, {"text", engine::Crypto::ToBase64(bytes)}});
}

std::string TestServer::Ask(const std::string& action, HttpFields fields) const {
  // Put in front so that Action is field 0, where Seen looks for it.
  fields.insert(fields.begin(), {{"Action", action},
                                 {"Hash", Repeated("TestHash", 7)},
                                 {"GameName", "Thalvoren"},
                                 {"GameVersion", "1.0.0.0"},
                                 {"SID", ""}});
  return Post("/Game/Server.php", std::move(fields));
}

std::vector<TestServer::Request> TestServer::Seen(std::string_view action) const {
  std::vector<Request> seen;
  for (const nlohmann::json& told : nlohmann::json::parse(Post("/test", {{"do", "seen"}}))) {
    Request request{told["path"], told["fields"].get<HttpFields>(), told["open"]};
    // A request without fields is told only when no action was asked for.
    if (action.empty() || (!request.fields.empty() && request.fields[0].second == action)) seen.push_back(request);
  }
  return seen;
}

void AwaitAnswers() {
  for (Http::Update(); !Http::IsIdle(); Http::Update()) usleep(500);
}

}  // namespace game
