/*
 * Keeps log lines in memory for Lines and Contains, and prints them to stderr unless printing is
 * off. Write makes room first when the list is full.
 */
#include "base/Log.h"

#include <algorithm>
#include <cstdio>
#include <exception>

namespace engine {
namespace {

constexpr size_t kKeptLines = 5000;
bool printing = true;

std::vector<Log::Line>& Kept() {
  static std::vector<Log::Line> lines;
  return lines;
}

// Errors stay as long as there is room for them: whoever checks a run looks for them at its end.
void DropOldLines(std::vector<Log::Line>& lines) {
  // Only the older half is thinned: with 100 errors among its 2500 lines, 2400 go and the errors
  // keep their order. If it holds nothing but errors, it goes as a whole, so there is always room
  // afterwards.
  const auto half = lines.begin() + kKeptLines / 2;
  const auto end = std::remove_if(lines.begin(), half, [](const auto& line) { return line.level != LogLevel::error; });
  lines.erase(end == half ? lines.begin() : end, half);
}

}  // namespace

void Log::Write(LogLevel level, std::string_view text) {
  auto& lines = Kept();
  if (lines.size() >= kKeptLines) DropOldLines(lines);
  lines.push_back({level, std::string(text)});
  if (!printing) return;
  constexpr const char* kPrefix[] = {"", "warning: ", "error: "};
  std::fprintf(stderr, "%s%.*s\n", kPrefix[int(level)], int(text.size()), text.data());
}

void Log::SetPrinting(bool on) {
  printing = on;
}
const std::vector<Log::Line>& Log::Lines() {
  return Kept();
}
void Log::Clear() {
  Kept().clear();
}

bool Log::Contains(std::string_view part) {
  return std::ranges::any_of(Kept(), [&](const Line& line) { return line.text.find(part) != std::string::npos; });
}

void LogCaught(std::string_view where) noexcept {
  try {
    try {
      // Rethrows the exception being handled, so call this only from a catch block; elsewhere the
      // program would end.
      throw;
    } catch (const std::exception& error) {
      Log::Error(fmt::format("{}: {}", where, error.what()));
    } catch (...) {
      Log::Error(fmt::format("{}: unknown failure", where));
    }
  } catch (...) {
    std::fputs("error: a failure could not be logged\n", stderr);
  }
}

}  // namespace engine
