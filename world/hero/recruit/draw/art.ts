/*
 * Paints the recruiting pictures on a canvas: halls, pool pictures, tabs, letters and icons. The
 * two exported lists pair a file name pattern with a function that turns the matched name and its
 * groups into a `Look`. Halls and signs are made of gradients and simple shapes, with variation
 * from `pseudoRandom` keys. Pictures with heroes wait for each figure, because later layers must
 * cover earlier ones. Helpers that move, scale or clip the pen do so between `save` and `restore`,
 * so that the next layer starts from the old state.
 */
import { type Colors, glow, type Pen, pseudoRandom, shade, write } from '../../../art/canvas';
import { paintFigure } from '../../../art/figures';
import * as frames from '../../../art/frames';
import { type Draw, type Family, inks, type Look, lettering, look, stamp, thing } from '../../../art/looks';
import { campIcon } from '../../../art/marks';
import { halo, landscape } from '../../../art/scenery';
import { wordOf } from '../../../art/words';
import { card } from '../../../content/cast';
import { FREE_WAIT, LUCKY_DRAWS } from './tables';

const FULL_CIRCLE = Math.PI * 2;

// Halls: the backgrounds of the recruiting screens

/** Colours of the sky from top to bottom, and colour of the light. */
const HALLS: Readonly<Record<string, readonly [sky: Colors, rgb: string]>> = {
  beijing: [['#0b1540', '#21408f', '#4f7fd0', '#16265c'], '150,200,255'],
  beijing2: [['#050920', '#101c52', '#1d2f7a', '#070c26'], '120,170,255'],
  beijing_star4: [['#120a36', '#3d2384', '#8a4fd0', '#1a1040'], '214,160,255'],
  beijing_star5: [['#1e0f2c', '#7a4a1c', '#e8a53a', '#2a1526'], '255,220,130'],
  beijing_star6: [['#24081c', '#8a1f34', '#f0703a', '#2c0a1c'], '255,190,120'],
};

/** Draws a hall with pillars and a round magic sign on the floor. */
export const hall =
  (name: string): Draw =>
  (pen, w, h) => {
    // An unknown name gets the colours of `beijing`, but still has its own rays and stars, because
    // the name is part of their keys.
    const [sky, rgb] = HALLS[name] ?? HALLS.beijing;
    const [x, y] = [w / 2, h * 0.42];
    // The sky is opaque and covers the whole picture, so it must come first. The light is laid
    // over it.
    pen.fillStyle = shade(pen, 0, h, sky);
    pen.fillRect(0, 0, w, h);
    pen.fillStyle = glow(pen, x, y, w * 0.85, [`rgba(${rgb},0.6)`, `rgba(${rgb},0.16)`, `rgba(${rgb},0)`]);
    pen.fillRect(0, 0, w, h);
    for (let i = 0; i < 18; i++) {
      const at = (i / 18) * FULL_CIRCLE + 0.1;
      // Half the angle of a ray, 0.03 to 0.08 radians. Rays start about 0.35 radians apart, so
      // even two of the widest leave a gap.
      const half = 0.03 + 0.05 * pseudoRandom(`${name} ray ${i}`);
      pen.fillStyle = glow(pen, x, y, h * 0.75, [`rgba(${rgb},0.24)`, `rgba(${rgb},0)`]);
      pen.beginPath();
      pen.moveTo(x, y);
      pen.arc(x, y, h * 0.75, at - half, at + half);
      pen.fill();
    }
    for (let i = 0; i < 130; i++) {
      // The cube makes most stars small: a random value of 0.5 gives a size of 1.1, and only
      // values near 1 come close to 3.2.
      const size = 0.8 + 2.4 * pseudoRandom(`${name} size ${i}`) ** 3;
      const strength = 0.25 + 0.6 * pseudoRandom(`${name} light ${i}`);
      frames.disc(
        pen,
        pseudoRandom(`${name} x ${i}`) * w,
        pseudoRandom(`${name} y ${i}`) * h * 0.8,
        size,
        `rgba(255,255,255,${strength})`,
      );
    }
    // Depth 0 is the outermost and largest pair. In a hall 760 wide, the pairs stand 362, 310 and
    // 258 from the middle, and become shorter and narrower inwards, which makes the hall look
    // deep.
    for (const [depth, side] of [0, 1, 2].flatMap((n) => [[n, -1] as const, [n, 1] as const])) {
      pillar(
        pen,
        x + side * (w * 0.5 - 18 - depth * 52),
        90 + depth * 70,
        h * 0.8 - depth * 36,
        50 - depth * 10,
        sky,
        rgb,
      );
    }
    // The floor must follow the pillars, because it hides their lower ends. At 760 by 1280 the
    // outer pillars reach down to 1024, while the edge of the floor is at about 940 there.
    floor(pen, w, h, sky, rgb);
  };

function pillar(pen: Pen, x: number, top: number, bottom: number, width: number, sky: Colors, rgb: string): void {
  // `x` is the middle of the pillar. The brightest colour lies left of it, at 35% of the width, so
  // that the pillar looks round.
  const across = pen.createLinearGradient(x - width / 2, 0, x + width / 2, 0);
  for (const [at, color] of [
    [0, sky[0]],
    [0.35, sky[1]],
    [1, sky[0]],
  ] as const)
    across.addColorStop(at, color);
  pen.fillStyle = across;
  pen.fillRect(x - width / 2, top, width, bottom - top);
  // Each bar has its upper edge and the width by which it exceeds the pillar, half of it on either
  // side.
  for (const [y, more] of [
    [top, 14],
    [top + 16, 6],
    [bottom - 18, 14],
  ]) {
    pen.fillStyle = shade(pen, y, y + 12, ['#ffe7ac', '#a8702c']);
    pen.fillRect(x - (width + more) / 2, y, width + more, 10);
  }
  // A light above the pillar. The square has the radius of the glow on each side of its centre, so
  // the glow is not cut off.
  pen.fillStyle = glow(pen, x, top - 8, width * 1.1, ['rgba(255,255,255,0.95)', `rgba(${rgb},0.6)`, `rgba(${rgb},0)`]);
  pen.fillRect(x - width * 1.1, top - 8 - width * 1.1, width * 2.2, width * 2.2);
}

/** Draws the floor, with the magic sign on which the heroes appear. */
function floor(pen: Pen, w: number, h: number, sky: Colors, rgb: string): void {
  const top = h * 0.7;
  pen.fillStyle = shade(pen, top, h, [sky[1], sky[0]]);
  pen.beginPath();
  // The ellipse is almost twice as wide as the picture, so only a gentle curve of its upper edge
  // is visible. Its centre lies one vertical radius below `top`.
  pen.ellipse(w / 2, top + 330, w * 0.95, 330, 0, 0, FULL_CIRCLE);
  pen.fill();
  pen.save();
  // Move first, then scale. In the opposite order, the scale would also shrink the distance from
  // the top. The factor 0.3 turns the sign of radius 300 into an ellipse 600 wide and 180 high, as
  // if it lay on the floor.
  pen.translate(w / 2, top + 130);
  pen.scale(1, 0.3);
  pen.fillStyle = glow(pen, 0, 0, 360, [`rgba(${rgb},0.75)`, `rgba(${rgb},0.25)`, `rgba(${rgb},0)`]);
  pen.fillRect(-360, -360, 720, 720);
  magicSign(pen, 300, rgb, 0.85);
  pen.restore();
}

/** Draws a round magic sign: rings with runes and a star between them. */
function magicSign(pen: Pen, radius: number, rgb: string, strength = 1): void {
  // The sign is drawn around the origin, so callers must first move the origin to its centre.
  // Sizes are fractions of `radius`. `strength` weakens all inks alike: 0.9 becomes 0.765 on the
  // floor.
  const ink = (alpha: number) => `rgba(${rgb},${alpha * strength})`;
  const ring = (r: number, width: number, alpha: number) => {
    pen.lineWidth = width;
    pen.strokeStyle = ink(alpha);
    pen.beginPath();
    pen.arc(0, 0, r, 0, FULL_CIRCLE);
    pen.stroke();
  };
  ring(radius * 0.98, radius * 0.014, 0.9);
  ring(radius * 0.93, radius * 0.006, 0.7);
  ring(radius * 0.76, radius * 0.012, 0.9);
  ring(radius * 0.36, radius * 0.01, 0.8);
  // 24 runes, one every 15 degrees, each made of three random strokes between the rings at 0.76
  // and 0.93. The keys contain no hall name, so all signs share the same runes. Saving and
  // restoring for each rune keeps the rotations from adding up.
  for (let i = 0; i < 24; i++) {
    pen.save();
    pen.rotate((i / 24) * FULL_CIRCLE);
    pen.strokeStyle = ink(0.95);
    pen.lineWidth = radius * 0.012;
    const [low, high] = [radius * 0.8, radius * 0.89];
    pen.beginPath();
    for (let stroke = 0; stroke < 3; stroke++) {
      const at = (place: string) => pseudoRandom(`rune ${i} ${stroke} ${place}`);
      pen.moveTo((at('a') - 0.5) * radius * 0.09, low + at('b') * (high - low));
      pen.lineTo((at('c') - 0.5) * radius * 0.09, low + at('d') * (high - low));
    }
    pen.stroke();
    pen.restore();
  }
  // Two triangles, the second turned by 60 degrees (`turn` is 30 and is doubled below), form a
  // star with six points.
  for (const turn of [0, FULL_CIRCLE / 12]) {
    pen.strokeStyle = ink(0.75);
    pen.lineWidth = radius * 0.01;
    pen.beginPath();
    // The fourth point equals the first and closes the triangle.
    for (let i = 0; i <= 3; i++) {
      const at = turn * 2 + (i / 3) * FULL_CIRCLE - FULL_CIRCLE / 4;
      pen[i ? 'lineTo' : 'moveTo'](Math.cos(at) * radius * 0.75, Math.sin(at) * radius * 0.75);
    }
    pen.stroke();
  }
  for (let i = 0; i < 6; i++) {
    // The same radius and 60-degree steps as the corners of the triangles, so a disc sits on each
    // point of the star.
    const at = (i / 6) * FULL_CIRCLE - FULL_CIRCLE / 4;
    frames.disc(pen, Math.cos(at) * radius * 0.75, Math.sin(at) * radius * 0.75, radius * 0.045, ink(0.95));
  }
}
/** A magic sign that turns behind the recruited heroes. */
const circle = (size: number, rgb: string): Look =>
  look(size, size, (pen, w) => {
    pen.translate(w / 2, w / 2);
    pen.fillStyle = glow(pen, 0, 0, w / 2, [`rgba(${rgb},0.3)`, `rgba(${rgb},0.12)`, `rgba(${rgb},0)`]);
    pen.fillRect(-w / 2, -w / 2, w, w);
    // Set only after the background has been filled, so that just the lines of the sign cast this
    // glow. The margin of 10 below leaves room for it.
    pen.shadowColor = `rgba(${rgb},1)`;
    pen.shadowBlur = 12;
    magicSign(pen, w / 2 - 10, rgb);
  });

// Pools

/**
 * Recruiting pools by id. `cards` are the heroes on the pictures of the pool. `country` and `name` are the landscape
 * and the text on its tab. Pools 4 and 5 are on the tab of pool 3.
 */
const POOLS: Readonly<Record<string, readonly [cards: readonly number[], country: string, name: string]>> = {
  1: [[105, 303, 204], 'forest', '友情招募'],
  2: [[111, 311, 403], 'dusk', '高级招募'],
  3: [[109, 110, 111], 'city', '阵营招募'],
  4: [[209, 210, 211], 'dusk', ''],
  5: [[309, 310, 311], 'lava', ''],
};

/**
 * Shared by pools 2 to 5. Pool 1 lacks these lines because the server adds no score for its draws.
 */
const SCORE = ['高级招募和阵营招募每次得1积分', '积满后必得左下角的英雄'];
/** Texts on the large picture of each pool: its advantages, and rules that the buttons do not show. */
const POOL_TEXTS: Readonly<Record<string, readonly string[]>> = {
  1: [`免费招募每次间隔${FREE_WAIT / 60}分钟`],
  2: [...SCORE, '“限时招募”更易得本周英雄，但没有积分'],
  3: SCORE,
  4: SCORE,
  5: SCORE,
};

/** Draws three heroes. The last one is larger and stands in front of the others. */
async function trio(pen: Pen, cards: readonly number[], x: number, y: number, size: number): Promise<void> {
  // There are places for three heroes only; a fourth id would fail here. Each place has a shift to
  // the side, a shift down and a scale. At size 1, the outer two stand 118 to the side and 28.8
  // higher.
  for (const [i, id] of cards.entries()) {
    const [dx, dy, s] = [
      [-1, -0.16, 0.8],
      [1, -0.16, 0.8],
      [0, 0, 1.1],
    ][i];
    halo(pen, x + dx * 118 * size, y - (90 - dy * 180) * size * s, 110 * size * s);
    await paintFigure(pen, card(id).figure, x + dx * 118 * size, y + dy * 180 * size, size * s);
  }
}
/** Picture on the tab for all pools of one type. `type` is also the id of the first of these pools. */
const banner = (type: string): Look =>
  look(340, 146, async (pen, w, h) => {
    const [cards, country, name] = POOLS[type];
    pen.beginPath();
    pen.roundRect(2, 2, w - 4, h - 4, 14);
    // The clip keeps the landscape, the heroes and the dark gradient inside the rounded corners.
    pen.save();
    pen.clip();
    landscape(pen, w, h, country);
    await trio(pen, cards, 232, 142, 0.62);
    pen.fillStyle = shade(pen, h * 0.55, h, ['rgba(8,14,40,0)', 'rgba(8,14,40,0.85)']);
    pen.fillRect(0, 0, w, h);
    pen.restore();
    pen.lineWidth = 4;
    pen.strokeStyle = shade(pen, 0, h, ['#fff0c0', '#e9b95c', '#a8702c']);
    pen.stroke();
    write(pen, name, type === '1' ? 206 : 96, h - 30, 170, { size: 36, ...inks.fire });
  });

// Parts of the hero cards

/** Colours of the letters that show the quality of a hero, and colour of the light behind the letters. */
const LETTER_COLORS: Readonly<Record<string, readonly [Colors, string]>> = {
  A: [['#f7e4ff', '#c77af5', '#7a30b8'], '200,120,255'],
  S: [['#fffbe0', '#ffc94a', '#d8761a'], '255,200,90'],
  SS: [['#fff4d0', '#ff9a3a', '#d2401a'], '255,150,60'],
  SSS: [['#fff6c8', '#ff5a5a', '#b0122e'], '255,100,80'],
};
const quality = (letter: string): Look =>
  look(190, 130, (pen, w, h) => {
    // Letters without an entry, such as B and C, use the colours of S.
    const [fill, rgb] = LETTER_COLORS[letter] ?? LETTER_COLORS.S;
    pen.fillStyle = glow(pen, w / 2, h / 2, h / 2, [`rgba(${rgb},0.7)`, `rgba(${rgb},0.2)`, `rgba(${rgb},0)`]);
    pen.fillRect(0, 0, w, h);
    // Slants the letter to the right. At half height the slant moves it left by 10.4, and the
    // shift of 10 makes up for that, so it stays in the middle.
    pen.transform(1, 0, -0.16, 1, 10, 0);
    write(pen, letter, w / 2, h / 2, w - 20, { size: 104, fill, edge: '#2a0c10', width: 12 });
  });

/** An icon on a round blue badge with a golden edge. */
const roundIcon = (sign: Parameters<typeof thing>[2]): Look => thing(78, 78, sign, frames.badge('blue'));
// By camp
const CAMP_NAMES = ['', '曙光', '永夜', '混沌'];
/**
 * Indexed by camp number. The empty first entry stands for 0, which means no camp.
 */
const CAMP_LANDSCAPES = ['', 'city', 'dusk', 'lava'];

/** Pictures by file name. Event recruiting (`jyzh`) uses the same halls. */
export const recruitPictures: readonly Family[] = [
  [/^(?:zhaomu|jyzh)\/(beijing\w*)$/, (_, name) => look(760, 1280, hall(name.replace('_low', '')))],
  [/^(?:zhaomu|jyzh)\/fazhen_star4$/, () => circle(548, '200,140,255')],
  [/^(?:zhaomu|jyzh)\/fazhen_star5_1$/, () => circle(596, '255,214,110')],
  [/^(?:zhaomu|jyzh)\/fazhen_star5_2$/, () => circle(400, '255,240,190')],
  [
    /^zhaomu\/pool(\d)$/,
    (_, id) =>
      look(720, 600, async (pen) => {
        // Leave room for the buttons on the right.
        await trio(pen, POOLS[id][0], 328, 560, 1.55);
        // Lines are 40 apart, from 120 downwards. They are written after the heroes, so they stay
        // readable where both overlap.
        for (const [i, line] of (POOL_TEXTS[id] ?? []).entries())
          write(pen, line, 355, 120 + 40 * i, 480, { size: 26, ...inks.title });
      }),
  ],
];

/**
 * These patterns are open at the end, unlike those above, so a name may go on after the match. The
 * letter pattern stops at the first `_png`: `zhaomu_jibie_SSS_png` gives `SSS`.
 */
export const art: readonly Family[] = [
  [/^zhaomu3_banner_([123])/, (_, type) => banner(type)],
  [/^zhaomu_jibie_(\w+?)_png/, (_, letter) => quality(letter)],
  [
    /^zhaomu_camp_tab([123])/,
    (_, n) =>
      look(200, 270, async (pen, w, h) => {
        // Called once for the clip and again for the border, because the canvas has a single
        // current path, and `restore` does not bring back an earlier one.
        const edge = () => {
          pen.beginPath();
          pen.roundRect(3, 3, w - 6, h - 6, 16);
        };
        edge();
        pen.save();
        pen.clip();
        landscape(pen, w, h, CAMP_LANDSCAPES[Number(n)]);
        // Camp 2 gives hero 211. These are the heroes who stand in front in the pictures of pools
        // 3 to 5.
        const best = card(Number(`${n}11`));
        halo(pen, w / 2, h * 0.5, 110);
        await paintFigure(pen, best.figure, w / 2 - 8, h - 40, 1.15);
        pen.fillStyle = shade(pen, h * 0.6, h, ['rgba(8,14,40,0)', 'rgba(8,14,40,0.9)']);
        pen.fillRect(0, 0, w, h);
        pen.restore();
        edge();
        // Half of the line, 2.5, lies outside the path. The path is 3 from the edge, so the border
        // is not cut off.
        pen.lineWidth = 5;
        pen.strokeStyle = shade(pen, 0, h, ['#fff0c0', '#e9b95c', '#a8702c']);
        pen.stroke();
      }),
  ],
  [/^zhaomu_camp_s(\d)/, (_, n) => campIcon(n, 84)],
  [/^label_zhaomu_camp([123])/, (_, n) => lettering(100, 34, CAMP_NAMES[Number(n)], inks.title)],
  [/^zhaomu_help/, () => roundIcon(['info', 'blue'])],
  [/^zhaomu_tujian/, () => roundIcon(['white-book', 'gold'])],
  [/^zhaomu_zhenrong/, () => roundIcon(['three-friends', 'green'])],
  [/^zhaomu_chongbang/, () => roundIcon(['podium-winner', 'orange'])],
  [/^zhaomu_daze/, () => stamp('优惠')],
  [/^label_btn_zhaomu10/, (name) => lettering(140, 64, wordOf(name), { ...inks.button, size: 27 })],
  [/^label_zhaomu_klq/, () => lettering(98, 44, '点图领取', inks.fire)],
  [/^label_zhaomu_rateup/, () => lettering(320, 40, `前${LUCKY_DRAWS}次高品质概率翻倍`, inks.fire)],
  [
    /^zhaomu_shade/,
    () =>
      look(38, 58, (pen, w, h) => {
        // Transparent at the top, so the shade begins without a visible edge.
        pen.fillStyle = shade(pen, 0, h, ['rgba(8,10,34,0)', 'rgba(8,10,34,0.82)', 'rgba(8,10,34,0.94)']);
        pen.fillRect(0, 0, w, h);
      }),
  ],
];
