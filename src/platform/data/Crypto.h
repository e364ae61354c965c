// Digests, encodings and encryption, done by libcrypto. Texts and bytes are both strings here.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

class Crypto {
 public:
  static std::string Md5(std::string_view text);  // 32 lower-case hexadecimal digits

  static std::string ToBase64(std::string_view bytes);
  static std::optional<std::string> FromBase64(std::string_view text);  // none when it is no Base64

  // AES-256 with a key of 32 bytes. What was changed on the way, or sealed with another key, opens as none.
  static std::string SealAes(std::string_view bytes, std::string_view key);
  static std::optional<std::string> OpenAes(std::string_view sealed, std::string_view key);

  // For the owner of a public RSA key, given in hexadecimal digits; none when the key or the length is not possible.
  static std::optional<std::string> EncryptRsa(std::string_view bytes, const std::string& modulus,
                                               const std::string& exponent);
};

}  // namespace engine
