import { type Answer, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i8, i32, list, rows } from '../../../framework/layout';
import { HeroSantaEvent } from './HeroSantaConst';
import type { HeroSantaModel } from './HeroSantaModel';
import { HeroSantaInfoData } from './records';

// The server keeps a record for each hero that has entered the growth beyond ten stars: `HeroSantaInfoData`. After a
// request that changes it, the server sends the new record. Most requests then also get a response of their own. For a
// learned skill and an opened hole, this response is enough.

const model = (): HeroSantaModel => models.f_getHeroSanta();
const record = rows(HeroSantaInfoData);

/** The records of all heroes. Sent after the login. */
export class HeroSantaAllInfoCMD extends message(Protocol.$_CMD_HERO_ALL_SANTA_INFO, { answer: list(record) }) {
  protected override f_onAnswer(infos: Answer<this>): void {
    model().f_postAllInfo(infos);
  }
}
export class HeroSantaOneInfoCMD extends message(Protocol.$_CMD_HERO_ONE_SANTA_INFO, { answer: record }) {
  protected override f_onAnswer(info: Answer<this>): void {
    model().f_postOneInfo(info as HeroSantaInfoData);
  }
}
/** Asks the server to create the record of a hero. The response is this record. */
export class HeroSantaActiveCMD extends message(Protocol.$_CMD_HERO_SANTA_ACTIVE, {
  once: true,
  ask: { $_heroId: i32 },
}) {}

// Skill wheel

/** Locks a hole of the wheel: the next skill book goes into this hole. */
export class HeroSantaLockSkillCMD extends message(Protocol.$_CMD_HERO_SANTA_LOCK_SKILL, {
  once: true,
  ask: { $_heroId: i32, $_pos: i8 },
  answer: { $_heroId: i32, $_pos: i8 },
}) {
  protected override f_onAnswer({ $_pos }: Answer<this>): void {
    model().raise(HeroSantaEvent.$_SKILL_LOCK_POST, $_pos);
  }
}
/** Puts a book into the locked hole of the wheel. If no hole is locked, the server chooses one. */
export class HeroSantaUseSkillCMD extends message(Protocol.$_CMD_HERO_SANTA_USE_SKILL, {
  once: true,
  ask: { $_heroId: i32, $_baseId: i32 },
  answer: { $_heroId: i32, $_baseId: i32, $_pos: i8 },
}) {
  protected override f_onAnswer({ $_heroId, $_baseId, $_pos }: Answer<this>): void {
    model().f_postSkillUse($_heroId, $_baseId, $_pos);
  }
}

/** Levels up the weapon. */
export class HeroSantaWeaponCMD extends message(Protocol.$_CMD_HERO_SANTA_WEAPON, {
  once: true,
  ask: { $_heroId: i32 },
}) {
  protected override f_onAnswer(): void {
    model().raise(HeroSantaEvent.$_EQM_LV_UP);
  }
}

// Star map

export class HeroSantaStarMapOpenHoleCMD extends message(Protocol.$_CMD_HERO_SANTA_STAR_MAP_OPEN_HOLE, {
  once: true,
  ask: { $_heroId: i32, $_pos: i8 },
  answer: { $_heroId: i32, $_pos: i8 },
}) {
  protected override f_onAnswer({ $_heroId, $_pos }: Answer<this>): void {
    model().f_postOpenMapHole($_heroId, $_pos);
  }
}
/** Inserts a stone into a hole. The response is the new record. */
export class HeroSantaStarMapCMD extends message(Protocol.$_CMD_HERO_SANTA_STAR_MAP, {
  once: true,
  ask: { $_heroId: i32, $_baseId: i32, $_pos: i8 },
}) {}
/** Composes `$_count` stones of the kind `$_baseId` into better ones. */
export class HeroSantaComposeCMD extends message(Protocol.$_CMD_HERO_SANTA_COMPOSE, {
  once: true,
  ask: { $_baseId: i32, $_count: i32 },
  answer: { $_made: i8, $_gainId: i32, $_gainCount: i32 },
}) {
  protected override f_onAnswer({ $_gainId, $_gainCount }: Answer<this>): void {
    model().raise(HeroSantaEvent.$_STAR_STONE_COMPOSE, [$_gainId, $_gainCount]);
  }
}
