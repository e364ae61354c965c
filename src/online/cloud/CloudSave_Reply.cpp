/*
 * Parts a server reply into its saves and the text around them. ParseSavesFromServer goes from
 * block to block: ReadHead splits the head, DataLength finds the end of the data by its digest,
 * and TakeLocalSave fills in a block that came without data. A block that fails its check is
 * logged but stays counted, which is how IsWhole notices the gap.
 */
#include "online/cloud/CloudSave_Reply.h"

#include <ranges>

#include "base/Log.h"
#include "base/Text.h"
#include "online/cloud/CloudSave_Game.h"
#include "online/services/CloudSave_Utils.h"

namespace game {
namespace {

constexpr std::string_view kBlockStart = "<##SAVE_", kBlockEnd = "</##SAVE>";
// No reply keeps a frame waiting, whatever it holds.
constexpr int kMostBlocks = 1000;
constexpr size_t kMostProperties = 100;  // of a block
constexpr size_t kMostBytesTriedAgain = 32 << 20;

struct BlockHead {
  std::string name, digest;
  CloudSave_Save::Properties properties;
};

// From "name=digest key=value".
BlockHead ReadHead(std::string_view head) {
  const size_t equals = head.find('=');
  const std::string_view words = head.substr(equals + 1);
  BlockHead read{std::string(head.substr(0, equals)), std::string(words.substr(0, words.find(' ')))};
  // The first word is the digest, so it is dropped. From "gameplay=ab12 a=1 b" come the name
  // gameplay, the digest ab12 and the property a=1; b has no equals sign and is passed over.
  for (const auto letters : words | std::views::split(' ') | std::views::drop(1) | std::views::take(kMostProperties)) {
    const std::string_view word(letters.begin(), letters.end());
    if (const size_t at = word.find('='); at != word.npos)
      read.properties.emplace_back(word.substr(0, at), word.substr(at + 1));
  }
  return read;
}

// The length of the data at the start of `rest` that has this digest.
std::optional<size_t> DataLength(std::string_view rest, const std::string& digest, size_t& bytesLeft) {
  // Each end marker is tried in turn. If the data is "a", an end marker and "b", the try at 1
  // fails and takes 1 from bytesLeft, and the one at 11 fits. The budget is shared by all blocks
  // of a reply, since each try hashes from the start again.
  for (size_t end = rest.find(kBlockEnd); end != rest.npos; end = rest.find(kBlockEnd, end + 1)) {
    if (CloudSave_Utils::MD5_encryptWithSalt(rest.substr(0, end)) == digest) return end;
    if (end > bytesLeft) break;
    bytesLeft -= end;
  }
  return std::nullopt;
}

void TakeLocalSave(BlockHead& head, const CloudSave_Saves& localSaves, CloudSave_Saves& saves) {
  if (!localSaves.HaveSave(head.name)) return;
  const std::string& local = localSaves.GetSave(head.name);
  // This digest is of the plain local text, as the login form sent it; for a block with data it is
  // of the data before decryption.
  if (CloudSave_Utils::MD5_encryptWithSalt(local) != head.digest)
    return engine::Log::Error("ParseSavesFromServer - Invalid md5 of local save");
  saves.AddSave(head.name, local, std::move(head.properties));
}

}  // namespace

// Every upload holds the game. Without it, the other saves would pass for an account whose game may be replaced.
bool CloudSave_Reply::TellsSaves() const {
  // Without blocks, only an explicit NO_SAVE tag means an empty account; any other text tells
  // nothing about the saves.
  return blocks == 0 ? Has("<NO_SAVE>") : saves.HaveSave(CloudSave_Game::gameplaySaveName);
}

CloudSave_Reply CloudSave_Reply::ParseSavesFromServer(std::string_view text, const CloudSave_Saves& localSaves) {
  CloudSave_Reply reply;
  size_t bytesLeft = kMostBytesTriedAgain;
  for (size_t start = text.find(kBlockStart); start != text.npos; start = text.find(kBlockStart)) {
    reply.tags += text.substr(0, start);
    text.remove_prefix(start + kBlockStart.size());
    const size_t headEnd = text.find('>', text.find('=')), firstEnd = text.find(kBlockEnd, headEnd);
    // A failed find gives npos, which carries through to firstEnd, so this one test covers every
    // missing sign.
    if (++reply.blocks > kMostBlocks || firstEnd == text.npos) return reply;  // cut off: the rest holds no tags
    BlockHead head = ReadHead(text.substr(0, headEnd));
    text.remove_prefix(headEnd + 1);

    size_t length = firstEnd - headEnd - 1;
    if (length == 0) {
      TakeLocalSave(head, localSaves, reply.saves);
    } else if (const std::optional<size_t> found = DataLength(text, head.digest, bytesLeft)) {
      length = *found;
      reply.saves.AddSave(head.name, CloudSave_Utils::AES_decrypt(std::string(text.substr(0, length))),
                          std::move(head.properties));
    } else {
      engine::Log::Error("ParseSavesFromServer - Invalid md5 of loaded save");
    }
    text.remove_prefix(length + kBlockEnd.size());
  }
  reply.tags += text;
  return reply;
}

}  // namespace game
