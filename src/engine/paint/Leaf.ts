import {
  type Batch,
  type BatchableMeshElement,
  Batcher,
  type BatcherOptions,
  BatchGeometry,
  colorBitGl,
  compileHighShaderGlProgram,
  type Effect,
  ExtensionType,
  generateTextureBatchBitGl,
  getBatchSamplersUniformGroup,
  type InstructionSet,
  multiplyHexColors,
  type Texture as PixiTexture,
  type Renderer,
  type RenderPipe,
  roundPixelsBitGl,
  Shader,
  ViewContainer,
} from 'pixi.js';
import type { StyledPath } from './drawing';
import { Mesh } from './mesh';

/**
 * A bitmap, text or drawing in the PixiJS scene: one mesh with one texture. All leaves share a batcher, which draws
 * leaves that follow one another in the scene with a single call.
 */
export class Leaf extends ViewContainer {
  override readonly renderPipeId: string = 'leaf';
  readonly batched = true;
  mesh = new Mesh();
  texture: PixiTexture | null = null;
  /** The drawing from which the mesh was made. Null for pictures and texts. */
  drawing: readonly StyledPath[] | null = null;
  /** Increases with each change, so that `copyFrom` can detect changes. */
  version = 0;
  readonly element = new LeafElement(this);

  constructor() {
    super({});
  }

  /** True if there is nothing to draw: no texture, a freed texture, an empty mesh or a fully transparent one. */
  get isEmpty(): boolean {
    return this.hasNoMesh || this.mesh.isTransparent;
  }
  /** Like `isEmpty`, but false for a transparent mesh, because that can still serve as a mask. */
  protected get hasNoMesh(): boolean {
    return !this.mesh.indexCount || !this.texture || this.texture.destroyed;
  }

  /** Call after changing the mesh, texture or drawing. */
  changed(): void {
    this.version++;
    this.onViewUpdate();
  }

  /** Copies the content of another leaf. Returns true if it has changed. */
  copyFrom(other: Leaf): boolean {
    if (this.version === other.version && this.mesh === other.mesh) return false;
    this.mesh = other.mesh;
    this.texture = other.texture;
    this.drawing = other.drawing;
    this.version = other.version;
    this.onViewUpdate();
    return true;
  }

  protected override updateBounds(): void {
    const b = this._bounds.clear();
    const { positions, vertexCount } = this.mesh;
    for (let i = 0; i < vertexCount * 2; i += 2) {
      b.minX = Math.min(b.minX, positions[i]);
      b.maxX = Math.max(b.maxX, positions[i]);
      b.minY = Math.min(b.minY, positions[i + 1]);
      b.maxY = Math.max(b.maxY, positions[i + 1]);
    }
  }
}

/** Entry of a leaf in the batcher. */
class LeafElement implements BatchableMeshElement {
  readonly batcherName = 'leaf';
  readonly topology = 'triangle-list';
  readonly packAsQuad = false;
  readonly indexOffset = 0;
  readonly attributeOffset = 0;
  attributeSize = 0;
  indexSize = 0;
  indices!: Uint16Array | number[];
  texture!: PixiTexture;
  grey = false;
  /** Value of `LeafBatcher.builds` when the leaf was last added to a batch. */
  build = -1;
  _textureId = 0;
  _attributeStart = 0;
  _indexStart = 0;
  _batcher!: LeafBatcher;
  _batch!: Batch;

  constructor(readonly leaf: Leaf) {}

  get blendMode() {
    return this.leaf.groupBlendMode;
  }
  get positions(): Float32Array {
    return this.leaf.mesh.positions;
  }
  get uvs(): Float32Array {
    return this.leaf.mesh.uvs;
  }
  /** True if the latest batches contain the leaf. */
  get isDrawn(): boolean {
    return this._batcher !== undefined && this._batcher.builds === this.build;
  }
}

/** Shader part that draws a vertex in grey if its `round` attribute, which PixiJS uses for pixel rounding, is 2. */
const greyBit = {
  name: 'grey-bit',
  vertex: { header: 'out float vGrey;', main: 'vGrey = aTextureIdAndRound.x * 0.5;' },
  fragment: {
    header: 'in float vGrey;',
    end: 'finalColor.rgb = mix(finalColor.rgb, vec3(dot(finalColor.rgb, vec3(0.3, 0.6, 0.0))), vGrey);',
  },
};

/** Combines leaves into batches, each of which the graphics card draws with one call. */
export class LeafBatcher extends Batcher {
  static extension = { type: [ExtensionType.Batcher], name: 'leaf' } as const;
  readonly name = 'leaf';
  /** Number of 32-bit values per vertex: x, y, u, v, colour, and texture id with the grey flag. */
  protected readonly vertexSize = 6;
  readonly geometry = new BatchGeometry();
  readonly shader: Shader;
  /** Number of times that the batches have been built. */
  builds = 0;

  constructor(options: BatcherOptions) {
    super(options);
    this.shader = new Shader({
      glProgram: compileHighShaderGlProgram({
        name: 'leaf',
        bits: [colorBitGl, generateTextureBatchBitGl(this.maxTextures), roundPixelsBitGl, greyBit],
      }),
      resources: { batchSamplers: getBatchSamplersUniformGroup(this.maxTextures) },
    });
  }

  override begin(): void {
    // PixiJS uses the batches again, but never removes a texture from their tables of texture ids. Over hours, these
    // tables would grow with each text and picture that was ever drawn.
    for (const { textures } of this.batches.slice(0, this.batchIndex)) {
      textures.clear();
      textures.ids = {};
    }
    super.begin();
    this.builds++;
  }

  override packAttributes(
    element: BatchableMeshElement,
    floats: Float32Array,
    ints: Uint32Array,
    offset: number,
    textureId: number,
  ): void {
    const { leaf, grey } = element as LeafElement;
    const { positions, uvs, colors, vertexCount } = leaf.mesh;
    const { a, b, c, d, tx, ty } = leaf.groupTransform;
    const tint = leaf.groupColorAlpha;
    const idAndGrey = (textureId << 16) | (grey ? 2 : 0);
    for (let v = 0, i = 0, o = offset; v < vertexCount; v++, i += 2, o += 6) {
      const x = positions[i];
      const y = positions[i + 1];
      floats[o] = a * x + c * y + tx;
      floats[o + 1] = b * x + d * y + ty;
      floats[o + 2] = uvs[i];
      floats[o + 3] = uvs[i + 1];
      ints[o + 4] = colors ? multiplyColors(colors[v], tint) : tint;
      ints[o + 5] = idAndGrey;
    }
  }

  override packQuadAttributes(): void {
    throw new Error('leaves are packed as meshes');
  }
}

/** Multiplies two colours, both 0xAABBGGRR. */
function multiplyColors(color: number, tint: number): number {
  const alpha = Math.round(((color >>> 24) * (tint >>> 24)) / 255);
  const rgb = (tint & 0xffffff) === 0xffffff ? color & 0xffffff : multiplyHexColors(color & 0xffffff, tint & 0xffffff);
  return rgb + alpha * 0x1000000;
}

/** Draws an object and all its descendants in grey. */
export class GreyEffect implements Effect {
  readonly pipe = 'grey';
  readonly priority = 2;
  destroy(): void {}
}

/** Tracks whether the leaves that are being added to the batches belong to a grey object. */
export class GreyPipe {
  static extension = { type: [ExtensionType.WebGLPipes], name: 'grey' } as const;
  /** Number of grey objects that contain the next leaf. */
  static depth = 0;
  push(): void {
    GreyPipe.depth++;
  }
  pop(): void {
    GreyPipe.depth--;
  }
  destroy(): void {}
}

/** Adds the leaves of the scene to the batches and updates them there. */
export class LeafPipe implements RenderPipe<Leaf> {
  static extension = { type: [ExtensionType.WebGLPipes], name: 'leaf' } as const;

  constructor(private readonly renderer: Renderer) {}

  addRenderable(leaf: Leaf, set: InstructionSet): void {
    if (leaf.isEmpty) return;
    const e = leaf.element;
    e.texture = leaf.texture as PixiTexture;
    e.attributeSize = leaf.mesh.vertexCount;
    e.indexSize = leaf.mesh.indexCount;
    e.indices = leaf.mesh.indices;
    e.grey = GreyPipe.depth > 0;
    this.renderer.renderPipes.batch.addToBatch(e, set);
    e.build = e._batcher.builds;
  }

  updateRenderable(leaf: Leaf): void {
    if (leaf.element.isDrawn) leaf.element._batcher.updateElement(leaf.element);
  }

  /** Returns true if the batches must be built again, because the changed leaf cannot be updated in its batch. */
  validateRenderable(leaf: Leaf): boolean {
    // The leaf or one of its ancestors is hidden.
    if (leaf.globalDisplayStatus < 7) return false;
    const e = leaf.element;
    if (!e.isDrawn || leaf.isEmpty) return e.isDrawn !== !leaf.isEmpty;
    const { vertexCount, indexCount, indices } = leaf.mesh;
    return (
      e.attributeSize !== vertexCount ||
      e.indexSize !== indexCount ||
      e.indices !== indices ||
      !e._batcher.checkAndUpdateTexture(e, leaf.texture as PixiTexture)
    );
  }

  destroy(): void {}
}
