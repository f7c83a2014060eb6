import { FriendConst } from '../../../src/social/friends/FriendConst';
import type { WorldFeature } from '../../WorldFeature';
import { art } from './art';
import { friendServer as server } from './server';

export const friends: WorldFeature = {
  server,
  texts: {
    friendIV: {
      3: '好友：{0}/{1}',
      5: '黑名单：{0}/{1}',
      7: '输入名字或编号',
      8: '请先输入名字',
      9: '请先退出删除',
      12: '已加入黑名单',
      13: `没有可领取的友情之心，每天可赠送${FriendConst.HEARTS}位好友`,
      18: '他已经在黑名单中了',
      19: '在线',
      20: '你的好友已满',
      21: '对方的好友已满',
      22: '你们已经是好友了',
      23: '没有找到这位玩家',
      24: '黑名单已满',
      25: '不能添加自己',
      26: '今天赠送的友情之心已达上限',
    },
  },
  words: {
    haoyou_biaoti: '好友',
    btn_schy: '删除好友',
    haoyou_chaxunjiehguo: '查找结果',
    haoyou_yishengqing: '已申请',
    tab_haoyou: '好友',
    tab_haoyoutianjia: '添加',
    tab_haoyoushenqing: '申请',
    tab_heimingdan: '黑名单',
  },
  art,
};
