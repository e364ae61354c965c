// Pictures by their web address: built in, from the cache, or downloaded, three at a time and in the order in which
// they were asked for. Ask each frame until the answer is done. Nothing is tried twice in a process, and nothing freed.
#pragma once

#include <deque>
#include <optional>

#include "graphics/Texture.h"
#include "online/services/WWWwrapper.h"
#include "scene/Behaviour.h"

namespace game {

class TextureWWWDownloader : public engine::Behaviour {
  BEHAVIOUR(TextureWWWDownloader, Behaviour)

 public:
  struct DownloadedTexture {
    std::string filePath;
    std::optional<WWWwrapper> request;
    bool done = false;
    engine::TexturePtr texture;  // none after a failure
  };

  // The folder of built-in pictures counts only at the first request for an address.
  static const DownloadedTexture& GetTexture(std::string_view filePath, std::string_view resourcesFolder = "");
  static std::string_view GetFileName(std::string_view filePath) { return filePath.substr(filePath.rfind('/') + 1); }

  void OnCreate() override;
  void OnFrame() override;

 private:
  static constexpr int kMostAtOnce = 3;

  static void LookOnDevice(DownloadedTexture& record, std::string_view resourcesFolder);
  static void Finish(DownloadedTexture& record);

  static inline engine::Ref<TextureWWWDownloader> instance;
  std::deque<DownloadedTexture> textures;  // they never move
};

}  // namespace game
