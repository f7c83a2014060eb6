import { type Container, Image, Label } from '../../engine';

/** A short text on an icon, with a dark background of the same size. */
export class BackedText {
  private readonly size = 22;
  private label: Label | null = null;
  private back: Image | null = null;

  constructor(
    private readonly textLayer: Container,
    private readonly backLayer: Container,
    /** If true, the width is rounded up. */
    private readonly hasWholeWidth = true,
  ) {}

  get width(): number {
    const width = this.label?.textWidth ?? 0;
    return this.hasWholeWidth ? Math.ceil(width) : width;
  }
  get height(): number {
    return this.size;
  }
  /** `text` can contain markup. Call `move` afterwards. */
  show(text: string): void {
    this.label ??= Object.assign(new Label(), { size: this.size, textColor: 0xffffff, wordWrap: false });
    this.back ??= Object.assign(new Image(), { source: 'comN2_diamond_num_back_png' });
    this.label.html = text;
    this.backLayer.addChild(this.back);
    this.textLayer.addChild(this.label);
  }
  /** Moves the text. The background follows. */
  move(x: number, y: number): void {
    const { label, back, width, height } = this;
    if (!label || !back) return;
    label.x = x;
    label.y = y;
    back.x = x - 1;
    back.y = y - 1;
    back.width = width + 2;
    back.height = height + 2;
  }
  hide(): void {
    this.label?.removeFromParent();
    this.back?.removeFromParent();
  }
}
