/**
 * Finds class fields whose initial values overwrite other values. The constructors of views, components and models call
 * a set-up method. The initial values of a subclass's fields are only assigned after that.
 *
 * - In a view or component, they overwrite the values that `f_start` has set.
 * - In a model, they overwrite the values that `f_init` has set. After a logout, only `f_init` runs again. A field that
 *   it does not set would keep the value of the previous role.
 *
 * Declare such fields without a value and set them in the set-up method.
 *
 * The search relies on the line breaks and the indentation of the formatter.
 */

interface Class {
  name: string;
  base?: string;
  /** Set-up method that the constructor calls. */
  setUp?: 'f_start' | 'f_init';
  /** Names of the fields that `f_start` sets. */
  setInStart: Set<string>;
  fields: { name: string; place: string }[];
}

const CLASS_OR_FUNCTION = /^(?:export )?(?:default )?(?:abstract )?(class|function) (\w+)/;
const FIELD = /^ {2}(?:(?:private|protected|public|override|readonly) )*(#?[\w$]+)[!?]?(?:: .*)? = /;
const SET_UP_CALL = /\bthis\.(f_start|f_init)\(/;
const START_METHOD = /^ {2}(?:(?:protected|override) )*f_start\(/;
const ASSIGNMENT = /\bthis\.(#?[\w$]+) = /g;
/** Matches the line in which a function returns a class: `class extends Base` or `Base as …`. Captures `Base`. */
const RETURNED_CLASS = /^ {2}return (?:\(?class extends )?([A-Z]\w*)/;

/** Imports from packages. Their classes may have the same names as ours, so they are ignored. */
const PACKAGE_IMPORT = /^import \{([^}]*)\} from '[^.][^']*'/gm;

/** Returns all fields whose initial values overwrite other values, such as "src/a.ts:12 ShopView.tab". */
export function overwrittenFields(files: Iterable<[path: string, text: string]>): string[] {
  const classes = new Map<string, Class>();
  for (const [path, text] of files) for (const c of classesOf(path, text)) classes.set(c.name, c);

  const parentOf = ({ base }: Class) => (base === undefined ? undefined : classes.get(base));
  const setUpOf = (c: Class): Class['setUp'] => {
    const parent = parentOf(c);
    return parent && (parent.setUp ?? setUpOf(parent));
  };
  // A subclass can set a field of its base class in `f_start`. The field's initial value overwrites that value, too.
  for (const c of classes.values()) {
    for (let ancestor = parentOf(c); ancestor; ancestor = parentOf(ancestor))
      for (const name of c.setInStart) ancestor.setInStart.add(name);
  }
  return [...classes.values()].flatMap((c) => {
    const setUp = setUpOf(c);
    const overwritten = c.fields.filter(({ name }) => setUp === 'f_init' || (setUp && c.setInStart.has(name)));
    return overwritten.map(({ name, place }) => `${place} ${c.name}.${name}`);
  });
}

function* classesOf(path: string, text: string): Iterable<Class> {
  const importedClasses = new Set([...text.matchAll(PACKAGE_IMPORT)].flatMap(([, names]) => names.match(/\w+/g) ?? []));
  let current: Class | undefined;
  let kind = '';
  let inConstructor = false;
  let inStart = false;
  for (const [i, line] of text.split('\n').entries()) {
    const header = CLASS_OR_FUNCTION.exec(line);
    if (header) {
      kind = header[1];
      current = { name: header[2], setInStart: new Set(), fields: [] };
    }
    if (!current) continue;
    if (kind === 'function') current.base ??= RETURNED_CLASS.exec(line)?.[1];
    else if (header || line.startsWith('  extends ')) current.base ??= baseIn(line);
    if (kind === 'class') {
      if (line.startsWith('  constructor(')) inConstructor = true;
      if (START_METHOD.test(line)) inStart = true;
      if (inConstructor) current.setUp ??= SET_UP_CALL.exec(line)?.[1] as Class['setUp'];
      if (inStart) for (const [, name] of line.matchAll(ASSIGNMENT)) current.setInStart.add(name);
      if (line === '  }') inConstructor = inStart = false;
      const field = FIELD.exec(line);
      if (field) current.fields.push({ name: field[1], place: `${path}:${i + 1}` });
    }
    if (line === '}' || (header && line.endsWith('}'))) {
      if (current.base && importedClasses.has(current.base)) current.base = undefined;
      yield current;
      current = undefined;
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
