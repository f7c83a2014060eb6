// Turns the animals of the icon set into enemies. Most animals get angry eyes. Bosses also get horns, spikes, tusks or
// fire. The coordinates are those of the icons, which are 32 units wide and high. The animals look to the left.

type Point = readonly [x: number, y: number];
/** Changes to the icon of an animal. The shapes are SVG elements. */
interface Beast {
  /** Colours of the icon that are replaced, with the new ones. */
  colors?: Readonly<Record<string, string>>;
  /** Shapes behind the animal. */
  back?: string;
  /** Shapes in front of the animal. */
  front?: string;
  /** Replaces the whole icon. */
  whole?: string;
}

const rounded = (value: number) => Math.round(value * 100) / 100;
/** Returns a shape with the SVG path `d`. Later, `addOutlines` in `light.ts` adds an outline to it. */
export const outlined = (fill: string, d: string) => `<path fill="${fill}" d="${d}"/>`;
/**
 * Returns a shape for highlights and small details. It gets no outline, because `addOutlines` only recognises shapes
 * whose attributes are in the order of `outlined`.
 */
export const withoutOutline = (fill: string, d: string, opacity = 1) =>
  `<path d="${d}" fill="${fill}" fill-opacity="${opacity}"/>`;
/** Returns the SVG path of a polygon. */
const polygon = (...points: readonly Point[]) => `M${points.map(([x, y]) => `${rounded(x)} ${rounded(y)}`).join('L')}Z`;
/** Returns the SVG path of an ellipse around (x, y). */
export const ellipse = (x: number, y: number, rx: number, ry = rx) =>
  `M${rounded(x - rx)} ${rounded(y)}a${rx} ${ry} 0 1 0 ${2 * rx} 0a${rx} ${ry} 0 1 0 ${-2 * rx} 0Z`;

/**
 * Returns a row of spikes along a line. If the line runs to the right, the spikes point upwards. Spikes in the middle
 * of the row have the given height, the others are smaller.
 */
function spikes(fill: string, height: number, ...line: readonly Point[]): string {
  return line
    .slice(1)
    .map((to, i) => {
      const from = line[i];
      const [dx, dy] = [to[0] - from[0], to[1] - from[1]];
      const size = (height * (0.6 + 0.4 * Math.sin(((i + 0.5) / (line.length - 1)) * Math.PI))) / Math.hypot(dx, dy);
      const top: Point = [from[0] + dx * 0.7 + dy * size, from[1] + dy * 0.7 - dx * size];
      // Start slightly inside the body, so that there is no gap.
      return outlined(
        fill,
        polygon([from[0] - dy * 0.3, from[1] + dx * 0.3], top, [to[0] - dy * 0.3, to[1] + dx * 0.3]),
      );
    })
    .join('');
}

/**
 * Returns the SVG path of a tusk or tentacle along a smooth line through the points. Its width changes from
 * `firstWidth` to `lastWidth`.
 */
function limb(firstWidth: number, lastWidth: number, ...line: readonly Point[]): string {
  const at = (i: number) => line[Math.max(0, Math.min(line.length - 1, i))];
  const points: Point[] = [];
  for (let i = 0; i < line.length - 1; i++) {
    const [a, b, c, d] = [at(i - 1), at(i), at(i + 1), at(i + 2)];
    /** Coordinate `k` (0 for x, 1 for y) of the curve between `b` and `c`. `t` is from 0 to 1. */
    const curve = (t: number, k: 0 | 1) =>
      0.5 *
      (2 * b[k] +
        (c[k] - a[k]) * t +
        (2 * a[k] - 5 * b[k] + 4 * c[k] - d[k]) * t ** 2 +
        (3 * b[k] - a[k] - 3 * c[k] + d[k]) * t ** 3);
    for (let t = 0; t < 1; t += 0.125) points.push([curve(t, 0), curve(t, 1)]);
  }
  points.push(at(line.length));
  const side = (sign: number): Point[] =>
    points.map(([x, y], i) => {
      const [before, after] = [points[Math.max(0, i - 1)], points[Math.min(points.length - 1, i + 1)]];
      const [dx, dy] = [after[0] - before[0], after[1] - before[1]];
      const width =
        (sign * (firstWidth + ((lastWidth - firstWidth) * i) / (points.length - 1))) / 2 / (Math.hypot(dx, dy) || 1);
      return [x - dy * width, y + dx * width];
    });
  return polygon(...side(1), ...side(-1).reverse());
}

/** Marks shapes as an eye with the centre (x, y), so that `crossOutEyes` finds them. */
const eye = (x: number, y: number, shapes: string) => `<g data-eye="${x} ${y}">${shapes}</g>`;
/** Returns an eye that looks to the left from under a heavy brow. */
function angryEye(x: number, y: number, size = 1, iris = '#ffd93a', brow = '#1f1430'): string {
  const at = (dx: number, dy: number): Point => [x + dx * size, y + dy * size];
  const [left, right] = [at(-1.5, 0.1), at(1.4, -0.9)];
  const arc = `M${left.map(rounded).join(' ')}L${right.map(rounded).join(' ')}A${1.6 * size} ${1.5 * size} 0 0 1 ${left.map(rounded).join(' ')}Z`;
  return eye(
    x,
    y,
    withoutOutline('#1f1430', ellipse(x, y - 0.05 * size, 1.9 * size, 1.55 * size)) +
      withoutOutline(iris, arc) +
      withoutOutline('#1f1430', polygon(at(-0.35, -0.35), at(0.2, -0.5), at(0.1, 0.95), at(-0.25, 0.9))) +
      withoutOutline(brow, polygon(at(-2.2, 0.35), at(-1.9, -0.6), at(1.9, -2), at(2.1, -1))),
  );
}
/** Replaces the eyes with crosses. These are higher than wide, because beaten animals are shown at half their height. */
const crossOutEyes = (drawing: string): string =>
  drawing.replace(/<g data-eye="(\S+) (\S+)">.*?<\/g>/g, (_, x: string, y: string) => {
    const cross = `M${x} ${y}m-1.2 -1.9l2.4 3.8m0 -3.8l-2.4 3.8`;
    const stroke = (color: string, width: number) =>
      `<path d="${cross}" stroke="${color}" stroke-width="${width}" stroke-linecap="round"/>`;
    return stroke('#1f1430', 1.8) + stroke('#fff8e2', 0.9);
  });
/** Returns the shapes twice: as they are, and mirrored on a vertical line at x = `middle`. */
export const mirrored = (drawing: string, middle = 16) =>
  `${drawing}<g transform="translate(${2 * middle} 0) scale(-1 1)">${drawing}</g>`;
const fangs = (...positions: readonly (readonly [x: number, y: number, height: number])[]) =>
  positions
    .map(([x, y, height]) => withoutOutline('#fff8e2', polygon([x - 0.55, y], [x, y + height], [x + 0.55, y])))
    .join('');
const flame = (x: number, y: number, size: number) =>
  [
    ['#e8352a', 1],
    ['#ff9a2a', 0.68],
    ['#ffe670', 0.36],
  ]
    .map(([color, part]) => {
      const s = size * Number(part);
      return withoutOutline(
        `${color}`,
        `M${rounded(x - s * 0.5)} ${rounded(y)}Q${rounded(x - s * 0.6)} ${rounded(y - s * 0.7)} ${rounded(x + s * 0.1)} ${rounded(y - s * 1.5)}Q${rounded(x + s * 0.1)} ${rounded(y - s * 0.9)} ${rounded(x + s * 0.42)} ${rounded(y - s * 0.9)}Q${rounded(x + s * 0.7)} ${rounded(y - s * 0.3)} ${rounded(x + s * 0.4)} ${rounded(y)}Z`,
      );
    })
    .join('');
const bolt = (x: number, y: number, size: number) =>
  outlined(
    '#ffe14a',
    polygon(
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

/** Arms on the left side of the octopus. The first one is in front of its head, the others behind it. */
const octopusArms = (() => {
  const arms = [
    limb(4, 0.7, [13, 20], [6, 22], [2.4, 18], [3.2, 13], [5.6, 13.2]),
    limb(4, 0.7, [13, 21], [7.5, 25], [2.6, 24.6], [1.2, 21.8], [2.8, 20.8]),
    limb(4.2, 0.8, [14, 22], [10, 27.4], [5, 30], [2.2, 28.6], [2.8, 26.8]),
  ].map((d) => outlined('#b92c4d', d));
  const firstArm = outlined('#e2455c', limb(4.4, 0.9, [15, 20.5], [13.2, 26], [9.4, 29.6], [6.6, 29.4], [7.2, 27.4]));
  const suckers = (
    [
      [4, 19.8, 0.55],
      [3, 17, 0.45],
      [4.4, 24.4, 0.5],
      [6.4, 28.2, 0.5],
      [13, 24.6, 0.7],
      [11.9, 26.8, 0.6],
      [10.2, 28.4, 0.5],
    ] as const
  ).map(([x, y, r]) => withoutOutline('#ffc2b0', ellipse(x, y, r)));
  return { behind: arms.join(''), before: firstArm + suckers.join('') };
})();

/** Changes to the icons. The keys are the names of the icons. */
const enemies: Readonly<Record<string, Beast>> = {
  rat: { front: angryEye(6.9, 11.6, 0.8) + fangs([3.4, 14, 1.4]) },
  bat: { front: angryEye(17.1, 19.5, 0.55) + angryEye(19.6, 17.2, 0.55) },
  crab: {
    front: mirrored(angryEye(19, 17.2, 1)) + withoutOutline('#7a0a2c', 'M12.6 22Q16 19.8 19.4 22Q16 23.4 12.6 22Z'),
  },
  scorpion: { front: mirrored(angryEye(18.5, 20.2, 0.95), 15.9) },
  spider: { front: mirrored(angryEye(17.9, 8.4, 0.8, '#ff6a5a')) },
  beetle: { front: mirrored(angryEye(18.7, 9.8, 0.85)) },
  snake: { front: angryEye(23.2, 5, 0.9) },
  snail: { front: angryEye(4.3, 3.8, 0.7) + angryEye(7.9, 3.8, 0.7) },
  squid: { front: mirrored(angryEye(18.7, 22.4, 0.95), 16.2) },
  badger: { front: angryEye(8.4, 18.4, 0.75) },
  ram: { front: angryEye(6.4, 8.6, 0.75) },
  leopard: { front: angryEye(5.6, 14.2, 0.75) + fangs([4, 17.6, 1.2]) },
  eagle: { front: angryEye(5.5, 13.5, 0.7) },
  rhinoceros: { front: angryEye(6.5, 17.4, 0.8) + outlined('#fff0cc', 'M2 21.4Q-0.4 17 1.6 12Q3 16.4 5.2 18.4Z') },
  gorilla: { front: angryEye(5.8, 6.1, 0.8) },
  kangaroo: { front: angryEye(6.4, 7.4, 0.7) },
  lobster: { front: mirrored(angryEye(17.8, 12.7, 0.8)) },
  ant: { front: angryEye(6.8, 11.9, 1.05) },
  skunk: { front: angryEye(7.7, 19, 0.8) },
  dragon: {
    front: angryEye(10.6, 8.3, 0.85) + fangs([5.4, 9.9, 1], [7.4, 9.9, 0.8]),
  },
  't-rex': {
    colors: { '#00d26a': '#d9502f', '#008463': '#8c2434' },
    back: spikes(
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
    front:
      outlined('#ffc98a', 'M6.8 12.4Q9.4 13.4 8.6 16.6Q9 21 13.6 23.9Q7.6 22.6 6.5 17.4Z') +
      outlined('#5a1024', 'M2 7.9L11.2 7.6Q11.6 9.4 9.6 9.9L2.3 10Z') +
      fangs([2.9, 7.8, 1.3], [4.5, 7.8, 1], [6.1, 7.8, 1.3], [7.7, 7.7, 1], [9.3, 7.7, 1.1]) +
      fangs([3.7, 10.1, -0.9], [5.3, 10.1, -1], [6.9, 10.1, -0.8], [8.5, 10, -0.8]) +
      angryEye(9.6, 5.9, 0.9) +
      withoutOutline('#5a1024', ellipse(3.3, 5.9, 0.5, 0.35)) +
      fangs([10.6, 29.9, -1], [12.2, 29.9, -1], [16.7, 29.9, -1], [18.3, 29.9, -1]),
  },
  sauropod: {
    colors: { '#00d26a': '#2fa3a8', '#008463': '#1d5f7c' },
    back: spikes(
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
    front:
      outlined('#bdf0d2', 'M5.3 8Q6.8 9 6.6 14Q6.4 19.4 9.4 21.4Q15 23.2 22.4 22.6L22 24L8 24Q5 22.4 5.2 19.6Z') +
      angryEye(6.1, 3.9, 0.72, '#fff27a') +
      withoutOutline('#17455e', 'M1.9 5.1L5.6 5.2L5.4 5.6L2.2 5.6Z'),
  },
  mammoth: {
    colors: { '#a56953': '#8a5a52', '#6d4534': '#573440', '#ffdea7': IVORY },
    back: spikes('#bfeaff', 4.2, [11, 6], [14, 4.4], [17.4, 4.6], [20, 7], [23.6, 7.6], [26.8, 9.8], [28.8, 13]),
    front:
      outlined(
        '#573440',
        'M12 22.4L13.4 26L14.8 23.4L16.4 26.8L18 23.6L20 26.4L21.6 23.4L23.4 25.6L25 22.6L27 25.4L29.9 21L29.9 19Q21 23 12 20.6Z',
      ) +
      outlined(IVORY, limb(2.6, 0.4, [9.6, 17.2], [7.6, 22], [3.4, 22.4], [1.2, 18], [1.6, 12.4])) +
      angryEye(8.2, 13, 1.05, '#9cf0ff'),
  },
  elephant: {
    colors: { '#9b9b9b': '#8c95b4', '#d3d3d3': '#c7cfe6', '#636363': '#535c80' },
    back: spikes('#6f7a9e', 4.4, [14, 6.2], [17.4, 6], [21, 6.2], [24, 7.6], [27, 10]),
    front:
      outlined(GOLD, 'M18.4 6.1Q27 6.4 29.6 12.6L29.6 19.4Q23.4 21.4 17.4 18.6Q20.6 12 18.4 6.1Z') +
      outlined('#b3273c', 'M19.8 7.2Q26.6 7.8 28.8 13L28.8 18.3Q23.6 19.8 18.9 17.8Q21.2 12.4 19.8 7.2Z') +
      outlined(GOLD, polygon([24.4, 10.6], [26.2, 13.4], [24.4, 16.2], [22.6, 13.4])) +
      outlined(GOLD, 'M2.3 9.4Q4 6.2 8 6L9.8 6L8.6 9.6Q5.6 9.4 4.2 12.4Z') +
      withoutOutline('#e2384a', ellipse(6.3, 8, 0.8)) +
      outlined(IVORY, limb(2.3, 0.3, [7.6, 17.2], [6.4, 20.6], [3, 21.4], [0.9, 18.4], [1.1, 14.6])) +
      angryEye(5.6, 13.2, 1, '#ffb03a'),
  },
  bison: {
    colors: { '#a56953': '#5d6cae', '#6d4534': '#2c3064', '#7d4533': '#3d4685', '#f9c23c': IVORY },
    back: spikes('#1e1f48', 2.4, [9, 7.6], [12, 6.2], [15, 6.2], [18, 7.4], [21.4, 9]),
    front:
      outlined(IVORY, limb(2.8, 0.3, [8.4, 10.8], [4.6, 11.4], [2, 8.6], [3, 4.2])) +
      outlined(IVORY, limb(2.8, 0.3, [8.4, 10.8], [11.4, 9], [11.6, 5.4], [9.2, 2.4])) +
      angryEye(5.6, 14.8, 0.9, '#ffe14a') +
      bolt(18.6, 16.6, 1.5) +
      bolt(24.2, 17.6, 1.15) +
      [10, 19.4, 26]
        .map((x) => withoutOutline('#ffe14a', polygon([x, 28.4], [x + 2, 28.4], [x + 2, 30], [x, 30])))
        .join(''),
  },
  tiger: {
    colors: { '#ff822d': '#d8432a', '#ff6723': '#a82430', '#212121': '#ffd24a', '#ffdea7': '#ffe9c4' },
    back: [
      [12.4, 15.6, 3.4],
      [15.8, 16, 4.4],
      [19.4, 16, 4.8],
      [23, 16, 4.2],
      [26.4, 16.4, 3.2],
      [29, 26.6, 2.8],
    ]
      .map(([x, y, size]) => flame(x, y, size))
      .join(''),
    front:
      withoutOutline('#1f1430', ellipse(2.7, 13.6, 0.8, 0.6)) +
      angryEye(5.8, 12.9, 0.85, '#fff27a') +
      fangs([3.4, 16, 1.9], [5.4, 16, 1.4]),
  },
  troll: {
    front: mirrored(angryEye(16.9, 11.2, 1, '#ff6a3a'), 14.7),
  },
  octopus: {
    whole:
      mirrored(octopusArms.behind) +
      outlined(
        '#e2455c',
        'M16 4.4Q25 4.4 25.2 12.6Q25.2 16 22.8 18.6Q22.6 22.6 16 22.8Q9.4 22.6 9.2 18.6Q6.8 16 6.8 12.6Q7 4.4 16 4.4Z',
      ) +
      mirrored(octopusArms.before) +
      [
        [10.2, 9.2, 0.9],
        [12.4, 7.2, 0.6],
        [21.4, 8.4, 1],
        [19.4, 6.6, 0.5],
      ]
        .map(([x, y, r]) => withoutOutline('#ff8d86', ellipse(x, y, r)))
        .join('') +
      mirrored(angryEye(19.6, 14.4, 1.35)) +
      outlined('#5a1024', 'M13.2 19.4Q16 17.6 18.8 19.4Q16 21.4 13.2 19.4Z') +
      outlined(GOLD, 'M9.6 7.4L8.4 1.7L12.4 4.2L16 1L19.6 4.2L23.6 1.7L22.4 7.4Q16 5.4 9.6 7.4Z') +
      withoutOutline('#e2384a', ellipse(16, 4.4, 0.9)) +
      withoutOutline('#4ac8ff', ellipse(11.6, 5.3, 0.6) + ellipse(20.4, 5.3, 0.6)),
  },
  // Statue made of meteorite, with a star as its heart
  moai: {
    whole:
      mirrored(
        outlined('#3a3568', polygon([11, 22], [15.4, 22], [15, 29.6], [8.2, 29.6], [8.6, 26])) +
          outlined('#57508f', polygon([3.6, 9.4], [8.4, 7.6], [11, 11], [9.4, 15.4], [4, 15.6], [1.8, 12.4])) +
          outlined('#3a3568', polygon([3, 15], [7.6, 15], [7, 20], [3, 20])) +
          outlined('#6a62a6', polygon([1.2, 19.4], [7.6, 19], [8.8, 23], [7, 27], [2.2, 27], [0.6, 23.4])) +
          withoutOutline('#7af0ff', polygon([3, 22], [4.4, 23.2], [3.8, 24.6], [5.4, 26], [3.2, 24.8], [3.6, 23.4])) +
          withoutOutline('#7af0ff', polygon([5, 10], [6.4, 11.4], [5.8, 12.6], [7.6, 14], [5, 12.8], [5.4, 11.6])),
      ) +
      outlined('#57508f', polygon([9, 9], [23, 9], [24.2, 14], [21, 22.6], [16, 24.4], [11, 22.6], [7.8, 14])) +
      outlined('#7d75ba', polygon([9, 9], [16, 9], [13, 13], [7.8, 14])) +
      outlined(
        '#6a62a6',
        polygon([11.4, 4], [14, 1.6], [18.4, 1.8], [20.8, 4.4], [20.2, 9.4], [17.6, 11.4], [14.4, 11.4], [11.8, 9.4]),
      ) +
      outlined('#8f87cc', polygon([11.4, 4], [9.2, 0.4], [14, 1.6]) + polygon([20.8, 4.4], [23, 0.6], [18.4, 1.8])) +
      mirrored(eye(13.6, 7, withoutOutline('#7af0ff', polygon([12.6, 5.8], [15.4, 7], [15, 8], [13, 7.6])))) +
      withoutOutline('#7af0ff', ellipse(16, 16.6, 4.4), 0.28) +
      outlined('#fff6c4', star(16, 16.6, 4)) +
      withoutOutline('#7af0ff', star(16, 16.6, 2)),
  },
  // Genie of a lamp
  ghost: {
    whole:
      outlined(
        '#8fd8ff',
        'M16 2Q25.4 2.6 26 13Q26.4 21 30 25.4Q26.4 25.4 25 24.4Q25 28 21.6 30Q21 27.4 19 26.4Q17 29.6 12.6 29.6Q13.6 27.4 12.2 25.6Q8.6 27.6 4.6 26.2Q7 23.6 6.4 13Q6.6 2.6 16 2Z',
      ) +
      withoutOutline('#e4f8ff', 'M15 4Q9 5 8.6 13Q8.8 20 8 23Q11.6 17 12 11Q12.4 6 15 4Z', 0.8) +
      mirrored(angryEye(18.7, 12.4, 1.2), 15.5) +
      outlined('#274a8c', 'M12.6 17.4Q15.4 15.8 18.4 17.4Q18 20.4 15.4 20.6Q13 20.4 12.6 17.4Z') +
      outlined('#8a5a2a', polygon([1.4, 14.4], [7.4, 14.4], [7.4, 15.6], [1.4, 15.6])) +
      outlined('#ffe670', polygon([2, 15.6], [6.8, 15.6], [6.2, 21], [2.6, 21])) +
      outlined('#8a5a2a', polygon([2, 21], [6.8, 21], [6, 22.4], [2.8, 22.4])) +
      flame(4.4, 20.6, 2),
  },
};
/** Returns the SVG path of a star with four points. */
function star(x: number, y: number, radius: number): string {
  const points = Array.from({ length: 8 }, (_, i): Point => {
    const [angle, r] = [(i * Math.PI) / 4, i % 2 ? radius * 0.34 : radius];
    return [x + r * Math.sin(angle), y - r * Math.cos(angle)];
  });
  return polygon(...points);
}

/**
 * Returns the SVG elements of an animal as an enemy. `name` is the name of its icon. Beaten enemies have crosses instead
 * of eyes.
 */
export function adaptToEnemy(name: string, icon: string, isBeaten = false): string {
  const enemy = enemies[name];
  if (!enemy) return icon;
  const { colors = {}, back = '', front = '', whole } = enemy;
  const body = whole ?? icon.replace(/#\w{6}/g, (color) => colors[color] ?? color);
  const drawing = `<g fill="none">${back}${body}${front}</g>`;
  return isBeaten ? crossOutEyes(drawing) : drawing;
}
