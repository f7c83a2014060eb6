import type { ByteArrayExtend_T } from '../framework/ByteArrayExtend_T';
import { type Codec, mapped, row, text } from '../framework/layout';

/** Parts of names, separated by commas. */
const parts: Codec<string[]> = mapped(
  text,
  (all) => all.split(','),
  (all) => all.join(','),
);

/** A name consists of a common part and one for the chosen main hero: `$_boy` for career 1, `$_girl` for career 2. */
export class NameCVO extends row({ $_name: parts, $_boy: parts, $_girl: parts }) {}

/** The parts of random names for new roles. The table has a single row. */
export class NameDicCVO {
  private readonly row = new NameCVO();

  f_parse(b: ByteArrayExtend_T): void {
    // Number of rows, always 1.
    b.readShort();
    this.row.f_parse(b);
  }
  cvo(): NameCVO {
    return this.row;
  }

  f_getRandome(career = 1): string {
    const { $_name, $_boy, $_girl } = this.row;
    const commonFirst = Math.random() >= 0.3;
    const common = pick($_name);
    const own = pick(career === 1 ? $_boy : $_girl);
    return commonFirst ? common + own : own + common;
  }
}

function pick(list: readonly string[]): string {
  return list[Math.floor(Math.random() * list.length)];
}
