/*
 * Appends lines to one file, named after the version given at the first activation. Log stamps a
 * line with the running time and drops it while inactive; Out writes without asking.
 */
#include "core/services/DevLog.h"

#include <fmt/format.h>

#include "base/Clock.h"
#include "data/Files.h"
#include "scene/Time.h"

namespace game {

void DevLog::Activate(const std::string& ver) {
  if (active) return;
  // Must precede the Log call below, which would otherwise drop its line; the file name must be
  // set before Out.
  active = true;
  fileName = "DEV_LOG_" + ver + ".txt";
  Out("\n\n\n" + std::string(34, '=') + "\n\n");
  const engine::DateTime::Parts now = engine::Clock::Now().GetParts();
  Log(fmt::format("ACTIVATED {:02}.{:02}.{} {:02}:{:02}:{:02}", now.day, now.month, now.year, now.hour, now.minute,
                  now.second));
}

void DevLog::Log(std::string_view log) {
  if (active) Out(fmt::format("{:.2f}: {}\n", engine::Time::Unscaled(), log));
}

void DevLog::Out(std::string_view log) {
  engine::Files::Data().Append(fileName, log);
}

}  // namespace game
