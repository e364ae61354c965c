/*
 * Turns text keys and server replies into the line a player reads. The game's adapter translates;
 * while there is none, a text comes back as it is.
 */
#include "online/cloud/CloudSave_CoroutineCallback.h"

#include "base/Text.h"
#include "core/services/InARow.h"
#include "online/cloud/CloudSave_GameInterface.h"
#include "online/services/CloudSave_Utils.h"

namespace game {

BEHAVIOUR_TABLE(CloudSave_CoroutineCallback) {}

std::string CloudSave_CoroutineCallback::TranslateText(const std::string& text) {
  return CloudSave_GameInterface::instance ? CloudSave_GameInterface::instance->TranslateText(text) : text;
}

std::string CloudSave_CoroutineCallback::TranslateTextWithErrorParse(const std::string& text,
                                                                     const std::string& second) {
  constexpr int kMostLetters = 300;  // a server may send any number
  const std::optional<CloudSave_Utils::Error> error = CloudSave_Utils::ParseErrorCode(text);
  std::string shown = TranslateText(error ? error->errorText : text);
  if (error) shown = InARow(shown, error->errorExtCode);
  // The second text is parsed and cut in the same way before it is joined. The whole line is then
  // cut again, so a long first text can push the second one out.
  if (!second.empty()) shown = InARow(shown, TranslateTextWithErrorParse(second));
  return std::string(engine::CutCharacters(shown, 0, kMostLetters));
}

}  // namespace game
