// Turns the animals of the icon set into enemies: with glaring eyes, and for large ones horns, spikes, tusks and fire.
// Coordinates are those of the icons, 32 × 32, in which animals look to the left.

type Spot = readonly [x: number, y: number];
interface Beast {
  /** Colours to replace. */
  dyes?: Readonly<Record<string, string>>;
  behind?: string;
  before?: string;
  /** Replaces the whole icon. */
  whole?: string;
}

const n = (value: number) => Math.round(value * 100) / 100;
export const path = (fill: string, d: string) => `<path fill="${fill}" d="${d}"/>`;
/** Shape without an outline, for light and for details within other shapes. */
export const bare = (fill: string, d: string, opacity = 1) =>
  `<path d="${d}" fill="${fill}" fill-opacity="${opacity}"/>`;
const shape = (...spots: readonly Spot[]) => `M${spots.map(([x, y]) => `${n(x)} ${n(y)}`).join('L')}Z`;
export const round = (x: number, y: number, rx: number, ry = rx) =>
  `M${n(x - rx)} ${n(y)}a${rx} ${ry} 0 1 0 ${2 * rx} 0a${rx} ${ry} 0 1 0 ${-2 * rx} 0Z`;

/** Spikes on the left side of a line, highest in the middle. */
function spikes(fill: string, high: number, ...line: readonly Spot[]): string {
  return line
    .slice(1)
    .map((to, i) => {
      const from = line[i];
      const [dx, dy] = [to[0] - from[0], to[1] - from[1]];
      const size = (high * (0.6 + 0.4 * Math.sin(((i + 0.5) / (line.length - 1)) * Math.PI))) / Math.hypot(dx, dy);
      const top: Spot = [from[0] + dx * 0.7 + dy * size, from[1] + dy * 0.7 - dx * size];
      // Start slightly inside the body, so that there is no gap.
      return path(fill, shape([from[0] - dy * 0.3, from[1] + dx * 0.3], top, [to[0] - dy * 0.3, to[1] + dx * 0.3]));
    })
    .join('');
}

/** Returns an arm, tusk or tentacle along a line. `from` and `to` are the widths of its ends. */
function limb(from: number, to: number, ...line: readonly Spot[]): string {
  const at = (i: number) => line[Math.max(0, Math.min(line.length - 1, i))];
  const spots: Spot[] = [];
  for (let i = 0; i < line.length - 1; i++) {
    const [a, b, c, d] = [at(i - 1), at(i), at(i + 1), at(i + 2)];
    const along = (t: number, k: 0 | 1) =>
      0.5 *
      (2 * b[k] +
        (c[k] - a[k]) * t +
        (2 * a[k] - 5 * b[k] + 4 * c[k] - d[k]) * t ** 2 +
        (3 * b[k] - a[k] - 3 * c[k] + d[k]) * t ** 3);
    for (let t = 0; t < 1; t += 0.125) spots.push([along(t, 0), along(t, 1)]);
  }
  spots.push(at(line.length));
  const side = (sign: number): Spot[] =>
    spots.map(([x, y], i) => {
      const [before, after] = [spots[Math.max(0, i - 1)], spots[Math.min(spots.length - 1, i + 1)]];
      const [dx, dy] = [after[0] - before[0], after[1] - before[1]];
      const width = (sign * (from + ((to - from) * i) / (spots.length - 1))) / 2 / (Math.hypot(dx, dy) || 1);
      return [x - dy * width, y + dx * width];
    });
  return shape(...side(1), ...side(-1).reverse());
}

/** Returns an eye that looks to the left from under a heavy brow. */
function glare(x: number, y: number, size = 1, iris = '#ffd93a', brow = '#1f1430'): string {
  const s = (dx: number, dy: number): Spot => [x + dx * size, y + dy * size];
  const [left, right] = [s(-1.5, 0.1), s(1.4, -0.9)];
  const arc = `M${left.map(n).join(' ')}L${right.map(n).join(' ')}A${1.6 * size} ${1.5 * size} 0 0 1 ${left.map(n).join(' ')}Z`;
  return (
    bare('#1f1430', round(x, y - 0.05 * size, 1.9 * size, 1.55 * size)) +
    bare(iris, arc) +
    bare('#1f1430', shape(s(-0.35, -0.35), s(0.2, -0.5), s(0.1, 0.95), s(-0.25, 0.9))) +
    bare(brow, shape(s(-2.2, 0.35), s(-1.9, -0.6), s(1.9, -2), s(2.1, -1)))
  );
}
/** Draws the shapes on both sides of a face that looks at the viewer. */
export const mirrored = (drawing: string, middle = 16) =>
  `${drawing}<g transform="translate(${2 * middle} 0) scale(-1 1)">${drawing}</g>`;
const fangs = (...at: readonly (readonly [x: number, y: number, high: number])[]) =>
  at.map(([x, y, high]) => bare('#fff8e2', shape([x - 0.55, y], [x, y + high], [x + 0.55, y]))).join('');
const flame = (x: number, y: number, size: number) =>
  [
    ['#e8352a', 1],
    ['#ff9a2a', 0.68],
    ['#ffe670', 0.36],
  ]
    .map(([color, part]) => {
      const s = size * Number(part);
      return bare(
        `${color}`,
        `M${n(x - s * 0.5)} ${n(y)}Q${n(x - s * 0.6)} ${n(y - s * 0.7)} ${n(x + s * 0.1)} ${n(y - s * 1.5)}Q${n(x + s * 0.1)} ${n(y - s * 0.9)} ${n(x + s * 0.42)} ${n(y - s * 0.9)}Q${n(x + s * 0.7)} ${n(y - s * 0.3)} ${n(x + s * 0.4)} ${n(y)}Z`,
      );
    })
    .join('');
const bolt = (x: number, y: number, size: number) =>
  path(
    '#ffe14a',
    shape(
      [x + 0.9 * size, y - 2 * size],
      [x - 0.8 * size, y + 0.3 * size],
      [x, y + 0.3 * size],
      [x - 0.7 * size, y + 2.2 * size],
      [x + 1.1 * size, y - 0.4 * size],
      [x + 0.25 * size, y - 0.4 * size],
    ),
  );

const IVORY = '#fff0cc';
const GOLD = '#ffc83d';

/** One side of the kraken. Its arms lie behind the head, except the first ones. */
const kraken = (() => {
  const arms = [
    limb(4, 0.7, [13, 20], [6, 22], [2.4, 18], [3.2, 13], [5.6, 13.2]),
    limb(4, 0.7, [13, 21], [7.5, 25], [2.6, 24.6], [1.2, 21.8], [2.8, 20.8]),
    limb(4.2, 0.8, [14, 22], [10, 27.4], [5, 30], [2.2, 28.6], [2.8, 26.8]),
  ].map((d) => path('#b92c4d', d));
  const front = path('#e2455c', limb(4.4, 0.9, [15, 20.5], [13.2, 26], [9.4, 29.6], [6.6, 29.4], [7.2, 27.4]));
  const cups = (
    [
      [4, 19.8, 0.55],
      [3, 17, 0.45],
      [4.4, 24.4, 0.5],
      [6.4, 28.2, 0.5],
      [13, 24.6, 0.7],
      [11.9, 26.8, 0.6],
      [10.2, 28.4, 0.5],
    ] as const
  ).map(([x, y, r]) => bare('#ffc2b0', round(x, y, r)));
  return { behind: arms.join(''), before: front + cups.join('') };
})();

const foes: Readonly<Record<string, Beast>> = {
  rat: { before: glare(6.9, 11.6, 0.8) + fangs([3.4, 14, 1.4]) },
  crab: { before: mirrored(glare(19, 17.2, 1)) + bare('#7a0a2c', 'M12.6 22Q16 19.8 19.4 22Q16 23.4 12.6 22Z') },
  scorpion: { before: mirrored(glare(18.5, 20.2, 0.95), 15.9) },
  spider: { before: mirrored(glare(17.9, 8.4, 0.8, '#ff6a5a')) },
  beetle: { before: mirrored(glare(18.7, 9.8, 0.85)) },
  snake: { before: glare(23.2, 5, 0.9) },
  snail: { before: glare(4.3, 3.8, 0.7) + glare(7.9, 3.8, 0.7) },
  squid: { before: mirrored(glare(18.7, 22.4, 0.95), 16.2) },
  badger: { before: glare(8.4, 18.4, 0.75) },
  ram: { before: glare(6.4, 8.6, 0.75) },
  leopard: { before: glare(5.6, 14.2, 0.75) + fangs([4, 17.6, 1.2]) },
  eagle: { before: glare(5.5, 13.5, 0.7) },
  rhinoceros: { before: glare(6.5, 17.4, 0.8) + path('#fff0cc', 'M2 21.4Q-0.4 17 1.6 12Q3 16.4 5.2 18.4Z') },
  gorilla: { before: glare(5.8, 6.1, 0.8) },
  kangaroo: { before: glare(6.4, 7.4, 0.7) },
  lobster: { before: mirrored(glare(17.8, 12.7, 0.8)) },
  ant: { before: glare(6.8, 11.9, 1.05) },
  skunk: { before: glare(7.7, 19, 0.8) },
  dragon: {
    before: glare(10.6, 8.3, 0.85) + fangs([5.4, 9.9, 1], [7.4, 9.9, 0.8]),
  },
  't-rex': {
    dyes: { '#00d26a': '#d9502f', '#008463': '#8c2434' },
    behind: spikes(
      '#3d1c3c',
      2.6,
      [8, 4.2],
      [11.6, 4.2],
      [14.6, 5.8],
      [14.9, 9.4],
      [15, 13],
      [18.4, 14.4],
      [20.6, 17.6],
      [23.6, 17.4],
      [26.4, 15],
    ),
    before:
      path('#ffc98a', 'M6.8 12.4Q9.4 13.4 8.6 16.6Q9 21 13.6 23.9Q7.6 22.6 6.5 17.4Z') +
      path('#5a1024', 'M2 7.9L11.2 7.6Q11.6 9.4 9.6 9.9L2.3 10Z') +
      fangs([2.9, 7.8, 1.3], [4.5, 7.8, 1], [6.1, 7.8, 1.3], [7.7, 7.7, 1], [9.3, 7.7, 1.1]) +
      fangs([3.7, 10.1, -0.9], [5.3, 10.1, -1], [6.9, 10.1, -0.8], [8.5, 10, -0.8]) +
      glare(9.6, 5.9, 0.9) +
      bare('#5a1024', round(3.3, 5.9, 0.5, 0.35)) +
      fangs([10.6, 29.9, -1], [12.2, 29.9, -1], [16.7, 29.9, -1], [18.3, 29.9, -1]),
  },
  sauropod: {
    dyes: { '#00d26a': '#2fa3a8', '#008463': '#1d5f7c' },
    behind: spikes(
      '#8ff0ea',
      3.6,
      [8.6, 4],
      [8.8, 7.4],
      [8.8, 10.8],
      [9.4, 13.9],
      [13, 14],
      [16.6, 14],
      [20.2, 14],
      [23.4, 16],
    ),
    before:
      path('#bdf0d2', 'M5.3 8Q6.8 9 6.6 14Q6.4 19.4 9.4 21.4Q15 23.2 22.4 22.6L22 24L8 24Q5 22.4 5.2 19.6Z') +
      glare(6.1, 3.9, 0.72, '#fff27a') +
      bare('#17455e', 'M1.9 5.1L5.6 5.2L5.4 5.6L2.2 5.6Z'),
  },
  mammoth: {
    dyes: { '#a56953': '#8a5a52', '#6d4534': '#573440', '#ffdea7': IVORY },
    behind: spikes('#bfeaff', 4.2, [11, 6], [14, 4.4], [17.4, 4.6], [20, 7], [23.6, 7.6], [26.8, 9.8], [28.8, 13]),
    before:
      path(
        '#573440',
        'M12 22.4L13.4 26L14.8 23.4L16.4 26.8L18 23.6L20 26.4L21.6 23.4L23.4 25.6L25 22.6L27 25.4L29.9 21L29.9 19Q21 23 12 20.6Z',
      ) +
      path(IVORY, limb(2.6, 0.4, [9.6, 17.2], [7.6, 22], [3.4, 22.4], [1.2, 18], [1.6, 12.4])) +
      glare(8.2, 13, 1.05, '#9cf0ff'),
  },
  elephant: {
    dyes: { '#9b9b9b': '#8c95b4', '#d3d3d3': '#c7cfe6', '#636363': '#535c80' },
    behind: spikes('#6f7a9e', 4.4, [14, 6.2], [17.4, 6], [21, 6.2], [24, 7.6], [27, 10]),
    before:
      path(GOLD, 'M18.4 6.1Q27 6.4 29.6 12.6L29.6 19.4Q23.4 21.4 17.4 18.6Q20.6 12 18.4 6.1Z') +
      path('#b3273c', 'M19.8 7.2Q26.6 7.8 28.8 13L28.8 18.3Q23.6 19.8 18.9 17.8Q21.2 12.4 19.8 7.2Z') +
      path(GOLD, shape([24.4, 10.6], [26.2, 13.4], [24.4, 16.2], [22.6, 13.4])) +
      path(GOLD, 'M2.3 9.4Q4 6.2 8 6L9.8 6L8.6 9.6Q5.6 9.4 4.2 12.4Z') +
      bare('#e2384a', round(6.3, 8, 0.8)) +
      path(IVORY, limb(2.3, 0.3, [7.6, 17.2], [6.4, 20.6], [3, 21.4], [0.9, 18.4], [1.1, 14.6])) +
      glare(5.6, 13.2, 1, '#ffb03a'),
  },
  bison: {
    dyes: { '#a56953': '#5d6cae', '#6d4534': '#2c3064', '#7d4533': '#3d4685', '#f9c23c': IVORY },
    behind: spikes('#1e1f48', 2.4, [9, 7.6], [12, 6.2], [15, 6.2], [18, 7.4], [21.4, 9]),
    before:
      path(IVORY, limb(2.8, 0.3, [8.4, 10.8], [4.6, 11.4], [2, 8.6], [3, 4.2])) +
      path(IVORY, limb(2.8, 0.3, [8.4, 10.8], [11.4, 9], [11.6, 5.4], [9.2, 2.4])) +
      glare(5.6, 14.8, 0.9, '#ffe14a') +
      bolt(18.6, 16.6, 1.5) +
      bolt(24.2, 17.6, 1.15) +
      [10, 19.4, 26].map((x) => bare('#ffe14a', shape([x, 28.4], [x + 2, 28.4], [x + 2, 30], [x, 30]))).join(''),
  },
  tiger: {
    dyes: { '#ff822d': '#d8432a', '#ff6723': '#a82430', '#212121': '#ffd24a', '#ffdea7': '#ffe9c4' },
    behind: [
      [12.4, 15.6, 3.4],
      [15.8, 16, 4.4],
      [19.4, 16, 4.8],
      [23, 16, 4.2],
      [26.4, 16.4, 3.2],
      [29, 26.6, 2.8],
    ]
      .map(([x, y, size]) => flame(x, y, size))
      .join(''),
    before:
      bare('#1f1430', round(2.7, 13.6, 0.8, 0.6)) +
      glare(5.8, 12.9, 0.85, '#fff27a') +
      fangs([3.4, 16, 1.9], [5.4, 16, 1.4]),
  },
  troll: {
    before: mirrored(glare(16.9, 11.2, 1, '#ff6a3a'), 14.7),
  },
  octopus: {
    whole:
      mirrored(kraken.behind) +
      path(
        '#e2455c',
        'M16 4.4Q25 4.4 25.2 12.6Q25.2 16 22.8 18.6Q22.6 22.6 16 22.8Q9.4 22.6 9.2 18.6Q6.8 16 6.8 12.6Q7 4.4 16 4.4Z',
      ) +
      mirrored(kraken.before) +
      [
        [10.2, 9.2, 0.9],
        [12.4, 7.2, 0.6],
        [21.4, 8.4, 1],
        [19.4, 6.6, 0.5],
      ]
        .map(([x, y, r]) => bare('#ff8d86', round(x, y, r)))
        .join('') +
      mirrored(glare(19.6, 14.4, 1.35)) +
      path('#5a1024', 'M13.2 19.4Q16 17.6 18.8 19.4Q16 21.4 13.2 19.4Z') +
      path(GOLD, 'M9.6 6.6L8.4 0.9L12.4 3.4L16 0.2L19.6 3.4L23.6 0.9L22.4 6.6Q16 4.6 9.6 6.6Z') +
      bare('#e2384a', round(16, 3.6, 0.9)) +
      bare('#4ac8ff', round(11.6, 4.5, 0.6) + round(20.4, 4.5, 0.6)),
  },
  // Statue made of meteorite, with a star as its heart
  moai: {
    whole:
      mirrored(
        path('#3a3568', shape([11, 22], [15.4, 22], [15, 29.6], [8.2, 29.6], [8.6, 26])) +
          path('#57508f', shape([3.6, 9.4], [8.4, 7.6], [11, 11], [9.4, 15.4], [4, 15.6], [1.8, 12.4])) +
          path('#3a3568', shape([3, 15], [7.6, 15], [7, 20], [3, 20])) +
          path('#6a62a6', shape([1.2, 19.4], [7.6, 19], [8.8, 23], [7, 27], [2.2, 27], [0.6, 23.4])) +
          bare('#7af0ff', shape([3, 22], [4.4, 23.2], [3.8, 24.6], [5.4, 26], [3.2, 24.8], [3.6, 23.4])) +
          bare('#7af0ff', shape([5, 10], [6.4, 11.4], [5.8, 12.6], [7.6, 14], [5, 12.8], [5.4, 11.6])),
      ) +
      path('#57508f', shape([9, 9], [23, 9], [24.2, 14], [21, 22.6], [16, 24.4], [11, 22.6], [7.8, 14])) +
      path('#7d75ba', shape([9, 9], [16, 9], [13, 13], [7.8, 14])) +
      path(
        '#6a62a6',
        shape([11.4, 4], [14, 1.6], [18.4, 1.8], [20.8, 4.4], [20.2, 9.4], [17.6, 11.4], [14.4, 11.4], [11.8, 9.4]),
      ) +
      path('#8f87cc', shape([11.4, 4], [9.2, 0.4], [14, 1.6]) + shape([20.8, 4.4], [23, 0.6], [18.4, 1.8])) +
      mirrored(bare('#7af0ff', shape([12.6, 5.8], [15.4, 7], [15, 8], [13, 7.6]))) +
      bare('#7af0ff', round(16, 16.6, 4.4), 0.28) +
      path('#fff6c4', star(16, 16.6, 4)) +
      bare('#7af0ff', star(16, 16.6, 2)),
  },
  // Genie of a lamp
  ghost: {
    whole:
      path(
        '#8fd8ff',
        'M16 2Q25.4 2.6 26 13Q26.4 21 30 25.4Q26.4 25.4 25 24.4Q25 28 21.6 30Q21 27.4 19 26.4Q17 29.6 12.6 29.6Q13.6 27.4 12.2 25.6Q8.6 27.6 4.6 26.2Q7 23.6 6.4 13Q6.6 2.6 16 2Z',
      ) +
      bare('#e4f8ff', 'M15 4Q9 5 8.6 13Q8.8 20 8 23Q11.6 17 12 11Q12.4 6 15 4Z', 0.8) +
      mirrored(glare(18.7, 12.4, 1.2), 15.5) +
      path('#274a8c', 'M12.6 17.4Q15.4 15.8 18.4 17.4Q18 20.4 15.4 20.6Q13 20.4 12.6 17.4Z') +
      path('#8a5a2a', shape([1.4, 14.4], [7.4, 14.4], [7.4, 15.6], [1.4, 15.6])) +
      path('#ffe670', shape([2, 15.6], [6.8, 15.6], [6.2, 21], [2.6, 21])) +
      path('#8a5a2a', shape([2, 21], [6.8, 21], [6, 22.4], [2.8, 22.4])) +
      flame(4.4, 20.6, 2),
  },
};
function star(x: number, y: number, radius: number): string {
  const spots = Array.from({ length: 8 }, (_, i): Spot => {
    const [turn, r] = [(i * Math.PI) / 4, i % 2 ? radius * 0.34 : radius];
    return [x + r * Math.sin(turn), y - r * Math.cos(turn)];
  });
  return shape(...spots);
}

/** Turns the icon of an animal into that of an enemy. */
export function adaptToEnemy(being: string, own: string): string {
  const foe = foes[being];
  if (!foe) return own;
  const { dyes = {}, behind = '', before = '', whole } = foe;
  const body = whole ?? own.replace(/#\w{6}/g, (color) => dyes[color] ?? color);
  return `<g fill="none">${behind}${body}${before}</g>`;
}
