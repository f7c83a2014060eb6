/*
 * Shows one striped picture in many variants, so that faults in filters, blending or transforms
 * can be seen side by side. The upper rows vary colour and alpha, on single pictures and on
 * containers, and the middle row varies the geometry around marked points. Last comes a snapshot
 * of the scene itself, so it must follow whatever it should contain.
 */
import { Bitmap, ColorMatrix, Container, Shape, stage, Texture } from '../../src/engine';
import { addLabel, addNamedPicture, drawImage, fill } from '../art';

/**
 * Four rows of five give red, green, blue and alpha. Each colour becomes 0.3 red + 0.6 green, so
 * the green stripe turns into 153 and the blue one into black.
 */
const GREY = new ColorMatrix([0.3, 0.6, 0, 0, 0, 0.3, 0.6, 0, 0, 0, 0.3, 0.6, 0, 0, 0, 0, 0, 0, 1, 0]);

/**
 * Keeps red, halves green and drops blue, so white turns orange.
 */
const ORANGE = [1, 0, 0, 0, 0, 0, 0.5, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1, 0];

/** Grey, tints and other colour matrices; alpha; additive blending; anchors, rotation, skew and mirroring. */
export default function colors(root: Container): void {
  // Additive blending needs a backdrop that is not black to differ from normal drawing.
  root.addChild(new Shape()).graphics.beginFill(0x404040).drawRect(0, 0, 720, 700).endFill();
  const stripes = new Texture(
    drawImage(100, 60, (pen) => {
      ['#ff0000', '#00ff00', '#0000ff', '#ffffff'].forEach((color, i) => {
        fill(pen, color, i * 25, 0, 25, 60);
      });
    }),
  );
  const add = (name: string, x: number, y: number, to?: Container) => addNamedPicture(root, name, x, y, stripes, to);
  add('plain', 20, 40);
  add('grey', 140, 40).filters = [GREY];
  add('tint', 260, 40).filters = [new ColorMatrix(ORANGE)];
  // The fifth column is added to the channel: blue (0, 0, 255) becomes (51, 51, 255).
  add('offset', 380, 40).filters = [new ColorMatrix([1, 0, 0, 0, 51, 0, 1, 0, 0, 51, 0, 0, 1, 0, 51, 0, 0, 0, 1, 0])];
  const cleared = add('cleared', 500, 40);
  cleared.filters = [GREY];
  // An empty list must remove the filter, so this picture should look like the plain one.
  cleared.filters = [];

  const group = root.addChild(new Container());
  add('grey with children', 20, 140, group);
  group.addChild(new Shape()).graphics.beginFill(0x00ff00).drawRect(130, 140, 60, 60).endFill();
  group.filters = [GREY];
  add('alpha', 220, 140).alpha = 0.5;
  const faded = root.addChild(new Container());
  faded.alpha = 0.5;
  // The alphas multiply, so 0.25 remains.
  add('alpha of both', 340, 140, faded).alpha = 0.5;

  const glow = add('additive', 460, 140);
  glow.blendMode = 'add';
  const glowing = root.addChild(new Container());
  glowing.blendMode = 'add';
  add('additive group', 580, 140, glowing).filters = [GREY];

  const marked = (name: string, x: number, y: number) => {
    const b = add('', x, y);
    addLabel(root, name, x - 60, y - 70);
    // The dot marks the position given to the picture, where its anchor should lie.
    root.addChild(new Shape()).graphics.beginFill(0xffff00).drawCircle(x, y, 3).endFill();
    return b;
  };
  const anchored = marked('anchor', 80, 320);
  // Half of 100 by 60, the centre of the picture.
  anchored.anchorX = 50;
  anchored.anchorY = 30;
  const turned = marked('turned by 30', 220, 320);
  Object.assign(turned, { anchorX: 50, anchorY: 30, rotation: 30 });
  const mirrored = marked('mirrored, turned', 360, 320);
  Object.assign(mirrored, { anchorX: 50, anchorY: 30, rotation: 30, scaleX: -1 });
  const skewed = marked('skewed', 500, 320);
  Object.assign(skewed, { anchorX: 50, anchorY: 30, skewX: 30 });
  const stretched = marked('stretched, anchor', 640, 320);
  Object.assign(stretched, { width: 50, height: 30, anchorX: 50, anchorY: 30 });

  const spark = add('', 620, 440);
  addLabel(root, 'additive, tinted, mirrored', 520, 418);
  Object.assign(spark, { blendMode: 'add', scaleX: -1, filters: [new ColorMatrix(ORANGE)] });

  addLabel(root, 'snapshot', 20, 418);
  // The snapshot is taken before its bitmap is added, so it does not contain itself. It covers 720
  // by 400 and is shown at half size.
  const picture = root.addChild(new Bitmap(stage.snapshot(root, 720, 400)));
  picture.x = 20;
  picture.y = 440;
  picture.width = 360;
  picture.height = 200;
}
