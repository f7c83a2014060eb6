/** Messages of simulated players, by channel. */
const lines = {
  world:
    '大家好呀|有人一起打世界首领吗？|今天的日常一下子就做完了|刚抽到一张新英雄，开心！|第几关需要两个坦克？|#05|求推荐阵营搭配|公会收人，每天上线就行|悬赏刷新了，快去看看|我的小熊终于升星了|竞技场又被打下来了…|#09|谁有多余的曙光碎片？|明天活动是什么？|这首领也太硬了吧|新来的朋友可以先做目标任务|#19|攒了好久的招募券，今晚就抽|装备先强化还是先精炼？|休息一下，晚点再来|城里的灯好漂亮|有人和我一样卡关吗|#11|加油，再来一关！',
  guild:
    '大家签到了吗？|今天的公会任务还差一点|公会首领来的时候别忘了一起打|有红包别忘了抢！|#14|有人需要互助吗？我来帮忙|公会技能又能升级了|欢迎新成员！|#03|别忘了每天捐献呀',
  servers:
    '其他服的朋友们好！|你们服第一名战力多少？|天梯赛见|#05|有没有同阵营的切磋一下|这边的首领昨天被打穿了|羡慕你们服的活跃|#16',
};
export type ChatPlace = keyof typeof lines;

/** Returns the text of a message. Consecutive values of `turn` give different texts, until all have been used. */
export function simulatedText(place: ChatPlace, turn: number): string {
  const texts = lines[place].split('|');
  return texts[(turn * 7) % texts.length];
}

/** Answers of simulated players to a message that matches `said`. The first match counts. */
const answers: readonly (readonly [said: RegExp, answers: string])[] = [
  [/^#\d\d$/, '#05|#19|#03|哈哈'],
  [/你好|您好|大家好|早上|晚上好|hi|hello|在吗|新来/i, '你好呀！|嗨，今天玩得怎么样？|欢迎欢迎！'],
  [/公会|收人/, '公会里热闹得很|每天签到和捐献，公会升级很快'],
  [/首领|boss/i, '首领要带坦克，站前排|我上次差一点就过了|怒气留到最后再放'],
  [/抽|招募|英雄/, '我也在攒招募券|曙光阵营的前排很好用|升星比升级更划算'],
  [/卡关|打不过|关卡|战力/, '试试换个站位|先把装备强化一遍|目标任务的奖励别忘了领'],
  [/谢|感谢/, '不客气！|小事一桩|#03'],
  [/再见|拜拜|晚安|下了/, '回头见！|晚安，做个好梦|#10'],
  [/吗$|什么|怎么|哪|几|谁|为什么/, '这个我也想知道…|我记得图鉴里有写|问问会长吧，他什么都懂'],
];
/** Answers to all other messages. */
const ANYTHING = '有道理|哈哈，是呀|我也这么觉得|#01|回头细说，先打首领去了|嗯嗯|真的吗？|那就一起加油吧';

/** Returns an answer that fits a message. If several fit, `turn` selects one of them. */
export function answerTo(said: string, turn: number): string {
  const [, fitting] = answers.find(([words]) => words.test(said)) ?? [undefined, ANYTHING];
  const texts = fitting.split('|');
  return texts[turn % texts.length];
}
