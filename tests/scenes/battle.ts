/*
 * Loads all art first, then builds the scene once and lets a single frame handler move it. The
 * handler derives positions and bar widths from the current time, so a slow frame causes a jump
 * but no drift. Actions run apart from it: each figure starts its next one when the last
 * completes. The rising numbers are the only objects created while the battle runs, and they
 * remove themselves.
 */
import { Bitmap, type Clip, Container, Ease, EventType, type Figure, getTimer, Tween } from '../../src/engine';
import { clips, figures, picture, sheet } from '../resources';

const ACTIONS = ['walk', 'atk1', 'stand', 'atk2', 'hit', 'atk3'];
const WIDTH = 720;
/** Background layers: name, y position, and their speed relative to the camera. */
const LAYERS = [
  ['sky', 0, 0],
  ['far', 260, 0.3],
  ['ground', 480, 1],
] as const;

/** A full battle: ten heroes with pets and health bars, spells, effects, rising numbers and a moving camera. */
export default async function battle(root: Container): Promise<void> {
  const heroes = await Promise.all(Array.from({ length: 10 }, (_, i) => figures(`figure/hero${i + 1}`)));
  const pets = await Promise.all(Array.from({ length: 4 }, (_, i) => figures(`figure/pet${i + 1}`)));
  const spells = await Promise.all(Array.from({ length: 4 }, (_, i) => figures(`skill/spell${i + 1}`)));
  const effects = await Promise.all(['jyzhEffect', 'btn_light', 'guide_quan', 'loading'].map(clips));
  const [frames, parts, nums] = await Promise.all(['comS9', 'comN1', 'nums_baoji'].map(sheet));
  const digits = Array.from({ length: 10 }, (_, i) => nums(`nums_baoji${i}_png`));

  const layers = await Promise.all(
    LAYERS.map(async ([name, y, parallax]) => {
      const layer = root.addChild(new Container());
      layer.y = y;
      const texture = await picture(`res4/scene/forest_${name}.png`);
      // Two copies side by side let the layer scroll without a gap. If the picture is 1000 wide
      // and the camera has moved 1250, the layer stands at -250 and the second copy begins at 750.
      for (const x of [0, texture.width]) layer.addChild(new Bitmap(texture)).x = x;
      return { layer, parallax, width: texture.width };
    }),
  );
  // Fighters, spells and effects share this container. The numbers have their own above it, so the
  // sorting of fighters never covers them.
  const field = root.addChild(new Container());
  const numbers = root.addChild(new Container());

  // The index runs on from heroes (0 to 9) to pets (10 to 13).
  const fighters = [...heroes, ...pets].map((make, i) => {
    const holder = field.addChild(new Container());
    const shadow = holder.addChild(new Bitmap(parts('comN1_shadow_png')));
    Object.assign(shadow, { x: -43, y: -19 });
    const figure = holder.addChild(make());
    // Only the figure is mirrored, not the holder, so the health bar still shrinks towards the
    // left.
    if (i % 2) figure.scaleX = -1;
    Object.assign(holder.addChild(new Bitmap(frames('comS9_ProgressBar_green_png'))), { x: -40, y: -200, width: 80 });
    const bar = holder.addChild(new Bitmap(frames('comS9_Progress_green_png')));
    Object.assign(bar, { x: -40, y: -200, width: 80 });
    return { holder, figure, bar, i };
  });
  const act = (figure: Figure, i: number) => figure.gotoAndPlay(ACTIONS[i % ACTIONS.length], 0, 1);
  for (const { figure, i } of fighters) {
    // Each figure has its own counter. Fighter 3 plays atk2, hit, atk3 and then walk, because
    // `act` wraps around after six actions.
    let actionIndex = i;
    figure.on(EventType.COMPLETE, () => act(figure, actionIndex++));
    act(figure, actionIndex++);
  }
  const flying = spells.flatMap((make, i) =>
    [0, 1].map((n) => {
      const spell = field.addChild(make());
      spell.play(n ? 'move' : 'effect1');
      return { spell, index: i * 2 + n };
    }),
  );
  effects.forEach((make, i) => {
    for (const n of [0, 1]) {
      const clip: Clip = field.addChild(make());
      Object.assign(clip, { x: 100 + i * 150 - 256, y: 700 + n * 200 - 256, blendMode: n ? 'add' : 'normal' });
      clip.play();
    }
  });

  let hits = 0;
  const hit = (x: number, y: number) => {
    const number = numbers.addChild(new Container());
    // The remainder is at most 89998, so the number always has five digits. The first hit shows
    // 17919. The sequence is the same in each run.
    for (const [i, digit] of [...String(10000 + ((hits * 7919) % 89999))].entries()) {
      number.addChild(new Bitmap(digits[+digit])).x = i * 24;
    }
    Object.assign(number, { x: x - 60, y: y - 180, scaleX: 1.6, scaleY: 1.6 });
    // Without the removal at the end, invisible numbers would pile up.
    Tween.get(number)
      .to({ scaleX: 1, scaleY: 1, y: y - 220 }, 200, Ease.circOut)
      .wait(200)
      .to({ y: y - 300, alpha: 0 }, 400)
      .call(() => number.removeFromParent());
  };

  root.on(EventType.ENTER_FRAME, () => {
    if (!root.stage) return;
    const now = getTimer();
    const camera = now / 10;
    for (const { layer, parallax, width } of layers) layer.x = -((camera * parallax) % width);
    for (const { holder, bar, i } of fighters) {
      // The holder stays between 60 and 660 across and between 700 and 1100 down, and the bar
      // between 0 and 80 wide.
      holder.x = WIDTH / 2 + Math.sin(now / 2000 + i) * 300;
      holder.y = 900 + Math.sin(now / 900 + i * 2) * 200;
      bar.width = 40 + Math.sin(now / 500 + i) * 40;
    }
    for (const { spell, index } of flying) {
      // Eight spells, 90 apart, spread evenly over the width of 720.
      spell.x = (now / 3 + index * 90) % WIDTH;
      spell.y = 700 + index * 50;
    }
    // Figures further down the screen cover those above.
    for (const { holder } of fighters.toSorted((a, b) => a.holder.y - b.holder.y)) field.addChild(holder);
    // Every second frame adds a number. `hits` is odd then, so only heroes with odd indexes are
    // hit: 13 gives hero 3. The sorting above works on a copy, so these indexes stay valid.
    if (++hits % 2) hit(fighters[hits % 10].holder.x, fighters[hits % 10].holder.y);
  });
}
