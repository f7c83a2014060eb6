import { faults } from '../../engine';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { Manager_T } from '../../framework/Manager_T';
import { Model_T } from '../../framework/Model_T';
import { DateUtil_T } from '../../framework/util/DateUtil_T';
import {
  type SectionName,
  sections,
  sectionsWithoutCount,
  type Table,
  type TableName,
  type Tables,
  tables,
} from '../registry/tables';

/** Name of the section of data.txt that contains the language table. `CVOModel_T` describes the file. */
export const LANGUAGE = 'language_data';

/** Methods that read a whole section before one of its tables is used. */
const loaders = {
  f_loadCard: 'hero_data',
  f_loadCharge: 'charge_data',
  f_loadEqm: 'eqm_data',
  f_loadSkill: 'skill_data',
  f_loadDung: 'dungeon_data',
  f_loadDailyTask: 'daily_task_data',
  f_loadShenwenCvo: 'shenwen_data',
  f_loadMaoXian: 'youli_data',
  f_loadYongzhe: 'guanyin_data',
  f_loadSevenTarget: 'mubiao_data',
  f_loadNewYear: 'newyear_data',
  f_loadFund: 'fund_data',
  f_loadHeroSanta: 'hero_santa_data',
  f_loadSpTrea: 'treasure_data',
  f_loadLostTreasure: 'lost_treasures_data',
  f_loadCampDun: 'camp_dungeon_data',
  f_loadTopTeam: 'best_team_data',
  f_loadSpiritEquip: 'spirit_equip_data',
  f_loadWarCollege: 'war_school_data',
  f_loadAimTask: 'aim_task_data',
  f_loadCrossPvp: 'kuafu1v1_data',
  f_loadGuildWar: 'guild_war_data',
  f_loadWishPool: 'wishing_data',
} as const satisfies Record<string, SectionName>;

const sectionOf = new Map<TableName, SectionName>();
for (const section of Object.keys(sections) as SectionName[]) {
  for (const name of namesOf(section)) sectionOf.set(name, section);
}

function namesOf(section: SectionName): TableName[] {
  return Object.keys(sections[section]) as TableName[];
}

/**
 * The configuration tables, each with a getter. When a table is used for the first time, all tables of its section are
 * read and the bytes of the section are released. The last tables of a truncated section are incomplete or empty.
 */
export class CVOManager {
  readonly #tables = new Map<TableName, object>();

  constructor() {
    tables.clear();
  }

  /** Called with the content of data.txt. May be called again if the first download was faulty. */
  f_loadDataComplete(content: ArrayBuffer | Uint8Array): void {
    this.#tables.clear();
    tables.clear();
    Model_T.$_cvo.f_parse(content);
    this.read(LANGUAGE, (b) => Manager_T.$_lang.f_parse(b));
    this.f_initialize();
  }

  f_initialize(): void {
    const word = (n: number) => Manager_T.$_lang.f_getContent(`commonIV${n}`);
    DateUtil_T.$_LANG_YEAR = word(122);
    DateUtil_T.$_LANG_MONTH = word(123);
    DateUtil_T.$_LANG_DAY = word(124);
    DateUtil_T.$_LANG_TIAN = word(125);
    DateUtil_T.$_LANG_HOUR = word(126);
    DateUtil_T.$_LANG_MINUTE = word(127);
    DateUtil_T.$_LANG_SECOND = word(128);
    // Read the tables that the first screens need.
    if (tables.has('f_getScene')) this.f_getScene();
    if (tables.has('f_getItem')) this.f_getItem();
    if (tables.has('f_getCardConfigDicCVO')) this.f_getCardConfigDicCVO();
    try {
      if (tables.has('f_getIcon')) this.f_getIcon().f_checkData();
    } catch (error) {
      // The only effect may be a wrong portrait, so do not stop the start-up.
      faults.report('data.txt, icon_data', error);
    }
  }

  /** Returns a table by the name of its getter, or of its class if it has no getter. */
  f_getTable<K extends TableName>(name: K): Tables[K] {
    if (!this.#tables.has(name)) this.load(name);
    return this.#tables.get(name) as Tables[K];
  }

  /** Reads the section that contains the table. Throws an error if no feature has registered the table. */
  private load(name: TableName): void {
    this.#tables.set(name, tables.get(name));
    const section = sectionOf.get(name) as SectionName;
    for (const other of namesOf(section)) if (tables.has(other)) this.#tables.set(other, tables.get(other));

    if (name === 'f_getItem') this.readItems();
    else this.readTables(section);
  }
  private readTables(section: SectionName): void {
    const names = namesOf(section);
    this.read(section, (b, blocks) => {
      for (const n of names) if (tables.has(n)) (this.f_getTable(n) as Table).f_parse(b, blocks);
      if (section === 'daily_task_data') this.f_getDailyTask().f_parseLast(b);
    });
    // Monsters are in sections of their own, but in the same table as the heroes.
    if (section === 'hero_data') {
      for (const n of this.unreadSections(/monster.*_data/))
        this.read(n, (b, blocks) => this.f_getCardConfigDicCVO().f_parse2(b, blocks));
    }
  }
  private readItems(): void {
    const items = this.f_getItem();
    this.read('item_gift_data', (b, blocks) => items.f_parseGift(b, blocks));
    this.read('item_util_data', (b, blocks) => items.f_parseUtil(b, blocks));
    for (const n of this.unreadSections(/item.*_data/)) this.read(n, (b, blocks) => items.f_parseItem(b, blocks));
  }
  /** Returns the unread sections whose names match the pattern, in the order of the file. */
  private unreadSections(pattern: RegExp): Set<string> {
    return new Set(Model_T.$_cvo.f_cvoNameList.filter((n) => pattern.test(n) && Model_T.$_cvo.f_getCVOData(n)));
  }

  /** Passes the bytes of a section and the number of its blocks (lists of rows) to `read`. Releases the section. */
  private read(section: string, read: (b: ByteArrayExtend_T, blocks: number) => void): void {
    const bytes = Model_T.$_cvo.f_getCVOData(section);
    try {
      if (bytes) {
        read(bytes, section === LANGUAGE || sectionsWithoutCount.has(section) ? 1 : bytes.readByte());
      } else faults.report(`data.txt, ${section}`, 'is missing');
    } catch (error) {
      faults.report(`data.txt, ${section}`, error);
    }
    Model_T.$_cvo.f_clearCVOData(section);
  }
}

function define(member: string, table: TableName): void {
  Object.defineProperty(CVOManager.prototype, member, {
    value(this: CVOManager) {
      return this.f_getTable(table);
    },
  });
}
for (const name of sectionOf.keys()) if (name.startsWith('f_')) define(name, name);
for (const [name, section] of Object.entries(loaders)) define(name, namesOf(section)[0]);

type Getters = { readonly [K in TableName as K extends `f_${string}` ? K : never]: () => Tables[K] };
type Loaders = { readonly [K in keyof typeof loaders]: () => void };
export interface CVOManager extends Getters, Loaders {}
