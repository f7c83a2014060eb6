import { CMDDataType, CMDUtil } from '../../core/net/CMDUtil';
import { type Answer, fields, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { serverMilliseconds } from '../../core/net/serverTime';
import type { TCPPacketIn_T } from '../../core/net/TCPPacketIn_T';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { LogType_T } from '../../framework/LogType_T';
import { bool, i8, i16, i32, list, map } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import { ItemsConst, ItemsEvent } from '../../items/stores/ItemsConst';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { rewardItem } from '../../items/stores/records';
import type { AttrVO } from '../attributes/AttrVO';
import { HeroConst } from '../cards/HeroConst';
import { HeroHouseEvent } from '../house/HeroHouseConst';
import { TuijianTeamEvent } from '../recruit/lineups/TuijianTeamConst';
import { HeroEvent } from './HeroEvent';
import { heroStore } from './heroStore';
import { attributeList, soulState } from './records';

const team = () => models.f_hero;

// Cards of the player's heroes

/** Sent after the login. */
export class HeroInfoCMD extends message(Protocol.$_CMD_HERO_INFO, {
  answer: {
    /** Cards of all heroes that the player owns or has owned. */
    $_cards: list(i32),
    /** Recommended line-ups whose last reward has been claimed. */
    $_finished: list(i16),
    /** Claimed rewards by line-up. */
    $_taken: map(i16, list(i16)),
  },
}) {
  protected override f_onAnswer({ $_cards, $_finished, $_taken }: Answer<this>): void {
    for (const card of $_cards) team().f_addOwnBase(card, 0);
    models.f_getTuijianTeam().f_updateAward($_finished, $_taken);
  }
}
/** Sent when the player gets his first hero of a card. */
export class HeroAddBaseIdCMD extends message(Protocol.$_CMD_HERO_ADD_BASE_IDS, { answer: { $_cards: list(i32) } }) {
  protected override f_onAnswer({ $_cards }: Answer<this>): void {
    const time = serverMilliseconds();
    for (const [i, card] of $_cards.entries()) team().f_addOwnBase(card, time, i === $_cards.length - 1);
    models.f_getTuijianTeam().raise(TuijianTeamEvent.$_INFO_UPDATE);
  }
}

// Attributes

const heroAttributes = list(fields({ id: i32, $_attrs: attributeList }));

/** Calls `change` for each hero in the message that the player owns, then notifies the views. */
function updateHeroes(
  name: string,
  heroes: Answer<HeroAttrCMD>,
  change: (hero: ItemsModelInfo, attributes: Answer<HeroAttrCMD>[number]['$_attrs']) => void,
): void {
  for (const { id, $_attrs } of heroes) {
    const hero = heroStore().f_getItemById(id);
    if (hero) change(hero, $_attrs);
    else Manager_T.$_log.f_trace(LogType_T.$_ERROR, `${name} hero is not exists:${id}`);
  }
  models.f_getItems().raise(ItemsEvent.$_HERO_UPDATE_EVENT, ItemsConst.$_HERO);
}

/** All attributes of some heroes. */
export class HeroAttrCMD extends message(Protocol.$_CMD_HERO_ATTR, { answer: heroAttributes }) {
  protected override f_onAnswer(heroes: Answer<this>): void {
    updateHeroes('HeroAttrCmd', heroes, (hero, attributes) => hero.f_updateHeroBaseAttr(CMDUtil.f_attrVO(attributes)));
  }
  /** Reads the attributes of a hero from another message. If `keep` is false, skips them and returns undefined. */
  static f_unpackAttr(packet: TCPPacketIn_T, keep?: true): AttrVO;
  static f_unpackAttr(packet: TCPPacketIn_T, keep: boolean): AttrVO | undefined;
  static f_unpackAttr(packet: TCPPacketIn_T, keep = true): AttrVO | undefined {
    if (keep) return CMDUtil.f_readAttrVO(packet, CMDDataType.INT32, CMDDataType.INT32);
    attributeList.read(packet);
  }
}
/**
 * Changed attributes of some heroes, including their number of stars. From the tenth star on, a new star may unlock
 * places for skills and stones: see `hero/growth/beyond/`.
 */
export class HeroAttrUpdCMD extends message(Protocol.$_CMD_HERO_ATTR_UPDATE, { answer: heroAttributes }) {
  protected override f_onAnswer(heroes: Answer<this>): void {
    updateHeroes('HeroAttrUpdCmd', heroes, (hero, attributes) => {
      const before = hero.f_getStar();
      for (const [id, value] of attributes) hero.f_updateHeroBaseAttrOne(id, value);
      models.f_getHeroSanta().f_dispatchSkillHoleUnlock(hero.id, before, hero.f_getStar());
    });
  }
}

// The line-up

/**
 * Moves a hero to a position of the line-up, or out of it with position 0. The server sends the new positions in the
 * item lists.
 */
export class HeroChangePosCMD extends message(Protocol.$_CMD_HERO_CHANGE_POS, {
  ask: { $_heroId: i32, pos: i16 },
}) {
  protected override f_onAnswer(): void {
    team().hasMovedHero = true;
    if (team().f_isCanShowGuide()) team().f_checkShowGuide();
    team().f_checkJuexingRed();
  }
}
export class HeroOpenPosCMD extends message(Protocol.$_CMD_HERO_OPEN_POS, {
  once: true,
  ask: { $_heroPos: i8 },
}) {}

/** Attributes that each position gives to its hero. */
export class HeroPosAttrsCMD extends message(Protocol.$_CMD_HERO_POS_ATTRS, { answer: map(i8, attributeList) }) {
  protected override f_onAnswer(byPosition: Answer<this>): void {
    const empty = Array.from({ length: HeroConst.$_BATTLE_HERO_CNT + 1 }, (_, position) => [position, []]);
    team().f_updPosAttrs({ ...Object.fromEntries(empty), ...Object.fromEntries(byPosition) });
  }
}

/** A bond has become active: attributes that the line-up gains if enough of its heroes belong to certain camps. */
export class HeroActJibanCMD extends message(Protocol.$_CMD_HERO_ACT_JIBAN, { answer: { id: i16 } }) {
  protected override f_onAnswer({ id }: Answer<this>): void {
    team().f_addTip(HeroConst.$_TIPS_JIBAN, id);
  }
}
/** The combination skill of a hero has become active. It works while a suitable partner is in the line-up. */
export class HeroActSkillCMD extends message(Protocol.$_CMD_HERO_ACT_SKILL, { answer: { id: i32 } }) {
  protected override f_onAnswer({ id }: Answer<this>): void {
    team().f_addTip(HeroConst.$_TIPS_SKILL, id);
  }
}

// Growth. The server sends the changed heroes in the item lists

export class HeroUpLevCMD extends message(Protocol.$_CMD_HERO_UP_LEV, {
  once: true,
  ask: { $_heroId: i32, $_addLev: i16 },
}) {}
export class HeroPhaseCMD extends message(Protocol.$_CMD_HERO_PHASE, {
  once: true,
  ask: { $_heroId: i32 },
  answer: { $_heroId: i32, $_phase: i16 },
}) {
  protected override f_onAnswer({ $_heroId, $_phase }: Answer<this>): void {
    team().raise(HeroEvent.$_UP_PHASE, [$_heroId, $_phase]);
  }
}
/**
 * Adds a star to a hero. This costs the heroes that the player has selected, and the copies of the hero that the step
 * requires (`$_selfCnt` of `CardTupoCVO`). The server chooses these copies itself.
 */
export class HeroTupoCMD extends message(Protocol.$_CMD_HERO_TUPO, {
  once: true,
  ask: {
    $_heroId: i32,
    /** Screen of the star-up: 0 for the hero screen, 1 for the hero house (`hero/house`). */
    $_operType: i8,
    /** Selected heroes who must have a certain card. */
    $_starLossIds: list(i32),
    /** The other selected heroes. */
    $_otherIds: list(i32),
  },
}) {}
export class HeroLockCMD extends message(Protocol.$_CMD_HERO_LOCK, {
  ask: { $_heroId: i32, $_lock: i8 },
}) {}
/** Turns a hero into a hero of another card. This costs the heroes in `matIds`. */
export class HeroExchangeCMD extends message(Protocol.$_CMD_HERO_EXCHANGE, {
  once: true,
  usesErrorTable: true,
  ask: { $_mainId: i32, targetBaseId: i32, matIds: list(i32) },
  answer: { $_mainId: i32, targetBaseId: i32, matIds: list(i32), $_result: i32, $_items: list(rewardItem) },
}) {
  protected override f_onAnswer({ $_items }: Answer<this>): void {
    const infos = $_items.map((item) => controls.$_items.f_readItemsModelInfo(item));
    models.f_getHeroHouse().raise(HeroHouseEvent.$_EXCHANGE_POST, infos);
  }
}

// Rewards

/** Cards whose reward in the hero book has been claimed. */
export class HeroAllBookCMD extends message(Protocol.$_CMD_HERO_ALL_BOOK, { answer: { $_cards: list(i32) } }) {
  protected override f_onAnswer({ $_cards }: Answer<this>): void {
    team().f_initBooks($_cards);
  }
}
/** Claims the reward of a card in the hero book. */
export class HeroOneBookCMD extends message(Protocol.$_CMD_HERO_ONE_BOOK, {
  once: true,
  ask: { $_heroId: i32 },
  answer: { $_heroId: i32 },
}) {
  protected override f_onAnswer({ $_heroId }: Answer<this>): void {
    team().f_addBook($_heroId);
  }
}
/** Claims a reward for collecting the heroes of a recommended line-up (`hero/recruit/lineups`). */
export class TuijianTeamAwardCMD extends message(Protocol.$_CMD_TUIJIAN_TEAM_AWARD, {
  once: true,
  ask: { id: i16, index: i8 },
  answer: { id: i16, index: i8 },
}) {
  protected override f_onAnswer({ id, index }: Answer<this>): void {
    models.f_getTuijianTeam().f_addId(id, index);
  }
}

// War souls. Each response contains the state of all war souls

const soulAnswer = { answer: soulState };
export class HeroSoulCMD extends message(Protocol.$_CMD_SOUL_INFO, soulAnswer) {
  protected override f_onAnswer(state: Answer<this>): void {
    team().f_updateSoulInfo(state);
  }
}
export class HeroSoulOpenCMD extends message(Protocol.$_CMD_SOUL_POS, {
  once: true,
  ask: { pos: i8, $_place: i8 },
  ...soulAnswer,
}) {
  protected override f_onAnswer(state: Answer<this>): void {
    team().f_updateSoulInfo(state);
  }
}
export class HeroSoulWearCMD extends message(Protocol.$_CMD_SOUL_WEAR, {
  ask: { id: i32, pos: i8, $_place: i8 },
  ...soulAnswer,
}) {
  protected override f_onAnswer(state: Answer<this>): void {
    team().f_updateSoulInfo(state);
  }
}
export class HeroSoulTakeOffCMD extends message(Protocol.$_CMD_SOUL_TAKE_OFF, {
  ask: { id: i32 },
  ...soulAnswer,
}) {
  protected override f_onAnswer(state: Answer<this>): void {
    team().f_updateSoulInfo(state);
  }
}

// Awakening of the battle positions: `lv` is the level, `$_num` the progress towards the next one

export class HeroJueXingAllCMD extends message(Protocol.$_CMD_HERO_JUEXING_ALL, {
  answer: list(fields({ $_pos: i8, lv: i32, $_num: i32 })),
}) {
  protected override f_onAnswer(infos: Answer<this>): void {
    team().f_juexingDataInit(Object.fromEntries(infos.map((info) => [info.$_pos, info])));
  }
}
export class HeroJueXingCMD extends message(Protocol.$_CMD_HERO_JUEXING, {
  once: true,
  ask: {
    $_pos: i8,
    /** 1 to awaken the position ten times at once, otherwise 0. */
    $_num: i8,
  },
  answer: { $_pos: i8, $_isLevelled: bool, lv: i32, $_num: i32 },
}) {
  protected override f_onAnswer({ $_isLevelled, ...info }: Answer<this>): void {
    team().f_juexingDataChange(info, $_isLevelled);
  }
}
