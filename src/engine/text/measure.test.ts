import { afterEach, expect, test, vi } from 'vitest';

afterEach(() => vi.unstubAllGlobals());

test('measures each glyph once with the fonts of the page, and again after fonts have loaded', async () => {
  const fonts = new EventTarget();
  const measured: string[] = [];
  let width = 10;
  const ruler = {
    font: '',
    measureText(glyph: string) {
      measured.push(`${this.font} ${glyph}`);
      return { width };
    },
  };
  vi.stubGlobal('document', { fonts, createElement: () => ({ getContext: () => ruler }) });
  const { TextField } = await import('./TextField');

  const field = Object.assign(new TextField(), { size: 20, fontFamily: 'My "Font', bold: true, text: '字字a' });
  expect(field.textWidth).toBe(30);
  const font = 'bold 20px "My Font", "Microsoft YaHei", "Noto Sans SC", sans-serif';
  expect(measured).toEqual([`${font} 字`, `${font} a`]);

  width = 12;
  expect(field.textWidth).toBe(30);
  fonts.dispatchEvent(new Event('loadingdone'));
  expect(field.textWidth).toBe(36);
});
