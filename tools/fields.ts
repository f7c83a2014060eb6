/*
 * Constructors of views, components and models run the class's own set-up. A field initialiser in a class below them
 * runs after it. In a view it wipes what `f_start` has made; in a model it also stays out of `f_init`, which a logout
 * runs again. Such a field is declared, and the set-up gives it its value.
 *
 * The scan goes by lines and indentation, which the formatter guarantees.
 */

interface Class {
  name: string;
  base?: string;
  /** The set-up that its constructor runs. */
  setUp?: 'f_start' | 'f_init';
  /** What its own `f_start` gives a value. */
  made: Set<string>;
  fields: { name: string; place: string }[];
}

const HEADER = /^(?:export )?(?:default )?(?:abstract )?(class|function) (\w+)/;
const FIELD = /^ {2}(?:(?:private|protected|public|override|readonly) )*(#?[\w$]+)[!?]?(?:: .*)? = /;
const SET_UP = /\bthis\.(f_start|f_init)\(/;
const START = /^ {2}(?:(?:protected|override) )*f_start\(/;
const GIVEN = /\bthis\.(#?[\w$]+) = /g;
/** A function that makes a base class: `class extends Base`, or the base under another type. */
const MADE = /^ {2}return (?:\(?class extends )?([A-Z]\w*)/;

/** Classes of packages, whose names may also be ours. */
const PACKAGED = /^import \{([^}]*)\} from '[^.][^']*'/gm;

/** Every field below a set-up constructor that has an initialiser, with its place. */
export function wipedFields(files: Iterable<[path: string, text: string]>): string[] {
  const classes = new Map<string, Class>();
  for (const [path, text] of files) for (const c of classesOf(path, text)) classes.set(c.name, c);

  const parentOf = ({ base }: Class) => (base === undefined ? undefined : classes.get(base));
  const setUpOf = (c: Class): Class['setUp'] => {
    const parent = parentOf(c);
    return parent && (parent.setUp ?? setUpOf(parent));
  };
  // What a class below gives a value in its set-up is wiped as well.
  for (const c of classes.values()) {
    for (let above = parentOf(c); above; above = parentOf(above)) for (const name of c.made) above.made.add(name);
  }
  return [...classes.values()].flatMap((c) => {
    const setUp = setUpOf(c);
    const wiped = c.fields.filter(({ name }) => setUp === 'f_init' || (setUp && c.made.has(name)));
    return wiped.map(({ name, place }) => `${place} ${c.name}.${name}`);
  });
}

function* classesOf(path: string, text: string): Iterable<Class> {
  const packaged = new Set([...text.matchAll(PACKAGED)].flatMap(([, names]) => names.match(/\w+/g) ?? []));
  let now: Class | undefined;
  let kind = '';
  let inConstructor = false;
  let inStart = false;
  for (const [i, line] of text.split('\n').entries()) {
    const header = HEADER.exec(line);
    if (header) {
      kind = header[1];
      now = { name: header[2], made: new Set(), fields: [] };
    }
    if (!now) continue;
    if (kind === 'function') now.base ??= MADE.exec(line)?.[1];
    else if (header || line.startsWith('  extends ')) now.base ??= baseIn(line);
    if (kind === 'class') {
      if (line.startsWith('  constructor(')) inConstructor = true;
      if (START.test(line)) inStart = true;
      if (inConstructor) now.setUp ??= SET_UP.exec(line)?.[1] as Class['setUp'];
      if (inStart) for (const [, name] of line.matchAll(GIVEN)) now.made.add(name);
      if (line === '  }') inConstructor = inStart = false;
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
