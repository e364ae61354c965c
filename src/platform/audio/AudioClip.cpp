/*
 * Opens Ogg Vorbis sounds in two steps. Load reads the length on the caller's thread and hands out
 * one shared clip per file; the samples follow on the decoder's thread, which puts them into an
 * OpenAL buffer. IsDone takes a clip from resting to waiting and queues it, Decode ends in ready,
 * and Forget leads back to resting.
 */
#include "audio/AudioClip.h"

#include <al.h>
#include <vorbis/vorbisfile.h>

#include "audio/ClipDecoder.h"
#include "base/Log.h"
#include "data/Resources.h"

namespace engine {
namespace {

// An Ogg Vorbis file; closed at the end of the scope.
class VorbisFile {
 public:
  explicit VorbisFile(const std::string& name) : isOpen_(ov_fopen(name.c_str(), &file_) == 0) {}
  ~VorbisFile() {
    if (isOpen_) ov_clear(&file_);
  }
  VorbisFile(const VorbisFile&) = delete;
  VorbisFile& operator=(const VorbisFile&) = delete;

  bool IsOpen() const { return isOpen_; }
  double Seconds() { return std::max(ov_time_total(&file_, -1), 0.0); }
  int Channels() { return ov_info(&file_, -1)->channels; }
  int Rate() { return int(ov_info(&file_, -1)->rate); }

  std::vector<char> Samples(const std::stop_token& stop) {
    // Two bytes per sample and channel: one second of stereo at 44100 Hz takes 176400 bytes. A
    // negative total, vorbisfile's error value, gives an empty buffer.
    std::vector<char> samples(size_t(std::max<ogg_int64_t>(ov_pcm_total(&file_, -1), 0)) * size_t(Channels()) * 2);
    size_t size = 0;
    while (size < samples.size() && !stop.stop_requested()) {
      int part = 0;
      // The arguments 0, 2, 1 ask for little-endian, 16-bit, signed samples, as the formats in
      // Decode need them.
      const long read =
          ov_read(&file_, samples.data() + size, int(std::min<size_t>(samples.size() - size, 1 << 16)), 0, 2, 1, &part);
      if (read <= 0) break;  // a damaged file sounds as far as it goes
      size += size_t(read);
    }
    samples.resize(size);
    return samples;
  }

 private:
  OggVorbis_File file_;
  bool isOpen_;
};

}  // namespace

std::shared_ptr<AudioClip> AudioClip::Load(std::string_view path) {
  static std::unordered_map<std::string, std::weak_ptr<AudioClip>> clips;  // by file
  const std::string name = Resources::File(path, {"ogg"}).string();
  if (name.empty()) return nullptr;
  auto& known = clips[name];
  if (auto clip = known.lock()) return clip;
  VorbisFile file(name);
  if (!file.IsOpen()) {
    Log::Error(fmt::format("{} is no sound", name));
    return nullptr;
  }
  const auto clip = std::make_shared<AudioClip>();
  clip->path_ = path;
  clip->file_ = name;
  clip->length_ = float(file.Seconds());
  known = clip;
  if (!clip->IsLong()) clip->IsDone();  // begins to decode, so that its first shot is on time
  return clip;
}

AudioClip::~AudioClip() {
  Forget();
}

bool AudioClip::IsDone() {
  if (!ClipDecoder::IsRunning()) return true;
  if (state_ == State::resting) {
    // Set before Add: the decoder may reach ready before Add returns, and a later write of waiting
    // would undo that.
    state_ = State::waiting;
    ClipDecoder::Add(shared_from_this());
  }
  return state_ == State::ready;
}

void AudioClip::Decode(const std::stop_token& stop) {
  VorbisFile file(file_);
  if (file.IsOpen()) {
    const std::vector<char> samples = file.Samples(stop);
    alGenBuffers(1, &buffer_);
    alBufferData(buffer_, file.Channels() == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, samples.data(),
                 ALsizei(samples.size()), file.Rate());
  }
  // Written last, because it hands buffer_ over to the other threads. A file that does not open
  // becomes ready too, with buffer 0, so nobody waits for it forever.
  state_ = State::ready;
}

void AudioClip::Forget() {
  if (state_ != State::ready) return;
  if (buffer_ && ClipDecoder::IsRunning()) alDeleteBuffers(1, &buffer_);
  buffer_ = 0;
  state_ = State::resting;
}

}  // namespace engine
