/*
 * Takes server replies apart by plain text search, and prepares hashes, Base64 and addresses for
 * requests. The tag readers share TakeBetween, so a missing or unclosed tag gives no value, or
 * ends a list. ParseErrorCode builds on them, and IsLoginRefused on ParseErrorCode.
 */
#include "online/services/CloudSave_Utils.h"

#include "base/Log.h"
#include "base/Numbers.h"
#include "base/Text.h"
#include "data/Crypto.h"
#include "online/services/CloudSave_Config.h"

namespace game {
namespace {

// What stands between the next `open` and the `close` after it. `from` moves on behind that.
std::optional<std::string> TakeBetween(std::string_view text, std::string_view open, std::string_view close,
                                       size_t& from) {
  const size_t opening = text.find(open, from);
  if (opening == text.npos) return std::nullopt;
  const size_t start = opening + open.size(), end = text.find(close, start);
  if (end == text.npos) return std::nullopt;
  // Moves only after a full match, so repeated calls walk through the text. With brackets as
  // marks, "[a][b]" gives "a" and sets `from` to 3; the next call gives "b".
  from = end + close.size();
  return std::string(text.substr(start, end - start));
}

// A wrong tag is only logged, under the caller's name, and the search still runs with it.
std::pair<std::string, std::string> OpeningAndClosing(std::string_view tag, std::string_view caller) {
  if (tag.find('<') != tag.npos) engine::Log::Error(fmt::format("{} - {} shouldn't contain <>", caller, tag));
  return {fmt::format("<{}>", tag), fmt::format("</{}>", tag)};
}

}  // namespace

std::optional<std::string> CloudSave_Utils::GetValueOfTag(std::string_view text, std::string_view valTag) {
  size_t from = 0;
  // The opening includes the "=", so the value starts right behind it: ACCOUNT_ID=17 gives "17".
  return TakeBetween(text, valTag, ">", from);
}

std::optional<int> CloudSave_Utils::GetIntValueOfTag(std::string_view text, std::string_view valTag) {
  return engine::ParseInt(GetValueOfTag(text, valTag).value_or(""));
}

std::optional<std::string> CloudSave_Utils::GetValueInsideTag(std::string_view text, std::string_view tag) {
  const auto [open, close] = OpeningAndClosing(tag, "GetValueInsideTag");
  size_t from = 0;
  return TakeBetween(text, open, close, from);
}

std::vector<std::string> CloudSave_Utils::GetValuesInsideTags(std::string_view text, std::string_view tag) {
  const auto [open, close] = OpeningAndClosing(tag, "GetValuesInsideTags");
  std::vector<std::string> values;
  size_t from = 0;
  while (std::optional<std::string> value = TakeBetween(text, open, close, from)) values.push_back(std::move(*value));
  return values;
}

std::optional<CloudSave_Utils::Error> CloudSave_Utils::ParseErrorCode(std::string_view text) {
  constexpr std::string_view kTag = "<ERROR=";
  if (text.find(kTag) == text.npos) return std::nullopt;
  // When the error tag is never closed, the whole reply stands in as the error text.
  const std::string error = GetValueOfTag(text, kTag).value_or(std::string(text));
  const size_t mark = error.find('#');
  // Splits at the first "#": "code#17" gives "code" and "17". Without one the whole is the code
  // and the extension is empty.
  return Error{error.substr(0, mark), mark == error.npos ? "" : error.substr(mark + 1)};
}

bool CloudSave_Utils::IsLoginRefused(std::string_view reply) {
  const std::optional<Error> error = ParseErrorCode(reply);
  // Any other error, or a reply without one, does not count as a refusal.
  return error && (error->errorText == kUnknownAccount || error->errorText == kWrongPassword);
}

std::map<std::string, std::string> CloudSave_Utils::ParseKeysAssignedValues(std::string_view text, char delimeter) {
  std::map<std::string, std::string> values;
  for (const std::string_view entry : engine::Split(text, delimeter)) {
    if (engine::Trim(entry).empty()) continue;
    const size_t equals = entry.find('=');
    // Only the first "=" splits, so "a = b=c" gives key "a" and value "b=c". An entry without "="
    // gets an empty value, and a repeated key keeps its last one.
    values[std::string(engine::Trim(entry.substr(0, equals)))] =
        equals == entry.npos ? "" : engine::Trim(entry.substr(equals + 1));
  }
  return values;
}

std::string CloudSave_Utils::MD5_encrypt(std::string_view input) {
  return engine::Crypto::Md5(input);
}

std::string CloudSave_Utils::MD5_encryptWithSalt(std::string_view input) {
  // The salt goes behind the input; the other order would give another hash.
  return MD5_encrypt(std::string(input) + CloudSave_Config::md5salt);
}

std::string CloudSave_Utils::EncodeBase64(std::string_view plain) {
  return engine::Crypto::ToBase64(plain);
}

std::string CloudSave_Utils::DecodeBase64(std::string_view encoded) {
  return engine::SoundText(engine::Crypto::FromBase64(encoded).value_or(""));
}

std::string CloudSave_Utils::GetUrlWithSecureProtocol(std::string_view url) {
  if (engine::StartsWithIgnoringCase(url, "https://")) return std::string(url);
  if (engine::StartsWithIgnoringCase(url, "http://")) url.remove_prefix(7);
  return "https://" + std::string(url);
}

bool CloudSave_Utils::TestValidEmailFormat(std::string_view email) {
  const std::vector<std::string_view> parts = engine::Split(email, '@');
  return parts.size() == 2 && parts[1].find('.') != parts[1].npos && !parts[1].ends_with('.');
}

}  // namespace game
