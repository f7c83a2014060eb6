import {
  type CanvasRenderer,
  type Container,
  type Effect,
  ExtensionType,
  type Instruction,
  type InstructionSet,
  type CrossPlatformCanvasRenderingContext2D as Pen,
  type RenderPipe,
} from 'pixi.js';
import type { Ink, Stroke } from './drawing';
import type { Leaf } from './Leaf';

/*
 * Drawing where there is no graphics card: slower, and without grey and tint, as the client expects of it.
 */

export class CanvasLeafPipe implements RenderPipe<Leaf> {
  static extension = { type: [ExtensionType.CanvasPipes], name: 'leaf' } as const;

  constructor(private readonly renderer: CanvasRenderer) {}

  addRenderable(leaf: Leaf, set: InstructionSet): void {
    set.add(leaf);
  }
  updateRenderable(): void {}
  validateRenderable(): boolean {
    return false;
  }

  execute(leaf: Leaf): void {
    if (leaf.isEmpty) return;
    const system = this.renderer.canvasContext;
    const pen = system.activeContext;
    system.setContextTransform(leaf.groupTransform);
    system.setBlendMode(leaf.groupBlendMode);
    if (leaf.strokes) {
      for (const s of leaf.strokes) drawStroke(pen, s, leaf.groupAlpha);
      return;
    }
    pen.globalAlpha = leaf.groupAlpha;
    const source = leaf.texture?.source;
    if (!source?.resource) return;
    pen.imageSmoothingEnabled = source.scaleMode !== 'nearest';
    const { positions: p, uvs, vertexCount } = leaf.mesh;
    const { pixelWidth: w, pixelHeight: h } = source;
    for (let i = 0; i < vertexCount * 2; i += 8) {
      const u = uvs[i] * w;
      const v = uvs[i + 1] * h;
      const [x, y, x2, y2] = [p[i], p[i + 1], p[i + 4], p[i + 5]];
      pen.drawImage(source.resource, u, v, uvs[i + 4] * w - u, uvs[i + 5] * h - v, x, y, x2 - x, y2 - y);
    }
  }
  destroy(): void {}
}

function drawStroke(pen: Pen, stroke: Stroke, alpha: number): void {
  pen.beginPath();
  trace(pen, stroke);
  if (stroke.fill) {
    pen.globalAlpha = alpha * stroke.fill.alpha;
    pen.fillStyle = css(stroke.fill);
    pen.fill();
  }
  if (stroke.line) {
    pen.globalAlpha = alpha * stroke.line.alpha;
    pen.strokeStyle = css(stroke.line);
    pen.lineWidth = stroke.line.thickness;
    pen.stroke();
  }
}

function css({ color }: Ink): string {
  return `#${color.toString(16).padStart(6, '0')}`;
}

function trace(pen: Pen, { path }: Stroke): void {
  for (const s of path) {
    switch (s.op) {
      case 'rect':
        if (s.radius > 0) pen.roundRect(s.x, s.y, s.width, s.height, s.radius);
        else pen.rect(s.x, s.y, s.width, s.height);
        break;
      case 'circle':
        pen.moveTo(s.x + s.radius, s.y);
        pen.arc(s.x, s.y, s.radius, 0, Math.PI * 2);
        break;
      case 'move':
        pen.moveTo(s.x, s.y);
        break;
      case 'to':
        pen.lineTo(s.x, s.y);
        break;
      case 'curve':
        pen.quadraticCurveTo(s.cx, s.cy, s.x, s.y);
        break;
      case 'cubic':
        pen.bezierCurveTo(s.ax, s.ay, s.bx, s.by, s.x, s.y);
    }
  }
}

/** Clips by outline: a drawing's own, of a picture its rectangles. */
export class CanvasClip implements Effect {
  readonly pipe = 'clip';
  readonly priority = 0;
  constructor(readonly leaves: Container<Leaf>) {
    leaves.includeInBuild = false;
  }
  destroy(): void {}
}

interface ClipStep extends Instruction {
  leaves: Container<Leaf> | null;
}

export class CanvasClipPipe {
  static extension = { type: [ExtensionType.CanvasPipes], name: 'clip' } as const;

  constructor(private readonly renderer: CanvasRenderer) {}

  push(clip: CanvasClip, _of: Container, set: InstructionSet): void {
    this.add(set, clip.leaves);
  }
  pop(_clip: CanvasClip, _of: Container, set: InstructionSet): void {
    this.add(set, null);
  }
  private add(set: InstructionSet, leaves: Container<Leaf> | null): void {
    const step: ClipStep = { renderPipeId: 'clip', canBundle: false, leaves };
    set.add(step);
  }

  execute({ leaves }: ClipStep): void {
    const system = this.renderer.canvasContext;
    const pen = system.activeContext;
    // The renderer remembers the blend mode that it set, and restoring must not change it behind its back.
    system.setBlendMode('normal');
    if (!leaves) {
      pen.restore();
      return;
    }
    pen.save();
    pen.beginPath();
    for (const leaf of leaves.children) {
      system.setContextTransform(leaf.groupTransform);
      if (leaf.strokes) {
        for (const s of leaf.strokes) trace(pen, s);
        continue;
      }
      const { positions: p, vertexCount } = leaf.mesh;
      for (let i = 0; i < vertexCount * 2; i += 8) pen.rect(p[i], p[i + 1], p[i + 4] - p[i], p[i + 5] - p[i + 1]);
    }
    pen.clip();
  }
  destroy(): void {}
}
