/*
 * Leaves and clips first put instructions into a set in scene order, and `execute` later carries
 * them out on the active 2D context. A clip puts one step before the content it limits and one
 * after it, so that `save` and `restore` stay paired around that content. Drawings are traced as
 * paths, both for painting and for clipping, while pictures and texts are handled as rectangles
 * taken from their meshes.
 */
import {
  type CrossPlatformCanvasRenderingContext2D as CanvasContext,
  type CanvasRenderer,
  type Container,
  type Effect,
  ExtensionType,
  type Instruction,
  type InstructionSet,
  type RenderPipe,
} from 'pixi.js';
import { cssColor } from '../color';
import { type StyledPath, trace } from './drawing';
import type { Leaf } from './Leaf';

// Draws the scene on a 2D canvas if there is no graphics card. This is slower and ignores colour filters.

export class CanvasLeafPipe implements RenderPipe<Leaf> {
  static extension = { type: [ExtensionType.CanvasPipes], name: 'leaf' } as const;

  constructor(private readonly renderer: CanvasRenderer) {}

  addRenderable(leaf: Leaf, set: InstructionSet): void {
    // The leaf is its own instruction. Empty leaves are added too, since `execute` checks for
    // content at drawing time.
    set.add(leaf);
  }
  updateRenderable(): void {}
  validateRenderable(): boolean {
    // No change of a leaf requires new instructions, because `execute` reads its mesh, texture and
    // transform afresh.
    return false;
  }

  execute(leaf: Leaf): void {
    if (leaf.isEmpty) return;
    const system = this.renderer.canvasContext;
    const context = system.activeContext;
    system.setContextTransform(leaf.groupTransform);
    system.setBlendMode(leaf.groupBlendMode);
    if (leaf.drawing) {
      for (const path of leaf.drawing) drawPath(context, path, leaf.groupAlpha);
      return;
    }
    context.globalAlpha = leaf.groupAlpha;
    const source = leaf.texture?.source;
    if (!source?.resource) return;
    context.imageSmoothingEnabled = source.scaleMode !== 'nearest';
    const { positions: p, uvs, vertexCount } = leaf.mesh;
    const { pixelWidth: w, pixelHeight: h } = source;
    // Each rectangle takes four vertices, thus eight numbers, and vertices 0 and 2 must be
    // opposite corners. With u from 0.25 to 0.75 and a source 200 pixels wide, the copied part
    // starts at 50 and is 100 wide.
    for (let i = 0; i < vertexCount * 2; i += 8) {
      const u = uvs[i] * w;
      const v = uvs[i + 1] * h;
      const [x, y, x2, y2] = [p[i], p[i + 1], p[i + 4], p[i + 5]];
      context.drawImage(source.resource, u, v, uvs[i + 4] * w - u, uvs[i + 5] * h - v, x, y, x2 - x, y2 - y);
    }
  }
  destroy(): void {}
}

function drawPath(context: CanvasContext, { path, fill, line }: StyledPath, alpha: number): void {
  context.beginPath();
  trace(path, context);
  if (fill) {
    // Fill and line each start from the leaf's alpha, so the fill's opacity does not carry over to
    // the line.
    context.globalAlpha = alpha * fill.alpha;
    context.fillStyle = cssColor(fill.color);
    context.fill();
  }
  if (line) {
    context.globalAlpha = alpha * line.alpha;
    context.strokeStyle = cssColor(line.color);
    context.lineWidth = line.thickness;
    context.stroke();
  }
}

/** Clips an object to the outlines of these leaves: the paths of a drawing or the rectangle of a picture. */
export class CanvasClip implements Effect {
  readonly pipe = 'clip';
  readonly priority = 0;
  constructor(readonly leaves: Container<Leaf>) {
    // Keeps the leaves out of normal drawing, as they only supply outlines.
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
    const context = system.activeContext;
    // The renderer remembers the current blend mode, but does not notice that `restore` changes it. With the same mode
    // at each `save` and `restore`, there is no change.
    system.setBlendMode('normal');
    if (!leaves) {
      context.restore();
      return;
    }
    context.save();
    context.beginPath();
    // All leaves go into one path before the single `clip`, because clipping leaf by leaf would
    // leave just their intersection. Without any leaves the path is empty and hides the whole
    // content.
    for (const leaf of leaves.children) {
      // Points are transformed as they enter the path, so each leaf can have its own transform.
      system.setContextTransform(leaf.groupTransform);
      if (leaf.drawing) {
        for (const { path } of leaf.drawing) trace(path, context);
        continue;
      }
      const { positions: p, vertexCount } = leaf.mesh;
      for (let i = 0; i < vertexCount * 2; i += 8) context.rect(p[i], p[i + 1], p[i + 4] - p[i], p[i + 5] - p[i + 1]);
    }
    context.clip();
  }
  destroy(): void {}
}
