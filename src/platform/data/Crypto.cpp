/*
 * Wraps OpenSSL for digests, Base64, AES-256-GCM and RSA encryption. OpenSSL objects are held in
 * unique_ptrs that free them on every way out. Input that cannot be decoded, opened or encrypted
 * gives none, while an AES key of the wrong size or a failing digest or seal throws. SealAes and
 * OpenAes share one layout: nonce, tag, then the hidden bytes.
 */
#include "data/Crypto.h"

#include <openssl/bn.h>
#include <openssl/core_names.h>
#include <openssl/evp.h>
#include <openssl/param_build.h>
#include <openssl/rsa.h>

#include <stdexcept>

#include "base/SystemRandom.h"

namespace engine {
namespace {

constexpr size_t kNonceSize = 12;
constexpr size_t kTagSize = 16;

// A deleter without state, so these pointers are as small as plain ones and name their own free
// function.
template <auto Free>
struct Release {
  void operator()(auto* thing) const { Free(thing); }
};
using Cipher = std::unique_ptr<EVP_CIPHER_CTX, Release<EVP_CIPHER_CTX_free>>;
using Number = std::unique_ptr<BIGNUM, Release<BN_free>>;
using ParameterBuilder = std::unique_ptr<OSSL_PARAM_BLD, Release<OSSL_PARAM_BLD_free>>;
using Parameters = std::unique_ptr<OSSL_PARAM, Release<OSSL_PARAM_free>>;
using Key = std::unique_ptr<EVP_PKEY, Release<EVP_PKEY_free>>;
using KeyContext = std::unique_ptr<EVP_PKEY_CTX, Release<EVP_PKEY_CTX_free>>;

const unsigned char* Bytes(std::string_view text) {
  return reinterpret_cast<const unsigned char*>(text.data());
}
unsigned char* Bytes(std::string& text) {
  return reinterpret_cast<unsigned char*>(text.data());
}

void CheckKey(std::string_view key) {
  if (key.size() != 32) throw std::invalid_argument("an AES key has 32 bytes");
}

Number FromHex(const std::string& digits) {
  BIGNUM* number = nullptr;
  // BN_hex2bn stops at the first character that is no hex digit and returns how many it read;
  // "12x" gives 2 of 3 and is refused. The number made so far is still freed.
  const bool isWhole = !digits.empty() && BN_hex2bn(&number, digits.c_str()) == static_cast<int>(digits.size());
  return isWhole ? Number(number) : (BN_free(number), nullptr);
}

Key PublicKey(const Number& modulus, const Number& exponent) {
  // The builder refers to the two numbers until to_param has copied them, so they must live until
  // then.
  const ParameterBuilder builder(OSSL_PARAM_BLD_new());
  OSSL_PARAM_BLD_push_BN(builder.get(), OSSL_PKEY_PARAM_RSA_N, modulus.get());
  OSSL_PARAM_BLD_push_BN(builder.get(), OSSL_PKEY_PARAM_RSA_E, exponent.get());
  const Parameters parameters(OSSL_PARAM_BLD_to_param(builder.get()));
  const KeyContext context(EVP_PKEY_CTX_new_from_name(nullptr, "RSA", nullptr));
  // Stays null when OpenSSL refuses the numbers, which EncryptRsa reports as none.
  EVP_PKEY* key = nullptr;
  EVP_PKEY_fromdata_init(context.get());
  EVP_PKEY_fromdata(context.get(), &key, EVP_PKEY_PUBLIC_KEY, parameters.get());
  return Key(key);
}

}  // namespace

std::string Crypto::Md5(std::string_view text) {
  unsigned char digest[EVP_MAX_MD_SIZE];
  unsigned size = 0;
  if (!EVP_Digest(text.data(), text.size(), digest, &size, EVP_md5(), nullptr)) throw std::runtime_error("no MD5");
  std::string digits;
  // Two digits per byte, with a leading zero, so 16 bytes always give 32 digits.
  for (unsigned i = 0; i < size; ++i) digits += fmt::format("{:02x}", digest[i]);
  return digits;
}

std::string Crypto::ToBase64(std::string_view bytes) {
  // Three bytes become four letters, rounded up, and EVP_EncodeBlock adds a closing zero: 5 bytes
  // need 8 + 1, and the resize drops the extra one.
  std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');
  text.resize(static_cast<size_t>(EVP_EncodeBlock(Bytes(text), Bytes(bytes), static_cast<int>(bytes.size()))));
  return text;
}

std::optional<std::string> Crypto::FromBase64(std::string_view text) {
  constexpr std::string_view kLetters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
  const size_t end = std::min(text.find_first_not_of(kLetters), text.size());
  const size_t padding = text.size() - end;
  // Only one or two "=" at the very end may follow the letters. Blanks and line breaks, which
  // EVP_DecodeBlock skips at the ends, are refused here, because the sizes below count every
  // character.
  if (text.size() % 4 || padding > 2 || text.substr(end).find_first_not_of('=') != std::string_view::npos)
    return std::nullopt;
  std::string bytes(text.size() / 4 * 3, '\0');
  if (EVP_DecodeBlock(Bytes(bytes), Bytes(text), static_cast<int>(text.size())) < 0) return std::nullopt;
  // EVP_DecodeBlock writes padding as zero bytes: "TQ==" fills 3 bytes, of which 1 is real.
  bytes.resize(bytes.size() - padding);
  return bytes;
}

std::string Crypto::SealAes(std::string_view bytes, std::string_view key) {
  CheckKey(key);
  // GCM must not use a nonce twice with the same key, so each call draws a new one, and sealing
  // the same bytes again gives a different result.
  const std::string nonce = SystemRandom::Bytes(kNonceSize);
  // GCM does not pad, so the hidden bytes are as many as the plain ones.
  std::string hidden(bytes.size(), '\0');
  std::string tag(kTagSize, '\0');
  int size = 0;
  const Cipher cipher(EVP_CIPHER_CTX_new());
  const bool done =
      EVP_EncryptInit_ex(cipher.get(), EVP_aes_256_gcm(), nullptr, Bytes(key), Bytes(nonce)) &&
      EVP_EncryptUpdate(cipher.get(), Bytes(hidden), &size, Bytes(bytes), static_cast<int>(bytes.size())) &&
      EVP_EncryptFinal_ex(cipher.get(), Bytes(hidden) + size, &size) &&
      EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_GET_TAG, kTagSize, tag.data());
  if (!done) throw std::runtime_error("no AES");
  // The nonce and tag are no secret, and OpenAes needs both: 5 bytes seal to 12 + 16 + 5 = 33.
  return nonce + tag + hidden;
}

std::optional<std::string> Crypto::OpenAes(std::string_view sealed, std::string_view key) {
  CheckKey(key);
  // Anything shorter cannot hold a nonce and a tag, and the cuts below rely on both being there.
  if (sealed.size() < kNonceSize + kTagSize) return std::nullopt;
  std::string tag(sealed.substr(kNonceSize, kTagSize));
  const std::string_view hidden = sealed.substr(kNonceSize + kTagSize);
  std::string bytes(hidden.size(), '\0');
  int size = 0;
  const Cipher cipher(EVP_CIPHER_CTX_new());
  // The cipher reads its 12-byte nonce from the front of sealed. The tag has to be set before the
  // final step, which compares it; a wrong key or a changed byte fails there, and the bytes
  // decrypted so far are dropped.
  const bool isSound =
      EVP_DecryptInit_ex(cipher.get(), EVP_aes_256_gcm(), nullptr, Bytes(key), Bytes(sealed)) &&
      EVP_DecryptUpdate(cipher.get(), Bytes(bytes), &size, Bytes(hidden), static_cast<int>(hidden.size())) &&
      EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_SET_TAG, kTagSize, tag.data()) &&
      EVP_DecryptFinal_ex(cipher.get(), Bytes(bytes) + size, &size) > 0;
  return isSound ? std::optional(std::move(bytes)) : std::nullopt;
}

std::optional<std::string> Crypto::EncryptRsa(std::string_view bytes, const std::string& modulus,
                                              const std::string& exponent) {
  const Number n = FromHex(modulus), e = FromHex(exponent);
  const Key key = n && e ? PublicKey(n, e) : nullptr;
  if (!key) return std::nullopt;
  const KeyContext context(EVP_PKEY_CTX_new(key.get(), nullptr));
  // The result is as long as the modulus, 256 bytes for 2048 bits. OAEP takes up part of that, so
  // bytes that leave no room for it give none.
  std::string hidden(static_cast<size_t>(EVP_PKEY_get_size(key.get())), '\0');
  size_t size = hidden.size();
  const bool done = EVP_PKEY_encrypt_init(context.get()) > 0 &&
                    EVP_PKEY_CTX_set_rsa_padding(context.get(), RSA_PKCS1_OAEP_PADDING) > 0 &&
                    EVP_PKEY_encrypt(context.get(), Bytes(hidden), &size, Bytes(bytes), bytes.size()) > 0;
  return done ? std::optional(std::move(hidden)) : std::nullopt;
}

}  // namespace engine
