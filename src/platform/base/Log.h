// The engine log: switched off for players at launch, always readable by tests.
#pragma once

#include <fmt/format.h>

#include <string>
#include <string_view>
#include <vector>

namespace engine {

enum class LogLevel { info, warning, error };

class Log {
 public:
  struct Line {
    LogLevel level;
    std::string text;
  };

  static void Info(std::string_view text) { Write(LogLevel::info, text); }
  static void Warning(std::string_view text) { Write(LogLevel::warning, text); }
  static void Error(std::string_view text) { Write(LogLevel::error, text); }
  static void Write(LogLevel level, std::string_view text);

  // Lines go to the terminal while this is on; they are kept for Lines() either way.
  static void SetPrinting(bool on);
  static const std::vector<Line>& Lines();
  static void Clear();
  static bool Contains(std::string_view part);
};

// Call from a catch block: logs what was thrown, as one error line that says where.
void LogCaught(std::string_view where) noexcept;

}  // namespace engine
