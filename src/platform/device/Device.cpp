/*
 * Answers questions about the machine from SDL, system files and uname, and hands web links to the
 * browser. The chosen language and the last link are held in variables of this file, so they last
 * for one run. The id is kept in a data file instead, and is made on the first call that finds
 * none.
 */
#include "device/Device.h"

#include <SDL2/SDL.h>
#include <strings.h>
#include <sys/utsname.h>

#include <fstream>

#include "base/Log.h"
#include "base/SystemRandom.h"
#include "data/Crypto.h"
#include "data/Files.h"

namespace engine {
namespace {

std::string chosenLanguage, lastLink;

std::string FirstLine(const char* file) {
  std::string line;
  std::ifstream stream(file);
  std::getline(stream, line);
  return line;
}

// Letter case in the scheme does not matter. The characters are taken as unsigned so that bytes
// from 128 up, as in UTF-8, are not counted as below the space.
bool IsWebLink(const std::string& link) {
  const bool isWeb = !strncasecmp(link.c_str(), "http://", 7) || !strncasecmp(link.c_str(), "https://", 8);
  return isWeb && std::ranges::none_of(link, [](unsigned char c) { return c <= ' ' || c == 127; });
}

}  // namespace

std::string Device::Language() {
  if (!chosenLanguage.empty()) return chosenLanguage;
  std::string language;
  if (SDL_Locale* locales = SDL_GetPreferredLocales()) {
    if (locales->language) language = locales->language;
    SDL_free(locales);
  }
  return language.size() < 2 ? "en" : language;  // "C" stands for none
}
void Device::SetLanguage(std::string language) {
  chosenLanguage = std::move(language);
}
bool Device::IsLanguageReplaced() {
  return !chosenLanguage.empty();
}

std::string Device::Id() {
  constexpr std::string_view kFile = "device.id";
  if (const std::optional<std::string> known = Files::Data().Read(kFile); known && !known->empty()) return *known;
  static std::string unsaved;  // where it cannot be written, it holds for this run at least
  // After a failed write the next call finds no file, takes the same id from unsaved and tries to
  // write it again, so the id does not change within a run.
  const std::string id = unsaved.empty() ? Crypto::Md5(SystemRandom::Bytes(16)) : unsaved;
  unsaved = Files::Data().Write(kFile, id) ? "" : id;
  return id;
}

std::string Device::Model() {
  // Where this file cannot be read the line stays empty, and uname gives an answer such as "Linux
  // x86_64".
  const std::string model = FirstLine("/sys/devices/virtual/dmi/id/product_name");
  if (!model.empty()) return model;
  utsname system{};
  return uname(&system) == 0 ? fmt::format("{} {}", system.sysname, system.machine) : "Linux";
}

bool Device::OpenLink(const std::string& link) {
  if (!IsWebLink(link)) {
    Log::Warning("no web link: " + link);
    return false;
  }
  lastLink = link;
  return !SDL_WasInit(SDL_INIT_VIDEO) || SDL_OpenURL(link.c_str()) == 0;
}
const std::string& Device::LastLink() {
  return lastLink;
}

}  // namespace engine
