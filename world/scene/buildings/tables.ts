import { MapBuildCVO } from '../../../src/scene/buildings/tables';
import { block, type TableRows } from '../../tables/write';
import { artId, linkOf, PICTURE, type Place, places } from './places';

/** Width of the band behind a building's name, in pixels. */
const BAND_WIDTH = 168;
/** Width of the picture with the name, in pixels. */
const NAME_WIDTH = 104;

/** Index of the map layer with the buildings. The layers 0 to 2 are sky, clouds and mountains. */
const BUILDING_LAYER = 3;

function rowOf(map: number, { id, x, y, scale }: Place, i: number) {
  const pair = (...numbers: number[]) => numbers.map(Math.round).join('+');
  const top = y - 190 * scale;
  return {
    id,
    $_isShow: 1,
    $_layerIdx: BUILDING_LAYER,
    $_sortIdx: i,
    $_resId: artId(map, id),
    $_size: pair(PICTURE.width * scale, PICTURE.height * scale),
    $_tipsResId: 302,
    $_viewLinkId: linkOf(map, id),
    $_marksPos: pair(x + 52, y - 4, x + 40, top + 8),
    $_picPos: pair(x - PICTURE.x * scale, y - PICTURE.y * scale),
    $_labelBgPos: pair(x - BAND_WIDTH / 2, y + 6),
    $_labelPos: pair(x - NAME_WIDTH / 2, y + 6),
  };
}
/** Buildings in front are drawn last. */
const buildings = (map: number) =>
  block(
    MapBuildCVO,
    places[map].toSorted((a, b) => a.y - b.y).map((place, i) => rowOf(map, place, i)),
  );

export const buildingTables: TableRows = { f_getMap: [buildings(1), buildings(2), buildings(3)] };

/** Rows of the link table, one for each building. */
export const buildingLinks = Object.entries(places).flatMap(([map, mapPlaces]) =>
  mapPlaces.map(({ id, link: [$_viewId, $_openId, $_params = ''] }) => ({
    id: linkOf(Number(map), id),
    $_openId,
    $_viewId,
    $_params,
  })),
);
