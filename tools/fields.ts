/**
 * Finds class fields whose initial values would overwrite other values. Constructors of views, components and models call the
 * set-up method of the class, and field initialisers of subclasses run after that. In a view, they overwrite what `f_start` has
 * set; in a model, they are missing in `f_init`, which runs again after a logout. Declare such fields without a value and set
 * them in the set-up method.
 *
 * The scan relies on the line breaks and indentation of the formatter.
 */

interface Class {
  name: string;
  base?: string;
  /** Set-up method that the constructor calls. */
  setUp?: 'f_start' | 'f_init';
  /** Names of the fields that `f_start` sets. */
  made: Set<string>;
  fields: { name: string; place: string }[];
}

const HEADER = /^(?:export )?(?:default )?(?:abstract )?(class|function) (\w+)/;
const FIELD = /^ {2}(?:(?:private|protected|public|override|readonly) )*(#?[\w$]+)[!?]?(?:: .*)? = /;
const SET_UP = /\bthis\.(f_start|f_init)\(/;
const START = /^ {2}(?:(?:protected|override) )*f_start\(/;
const GIVEN = /\bthis\.(#?[\w$]+) = /g;
/** Function that returns a base class: `class extends Base`, or the base with another type. */
const MADE = /^ {2}return (?:\(?class extends )?([A-Z]\w*)/;

/** Imports from packages, whose classes may have the same names as ours. */
const PACKAGED = /^import \{([^}]*)\} from '[^.][^']*'/gm;

/** Lists all such fields with file and line. */
export function overwrittenFields(files: Iterable<[path: string, text: string]>): string[] {
  const classes = new Map<string, Class>();
  for (const [path, text] of files) for (const c of classesOf(path, text)) classes.set(c.name, c);

  const parentOf = ({ base }: Class) => (base === undefined ? undefined : classes.get(base));
  const setUpOf = (c: Class): Class['setUp'] => {
    const parent = parentOf(c);
    return parent && (parent.setUp ?? setUpOf(parent));
  };
  // Fields that a subclass sets in `f_start` are overwritten as well.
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

/** Returns the name after `extends`, ignoring type parameters. */
function baseIn(line: string): string | undefined {
  let text = line;
  for (let plain = ''; plain !== text; ) {
    plain = text;
    text = text.replace(/<[^<>]*>/g, '');
  }
  return / extends (\w+)/.exec(text)?.[1];
}
