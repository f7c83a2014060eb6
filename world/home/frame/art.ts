import { type Colors, glow, type Pen, plate, shade, style, write } from '../../art/canvas';
import * as frames from '../../art/frames';
import { type Draw, type Family, inks, type Look, lettering, look, sliced } from '../../art/looks';
import { portrait } from '../../art/people';
import { drawThing, type Thing } from '../../art/things';

/** The buttons at the bottom of the screen, from left to right. */
const BOTTOM_BUTTONS: readonly (readonly [word: string, ...icon: Thing])[] = [
  ['主城', 'stone-tower', 'silver'],
  ['英雄', 'crested-helmet', 'orange'],
  ['背包', 'light-backpack', 'brown'],
  ['征战', 'crossed-swords', 'silver'],
  ['目标', 'scroll-quill', 'gold'],
  ['公会', 'knight-banner', 'red'],
  ['野外', 'treasure-map', 'green'],
];
const BATTLE_BUTTON = 4;
/** Centre of the round part of a button. */
const BUTTON_CENTRE = [52, 54] as const;

const BLUE: Colors = ['#5b8fe0', '#24478f', '#101f48'];
const RED: Colors = ['#ff9a6a', '#c23a2c', '#5c0f1c'];

/** Draws a disc of coloured enamel in a golden rim, lit from above. */
export function medallion(pen: Pen, x: number, y: number, radius: number, colors: Colors = BLUE): void {
  pen.save();
  pen.shadowColor = 'rgba(2,6,18,0.6)';
  pen.shadowBlur = 6;
  pen.shadowOffsetY = 3;
  frames.disc(pen, x, y, radius, style.edge);
  pen.restore();
  const rim = Math.max(3, radius * 0.1);
  frames.disc(pen, x, y, radius - 1.5, shade(pen, y - radius, y + radius, style.gold));
  frames.disc(pen, x, y, radius - 1.5 - rim, style.edge);
  const inner = radius - 3 - rim;
  frames.disc(pen, x, y, inner, glow(pen, x, y - inner * 0.35, inner * 1.35, colors));
  pen.save();
  pen.beginPath();
  pen.arc(x, y, inner, 0, Math.PI * 2);
  pen.clip();
  frames.disc(pen, x, y - inner * 0.95, inner * 1.05, 'rgba(255,255,255,0.12)');
  pen.restore();
}

const roundButton = (icon: Thing, colors?: Colors) =>
  look(73, 75, (pen) => {
    medallion(pen, 36, 36, 33, colors);
    drawThing(pen, icon, 36, 36, 42);
  });

/** Traces the outline of the bar at the top of the screen. On the left it is round around the portrait. */
function traceTopBar(pen: Pen, inset: number): void {
  const bottom = 88 - inset;
  const [x, y, radius] = [64, 69, 60 - inset];
  const half = Math.sqrt(radius ** 2 - (bottom - y) ** 2);
  pen.beginPath();
  // The path extends beyond the picture, so that the shadow does not fade towards the left and right edges.
  pen.moveTo(-20, -20);
  pen.lineTo(740, -20);
  pen.lineTo(740, bottom);
  pen.lineTo(x + half, bottom);
  pen.arc(x, y, radius, Math.atan2(bottom - y, half), Math.atan2(bottom - y, -half));
  pen.lineTo(-20, bottom);
  pen.closePath();
}

const topBar = look(720, 149, (pen) => {
  pen.save();
  pen.shadowColor = 'rgba(2,6,18,0.55)';
  pen.shadowBlur = 9;
  pen.shadowOffsetY = 4;
  pen.fillStyle = style.edge;
  traceTopBar(pen, 0);
  pen.fill();
  pen.restore();
  pen.fillStyle = shade(pen, 76, 128, style.gold);
  traceTopBar(pen, 1.5);
  pen.fill();
  pen.fillStyle = style.edge;
  traceTopBar(pen, 5);
  pen.fill();
  pen.fillStyle = shade(pen, 0, 84, ['#35569a', '#1e3568', '#14244b']);
  traceTopBar(pen, 6);
  pen.fill();
  pen.fillStyle = 'rgba(255,255,255,0.05)';
  pen.fillRect(0, 0, 720, 38);
  for (const [x, width, icon] of [
    [356, 142, ['two-coins', 'gold']],
    [566, 130, ['cut-diamond', 'blue']],
  ] as const) {
    drawRecess(pen, x, 44, width, 32);
    drawThing(pen, icon, x + 2, 60, 38);
  }
});
/** Draws a dark recess, in which the client shows a number. */
function drawRecess(pen: Pen, x: number, y: number, width: number, height: number): void {
  pen.fillStyle = 'rgba(160,190,245,0.28)';
  pen.beginPath();
  pen.roundRect(x, y + 1, width, height, height / 2);
  pen.fill();
  pen.fillStyle = shade(pen, y, y + height, ['#070d20', '#101c3c']);
  pen.beginPath();
  pen.roundRect(x, y, width, height - 0.5, height / 2);
  pen.fill();
}

/** A soft shadow behind the icons at the right edge of the screen. */
const columnShadow: Draw = (pen, w, h) => {
  for (let x = 0; x < w; x++) {
    const strength = 0.5 * Math.sin((Math.min(1, x / (w * 0.7)) * Math.PI) / 2) ** 2;
    const rgb = '10,20,48';
    pen.fillStyle = shade(pen, 0, h, [`rgba(${rgb},${strength})`, `rgba(${rgb},${strength})`, `rgba(${rgb},0)`]);
    pen.fillRect(x, 0, 1, h);
  }
};

const bottomBar = look(720, 79, (pen, w, h) => {
  frames.filled('#2f4f90', '#1b3163', '#0e1a38')(pen, w, h);
  pen.fillStyle = style.edge;
  pen.fillRect(0, 0, w, 6);
  pen.fillStyle = shade(pen, 1, 5, style.gold);
  pen.fillRect(0, 1, w, 4);
  // Separators between the buttons
  for (const x of [104, 200, 306, 416, 517, 613]) {
    pen.fillStyle = shade(pen, 12, h, ['rgba(4,8,22,0)', 'rgba(4,8,22,0.5)', 'rgba(4,8,22,0)']);
    pen.fillRect(x, 12, 1.5, h - 12);
    pen.fillStyle = shade(pen, 12, h, ['rgba(150,185,250,0)', 'rgba(150,185,250,0.22)', 'rgba(150,185,250,0)']);
    pen.fillRect(x + 1.5, 12, 1, h - 12);
  }
});

/** An icon of the home screen: a portrait with a name at the bottom. The client draws the round background. */
export const faceIcon = (card: string, name: string): Look =>
  look(76, 76, async (pen, w) => {
    const face = portrait(card, { hasSky: false });
    pen.save();
    pen.beginPath();
    pen.arc(39, 37, 31, 0, Math.PI * 2);
    pen.clip();
    pen.translate(9, 7);
    await face(pen, 60, 60);
    pen.restore();
    write(pen, name, w / 2, 66, w + 4, { ...inks.title, size: 20 });
  });

/** Pictures of the home screen: the bars at the top and at the bottom, and the round buttons. */
export const art: readonly Family[] = [
  [/^main_headBack/, () => topBar],
  [/^main_bottomBack_png/, () => bottomBar],
  [
    /^main_btn(\d)/,
    (_, n) =>
      look(104, 130, (pen, w) => {
        const [word, ...icon] = BOTTOM_BUTTONS[Number(n) - 1];
        const isFight = Number(n) === BATTLE_BUTTON;
        const [x, y] = BUTTON_CENTRE;
        medallion(pen, x, isFight ? y - 4 : y, isFight ? 46 : 37, isFight ? RED : BLUE);
        drawThing(pen, icon, x, isFight ? y - 4 : y, isFight ? 64 : 48);
        write(pen, word, w / 2, 109, w, { size: isFight ? 25 : 22, ...inks.title });
      }),
  ],
  [
    /^main_btnOn/,
    () =>
      look(104, 130, (pen, w, h) => {
        const [x, y] = BUTTON_CENTRE;
        pen.fillStyle = glow(pen, x, y, 52, ['rgba(255,226,140,1)', 'rgba(255,214,110,0.85)', 'rgba(255,200,80,0)']);
        pen.fillRect(0, 0, w, h);
      }),
  ],
  [/^main_icon_task/, () => roundButton(['checklist', 'gold'])],
  // Background of the icon at the left edge of the screen that shows which function opens next
  [
    /^gnyg_di02/,
    () =>
      look(97, 100, (pen, w, h) =>
        plate(pen, -14, 2, w + 13, h - 4, { radius: 14, fill: ['#35569a', '#16284f'], rim: style.gold, width: 3 }),
      ),
  ],
  [/^label_gnyg_jkq/, () => lettering(48, 28, '级开启', { ...inks.title, size: 15 })],
  // Icons that lead to the boss or a reward of the guild dungeon, or invite the player to join a guild
  [/^main_icon_20_/, () => roundButton(['minotaur', 'red'])],
  [/^main_icon_21_/, () => roundButton(['locked-chest', 'gold'])],
  [/^main_icon_30_/, () => roundButton(['knight-banner', 'blue'])],
  [/^main_fxIcon/, () => roundButton(['megaphone', 'orange'])],
  [/^main_paimaiIcon/, () => roundButton(['gavel', 'brown'])],
  [/^main_moreIconBack/, () => look(73, 75, (pen) => medallion(pen, 36, 36, 33))],
  [/^main_iconMoreSkin/, () => look(54, 54, (pen) => drawThing(pen, ['health-normal', 'gold'], 27, 27, 34))],
  [/^main_menu_bar/, () => sliced(110, 120, 0, 40, columnShadow)],
  // An arrow that points down. The client rotates it when it has to point up.
  [
    /^main_jiantou/,
    () =>
      look(64, 60, (pen) => {
        medallion(pen, 32, 30, 24);
        pen.strokeStyle = '#ffe9b0';
        pen.lineWidth = 5;
        pen.lineCap = pen.lineJoin = 'round';
        pen.beginPath();
        pen.moveTo(22, 26);
        pen.lineTo(32, 36);
        pen.lineTo(42, 26);
        pen.stroke();
      }),
  ],
  // Background of amounts, levels and names on the bar at the top of full screens
  [/^comS9_bg_3[34]_/, () => sliced(60, 36, 20, 12, (pen, w, h) => drawRecess(pen, 0, 0, w, h - 1))],
  [/^main_expBack/, () => lettering(50, 20, '经验', { ...inks.title, size: 18 })],
  // A speech bubble with its tail at the lower left. The text is a little below the centre of the picture.
  [
    /^xyc_yun/,
    () =>
      look(150, 110, (pen, w, h) => {
        pen.fillStyle = '#a67c3d';
        pen.beginPath();
        pen.moveTo(18, h - 18);
        pen.lineTo(10, h - 1);
        pen.lineTo(46, h - 18);
        pen.fill();
        pen.translate(0, 22);
        frames.bubble(pen, w, h - 36);
      }),
  ],
  [/^ffts_main_icon/, () => roundButton(['swap-bag', 'red'], RED)],
];

/**
 * Draws a bag for special offers, which moves up and down. `progress` of the animation is 0 to 1. The bag must not look
 * like a chest that can be opened.
 */
export function offer(pen: Pen, w: number, h: number, progress: number): void {
  drawThing(pen, ['swap-bag', 'red'], w / 2, h / 2 - 16 - 3 * Math.sin(progress * 2 * Math.PI), 62);
  write(pen, '特惠', w / 2, h / 2 + 20, w, { size: 22, fill: style.gold, edge: style.edge });
}
