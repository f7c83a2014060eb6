import { type Answer, fields, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { i8, i32, list, rows } from '../../../framework/layout';
import { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { ZhaomuPoolInfo } from './records';

const drawnItems = list(fields({ f_base_id: i32, $_quantity: i32 }));
const gainedItems = list(fields({ $_baseId: i32, $_count: i32 }));

export class ZhaomuInfoCMD extends message(Protocol.$_CMD_ZHAOMU_INFO, {
  answer: {
    $_score: i32,
    /** Claimed score boxes. */
    $_boxes: list(i8),
    $_pools: list(rows(ZhaomuPoolInfo)),
  },
}) {
  protected override f_onAnswer({ $_score, $_boxes, $_pools }: Answer<this>): void {
    const model = models.f_zhaomu;
    model.f_setInfoObj(new Map());
    for (const info of $_pools) model.f_readInfo(info, true);
    model.f_score = $_score;
    model.f_updBoxGainObj($_boxes);
    model.f_setInfoObj(null, true);
  }
}

/** The state of one pool has changed. */
export class ZhaomuUpdInfoCMD extends message(Protocol.$_CMD_ZHAOMU_UPD_INFO, { answer: rows(ZhaomuPoolInfo) }) {
  protected override f_onAnswer(info: Answer<this>): void {
    models.f_zhaomu.f_readInfo(info);
  }
}

export class ZhaomuOperateCMD extends message(Protocol.$_CMD_ZHAOMU_OPERATE, {
  once: true,
  /** `$_type` is one of `DrawType`. */
  ask: { $_zhaomuId: i8, $_type: i8 },
  answer: {
    $_zhaomuId: i8,
    $_score: i32,
    $_items: drawnItems,
    /** Items that come with the draws: see `ZhaomuModel.$_buyGains`. */
    $_gains: gainedItems,
  },
}) {
  protected override f_onAnswer({ $_score, $_items, $_gains }: Answer<this>): void {
    const model = models.f_zhaomu;
    model.f_score = $_score;
    model.$_buyGains = $_gains.map(({ $_baseId, $_count }) => [$_baseId, $_count]);
    model.f_zhaomuResult = $_items.map((item) => ItemsModelInfo.from(item));
  }
}

export class ZhaomuBoxGainCMD extends message(Protocol.$_CMD_ZHAOMU_BOX_GAIN, {
  once: true,
  /** `$_itemBase` is the item that the player chooses from the box, 0 if there is no choice. */
  ask: { $_gainId: i8, $_itemBase: i32 },
  answer: { $_gainId: i8, $_itemBase: i32, $_gains: gainedItems },
}) {
  protected override f_onAnswer({ $_gainId, $_itemBase, $_gains }: Answer<this>): void {
    const gains = $_gains.map(({ $_baseId, $_count }): [number, number] => [$_baseId, $_count]);
    models.f_zhaomu.f_gainBox($_gainId, $_itemBase, gains);
  }
}

/** A targeted draw, from one camp: see `hero/recruit/target`. */
export class ZhaomuDxOperateCMD extends message(Protocol.$_CMD_ZHAOMU_DX_OPERATE, {
  once: true,
  ask: { $_camp: i8 },
  answer: { $_camp: i8, $_items: drawnItems },
}) {
  protected override f_onAnswer({ $_camp, $_items }: Answer<this>): void {
    const items = $_items.map((item) => ItemsModelInfo.from(item));
    controls.$_zhaomu.f_onZhaomuDxOperateCMD($_camp, items);
  }
}

/**
 * Asks for another hero in exchange for `$_heroId`. The response contains the card of the old hero, `$_heroBase`, and
 * the card of the offered one, `$_newBase`. The server sends `$_heroId` 0 when the offer has ended.
 */
export class ZhaomuDxChangeCMD extends message(Protocol.$_CMD_ZHAOMU_DX_CHANGE, {
  once: true,
  ask: { $_heroId: i32 },
  answer: { $_heroId: i32, $_heroBase: i32, $_newBase: i32 },
}) {
  protected override f_onAnswer({ $_heroId, $_heroBase, $_newBase }: Answer<this>): void {
    models.f_zhaomu.f_updDxChange($_heroId, $_heroBase, $_newBase);
  }
}

/** Accepts (1) or declines (0) the offered hero. The server then sends `ZhaomuDxChangeCMD` with `$_heroId` 0. */
export class ZhaomuDxChangeSureCMD extends message(Protocol.$_CMD_ZHAOMU_DX_CHANGE_SURE, {
  once: true,
  ask: { $_isChange: i8 },
}) {}

export class ZhaomuSelectCampCMD extends message(Protocol.$_CMD_ZHAOMU_SELECT_CAMP, {
  ask: { $_camp: i8 },
  /** 0 if no camp has been selected. */
  answer: { $_camp: i8 },
}) {
  protected override f_onAnswer({ $_camp }: Answer<this>): void {
    models.f_zhaomu.f_onCamp($_camp);
  }
}
