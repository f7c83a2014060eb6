import { combinationName } from '../battle/skills/names';
import { findCard } from '../content/cast';
import { findGood } from '../content/goods';
import { features } from '../game';
import { symbol } from './canvas';
import { fullCard } from './cards';
import { cataloguePicture } from './catalogue';
import * as frames from './frames';
import { chamber } from './halls';
import { type Family, inks, type Look, lettering, look } from './looks';
import { thingOf } from './marks';
import { isKnownCharacter, portrait } from './people';
import { lookOf } from './pictures';
import { isPiece, piece } from './pieces';
import { landscape, layers } from './scenery';
import { skillIcon } from './skills';
import { drawThing } from './things';

// Draws the single pictures, which the client loads from `res4/` instead of a sheet.

/** Light and dark colours of portrait frames, by the name of the frame. */
const METALS: Record<string, readonly [light: string, dark: string]> = {
  wood: ['#c99a63', '#5e3c1c'],
  silver: ['#eef3fb', '#74829c'],
  gold: ['#ffe39a', '#a06a1c'],
  jade: ['#b6f5b4', '#2c7a45'],
  amethyst: ['#e9c9ff', '#6c37a6'],
  ruby: ['#ffc3b5', '#a4232e'],
};
/** Colours behind portraits. */
const BACKS: Record<string, string> = { blue: '#29518f', green: '#2c6b52', red: '#8a3140' };

/** Looks of the single pictures. The patterns match "folder/name". */
const families: readonly Family[] = [
  ...features.flatMap((feature) => feature.remote ?? []),
  // Icons of items and heroes. The portrait of a hero has no sky, because the client shows the colour of his quality
  // behind it.
  [
    /^icon\/(\w+)/,
    (path, id) => {
      const good = findGood(Number(id));
      if (good?.sign || !isKnownCharacter(id))
        return look(98, 103, (pen) => drawThing(pen, thingOf(good, path), 49, 51, 86));
      // Leave space for the camp and location on the left and for the stars at the bottom.
      return look(98, 103, (pen) => {
        pen.translate(17, 6);
        return portrait(id, { hasSky: false })(pen, 80, 91);
      });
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
  // Portrait on the card of a hero in a fight. The bars for HP and anger cover its lower edge.
  [
    /^cardhead\/(.+)/,
    (_, name) =>
      look(136, 184, (pen) => {
        pen.translate(-7, 34);
        return portrait(name, { hasSky: false })(pen, 150, 150);
      }),
  ],
  [/^bigcard\/(.+)/, (_, name) => look(200, 298, fullCard(name, true))],
  [/^bigcard2\/(.+)/, (_, name) => look(764, 1100, fullCard(name, false))],
  // Portrait on the banner of a combination skill, which shows two heroes close together
  [
    /^composehead\/(.+)/,
    (_, name) =>
      look(300, 300, (pen) => {
        pen.translate(32, 51);
        return portrait(name, { hasSky: false })(pen, 184, 184);
      }),
  ],
  [
    /^composename\/(\d*)/,
    (_, n) => lettering(170, 56, combinationName(findCard(Math.floor(Number(n) / 10))), inks.fire),
  ],

  [/^piece\/words$/, cataloguePicture],
  [/^piece\/(\w+)/, (_, word) => piece(isPiece(word) ? word : 'stage', 480)],
  // Layers of scenes
  [
    /^scene\/(\w+_(sky|clouds|far|land|ground|front)\d*)$/,
    (_, name, layer) => {
      const [width, height, draw] = layers[layer];
      return look(width, height, (pen, w, h) => draw(pen, w, h, name));
    },
  ],
  [/banner/, (path) => look(680, 200, (pen, w, h) => landscape(pen, w, h, path))],
  [/\/(?:bg|back|beijing)[\w-]*$|_(?:bg|back)\d*$/i, background],
  [
    /fazhen|circle|quan/,
    () => look(420, 420, (pen) => symbol(pen, 'magic-swirl', 10, 10, 400, ['#ffecaa', '#ffaa50'], null)),
  ],
  [/(\w+)\/(.+)/, (_, folder, name) => doubled(lookOf(`${folder}_${name}_png`))],
];

function background(path: string): Look {
  return look(760, 1280, (pen, w, h) => chamber(pen, w, h, path));
}
/** Doubles the size of a look, because the client shows single pictures larger than those in sheets. */
const doubled = ({ width, height, draw }: Look): Look =>
  look(width * 2, height * 2, (pen) => {
    pen.scale(2, 2);
    return draw(pen, width, height);
  });

/**
 * Returns the look of a single picture by its path below `res4/`, or throws an error if the path does not say what to
 * draw. JPEG files (`isPhoto`) are drawn as backgrounds for a full screen if only the last family matches their path.
 */
export function singleLook(path: string, isPhoto: boolean): Look {
  const [names, lookOfFamily] = families.find(([names]) => names.test(path)) as Family;
  const result = lookOfFamily(path, ...(names.exec(path) as RegExpExecArray).slice(1));
  const isDescribed = names !== families.at(-1)?.[0];
  return isPhoto && !isDescribed ? background(path) : result;
}
