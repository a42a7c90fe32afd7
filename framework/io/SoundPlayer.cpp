/*
 * Plays sounds on the host's fixed number of audio ports. Both forms of Play get a port from
 * TakePort, which stops the sound's earlier run, picks a port by priority, notes the sound in
 * ports_ and sets the volumes. An entry in ports_ stays after its sound has ended, so telling
 * whether a sound is playing takes both the entry and the host's IsPlaying.
 */
#include "framework/io/SoundPlayer.h"

#include "host/Host.h"

namespace brothwick {
namespace {

host::Audio& GetAudio() { return host::Host::Get().GetAudio(); }

int GetPriority(const SoundOGG& sound) {
  if (sound.IsLoop()) return 2;
  return sound.GetSoundType() == TYPE_BGM ? 1 : 0;
}

}  // namespace

SoundOGG::SoundOGG(const ByteArray& file) : clip_(GetAudio().Load(file.Span())) {
  if (!clip_) throw IllegalFileException(u"Not a sound, or a damaged one");
}

SoundOGG::State SoundOGG::GetState() const {
  if (!clip_) return NO_DATA;
  return SoundPlayer::GetInstance().IsPlaying(*this) ? PLAYING : PAUSED;
}

SoundPlayer& SoundPlayer::GetInstance() {
  static SoundPlayer instance;
  return instance;
}

void SoundPlayer::Play(const Ref<SoundOGG>& sound) {
  if (const auto port = TakePort(sound)) GetAudio().Play(*port, sound->clip_, sound->loop_);
}

void SoundPlayer::Play(const Ref<SoundOGG>& loop, const SoundOGG& intro) {
  const auto port = TakePort(loop);
  if (!port) return;
  if (intro.clip_) GetAudio().Play(*port, intro.clip_, false);
  GetAudio().PlayNext(*port, loop->clip_);
}

// None for what isn't heard.
std::optional<int> SoundPlayer::TakePort(const Ref<SoundOGG>& sound) {
  // Stopped before a port is chosen, so a sound that starts again does not take up a second one.
  Stop(*sound);
  if (!sound->clip_ || (sound->type_ == TYPE_SE && mutes_[TYPE_SE])) return {};
  const int port = ChoosePort(*sound);
  if (port < 0) return {};
  ports_[port] = sound;
  // Done before the host starts the sound, since the port may still have the volume of the one
  // before.
  ApplyVolumes();
  return port;
}

// A free port, or else that of the least important sound, if it is not more important than this
// one.
int SoundPlayer::ChoosePort(const SoundOGG& sound) const {
  int best = -1;
  // One above the sound's own priority, so that an equal one can be pushed out: an effect has 0,
  // lowest starts at 1, and only other effects qualify. The strict comparison below keeps the
  // first port among equals.
  int lowest = GetPriority(sound) + 1;
  for (int port = 0; port < host::Audio::kPorts; port++) {
    if (!GetAudio().IsPlaying(port)) return port;
    const int priority = GetPriority(*ports_[port]);
    if (priority >= lowest) continue;
    best = port;
    lowest = priority;
  }
  return best;
}

void SoundPlayer::Stop(const SoundOGG& sound) {
  for (int port = 0; port < host::Audio::kPorts; port++) {
    if (ports_[port].get() == &sound) GetAudio().Stop(port);
  }
}

bool SoundPlayer::IsPlaying(const SoundOGG& sound) const {
  for (int port = 0; port < host::Audio::kPorts; port++) {
    if (ports_[port].get() == &sound && GetAudio().IsPlaying(port)) return true;
  }
  return false;
}

void SoundPlayer::SetVolume(SoundType type, int volume) {
  volumes_[type] = volume;
  ApplyVolumes();
}

void SoundPlayer::SetMute(SoundType type, bool mute) {
  mutes_[type] = mute;
  ApplyVolumes();
}

void SoundPlayer::ApplyVolumes() {
  for (int port = 0; port < host::Audio::kPorts; port++) {
    if (!ports_[port]) continue;
    const SoundType type = ports_[port]->type_;
    const int volume = mutes_[type] ? 0 : volumes_[type];
    // A division of ints would give 0 for anything below 255; 127 gives about 0.498.
    GetAudio().SetVolume(port, static_cast<float>(volume) / MAX_VOLUME);
  }
}

}  // namespace brothwick
