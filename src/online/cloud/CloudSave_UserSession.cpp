#include "online/cloud/CloudSave_UserSession.h"

#include "base/Log.h"
#include "base/Text.h"
#include "online/services/CloudSave_Config.h"

namespace game {
namespace {

constexpr int kIdBits = 28;
constexpr uint32_t kIdMask = (1u << kIdBits) - 1;

}  // namespace

bool CloudSave_UserSession::IsEncryptionEstablished() {
  return !CloudSave_Config::useEncryption ||
         !(publicModulus.empty() || publicExponent.empty() || AES_Key.empty() || AES_IV.empty());
}

void CloudSave_UserSession::clearUser() {
  for (std::string* text :
       {&logged_email, &logged_password, &logged_player_name, &logged_clan_tag, &logged_ban_info, &add_player_gifts,
        &active_tournament_info, &active_tournament_info_saved, &active_challangesOfTheDay_info})
    text->clear();
  logged_account_id = logged_clan_id = 0;
  newsletter_agree = cloudSaveReceived = cloudSaveDamaged = false;
  cloudSaves.Clear();
}

void CloudSave_UserSession::clearUserAndSession() {
  clearUser();
  for (std::string* text : {&session_id, &publicModulus, &publicExponent, &AES_Key, &AES_IV}) text->clear();
}

bool CloudSave_UserSession::EndOf(const Login& refused) {
  if (refused.email.empty() || refused != GetLogin()) return false;
  clearUserAndSession();
  return true;
}

std::string CloudSave_UserSession::GetMaskedEmail() {
  const size_t at = std::min(logged_email.find('@'), logged_email.size());
  std::string masked;
  for (size_t left = engine::ToUtf16(logged_email.substr(0, at)).size(); left > 0; --left) masked += "•";
  return masked + logged_email.substr(at);
}

uint32_t CloudSave_UserSession::GetAccountIDChecksum(uint32_t id) {
  if (id > kIdMask) {
    engine::Log::Error("Account ID too big");
    return 0;
  }
  uint32_t sum = 0;
  for (; id > 0; id /= 10) {
    sum += id % 10;
    if (sum > 15) sum -= 15;
  }
  return sum ^ 8;
}

uint32_t CloudSave_UserSession::GetUIDFromAccountID(uint32_t id) {
  return (GetAccountIDChecksum(id) << kIdBits | (id & kIdMask)) ^ CloudSave_Config::accountCodeScramble;
}

std::string CloudSave_UserSession::GetStringUIDFromAccountID(uint32_t id) {
  std::string code(uidLength, uidAlphabet.front());
  size_t place = uidLength;
  for (size_t rest = GetUIDFromAccountID(id); rest > 0; rest /= uidAlphabet.size())
    code[--place] = uidAlphabet[rest % uidAlphabet.size()];
  return code;
}

}  // namespace game
