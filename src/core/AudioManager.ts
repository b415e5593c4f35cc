/** Sounds, voices and music. Silent until the sound files are here. */
export const AudioManager = {
  initialize: async (): Promise<boolean> => true,
  playSound(_name: string, _force = false): void {},
  playMenuClick(): void {},
  playVoice(_force = false): void {},
  playSoundtrack(): void {},
  stopSoundtrack(): void {},
  changeSoundtrackVolume(): void {},
  pause(): void {},
  resume(): void {},
};
