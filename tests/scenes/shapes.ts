import { type Container, Shape, Sprite } from '../../src/engine';
import { addLabel } from '../art';

/** Fills, lines, curves, sectors and transparent areas; the drawing of a sprite is behind its children. */
export default function shapes(root: Container): void {
  const add = (name: string, x: number, y: number) => {
    const shape = root.addChild(new Shape());
    shape.x = x;
    shape.y = y;
    addLabel(root, name, x, y - 22);
    return shape.graphics;
  };
  add('fill', 20, 40).beginFill(0xe03030).drawRect(0, 0, 100, 60).endFill();
  add('half', 140, 40).beginFill(0xe03030, 0.5).drawRect(0, 0, 100, 60).endFill();
  add('alpha 0', 260, 40).beginFill(0xe03030, 0).drawRect(0, 0, 100, 60).endFill();
  add('rounded', 380, 40).beginFill(0x30c060).drawRect(0, 0, 100, 60, 16).endFill();
  add('disc', 540, 70).beginFill(0x3060e0).drawCircle(0, 0, 30).endFill();

  add('line', 20, 140).lineStyle(4, 0xffffff).moveTo(0, 0).lineTo(60, 40).lineTo(100, 0);
  add('thin', 140, 140).lineStyle(0.1, 0xffffff).drawRect(0, 0, 100, 60);
  add('line width 0', 260, 140).lineStyle(0, 0xffffff).beginFill(0x3060e0).drawRect(0, 0, 100, 60).endFill();
  add('line and fill', 380, 140).lineStyle(4, 0xe0b040).beginFill(0x304080).drawRect(0, 0, 100, 60).endFill();
  const curves = add('curves', 520, 140).lineStyle(3, 0xffffff);
  curves.moveTo(0, 40).curveTo(50, -20, 100, 40).cubicCurveTo(120, 80, 140, 0, 160, 40);

  // Sector that starts at the top and runs clockwise, like the progress of a cooldown.
  const sector = add('sector', 60, 280).beginFill(0xe0b040).moveTo(0, 0);
  for (let degrees = -90; degrees <= 150; degrees += 10) {
    const angle = (degrees * Math.PI) / 180;
    sector.lineTo(Math.cos(angle) * 40, Math.sin(angle) * 40);
  }
  sector.lineTo(0, 0).endFill();

  const steps = add('steps of colour', 140, 240);
  for (let i = 0; i < 5; i++) steps.beginFill(0x301010 * (i + 1)).drawRect(i * 20, 0, 20, 60);

  const sprite = root.addChild(new Sprite());
  sprite.x = 300;
  sprite.y = 240;
  addLabel(root, 'sprite', 300, 218);
  const inner = sprite.addChild(new Shape());
  inner.graphics.beginFill(0xffffff).drawRect(20, 20, 60, 20).endFill();
  sprite.graphics.beginFill(0x304080).drawRect(0, 0, 100, 60).endFill();
  sprite.rotation = 10;

  const cleared = add('cleared', 440, 240);
  cleared.beginFill(0xe03030).drawRect(0, 0, 100, 60).endFill();
  cleared.clear();
}
