import { commonIV } from './common';
import { conditionIV } from './condition';
import { loginIV } from './login';
import { pelaskIV } from './privacy';
import { sdkIV } from './sdk';
import { shezhiIV } from './settings';
import { fxylIV, shareWX } from './share';

/** Every text shown to the player, by its group and number: the client asks for `commonIV122`. */
export const texts: Record<string, Record<number, string>> = {
  commonIV,
  conditionIV,
  dailyTaskIV: { 7: '活动尚未开启' },
  duihuanmaIV: { 1: '请输入礼包码' },
  dungeonIV: { 35: '本轮地牢已结束' },
  fxylIV,
  jibanIV: { 5: '{0}级开启' },
  heroIV: { 261: '正在使用中' },
  loginIV,
  molongkuIV: { 14: '魔龙窟将在{0}后开启', 48: '魔龙窟尚未开启' },
  pelaskIV,
  sdkIV,
  shareWX,
  shezhiIV,
  zzxyIV: { 19: '拜访导师' },
};
