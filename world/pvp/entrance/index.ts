import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { write } from '../../art/canvas';
import { type Draw, inks, look } from '../../art/looks';
import { banner } from '../../art/poster';
import { opensAt } from '../../content/curve';
import { unlocks } from '../../core/unlocks';
import { caption } from '../../home/entrances/art';
import type { WorldFeature } from '../../WorldFeature';

/**
 * Content of the picture of each mode. `country` is the kind of landscape. The client adds the description where `text`
 * is missing.
 */
const cards: Readonly<Record<string, readonly [figure: string, country: string, name: string, text?: string]>> = {
  kfyvy_img_jjc: ['guard-maidun', 'desert', '竞技场', '与同服的勇士争夺名次'],
  kfyvyzs_di_shengdian: ['person-with-crown-wuzhong', 'dusk', '圣殿'],
  kfyvyzs_di_jfs: ['ninja-hanchu', 'forest', '天梯赛'],
  kfyvy_img_1v1: ['ninja-kuangsui', 'lava', '天梯赛'],
  kfyvyzs_di_gjs: ['princess-youqing', 'city', '冠军赛'],
  kfyvy_img_zqxd: ['superhero-lufeng', 'snow', '最强小队'],
};
const card =
  ([figure, country, name, text]: (typeof cards)[string]): Draw =>
  async (pen, w, h) => {
    // The figure is smaller than in other banners and stands higher, because the description is below it.
    await banner(figure, country, 0.82, 0.78)(pen, w, h);
    write(pen, name, 34 + 27 * name.length, 66, w, { ...inks.title, size: 54 });
    if (text) caption(pen, text);
  };

/** Adds the level and the server day that unlock the mode, because locked modes look like open ones. */
function withCondition(rule: number, text: string): string {
  const { $_serverDay } = unlocks.get(rule);
  return `${opensAt(rule)}级${$_serverDay > 1 ? `、开服第${$_serverDay}天` : ''}起，${text}`;
}

export const entrance: WorldFeature = {
  remote: [[/^arenaenter\/(\w+)/, (_, name) => look(688, 206, card(cards[name] ?? cards.kfyvy_img_jjc))]],
  texts: {
    kuafu1v1IV: {
      21: withCondition(OpenCVO.$_CROSS_PVP, '与本服的高手一决高下'),
      22: withCondition(OpenCVO.$_CROSS_PVP, '与各服的高手一决高下'),
    },
    kf1v1WeekIV: {
      1: withCondition(OpenCVO.$_CROSS_PVP, '每周六、日决出最强的冠军'),
      65: withCondition(OpenCVO.$_SHENGDIAN, '击败首领，成为圣殿的主人'),
    },
    topTeamIV: { 1: withCondition(OpenCVO.$_TOP_TEAM, '每周二至周四与好友组队争霸') },
  },
};
