/*
 * Constructors of views, components and models run the class's own set-up. A field initialiser in a class below them
 * runs after it and wipes what it made: such a class declares its fields and gives them their values in the set-up.
 *
 * The scan goes by lines and indentation, which the formatter guarantees.
 */

interface Class {
  name: string;
  base?: string;
  /** Whether its constructor runs the set-up. */
  setsUp: boolean;
  fields: { name: string; place: string }[];
}

const HEADER = /^(?:export )?(?:default )?(?:abstract )?(class|function) (\w+)/;
const FIELD = /^ {2}(?:(?:private|protected|public|override|readonly) )*(#?[\w$]+)[!?]?(?:: .*)? = /;
const SET_UP = /\bthis\.f_(?:start|init)\(/;
/** A function that makes a base class: `class extends Base`, or the base under another type. */
const MADE = /^ {2}return (?:\(?class extends )?([A-Z]\w*)/;

/** Classes of packages, whose names may also be ours. */
const PACKAGED = /^import \{([^}]*)\} from '[^.][^']*'/gm;

/** Every field below a set-up constructor that has an initialiser, with its place. */
export function wipedFields(files: Iterable<[path: string, text: string]>): string[] {
  const classes = new Map<string, Class>();
  for (const [path, text] of files) for (const c of classesOf(path, text)) classes.set(c.name, c);

  const belowSetUp = ({ base }: Class): boolean => {
    const parent = base === undefined ? undefined : classes.get(base);
    return !!parent && (parent.setsUp || belowSetUp(parent));
  };
  return [...classes.values()]
    .filter(belowSetUp)
    .flatMap((c) => c.fields.map(({ name, place }) => `${place} ${c.name}.${name}`));
}

function* classesOf(path: string, text: string): Iterable<Class> {
  const packaged = new Set([...text.matchAll(PACKAGED)].flatMap(([, names]) => names.match(/\w+/g) ?? []));
  let now: Class | undefined;
  let kind = '';
  let inConstructor = false;
  for (const [i, line] of text.split('\n').entries()) {
    const header = HEADER.exec(line);
    if (header) {
      kind = header[1];
      now = { name: header[2], setsUp: false, fields: [] };
    }
    if (!now) continue;
    if (kind === 'function') now.base ??= MADE.exec(line)?.[1];
    else if (header || line.startsWith('  extends ')) now.base ??= baseIn(line);
    if (kind === 'class') {
      if (line.startsWith('  constructor(')) inConstructor = true;
      if (inConstructor && SET_UP.test(line)) now.setsUp = true;
      if (line === '  }') inConstructor = false;
      const field = FIELD.exec(line);
      if (field) now.fields.push({ name: field[1], place: `${path}:${i + 1}` });
    }
    if (line === '}' || (header && line.endsWith('}'))) {
      if (now.base && packaged.has(now.base)) now.base = undefined;
      yield now;
      now = undefined;
    }
  }
}

/** What follows `extends` outside of type parameters. */
function baseIn(line: string): string | undefined {
  let text = line;
  for (let plain = ''; plain !== text; ) {
    plain = text;
    text = text.replace(/<[^<>]*>/g, '');
  }
  return / extends (\w+)/.exec(text)?.[1];
}
