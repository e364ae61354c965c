// The text protocol of the game's server. A reply is plain text with tags in any order:
//
//   <LOGIN_OK>   a flag        <ACCOUNT_ID=17>   a value        <SAVE>id=90,nation=1</SAVE>   a longer text
//
// Values never hold ">", so names travel as Base64.
#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class CloudSave_Utils {
 public:
  // The first such tag; `valTag` is its opening with the "=": "<CLAN_TAG=".
  static std::optional<std::string> GetValueOfTag(std::string_view text, std::string_view valTag);
  static std::optional<int> GetIntValueOfTag(std::string_view text, std::string_view valTag);
  // `tag` is the bare name: "SAVE".
  static std::optional<std::string> GetValueInsideTag(std::string_view text, std::string_view tag);
  static std::vector<std::string> GetValuesInsideTags(std::string_view text, std::string_view tag);

  struct Error {
    std::string errorText;     // the key of a text
    std::string errorExtCode;  // what it is about
  };
  static std::optional<Error> ParseErrorCode(std::string_view text);  // <ERROR=code#extension>
  static constexpr std::string_view kUnknownAccount = "tCloudErrorUnknownAccount";
  static constexpr std::string_view kWrongPassword = "tCloudErrorWrongPassword";
  static bool IsLoginRefused(std::string_view reply);  // for one of these two reasons
  // The server does not hold what was only announced: another device has stored something since.
  static constexpr std::string_view kMissingSaveData = "tCloudErrorMissingSaveData";
  static std::map<std::string, std::string> ParseKeysAssignedValues(std::string_view text, char delimeter);

  static std::string MD5_encrypt(std::string_view input);
  static std::string MD5_encryptWithSalt(std::string_view input);  // ties a save to the server
  static std::string EncodeBase64(std::string_view plain);
  static std::string DecodeBase64(std::string_view encoded);  // "" when it is no Base64

  static std::string GetUrlWithSecureProtocol(std::string_view url);
  static std::string GetWebGLUrlProxy(std::string url) { return url; }  // only a build for browsers needs one
  static bool TestValidEmailFormat(std::string_view email);

  // Where fields would be encrypted. The protocol relies on https alone, so they pass as they are.
  static std::string AES_encrypt(std::string input, bool MD5 = false) { return MD5 ? MD5_encrypt(input) : input; }
  static std::string AES_decrypt(std::string input) { return input; }
  static std::string RSA_encrypt(std::string text) { return text; }
  static void generateAESkeyAndIV() {}
};

}  // namespace game
