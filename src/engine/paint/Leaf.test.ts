/*
 * Runs without a graphics card and checks that a reused batcher keeps texture ids only for the
 * textures of its latest build.
 */
import { type InstructionSet, TextureSource } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import { Leaf, LeafBatcher } from './Leaf';

// PixiJS compiles the shader of the batcher for the precision of this graphics card.
vi.hoisted(() => {
  const card = { getExtension: () => null, getShaderPrecisionFormat: () => ({ precision: 23 }) };
  const createElement = () => ({ getContext: () => card });
  vi.stubGlobal('navigator', { userAgent: '' });
  vi.stubGlobal('document', { createElement });
});

test('a batch forgets the textures that it no longer draws', () => {
  const batcher = new LeafBatcher({ maxTextures: 16 });
  const { element } = new Leaf();
  Object.assign(element, { indices: [] });
  // Each round builds the batches anew with a fresh texture. If `begin` did not empty the table of
  // ids, it would hold three uids at the end instead of one.
  for (let i = 0; i < 3; i++) {
    element.texture = { _source: new TextureSource() } as typeof element.texture;
    batcher.begin();
    batcher.add(element);
    batcher.finish({ add: () => {} } as unknown as InstructionSet);
  }
  expect(Object.keys(batcher.batches[0].textures.ids)).toEqual([String(element.texture._source.uid)]);
});
