import { readyToFight } from '../../world/battle/readyToFight';
import { qualities } from '../../world/content/cast';
import { averageHero, checkpoint, growthAt, opensAt, phaseAt } from '../../world/content/curve';
import { findGood } from '../../world/content/goods';
import { lineup, player } from '../../world/core/players';
import { stars, starTypeOf } from '../../world/hero/cards/growth';
import { slotOf, wornAt } from '../../world/hero/equipment/worn';
import { fightersOf, heroCard, isHero } from '../../world/hero/lineup/strength';
import { starOf } from '../../world/items/recycle/growth';
import { shopGoods } from '../../world/items/shop/tables';
import { extraOf, itemsOf, type Thing } from '../../world/items/stores/things';
import { checkpoints } from '../../world/scene/campaign/tables';
import { type AnyMessage, GameServer } from '../../world/server/GameServer';
import type { Role } from '../../world/server/World';
import { achievements, dailyBoxes, dailyTasks, weeklyBoxes, weeklyTasks } from '../../world/tasks/daily/tables';
import { DIAMOND_SHOP, goalRows } from '../../world/tasks/goals/goals';
import { boxes as targetBoxes, tasks as targetTasks } from '../../world/tasks/targets/tables';
import { fight } from '../battle/engine/fight';
import {
  BattleCheckPointStageCMD,
  BattleGetHookRewardCMD,
  BattleMainDunCMD,
  BattleQuickFightCMD,
} from '../battle/flow/messages';
import { createEnemy } from '../battle/flow/modes';
import { BattleCardItem } from '../battle/units/BattleCardItem';
import { OpenCVO } from '../core/config/OpenCVO';
import type { Ask } from '../core/net/message';
import { AttrVO } from '../hero/attributes/AttrVO';
import { WearType } from '../hero/equipment/EqmConst';
import { EqmAllComposeCMD, EquipJinglianCMD, EquipQianghuaCMD, EquipWearCMD } from '../hero/equipment/messages';
import { HeroChangePosCMD, HeroPhaseCMD, HeroTupoCMD, HeroUpLevCMD } from '../hero/lineup/messages';
import { ZhaomuOperateCMD } from '../hero/recruit/draw/messages';
import { DrawType } from '../hero/recruit/draw/ZhaomuConst';
import { HuishouConst } from '../items/recycle/HuishouConst';
import { ShopBuyCMD } from '../items/shop/messages';
import { ItemsConst } from '../items/stores/ItemsConst';
import { ItemHuishouCsCMD, ItemHuishouFjCMD, UseItemCMD } from '../items/stores/messages';
import { MailAllFetchCMD } from '../social/mail/messages';
import {
  DailyChengJiuSingleCMD,
  DailyChengjiuStageCMD,
  DailyTaskSingleCMD,
  DailyTaskStageCMD,
  WeeklyTaskSingleCMD,
  WeeklyTaskStageCMD,
} from '../tasks/daily/messages';
import { AimTaskGetCMD, AimTaskGetStarCMD, AimTaskOpenViewCMD, MainlineTaskCMD } from '../tasks/goals/messages';
import { KnightActAwardGetCMD, KnightActTaskGetCMD } from '../tasks/knight/messages';
import { SevenDayLoginAwardCMD } from '../tasks/sevenlogin/messages';
import { SevenTargetAwardCMD, SevenTargetGetCMD } from '../tasks/targets/messages';

/** A fight at a checkpoint. */
export interface FightRecord {
  day: number;
  /** Minutes from the creation of the role until the end of the fight. */
  minute: number;
  checkpoint: number;
  isWin: boolean;
  seconds: number;
}

/** When a bot improves its heroes. With `never`, it only does what the guide shows. */
type Care = 'beforeFights' | 'afterDefeats' | 'never';

const MINUTE = 60;
/** Seconds that a new player needs for the first battle and the guides. */
const GUIDE_TIME = 3 * MINUTE;
/** Calendar day on which the simulation begins, in days since 1970. */
const FIRST_DAY = 20_000;
/** Seconds between two fights. A player needs them to read the result, claim rewards and look at his heroes. */
const TIME_BETWEEN_FIGHTS = 40;
/** Rewards are claimed after each defeat and whenever this many further checkpoints have been completed. */
const CHECKPOINTS_PER_CLAIM = 5;
/** After this many defeats in a row, the bot stops playing until its next visit. */
const MAX_DEFEATS = 2;
/** Item that gives two hours of idle income. */
const TWO_HOURS = 40_000_081;
/** Item ids of the stones with which heroes reach a higher phase or star. */
const STONES = [40_000_021, 40_000_022];
/** Numbers of the slots for equipment and for treasures. */
const [EQUIPMENT, TREASURES] = [
  [1, 2, 3, 4],
  [5, 6],
];

/** The visits of a day: the hour at which each begins, and its length in minutes. */
type Visits = readonly (readonly [hour: number, minutes: number])[];
/** Visits of the first day. */
const FIRST_VISITS: Visits = [
  [10, 120],
  [15, 60],
  [19, 90],
  [22, 30],
];
/** Visits of all later days. */
const VISITS: Visits = [
  [12, 20],
  [20, 40],
];

/**
 * Plays on the sample server like a player who spends no money, but without a client: claims all rewards, improves the
 * heroes and fights the next boss.
 */
export class PlayerBot {
  readonly server: GameServer;
  readonly role: Role;
  readonly fights: FightRecord[] = [];
  private time = 0;
  private day = 1;
  private readonly start: number;

  constructor(
    seed = 1,
    private readonly care: Care = 'beforeFights',
  ) {
    readyToFight();
    this.server = new GameServer({ seed });
    this.server.now = () => this.time * 1000;
    this.start = this.time = this.server.secondsAt(FIRST_DAY, FIRST_VISITS[0][0]);
    this.role = this.server.newRole(`player${seed}`, 10_001, '测试');
    // Win the first battle, which is scripted.
    this.ask(BattleMainDunCMD, { $_fought: 1, $_isWin: true });
    if (care === 'never') this.followGuide();
    this.time += GUIDE_TIME;
  }

  /** Plays the next day. */
  playDay(): void {
    for (const [hour, minutes] of this.day === 1 ? FIRST_VISITS : VISITS) {
      this.time = Math.max(this.time, this.server.secondsAt(FIRST_DAY + this.day - 1, hour));
      this.visit(minutes * MINUTE);
    }
    this.day++;
  }

  private visit(seconds: number): void {
    this.server.renew(this.role);
    const end = this.time + seconds;
    this.claim();
    let isGrowing = this.care === 'beforeFights';
    for (let defeats = 0; this.time < end && defeats < MAX_DEFEATS; ) {
      if (isGrowing) this.grow();
      else if (this.care === 'never') this.chooseLineUp();
      const isWin = this.challenge();
      if (isWin === undefined) break;
      defeats = isWin ? 0 : defeats + 1;
      isGrowing = this.care === 'beforeFights' || (this.care === 'afterDefeats' && !isWin);
      if (!isWin || this.values.f_checkPoint % CHECKPOINTS_PER_CLAIM === 0) this.claim();
      this.time += TIME_BETWEEN_FIGHTS;
    }
    this.time = Math.max(this.time, end);
    this.claim();
  }

  private ask<C extends AnyMessage>(type: C, values: Ask<InstanceType<C>>): void {
    this.server.askAs(this.role, type, values);
  }
  /** Returns whether the feature with this unlock rule is open. */
  private isUnlocked(rule: number): boolean {
    return this.values.f_level >= opensAt(rule);
  }
  private get values() {
    return this.role.values;
  }

  // Campaign

  /**
   * Fights at the next checkpoint and returns whether the bot has won. Returns undefined without a fight if the role
   * does not meet the requirements.
   */
  private challenge(): boolean | undefined {
    const n = this.values.f_checkPoint + 1;
    const row = checkpoints.rows[n - 1];
    if (!row || this.values.f_level < row.$_openLev || this.values.f_fight < row.$_power) return undefined;
    if (row.$_ling > this.role.goals.stars) return undefined;
    const { isWin, seconds } = this.fight(n);
    this.time += seconds;
    const minute = (this.time - this.start) / MINUTE;
    this.fights.push({ day: this.day, minute, checkpoint: n, isWin, seconds });
    this.ask(BattleMainDunCMD, { $_fought: n, $_isWin: isWin });
    return isWin;
  }
  private fight(n: number, seed = this.fights.length): { isWin: boolean; seconds: number } {
    const { isWin, time } = fight({
      seed,
      own: this.lineUp(),
      enemies: checkpoint(n).waves.map((wave) => wave.map((card) => createEnemy(card))),
      limit: checkpoints.rows[n - 1].$_challengeTime,
    });
    return { isWin, seconds: time / 1000 };
  }
  private lineUp(): BattleCardItem[] {
    const self = player(this.server, this.role, this.role.id);
    if (!self) throw new Error('The role does not exist any more');
    return lineup(this.server, self).map(({ $_heroBase, $_attrs, $_psSkills }) => {
      const item = new BattleCardItem();
      const attributes = new AttrVO();
      attributes.f_addList($_attrs);
      item.f_setValue($_heroBase, attributes);
      item.$_psSkillList = $_psSkills;
      item.$_isSelf = true;
      return item;
    });
  }

  // Rewards

  private claim(): void {
    const { role } = this;
    this.ask(BattleGetHookRewardCMD, {});
    // Use the free quick fight of the day, then buy one more.
    while (
      this.isUnlocked(OpenCVO.QUICK_FIGHT) &&
      !role.mainLine.bought &&
      (role.mainLine.free || this.values.f_gold >= 20)
    )
      this.ask(BattleQuickFightCMD, {});
    const awards = checkpoints.rows.filter(({ id, $_stageAward }) => $_stageAward && id <= this.values.f_checkPoint);
    for (const { id } of awards) if (!role.mainLine.awards.includes(id)) this.ask(BattleCheckPointStageCMD, { id });
    this.ask(MailAllFetchCMD, {});
    for (const { id } of dailyTasks.rows) this.ask(DailyTaskSingleCMD, { $_taskId: id });
    for (const { id } of this.isUnlocked(OpenCVO.$_WEEKLY_TASK) ? weeklyTasks.rows : [])
      this.ask(WeeklyTaskSingleCMD, { $_taskId: id });
    const points = (rows: typeof dailyBoxes.rows) => new Set(rows.map(({ $_needPoint }) => $_needPoint));
    for (const $_point of points(dailyBoxes.rows)) this.ask(DailyTaskStageCMD, { $_point });
    for (const $_point of points(weeklyBoxes.rows)) this.ask(WeeklyTaskStageCMD, { $_point });
    // A new player discovers the other lists of rewards later.
    if (this.values.f_checkPoint < 10) return;
    for (const { id } of achievements.rows) this.ask(DailyChengJiuSingleCMD, { $_type: id });
    this.ask(DailyChengjiuStageCMD, {});
    for (const { $_onlyid: id } of targetTasks.rows) this.ask(SevenTargetGetCMD, { id });
    for (const { $_progress } of targetBoxes.rows) this.ask(SevenTargetAwardCMD, { $_stage: $_progress });
    for (let $_taskId = 1; $_taskId <= 6; $_taskId++) this.ask(KnightActTaskGetCMD, { $_taskId });
    this.ask(KnightActAwardGetCMD, {});
    for (let id = 1; id <= this.day; id++) this.ask(SevenDayLoginAwardCMD, { id });
    for (const { id } of goalRows.filter(({ set }) => set === role.goals.set))
      this.ask(AimTaskGetCMD, { $_taskId: id });
    for (let line = 0; line !== role.goals.line; this.ask(MainlineTaskCMD, {})) line = role.goals.line;
    for (let had = -1; had !== role.goals.stars; this.ask(AimTaskGetStarCMD, {})) had = role.goals.stars;
    for (const thing of itemsOf(role, TWO_HOURS))
      this.ask(UseItemCMD, { id: thing.id, $_base_id: TWO_HOURS, $_count: thing.count });
  }

  // Growth

  /** Recruits a hero and raises the level of the main role once. */
  private followGuide(): void {
    this.draw();
    const [mainRole] = fightersOf(this.role);
    this.ask(HeroUpLevCMD, { $_heroId: mainRole.id, $_addLev: 4 });
  }
  private grow(): void {
    if (this.isUnlocked(OpenCVO.$_ZHAOMU_VIEW)) this.draw();
    this.chooseLineUp();
    if (this.isUnlocked(OpenCVO.$_HERO_TUPO)) this.starUp();
    if (this.isUnlocked(OpenCVO.$_HERO_FENJIE)) this.useShopAndRecycling();
    this.levelUp();
    this.equip();
  }
  /** Takes the free goods of the shop, buys stones for the heroes, and recycles the weakest heroes. */
  private useShopAndRecycling(): void {
    const { role } = this;
    this.ask(AimTaskOpenViewCMD, { id: DIAMOND_SHOP });
    for (const { id, $_label1, $_price1, $_base_id } of shopGoods.rows) {
      const isWanted = $_label1 === 'gold' && (!$_price1 || STONES.includes($_base_id));
      if (isWanted && !role.shop.bought[id]) this.ask(ShopBuyCMD, { id, $_count: 1 });
    }
    const weak = itemsOf(role).filter((one) => isHero(one) && !one.pos && heroCard(one).quality === 'C');
    const $_ids = weak.map(({ id }) => id);
    this.ask(ItemHuishouFjCMD, { $_isPreview: false, $_type: HuishouConst.$_VIEW_TYPE_HERO, $_ids });
  }
  private draw(): void {
    const { role } = this;
    for (let had = -1; had !== role.deeds.draw; ) {
      had = role.deeds.draw ?? 0;
      for (const $_type of [DrawType.FREE, DrawType.ONE_ITEM]) this.ask(ZhaomuOperateCMD, { $_zhaomuId: 2, $_type });
      if (this.values.f_gold >= 900) this.ask(ZhaomuOperateCMD, { $_zhaomuId: 2, $_type: DrawType.TEN_MONEY });
      role.recruit.camp ||= 1;
      this.ask(ZhaomuOperateCMD, { $_zhaomuId: 3, $_type: DrawType.ONE_ITEM });
    }
  }
  /** Returns the strength that a hero can reach with the available copies of him. */
  private possibleStrength(hero: Thing): number {
    const { quality } = heroCard(hero);
    const { strength, star: first, lastStar, lastLevel } = qualities[quality];
    const copies = itemsOf(this.role, hero.item).length - 1;
    const star = Math.min(lastStar, first + extraOf(hero, ItemsConst.$_EXATTR_TUPO) + copies);
    const average = averageHero(this.values.f_level);
    const level = Math.min(average.level + 10, lastLevel, 40 + 20 * star);
    return strength * growthAt(level, phaseAt(level), star);
  }
  /**
   * Puts the strongest heroes into the line-up, at most one with each card. A new hero only replaces one in the line-up
   * if his possible strength is more than 10 percent higher.
   */
  private chooseLineUp(): void {
    const { role } = this;
    const best = new Map<number, readonly [hero: Thing, value: number]>();
    for (const hero of itemsOf(role).filter((one) => isHero(one) && heroCard(one).id > 100)) {
      const value = this.possibleStrength(hero) * (hero.pos ? 1.1 : 1);
      if (value > (best.get(hero.item)?.[1] ?? 0)) best.set(hero.item, [hero, value]);
    }
    const places = [2, 3, 4, 5].slice(0, this.values.f_battleCnt - 1);
    const ranked = [...best.values()].sort(([, a], [, b]) => b - a).map(([hero]) => hero);
    const team = ranked.slice(0, places.length);
    for (const hero of team.filter(({ pos }) => !pos)) {
      const heroAt = new Map(fightersOf(role).map((one) => [one.pos, one]));
      const isFree = (place: number) => !team.includes(heroAt.get(place) as Thing);
      const same = [...heroAt.values()].find(({ item }) => item === hero.item);
      const place = same?.pos ?? places.find((one) => !heroAt.has(one)) ?? places.find(isFree);
      if (place) this.ask(HeroChangePosCMD, { $_heroId: hero.id, pos: place });
    }
    // Reset heroes outside the line-up to get their materials back.
    for (const hero of itemsOf(role).filter(
      (one) => isHero(one) && !one.pos && extraOf(one, ItemsConst.$_EXATTR_LEV) > 1,
    )) {
      this.ask(ItemHuishouCsCMD, { $_isPreview: false, $_type: HuishouConst.$_VIEW_TYPE_HERO, id: hero.id });
    }
  }
  /** Gives more stars to the heroes in the line-up and to common ones. Other heroes are the material for it. */
  private starUp(): void {
    const spare = () => itemsOf(this.role).filter((one) => isHero(one) && !one.pos && heroCard(one).id > 100);
    const common = spare().filter((one) => 'BC'.includes(heroCard(one).quality));
    for (const hero of [...fightersOf(this.role), ...common]) {
      for (let had = 0; had !== starOf(hero) && itemsOf(this.role).includes(hero); ) {
        had = starOf(hero);
        const step = stars.rows.find((row) => row.lev === had && row.$_tupoType === starTypeOf(heroCard(hero)));
        const needs = (step?.$_otherCnts ?? '').split('|').map((need) => need.split(',').map(Number));
        const others = needs.flatMap(([star, count]) =>
          spare()
            .filter((one) => one.item !== hero.item && starOf(one) === star)
            .slice(0, count),
        );
        const $_otherIds = others.map(({ id }) => id);
        this.ask(HeroTupoCMD, { $_heroId: hero.id, $_operType: 0, $_starLossIds: [], $_otherIds });
      }
    }
  }
  /** Improves the hero with the lowest level again and again, until no hero can be improved. */
  private levelUp(): void {
    const stuck = new Set<Thing>();
    const levelOf = (hero: Thing) => Math.max(1, extraOf(hero, ItemsConst.$_EXATTR_LEV));
    while (true) {
      const [hero] = fightersOf(this.role)
        .filter((one) => !stuck.has(one))
        .sort((a, b) => levelOf(a) - levelOf(b));
      if (!hero) return;
      const before = levelOf(hero) + 1000 * extraOf(hero, ItemsConst.$_EXATTR_PHASE);
      this.ask(HeroUpLevCMD, { $_heroId: hero.id, $_addLev: 3 });
      this.ask(HeroPhaseCMD, { $_heroId: hero.id });
      if (levelOf(hero) + 1000 * extraOf(hero, ItemsConst.$_EXATTR_PHASE) === before) stuck.add(hero);
    }
  }
  private equip(): void {
    const { role } = this;
    for (const slot of EQUIPMENT) this.ask(EqmAllComposeCMD, { $_part: slot });
    for (const { pos } of fightersOf(role)) {
      for (const slot of [...EQUIPMENT, ...TREASURES]) {
        const worthOf = (thing?: Thing) => (thing && findGood(thing.item)?.worth) || 0;
        const worn = wornAt(role, pos).find((thing) => slotOf(thing) === slot);
        const [best] = itemsOf(role)
          .filter(({ store, item }) => store === ItemsConst.$_BAG && Math.floor(item / 1e6) === 11)
          .filter((thing) => slotOf(thing) === slot)
          .sort((a, b) => worthOf(b) - worthOf(a));
        if (best && worthOf(best) > worthOf(worn))
          this.ask(EquipWearCMD, { $_itemPos: pos, $_eqmId: best.id, $_wearType: WearType.ON_WITH_LEVELS });
      }
    }
    const worn = itemsOf(role).filter(({ store, pos }) => store === ItemsConst.$_EQUIE && pos);
    const sum = () =>
      worn.reduce(
        (all, one) => all + extraOf(one, ItemsConst.$_EXATTR_LEV) + extraOf(one, ItemsConst.$_EXATTR_REFINE),
        0,
      );
    for (let had = -1; had !== sum(); ) {
      had = sum();
      const $_eqmIds = worn.map(({ id }) => id);
      this.ask(EquipQianghuaCMD, { $_eqmIds });
      this.ask(EquipJinglianCMD, { $_eqmIds });
    }
  }
}
