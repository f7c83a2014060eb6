import { GameManager } from '../../core/GameManager';
import { serverClock } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { LocalStorageManager } from '../../core/save/LocalStorageManager';
import { bool, type Codec, i8, i16, i32, i64, list, pair, row, text } from '../../framework/layout';
import { AttrVO } from '../../hero/attributes/AttrVO';
import type { CardConfigCVO } from '../../hero/cards/CardConfigCVO';
import { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import type { Player } from '../../login/portrait/player';

/** Rewards of a run. */
export type RunRewards = readonly (readonly [item: number, count: number])[];
export const runRewards: Codec<[number, number][]> = list(pair(i32, i32));

const pairs = list(pair(i16, i32));
/** Attributes as an `AttrVO`. */
export const attributes: Codec<AttrVO> = {
  read(b) {
    const attrs = new AttrVO();
    attrs.f_addList(pairs.read(b));
    attrs.f_checkSortKeys();
    return attrs;
  },
  write: (b, attrs) => pairs.write(b, attrs ? attrs.f_keys.map((id) => [id, attrs.f_getAttrValue(id)]) : []),
  zero: () => new AttrVO(),
};

/** The player's progress in the normal trial, or in a camp trial (a trial for the heroes of one camp). */
export class NShilianHistoryData extends row({
  $_type: i8,
  $_highLevel: i16,
  /** The highest level whose first-clear reward has been claimed. */
  $_getRewardLv: i16,
}) {}

/** The player's last run of today in the normal trial or in a camp trial. */
export class NShilianNowData extends row({
  $_nowType: i8,
  /** First level of the run. When the run ends, the server replaces this value with `$_nowLevel`. */
  $_startLevel: i16,
  /**
   * The next fight is at the level after this one. A defeat ends the run and lowers this value, so the next run repeats
   * some levels.
   */
  $_nowLevel: i16,
  /** The highest level cleared today. */
  $_highLevel: i16,
  $_nowRewards: runRewards,
}) {}

export class NShilianRankData extends row({
  $_rank: i16,
  $_playerId: i64,
  $_playerName: text,
  lv: i16,
  sex: i8,
  $_headId: i32,
  $_headKuangId: i16,
  $_fight: i32,
  /** Level in the trial. */
  $_level: i32,
}) {
  get player(): Player {
    const { $_playerId: id, $_playerName: name, sex, $_headId: icon, $_headKuangId: frame, $_fight: power } = this;
    return { id, name, sex, icon, frame, power };
  }
}

/**
 * A hero of the team, or one that a player lends. Each message uses `some(…)` to send only the fields that it needs.
 */
export class NShilianHelpHeroData extends row({
  /** Id of the hero on the server, if he belongs to the player. */
  $_heroId: i32,
  /** Card of the hero. */
  $_baseId: i32,
  $_position: i8,
  $_heroLv: i16,
  /** Number of star-ups. */
  $_tupo: i8,
  $_phase: i16,
  /** For heroes of the team, this includes the remaining HP and anger. */
  $_attr: attributes,
  /** Passive skills in addition to those of the card. */
  $_psSkill: list(i32),
  $_buffs: list(i32),
  /** Owner of a lent hero. */
  $_playerId: i64,
  $_playerName: text,
  /** True if the player has borrowed or lent this hero. */
  $_isHelp: bool,
}) {
  /** Power of the player's own hero. */
  $_fight2 = 0;
  private $_skillList: number[] = [];
  private info?: ItemsModelInfo;

  get f_f_heroId(): number {
    return this.$_heroId;
  }
  set f_f_heroId(id: number) {
    this.$_heroId = id;
  }
  get f_heroCVO(): CardConfigCVO | undefined {
    return GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(this.$_baseId);
  }
  get f_star(): number {
    return (this.f_heroCVO?.$_levType ?? 0) + this.$_tupo;
  }
  get f_fight(): number {
    return this.$_attr.f_fight;
  }
  /** The hero as an item, for icons and tooltips. */
  get f_itemsInfo(): ItemsModelInfo {
    this.info ??= this.makeInfo();
    return this.info;
  }
  private makeInfo(pos = 0): ItemsModelInfo {
    const info = ItemsModelInfo.from({ f_base_id: this.f_heroCVO?.f_itemCvo?.id ?? 0, pos });
    Object.assign(info, { f_level: this.$_heroLv, f_tupo: this.$_tupo, f_phase: this.$_phase });
    info.f_heroAttr = this.$_attr;
    return info;
  }
  /** Call when the hero's values are complete. */
  f_setSkillList(): void {
    this.$_skillList = [...this.makeInfo(this.$_position).f_getPsSkillList(), ...this.$_psSkill];
  }
  f_getPsSkillList(): number[] {
    return this.$_skillList;
  }
  /** Power that the hero has without equipment and the like, from his level, phase and stars. */
  get f_getBaseFight(): number {
    return this.f_itemsInfo.f_getHeroAttr(this.$_heroLv, this.$_phase, this.$_tupo).f_fight;
  }
  /** Whether the hero is weak enough to be borrowed. */
  get f_canBeChoose(): boolean {
    return this.f_fight <= models.f_getNShilianModel().f_getHeroBigestFight;
  }

  /** Copies the values of one of the player's heroes. */
  f_init(hero: ItemsModelInfo): void {
    this.$_fight2 = hero.f_fight;
    this.f_f_heroId = hero.id;
    this.$_heroLv = hero.f_level;
    this.$_tupo = hero.f_tupo;
    this.$_phase = hero.f_phase;
    this.$_baseId = hero.f_heroCVO?.id ?? 0;
    this.$_attr = hero.f_heroAttr ?? hero.f_getAttrVO() ?? new AttrVO();
    this.$_playerId = models.$_role?.id ?? 0;
    this.$_playerName = models.$_role?.f_showNickName ?? '';
    this.$_isHelp = models.f_getNShilianModel().$_helpOtherHero[0]?.f_f_heroId === hero.id;
  }
}

/**
 * Settings saved on the device for all of its roles. Days are stored as the server seconds of their midnight, 0 for
 * never.
 */
export class NShilianStorageData {
  $_dayHelpRed1 = 0;
  $_dayHelpRed2 = 0;
  $_dayHelpRedIn = 0;
  $_isAutoFight = false;

  f_init(): void {
    const saved = GameManager.$_localStorage.f_getItem<Partial<NShilianStorageData>>(LocalStorageManager.$_nShilian);
    this.$_dayHelpRed1 = saved?.$_dayHelpRed1 || 0;
    this.$_dayHelpRed2 = saved?.$_dayHelpRed2 || 0;
    this.$_dayHelpRedIn = saved?.$_dayHelpRedIn || 0;
    this.$_isAutoFight = !!saved?.$_isAutoFight;
  }
  f_save(): void {
    GameManager.$_localStorage.f_setItem(LocalStorageManager.$_nShilian, this);
  }
  f_setAutoFight(isAuto: boolean): void {
    this.$_isAutoFight = isAuto;
    this.f_save();
  }

  /** Server seconds of today's midnight. */
  get f_nowTime(): number {
    return serverClock().f_getZeroSec();
  }
  /**
   * Returns whether the player has not seen a hint today. If `mark` is true, saves that he has seen it, and returns
   * false.
   */
  private isHintNew(name: '$_dayHelpRed1' | '$_dayHelpRed2' | '$_dayHelpRedIn', mark: boolean): boolean {
    const isNew = this[name] !== this.f_nowTime;
    if (!mark) return isNew;
    if (isNew) {
      this[name] = this.f_nowTime;
      this.f_save();
    }
    return false;
  }
  /** Whether the main screen should show its hint that friends lend heroes. */
  f_dayHelpRed1Boo(mark = false): boolean {
    return this.isHintNew('$_dayHelpRed1', mark);
  }
  /** Whether the team selection should show its hint that friends lend heroes. */
  f_dayHelpRed2Boo(mark = false): boolean {
    return this.isHintNew('$_dayHelpRed2', mark);
  }
  /** Whether the list of friends' heroes should show its hint that the player can lend a hero. */
  f_dayHelpRedInBoo(mark = false): boolean {
    return this.isHintNew('$_dayHelpRedIn', mark);
  }
}
