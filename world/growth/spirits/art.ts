/*
 * Maps picture names to drawings through two lists of pairs, each a name pattern and a function
 * that returns the picture. The functions receive the match and then its captured groups, so
 * digits in a name can choose a star's colour or a spirit's portrait. Patterns are anchored only
 * at the start, so longer names match too. The two large backdrops are constants that their
 * entries return, while the other entries build a picture when called.
 */
import { glow, pseudoRandom, shade, symbol } from '../../art/canvas';
import * as frames from '../../art/frames';
import { disc, tree } from '../../art/land';
import { type Family, inks, lettering, look, thing } from '../../art/looks';
import { portrait } from '../../art/people';
import { drawThing } from '../../art/things';
import { spiritModel } from '../../content/ids';

const badge = frames.badge('blue');

export const art: readonly Family[] = [
  [/^jingling_star_0([12])/, (_, lit) => thing(30, 30, ['round-star', lit === '2' ? 'gold' : 'silver'])],
  [/^jingling_btn_chongbang/, () => thing(84, 84, ['podium', 'gold'], badge)],
  [/^jingling_btn_mibao/, () => thing(78, 78, ['treasure-map', 'brown'], badge)],
  [/^jingling_icon_pdjc/, () => thing(28, 28, ['linked-rings', 'teal'])],
  [/^jingling_icon_jncf/, () => thing(28, 28, ['fairy-wand', 'purple'])],
  [/^jingling_icon_zzjc/, () => thing(28, 28, ['shaking-hands', 'gold'])],
  [
    /^jingling_fazhen/,
    () =>
      look(150, 150, (pen, w) => {
        pen.strokeStyle = '#ffecaa';
        for (const [radius, width] of [
          [70, 4],
          [58, 2],
        ]) {
          pen.lineWidth = width;
          // Without a new path, the second stroke would go over the outer ring again.
          pen.beginPath();
          pen.arc(w / 2, w / 2, radius, 0, 2 * Math.PI);
          pen.stroke();
        }
        symbol(pen, 'star-formation', 30, 30, 90, ['#ffecaa', '#b98cff'], null);
      }),
  ],
  [/^label_jingling_yimanji/, () => lettering(220, 56, '已达最高', inks.title)],
];

/** A glade in the evening, with lights among the trees. */
const glade = look(720, 1280, (pen, w, h) => {
  pen.fillStyle = shade(pen, 0, 640, ['#142352', '#27508a', '#4aa39a']);
  pen.fillRect(0, 0, w, h);
  pen.fillStyle = glow(pen, w / 2, 330, 360, ['rgba(214,255,232,0.8)', 'rgba(120,230,200,0)']);
  pen.fillRect(0, 0, w, h);
  // Later rows are nearer, larger and lower, so they must be drawn over the earlier ones.
  for (const [row, leaves] of TREE_ROWS.entries()) {
    for (let i = 0; i < 7; i++) {
      const x = (i + 0.5 * (row % 2)) * (w / 6);
      // Keeps a clearing that widens towards the viewer: row 0 omits only the tree at x = 360, row
      // 1 those at 300 and 420, row 2 those at 240, 360 and 480.
      const nearMiddle = Math.abs(x - w / 2) < 90 + 60 * row;
      if (!nearMiddle) tree(pen, x, 400 + 34 * row, 150 + 60 * row, leaves, i % 2 === 0);
    }
  }
  pen.fillStyle = shade(pen, 420, 640, ['#3f8f6a', '#1f5a4a', '#143a3a']);
  pen.beginPath();
  // The ground is wider than the picture, so only its curved top edge shows, at y = 430 in the
  // middle.
  pen.ellipse(w / 2, 760, 620, 330, 0, 0, 2 * Math.PI);
  pen.fill();
  disc(
    pen,
    w / 2 + 5,
    468,
    150,
    glow(pen, w / 2 + 5, 468, 150, ['rgba(240,255,220,0.85)', 'rgba(160,240,200,0)']),
    0.3,
  );
  for (let i = 0; i < 26; i++) {
    const [x, y] = [pseudoRandom(`x ${i}`) * w, 120 + pseudoRandom(`y ${i}`) * 420];
    pen.fillStyle = glow(pen, x, y, 9, ['rgba(255,250,190,0.95)', 'rgba(255,240,150,0)']);
    // The square just encloses the glow of radius 9, which is transparent at its rim, so no
    // corners show.
    pen.fillRect(x - 9, y - 9, 18, 18);
  }
});
/** Colours of the rows of trees, from the farthest to the nearest. */
const TREE_ROWS = [
  ['#2f6f7a', '#1d4a58'],
  ['#2a7a62', '#174a40'],
  ['#1f5f4a', '#0f352e'],
] as const;

const light = look(512, 512, (pen, w) => {
  pen.fillStyle = glow(pen, w / 2, w / 2, 120, ['rgba(255,255,230,1)', 'rgba(255,220,120,0.6)', 'rgba(255,200,90,0)']);
  pen.fillRect(0, 0, w, w);
});

export const remote: readonly Family[] = [
  [/^jingling\/jinglingBg/, () => glade],
  [/^jingling\/upStepStar/, () => light],
  // Icons for fragments of spirits: the portrait with a jigsaw piece. The client adds such a piece to other fragments,
  // but not to these.
  [
    /^icon\/135(\d\d)/,
    (_, n) =>
      look(98, 103, async (pen) => {
        pen.save();
        pen.translate(17, 6);
        // Must finish before the jigsaw piece is drawn, which belongs on top and is placed without
        // the shift.
        await portrait(`${spiritModel(Number(n))}`, { hasSky: false })(pen, 80, 91);
        pen.restore();
        drawThing(pen, ['jigsaw-piece', 'teal'], 84, 18, 34);
      }),
  ],
  [/^jingling\/head_(\d+)/, (_, n) => look(100, 100, portrait(`${spiritModel(Number(n))}`, { hasSky: false }))],
];
