/*
 * Keeps one MD5 digest per name in a single stored JSON text, so that contents can be compared
 * later without being kept. The methods that change a digest read the whole map, alter it and
 * write it back under the same key.
 */
#include "state/saves/LastShared.h"

#include <nlohmann/json.hpp>

#include "core/services/SaveWrapper.h"
#include "data/Crypto.h"
#include "data/Json.h"

namespace game {
namespace {

constexpr const char* kSharedKey = "CloudSave_projects";

}  // namespace

LastShared LastShared::Read() {
  LastShared shared;
  const auto stored = engine::ReadJson(SaveWrapper::GetString(kSharedKey));
  for (const auto& [name, digest] : engine::JsonMembers(*stored)) {
    if (digest.is_string()) shared.digests_[name] = engine::JsonAsText(digest);
    // An older version wrote the number of an account here, and below it lists that begin with the digest.
    for (const auto& [project, digests] : engine::JsonMembers(digest))
      if (digests.is_array() && !digests.empty()) shared.digests_[project] = engine::JsonAsText(digests.front());
  }
  return shared;
}

bool LastShared::Had(const std::string& name, const std::string& content) const {
  const auto found = digests_.find(name);
  return found != digests_.end() && found->second == engine::Crypto::Md5(content);
}

void LastShared::Learn(const Things& here, const Things& there) {
  Things digests;
  // A name that neither side has is dropped here. One that a single side has keeps its old digest,
  // by which Had can still tell whether that content was the shared one.
  for (const auto& [name, digest] : Read().digests_)
    if (here.contains(name) || there.contains(name)) digests[name] = digest;  // until the last one is gone, too
  // Only equal contents renew a digest: with A here and B there, the earlier digest stays.
  for (const auto& [name, content] : here)
    if (const auto found = there.find(name); found != there.end() && found->second == content)
      digests[name] = engine::Crypto::Md5(content);
  SaveWrapper::SetString(kSharedKey, engine::WriteJson(digests));
  SaveWrapper::Save();
}

void LastShared::Remember(const std::string& name, const std::string& content) {
  LastShared shared = Read();
  shared.digests_[name] = engine::Crypto::Md5(content);
  SaveWrapper::SetString(kSharedKey, engine::WriteJson(shared.digests_));
}

void LastShared::Forget() {
  SaveWrapper::DeleteKey(kSharedKey);
}

void LastShared::ForgetIfHad(const std::string& name, const std::string& content) {
  LastShared shared = Read();
  // If the content has changed since, the stored digest does not match and stays.
  if (!shared.Had(name, content)) return;
  shared.digests_.erase(name);
  SaveWrapper::SetString(kSharedKey, engine::WriteJson(shared.digests_));
}

}  // namespace game
