import { expect, it } from 'vitest';
import { growTo } from '../../world/core/testers';
import { setValues } from '../../world/core/values';
import { changeItem, itemsOf } from '../../world/items/stores/things';
import { GameManager } from '../core/GameManager';
import { models } from '../core/registry/models';
import { AlertPanel } from '../core/ui/AlertPanel';
import { ViewId } from '../core/ViewId';
import { Bitmap, Container, type DisplayObject, stage, TextField } from '../engine';
import { Manager_T } from '../framework/Manager_T';
import { Pic } from '../framework/ui/widgets/looks/Pic';
import { picturesOn } from './parts';
import { type Game, play } from './play';
import { screens } from './screens';

/** By default only some views are tested. `SCREENS=all` tests all of them, which takes minutes. */
const SOME: number[] = [
  ViewId.HERO_PHASE,
  ViewId.ZHAOMU,
  ViewId.SHENWEN_XILIAN,
  ViewId.STAR_PLATE_CHANGE,
  ViewId.CAMP_STAMP_SKILL,
];
/** Views that are not compared, because they show something different each time they open. */
const OTHERWISE: number[] = [ViewId.XUANYAO, ViewId.QUAN_MING_MAIN_TIPS, ViewId.HERO_HOUSE, ViewId.HERO_CHOOSER];
const TIME = /\d+:\d\d|\d+[天时分秒]/;
/** Milliseconds until a change has arrived and been drawn. */
const MOMENT = 1000;
/** Timeout in milliseconds. Testing all views takes long. */
const PATIENCE = 900_000;

/** Returns all visible texts with their colours, and the red dots. */
function seen(o: DisplayObject): string[] {
  if (!o.visible || !o.alpha) return [];
  if (o instanceof Container) return o.$children.flatMap(seen);
  if (o instanceof TextField) return o.text && !TIME.test(o.text) ? [`${o.text} ${o.textColor} ${o.html ?? ''}`] : [];
  return o instanceof Bitmap && picturesOn(o).has(Pic.RED) ? ['a red dot'] : [];
}
function without(texts: readonly string[], others: readonly string[]): string[] {
  const left = [...others];
  return texts.filter((text) => {
    const at = left.indexOf(text);
    if (at >= 0) left.splice(at, 1);
    return at < 0;
  });
}

it(
  "every open view updates when the player's items change, as if it were opened again",
  async () => {
    const game: Game = await play({ openDay: 27, date: new Date(2024, 4, 7, 11, 5), login: false });
    const { role, world } = game;
    growTo(world, role, 27);
    // Ignore errors of views that expect data.
    game.allow(/./);
    game.enter();
    game.run(3000);
    const hold = (money: number, things: number) => {
      const values = [
        'f_coin',
        'f_gold',
        'f_heroExp',
        'f_donate',
        'f_honor',
        'f_soul',
        'f_iron',
        'f_stone',
        'f_guildCoin',
      ];
      setValues(world, role, Object.fromEntries([...values, 'f_treasures'].map((name) => [name, money])));
      const stacks = itemsOf(role).filter(
        ({ item }) => (GameManager.cvo.f_getItem().f_getCvo(item)?.$_overlap ?? 0) > 1,
      );
      for (const thing of stacks) changeItem(world, role, thing, { count: things });
      game.run(MOMENT);
    };
    const clear = () => {
      for (let i = 0; i < 5 && (!i || Manager_T.$_view.$_openningViews.size); i++) {
        Manager_T.$_view.f_hideAll();
        Manager_T.$_tip.f_hide();
        AlertPanel.f_hide();
        game.run(MOMENT / 2);
      }
    };
    const hero = models.f_getItems().f_getHeroStore().f_getItemByPos(1);
    const wrong: string[] = [];
    const opened = new Set<number>();
    const asked = process.env.SCREENS === 'all' ? screens().filter((view) => !OTHERWISE.includes(view)) : SOME;
    for (const view of asked) {
      const looks = new Set<string>();
      // Views of heroes need a hero or its id.
      for (const args of [null, [hero], [hero?.id]]) {
        const open = () => {
          clear();
          Manager_T.$_view.f_show(view, args);
          game.run(MOMENT);
          return Manager_T.$_view.f_isOpenning(view);
        };
        /** Returns the differences between a view that stays open during the change and one that is opened after it. */
        const differs = (change: () => void) => {
          if (!open()) return [];
          change();
          const followed = seen(stage);
          open();
          const fresh = seen(stage);
          return [...without(followed, fresh), ...without(fresh, followed)];
        };
        try {
          hold(5e6, 900);
          if (!open() || looks.has(`${seen(stage)}`)) continue;
          looks.add(`${seen(stage)}`);
          opened.add(view);
          const difference = differs(() => hold(5, 1));
          if (
            difference.length &&
            without(
              difference,
              differs(() => game.run(MOMENT)),
            ).length
          )
            wrong.push(`${Manager_T.$_view.f_getViewClsName(view)}: ${difference.slice(0, 4).join('; ')}`);
        } catch {
          game.faults.length = 0;
        }
      }
    }
    expect([wrong, SOME.filter((view) => !opened.has(view))]).toEqual([[], []]);
  },
  PATIENCE,
);
