import { WishPoolBoxCMD } from '../../src/activity/draws/wishingpool/messages';
import { QiandaoAccGainCMD } from '../../src/activity/events/signin/messages';
import { QiandaoConst } from '../../src/activity/events/signin/QiandaoConst';
import { QuanMingRewardCMD } from '../../src/activity/goalrace/messages';
import { DzlbFreeCMD, DzlbInfoListCMD } from '../../src/activity/packs/custom/messages';
import { SxylTaskInfoCMD } from '../../src/activity/tasklist/messages';
import { BattleCheckPointStageCMD } from '../../src/battle/flow/messages';
import { QiangGouAwardCMD } from '../../src/charge/flashsales/messages';
import type { Ask } from '../../src/core/net/message';
import { StarPlateUpCMD } from '../../src/growth/astrolabe/messages';
import { DressCharmAwardCMD, DressCharmCMD } from '../../src/growth/costumes/messages';
import { ShenwenJieCMD, ShenwenQualityCMD, ShenwenStrengCMD } from '../../src/growth/runes/messages';
import {
  JingLingActiveBookCMD,
  JingLingUpgradeCMD,
  JingLingUpStarCMD,
  JingLingUpStepCMD,
} from '../../src/growth/spirits/messages';
import { TitleUseCMD } from '../../src/growth/titles/messages';
import { GuildRoleSkillCMD } from '../../src/guild/core/programmeMessages';
import { GScienceTupoCMD, GScienceUpgradeCMD } from '../../src/guild/science/messages';
import { YongzheGuildTaskAwardCMD, YongzheMaoxianzheCMD, YongzheWeijieCMD } from '../../src/hero/adventurer/messages';
import { WearType } from '../../src/hero/equipment/EqmConst';
import { EqmAllComposeCMD, EquipJinglianCMD, EquipQianghuaCMD, EquipWearCMD } from '../../src/hero/equipment/messages';
import {
  HeroJueXingCMD,
  HeroOneBookCMD,
  HeroPhaseCMD,
  HeroTupoCMD,
  HeroUpLevCMD,
  TuijianTeamAwardCMD,
} from '../../src/hero/lineup/messages';
import { ShopBuyCMD } from '../../src/items/shop/messages';
import { ShopConst } from '../../src/items/shop/ShopConst';
import { ItemsConst as Kind } from '../../src/items/stores/ItemsConst';
import { ItemCombineCMD, UseItemCMD } from '../../src/items/stores/messages';
import { BabyBossRewardCMD } from '../../src/pve/babyboss/messages';
import { CampStLevCMD, CampStPhaseCMD, CampStSkillCMD } from '../../src/pve/campstamps/messages';
import { FriendResCMD, FriendXinNumCMD } from '../../src/social/friends/messages';
import { MailAllFetchCMD } from '../../src/social/mail/messages';
import { RankStageAwardCMD } from '../../src/social/rankings/messages';
import { RankConst } from '../../src/social/rankings/RankConst';
import { AimTaskGodActiveCMD, AimTaskGodPinCMD } from '../../src/tasks/artifacts/messages';
import {
  DailyChengJiuSingleCMD,
  DailyChengjiuStageCMD,
  WeeklyTaskSingleCMD,
  WeeklyTaskStageCMD,
} from '../../src/tasks/daily/messages';
import { AimTaskGetCMD, AimTaskGetStarCMD, MainlineTaskCMD } from '../../src/tasks/goals/messages';
import { KnightActAwardGetCMD, KnightActTaskGetCMD } from '../../src/tasks/knight/messages';
import { BraveGetRewardCMD, BraveGetTaskCMD } from '../../src/tasks/pass/messages';
import { SevenTargetAwardCMD, SevenTargetGetCMD } from '../../src/tasks/targets/messages';
import { boxes as wishBoxes } from '../activity/draws/wishingpool/tables';
import { accs as signGifts } from '../activity/events/signin/tables';
import { tasks as raceGoals } from '../activity/goalrace/tables';
import { moneyPacks } from '../activity/packs/custom/tables';
import { taskList } from '../activity/tasklist/tables';
import { flashPacks } from '../charge/flashsales/tables';
import { findGood } from '../content/goods';
import { CHEST, findPiece } from '../growth/spirits/equipment/pieces';
import { book as pairs } from '../growth/spirits/tables';
import { skills } from '../guild/programme/tables';
import { tiers as commissions } from '../hero/adventurer/tables';
import { batchGrowth, fightersOf } from '../hero/lineup/strength';
import { lineUps } from '../hero/recruit/lineups/tables';
import { ORB } from '../hero/recruit/target/goods';
import { shopGoods } from '../items/shop/tables';
import { SOUL_BOX } from '../items/stores/gifts';
import { kindOf } from '../items/stores/kinds';
import { recipes } from '../items/stores/tables';
import { changeItem, extraOf, itemsOf, type Thing } from '../items/stores/things';
import { ladder } from '../pve/babyboss/tables';
import { checkpoints } from '../scene/campaign/tables';
import type { AnyMessage, GameServer } from '../server/GameServer';
import type { Role } from '../server/World';
import { rankedTypes } from '../social/rankings/boards';
import { artifacts } from '../tasks/artifacts/parts';
import { achievements, stages, weeklyBoxes, weeklyTasks } from '../tasks/daily/tables';
import { goalRows } from '../tasks/goals/goals';
import { DAYS } from '../tasks/knight/tables';
import { LEVELS, tasks as passTasks, TaskType } from '../tasks/pass/tables';
import { boxes, tasks as targets } from '../tasks/targets/tables';
import { reachedSoFar, todaysStart } from './deeds';

const CHESTS: readonly number[] = [SOUL_BOX, CHEST.id];
const USED_UP: readonly number[] = [40_000_001, 40_000_002, ORB.id];
/** Number of coins that the player keeps. */
const RESERVE = 300_000;
/** Maximum number of repetitions of one kind of request. */
const PATIENCE = 200;

/**
 * Simulates the past of a player who has claimed all rewards and spent everything on improvements. Things that are new
 * every day are left. `goOn` is called in between, when the role is stronger, to let it progress further.
 */
export function collectAll(server: GameServer, role: Role, goOn: () => void = () => {}): void {
  const ask = <C extends AnyMessage>(type: C, values: Ask<InstanceType<C>>) => server.askAs(role, type, values);
  /** Everything that has an effect changes the role's values or items. */
  const state = () => {
    const held = role.items.things.reduce((sum, { item, count }) => sum + item * count, 0);
    return `${JSON.stringify(role.values)}${held}`;
  };
  const untilNothingChanges = (run: () => void) => {
    for (let n = 0, before = state(), now = ''; n < PATIENCE && now !== before; n++) {
      if (now) before = now;
      run();
      now = state();
    }
  };
  const repeat = <C extends AnyMessage>(type: C, values: Ask<InstanceType<C>>) =>
    untilNothingChanges(() => ask(type, values));

  /** Claims the rewards of events up to today. */
  const claimEvents = () => {
    for (const { id } of raceGoals.rows) ask(QuanMingRewardCMD, { id });
    for (const { id: $_accId } of signGifts.rows)
      ask(QiandaoAccGainCMD, { $_signType: QiandaoConst.$_SIGN_NORMAL, $_accId });
    for (const { id } of taskList) ask(SxylTaskInfoCMD, { id });
    for (const { id } of wishBoxes.rows) ask(WishPoolBoxCMD, { id });
    const { f_fight } = role.values;
    for (const { id, $_battlepower } of ladder.rows)
      if (Number($_battlepower) <= f_fight) ask(BabyBossRewardCMD, { id });
    for (const { id, $_money } of flashPacks.rows) if (!$_money) ask(QiangGouAwardCMD, { id });
    for (const { id, $_money } of moneyPacks.rows) {
      if ($_money) continue;
      ask(DzlbInfoListCMD, { id, $_index0: 1, $_index1: 0, $_index2: 0 });
      ask(DzlbFreeCMD, { id });
    }
  };
  const claim = () => {
    reachedSoFar(server, role);
    claimEvents();
    for (const $_heroId of role.heroes.known) ask(HeroOneBookCMD, { $_heroId });
    for (const { id } of pairs.rows) ask(JingLingActiveBookCMD, { id });
    for (const { id } of lineUps.rows)
      ask(TuijianTeamAwardCMD, { id, index: (role.lineUps.taken[id]?.length ?? 0) + 1 });
    for (const $_type of rankedTypes()) ask(RankStageAwardCMD, { $_type, $_cond: RankConst.ALL });
    for (const { id } of achievements.rows) ask(DailyChengJiuSingleCMD, { $_type: id });
    for (const _ of stages.rows) ask(DailyChengjiuStageCMD, {});
    for (const { $_onlyid: id } of targets.rows) ask(SevenTargetGetCMD, { id });
    for (const { $_progress: $_stage } of boxes.rows) ask(SevenTargetAwardCMD, { $_stage });
    for (const { id, $_taskType } of passTasks.rows) if ($_taskType !== TaskType.DAY) ask(BraveGetTaskCMD, { id });
    for (const { id } of weeklyTasks.rows) ask(WeeklyTaskSingleCMD, { $_taskId: id });
    for (const { $_needPoint } of weeklyBoxes.rows) ask(WeeklyTaskStageCMD, { $_point: $_needPoint });
    for (let $_taskId = 1; $_taskId <= 2 * DAYS; $_taskId++) ask(KnightActTaskGetCMD, { $_taskId });
    ask(KnightActAwardGetCMD, {});
    for (const { $_taskType, $_index } of commissions.rows) ask(YongzheGuildTaskAwardCMD, { $_taskType, $_index });
    ask(MailAllFetchCMD, {});
    ask(FriendResCMD, { $_role_id: 0, $_type: 1 });
    for (const { id: $_roleID } of role.friends.list) ask(FriendXinNumCMD, { $_type: 2, $_roleID });
    for (let id = 1; id <= LEVELS; id++) ask(BraveGetRewardCMD, { id });
    for (const { id, $_stageAward } of checkpoints.rows) if ($_stageAward) ask(BattleCheckPointStageCMD, { id });
    for (const { id } of goalRows) ask(AimTaskGetCMD, { $_taskId: id });
    // Arena rewards for the role's rank
    for (const { id, $_shop_id, $_index } of shopGoods.rows)
      if ($_shop_id === ShopConst.$_SHOP_ARENA && $_index === 2) repeat(ShopBuyCMD, { id, $_count: 1 });
    repeat(DressCharmCMD, {});
    for (let lv = 1; lv <= role.costumes.charmLevel; lv++) ask(DressCharmAwardCMD, { lv });
    repeat(MainlineTaskCMD, {});
    repeat(AimTaskGetStarCMD, {});
  };
  const wornPieces = () => itemsOf(role).filter(({ item, pos }) => pos && kindOf(item).group === Kind.$_GROUP_EQUIP);
  const strengthen = (isMore: (piece: Thing) => boolean) => {
    for (const piece of wornPieces()) {
      for (let before = -1, now = 0; now !== before && isMore(piece); now = extraOf(piece, Kind.$_EXATTR_LEV)) {
        before = extraOf(piece, Kind.$_EXATTR_LEV);
        ask(EquipQianghuaCMD, { $_eqmIds: [piece.id] });
      }
    }
  };
  const refine = () => {
    for (const { id } of wornPieces()) repeat(EquipJinglianCMD, { $_eqmIds: [id] });
  };
  const spend = () => {
    for (const { id: $_heroId, pos } of fightersOf(role)) {
      for (let phase = 0; phase < 3; phase++) {
        repeat(HeroUpLevCMD, { $_heroId, $_addLev: 10 });
        repeat(HeroUpLevCMD, { $_heroId, $_addLev: 1 });
        ask(HeroPhaseCMD, { $_heroId });
      }
      repeat(HeroTupoCMD, { $_heroId, $_operType: 0, $_starLossIds: [], $_otherIds: [] });
      repeat(HeroJueXingCMD, { $_pos: pos, $_num: 1 });
    }
    for (const slot of [...Kind.$_EQM_TYPE_LIST_EQM]) ask(EqmAllComposeCMD, { $_part: slot });
    strengthen((piece) => extraOf(piece, Kind.$_EXATTR_LEV) < role.values.f_level);
    refine();
    for (const { camp: $_type } of role.stamps.list) {
      repeat(CampStLevCMD, { $_type });
      repeat(CampStPhaseCMD, { $_type });
    }
    for (const { id } of role.stamps.skills) repeat(CampStSkillCMD, { id });
    for (const { id } of itemsOf(role).filter(({ item }) => kindOf(item).group === Kind.$_GROUP_JINGLING)) {
      repeat(JingLingUpgradeCMD, { id, $_lvCount: 1 });
      repeat(JingLingUpStepCMD, { id });
      repeat(JingLingUpStarCMD, { id });
    }
    for (const { item: $_itemId, pos } of itemsOf(role).filter(
      ({ item }) => kindOf(item).type === Kind.$_TYPE_SHENWEN,
    )) {
      if (!pos) continue;
      repeat(ShenwenStrengCMD, { $_itemid: $_itemId, $_type: 0 });
      repeat(ShenwenJieCMD, { $_itemId });
      repeat(ShenwenQualityCMD, { $_type: 0, $_itemId });
    }
    // Improve all of them in turn.
    const ids = [...new Set(skills.rows.map(({ id }) => id))];
    untilNothingChanges(() => {
      for (const id of ids) ask(GuildRoleSkillCMD, { $_skillId: id });
    });
    for (const { id } of artifacts) {
      for (const $_position of [1, 2, 3, 0]) ask(AimTaskGodActiveCMD, { id, $_position });
      repeat(AimTaskGodPinCMD, { id });
    }
    for (const id of Object.keys(role.science).map(Number)) {
      repeat(GScienceUpgradeCMD, { $_kejiId: id });
      repeat(GScienceTupoCMD, { $_kejiId: id });
    }
    repeat(YongzheMaoxianzheCMD, {});
    repeat(YongzheWeijieCMD, {});
    for (const { id } of role.astrolabe.stars) ask(StarPlateUpCMD, { id });
  };
  /** Replaces equipment with better pieces. */
  const wear = () => {
    const worthOf = (thing?: Thing) => (thing && findGood(thing.item)?.worth) || 0;
    const pieces = itemsOf(role).filter(({ item }) => kindOf(item).group === Kind.$_GROUP_EQUIP);
    for (const { pos } of fightersOf(role)) {
      for (const slot of [...Kind.$_EQM_TYPE_LIST_EQM, ...Kind.$_EQM_TYPE_LIST_BW]) {
        const ofSlot = pieces.filter((piece) => kindOf(piece.item).type === slot);
        const worn = ofSlot.find((piece) => piece.pos === pos);
        const [best] = ofSlot.filter((piece) => !piece.pos && piece.count).sort((a, b) => worthOf(b) - worthOf(a));
        if (best && worthOf(best) > worthOf(worn))
          ask(EquipWearCMD, { $_itemPos: pos, $_eqmId: best.id, $_wearType: WearType.ON_WITH_LEVELS });
      }
    }
    // Spirits keep the suits that they wear.
    const ofSpirits = () => itemsOf(role).flatMap((thing) => ({ thing, piece: findPiece(thing.item) }));
    for (const { thing, piece } of ofSpirits()) {
      if (!piece || !thing.pos) continue;
      const better = ofSpirits().find(
        ({ thing: { pos, count }, piece: one }) =>
          one && !pos && count && one.family === piece.family && one.kind === piece.kind && one.quality > piece.quality,
      );
      if (better)
        ask(EquipWearCMD, { $_itemPos: thing.pos, $_eqmId: better.thing.id, $_wearType: WearType.ON_WITH_LEVELS });
    }
  };
  /** Uses up spare heroes and tickets, which the player would have spent on stars and draws. */
  const useUp = () => {
    for (const { $_itemBase } of recipes.rows) repeat(ItemCombineCMD, { $_itemBase, $_count: 1 });
    for (const { id, item: $_base_id, count: $_count } of [...itemsOf(role)]) {
      if (CHESTS.includes($_base_id)) ask(UseItemCMD, { id, $_base_id, $_count });
    }
    for (const { item: $_itemId } of itemsOf(role).filter(({ item }) => kindOf(item).group === Kind.$_GROUP_TITLE))
      ask(TitleUseCMD, { $_itemId, num: 1 });
    for (const thing of [...itemsOf(role)]) {
      const isSpare = kindOf(thing.item).group === Kind.$_GROUP_HERO && !thing.pos;
      if (isSpare || USED_UP.includes(thing.item)) changeItem(server, role, thing, { count: 0 });
    }
  };
  const round = () => {
    claim();
    useUp();
    spend();
    wear();
  };
  const atOnce = (run: () => void) => server.asOne(() => batchGrowth(server, role, run));
  atOnce(round);
  goOn();
  atOnce(round);
  atOnce(() => {
    round();
    // Strengthen equipment beyond the usual level with the remaining coins
    strengthen(() => role.values.f_coin > RESERVE);
  });
  // These improvements have brought further rewards.
  atOnce(() =>
    untilNothingChanges(() => {
      refine();
      claim();
    }),
  );
  atOnce(useUp);
  // All of this counts as done before today.
  const since = todaysStart(role);
  role.dailyTasks.day.since = role.programme.since = role.pass.since[TaskType.DAY] = since;
}
