import { GameManager } from '../../../src/core/GameManager';
import { EffGiltter } from '../../../src/framework/anim/EffGiltter';
import { FigureAction } from '../../../src/framework/anim/FigureAction';
import { NumImageConfig } from '../../../src/framework/anim/NumImageConfig';
import { NumImageView } from '../../../src/framework/anim/NumImageView';
import { Manager_T } from '../../../src/framework/Manager_T';
import { View_T } from '../../../src/framework/ui/layered/View_T';
import { createSpinner } from '../../../src/framework/ui/ViewLoading_T';
import { FilterUtil_T } from '../../../src/framework/util/FilterUtil_T';
import { CardSkeletal } from '../../../src/hero/cards/CardSkeletal';
import type { Page } from '../Page';

export default function pictures(page: Page): void {
  const { $_component, $_pool } = Manager_T;
  const { $_path, $_animation } = GameManager;

  page.show('own size', $_component.f_createImage('comN1_item_03_png'), 97, 100);
  page.show('stretched', $_component.f_createImage('comS9_bg11_png', 0, 0, 200, 120));
  const grey = page.show('grey', $_component.f_createImage('comN1_item_03_png'), 97, 100);
  FilterUtil_T.f_setGrayFilter(grey.f_layers[0]);
  const pulsing = page.show('pulsing', $_component.f_createImage('comN1_item_03_png'), 97, 100);
  const pulse = page.disposeWithPage($_pool.f_create(EffGiltter));
  pulse.f_addDisplayObj(pulsing);
  pulse.f_play(1, 0.3);

  page.newRow();
  const remote = (name: string, path: typeof $_path.f_getIconPath, file: string, width: number, height: number) => {
    page.show(name, $_component.f_createImageRemote(0, 0, width, height)).f_url = path.call($_path, file);
  };
  remote('item icon', $_path.f_getIconPath, '1001', 98, 103);
  remote('skill icon', $_path.f_getSkillIconPath, '1001', 81, 87);
  remote('portrait', $_path.f_getHeadPath, '1001', 100, 100);
  remote('big card', $_path.f_getBigCardPath, '1001', 160, 230);

  page.newRow();
  const number = (name: string, set: string, value: string) => {
    const view = View_T.f_create(NumImageView);
    view.f_update(value, set);
    page.show(name, view);
  };
  number('fighting power', NumImageConfig.$_TYPE_FIGHT, '1234567');
  number('damage', NumImageConfig.$_TYPE_NORMAL, '-890');
  number('critical', NumImageConfig.$_TYPE_BARJI, '-1234');
  number('healing', NumImageConfig.$_TYPE_ADDBLOOD, '+56');

  page.newRow();
  const hero = page.show('figure', new CardSkeletal(), 200, 260);
  hero.f_path = $_path.f_getClothesPath('hero1');
  hero.$_bodyH = 200;
  hero.f_setName('冒险者');
  hero.f_move(hero.x + 100, hero.y + 240);
  hero.f_play(FigureAction.$_STAND);
  const effect = page.show('effect', $_animation.f_createEffect('czsc_btn', false), 227, 120);
  effect.f_move(effect.x + 113, effect.y + 60);
  const spinner = page.show('spinner', createSpinner());
  spinner.f_move(spinner.x + 60, spinner.y + 60);
}
