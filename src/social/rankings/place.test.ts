import { expect, test } from 'vitest';
import { image, label, skin, skinned, stage } from '../../engine';
import { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';
import { play } from '../../testing/play';
import { place } from './place';

const Skin = skin(
  {},
  {
    $_one: place({ none: 'rankIV6' }, { $_medal: image(''), $_number: label({}) }),
    $_three: place({}, { $_first: image(''), $_second: image(''), $_third: image(''), $_range: label({}) }),
  },
);

test('the first three ranks are shown as medals, the others as numbers', async () => {
  await play();
  const view = new (class extends skinned(EUIView_T, Skin) {})();
  stage.addChild(view);
  const looks = [1, '3', 4, '4-10', 0].map((rank) => {
    view.$_one.rank = view.$_three.rank = rank;
    const medals = [view.$_first, view.$_second, view.$_third].map((medal) => Number(medal.visible)).join('');
    return [view.$_medal.visible && view.$_medal.source, view.$_number.visible && view.$_number.text, medals];
  });
  expect(looks).toEqual([
    ['gonghui_bqian01_png', false, '100'],
    ['gonghui_bqian03_png', false, '001'],
    [false, '4', '000'],
    [false, '4-10', '000'],
    [false, '虚位以待', '000'],
  ]);
});
