const RATE = 22_050;

/** A tone: start and duration in seconds, pitch in semitones above A3, and the change of pitch (`glide`). */
interface Tone {
  at: number;
  length: number;
  pitch: number;
  glide?: number;
  loud?: number;
  /** Volumes of the fundamental tone and its overtones. */
  colour?: readonly number[];
  /** Attack time in seconds. Almost 0 for plucked tones. */
  swell?: number;
}

const BELL = [1, 0.35, 0.2, 0.12];
const PLUCK = [1, 0.5, 0.15];
const BUZZ = [1, 0.1, 0.6, 0.05, 0.4];
const PAD = [1, 0.12, 0.05];

/** Phase increment per sample. */
const stepOf = (pitch: number): number => (2 * Math.PI * 220 * 2 ** (pitch / 12)) / RATE;

function play(tones: readonly Tone[], seconds: number): Float32Array {
  const wave = new Float32Array(Math.ceil(seconds * RATE));
  for (const { at, length, pitch, glide = 0, loud = 0.3, colour = BELL, swell = 0.004 } of tones) {
    const from = Math.round(at * RATE);
    const count = Math.min(Math.round(length * RATE), wave.length - from);
    let phase = 0;
    let step = stepOf(pitch);
    for (let i = 0; i < count; i++) {
      const left = 1 - i / count;
      if (glide) step = stepOf(pitch + glide * (1 - left));
      phase += step;
      let value = 0;
      for (let n = 0; n < colour.length; n++) value += Math.sin(phase * (n + 1)) * colour[n];
      const swollen = Math.min(1, i / RATE / swell);
      wave[from + i] += value * loud * swollen * (swell > 0.1 ? left : left * left);
    }
  }
  return wave;
}

/** Sequence of tones with an interval of `step` seconds. */
const run = (pitches: readonly number[], step: number, length: number, rest: Partial<Tone> = {}, from = 0): Tone[] =>
  pitches.map((pitch, i) => ({ at: from + i * step, length, pitch, ...rest }));

/** Sounds by a pattern for their names, with their duration in seconds. */
const sounds: readonly (readonly [names: RegExp, seconds: number, tones: readonly Tone[]])[] = [
  [/^empty$/, 0.1, []],
  [/click/, 0.12, [{ at: 0, length: 0.1, pitch: 26, glide: -9, loud: 0.28, colour: PLUCK }]],
  [/^dianjicuowu$/, 0.3, run([-6, -9], 0.11, 0.16, { loud: 0.16, colour: BUZZ })],
  [/^win$/, 1.9, [...run([3, 7, 10, 15], 0.13, 0.5), ...run([15, 19, 22], 0, 1.3, { loud: 0.2 }, 0.56)]],
  [/^lose$/, 1.7, run([12, 8, 5, 0], 0.28, 0.8, { colour: PAD, loud: 0.32 })],
  [
    /^chouka|zhaomu/,
    1.5,
    [
      { at: 0, length: 0.7, pitch: 0, glide: 26, loud: 0.16, colour: PAD, swell: 0.3 },
      ...run([22, 26, 29, 34], 0.07, 0.6, { loud: 0.22 }, 0.6),
    ],
  ],
  [/shengji|tisheng|levelup|chenggong|baoxiang/, 1.2, run([10, 14, 17, 22, 26], 0.08, 0.7, { loud: 0.24 })],
  // Battles play many of these sounds, so they are short, low and quiet.
  [/^skill_swing$/, 0.16, [{ at: 0, length: 0.14, pitch: 8, glide: -14, loud: 0.05, colour: PAD, swell: 0.05 }]],
  [/^skill_cast$/, 0.22, [{ at: 0, length: 0.2, pitch: 12, glide: 12, loud: 0.05, colour: PAD, swell: 0.06 }]],
  [/^hit_blow$/, 0.14, [{ at: 0, length: 0.12, pitch: -10, glide: -16, loud: 0.2, colour: BUZZ }]],
  [/^hit_spell$/, 0.2, [{ at: 0, length: 0.18, pitch: 4, glide: -18, loud: 0.12, colour: BUZZ }]],
  [/^hit_heal$/, 0.5, run([19, 24], 0.07, 0.35, { loud: 0.08 })],
  [/xiaofei|coin/, 0.5, run([31, 36], 0.07, 0.4, { loud: 0.2 })],
];

/** Quiet music that can be looped. The melody depends on the name. */
function music(name: string): Float32Array {
  let seed = [...name].reduce((sum, c) => (sum * 31 + c.charCodeAt(0)) | 0, 7);
  const random = () => {
    seed = (Math.imul(seed, 1103515245) + 12345) & 0x7fffffff;
    return seed / 0x7fffffff;
  };
  const BAR = 3;
  const chords = [
    [-9, -2, 3, 7],
    [-14, -2, 2, 5],
    [-12, -5, 0, 3],
    [-16, -4, 0, 3],
  ];
  const scale = [3, 5, 7, 10, 12, 15, 17, 19];
  const tones: Tone[] = [];
  let place = 3;
  for (let bar = 0; bar < 8; bar++) {
    for (const pitch of chords[bar % 4])
      tones.push({ at: bar * BAR, length: BAR * 1.15, pitch, loud: 0.055, colour: PAD, swell: 0.8 });
    for (let beat = 0; beat < 6; beat++) {
      if (random() < 0.35) continue;
      place = Math.max(0, Math.min(scale.length - 1, place + Math.round(random() * 4 - 2)));
      tones.push({ at: bar * BAR + (beat * BAR) / 6, length: 1.4, pitch: scale[place], loud: 0.1, colour: PLUCK });
    }
  }
  return play(tones, 8 * BAR);
}

/**
 * Returns a sound as a WAV file; players detect the format by the content, whatever the extension. Names that contain "music"
 * or "bgm" are background music. Names without a description get a short chime.
 */
export function soundFile(name: string): Uint8Array {
  const known = sounds.find(([names]) => names.test(name));
  if (/music|bgm/i.test(name)) return wav(music(name));
  if (known) return wav(play(known[2], known[1]));
  const base = [...name].reduce((sum, c) => sum + c.charCodeAt(0), 0) % 12;
  return wav(play(run([base, base + 7], 0.09, 0.4, { loud: 0.2 }), 0.55));
}

function wav(wave: Float32Array): Uint8Array {
  const file = Buffer.alloc(44 + wave.length * 2);
  file.write('RIFF', 0);
  file.writeUInt32LE(36 + wave.length * 2, 4);
  file.write('WAVEfmt ', 8);
  file.writeUInt32LE(16, 16);
  file.writeUInt16LE(1, 20);
  file.writeUInt16LE(1, 22);
  file.writeUInt32LE(RATE, 24);
  file.writeUInt32LE(RATE * 2, 28);
  file.writeUInt16LE(2, 32);
  file.writeUInt16LE(16, 34);
  file.write('data', 36);
  file.writeUInt32LE(wave.length * 2, 40);
  for (const [i, value] of wave.entries()) file.writeInt16LE(Math.round(Math.tanh(value) * 32_000), 44 + i * 2);
  return file;
}
