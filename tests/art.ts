import { Bitmap, type Container, clock, EventType, TextField, type Texture, TextureImage } from '../src/engine';

/** Creates an image with a drawing function. */
export function drawImage(width: number, height: number, draw: (pen: CanvasRenderingContext2D) => void): TextureImage {
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  draw(canvas.getContext('2d') as CanvasRenderingContext2D);
  return new TextureImage(canvas, width, height);
}

/**
 * Creates a sheet with four pictures of 64 × 64: a red square with a white corner, a blue square with a golden border,
 * a green disc and a white arrow.
 */
export function sheet(): TextureImage {
  return drawImage(256, 128, (pen) => {
    fill(pen, '#e03030', 0, 0, 64, 64);
    fill(pen, '#ffffff', 0, 0, 8, 8);
    fill(pen, '#e0b040', 64, 0, 64, 64);
    fill(pen, '#304080', 72, 8, 48, 48);

    pen.fillStyle = '#30c060';
    pen.beginPath();
    pen.arc(160, 32, 32, 0, Math.PI * 2);
    pen.fill();

    pen.fillStyle = '#fff';
    pen.beginPath();
    pen.moveTo(196, 8);
    pen.lineTo(252, 32);
    pen.lineTo(196, 56);
    pen.fill();
  });
}

export function fill(pen: CanvasRenderingContext2D, color: string, ...area: [number, number, number, number]): void {
  pen.fillStyle = color;
  pen.fillRect(...area);
}

export function addLabel(to: Container, text: string, x: number, y: number): TextField {
  const field = to.addChild(new TextField());
  field.text = text;
  field.size = 16;
  field.textColor = 0xcccccc;
  field.x = x;
  field.y = y;
  return field;
}

/**
 * Adds a picture to the container `to`, and writes its name above it. The name is added to `root`, so that changes of
 * `to`, such as a mask, do not affect it.
 */
export function addNamedPicture(
  root: Container,
  name: string,
  x: number,
  y: number,
  texture: Texture | null,
  to = root,
): Bitmap {
  const b = to.addChild(new Bitmap(texture));
  b.x = x;
  b.y = y;
  addLabel(root, name, x, y - 22);
  return b;
}

/** Resolves when the current content of the stage has been drawn. */
export async function waitUntilDrawn(): Promise<void> {
  for (let i = 0; i < 2; i++) await new Promise<void>((done) => clock.once(EventType.ENTER_FRAME, () => done()));
}
