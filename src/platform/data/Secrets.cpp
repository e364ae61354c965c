/*
 * Encrypts a secret with a random key from the config folder and encodes the result as Base64
 * text. Seal makes the key when there is none; Open does not, as a new key could open nothing.
 */
#include "data/Secrets.h"

#include "base/SystemRandom.h"
#include "data/Crypto.h"
#include "data/Files.h"
#include "data/Folders.h"

namespace engine {
namespace {

constexpr size_t kKeySize = 32;

std::optional<std::string> StoredKey() {
  std::optional<std::string> key = Files::ReadFrom(Folders::Config() / "key");
  return key && key->size() == kKeySize ? key : std::nullopt;
}

}  // namespace

std::optional<std::string> Secrets::Seal(std::string_view secret) {
  std::optional<std::string> key = StoredKey();
  if (!key) {
    key = SystemRandom::Bytes(kKeySize);
    // The key must be stored before it is used, or the sealed text could not be opened in the next
    // run.
    if (!Files::WriteTo(Folders::Config() / "key", *key)) return std::nullopt;
  }
  return Crypto::ToBase64(Crypto::SealAes(secret, *key));
}

std::optional<std::string> Secrets::Open(std::string_view sealed) {
  const std::optional<std::string> key = StoredKey();
  const std::optional<std::string> bytes = Crypto::FromBase64(sealed);
  return key && bytes ? Crypto::OpenAes(*bytes, *key) : std::nullopt;
}

}  // namespace engine
