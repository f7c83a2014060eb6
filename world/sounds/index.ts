/** Creates all sounds and the music of the sample world. A sound is described by its tones. */

/** Samples per second. */
const SAMPLE_RATE = 22_050;

interface Tone {
  /** Seconds from the beginning of the sound. */
  start: number;
  /** Seconds. */
  duration: number;
  /** Semitones above the A with 220 Hz. */
  pitch: number;
  /** Number of semitones by which the pitch changes until the end of the tone. */
  glide?: number;
  /** From 0 to 1. */
  volume?: number;
  /** Volumes of the fundamental tone and its overtones, which determine how the instrument sounds. */
  timbre?: readonly number[];
  /** Seconds until the tone reaches its full volume. Almost 0 for plucked tones. */
  attack?: number;
}

// Timbres
const BELL = [1, 0.35, 0.2, 0.12];
const PLUCK = [1, 0.5, 0.15];
const BUZZ = [1, 0.1, 0.6, 0.05, 0.4];
const PAD = [1, 0.12, 0.05];

/** Returns by how much the phase of a tone advances per sample, in radians. */
const stepOf = (pitch: number): number => (2 * Math.PI * 220 * 2 ** (pitch / 12)) / SAMPLE_RATE;

/** Mixes the tones into a sound of this duration. */
function mix(tones: readonly Tone[], seconds: number): Float32Array {
  const wave = new Float32Array(Math.ceil(seconds * SAMPLE_RATE));
  for (const { start, duration, pitch, glide = 0, volume = 0.3, timbre = BELL, attack = 0.004 } of tones) {
    const from = Math.round(start * SAMPLE_RATE);
    const count = Math.min(Math.round(duration * SAMPLE_RATE), wave.length - from);
    let phase = 0;
    let step = stepOf(pitch);
    for (let i = 0; i < count; i++) {
      // Falls from 1 to 0.
      const remaining = 1 - i / count;
      if (glide) step = stepOf(pitch + glide * (1 - remaining));
      phase += step;
      let value = 0;
      for (let n = 0; n < timbre.length; n++) value += Math.sin(phase * (n + 1)) * timbre[n];
      const fadeIn = Math.min(1, i / SAMPLE_RATE / attack);
      const fadeOut = attack > 0.1 ? remaining : remaining * remaining;
      wave[from + i] += value * volume * fadeIn * fadeOut;
    }
  }
  return wave;
}

/** Returns successive tones. Each one starts `interval` seconds after the previous one. */
const sequence = (
  pitches: readonly number[],
  interval: number,
  duration: number,
  options: Partial<Tone> = {},
  start = 0,
): Tone[] => pitches.map((pitch, i) => ({ start: start + i * interval, duration, pitch, ...options }));

/** Tones of each sound. The first pattern that matches the name of a sound applies. */
const sounds: readonly (readonly [names: RegExp, seconds: number, tones: readonly Tone[]])[] = [
  [/^empty$/, 0.1, []],
  [/click/, 0.12, [{ start: 0, duration: 0.1, pitch: 26, glide: -9, volume: 0.28, timbre: PLUCK }]],
  [/^dianjicuowu$/, 0.3, sequence([-6, -9], 0.11, 0.16, { volume: 0.16, timbre: BUZZ })],
  [/^win$/, 1.9, [...sequence([3, 7, 10, 15], 0.13, 0.5), ...sequence([15, 19, 22], 0, 1.3, { volume: 0.2 }, 0.56)]],
  [/^lose$/, 1.7, sequence([12, 8, 5, 0], 0.28, 0.8, { timbre: PAD, volume: 0.32 })],
  [
    /^chouka|zhaomu/,
    1.5,
    [
      { start: 0, duration: 0.7, pitch: 0, glide: 26, volume: 0.16, timbre: PAD, attack: 0.3 },
      ...sequence([22, 26, 29, 34], 0.07, 0.6, { volume: 0.22 }, 0.6),
    ],
  ],
  [/shengji|tisheng|levelup|chenggong|baoxiang/, 1.2, sequence([10, 14, 17, 22, 26], 0.08, 0.7, { volume: 0.24 })],
  // Sounds of battles. Many play at once, so most are short and quiet.
  [
    /^skill_swing$/,
    0.16,
    [{ start: 0, duration: 0.14, pitch: 8, glide: -14, volume: 0.05, timbre: PAD, attack: 0.05 }],
  ],
  [/^skill_cast$/, 0.22, [{ start: 0, duration: 0.2, pitch: 12, glide: 12, volume: 0.05, timbre: PAD, attack: 0.06 }]],
  [/^hit_blow$/, 0.14, [{ start: 0, duration: 0.12, pitch: -10, glide: -16, volume: 0.2, timbre: BUZZ }]],
  [/^hit_spell$/, 0.2, [{ start: 0, duration: 0.18, pitch: 4, glide: -18, volume: 0.12, timbre: BUZZ }]],
  [/^hit_heal$/, 0.5, sequence([19, 24], 0.07, 0.35, { volume: 0.08 })],
  [/xiaofei|coin/, 0.5, sequence([31, 36], 0.07, 0.4, { volume: 0.2 })],
];

/** Composes quiet music of 24 seconds that can be repeated. The melody depends on the name. */
function music(name: string): Float32Array {
  let seed = [...name].reduce((sum, c) => (sum * 31 + c.charCodeAt(0)) | 0, 7);
  const random = () => {
    seed = (Math.imul(seed, 1103515245) + 12345) & 0x7fffffff;
    return seed / 0x7fffffff;
  };
  const SECONDS_PER_BAR = 3;
  const chords = [
    [-9, -2, 3, 7],
    [-14, -2, 2, 5],
    [-12, -5, 0, 3],
    [-16, -4, 0, 3],
  ];
  const scale = [3, 5, 7, 10, 12, 15, 17, 19];
  const tones: Tone[] = [];
  /** Index in `scale` of the tone that was added to the melody last. */
  let position = 3;
  for (let bar = 0; bar < 8; bar++) {
    for (const pitch of chords[bar % 4])
      tones.push({
        start: bar * SECONDS_PER_BAR,
        duration: SECONDS_PER_BAR * 1.15,
        pitch,
        volume: 0.055,
        timbre: PAD,
        attack: 0.8,
      });
    for (let beat = 0; beat < 6; beat++) {
      if (random() < 0.35) continue;
      position = Math.max(0, Math.min(scale.length - 1, position + Math.round(random() * 4 - 2)));
      tones.push({
        start: bar * SECONDS_PER_BAR + (beat * SECONDS_PER_BAR) / 6,
        duration: 1.4,
        pitch: scale[position],
        volume: 0.1,
        timbre: PLUCK,
      });
    }
  }
  return mix(tones, 8 * SECONDS_PER_BAR);
}

/**
 * Returns the WAV file of a sound. Browsers play it although the client requests an MP3 file, because they detect the
 * format by the content. Names that contain "music" or "bgm" are background music. Names without a description get a
 * short chime.
 */
export function soundFile(name: string): Uint8Array {
  if (/music|bgm/i.test(name)) return wav(music(name));
  const sound = sounds.find(([names]) => names.test(name));
  if (sound) {
    const [, seconds, tones] = sound;
    return wav(mix(tones, seconds));
  }
  const base = [...name].reduce((sum, c) => sum + c.charCodeAt(0), 0) % 12;
  return wav(mix(sequence([base, base + 7], 0.09, 0.4, { volume: 0.2 }), 0.55));
}

/** Writes the wave as a WAV file with 16 bits per sample and one channel. */
function wav(wave: Float32Array): Uint8Array {
  const file = Buffer.alloc(44 + wave.length * 2);
  file.write('RIFF', 0);
  file.writeUInt32LE(36 + wave.length * 2, 4);
  file.write('WAVEfmt ', 8);
  file.writeUInt32LE(16, 16);
  file.writeUInt16LE(1, 20);
  file.writeUInt16LE(1, 22);
  file.writeUInt32LE(SAMPLE_RATE, 24);
  file.writeUInt32LE(SAMPLE_RATE * 2, 28);
  file.writeUInt16LE(2, 32);
  file.writeUInt16LE(16, 34);
  file.write('data', 36);
  file.writeUInt32LE(wave.length * 2, 40);
  for (const [i, value] of wave.entries()) file.writeInt16LE(Math.round(Math.tanh(value) * 32_000), 44 + i * 2);
  return file;
}
