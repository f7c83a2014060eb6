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
import { ChatIcon } from '../social/chat/views/ChatIcon';
import { picturesOn } from './parts';
import { type Game, isOpen, play } from './play';
import { screens } from './screens';

/** The views that are tested by default. `SCREENS=all` tests all of them, which takes minutes. */
const DEFAULT_VIEWS: number[] = [
  ViewId.ZHAOMU,
  ViewId.SHENWEN_XILIAN,
  ViewId.STAR_PLATE_CHANGE,
  ViewId.CAMP_STAMP_SKILL,
];
/** Views that are not compared, because they show something different each time they open. */
const RANDOM_VIEWS: number[] = [ViewId.XUANYAO, ViewId.QUAN_MING_MAIN_TIPS, ViewId.HERO_HOUSE, ViewId.HERO_CHOOSER];
/** Texts that contain a time. They change by themselves. */
const TIME = /\d+:\d\d|\d+[天时分秒]/;
/** Milliseconds until a change has arrived and been drawn. */
const UPDATE_TIME = 1000;
/** Timeout in milliseconds. Testing all views takes long. */
const TIMEOUT = 900_000;

/** Returns all visible texts with their colours, and the red dots. The chat button is left out: messages arrive anytime. */
function visibleContent(o: DisplayObject): string[] {
  if (!o.visible || !o.alpha || o instanceof ChatIcon) return [];
  if (o instanceof Container) return o.$children.flatMap(visibleContent);
  if (o instanceof TextField) return o.text && !TIME.test(o.text) ? [`${o.text} ${o.textColor} ${o.html ?? ''}`] : [];
  return o instanceof Bitmap && picturesOn(o).has(Pic.RED) ? ['a red dot'] : [];
}
/** Returns the texts that are not in the other list. */
function without(texts: readonly string[], others: readonly string[]): string[] {
  const left = [...others];
  return texts.filter((text) => {
    const at = left.indexOf(text);
    if (at >= 0) left.splice(at, 1);
    return at < 0;
  });
}

it(
  "when the player's items change, an open view shows the same as one that is opened afterwards",
  async () => {
    const game: Game = await play({ openDay: 27, date: new Date(2024, 4, 7, 11, 5), login: false, server: 'normal' });
    const { role, world } = game;
    growTo(world, role, 27);
    // Ignore all errors, because some views are opened without the data that they need.
    game.allow(/./);
    game.enter();
    game.run(3000);
    /** Sets the amount of each kind of money and the number of items in each stack. */
    const setHoldings = (money: number, count: number) => {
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
      for (const thing of stacks) changeItem(world, role, thing, { count });
      game.run(UPDATE_TIME);
    };
    const clear = () => {
      for (let i = 0; i < 5 && (!i || Manager_T.$_view.$_openningViews.size); i++) {
        game.close();
        Manager_T.$_tip.f_hide();
        AlertPanel.f_hide();
        game.run(UPDATE_TIME / 2);
      }
    };
    const hero = models.f_getItems().f_getHeroStore().f_getItemByPos(1);
    const wrong: string[] = [];
    const opened = new Set<number>();
    const views =
      process.env.SCREENS === 'all' ? screens().filter((view) => !RANDOM_VIEWS.includes(view)) : DEFAULT_VIEWS;
    for (const view of views) {
      const contents = new Set<string>();
      // Views of heroes need a hero or its id.
      for (const args of [null, [hero], [hero?.id]]) {
        const open = () => {
          clear();
          Manager_T.$_view.f_show(view, args);
          game.run(UPDATE_TIME);
          return isOpen(view);
        };
        /** Returns the differences between a view that is open during the change and one that is opened after it. */
        const differencesAfter = (change: () => void) => {
          if (!open()) return [];
          change();
          const followed = visibleContent(stage);
          open();
          const fresh = visibleContent(stage);
          return [...without(followed, fresh), ...without(fresh, followed)];
        };
        try {
          setHoldings(5e6, 900);
          if (!open() || contents.has(`${visibleContent(stage)}`)) continue;
          contents.add(`${visibleContent(stage)}`);
          opened.add(view);
          const differences = differencesAfter(() => setHoldings(5, 1));
          if (!differences.length) continue;
          // Ignore differences that also occur without a change.
          const usual = differencesAfter(() => game.run(UPDATE_TIME));
          if (without(differences, usual).length)
            wrong.push(`${Manager_T.$_view.f_getViewClsName(view)}: ${differences.slice(0, 4).join('; ')}`);
        } catch {
          game.faults.length = 0;
        }
      }
    }
    expect([wrong, DEFAULT_VIEWS.filter((view) => !opened.has(view))]).toEqual([[], []]);
  },
  TIMEOUT,
);
