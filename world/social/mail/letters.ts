import type { Letter } from '../../core/mail';

/** Mails that all players get in the first week, by server day. */
const firstDays: Readonly<Record<number, Letter>> = {
  1: {
    title: '欢迎来到 Quorvale',
    text: '勇者，你好！\n星光已为你点亮，伙伴们正在城中等你。\n这份见面礼请收下，祝你旅途顺利！',
    gains: 'gold,100|item,40000001,2|coin,20000',
  },
  2: {
    title: '冒险小贴士',
    text: '英雄升级、装备强化和阵容搭配，都能提升战力。\n打不过的关卡，换一套阵容再试试吧。',
  },
  3: {
    title: '三日相伴',
    text: '你已经陪伴大家三天了，城里的人们都记住了你的名字。\n铁匠托我们送来一些材料。',
    gains: 'item,40000031,20|item,40000021,20',
  },
  7: {
    title: '一周纪念',
    text: '整整一周！\n公会的老会长亲手封好了这份谢礼，请查收。',
    gains: 'gold,200|item,40000001,5|item,40000081,2',
  },
};
/** Mails that all players get in each later week, by day. Weeks begin on server days 1, 8, 15 and so on. */
const weekly: Readonly<Record<number, Letter>> = {
  3: {
    title: '维护补偿',
    text: '昨夜我们加固了城门，期间给各位勇者带来不便，敬请谅解。\n附上一点补偿。',
    gains: 'gold,50|item,40000081,1',
  },
  7: {
    title: '每周谢礼',
    text: '感谢你这一周的陪伴，新的一周也请多多关照！',
    gains: 'gold,100|item,40000001,2|hero_exp,20000',
  },
};

/** Returns the mail for a server day, if there is one. */
export const letterOf = (day: number): Letter | undefined =>
  firstDays[day] ?? (day > 7 ? weekly[((day - 1) % 7) + 1] : undefined);
