import { expect, it } from 'vitest';
import * as college from '../warcollege/skins';
import * as dream from './skins';

it('skins', () => {
  expect(Object.keys({ ...dream, ...college }).length).toBeGreaterThan(5);
});
