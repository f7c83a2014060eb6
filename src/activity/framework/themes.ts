import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { RedId } from '../../home/red/RedId';
import { ActivityConst } from './ActivityConst';
import { activities, type Run } from './activities';
import { runningRows, type TimedRow } from './running';

const { $_PANEL_TITLE, $_PANEL_TITLE2, $_PANEL_TITLE_RANK } = ActivityConst;

/** Returns the running themes, ordered by hub and id. If a hub has several, it shows the first one. */
function themes(rows: readonly (TimedRow & { id: number; $_icon: string; $_index: number })[]): Run[] {
  const { $_actIndex0, $_actIndex1 } = TitleActivityModel;
  return runningRows(rows)
    .map(([{ id, $_index, $_icon }, [begin, end]]) => {
      const at = $_index === $_actIndex0 ? $_actIndex0 : $_actIndex1;
      return { id, at, begin, end, picture: `${$_icon}_png` };
    })
    .sort((a, b) => a.at - b.at || a.id - b.id);
}

/** Themes of the two theme hubs. A theme is a group of activities that run for some days. */
export class TitleActivityModel extends BaseModel_T {
  static readonly $_actIndex0 = 1;
  static readonly $_actIndex1 = 2;

  get runs(): Run[] {
    return themes(GameManager.cvo.f_getDailyActivity().f_getTitleActivityAllInfo().f_values);
  }
  /** Returns the theme that the hub with this index (`$_actIndex0` or `$_actIndex1`) shows. */
  private theme(index: number): Run | undefined {
    return this.runs.find(({ at }) => at === index);
  }

  override f_afterLogin(): void {
    this.updateReds();
  }
  override get reds(): Reds {
    const hubs = models.f_getActivity();
    return {
      [RedId.THEME_NEW]: () => hubs.isNew($_PANEL_TITLE, this.theme(TitleActivityModel.$_actIndex0)),
      [RedId.THEME_2_NEW]: () => hubs.isNew($_PANEL_TITLE2, this.theme(TitleActivityModel.$_actIndex1)),
    };
  }
  override f_popUp(): boolean {
    const hubs = models.f_getActivity();
    const { $_actIndex0, $_actIndex1 } = TitleActivityModel;
    return (
      hubs.announce($_PANEL_TITLE, this.theme($_actIndex0)) || hubs.announce($_PANEL_TITLE2, this.theme($_actIndex1))
    );
  }
}

/** Themes of the hub for goal races (`activity/goalrace`), which is not one of the two theme hubs. */
export class TitleRankActivityModel extends BaseModel_T {
  get runs(): Run[] {
    // Without a race, the hub would be empty.
    const tabs = GameManager.cvo.f_getViewIndex().f_getInfoArr($_PANEL_TITLE_RANK);
    if (!tabs.some(({ id }) => activities.f_getIsOpenByIndex(id))) return [];
    return themes(GameManager.cvo.f_getDailyActivity().f_getTitleRankActivityAllInfo().f_values);
  }
  override f_afterLogin(): void {
    this.updateReds();
  }
  override get reds(): Reds {
    return { [RedId.RACE_THEME_NEW]: () => models.f_getActivity().isNew($_PANEL_TITLE_RANK, this.runs[0]) };
  }
  override f_popUp(): boolean {
    return models.f_getActivity().announce($_PANEL_TITLE_RANK, this.runs[0]);
  }
}
