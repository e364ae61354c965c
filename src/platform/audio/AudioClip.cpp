#include "audio/AudioClip.h"

#include <vorbis/vorbisfile.h>

#include "base/Log.h"
#include "base/ProjectFolder.h"

namespace engine {

std::shared_ptr<AudioClip> AudioClip::Load(std::string_view path) {
  static std::map<std::string, std::weak_ptr<AudioClip>, std::less<>> clips;
  const auto known = clips.find(path);
  if (known != clips.end())
    if (auto clip = known->second.lock()) return clip;
  OggVorbis_File file;
  const std::string name = fmt::format("{}/assets/{}.ogg", ProjectFolder(), path);
  if (ov_fopen(name.c_str(), &file) != 0) return nullptr;
  auto clip = std::make_shared<AudioClip>();
  clip->path_ = path;
  clip->length_ = float(ov_time_total(&file, -1));
  clip->channels_ = ov_info(&file, -1)->channels;
  clip->rate_ = int(ov_info(&file, -1)->rate);
  ov_clear(&file);
  clips[clip->path_] = clip;
  return clip;
}

}  // namespace engine
