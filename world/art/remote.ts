import { jointName } from '../battle/skills/names';
import { findCard } from '../content/cast';
import { findGood } from '../content/goods';
import { forge } from '../hero/equipment/art';
import { skyPicture } from '../hero/growth/beyond/art';
import { recruitPictures } from '../hero/recruit/draw/art';
import { eventPictures } from '../hero/recruit/event/art';
import { lineUpPictures } from '../hero/recruit/lineups/art';
import { targetPictures } from '../hero/recruit/target/art';
import { hall } from '../hero/screens/art';
import { entrancePictures } from '../home/entrances/art';
import { passages } from '../home/guide/art';
import { tipPictures } from '../home/push/art';
import { quickFightPictures } from '../scene/quickfight/art';
import { goalPicture } from '../tasks/goals/art';
import { passBanner } from '../tasks/pass/art';
import { figure as art, shade, symbol, write } from './canvas';
import { fullCard } from './cards';
import { paintFigure } from './figures';
import * as frames from './frames';
import { type Family, inks, type Look, lettering, look } from './looks';
import { thingOf } from './marks';
import { isKnown, portrait } from './people';
import { lookOf } from './pictures';
import { arrivalScene, creationScene, landscape, layers, loginScene } from './scenery';
import { skillIcon } from './skills';
import { drawThing } from './things';

const HEALTH = [
  '抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。',
  '适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。',
];

/** Rims of portraits: light and dark. */
const METALS: Record<string, readonly [light: string, dark: string]> = {
  wood: ['#c99a63', '#5e3c1c'],
  silver: ['#eef3fb', '#74829c'],
  gold: ['#ffe39a', '#a06a1c'],
  jade: ['#b6f5b4', '#2c7a45'],
  amethyst: ['#e9c9ff', '#6c37a6'],
  ruby: ['#ffc3b5', '#a4232e'],
};
const BACKS: Record<string, string> = { blue: '#29518f', green: '#2c6b52', red: '#8a3140' };

/** A window with a view of the country in its upper part. */
function poster(width: number, height: number, view: number): (path: string) => Look {
  return (path) =>
    look(width, height, async (pen, w, h) => {
      await frames.windowFrame(pen, w, h);
      pen.beginPath();
      pen.roundRect(16, 16, w - 32, view, 8);
      pen.clip();
      pen.translate(16, 16);
      landscape(pen, w - 32, view, path);
    });
}

/** By "folder/name". */
const families: readonly Family[] = [
  // Icons and portraits; cards show the colour of their grade behind a person
  [
    /^icon\/(\w+)/,
    (path, id) => {
      const good = findGood(Number(id));
      if (good?.sign || !isKnown(id)) return look(98, 103, (pen) => drawThing(pen, thingOf(good, path), 49, 51, 86));
      return look(98, 103, portrait(id, { hasSky: false }));
    },
  ],
  [/^skillicon\/(\w+)/, (_, name) => skillIcon(name)],
  [
    /^head\/frame_(\w+)/,
    (_, metal) =>
      look(120, 120, (pen, w) => {
        const [light, dark] = METALS[metal] ?? METALS.gold;
        pen.lineWidth = 9;
        pen.strokeStyle = dark;
        pen.arc(w / 2, w / 2, 52, 0, 2 * Math.PI);
        pen.stroke();
        pen.lineWidth = 4;
        pen.strokeStyle = light;
        pen.stroke();
        for (const [x, y] of [
          [w / 2, 8],
          [w / 2, w - 8],
        ])
          frames.diamond(pen, x, y, 8, light);
      }),
  ],
  [
    /^head\/back_(\w+)/,
    (_, color) => look(100, 100, (pen, w) => frames.disc(pen, w / 2, w / 2, w / 2, BACKS[color] ?? BACKS.blue)),
  ],
  [/^head\/(.+)/, (_, name) => look(100, 100, portrait(name))],
  // Stands on a card whose lower edge is covered
  [
    /^cardhead\/(.+)/,
    (_, name) =>
      look(136, 184, (pen) => {
        pen.translate(-7, 34);
        return portrait(name, { hasSky: false })(pen, 150, 150);
      }),
  ],
  [/^bigcard\/(.+)/, (_, name) => look(400, 576, fullCard(name, true))],
  [/^bigcard2\/(.+)/, (_, name) => look(400, 576, fullCard(name, false))],
  // Two of them stand close together in a banner
  [
    /^composehead\/(.+)/,
    (_, name) =>
      look(300, 300, (pen) => {
        pen.translate(36, 20);
        return portrait(name, { hasSky: false })(pen, 220, 220);
      }),
  ],
  [/^composename\/(\d*)/, (_, n) => lettering(170, 56, jointName(findCard(Math.floor(Number(n) / 10))), inks.fire)],

  // Before the game
  [/^login\/server$/, () => look(720, 1280, loginScene)],
  [/^createrole\/bg$/, () => look(720, 1280, creationScene)],
  [/^login\/game$/, () => look(720, 1280, arrivalScene)],
  [
    /^login\/server2$/,
    () =>
      look(498, 64, (pen, w) => {
        const ink = { size: 17, fill: ['#e9dfc8'], edge: '#0a1228', width: 3 };
        for (const [i, line] of HEALTH.entries()) write(pen, line, w / 2, 18 + i * 27, w, ink);
      }),
  ],
  // Covers what is left over beside the content, which its upper edge touches
  [
    /^login\/main_bottomBack2$/,
    () =>
      look(720, 240, async (pen, w, h) => {
        await frames.bottomBar(pen, w, h);
        for (let x = 20; x < w; x += 40) frames.diamond(pen, x, 30, 9, 'rgba(233,185,92,0.16)');
      }),
  ],

  // Before the first battle: what has come over the land
  [
    /^xinshou\/xinshou1$/,
    () =>
      look(760, 1280, async (pen, w, h) => {
        layers.sky[2](pen, w, h, 'dusk_sky');
        pen.translate(0, 470);
        layers.far[2](pen, w, 520, 'lava_far');
        pen.translate(0, 180);
        layers.ground[2](pen, w, 900, 'lava_ground');
        pen.translate(0, -650);
        pen.fillStyle = shade(pen, 0, h, ['rgba(20,6,30,0.1)', 'rgba(255,90,20,0.3)', 'rgba(20,4,16,0.85)']);
        pen.fillRect(0, 0, w, h);
        pen.shadowColor = 'rgba(255,120,30,0.9)';
        pen.shadowBlur = 60;
        pen.drawImage(await art('dragon', 1024), 60, 190, 640, 640);
        pen.shadowBlur = 0;
        await paintFigure(pen, 'mage-hedi', 130, 1090, 1.1);
        await paintFigure(pen, 'prince-mailian', 400, 1100, 1.1);
        await paintFigure(pen, 'guard-maidun', 265, 1140, 1.35);
      }),
  ],

  // Scenes and the pictures of single features
  [
    /^scene\/(\w+_(sky|clouds|far|land|ground|front)\d*)$/,
    (_, name, layer) => {
      const [width, height, draw] = layers[layer];
      return look(width, height, (pen, w, h) => draw(pen, w, h, name));
    },
  ],
  [/^share\/bg$/, poster(680, 760, 210)],
  [/^fxyl\/yqpj_bg$/, poster(660, 680, 340)],
  [/^haiwai\//, poster(660, 690, 658)],
  [
    /^fxyl\/fxyl_bg_/,
    (path) =>
      look(694, 280, (pen, w, h) => {
        pen.beginPath();
        pen.roundRect(0, 0, w, h, 14);
        pen.clip();
        landscape(pen, w, h, path);
      }),
  ],
  [/^share\/share_\d/, (path) => look(500, 400, (pen, w, h) => landscape(pen, w, h, path))],
  [
    /^share\/share_ren_(\d)/,
    (_, step) =>
      look(200, 220, async (pen) => {
        pen.drawImage(await art('backhand-index-pointing-up-light'), 10, 20 - 16 * Number(step), 180, 180);
      }),
  ],
  [/^kszd\/bg_(\d)$/, (_, n) => quickFightPictures[Number(n) - 1]],
  [/^xinshou\/guochang(\d)$/, (_, n) => passages[Number(n) - 1]],
  [/^herosanta\/(\w+)/, (_, name) => skyPicture(name)],
  [/^aimtask\/(bg_02|5-\d|main_icon_\d|eff_item)$/, (_, name) => goalPicture(name)],
  [/^dailyact\/bg$/, poster(670, 860, 360)],
  [/^eqm\/bg$/, () => look(760, 1280, forge)],
  [/^(?:hero|herobook)\/(bg\w*|back1)$/, (_, name) => look(760, 1280, hall(name))],
  [/^herohouse\/(bg\w*)$/, (_, name) => look(760, 1280, hall(name))],
  [/^hero\/zuheji$/, (path) => look(560, 290, (pen, w, h) => landscape(pen, w, h, path))],
  ...recruitPictures,
  ...eventPictures,
  ...targetPictures,
  ...lineUpPictures,
  ...tipPictures,
  ...entrancePictures,
  passBanner,
  [/banner/, (path) => look(680, 200, (pen, w, h) => landscape(pen, w, h, path))],
  [/\/(?:bg|back|beijing)[\w-]*$|_(?:bg|back)\d*$/i, background],
  [
    /fazhen|circle|quan/,
    () => look(420, 420, (pen) => symbol(pen, 'magic-swirl', 10, 10, 400, ['#ffecaa', '#ffaa50'], null)),
  ],
  [/(\w+)\/(.+)/, (_, folder, name) => doubled(lookOf(`${folder}_${name}_png`))],
];

function background(path: string): Look {
  return look(760, 1280, (pen, w, h) => landscape(pen, w, h, path));
}
/** Alone, things are shown larger than in a row of others. */
const doubled = ({ width, height, draw }: Look): Look =>
  look(width * 2, height * 2, (pen) => {
    pen.scale(2, 2);
    return draw(pen, width, height);
  });

/** The look of a picture that lies alone in a file below `res4/`, by its folder and name; photos cover the screen. */
export function singleLook(path: string, isPhoto: boolean): Look {
  const [names, make] = families.find(([names]) => names.test(path)) as Family;
  const found = make(path, ...(names.exec(path) as RegExpExecArray).slice(1));
  return isPhoto && names === families.at(-1)?.[0] ? background(path) : found;
}
