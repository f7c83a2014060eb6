import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { GuideConst as G } from '../../../src/home/guide/GuideConst';
import { type StoryChoice, StoryTalkCVO, StoryTriggerCVO } from '../../../src/home/guide/storyTables';
import { GuideChatCVO, GuideCVO, GuideGroupCVO } from '../../../src/home/guide/tables';
import { scripts } from '../../battle/tutorial/script';
import { findCard } from '../../content/cast';
import { joiningHeroes, opensAt } from '../../content/curve';
import { DRAGON_STORIES, joinStory } from '../../content/ids';
import { talks } from '../../pve/adventure/talks';
import { block, type TableRows } from '../../tables/write';

const FORCED = 1;
const TIP = 2;

const groups = block(GuideGroupCVO, [
  { id: G.$_GROUP_GUOCHANG, $_forceType: FORCED, $_name: '过场' },
  { id: G.$_GROUP_ZHAOMU, $_forceType: FORCED, $_name: '英雄招募' },
  { id: G.$_GROUP_HERO_COMBAT, $_forceType: FORCED, $_name: '英雄上阵' },
  { id: G.$_GROUP_WEAR_EQM, $_forceType: FORCED, $_name: '穿戴装备' },
  { id: G.$_GROUP_HERO_LEV, $_forceType: FORCED, $_name: '英雄升级' },
  { id: G.$_GROUP_MAINLINE_BOSS, $_forceType: FORCED, $_name: '挑战首领' },
  { id: G.$_GROUP_HOOK_GAIN, $_forceType: FORCED, $_name: '领取收益' },
  { id: G.$_GROUP_QUICK_COMBAT, $_forceType: TIP, $_name: '快速战斗' },
  { id: G.$_GROUP_LIANQI, $_forceType: TIP, $_name: '炼器' },
  { id: G.$_GROUP_GONGFANG, $_forceType: TIP, $_name: '工坊' },
  { id: G.$_GROUP_ARENA_COMBAT, $_forceType: TIP, $_name: '竞技场' },
  { id: G.$_GROUP_BATTLE_JIASU, $_forceType: TIP, $_name: '战斗加速' },
  { id: G.$_GROUP_BATTLE_TIAOGUO, $_forceType: TIP, $_name: '跳过战斗' },
]);

interface Step {
  type: number;
  args?: string;
  checkpoint?: number;
  /** Text that the figure of the guide says, and the position of this figure relative to the centre of the target. */
  says?: readonly [text: string, x: number, y: number];
  /** True if the figure is turned, with its speech bubble on the left. */
  isTurned?: boolean;
  /** True if the guide counts as completed after this step, even if more steps follow. */
  isMain?: boolean;
  /** True if the rest of the screen is not darkened. Most steps for new players darken it. */
  isLight?: boolean;
}
/**
 * Creates the steps of one guide. `condition` says when the guide can start. Guides start in the order of their ids.
 */
const guide = (id: number, group: number, condition: string, steps: readonly Step[]) =>
  steps.map(({ type, args = '', checkpoint = 0, says, isTurned, isMain, isLight }, i) => ({
    id,
    $_index: i + 1,
    $_sort: id,
    $_groupId: group,
    $_guideType: type,
    $_args: args,
    $_guanqiaId: checkpoint,
    $_isMainStep: Number(!!isMain),
    $_condStr: i ? '' : condition,
    $_isGray: Number(!isLight),
    $_isFinger: Number(type !== G.$_TYPE_DUIBAI),
    $_isTurn: Number(!!isTurned),
    ...(says && { msg: says[0], $_posList: says.slice(1).join() }),
  }));

const FIRST_FIGHT_WON = 'checkpoints,1';
/**
 * Position of the figure beside a hero. It suits the list of heroes as well as the positions of the line-up, to which
 * the same step leads. If the figure is turned, its speech bubble is on the left and fits on the screen in both places.
 */
const BESIDE_HERO = [165, -40] as const;
const MAIN_ROLE_POSITION = '1';
/** The first empty position of the line-up. The main role and a companion are in the first two from the beginning. */
const THIRD_POSITION = '3';
/** Position for the hero who joins after the second checkpoint. The position opens at role level 4. */
const FOURTH_POSITION = '4';

/**
 * The guides for the first minutes of the game. After the first fight the player recruits a hero, adds him to the
 * line-up, equips the main role, and raises his level. The three heroes defeat the boss of the second checkpoint. The
 * player then collects the idle income. Its experience raises the role to level 4, which unlocks the next position of
 * the line-up. There are several guides instead of one, so that a player who comes back later continues with the next
 * guide.
 */
const firstSteps = [
  // Shows two pictures, each with a dialogue. `args` contains the ids of the dialogues.
  ...guide(1, G.$_GROUP_GUOCHANG, FIRST_FIGHT_WON, [{ type: G.$_TYPE_GUOCHANG, args: '101,111', isMain: true }]),
  ...guide(2, G.$_GROUP_ZHAOMU, `${FIRST_FIGHT_WON}|lev,${opensAt(OpenCVO.$_ZHAOMU_VIEW)}`, [
    { type: G.$_TYPE_HOME_MAIN, says: ['先回主城，找一位新伙伴', 130, -150] },
    { type: G.$_TYPE_MAP_ZHAOMU, says: ['召唤神殿里，有人在等你', 115, -170] },
    { type: G.$_TYPE_ZHAOMU_FREE, isMain: true, says: ['今天可以免费招募一次', 230, -300] },
    // Not darkened, so that the new hero stays visible.
    { type: G.$_TYPE_ZHAOMU_RESULT_BACK, isLight: true },
    { type: G.$_TYPE_ZHAOMU_BACK },
  ]),
  ...guide(3, G.$_GROUP_HERO_COMBAT, FIRST_FIGHT_WON, [
    { type: G.$_TYPE_HOME_ROLE_BTN, says: ['新伙伴已经准备好了，带他上阵吧', 130, -150] },
    {
      type: G.$_TYPE_HERO_UP_COMBAT,
      args: THIRD_POSITION,
      isMain: true,
      isTurned: true,
      says: ['让他加入队伍', ...BESIDE_HERO],
    },
  ]),
  // Equipment and experience are scarce at first, so they should go to a hero who stays in the line-up.
  ...guide(4, G.$_GROUP_WEAR_EQM, FIRST_FIGHT_WON, [
    { type: G.$_TYPE_HERO_POS, args: MAIN_ROLE_POSITION, says: ['装备不多，先提升主角', ...BESIDE_HERO] },
    { type: G.$_TYPE_ONE_KEY_EQM, isMain: true, says: ['战利品别浪费，一键穿上装备', -130, -150] },
  ]),
  ...guide(5, G.$_GROUP_HERO_LEV, FIRST_FIGHT_WON, [
    { type: G.$_TYPE_HERO_LEV, isMain: true, says: ['消耗经验提升等级，英雄会更强', -130, -150] },
    { type: G.$_TYPE_HERO_BACK, says: ['准备好了，回去战斗吧！', 130, -150] },
  ]),
  ...guide(6, G.$_GROUP_MAINLINE_BOSS, FIRST_FIGHT_WON, [
    { type: G.$_TYPE_HOME_ZHENGZHAN, says: ['从这里前往战场', 0, -170] },
    { type: G.$_TYPE_MAINLINE_BOSS, checkpoint: 2, isMain: true, says: ['首领就在前方，挑战它！', 0, -150] },
  ]),
  ...guide(7, G.$_GROUP_HOOK_GAIN, 'checkpoints,2', [
    { type: G.$_TYPE_HOOK_GAIN, isMain: true, says: ['你不在时，队伍也会战斗。来看看攒下了什么', 130, -150] },
    { type: G.$_TYPE_DUIBAI, says: ['用它们变强，再去挑战下一个首领吧！\n（点击屏幕继续）', 250, 800] },
  ]),
  ...guide(8, G.$_GROUP_HERO_COMBAT, 'checkpoints,2|lev,4', [
    { type: G.$_TYPE_HOME_ROLE_BTN, says: ['新英雄加入了！队伍也多了一个位置', 130, -150] },
    {
      type: G.$_TYPE_HERO_UP_COMBAT,
      args: FOURTH_POSITION,
      isMain: true,
      isTurned: true,
      says: ['人多力量大，带上他', ...BESIDE_HERO],
    },
  ]),
];

export const LAST_GUIDE = 8;

/** Returns the condition for a tip: the player has unlocked the function and completed the guides above. */
const tipCondition = (rule: number) => `lev,${opensAt(rule)}|new_hand,${LAST_GUIDE}`;
const tips = [
  // Ends when the window opens, because the window points at its buttons with a hand of its own.
  ...guide(101, G.$_GROUP_QUICK_COMBAT, `checkpoints,4|${tipCondition(OpenCVO.QUICK_FIGHT)}`, [
    { type: G.$_TYPE_QUICK_GAIN, isMain: true },
  ]),
  ...guide(102, G.$_GROUP_LIANQI, tipCondition(OpenCVO.$_EQM_QH_EQM), [
    // The building opens the forge with the main role, because guide 4 has given him equipment.
    { type: G.$_TYPE_MAP_LIANQI, isLight: true },
    // The figure stands above the panel, because the player should see the price.
    { type: G.$_TYPE_EQM_UP5, isMain: true, says: ['一键强化身上的装备', -180, -510] },
  ]),
  ...guide(103, G.$_GROUP_GONGFANG, tipCondition(OpenCVO.$_HUISHOU_FJ), [
    { type: G.$_TYPE_MAP_GONGFANG, isMain: true },
  ]),
  // The next two tips only mark a button in battles as new, until the player taps it. Their type is 0, because the
  // guide shows no step for them.
  ...guide(104, G.$_GROUP_BATTLE_JIASU, `checkpoints,3|lev,${opensAt(OpenCVO.$_BATTLE_SPEED_2)}`, [
    { type: 0, isMain: true },
  ]),
  ...guide(105, G.$_GROUP_BATTLE_TIAOGUO, tipCondition(OpenCVO.$_BATTLE_SKIP), [{ type: 0, isMain: true }]),
  ...guide(106, G.$_GROUP_ARENA_COMBAT, tipCondition(OpenCVO.$_ARENA), [{ type: G.$_TYPE_MAP_ARENA, isMain: true }]),
];
export const steps = block(GuideCVO, [...firstSteps, ...tips]);

const UNREACHABLE_LEVEL = '999';
const labels = block(LabelCVO, [
  { id: 1, $_valueStr: UNREACHABLE_LEVEL }, // minimum role level for the tip about adventures
  { id: 2, $_valueStr: UNREACHABLE_LEVEL }, // minimum role level for the tip about the tower
  { id: 3, $_valueStr: '800' }, // initial anger of the player's heroes, so that it is full before they have defeated the first enemies
  { id: 4, $_valueStr: '1' }, // 1 if the hint for the anger skill darkens the rest of the screen
  { id: 5, $_valueStr: '怒气已满！点击头像，释放怒气技能' },
  { id: 9, $_valueStr: '情况危急！快释放怒气技能' },
  { id: 10, $_valueStr: UNREACHABLE_LEVEL }, // minimum role level for recommending the first recharge
  { id: 11, $_valueStr: String(LAST_GUIDE) }, // the guide whose completion is reported to the channel
]);

/**
 * Hints on the buttons that lead to the battles, to the boss and, after a defeat, to the heroes. They only show a hand,
 * because a speaking figure would cover other buttons.
 */
const chats = block(GuideChatCVO, [
  { id: 1, $_minLev: 1, $_maxLev: 15, $_isFinger: 1, $_chatStr: '' },
  { id: 2, $_minLev: 1, $_maxLev: 15, $_isFinger: 1, $_chatStr: '' },
  { id: 3, $_minLev: 1, $_maxLev: 30, $_isFinger: 1, $_chatStr: '' },
]);

// Stories

// Ids of the speakers' cards
const COMPANION = '103';
const MAIN_ROLE = '1';
const DRAGON = '601';

interface Line {
  /** Id of the speaker's card, or empty for a line without a portrait. */
  who: string;
  name?: string;
  text: string;
  choices?: readonly StoryChoice[];
}
/** Creates the lines of a dialogue. The first one has the id `first`. */
const dialogue = (first: number, lines: readonly Line[]) =>
  lines.map(({ who, name = '{hero}', text, choices = [] }, i) => ({
    id: first + i,
    $_content: text,
    $_name: name,
    $_headImg: who,
    pos: Number(who === MAIN_ROLE),
    $_select: choices,
    // A question must be answered.
    $_canSkip: Number(!choices.length),
    $_turnTo: i < lines.length - 1 && !choices.length ? first + i + 1 : 0,
  }));
/** A line of the dragon. By default without a portrait, because the dragon is in the background picture. */
const dragon = (text: string, who = ''): Line => ({ who, name: '盘云碧龙', text });
const dragonWithPortrait = (text: string): Line => dragon(text, DRAGON);
const companion = (text: string): Line => ({ who: COMPANION, name: '麦盾', text });
/** Lines that some heroes say when they join the player, by card. */
const joiningLines: Record<number, string> = {
  204: '你们的勇气，照亮了整片森林。让我用烛火为你们疗伤，一起走吧！',
  304: '好久没见过这么旺的斗志了。加上我，火会烧得更大！',
  305: '打得痛快！下一场，让我也站到前面去！',
};
const stories = block(StoryTalkCVO, [
  ...dialogue(101, [
    dragon('那股力量……不过是未来的幻影！今天我先退一步。但现在的你，还太弱小。'),
    { who: MAIN_ROLE, text: '总有一天，我会真正拥有那股力量。等着我！' },
  ]),
  ...dialogue(111, [
    companion('你醒了！巨龙逃走了。我们要变得更强，才能真正打败它。'),
    { ...companion('我愿与你同行。再找一位伙伴，我们就出发！'), choices: [['好，走吧！', 0, 0]] },
  ]),
  // The player meets the dragon again at the last checkpoint on the first page of the campaign map.
  ...dialogue(DRAGON_STORIES.met, [
    dragonWithPortrait('又是你？这一次，没有幻影来救你。'),
    { who: MAIN_ROLE, text: '不需要幻影。这是我自己的力量！' },
  ]),
  ...dialogue(DRAGON_STORIES.won, [
    dragonWithPortrait('……不是幻影。你真的走到了这一步。'),
    { who: MAIN_ROLE, text: '我说过，等着我！' },
    dragonWithPortrait('前方的首领，一个比一个强。别停下，小勇者，我会看着你。'),
  ]),
  ...joiningHeroes.flatMap(([, card]) =>
    joiningLines[card]
      ? dialogue(joinStory(card), [{ who: `${card}`, name: findCard(card)?.name, text: joiningLines[card] }])
      : [],
  ),
  ...talks.flatMap(({ id, who, name, lines }) =>
    dialogue(
      id,
      lines.map((text) => ({ who, name, text })),
    ),
  ),
]);

export const guideTables: TableRows = {
  f_getGuide: [groups, steps, labels, scripts, chats],
  f_getStoryTalk: [stories],
  f_getStoryTrigger: [block(StoryTriggerCVO, [])],
};
