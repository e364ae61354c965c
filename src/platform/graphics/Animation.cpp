/*
 * Play takes the first clip of that name, finds the object for each track once and shows the pose
 * at time 0. Each frame then moves the time on, and Show writes the new pose into the parts. Show
 * pairs parts_ with the tracks of playing_ by index, so the two must change together.
 */
#include "graphics/Animation.h"

#include "scene/Time.h"

namespace engine {

BEHAVIOUR_TABLE(Animation) {
  table.Fields<&Animation::clips, &Animation::speed>();
  table.Operation<&Animation::Play>("Play");
  table.Operation<&Animation::Stop>("Stop");
}

bool Animation::Play(const std::string& name) {
  const auto found = std::ranges::find_if(clips, [&](const auto& clip) { return clip && clip->name == name; });
  if (found == clips.end()) return false;
  playing_ = *found;
  time_ = 0;
  parts_.clear();
  for (const auto& track : playing_->tracks) {
    parts_.push_back(track.path.empty() ? &Object() : Object().Descendant(track.path));
  }
  Show();
  return true;
}

void Animation::OnFrame() {
  if (!playing_) return;
  time_ += Time::Delta() * speed;
  const float length = playing_->Length();
  if (playing_->loop) time_ = Repeat(time_, length);
  Show();
  // Stopping comes after Show, so a clip whose time has run past its length still ends exactly on
  // its last keys.
  if (!playing_->loop && time_ >= length) Stop();
}

void Animation::Show() const {
  for (size_t i = 0; i < parts_.size(); ++i) {
    SceneObject* part = parts_[i].Get();
    if (!part) continue;
    const AnimationClip::Track& track = playing_->tracks[i];
    if (!track.positions.empty()) part->Place().SetLocalPosition(AnimationClip::At(track.positions, time_));
    if (!track.angles.empty()) part->Place().SetLocalTurn(AnimationClip::TurnAt(track.angles, time_));
    if (!track.scales.empty()) part->Place().SetLocalScale(AnimationClip::At(track.scales, time_));
  }
}

}  // namespace engine
