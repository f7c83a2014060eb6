import type { ByteArrayExtend_T } from '../framework/ByteArrayExtend_T';
import { type Codec, mapped, row, text } from '../framework/layout';

/** List of name parts. The table stores it as text, separated by commas. */
const parts: Codec<string[]> = mapped(
  text,
  (joined) => joined.split(','),
  (list) => list.join(','),
);

/**
 * A name joins an entry of `$_name` with one of `$_boy` if the main role is male (career 1), or of `$_girl` if it is
 * female (career 2).
 */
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
    const commonPart = pick($_name);
    const genderPart = pick(career === 1 ? $_boy : $_girl);
    return commonFirst ? commonPart + genderPart : genderPart + commonPart;
  }
}

function pick(list: readonly string[]): string {
  return list[Math.floor(Math.random() * list.length)];
}
