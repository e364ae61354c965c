/*
 * Turns the program's arguments into StartOptions. Parse walks them once from left to right, deals
 * with the two bare flags itself and looks up all other names in a table, whose functions check
 * and store the value that follows. Rules that join several options wait until the walk is over,
 * so the order on the command line does not matter to them.
 */
#include "app/StartOptions.h"

#include <charconv>

namespace engine {
namespace {

// The number has to fill the whole text: "60" passes, while "60x", "+60" and an empty text fail. A
// failed call may still have written to `number`: "60x" leaves 60 there.
bool ToNumber(std::string_view text, int& number) {
  const auto [end, problem] = std::from_chars(text.data(), text.data() + text.size(), number);
  return problem == std::errc() && end == text.data() + text.size();
}

// "1280x720" splits at index 4 into 1280 and 720. "1280x720x2" fails, because the rest "720x2" is
// no number.
bool ToSize(std::string_view text, StartOptions& options) {
  const size_t cross = text.find('x');
  options.isSizeGiven = true;
  return cross != std::string_view::npos && ToNumber(text.substr(0, cross), options.width) &&
         ToNumber(text.substr(cross + 1), options.height) && options.width > 0 && options.height > 0;
}

bool ToMappedHost(std::string_view text, StartOptions& options) {
  constexpr std::string_view kScheme = "http://";
  const size_t equals = text.find('=');
  if (equals == 0 || equals == std::string_view::npos) return false;
  std::string_view address = text.substr(equals + 1);
  if (address.starts_with(kScheme)) address.remove_prefix(kScheme.size());
  // Stored before the check; Parse drops all options when this returns false. A repeated option
  // adds another pair.
  options.mappedHosts.emplace_back(text.substr(0, equals), address);
  return !address.empty();
}

struct Option {
  std::string_view name;
  bool (*take)(std::string_view value, StartOptions& options);
};

// An assignment yields the string itself, so an empty value is refused. The seed is created first
// and then filled in place; it may be 0 or negative, while frames must be above 0.
constexpr Option kOptions[] = {
    {"--size", ToSize},
    {"--map-host", ToMappedHost},
    {"--scene", [](std::string_view value, StartOptions& options) { return !(options.scene = value).empty(); }},
    {"--picture", [](std::string_view value, StartOptions& options) { return !(options.picture = value).empty(); }},
    {"--data", [](std::string_view value, StartOptions& options) { return !(options.dataFolder = value).empty(); }},
    {"--language", [](std::string_view value, StartOptions& options) { return !(options.language = value).empty(); }},
    {"--frames", [](std::string_view value,
                    StartOptions& options) { return ToNumber(value, options.frames) && options.frames > 0; }},
    {"--seed", [](std::string_view value, StartOptions& options) { return ToNumber(value, options.seed.emplace()); }},
};

}  // namespace

// Expects the arguments without the program's own name, which would count as an unknown option.
std::optional<StartOptions> StartOptions::Parse(std::span<const char* const> arguments, std::string& problem) {
  StartOptions options;
  problem.clear();
  for (size_t i = 0; i < arguments.size(); ++i) {
    const std::string_view name = arguments[i];
    if (name == "--headless") {
      options.headless = true;
      continue;
    }
    if (name == "--help") return std::nullopt;
    const Option* option = std::ranges::find(kOptions, name, &Option::name);
    if (option == std::end(kOptions)) {
      problem = fmt::format("unknown option {}", name);
      return std::nullopt;
    }
    // The bounds check comes first, as the value must exist before it is read. Whatever follows is
    // the value, even another option's name: "--scene --headless" asks for a scene called
    // "--headless".
    if (++i == arguments.size() || !option->take(arguments[i], options)) {
      problem = fmt::format("{} needs another value", name);
      return std::nullopt;
    }
  }
  if (options.headless && !options.picture.empty()) {
    problem = "--headless draws no --picture";
    return std::nullopt;
  }
  if (!options.picture.empty() && options.frames == 0) options.frames = 60;
  return options;
}

const char* StartOptions::Help() {
  return R"(  --size 1280x720      of the window
  --scene NAME         starts there
  --frames N           names each scene; ends after N frames, with an error when the log holds one
  --picture FILE.png   draws the last frame (the 60th, or see --frames) to a file; needs no display
  --headless           without window and sound
  --data FOLDER        keeps settings, saves and the login there: pass it on to nobody
  --language en        in place of the device's, unless another is chosen in the settings
  --seed N             for the random numbers
  --map-host HOST=http://127.0.0.1:PORT   sends requests for https://HOST to a server on this machine
)";
}

}  // namespace engine
