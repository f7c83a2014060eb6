/**
 * A talk with a figure that the player meets on the board of an adventure. Its lines are rows of the dialogue table
 * with consecutive ids.
 */
interface Talk {
  /** Id of the first line. */
  id: number;
  /** The speaker's card. */
  who: string;
  name: string;
  lines: readonly string[];
}
export const talks: readonly Talk[] = [
  {
    id: 2301,
    who: '204',
    name: '旅人',
    lines: ['终于遇到活人了！这片地方处处是怪物。', '这点心意请收下，祝你一路平安。'],
  },
  { id: 2311, who: '210', name: '迷路的学者', lines: ['别出声……我正在听石头说话。', '它说，你值得信任。拿着这个吧。'] },
  {
    id: 2321,
    who: '106',
    name: '巡林人',
    lines: ['前面的路我已经探过，小心那些发光的眼睛。', '带上我的补给，你会用得着。'],
  },
  { id: 2331, who: '502', name: '拦路的怪物', lines: ['把你的宝物都留下！', '不肯？那就别怪我们不客气了！'] },
  { id: 2341, who: '507', name: '贪婪的怪物', lines: ['好香的味道……是英雄的味道！', '大家一起上！'] },
];
/** Cards above 500 are monsters. The player fights them after the talk. */
const isFoe = ({ who }: Talk) => Number(who) > 500;
export const talkIds = {
  friends: talks.filter((talk) => !isFoe(talk)).map(({ id }) => id),
  foes: talks.filter(isFoe).map(({ id }) => id),
};
