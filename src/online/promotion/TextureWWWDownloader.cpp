/*
 * Keeps a record for each address and brings it to done, with or without a picture. GetTexture
 * adds the record and lets LookOnDevice try at once; what stays open is downloaded by OnFrame, and
 * Finish decodes it and fills the cache. The object and its records outlive the scene.
 */
#include "online/promotion/TextureWWWDownloader.h"

#include "base/Log.h"
#include "base/Text.h"
#include "data/Files.h"
#include "online/services/CloudSave_Utils.h"

namespace game {

using engine::Files;
using engine::SceneObject;
using engine::Texture;

BEHAVIOUR_TABLE(TextureWWWDownloader) {}

namespace {

// The name comes from a server: one that could mean another place is used for no file.
bool IsPlainImageName(std::string_view name) {
  // The length is given because the list ends in a zero byte, which would otherwise end the text.
  // A slash needs no place in it, as GetFileName has cut the name after the last one.
  constexpr std::string_view kRefused("\\:\0", 3);
  return !name.empty() && name != "." && name != ".." && name.find_first_of(kRefused) == name.npos;
}

std::string ImageCacheFile(std::string_view name) {
  return fmt::format("images/{}", name);
}

void LogImageError(std::string_view what, std::string_view address) {
  engine::Log::Error(fmt::format("TextureWWWDownloader: {} {}", what, address));
}

}  // namespace

void TextureWWWDownloader::OnCreate() {
  // A second downloader removes its own object, so that the first keeps its records.
  if (instance) return SceneObject::Destroy(&Object());
  instance = this;
  Object().KeepAcrossScenes();
}

const TextureWWWDownloader::DownloadedTexture& TextureWWWDownloader::GetTexture(std::string_view filePath,
                                                                                std::string_view resourcesFolder) {
  if (!instance) SceneObject::Create("TextureWWWDownloader").Add<TextureWWWDownloader>();
  for (const DownloadedTexture& known : instance->textures)
    if (engine::EqualIgnoringCase(known.filePath, filePath)) return known;
  DownloadedTexture& record = instance->textures.emplace_back();
  record.filePath = filePath;
  record.done = filePath.empty();  // a game without an icon
  LookOnDevice(record, resourcesFolder);
  return record;
}

void TextureWWWDownloader::LookOnDevice(DownloadedTexture& record, std::string_view resourcesFolder) {
  const std::string_view name = GetFileName(record.filePath);
  // An empty address leaves here too and keeps the done it was given. Other refused names stay
  // open: they are downloaded but not cached.
  if (!IsPlainImageName(name)) return;
  // Built-in pictures are looked up without their ending: moles.png in the folder Promo is
  // Promo/moles.
  if (!resourcesFolder.empty())
    record.texture = Texture::Find(fmt::format("{}/{}", resourcesFolder, name.substr(0, name.rfind('.'))));
  record.done = record.texture != nullptr;
  if (record.done || !Files::Cache().Exists(ImageCacheFile(name))) return;
  const std::optional<std::string> bytes = Files::Cache().Read(ImageCacheFile(name));
  // The record is not done yet, so a file that cannot be read is downloaded again.
  if (!bytes) return LogImageError("Load from cache exception", record.filePath);
  record.texture = Texture::Decode(*bytes);
  record.done = true;
}

void TextureWWWDownloader::OnFrame() {
  int running = 0;
  for (DownloadedTexture& record : textures) {
    // Finishing comes before counting, so a place is free at once: when the first of three
    // downloads ends, a fourth starts in the same frame.
    if (record.request && record.request->isDone()) Finish(record);
    if (record.done) continue;
    if (!record.request && running < kMostAtOnce)
      record.request.emplace(CloudSave_Utils::GetUrlWithSecureProtocol(record.filePath));
    if (record.request) ++running;
  }
}

void TextureWWWDownloader::Finish(DownloadedTexture& record) {
  // Takes the request out of the record, so it is destroyed when this method returns.
  const WWWwrapper www = *std::exchange(record.request, std::nullopt);
  record.done = true;
  if (www.error()) return;
  const std::string bytes = www.data2string();
  record.texture = Texture::Decode(bytes);
  // Bytes that are no picture leave here and do not reach the cache.
  if (!record.texture) return LogImageError("Texture cast exception", record.filePath);
  const std::string_view name = GetFileName(record.filePath);
  if (IsPlainImageName(name) && !Files::Cache().Write(ImageCacheFile(name), bytes))
    LogImageError("Texture save to cache exception", record.filePath);
}

}  // namespace game
