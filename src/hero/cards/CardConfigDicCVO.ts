import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { LogType_T } from '../../framework/LogType_T';
import { list, rows } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import { CardConfigCVO, MonsterRow, MY_SPIRIT } from './CardConfigCVO';
import { isHeroType } from './CardType';

const heroRows = list(rows(CardConfigCVO));
const monsterRows = list(rows(MonsterRow));

/**
 * All cards by id: heroes and materials from their own table, and monsters from all monster sections. If an id occurs
 * twice, the later row wins.
 */
export class CardConfigDicCVO {
  private $_cvos = new Map<number, CardConfigCVO>();
  /**
   * Monsters whose cards have not been created yet. A card is created on first access, because there are thousands of
   * monsters and a player meets few of them.
   */
  private pendingMonsters = new Map<number, { row: MonsterRow; base: CardConfigCVO | undefined }>();
  /** Card id by model id. */
  private $_modelCvos = new Map<number, number>();
  // The following lists contain card ids of heroes, in file order.
  /** By quality letter. */
  private $_cardType = new Map<string, number[]>();
  private $_heroCardID: number[] = [];
  private $_sweetNPCList: number[] = [];

  f_parse(b: ByteArrayExtend_T): void {
    this.$_cvos = new Map();
    this.pendingMonsters = new Map();
    this.$_modelCvos = new Map();
    this.$_cardType = new Map();
    this.$_heroCardID = [];
    this.$_sweetNPCList = [];
    for (const card of heroRows.read(b)) {
      this.$_cvos.set(card.id, card);
      this.addToIndexes(card);
      if (card.$_giftIdList.length) this.$_sweetNPCList.push(card.id);
    }
  }
  /** Reads a section of monsters that consists of `blocks` blocks. */
  f_parse2(b: ByteArrayExtend_T, blocks: number): void {
    for (let n = blocks; n > 0; n--) {
      for (const row of monsterRows.read(b)) {
        const base = this.f_getCVO(row.$_heroBase, false);
        if (!base) Manager_T.$_log.f_trace(LogType_T.$_ERROR, `找不到关联卡牌,${row.$_heroBase}`);
        this.$_cvos.delete(row.id);
        this.pendingMonsters.set(row.id, { row, base });
        // `f_getCvoByModelId` also finds monsters, which have the model of their base card.
        this.$_modelCvos.set(base?.$_modelID ?? 0, row.id);
      }
    }
  }
  private addToIndexes({ id, $_type, $_modelID, $_quality: letter }: CardConfigCVO): void {
    this.$_modelCvos.set($_modelID, id);
    if (!isHeroType($_type)) return;
    const ids = this.$_cardType.get(letter);
    if (ids) ids.push(id);
    else this.$_cardType.set(letter, [id]);
    this.$_heroCardID.push(id);
  }

  f_getCVO(id: number, warn = true): CardConfigCVO | undefined {
    if (id === MY_SPIRIT) return models.f_getJingLing().f_myOnBattleCardCVO;
    const card = this.$_cvos.get(id) ?? this.createMonster(id);
    if (!card && warn && id) Manager_T.$_log.f_trace(LogType_T.$_ERROR, `找不到英雄id:${id}`);
    return card;
  }
  private createMonster(id: number): CardConfigCVO | undefined {
    const monster = this.pendingMonsters.get(id);
    if (!monster) return undefined;
    const card = monster.row.toCard(monster.base);
    this.pendingMonsters.delete(id);
    this.$_cvos.set(id, card);
    return card;
  }
  /** Returns the card of a hero item. */
  f_getCVOByItem(item: number): CardConfigCVO | undefined {
    return GameManager.cvo.f_getItem().f_getCvo(item)?.f_heroCVO;
  }
  f_getIDs(): readonly number[] {
    return this.$_heroCardID;
  }
  f_getHeroIDs(): readonly number[] {
    return this.$_heroCardID;
  }
  /** Returns the card ids of the heroes with a quality letter. */
  f_getIDType(quality: string): readonly number[] {
    return this.$_cardType.get(quality) ?? [];
  }
  /** Returns the card ids of the heroes to whom players can give sweets: `pve/adventure/sweets`. */
  f_getSweetNpcList(): readonly number[] {
    return this.$_sweetNPCList;
  }
  /** Returns the last card in file order that has the model. */
  f_getCvoByModelId(model: number): CardConfigCVO | undefined {
    return this.f_getCVO(this.$_modelCvos.get(model) ?? 0);
  }
}
