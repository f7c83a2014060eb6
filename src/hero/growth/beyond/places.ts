import { column } from '../../../core/config/columns';

export interface Place {
  x: number;
  y: number;
}
const placeOf = (text: string) => {
  const [x = 0, y = 0] = text.split(',').map(Number);
  return { x, y, toString: () => text };
};
const pair = /^-?\d+,-?\d+$/;
const fault = (text: string) =>
  !text || text.split('|').every((p) => pair.test(p))
    ? undefined
    : 'must be a list of points such as "300,260|320,180"';

/** Column with a point such as `300,260`. */
export const point = column(placeOf, fault);
/** Column with a list of points such as `300,260|320,180`. */
export const points = column((text) => (text ? text.split('|').map(placeOf) : []), fault);
